// What pizza coins are and how to get them.
#pragma once

#include "Widgets/PopupView.h"

class PizzaCoinInfoLayer : public PopupView {
public:
    // To be pushed, over a picture of the screen below.
    static engine::Scene* createScene(engine::Node* background) {
        return engine::make<PizzaCoinInfoLayer>()->inScene(background);
    }
    bool init() override;
    using PopupView::init;
};
