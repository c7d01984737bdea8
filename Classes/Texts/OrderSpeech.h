// Wishes that go beyond toppings: unusual slices and a well-done bake.
#pragma once

#include <string>

#include "Content/PizzaDefinition.h"
#include "Content/Records.h"

// Picks at random one of the ways to say the wish. `wording`: which of that way's texts to take (see
// Content/Records.h). Empty if the pizza is cut as usual or the tables have no text.
std::string sliceWish(const PizzaDefinition& pizza, bool severalPizzas, std::string SliceDescription::*wording);
std::string wellDoneWish(bool severalPizzas, std::string CookDescription::*wording);
