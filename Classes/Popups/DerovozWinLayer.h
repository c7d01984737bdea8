// The shop has won the Derovoz, the last competition of chapter 3: congratulations, then the prize.
#pragma once

#include "Widgets/PopupView.h"

class DerovozWinLayer : public PopupView {
public:
    // `claimed` is called once, however the popup is closed, and pays the prize. The scene is for stage.push().
    static engine::Scene* createScene(std::function<void()> claimed, engine::Node* background);
    bool init() override;
    using PopupView::init;
    void onClose() override;

private:
    void showPrize();

    std::function<void()> claimed_;
};
