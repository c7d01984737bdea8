// Decoration that the player buys or is given: signs, posters, cats, music, keepsakes.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
using Draw = void (*)(Canvas&);

// Puts a thing at x, y, which is 0, 0 for `draw`: the foot of whatever stands there, the middle of the neon sign.
Painter::Paint standing(double x, double y, Draw draw) {
    // The returned lambda outlives this call, so it copies `x`, `y` and `draw`. `Draw` is a plain
    // function pointer: only lambdas without captures fit, and they never see the Picture.
    // Anything that depends on `p.step()` therefore spells out the full lambda, as `tvNews` does.
    // Heights grow downwards, so what stands on the floor is drawn at negative y.
    return [=](Canvas& c, const Picture&) { c.at(x, y, 1, 0, [&] { draw(c); }); };
}
// Hangs a thing up at x, y: `draw` paints it around 0, 0. The places leave room for everything that can hang on the
// walls at the same time.
Painter::Paint hung(double x, double y, double size, Draw draw) {
    // The scale sits inside the hanging, so a new `size` shrinks or grows the drawing around its
    // own 0, 0 and leaves the place on the wall alone.
    return [=](Canvas& c, const Picture&) { hungOnWall(c, x, y, [&] { c.at(0, 0, size, 0, [&] { draw(c); }); }); };
}

// Flat ellipse under a standing thing, a little to the right of its foot. A reach of 34 gives
// half-axes of 34 and 8.16. Call it first, or the shadow lies over the thing.
void floorShadow(Canvas& c, double reach) {
    c.shadow(ellipse(4, 0, reach, reach * 0.24), 0, 0, 6, 0.32);
}

// A plank with two mirrored brackets, drawn first so that the plank covers their tops. The plank
// runs from y - 4 to y + 5, so things stand on y - 4. For width 100 and y 40 the top is at 36, and
// the brackets run from 34 to 22 on either side and reach down to 56.
void board(Canvas& c, double width, double y) {
    for (double side : {-1.0, 1.0})
        c.body(polygon({{side * width * 0.34, y}, {side * width * 0.34, y + 16}, {side * width * 0.22, y}}, 1),
               palette::woodDark, {.line = 2.4, .depth = 1.5});
    c.body(box(-width / 2, y - 4, width, 9, 2), palette::wood, {.line = 3, .depth = 2});
}

// The sheet covers -45 to 45 across and -60 to 60 down, with a pin in each upper corner. It is
// opaque, so a poster calls this before it paints its motif.
void posterPaper(Canvas& c, Ink paper) {
    c.body(box(-45, -60, 90, 120, 3), paper, {.line = 3, .depth = 3});
    for (double x : {-38.0, 38.0}) c.fill(circle(x, -53, 2.4), palette::alert);
}
}  // namespace

static const Painter openSign("Interior Sprites", "opensign_neon", standing(512, 90, [](Canvas& c) {
                                  // The cords end at -28, two units below the top edge of the
                                  // panel at -30, so the panel drawn next hides their ends.
                                  for (double x : {-40.0, 40.0})
                                      c.draw(line({{x, -56}, {x, -28}}), palette::outline, 2.4);
                                  c.body(box(-55, -30, 110, 60, 14), ink(0x2E2440),
                                         {.line = 3, .light = 0.2, .depth = 3});
                                  Shape tube = box(-47, -22, 94, 44, 10);
                                  // The neon is three layers of one shape: a soft glow, a wide
                                  // half-clear stroke, then a thin, nearly white core. The core
                                  // has to come last to look lit.
                                  c.glow(tube, faded(ink(0x5AD8FF), 0.12), 6);
                                  c.draw(tube, faded(ink(0x5AD8FF), 0.5), 7);
                                  c.draw(tube, ink(0xD8F8FF), 2.6);
                                  // This glow lies behind the word, so it goes down before the
                                  // letters.
                                  c.glow(box(-34, -6, 68, 12, 6), faded(ink(0xFF5A7A), 0.35), 14);
                                  c.write("OPEN", 0, 0,
                                          {.size = 33, .ink = ink(0xFFE8EC), .line = 2.4, .outline = ink(0xFF4A6E)});
                              }));

