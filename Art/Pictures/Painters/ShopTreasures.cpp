// Decoration that only coins can buy, for players who have saved up for a long time.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
using Draw = void (*)(Canvas&);

// Put a thing onto the floor or the counter: `draw` paints it with its foot at 0, 0.
Painter::Paint onFloorAt(double x, double y, Draw draw) {
    // The outer lambda copies x, y and draw, because the painter runs after this function has
    // returned and references to its parameters would dangle. Draw is a plain function pointer, so
    // only lambdas without captures can be passed in. A drawing therefore gets just the canvas.
    return [=](Canvas& c, const Picture&) { c.at(x, y, 1, 0, [&] { draw(c); }); };
}
Painter::Paint onCounterAt(double x, Draw draw) {
    // The height comes from the canvas, so it is worked out while painting, whereas onFloorAt
    // takes a fixed y.
    return [=](Canvas& c, const Picture&) { c.at(x, c.up(150), 1, 0, [&] { draw(c); }); };
}

// Two strokes along the same path: the outline goes first and is 5 wider, so 2.5 of it shows on
// each side of the ink. A width of 6 gives an outline stroke of 11. In the other order the outline
// would cover the ink.
void limb(Canvas& c, const Shape& way, double width, Ink ink) {
    c.draw(way, palette::outline, width + 5);
    c.draw(way, ink, width);
}

// The line widths of body, beak and head are divided by size, so they come out equally thick on
// small and large ducks: at 0.72 the 2.6 becomes 3.61 and is scaled back to 2.6. Size must not be
// 0.
void duck(Canvas& c, double x, double size, bool looksBack) {
    c.at(x, 40, size, size, 0, [&] {
        Ink yellow = ink(0xFFD23F);
        c.body(blob({{-22, -12}, {-12, -20}, {8, -18}, {18, -8}, {12, 0}, {-12, 0}}), yellow,
               {.line = 2.6 / size, .depth = 3});
        // Only beak and eye are mirrored, around the middle of the head at x = 8; body and wing
        // stay as they are. The beak's tip lies at 28 looking ahead and at -12 looking back.
        double side = looksBack ? -1 : 1;
        c.body(polygon({{8 + side * 8, -30}, {8 + side * 20, -27}, {8 + side * 8, -23}}, 2), palette::orange,
               {.line = 2.2 / size, .depth = 1});
        // The head comes after the beak and hides its root: the beak starts 8 from the middle of
        // the head, whose radius is 10.
        c.body(circle(8, -28, 10), yellow, {.line = 2.6 / size, .depth = 2.5});
        c.fill(circle(8 + side * 4, -30, 2), palette::outline);
        c.draw(curve({{-10, -11}, {-3, -6}, {5, -10}}), ink(0xD9942A), 2.4);
    });
}
}  // namespace

static const Painter moonPoster("Interior Sprites", "poster_moon", [](Canvas& c, const Picture&) {
    hungOnWall(c, firstPicture.x, firstPicture.y, [&] {
        c.at(0, 0, 0.76, 0, [&] {
            // The paper is kept in a variable because the gradient, the clipping and the last
            // outline must all follow the same shape. It is centred on 0, 0, so the poster shrinks
            // around its middle.
            Shape paper = box(-45, -60, 90, 120, 3);
            c.body(paper, Fill::downwards(paper, ink(0x2B2C5E), ink(0x6A4A8C)), {.line = 3, .depth = 3});
            for (Point at : {Point{-30, -44}, Point{28, -46}, Point{-34, 14}, Point{34, 6}, Point{4, -52}})
                c.fill(star(at.x, at.y, 5, 1.8, 4), palette::lemon);
            // The glow has to come before the pizza, which stands in for the moon, so that it only
            // shines out around the edge.
            c.glow(circle(0, -10, 30), faded(palette::lemon, 0.5), 14);
            c.at(0, -10, 1, 0, [&] { wholePizza(c, 31, "pe", 7); });
            // The hills reach x = 50 and y = 64 while the paper ends at 45 and 60, so they need
            // the clipping. They also paint over the inner half of the border, which is why it is
            // drawn again afterwards.
            c.inside(paper, [&] {
                c.fill(blob({{-50, 40}, {-20, 30}, {8, 38}, {30, 28}, {50, 36}, {50, 64}, {-50, 64}}), ink(0x1E2040));
            });
            c.draw(paper, palette::outline, 3);
            for (Point at : {Point{-24, 44}, Point{-16, 44}, Point{14, 46}, Point{30, 42}})
                c.fill(box(at.x, at.y, 4, 5), palette::gold);
        });
    });
});

