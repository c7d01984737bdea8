// Where pizzas are cut, boxed, kept warm or thrown away.
#include "Motifs/Materials.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

// The side reaches down to y 708 and the planks painted over it end at 660, so a strip 48 high
// stays visible as the table's front.
static const Painter table("Kitchen Sprites", "cutting_table001", [](Canvas& c, const Picture&) {
    Shape side = box(4, 60, 992, 648, 26);
    c.body(side, Fill::downwards(side, palette::wood, palette::woodDark), {.line = 4, .light = 0});
    for (double x : {70.0, 930.0}) c.draw(line({{x, 672}, {x, 700}}), faded(palette::outline, 0.35), 4);
    planks(c, box(4, 4, 992, 656, 26), 7, false, ink(0xD89B5A), 12, {.line = 4, .depth = 6});
    // A pizza lies on the left mark to be cut, the box on the right one.
    double x = 272, y = c.up(420);
    // The circle's middle, 272 and c.up(420), is repeated for the scratches and crumbs of
    // cutting_table002. Move them together, or the wear no longer surrounds the mark.
    c.fill(circle(x, y, 206), faded(ink(0x7A4426), 0.16));
    c.draw(circle(x, y, 206), faded(ink(0x7A4426), 0.55), 5, {20, 15});
    c.draw(circle(x, y, 192), faded(ink(0x7A4426), 0.3), 2.5);
    // This mark spans x 566 to 964. The round one ends at 272 + 206 = 478, which leaves 88 between
    // the two.
    Shape place = box(566, c.up(600), 398, 420, 26);
    c.fill(place, faded(ink(0x7A4426), 0.16));
    c.draw(place, faded(ink(0x7A4426), 0.55), 5, {20, 15});
});

static const Painter tableTop("Kitchen Sprites", "cutting_table002", [](Canvas& c, const Picture&) {
    // The scratches and the crumbs draw from this one dice in turn, so an extra call in the first
    // loop also changes every crumb after it.
    Dice dice(9);
    for (int i = 0; i < 26; ++i) {
        Point from = around(272, c.up(420), 170 * dice.next(), dice.next() * 360);
        Point to = around(from.x, from.y, dice.between(40, 120), dice.next() * 360);
        c.draw(line({from, to}), faded(ink(0x6B3A20), 0.3), 2.4);
        // The same scratch again, pale and 2 lower, works as the lit edge of a groove.
        c.draw(line({{from.x, from.y + 2}, {to.x, to.y + 2}}), faded(ink(0xFFE3B0), 0.35), 1.4);
    }
    for (int i = 0; i < 46; ++i) {
        // Crumbs gather in a ring 150 to 228 from the middle, on both sides of the marks at 192
        // and 206.
        Point at = around(272, c.up(420), dice.between(150, 228), dice.next() * 360);
        double size = dice.between(1.8, 4.6);
        // The shadow goes first, a little to the right and below, so that the crumb covers all but
        // its rim.
        c.fill(ellipse(at.x + 1, at.y + 2, size, size * 0.8), faded(palette::outline, 0.3));
        c.fill(ellipse(at.x, at.y, size, size * 0.8), i % 3 ? ink(0xF2CB86) : ink(0xB87436));
    }
    // The steel edge runs from y 642 to 660, exactly to the planks' lower end, and the screws sit
    // at its middle, 651.
    metal(c, box(8, 642, 984, 18, 8), palette::steel, {.depth = 3});
    // The last screw lands at 60 + 7 * 125.7 = 939.9, about as far from the right end of the strip
    // as the first is from the left.
    for (int i = 0; i < 8; ++i) screw(c, 60 + i * 125.7, 651, 4.5);
});

// The box is seen from its side. At 414 by 40 it fits a slot of the warmer, which is 438 by 50, as
// long as both are shown at one scale.
static const Painter deliveryBox("Kitchen Sprites", "dorerebox", [](Canvas& c, const Picture&) {
    Shape side = box(3, 3, 414, 40, 6);
    c.body(side, Fill::downwards(side, ink(0xFFD35A), ink(0xF2A93B)), {.depth = 4});
    c.draw(line({{10, 15}, {410, 15}}), faded(palette::outline, 0.65), 2.5);
    // The tab is centred on x 210, the middle of the box, and is painted after the lid's line
    // because it has to cover a piece of it.
    c.body(box(186, 9, 48, 13, 4), ink(0xFFE9A8), {.line = 2.2, .depth = 2});
    c.write("PIZZA", 80, 30, {.size = 17, .ink = palette::wine});
    c.write("PIZZA", 340, 30, {.size = 17, .ink = palette::wine});
});

