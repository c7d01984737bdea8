// The counter where pizzas are topped: containers, dough, boards.
#include "Motifs/Dough.h"
#include "Motifs/Materials.h"
#include "Motifs/Toppings.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// How the nine pictures of a container differ: lid from 0 (shut) to 1 (gone), how far the food swells, how many pixels
// it trembles to the right.
struct Opening {
    double lid, swelling, tremble;
};
// Indexed by the picture's step minus one, so steps must run from 1 to 9. Pictures 1 to 3 take the
// lid off, 4 to 7 let the food swell and sink again, 8 and 9 shake it by 4 pixels to the left and
// right.
constexpr Opening kOpenings[] = {{0, 0, 0},   {0.55, 0, 0}, {1, 0, 0},    {1, 0.5, 0}, {1, 1, 0},
                                 {1, 0.5, 0}, {1, 0, 0},    {1, 0.2, -4}, {1, 0.2, 4}};

constexpr Ink lidGlass = ink(0xCFE6FA);

Shape well(bool gauge) {
    // The gauge takes 12 from the width, so the hole ends at 186 and the slot for the bars can
    // start at 190. The container and its contents use this same shape, which keeps food and hole
    // aligned.
    return box(14, 14, gauge ? 172 : 184, 150, 12);
}

void container(Canvas& c, bool gauge) {
    metal(c, box(2, 2, 208, 196, 16), ink(0xC9CFD8), {.depth = 5});
    Shape hole = well(gauge);
    c.body(hole, Fill::downwards(hole, ink(0x6F7786), ink(0xA4ABB8)), {.line = 3, .shade = 0, .light = 0});
    c.inside(hole, [&] { c.fill(box(14, 14, 184, 16), faded(palette::black, 0.25)); });
    if (!gauge) return;
    // The gauge. The game puts ten bars into it, 13 pixels apart.
    c.body(box(190, c.up(184), 19, 142, 6), ink(0x4A3A40), {.line = 2, .shade = 0, .light = 0});
}
}  // namespace

static const Painter counter("Kitchen Sprites", "kitchen_counter", [](Canvas& c, const Picture&) {
    // The game stretches the part between x = 200 and 400, so nothing may change there from left to right.
    double width = c.width();
    // Three plates lie on each other from back to front. The front panel reaches down to 738 and
    // the rim above it to 692, so 46 pixels of the panel show below. Gradients run from top to
    // bottom alone, which keeps the stretched part even.
    Shape front = box(2, 60, width - 4, 678, 18);
    c.body(front, Fill::downwards(front, ink(0x8A92A2), ink(0x6C7486)), {.line = 4, .shade = 0, .light = 0});
    c.fill(box(10, c.up(46), width - 20, 5), faded(palette::white, 0.35));
    Shape rim = box(2, 2, width - 4, 690, 22);
    c.body(rim, Fill::downwards(rim, ink(0xEEF1F4), ink(0xC3CAD4)), {.line = 4, .shade = 0, .light = 0});
    Shape top = box(18, 18, width - 36, 658, 12);
    c.body(top, Fill::downwards(top, ink(0xCDD3DB), ink(0xDDE2E7)),
           {.line = 2.5, .shade = 0, .light = 0, .outline = ink(0x8A8FA0)});
    c.fill(box(22, 21, width - 44, 9, 4), faded(ink(0x6A7085), 0.35));
});

static const Painter frame("Kitchen Sprites", "kitchen_table_frame", [](Canvas&, const Picture&) {});

static const Painter spot("Kitchen Sprites", "kitchen_pizzaspot", [](Canvas& c, const Picture&) {
    c.blurred(6, [&] { c.draw(circle(200, 200, 176), faded(palette::white, 0.55), 14); });
    c.draw(circle(200, 200, 176), faded(ink(0x8A8FA0), 0.5), 3, {16, 14});
    Dice dice(3);
    for (int i = 0; i < 260; ++i) {
        // The flour keeps away from the middle: distances run from 0.3 * 186, about 56, to 186.
        Point at = around(200, 200, 186 * dice.between(0.3, 1), dice.next() * 360);
        c.fill(circle(at.x, at.y, dice.between(1, 4)), faded(palette::white, dice.between(0.3, 0.8)));
    }
});

