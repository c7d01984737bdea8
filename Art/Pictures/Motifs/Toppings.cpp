/*
 * Draws single pizza toppings around 0, 0 and scatters them over an area. The drawing functions
 * share one signature, so a table can pair them with their codes; the lookup goes through that
 * table, and the scattering calls the lookup for each piece it places. The shape number selects a
 * variant by changing measurements, choosing an outline or seeding the dice and the wobble. Pieces
 * are built from back to front, mostly a body with an outline first, then details clipped to it,
 * then highlights.
 */
#include "Motifs/Toppings.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {
using Draw = void (*)(Canvas&, int);

// Small pieces: thinner lines in a dark tone of their own colour, so forty of them don't look like a net.
Look piece(Ink colour, double line = 2.4) {
    return {.line = line, .shade = 0.3, .light = 0.4, .depth = 3, .outline = mixed(palette::outline, colour, 0.18)};
}

// Shared by the round and the heart-shaped slice: the outline comes from the caller, while `shape`
// just seeds the specks of fat.
void pepperoniSkin(Canvas& c, const Shape& slice, int shape) {
    Ink meat = ink(0xD2452F);
    c.body(slice, Fill::round({-3, -4}, 32, {ink(0xE55F42), meat, ink(0xC03A29)}), piece(meat, 2.8));
    c.draw(slice.scaled(0.86), faded(ink(0xA62A20), 0.55), 2.2);
    Dice dice(static_cast<unsigned>(shape) * 7 + 3);
    c.inside(slice.scaled(0.8), [&] {
        for (int i = 0; i < 13; ++i) {
            // The root spreads the specks evenly over the disc instead of crowding them in the
            // middle, and steps of 137.5 degrees keep successive ones apart. Distances run from 5
            // to 24, so on the round slice, clipped at about 22, the outermost are cut off.
            Point at = around(0, 0, 5 + 19 * std::sqrt(dice.next()), i * 137.5 + dice.about(20));
            double size = dice.between(1.6, 3.4);
            c.fill(ellipse(at.x, at.y, size * 1.3, size).turned(dice.next() * 180),
                   faded(i % 3 ? ink(0xF7A88A) : ink(0x9E241C), 0.85));
        }
    });
    c.gloss(-11, -14, 13, 5, -38, 0.5);
}

void pepperoni(Canvas& c, int shape) {
    pepperoniSkin(c, circle(0, 0, 27.5).wobbly(1.6, static_cast<unsigned>(shape), 18), shape);
}

void heartPepperoni(Canvas& c, int shape) {
    // 55 wide, the same as the round slice with its radius of 27.5.
    pepperoniSkin(c, heart(0, 0, 55, 53).wobbly(1, static_cast<unsigned>(shape), 20), shape);
}

void sausage(Canvas& c, int shape) {
    Ink meat = ink(0xA5653C);
    Dice dice(static_cast<unsigned>(shape) * 31);
    std::vector<Point> rim;
    // Nine corners, 40 degrees apart. Odd ones are pulled in to 0.84, which makes the chunk
    // knobbly, and the jitter is small against the 40 degrees, so the corners keep their order
    // round the rim.
    for (int i = 0; i < 9; ++i) {
        Point p = around(0, 0, (i % 2 ? 0.84 : 1) * dice.between(0.93, 1.02), i * 40 + dice.about(7));
        rim.push_back({p.x * 23, p.y * 20});
    }
    Shape chunk = blob(rim);
    c.body(chunk, Fill::round({-4, -6}, 28, {ink(0xC58450), meat, ink(0x87482B)}), piece(meat));
    c.inside(chunk, [&] {
        for (int i = 0; i < 12; ++i) {
            Point at = around(0, 0, 17 * std::sqrt(dice.next()), dice.next() * 360);
            double size = dice.between(2.2, 4.6);
            c.fill(ellipse(at.x, at.y, size, size * 0.8), faded(i % 2 ? ink(0x6E3520) : ink(0xD9A06A), 0.75));
        }
        // Without the root used for the flecks above, these green dots gather towards the middle.
        for (int i = 0; i < 5; ++i) {
            Point at = around(0, 0, 15 * dice.next(), dice.next() * 360);
            c.fill(circle(at.x, at.y, 1.3), ink(0x4A7A2E));
        }
    });
    c.gloss(-8, -10, 11, 5, -30, 0.45);
}

