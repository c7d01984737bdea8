// What players win, buy and collect: money, cups, flags, gifts, tickets.
#include <algorithm>
#include <cmath>
#include <tuple>

#include "Motifs/Materials.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// Draws in units where the note is 100 wide and centred on 0, 0, then lets the scale do the rest:
// a width of 96 gives 0.96, and the ring and frame shrink with it. So x, y is the note's middle,
// not its corner.
void note(Canvas& c, double x, double y, double width, double turn) {
    c.at(x, y, width / 100, turn, [&] {
        c.body(box(-50, -28, 100, 56, 6), ink(0x8CCB7A), {.line = 4, .depth = 6});
        c.draw(box(-42, -20, 84, 40, 4), faded(ink(0x3E7A4A), 0.6), 3);
        c.draw(circle(0, 0, 13), ink(0x3E7A4A), 4);
    });
}

// Stacks from the bottom up, 8 units per coin, so each later coin overlaps the one below; odd ones
// sit 3 to the right to look piled by hand. Four coins reach y - 24, and a count of zero paints
// nothing.
void coinPile(Canvas& c, double x, double y, int coins, Ink ink) {
    for (int i = 0; i < coins; ++i) c.body(ellipse(x + (i % 2) * 3, y - i * 8, 24, 11), ink, {.line = 3, .depth = 4});
}

// Everything is placed from the canvas's own width and height, so one routine serves both tip
// pictures although they ask for 6 and 12 notes.
void tips(Canvas& c, int notes, bool coins) {
    const double middle = c.width() / 2, ground = c.height() - 46;
    // Fills rows of three from the ground up. The integer division i / 3 has to happen before the
    // multiplication by 17.0, or the rows would become a slope. Note 7 is in column 1 of row 2: in
    // the middle, 34 + 6 = 40 above the ground, turned 259 % 30 - 15 = 4. The turns stay within
    // -15 to 14 and are the same at each painting.
    for (int i = 0; i < notes; ++i)
        note(c, middle + (i % 3 - 1) * 34, ground - i / 3 * 17.0 - (i % 3 == 1 ? 6 : 0), 96, (i * 37) % 30 - 15);
    if (!coins) return;
    coinPile(c, 38, ground + 14, 4, palette::gold);
    coinPile(c, c.width() - 42, ground + 14, 6, palette::gold);
}

// The pizza slice cup of the competition, about 180 x 220.
void sliceCup(Canvas& c) {
    // The cup is painted from the foot up so that each part hides the end of the one before: the
    // slice's tip at 158 covers the stem's top at 140, and the rim, from 10 to 40, covers the
    // slice's straight edge at 26.
    c.body(box(50, 186, 80, 26, 6), ink(0x7A4A34), {.line = 4, .depth = 5});
    c.body(polygon({{80, 140}, {100, 140}, {108, 188}, {72, 188}}, 3), palette::gold, {.line = 4, .depth = 4});
    Shape slice = polygon({{14, 26}, {166, 26}, {90, 158}}, 14);
    c.body(slice, Fill::along({14, 20}, {150, 150}, {palette::lemon, palette::gold, ink(0xE0952C)}),
           {.line = 5, .depth = 9});
    c.body(box(8, 10, 164, 30, 15), ink(0xE8A83C), {.line = 5, .depth = 6});
    for (const Point at : {Point{62, 66}, Point{112, 62}, Point{88, 104}})
        c.body(circle(at.x, at.y, 13), ink(0xF8D060), {.line = 3.5, .depth = 4});
    c.gloss(46, 58, 26, 9, -60);
}