static const Painter empty("Kitchen Sprites", "toppingcontainer",
                           [](Canvas& c, const Picture&) { container(c, false); });
static const Painter measured("Kitchen Sprites", "toppingcontainer_meter",
                              [](Canvas& c, const Picture&) { container(c, true); });
static const Painter measure("Kitchen Sprites", "toppingcontainer_bar", [](Canvas& c, const Picture&) {
    c.body(box(1, 0.5, 12, 10, 2.5), palette::white, {.line = 0, .shade = 0.25, .light = 0, .depth = 2});
});

static const Painter contents("Kitchen Sprites", "Topping Containers/topping_*", [](Canvas& c, const Picture& p) {
    const Opening& opening = kOpenings[p.step() - 1];
    // The design ep lies in the container with the gauge and needs the narrower hole. Shrinking
    // the area slightly leaves the hole's edge visible.
    Shape area = well(p.design == "ep").scaled(0.985);
    c.inside(area, [&] {
        // The shift applies to the food alone. The clip stays put, so a shaken heap doesn't spill
        // over the edge.
        c.at(opening.tremble, 0, 1, 0, [&] { heap(c, p.design, area, 0.92, opening.swelling, 6); });
        c.fill(box(area.left(), area.top(), area.width(), 9), faded(palette::black, 0.22));
    });
    if (opening.lid == 1) return;
    // The lid is clear glass, so the food below still looks fresh. To open, the lid slides upwards.
    double top = area.top(), height = area.height() * (1 - opening.lid);
    // The lid's upper edge stays and the lower one moves up: at 0.55 open, 0.45 of the height is
    // left. Grip and reflections are placed from the same top and height, so they move along.
    Shape glass = box(area.left(), top, area.width(), height, 10);
    c.body(glass, faded(lidGlass, 0.22), {.line = 2.4, .shade = 0, .light = 0.5, .depth = 5});
    c.inside(glass, [&] {
        for (double x : {40.0, 74.0}) {
            c.fill(polygon({{x + 60, top}, {x + 78, top}, {x - 22, top + 150}, {x - 40, top + 150}}),
                   faded(palette::white, 0.26));
        }
    });
    double grip = top + height - 15;
    metal(c, box(area.middle().x - 26, grip, 52, 10, 5), palette::steelLight, {.line = 2, .depth = 2});
});