static const Painter pepperoniPoster("Interior Sprites", "poster_pepperoni",
                                     hung(firstPicture.x, firstPicture.y, 0.76, [](Canvas& c) {
                                         posterPaper(c, ink(0xFFE6A8));
                                         c.at(0, -8, 1, 0, [&] { wholePizza(c, 35, "pe", 7); });
                                         // Comparing with 0 is exact here, because the values come
                                         // straight from the list. The middle heart gets 20 by 18,
                                         // the outer two 14 by 12.
                                         for (double x : {-22.0, 0.0, 22.0})
                                             c.fill(heart(x, 42, x == 0 ? 20 : 14, x == 0 ? 18 : 12), palette::tomato);
                                     }));

static const Painter slicePoster(
    "Interior Sprites", "poster_slice", hung(secondPicture.x, secondPicture.y, 0.85, [](Canvas& c) {
        posterPaper(c, ink(0x5B86C0));
        // The stars go first, so that the white shapes and the slice may cover them.
        for (Point at : {Point{-28, -38}, Point{30, -20}, Point{-32, 12}, Point{26, 40}, Point{6, -48}})
            c.fill(star(at.x, at.y, 6, 2, 4), palette::lemon);
        // One outline serves both sides, as `side` flips its x. The inner ends at 12 from the
        // middle disappear behind the slice, which is painted afterwards.
        for (double side : {-1.0, 1.0})
            c.body(blob({{side * 12, -8}, {side * 36, -26}, {side * 38, -8}, {side * 26, 4}}), palette::white,
                   {.line = 2.4, .depth = 2});
        c.at(0, 6, 1, 14, [&] { pizzaSlice(c, 56); });
    }));

static const Painter cactus(
    "Interior Sprites", "plant_flatcacti", standing(300, 330, [](Canvas& c) {
        floorShadow(c, 34);
        // Paints one pad with five short spines. The spines are placed as fractions of the
        // half-axes, so they spread with the pad's size: for the big pad, -0.4 and -0.35 give -7.2
        // and -69.8. Only the ellipse is turned; the spines keep their slant on every pad.
        auto pad = [&](double x, double y, double w, double h, double turn) {
            Shape one = ellipse(x, y, w, h).turned(turn);
            c.body(one, Fill::downwards(one, ink(0x8CC46A), ink(0x5E9A4E)), {.line = 2.8, .depth = 3});
            for (Point at : {Point{-0.4, -0.35}, Point{0.4, -0.3}, Point{0, 0.1}, Point{-0.4, 0.5}, Point{0.4, 0.5}})
                c.draw(line({{x + at.x * w - 1.5, y + at.y * h - 2}, {x + at.x * w + 1.5, y + at.y * h + 1}}),
                       palette::cream, 1.8);
        };
        // The big pad goes first, and the smaller ones overlap it where they grow out.
        pad(0, -60, 18, 28, 0);
        pad(-22, -84, 11, 17, -28);
        pad(20, -90, 13, 19, 24);
        pad(-2, -102, 10, 14, -4);
        c.body(circle(24, -111, 5), palette::pink, {.line = 2, .depth = 1.5});
        // The pot must follow the pads: the big one reaches down to -60 + 28 = -32, and the pot
        // from -34 with its rim from -41 hides that end. The rim comes last to cover the pot's
        // upper edge.
        c.body(polygon({{-25, -34}, {25, -34}, {18, 0}, {-18, 0}}, 4), ink(0xC56F46), {.line = 3, .depth = 4});
        c.body(box(-29, -41, 58, 12, 4), ink(0xD98A5E), {.line = 3, .depth = 3});
    }));

