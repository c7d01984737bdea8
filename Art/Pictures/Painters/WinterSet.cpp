// The winter set for the shop: tree, fireplace, lights ...
#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/Street.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Draws the winter decorations of the shop with one static Painter per picture, which ties a sheet
// and a picture name to a lambda that draws on the canvas it is handed. Small motifs are built
// around their own origin and nested: twigs make up the wreath, the wreath wears a bow, and both
// come back at other sizes. Within a lambda the order of calls is the layering, so whatever lies
// in front has to be drawn later. The lamppost is spread over three pictures that take their
// position from one shared point.
constexpr Ink kFir = ink(0x3F7F4E), kSnow = ink(0xF8FBFE);
// Train, tree and light chain pick from these with an index modulo a literal 5, so a change in the
// number of colours has to be made there too.
constexpr Ink kLamps[] = {ink(0xFF5A4A), ink(0xFFD24A), ink(0x6FD06A), ink(0x5AB8F0), ink(0xF08AD0)};

void twigs(Canvas& c, double x, double y, double size, double turn) {
    c.at(x, y, size, turn, [&] {
        c.body(blob({{0, 8}, {-9, 2}, {-6, -12}, {0, -20}, {6, -12}, {9, 2}}), kFir,
               {.line = 2.2 / size, .light = 0.35, .depth = 3});
        for (double side : {-1.0, 1.0}) c.draw(line({{0, 2}, {side * 5, -6}}), faded(ink(0x1F4A2E), 0.7), 1.8);
        c.draw(line({{0, 6}, {0, -13}}), faded(ink(0x1F4A2E), 0.7), 1.8);
    });
}

// The origin is the middle of the knot. Tails come first, then the loops, then the knot, which
// hides where they all meet. `side` mirrors one half into the other.
void bow(Canvas& c, double x, double y, double size) {
    c.at(x, y, size, 0, [&] {
        for (double side : {-1.0, 1.0}) {
            c.body(polygon({{side * 2, 2}, {side * 17, 26}, {side * 10, 25}, {side * 6, 30}, {0, 8}}, 2), ink(0xB92A24),
                   {.line = 2.4, .depth = 2});
            c.body(ellipse(side * 13, -1, 13, 8).turned(side * -12), palette::tomato, {.line = 2.6, .depth = 2.5});
        }
        c.body(circle(0, 0, 6), ink(0xF0604A), {.line = 2.4, .depth = 2});
    });
}

// Works around 0,0, so callers move the origin first. Twigs, berries and bow all derive from the
// radius, so the wreath keeps its proportions at any size.
void wreath(Canvas& c, double radius) {
    for (int ring = 0; ring < 2; ++ring) {
        for (int i = 0; i < 18; ++i) {
            // The inner ring is turned by 10 degrees, half of the 20 between two twigs, so its
            // twigs fill the gaps of the outer ring: those at 20 and 40 get one at 30 between
            // them.
            Point at = around(0, 0, radius * (ring ? 0.82 : 1), i * 20.0 + ring * 10);
            // The fixed 76 on top of the ring angle gives every twig the same slant to the ring.
            twigs(c, at.x, at.y, radius / 44, i * 20.0 + ring * 10 + 76);
        }
    }
    // The count has to stay even, or two berries of one colour would meet where the ring closes.
    for (int i = 0; i < 8; ++i) {
        Point at = around(0, 0, radius * 0.92, i * 45.0 + 20);
        c.body(circle(at.x, at.y, radius * 0.1), i % 2 ? palette::gold : palette::tomato, {.line = 2, .depth = 1.5});
    }
    bow(c, 0, radius * 0.92, radius / 38);
}
}  // namespace

static const Painter bigWreath("Interior Sprites", "festive_wreath", [](Canvas& c, const Picture&) {
    // The hanging point goes to hungOnWall and only the radius to wreath(). A radius of 31 gives
    // twigs of size 0.70 and a bow of 0.82.
    hungOnWall(c, firstPicture.x + 18, firstPicture.y - 2, [&] { wreath(c, 31); });
});

