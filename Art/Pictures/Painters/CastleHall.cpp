// The great hall of the castle, its counter, its pumpkins, and the moving flames of all candles and fires.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Spooky.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
constexpr Ink kStone = ink(0x6A5C7C), kDark = ink(0x3A2C4A), kVelvet = ink(0xA82238), kIron = ink(0x4E4458);
const char* const kSheet = "Dracula Castle Sprites";
// Where the game lights the candles.
constexpr Point kMantel[] = {{445, 262}, {466, 245}, {496, 235}, {511, 231},
                             {542, 221}, {555, 237}, {582, 233}, {607, 248}};
// The order counts: the middle entry is the highest and stands on the pole, while the first and
// last get side arms.
constexpr Point kStand[] = {{750, 213}, {777, 182}, {799, 205}};

// Frame and glass come from the same arch function with different half-widths and tips, so their
// curves stay parallel in style. The arch begins to bend 60 below its tip and stands on y = 300,
// where the sill covers its foot.
void gothicWindow(Canvas& c, double x) {
    auto arch = [x](double half, double top) {
        return Shape()
            .moveTo({x - half, 300})
            .lineTo({x - half, top + 60})
            .curveTo({x - half, top + 26}, {x - half * 0.4, top + 8}, {x, top})
            .curveTo({x + half * 0.4, top + 8}, {x + half, top + 26}, {x + half, top + 60})
            .lineTo({x + half, 300})
            .close();
    };
    c.body(arch(50, 106), darker(kStone, 0.2), {.line = 3.6, .depth = 4});
    Shape glass = arch(38, 124);
    c.body(glass, Fill::downwards(glass, ink(0x2A2260), ink(0x7A5AA0)), {.line = 3.2, .shade = 0, .light = 0});
    c.inside(glass, [&] {
        // The hall asks for windows at 262 and 690, so the left one shows the moon and the right
        // one a bat.
        if (x < 500)
            c.at(x + 8, 184, 1, 0, [&] { moon(c, 17); });
        else
            c.at(x, 190, 0.5, -8, [&] { bat(c); });
        // Seeding with the window's position gives the two windows different stars.
        Dice dice(static_cast<unsigned>(x));
        for (int i = 0; i < 8; ++i)
            c.fill(circle(dice.between(x - 34, x + 34), dice.between(140, 290), 1.4), ink(0xFFF6D8));
        c.draw(line({{x, 110}, {x, 300}}), palette::outline, 5);
        for (double y : {200.0, 250.0}) c.draw(line({{x - 40, y}, {x + 40, y}}), palette::outline, 4);
    });
    // The bars and the sky are clipped to the glass but still cover the inner half of its outline,
    // so it is stroked once more.
    c.draw(glass, palette::outline, 3.2);
    c.body(box(x - 56, 297, 112, 10, 3), lighter(kStone, 0.1), {.line = 3.2, .depth = 2});
}

// The blocks at head and foot are painted last and hide the ends of the shaft. They cover 30 to 62
// and 396 to 428, and the grooves from 66 to 392 fit between them.
void pillar(Canvas& c, double x) {
    c.body(box(x - 30, 40, 60, 380),
           Fill::along({x - 30, 0}, {x + 30, 0}, {lighter(kStone, 0.18), kStone, darker(kStone, 0.25)}),
           {.line = 3.8, .shade = 0, .light = 0});
    for (double side : {-12.0, 8.0}) c.draw(line({{x + side, 66}, {x + side, 392}}), faded(palette::outline, 0.35), 3);
    for (double y : {30.0, 396.0}) c.body(box(x - 42, y, 84, 32, 5), lighter(kStone, 0.12), {.line = 3.8, .depth = 4});
}

void hangingLamp(Canvas& c, double x, double y) {
    // Links are 10 apart and begin above the picture's edge, so the chain seems to come from the
    // ceiling. For a lamp at y = 62 there are five, from -4 to 36.
    for (double link = -4; link < y - 22; link += 10) c.draw(ellipse(x, link, 3, 6), palette::outline, 2.6);
    c.draw(ellipse(x, y, 70, 13), palette::outline, 10);
    c.draw(ellipse(x, y, 70, 13), kIron, 5.4);
    for (double side : {-1.0, 1.0}) c.draw(line({{x, y - 28}, {x + side * 66, y - 3}}), palette::outline, 3);
    for (int i = -2; i <= 2; ++i) {
        // The feet follow the front of the ring: 13 below its centre in the middle, 10 for the
        // neighbours and 2 at the ends. The remainder of a negative odd number is -1, which also
        // counts as true, so both sides match.
        double at = x + i * 33, foot = y + (i % 2 ? 10 : i ? 2 : 13);
        candle(c, at, foot - 27, 27, 9);
        // The flames of these candles are part of the picture, unlike those on the mantelpiece and
        // the candlestick, which are painted unlit.
        flame(c, at, foot - 26, 0.66);
    }
}
}  // namespace

