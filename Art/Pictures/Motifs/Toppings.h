// The pieces that lie on a pizza, centred at 0, 0, as large as the sheet "Pizza" shows them (about 60 pixels).
// Code as in the orders: "pe" pepperoni, "sg" sausage, "mu" mushroom, "ol" olive, "on" onion, "bp" bell pepper,
// "bn" bacon, "pi" pineapple, "an" anchovy, "hm" ham, "bl" basil, "sh" shrimp, "co" corn, "ck" chicken,
// "ep" eggplant, "ch" a pinch of grated cheese, and "heart" for the pepperoni of Valentine's day.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// Shapes 1 to 3.
void topping(Canvas& canvas, const std::string& code, int shape);
// Many pieces thrown into an area, the far ones first. Swelling moves them upwards and apart, 0 to 1.
void heap(Canvas& canvas, const std::string& code, const Shape& area, double scale, double swelling = 0,
          unsigned seed = 1);

}  // namespace art