static const Painter lavaLamp("Interior Sprites", "object_lavalamp", onCounterAt(420, [](Canvas& c) {
                                  c.shadow(ellipse(4, 2, 28, 5), 0, 0, 4, 0.35);
                                  Shape glass = polygon({{-11, -112}, {11, -112}, {22, -38}, {-22, -38}}, 4);
                                  // Painted before the glass, so that the light lies around the
                                  // lamp and not on top of it.
                                  c.glow(glass, faded(ink(0xFF8A4A), 0.45), 16);
                                  c.body(glass, Fill::downwards(glass, ink(0xFFE9A8), ink(0xFFB45A)),
                                         {.line = 3, .shade = 0.12, .depth = 3});
                                  // The pool of sauce at the bottom is wider than the glass and is
                                  // cut off at its edge. The drops above it get smaller as they
                                  // rise.
                                  c.inside(glass, [&] {
                                      Ink sauce = palette::tomato;
                                      c.fill(blob({{-24, -36}, {-12, -54}, {2, -44}, {12, -52}, {24, -36}}), sauce);
                                      c.fill(ellipse(-5, -68, 9, 11), sauce);
                                      c.fill(ellipse(6, -86, 6, 8), sauce);
                                      c.fill(circle(-3, -102, 4.5), sauce);
                                  });
                                  c.gloss(-10, -80, 5, 32, 8, 0.6);
                                  // Cap and base come after the glass and overlap its ends by 2:
                                  // the cap reaches down to -110 over the top at -112, the base up
                                  // to -40 over the bottom at -38. This hides the glass edges.
                                  metal(c, polygon({{-9, -126}, {9, -126}, {13, -110}, {-13, -110}}, 3), palette::steel,
                                        {.line = 2.8, .depth = 2});
                                  metal(c,
                                        polygon({{-23, -40}, {23, -40}, {13, -20}, {25, 0}, {-25, 0}, {-13, -20}}, 3),
                                        palette::steel, {.line = 3, .depth = 3});
                              }));

static const Painter musicBox(
    "Interior Sprites", "object_musicbox", onCounterAt(930, [](Canvas& c) {
        c.shadow(ellipse(4, 2, 48, 7), 0, 0, 4, 0.35);
        // Painted from back to front: the open lid, its lining, the dancer, then the box. Lid and
        // box meet at y = -44.
        Shape lid = polygon({{-40, -44}, {40, -44}, {34, -100}, {-34, -100}}, 5);
        c.body(lid, ink(0x7A3A6A), {.line = 3.2, .depth = 4});
        c.body(polygon({{-31, -49}, {31, -49}, {27, -92}, {-27, -92}}, 4), ink(0xF6C9D8), {.line = 2.4, .depth = 3});
        // The dancer stands on one leg.
        limb(c, line({{0, -46}, {0, -58}}), 2.4, palette::cream);
        limb(c, curve({{2, -58}, {12, -54}, {16, -60}}), 2.4, palette::cream);
        c.at(0, -74, 1, 180, [&] { c.at(0, 0, 1, 180, [&] { pizzaSlice(c, 26); }); });
        for (double side : {-1.0, 1.0})
            limb(c, curve({{side * 8, -76}, {side * 18, -84}, {side * 13, -94}}), 2, palette::cream);
        // The box and its gold rim come after the dancer, so the rim, from -46 to -37, covers the
        // foot of her leg at -46 and she seems to rise out of the box.
        c.body(box(-44, -44, 88, 44, 5), ink(0x9A4A84), {.line = 3.4, .depth = 5});
        c.body(box(-44, -46, 88, 9, 3), palette::gold, {.line = 2.8, .depth = 2});
        for (double x : {-24.0, 0.0, 24.0}) c.fill(heart(x, -20, 13, 12), palette::gold);
        // The crank starts at the right edge of the box, x = 44. The knob comes last and covers
        // its upper end.
        limb(c, line({{44, -20}, {55, -20}, {55, -34}}), 3, palette::steel);
        c.body(circle(55, -37, 5), palette::tomato, {.line = 2.4, .depth = 1.5});
    }));

