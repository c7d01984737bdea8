// One customer as he comes to the counter: his looks, his voice, his order and where his talk begins.
#pragma once

#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"

// Ordinary people are called by a letter (woman, man, boy) and a number: "m012", "f034h" in a costume. Special visitors
// have names.
bool isOrdinarySkin(const std::string& skin);

struct CustomerDetails {
    std::string skin;
    std::string voice;         // a sound without extension
    std::string gender;        // "m" or "f"
    std::string customerType;  // "dorere" for the courier, who has all the time
    std::string questId;       // the special character; empty for everybody else
    std::string dialogueId;    // the line that opens the talk
    std::vector<PizzaDefinition> pizzas;
    int orderValue = -1;
    int fixedCount = 12;    // nothing depends on it, nor on the three other numbers
    float questRatio = -1;  // a score that the quests table has fixed: then a great pizza is no feat
    int amount = -1;        // cents that he pays for his order, or gives; below 0: what his pizzas cost, or nothing
    int extraAmount = -1;
    // Lines after the pizzas, several with "/" between: one of them is said.
    std::string reactionGood;
    std::string reactionMediocre;
    std::string reactionBad;
    bool noExtraPatience = false;
    bool specialVisit = true;  // false for everyday customers
    bool noPatienceClock = false;

    bool isCourier() const { return customerType == "dorere"; }
};
