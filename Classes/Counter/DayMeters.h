// The day's meters: the customer's patience, money, pizza coins, and in the kitchen the tablet's button.
#pragma once

#include <functional>

#include "Engine/Nodes/Sprite.h"
#include "Engine/Text/Label.h"

class AdvButton;
class CoinMeter;
class CounterHud;
class MoneyMeter;

class DayMeters : public engine::Node {
public:
    struct Taps {
        std::function<void()> money, coins, tablet;
    };
    // Adds its meters to the rows of the HUD, and itself.
    static DayMeters* create(CounterHud* hud, Taps taps);
    bool init(CounterHud* hud, Taps taps);
    using Node::init;

    // 0 content, 1 irritated, 2 mad; others change nothing.
    void showMood(int mood);
    void showPatience(float left);  // from 1 to 0

    // New coins fly from `from` (world space) to their meter and count when they arrive.
    void flyCoins(int count, engine::Vec2 from);

    // In the screen's space, for pages that show the same meters.
    engine::Vec2 coinsPlace() const;
    engine::Vec2 moneyPlace() const;

    // The tablet's button shakes when one of the apps has news.
    void updateTabletNews();
    void updateTabletCase();

private:
    void addPatience(CounterHud* hud);
    void addTablet(CounterHud* hud, std::function<void()> tapped);
    void receiveCoin();

    engine::Sprite* face_ = nullptr;
    engine::Label* patience_ = nullptr;
    MoneyMeter* money_ = nullptr;
    CoinMeter* coins_ = nullptr;
    AdvButton* tablet_ = nullptr;
    engine::Sprite* tabletNews_ = nullptr;
};
