// How pizzas are judged. Plain functions: each rule looks at the made pizza and appends its lines to the rating.
//
// A direction names a half: the one counter-clockwise of it; (0, 0) stands for the whole pizza.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Pizza/MadePizza.h"
#include "Pizza/PizzaRating.h"

using ToppingList = std::vector<Topping>;

PizzaRating rateRegular(const MadePizza& pizza, const ToppingList& ordered, int slices, bool wellDone, bool wheat,
                        const std::string& patternLabel, bool withCuts);
PizzaRating rateHalfAndHalf(const MadePizza& pizza, const std::pair<ToppingList, ToppingList>& ordered, int slices,
                            bool wellDone, bool wheat, bool withCuts);

// The rectangle around the centres of these toppings' pieces.
engine::Rect getToppingABRect(const MadePizza& pizza, const ToppingList& toppings);

// --- The single rules
void rateNumberOfTopping(const MadePizza& pizza, Topping topping, int needed, PizzaRating& rating);
void rateUnrequestedToppings(const MadePizza& pizza, Topping topping, PizzaRating& rating);
void rateToppingDistribution2(const MadePizza& pizza, Topping topping, engine::Vec2 direction, PizzaRating& rating);
void rateToppingByPattern(const MadePizza& pizza, Topping topping, const std::string& label, PizzaRating& rating);
void rateSauceAndCheese(const MadePizza& pizza, bool sauceOrdered, bool cheeseOrdered, engine::Vec2 direction,
                        PizzaRating& rating, const std::string& patternLabel);
// How well the two halves are kept apart.
void rateErrantToppings(const MadePizza& pizza, const ToppingList& firstHalf, const ToppingList& secondHalf,
                        engine::Vec2 direction, PizzaRating& rating);
void rateCuts(const MadePizza& pizza, int slices, PizzaRating& rating);
// Call it after all other rules: sums them up and sets the demerit.
void processRatings(PizzaRating& rating);
