// Hearts for the shop's door, a gift on Valentine's Day. The popup only tells of it: the player has it already.
#pragma once

#include "Widgets/PopupView.h"

class ValentinesDayLayer : public PopupView {
public:
    // `viewNow` is called when the popup closes, if the player wants to see what else is sold for Valentine's Day.
    static ValentinesDayLayer* create(std::function<void()> viewNow);
    virtual bool init(std::function<void()> viewNow);
    using PopupView::init;
};