void flag(Canvas& c) {
    // The pole is one line stroked twice: a dark stroke of 15 with a stroke of 8 on top leaves an
    // edge of 3.5 on each side. The padlock's shackle, the bear's legs and the oil can's spout get
    // their outlines in the same way.
    c.draw(line({{40, 16}, {40, 240}}), palette::outline, 15);
    c.draw(line({{40, 16}, {40, 238}}), palette::woodLight, 8);
    c.body(circle(40, 14, 11), palette::gold, {.line = 3, .depth = 3});
    // Both long edges rise near the pole (control points at 8 and 122) and sink towards the free
    // end (56 and 170). Keep them bending together; if only one is changed, the cloth bulges
    // instead of waving.
    Shape cloth = Shape()
                      .moveTo({46, 28})
                      .curveTo({110, 8}, {180, 56}, {262, 30})
                      .lineTo({250, 148})
                      .curveTo({180, 170}, {110, 122}, {46, 146})
                      .close();
    c.body(cloth, Fill::along({46, 0}, {262, 0}, {ink(0xEE6352), ink(0xD8382B), ink(0xEE6352)}),
           {.line = 4, .depth = 8});
    c.at(150, 88, 1, 8, [&] { wholePizza(c, 42); });
}

// The shackle rises and then swings to the other side.
void padlock(Canvas& c, bool swung, double turn, double lift) {
    // The origin is at the lock's foot, with the body from -52 to -2 above it, so a turn makes the
    // lock rock on its lower edge instead of spinning about its middle.
    c.at(40, 94, 0.86, turn, [&] {
        // The legs end at -48 and -50, just below the body's top at -52. The body is painted later
        // and hides these ends while the lock is shut; a lift of 9 brings them out to -57 and -59.
        Shape shackle = line({{-17, -48}, {-17, -64}}).add(arc(0, -64, 17, -90, 90)).add(line({{17, -64}, {17, -50}}));
        // Moving the shackle by 17 puts its left leg on the axis, so the mirroring below turns it
        // about that leg. The right leg goes from 17 to 34, is scaled by -0.5 to -17 and lands at
        // -34, while the left leg stays at -17. Without the move it would flip about its own
        // middle.
        if (swung) shackle = shackle.moved(17, 0);
        c.at(swung ? -17 : 0, -lift, swung ? -0.5 : 1, 1, 0, [&] {
            c.draw(shackle, palette::outline, 14);
            c.draw(shackle, palette::steel, 7);
        });
        const Shape body = box(-31, -52, 62, 50, 12);
        c.body(body, Fill::downwards(body, palette::lemon, palette::gold), {.line = 4, .depth = 6});
        c.fill(circle(0, -32, 7), palette::outline);
        c.fill(box(-3, -31, 6, 16, 2), palette::outline);
    });
}

// Called for steps 10 to 12 only. The ring grows by 9 per step, from a base distance of 23 to 41,
// and turns by 20. Seven sparkles at 51 apart nearly close the circle, and the step as seed gives
// each picture its own fixed scatter.
void sparkles(Canvas& c, int step) {
    Dice dice{unsigned(step)};
    for (int i = 0; i < 7; ++i) {
        const Point at = around(40, 56, 14 + 9 * (step - 9) + dice.below(16), i * 51 + step * 20);
        // The limits keep the star's reach of 8 inside 0 to 80 across and 0 to 96 down; sparkles
        // thrown further out collect along that border instead of being cut.
        c.fill(star(std::clamp(at.x, 8.0, 72.0), std::clamp(at.y, 8.0, 88.0), 8, 2.6, 4), palette::lemon);
    }
}

// One moment of the unlocking: which side the shackle is on, how far the whole lock is turned, how
// high the shackle stands, and how visible the lock still is.
struct LockStep {
    bool swung;
    double turn, lift, opacity;
};
// Twelve rows, looked up by step - 1. The lock shakes in the first four, the shackle rises in the
// fifth and sixth and is on the other side from the seventh; then the lock tips over and fades,
// and the last row hides it. A new row also needs a new upper limit where the step is clamped.
constexpr LockStep lockSteps[] = {{false, 0, 0, 1},     {false, -7, 0, 1},   {false, 7, 0, 1},     {false, 0, 0, 1},
                                  {false, 0, 9, 1},     {false, 0, 14, 1},   {true, 0, 12, 1},     {true, 8, 12, 1},
                                  {true, 13, 12, 0.95}, {true, 14, 12, 0.6}, {true, 14, 12, 0.25}, {true, 0, 0, 0}};

