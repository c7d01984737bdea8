// Another picture of the game, cut to what is visible and made to fit: for cards, lists and tabs. It is painted anew
// and therefore sharp at any size.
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

// Into a space around x, y.
void thumbnail(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
               double height);
void thumbnail(Canvas& canvas, const Original& original, double x, double y, double width, double height);
// The same as a dark outline.
void silhouette(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
                double height, Ink ink);

}  // namespace art