void mushroom(Canvas& c, int shape) {
    Ink flesh = ink(0xF6E8D2);
    // After the factor 0.4 below, the slice is turned by 0, -5.6 or 4.8 degrees.
    double tilt = shape == 1 ? 0 : shape == 2 ? -14 : 12;
    c.at(0, 0, 0.98, tilt * 0.4, [&] {
        double cap = shape == 3 ? 24 : 26, foot = shape == 2 ? 8 : 9.5;
        // Runs down the right side and back up the left with the same numbers mirrored. Change a
        // point on one side and its partner on the other must change too, or the mushroom gets
        // lopsided.
        Shape slice = Shape()
                          .moveTo({0, -24})
                          .curveTo({cap * 0.75, -24}, {cap + 2, -10}, {cap, 2})
                          .curveTo({cap - 1, 8}, {cap * 0.6, 8}, {foot, 4})
                          .curveTo({foot - 1, 12}, {foot + 2, 18}, {foot, 22})
                          .curveTo({foot * 0.5, 25}, {-foot * 0.5, 25}, {-foot, 22})
                          .curveTo({-foot - 2, 18}, {-foot + 1, 12}, {-foot, 4})
                          .curveTo({-cap * 0.6, 8}, {-cap + 1, 8}, {-cap, 2})
                          .curveTo({-cap - 2, -10}, {-cap * 0.75, -24}, {0, -24})
                          .close();
        c.body(slice, flesh, piece(ink(0x7A4A30), 2.8));
        // Skin of the cap and the brown gills.
        c.inside(slice, [&] {
            // These strokes are wide and run along the edge; the clip keeps them from spilling out
            // of the slice.
            c.draw(arc(0, 1, 25, -88, 88), ink(0xB98558), 7);
            Shape gills = curve({{-cap + 5, 1}, {-12, -6}, {-foot, 0}});
            c.draw(gills, ink(0x9A6B48), 4.5);
            c.draw(gills.mirrored(0), ink(0x9A6B48), 4.5);
        });
        c.draw(line({{0, -10}, {0, 14}}), faded(ink(0xD8BE9C), 0.8), 3);
    });
}

void olive(Canvas& c, int shape) {
    Ink skin = ink(0x3B3446);
    Shape hole = ellipse(shape == 2 ? 1 : 0, 0, shape == 3 ? 6.5 : 7.5, 7);
    // The hole is really cut out, so whatever lies under the olive shows through it.
    Shape ring = circle(0, 0, 18.5).wobbly(1, static_cast<unsigned>(shape), 14).without(hole);
    c.body(ring, Fill::round({0, 0}, 19, {ink(0x776C84), ink(0x5A5068), skin, ink(0x2B2534)}),
           {.line = 2.2, .shade = 0.3, .light = 0, .depth = 3, .outline = ink(0x1D141F)});
    c.draw(arc(0, 0, 13.5, -75, -10), faded(palette::white, 0.65), 2.8);
    c.draw(arc(0, 0, 13.5, 130, 160), faded(palette::white, 0.25), 2.4);
}

void onion(Canvas& c, int shape) {
    unsigned seed = static_cast<unsigned>(shape) + 4;
    // Outer edge, inner edge and both coloured lines wobble with the same seed, so their bumps
    // match and the ring stays about 6.5 thick all round.
    auto ring = [&](double x, double y, double rx, double ry) {
        Shape outer = ellipse(x, y, rx, ry).wobbly(2, seed, 20),
              inner = ellipse(x, y, rx - 6.5, ry - 6.5).wobbly(2, seed, 20);
        Shape both = outer.without(inner);
        c.body(both, ink(0xF3E1F0), {.line = 2.2, .shade = 0.2, .light = 0, .depth = 2, .outline = ink(0x6B2358)});
        c.draw(ellipse(x, y, rx - 1.8, ry - 1.8).wobbly(2, seed, 20), ink(0xB0468F), 2.8);
        c.draw(ellipse(x, y, rx - 4.4, ry - 4.4).wobbly(2, seed, 20), faded(ink(0xD9A3CC), 0.9), 1.4);
    };
    ring(0, 0, 28, 26);
    // The small ring, 16.5 plus a shift of 2, stays within the large one's inner radius of 21.5.
    ring(shape == 2 ? 2 : -2, shape == 3 ? 2 : -1, 16.5, 15);
}