// Painted from far to near: wall and windows, floor, pillars and banners, fireplace, candlestick,
// and last the lamps and cobwebs.
static const Painter hall(kSheet, "castle_bg", [](Canvas& c, const Picture&) {
    bricks(c, box(-10, -10, 1044, 430), 62, 30, kStone, ink(0x453852), {.line = 0, .shade = 0, .light = 0});
    Shape above = box(0, 0, 1024, 150);
    c.fill(above, Fill::downwards(above, faded(ink(0x1C1028), 0.85), faded(ink(0x1C1028), 0)));
    for (double x : {262.0, 690.0}) gothicWindow(c, x);
    // The floor: slabs running towards the player, and a carpet from the fire.
    c.fill(box(-10, 408, 1044, 370), ink(0x453A54));
    Dice dice(5);
    // Turns floor coordinates, counted in slabs, into a picture point with perspective. Lines meet
    // at 522, 78, and the size grows with the row: row 0 lies at y = 408 with slabs 92 wide, row 6
    // at about 795 with slabs 200 wide. The row has to stay below 11.1, where the divisor reaches
    // zero.
    auto floorAt = [](double across, double row) {
        double size = 1 / (1 - 0.09 * row);
        return Point{522 + across * 92 * size, 408 - 330 + 330 * size};
    };
    for (int row = 0; row < 6; ++row) {
        // Fourteen slabs reach from -122 to 1166 in the farthest row, so the floor is wide enough
        // there and more than wide enough nearer the player.
        for (int i = -7; i < 7; ++i) {
            Shape slab = polygon({floorAt(i, row), floorAt(i + 1, row), floorAt(i + 1, row + 1), floorAt(i, row + 1)});
            c.fill(slab, (i + row) % 2 ? mixed(ink(0x54476A), ink(0x5E5074), dice.next())
                                       : mixed(ink(0x3A3048), ink(0x44384F), dice.next()));
            c.draw(slab, ink(0x281E34), 2.4);
        }
    }
    // The carpet goes through floorAt as well, so its edges and gold stripes run towards the same
    // point as the joints of the slabs.
    Shape carpet = polygon({floorAt(-0.9, 0.2), floorAt(0.9, 0.2), floorAt(0.9, 6), floorAt(-0.9, 6)});
    c.body(carpet, kVelvet, {.line = 3.6, .shade = 0, .light = 0});
    for (double side : {-0.76, 0.76}) c.draw(line({floorAt(side, 0.2), floorAt(side, 6)}), palette::gold, 4);
    c.draw(line({{-10, 408}, {1034, 408}}), palette::outline, 4);
    for (double x : {60.0, 966.0}) pillar(c, x);
    // Banners with the count's bat.
    for (double x : {150.0, 876.0}) {
        Shape banner = polygon({{x - 30, 96}, {x + 30, 96}, {x + 30, 262}, {x, 240}, {x - 30, 262}}, 2);
        c.body(banner, kVelvet, {.line = 3.4, .depth = 5});
        c.at(x, 160, 0.66, 0, [&] { bat(c, palette::gold); });
        c.body(box(x - 38, 88, 76, 10, 4), palette::gold, {.line = 3, .depth = 2});
    }
    // Chimney and fireplace.
    bricks(c, box(450, -10, 146, 310), 40, 22, ink(0x7A6888), ink(0x4A3C58), {.line = 3.8, .depth = 6});
    c.at(523, 140, 1.5, 0, [&] { bat(c); });
    c.body(box(432, 300, 184, 112, 4), ink(0x7E6C8E), {.line = 3.8, .depth = 6});
    c.body(box(476, 312, 92, 98, 6), ink(0x5A4A6A), {.line = 3.2, .depth = 4});
    Shape opening = box(484, 318, 76, 88, 5);
    c.body(opening, Fill::downwards(opening, ink(0x24141E), ink(0x5A2A26)), {.line = 3, .shade = 0, .light = 0});
    // Just the glow and the grate are painted here, without flames. The grate comes after the glow
    // so that its bars stand dark against it.
    c.inside(opening, [&] {
        c.glow(ellipse(522, 370, 24, 8), faded(ink(0xFF7A2E), 0.6), 14);
        for (double x = 490; x < 560; x += 11) c.draw(line({{x, 374}, {x, 406}}), ink(0x1E141E), 4);
        c.body(box(482, 373, 82, 6, 2), kIron, {.line = 2.4, .depth = 1});
    });
    c.body(box(424, 290, 200, 16, 4), lighter(ink(0x7E6C8E), 0.15), {.line = 3.6, .depth = 3});
    // Each candle is as long as its wick is high above 291, just inside the shelf that begins at
    // 290. The wick at 221 gives a length of 70, the one at 262 only 29.
    for (Point wick : kMantel) candle(c, wick.x, wick.y, 291 - wick.y, 11);
    // The candlestick beside the fireplace.
    double x = kStand[1].x - 1;
    c.fill(ellipse(x + 3, 438, 34, 7), faded(palette::black, 0.4));
    // The pole begins at 214, right under the middle dish at 182 + 31 = 213.
    c.body(box(x - 4, 214, 8, 214, 3), kIron, {.line = 3, .light = 0.35, .depth = 2});
    for (Point wick : {kStand[0], kStand[2]}) {
        // The arm ends 34 below the wick, inside the dish, which reaches to 35 and is painted
        // afterwards to hide the end.
        Shape arm = curve({{x, 282}, {(x + wick.x) / 2, 282}, {wick.x, wick.y + 34}});
        c.draw(arm, palette::outline, 9);
        c.draw(arm, kIron, 4.4);
    }
    for (Point wick : kStand) {
        c.body(ellipse(wick.x, wick.y + 31, 10, 4), kIron, {.line = 2.4, .light = 0.35, .depth = 1.5});
        candle(c, wick.x, wick.y, 30, 9);
    }
    c.body(ellipse(x, 432, 26, 8), kIron, {.line = 3, .light = 0.35, .depth = 2});
    for (double at : {262.0, 726.0}) hangingLamp(c, at, 62);
    // The right cobweb is the left one mirrored by a horizontal scale of -1.
    for (double side : {0.0, 1024.0})
        c.at(side, 0, side > 0 ? -1 : 1, 1, 0, [&] { cobweb(c, 90, faded(palette::white, 0.35)); });
});

