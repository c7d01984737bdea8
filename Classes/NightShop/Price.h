// What something costs, in the currency in which it is sold. Card, question and payment hold the same price, so that
// what a card shows is what is paid.
#pragma once

#include <string>

class AdvButton;

struct Price {
    enum Currency { money = 0, coins = 1 };

    int currency = money;
    int amount = 0;  // cents, or whole coins

    // Some rows of the tables say "free" with a negative amount.
    bool isFree() const { return amount < 1; }
    bool isPayable() const;
    std::string text() const;
    // Empty where there is nothing to pay.
    std::string icon() const;
    // Icon and text, centred.
    void writeOn(AdvButton* button) const;
};
