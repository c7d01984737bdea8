// A visit that the story has planned: who comes when, what he says and what he wants.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Content/PizzaDefinition.h"

enum class QuestComparisonRule : int { GREATER = 0, EQUAL = 1, LESS = 2 };

// When in the day the visitor comes.
enum class QuestAppearenceTime : int {
    PRE = 0,           // before all customers
    DURING = 1,        // among the ordinary customers
    POST = 2,          // when the shop has closed
    FIRST = 3,         // right after PRE
    DURING_FIRST = 4,  // ahead of DURING
};

// A condition such as "funds<1000". A "!" before its name negates it.
struct ConditionType {
    std::string name;  // empty: always holds
    QuestComparisonRule rule = QuestComparisonRule::EQUAL;
    int value = 0;
};

struct QuestItem {
    std::string id;  // also the special character's name
    std::string skin;
    std::string gender;
    std::string orderDialogue;
    ConditionType condition;
    std::string voice;
    // How many visits there must have been: more than `visitCount`, exactly as many, or fewer. A count below 0: any
    // number.
    QuestComparisonRule visitRule = QuestComparisonRule::GREATER;
    QuestComparisonRule dayRule = QuestComparisonRule::GREATER;
    // Ids of what he says about his pizzas. If there are several, with "/" between, one is picked at random.
    std::string reactionGood;
    std::string reactionMediocre;
    std::string reactionBad;
    // 0 and 0: every day.
    int firstDay = 0;
    int lastDay = 0;
    int visitCount = 0;
    // These three go into CustomerDetails as they are; below 0: not given.
    int questRatio = 0;
    int extraAmount = 0;
    int amount = 0;
    int chance = 0;     // in percent, for random visits
    int dialogRow = 0;  // row of the order table, for a visitor without words of his own; 0: he has his own
    std::vector<PizzaDefinition> orders;
    QuestAppearenceTime appearance = QuestAppearenceTime::PRE;
    bool noPatienceClock = false;
};
