// The cookbook: its page, and each topping as it comes from the market.

#include "Motifs/Dough.h"
#include "Motifs/Signs.h"
#include "Motifs/Toppings.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Returns a painter that sets a single topping in the middle at 40, 40. The closure outlives this
// call, so it copies its values with [=]. For the code that copies only the pointer, so pass a
// string literal, as the painters below do.
Painter::Paint one(const char* code, double scale, double turn = 0) {
    return [=](Canvas& c, const Picture&) { c.at(40, 40, scale, turn, [&] { topping(c, code, 1); }); };
}
}  // namespace

// Paints back to front: cover, page edges, sheet, stains, then the line at the right. Each layer
// hides part of the one before, so the order matters.
static const Painter page("RecipeBook", "RecipeBook/background", [](Canvas& c, const Picture&) {
    double width = c.width(), height = c.height();
    // Starting at 3 and width + 40 wide, the cover runs past the right edge of the canvas. Only
    // its left corners and left outline show, as on the left half of an open book.
    Shape cover = box(3, 3, width + 40, height - 6, 26);
    c.body(cover, Fill::downwards(cover, ink(0x9A5A34), ink(0x7A4226)), {.line = 5, .depth = 7});
    // Counts down so that the lowest leaf is painted first. For i = 3 the box starts at 16, 29 and
    // for i = 1 at 20, 23, which leaves a thin strip of each showing left of and below the sheet
    // at 24, 19.
    for (int i = 3; i > 0; --i)
        c.body(box(22 - i * 2, 20 + i * 3, width, height - 42, 12), ink(0xE8CFA2),
               {.line = 2, .shade = 0, .light = 0, .outline = ink(0xA87850)});
    Shape sheet = box(24, 19, width + 20, height - 42, 12);
    c.body(sheet, Fill::along({24, 0}, {width, 0}, {ink(0xFFF6E0), ink(0xFFF3DC), ink(0xFBE9C8), ink(0xE6C99C)}),
           {.line = 3, .shade = 0, .light = 0});
    c.inside(sheet, [&] {
        // The stains have fixed positions, while the sheet follows the canvas size. Clipping to
        // the sheet keeps them off the cover and the leaf edges.
        for (Point at : {Point{64, 590}, Point{410, 66}, Point{392, 604}}) {
            c.fill(circle(at.x, at.y, 17).wobbly(4, 3, 12), faded(palette::crust, 0.16));
            // Uses the same wobble arguments as the fill above, so that the rim follows the
            // stain's edge. Change both together.
            c.draw(circle(at.x, at.y, 17).wobbly(4, 3, 12), faded(palette::crust, 0.2), 2);
        }
    });
    // Centred 1.5 from the edge and 3 wide, the stroke covers exactly the last 3 units of the
    // canvas.
    c.draw(line({{width - 1.5, 20}, {width - 1.5, height - 24}}), faded(ink(0x8A5A3C), 0.55), 3);
});

static const Painter banner("RecipeBook", "RecipeBook/banner", [](Canvas& c, const Picture&) {
    // Draws one ribbon tail twice, with side = -1 mirroring it about x = 153, the middle of the
    // band from 26 to 280. The local x of 104 to 150 lands on 257 to 303 and on 3 to 49.
    for (double side : {-1.0, 1.0}) {
        c.at(153, 0, side, 1, 0, [&] {
            c.body(polygon({{104, 22}, {150, 22}, {138, 47}, {150, 74}, {104, 74}}, 3), ink(0xC24A72), {.depth = 4});
            // The dark triangle is the fold between tail and band. It starts at y = 66, just under
            // the band's ends at 65.
            c.fill(polygon({{104, 66}, {126, 66}, {104, 77}}), palette::outline);
        });
    }
    // The lower edge is the upper one moved down by 56, so the band keeps its height while it
    // arches. It is painted after the tails to cover their inner ends.
    Shape band = Shape()
                     .moveTo({26, 9})
                     .curveTo({100, 3}, {206, 3}, {280, 9})
                     .lineTo({280, 65})
                     .curveTo({206, 59}, {100, 59}, {26, 65})
                     .close();
    c.body(band, Fill::downwards(band, ink(0xF58AA6), ink(0xE0638A)), {.line = 3.5, .depth = 5});
});

