// The pictures beside the newsreader: 420 x 310, filled to the edge.
#include <cmath>

#include "Motifs/Mascot.h"
#include "Motifs/Materials.h"
#include "Motifs/PizzaBox.h"
#include "Motifs/Street.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/Toppings.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Paints the pictures shown beside the newsreader, one function to a story. The functions stand in
// a table, and the painter at the end picks one by the number in the picture's name, so the
// table's order is the numbering. Stories share a few helpers: a background with rays, a row of
// houses, a portrait and a star rating. Each story paints its background first and then builds
// towards the front. The sponsor's picture has no number and gets a painter of its own.
constexpr double kWidth = 420, kHeight = 310;

void studio(Canvas& c, Ink ink, Point middle = {210, 155}) {
    Shape all = box(0, 0, kWidth, kHeight);
    c.fill(all, Fill::round(middle, 300, {lighter(ink, 0.45), ink}));
    // Twelve rays, 15 degrees wide and 30 apart, leave equal gaps. Their length of 420 reaches
    // past the farthest corner for each middle used here; from 186, 140 that corner is about 289
    // away.
    for (int i = 0; i < 12; ++i)
        c.fill(pie(middle.x, middle.y, 420, i * 30.0, i * 30.0 + 15), faded(palette::white, 0.16));
}

// Needs at least two points, because the direction of the head comes from the last two.
void arrowUp(Canvas& c, const std::vector<Point>& way, Ink ink) {
    Shape path = line(way);
    Point tip = way.back(), before = way[way.size() - 2];
    // Zero means straight up, as y grows downwards and the head is drawn pointing up. From 240,
    // 236 to 366, 82 the steps are 126 right and 154 up, which gives about 39 degrees.
    double turn = std::atan2(tip.x - before.x, before.y - tip.y) * 180 / M_PI;
    // Turning around 0, 0 has to come before the move, or the head would swing away from the end
    // of the way.
    Shape head = polygon({{0, -34}, {26, 8}, {-26, 8}}, 3).turned(turn, {0, 0}).moved(tip.x, tip.y);
    // Both outlines are laid before both colours, so no dark line is left where the shaft meets
    // the head.
    c.draw(path, palette::outline, 26);
    c.draw(head, palette::outline, 10);
    c.draw(path, ink, 17);
    c.fill(head, ink);
}

// Paints no sky, so the caller must fill the background first. The seeds are fixed numbers, 7 to
// 10.
void skyline(Canvas& c, const Season& season = {}) {
    for (int i = 0; i < 4; ++i) {
        constexpr Ink kWalls[] = {ink(0xF3B7A6), ink(0xF7D58E), ink(0xB8D6B4), ink(0xAFCFE0)};
        constexpr Roof kRoofs[] = {Roof::Steep, Roof::Gable, Roof::Flat, Roof::Gable};
        // A house 180 wide at a scale of 0.62 takes about 112, the same as the step between
        // houses, so they stand wall to wall. The floors alternate between 2 and 3.
        c.at(-14 + i * 112.0, 276, 0.62, 0, [&] {
            house(c, {.width = 180, .floors = 2 + i % 2, .wall = kWalls[i], .kind = kRoofs[i], .seed = unsigned(7 + i)},
                  season);
        });
    }
    // The pavement starts at 274, just above the houses' base line at 276, and hides where they
    // end.
    c.body(box(-8, 274, 436, 50), ink(0xE9DCC6), {.line = 3.4, .shade = 0, .light = 0});
}

// Somebody whom the town knows, drawn like a customer at the counter.
void portrait(Canvas& c, const std::string& skin, Ink ink) {
    studio(c, ink);
    // One name gives the sheet and the three layers: "Landlady" asks for "Landlady",
    // "Landlady_BlinkNormal_01" and "Landlady_overlay". A new person needs sprites named the same
    // way.
    thumbnail(c, Original{skin, {skin, skin + "_BlinkNormal_01", skin + "_overlay"}, 30, 0, 300, 300}, 210, 168, 400,
              288);
}

// What a customer or the critic thinks, from one star to five.
void review(Canvas& c, int stars) {
    studio(c, ink(0x7AA6DC), {210, 190});
    c.at(210, 206, 1, 0, [&] { wholePizza(c, 96, "bl", 8); });
    for (int i = -2; i <= 2; ++i) {
        // The distance from the middle star bends the row into an arch: the heights are 90, 78,
        // 66, 78 and 90, and the outer stars are also smaller.
        const double y = 66 + std::abs(i) * 12;
        // Stars fill from the left: with 3 stars, i of -2, -1 and 0 give 0, 1 and 2, which are
        // below 3 and turn gold; the other two stay blue.
        c.body(star(210 + i * 76.0, y, 40 - std::abs(i) * 4, 18), i + 2 < stars ? palette::gold : ink(0x6484AC),
               {.line = 4, .depth = 5});
    }
}

