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

// What an order says that nobody understands.
struct UnknownWord {
    std::size_t pizza;  // from 0
    bool onSecondHalf;
};
// One pizza a bracket. What can't be read is logged and left out; whoever wants to know gets a list.
std::vector<PizzaDefinition> parseOrderText(const std::string& text, std::vector<UnknownWord>* unknown = nullptr);

// Turns categories into the toppings that the shop has, and takes out what is excluded. `kitchenToppings`: what a
// special kitchen has; empty: the shop's own. Empty when a pizza of the order can't be made.
std::vector<PizzaDefinition> expandOrder(const std::vector<PizzaDefinition>& order,
                                         const std::set<Topping>& kitchenToppings);
