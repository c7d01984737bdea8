// The letter that comes with the tablet.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class SpecialDeliveryLayer : public PopupView {
public:
    static engine::Scene* createScene(std::function<void()> closed, engine::Node* backdrop);
    bool init() override;
    using PopupView::init;

private:
    const LoadedSheet sheet_{"Interior Sprites"};
};