static const Painter warmer("Kitchen Sprites", "pizzawarmer", [](Canvas& c, const Picture&) {
    metal(c, box(3, 3, 494, 762, 30), ink(0xB9C0CB), {.line = 4, .depth = 8});
    Shape chamber = box(32, c.up(706), 438, 682, 16);
    c.body(chamber, Fill::downwards(chamber, ink(0x5C4444), ink(0x3C2C34)), {.shade = 0, .light = 0});
    c.inside(chamber, [&] {
        // The warm chamber: glowing rods in front of the back wall.
        Shape back = box(70, c.up(672), 362, 372, 12);
        c.body(back, Fill::downwards(back, ink(0x7A4E42), ink(0x5A3A3C)), {.line = 2.5, .shade = 0, .light = 0});
        for (int i = 0; i < 5; ++i) {
            double y = c.up(640) + i * 68;
            // Three strokes of shrinking width make one rod: dark rim, orange glow, bright streak.
            // Each lies on the one before, so their order matters.
            c.draw(line({{92, y}, {410, y}}), ink(0x33242A), 13);
            c.draw(line({{92, y}, {410, y}}), ink(0xF07A3A), 7);
            c.draw(line({{94, y - 1.5}, {408, y - 1.5}}), ink(0xFFC98A), 2);
        }
        // These lines join the chamber's upper corners to those of the back wall: x 32 leads to
        // 70, and 470 to 432. They follow the numbers of both boxes above.
        for (double x : {32.0, 470.0})
            c.draw(line({{x, c.up(706)}, {x < 100 ? 70.0 : 432.0, c.up(672)}}), ink(0x2B1E26), 4);
        // Five slots, one above the other, each with room for a box.
        for (int i = 0; i < 5; ++i) {
            // Slots are 51.5 apart but 50 high, so a thin gap remains between them. The last one
            // has its floor at c.up(271), just short of the bar at c.up(278).
            double floor = c.up(65 + i * 51.5);
            c.fill(box(32, floor - 50, 438, 50), mixed(ink(0x4A3840), ink(0x33262E), i % 2));
            c.fill(box(32, floor - 50, 438, 9), faded(palette::black, 0.4));
        }
        // The bar is 4 wider than the chamber on each side, so its rounded ends vanish at the
        // walls.
        metal(c, box(28, c.up(278), 446, 12, 3), ink(0xA7AEBB), {.line = 2.5, .depth = 2});
    });
});

// From x 30 to 472 the shelf reaches 2 past the slots on each side, which leaves no gap at the
// walls.
static const Painter shelf("Kitchen Sprites", "pizzawarmer-separator", [](Canvas& c, const Picture&) {
    metal(c, box(30, 1.5, 442, 7, 2), ink(0xC3CAD4), {.line = 2.2, .depth = 1.5});
});

// The outer frame has the same box as the warmer's body, and the opening is 2 narrower on each
// side than the chamber, so the case hides the chamber's edge. Change these boxes together.
static const Painter warmerCase("Kitchen Sprites", "pizzawarmer-case", [](Canvas& c, const Picture&) {
    Shape opening = box(34, c.up(704), 434, 677, 14);
    Shape frame = box(3, 3, 494, 762, 30).without(opening);
    metal(c, frame, ink(0xC9CFD8), {.line = 4, .depth = 7});
    // The sign: a slice, with warm air on both sides.
    for (double x : {206.0, 226.0, 278.0, 298.0}) {
        c.draw(curve({{x, 50}, {x - 5, 41}, {x + 5, 30}, {x, 19}}), palette::tomato, 5);
    }
    c.at(252, 34, 1, 0, [&] { pizzaSlice(c, 40); });
    for (double x : {20.0, 480.0}) {
        for (double y : {24.0, 744.0}) screw(c, x, y, 6);
    }
    // The glass door shines only faintly, so the boxes stay easy to count.
    c.inside(opening, [&] {
        // The x * 0.1 widens a streak equally at top and bottom, which keeps its sides parallel:
        // 42 wide for x 70, and 50 for x 150.
        for (double x : {70.0, 150.0}) {
            c.fill(polygon({{x + 190, 60}, {x + 225 + x * 0.1, 60}, {x - 60, 745}, {x - 95 - x * 0.1, 745}}),
                   faded(palette::white, 0.06));
        }
    });
    // The spindle's picture uses this same middle, so the two must move together.
    double x = 252, y = c.up(386);
    c.shadow(circle(x, y, 54), 0, 4, 5, 0.4);
    metal(c, circle(x, y, 54), palette::steel, {.depth = 5});
    c.body(circle(x, y, 44), ink(0xFFF3DC), {.line = 2.5, .light = 0, .depth = 4});
    // The needle shows the warmer's health: full on the left, none on the right.
    c.draw(arc(x, y, 36, -78, -30), palette::leaf, 8);
    c.draw(arc(x, y, 36, -26, 26), palette::gold, 8);
    c.draw(arc(x, y, 36, 30, 78), palette::alert, 8);
    // The ticks stand at -72, -36, 0, 36 and 72 degrees. From radius 30 to 41 they cross the
    // coloured ring, which covers 32 to 40.
    for (int i = -2; i <= 2; ++i)
        c.draw(line({around(x, y, 30, i * 36), around(x, y, 41, i * 36)}), palette::outline, 2.4);
});