static const Painter ducks("Interior Sprites", "object_ducks", [](Canvas& c, const Picture&) {
    onWindowsill(c, [&] {
        // Four ducklings at 408, 456, 504 and 552 swim ahead of the big duck at 612; the third one
        // looks back. The height isn't given here, as duck() puts its foot at y = 40 in the
        // windowsill's coordinates.
        for (int i = 0; i < 4; ++i) duck(c, 408 + i * 48.0, 0.72, i == 2);
        duck(c, 612, 1, false);
    });
});

static const Painter gumballs("Interior Sprites", "object_gumballs", onFloorAt(960, 470, [](Canvas& c) {
                                  c.shadow(ellipse(4, 0, 40, 10), 0, 0, 6, 0.32);
                                  c.body(ellipse(0, -6, 36, 9), ink(0xA82A26), {.line = 3.2, .depth = 3});
                                  metal(c, box(-7, -70, 14, 64, 3), palette::steel, {.line = 3, .depth = 3});
                                  Shape globe = circle(0, -146, 42);
                                  c.body(globe, ink(0xE4F4FA), {.line = 3.2, .shade = 0.12, .depth = 4});
                                  // Balls at the rim are cut off by the globe. The rows stop at y
                                  // = -163 although the globe reaches up to -188, so it looks
                                  // partly empty.
                                  c.inside(globe, [&] {
                                      constexpr Ink kBalls[] = {palette::tomato, palette::gold, palette::leaf,
                                                                palette::blue,   palette::pink, palette::orange};
                                      // Counts the rows from the bottom. Odd rows are shifted by
                                      // 6.5, half the distance between two balls, so that the
                                      // balls sit in the gaps of the row below. The number also
                                      // picks the colours.
                                      int number = 0;
                                      // In the colour index the cast comes first, then a
                                      // whole-number division by 13, then the doubling. Row 0
                                      // gives 0, 2, 4 and so on; row 1 starts with (5 + 2) % 6 =
                                      // 1, then 3 and 5. Even rows use even colours and odd rows
                                      // odd ones, so neighbouring rows never share a colour. As x
                                      // starts at -42, x + 50 stays positive and so does the
                                      // index.
                                      for (double y = -108; y > -164; y -= 11, ++number)
                                          for (double x = -42 + number % 2 * 6.5; x < 44; x += 13)
                                              c.body(circle(x, y, 6.6), kBalls[(number * 5 + int(x + 50) / 13 * 2) % 6],
                                                     {.line = 1.6, .depth = 2});
                                  });
                                  c.draw(globe, palette::outline, 3.2);
                                  c.gloss(-18, -170, 20, 10, -35, 0.8);
                                  // The housing starts at -112 and hides the bottom of the globe,
                                  // which reaches down to -104. It must come after the globe's
                                  // second outline.
                                  c.body(polygon({{-26, -112}, {26, -112}, {34, -62}, {-34, -62}}, 5), palette::tomato,
                                         {.line = 3.4, .depth = 5});
                                  c.body(circle(0, -92, 10), palette::steelLight, {.line = 2.6, .depth = 2});
                                  c.draw(line({{-6, -92}, {6, -92}}), palette::outline, 3.4);
                                  c.body(box(-9, -77, 18, 11, 3), ink(0x5A2420), {.line = 2.4, .shade = 0, .light = 0});
                                  c.body(box(-19, -194, 38, 11, 5), palette::tomato, {.line = 3, .depth = 2.5});
                              }));

