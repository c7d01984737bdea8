// Announces the winter festival: how long the player still has to wait, or that the festival has begun.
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
