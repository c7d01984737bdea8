// Leads to tonight's errands: says what the next day waits for, and a hand points to the tab first, then to the card,
// or to the words while the card is out of sight. Once the way is free it is silent.
#pragma once

#include <optional>

#include "Engine/Nodes/Node.h"
#include "NightShop/NightErrands.h"

class NightShop;

class NightGuide {
public:
    explicit NightGuide(NightShop* shop) : shop_(shop) {}
    NightGuide(const NightGuide&) = delete;
    NightGuide& operator=(const NightGuide&) = delete;

    // Puts the hand where the player should tap next; takes it away when nothing is left to do.
    void lead();
    // The same from the start of its gesture: the player has just come.
    void welcome();
    // The player pulls the cards: only the hand follows.
    void follow();
    // Opens the errand's tab at its card.
    void goThere();

private:
    std::optional<Errand> errand() const;
    engine::Node* target() const;

    NightShop* const shop_;
    engine::RefPtr<engine::Node> hand_;
    const engine::Node* target_ = nullptr;  // only to compare with
};