// A bear that runs to the left, feet on the ground.
void bear(Canvas& c, int step) {
    constexpr Ink fur = ink(0xA8683C);
    // Each step is 60 degrees, so six steps make a full stride and a seventh would repeat the
    // first. The absolute value lets the body hop twice per stride: 0 at step 1, about 2.6 at
    // steps 2 and 3, and 0 again at step 4.
    const double phase = (step - 1) * 60 * 3.14159 / 180, hop = std::abs(std::sin(phase)) * 3;
    c.at(24, 38, 1, 0, [&] {
        // The two sides run half a stride apart. The side at 0 comes first and in darker fur,
        // because it is the far one and the near legs have to cover it.
        for (const double leg : {0.0, 3.14159}) {
            const double swing = std::sin(phase + leg) * 8;
            // Each leg is in the air for half of every stride.
            const double lift = std::max(0.0, std::cos(phase + leg)) * 6;
            // Front and hind leg of one side swing in opposite directions. The hop is added at the
            // hip only, so the legs stretch while a foot on the ground stays at -3.5.
            for (const double x : {-9.0, 9.0}) {
                const Shape limb = line({{x, -12 - hop}, {x + (x < 0 ? swing : -swing), -3.5 - lift}});
                c.draw(limb, palette::outline, 8.5);
                c.draw(limb, leg > 0 ? fur : darker(fur, 0.2), 5);
            }
        }
        c.body(ellipse(1, -15 - hop, 16, 9.5), fur, {.line = 2.4, .depth = 3});
        c.body(circle(18, -20 - hop, 3.5), fur, {.line = 2, .depth = 1});
        // The ears come before the head, which covers their lower halves; muzzle, nose and eyes
        // follow on top of it.
        for (const double x : {-19.0, -9.0}) c.body(circle(x, -30 - hop, 3.6), fur, {.line = 2, .depth = 1});
        c.body(circle(-14, -22 - hop, 9), fur, {.line = 2.4, .depth = 3});
        c.fill(ellipse(-18, -19 - hop, 4.5, 3.6), ink(0xE8C49A));
        c.fill(circle(-21, -20 - hop, 1.8), palette::outline);
        for (const double x : {-17.0, -11.0}) c.fill(circle(x, -24.5 - hop, 1.4), palette::outline);
    });
}

// Drawn around 0, 0 in units of a hundredth of the size, so the caller must move the origin first.
// At size 78 the lid, 92 units wide, comes out at about 72.
void giftBox(Canvas& c, double size) {
    c.at(0, 0, size / 100, 0, [&] {
        c.body(box(-40, -18, 80, 58, 6), ink(0xE0483C), {.line = 4, .depth = 7});
        c.body(box(-46, -32, 92, 22, 6), ink(0xF0604A), {.line = 4, .depth = 4});
        // The ribbon runs over box and lid in one piece, so it has to follow both. The knot comes
        // last and hides the place where the two loops meet.
        c.fill(box(-8, -30, 16, 68), palette::cream);
        for (const double side : {-1.0, 1.0})
            c.body(ellipse(side * 17, -40, 18, 10).turned(side * -24), palette::white, {.line = 3.5, .depth = 3});
        c.body(circle(0, -36, 8), palette::white, {.line = 3, .depth = 2});
    });
}

// The origin is the ticket's middle, and the face takes 56 of the 60 units that make up the width:
// for 54 the scale is 0.9 and the face about 50 wide.
void castleTicket(Canvas& c, double width, double turn) {
    c.at(0, 0, width / 60, turn, [&] {
        c.body(box(-28, -19, 56, 38, 5), ink(0x3A2A4A), {.line = 3, .depth = 4});
        c.draw(box(-22, -13, 44, 26, 3), faded(palette::gold, 0.8), 1.6);
        c.body(circle(0, 0, 8), palette::tomato, {.line = 2, .depth = 2});
    });
}