static const Painter divider("RecipeBook", "RecipeBook/line", [](Canvas& c, const Picture&) {
    c.draw(curve({{4, 3}, {100, 2.2}, {190, 3.6}, {280, 2.4}, {376, 3}}), ink(0xA87850), 2.8);
});

static const Painter news("RecipeBook", "RecipeBook/notification",
                          [](Canvas& c, const Picture&) { badge(c, 20, 20, 19); });
static const Painter greyDot("RecipeBook", "RecipeBook/page_dot_grey",
                             [](Canvas& c, const Picture&) { c.fill(circle(8, 8, 6), ink(0xC9B8A4)); });
// Has the same centre as the grey dot, 8, 8, so one can take the other's place without a shift.
static const Painter pinkDot("RecipeBook", "RecipeBook/page_dot_pink", [](Canvas& c, const Picture&) {
    c.body(circle(8, 8, 6.5), ink(0xE0638A), {.line = 2, .depth = 1.5});
});

static const Painter dotted("RecipeBook", "RecipeBook/pink_circle_dotted", [](Canvas& c, const Picture&) {
    // A dash of 0.1 and a gap of 11.3 turn the stroke into dots. The path is about 226 long, which
    // gives some twenty of them.
    c.draw(circle(40, 40, 36), ink(0xE58AA6), 4, {0.1, 11.3});
});
static const Painter full("RecipeBook", "RecipeBook/pink_circle_full", [](Canvas& c, const Picture&) {
    c.fill(circle(40, 40, 38), ink(0xF9C9D2));
    // At radius 37 and 3.4 wide, the stroke spans 35.3 to 38.7 and so covers the rim of the fill
    // at 38.
    c.draw(circle(40, 40, 37), ink(0xE58AA6), 3.4);
});

static const Painter chosen("RecipeBook", "RecipeBook/pizza_green_outline", [](Canvas& c, const Picture&) {
    // Cutting out the inner circle leaves a ring 4 wide, so the glow comes from the rim and not
    // from a full disc over the middle.
    c.glow(circle(73, 73, 66).without(circle(73, 73, 62)), faded(ink(0x9BE05A), 0.7), 4);
    c.draw(circle(73, 73, 67), ink(0x6CC23A), 6);
    // The pale line runs from 66 to 68, inside the green one from 64 to 70, so green stays visible
    // on both sides.
    c.draw(circle(73, 73, 67), ink(0xC4F58A), 2);
});

static const Painter unknown("RecipeBook", "RecipeBook/pizza_unlocked", [](Canvas& c, const Picture&) {
    c.fill(circle(130, 130, 126), ink(0xDDCDB8));
    c.draw(circle(130, 130, 125), ink(0xA8988A), 5);
    c.fill(circle(130, 130, 104).wobbly(4, 3, 30), ink(0xC9B8A4));
    // Each line is a full diameter, so four of them at 0, 45, 90 and 135 degrees make eight
    // slices. Further steps would only repeat these lines.
    for (int i = 0; i < 4; ++i)
        c.draw(line({around(130, 130, 104, i * 45), around(130, 130, 104, i * 45 + 180)}), faded(ink(0xA8988A), 0.35),
               3);
    c.write("?", 130, 128, {.size = 150, .ink = palette::cream, .line = 6, .outline = ink(0x8A7A70)});
});

// For toppings that have no painter of their own below.
static const Painter cutToppings("RecipeBook", "RecipeBook/*", [](Canvas& c, const Picture& p) {
    // The topping's code comes from the picture, so one painter serves many toppings. The second
    // piece is painted over the first where they meet.
    c.at(29, 31, 0.9, -18, [&] { topping(c, p.design, 2); });
    c.at(49, 48, 0.9, 14, [&] { topping(c, p.design, 1); });
});
static const Painter bacon("RecipeBook", "RecipeBook/bn", [](Canvas& c, const Picture&) {
    c.at(40, 25, 1.1, -14, [&] { topping(c, "bn", 1); });
    c.at(40, 53, 1.1, -14, [&] { topping(c, "bn", 2); });
});
static const Painter mushrooms("RecipeBook", "RecipeBook/mu", one("mu", 1.35));
static const Painter anchovy("RecipeBook", "RecipeBook/an", one("an", 1.08, -28));
static const Painter shrimp("RecipeBook", "RecipeBook/sh", one("sh", 1.4));

