// The tablet on the counter: shows how far the daily quest has come, shakes when there is news, and opens at a tap.
#pragma once

#include <memory>
#include <string>

#include "Content/LoadedSheet.h"
#include "Engine/Nodes/Sprite.h"

class CounterScreen;
class PointingHand;

namespace engine {
class Label;
}

class CounterQuestTablet : public engine::Node {
public:
    static CounterQuestTablet* create();
    bool init() override;
    void onEnter() override;

    // The tablet is hidden until this is called.
    void show(bool tappable);
    void setCounterScreen(CounterScreen* screen) { screen_ = screen; }
    // Call it after news or progress.
    void updateTabletInfo();
    engine::Node* device() const { return device_; }
    void openAchievement() { open("Achievement"); }

private:
    void changeCase();
    void open(const std::string& app);
    void showProgress();
    void showReward();
    void announceNews();
    void removeHand();

    const LoadedSheet sheet_{"Counter Sprites"};
    std::unique_ptr<LoadedSheet> caseSheet_;
    CounterScreen* screen_ = nullptr;
    engine::Sprite* device_ = nullptr;
    engine::Sprite* badge_ = nullptr;
    engine::Sprite* tick_ = nullptr;
    engine::Sprite* icon_ = nullptr;
    engine::Sprite* banner_ = nullptr;
    engine::Label* progress_ = nullptr;
    PointingHand* hand_ = nullptr;
    bool tappable_ = false;
    int lastAmount_ = 0;
};