// Outline and depth are fractions of the radius too, so the coin looks alike at every size: radius
// 22 gives an outline of 2.86.
void crescentCoin(Canvas& c, double radius) {
    c.body(circle(0, 0, radius), palette::steelLight, {.line = radius * 0.13, .depth = radius * 0.16});
    const Shape sky = circle(0, 0, radius * 0.74);
    c.fill(sky, ink(0x5A5AA0));
    // The moon is a pale disc of 0.58 with a circle of 0.48 kept free. That circle lies about 0.36
    // off the centre and reaches 0.84, beyond the disc's edge; that is what opens the crescent.
    // With a smaller shift it would turn into a ring.
    c.inside(sky, [&] {
        c.outside(circle(radius * 0.32, -radius * 0.16, radius * 0.48),
                  [&] { c.fill(circle(0, 0, radius * 0.58), ink(0xFFF6D0)); });
    });
}

// The dark background of the castle's signs. A countdown covers its lowest fifth.
void darkPlate(Canvas& c) {
    const Shape plate = box(5, 5, 100, 100, 22);
    c.body(plate, Fill::downwards(plate, ink(0x6A4A9C), ink(0x2B1F57)), {.line = 4, .depth = 5});
}
void chalice(Canvas& c, double x, double y, double scale) {
    c.at(x, y, scale, 0, [&] {
        // The stem starts at 8 and the bowl's lowest point is at 8.5, so the bowl, painted after
        // the stem, closes the joint.
        c.body(box(-12, 26, 24, 7, 3), palette::gold, {.line = 3, .depth = 2});
        c.draw(line({{0, 8}, {0, 26}}), palette::outline, 10);
        c.draw(line({{0, 8}, {0, 26}}), palette::gold, 5);
        c.body(Shape().moveTo({-18, -20}).lineTo({18, -20}).curveTo({18, 18}, {-18, 18}, {-18, -20}).close(),
               palette::gold, {.line = 3, .depth = 4});
        c.fill(ellipse(0, -19, 14, 4), palette::red);
    });
}
void potion(Canvas& c, double x, double y, double scale) {
    c.at(x, y, scale, 0, [&] {
        // The neck ends at -10 and the round belly begins at -12, so the belly has to be painted
        // second to hide the seam.
        c.body(box(-6, -28, 12, 18, 3), palette::steelLight, {.line = 3, .depth = 2});
        c.body(circle(0, 8, 20), ink(0x8CE07A), {.line = 3, .depth = 5});
        c.gloss(-7, 0, 12, 5, -50);
    });
}

}  // namespace

// No code here refers to these objects by name. Each exists to be constructed with a sheet, a
// picture name and the lambda that paints it, so an apparently idle one must not be removed. The
// helpers above know nothing of picture names; the lambdas choose their sizes and counts.
static const Painter smallTips("UI Sprites", "ui/additional_tips",
                               [](Canvas& c, const Picture&) { tips(c, 6, false); });