void bellPepper(Canvas& c, int shape) {
    // A strip cut across the pepper, curved like the pepper's wall.
    Shape middle = shape == 1   ? curve({{-24, 8}, {-17, -9}, {-3, -7}, {6, -10}, {19, -8}, {24, 9}})
                   : shape == 2 ? curve({{-24, 4}, {-14, -10}, {0, -4}, {12, 2}, {20, 9}, {25, 0}})
                                : curve({{-24, 10}, {-21, -6}, {-7, -10}, {8, -8}, {20, -4}, {23, 8}});
    // The strip is one curve stroked repeatedly, from wide to narrow. The dark stroke of 13 under
    // the green one of 8.6 leaves an outline of 2.2 on either side; the two lighter strokes are
    // shifted down and up to make it look round.
    c.draw(middle, ink(0x1F4A22), 13);
    c.draw(middle, ink(0x4FA53A), 8.6);
    c.draw(middle.moved(0.4, 1.8), ink(0xA9DC74), 4);
    c.draw(middle.moved(-0.5, -2.2), faded(ink(0xDDF7B8), 0.7), 1.5);
}

void bacon(Canvas& c, int shape) {
    double wave = shape == 2 ? -0.8 : 0.8, bend = shape == 3 ? 1.5 : 0;
    // Gives the same wave at another height, so the stripes run parallel to the strip. The strip
    // is mirrored in its wave for shape 2, and `bend` makes shape 3 uneven.
    auto row = [&](double y) {
        return curve({{-21.5, y + wave * 3},
                      {-14.5, y - wave * 4 - bend},
                      {-7, y + wave * 3},
                      {0, y - wave * 4 + bend},
                      {7, y + wave * 3},
                      {14.5, y - wave * 4},
                      {21.5, y + wave * 2 + bend * 0.5}});
    };
    Shape middle = row(0);
    c.draw(middle, ink(0x5A1A1A), 22);
    c.draw(middle, ink(0xB63A32), 17.4);
    // The red band reaches 8.7 from its middle line. The outermost stripes, at 6.8 and -7.2, end
    // about 8 away, so they don't run over the dark edge.
    c.inside(box(-30, -18, 60, 36), [&] {
        c.draw(row(-4), ink(0xF8CDB0), 4.2);
        c.draw(row(3.6), ink(0xF5BE9E), 3);
        c.draw(row(6.8), ink(0x8E2823), 2.6);
        c.draw(row(0), ink(0x9A2B27), 1.6);
        c.draw(row(-7.2), faded(ink(0xFF9A7E), 0.7), 1.6);
    });
}

void pineapple(Canvas& c, int shape) {
    // A piece of a ring: broad outside, narrow at the core.
    Ink flesh = ink(0xFFD83D);
    double half = shape == 2 ? 24 : 27;
    // The ring's centre lies far below the piece; angle 0 points up. The outer arc peaks at 33 -
    // 53.5 = -20.5 and the core edge at its corners lies near 18, which puts the piece roughly
    // around 0, 0.
    Shape wedge = arc(0, 33, 53.5, -half, half);
    // Both points lie on the core: `in` is the right corner, where the outline arrives from the
    // arc, and `out` the left one, from which it closes. Swapping them would make the outline
    // cross itself.
    Point in = around(0, 34, 18, half), out = around(0, 34, 18, -half);
    wedge.lineTo(in).curveTo({in.x * 0.5, in.y - 5}, {out.x * 0.5, out.y - 5}, out).close();
    wedge = wedge.wobbly(1.4, static_cast<unsigned>(shape), 16);
    c.body(wedge, Fill::along({0, -20}, {0, 20}, {ink(0xFFC928), flesh, ink(0xFFF08C)}), piece(ink(0xB0701C), 2.6));
    c.inside(wedge, [&] {
        for (int i = -3; i <= 3; ++i) {
            // For a half angle of 27 the outermost lines lie at 24.5 degrees, just inside the cut
            // sides. The dots below reach the same angle with 2 / 2.2.
            double turn = i * half / 3.3;
            c.draw(line({around(0, 34, 25, turn), around(0, 34, 46, turn)}), faded(ink(0xE39A1C), 0.85), 2);
        }
        for (int i = -2; i <= 2; ++i)
            c.fill(circle(around(0, 34, 50, i * half / 2.2).x, around(0, 34, 50, i * half / 2.2).y, 1.8),
                   ink(0xB56F1A));
    });
    c.gloss(-9, -10, 13, 5, -20, 0.7);
}

