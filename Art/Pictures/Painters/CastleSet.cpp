// The shop's castle decoration: black, red and gold, with candles that the game lights.
#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/Spooky.h"
#include "Motifs/Townsfolk.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
constexpr Ink kIron = ink(0x4E4458), kVelvet = ink(0xA82238);
}

// The order gives the chandelier its depth: the back arms first, then the ring and the hub over
// them, and the front arms on top. The candles are painted without flames.
static const Painter chandelier("Interior Sprites", "dracula_chandelier", [](Canvas& c, const Picture&) {
    constexpr Point kBack[] = {{446, 85}, {513, 82}, {580, 83}, {636, 88}},
                    kFront[] = {{486, 113}, {546, 109}, {601, 113}};
    constexpr double kMiddle = 541;
    for (double y = -4; y < 40; y += 9) c.draw(ellipse(kMiddle, y, 3, 5.4), palette::outline, 2.6);
    // The rods leave room for the flame in the middle.
    for (double side : {-1.0, 1.0}) {
        const Shape rod = line({{kMiddle, 42}, {kMiddle + side * 40, 121}});
        c.draw(rod, palette::outline, 6);
        c.draw(rod, kIron, 2.4);
    }
    metal(c, circle(kMiddle, 42, 5), kIron, {.line = 2.4, .depth = 1.5});
    // Takes the top of a candle and derives the rest from it: the dish lies 34 lower, just below
    // the candle's length of 33, and the arm ends 40 lower, behind the dish. For the wick at 446,
    // 85 the dish is at 119 and the arm ends at 125, after sagging through 152 on its way from the
    // hub.
    auto arm = [&](Point wick) {
        double under = wick.y + 34;
        Shape bend = curve({{kMiddle, 128}, {(kMiddle + wick.x) / 2, 152}, {wick.x, under + 6}});
        c.draw(bend, palette::outline, 9);
        c.draw(bend, kIron, 4.6);
        metal(c, ellipse(wick.x, under, 11, 4), kIron, {.line = 2.4, .depth = 1.5});
        candle(c, wick.x, wick.y, 33);
    };
    for (Point wick : kBack) arm(wick);
    Shape ring = ellipse(kMiddle, 133, 84, 15);
    c.draw(ring, palette::outline, 9);
    c.draw(ring, kIron, 4.6);
    metal(c, blob({{kMiddle - 9, 118}, {kMiddle + 9, 118}, {kMiddle + 14, 134}, {kMiddle, 156}, {kMiddle - 14, 134}}),
          kIron, {.line = 3, .depth = 3});
    c.body(circle(kMiddle, 160, 6), kVelvet, {.line = 2.6, .depth = 2});
    for (Point wick : kFront) arm(wick);
});

// Paints both curtains with one set of numbers, then hangs the swags and the rail over their upper
// ends.
static const Painter curtains("Interior Sprites", "dracula_curtains", [](Canvas& c, const Picture&) {
    for (double side : {-1.0, 1.0}) {
        // Distances are measured from the middle at 512 and mirrored by side, so 290 means 222 on
        // the left and 802 on the right. Larger numbers lie further out.
        auto x = [&](double from) { return 512 + side * from; };
        Shape cloth = Shape()
                          .moveTo({x(290), 12})
                          .lineTo({x(176), 12})
                          .curveTo({x(186), 90}, {x(214), 150}, {x(250), 176})
                          .curveTo({x(238), 210}, {x(226), 250}, {x(222), 288})
                          .lineTo({x(294), 290})
                          .close();
        c.body(cloth, Fill::along({x(290), 0}, {x(180), 0}, {darker(kVelvet, 0.3), kVelvet}),
               {.line = 3.6, .depth = 7});
        c.inside(cloth, [&] {
            // The folds are gathered by the tie. They start 18 apart at the top, come within 6.3
            // of each other at y = 176 and spread to 12.6 at the hem.
            for (double fold : {276.0, 258.0, 240.0, 222.0, 204.0})
                c.draw(curve({{x(fold), 10},
                              {x(fold + 4), 90},
                              {x(258 + (fold - 240) * 0.35), 176},
                              {x(fold * 0.7 + 82), 292}}),
                       faded(palette::outline, 0.4), 3.4);
        });
        // The folds run across the inner half of the outline, so it is stroked again before the
        // gold tie goes over it.
        c.draw(cloth, palette::outline, 3.6);
        c.draw(line({{x(241), 180}, {x(290), 168}}), palette::outline, 11);
        c.draw(line({{x(241), 180}, {x(290), 168}}), palette::gold, 6);
        c.body(drop(x(248), 194, 10, 26), palette::gold, {.line = 2.4, .depth = 2});
    }
    for (int i = 0; i < 8; ++i) {
        // Eight swags of 74 fill 216 to 808 without gaps. The rail painted after them covers their
        // straight upper edges and sticks out 8 at both ends.
        double left = 216 + i * 74;
        Shape swag = Shape()
                         .moveTo({left, 6})
                         .lineTo({left + 74, 6})
                         .curveTo({left + 66, 44}, {left + 8, 44}, {left, 6})
                         .close();
        c.body(swag, kVelvet, {.line = 3.2, .depth = 4});
        c.draw(curve({{left + 5, 20}, {left + 37, 38}, {left + 69, 20}}), palette::gold, 3);
    }
    c.body(box(208, 0, 608, 12, 5), palette::gold, {.line = 3.2, .depth = 3});
});