static const Painter bigTips("UI Sprites", "ui/doubled_tips", [](Canvas& c, const Picture&) { tips(c, 12, true); });
static const Painter wonCash("UI Sprites", "ui/derovoz_win_cash", [](Canvas& c, const Picture&) {
    // Four untilted notes, each 13 higher than the last, make the bundle. The strap is painted
    // afterwards and centred on the same x of 90 (76 + 28 / 2).
    for (int i = 0; i < 4; ++i) note(c, 90, 96 - i * 13, 132, 0);
    c.body(box(76, 24, 28, 92, 4), ink(0xEE6352), {.line = 4, .depth = 4});
});
static const Painter cup("UI Sprites", "ui/derovoz_win_cup", [](Canvas& c, const Picture&) { sliceCup(c); });
static const Painter festivalFlag("UI Sprites", "ui/derovoz_win_flag", [](Canvas& c, const Picture&) { flag(c); });
static const Painter winner("UI Sprites", "ui/derovoz_win_illustration", [](Canvas& c, const Picture&) {
    // The fixed seed keeps the confetti the same whenever the picture is painted. It goes down
    // first, so the baker and the cup stand in front of it.
    Dice dice(7);
    constexpr Ink colours[] = {palette::alert, palette::gold, ink(0x6CC24A), ink(0x5AA0DC), palette::lilac};
    for (int i = 0; i < 46; ++i)
        c.fill(box(dice.between(8, 404), dice.between(6, 250), 11, 7, 2).turned(dice.between(0, 180)), colours[i % 5]);
    Townsperson person = baker();
    person.feeling = Townsperson::Feeling::Cheering;
    person.leftArm = 150;
    person.rightArm = 140;
    c.at(200, 292, 2.3, 0, [&] { townsperson(c, person); });
    // After the baker, so that the cup lies over the raised hands and not behind them.
    c.at(252, 34, 0.66, 10, [&] { sliceCup(c); });
});
static const Painter rankingSign("UI Sprites", "ui/doruziv_icon", [](Canvas& c, const Picture&) {
    // At 0.44 the cup of about 180 x 220 shrinks to roughly 79 x 97. The arrow then covers its
    // right part on purpose, as both have to fit on a small sign.
    c.at(4, 8, 0.44, 0, [&] { sliceCup(c); });
    c.body(polygon({{60, 100}, {60, 58}, {48, 58}, {74, 28}, {100, 58}, {88, 58}, {88, 100}}, 4), ink(0x8CCB5E),
           {.line = 4, .depth = 5});
});

static const Painter lock("UI Sprites", "ui/unlock*", [](Canvas& c, const Picture& p) {
    // The step picks a row in a table of twelve, so it is limited first: 0 would use the first row
    // and 13 the last.
    const int step = std::clamp(p.step(), 1, 12);
    const LockStep& now = lockSteps[step - 1];
    // The glow belongs to step 4 alone, when the lock is upright again after shaking and the
    // shackle is about to rise. It is painted before the lock to stay behind it.
    if (step == 4) c.glow(box(12, 40, 56, 50, 12), faded(palette::lemon, 0.9), 8);
    // The opacity goes to the lock as a group, since its parts overlap and would show through one
    // another if each were faded. At step 12 only the sparkles are left.
    if (now.opacity > 0) c.together(now.opacity, [&] { padlock(c, now.swung, now.turn, now.lift); });
    if (step >= 10) sparkles(c, step);
});
// The step needs no limit here, because the bear's movement is made of sines and cosines and
// simply repeats.
static const Painter bears("UI Sprites", "ui/bears/bear_*", [](Canvas& c, const Picture& p) { bear(c, p.step()); });

static const Painter gift("UI Sprites", "ui/giftbox_icon",
                          [](Canvas& c, const Picture&) { c.at(50, 48, 1, 0, [&] { giftBox(c, 78); }); });
static const Painter crescent("UI Sprites", "ui/crescentcoin",
                              [](Canvas& c, const Picture&) { c.at(25, 25, 1, 0, [&] { crescentCoin(c, 22); }); });
