// What something costs, in the currency in which it is sold. The card, the question before a purchase and the payment
// use the same Price, so the player pays what the card shows.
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

// The size of the button that agrees to a price, as fractions of its `window`.
engine::Size agreeButton(engine::Size window);
