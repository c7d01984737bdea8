// Single particles for the effects in Resources/HD. They are white, because the effects give them their colours.
#include "Workshop/Painter.h"

namespace art {

static const Painter paper("", "HD/particle_paper.png", [](Canvas& c, const Picture&) {
    c.body(polygon({{3, 5}, {19, 2}, {21, 11}, {5, 14}}, 2), palette::white, {.line = 0, .shade = 0.35, .depth = 3});
});

static const Painter spark("", "HD/particle_spark.png", [](Canvas& c, const Picture&) {
    c.glow(circle(16, 16, 5), faded(palette::white, 0.5), 7);
    c.fill(star(16, 16, 15, 5), palette::white);
});

}  // namespace art
