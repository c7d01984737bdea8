// Loose pictures, each a file of its own, in which the pizza plays the main part.
#include "Motifs/Dough.h"
#include "Motifs/Mascot.h"
#include "Motifs/Materials.h"
#include "Motifs/Toppings.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// A corner of the kitchen: tiled wall and wooden counter top.
void kitchenCorner(Canvas& c) {
    Shape all = box(3, 3, c.width() - 6, c.height() - 6, 24);
    // Tiles and planks run past the edges on purpose; the clip cuts them to the rounded card.
    c.inside(all, [&] {
        c.fill(all, ink(0xFCE5BF));
        for (int i = 0; i < 15; ++i) {
            for (int row = 0; row < 5; ++row) {
                // Tiles of 37 by 25 on a grid of 40 by 28 leave joints of 3, where the ground
                // shows. Odd rows shift by half a step. A tile is pink when i + row divides by 5:
                // columns 0, 5 and 10 in the first row, 4, 9 and 14 in the second.
                c.body(box(i * 40 + row % 2 * 20 - 20, row * 28, 37, 25, 4),
                       (i + row) % 5 ? ink(0xFDEFD2) : ink(0xF6C7B4),
                       {.line = 0, .shade = 0.12, .light = 0.5, .depth = 2});
            }
        }
        // Starts at 124 and so hides the lower part of the last row of tiles, which reaches 137.
        planks(c, box(-20, 124, 620, 230, 6), 5, false, ink(0xD89B5A), 4, {.line = 4, .depth = 5});
        c.fill(box(0, 128, 600, 8), faded(palette::outline, 0.15));
    });
    // Outside the clip, or the outer half of the line would be cut away.
    c.draw(all, palette::outline, 5);
}
}  // namespace

static const Painter loading("", "HD/loadingpizza.png", [](Canvas& c, const Picture&) {
    c.at(100, 100, 1, 0, [&] { wholePizza(c, 99, "pe", 8); });
});

// The game lays a sample pizza and a tray onto this picture.
static const Painter newTopping("", "HD/toppingpreview.png", [](Canvas& c, const Picture&) {
    // Fills the whole card, so it has to come before everything else.
    kitchenCorner(c);
    // Shadow, board and ring share one centre and must move together.
    c.shadow(circle(381, c.up(182), 112), 0, 6, 5, 0.35);
    c.body(circle(381, c.up(182), 116), ink(0xC07F44), {.line = 3.5, .depth = 5});
    c.draw(circle(381, c.up(182), 108), faded(palette::outline, 0.25), 2.5);
    // Nothing in this picture stands on this shadow; it lies ready for what the game puts there.
    c.fill(ellipse(127, c.up(66), 92, 12), faded(palette::black, 0.22));
});

static const Painter newDough("", "HD/toppingpreview_wheat.png", [](Canvas& c, const Picture&) {
    kitchenCorner(c);
    // An ear is drawn upright around its own origin, with the stalk's foot at 96 and the top grain
    // at -44, then placed and tilted.
    auto ear = [&](double x, double y, double turn) {
        c.at(x, y, 1, turn, [&] {
            c.draw(curve({{0, 96}, {3, 50}, {0, 0}}), palette::outline, 7);
            c.draw(curve({{0, 96}, {3, 50}, {0, 0}}), ink(0xD9A43C), 3.4);
            // Counts down, so the grains go from y = 33 up to -32 and each pair overlaps the one
            // below it. The bristle comes before its grain, which hides the foot.
            for (int i = 5; i >= 0; --i) {
                for (double side : {-1.0, 1.0}) {
                    Point at{side * 8, i * 13.0 - 32};
                    c.draw(line({{at.x, at.y - 8}, {at.x + side * 9, at.y - 32}}), ink(0xB87A2C), 2);
                    c.body(drop(at.x, at.y, 13, 24).turned(side * 24), ink(0xF2BE4E), {.line = 2.6, .depth = 2.5});
                }
            }
            c.body(drop(0, -44, 12, 24), ink(0xF2BE4E), {.line = 2.6, .depth = 2.5});
        });
    };
    // Three balls behind, then two in front: the order of the list is the order of painting.
    constexpr Point kBalls[] = {{150, 176}, {282, 168}, {412, 178}, {214, 240}, {352, 242}};
    for (int i = 0; i < 5; ++i) {
        c.fill(ellipse(kBalls[i].x, kBalls[i].y + 50, 62, 11), faded(palette::black, 0.22));
        // The last value alternates, 1, 2, 1, 2, 1, so that neighbours in the list differ.
        c.at(kBalls[i].x, kBalls[i].y, 1, 0, [&] { doughBall(c, 132, 108, true, 1 + i % 2); });
    }
    ear(64, 190, -24);
    ear(92, 216, -4);
    ear(500, 196, 22);
    ear(470, 222, 4);
});

