// What stands on the counter: register, tips jar, gifts and keepsakes.
#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Puts a thing onto the counter: `draw` paints it with its foot at 0, 0. The picture is as large as the counter's.
Painter::Paint standing(double x, void (*draw)(Canvas&)) {
    // The returned function keeps its own copies of x and the pointer, so it can run long after
    // this call. Only lambdas that capture nothing turn into such a pointer, and they don't
    // receive the picture; a thing that changes with its step or name therefore can't be painted
    // this way.
    return [x, draw](Canvas& c, const Picture&) { c.at(x, c.up(150), 1, 0, [&] { draw(c); }); };
}

// A flat shadow, 0.18 as high as it is wide and 4 to the right. Each thing calls it first, so that
// it stays underneath.
void foot(Canvas& c, double reach) {
    c.shadow(ellipse(4, 2, reach, reach * 0.18), 0, 0, 4, 0.35);
}

void coin(Canvas& c, double x, double y, double tilt, Ink ink) {
    c.body(ellipse(x, y, 9, 5.5).turned(tilt), ink, {.line = 1.8, .depth = 1.5});
}
}  // namespace

static const Painter registers(
    "Interior Sprites", "register_red", standing(95, [](Canvas& c) {
        // The register is built from the counter upwards in negative y: base, drawer, sloping
        // front, keys and display. Each part goes over the one before, so moving a block changes
        // what is hidden.
        foot(c, 62);
        Ink red = palette::tomato;
        c.body(box(-59, -30, 118, 32, 6), ink(0xB92A24), {.line = 3.4, .depth = 4});
        c.body(box(-50, -23, 100, 18, 4), red, {.line = 2.8, .depth = 3});
        c.body(box(-10, -17, 20, 6, 3), palette::gold, {.line = 2.2, .depth = 1});
        Shape slope = polygon({{-44, -78}, {44, -78}, {55, -30}, {-55, -30}}, 7);
        c.body(slope, Fill::downwards(slope, lighter(red, 0.12), red), {.line = 3.4, .depth = 5});
        constexpr Ink kKeys[] = {palette::cream, palette::cream, palette::gold};
        // Each row lies 13 lower and starts 1.4 further left, following the front as it widens
        // downwards. The first key of the last row is at -36.8, -44. The fourth key of each row is
        // the gold one.
        for (int row = 0; row < 3; ++row) {
            for (int i = 0; i < 4; ++i) {
                double x = -34 + i * 15 - row * 1.4, y = -70 + row * 13;
                c.body(box(x, y, 11, 9, 3), kKeys[i == 3 ? 2 : 0], {.line = 2, .depth = 1.4});
            }
        }
        c.body(box(29, -70, 15, 34, 4), ink(0x7FB868), {.line = 2.2, .depth = 1.5});
        // The display's housing ends at -78, exactly where the sloping front begins, so the two
        // have to move together.
        c.body(box(-38, -108, 76, 30, 6), ink(0xB92A24), {.line = 3.4, .depth = 3});
        c.body(box(-31, -102, 62, 18, 3), ink(0x2E4A3C), {.line = 2.4, .shade = 0, .light = 0});
        // The game shows amounts above the register, so the register's own display just smiles.
        for (double side : {-1.0, 1.0}) c.fill(circle(side * 11, -96, 2.4), ink(0xB8F08A));
        c.draw(curve({{-6, -92}, {0, -89}, {6, -92}}), ink(0xB8F08A), 2.8);
    }));

