// The notation in which every order is written: "[sa, ch, pe|sa, ch, 8]" is a pizza with pepperoni on its first half,
// in eight slices.
//
//   "pe", "meats", "vegan", "any": a topping or a category; "-pe": no pepperoni
//   "wt": wheat dough; "wd": well done; "anycuts": cut in any way, or not at all
//   a number up to 18: slices; "@smile": a picture; "%5": bonus points
#pragma once

#include <set>
#include <string>
#include <vector>

#include "Content/PizzaDefinition.h"

// Where an order says something that the notation doesn't know.
struct UnknownWord {
    std::size_t pizza;  // its index, from 0
    bool onSecondHalf;
};
// Reads one pizza from each pair of brackets. Words that can't be read are logged and left out; `unknown` lists where
// they stood.
std::vector<PizzaDefinition> parseOrderText(const std::string& text, std::vector<UnknownWord>* unknown = nullptr);

// Turns categories into the toppings that the shop has, and takes out what is excluded. `kitchenToppings`: what a
// special kitchen adds to the shop's toppings of chapters 1 and 2; empty: the shop's own kitchen. The result is empty
// when there is nothing of a category, or when a special kitchen lacks the eggplant or wheat dough that is ordered.
std::vector<PizzaDefinition> expandOrder(const std::vector<PizzaDefinition>& order,
                                         const std::set<Topping>& kitchenToppings);