static const Painter mascotPicture("", "HD/mascotpreview.png", [](Canvas& c, const Picture&) {
    Shape all = box(3, 3, 554, 324, 24);
    c.inside(all, [&] {
        c.fill(all, Fill::downwards(all, ink(0x9ADCF0), ink(0xE4F6F0)));
        Shape front = box(30, 50, 330, 214, 6);
        bricks(c, front, 44, 22, ink(0xC7664B), ink(0xEBCDB0), {.line = 4, .depth = 5});
        Shape glass = box(62, 134, 162, 96, 6);
        c.body(glass, Fill::downwards(glass, ink(0xFFF0B8), ink(0xFFD88A)), {.line = 4, .light = 0, .depth = 4});
        c.draw(line({{143, 136}, {143, 228}}), palette::outline, 4);
        c.body(box(252, 126, 78, 138, 6), ink(0x4F8F7A), {.line = 4, .depth = 5});
        c.body(box(264, 138, 54, 56, 5), ink(0xFFE6A0), {.line = 3, .light = 0, .depth = 3});
        c.body(circle(320, 208, 4.5), palette::gold, {.line = 2, .depth = 1});
        // Eight strips of 44 span 20 to 372 and overhang the wall, which runs from 30 to 360, on
        // both sides. The curve sags to 129.5, just above the window at 134.
        for (int i = 0; i < 8; ++i) {
            double x = 20 + i * 44;
            Shape cloth = Shape()
                              .moveTo({x, 76})
                              .lineTo({x + 44, 76})
                              .lineTo({x + 44, 116})
                              .curveTo({x + 44, 134}, {x, 134}, {x, 116})
                              .close();
            c.body(cloth, i % 2 ? palette::cream : palette::tomato, {.line = 3.4, .depth = 4});
        }
        c.body(box(94, 22, 202, 46, 12), palette::cream, {.line = 4, .depth = 4});
        // The point 195, 45 is the exact middle of the sign and has to follow it.
        c.write("PIZZA", 195, 45, {.size = 38, .ink = palette::tomato});
        // The pavement starts at 262 and covers the feet of wall and door, which end at 264.
        c.fill(box(0, 262, 560, 70), ink(0xD9CDBE));
        c.draw(line({{0, 262}, {560, 262}}), palette::outline, 4);
        for (double x : {90.0, 230.0, 370.0, 510.0})
            c.draw(line({{x, 264}, {x - 30, 330}}), faded(palette::outline, 0.25), 3);
        c.at(344, 30, 2.4, 0, [&] {
            mascot(
                c,
                {.hop = 6, .lean = 8, .leftArm = 92, .rightArm = 120, .leftFoot = -4, .rightFoot = 4, .rightLift = 6});
        });
        for (Point at : {Point{392, 64}, Point{528, 96}, Point{368, 130}})
            c.fill(star(at.x, at.y, 15, 5, 4), palette::white);
    });
    c.draw(all, palette::outline, 5);
});

static const Painter glasses("", "HD/pepglasses.png", [](Canvas& c, const Picture&) {
    // Temples and bridge come before the lenses, whose discs hide their ends. That is why the
    // lenses need a second loop.
    for (double side : {-1.0, 1.0}) {
        Shape temple = curve({{150 + side * 112, 74}, {150 + side * 134, 52}, {150 + side * 142, 26}});
        c.draw(temple, palette::outline, 15);
        c.draw(temple, palette::gold, 8);
    }
    Shape bridge = curve({{126, 74}, {150, 62}, {174, 74}});
    c.draw(bridge, palette::outline, 17);
    c.draw(bridge, palette::gold, 10);
    for (double side : {-1.0, 1.0}) {
        c.body(circle(150 + side * 68, 88, 62), palette::gold, {.line = 4, .depth = 5});
        // The two lenses use different steps of the topping and opposite tilts, so they don't look
        // like copies.
        c.at(150 + side * 68, 88, 1.92, side * 20, [&] { topping(c, "pe", side < 0 ? 1 : 3); });
        // The offset of -24 is not multiplied by side: the light falls from the upper left on both
        // lenses.
        c.gloss(150 + side * 68 - 24, 60, 34, 13, -36, 0.55);
    }
});

}  // namespace art