static const Painter aquarium(
    "Interior Sprites", "object_aquarium", onFloorAt(948, 474, [](Canvas& c) {
        c.shadow(ellipse(4, 0, 70, 13), 0, 0, 6, 0.32);
        planks(c, box(-60, -74, 120, 74, 4), 4, true, palette::wood, 5, {.line = 3.4, .depth = 4});
        for (double x : {-8.0, 8.0}) c.body(circle(x, -38, 4), palette::gold, {.line = 2.2, .depth = 1});
        c.draw(line({{0, -70}, {0, -4}}), palette::outline, 2.6);
        // The tank ends at y = -74, exactly where the cabinet begins, and sticks out 4 on either
        // side of it.
        Shape tank = box(-64, -164, 128, 90, 5);
        c.body(tank, Fill::downwards(tank, ink(0xA8E8F0), ink(0x3F9AC8)), {.line = 3.6, .shade = 0.1, .depth = 4});
        c.inside(tank, [&] {
            c.fill(blob({{-68, -84}, {-30, -92}, {10, -84}, {44, -92}, {68, -86}, {68, -70}, {-68, -70}}),
                   ink(0xF3DCA2));
            // The first entry names its type so that the others can be bare braces. Each plant is
            // rooted in the sand at y = -84 and grows by its second number: 48 puts the tip at
            // -132.
            for (const auto& [x, high] : {std::pair<double, double>{-50, 48}, {-40, 34}, {52, 54}})
                limb(c, curve({{x, -84}, {x + 6, -84 - high / 3}, {x - 4, -84 - high * 0.7}, {x + 3, -84 - high}}), 4,
                     palette::leaf);
            // Fish that won't end up on a pizza.
            constexpr Point kFish[] = {{-18, -142}, {14, -128}, {-26, -112}, {30, -148}};
            for (const Point& at : kFish) {
                // The tail fin goes first: it starts 12 behind the middle of the fish, and the
                // body, reaching 14 back, covers the joint.
                c.body(polygon({{at.x - 12, at.y}, {at.x - 22, at.y - 7}, {at.x - 22, at.y + 7}}, 2), ink(0xF08A3A),
                       {.line = 2, .depth = 1});
                c.body(ellipse(at.x, at.y, 14, 7), ink(0xFFAA4A), {.line = 2.2, .depth = 2});
                c.fill(circle(at.x + 8, at.y - 1.6, 1.8), palette::outline);
            }
            c.at(14, -92, 1, 12, [&] { pizzaSlice(c, 24); });
            for (Point at : {Point{40, -116}, Point{43, -128}, Point{39, -138}})
                c.draw(circle(at.x, at.y, 3), faded(palette::white, 0.9), 1.6);
        });
        c.draw(tank, palette::outline, 3.6);
        c.gloss(-44, -146, 12, 26, 20, 0.55);
        c.body(box(-68, -174, 136, 13, 4), ink(0x4A4050), {.line = 3, .depth = 2});
    }));

// He has laid down his sword for a pizza cutter.
static const Painter knight(
    "Interior Sprites", "object_knight", onFloorAt(70, 474, [](Canvas& c) {
        c.shadow(ellipse(4, 0, 54, 13), 0, 0, 6, 0.32);
        c.body(box(-42, -12, 84, 14, 4), palette::woodDark, {.line = 3.2, .depth = 3});
        const Look plate{.line = 3, .depth = 3};
        // Each half of the body is given as distances from the middle, and side mirrors it. The
        // feet come after the legs and the knees last, so that they cover the joints.
        for (double side : {-1.0, 1.0}) {
            metal(c, polygon({{side * 5, -78}, {side * 23, -78}, {side * 20, -18}, {side * 7, -18}}, 4), palette::steel,
                  plate);
            metal(c, polygon({{side * 3, -22}, {side * 20, -22}, {side * 28, -11}, {side * 3, -11}}, 3), palette::steel,
                  plate);
            c.body(circle(side * 14, -50, 8), palette::steelLight, {.line = 2.6, .depth = 2});
        }
        // The cutter, as long as he is.
        limb(c, line({{42, -14}, {42, -150}}), 6, palette::wood);
        // The blade covers the top of the pole, which ends at -150, inside the blade's lower edge
        // at -147.
        c.body(circle(42, -168, 21), palette::steelLight, {.line = 3.2, .depth = 4});
        c.draw(circle(42, -168, 15), faded(palette::steelDark, 0.6), 2);
        c.body(circle(42, -168, 5), palette::tomato, {.line = 2.4, .depth = 1.5});
        // The arms aren't quite mirrored: the right hand goes out to 40, to reach the pole at 42,
        // while the left one hangs at -28. Breastplate and shoulder pieces follow later and cover
        // the upper ends.
        for (double side : {-1.0, 1.0})
            limb(c, curve({{side * 24, -132}, {side * 36, -112}, {side * (side > 0 ? 40 : 28), -92}}), 11,
                 palette::steel);
        metal(c, polygon({{-25, -142}, {25, -142}, {19, -74}, {-19, -74}}, 8), palette::steel,
              {.line = 3.4, .depth = 5});
        c.at(0, -112, 1, 0, [&] { pizzaSlice(c, 28); });
        for (double side : {-1.0, 1.0}) c.body(ellipse(side * 27, -138, 13, 10), palette::steelLight, plate);
        // The right glove is painted long after the pole, so the hand closes around it from the
        // front.
        c.body(circle(40, -92, 8), palette::steelLight, {.line = 2.8, .depth = 2});
        c.body(circle(-28, -92, 8), palette::steelLight, {.line = 2.8, .depth = 2});
        // The plume comes before the helmet, which hides its lower end.
        c.body(blob({{-2, -190}, {-8, -212}, {-28, -216}, {-36, -200}, {-24, -202}, {-14, -186}}), palette::tomato,
               {.line = 2.8, .depth = 3});
        metal(c, blob({{-19, -146}, {-20, -174}, {0, -194}, {20, -174}, {19, -146}, {0, -142}}), palette::steel,
              {.line = 3.4, .depth = 4});
        c.fill(box(-14, -174, 28, 6, 3), ink(0x2E2634));
        for (double x : {-8.0, 0.0, 8.0}) c.draw(line({{x, -162}, {x, -153}}), ink(0x2E2634), 2.6);
    }));

