// The empty shop: floors, walls, window, counter and lamps.
#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The picture of the floor begins here, at the foot of the back wall.
constexpr double kFloorTop = 278;

// One patch of the floor, given in units of the floor and turned into a place on the screen by
// onFloor. The corners go round the patch in order; otherwise its sides would cross.
Shape slab(double left, double right, double far, double near) {
    return polygon({onFloor(left, far), onFloor(right, far), onFloor(right, near), onFloor(left, near)});
}

// Frame for all the floors that are seen in perspective. The pattern is drawn first and then light
// and shadows over it, so each floor is lit in the same way and a pattern needn't care about it.
void receding(Canvas& c, const std::function<void()>& draw) {
    // onFloor gives places in the whole room, while this picture starts at the foot of the back
    // wall. Moving everything up by kFloorTop brings the two together.
    c.at(0, -kFloorTop, 1, 0, [&] {
        draw();
        // The floor is darker along the walls and brighter in front of the window.
        Shape light = polygon({onFloor(-3, 0), onFloor(3, 0), onFloor(2.2, 5), onFloor(-2.2, 5)});
        c.blurred(40, [&] { c.fill(light, faded(ink(0xFFF6D8), 0.28)); });
        // The same edge for both sides, mirrored by the sign of `side`.
        for (double side : {-1.0, 1.0}) {
            Shape edge = polygon(
                {onFloor(side * 4.4, -0.5), onFloor(side * 3.6, -0.5), onFloor(side * 3.7, 6), onFloor(side * 4.4, 6)});
            c.shadow(edge, 0, 0, 12, 0.3);
        }
        // Lies across the foot of the back wall: it reaches from 270 to 294 and the floor starts
        // at 278.
        c.shadow(box(200, 270, 624, 24), 0, 0, 10, 0.35);
    });
}

// Twelve columns and nine rows. Row -1 lies behind the foot of the wall, so no gap can open there.
void checkers(Canvas& c, Ink first, Ink second, Ink joint) {
    for (int row = -1; row < 8; ++row) {
        for (int i = -6; i < 6; ++i) {
            Shape tile = slab(i, i + 1, row, row + 1);
            // The remainder may be -1 for negative numbers, which still counts as true, so the
            // colours alternate across zero as well: i = -3 in row 0 gets `first`.
            c.fill(tile, (i + row) % 2 ? first : second);
            // Lines are scaled by nearness because only the corners go through onFloor, not the
            // width of a line.
            c.draw(tile, joint, 1.6 * nearness(row));
            c.draw(line({onFloor(i + 0.06, row + 0.08), onFloor(i + 0.94, row + 0.08)}), faded(palette::white, 0.45),
                   1.6 * nearness(row));
        }
    }
}

// The same pattern seen from straight above, 276 x 276. Two by two squares are the smallest piece
// that can be repeated without breaking the change of colours.
void checkerTile(Canvas& c, Ink first, Ink second, Ink joint) {
    for (int i = 0; i < 4; ++i) {
        // Whole-number arithmetic: i % 2 is the column and i / 2 the row. So i = 3 is the square
        // at 138, 138 and gets `second`, because 1 + 1 is even.
        double x = i % 2 * 138, y = i / 2 * 138;
        c.fill(box(x, y, 138, 138), (i % 2 + i / 2) % 2 ? first : second);
        c.fill(box(x, y, 138, 5), faded(palette::white, 0.4));
        c.fill(box(x, y, 5, 138), faded(palette::white, 0.25));
        // The joint is drawn only below and to the right. The neighbour adds the other two sides,
        // so joints don't double when the tile is repeated.
        c.fill(box(x, y + 134, 138, 4), joint);
        c.fill(box(x + 134, y, 4, 138), joint);
    }
}

// Shared by the floor in perspective and its flat tile, so that both change together.
constexpr Ink kPink = ink(0xF3B5BC), kPale = ink(0xFFF3EC), kPinkJoint = ink(0xD99AA4);
constexpr Ink kBlue = ink(0x8DBBDD), kWhite = ink(0xF7FAFB), kBlueJoint = ink(0x6D96BC);
constexpr Ink kStone = ink(0x5C5568), kStoneDark = ink(0x4A4456), kStoneJoint = ink(0x2E2638);
}  // namespace