static const Painter crescents("UI Sprites", "ui/crescentcoin_pack", [](Canvas& c, const Picture&) {
    const Shape pouch = blob({{60, 62}, {140, 62}, {172, 120}, {140, 152}, {60, 152}, {28, 120}});
    c.body(pouch, ink(0x8A5A3C), {.line = 4, .depth = 10});
    // The coins lie over the pouch's upper edge and the gold band over the coins: the outer two
    // reach down to 78, the band to 80, so they seem to stick out of the pouch.
    for (const Point at : {Point{66, 54}, Point{100, 40}, Point{134, 54}})
        c.at(at.x, at.y, 1, 0, [&] { crescentCoin(c, 24); });
    c.body(box(54, 66, 92, 14, 7), palette::gold, {.line = 3.5, .depth = 3});
});
static const Painter ticketFan("UI Sprites", "ui/tickets_pack", [](Canvas& c, const Picture&) {
    // One number sets both place and angle: -34 gives x 55.8 and y 98.4, while -12 gives 84.4 and
    // 85.2, so the outer tickets hang lower. Adding 90 stands the tickets on end, as they are
    // drawn lying.
    for (const double turn : {-34.0, -12.0, 12.0, 34.0})
        c.at(100 + turn * 1.3, 78 + std::abs(turn) * 0.6, 1, 0, [&] { castleTicket(c, 98, turn + 90); });
});
static const Painter invitation("UI Sprites", "ui/invitation", [](Canvas& c, const Picture&) {
    c.at(30, 25, 1, -6, [&] { castleTicket(c, 54, 0); });
});
static const Painter castleHelp("UI Sprites", "ui/dracula_booster_icon", [](Canvas& c, const Picture&) {
    // Both motifs must end above the strip left to the countdown: the chalice's foot reaches 46 +
    // 33 = 79.
    darkPlate(c);
    chalice(c, 38, 46, 1);
    potion(c, 74, 46, 0.95);
});
static const Painter countdown("UI Sprites", "ui/countdown_plate", [](Canvas& c, const Picture&) {
    c.body(box(2, 2, 102, 21, 9), ink(0x3A2450), {.line = 3, .light = 0.15, .depth = 2});
});
static const Painter castleSign("UI Sprites", "ui/dracula_event_icon", [](Canvas& c, const Picture&) {
    darkPlate(c);
    // The moon comes before the towers so that the right one stands in front of it. The middle
    // tower and wall follow the side towers for the same reason.
    c.fill(circle(76, 32, 19), ink(0xFFF0B0));
    const Look stone{.line = 3, .light = 0.3, .depth = 3};
    for (const double x : {32.0, 78.0}) {
        c.body(box(x - 9, 46, 18, 38, 2), ink(0x8A78B8), stone);
        c.body(polygon({{x - 13, 47}, {x, 24}, {x + 13, 47}}, 2), palette::red, stone);
    }
    c.body(box(38, 52, 34, 32, 2), ink(0x9C8AC8), stone);
    c.body(box(44, 34, 22, 30, 2), ink(0x9C8AC8), stone);
    c.body(polygon({{40, 35}, {55, 8}, {70, 35}}, 2), palette::red, stone);
    c.fill(box(51, 42, 8, 13, 4), palette::lemon);
    c.body(box(47, 66, 16, 19, 8), ink(0x3A2A4A), {.line = 2.4, .shade = 0, .light = 0});
});
static const Painter tipsSign("UI Sprites", "ui/extra_tips_icon", [](Canvas& c, const Picture&) {
    c.body(box(24, 12, 62, 70, 16), ink(0xD8F0F4), {.line = 4, .depth = 6});
    // The clip is 3 smaller than the jar on each side. The notes are 58 wide and would otherwise
    // run over the jar's outline.
    c.inside(box(27, 15, 56, 64, 13), [&] {
        for (int i = 0; i < 3; ++i) note(c, 54, 74 - i * 9, 58, i * 11 - 10);
    });
    c.body(box(20, 8, 70, 12, 5), palette::steel, {.line = 3.5, .depth = 3});
    c.body(circle(87, 27, 17), ink(0x6CC24A), {.line = 3.5, .depth = 4});
    // The plus is a single bar painted twice, the second time turned by 90 about the badge's
    // centre at 87, 27.
    for (const double turn : {0.0, 90.0}) c.fill(box(77, 24, 20, 6, 3).turned(turn, {87, 27}), palette::white);
});
static const Painter dust("UI Sprites", "ui/dust_bottle", [](Canvas& c, const Picture&) {
    c.glow(box(26, 56, 68, 108, 26), faded(palette::lemon, 0.8), 10);
    const Shape glass = box(28, 54, 64, 112, 26);
    c.body(glass, ink(0xE4F4F8), {.line = 4, .depth = 6});
    // The gold is a plain box down to 170, below the glass's end at 166; the clip gives it the
    // rounded bottom. It also paints over the inner half of the outline, which is why the glass is
    // drawn once more afterwards.
    c.inside(glass, [&] {
        c.fill(box(28, 90, 64, 80), palette::gold);
        Dice dice(3);
        for (int i = 0; i < 18; ++i)
            c.fill(star(dice.between(34, 86), dice.between(94, 160), 5, 1.8, 4), palette::lemon);
    });
    c.draw(glass, palette::outline, 4);
    c.body(box(44, 26, 32, 32, 5), palette::woodLight, {.line = 4, .depth = 4});
    c.gloss(42, 84, 26, 7, -80);
});
static const Painter pumpkin("UI Sprites", "ui/pumpkin_icon", [](Canvas& c, const Picture&) {
    c.draw(curve({{66, 26}, {64, 14}, {76, 8}}), palette::outline, 15);
    c.draw(curve({{66, 26}, {64, 14}, {76, 8}}), palette::basil, 8);
    // The order matters: outer ribs first, then the inner two over them. The light ellipse at the
    // end covers the seam between the inner ribs.
    for (const double x : {36.0, 94.0, 50.0, 80.0})
        c.body(ellipse(x, 68, 30, 44), palette::orange, {.line = 4, .depth = 6});
    c.fill(ellipse(65, 70, 36, 36), ink(0xF8A84C));
});
static const Painter warmer("UI Sprites", "ui/itembar_pizzawarmer", [](Canvas& c, const Picture&) {
    metal(c, box(12, 10, 126, 126, 14), palette::steel, {.line = 4, .depth = 7});
    const Shape glass = box(26, 24, 98, 84, 8);
    c.body(glass, Fill::downwards(glass, ink(0xFFE0A0), ink(0xF8A850)), {.line = 3.5, .shade = 0, .light = 0});
    // Each pizza rests on its shelf: its lower edge is at y + 9, and the shelf, 4 thick around y +
    // 11, starts right there.
    for (const double y : {50.0, 84.0}) {
        c.body(ellipse(75, y, 36, 9), palette::cheese, {.line = 3, .depth = 3});
        c.draw(line({{28, y + 11}, {122, y + 11}}), palette::steelDark, 4);
    }
    c.body(box(50, 116, 50, 10, 5), palette::steelLight, {.line = 3, .depth = 2});
});