static const Painter organ("Interior Sprites", "dracula_organ", [](Canvas& c, const Picture&) {
    // The organ is built upwards from its foot at 0, 0, so heights are negative y values and 0.9
    // shrinks it towards the floor.
    c.at(88, 480, 0.9, 0, [&] {
        c.shadow(ellipse(4, 0, 92, 20), 0, 0, 6, 0.35);
        Ink wood = ink(0x6A3E46);
        constexpr double kPipes[] = {236, 262, 282, 262, 236, 214, 214};
        // Entries 0 to 4 are the inner pipes from left to right, 5 and 6 the outermost ones. This
        // order paints from the outside inwards, so the tall middle pipe ends up in front.
        for (int i : {5, 6, 0, 4, 1, 3, 2}) {
            double x = i == 5 ? -66 : i == 6 ? 66 : -44 + i * 22.0;
            // The table holds heights above the floor. Each pipe stops at -80, behind the case
            // whose top is at -102, so the lower ends stay hidden: the middle one is 282 - 80 =
            // 202 long.
            metal(c, box(x - 10, -kPipes[i], 20, kPipes[i] - 80, 6), palette::gold, {.line = 3, .depth = 3});
            c.body(polygon({{x - 6, -108}, {x + 6, -108}, {x, -124}}, 2), ink(0x4A2A30),
                   {.line = 2.2, .shade = 0, .light = 0});
        }
        c.body(box(-82, -102, 164, 102, 6), wood, {.line = 3.6, .depth = 6});
        c.body(polygon({{-72, -88}, {72, -88}, {82, -64}, {-82, -64}}, 3), lighter(wood, 0.15),
               {.line = 3, .depth = 3});
        c.body(polygon({{-62, -84}, {62, -84}, {68, -70}, {-68, -70}}, 1), palette::cream,
               {.line = 2.4, .shade = 0, .light = 0});
        // Thirteen lines divide the keyboard into 14 keys. The steps differ because the front edge
        // is wider: 124 / 14 is about 8.9 and 136 / 14 about 9.7, which makes the keys spread
        // towards the player.
        for (int i = 1; i < 14; ++i)
            c.draw(line({{-62 + i * 8.9, -84}, {-68 + i * 9.7, -70}}), faded(palette::outline, 0.7), 1.6);
        for (double x : {-46.0, 0.0, 46.0})
            c.body(box(x - 18, -52, 36, 40, 4), darker(wood, 0.2), {.line = 2.6, .depth = 3});
        c.at(0, -32, 0.45, 0, [&] { bat(c, palette::gold); });
        c.at(-81, -236, 1, 0, [&] { cobweb(c, 26, faded(palette::white, 0.5)); });
    });
});

