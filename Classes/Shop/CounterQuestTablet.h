// The tablet on the counter: shows how far the daily quest has come, shakes when there is news, and opens at a tap.
#pragma once

#include "Engine/Nodes/Sprite.h"

class CounterScreen;

class CounterQuestTablet : public engine::Node {
public:
    static CounterQuestTablet* create();

    void show(bool tappable);
    void setCounterScreen(CounterScreen* screen);
    // After news or progress.
    void updateTabletInfo();
    void openAchievement();
};