void anchovy(Canvas& c, int shape) {
    // Shifts the points of the outline by different shares, so the fish curves instead of moving
    // as a whole. Eye, gill and scale marks take their own small share to stay on the body; a
    // change of the outline has to carry over to them.
    double bend = shape == 1 ? 0 : shape == 2 ? 2.5 : -2.5;
    Shape fish = Shape()
                     .moveTo({-34, 1 + bend * 0.4})
                     .curveTo({-28, -9 - bend * 0.4}, {-10, -11 - bend}, {6, -7 - bend * 0.6})
                     .curveTo({14, -5}, {20, -3 + bend * 0.3}, {23, -2 + bend * 0.6})
                     .lineTo({34, -11 + bend})
                     .curveTo({30, -3 + bend}, {30, 3 + bend}, {34, 10 + bend})
                     .lineTo({23, 3 + bend * 0.6})
                     .curveTo({14, 8}, {-4, 11 - bend * 0.5}, {-16, 9 - bend * 0.3})
                     .curveTo({-24, 8}, {-31, 5}, {-34, 1 + bend * 0.4})
                     .close();
    c.body(fish, Fill::along({0, -10}, {0, 10}, {ink(0x4E7396), ink(0x86A9C2), ink(0xDCE8EE), ink(0xF2F6F7)}),
           {.line = 2.4, .shade = 0.15, .light = 0, .depth = 2, .outline = ink(0x2E3350)});
    c.fill(circle(-26, -1 + bend * 0.1, 3), palette::white);
    c.fill(circle(-26.3, -1 + bend * 0.1, 1.7), ink(0x1F2038));
    c.draw(curve({{-19.5, -6 - bend * 0.3}, {-17.5, 0}, {-19.5, 6}}), ink(0x48607C), 1.6);
    for (int i = 0; i < 4; ++i) c.draw(arc(-11 + i * 7, -bend * 0.3, 3.4, 30, 150), faded(ink(0x5F7F9A), 0.75), 1.3);
}

void ham(Canvas& c, int shape) {
    Ink meat = ink(0xF6A3A0);
    double lean = shape == 1 ? 0 : shape == 2 ? 3 : -3;
    Shape slice = polygon({{-24 + lean, -20}, {23, -21 + lean}, {24 - lean, 20}, {-23, 21 - lean}}, 6)
                      .wobbly(1.4, static_cast<unsigned>(shape), 22);
    c.body(slice, ink(0xFDE3D6), piece(ink(0x9A4A50), 2.6));
    // `lean1` is the meat inside the rim of fat, while `lean` is the slant of the slice. The body
    // was filled with the colour of fat, and what this smaller shape leaves free remains as the
    // rim.
    Shape lean1 = slice.scaled(0.84, 0.82);
    c.fill(lean1, meat);
    c.inside(lean1, [&] {
        c.draw(curve({{-24, 6}, {-8, -3}, {6, 4}, {24, -8}}).moved(lean, 0), faded(ink(0xFFD6CE), 0.95), 3.6);
        c.draw(curve({{-12, 20}, {0, 11}, {18, 14}}).moved(0, lean), faded(ink(0xFFD6CE), 0.9), 2.6);
        c.draw(curve({{-20, -10}, {-8, -13}, {4, -9}}), faded(ink(0xDE7C80), 0.8), 2.4);
    });
}

