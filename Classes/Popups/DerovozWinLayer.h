// The shop has won the last competition: congratulations, then the prize.
#pragma once

#include "Widgets/PopupView.h"

class DerovozWinLayer : public PopupView {
public:
    // `claimed` pays the prize; however the popup is closed, it comes once. To be pushed.
    static engine::Scene* createScene(std::function<void()> claimed, engine::Node* background);
    bool init() override;
    using PopupView::init;
    void onClose() override;

private:
    void showPrize();

    std::function<void()> claimed_;
};