static const Painter luckyCat(
    "Interior Sprites", "cat_lucky", standing(420, [](Canvas& c) {
        foot(c, 38);
        Ink fur = ink(0xFFF8EC);
        // The body is the lowest layer. The raised paw follows it and the head comes later, so the
        // head may cover part of the arm.
        c.body(blob({{-32, -4}, {-28, -36}, {0, -52}, {28, -36}, {32, -4}, {0, 2}}), fur, {.line = 3, .depth = 5});
        Shape paw = curve({{26, -40}, {42, -60}, {38, -84}});
        // The same curve twice, 19 and then 14 wide, which leaves 2.5 of outline around the arm.
        // The collar below is made in the same way.
        c.draw(paw, palette::outline, 19);
        c.draw(paw, fur, 14);
        c.draw(line({{34, -90}, {43, -88}}), ink(0xF2A7B5), 3);
        // Factors of -1 and 1 mirror everything about the cat's middle at 0. The ears come before
        // the head because it has to cover their lower corners.
        for (double side : {-1.0, 1.0}) {
            c.body(polygon({{side * 9, -98}, {side * 27, -108}, {side * 29, -84}}, 4), fur, {.line = 3, .depth = 2});
            c.fill(polygon({{side * 15, -96}, {side * 24, -101}, {side * 25, -89}}, 2), ink(0xF2A7B5));
        }
        c.body(ellipse(0, -76, 31, 26), fur, {.line = 3, .depth = 5});
        // Eyes, whiskers and cheeks are mirrored in pairs, so a change on one side appears on the
        // other as well. They need the head underneath.
        for (double side : {-1.0, 1.0}) {
            c.draw(arc(side * 12, -76, 5.4, -85, 85), palette::outline, 2.8);
            for (double y : {-70.0, -65.0})
                c.draw(line({{side * 20, y}, {side * 33, y - 2}}), faded(palette::outline, 0.7), 1.8);
            c.fill(ellipse(side * 18, -66, 4.5, 3), faded(ink(0xF07A6A), 0.5));
        }
        c.fill(ellipse(0, -69, 3, 2.2), ink(0xE0707A));
        c.draw(curve({{-6, -64}, {-3, -62}, {0, -65}, {3, -62}, {6, -64}}), palette::outline, 2);
        // The collar hides the seam between head and body: the head ends at -50, and the collar
        // hangs from -52 at the sides to -45 in the middle. The bell follows on top of it.
        c.draw(curve({{-24, -52}, {0, -45}, {24, -52}}), palette::outline, 9);
        c.draw(curve({{-24, -52}, {0, -45}, {24, -52}}), palette::tomato, 5.4);
        c.body(circle(0, -43, 6), palette::gold, {.line = 2.4, .depth = 1.5});
        c.body(ellipse(-2, -20, 17, 13), palette::gold, {.line = 2.6, .depth = 3});
        c.body(ellipse(-2, -20, 8, 6), ink(0xFFDC7A), {.line = 2, .shade = 0, .light = 0});
    }));

// Stands at 930, the same spot as the potion and the skull below. The figure is built from the
// plinth upwards, and the ears are painted before the head so that their lower ends disappear
// behind it.
static const Painter jackal("Interior Sprites", "anubis", standing(930, [](Canvas& c) {
                                foot(c, 26);
                                Ink black = ink(0x3A3246);
                                c.body(box(-24, -12, 48, 14, 3), palette::gold, {.line = 2.8, .depth = 2.5});
                                c.body(blob({{-15, -12}, {-16, -38}, {-9, -58}, {8, -58}, {15, -36}, {16, -12}}), black,
                                       {.line = 2.8, .light = 0.25, .depth = 4});
                                // The front legs have the body's own black, so only their outlines
                                // and a weaker light set them apart from it.
                                for (double x : {-8.0, 6.0})
                                    c.body(box(x - 4, -40, 8, 29, 4), black, {.line = 2.4, .light = 0.2, .depth = 2});
                                for (double side : {-1.0, 1.0})
                                    c.body(polygon({{side * 2, -76}, {side * 10, -104}, {side * 13, -74}}, 2), black,
                                           {.line = 2.6, .light = 0.25, .depth = 2});
                                c.body(
                                    blob({{-13, -74}, {0, -82}, {13, -74}, {8, -62}, {2, -52}, {-4, -54}, {-10, -62}}),
                                    black, {.line = 2.8, .light = 0.25, .depth = 3});
                                for (double side : {-5.0, 5.0}) c.fill(ellipse(side, -70, 3, 1.8), palette::gold);
                                c.fill(circle(-1, -55, 2.2), palette::gold);
                                // Painted after head and body, so the gold collar covers the place
                                // where they meet.
                                c.draw(curve({{-13, -50}, {0, -44}, {13, -50}}), palette::gold, 4);
                            }));