void basil(Canvas& c, int shape) {
    double bend = shape == 1 ? 0 : shape == 2 ? 5 : -5;
    Shape leaf = Shape()
                     .moveTo({-23, bend * 0.4})
                     .curveTo({-18, -18}, {2, -23 - bend * 0.5}, {14, -13})
                     .curveTo({20, -9}, {24, -5}, {26.5, bend * 0.6})
                     .curveTo({24, 6}, {19, 10}, {12, 14})
                     .curveTo({0, 22 - bend * 0.5}, {-19, 17}, {-23, bend * 0.4})
                     .close();
    // The stalk comes before the leaf, which then covers its inner end: the stalk runs to -20, the
    // leaf begins at -23.
    c.draw(line({{-28.5, bend * 0.5}, {-20, bend * 0.3}}), ink(0x2A4F22), 4.4);
    c.body(leaf, Fill::round({-4, -6}, 32, {ink(0x7CC04E), ink(0x4F9A38), ink(0x3A7C2E)}),
           {.line = 2.4, .shade = 0.2, .light = 0.35, .depth = 3, .outline = ink(0x1E4420)});
    c.draw(curve({{-21, bend * 0.4}, {0, -1.5}, {23, bend * 0.5}}), ink(0xB5E084), 2);
    // Three pairs of side veins, starting at x = -13, -2 and 9. They get flatter towards the tip:
    // the upper ends rise to -10, -8.6 and -7.2.
    for (int i = 0; i < 3; ++i) {
        double x = -13 + i * 11;
        c.draw(curve({{x, -bend * 0.1}, {x + 4, -6}, {x + 9, -10 + i * 1.4}}), faded(ink(0xB5E084), 0.75), 1.4);
        c.draw(curve({{x, -bend * 0.1}, {x + 4, 5}, {x + 9, 9 - i * 1.2}}), faded(ink(0xB5E084), 0.75), 1.4);
    }
}

void shrimp(Canvas& c, int shape) {
    // The body curls round from the thick head to the fan of the tail.
    c.at(1, -3, 0.9, 0, [&] {
        Ink shell = ink(0xFF9470);
        // The angle at which the body ends; a larger one curls the shrimp further round.
        double end = shape == 1 ? 205 : shape == 2 ? 220 : 190;
        Look look{.line = 2.4, .shade = 0.2, .light = 0.3, .depth = 2.5, .outline = ink(0x8A2E2E)};
        Point tail = around(0, 1, 17, end);
        // The two lobes of the tail fan come first, so the body covers their roots. The angles add
        // up to end + 90, give or take 24 degrees.
        for (int side : {-1, 1}) {
            c.body(drop(tail.x, tail.y + 8, 10, 19).turned(180 + end + 90 + side * 24 + 180, tail), ink(0xF2603F),
                   look);
        }
        constexpr int kSegments = 7;
        // Counts down from the tail to the head, so each segment overlaps the one behind it.
        // `share` is 1 at the tail and 0 at the head: the angle goes from `end` to -62, while the
        // thickness grows from 6.8 to 12.2. Counting to 0 gives eight segments, one more than the
        // constant.
        for (int i = kSegments; i >= 0; --i) {
            double share = double(i) / kSegments, turn = -62 + share * (end + 62);
            Point at = around(0, 1, 15.5, turn);
            double thick = 12.2 - share * 5.4;
            c.body(ellipse(at.x, at.y, 7.6 - share * 1.5, thick).turned(turn + 90, at), i % 2 ? shell : ink(0xFFB596),
                   look);
        }
        c.gloss(-3, -19, 10, 4, 0, 0.6);
    });
}

void corn(Canvas& c, int shape) {
    // One row of places for each shape. `shape` is used as an index here, so it must be 1 to 3.
    constexpr Point kPlaces[3][4] = {{{-11, -8}, {10, -11}, {-9, 11}, {12, 9}},
                                     {{-12, -2}, {3, -13}, {14, 3}, {-1, 13}},
                                     {{-13, -10}, {6, -8}, {-4, 11}, {15, 11}}};
    Look look{.line = 2.2, .shade = 0.3, .light = 0.5, .depth = 2.5, .outline = ink(0x6E3A10)};
    Dice dice(static_cast<unsigned>(shape));
    for (Point at : kPlaces[shape - 1]) {
        double turn = dice.next() * 360;
        c.at(at.x, at.y, 1, turn, [&] {
            Shape kernel = blob({{0, -9.6}, {8, -5}, {8.6, 4}, {3, 9.6}, {-3, 9.6}, {-8.6, 4}, {-8, -5}});
            c.body(kernel, Fill::along({0, -9}, {0, 9}, {ink(0xFFB300), ink(0xFFCB1F), ink(0xFFE680)}), look);
        });
        // Outside the turned block, so the light falls from the upper left on every kernel,
        // whichever way it lies.
        c.gloss(at.x - 3, at.y - 3, 6, 3.4, -35, 0.9);
    }
}

