// Another picture of the game, cut to what is visible and made to fit: for cards, lists and tabs.
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

// Into a space around x, y.
void thumbnail(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
               double height);
// The same as a dark outline.
void silhouette(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y, double width,
                double height, Ink ink);

}  // namespace art
