// What hangs round the edges of the counter screen: day, patience, tickets, the tablet.
#include "Motifs/Materials.h"
#include "Motifs/PizzaBox.h"
#include "Motifs/Signs.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
constexpr Ink kRose = ink(0xC9567A), kRoseDark = ink(0x8E2F55), kNight = ink(0x4B3A7C), kNightDark = ink(0x2B1F57);

// Shared by day and night: card colours the plate, deep the disc at its left end. Both circles
// take their height from c.up(60), and they stay concentric as long as the two calls agree.
void dayCard(Canvas& c, Ink card, Ink deep) {
    Shape plate = box(14, 3, 280, 97, 26);
    c.shadow(plate, 0, 4, 3, 0.3);
    c.body(plate, Fill::downwards(plate, lighter(card, 0.08), card), {.line = 4, .depth = 5});
    c.body(circle(55, c.up(60), 49), deep, {.line = 4, .light = 0.3, .depth = 5});
    c.draw(circle(55, c.up(60), 46), faded(palette::white, 0.2), 2);
}

// One stretch of the big ticket. The side lines run 5 past the paper at both ends, so that pieces
// set under each other join without a break. ticketTop and ticketBottom repeat the three paper
// colours, and a change here has to be made there too.
void paper(Canvas& c, double top, double bottom) {
    c.fill(box(9, top, c.width() - 18, bottom - top),
           Fill::along({9, 0}, {c.width() - 9, 0}, {ink(0xFFF7E6), ink(0xFFF3DC), ink(0xF3E0C0)}));
    for (double x : {9.0, c.width() - 9}) c.draw(line({{x, top - 5}, {x, bottom + 5}}), palette::outline, 4);
}
}  // namespace

static const Painter day("Counter Sprites", "Counter/day_full",
                         [](Canvas& c, const Picture&) { dayCard(c, ink(0x401329), ink(0x2E4F86)); });
static const Painter night("Counter Sprites", "Counter/night_full",
                           [](Canvas& c, const Picture&) { dayCard(c, kNight, kNightDark); });

static const Painter sky("Counter Sprites", "Counter/UI2_sun_back", [](Canvas& c, const Picture&) {
    c.fill(circle(46, 46, 45), Fill::along({46, 0}, {46, 92}, {ink(0x2B2A66), ink(0x4A55A0)}));
    for (Point at : {Point{24, 28}, Point{62, 20}, Point{70, 52}, Point{38, 62}})
        c.fill(star(at.x, at.y, 4.5, 1.6, 4), ink(0xDCE4FF));
});

// The rays reach the disc's edge, because the game shows only a sector of the disc, which shrinks as the day goes by.
static const Painter sun("Counter Sprites", "Counter/sun", [](Canvas& c, const Picture&) {
    c.fill(circle(46, 46, 46), ink(0xFFC23C));
    c.inside(circle(46, 46, 46), [&] {
        // Twelve rays, one every 30 degrees and 13 degrees wide. Their radius of 48 overshoots the
        // disc and the clip trims them to 46, so no gap is left at the rim.
        for (int i = 0; i < 12; ++i) c.fill(pie(46, 46, 48, i * 30, i * 30 + 13), ink(0xF58A2A));
    });
    c.body(circle(46, 46, 29), Fill::round({39, 38}, 36, {ink(0xFFF0A8), ink(0xFFC83C), ink(0xF59A2C)}),
           {.line = 3, .light = 0, .depth = 4});
});

static const Painter moon("Counter Sprites", "Counter/moon", [](Canvas& c, const Picture&) {
    c.body(circle(46, 46, 44), Fill::round({36, 34}, 60, {palette::white, ink(0xF4EFD8), ink(0xD8D0C0)}),
           {.line = 3, .depth = 5});
    for (Point at : {Point{30, 34}, Point{58, 28}, Point{62, 58}, Point{36, 64}}) {
        // Craters grow towards the right: 4.26 at x 30, 8.42 at x 62. The paler disc on top is
        // smaller and shifted down and to the right, which leaves a dark crescent at the upper
        // left.
        double size = 4 + (at.x - 28) * 0.13;
        c.fill(circle(at.x, at.y, size), faded(ink(0xB4A890), 0.55));
        c.fill(circle(at.x + 1, at.y + 1.2, size * 0.75), faded(ink(0xE4DCC8), 0.8));
    }
});

static const Painter patience("Counter Sprites", "Counter/UI2_happiness_frame", [](Canvas& c, const Picture&) {
    // Bar and circle are joined into one shape first, so the outline runs round the whole and not
    // across the overlap. The fill then covers the inner half of the pen of 7, leaving 3.5
    // outside.
    Shape plate = box(30, 14, 156, 64, 22).add(circle(46, 46, 44));
    c.draw(plate, palette::outline, 7);
    c.fill(plate, kRose);
    c.fill(box(92, 20, 88, 26, 12), faded(palette::white, 0.16));
    c.fill(circle(46, 46, 42), kRoseDark);
});