static const Painter sled("Interior Sprites", "festive_sled", [](Canvas& c, const Picture&) {
    hungOnWall(c, secondPicture.x, secondPicture.y - 14, [&] {
        c.at(0, 0, 0.92, -8, [&] {
            for (double x : {-20.0, 20.0}) {
                Shape runner = curve({{x, 58}, {x, -36}, {x - 2, -54}, {x + 12, -62}});
                // The same path twice: 9 wide in the outline colour, then 4.6 in steel, which
                // leaves a rim of 2.2 on either side.
                c.draw(runner, palette::outline, 9);
                c.draw(runner, palette::steel, 4.6);
            }
            // x + 30 keeps the number positive before it becomes unsigned, since converting a
            // negative double is undefined. The three planks pass 10, 30 and 50.
            for (double x : {-20.0, 0.0, 20.0})
                planks(c, box(x - 8, -42, 16, 90, 4), 1, true, x == 0 ? palette::tomato : palette::wood,
                       unsigned(x + 30), {.line = 2.8, .depth = 2});
            // The crossbars go over the planks and so seem to hold them together; the bow then
            // sits on the upper one.
            for (double y : {-26.0, 32.0})
                c.body(box(-33, y - 5, 66, 10, 3), palette::woodDark, {.line = 2.8, .depth = 2});
            bow(c, 0, -26, 0.9);
        });
    });
});

static const Painter train("Interior Sprites", "festive_train", [](Canvas& c, const Picture&) {
    onWindowsill(c, [&] {
        // Places two wheels at 24 and 76 percent of the width, so one lambda serves the waggons
        // (44 wide) and the engine (54).
        auto wheels = [&](double x, double width) {
            for (double at : {x + width * 0.24, x + width * 0.76})
                c.body(circle(at, 35, 5), palette::gold, {.line = 2.4, .depth = 1});
        };
        constexpr Ink kWaggons[] = {palette::blue, palette::leaf, palette::gold};
        for (int i = 0; i < 3; ++i) {
            double x = 390 + i * 54;
            // Waggons are 44 wide and 54 apart. The coupling is 12 long and reaches 2 into the
            // next waggon, which is drawn later and covers its end. The last one runs from 542 to
            // 554, up to the cab at 556.
            c.draw(line({{x + 44, 30}, {x + 56, 30}}), palette::outline, 4);
            // The balls are centred on the upper edge of the waggon and drawn before it, so only
            // their upper halves show. The loads 10, 22 and 34 give the colours 0, 2 and 4 in the
            // first waggon, and each further waggon shifts them by one.
            for (double load : {10.0, 22.0, 34.0})
                c.body(circle(x + load, 16, 7), kLamps[(i + int(load)) % 5], {.line = 2.2, .depth = 2});
            c.body(box(x, 16, 44, 17, 3), kWaggons[i], {.line = 2.8, .depth = 3});
            wheels(x, 44);
        }
        c.body(box(556, 4, 24, 29, 3), palette::tomato, {.line = 2.8, .depth = 3});
        c.body(box(561, 9, 14, 10, 2), ink(0xFFEFB8), {.line = 2, .shade = 0, .light = 0});
        // The boiler starts at 576 while the cab ends at 580; this overlap joins the two without a
        // gap.
        c.body(box(576, 15, 38, 18, 7), palette::tomato, {.line = 2.8, .depth = 3});
        c.body(polygon({{596, 16}, {606, 16}, {609, 3}, {593, 3}}, 1), ink(0x4A4050), {.line = 2.4, .depth = 1.5});
        c.body(polygon({{613, 24}, {626, 37}, {612, 37}}, 1), palette::gold, {.line = 2.4, .depth = 1.5});
        wheels(558, 54);
    });
});

