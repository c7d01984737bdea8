// The buttons for offers and events, in a column below the menu. The morning adds those that are on. A button with a
// deadline counts down to it, and disappears when the time is up.
#pragma once

#include <functional>
#include <vector>

#include "Engine/Nodes/Node.h"
#include "Engine/Text/Label.h"

class AdvButton;
class CounterHud;
class DayMeters;
class PopupView;

class EventButtons : public engine::Node {
public:
    struct Screen {
        engine::Node* layer = nullptr;            // popups open over it
        std::function<engine::Node*()> backdrop;  // makes a screenshot to show behind the page that opens
        const DayMeters* meters = nullptr;        // the gift box shows them, too
        std::function<void()> giftBoxOpened;      // called when the box's button is tapped: a lesson waits for that
    };
    // Adds itself to the HUD.
    static EventButtons* create(CounterHud* hud, Screen screen);
    bool init(CounterHud* hud, Screen screen);
    using Node::add;
    using Node::init;

    // --- The winter's gift box. Null out of season.
    AdvButton* giftBox() const { return giftBox_; }
    // The button is marked, and pulses, while today's gift waits.
    void updateGiftBox();
    // The button grows into its place, then `shown` is called. Without a button nothing happens.
    void revealGiftBox(std::function<void()> shown);
    void openGiftBox(std::function<void()> closed);

    // --- The convention's ranking, while chapter 3 leads there.
    AdvButton* ranking() const { return ranking_; }
    void revealRanking();
    void showRankingNews();

private:
    struct Offer;
    static const std::vector<Offer>& offers();
    void add(const Offer& offer);
    // Writes on the button what the extra tips are worth.
    void addPercent(AdvButton* button);
    void addMark(AdvButton* button);
    // The day stands still behind the popup.
    void open(PopupView* popup);
    void tapCastle();
    void tapBoosters();
    void tapWinterNotice();
    void openGiftBoxView();  // when its button is tapped
    void tapRanking();
    void updateCountdowns();

    struct Countdown {
        AdvButton* button;
        engine::Label* label;
        const Offer* offer;
    };
    CounterHud* hud_ = nullptr;
    Screen screen_;
    engine::Vec2 next_;  // where the next button goes
    std::vector<Countdown> countdowns_;
    std::vector<int> rivals_;  // the ranking's other shops, in the same order all day
    AdvButton* giftBox_ = nullptr;
    AdvButton* ranking_ = nullptr;
};
