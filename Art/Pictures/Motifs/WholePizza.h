// A finished little pizza for signs and icons, centred at 0, 0.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

void wholePizza(Canvas& canvas, double radius, const std::string& topping = "pe", int pieces = 8);
// One slice, tip down; size is its height.
void pizzaSlice(Canvas& canvas, double size);

}  // namespace art
