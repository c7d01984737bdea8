// Wishes that go beyond toppings: unusual slices and a well-done bake.
#pragma once

#include <string>

#include "Content/PizzaDefinition.h"
#include "Content/Records.h"

// One of the ways to say the wish. `wording`: which of its texts to take. Empty when the pizza is cut as usual, or the
// tables have none.
std::string sliceWish(const PizzaDefinition& pizza, bool severalPizzas, std::string SliceDescription::*wording);
std::string wellDoneWish(bool severalPizzas, std::string CookDescription::*wording);