static const Painter faces("Counter Sprites", "Counter/UI2_happiness_*", [](Canvas& c, const Picture& p) {
    // The shared part of the names says happiness, which doesn't contain happy, so the test
    // answers to the ending alone. A name with neither happy nor meh gets the mad face.
    moodFace(c, 46, 46, 44, p.nameHas("happy") ? Mood::Happy : p.nameHas("meh") ? Mood::Meh : Mood::Mad);
});

static const Painter smallTicket("Counter Sprites", "Counter/HUD_Ticket", [](Canvas& c, const Picture&) {
    // The top corners lie at y -8, off the canvas, so no border shows there and the sheet seems to
    // come down from above.
    std::vector<Point> edge{{6, -8}, {64, -8}, {64, 98}};
    // Seven points between the corners, 58 / 8 = 7.25 apart and going from right to left: odd ones
    // dip to 105, even ones return to 97.
    for (int i = 1; i < 8; ++i) edge.push_back({64 - i * 7.25, i % 2 ? 105.0 : 97.0});
    edge.push_back({6, 98});
    Shape sheet = polygon(edge);
    c.body(sheet, ink(0xFFF6E2), {.line = 3.4, .depth = 4});
    c.fill(box(4, 4, 62, 9), palette::tomato);
    c.draw(line({{6, 13}, {64, 13}}), palette::outline, 2.5);
    for (int i = 0; i < 5; ++i) {
        double y = 27 + i * 12.5, end = i == 2 ? 42 : i == 4 ? 34 : 55;
        c.draw(curve({{15, y}, {24, y - 2.5}, {33, y + 1.5}, {end, y - 1}}), faded(palette::outline, 0.75), 3.2);
    }
});

static const Painter ticketTop("Counter Sprites", "Counter/bigticket_top", [](Canvas& c, const Picture&) {
    c.fill(polygon({{9, 24}, {551, 24}, {551, 70}, {9, 70}}),
           Fill::along({9, 0}, {551, 0}, {ink(0xFFF7E6), ink(0xFFF3DC), ink(0xF3E0C0)}));
    // The line is open at the bottom and runs 6 past the paper, to meet the side lines of the
    // middle piece.
    c.draw(line({{9, 76}, {9, 26}, {551, 26}, {551, 76}}), palette::outline, 4);
    c.fill(box(11, 44, 538, 5), faded(palette::tomato, 0.55));
    metal(c, box(196, 12, 168, 32, 8), palette::steel, {.depth = 4});
    metal(c, box(246, 3, 68, 20, 9), palette::steelLight, {.depth = 3});
});
static const Painter ticketMiddle("Counter Sprites", "Counter/bigticket_middle",
                                  [](Canvas& c, const Picture&) { paper(c, 0, 60); });
static const Painter ticketBottom("Counter Sprites", "Counter/bigticket_bottom", [](Canvas& c, const Picture&) {
    std::vector<Point> edge{{9, -9}, {551, -9}, {551, 62}};
    // Divides the width of 542 into 24 steps of about 22.6. The count is even, so the last point
    // of the loop, i = 23, dips to 74 and the edge climbs back to 62 at the corner.
    for (int i = 1; i < 24; ++i) edge.push_back({551 - i * 542 / 24.0, i % 2 ? 74.0 : 62.0});
    edge.push_back({9, 62});
    Shape sheet = polygon(edge);
    c.fill(sheet, Fill::along({9, 0}, {551, 0}, {ink(0xFFF7E6), ink(0xFFF3DC), ink(0xF3E0C0)}));
    c.draw(sheet, palette::outline, 4);
});

static const Painter tab("Counter Sprites", "Counter/Pizza_Tab", [](Canvas& c, const Picture&) {
    metal(c, box(58, -20, 60, 808, 6), ink(0xB3BAC6), {.line = 4, .depth = 6});
    // The parts mirror each other about y 384, the handle's middle: screws at 40 and 728 and at
    // 160 and 608, arrows at 332 and 436, with the pizza on the line itself.
    for (double y : {40.0, 160.0, 608.0, 728.0}) screw(c, 75, y, 6);
    Shape handle = polygon({{62, 284}, {22, 296}, {5, 330}, {5, 438}, {22, 472}, {62, 484}}, 22);
    c.shadow(handle, -2, 4, 4, 0.3);
    c.body(handle, Fill::downwards(handle, ink(0xE8574A), palette::tomato), {.line = 4, .depth = 6});
    c.at(42, 384, 1, 0, [&] { wholePizza(c, 32, "pe", 6); });
    for (double y : {332.0, 436.0}) {
        // As y grows downwards, minus points the upper arrow up and plus points the lower one
        // down.
        double tip = y < 384 ? -9 : 9;
        c.draw(line({{28, y}, {36, y + tip}, {44, y}}), palette::cream, 5);
    }
});