static const Painter glow(kSheet, "ceiling_lights", [](Canvas& c, const Picture&) {
    // These are the same two positions at which the hall hangs its lamps, so they have to move
    // together. The vertical scale flattens the round glow from 210 to about 130.
    for (double x : {262.0, 726.0}) {
        c.at(x, 50, 1, 0.62, 0, [&] {
            c.fill(circle(0, 0, 210),
                   Fill::round({0, 0}, 210,
                               {faded(ink(0xFFC46A), 0.55), faded(ink(0xFF9A4A), 0.2), faded(ink(0xFF8A3A), 0)}));
        });
    }
});

static const Painter counter(kSheet, "dracula_counter", [](Canvas& c, const Picture&) {
    Ink wood = ink(0x43364E);
    planks(c, box(-10, c.up(134), 1044, 150), 12, true, wood, 3, {.line = 4.5, .shade = 0, .light = 0});
    for (int i = 0; i < 5; ++i) {
        // Panels 188 wide at steps of 202 leave gaps of 14, and the last one ends at 1010, which
        // leaves the same 14 at the right edge.
        double x = 14 + i * 202.0;
        c.body(box(x, c.up(106), 188, 90, 8), ink(0x34283E), {.line = 3.4, .shade = 0.2, .light = 0.15, .depth = 4});
        c.at(x + 94, c.up(60), 1.7, 0, [&] { c.body(batShape(), ink(0x7A5A94), {.line = 2, .depth = 2}); });
    }
    // The shadow goes on before the counter's top, which then covers its upper part.
    c.fill(box(0, c.up(130), 1024, 14), faded(palette::black, 0.45));
    Shape top = box(-10, c.up(205), 1044, 70, 4);
    planks(c, top, 3, false, ink(0x64526E), 6, {.line = 4.5, .shade = 0, .light = 0.25, .depth = 4});
    // The gold strip hides the seam between the top, which ends at 135 from below, and the front,
    // which begins at 134.
    c.body(box(-10, c.up(142), 1044, 16, 4), palette::gold, {.line = 4, .shade = 0.25, .light = 0.4, .depth = 3});
});

