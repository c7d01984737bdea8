// The five tables of the shop and what stands on them. Table sets of one kind stand where the game puts their
// decoration: the middle of every table top is written in the list of pictures.
#include <algorithm>
#include <vector>

#include "Motifs/Materials.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
struct Table {
    double x, y, size;
    bool leftSeat = true, rightSeat = true;
};
// From back to front.
using Tables = std::vector<Table>;
const Tables kSquare = {
    {683, 284, 0.86}, {449, 294, 0.9}, {217, 305, 0.9, false, true}, {798, 349, 1.06}, {512, 357, 1.08}};
const Tables kRound = {
    {692, 276, 0.84}, {418, 282, 0.86}, {219, 284, 0.86, false, true}, {511, 329, 1}, {797, 342, 1.04}};
const Tables kFestive = {
    {680, 290, 0.86}, {441, 302, 0.9}, {208, 310, 0.9, false, true}, {800, 352, 1.06}, {511, 357, 1.08}};

void shade(Canvas& c, double y, double reach) {
    c.together(
        1, [&] { c.fill(ellipse(0, y, reach, reach * 0.26), faded(palette::outline, 0.28)); }, 6);
}

void chair(Canvas& c, double side, Ink wood, Ink seat, bool back) {
    c.at(side * 66, 22, side, 1, 0, [&] {
        shade(c, 40, 20);
        for (Point foot : {Point{-13, 36}, Point{13, 36}, Point{-8, 28}, Point{9, 28}})
            c.body(box(foot.x - 2.5, 4, 5, foot.y, 2), wood, {.line = 2.4, .depth = 1.5});
        if (back) {
            Shape rest = polygon({{8, -44}, {21, -52}, {21, 2}, {8, 9}}, 3);
            c.body(rest, lighter(wood, 0.12), {.line = 2.6, .depth = 2});
            c.fill(polygon({{12, -34}, {17, -37}, {17, -8}, {12, -5}}), darker(wood, 0.35));
        }
        c.body(ellipse(0, 4, 18, 8), seat, {.line = 2.6, .depth = 2.5});
    });
}

void everyTable(Canvas& c, const Tables& tables, Ink wood, Ink seat, bool backs, const std::function<void(int)>& draw) {
    int number = 0;
    for (const Table& table : tables) {
        c.at(table.x, table.y, table.size, 0, [&] {
            shade(c, 58, 62);
            if (table.leftSeat) chair(c, -1, wood, seat, backs);
            if (table.rightSeat) chair(c, 1, wood, seat, backs);
            draw(number);
        });
        ++number;
    }
}

// A cloth that falls to the floor in folds.
void cloth(Canvas& c, Ink ink, Ink hem, double length) {
    std::vector<Point> edge;
    constexpr int kFolds = 7;
    Shape skirt = Shape().moveTo({-48, 0});
    skirt.lineTo({-52, length - 4});
    for (int i = 0; i < kFolds; ++i) {
        double from = -52 + i * 104.0 / kFolds, to = from + 104.0 / kFolds;
        double sag = 9 * (1 - std::abs((from + to) / 104));
        skirt.curveTo({from + 3, length + 4 + sag}, {to - 3, length + 4 + sag}, {to, length - 3 + sag * 0.7});
    }
    skirt.lineTo({48, 0}).close();
    c.body(skirt, Fill::downwards(skirt, ink, darker(ink, 0.2)), {.line = 3, .depth = 4});
    c.inside(skirt, [&] {
        for (int i = 1; i < kFolds; ++i) {
            double x = -52 + i * 104.0 / kFolds;
            c.draw(line({{x * 0.94, 12}, {x, length + 8}}), faded(palette::outline, 0.3), 2.4);
        }
        c.draw(curve({{-54, length - 6}, {-26, length + 1}, {0, length + 4}, {26, length + 1}, {54, length - 6}}), hem,
               3.4);
    });
    c.draw(skirt, palette::outline, 3);
    c.body(ellipse(0, 0, 49, 17), lighter(ink, 0.12), {.line = 3, .depth = 3});
    c.draw(ellipse(0, 0, 41, 12.5), hem, 2.4);
}
}  // namespace

