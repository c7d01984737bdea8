// What something costs, in the currency in which it is sold. Card, question and payment hold the same one: what a card
// shows is what is paid.
#pragma once

#include <string>

#include "Engine/Base/Geometry.h"

class AdvButton;

struct Price {
    enum Currency { money = 0, coins = 1, castleCoins = 2 };

    int currency = money;
    int amount = 0;  // cents, whole coins, or hundredths of a castle coin

    // Some rows of the tables say "free" with a negative amount.
    bool isFree() const { return amount < 1; }
    bool isPayable() const;
    std::string text() const;
    // Empty where there is nothing to pay.
    std::string icon() const;
    // Icon and text, centred. `words`: in place of the bare amount.
    void writeOn(AdvButton* button, const std::string& words = "") const;
};

// How large the button that agrees to a price is: a share of its window.
engine::Size agreeButton(engine::Size window);