static const Painter sausages("RecipeBook", "RecipeBook/sg", [](Canvas& c, const Picture&) {
    for (double turn : {-42.0, -48.0}) {
        // The angle also tells the two sausages apart: -42 is the back one at 33, 33 and -48 the
        // front one at 45, 47. New angles must stay on either side of -45, with the back one
        // first.
        bool front = turn < -45;
        c.at(front ? 45 : 33, front ? 47 : 33, 1, turn, [&] {
            // The knotted ends reach x = 32, while the body painted over them bulges to about 31,
            // so just the tips stick out.
            for (double end : {-1.0, 1.0}) c.draw(line({{end * 26, 0}, {end * 32, 0}}), palette::outline, 6);
            // Both long edges sag in the middle, to about -6.5 above and 17.5 below. That is why
            // the cuts further down are centred on y = 5 and not on 0.
            Shape body = Shape()
                             .moveTo({-22, -11})
                             .curveTo({-8, -5}, {8, -5}, {22, -11})
                             .curveTo({34, -10}, {34, 10}, {23, 13})
                             .curveTo({8, 19}, {-8, 19}, {-23, 13})
                             .curveTo({-34, 10}, {-34, -10}, {-22, -11})
                             .close();
            c.body(body, ink(0xB5653A), {.line = 3, .depth = 5});
            for (double x : {-12.0, 0.0, 12.0}) c.draw(line({{x - 3, 1}, {x + 3, 9}}), ink(0x6E3520), 3);
        });
    }
});

static const Painter olives("RecipeBook", "RecipeBook/ol", [](Canvas& c, const Picture&) {
    c.body(blob({{54, 12}, {70, 6}, {76, 10}, {64, 22}}), palette::leaf, {.line = 2.6, .depth = 3});
    // The stem starts inside the first olive's outline, so it has to be painted before the olives
    // to look attached.
    c.draw(curve({{30, 26}, {42, 14}, {56, 13}}), palette::outline, 4);
    for (Point at : {Point{27, 39}, Point{51, 52}}) {
        // Shading, gloss and the red filling are all offset from the olive's own centre, so moving
        // a point in the list moves the whole olive.
        c.body(ellipse(at.x, at.y, 20, 17).turned(-25),
               Fill::round({at.x - 5, at.y - 6}, 24, {ink(0x8A7C98), ink(0x4A4058), ink(0x2F2838)}),
               {.line = 3, .light = 0, .depth = 4});
        c.gloss(at.x - 7, at.y - 7, 9, 5);
        c.fill(circle(at.x + 10, at.y + 5, 4), ink(0xC5392E));
    }
});

static const Painter onion("RecipeBook", "RecipeBook/on", [](Canvas& c, const Picture&) {
    Shape bulb = Shape()
                     .moveTo({40, 8})
                     .curveTo({42, 20}, {70, 24}, {70, 47})
                     .curveTo({70, 64}, {56, 71}, {40, 71})
                     .curveTo({24, 71}, {10, 64}, {10, 47})
                     .curveTo({10, 24}, {38, 20}, {40, 8})
                     .close();
    // The roots all start at 40, 70, just inside the bulb's lower edge at 71. The bulb comes next
    // and hides where they join.
    for (double x : {34.0, 40.0, 46.0}) c.draw(line({{40, 70}, {x, 77}}), palette::outline, 2.4);
    c.body(bulb, Fill::round({32, 40}, 44, {ink(0xD77FC0), ink(0xB0468F), ink(0x8A2C70)}), {.line = 3, .depth = 5});
    for (double side : {-1.0, 1.0}) {
        c.draw(curve({{40 + side * 2, 19}, {40 + side * 17, 38}, {40 + side * 7, 68}}), faded(ink(0xF3C9E6), 0.7), 2.4);
    }
    c.gloss(25, 38, 8, 17, 12, 0.6);
});

