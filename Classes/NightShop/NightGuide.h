// The hand that leads to tonight's errands: to the tab first, then to the card.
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
    // The present hand has been seen and doesn't come again.
    void rest();

private:
    AdvButton* nextButton() const;

    NightShop* const shop_;
    engine::RefPtr<engine::Node> hand_;
    const AdvButton* target_ = nullptr;  // only to compare with
};
