// What a customer says and looks like when he has his pizzas.
#pragma once

#include <string>

#include "Content/CustomerDetails.h"
#include "Customers/CustomerFace.h"

// The story of the day after the convention's last match.
inline constexpr char zezAfterMatch[] = "derovoz_zez_visit_after_match";

struct Reaction {
    CustomerMood mood = CustomerMood::normal;
    std::string line;      // or an action; empty: he finds words of his own
    bool isGreat = false;  // good enough to count as a feat
};

// `score`: 0 to 100. `strict`: only excellent pizzas will do.
Reaction reactionTo(const CustomerDetails& customer, float score, bool strict);
// His own words, as the id of a new line. `patience`: what is left of it, from 1 to 0. A complaint comes first.
std::string wordsFor(float score, float patience, const std::string& complaint);

CustomerMood moodForPatience(float patience);