static const Painter discoBall("Interior Sprites", "object_discoball", [](Canvas& c, const Picture&) {
    // The middle and radius of the ball; cord, mirrors, sparkles and cap are all placed from
    // these. The cord ends at the top of the ball, y = 43.
    constexpr double x = 663, y = 72, radius = 29;
    c.draw(line({{x, 0}, {x, y - radius}}), palette::outline, 4);
    Shape ball = circle(x, y, radius);
    c.glow(ball, faded(palette::lemon, 0.35), 18);
    c.body(ball, ink(0xB8C4DC), {.line = 3.2, .depth = 4});
    c.inside(ball, [&] {
        constexpr Ink kMirrors[] = {ink(0xE8F4FF), ink(0x9AB0D8), ink(0xF6B8D8), ink(0xFFF0B0), ink(0xA8E4E8)};
        Dice dice(7);
        // Nine rows, from -72 to 72 degrees. The sine gives a row's height on the ball, and
        // Pythagoras half the width of the ball there: the middle row reaches 29, the outermost
        // ones about 9.
        for (int row = 0; row < 9; ++row) {
            // Rows and columns are narrower towards the rim.
            const double high = std::sin((row - 4) * M_PI / 10) * radius,
                         reach = std::sqrt(radius * radius - high * high);
            for (int column = -4; column <= 4; ++column) {
                const double middle = std::sin(column * M_PI / 10) * reach;
                // Mirrors shrink towards the rim as if they were turning away: in the middle row
                // the width falls from 8.1 at the centre to 2.5 at the outer columns, and the
                // height from 8 in the middle row to 3.2 in the outer rows.
                const double wide = std::cos(column * M_PI / 10) * reach * 0.28, tall = 8 * std::cos((row - 4) * 0.29);
                // The cast cuts the dice's number down to an index from 0 to 4. The upper limit
                // must stay below 5, the number of mirror colours.
                c.fill(box(x + middle - wide / 2, y + high - tall / 2, wide, tall, 1),
                       kMirrors[int(dice.between(0, 4.99))]);
            }
        }
    });
    c.draw(ball, palette::outline, 3.2);
    for (const auto& [at, size] : {std::pair<Point, double>{{x - 16, y - 18}, 12}, {{x + 20, y + 8}, 8}})
        c.fill(star(at.x, at.y, size, size / 4, 4), palette::white);
    // The cap comes last and covers the place where the cord meets the ball.
    c.body(box(x - 8, y - radius - 6, 16, 10, 3), palette::steelDark, {.line = 2.6, .depth = 1.5});
});

}  // namespace art
