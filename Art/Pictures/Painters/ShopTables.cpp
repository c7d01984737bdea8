// The five tables of the shop and what stands on them. The game puts decoration onto the tables, so the middle of every
// table top lies where frames.tsv says.
#include <algorithm>
#include <vector>

#include "Motifs/Materials.h"
#include "Motifs/ShopTable.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// One table's place in the picture: the origin and scale handed to the canvas, and whether it
// stands against the wall.
struct Table {
    double x, y, size;
    bool atWall = false;
};
// A set of tables, listed from back to front.
using Tables = std::vector<Table>;
// The order counts twice. Nearer tables must be painted over those behind, and the place in the
// list becomes the number given to shopTable, so reordering changes both. In all three sets y
// grows down the list and the third table is the one at the wall.
const Tables kSquare = {{683, 284, 0.86}, {449, 294, 0.9}, {217, 305, 0.9, true}, {798, 349, 1.06}, {512, 357, 1.08}};
const Tables kRound = {{692, 276, 0.84}, {418, 282, 0.86}, {219, 284, 0.86, true}, {511, 329, 1}, {797, 342, 1.04}};
const Tables kFestive = {{680, 290, 0.86}, {441, 302, 0.9}, {208, 310, 0.9, true}, {800, 352, 1.06}, {511, 357, 1.08}};

}  // namespace

static const Painter tables("Interior Sprites", "tables_*", [](Canvas& c, const Picture& p) {
    // A name with neither word falls back to the square set, and "round" wins if both occur.
    const Tables& tables = p.nameHas("round") ? kRound : p.nameHas("festive") ? kFestive : kSquare;
    int number = 0;
    for (const Table& table : tables) {
        c.at(table.x, table.y, table.size, 0, [&] { shopTable(c, p.name, number, table.atWall); });
        ++number;
    }
});

static const Painter vases("Interior Sprites", "tableitems_flowers?", [](Canvas& c, const Picture& p) {
    constexpr Ink kPetals[] = {palette::tomato, palette::gold, palette::pink, palette::lilac, palette::white};
    constexpr Ink kVases[] = {ink(0x6FB4D8), ink(0xF2EDE0), ink(0x7FC4B4), ink(0xF6B93B), ink(0xE58A7A)};
    // Steps count from 1 and the arrays from 0. Both hold five colours and nothing checks the
    // index, so the step has to lie between 1 and 5.
    int kind = p.step() - 1;
    for (Point at : {Point{9, 15}, Point{27, 14}, Point{18, 8}}) {
        // All stems start at the same point, 38 down and thus below the rim of the vase at 30. The
        // vase is painted later and hides where they meet.
        c.draw(curve({{18, 38}, {(at.x + 18) / 2 + 1, 26}, at}), palette::basil, 2.6);
        for (int i = 0; i < 5; ++i) {
            // Five petals 72 degrees apart close the circle. The extra 20 per kind turns the
            // blossoms a little from one picture to the next.
            Point petal = around(at.x, at.y, 4.2, i * 72.0 + kind * 20);
            c.body(circle(petal.x, petal.y, 3.3), kPetals[kind], {.line = 1.5, .light = 0, .depth = 1});
        }
        // Kind 1 has gold petals, so its centre is orange to stand out.
        c.fill(circle(at.x, at.y, 2.6), kind == 1 ? palette::orange : palette::gold);
    }
    Shape vase = Shape()
                     .moveTo({12, 30})
                     .lineTo({24, 30})
                     .curveTo({21, 37}, {29, 40}, {28, 47})
                     .curveTo({27, 53}, {9, 53}, {8, 47})
                     .curveTo({7, 40}, {15, 37}, {12, 30})
                     .close();
    c.body(vase, kVases[kind], {.line = 2.4, .depth = 3});
    c.gloss(14, 43, 4, 8, 10, 0.6);
});

// One candle each; its wick is where the game lights the flame.
static const Painter candlesticks("Interior Sprites", "tableitems_candelabra?", [](Canvas& c, const Picture& p) {
    // Steps 3 and 5 get the tall stick, steps 1, 2 and 4 the short one. Everything but the foot is
    // placed from the wick, so the candle keeps its size and only the stem grows, by 73 - 61 = 12.
    double wick = c.up(p.step() % 2 && p.step() > 1 ? 73 : 61);
    Ink iron = ink(0x8E84A0);
    metal(c, ellipse(20, c.up(5), 14, 4.4), iron, {.line = 2.4, .depth = 1.5});
    metal(c, polygon({{17, wick + 30}, {23, wick + 30}, {25, c.up(6)}, {15, c.up(6)}}, 2), iron,
          {.line = 2.4, .depth = 1.5});
    metal(c, ellipse(20, wick + 38, 6.5, 4), iron, {.line = 2.2, .depth = 1.5});
    metal(c, ellipse(20, wick + 29, 12, 4), iron, {.line = 2.4, .depth = 1.5});
    c.body(box(15, wick + 6, 10, 22, 2), ink(0xFFF3D8), {.line = 2.4, .depth = 2});
    c.fill(drop(23, wick + 13, 4, 10), ink(0xFFF9EA));
    c.draw(line({{20, wick + 1}, {20, wick + 6}}), palette::outline, 2);
});

static const Painter wreaths("Interior Sprites", "tableitems_festive?", [](Canvas& c, const Picture& p) {
    double wick = c.up(26);
    // Paints one half of the ring per call, so the candle can go between the two and stand inside
    // the wreath. Eighteen leaves 20 degrees apart give nine to each half, and none falls on the
    // dividing line at 90 or 270 degrees.
    auto green = [&](bool front) {
        for (int i = 0; i < 18; ++i) {
            double turn = i * 20.0;
            Point at{30 + 24 * std::sin(turn * M_PI / 180), c.up(8) - 5.4 * std::cos(turn * M_PI / 180)};
            if ((at.y > c.up(8)) != front) continue;
            c.body(ellipse(at.x, at.y, 6, 4).turned(i * 37.0), i % 2 ? ink(0x3F7A4A) : ink(0x5A9A58),
                   {.line = 1.8, .depth = 1});
        }
    };
    green(false);
    c.body(box(25, wick + 5, 10, 18, 2), p.step() % 2 ? palette::tomato : palette::cream, {.line = 2.2, .depth = 2});
    c.draw(line({{30, wick + 1}, {30, wick + 5}}), palette::outline, 1.8);
    green(true);
    // The two inner berries sit 2 lower than the outer ones, following the curve of the ring's
    // front.
    for (double x : {13.0, 22.0, 39.0, 48.0})
        c.body(circle(x, c.up(5) + (x > 20 && x < 42 ? 2 : 0), 2.7), palette::tomato, {.line = 1.4, .depth = 0.8});
});

}  // namespace art