// A bear with a pizza box on its head. `x`, `y`: where it stands.
void boxedBear(Canvas& c, double x, double y, double height, const char* design, double tilt) {
    // The thumbnail is placed by its middle, so half the height is taken off to put the feet at y.
    thumbnail(c, "Film Sprites", "film/bear_2", x, y - height / 2, height, height);
    // The box scales with the bear, 1.07 for a height of 214. The inner shift lies inside the
    // tilt, so the box turns around a point on the head and not around its own origin.
    c.at(x, y - height * 0.89, height / 200, tilt, [&] { c.at(-75, -69, 1, 0, [&] { boxOnCounter(c, design); }); });
}

using Draw = void (*)(Canvas&);
// The lambdas capture nothing, which lets them become plain function pointers. Add a story at the
// end: one put in the middle would shift the number of each later picture.
constexpr Draw kStories[] = {
    // The numbers are those of the files, TV_visuals_1 and so on.
    // 1: the market goes up
    [](Canvas& c) {
        studio(c, ink(0x7FC49A));
        // The bars grow upwards by 32 while their feet stay at 320, below the picture's edge: the
        // first goes from 250 to 320, the last from 122 to 320.
        for (int i = 0; i < 5; ++i)
            c.body(box(36 + i * 74.0, 250 - i * 32, 48, 70 + i * 32, 4), faded(ink(0x3F8A68), 0.75),
                   {.line = 3, .depth = 4});
        c.at(150, 150, 1, 0, [&] { wholePizza(c, 96, "pe", 8); });
        arrowUp(c, {{40, 262}, {164, 214}, {240, 236}, {366, 82}}, palette::tomato);
    },
    // 2: half and half
    [](Canvas& c) {
        studio(c, ink(0xF2A85A));
        // The shadow is cast once for the full circle, before the halves, so it has no seam.
        c.shadow(circle(210, 160, 120), 0, 8, 8);
        c.at(210, 156, 1, 0, [&] {
            // Both pizzas are drawn whole around the same middle and clipped to one side of x = 0.
            // The clip is 140 wide and the pizza's radius 126, so the crust is not cut. The dark
            // line then hides the join.
            c.inside(box(-140, -140, 140, 280), [&] { wholePizza(c, 126, "pe", 9); });
            c.inside(box(0, -140, 140, 280), [&] { wholePizza(c, 126, "mu", 9); });
            c.draw(line({{0, -122}, {0, 122}}), palette::outline, 5);
        });
    },
    // 3: a break-in
    [](Canvas& c) {
        bricks(c, box(-4, -4, 428, 318), 44, 22, ink(0x6A4258), ink(0x4A2C44), {.line = 0, .shade = 0, .light = 0});
        c.body(box(52, 50, 150, 270, 6), ink(0x2A1830), {.line = 4, .shade = 0, .light = 0});
        // The door shares the doorway's left side but is narrower, so it seems to stand open with
        // the dark room behind it.
        c.body(polygon({{52, 50}, {152, 74}, {134, 320}, {52, 320}}, 4), ink(0x4F8F7A), {.line = 4, .depth = 6});
        c.fill(polygon({{74, 90}, {126, 102}, {118, 178}, {74, 174}}, 3), ink(0x9AD0DC));
        c.draw(line({{78, 94}, {98, 134}, {84, 150}, {112, 174}}), palette::outline, 4);
        c.body(polygon({{132, 190}, {160, 184}, {148, 208}, {168, 222}, {134, 226}}, 1), palette::woodLight,
               {.line = 3, .depth = 2});
        Shape thief = blob({{256, 320},
                            {250, 214},
                            {288, 176},
                            {274, 126},
                            {306, 84},
                            {340, 126},
                            {326, 176},
                            {366, 214},
                            {362, 320}});
        // The same outline, moved by 16 and 6, serves as the shadow, so it follows any change to
        // the figure. It must be drawn before the figure.
        c.fill(thief.moved(16, 6), faded(palette::black, 0.35));
        c.fill(thief, ink(0x1E1228));
        c.body(box(272, 112, 68, 25, 12), ink(0x4A3450), {.line = 2, .shade = 0, .light = 0});
        for (double x : {291.0, 321.0}) c.fill(ellipse(x, 124, 8, 6), palette::white);
        // The pupils sit 3 to the right of the whites, which makes the thief glance sideways.
        for (double x : {294.0, 324.0}) c.fill(circle(x, 124, 3), palette::black);
    },
    // 4: pests
    [](Canvas& c) {
        studio(c, ink(0xC4D48A), {186, 140});
        // Draws around 0, 0 so that one beetle serves at three sizes and angles.
        auto beetle = [&](double x, double y, double size, double turn) {
            c.at(x, y, size, turn, [&] {
                // Multiplying x by -1 or 1 mirrors three legs into six. They start at 12, inside
                // the body's half width of 20, and the body painted afterwards hides their inner
                // ends.
                for (double side : {-1.0, 1.0})
                    for (double leg : {-12.0, 2.0, 16.0})
                        c.draw(line({{side * 12, leg}, {side * 26, leg - 5}, {side * 32, leg + 5}}), palette::outline,
                               4);
                c.body(circle(0, -26, 11), ink(0x4A3040), {.line = 3, .depth = 2});
                c.body(ellipse(0, 2, 20, 26), ink(0x8A4A34), {.line = 3.4, .depth = 5});
                c.draw(line({{0, -20}, {0, 26}}), palette::outline, 3);
                for (Point at : {Point{-9, -4}, Point{9, -4}, Point{-8, 12}, Point{8, 12}})
                    c.fill(circle(at.x, at.y, 3.2), ink(0x4A2430));
            });
        };
        beetle(352, 60, 0.6, 40);
        beetle(346, 240, 0.5, -30);
        // The handle starts about 98 from the glass's middle, right on its rim, and is drawn first
        // so that the glass and the rim cover its end.
        c.draw(line({{254, 206}, {336, 286}}), palette::outline, 34);
        c.draw(line({{254, 206}, {336, 286}}), palette::wood, 24);
        Shape glass = circle(184, 138, 98);
        c.body(glass, ink(0xE8F4DC), {.line = 0, .shade = 0.1, .light = 0.3, .depth = 8});
        // The third beetle is clipped to the glass and drawn at 2.3, against 0.6 and 0.5 outside,
        // so the glass seems to magnify it. The rim comes later and covers the edge of the clip.
        c.inside(glass, [&] { beetle(184, 142, 2.3, -14); });
        c.gloss(136, 84, 60, 20, -42, 0.6);
        c.draw(glass, palette::outline, 24);
        c.draw(glass, palette::gold, 15);
    },
    // 5: festival
    [](Canvas& c) {
        // The target, 560 by 312, has the proportions of 316 by 176. It runs 70 past both sides,
        // so the picture is filled without stretching.
        thumbnail(c, Original{"Interior Sprites", {"stewardsbg"}, 372, 40, 316, 176}, 210, 155, 560, 312);
        for (int i = 0; i < 8; ++i) {
            constexpr Ink kFlags[] = {palette::tomato, palette::gold, palette::leaf, palette::blue};
            double x = 6 + i * 52;
            c.body(polygon({{x, 12}, {x + 44, 12}, {x + 22, 58}}, 2), kFlags[i % 4], {.line = 3.4, .depth = 4});
        }
        // The string goes on after the flags, as it has to cover their upper edges at y = 12.
        c.draw(line({{-6, 12}, {426, 12}}), palette::outline, 6);
    },
    // 6: Zovozazizo
    [](Canvas& c) { portrait(c, "Zovozazizo", ink(0xE58A7A)); },
    // 7: five stars
    [](Canvas& c) { review(c, 5); },
    // 8: the convention
    [](Canvas& c) {
        thumbnail(c, Original{"Interior Sprites", {"door_opened"}, 396, 40, 268, 174}, 210, 150, 480, 312);
        // The sprites are numbered from 1, hence i + 1. They are placed 88 apart with a width of
        // 112, so neighbours may overlap, and the later one is in front.
        for (int i = 0; i < 5; ++i) {
            std::string name = "crowd" + std::to_string(i + 1);
            thumbnail(c, "Interior Sprites", name, 36 + i * 88, 268, 112, 106);
        }
    },
    // 9: the cup
    [](Canvas& c) {
        studio(c, ink(0x8A6AB8));
        thumbnail(c, "UI Sprites", "ui/derovoz_win_cup", 210, 156, 230, 256);
        for (Point at : {Point{62, 60}, Point{352, 190}, Point{76, 214}, Point{362, 52}})
            c.fill(star(at.x, at.y, 20, 6, 4), palette::white);
    },
    // 10: deliveries
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 280}, {ink(0x86CDEC), ink(0xDDF4F2)}));
        skyline(c);
        // The road begins 10 below the top of the pavement from skyline, which leaves a strip of
        // pavement in view.
        c.body(box(-8, 284, 436, 40), ink(0x9A97A4), {.line = 3.4, .shade = 0, .light = 0});
        // The streaks get shorter downwards: they end at 112, 84 and 56.
        for (double y : {176.0, 204.0, 232.0}) c.draw(line({{20, y}, {84 - (y - 204), y}}), palette::white, 7);
        thumbnail(c, Original{"Interior Sprites", {"dorere/scooter_0"}}, 224, 196, 210, 206);
    },
    // 11: a lucky dog
    [](Canvas& c) {
        studio(c, ink(0x9CCB74));
        thumbnail(c, Original{"Dog", {"Dog", "Dog_BlinkNormal_01", "Dog_Dialogue_03", "Dog_overlay"}, 0, 0, 360, 330},
                  170, 170, 300, 290);
        c.at(328, 192, 1, 24, [&] { pizzaSlice(c, 150); });
    },
    // 12: rain
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 280}, {ink(0x6A7A98), ink(0xB4C2CE)}));
        skyline(c);
        // This veil dulls the sky and houses together. Rain and clouds come after it and keep
        // their full colours.
        c.fill(box(0, 0, kWidth, kHeight), faded(ink(0x3A4A78), 0.25));
        // The fixed seed makes the rain fall in the same places at each painting. Adding or
        // removing a throw would move the drops after it.
        Dice dice(5);
        for (int i = 0; i < 46; ++i) {
            double x = dice.between(0, 430), y = dice.between(70, 290);
            c.draw(line({{x, y}, {x - 7, y + 22}}), faded(ink(0xDCEEFA), 0.85), 3.4);
        }
        for (const auto& [x, y, size] :
             {std::tuple<double, double, double>{90, 62, 1}, {320, 54, 1.1}, {206, 84, 1.2}}) {
            c.at(x, y, size, 0, [&] {
                Shape cloud = box(-72, -14, 144, 34, 17);
                // Each puff is outlined on its own and added to the cloud. Filling the joined
                // shape afterwards hides the lines inside it, so one outline remains around the
                // whole.
                for (const Shape& puff : {circle(-34, -16, 28), circle(10, -26, 36), circle(46, -10, 24)}) {
                    c.draw(puff, palette::outline, 7);
                    cloud.add(puff);
                }
                c.draw(box(-72, -14, 144, 34, 17), palette::outline, 7);
                c.fill(cloud, ink(0x8E9AB0));
                c.fill(box(-60, 4, 120, 10, 5), faded(ink(0x5A6884), 0.5));
            });
        }
    },
    // 13, "The town clock is right today": the town hall
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 280}, {ink(0x7CC8EC), ink(0xE6F6EE)}));
        c.body(circle(58, 58, 26), palette::gold, {.line = 4, .depth = 4});
        skyline(c);
        c.body(polygon({{138, 92}, {210, 24}, {282, 92}}, 4), ink(0xB9573F), {.line = 4, .depth = 6});
        // The walls start at 90, 2 above the foot of the roof, and are drawn later to cover its
        // lower edge.
        c.body(box(150, 90, 120, 190, 4), ink(0xF4E3C0), {.line = 4, .depth = 6});
        c.body(circle(210, 136, 36), palette::white, {.line = 5, .depth = 4});
        // One line makes both hands, with its bend at the clock's middle: 26 straight up, then
        // about 21 towards 119 degrees, which reads as four o'clock.
        c.draw(line({{210, 110}, {210, 136}, {228, 146}}), palette::outline, 6);
        for (double x : {168.0, 234.0}) c.body(box(x, 190, 18, 34, 9), ink(0x9AD0DC), {.line = 3, .depth = 3});
        c.body(box(192, 216, 36, 64, 16), palette::wood, {.line = 4, .depth = 4});
    },
    // 14: the town asleep
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 280}, {ink(0x1E2A5A), ink(0x5A6AA8)}));
        skyline(c);
        // The veil darkens the houses by half, and must stay before the moon and stars, which
        // would lose their shine under it.
        c.fill(box(0, 0, kWidth, kHeight), faded(ink(0x16204A), 0.5));
        c.body(circle(300, 84, 50), ink(0xFBEFC0), {.line = 4, .depth = 8});
        for (Point at : {Point{284, 70}, Point{316, 98}, Point{312, 62}}) c.fill(circle(at.x, at.y, 8), ink(0xE4D49A));
        for (Point at : {Point{60, 48}, Point{142, 84}, Point{200, 34}, Point{384, 40}})
            c.fill(star(at.x, at.y, 12, 4, 4), palette::white);
    },
    // 15 to 18: people of the town
    [](Canvas& c) { portrait(c, "Landlady", ink(0xC79AD0)); },
    [](Canvas& c) { portrait(c, "Vorerava", ink(0x9CB4C8)); },
    [](Canvas& c) {
        studio(c, ink(0xF2C65A));
        c.at(66, -82, 3.2, 0, [&] { mascot(c, {.hop = 4, .lean = 6, .leftArm = 130, .rightArm = 60, .leftLift = 8}); });
    },
    [](Canvas& c) { portrait(c, "Food_Critic", ink(0x8FC0A0)); },
    // 19: nothing happened
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 300}, {ink(0xD9A066), ink(0xB97A48)}));
        // The whole newspaper is laid out upright around 0, 0 and tilted in one go, so its parts
        // need no angles of their own.
        c.at(170, 160, 1, -8, [&] {
            c.body(box(-130, -104, 260, 208, 3), ink(0xF6F1E2), {.line = 4, .depth = 5});
            c.fill(box(-112, -88, 224, 30, 3), ink(0x5A5560));
            c.body(box(-112, -44, 104, 82, 3), ink(0xBFE0EC), {.line = 3, .shade = 0, .light = 0});
            c.fill(circle(-60, -6, 22), palette::gold);
            // The first five lines stand beside the photograph, 106 wide. The photograph ends at y
            // = 38, so from the sixth line, at 46, they run across the full 224.
            for (int i = 0; i < 8; ++i)
                c.fill(box(i < 5 ? 6 : -112, -44 + i * 18.0, i < 5 ? 106 : 224, 7, 3), ink(0xA9A4AE));
        });
        c.shadow(circle(330, 196, 62), 0, 8, 8);
        // The handle is painted before the cup, which covers its inner end.
        c.body(box(372, 180, 44, 30, 14), palette::white, {.line = 5, .depth = 3});
        c.body(circle(330, 194, 60), palette::white, {.line = 5, .depth = 6});
        c.body(circle(330, 194, 46), ink(0x6A4028), {.line = 4, .depth = 5});
        c.gloss(312, 180, 22, 12, -30, 0.4);
    },
    // 20: the bears of the woods
    [](Canvas& c) {
        c.fill(box(0, 0, kWidth, kHeight), Fill::along({0, 0}, {0, 220}, {ink(0x8CCBE4), ink(0xE6F6E0)}));
        // The tree's x doubles as its seed: the trees get different seeds, and moving a tree
        // changes its seed too.
        for (double x : {20.0, 128.0, 236.0, 330.0, 410.0}) c.at(x, 226, 1, 0, [&] { tree(c, 230, {}, unsigned(x)); });
        // The grass begins at 216, above the trees' base at 226, so their feet are hidden.
        c.fill(box(0, 216, kWidth, kHeight), ink(0x8FBF6C));
        boxedBear(c, 124, 288, 214, "pizzabox_blue", -7);
        boxedBear(c, 306, 298, 190, "pizzabox_classic", 8);
    },
    // 21 to 24: one star to four
    [](Canvas& c) { review(c, 1); }, [](Canvas& c) { review(c, 2); }, [](Canvas& c) { review(c, 3); },
    [](Canvas& c) { review(c, 4); }};
}  // namespace

