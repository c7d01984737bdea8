// The notice of the winter festival: how long it takes until then, or that it has begun.
#pragma once

#include "Content/LoadedSheet.h"
#include "Widgets/PopupView.h"

class WinterEventNotificationView : public PopupView {
public:
    static WinterEventNotificationView* create() { return engine::make<WinterEventNotificationView>(); }
    bool init() override;
    using PopupView::init;

private:
    void showComing();
    void showStarted();
    void countDown();
    void addNotice(const std::string& text);

    const LoadedSheet sheet_{"Gift Box Sprites"};
    engine::Label* countdown_ = nullptr;
};
