// A table of the shop with its chairs; the middle of its top is at 0, 0, about 170 wide.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// The name as in the catalogue: "tables_wood", "tables_round", "tables_dracula", "tables_festive". Neighbours of the
// festive ones have cloths of two colours by their number. At the wall
// there is no room beside the table: its chairs stand behind it.
void shopTable(Canvas& canvas, const std::string& name, int number = 0, bool atWall = false);

}  // namespace art