static const Painter firTree("Interior Sprites", "festive_tree", [](Canvas& c, const Picture&) {
    // The origin is the foot of the pot on the floor, so heights in the tree are negative.
    c.at(84, 480, 1, 0, [&] {
        c.shadow(ellipse(4, 0, 76, 18), 0, 0, 6, 0.35);
        c.body(polygon({{-22, -30}, {22, -30}, {17, 0}, {-17, 0}}, 4), palette::tomato, {.line = 3.2, .depth = 4});
        c.body(box(-8, -52, 16, 24), palette::woodDark, {.line = 3, .depth = 2});
        // Tiers from the bottom up. Each one reaches below the tip of the tier before it (foot
        // -104 against top -150) and is drawn over it. Keep that overlap when changing the
        // numbers, or the trunkless gap shows.
        constexpr double kTops[] = {-150, -196, -238, -272}, kFoot[] = {-44, -104, -160, -208},
                         kHalf[] = {80, 66, 51, 36};
        for (int i = 0; i < 4; ++i) {
            double top = kTops[i], foot = kFoot[i], half = kHalf[i];
            Shape tier =
                Shape().moveTo({0, top}).curveTo({half * 0.3, top + 40}, {half * 0.7, foot - 20}, {half, foot - 4});
            // Walks along the lower edge from right to left in five scallops, each 0.4 of the half
            // width. Five times 0.4 is the full width: with a half of 80 the joints lie at 80, 48,
            // 16, -16, -48 and -80.
            for (int lobe = 0; lobe < 5; ++lobe) {
                double from = half - lobe * half * 0.4, to = from - half * 0.4;
                tier.curveTo({from - 2, foot + 12}, {to + 2, foot + 12}, {to, foot - 2});
            }
            tier.curveTo({-half * 0.7, foot - 20}, {-half * 0.3, top + 40}, {0, top}).close();
            c.body(tier, Fill::downwards(tier, ink(0x5FA868), kFir), {.line = 3.4, .light = 0.25, .depth = 6});
            Shape chain = curve({{-half * 0.62, foot - 26}, {0, foot - 8}, {half * 0.62, foot - 26}});
            c.draw(chain, palette::gold, 3);
            for (int ball = 0; ball < 4; ++ball) {
                // The outer balls (0 and 3) hang at foot - 18, the inner two at foot - 7, which
                // follows the sag of the chain.
                double x = half * (-0.66 + ball * 0.44), y = foot - 14 + (ball % 3 ? 7 : -4);
                c.body(circle(x, y, 6.4), kLamps[(ball + i * 2) % 5], {.line = 2.2, .depth = 2});
                c.gloss(x - 2, y - 2.4, 4, 2.4);
            }
        }
        c.glow(star(0, -280, 14, 7), faded(palette::lemon, 0.6), 12);
        c.body(star(0, -280, 19, 9), palette::gold, {.line = 3, .depth = 3});
        // `ink` names the colour of the present here and hides the function ink() inside the loop.
        // The type written out in the first pair sets the type of the whole list.
        for (const auto& [x, ink] : {std::pair<double, Ink>{-48, palette::blue}, {46, palette::lilac}}) {
            c.body(box(x - 17, -26, 34, 27, 3), ink, {.line = 2.8, .depth = 3});
            c.body(box(x - 3.5, -26, 7, 27), palette::cream, {.line = 2, .depth = 1});
            bow(c, x, -27, 0.55);
        }
    });
});

// The game lights a fire of 64 x 44 in the opening. The fire's upper left corner lies at 896, 261.
static const Painter fireplace("Interior Sprites", "festive_fireplace", [](Canvas& c, const Picture&) {
    c.shadow(ellipse(932, 424, 90, 16), 0, 0, 6, 0.35);
    // Low and narrow: a cat and a television may hang above it.
    bricks(c, box(868, 244, 120, 178, 4), 26, 14, ink(0xC0604A), ink(0xE8CDB0), {.line = 3.8, .depth = 6});
    // The opening runs from 888 to 968 and leaves 8 on either side of the fire, which covers 896
    // to 960. The fire ends at 305, just above the hearth slab that starts at 306.
    Shape opening = Shape()
                        .moveTo({888, 308})
                        .lineTo({888, 272})
                        .curveTo({890, 254}, {966, 254}, {968, 272})
                        .lineTo({968, 308})
                        .close();
    c.body(opening, ink(0x3A2428), {.line = 3.6, .shade = 0, .light = 0});
    c.glow(ellipse(928, 300, 22, 5), faded(ink(0xFF8A3A), 0.6), 10);
    c.body(box(876, 306, 104, 12, 3), ink(0xD9CDBE), {.line = 3.2, .depth = 3});
    // Firewood below.
    Shape store = box(884, 336, 88, 64, 5);
    c.body(store, ink(0x4A3030), {.line = 3.4, .shade = 0, .light = 0});
    // Clipping is needed because the logs overrun the store: the shifted row has its last log at
    // 975, while the store ends at 972.
    c.inside(store, [&] {
        for (int row = 0; row < 3; ++row) {
            for (int i = 0; i < 5; ++i) {
                // Rows are piled from the bottom up. They are 16 apart with logs 18 across, so
                // each row overlaps the one below, and the middle row is shifted by 9, about half
                // a log.
                double x = 890 + i * 19 + row % 2 * 9, y = 390 - row * 16;
                c.body(circle(x, y, 9), ink(0xE0B07A), {.line = 2.6, .depth = 1.5});
                c.draw(circle(x, y, 4.6), faded(palette::woodDark, 0.7), 1.6);
            }
        }
    });
    c.body(box(854, 236, 148, 14, 4), palette::wood, {.line = 3.4, .depth = 3});
    for (int i = 0; i < 9; ++i) twigs(c, 864 + i * 16.0, 234, 0.6, i % 2 ? 70 : 110);
    constexpr double kStockings[] = {872, 986};
    for (int i = 0; i < 2; ++i) {
        // Stockings come after the mantelpiece, so their cuffs lie over its lower edge. The cuff
        // in turn covers the open top of the sock.
        c.at(kStockings[i], 248, 0.8, 0, [&] {
            Shape sock = Shape()
                             .moveTo({-9, 6})
                             .lineTo({9, 6})
                             .lineTo({9, 32})
                             .curveTo({22, 34}, {22, 50}, {8, 50})
                             .curveTo({-8, 50}, {-10, 44}, {-9, 6})
                             .close();
            c.body(sock, i ? palette::leaf : palette::tomato, {.line = 2.8, .depth = 3});
            c.body(box(-12, 0, 24, 11, 4), kSnow, {.line = 2.6, .depth = 2});
        });
    }
});