static const Painter sleeping("UI Sprites", "ui/quests/noquest", [](Canvas& c, const Picture&) {
    c.at(96, 90, 1, 80, [&] { pizzaSlice(c, 150); });
    // The closed eyes: between the pepperoni, and as tilted as the head.
    c.at(92, 84, 1, 80, [&] {
        for (const double x : {-13.0, 13.0}) c.draw(arc(x, 0, 7, 100, 260), palette::outline, 3.6);
    });
    // Painted after the slice and the eyes, so the blanket covers the sleeper's lower part. The
    // last dot reaches 176, the blanket's very edge, hence the clip.
    const Shape blanket = box(20, 108, 156, 70, 22);
    c.body(blanket, ink(0x8AA8DC), {.line = 4, .depth = 8});
    c.inside(blanket, [&] {
        for (int i = 0; i < 6; ++i) c.fill(circle(40 + i * 26, i % 2 ? 158 : 132, 6), faded(palette::white, 0.6));
    });
    // The list holds whole numbers, and braces refuse a silent change from int to double, so the
    // size is converted by hand.
    for (const auto& [x, y, size] : {std::tuple(140, 58, 26), std::tuple(160, 36, 32), std::tuple(182, 14, 22)})
        c.write("z", x, y, {.size = double(size), .ink = ink(0x7474B0)});
});
static const Painter jar("UI Sprites", "ui/quests/tipjar", [](Canvas& c, const Picture&) {
    const Shape glass = box(16, 30, 108, 130, 24);
    c.body(glass, ink(0xDCF2F6), {.line = 4, .depth = 8});
    c.inside(glass, [&] {
        // Notes first and coins second, so the row of coins lies in front. The glass's outline is
        // drawn again afterwards because both may run over it.
        for (int i = 0; i < 4; ++i) note(c, 66 + (i % 2) * 12, 138 - i * 20, 86, i * 23 - 34);
        for (int i = 0; i < 6; ++i) c.body(circle(30 + i * 16, 148, 11), palette::gold, {.line = 2.5, .depth = 3});
    });
    c.draw(glass, palette::outline, 4);
    c.body(box(10, 18, 120, 20, 8), palette::steel, {.line = 4, .depth = 4});
});
static const Painter oilCan("UI Sprites", "ui/quests/zavid_oil_booster", [](Canvas& c, const Picture&) {
    c.at(4, 8, 0.93, 0, [&] {
        // Spout and handle come before the can, which then hides their inner ends.
        const Shape spout = line({{62, 62}, {34, 26}, {12, 20}});
        c.draw(spout, palette::outline, 24);
        c.draw(spout, palette::steelLight, 14);
        const Shape handle = curve({{122, 66}, {172, 70}, {174, 138}, {130, 144}});
        c.draw(handle, palette::outline, 22);
        c.draw(handle, ink(0xB92A24), 13);
        const Shape can = polygon({{48, 54}, {108, 54}, {146, 96}, {146, 180}, {18, 180}, {18, 96}}, 14);
        c.body(can, palette::tomato, {.line = 5, .depth = 11});
        c.body(drop(82, 130, 46, 66), palette::gold, {.line = 4, .depth = 7});
        c.body(drop(82, 142, 22, 34), ink(0xF08A2C), {.line = 0, .depth = 3});
    });
});