static const Painter potion("Interior Sprites", "dracula_potion", standing(930, [](Canvas& c) {
                                foot(c, 28);
                                Ink moon = ink(0x6FD8E8);
                                // The glow comes first so that it shines from behind the flask and
                                // does not wash out its outline.
                                c.glow(circle(0, -32, 24), faded(moon, 0.5), 20);
                                // The neck reaches down to -54 and the round flask up to -61. The
                                // flask is painted over it, and the dark ring from -60 to -53 then
                                // covers the joint.
                                c.body(box(-7, -82, 14, 28, 3), faded(ink(0xCDEBF4), 0.9), {.line = 2.8, .depth = 2});
                                c.body(circle(0, -32, 29),
                                       Fill::round({-8, -40}, 44, {ink(0xD8FBFF), moon, ink(0x3F7FB8)}),
                                       {.line = 3, .depth = 5});
                                for (Point at : {Point{-9, -22}, Point{8, -30}, Point{2, -14}})
                                    c.draw(circle(at.x, at.y, 3.6), faded(palette::white, 0.8), 1.8);
                                c.gloss(-12, -46, 16, 7, -35, 0.8);
                                c.body(box(-9, -60, 18, 7, 3), ink(0x5E4272), {.line = 2.4, .depth = 1.5});
                                // The cork's lower end at -80 overlaps the neck's top at -82,
                                // which leaves no gap between them.
                                c.body(box(-8, -93, 16, 13, 3), palette::wood, {.line = 2.6, .depth = 2});
                            }));

static const Painter skull("Interior Sprites", "dracula_skull", standing(930, [](Canvas& c) {
                               foot(c, 32);
                               Ink bone = ink(0xF4EAD2);
                               // The jaw comes first: the cranium reaches down to -11 and has to
                               // cover the jaw's top and the upper ends of the teeth's lines.
                               c.body(box(-16, -18, 32, 18, 6), bone, {.line = 3, .depth = 3});
                               for (double x : {-8.0, 0.0, 8.0})
                                   c.draw(line({{x, -12}, {x, -2}}), palette::outline, 2.2);
                               c.body(ellipse(0, -38, 30, 27), bone, {.line = 3, .depth = 5});
                               // The small orange discs sit in the dark sockets, so the socket of
                               // each side is painted first.
                               for (double side : {-1.0, 1.0}) {
                                   c.fill(ellipse(side * 12, -34, 7.5, 8.5), ink(0x3A2430));
                                   c.fill(circle(side * 12, -33, 2.4), ink(0xFF9A4A));
                               }
                               c.fill(polygon({{0, -26}, {4, -18}, {-4, -18}}, 1), ink(0x3A2430));
                               // The candle stands in its puddle of wax: it ends at -62, the
                               // puddle's middle height, and is painted after it. The drop of wax
                               // then runs down beside it.
                               c.body(ellipse(0, -62, 14, 5), ink(0xFFF3D8), {.line = 2.4, .depth = 1.5});
                               c.body(box(-7, -88, 14, 26, 3), ink(0xFFF3D8), {.line = 2.6, .depth = 2.5});
                               c.fill(drop(9, -60, 5, 16), ink(0xFFF3D8));
                               // Glow, then flame. The flame takes no shade or light and has an
                               // outline of its own, because it should look like a source of light
                               // and not like a solid thing.
                               c.glow(drop(0, -99, 8, 18), faded(ink(0xFFB040), 0.7), 10);
                               c.body(drop(0, -99, 11, 23), Fill::round({0, -94}, 13, {ink(0xFFF6C0), ink(0xFFB02E)}),
                                      {.line = 1.8, .shade = 0, .light = 0, .outline = ink(0xD8602A)});
                           }));

static const Painter spellbook(
    "Interior Sprites", "dracula_spellbook", standing(430, [](Canvas& c) {
        foot(c, 52);
        c.body(polygon({{-54, -30}, {54, -30}, {60, 0}, {-60, 0}}, 5), ink(0x5E2A4A), {.line = 3.2, .depth = 3});
        // Both pages are one shape, mirrored at the spine where x is 0. They start and end on that
        // line, so they always meet without a gap.
        for (double side : {-1.0, 1.0}) {
            Shape page = Shape()
                             .moveTo({0, -30})
                             .curveTo({side * 14, -42}, {side * 34, -40}, {side * 48, -34})
                             .lineTo({side * 54, -8})
                             .curveTo({side * 36, -13}, {side * 14, -14}, {0, -4})
                             .close();
            c.body(page, ink(0xFBEBC6), {.line = 2.8, .shade = 0.15, .light = 0, .depth = 3});
            // Three lines of writing, 7 apart. Each begins and ends one unit further out than the
            // line above, because the page widens from 48 at the top to 54 at the bottom.
            for (int row = 0; row < 3; ++row) {
                double y = -31 + row * 7;
                c.draw(curve({{side * (10 + row), y + 1}, {side * 26, y - 2}, {side * (42 + row), y + 1}}),
                       faded(ink(0x7A4A6A), 0.8), 2);
            }
        }
        // The large star is painted twice, as a glow and then as a solid star, so its edge stays
        // crisp.
        c.glow(star(0, -58, 8, 3, 4), faded(ink(0xC6A3FF), 0.8), 10);
        c.fill(star(0, -58, 10, 3, 4), ink(0xF4E6FF));
        c.fill(star(-24, -54, 6, 2, 4), ink(0xD8BCFF));
        c.fill(star(22, -68, 7, 2, 4), ink(0xD8BCFF));
    }));

