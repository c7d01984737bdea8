// Shows one of the game's other pictures on a card, in a list or on a tab, cut to what is visible and made to fit. That
// picture is painted again, so it is sharp at any size.
#pragma once

#include <string>
#include <vector>

#include "Style/Canvas.h"

namespace art {

struct Original {
    std::string sheet;
    std::vector<std::string> names;  // pictures of equal size, laid over each other
    // Shows only this part, in the original's pixels. Without a width: all of it.
    double left = 0, top = 0, width = 0, height = 0;
};

// Fits the picture into a space of this size around x, y.
void thumbnail(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
               double height);
void thumbnail(Canvas& canvas, const Original& original, double x, double y, double width, double height);
// The same, filled with a single colour.
void silhouette(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
                double height, Ink ink);

}  // namespace art
