// The notice of the winter festival: that it is coming, or that it has begun.
#pragma once

#include "Widgets/PopupView.h"

class WinterEventNotificationView : public PopupView {
public:
    static WinterEventNotificationView* create() { return engine::make<WinterEventNotificationView>(); }
    bool init() override;
    using PopupView::init;
};
