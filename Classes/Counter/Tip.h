// What a customer gives on top of the price, in cents. `tipFor` leaves out the money multiplier.
#pragma once

#include <vector>

#include "Content/PizzaDefinition.h"

// Everything that a tip depends on. The castle and `AutoDay` set only some of it.
struct TipFacts {
    int basePrice = 0;
    float score = 0;
    int goodScore = 0;  // only a higher score earns a tip
    int luck = 0;       // from 0 to 100
    int eggplant = 0;   // cents that the customer adds for eggplant he hadn't ordered
    int pizzas = 1;
    std::vector<int> toppingBonuses;
    bool extraTips = false;
    float patience = 1;  // what is left of it, from 0 to 1
    int fixedTip = -1;   // set by the quests table, whatever the pizzas are like; -1: none
};
int tipFor(const TipFacts& facts);

// What each bought topping adds to the tip of its pizza, in percent.
std::vector<int> toppingBonuses(const std::vector<PizzaDefinition>& pizzas);

// Pizza coins that come along with a tip.
int coinsFor(float score);

// What is added to the day's tips in the evening, for the extra customers that mascot and tables bring.
int tipsOfOtherGuests(int tips, bool mascot, bool tables);
