// One customer as he comes to the counter: his looks, his voice, his order and where his talk begins.
#pragma once

#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"

// An ordinary customer's skin is called by a letter (woman, man, boy) and a number: "m012", "f034h" in a costume.
// Special visitors have names.
bool isOrdinarySkin(const std::string& skin);

struct CustomerDetails {
    std::string skin;
    std::string voice;         // a sound without extension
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
    // Ids of what he says about his pizzas. Of several, with "/" between, one is drawn.
    std::string reactionGood;
    std::string reactionMediocre;
    std::string reactionBad;
    bool noExtraPatience = false;
    bool specialVisit = true;  // false for everyday customers
    bool noPatienceClock = false;

    bool isCourier() const { return customerType == "dorere"; }
};
