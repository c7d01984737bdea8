// "Share!": a photo of the shop, framed over the screen that it was taken in.
#pragma once

#include "Widgets/PopupView.h"

class ShareLayer : public PopupView {
public:
    // Both are pictures as large as the screen. To be pushed.
    static engine::Scene* createScene(engine::Node* photo, engine::Node* background);
    bool init(engine::Node* photo);
    using PopupView::init;
};