void chicken(Canvas& c, int shape) {
    // Torn, tender pieces, browned on top, with two marks of the grill.
    Ink meat = ink(0xF2CC96);
    // Here too `shape` picks the row and must be 1 to 3. Being static, the outlines are built just
    // once.
    static const std::vector<Point> kRims[] = {
        {{-25, 2}, {-20, -14}, {-6, -12}, {4, -20}, {19, -16}, {25, -3}, {17, 6}, {14, 18}, {-3, 15}, {-15, 19}},
        {{-24, -8}, {-9, -19}, {2, -13}, {16, -18}, {25, -4}, {20, 11}, {6, 12}, {-4, 20}, {-18, 13}, {-17, 3}},
        {{-25, 6}, {-17, -6}, {-18, -17}, {0, -19}, {10, -12}, {24, -11}, {22, 7}, {9, 19}, {-4, 14}, {-17, 18}}};
    Shape chunk = blob(kRims[shape - 1]);
    c.body(chunk, meat, piece(ink(0x7A4020), 2.7));
    c.inside(chunk.scaled(0.88), [&] {
        // The browned patch and the grill marks are clipped to 0.88 of the chunk, which leaves a
        // pale rim inside the outline.
        c.fill(ellipse(-3, -4, 19, 11).turned(-15).wobbly(4, static_cast<unsigned>(shape), 12), ink(0xD98F45));
        for (int i : {-1, 1}) c.draw(line({{i * 7.0 - 6, 12}, {i * 7.0 + 4, -15}}), faded(ink(0x7E3E1C), 0.85), 3.6);
    });
    c.draw(curve({{-12, 12}, {-2, 10}, {8, 13}}), faded(ink(0xFFF3DC), 0.8), 2.4);
    c.gloss(-11, -10, 8, 4, -25, 0.6);
}

void eggplant(Canvas& c, int shape) {
    unsigned seed = static_cast<unsigned>(shape) + 20;
    Shape slice = ellipse(0, 0, 29, 27).wobbly(1.6, seed, 24);
    c.body(slice, ink(0x5A2A72), {.line = 2.4, .shade = 0.25, .light = 0.3, .depth = 3, .outline = ink(0x2A1038)});
    // The two factors differ slightly because the slice is wider than high: 29 x 0.18 and 27 x
    // 0.19 both leave about 5 of skin.
    Shape flesh = slice.scaled(0.82, 0.81);
    c.fill(flesh, Fill::round({0, 0}, 24, {ink(0xE9DDA0), ink(0xF7F0C8), ink(0xF2E9BC)}));
    Dice dice(seed);
    for (int i = 0; i < 14; ++i) {
        // Fourteen seeds, about 26 degrees apart, alternate between the distances 9 and 14.5. Each
        // is turned by its own angle, so it points away from the centre.
        double turn = i * 360 / 14.0 + dice.about(10);
        Point at = around(0, 0, i % 2 ? 14.5 : 9, turn);
        c.fill(ellipse(at.x, at.y, 1.5, 2.9).turned(turn, at), ink(0xB08A4A));
    }
}

void gratedCheese(Canvas& c, int shape) {
    constexpr Ink kInks[] = {ink(0xFFF1C6), ink(0xFFE08A), ink(0xFFEDBA), ink(0xFCD05E)};
    Dice dice(static_cast<unsigned>(shape) * 5);
    for (int i = 0; i < 7; ++i) {
        // `length` is measured from the middle to either end, so a shred spans 22 to 34. The order
        // of these throws decides the picture: adding or moving one changes all shreds after it.
        double x = dice.about(18), y = dice.about(18), turn = dice.next() * 360, length = dice.between(11, 17);
        Shape strand = curve(
            {around(x, y, length, turn), around(x, y, dice.about(6), turn + 90), around(x, y, length, turn + 180)});
        // A shred gets its edge, colour and light before the next one starts. Painting all edges
        // first would make crossing shreds melt into one patch.
        c.draw(strand, ink(0xB8742E), 9);
        c.draw(strand, kInks[dice.below(4)], 6);
        c.draw(strand.moved(-0.8, -1), faded(palette::white, 0.55), 1.6);
    }
}

