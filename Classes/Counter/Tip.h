// What a customer gives on top of the price, in cents. The money multiplier is not in it: whoever books an amount
// applies it.
#pragma once

#include <vector>

#include "Content/PizzaDefinition.h"

// All that counts, in its order. Dracula's guests and those of days that nobody plays leave out much of it.
struct TipFacts {
    int basePrice = 0;
    float score = 0;
    int goodScore = 0;  // who isn't above it earns nothing
    int luck = 0;       // from 0 to 100
    int eggplant = 0;   // cents, for a present of eggplant
    int pizzas = 1;
    std::vector<int> toppingBonuses;
    bool extraTips = false;
    float patience = 1;  // what is left of it, from 0 to 1
    int fixedTip = -1;   // that the quests table has fixed, whatever else counts; -1: none
};
int tipFor(const TipFacts& facts);

// For each topping on them that the player has bought, in percent.
std::vector<int> toppingBonuses(const std::vector<PizzaDefinition>& pizzas);

// That come along with a tip.
int coinsFor(float score);

// What the mascot's and the tables' guests add to the day's tips in the evening.
int tipsOfOtherGuests(int tips, bool mascot, bool tables);