// The needle is painted upright with its tip at y 2 and takes no angle from the picture, so
// turning it is left to whoever shows it.
static const Painter needle("Kitchen Sprites", "pizzawarmer-needle", [](Canvas& c, const Picture&) {
    c.body(polygon({{6, 2}, {9, 46}, {3, 46}}, 1), ink(0x3B2A30), {.line = 1.5, .light = 0.3, .depth = 1.5});
});

static const Painter spindle("Kitchen Sprites", "pizzawarmer-spindle", [](Canvas& c, const Picture&) {
    metal(c, circle(252, c.up(386), 8), palette::steel, {.line = 2.2, .depth = 2});
});

static const Painter lamp("Kitchen Sprites", "pizzawarmer-poweroff",
                          [](Canvas& c, const Picture&) { bulb(c, 252, c.up(300), 9, palette::alert); });

// One painter serves every name that begins with trash_. Only trash_left goes without the paper;
// any other name gets it.
static const Painter bins("Kitchen Sprites", "trash_*", [](Canvas& c, const Picture& p) {
    bool left = p.name == "trash_left";
    c.fill(ellipse(110, 288, 92, 10), faded(palette::black, 0.3));
    Shape can = polygon({{18, 96}, {202, 96}, {186, 290}, {34, 290}}, 14);
    metal(c, can, ink(0xAEB6C2), {.line = 4, .depth = 9});
    c.inside(can, [&] {
        for (double x : {58.0, 92.0, 128.0, 162.0}) {
            // The grooves lean inwards with the can: one that starts at x 58 ends at 110 - 52 *
            // 0.86, about 65.
            c.draw(line({{x, 100}, {110 + (x - 110) * 0.86, 290}}), faded(ink(0x6A7085), 0.4), 4);
        }
    });
    // The bin's mouth, open towards the player.
    metal(c, ellipse(110, c.up(198), 102, 54), palette::steelLight, {.line = 4, .depth = 5});
    Shape mouth = ellipse(110, c.up(198), 86, 41);
    c.body(mouth, Fill::downwards(mouth, ink(0x241820), ink(0x54434C)), {.shade = 0, .light = 0});
    c.inside(mouth, [&] {
        c.body(polygon({{64, 138}, {112, 118}, {134, 150}}, 5), palette::cheese, {.line = 2.5});
        c.body(circle(104, 132, 6), palette::tomato, {.line = 2, .depth = 2});
        if (!left) c.body(ellipse(146, 134, 22, 9).turned(-18), palette::paper, {.line = 2.5});
        // The mouth's own shape, moved up by 17, darkens the far part. It comes after the rubbish,
        // which would otherwise seem to float above the bin.
        c.fill(mouth.moved(0, -17), faded(ink(0x241820), 0.45));
    });
    // The sign: a slice, crossed out.
    c.body(circle(110, 214, 42), palette::cream, {.line = 3.5, .depth = 4});
    c.at(110, 212, 1, 0, [&] { pizzaSlice(c, 56); });
    // The bar's ends lie about 39.6 from the sign's middle, right on the ring of radius 39, which
    // is painted last and covers them.
    c.draw(line({{82, 242}, {138, 186}}), palette::tomato, 7);
    c.draw(circle(110, 214, 39), palette::tomato, 6);
});

}  // namespace art