static const Painter pinkFloor("", "HD/floor_pinkcheckers.png", [](Canvas& c, const Picture&) {
    receding(c, [&] { checkers(c, kPink, kPale, kPinkJoint); });
});
static const Painter pinkTile("", "HD/floor_pinkcheckers_tile.png",
                              [](Canvas& c, const Picture&) { checkerTile(c, kPink, kPale, kPinkJoint); });

static const Painter blueFloor("", "HD/floor_bluetiles.png", [](Canvas& c, const Picture&) {
    receding(c, [&] {
        checkers(c, kBlue, kWhite, kBlueJoint);
        for (int row = -1; row < 8; ++row) {
            for (int i = -6; i < 6; ++i) {
                // Skips the blue squares. This must stay the same test as in checkers, where an
                // even sum gets the second colour, or blue diamonds would land on blue.
                if ((i + row) % 2) continue;
                c.draw(polygon({onFloor(i + 0.5, row + 0.2), onFloor(i + 0.8, row + 0.5), onFloor(i + 0.5, row + 0.8),
                                onFloor(i + 0.2, row + 0.5)}),
                       kBlue, 3 * nearness(row));
            }
        }
    });
});
static const Painter blueTile("", "HD/floor_bluetiles_tile.png", [](Canvas& c, const Picture&) {
    checkerTile(c, kBlue, kWhite, kBlueJoint);
    // The middles of the two white squares, at the upper left and the lower right.
    for (Point at : {Point{69, 69}, Point{207, 207}}) {
        Shape petal = ellipse(at.x, at.y - 26, 11, 22);
        // One ellipse above the middle, turned around it in quarters, gives the four petals. The
        // dot drawn afterwards covers their inner ends.
        for (int i = 0; i < 4; ++i) c.draw(petal.turned(i * 90.0, at), kBlue, 5);
        c.fill(circle(at.x, at.y, 7), kBlue);
    }
});

static const Painter woodFloor("", "HD/floor_wood.png", [](Canvas& c, const Picture&) {
    receding(c, [&] {
        Dice dice(5);
        Ink wood = ink(0xD9A262);
        for (int board = -12; board < 12; ++board) {
            // Boards are half a unit wide. Each one has its own first joint, so the joints of
            // neighbouring boards don't form a line.
            double left = board * 0.5, joint = dice.between(0.5, 3);
            for (double row = -1; row < 8;) {
                // Only the first plank starts below 0 and ends at the joint chosen above, which is
                // at least 0.5. With a joint of 1.2 and lengths of 3, the planks end at 1.2, 4.2,
                // 7.2 and 10.2.
                double end = row < 0 ? joint : row + dice.between(2.4, 4);
                Ink tone =
                    dice.chance(0.5) ? lighter(wood, dice.between(0, 0.25)) : darker(wood, dice.between(0, 0.14));
                // The last plank is cut at 8, but `end` keeps its full value and thereby ends the
                // loop.
                Shape plank = slab(left, left + 0.5, row, std::min(end, 8.0));
                c.fill(plank, tone);
                for (int grain = 0; grain < 3; ++grain) {
                    // Grain may run beyond the end of its plank. The next plank of the board is
                    // painted afterwards and covers the surplus, so planks have to be drawn from
                    // far to near.
                    double across = left + dice.between(0.08, 0.42), from = row + dice.next();
                    c.draw(line({onFloor(across, from), onFloor(across + dice.about(0.03), std::min(8.0, from + 1.6))}),
                           faded(palette::woodDark, 0.35), 1.6);
                }
                c.draw(plank, faded(palette::woodDark, 0.85), 2.2);
                row = end;
            }
        }
    });
});
static const Painter woodTile("", "HD/floor_wood_tile.png", [](Canvas& c, const Picture&) {
    Ink wood = ink(0xD9A262);
    // One joint for each of the four boards, chosen apart from each other so that they don't line
    // up.
    constexpr double kJoints[] = {70, 200, 20, 150};
    Dice dice(9);
    for (int board = 0; board < 4; ++board) {
        double x = board * 69, joint = kJoints[board];
        Ink one = lighter(wood, 0.08 + 0.07 * (board % 3)), other = darker(wood, 0.03 * board);
        c.fill(box(x, 0, 69, 276), one);
        // The second plank is painted over the board's ground colour, which stays visible above
        // the joint and, where there is room, below the plank.
        c.fill(box(x, joint, 69, 138), other);
        for (int grain = 0; grain < 9; ++grain) {
            // A stroke is 52 long and starts at 220 at the latest, so it ends by 272 and isn't cut
            // off at the tile's foot, at 276.
            double across = x + dice.between(8, 61), from = dice.between(0, 220);
            c.draw(curve({{across, from}, {across + dice.about(2), from + 26}, {across, from + 52}}),
                   faded(palette::woodDark, 0.35), 2);
        }
        for (double y : {joint, joint + 138}) c.fill(box(x, y - 1.5, 69, 3), faded(palette::woodDark, 0.8));
        // The dark gap is at the right edge only and the light edge at the left, so repeated tiles
        // show one gap between boards.
        c.fill(box(x + 66, 0, 3, 276), faded(palette::woodDark, 0.85));
        c.fill(box(x, 0, 2.5, 276), faded(ink(0xFFE9C0), 0.4));
    }
});

