#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// Draws a pizza with layers and pieces as in the game. `baked` is "Uncooked", "Cooked" or "Welldone"; `topping` is a
// code such as "pe".
void showPizza(Canvas& canvas, double x, double y, double scale, const std::string& baked, const std::string& topping,
               int pieces, bool wheat = false);

}  // namespace art