// Pale: the game tints them.
static const Painter pumpkins(kSheet, "pumpkin??", [](Canvas& c, const Picture& p) {
    // Steps count from 1. Odd numbers stand 30 lower than even ones, and size and tilt repeat
    // every three: step 5 becomes number 4, at x = 368, y = 470, scale 0.80, upright.
    int number = p.step() - 1;
    double x = 80 + number * 72.0, y = number % 2 ? 500 : 470;
    c.glow(ellipse(x, y + 2, 22, 14), faded(ink(0xFFD98A), 0.4), 22);
    c.at(x, y + 20, 0.74 + (number % 3) * 0.06, number % 3 * 4 - 4, [&] { carvedPumpkin(c, ink(0xFFB46A)); });
});

static const Painter flames("Flame Sprites", "flame?", [](Canvas& c, const Picture& p) {
    // One entry per picture, so the step has to lie between 1 and 5.
    constexpr double kLean[] = {0, -7, 6, -3, 9}, kHigh[] = {30, 33, 27, 35, 29};
    int i = p.step() - 1;
    c.at(13, 35, 1, kLean[i], [&] {
        // Centring the drop at half its height keeps its foot on the wick at 13, 35 while the
        // height changes. The tallest flame, 35, just fills the space above.
        c.body(drop(0, -kHigh[i] / 2, 16, kHigh[i]),
               Fill::round({0, -9}, 18, {ink(0xFFFCE4), ink(0xFFDD62), ink(0xFF962C)}),
               {.line = 1.8, .shade = 0, .light = 0, .outline = ink(0xDE6426)});
        c.fill(drop(0, -7, 6, 13), faded(ink(0xFFFFF4), 0.9));
    });
});

static const Painter flickers("Flame Sprites", "flicker?", [](Canvas& c, const Picture& p) {
    constexpr double kSize[] = {0.92, 1, 0.86, 0.97, 0.9};
    double size = kSize[p.step() - 1];
    // The glow is taller than wide. At the largest size it reaches 21 sideways and 27.7 upwards
    // from 21.5, 28.5, so it fades out before the left and upper edges.
    c.at(21.5, 28.5, size, size * 1.32, 0, [&] {
        c.fill(
            circle(0, 0, 21),
            Fill::round({0, 0}, 21, {faded(ink(0xFFD27A), 0.95), faded(ink(0xFF9A3A), 0.45), faded(ink(0xFF7A2A), 0)}));
    });
});

static const Painter fire("Flame Sprites", "fireplace*", [](Canvas& c, const Picture& p) {
    // Eleven steps make one full turn. The waves below multiply this time by 1 or 2 only, and
    // whole multiples are needed for the last picture to lead back to the first without a jump.
    double time = p.step() * 2 * M_PI / 11;
    auto tongues = [&](double scale, Ink inner, Ink outer, double phase) {
        for (int i = 0; i < 5; ++i) {
            // The middle tongue has the full height and the outer ones 0.52 of it. At scale 1 the
            // middle one varies between 22 and 36, and since its foot is at y = 36, its tip can
            // just touch the upper edge.
            double middle = 1 - std::abs(i - 2) * 0.24, wave = std::sin(time * (1 + i % 2) + i * 1.9 + phase);
            double high = (29 + 7 * wave) * middle * scale, wide = 17 * scale;
            double x = 12 + i * 10;
            c.body(drop(x + wave * 1.4, 36 - high / 2, wide, high).turned(std::sin(time + i) * 7, {x, 36}),
                   Fill::along({0, 36 - high}, {0, 36}, {outer, inner}),
                   {.line = scale > 0.9 ? 1.6 : 0, .shade = 0, .light = 0, .outline = ink(0xD8502A)});
        }
    };
    tongues(1, ink(0xFFB63A), ink(0xFF7A2A), 0);
    // The inner tongues are smaller, paler and without an outline, and their phase of 1 keeps them
    // from moving in step with the outer ones.
    tongues(0.62, ink(0xFFF6C0), ink(0xFFD24A), 1);
    // The logs come last to hide the feet of the flames. The sign of the turn picks the raised
    // end, which gets the pale cut face.
    for (const auto& [x, turn] : {std::pair<double, double>{24, 7}, {41, -8}}) {
        c.body(box(x - 20, 34, 40, 8, 4).turned(turn), ink(0x8A5230), {.line = 2.2, .depth = 1.5});
        c.body(ellipse(x + (turn > 0 ? -18 : 18), 38 + (turn > 0 ? -2 : -2.5), 3, 4), ink(0xE0B07A),
               {.line = 1.8, .shade = 0, .light = 0});
    }
});

}  // namespace art