static const Painter lights("Interior Sprites", "festive_lights", [](Canvas& c, const Picture&) {
    // Less slack in the middle, where the neon sign hangs.
    auto cord = [](double x) {
        // The cord hangs in four swags of 156 each, held at 200, 356, 512, 668 and 824. The slack
        // changes at 356 and 668, where the sine is 0, so the cord does not jump.
        double slack = std::abs(x - 512) < 156 ? 3 : 30;
        // fmod leaves the position within a swag, from 0 to 1; the added 4 is whole swags and
        // changes nothing in it. At x = 278 it is 0.5, the sine is 1 and the cord hangs at 33.
        return 3 + slack * std::sin(std::fmod((x - 200) / 624 * 4 + 4, 1.0) * M_PI);
    };
    std::vector<Point> points;
    // A swag is 13 steps of 12, so a point falls on each place where the cord is held.
    for (double x = 200; x <= 824; x += 12) points.push_back({x, cord(std::min(x, 823.9))});
    c.draw(curve(points), ink(0x2F5A3E), 3.2);
    for (int i = 0; i < 24; ++i) {
        // Six lamps to a swag, the first 13 in from its end, so none hangs at a holding point.
        double x = 213 + i * 26;
        Ink colour = kLamps[i % 5];
        Shape lamp = drop(x, cord(x) + 9, 10, 17).scaled(1, -1);
        c.glow(lamp, faded(colour, 0.5), 11);
        c.body(lamp, lighter(colour, 0.3), {.line = 2, .light = 0.6, .depth = 2});
        c.body(box(x - 3, cord(x) - 2, 6, 5, 1), ink(0x2F5A3E), {.line = 1.6, .depth = 1});
    }
});

static const Painter frost("Interior Sprites", "frostywindows", [](Canvas& c, const Picture&) {
    Shape pane = windowHole();
    double left = pane.left(), right = pane.right(), top = pane.top(), bottom = pane.bottom();
    c.texture(pane, [=](double x, double y) {
        double dx = std::min(x - left, right - x), dy = std::min(y - top, bottom - y);
        // Reaches 1.2 in the corners, 1 along the left and right sides and 0.67 along the top and
        // bottom, and falls to 0 from 120 and 80 inwards.
        double corner = std::hypot(std::max(0.0, 120 - dx), std::max(0.0, 80 - dy)) / 120;
        double edge = std::max(0.0, 1 - std::min(dx, dy) / 20);
        double grain = 0.5 * hills(x / 9, y / 9, 3) + 0.35 * hills(x / 4, y / 4, 5);
        // Away from the sides the first two terms are 0, and the grain would have to exceed 1.4 to
        // outweigh the -0.28, which keeps the middle clear. The cap of 0.88 lets the street shine
        // through the thickest ice.
        double thick = std::clamp(corner * 0.8 + edge * 0.5 - 0.28 + grain * 0.2, 0.0, 0.88);
        return faded(ink(0xF2FAFF), thick);
    });
    c.inside(pane, [&] {
        Dice dice(6);
        for (Point from : {Point{left, top}, Point{right, top}, Point{left, bottom}, Point{right, bottom}}) {
            // Comparing doubles for equality works here because the corners were copied from these
            // very values.
            double inX = from.x == left ? 1 : -1, inY = from.y == top ? 1 : -1;
            for (int i = 0; i < 6; ++i) {
                // The angle in radians stays inside a quarter turn (1.57), so crystals point into
                // the pane and do not lie along the frame.
                double turn = dice.between(0.1, 1.45), length = dice.between(50, 110);
                Point tip{from.x + inX * length * std::cos(turn), from.y + inY * length * std::sin(turn)};
                c.draw(line({from, tip}), faded(palette::white, 0.8), 1.8);
                for (double share = 0.3; share < 1; share += 0.14) {
                    Point joint{from.x + (tip.x - from.x) * share, from.y + (tip.y - from.y) * share};
                    // Degrees counted from straight up, as around() takes them: a needle pointing
                    // right gives 90.
                    double degrees = std::atan2(tip.x - from.x, from.y - tip.y) * 180 / M_PI;
                    // Side needles lean 42 degrees to either side of the main one and shorten
                    // towards its tip, from 13.6 at share 0.3 to about 4 at 0.86.
                    for (double side : {-42.0, 42.0})
                        c.draw(line({joint, around(joint.x, joint.y, 17 * (1.1 - share), degrees + side)}),
                               faded(palette::white, 0.75), 1.4);
                }
            }
        }
    });
});