static const Painter castleFloor("", "HD/floor_dracula.png", [](Canvas& c, const Picture&) {
    receding(c, [&] {
        Dice dice(7);
        for (int row = -1; row < 8; ++row) {
            // Odd rows are shifted by half a stone, as in a wall. In row -1 the remainder is -1,
            // which also counts as odd. A shifted row ends at 6.5 instead of 6.
            for (double i = -6 + (row % 2 ? 0.5 : 0); i < 6; ++i) {
                Shape stone = slab(i, i + 1, row, row + 1);
                c.fill(stone, mixed(kStoneDark, ink(0x726A80), dice.next()));
                c.draw(stone, kStoneJoint, 2.4 * nearness(row));
            }
        }
        // Laid over the finished stones, from behind the wall's foot to the near end. Its pattern
        // follows in the same units and so narrows with the distance.
        Shape carpet = slab(-1.3, 1.3, -1, 8);
        c.body(carpet, ink(0x9C2338), {.line = 4, .shade = 0, .light = 0});
        for (double side : {-1.0, 1.0})
            c.draw(line({onFloor(side * 1.12, -1), onFloor(side * 1.12, 8)}), palette::gold, 5);
        // Eight diamonds, one in the middle of each unit from 0.5 to 7.5, each 0.6 long, which
        // leaves 0.4 between them.
        for (double row = 0.5; row < 8; ++row)
            c.fill(polygon({onFloor(0, row - 0.3), onFloor(0.3, row), onFloor(0, row + 0.3), onFloor(-0.3, row)}),
                   ink(0xB93A48));
    });
});

static const Painter castleTiles("", "HD/floor_dracula*_tile.png", [](Canvas& c, const Picture& p) {
    // One painter serves several names. Only the colours depend on the name; stones and cracks
    // come from the same seed and are alike in all of them.
    bool hall = p.nameHas("castle");
    Ink first = hall ? ink(0x3A3344) : kStone, second = hall ? ink(0x5E4272) : ink(0x6E667C);
    Dice dice(4);
    for (int i = 0; i < 4; ++i) {
        double x = i % 2 * 138, y = i / 2 * 138;
        Ink tone = (i % 2 + i / 2) % 2 ? first : second;
        // The square is filled with the joint's colour and the stone leaves 3 free all round.
        // Neighbours together make a joint of 6, also across the edge of a repeated tile.
        c.fill(box(x, y, 138, 138), kStoneJoint);
        c.body(box(x + 3, y + 3, 132, 132, 9), tone, {.line = 0, .shade = 0.35, .light = 0.14, .depth = 6});
        for (int crack = 0; crack < 3; ++crack) {
            Point at{x + dice.between(24, 100), y + dice.between(24, 104)};
            c.draw(line({at, {at.x + dice.about(18), at.y + 12}, {at.x + dice.about(14), at.y + 24}}),
                   faded(kStoneJoint, 0.7), 2.4);
        }
    }
});