static const Painter easel("Interior Sprites", "object_easel", standing(60, 470, [](Canvas& c) {
                               floorShadow(c, 56);
                               // The first pair names its type so that the compiler can work out
                               // the list's type; the others may then be bare braces. The middle
                               // leg comes first, so the two outer legs cross in front of it.
                               for (const auto& [from, to] : {std::pair<Point, Point>{{0, -170}, {4, -10}},
                                                              {{-4, -172}, {-46, 4}},
                                                              {{4, -172}, {50, 4}}}) {
                                   // The dark stroke is 11 wide and the wood over it 6, which
                                   // leaves an outline of 2.5 on each side.
                                   c.draw(line({from, to}), palette::outline, 11);
                                   c.draw(line({from, to}), palette::wood, 6);
                               }
                               c.body(box(-48, -44, 98, 9, 3), palette::wood, {.line = 3, .depth = 2});
                               // The sheet ends at -146 + 102 = -44, exactly the top of the ledge
                               // drawn before it. Move one and the other has to follow.
                               c.body(box(-44, -146, 90, 102, 3), ink(0xFFFAEC), {.line = 3.2, .depth = 4});
                               // Half of the masterpiece is still a pencil sketch.
                               c.inside(box(-42, -144, 44, 98),
                                        [&] { c.at(1, -95, 1, 0, [&] { wholePizza(c, 37, "pe", 8); }); });
                               // The painted part is clipped at x = -42 + 44 = 2, just past the
                               // pizza's middle at x = 1. The dashed arc shares that middle, so
                               // move both together or the sketch no longer continues the
                               // painting.
                               c.draw(arc(1, -95, 36, 0, 180), faded(palette::outline, 0.6), 2, {6, 5});
                               for (Point at : {Point{16, -110}, Point{20, -82}})
                                   c.draw(circle(at.x, at.y, 7), faded(palette::outline, 0.5), 1.8, {4, 4});
                               c.body(ellipse(22, -34, 19, 10).turned(-12), ink(0xE7B877), {.line = 2.6, .depth = 2});
                               constexpr Ink kDabs[] = {palette::tomato, palette::gold, palette::leaf, palette::blue};
                               // Each dab moves 7 right and 1.2 up, from 12, -35 to 33, -38.6, to
                               // follow the tilt of the ellipse beneath. The loop's 4 must match
                               // the number of colours.
                               for (int i = 0; i < 4; ++i) c.fill(circle(12 + i * 7, -35 - i * 1.2, 2.8), kDabs[i]);
                           }));