static const Painter globe(
    "Interior Sprites", "festive_globe", standing(425, [](Canvas& c) {
        foot(c, 38);
        Shape glass = circle(0, -50, 36);
        c.body(glass, Fill::downwards(glass, ink(0xCFEAF6), ink(0x8FC4E4)),
               {.line = 3, .shade = 0.12, .light = 0, .depth = 4});
        // Snow, house and tree are drawn larger than they may appear; the clip cuts them off along
        // the glass. The ground, for example, is 40 to each side while the glass has a radius of
        // 36.
        c.inside(glass, [&] {
            c.body(ellipse(0, -18, 40, 16), ink(0xF8FBFE), {.line = 2.4, .shade = 0, .light = 0});
            c.body(box(4, -46, 22, 18, 1), palette::tomato, {.line = 2.2, .depth = 2});
            c.body(polygon({{0, -45}, {15, -60}, {30, -45}}, 1), ink(0xF8FBFE), {.line = 2.2, .depth = 1.5});
            c.fill(box(12, -39, 6, 11), ink(0xFFE79A));
            // Three tiers, each 10 lower and 4 wider than the last: 18, 22 and 26. A lower tier
            // overlaps the one above it.
            for (int i = 0; i < 3; ++i)
                c.body(polygon({{-14, -66 + i * 10.0}, {-5 + i * 2.0, -50 + i * 10.0}, {-23 - i * 2.0, -50 + i * 10.0}},
                               1),
                       ink(0x4F8F5A), {.line = 2, .depth = 1.5});
            // The fixed seed keeps the flakes where they are at each painting.
            Dice dice(4);
            for (int i = 0; i < 22; ++i)
                c.fill(circle(dice.between(-30, 30), dice.between(-82, -30), dice.between(1, 2.2)), palette::white);
        });
        // The scene inside has covered part of the rim, so it is drawn again. The base follows
        // because it has to hide the glass's lower end: it begins at -20, the glass ends at -14.
        c.draw(glass, palette::outline, 3);
        c.gloss(-18, -70, 18, 8, -40, 0.8);
        c.body(polygon({{-26, -20}, {26, -20}, {34, 0}, {-34, 0}}, 4), ink(0x9C5A34), {.line = 3, .depth = 3});
        c.body(box(-10, -14, 20, 8, 2), palette::gold, {.line = 2, .depth = 1});
    }));

