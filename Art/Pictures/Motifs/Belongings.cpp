/*
 * Draws small objects, one function for each, from simple shapes on a Canvas. Coordinates are
 * fixed numbers around the object's own origin, with negative y above it. Later calls paint over
 * earlier ones, so the order of the lines is the order from back to front, and joints are hidden
 * by whatever comes after them. Solid parts go through body with a look; thin strokes get their
 * rim by being drawn twice, first wide in the outline colour, then narrower in their own.
 */
#include "Motifs/Belongings.h"

#include "Motifs/CustomerParts.h"
#include "Motifs/Toppings.h"

namespace art::belongings {

// The same look as the customers' own parts, so a change there reaches these objects too.
static constexpr Look lined = customerLook;

// The outline is 8 wider than the ink, which leaves a rim of 4 on either side: a stick of width 6
// covers 14 in all. The outline must come first, or it would hide the ink.
static void stick(Canvas& c, Point from, Point to, Ink ink, double width) {
    c.draw(line({from, to}), palette::outline, width + 8);
    c.draw(line({from, to}), ink, width);
}

void balloon(Canvas& c) {
    // The string ends at y -150, where the balloon's lower edge lies: -196 + 46.
    c.draw(curve({{0, 10}, {18, -80}, {44, -150}}), palette::outline, 3);
    c.body(ellipse(46, -196, 38, 46), palette::alert, lined);
}

void flag(Canvas& c) {
    stick(c, {0, 20}, {0, -160}, palette::wood, 6);
    // The cloth starts at x 2, inside the pole's outline, which reaches to 7, so no gap shows
    // between them.
    c.body(polygon({{2, -160}, {76, -136}, {2, -108}}, 4), palette::gold, lined);
}

void scoreCard(Canvas& c) {
    stick(c, {0, 20}, {0, -70}, palette::wood, 6);
    // The card reaches down to y -64 and so hides the stick's upper end at -70. The digit is
    // placed at -102, half-way up the card.
    c.body(box(-38, -140, 76, 76, 10), palette::white, lined);
    c.write("9", 0, -102, {.size = 58});
}

void lens(Canvas& c) {
    stick(c, {0, 16}, {0, -40}, palette::wood, 8);
    c.body(circle(0, -76, 36), faded(palette::sky, 0.6), {.line = 7, .depth = 5});
}

void goldenFork(Canvas& c) {
    stick(c, {0, 20}, {0, -84}, palette::gold, 6);
    for (const double x : {-14.0, 0.0, 14.0}) {
        c.draw(line({{x, -84}, {x, -126}}), palette::outline, 11);
        // Ends 2 short of the outline, which keeps a darker rim at the prong's tip.
        c.draw(line({{x, -84}, {x, -124}}), palette::gold, 5);
    }
    // Covers y -94 to -78, and with it the joint at -84 where the three prongs meet the handle.
    c.body(box(-20, -94, 40, 16, 7), palette::gold, {.line = 3, .depth = 3});
}

void foamHand(Canvas& c) {
    Shape glove = box(-38, -128, 76, 100, 22);
    glove.add(box(-16, -196, 32, 96, 16));
    // Palm and finger form one shape. Its outline is drawn first, and the fill then hides the
    // lines where the two overlap, so the glove looks like a single piece.
    c.draw(glove, palette::outline, 8);
    c.fill(glove, ink(0x5AA0DC));
    c.write("1", 0, -76, {.size = 56, .ink = palette::white});
}

void bags(Canvas& c) {
    // The left bag spans x -56 to 4, the right one -14 to 46. They overlap by 18, and the right
    // one, drawn second, stands in front.
    for (const double x : {-26.0, 16.0}) {
        c.draw(arc(x, 20, 18, -90, 90), palette::outline, 6);
        c.body(box(x - 30, 20, 60, 72, 4), x < 0 ? ink(0xF2A050) : ink(0x8AC8A8), lined);
    }
}

void poster(Canvas& c) {
    // Turns about the origin, which lies near the poster's lower end, so the upper end swings out.
    c.body(box(-14, -140, 28, 170, 10).turned(18, {0, 0}), palette::paper, lined);
}

void sword(Canvas& c) {
    c.body(box(-8, -170, 16, 150, 7), palette::steelLight, lined);
    // The guard spans y -26 to -12 and hides the blade's lower end at -20.
    c.body(box(-32, -26, 64, 14, 6), palette::gold, lined);
}

void camera(Canvas& c) {
    c.body(box(-46, -50, 92, 62, 12), ink(0x4A4452), lined);
    c.body(circle(0, -20, 21), palette::sky, {.line = 6, .depth = 5});
}

void pottedPlant(Canvas& c) {
    // The leaves fan out from one point just below the pot's rim. The pot is drawn afterwards and
    // covers where they meet.
    for (const double turn : {-46.0, -16.0, 16.0, 46.0})
        c.body(drop(0, -74, 24, 64).turned(turn, {0, -36}), palette::leaf, lined);
    c.body(polygon({{-30, -38}, {30, -38}, {22, 14}, {-22, 14}}, 4), ink(0xC8683C), lined);
}

void parcel(Canvas& c) {
    c.body(box(-52, -58, 104, 76, 6), palette::cardboard, lined);
    // The tape stops 2 short of the box at the top and bottom, which leaves the outline whole.
    c.fill(box(-9, -56, 18, 72), ink(0xE8D0A8));
}

void corn(Canvas& c) {
    // Drawn first, so that the cob and the leaves lie over it.
    c.at(0, -46, 1.7, -14, [&] { topping(c, "co", 1); });
    c.body(ellipse(0, -56, 17, 52), palette::gold, lined);
    for (int i = 0; i < 5; ++i)
        c.draw(line({{-13, -88.0 + i * 17}, {13, -88.0 + i * 17}}), faded(palette::outline, 0.35), 2.5);
    // The factor side mirrors both the place and the turn, so one line makes the left and the
    // right leaf.
    for (const double side : {-1.0, 1.0}) c.body(drop(side * 17, -30, 22, 70).turned(side * 20), palette::leaf, lined);
}

void notebook(Canvas& c) {
    c.body(box(-34, -82, 68, 88, 5), ink(0x8E2F45), lined);
    // The page sits 8 inside the cover on all four sides; a change to one box needs the same
    // change to the other.
    c.body(box(-26, -74, 52, 72, 3), palette::paper, {.line = 2.5, .depth = 2});
    for (int i = 0; i < 4; ++i) c.draw(line({{-18, -60.0 + i * 14}, {16, -60.0 + i * 14}}), palette::outline, 2.5);
}

void laptop(Canvas& c) {
    c.body(box(-66, -52, 118, 78, 8), palette::steel, lined);
    // The white dot sits at the centre of the lid: -66 + 118 / 2 = -7 and -52 + 78 / 2 = -13.
    c.fill(circle(-7, -13, 9), palette::white);
}

void keys(Canvas& c) {
    c.draw(circle(0, -22, 20), palette::outline, 10);
    c.draw(circle(0, -22, 20), palette::gold, 5);
    // The keys turn about a point just inside the ring's lower edge, so they spread below and stay
    // together at the top.
    for (const double turn : {-24.0, 0.0, 24.0})
        c.body(box(-5, 0, 10, 46, 4).turned(turn, {0, -6}), palette::gold, {.line = 3, .depth = 2});
}

void lollipop(Canvas& c) {
    stick(c, {0, 20}, {0, -50}, palette::white, 5);
    // The candy reaches down to y -45 and hides the stick's end at -50.
    c.body(circle(0, -78, 33), palette::alert, lined);
    c.draw(arc(0, -78, 18, 0, 270), palette::white, 8);
}

void calculator(Canvas& c) {
    c.body(box(-30, -78, 60, 88, 8), ink(0x5A6A8C), lined);
    c.fill(box(-21, -69, 42, 18, 3), palette::mint);
    // i % 3 is the column and i / 3 the row, both whole numbers: button 5 lands at x 10, y -27.
    for (int i = 0; i < 9; ++i) c.fill(box(-20 + i % 3 * 15, -42 + i / 3 * 15, 10, 10, 2), palette::white);
}

void umbrella(Canvas& c) {
    c.body(polygon({{-16, 110}, {-22, 6}, {0, -22}, {22, 6}, {16, 110}}, 6), ink(0x7A4A84), lined);
    // Kept as one shape, so that the outline and the wood follow exactly the same path.
    const Shape hook = Shape().moveTo({0, -20}).lineTo({0, -46}).curveTo({0, -74}, {-32, -74}, {-32, -48});
    c.draw(hook, palette::outline, 15);
    c.draw(hook, palette::woodLight, 6);
}

void spray(Canvas& c) {
    c.draw(curve({{-150, 20}, {-90, 70}, {0, 20}}), palette::outline, 12);
    c.draw(curve({{-150, 20}, {-90, 70}, {0, 20}}), palette::grey, 4);
    // Comes after the hose, whose end at (0, 20) it paints over.
    stick(c, {0, 12}, {22, -92}, palette::steel, 8);
    c.body(polygon({{10, -88}, {36, -82}, {46, -108}, {10, -116}}, 4), palette::tomato, lined);
    for (const Point at : {Point{42, -128}, Point{62, -120}, Point{58, -140}})
        c.fill(circle(at.x, at.y, 8), faded(palette::white, 0.85));
}

void megaphone(Canvas& c) {
    c.body(polygon({{-12, -26}, {60, -74}, {60, 26}, {-12, -2}}, 6), palette::alert, lined);
    // Overlaps the narrow end of the horn, which begins at x -12, and so hides the joint.
    c.body(box(-30, -28, 24, 28, 6), palette::white, lined);
}

void oliveBranch(Canvas& c) {
    c.draw(curve({{0, 20}, {10, -60}, {40, -120}}), palette::outline, 8);
    // The leaves climb with the branch and lean to alternate sides: leaf 3 sits at (31, -88),
    // turned by 70.
    for (int i = 0; i < 5; ++i)
        c.body(drop(10 + i * 7, -16 - i * 24, 16, 40).turned(i % 2 ? 70 : -60), palette::sage, {.line = 3, .depth = 3});
    for (const Point at : {Point{26, -38}, Point{2, -70}})
        c.body(circle(at.x, at.y, 11), ink(0x5A7A3C), {.line = 3, .depth = 3});
}

void brush(Canvas& c) {
    stick(c, {0, 24}, {0, -70}, palette::wood, 7);
    c.body(drop(0, -92, 22, 48), ink(0x5AA0DC), lined);
}

void wandAndRabbit(Canvas& c) {
    c.draw(line({{0, 10}, {46, -96}}), palette::black, 11);
    // Paints the wand's tip white over the end of the black line, so both lines must end at the
    // same point.
    c.draw(line({{40, -82}, {46, -96}}), palette::white, 11);
    c.fill(star(52, -112, 15, 5, 4), palette::lemon);
    // The rabbit has its own origin at the middle of its head. The ears reach down to y -16, and
    // the head, which begins at -30, covers their ends.
    c.at(-150, 40, 1, 0, [&] {
        for (const double side : {-1.0, 1.0})
            c.body(ellipse(side * 12, -46, 9, 30).turned(side * 8), palette::white, lined);
        c.body(circle(0, 0, 30), palette::white, lined);
        for (const double side : {-1.0, 1.0}) c.fill(circle(side * 10, -5, 4), palette::outline);
        c.fill(ellipse(0, 6, 5, 3.5), palette::pink);
    });
}

void oilCan(Canvas& c) {
    c.draw(line({{20, -44}, {50, -74}}), palette::outline, 12);
    // Drawn after the spout, so that the can's outline closes over the spout's lower end.
    c.body(polygon({{-30, 14}, {-24, -42}, {24, -42}, {30, 14}}, 6), palette::tomato, lined);
    c.body(drop(0, -12, 18, 28), palette::gold, {.line = 2.5, .depth = 2});
}

void guitar(Canvas& c) {
    // The parts are laid out upright and tilted together, so their numbers can be changed without
    // minding the slant.
    c.at(-44, 14, 1, -58, [&] {
        c.body(box(-9, -176, 18, 140, 3), palette::woodDark, lined);
        c.body(box(-13, -196, 26, 34, 6), palette::woodDark, lined);
        // The points mirror each other: (-54, 38) on the left has (54, 38) on the right. Move both
        // to keep the body even.
        const Shape body = blob({{-14, -48},
                                 {-42, -34},
                                 {-32, 0},
                                 {-54, 38},
                                 {-30, 72},
                                 {0, 78},
                                 {30, 72},
                                 {54, 38},
                                 {32, 0},
                                 {42, -34},
                                 {14, -48}});
        c.body(body, palette::red, lined);
        c.fill(circle(0, 12, 14), palette::outline);
        c.body(box(-20, 46, 40, 9, 3), palette::wood, {.line = 3, .depth = 2});
        // The strings come last. They run from the bridge over the sound hole and the neck into
        // the head, which spans y -196 to -162.
        for (const double x : {-4.0, 4.0}) c.draw(line({{x, 48}, {x, -170}}), palette::steelLight, 2);
    });
}

void walkingStick(Canvas& c) {
    // Nearly all of the stick hangs below the origin, unlike the other sticks here; the knob then
    // covers its upper end.
    stick(c, {0, 130}, {0, -16}, ink(0x6A4A3C), 6);
    c.body(circle(0, -24, 12), palette::gold, {.line = 4, .depth = 3});
}

void basket(Canvas& c) {
    c.draw(arc(0, 30, 34, -90, 90), palette::outline, 13);
    c.draw(arc(0, 30, 34, -90, 90), ink(0xC8944A), 5);
    // Hides the ends of the handle, whose arc is centred just below the basket's upper edge.
    c.body(box(-46, 28, 92, 56, 14), ink(0xE0B868), lined);
    for (const double y : {44.0, 60.0}) c.draw(line({{-38, y}, {38, y}}), faded(palette::outline, 0.4), 3);
}

}  // namespace art::belongings
