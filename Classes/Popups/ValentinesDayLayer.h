// Hearts for the shop's door, a gift on Valentine's Day. Whoever shows it gives the gift.
#pragma once

#include "Widgets/PopupView.h"

class ValentinesDayLayer : public PopupView {
public:
    // `viewNow`: the player wants to see the other decoration. Told once the popup is closing.
    static ValentinesDayLayer* create(std::function<void()> viewNow);
    virtual bool init(std::function<void()> viewNow);
    using PopupView::init;
};
