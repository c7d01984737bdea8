// Wishes that go beyond toppings: unusual slices and a well-done bake.
#pragma once

#include <string>

#include "Content/PizzaDefinition.h"
#include "Content/Records.h"

// One of the ways to say it, in one of its wordings. Empty when the pizza is cut as usual or the tables know no way.
std::string sliceWish(const PizzaDefinition& pizza, bool severalPizzas, std::string SliceDescription::*wording);
std::string wellDoneWish(bool severalPizzas, std::string CookDescription::*wording);