namespace {
// The counterpart of slab for the side wall: `far` and `near` run along the wall, `low` and `high`
// up from the floor. onWall does the perspective.
Shape wallPart(double far, double near, double low, double high) {
    return polygon({onWall(near, low), onWall(near, high), onWall(far, high), onWall(far, low)});
}

// Frame for all the wallpapers. The order is paint, pattern, skirting, shadow, so a pattern may
// start at the floor and have its lower end covered by the skirting.
void sideWall(Canvas& c, Ink paint, Ink base, const std::function<void()>& pattern) {
    // The wall as it appears on the screen: its foot rises from 560 at the near left edge to 282
    // at the corner with the back wall.
    Shape wall = polygon({{0, 0}, {224, 0}, {224, 282}, {0, 560}});
    // The clipping lets patterns and skirting run past the wall's edges, which they do with values
    // below 0 and above 6.
    c.inside(wall, [&] {
        c.fill(wall, Fill::along({0, 0}, {224, 0}, {lighter(paint, 0.12), darker(paint, 0.08)}));
        pattern();
        // Skirting: a board with a rail on top.
        Shape board = wallPart(-1, 7, 0, 0.62);
        c.body(board, base, {.line = 3.4, .shade = 0, .light = 0.3, .depth = 4});
        // The rail starts at 0.6, a little below the board's upper edge at 0.62, so no paint shows
        // between them.
        c.body(wallPart(-1, 7, 0.6, 0.74), lighter(base, 0.3), {.line = 3.2, .shade = 0, .light = 0});
        for (double near = 0.6; near < 7; near += 1.1)
            c.draw(line({onWall(near, 0.04), onWall(near, 0.56)}), faded(palette::outline, 0.5), 2.6);
        // Darkens the corner where the side wall meets the back wall.
        c.shadow(box(206, -10, 30, 320), 0, 0, 14, 0.35);
    });
    // Drawn outside the clipping, so that the lines along the wall's edges keep their full width.
    c.draw(line({{222.5, 0}, {222.5, 281}}), palette::outline, 4);
    c.draw(line({{0, 558}, {222.5, 281}}), palette::outline, 4);
}

// Calls back for each cell of a pattern with the cell's far lower corner in units of the wall.
// Cells start at 0.75, just above the rail, and odd columns are set half a cell higher: with a
// height of 0.7 they begin at 1.1. Column and row count from 0, so that callers can alternate
// shapes.
void everyTile(const std::function<void(double near, double up, int column, int row)>& call, double wide, double high) {
    int column = 0;
    for (double near = -0.2; near < 6.4; near += wide, ++column) {
        int row = 0;
        for (double up = 0.75 + (column % 2 ? high / 2 : 0); up < 9; up += high, ++row) call(near, up, column, row);
    }
}
}  // namespace

static const Painter cream("", "HD/wall_cream.png", [](Canvas& c, const Picture&) {
    sideWall(c, ink(0xFBE3B8), ink(0xB9783F), [&] {
        everyTile(
            [&](double near, double up, int, int) {
                // Only the centre goes through onWall; the radius has to be scaled by hand to
                // shrink with the distance.
                c.fill(circle(onWall(near, up).x, onWall(near, up).y, 3 * nearness(near)), faded(ink(0xE9BF84), 0.7));
            },
            0.55, 0.7);
    });
});

static const Painter mint("", "HD/wall_mint.png", [](Canvas& c, const Picture&) {
    sideWall(c, ink(0xA6D8BE), ink(0xF4F1E6), [&] {
        // Stripes 0.4 wide every 0.9, drawn from the floor up because the skirting covers their
        // feet.
        for (double near = -0.8; near < 7; near += 0.9)
            c.fill(wallPart(near, near + 0.4, 0, 9), faded(palette::white, 0.75));
    });
});

static const Painter brick("", "HD/wall_brick.png", [](Canvas& c, const Picture&) {
    // The paint given here is the mortar. It shows wherever the bricks leave a gap.
    sideWall(c, ink(0xE8CDB0), ink(0x8C5A3C), [&] {
        Dice dice(4);
        int row = 0;
        for (double up = 0.7; up < 8; up += 0.26, ++row) {
            // Odd rows are shifted by 0.3, half the length of a brick.
            for (double near = -1 + (row % 2 ? 0.3 : 0); near < 6.6; near += 0.6) {
                Ink tone = dice.chance(0.5) ? lighter(palette::brick, dice.between(0, 0.16))
                                            : darker(palette::brick, dice.between(0, 0.2));
                // Each brick is smaller than its cell of 0.6 by 0.26: gaps of 0.03 on both sides
                // add up to 0.06, and 0.025 above and below to 0.05.
                c.fill(wallPart(near + 0.03, near + 0.57, up + 0.025, up + 0.235), tone);
            }
        }
    });
});