static const Painter tipsJar("Interior Sprites", "TipJar_0?", [](Canvas& c, const Picture& p) {
    // How full the jar is, one entry for each step from 1 to 6. The step is used as an index
    // directly, so a further picture needs a further entry.
    constexpr double kFill[] = {0, 0.12, 0.3, 0.52, 0.74, 0.92};
    double share = kFill[p.step() - 1];
    Shape glass = Shape()
                      .moveTo({18, 22})
                      .lineTo({66, 22})
                      .curveTo({66, 32}, {77, 32}, {77, 46})
                      .lineTo({77, 96})
                      .curveTo({77, 109}, {7, 109}, {7, 96})
                      .lineTo({7, 46})
                      .curveTo({7, 32}, {18, 32}, {18, 22})
                      .close();
    c.fill(ellipse(43, 105, 36, 4), faded(palette::outline, 0.3));
    // Only the fullest jar has notes sticking out of the top. They are painted before the glass,
    // so their lower ends are seen through it.
    if (p.step() == 6) {
        for (double x : {30.0, 46.0, 58.0})
            c.body(polygon({{x - 8, 4}, {x + 9, 8}, {x + 5, 34}, {x - 12, 30}}, 2), ink(0x8CC07A),
                   {.line = 2.2, .depth = 2});
    }
    c.fill(glass, faded(ink(0xCFEBF2), 0.5));
    c.inside(glass, [&] {
        Dice dice(7);
        // Turns the share into a height, with y growing downwards: 0 gives 104, 0.52 gives about
        // 63 and 0.92 about 32.
        double level = 104 - share * 78;
        // Rows of six coins from the bottom up. An empty jar has its level at 104, below the first
        // row at 102, so nothing is painted. At 0.12 the level is about 94.6, which leaves two
        // rows, at 102 and 97.4. As the seed is the same for all steps, a fuller jar keeps the
        // coins of the emptier one and only adds rows.
        for (double y = 102; y > level; y -= 4.6) {
            for (int i = 0; i < 6; ++i) {
                // The second chance is asked only when the first one fails: a quarter silver, 0.75
                // x 0.3 = 22.5 in a hundred copper-coloured, and the rest gold.
                Ink tone = dice.chance(0.25) ? palette::steelLight : dice.chance(0.3) ? ink(0xE39A4A) : ink(0xFFCB4A);
                coin(c, 10 + i * 13 + dice.about(5), y + dice.about(2), dice.about(26), tone);
            }
        }
        // From step 4 a note lies on the coins. Its corners are measured from the level, so it
        // rises with them.
        if (p.step() > 3)
            c.body(polygon({{46, level - 9}, {70, level - 2}, {64, level + 18}, {40, level + 11}}, 2), ink(0x8CC07A),
                   {.line = 2, .depth = 2});
        c.fill(box(12, 36, 8, 62, 4), faded(palette::white, 0.5));
    });
    // The glass a second time, now nearly clear, as the front side: it puts outline and light over
    // the coins, while the first filling lies behind them.
    c.body(glass, faded(ink(0xCFEBF2), 0.12), {.line = 3, .shade = 0.12, .light = 0.3, .depth = 3});
    c.body(box(15, 16, 54, 9, 4), faded(ink(0xE6F6FA), 0.9), {.line = 2.8, .depth = 2});
    c.body(box(21, 58, 44, 24, 4).turned(-3), palette::cream, {.line = 2.4, .depth = 2});
    c.fill(heart(43, 70, 18, 16), palette::tomato);
});

static const Painter chalice("Interior Sprites", "dracula_chalice", [](Canvas& c, const Picture&) {
    c.fill(ellipse(43, 105, 28, 4), faded(palette::outline, 0.3));
    Ink silver = ink(0xC6C9DA);
    // The coins are painted before the cup, and the rim from 15 to 24 cuts off their lower halves,
    // so they seem to lie inside.
    for (int i = 0; i < 5; ++i) coin(c, 24 + i * 9, 20 - (i % 2) * 4, i * 9 - 16, ink(0xFFCB4A));
    metal(c, ellipse(42, 100, 25, 8), silver, {.line = 2.8, .depth = 2.5});
    // The stem starts at 66 and the bowl ends at 68. The bowl is painted later and closes that
    // joint.
    metal(c, polygon({{37, 66}, {47, 66}, {52, 98}, {32, 98}}, 3), silver, {.line = 2.8, .depth = 2});
    metal(c, circle(42, 76, 8), silver, {.line = 2.6, .depth = 2});
    Shape cup = Shape()
                    .moveTo({10, 20})
                    .lineTo({74, 20})
                    .curveTo({76, 52}, {60, 68}, {42, 68})
                    .curveTo({24, 68}, {8, 52}, {10, 20})
                    .close();
    metal(c, cup, silver, {.line = 3, .depth = 4});
    metal(c, box(7, 15, 70, 9, 4), lighter(silver, 0.3), {.line = 2.6, .depth = 2});
    for (Point at : {Point{24, 40}, Point{42, 45}, Point{60, 40}}) {
        c.body(circle(at.x, at.y, 6), ink(0xC4203A), {.line = 2.4, .depth = 2});
        c.gloss(at.x - 2, at.y - 2, 4, 2.4);
    }
});

