// Leads to tonight's errands: says what the next day waits for, and a hand points to the tab first, then to the card.
#pragma once

#include "Engine/Nodes/Node.h"

class AdvButton;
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

private:
    AdvButton* nextButton() const;
    void sayWhatIsMissing();

    NightShop* const shop_;
    engine::RefPtr<engine::Node> hand_;
    const AdvButton* target_ = nullptr;  // only to compare with
};