static const Painter jukebox("Interior Sprites", "object_jukebox", standing(960, 470, [](Canvas& c) {
                                 floorShadow(c, 58);
                                 // The cabinet's outline, drawn in by `in` at the sides while the
                                 // foot stays at 0. The crown moves only three quarters as far,
                                 // since the curve's ends stay at -112: it peaks at -164.5 for an
                                 // inset of 0 and at -146.5 for 24.
                                 auto arch = [](double in) {
                                     return Shape()
                                         .moveTo({-52 + in, 0})
                                         .lineTo({-52 + in, -112})
                                         .curveTo({-52 + in, -182 + in}, {52 - in, -182 + in}, {52 - in, -112})
                                         .lineTo({52 - in, 0})
                                         .close();
                                 };
                                 c.body(arch(0), ink(0x8A3A3A), {.line = 3.6, .depth = 6});
                                 constexpr Ink kTubes[] = {ink(0xFFB63F), ink(0xFF6A5A), ink(0x6FD0D8)};
                                 // The insets are 7, 13 and 19. Dark strokes of 6.4 at a distance
                                 // of 6 just overlap, so no cabinet colour shows between the tubes
                                 // at the sides, and the last one ends at 22.2, short of the front
                                 // at 24.
                                 for (int i = 0; i < 3; ++i) {
                                     c.draw(arch(7 + i * 6.0), palette::outline, 6.4);
                                     c.draw(arch(7 + i * 6.0), kTubes[i], 3.8);
                                 }
                                 Shape front = arch(24);
                                 c.body(front, Fill::downwards(front, ink(0xFFF0B8), ink(0xF6B95A)),
                                        {.line = 3, .shade = 0.1, .light = 0, .depth = 3});
                                 // Everything on the front is clipped to it, so parts may be wider
                                 // than the opening: the cream panel reaches 30 to each side, the
                                 // front only 28.
                                 c.inside(front, [&] {
                                     for (int i = 0; i < 3; ++i)
                                         c.body(ellipse(-14 + i * 14.0, -110, 13, 5), ink(0x3A3040),
                                                {.line = 2, .light = 0.3, .depth = 1});
                                     c.body(box(-30, -98, 60, 20, 2), palette::cream, {.line = 2.4, .depth = 2});
                                     // Five labels, blue at both ends. The last starts at 16.6 and
                                     // ends at 23.6, so all of them stay on the panel.
                                     for (int i = 0; i < 5; ++i)
                                         c.fill(box(-25 + i * 10.4, -93, 7, 10, 1),
                                                i % 2 ? palette::tomato : palette::blue);
                                     // Seven bars from -24 to 24; the limit of 28 only has to lie
                                     // between 24 and 32.
                                     for (double x = -24; x < 28; x += 8)
                                         c.draw(line({{x, -66}, {x, -12}}), faded(palette::outline, 0.55), 3);
                                 });
                                 // The clipped cream panel has painted over the inner half of the
                                 // front's outline, so the line is drawn again.
                                 c.draw(front, palette::outline, 3);
                                 c.body(circle(0, -40, 13), palette::gold, {.line = 2.8, .depth = 2.5});
                                 c.draw(line({{-2, -35}, {-2, -46}, {5, -48}, {5, -38}}), palette::outline, 2.4);
                                 // The foot bar comes last and covers the open lower ends of the
                                 // cabinet, the tubes and the front.
                                 c.body(box(-56, -8, 112, 10, 3), palette::steel, {.line = 3.2, .depth = 2});
                             }));

namespace {
// Shared by the set and its programmes, which are separate pictures. Both must use the same place
// and scale, or the picture slips out of its frame.
constexpr Point kScreen{953, 226};
constexpr double kScreenSize = 0.74;

// Paints a programme into the screen of `tv`, hung and scaled the same way but clipped to the
// glass. It takes a std::function because the programmes capture their Picture, which `hung` can't
// accept. The clip box repeats the dark screen box in `tv`, so change both together.
void television(Canvas& c, const std::function<void()>& picture) {
    hungOnWall(c, kScreen.x, kScreen.y,
               [&] { c.at(0, 0, kScreenSize, 0, [&] { c.inside(box(-62, -38, 124, 76, 5), picture); }); });
}
}  // namespace

static const Painter tv("Interior Sprites", "tv_wall", hung(kScreen.x, kScreen.y, kScreenSize, [](Canvas& c) {
                            c.body(box(-70, -45, 140, 90, 9), ink(0x3E3848), {.line = 3.6, .light = 0.3, .depth = 4});
                            c.body(box(-62, -38, 124, 76, 5), ink(0x221C2C), {.line = 2.6, .shade = 0, .light = 0});
                            // The small light sits in the strip between the screen's lower edge at
                            // 38 and the edge of the case at 45.
                            c.fill(circle(60, 41, 2), palette::alert);
                        }));

