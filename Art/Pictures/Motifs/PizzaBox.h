// Pizza boxes. `design` is a name from designs.tsv, such as "pizzabox_blue", or "dorere" for deliveries, or "gift".
#pragma once

#include <string>

#include "Style/Canvas.h"

namespace art {

struct BoxInks {
    Ink outside, side, inside;
};
BoxInks boxInks(const std::string& design);

// The printed side of the lid, in a square from 0, 0 to 412, 412.
void boxCover(Canvas& canvas, const std::string& design);
// Open box from above in a space of 420 x 620: tray below, lid above. Steps 1 (open) to 4 (shut) for the lid.
void boxTray(Canvas& canvas, const std::string& design);
void boxLip(Canvas& canvas, const std::string& design);
void boxLid(Canvas& canvas, const std::string& design, int step);
// A shut box, seen from the front and a little from above, 150 x 72.
void boxOnCounter(Canvas& canvas, const std::string& design);

}  // namespace art
