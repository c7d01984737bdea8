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

    // Shows the next errand: its text, its card, and a hand where the player should tap. Hides text and hand when
    // nothing is left to do.
    void lead();
    // Like lead(), for a player who has just come: the hand starts its gesture from the beginning.
    void welcome();
    // Call it while the cards scroll: it moves only the hand.
    void follow();
    // Opens the errand's tab at its card.
    void goThere();

private:
    std::optional<Errand> errand() const;
    engine::Node* target() const;

    NightShop* const shop_;
    engine::RefPtr<engine::Node> hand_;
    const engine::Node* target_ = nullptr;  // may have been deleted: only to compare with
};