static const Painter tvNews("Interior Sprites", "tv_wall_news0?", [](Canvas& c, const Picture& p) {
    television(c, [&] {
        // Two units larger than the screen on every side, so the clip cuts it and no dark edge is
        // left.
        Shape back = box(-64, -40, 128, 80);
        c.fill(back, Fill::downwards(back, ink(0x5BA8D8), ink(0x2F6FA8)));
        c.body(box(14, -32, 42, 32, 3), palette::cream, {.line = 2, .depth = 2});
        c.at(35, -16, 1, 0, [&] { pizzaSlice(c, 24); });
        Townsperson reader{.hair = ink(0x5A3524), .top = ink(0x3F4F86)};
        // The feeling is the only thing that changes between the steps: the reader cheers at step
        // 2 and is shy at every other.
        reader.feeling = p.step() == 2 ? Townsperson::Feeling::Cheering : Townsperson::Feeling::Shy;
        c.at(-22, 38, 1.05, 0, [&] { townspersonBust(c, reader); });
        // The bust stands at 38, the lower edge of the screen; the red band from 24 downwards goes
        // over it like a caption, so it must come after.
        c.fill(box(-64, 24, 128, 16), palette::tomato);
        c.draw(line({{-54, 29}, {50, 29}}), palette::white, 3);
        c.draw(line({{-54, 35}, {18, 35}}), palette::white, 3);
        // The reflection in the glass goes over everything else. Its corners reach out to -90, and
        // the clip at -62 cuts off the rest.
        c.fill(polygon({{-60, -40}, {-20, -40}, {-50, 40}, {-90, 40}}), faded(palette::white, 0.14));
    });
});

static const Painter tvNoise("Interior Sprites", "tv_wall_noid0?", [](Canvas& c, const Picture& p) {
    television(c, [&] {
        // The seed depends on the step alone, 0, 31, 62 and so on, so each step has its own
        // pattern, whatever was painted before.
        Dice dice(unsigned(p.step()) * 31);
        // 42 by 26 squares cover -63 to 63.2 and -39 to 39.2, just more than the screen. They are
        // 3.2 wide at a distance of 3, and the overlap keeps seams from showing.
        for (int y = 0; y < 26; ++y) {
            for (int x = 0; x < 42; ++x) {
                double grey = dice.between(0.25, 0.95);
                // The touch of blue stays in range because grey ends at 0.95, which makes 0.98 at
                // most.
                c.fill(box(-63 + x * 3.0, -39 + y * 3.0, 3.2, 3.2), Ink{grey, grey, grey + 0.03});
            }
        }
    });
});

static const Painter catClock(
    "Interior Sprites", "cat_clock", hung(42, 146, 0.66, [](Canvas& c) {
        Ink black = ink(0x463A50);
        // The tail starts at 40, inside the body that ends at 47, and is drawn first so that it
        // hangs out from behind.
        Shape tail = curve({{6, 40}, {14, 56}, {4, 68}, {12, 80}});
        c.draw(tail, palette::outline, 11);
        c.draw(tail, black, 6);
        c.body(ellipse(0, 18, 27, 29), black, {.line = 3, .light = 0.25, .depth = 4});
        // Ears before head: the head's ellipse covers their lower corners.
        for (double side : {-1.0, 1.0}) {
            c.body(polygon({{side * 6, -42}, {side * 23, -56}, {side * 26, -28}}, 3), black,
                   {.line = 3, .light = 0.25, .depth = 2});
            c.fill(polygon({{side * 12, -42}, {side * 20, -48}, {side * 22, -34}}, 2), palette::pink);
        }
        c.body(ellipse(0, -22, 28, 22), black, {.line = 3, .light = 0.25, .depth = 4});
        for (double side : {-1.0, 1.0}) {
            c.body(ellipse(side * 11, -24, 8, 8.5), palette::white, {.line = 2.2, .shade = 0, .light = 0});
            // The pupils move by +3 on both sides rather than being mirrored, so both eyes look
            // the same way.
            c.fill(circle(side * 11 + 3, -23, 3.6), palette::outline);
        }
        c.fill(ellipse(0, -14, 3, 2.2), palette::pink);
        c.draw(curve({{-6, -9}, {-3, -7}, {0, -10}, {3, -7}, {6, -9}}), palette::cream, 1.8);
        c.body(circle(0, 19, 19), palette::cream, {.line = 2.8, .depth = 2});
        // Twelve marks, 30 degrees apart. Every third one, at i = 0, 3, 6 and 9, is larger.
        for (int i = 0; i < 12; ++i) {
            Point at = around(0, 19, 15, i * 30.0);
            c.fill(circle(at.x, at.y, i % 3 ? 1 : 1.8), palette::outline);
        }
        // The hands are painted at fixed angles, so this clock shows the same time whatever the
        // day's clock says.
        c.draw(line({{0, 19}, around(0, 19, 9, -50)}), palette::outline, 3);
        c.draw(line({{0, 19}, around(0, 19, 13, 60)}), palette::tomato, 2.2);
    }));