static const Painter smallCactus("Interior Sprites", "plant_flatcacti_counter", [](Canvas& c, const Picture&) {
    c.fill(ellipse(57, 106, 34, 4), faded(palette::outline, 0.3));
    // Paints one pad with its spines. These are given as fractions of the pad's half-width and
    // half-height: -0.4, -0.3 on the large pad is 55 - 7.2 and 52 - 8.1. They don't turn with the
    // pad, but lie close enough to the middle to stay on it at any angle.
    auto pad = [&](double x, double y, double w, double h, double turn) {
        Shape one = ellipse(x, y, w, h).turned(turn);
        c.body(one, Fill::downwards(one, ink(0x8CC46A), ink(0x5E9A4E)), {.line = 2.8, .depth = 3});
        for (Point at : {Point{-0.4, -0.3}, Point{0.4, -0.3}, Point{0, 0.1}, Point{-0.4, 0.5}, Point{0.4, 0.5}}) {
            Point spine{x + at.x * w, y + at.y * h};
            c.draw(line({{spine.x - 1.5, spine.y - 2}, {spine.x + 1.5, spine.y + 1}}), palette::cream, 1.8);
        }
    };
    // The large pad comes first and the two small ones grow over it. It ends at 79, and the pot's
    // rim, painted last from 73, hides that end.
    pad(55, 52, 18, 27, 0);
    pad(33, 32, 11, 17, -26);
    pad(76, 28, 12, 18, 24);
    c.body(circle(76, 9, 5), palette::pink, {.line = 2, .depth = 1.5});
    c.body(polygon({{32, 80}, {78, 80}, {70, 107}, {40, 107}}, 4), ink(0xC56F46), {.line = 3, .depth = 4});
    c.body(box(28, 73, 54, 11, 4), ink(0xD98A5E), {.line = 3, .depth = 3});
});

// What the delivery man brings: a parcel that opens in six steps. The game shows them one after the other.
static const Painter parcel("Interior Sprites", "ZaVid/box?", [](Canvas& c, const Picture& p) {
    // The step alone decides what is seen: wrapped at 1, the bow undone at 2, no ribbon and the
    // lid lifting at 3, flaps open at 4, confetti at 5, and at 6 only a little of it without the
    // glow.
    int step = p.step();
    Ink card = ink(0xD6A468);
    bool open = step >= 4;
    if (step == 1) c.fill(ellipse(150, 224, 136, 6), faded(palette::outline, 0.35));
    if (open) {
        // Back flap and the inside.
        double rise = step == 4 ? 44 : 28;
        // The back flap stands 72 - 44 = 28 high at step 4 and 44 high afterwards, so the parcel
        // opens in two stages. The side and front flaps use the same split.
        c.body(polygon({{40, 72}, {260, 72}, {250, rise}, {50, rise}}, 3), lighter(card, 0.2),
               {.line = 3.6, .depth = 4});
        Shape inside = polygon({{39, 70}, {261, 70}, {282, 106}, {18, 106}});
        c.body(inside, ink(0x7A4A2A), {.line = 3.6, .shade = 0, .light = 0});
        // Drawn inside the parcel before its front, which therefore covers the lower part of the
        // light.
        if (step < 6) c.glow(ellipse(150, 88, 90, 13), faded(ink(0xFFE98A), 0.85), 26);
    }
    Shape front = box(20, 100, 260, 124, 4);
    c.body(front, Fill::downwards(front, card, darker(card, 0.1)), {.line = 4, .depth = 7});
    if (!open) {
        Shape lid = polygon({{40, 70}, {260, 70}, {281, 103}, {19, 103}}, 3);
        c.body(lid, lighter(card, 0.22), {.line = 4, .depth = 4});
        c.draw(line({{150, 71}, {150, 102}}), faded(palette::outline, 0.6), 2.6);
        // At step 3 two half lids lie over the closed one. Their inner corners are raised, 92
        // instead of 103 at the front, while the outer ones stay, so they seem to bend upwards.
        if (step == 3) {
            for (double side : {-1.0, 1.0})
                c.body(
                    polygon(
                        {{150 + side * 4, 66}, {150 + side * 110, 70}, {150 + side * 131, 103}, {150 + side * 8, 92}},
                        3),
                    lighter(card, 0.3), {.line = 3.6, .depth = 4});
        }
    } else {
        for (double side : {-1.0, 1.0}) {
            // The larger value pushes the flap's free edge outwards and down: its lower corner on
            // the right goes from 291, 82 to 299, 90.
            double out = step == 4 ? 10 : 18;
            c.body(polygon({{150 + side * 110, 70},
                            {150 + side * 131, 104},
                            {150 + side * (131 + out), 72 + out},
                            {150 + side * (114 + out), 46 + out}},
                           3),
                   lighter(card, 0.25), {.line = 3.6, .depth = 3});
        }
        // The front flap hangs over the parcel's front, so it has to follow it. It grows from 21
        // to 33 in length.
        c.body(polygon({{20, 101}, {280, 101}, {268, step == 4 ? 122.0 : 134.0}, {32, step == 4 ? 122.0 : 134.0}}, 3),
               lighter(card, 0.2), {.line = 3.6, .depth = 4});
    }
    for (Point at : {Point{56, 196}, Point{76, 196}}) {
        c.draw(line({{at.x, at.y + 14}, {at.x, at.y - 12}}), faded(palette::outline, 0.6), 3);
        c.draw(line({{at.x - 6, at.y - 5}, {at.x, at.y - 13}, {at.x + 6, at.y - 5}}), faded(palette::outline, 0.6), 3);
    }
    // The ribbon is there in steps 1 and 2 only. It has one piece for the front and a narrower one
    // for the lid, which leans back.
    if (step < 3) {
        c.body(box(136, 101, 28, 123), palette::tomato, {.line = 3.2, .depth = 3});
        c.body(polygon({{139, 70}, {161, 70}, {165, 102}, {135, 102}}), palette::tomato, {.line = 3.2, .depth = 2});
        // The bow hangs on the parcel's front.
        double loose = step == 2 ? 1 : 0;
        // At step 2 the ends stretch: the right one goes from 194, 164 to 216, 178. The loops are
        // left out then, and the knot stays in both steps.
        for (double side : {-1.0, 1.0}) {
            c.body(polygon({{150, 126},
                            {150 + side * (44 + loose * 22), 164 + loose * 14},
                            {150 + side * (30 + loose * 20), 172 + loose * 16},
                            {150 + side * 2, 138}},
                           3),
                   ink(0xB92A24), {.line = 3, .depth = 2});
            if (!loose)
                c.body(ellipse(150 + side * 34, 114, 33, 18).turned(side * -16), palette::tomato,
                       {.line = 3.4, .depth = 4});
        }
        c.body(circle(150, 122, 14), ink(0xF0604A), {.line = 3.2, .depth = 3});
    }
    // Painted last, over everything. The seed differs between the two steps, so the pieces don't
    // seem to stand still: 42 of them in the air at step 5, and 14 spread further down at step 6.
    if (step == 5 || step == 6) {
        constexpr Ink kPaper[] = {palette::tomato, palette::gold, palette::leaf, palette::blue, palette::pink};
        Dice dice(unsigned(step) * 5);
        for (int i = 0; i < (step == 5 ? 42 : 14); ++i) {
            double x = 150 + dice.about(150), y = step == 5 ? dice.between(6, 96) : dice.between(20, 130);
            c.fill(box(x, y, 9, 5, 1).turned(dice.next() * 180), kPaper[dice.below(5)]);
        }
    }
});

