/*
 * Paints a table and its two chairs around the middle of the table top. shopTable looks the name
 * up in kKinds and paints from back to front: a shadow, the chairs, then the table through the
 * row's draw function, so that the table covers what stands behind it. The chairs' colours and
 * whether they have backrests come from the same row.
 */
#include "Motifs/ShopTable.h"

#include <cmath>

#include "Motifs/Materials.h"

namespace art {

namespace {
void shade(Canvas& c, double y, double reach) {
    c.shadow(ellipse(0, y, reach, reach * 0.26), 0, 0, 6, 0.28);
}

// Laid out for the right-hand side. A side of -1 mirrors it, which keeps the backrest on the outer
// side, away from the table.
void chair(Canvas& c, double side, Ink wood, Ink seat, bool back) {
    c.at(side * 66, 22, side, 1, 0, [&] {
        shade(c, 40, 20);
        // foot.y is the length of a leg that starts at 4, not its lower end: the front legs reach
        // 4 + 36 = 40, where the shadow lies.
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

// Seen from the front, half hidden by the table.
void chairBehind(Canvas& c, double x, Ink wood, Ink seat, bool back) {
    c.at(x, 0, 1, 0, [&] {
        for (const double foot : {-12.0, 12.0}) c.body(box(foot - 2.5, 0, 5, 42, 2), wood, {.line = 2.4, .depth = 1.5});
        if (back) {
            for (const double post : {-13.0, 13.0})
                c.body(box(post - 3, -54, 6, 50, 3), lighter(wood, 0.12), {.line = 2.4, .depth = 1.5});
            for (const double slat : {-49.0, -32.0})
                c.body(box(-13, slat, 26, 10, 3), lighter(wood, 0.12), {.line = 2.4, .depth = 2});
        }
        // A seat without a back is 5 higher, so that it still shows: it spans -27 to -11, and the
        // round table's top begins at -18.
        c.body(ellipse(0, back ? -14 : -19, 18, 8), seat, {.line = 2.6, .depth = 2.5});
    });
}

// A tablecloth that hangs down `length` pixels, in folds.
void cloth(Canvas& c, Ink ink, Ink hem, double length) {
    std::vector<Point> edge;
    constexpr int kFolds = 7;
    Shape skirt = Shape().moveTo({-48, 0});
    skirt.lineTo({-52, length - 4});
    for (int i = 0; i < kFolds; ++i) {
        double from = -52 + i * 104.0 / kFolds, to = from + 104.0 / kFolds;
        // Folds hang lower towards the middle, as on a round edge: the outermost get 9 * (1 - 89.1
        // / 104), about 1.3, the middle one the full 9.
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
    // The creases and the hem run over the skirt's outline, so it is drawn again before the top
    // covers the upper edge.
    c.draw(skirt, palette::outline, 3);
    c.body(ellipse(0, 0, 49, 17), lighter(ink, 0.12), {.line = 3, .depth = 3});
    c.draw(ellipse(0, 0, 41, 12.5), hem, 2.4);
}
void wooden(Canvas& c, int) {
    for (Point foot : {Point{-34, 52}, Point{34, 52}, Point{-22, 42}, Point{24, 42}})
        c.body(box(foot.x - 3.5, 2, 7, foot.y, 2), ink(0xA86A38), {.line = 2.8, .depth = 2});
    Shape top = polygon({{-42, -14}, {42, -14}, {54, 15}, {-54, 15}}, 6);
    // The same shape, 6 lower and darker, shows below the planks as the thickness of the board.
    c.body(top.moved(0, 6), palette::woodDark, {.line = 3, .shade = 0, .light = 0});
    planks(c, top, 3, false, ink(0xE0AC6C), 4, {.line = 3, .shade = 0.1, .light = 0.2, .depth = 3});
}

void round(Canvas& c, int) {
    c.body(ellipse(0, 56, 25, 8), palette::steel, {.line = 2.8, .depth = 2.5});
    metal(c, box(-5, 8, 10, 48, 3), palette::steel, {.line = 2.8, .depth = 2});
    c.body(ellipse(0, 5, 52, 18), ink(0xC9CFD8), {.line = 3, .shade = 0, .light = 0});
    c.body(ellipse(0, 0, 52, 18), ink(0xFBFAF6), {.line = 3, .depth = 3});
}

void castle(Canvas& c, int) {
    for (double x : {-36.0, 36.0}) {
        c.body(box(x - 5, 4, 10, 54, 3), ink(0x3A2C40), {.line = 2.8, .depth = 2});
        c.body(circle(x, 56, 6), ink(0x4E3C56), {.line = 2.6, .depth = 2});
    }
    cloth(c, ink(0xA82238), palette::gold, 26);
}

void festive(Canvas& c, int number) {
    cloth(c, number % 2 ? ink(0x3F8A58) : ink(0xCC3438), palette::white, 44);
}

// The draw functions share one signature to fit this table, though only festive uses the number.
struct Kind {
    const char* name;
    Ink wood, seat;
    bool backs;
    void (*draw)(Canvas&, int);
};
constexpr Kind kKinds[] = {{"tables_wood", ink(0xA86A38), palette::tomato, true, wooden},
                           {"tables_round", palette::steel, ink(0x7FC4B4), false, round},
                           {"tables_dracula", ink(0x3A2C40), ink(0x7A2A50), true, castle},
                           {"tables_festive", ink(0xA86A38), palette::cream, true, festive}};
}  // namespace

void shopTable(Canvas& c, const std::string& name, int number, bool atWall) {
    for (const Kind& kind : kKinds) {
        // A name without a row paints nothing, not even the shadow.
        if (name != kind.name) continue;
        shade(c, 58, 62);
        for (const double side : {-1.0, 1.0})
            atWall ? chairBehind(c, side * 23, kind.wood, kind.seat, kind.backs)
                   : chair(c, side, kind.wood, kind.seat, kind.backs);
        kind.draw(c, number);
    }
}

}  // namespace art