// The shelf follows the wall, the cat lies as level as cats do.
static const Painter catShelf("Interior Sprites", "cat_shelf", [](Canvas& c, const Picture&) {
    // Plain `at` instead of `hung`, because only the shelf may slope. Its slope is drawn into its
    // own points, and the cat on it stays level.
    c.at(858, 244, 0.92, 0, [&] {
        // Along the wall the shelf goes 48 right and 34 down, and `deep` takes it straight to the
        // left into the room. Brackets, plank and edge line all follow from these three values.
        constexpr Point back{-2, -26}, front{46, 8};  // where the shelf meets the wall
        constexpr double deep = 62;
        for (Point at : {back, front})
            c.body(polygon({{at.x - deep * 0.7, at.y + 4}, {at.x, at.y + 4}, {at.x, at.y + 24}}, 1), palette::woodDark,
                   {.line = 2.4, .depth = 1.5});
        c.body(polygon({{back.x - deep, back.y},
                        back,
                        front,
                        {front.x, front.y + 8},
                        {front.x - deep, front.y + 8},
                        {back.x - deep, back.y + 8}},
                       1),
               palette::wood, {.line = 3, .depth = 2});
        // Separates the top of the plank from its 8 high edge towards the room.
        c.draw(line({{back.x - deep, back.y}, {front.x - deep, front.y}}), palette::outline, 2);
        c.at(-6, -22, 0.92, 0, [&] {
            Ink fur = ink(0xF0A050);
            c.body(blob({{-40, 20}, {-36, -2}, {-6, -16}, {26, -10}, {42, 8}, {40, 20}}), fur, {.line = 3, .depth = 5});
            for (double x : {-4.0, 8.0, 20.0}) c.draw(curve({{x, -14}, {x + 4, -6}, {x + 3, 2}}), ink(0xB9692E), 4);
            // The tail follows the body, since it hangs down in front of it and on past the shelf.
            Shape tail = curve({{38, 14}, {46, 30}, {36, 44}, {42, 54}});
            c.draw(tail, palette::outline, 13);
            c.draw(tail, fur, 8);
            for (double side : {-1.0, 1.0})
                c.body(polygon({{-26 + side * 6, -10}, {-26 + side * 18, -22}, {-26 + side * 20, 0}}, 3), fur,
                       {.line = 2.8, .depth = 2});
            // The head covers the feet of the ears and the front of the body, so both have to be
            // there already.
            c.body(ellipse(-26, 4, 21, 16), fur, {.line = 3, .depth = 4});
            for (double side : {-1.0, 1.0}) c.draw(arc(-26 + side * 9, 0, 4, 100, 260), palette::outline, 2.4);
            c.fill(ellipse(-26, 7, 2.6, 2), ink(0xD8606A));
            // The second letter is larger and further up, so that the two seem to drift away.
            c.write("z", 4, -30, {.size = 18, .ink = palette::cream, .line = 2.4, .outline = palette::outline});
            c.write("z", 18, -44, {.size = 24, .ink = palette::cream, .line = 2.4, .outline = palette::outline});
        });
    });
});