static const Painter slices("", "HD/wall_slices.png", [](Canvas& c, const Picture&) {
    sideWall(c, ink(0xF7C948), ink(0xB8402E), [&] {
        everyTile(
            [&](double near, double up, int column, int row) {
                // About the middle of a cell, which is 0.85 wide and 1.1 high.
                Point at = onWall(near + 0.4, up + 0.5);
                double size = nearness(near);
                // The slice is drawn flat and then scaled, narrower than high because the wall is
                // seen from the side. Its tilt changes from each cell to the next.
                c.at(at.x, at.y, size * 0.8, size, (column + row) % 2 ? 24 : -24, [&] {
                    c.fill(polygon({{-12, -10}, {12, -10}, {0, 18}}, 2), ink(0xFFE9A8));
                    c.draw(line({{-12, -11}, {12, -11}}), ink(0xC9772E), 5);
                    for (Point dot : {Point{-4, -4}, Point{4, 1}, Point{0, 9}})
                        c.fill(circle(dot.x, dot.y, 2.6), palette::tomato);
                });
            },
            0.85, 1.1);
    });
});

static const Painter damask("", "HD/wall_dracula.png", [](Canvas& c, const Picture&) {
    sideWall(c, ink(0x4A2A5C), ink(0x3A2430), [&] {
        everyTile(
            [&](double near, double up, int, int) {
                Point at = onWall(near + 0.45, up + 0.6);
                double size = nearness(near);
                c.at(at.x, at.y, size, size, 0, [&] {
                    Ink pale = faded(ink(0x8A5AA8), 0.6);
                    c.fill(drop(0, -8, 13, 30), pale);
                    // Both scrolls come from one curve, mirrored by the sign of `side`.
                    for (double side : {-1.0, 1.0}) {
                        c.draw(curve({{0, 16}, {side * 11, 10}, {side * 12, -3}, {side * 6, -6}}), pale, 3);
                        c.fill(circle(side * 6, -6, 2.6), pale);
                    }
                    c.fill(circle(0, 18, 3.4), pale);
                });
            },
            0.9, 1.3);
    });
});

static const Painter festive("", "HD/wall_festive.png", [](Canvas& c, const Picture&) {
    sideWall(c, ink(0xB83A40), ink(0xF4EFE6), [&] {
        everyTile(
            [&](double near, double up, int column, int) {
                Point at = onWall(near + 0.4, up + 0.5);
                // Odd columns get the large flakes and even ones the small. The distance is
                // included here, so everything derived from `size` shrinks with it.
                double size = nearness(near) * (column % 2 ? 11 : 8);
                for (int arm = 0; arm < 6; ++arm) {
                    Point tip = around(at.x, at.y, size, arm * 60.0),
                          joint = around(at.x, at.y, size * 0.6, arm * 60.0);
                    c.draw(line({at, tip}), faded(palette::white, 0.85), 2.2);
                    // Two twigs per arm, 40 degrees to either side. They start at 0.6 of its
                    // length: with a size of 10, they begin 6 from the middle and are 3.4 long.
                    for (double side : {-40.0, 40.0})
                        c.draw(line({joint, around(joint.x, joint.y, size * 0.34, arm * 60 + side)}),
                               faded(palette::white, 0.85), 1.8);
                }
            },
            0.85, 1.15);
    });
});

// The back wall with its window, in one of two colourings. Both are cut to the same windowHole, so
// they can replace each other in front of whatever is seen through the glass.
static void shopWindow(Canvas& c, bool blue) {
    Ink paint = blue ? ink(0x5B93C8) : ink(0xB9783F);
    Shape wall = box(200, 0, 624, 282);
    // The hole is left out, not painted over, and stays transparent. The frame below has to be cut
    // in the same way.
    c.fill(wall.without(windowHole()), blue ? ink(0xF4F1E6) : ink(0xF6DDB4));
    Shape frame = box(230, 17, 564, 262, 8).without(windowHole());
    c.body(frame, paint, {.line = 4, .depth = 4});
    c.draw(box(240, 26, 544, 252, 7), faded(palette::outline, 0.3), 2);
    for (double x : {240.0, 784.0}) {
        for (double y : {27.0, 266.0}) screw(c, x, y, 3.2, palette::gold);
    }
    // Follows the frame, whose body would cover half of the line around the hole.
    c.draw(windowHole(), palette::outline, 4);
    // Cornice and sill.
    c.body(box(222, 4, 580, 14, 5), lighter(paint, 0.25), {.line = 3.4, .depth = 3});
    c.body(box(220, 271, 584, 12, 4), lighter(paint, 0.25), {.line = 3.4, .depth = 3});
    // Ten stars from 270 to 756 on the cornice, which is why they come after it.
    if (blue) {
        for (double x = 270; x < 770; x += 54) c.fill(star(x, 11, 5, 2.2), palette::white);
    }
}

