// Banner, clouds, balloons: what moves above the street on the title screen.
#include <algorithm>
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Spooky.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The open cloth is 385 wide and hangs from y 350 to 458.
constexpr double kLeft = 530, kRight = 915, kTop = 350, kFall = 108;

// How far the cloth has come down at its left end, its middle and its right end: 0 rolled up, 1 open.
struct Unrolled {
    double left, middle, right;
};
// Nine steps, unrolling from the left. In every row left is at least as large as middle, and
// middle at least as large as right. The last row must be exactly 1 throughout, as banner tests
// for it.
constexpr Unrolled kSteps[] = {{0, 0, 0},       {0.12, 0.03, 0}, {0.45, 0.16, 0}, {0.72, 0.3, 0}, {1, 0.46, 0.05},
                               {1, 0.62, 0.22}, {1, 0.84, 0.5},  {1, 1, 0.85},    {1, 1, 1}};

void banner(Canvas& c, Unrolled state) {
    double middle = (kLeft + kRight) / 2;
    // Even a closed banner shows 14 of cloth: share 0 gives y 364, share 1 gives 458.
    auto down = [&](double share) { return kTop + 14 + share * (kFall - 14); };
    std::vector<Point> hem{{kLeft, down(state.left)}, {middle, down(state.middle) + 3}, {kRight, down(state.right)}};
    for (double side : {-1.0, 1.0}) {
        double x = side < 0 ? kLeft : kRight;
        c.draw(line({{x, kTop}, {x + side * 16, kTop - 16}}), palette::outline, 5);
        c.body(circle(x + side * 16, kTop - 17, 5), palette::gold, {.line = 2.6, .depth = 1.5});
    }
    Shape cloth = Shape()
                      .moveTo({kLeft, kTop})
                      .curveTo({kLeft + 100, kTop + 5}, {kRight - 100, kTop + 5}, {kRight, kTop})
                      .lineTo(hem[2]);
    // Chosen so that the curve passes through the middle point of the hem and not just near it. On
    // the open banner the hem is at 458, 461, 458, so the control point lies at 464, and (458 + 2
    // * 464 + 458) / 4 is 461 again.
    Point control{middle * 2 - (hem[0].x + hem[2].x) / 2, hem[1].y * 2 - (hem[0].y + hem[2].y) / 2};
    // The same curve written with the two control points that curveTo takes, each a third of the
    // way from the single control point to an end. It runs from right to left, as the outline
    // arrived at the right end.
    cloth
        .curveTo({(hem[2].x + control.x * 2) / 3, (hem[2].y + control.y * 2) / 3},
                 {(hem[0].x + control.x * 2) / 3, (hem[0].y + control.y * 2) / 3}, hem[0])
        .close();
    c.shadow(cloth, 2, 8, 5, 0.35);
    // The colours are spread over the full fall, not over the visible part, so they do not shift
    // while the cloth comes down.
    c.body(cloth, Fill::downwards(box(kLeft, kTop, 10, kFall), ink(0xFFF6DE), ink(0xFBE3B4)), {.line = 4, .depth = 5});
    // Stripes and pictures have fixed places and are clipped to the cloth, so unrolling uncovers
    // them bit by bit.
    c.inside(cloth, [&] {
        for (double y : {kTop + 13, kTop + kFall - 11}) c.fill(box(kLeft, y - 4, kRight - kLeft, 8), palette::tomato);
        // Pictures instead of words, for all languages.
        c.at(middle, kTop + 56, 1, 0, [&] { wholePizza(c, 33, "pe", 7); });
        for (double side : {-1.0, 1.0}) {
            c.fill(heart(middle + side * 70, kTop + 57, 34, 30), palette::tomato);
            c.at(middle + side * 118, kTop + 57, 1, side * 14, [&] { pizzaSlice(c, 24); });
            c.fill(star(middle + side * 164, kTop + 57, 15, 6.5), palette::gold);
        }
    });
    // Drawn again because the stripes and pictures have covered the inner half of the outline.
    c.draw(cloth, palette::outline, 4);
    // An open banner has no roll. Comparing with 1 is exact here, as the values come straight from
    // kSteps.
    if (state.left == 1 && state.right == 1) return;
    // What is still rolled up: the less has come down, the thicker it is.
    Shape roll = curve(hem);
    // 24 when closed, about 18 at the fifth step and 12.6 at the eighth.
    double thick = 12 + 12 * (1 - (state.left + state.middle + state.right) / 3);
    c.draw(roll, palette::outline, thick + 8);
    c.draw(roll, ink(0xF3D9A6), thick);
    c.draw(roll.moved(0, -thick * 0.22), ink(0xFFF6DE), thick * 0.3);
    for (const Point& end : {hem[0], hem[2]}) {
        c.body(circle(end.x, end.y, thick / 2 + 1), ink(0xFBE3B4), {.line = 3.4, .depth = 2});
        c.draw(circle(end.x, end.y, thick / 4), palette::tomato, 2.6);
    }
}
}  // namespace