// The cup hangs below the day's clock and above the customers' heads.
static const Painter cup("Interior Sprites", "derovoz_cup", hung(166, 106, 0.8, [](Canvas& c) {
                             board(c, 100, 40);
                             // The pole ends at 38, within the plank that spans 36 to 45, and
                             // being drawn later it stands in front of the board.
                             c.draw(line({{26, 38}, {26, -24}}), palette::outline, 6);
                             c.draw(line({{26, 38}, {26, -24}}), palette::woodLight, 2.8);
                             c.body(blob({{27, -24}, {40, -20}, {54, -25}, {53, 0}, {40, 4}, {27, 1}}), palette::tomato,
                                    {.line = 2.8, .depth = 3});
                             c.at(40, -10, 1, 0, [&] { pizzaSlice(c, 16); });
                             // The trophy is the picture of that name from the UI sprites, so a
                             // rename there has to be repeated here.
                             thumbnail(c, "UI Sprites", "ui/derovoz_win_cup", -14, 0, 60, 72);
                         }));

static const Painter plaque("Interior Sprites", "dorere_plaque", hung(88, 96, 0.56, [](Canvas& c) {
                                c.body(box(-48, -34, 96, 68, 6), ink(0x8A5230), {.line = 3.2, .depth = 4});
                                metal(c, box(-38, -25, 76, 50, 4), palette::gold, {.line = 2.6, .depth = 3});
                                // Wheels first: the strokes that follow run to their middles at
                                // -16 and 14 and must lie on top.
                                for (double x : {-16.0, 14.0}) c.draw(circle(x, 5, 5.4), palette::outline, 3);
                                c.draw(curve({{-16, 4}, {-12, -7}, {2, -4}, {9, -2}}), palette::outline, 4);
                                c.draw(line({{14, 4}, {9, -16}, {15, -17}}), palette::outline, 3);
                                c.fill(box(-24, -19, 17, 13, 2), palette::tomato);
                                c.draw(line({{-26, 17}, {26, 17}}), faded(palette::outline, 0.7), 2.4);
                            }));

// Drawn at full size, with the foot at about 0; the painter below shrinks it to 0.66. The order
// builds it from back to front: legs, body, ears, head, snout. Each part hides the joint of the
// one before.
static void goldenPig(Canvas& c) {
    floorShadow(c, 42);
    Ink gold = ink(0xF8C24A);
    for (double x : {-20.0, 18.0}) c.body(box(x - 7, -14, 15, 15, 4), ink(0xE0A030), {.line = 2.8, .depth = 2});
    c.body(ellipse(0, -32, 38, 27), Fill::downwards(ellipse(0, -32, 38, 27), ink(0xFFDC7A), gold),
           {.line = 3, .depth = 5});
    c.gloss(-14, -50, 22, 8, -20, 0.8);
    // The tail starts at 37, -38, right on the edge of the body.
    c.draw(curve({{37, -38}, {46, -44}, {42, -52}, {49, -50}}), palette::outline, 4.6);
    for (double side : {-1.0, 1.0})
        c.body(polygon({{-20 + side * 6, -56}, {-20 + side * 18, -68}, {-20 + side * 19, -48}}, 3), gold,
               {.line = 2.6, .depth = 2});
    c.body(circle(-20, -40, 20), gold, {.line = 3, .depth = 4});
    c.body(ellipse(-22, -34, 9, 7), ink(0xFFE08A), {.line = 2.4, .depth = 1.5});
    for (double side : {-1.0, 1.0}) {
        c.fill(ellipse(-22 + side * 3, -34, 1.6, 2.4), palette::outline);
        c.fill(circle(-20 + side * 9, -46, 2.2), palette::outline);
    }
    c.body(circle(12, -28, 10), palette::tomato, {.line = 2.4, .depth = 2});
    c.draw(circle(12, -28, 5.6), ink(0xFFDC7A), 2.2);
}
// Small enough to stand on the floor in front of a table.
static const Painter pig("Interior Sprites", "gold_pig",
                         standing(720, 325, [](Canvas& c) { c.at(0, 0, 0.66, 0, [&] { goldenPig(c); }); }));

