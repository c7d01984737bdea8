// Tells the player about his gift on Valentine's Day: hearts that hang on the shop's door already.
#pragma once

#include "Widgets/PopupView.h"

class ValentinesDayLayer : public PopupView {
public:
    // `viewNow` is called when the popup closes, if the player wants to see what else is sold for Valentine's Day.
    static ValentinesDayLayer* create(std::function<void()> viewNow);
    virtual bool init(std::function<void()> viewNow);
    using PopupView::init;
};