// The names count from 1 and the table from 0. The number has to lie between 1 and 24, the size of
// the table.
static const Painter stories("", "HD/TV_visuals_*", [](Canvas& c, const Picture& p) { kStories[p.step() - 1](c); });

static const Painter sponsor("", "HD/TV_visuals_ads.png", [](Canvas& c, const Picture&) {
    studio(c, ink(0xF07AA0));
    for (int i = 0; i < 26; ++i) {
        constexpr Ink kPaper[] = {palette::gold, palette::mint, palette::white, palette::blue};
        // Each scrap has its own dice, seeded by its number, so a change to the count of 26 leaves
        // the remaining scraps where they are.
        Dice dice(unsigned(i) + 3);
        c.fill(box(dice.between(6, 400), dice.between(6, 290), 14, 8, 2).turned(dice.next() * 180), kPaper[i % 4]);
    }
    thumbnail(c, "Interior Sprites", "ZaVid/zavid_giftbox_withoutcard", 144, 160, 210, 210);
    c.body(circle(306, 176, 72), palette::white, {.line = 5, .depth = 8});
    // The triangle's centre of mass lies at about 305, close to the circle's middle at 306, so it
    // looks centred although its box is not.
    c.body(polygon({{282, 136}, {350, 176}, {282, 216}}, 10), palette::tomato, {.line = 4.5, .depth = 6});
});

}  // namespace art
