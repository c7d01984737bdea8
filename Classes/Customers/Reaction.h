// What a customer says and looks like when he has his pizzas.
#pragma once

#include <string>

#include "Content/CustomerDetails.h"
#include "Customers/CustomerFace.h"

// Zez's first line after the last match of chapter 3.
inline constexpr char zezAfterMatch[] = "derovoz_zez_visit_after_match";

struct Reaction {
    CustomerMood mood = CustomerMood::normal;
    std::string line;            // or an action; empty: he finds words of his own
    bool countsAsGreat = false;  // a special guest is pleased, which may earn an achievement
};

// `score`: 0 to 100. `strict`: only excellent pizzas will do.
Reaction reactionTo(const CustomerDetails& customer, float score, bool strict);
// Makes up what a customer says about his pizzas, and returns the line's id. `patience`: how much he has left, from 1
// to 0. If there is a `complaint`, he says only that.
std::string wordsFor(float score, float patience, const std::string& complaint);

CustomerMood moodForPatience(float patience);
