// Pictures within pictures: a card or an icon shows a thing that has a larger picture of its own.
#pragma once

#include <string>
#include <vector>

#include "Style/Canvas.h"

namespace art {

struct Original {
    std::string sheet;
    std::vector<std::string> names;  // laid over each other; they share one canvas
    // Only what lies in here, in the original's pixels. Without a width: all of it.
    double left = 0, top = 0, width = 0, height = 0;
};

// As large as fits into the room, clear margins cut off, painted anew and therefore sharp at any size.
void copy(Canvas& canvas, const Original& original, const Shape& room);

}  // namespace art