static const Painter portrait("Interior Sprites", "dracula_portrait", [](Canvas& c, const Picture&) {
    hungOnWall(c, firstPicture.x, firstPicture.y, [&] {
        c.at(0, 0, 0.76, 0, [&] {
            metal(c, box(-46, -60, 92, 120, 8), palette::gold, {.line = 3.4, .depth = 4});
            Shape picture = box(-35, -49, 70, 98, 3);
            c.body(picture, Fill::downwards(picture, ink(0x5A3A58), ink(0x2F2038)),
                   {.line = 2.8, .shade = 0, .light = 0});
            c.inside(picture, [&] {
                // Fields not named here keep their defaults, so the count has short hair and looks
                // straight ahead.
                Townsperson count{.skin = ink(0xDDE0D4), .hair = ink(0x2E2430), .top = ink(0x3A2440)};
                count.feeling = Townsperson::Feeling::Grim;
                // The waist goes to y = 52, below the picture's lower edge at 49, so the clip
                // hides where the bust is cut off. The collar is painted first and therefore
                // stands behind the head.
                c.at(0, 52, 1.15, 0, [&] {
                    c.body(polygon({{-26, -44}, {0, -30}, {26, -44}, {30, 4}, {-30, 4}}, 3), kVelvet,
                           {.line = 2.4, .depth = 3});
                    townspersonBust(c, count);
                });
                // The eyes look at whoever comes in.
                for (double side : {-1.0, 1.0}) {
                    // The new eyes lie over those of the bust, which the shift and the scale of
                    // 1.15 bring to about 6.4, -2.6. They are large enough to cover them but end
                    // below the grim brows. Changing the bust's place or scale means moving these
                    // too.
                    c.body(ellipse(side * 6.6, -2.5, 5, 4), palette::white, {.line = 1.6, .shade = 0, .light = 0});
                    // The 2 is added after mirroring, so both pupils shift to the same side and
                    // not towards each other.
                    c.fill(circle(side * 6.6 + 2, -2, 2.2), palette::alert);
                }
            });
            for (double x : {-40.0, 40.0}) {
                for (double y : {-54.0, 54.0}) c.body(circle(x, y, 5), palette::gold, {.line = 2.2, .depth = 1.5});
            }
        });
    });
});

// Built from its foot at 0, 0 and from back to front: spikes, back and padding, legs, seat,
// cushion, armrests.
static const Painter throne("Interior Sprites", "dracula_throne", [](Canvas& c, const Picture&) {
    c.at(942, 480, 1, 0, [&] {
        c.shadow(ellipse(4, 0, 72, 17), 0, 0, 6, 0.35);
        Ink black = ink(0x463A52);
        // The spikes come before the back, which hides their inner feet and lets only the points
        // stand out.
        for (double side : {-1.0, 1.0})
            c.body(polygon({{side * 34, -196}, {side * 54, -232}, {side * 50, -176}}, 3), black,
                   {.line = 3, .light = 0.25, .depth = 3});
        Shape back = polygon({{-50, -66}, {-48, -190}, {0, -224}, {48, -190}, {50, -66}}, 8);
        c.body(back, black, {.line = 3.6, .light = 0.3, .depth = 5});
        Shape padding = polygon({{-34, -70}, {-33, -176}, {0, -198}, {33, -176}, {34, -70}}, 8);
        c.body(padding, kVelvet, {.line = 3, .depth = 5});
        for (Point at : {Point{-16, -160}, Point{16, -160}, Point{0, -136}, Point{-16, -112}, Point{16, -112}})
            c.body(circle(at.x, at.y, 3.6), palette::gold, {.line = 2, .depth = 1});
        for (double side : {-1.0, 1.0})
            c.body(box(side * 46 - 7, -64, 14, 64, 4), black, {.line = 3.2, .light = 0.25, .depth = 3});
        c.body(box(-48, -44, 96, 22, 4), black, {.line = 3.2, .light = 0.25, .depth = 3});
        // The cushion reaches 3 below the upper edge of the seat, so no gap shows between them.
        c.body(box(-42, -66, 84, 25, 9), kVelvet, {.line = 3.2, .depth = 5});
        // The armrests begin 39 from the middle and the cushion ends at 42, so they have to be
        // painted after it to lie over its sides.
        for (double side : {-1.0, 1.0}) {
            c.body(box(side * 50 - 11, -98, 22, 14, 6), black, {.line = 3.2, .light = 0.3, .depth = 3});
            c.body(box(side * 50 - 6, -88, 12, 30, 2), black, {.line = 3, .light = 0.25, .depth = 2});
        }
        c.at(0, -212, 0.9, 0, [&] { bat(c, palette::gold); });
    });
});

}  // namespace art