namespace {
// Shared by the post and by both lantern layers. Moving it here keeps the three pictures aligned.
constexpr Point kLantern{781, 30};
}

// A lamppost beside the window. Its flame burns between the back and the front of the lantern.
static const Painter lamppost("Interior Sprites", "festive_lamppost", [](Canvas& c, const Picture&) {
    Ink iron = ink(0x3F5A5E);
    double x = kLantern.x + 2;
    c.shadow(ellipse(x + 3, 304, 26, 7), 0, 0, 4, 0.35);
    c.body(box(x - 5, 52, 10, 250, 3), iron, {.line = 3.2, .depth = 2.5});
    c.body(polygon({{x - 9, 264}, {x + 9, 264}, {x + 16, 304}, {x - 16, 304}}, 3), iron, {.line = 3.2, .depth = 3});
    // Garland around the post, wreath below the lantern.
    for (int i = 0; i < 5; ++i) {
        double y = 146 + i * 24;
        // Each turn of the garland overhangs the post, which is 5 to either side, by 2, so it
        // seems to wind around it.
        c.draw(curve({{x - 7, y}, {x, y + 8}, {x + 7, y + 10}}), palette::outline, 9);
        c.draw(curve({{x - 7, y}, {x, y + 8}, {x + 7, y + 10}}), kFir, 5.4);
    }
    c.body(box(x - 12, 49, 24, 7, 3), iron, {.line = 3, .depth = 2});
    c.at(x, 98, 1, 0, [&] { wreath(c, 25); });
});
static const Painter lanternBack("Interior Sprites", "festive_lamppost_behind", [](Canvas& c, const Picture&) {
    // The lantern's middle is kLantern.x + 2, so these corners lie 18 from it at the top and 11 at
    // the bottom, exactly where the bars of the front picture run.
    c.body(polygon({{kLantern.x - 16, 8}, {kLantern.x + 20, 8}, {kLantern.x + 13, 50}, {kLantern.x - 9, 50}}, 2),
           ink(0xFFF0B4), {.line = 3, .shade = 0.12, .light = 0, .depth = 3});
});
static const Painter lanternFront("Interior Sprites", "festive_lamppost_front", [](Canvas& c, const Picture&) {
    double x = kLantern.x + 2;
    // Only bars, a streak of light and the roof belong to the front; the space between the bars
    // stays open so that the flame can be seen.
    for (double side : {-1.0, 1.0}) {
        c.draw(line({{x + side * 18, 9}, {x + side * 11, 50}}), palette::outline, 6);
        c.draw(line({{x + side * 18, 9}, {x + side * 11, 50}}), ink(0x5E7C80), 2.6);
    }
    c.fill(polygon({{x - 11, 12}, {x - 5, 12}, {x - 5, 47}, {x - 8, 47}}), faded(palette::white, 0.55));
    c.body(polygon({{x - 23, 10}, {x - 9, -4}, {x + 9, -4}, {x + 23, 10}}, 3), ink(0x3F5A5E), {.line = 3, .depth = 2});
    snowOn(c, {x - 20, 4}, {x + 20, 4}, 9, 2);
});

}  // namespace art