static const Painter bellPepper("RecipeBook", "RecipeBook/bp", [](Canvas& c, const Picture&) {
    Shape fruit = Shape()
                      .moveTo({40, 24})
                      .curveTo({50, 14}, {74, 18}, {71, 40})
                      .curveTo({69, 58}, {62, 74}, {51, 72})
                      .curveTo({46, 76}, {34, 76}, {29, 72})
                      .curveTo({18, 74}, {11, 58}, {9, 40})
                      .curveTo({6, 18}, {30, 14}, {40, 24})
                      .close();
    c.draw(curve({{40, 24}, {40, 14}, {47, 6}}), palette::outline, 10);
    // The same curve at half the width leaves a dark border of 2.5 on each side. The fruit then
    // covers the foot of the stalk at 40, 24.
    c.draw(curve({{40, 24}, {40, 14}, {47, 6}}), ink(0x3F7A2C), 5);
    c.body(fruit, Fill::round({30, 36}, 46, {ink(0x8ED65A), ink(0x55AE3C), ink(0x37832E)}), {.line = 3, .depth = 5});
    c.draw(curve({{32, 26}, {28, 48}, {31, 70}}), faded(ink(0x2A6426), 0.75), 2.6);
    c.draw(curve({{49, 26}, {53, 48}, {49, 70}}), faded(ink(0x2A6426), 0.75), 2.6);
    c.gloss(19, 36, 7, 16, 8, 0.65);
});

static const Painter pineapple("RecipeBook", "RecipeBook/pi", [](Canvas& c, const Picture&) {
    // Goes from the outermost leaves inwards, so that the upright one ends up in front. They turn
    // about 40, 31, which the fruit, with its top at 27, later covers.
    for (double turn : {-48.0, 48.0, -24.0, 24.0, 0.0}) {
        c.body(drop(40, 17, 13, 31).turned(turn, {40, 31}), palette::leaf, {.line = 2.6, .depth = 2.5});
    }
    Shape fruit = ellipse(40, 52, 21, 25);
    c.body(fruit, Fill::round({33, 44}, 34, {ink(0xFFE05A), ink(0xF9BE2C), ink(0xE39420)}), {.line = 3, .depth = 5});
    c.inside(fruit, [&] {
        // Each step draws two crossing diagonals, 52 across and 52 down, with crossings 11 apart.
        // They run from y = 26 to 78, slightly beyond the fruit's 27 to 77, and the clip trims
        // them.
        for (int i = -4; i <= 4; ++i) {
            c.draw(line({{40 + i * 11.0 - 26, 26}, {40 + i * 11.0 + 26, 78}}), faded(ink(0xA8661C), 0.75), 2);
            c.draw(line({{40 + i * 11.0 + 26, 26}, {40 + i * 11.0 - 26, 78}}), faded(ink(0xA8661C), 0.75), 2);
        }
    });
});

static const Painter ham("RecipeBook", "RecipeBook/hm", [](Canvas& c, const Picture&) {
    // Bone and knobs come first, since the meat has to bury the bone's lower end.
    c.body(polygon({{54, 26}, {66, 14}, {71, 20}, {60, 33}}, 3), palette::cream, {.line = 3, .depth = 2});
    for (Point at : {Point{65, 10}, Point{73, 17}})
        c.body(circle(at.x, at.y, 5.5), palette::cream, {.line = 2.8, .depth = 2});
    c.body(ellipse(36, 46, 33, 26).turned(-38),
           Fill::round({28, 36}, 44, {ink(0xE58A72), ink(0xC9604E), ink(0x9E4038)}), {.line = 3, .depth = 6});
    // The cut face has the same tilt as the meat. The pink ellipse on it is 5 smaller each way,
    // which leaves a pale rim of fat.
    Shape cut = ellipse(28, 53, 20, 19).turned(-38);
    c.body(cut, ink(0xFDE3D6), {.line = 2.8, .shade = 0, .light = 0});
    c.fill(ellipse(28, 53, 15, 14), ink(0xF6A3A0));
    c.body(circle(29, 52, 5), palette::cream, {.line = 2.4, .depth = 1.5});
});