static const Painter plainWindow("Interior Sprites", "backwall_frame",
                                 [](Canvas& c, const Picture&) { shopWindow(c, false); });
static const Painter blueWindow("Interior Sprites", "window_blue",
                                [](Canvas& c, const Picture&) { shopWindow(c, true); });

static const Painter counter("Interior Sprites", "counter_default", [](Canvas& c, const Picture&) {
    // Heights are given from the foot of the picture. The front begins at 134 and is 150 high, and
    // it goes 10 beyond each side, so its outline at the foot and the sides falls outside the
    // picture.
    Shape front = box(-10, c.up(134), 1044, 150);
    planks(c, front, 1, false, ink(0xB9703A), 4, {.line = 4.5, .shade = 0, .light = 0});
    double left = 22;
    for (const unsigned grain : {36u, 50u, 57u, 53u}) {  // seeds that give all four panels the same shade
        const Shape panel = box(left, c.up(100), 224, 78, 10);
        planks(c, panel, 1, false, ink(0xA8642F), grain, {.line = 3.4, .shade = 0.2, .light = 0.2, .depth = 4});
        c.draw(panel, palette::outline, 3.4);
        // Panels of 224 with gaps of 28. The last ends at 1002, which leaves 22 on the right as on
        // the left.
        left += 252;
    }
    // Shadow of the counter's top on the front. It reaches up to 130, where the edge drawn later
    // covers its beginning.
    c.fill(box(0, c.up(130), 1024, 14), faded(palette::outline, 0.35));
    Shape top = box(-10, c.up(205), 1044, 70, 4);
    planks(c, top, 3, false, ink(0xDCA464), 6, {.line = 4.5, .shade = 0, .light = 0.3, .depth = 4});
    // Last, because it hides the seam between the top, which ends at 135, and the front, which
    // begins at 134.
    Shape edge = box(-10, c.up(142), 1044, 16, 4);
    c.body(edge, ink(0xE9BD80), {.line = 4, .shade = 0.2, .light = 0.3, .depth = 3});
});

static const Painter golden("Interior Sprites", "counter_gold", [](Canvas& c, const Picture&) {
    Shape front = box(-10, c.up(134), 1044, 150);
    c.body(front, Fill::downwards(front, ink(0xA8323A), ink(0x7A2030)), {.line = 4.5, .shade = 0, .light = 0});
    for (int i = 0; i < 4; ++i) {
        double x = 22 + i * 252.0;
        metal(c, box(x, c.up(104), 224, 84, 12), palette::gold, {.line = 3.4, .depth = 4});
        // Set 12 inside the gold on all four sides: 224 - 24 is 200 and 84 - 24 is 60. The star
        // sits in the middle, at 112 and 62.
        c.body(box(x + 12, c.up(92), 200, 60, 8), ink(0x8C2834), {.line = 3, .shade = 0.2, .light = 0.2, .depth = 4});
        c.body(star(x + 112, c.up(62), 22, 10), palette::gold, {.line = 2.8, .depth = 3});
    }
    c.fill(box(0, c.up(130), 1024, 14), faded(palette::outline, 0.35));
    Shape top = box(-10, c.up(205), 1044, 70, 4);
    c.body(top, Fill::downwards(top, ink(0xFFE08A), ink(0xF4B93C)),
           {.line = 4.5, .shade = 0, .light = 0.4, .depth = 4});
    // Slanting gleams. They stop at 144, just above the edge strip, which begins at 142.
    for (int i = 0; i < 6; ++i) {
        double x = 60 + i * 176.0;
        c.fill(polygon({{x, c.up(202)}, {x + 34, c.up(202)}, {x + 10, c.up(144)}, {x - 24, c.up(144)}}),
               faded(palette::white, 0.28));
    }
    c.body(box(-10, c.up(142), 1044, 16, 4), ink(0xE0A02A), {.line = 4, .shade = 0.2, .light = 0.5, .depth = 3});
});

