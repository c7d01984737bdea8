// The notation in which every order is written: "[sa, ch, pe|sa, ch, 8]" is a pizza with pepperoni on its first half,
// in eight slices.
//
//   codes of toppings and categories ("meats", "vegan", "any"), a "-" before what must not be on it
//   "wt" wheat dough, "wd" well done, "anycuts"; a number up to 18: slices; "@smile": a picture; "%5": bonus points
#pragma once

#include <set>
#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"

// Where an order says something that the notation doesn't know.
struct UnknownWord {
    std::size_t pizza;  // from 0
    bool onSecondHalf;
};
// One pizza a bracket. Words that can't be read are logged and left out; `unknown` gets a list of them.
std::vector<PizzaDefinition> parseOrderText(const std::string& text, std::vector<UnknownWord>* unknown = nullptr);

// Turns categories into the toppings the shop has, and takes out what is excluded. `kitchenToppings`: what a special
// kitchen has; empty: the shop's own. The answer is empty when a category is, or when a special kitchen lacks eggplant
// or wheat dough.
std::vector<PizzaDefinition> expandOrder(const std::vector<PizzaDefinition>& order,
                                         const std::set<Topping>& kitchenToppings);
