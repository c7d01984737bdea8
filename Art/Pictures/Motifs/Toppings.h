// The pieces that lie on a pizza, centred at 0, 0, as large as the sheet "Pizza" shows them (about 60 pixels). Codes as
// in Lists/designs.tsv: "pe" is pepperoni, "ch" a pinch of grated cheese. "heart" is the pepperoni of Valentine's day.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// `shape`: 1 to 3, since not all pieces of a topping should look alike.
void topping(Canvas& canvas, const std::string& code, int shape);
// Many pieces thrown into an area, the far ones first. `swelling`, 0 to 1, lifts the upper ones and makes them a little
// larger.
void heap(Canvas& canvas, const std::string& code, const Shape& area, double scale, double swelling = 0,
          unsigned seed = 1);

}  // namespace art
