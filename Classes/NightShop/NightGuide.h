// Leads to tonight's errands: a text says what is still to be bought or put up, and a hand points to the tab first,
// then to the card, or to the text while the card is out of sight.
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
    // Like lead(), when the player has just come: the hand begins its gesture anew.
    void welcome();
    // Call it while the player pulls the cards: only the hand moves on.
    void follow();
    // Opens the errand's tab at its card.
    void goThere();

private:
    std::optional<Errand> errand() const;
    engine::Node* target() const;

    NightShop* const shop_;
    engine::RefPtr<engine::Node> hand_;
    const engine::Node* target_ = nullptr;  // may be gone: only to compare with
};