static const Painter wooden("Interior Sprites", "tables_wood", [](Canvas& c, const Picture&) {
    Ink wood = ink(0xA86A38);
    everyTable(c, kSquare, wood, palette::tomato, true, [&](int) {
        for (Point foot : {Point{-34, 52}, Point{34, 52}, Point{-22, 42}, Point{24, 42}})
            c.body(box(foot.x - 3.5, 2, 7, foot.y, 2), wood, {.line = 2.8, .depth = 2});
        Shape top = polygon({{-42, -14}, {42, -14}, {54, 15}, {-54, 15}}, 6);
        c.body(top.moved(0, 6), palette::woodDark, {.line = 3, .shade = 0, .light = 0});
        planks(c, top, 3, false, ink(0xE0AC6C), 4, {.line = 3, .shade = 0.1, .light = 0.2, .depth = 3});
    });
});

static const Painter white("Interior Sprites", "tables_round", [](Canvas& c, const Picture&) {
    everyTable(c, kRound, palette::steel, ink(0x7FC4B4), false, [&](int) {
        c.body(ellipse(0, 56, 25, 8), palette::steel, {.line = 2.8, .depth = 2.5});
        metal(c, box(-5, 8, 10, 48, 3), palette::steel, {.line = 2.8, .depth = 2});
        c.body(ellipse(0, 5, 52, 18), ink(0xC9CFD8), {.line = 3, .shade = 0, .light = 0});
        c.body(ellipse(0, 0, 52, 18), ink(0xFBFAF6), {.line = 3, .depth = 3});
    });
});

static const Painter castle("Interior Sprites", "tables_dracula", [](Canvas& c, const Picture&) {
    everyTable(c, kSquare, ink(0x3A2C40), ink(0x7A2A50), true, [&](int) {
        for (double x : {-36.0, 36.0}) {
            c.body(box(x - 5, 4, 10, 54, 3), ink(0x3A2C40), {.line = 2.8, .depth = 2});
            c.body(circle(x, 56, 6), ink(0x4E3C56), {.line = 2.6, .depth = 2});
        }
        cloth(c, ink(0xA82238), palette::gold, 26);
    });
});

static const Painter festive("Interior Sprites", "tables_festive", [](Canvas& c, const Picture&) {
    everyTable(c, kFestive, ink(0xA86A38), palette::cream, true,
               [&](int number) { cloth(c, number % 2 ? ink(0x3F8A58) : ink(0xCC3438), palette::white, 44); });
});

static const Painter vases("Interior Sprites", "tableitems_flowers?", [](Canvas& c, const Picture& p) {
    constexpr Ink kPetals[] = {palette::tomato, palette::gold, palette::pink, palette::lilac, palette::white};
    constexpr Ink kVases[] = {ink(0x6FB4D8), ink(0xF2EDE0), ink(0x7FC4B4), ink(0xF6B93B), ink(0xE58A7A)};
    int kind = p.step() - 1;
    for (Point at : {Point{9, 15}, Point{27, 14}, Point{18, 8}}) {
        c.draw(curve({{18, 38}, {(at.x + 18) / 2 + 1, 26}, at}), palette::basil, 2.6);
        for (int i = 0; i < 5; ++i) {
            Point petal = around(at.x, at.y, 4.2, i * 72.0 + kind * 20);
            c.body(circle(petal.x, petal.y, 3.3), kPetals[kind], {.line = 1.5, .light = 0, .depth = 1});
        }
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
    auto green = [&](bool front) {
        for (int i = 0; i < 18; ++i) {
            double turn = i * 20.0 + (front ? 90 : -90) * 0;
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
    for (double x : {13.0, 22.0, 39.0, 48.0})
        c.body(circle(x, c.up(5) + (x > 20 && x < 42 ? 2 : 0), 2.7), palette::tomato, {.line = 1.4, .depth = 0.8});
});

}  // namespace art