// Steps count from 1 and rows from 0, so the step must lie between 1 and 9.
static const Painter fromLeft("Intro Sprites", "bannerL_0?",
                              [](Canvas& c, const Picture& p) { banner(c, kSteps[p.step() - 1]); });
static const Painter fromRight("Intro Sprites", "bannerR_0?", [](Canvas& c, const Picture& p) {
    // Swapping the ends is enough to unroll from the right: the second step becomes 0, 0.03, 0.12.
    // The pictures on the cloth are not mirrored.
    Unrolled step = kSteps[p.step() - 1];
    banner(c, {step.right, step.middle, step.left});
});

static const Painter clouds("Intro Sprites", "Cloud?", [](Canvas& c, const Picture& p) {
    struct Puff {
        double x, y, radius;
    };
    // The puffs end at different heights, so the cloud is uneven below, too.
    const std::vector<Puff> puffs =
        p.step() == 1 ? std::vector<Puff>{{70, 96, 30}, {130, 90, 46}, {206, 84, 58}, {284, 94, 44}, {344, 92, 32}}
                      : std::vector<Puff>{{74, 112, 38}, {152, 112, 58}, {256, 94, 78}, {362, 108, 60}, {442, 104, 42}};
    // Joined into one shape first, so that no edges show where puffs overlap.
    Shape all;
    for (const Puff& puff : puffs) all.add(circle(puff.x, puff.y, puff.radius));
    c.fill(all, palette::white);
    c.inside(all, [&] {
        for (const Puff& puff : puffs)
            c.draw(arc(puff.x, puff.y, puff.radius - 4, 120, 200), faded(ink(0xB8DCEC), 0.55), 7);
    });
});

static const Painter balloons("Intro Sprites", "balloon0?", [](Canvas& c, const Picture& p) {
    // The first picture hangs straight, the second and third lean to opposite sides.
    double sway = p.step() == 1 ? 0 : p.step() == 2 ? -1 : 1;
    // Comes before the balloon, which then covers its upper end.
    c.draw(curve({{25, 60}, {25 - sway * 4, 76}, {25 + sway * 7, 92}, {25 + sway * 3, 108}}), palette::outline, 2.4);
    c.at(25, 30, 1, sway * 7, [&] {
        // The knot goes under the skin, whose tip at y 29 covers the knot's point at 25.
        c.body(polygon({{-5, 34}, {5, 34}, {0, 25}}, 1), ink(0xB92A24), {.line = 2.4, .depth = 1});
        Shape skin = Shape()
                         .moveTo({0, 29})
                         .curveTo({-26, 14}, {-26, -27}, {0, -27})
                         .curveTo({26, -27}, {26, 14}, {0, 29})
                         .close();
        c.body(skin, palette::tomato, {.line = 3, .depth = 5});
        c.gloss(-8, -13, 14, 7, -50, 0.8);
    });
});

static const Painter pumpkinHead("Intro Sprites", "pumpkin_head", [](Canvas& c, const Picture&) {
    // The light has to be painted first, so that it shines from behind the pumpkin.
    c.glow(ellipse(40, 46, 24, 18), faded(ink(0xFFB040), 0.5), 12);
    c.at(40, 70, 1.12, 0, [&] { carvedPumpkin(c); });
});

// On the title screen, the count looks out from behind the castle's tile.
static const Painter count("Intro Sprites", "vampire_cropped", [](Canvas& c, const Picture&) {
    thumbnail(c, Original{"Dracula", {"Dracula", "Dracula_BlinkNormal_01", "Dracula_overlay"}, 40, 0, 280, 340}, 75, 78,
              146, 146);
    // Arms crossed in front of the chest.
    for (double side : {1.0, -1.0}) {
        Shape sleeve = line({{75 + side * 30, 124}, {75 - side * 16, 136}});
        c.draw(sleeve, palette::outline, 19);
        c.draw(sleeve, ink(0x463A52), 13);
        // The hand covers the end of the sleeve. Subtracting side puts the two hands at y 136 and
        // 138, so they are not quite level.
        c.body(circle(75 - side * 22, 137 - side, 7), palette::white, {.line = 2.8, .depth = 2});
    }
});

}  // namespace art
