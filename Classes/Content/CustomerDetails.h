// One customer as he comes to the counter: his looks, his voice, his order and where his talk begins.
#pragma once

#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"

// True for the skin of an ordinary customer: a letter (f woman, m man, b boy) and a number, such as "m012", or "f034h"
// in a costume. Special visitors' skins have names instead.
bool isOrdinarySkin(const std::string& skin);

struct CustomerDetails {
    std::string skin;
    std::string voice;         // path of the sound file, without its extension
    std::string gender;        // "m" or "f"
    std::string customerType;  // "dorere" for the courier, who never loses patience
    std::string questId;       // his id in the quests table, or "DoRere"; empty for everybody else
    std::string dialogueId;    // the line that opens the talk
    std::vector<PizzaDefinition> pizzas;
    int orderValue = -1;
    int fixedCount = 12;    // nothing depends on it, nor on orderValue
    float questRatio = -1;  // a score that the quests table has fixed, whatever his pizza is like; below 0: none
    int amount = -1;        // cents that he pays, or gives if he orders nothing; below 0: the usual price, or no gift
    int extraAmount = -1;   // his tip in cents, whatever his pizza is like; -1: what it deserves
    // Ids of his lines about the pizzas. Of several, separated by "/", one is picked at random.
    std::string reactionGood;
    std::string reactionMediocre;
    std::string reactionBad;
    bool noExtraPatience = false;
    bool specialVisit = true;  // false for everyday customers
    bool noPatienceClock = false;

    bool isCourier() const { return customerType == "dorere"; }
};