static const Painter tabletBanner("Counter Sprites", "ZaVid/zavid_banner", [](Canvas& c, const Picture&) {
    c.body(box(3, 3, 118, 27, 8), palette::cream, {.line = 3, .depth = 3});
});

static const Painter tabletTick("Counter Sprites", "ZaVid/zavid_check_mark",
                                [](Canvas& c, const Picture&) { tick(c, 46, 42, 92, ink(0x6CC24A)); });

static const Painter tablet("Counter Sprites", "ZaVid/zavid_device", [](Canvas& c, const Picture&) {
    c.fill(ellipse(95, 177, 66, 7), faded(palette::black, 0.3));
    c.body(polygon({{66, 140}, {124, 140}, {142, 180}, {48, 180}}, 7), ink(0x8A5A3C), {.depth = 4});
    Shape shell = box(5, 7, 180, 155, 20);
    c.body(shell, Fill::downwards(shell, ink(0xBE4058), ink(0x96283F)), {.line = 4, .depth = 6});
    Shape screen = box(22, c.up(160), 146, 120, 10);
    c.glow(screen, faded(ink(0x9AE4F0), 0.5), 5);
    c.body(screen, Fill::downwards(screen, ink(0xB8F0F2), ink(0x6CC3DC)), {.shade = 0, .light = 0});
    // The glare is a slanted band that starts well outside the glass, at x -24 against 22, so it
    // needs the clip to end at the screen's rounded edge.
    c.inside(screen, [&] {
        c.fill(polygon({{40, 20}, {84, 20}, {20, 150}, {-24, 150}}), faded(palette::white, 0.28));
    });
    c.body(circle(95, 154, 5), palette::cream, {.line = 2, .depth = 1.5});
});

static const Painter oilCan("Counter Sprites", "ZaVid/zavid_oil_booster", [](Canvas& c, const Picture&) {
    Shape handle = curve({{66, 40}, {98, 42}, {100, 84}, {70, 90}});
    c.draw(handle, palette::outline, 15);
    c.draw(handle, ink(0xB92A24), 8);
    Shape spout = line({{38, 34}, {24, 16}, {8, 11}});
    c.draw(spout, palette::outline, 14);
    c.draw(spout, palette::steelLight, 7);
    // Handle and spout go before the can, so that its body hides their inner ends.
    Shape can = polygon({{30, 30}, {62, 30}, {82, 56}, {82, 112}, {12, 112}, {12, 56}}, 9);
    c.body(can, palette::tomato, {.line = 4, .depth = 7});
    c.body(drop(47, 80, 26, 38), palette::gold, {.line = 3, .depth = 4});
    c.gloss(25, 62, 16, 6, -50, 0.5);
});

static const Painter tabletPizza("Counter Sprites", "ZaVid/zavid_pizza", [](Canvas& c, const Picture&) {
    c.at(42, 42, 1, 0, [&] { wholePizza(c, 40, "pe", 7); });
});

static const Painter task("Counter Sprites", "ZaVid/zavid_task",
                          [](Canvas& c, const Picture&) { badge(c, 36, 36, 34, palette::orange); });

static const Painter ribbonBox("Counter Sprites", "zov_slice_pizza_box", [](Canvas& c, const Picture&) {
    // The game lays the pizza at 260, 250 from the lower left corner; the lid is folded away behind the box.
    c.at(50, -142, 1, 0, [&] {
        // Tray and lip sit under one offset, so moving the box can't pull them apart.
        boxTray(c, "pizzabox_gold");
        boxLip(c, "pizzabox_gold");
    });
    // Narrower at the top, 384 against 412, which makes the lid look tilted back.
    Shape lid = polygon({{54, 66}, {466, 66}, {452, 14}, {68, 14}}, 8);
    c.body(lid, ink(0xFFF0BC), {.line = 4, .depth = 4});
    // Both halves of the bow come from one set of numbers mirrored about x 260. The turn changes
    // sign as well, otherwise both loops would lean the same way.
    for (double side : {-1.0, 1.0}) {
        Shape tail = polygon(
            {{260 + side * 12, 48}, {260 + side * 86, 92}, {260 + side * 68, 96}, {260 + side * 70, 116}, {260, 62}},
            3);
        c.body(tail, ink(0xB92A3A), {.line = 3.5, .depth = 4});
        c.body(ellipse(260 + side * 46, 36, 46, 24).turned(side * -16), palette::tomato, {.line = 4, .depth = 6});
        c.fill(ellipse(260 + side * 48, 37, 24, 8).turned(side * -16), faded(palette::outline, 0.4));
    }
    // The knot comes last, to cover the place near x 260 where loops and tails meet.
    c.body(circle(260, 42, 20), ink(0xF0604A), {.line = 4, .depth = 5});
});

}  // namespace art
