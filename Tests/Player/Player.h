// Somebody who plays. He looks at the screen (words, buttons, customers, pizzas), and then taps, drags or waits: he
// changes the game only with his fingers.
#pragma once

#include <functional>
#include <set>
#include <string>
#include <vector>

#include "Engine/Testing/Pilot.h"
#include "PlayersKitchen.h"

class Character;
class NMVItem;
class NightShop;
class PizzaCounter;
class PopupView;

// What a day has brought, as the player would write it down in the evening.
struct DiaryEntry {
    int day = 0;
    int funds = 0, profit = 0;  // cents, before he goes shopping
    int coins = 0, toppings = 0, helpers = 0;
    int customers = 0;
    int purchases = 0;          // the evening before
    int chapter = 0, step = 0;  // of the story; only chapter 3 counts its steps
    double minutes = 0;         // behind the counter
};

class Player {
public:
    Player(engine::Pilot& pilot, const PlayerKind& kind) : pilot_(pilot), kind_(kind), kitchen_(pilot, kind) {}

    // Plays from wherever he is until `days` evenings are over and the next morning begins. False: he got stuck;
    // `whereHeIs` tells where.
    bool play(int days);
    const std::vector<DiaryEntry>& diary() const { return diary_; }
    std::string whereHeIs() const;

private:
    // One look at the screen and what follows from it.
    void act();
    bool followHand();
    bool boxesWait() const;
    void answerPopup(PopupView& popup);
    bool serveCourier(PopupView& warmer);
    void leaveScreen();
    void startFromTitle();
    void serve();
    bool openSomethingNew();
    void hear(const Character& guest);
    bool answerCustomer(const Character& guest);
    void spendEvening();
    bool buySomething(NightShop& shop);
    bool wants(const NMVItem& card, const engine::Rect& window) const;

    void noteTime(double seconds);
    void noteDay();
    void touch(engine::Vec2 point);
    void tapMiddleOf(engine::Node* node);
    std::vector<engine::Node*> buttons(engine::Node* below) const;

    engine::Pilot& pilot_;
    PlayerKind kind_;
    PlayersKitchen kitchen_;
    std::vector<DiaryEntry> diary_;

    DiaryEntry today_;
    int fundsInTheMorning_ = 0;
    double lookedAt_ = 0, stuckSince_ = 0;
    std::string lastCustomer_;
    bool eveningNoted_ = false;
    int shopLooks_ = 0, purchases_ = 0, castleNights_ = 0;
    std::set<std::string> opened_;  // opened today: buttons with something new behind them, and the tablet
    int rewards_ = 0;               // taken today
    std::string heard_, lastWords_;
    std::string advice_, box_;  // the answer and the pizza box that a customer has told him to choose
    int repeated_ = 0;
};
