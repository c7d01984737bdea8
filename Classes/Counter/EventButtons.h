// The buttons of the day's offers and events, in a column below the menu. Made in the morning, each when its time has
// come; those with an end count down to it and go.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Nodes/Node.h"
#include "Engine/Text/Label.h"

class AdvButton;
class CounterHud;

class EventButtons : public engine::Node {
public:
    // Popups open over `screen`, pages over a picture from `backdrop`.
    struct Screen {
        engine::Node* screen = nullptr;
        std::function<engine::Node*()> backdrop;
        std::function<void()> openGiftBox;
    };
    static EventButtons* create(CounterHud* hud, Screen screen);
    bool init(CounterHud* hud, Screen screen);
    using Node::init;

    // --- The winter's gift box. Null out of season.
    AdvButton* giftBox() const { return giftBox_; }
    // Pulses while today's gift waits.
    void updateGiftBox();
    // It grows into its place; then `shown`. Nothing happens without one.
    void revealGiftBox(std::function<void()> shown);

    // --- The convention's ranking
    void revealRanking();
    void showRankingNews();

private:
    struct Offer;
    static const std::vector<Offer>& offers();
    void addOffer(const Offer& offer);
    void updateCountdowns();

    struct Shown {
        AdvButton* button;
        engine::Label* countdown;  // null: none
        const Offer* offer;
    };
    CounterHud* hud_ = nullptr;
    Screen screen_;
    engine::Vec2 next_;  // where the column goes on
    std::vector<Shown> shown_;
    AdvButton* giftBox_ = nullptr;
    AdvButton* ranking_ = nullptr;
};
