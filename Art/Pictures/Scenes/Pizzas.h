#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// Layers and pieces as the game lays them. Baked: "Uncooked", "Cooked" or "Welldone"; the stem is that of the
// topping's frames, such as "Pep".
void showPizza(Canvas& canvas, double x, double y, double scale, const std::string& baked, const std::string& stem,
               int pieces, bool wheat = false);

}  // namespace art
