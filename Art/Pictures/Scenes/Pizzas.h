#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// Layers and pieces as the game lays them. Baked: "Uncooked", "Cooked" or "Welldone"; the topping is
// its code, such as "pe".
void showPizza(Canvas& canvas, double x, double y, double scale, const std::string& baked, const std::string& topping,
               int pieces, bool wheat = false);

}  // namespace art