static const Painter corn("RecipeBook", "RecipeBook/co", [](Canvas& c, const Picture&) {
    // The corn is drawn upright around its own origin and then tilted as a whole, so the
    // coordinates inside are local ones.
    c.at(41, 39, 1, 38, [&] {
        Shape cob = blob({{0, -36}, {11, -26}, {14, -4}, {12, 20}, {0, 30}, {-12, 20}, {-14, -4}, {-11, -26}});
        c.body(cob, ink(0xE09A1C), {.line = 3, .depth = 4});
        c.inside(cob, [&] {
            for (int row = 0; row < 10; ++row) {
                for (int i = -2; i <= 2; ++i) {
                    // Kernels are 5.8 by 6 on a grid of 6.6 by 7, so the darker cob shows through
                    // the gaps. The last row starts at 30, where the cob ends, and relies on the
                    // clip.
                    double x = i * 6.6, y = -33 + row * 7;
                    // The two columns left of the middle get a different mix from the other three,
                    // which gives the cob a lighter and a darker side.
                    c.fill(box(x - 2.8, y, 5.8, 6, 2.4), mixed(ink(0xFFD436), ink(0xFFF0A0), i < 0 ? 0.5 : 0.1));
                }
            }
        });
        for (double side : {-1.0, 1.0}) {
            // Multiplying x by side mirrors the husk. Both halves meet on the axis at y = 36 and y
            // = 18 and cover the cob's lower end.
            Shape husk = Shape()
                             .moveTo({0, 36})
                             .curveTo({side * 14, 34}, {side * 24, 12}, {side * 17, -12})
                             .curveTo({side * 10, 2}, {side * 4, 10}, {0, 18})
                             .close();
            c.body(husk, palette::leaf, {.line = 3, .depth = 3});
        }
    });
});

static const Painter chicken("RecipeBook", "RecipeBook/ck", [](Canvas& c, const Picture&) {
    Shape bone = line({{50, 50}, {66, 66}});
    c.draw(bone, palette::outline, 15);
    for (Point at : {Point{64, 72}, Point{72, 64}})
        c.body(circle(at.x, at.y, 6), palette::cream, {.line = 3, .light = 0, .depth = 2});
    // Painted after the knobs to wipe out their outlines where they join the shaft. Beside it 3.25
    // of the wide dark stroke remains as the bone's outline, and the meat then hides the upper
    // end.
    c.draw(bone, palette::cream, 8.5);
    Shape meat = Shape()
                     .moveTo({58, 57})
                     .curveTo({40, 66}, {14, 60}, {9, 36})
                     .curveTo({6, 14}, {28, 4}, {44, 12})
                     .curveTo({60, 20}, {66, 40}, {58, 57})
                     .close();
    c.body(meat, Fill::round({26, 26}, 46, {ink(0xF0B25E), ink(0xD07F34), ink(0xA05524)}), {.line = 3, .depth = 6});
    c.gloss(24, 22, 18, 8, -35, 0.6);
    c.draw(curve({{24, 48}, {34, 52}, {44, 49}}), faded(ink(0x7A3A1C), 0.6), 3);
});

static const Painter eggplant("RecipeBook", "RecipeBook/ep", [](Canvas& c, const Picture&) {
    Shape fruit = Shape()
                      .moveTo({52, 20})
                      .curveTo({66, 30}, {62, 46}, {56, 56})
                      .curveTo({48, 72}, {26, 80}, {14, 68})
                      .curveTo({3, 56}, {10, 40}, {24, 34})
                      .curveTo({34, 30}, {38, 18}, {52, 20})
                      .close();
    c.body(fruit, Fill::round({28, 46}, 46, {ink(0x9A5AB8), ink(0x63307E), ink(0x401C56)}), {.line = 3, .depth = 6});
    c.gloss(22, 50, 8, 20, 35, 0.55);
    // Unlike the bell pepper's, this stalk goes on top of the fruit. The leafy cap that follows
    // hides its foot, so it must stay last.
    c.draw(curve({{56, 20}, {62, 12}, {70, 8}}), palette::outline, 10);
    c.draw(curve({{56, 20}, {62, 12}, {70, 8}}), palette::basil, 5);
    c.body(blob({{44, 16}, {58, 11}, {69, 24}, {66, 38}, {58, 31}, {52, 34}, {48, 25}, {40, 26}}), palette::leaf,
           {.line = 3, .depth = 3});
});

}  // namespace art
