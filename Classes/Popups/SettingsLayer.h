// The settings, over the title or a counter.
#pragma once

#include "Widgets/PopupView.h"

class SettingsLayer : public PopupView {
public:
    // To be pushed, over a picture of the screen below.
    static engine::Scene* createScene(engine::Node* background) {
        return engine::make<SettingsLayer>()->inScene(background);
    }
    bool init() override;
    using PopupView::init;
};