// The codes `topping` understands. A new piece needs its entry here, or it will not be drawn.
constexpr std::pair<const char*, Draw> kPieces[] = {{"ch", gratedCheese},
                                                    {"pe", pepperoni},
                                                    {"sg", sausage},
                                                    {"mu", mushroom},
                                                    {"ol", olive},
                                                    {"on", onion},
                                                    {"bp", bellPepper},
                                                    {"bn", bacon},
                                                    {"pi", pineapple},
                                                    {"an", anchovy},
                                                    {"hm", ham},
                                                    {"bl", basil},
                                                    {"sh", shrimp},
                                                    {"co", corn},
                                                    {"ck", chicken},
                                                    {"ep", eggplant},
                                                    {"heart", heartPepperoni}};
}  // namespace

// An unknown code draws nothing and reports nothing.
void topping(Canvas& c, const std::string& code, int shape) {
    for (const auto& [name, draw] : kPieces) {
        if (code == name) draw(c, shape);
    }
}

void heap(Canvas& c, const std::string& code, const Shape& area, double scale, double swelling, unsigned seed) {
    Dice dice(seed);
    double left = area.left(), top = area.top(), width = area.width(), height = area.height();
    // Raises `scale` before `step` is derived from it, so shrimps grow larger and move apart
    // alike.
    if (code == "sh") scale *= 1.5;
    double step = 31 * scale;
    // Smaller spacing without smaller pieces: at scale 1 it drops from 31 to 24.8, which closes
    // the gaps left by small olives and loose kernels.
    if (code == "ol" || code == "co") step *= 0.8;
    // Cheese gets a warm shade: grey between the shreds would look like mould.
    const bool cheese = code == "ch";
    const Ink shade = cheese ? ink(0xB8742A) : ink(0x3A1420);
    // Pieces are placed beyond the edges too, so the area is filled to its rim; the clip trims
    // what sticks out.
    c.inside(area, [&] {
        // Covers the ground first, so gaps between the shreds look like cheese.
        if (cheese) c.fill(area, ink(0xE9B95A));
        for (int layer = 0; layer < 2; ++layer) {
            // Rows go from top to bottom, so nearer pieces cover farther ones. At scale 1 with a
            // step of 31, rows are 26.7 apart and pieces within a row 34.7.
            for (double y = top - step * 0.3; y < top + height + step * 0.4; y += step * 0.86) {
                // Each row starts at a random place up to one step left of the area, so the pieces
                // don't line up in columns.
                double shift = dice.between(0, step);
                for (double x = left - step + shift; x < left + width + step * 0.5; x += step * 1.12) {
                    double px = x + dice.about(step * 0.35), py = y + dice.about(step * 0.35);
                    int shape = 1 + dice.below(3);
                    // Zero in the lower layer; in the upper one 6 to 11 pixels at full swelling.
                    // The dice are thrown whatever the swelling is, so with the same seed the
                    // pieces keep their places and turns and merely rise as it changes.
                    double turn = dice.next() * 360, lift = layer * swelling * (6 + 5 * dice.next());
                    // About a quarter of the upper layer is left out, so the lower one shows
                    // through. This comes after the other throws, so a missing piece uses up as
                    // many numbers as a present one.
                    bool there = layer == 0 || dice.chance(0.75);
                    if (!there) continue;
                    // The shadow is drawn just before its own piece and falls on those already
                    // lying there. It moves down as the piece moves up: a lift of 10 sets it 4
                    // lower, and the wider gap makes the piece seem to float.
                    c.fill(ellipse(px + 2 * scale, py + 5 * scale + lift * 0.4, step * 0.72, step * 0.6),
                           faded(shade, 0.3));
                    c.at(px, py - lift, scale * (1 + 0.06 * layer * swelling), turn, [&] { topping(c, code, shape); });
                }
            }
            // Darkens the finished lower layer as a whole, so the upper pieces stand out from it.
            if (layer == 0) c.fill(area, faded(shade, 0.22));
        }
    });
}

}  // namespace art
