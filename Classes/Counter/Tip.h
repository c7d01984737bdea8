// What a customer gives on top of the price, in cents. `tipFor` leaves out the money multiplier.
#pragma once

#include <vector>

#include "Content/PizzaDefinition.h"

// All that decides about a tip. The castle and `AutoDay` set only a part of it.
struct TipFacts {
    int basePrice = 0;
    float score = 0;
    int goodScore = 0;  // a score that isn't above it earns nothing
    int luck = 0;       // from 0 to 100
    int eggplant = 0;   // cents that he adds for eggplant, which he hadn't ordered
    int pizzas = 1;
    std::vector<int> toppingBonuses;
    bool extraTips = false;
    float patience = 1;  // what is left of it, from 0 to 1
    int fixedTip = -1;   // that the quests table has fixed, whatever else counts; -1: none
};
int tipFor(const TipFacts& facts);

// In percent, for each bought topping on the pizzas.
std::vector<int> toppingBonuses(const std::vector<PizzaDefinition>& pizzas);

// Pizza coins that come along with a tip.
int coinsFor(float score);

// What the extra customers of mascot and tables add to the day's tips in the evening.
int tipsOfOtherGuests(int tips, bool mascot, bool tables);
