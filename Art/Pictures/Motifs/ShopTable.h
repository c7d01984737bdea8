// A table of the shop with its chairs, about 170 wide in all. The middle of the table top is at 0, 0.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// The name as in items.csv: "tables_wood", "tables_round" ... `number` counts the tables: festive ones have a red and a
// green cloth in turn. `atWall`: there is no room beside the table, so its chairs stand behind it.
void shopTable(Canvas& canvas, const std::string& name, int number = 0, bool atWall = false);

}  // namespace art