static const Painter record(
    "Interior Sprites", "band_vinyl", hung(44, 232, 0.6, [](Canvas& c) {
        c.body(box(-42, -42, 84, 84, 4), ink(0xC98A4B), {.line = 3.2, .depth = 4});
        c.body(box(-34, -34, 68, 68, 2), ink(0xF4E8D4), {.line = 2.4, .shade = 0.12, .light = 0});
        c.body(circle(0, 0, 30), ink(0x3A3040), {.line = 2.6, .light = 0.2, .depth = 3});
        // The grooves lie between the label's radius of 10 and the rim at 30.
        for (double r : {25.0, 20.0, 15.0}) c.draw(circle(0, 0, r), faded(palette::white, 0.16), 1.4);
        c.body(circle(0, 0, 10), palette::tomato, {.line = 2, .depth = 1.5});
        c.fill(circle(0, 0, 2), palette::cream);
        // The gold scribble runs off the disc onto the paper but ends at 31, inside the paper's
        // edge at 34.
        c.draw(curve({{4, 26}, {10, 18}, {14, 28}, {20, 16}, {26, 25}, {31, 18}}), palette::gold, 2.6);
    }));

static const Painter hearts("Interior Sprites", "door_hearts", [](Canvas& c, const Picture&) {
    constexpr int kHearts = 13;
    // Gives the point of the cord at a share from 0 to 1 of its length across. It hangs in four
    // bows: `fmod` gives the place within a bow, and the sine the sag. A share of 0.125 is the
    // middle of the first bow, at 320, 53; 0.25 is a hook, at 384, 38.
    auto at = [](double share) {
        return Point{256 + share * 512, 38 + 15 * std::sin(std::fmod(share * 4, 1.0) * M_PI)};
    };
    std::vector<Point> cord;
    // Eight steps to a bow put a point at practically every hook and every lowest place. The
    // 0.9999 keeps the last point inside the fourth bow instead of wrapping to a fifth.
    for (int i = 0; i <= 32; ++i) cord.push_back(at(i / 32.0 * 0.9999));
    c.draw(curve(cord), palette::outline, 4);
    c.draw(curve(cord), palette::pink, 1.8);
    for (int i = 0; i < kHearts; ++i) {
        // Each heart takes the middle of its thirteenth, so half a gap is left at both ends. The
        // seventh has a share of 0.5 and hangs at the middle hook, 512, 38. The hearts are 27 wide
        // at a distance of about 39, so they don't touch.
        Point here = at((i + 0.5) / kHearts);
        c.body(heart(here.x, here.y + 13, 27, 25), i % 2 ? ink(0xF0708A) : palette::tomato, {.line = 2.6, .depth = 3});
        c.gloss(here.x - 6, here.y + 8, 7, 4);
    }
});

static const Painter heartLights("Interior Sprites", "heart_lights", [](Canvas& c, const Picture&) {
    // The same kind of cord as in `hearts`, but with three bows that sag by 20, from 3 down to 23.
    auto at = [](double share) {
        return Point{250 + share * 524, 3 + 20 * std::sin(std::fmod(share * 3, 1.0) * M_PI)};
    };
    std::vector<Point> cord;
    for (int i = 0; i <= 36; ++i) cord.push_back(at(i / 36.0 * 0.9999));
    c.draw(curve(cord), ink(0x5A3040), 3);
    // Eighteen lamps make six to a bow, so each bow is hung alike. The first has a share of 1/36
    // and hangs at about 265, 8. The three colours take turns, which gives every bow the same
    // order too.
    for (int i = 0; i < 18; ++i) {
        Point here = at((i + 0.5) / 18);
        Ink colour = i % 3 == 0 ? ink(0xFF6A8A) : i % 3 == 1 ? ink(0xFFB0C0) : ink(0xFF8A5A);
        Shape lamp = heart(here.x, here.y + 10, 17, 16);
        // The glow goes beneath the lamp, whose own colour is made lighter so that it looks like
        // the source of the light.
        c.glow(lamp, faded(colour, 0.5), 11);
        c.body(lamp, lighter(colour, 0.4), {.line = 2, .light = 0.6, .depth = 2});
    }
});

}  // namespace art