static const Painter saucePot("Kitchen Sprites", "Topping Containers/topping_sa0?", [](Canvas& c, const Picture& p) {
    const Opening& opening = kOpenings[p.step() - 1];
    // The shake goes into x, which soup and ladle use; pot, ears and mouth keep 133 and stand
    // still.
    double x = 133 + opening.tremble, y = 86;
    for (double side : {-1.0, 1.0}) {
        Shape ear = box(133 + side * 106 - 17, y - 20, 34, 46, 12).without(box(133 + side * 106 - 8, y - 9, 16, 24, 7));
        metal(c, ear, palette::steel, {.depth = 3});
    }
    Shape wall = box(29, y, 208, 82, 40);
    metal(c, wall, palette::steel, {.depth = 6});
    metal(c, ellipse(133, y, 105, 74), palette::steelLight, {.depth = 4});
    Shape mouth = ellipse(133, y, 92, 62);
    c.body(mouth, ink(0x7F8896), {.line = 2.6, .shade = 0, .light = 0});
    c.inside(mouth, [&] {
        double rise = opening.swelling * 7;
        // At rest, 11 pixels of the inner wall show behind the soup: its top is at y - 51, the
        // mouth's at y - 62. Full swelling lifts it by 7 and leaves 4.
        Shape soup = ellipse(x, y + 9 - rise, 94, 60);
        c.body(soup, Fill::round({x - 20, y - 12}, 110, {ink(0xF2603C), ink(0xDD3B26), ink(0xB92A1E)}),
               {.line = 2, .shade = 0, .light = 0});
        for (int i = 0; i < 3; ++i)
            c.draw(ellipse(x + 10, y + 8 - rise, 24 + i * 20, 13 + i * 12), faded(ink(0xFF8A5E), 0.55), 4, {60, 26});
        // Bubbles grow with the swelling, from 6.6 at 0.2 to 13 at 1. Without this test, a calm
        // soup would still have bubbles of size 5.
        if (opening.swelling > 0) {
            for (Point at : {Point{-50, 12}, Point{-18, 34}, Point{34, 26}, Point{-36, -22}, Point{12, -30}}) {
                double size = 5 + 8 * opening.swelling;
                c.body(circle(x + at.x, y + at.y - rise, size), ink(0xF57A50), {.line = 1.8, .depth = 2});
                c.gloss(x + at.x - size * 0.3, y + at.y - rise - size * 0.4, size * 0.7, size * 0.4);
            }
        }
        for (Point at : {Point{-60, -4}, Point{-8, 2}, Point{22, -18}, Point{0, 40}})
            c.fill(ellipse(x + at.x, y + at.y, 6, 3).turned(at.x), ink(0x4A7A2E));
    });
    // The ladle leans out to the right.
    auto ladle = [&] {
        Shape stem = line({{x + 38, y + 6}, {x + 104, y - 66}});
        c.draw(stem, palette::outline, 15);
        c.draw(stem, palette::steelLight, 9);
        c.draw(stem.moved(-1.5, -1.5), palette::white, 2.5);
        c.body(ellipse(x + 30, y + 10, 26, 18), palette::steel, {.depth = 3});
        c.fill(ellipse(x + 30, y + 8, 18, 11), ink(0xE2452B));
    };
    // The ladle is drawn outside the mouth's clip, since its stem rises above the rim, and after
    // the soup it lies in. It must come before the next line, or the pictures without a lid would
    // lack it.
    if (opening.lid > 0) ladle();
    if (opening.lid == 1) return;
    c.at(133, y, 1, 0, [&] {
        double away = opening.lid * 62;
        // Around the pot's middle at 133, 86, this clip equals 0, 0 to 266, 200 in the picture. At
        // 0.55 the lid moves 34 to the left and 12 up, right up to the left border.
        c.inside(box(-133, -86, 266, 200), [&] {
            Shape lid = ellipse(-away, -away * 0.35, 98, 67);
            c.body(lid, faded(lidGlass, 0.25), {.line = 3, .shade = 0, .light = 0.6, .depth = 7});
            c.draw(arc(-away, -away * 0.35, 60, -75, -20), faded(palette::white, 0.5), 7);
            c.body(ellipse(-away, -away * 0.35 - 6, 20, 13), palette::tomato, {.depth = 4});
            c.gloss(-away - 6, -away * 0.35 - 11, 12, 5);
        });
        // Under a shut lid the ladle is left out; this short stem at the lid's edge stands for it.
        if (opening.lid == 0) {
            Shape stem = line({{68, -44}, {112, -74}});
            c.draw(stem, palette::outline, 14);
            c.draw(stem, palette::steelLight, 8);
        }
    });
});

static const Painter doughBalls("Kitchen Sprites", "doughball_*", [](Canvas& c, const Picture& p) {
    c.fill(ellipse(50, 76, 42, 7), faded(palette::black, 0.22));
    c.at(50, 40, 1, 0, [&] { doughBall(c, 94, 76, p.nameHas("wheat"), p.step()); });
});

static const Painter doughTray("Kitchen Sprites", "doughcontainer_*", [](Canvas& c, const Picture& p) {
    metal(c, box(2, 2, 262, 411, 20), ink(0xC9CFD8), {.depth = 6});
    auto bed = [&](double up, double height, Ink floor) {
        Shape hole = box(15, c.up(up), 236, height, 12);
        c.body(hole, Fill::downwards(hole, darker(floor, 0.2), floor), {.line = 3, .shade = 0, .light = 0});
        c.inside(hole, [&] {
            c.fill(box(15, c.up(up), 236, 14), faded(palette::black, 0.2));
            Dice dice(6);
            for (int i = 0; i < 150; ++i) {
                c.fill(circle(dice.between(20, 246), dice.between(c.up(up), c.up(up - height)), dice.between(1, 3)),
                       faded(palette::white, 0.6));
            }
        });
    };
    if (p.nameHas("wheat")) {
        // The upper bed spans heights 401 to 213, the lower one 202 to 14, with a wall of 11
        // between. The single bed in the other branch covers the same range, 401 to 14.
        bed(401, 188, ink(0xA7AEBB));
        bed(202, 188, ink(0xB08A62));
    } else {
        bed(401, 387, ink(0xA7AEBB));
    }
});

