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
    // Adds itself to the HUD, and the meters to the HUD's two rows.
    static DayMeters* create(CounterHud* hud, Taps taps);
    bool init(CounterHud* hud, Taps taps);
    using Node::init;

    // 0 content, 1 irritated, 2 mad; other values change nothing.
    void showMood(int mood);
    void showPatience(float left);  // from 1 to 0

    // New coins fly from `from` (world space) to the coin meter. Each is added to the player's coins when it arrives.
    void flyCoins(int count, engine::Vec2 from);

    // Where the meters stand on the screen, so that a page can show them at the same places.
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
