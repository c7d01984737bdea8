// Toppings in a steel tray, and wheat dough: for the night shop.
#include "Motifs/Dough.h"
#include "Motifs/Materials.h"
#include "Motifs/Toppings.h"
#include "Workshop/Painter.h"

namespace art {

// Drawn from back to front: floor shadow, front wall, rim, hollow, grip. The rim ends at y 160 and
// the wall at 198, so a strip 38 high shows below the rim and carries the grip.
static const Painter tray("Pizza", "containers/topping_container", [](Canvas& c, const Picture&) {
    c.fill(ellipse(135, 194, 124, 9), faded(palette::black, 0.25));
    Shape wall = polygon({{6, 30}, {264, 30}, {252, 198}, {18, 198}}, 14);
    metal(c, wall, ink(0xB3BAC6), {.line = 4, .depth = 6});
    Shape rim = polygon({{16, 8}, {254, 8}, {267, 160}, {3, 160}}, 16);
    metal(c, rim, palette::steelLight, {.line = 4, .depth = 4});
    Shape hole = polygon({{28, 20}, {242, 20}, {250, 146}, {20, 146}}, 12);
    c.body(hole, Fill::downwards(hole, ink(0x6F7786), ink(0xA4ABB8)), {.shade = 0, .light = 0});
    c.fill(box(104, 172, 62, 12, 6), faded(palette::outline, 0.5));
});

static const Painter trayContents("Pizza", "containers/topping_??", [](Canvas& c, const Picture& p) {
    // A heap: rounded at the back, almost straight along the tray's front rim.
    Shape pile = Shape()
                     .moveTo({27, 140})
                     .curveTo({22, 90}, {40, 44}, {90, 30})
                     .curveTo({120, 21}, {160, 21}, {186, 32})
                     .curveTo({232, 46}, {250, 96}, {244, 140})
                     .curveTo({200, 150}, {70, 150}, {27, 140})
                     .close();
    // A dark ground, so that gaps between the toppings do not show the tray.
    c.fill(pile, ink(0x5A3038));
    heap(c, p.design, pile, 0.86, 0.4, 3);
    // The outline moved up and left falls inside the heap at its lower right, and the clip keeps
    // the blur off the tray.
    c.inside(pile, [&] { c.blurred(8, [&] { c.draw(pile.moved(-3, -6), faded(ink(0x4A1420), 0.35), 12); }); });
    c.draw(pile, palette::outline, 3.4);
});

// One lambda serves all the stages: only p.step() tells them apart.
static const Painter wheatDough("Pizza", "containers/dough_wt_0?", [](Canvas& c, const Picture& p) {
    c.fill(ellipse(80, 136, 68, 10), faded(palette::black, 0.25));
    c.at(80, 72, 1, 0, [&] { doughBall(c, 152, 136, true, p.step()); });
});

}  // namespace art