static const Painter smoke("Interior Sprites", "ZaVid/smoke?", [](Canvas& c, const Picture& p) {
    // Five steps carry the age from 0 to 1 and the opacity from 1 down to 0.25; step 3 is at 0.5
    // and 0.625.
    double age = (p.step() - 1) / 4.0, shown = 1 - age * 0.75;
    // Places around the cloud's middle as parts of the spread. The sixth puff is the one near the
    // centre and gets the larger radius below, so the order counts.
    constexpr Point kPuffs[] = {{-0.7, 0.3}, {0.7, 0.3}, {-0.4, -0.4}, {0.45, -0.45}, {0, 0.5}, {0, -0.1}};
    c.together(shown, [&] {
        // First all outlines, then all fillings. The fillings cover the outlines between the puffs
        // and leave one line around the whole cloud; in a single pass each puff would show its own
        // circle.
        for (int pass = 0; pass < 2; ++pass) {
            for (int i = 0; i < 6; ++i) {
                // The puffs drift apart from 20 to 42 while they shrink to 0.55 of their size. The
                // first picture is smaller again, 17 x 0.8 = 13.6, so the cloud swells before it
                // thins out.
                double spread = 20 + age * 22,
                       radius = (i == 5 ? 24 : 17) * (1 - age * 0.45) * (p.step() == 1 ? 0.8 : 1);
                Shape puff = circle(60 + kPuffs[i].x * spread, 55 + kPuffs[i].y * spread - age * 5, radius);
                if (!pass)
                    c.draw(puff, ink(0xA99AA8), 5);
                else
                    c.fill(puff, Fill::round({puff.middle().x - 4, puff.middle().y - 6}, radius * 1.4,
                                             {palette::white, ink(0xF2EEF2), ink(0xDCD4DE)}));
            }
        }
    });
});