static const Painter board("Kitchen Sprites", "pizzaboard", [](Canvas& c, const Picture&) {
    Shape shape = box(6, 6, 408, 402, 46);
    c.shadow(shape, 0, 6, 4, 0.35);
    // A dark copy 5 lower shows as the board's thickness once the planks cover the rest.
    c.body(shape.moved(0, 5), palette::woodDark, {.line = 4});
    planks(c, shape, 5, false, palette::wood, 8, {.line = 4, .depth = 6});
    for (double x : {44.0, 376.0}) {
        for (double y : {44.0, 370.0}) c.body(circle(x, y, 11), ink(0x7A4426), {.line = 2.5, .light = 0, .depth = 3});
    }
});

static const Painter boardGlow("Kitchen Sprites", "pizzaboard_glow",
                               [](Canvas& c, const Picture&) { c.glow(box(24, 24, 412, 412, 48), ink(0xFFE46B), 18); });

static const Painter laser("Kitchen Sprites", "laser_sight", [](Canvas& c, const Picture&) {
    c.draw(line({{5, 4}, {555, 4}}), faded(palette::alert, 0.35), 7);
    c.draw(line({{5, 4}, {555, 4}}), palette::alert, 2.6);
    c.draw(line({{5, 4}, {555, 4}}), ink(0xFFC9C0), 1);
});

// Golden dust from the vial: it falls, spreads and settles.
static const Painter dust("Kitchen Sprites", "dust_pouring_0?", [](Canvas& c, const Picture& p) {
    double time = p.step() / 7.0;
    // A fixed seed gives a grain the same start, spread and floor in each picture, so the pictures
    // join into one movement.
    Dice dice(17);
    for (int i = 0; i < 240; ++i) {
        double born = dice.next() * 0.5, spread = dice.about(1), floor = dice.between(70, 186);
        double size = dice.between(1.6, 5), age = (time - born) * 2.6;
        int kind = dice.below(3);
        // Skipping comes after the grain's last roll. Leaving earlier would shift the rolls for
        // the grains after it, and they would jump between pictures.
        if (age < 0 || age > 1.8) continue;
        // Falling takes until age 1 and speeds up with the square: halfway in time, a grain has
        // done a quarter of its drop. It fades from 0.8 on and is gone at 1.8.
        double fallen = std::min(1.0, age), x = 105 + spread * (14 + 80 * fallen),
               y = 10 + (floor - 10) * fallen * fallen;
        double shown = std::min(1.0, 1.8 - age);
        Ink tone = kind == 0 ? ink(0xFFF3B0) : kind == 1 ? ink(0xFFD23D) : ink(0xF2A01E);
        c.fill(size > 4.2 ? star(x, y, size * 1.8, size * 0.6, 4) : circle(x, y, size), faded(tone, shown));
    }
});

static const Painter sparkles("Kitchen Sprites", "dust_shine_?_0?", [](Canvas& c, const Picture& p) {
    constexpr double kSize[] = {0.35, 0.75, 1, 0.7, 0.3};
    double size = 18 * kSize[p.step() - 1];
    int tips = p.nameHas("_a_") ? 4 : 6;
    // Over five pictures the four-pointed star turns by 36 degrees, the six-pointed one by 24.
    // Both stay below the 90 and 60 degrees after which a star looks unturned.
    double turn = (p.step() - 1) * (tips == 4 ? 9 : 6);
    c.glow(circle(20, 20, size * 0.3), faded(ink(0xFFD23D), 0.6), size * 0.4);
    c.fill(star(20, 20, size, size * 0.26, tips, turn), ink(0xFFC928));
    c.fill(star(20, 20, size * 0.7, size * 0.2, tips, turn), ink(0xFFFBE0));
});

}  // namespace art