static const Painter marble("Interior Sprites", "counter_marble", [](Canvas& c, const Picture&) {
    Shape front = box(-10, c.up(134), 1044, 150);
    c.body(front, Fill::downwards(front, ink(0xDDE2E8), ink(0xC4CBD6)), {.line = 4.5, .shade = 0, .light = 0});
    // Scatters veins over an area and clips them to it. The seed is a parameter so that front and
    // top don't show the same veins.
    auto veins = [&](const Shape& area, unsigned seed, int count) {
        c.inside(area, [&] {
            Dice dice(seed);
            for (int i = 0; i < count; ++i) {
                // Some veins start left of the picture, so that the left side isn't emptier than
                // the rest. Each one runs about 130 to the right, in five steps of 26.
                double x = dice.between(-60, 1000), y = dice.between(area.top(), area.bottom());
                std::vector<Point> points;
                for (int step = 0; step < 6; ++step)
                    points.push_back({x + step * 26 + dice.about(12), y + dice.about(16)});
                c.draw(curve(points), faded(ink(0x8E98AC), dice.between(0.2, 0.5)), dice.between(1.4, 3.2));
            }
        });
    };
    // Before the pillars, which stand in front of the veined slab and would otherwise be crossed
    // by its lines.
    veins(front, 3, 22);
    for (int i = 0; i < 5; ++i) {
        double x = 6 + i * 247.0;
        c.body(box(x, c.up(124), 26, 140, 6), palette::white, {.line = 3.4, .depth = 4});
        c.body(circle(x + 13, c.up(106), 7), palette::gold, {.line = 2.6, .depth = 2});
    }
    c.fill(box(0, c.up(130), 1024, 14), faded(palette::outline, 0.3));
    Shape top = box(-10, c.up(205), 1044, 70, 4);
    c.body(top, Fill::downwards(top, ink(0xF1F4F7), ink(0xFFFFFF)), {.line = 4.5, .shade = 0, .light = 0});
    // Between the top and its golden edge, so that the veins end under the edge.
    veins(top, 8, 16);
    c.body(box(-10, c.up(142), 1044, 16, 4), palette::gold, {.line = 4, .shade = 0.2, .light = 0.5, .depth = 3});
});

namespace {
// The middles of the two lamps, 210 to either side of 512. Cones and lamps both use them, so the
// light stays under its lamp.
constexpr double kLamps[] = {302, 722};
}

// Light cones, glow on the back wall, glow around the window, lamps: four layers, between which the game puts the
// furniture.
static const Painter lights("Interior Sprites", "lights-part0?", [](Canvas& c, const Picture& p) {
    Ink warm = ink(0xFFE9A8);
    // The number of the layer decides what is drawn. Layers 2 and 3 are single shapes and leave at
    // once; layer 1 and the lamps share the loop below.
    if (p.step() == 2) {
        c.blurred(16, [&] { c.fill(box(214, 0, 596, 34), faded(warm, 0.3)); });
        return;
    }
    if (p.step() == 3) {
        c.blurred(12, [&] { c.draw(box(238, 24, 548, 260, 10), faded(warm, 0.28), 16); });
        return;
    }
    for (double x : kLamps) {
        if (p.step() == 1) {
            // Widens from 40 at the lamp, at y = 60, to 240 at y = 420.
            Shape cone = polygon({{x - 20, 60}, {x + 20, 60}, {x + 120, 420}, {x - 120, 420}});
            c.blurred(10, [&] {
                // Fades to nothing at the foot, so the cone has no visible end on the floor.
                c.fill(cone, Fill::along({x, 60}, {x, 420}, {faded(warm, 0.34), faded(warm, 0.08), faded(warm, 0)}));
            });
            // Keeps the lamps themselves out of the layer with the cones.
            continue;
        }
        // Starts above the picture's edge, so the cord seems to come from the ceiling.
        c.draw(line({{x, -6}, {x, 34}}), palette::outline, 5);
        c.glow(ellipse(x, 63, 15, 7), faded(warm, 0.7), 12);
        // The bulb reaches from 52 to 70. The shade is drawn after it and ends at 61, which leaves
        // only the lower half in sight.
        c.body(ellipse(x, 61, 12, 9), ink(0xFFF6CE), {.line = 3, .shade = 0.1, .light = 0, .depth = 2});
        Shape shade = Shape()
                          .moveTo({x - 7, 32})
                          .lineTo({x + 7, 32})
                          .curveTo({x + 12, 42}, {x + 28, 44}, {x + 29, 61})
                          .lineTo({x - 29, 61})
                          .curveTo({x - 28, 44}, {x - 12, 42}, {x - 7, 32})
                          .close();
        c.body(shade, palette::tomato, {.line = 3.4, .depth = 4});
    }
});

}  // namespace art