static const Painter gift("Interior Sprites", "ZaVid/zavid_giftbox_*", [](Canvas& c, const Picture& p) {
    c.fill(ellipse(62, 115, 48, 5), faded(palette::outline, 0.35));
    // The ribbon is made of two pieces because the lid lies between them: box, ribbon, lid, and
    // then the lid's own ribbon, which is a little wider.
    c.body(box(16, 50, 88, 64, 5), ink(0x6FB8C8), {.line = 3.4, .depth = 6});
    c.body(box(50, 50, 20, 64), palette::gold, {.line = 2.8, .depth = 2});
    c.body(box(10, 36, 100, 20, 5), ink(0x8CD0DC), {.line = 3.4, .depth = 4});
    c.body(box(49, 36, 22, 20), palette::gold, {.line = 2.8, .depth = 2});
    for (double side : {-1.0, 1.0})
        c.body(ellipse(60 + side * 19, 24, 19, 11).turned(side * -24), palette::gold, {.line = 3, .depth = 3});
    c.body(circle(60, 31, 8), ink(0xFFD76A), {.line = 2.8, .depth = 2});
    // One painter serves the parcel with and without a card, and the picture's name decides.
    // Whatever belongs to both has to be painted before this line.
    if (!p.nameHas("withcard")) return;
    c.at(88, 84, 1, 8, [&] {
        c.shadow(box(-22, -17, 44, 34, 3), 2, 3, 3);
        c.body(box(-22, -17, 44, 34, 3), palette::cream, {.line = 2.6, .depth = 2});
        c.body(heart(0, -4, 15, 13), palette::tomato, {.line = 1.8, .depth = 1});
        for (double y : {7.0, 12.0}) c.draw(line({{-13, y}, {13, y}}), faded(palette::outline, 0.5), 1.8);
    });
});

static const Painter knot("Interior Sprites", "ZaVid/zavid_letter_knot", [](Canvas& c, const Picture&) {
    // The ribbon is folded around the letter's edges.
    c.body(polygon({{4, 84}, {4, 118}, {118, 4}, {84, 4}}, 2), palette::tomato, {.line = 3.4, .depth = 3});
    // Turned by -45 to sit square on the diagonal ribbon. The ribbon runs between the lines x + y
    // = 88 and 122, and 56 + 48 = 104 is close to its middle.
    c.at(56, 48, 1, -45, [&] {
        // For each side the tail comes first, then the loop, then the dark hollow of the loop. The
        // knot in the middle covers all inner ends.
        for (double side : {-1.0, 1.0}) {
            c.body(polygon({{side * 3, 6}, {side * 24, 48}, {side * 14, 46}, {side * 8, 54}, {side * -2, 10}}, 2),
                   ink(0xB92A24), {.line = 3, .depth = 2});
            c.body(ellipse(side * 25, -3, 26, 15).turned(side * -14), palette::tomato, {.line = 3.4, .depth = 4});
            c.fill(ellipse(side * 27, -2, 12, 5).turned(side * -14), faded(palette::outline, 0.4));
        }
        c.body(circle(0, 0, 12), ink(0xF0604A), {.line = 3.4, .depth = 3});
    });
});

static const Painter seal("Interior Sprites", "ZaVid/zavid_wpa_logo", [](Canvas& c, const Picture&) {
    c.body(circle(65, 65, 61), ink(0x2F6F72), {.line = 4, .depth = 5});
    c.draw(circle(65, 65, 52), palette::gold, 3);
    // Two mirrored branches of seven leaves each. The places run from 160 down to 28 in steps of
    // 22, so the wreath stays open at both ends. Each leaf is turned 30 less than its place, which
    // makes it lean away from the circle.
    for (double side : {-1.0, 1.0}) {
        for (int i = 0; i < 7; ++i) {
            Point at = around(65, 65, 43, side * (160 - i * 22.0));
            c.body(ellipse(at.x, at.y, 4.4, 9).turned(side * (130 - i * 22.0)), palette::gold,
                   {.line = 2, .depth = 1.5});
        }
    }
    // The pizza goes into the space that the leaves, 43 from the centre, leave free.
    c.at(65, 64, 1, 0, [&] { wholePizza(c, 30, "pe", 6); });
});

}  // namespace art