// The popup's title ribbon covers the middle of the wreath, which hangs out below and at both ends.
static const Painter wreath("UI Sprites", "giftbox_header_xmas_wreath_small", [](Canvas& c, const Picture&) {
    const double middle = c.width() / 2, reach = middle - 34;
    // A parabola with y growing downwards: 156 in the middle, where the wreath hangs lowest, and
    // 156 - 76 = 80 at both ends. Halfway out it is 156 - 19 = 137. Twigs, baubles and bows all
    // take their height from it, so the wreath's bend is changed here alone.
    const auto hanging = [&](double x) { return 156 - 76 * (x - middle) * (x - middle) / (reach * reach); };
    Dice dice(5);
    for (int row = 0; row < 3; ++row)
        for (double x = middle - reach; x <= middle + reach; x += 10.5) {
            // The 14 taken off here is added again in the pivot below, so each twig turns about a
            // point on its row's own curve. The rows lie 8 apart, and the middle one is flipped by
            // 180.
            const double y = hanging(x) + (row - 1) * 8 - 14;
            const Shape twig = drop(x, y, 14, 36).turned(dice.between(-80, 80) + row % 2 * 180, {x, y + 14});
            c.body(twig, row == 1 ? ink(0x6AA85A) : ink(0x4F8A4A), {.line = 2.5, .depth = 3});
        }
    // For negative odd numbers i % 2 is -1, which still counts as true, so gold and red alternate
    // on both sides of the middle. Dividing by 6.6 instead of 6 keeps the outermost baubles inside
    // the end bows.
    for (int i = -6; i <= 6; ++i) {
        const double x = middle + i * reach / 6.6;
        c.body(circle(x, hanging(x) + (i % 2 ? 5 : -4), 7.5), i % 2 ? palette::gold : palette::alert,
               {.line = 2.5, .depth = 2.5});
    }
    // The bows come last, over twigs and baubles. The test for the middle one may compare exactly,
    // since x is a copy of that same value.
    for (const double x : {middle - reach, middle, middle + reach}) {
        const double y = hanging(x);
        // A popup's text begins right below the bow in the middle, so its tails are short.
        const double tail = x == middle ? 24 : 35;
        for (const double side : {-1.0, 1.0}) {
            c.body(polygon({{x, y}, {x + side * 24, y + tail - 1}, {x + side * 8, y + tail + 1}}, 2), ink(0xB92A3A),
                   {.line = 3, .depth = 3});
            c.body(ellipse(x + side * 17, y - 6, 18, 11).turned(side * -18), palette::tomato,
                   {.line = 3.5, .depth = 4});
        }
        c.body(circle(x, y - 3, 9), ink(0xF0604A), {.line = 3, .depth = 3});
    }
});

}  // namespace art
