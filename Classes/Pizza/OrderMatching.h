// Which made pizza was meant for which ordered one? Every arrangement is tried, the one with the best mean score
// counts.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Pizza/Pizza.h"

std::uint32_t getHashOf(PizzaDefinition pizza);
// For sorting. Only pizzas that are alike in everything are equal.
bool ComparePizzas(const PizzaDefinition& left, const PizzaDefinition& right);

struct OrderMatch {
    struct Pair {
        PizzaRating rating;
        bool halfAndHalf = false;
    };
    // One for each ordered pizza: first those that were made, in the sequence of their boxes, then the missing ones.
    std::vector<Pair> pairs;
    float meanScore = 0;
};

// Returns how well the made pizza number `made` (from 0) matches `ordered`.
using RatePair = std::function<PizzaRating(int made, const PizzaDefinition& ordered)>;
OrderMatch matchOrder(std::vector<PizzaDefinition> ordered, int madeCount, const RatePair& rate);

// What the counter needs to know of a hand-over, and what the kitchen keeps of it.
struct HandOver {
    std::vector<PizzaRating> ratings;
    std::vector<Pizza::PizzaProfile> profiles;
};

// Rates the pizzas of an order, counts them for the achievements and unlocks new recipes. The result also holds a
// profile of each pizza for the day's reviews. `made`: in the sequence of their boxes.
HandOver rateOrder(const std::vector<PizzaDefinition>& ordered, const std::vector<Pizza*>& made, bool rateCuts,
                   std::uint8_t boxColor, const std::string& customerGender);
