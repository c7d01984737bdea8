// Who comes to town for the pizza convention: guests with their badges, and the judges.
#include "Motifs/Belongings.h"
#include "Motifs/Costumes.h"
#include "Motifs/Neighbours.h"
#include "Motifs/Toppings.h"
#include "Motifs/Wardrobe.h"
#include "Motifs/WholePizza.h"

namespace art {

namespace {

using namespace wardrobe;

// Hangs a card on a ribbon: two strips run down from x -30 and 30 at y 208 and meet at (0, 304).
// That is 8 below the card's upper edge at 296, so the card, painted over them, hides the join.
// guest gives this to everyone it builds, judges included.
void badge(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        // The dark stroke goes first and the coloured one on top; 11 against 6 leaves a border of
        // 2.5 on both edges. In the other order the border would cover the colour.
        c.draw(line({{side * 30, 208}, {0, 304}}), palette::outline, 11);
        c.draw(line({{side * 30, 208}, {0, 304}}), palette::alert, 6);
    }
    c.body(box(-32, 296, 64, 48, 8), palette::white, lined);
    // The card spans y 296 to 344, so 320 centres the slice on it. The scale brings the size of 76
    // down to about 32.
    c.at(0, 320, 0.42, 0, [&] { pizzaSlice(c, 76); });
}

// Turns one table entry into a paint function. The customer comes in by value, so adding the badge
// changes this copy and not the caller's object.
Painter::Paint guest(Customer person) {
    // The test has to come before the overwrite: a rosette or heart already in onChest is joined
    // with the badge, while an empty onChest gets the badge alone. Assigning badge outright would
    // lose the rosettes of f023pa and m002pa and the heart of f038pa.
    person.onChest = person.onChest ? both(person.onChest, badge) : badge;
    return customer(person);
}

void sliceHat(Canvas& c) {
    c.at(0, 44, 1, 180, [&] { pizzaSlice(c, 84); });
}
void mushroomHat(Canvas& c) {
    // The cap never reaches its handles at y -16: halfway along, its top lies at 0.25 x 66 + 0.75
    // x -16 = 4.5. The lower edge sags the same way, to 78 in the middle. The spots have to fit
    // between the two.
    c.body(Shape()
               .moveTo({-104, 66})
               .curveTo({-100, -16}, {100, -16}, {104, 66})
               .curveTo({40, 82}, {-40, 82}, {-104, 66})
               .close(),
           ink(0xC85A48), lined);
    for (const Point at : {Point{-58, 42}, Point{2, 18}, Point{58, 44}, Point{0, 56}})
        c.fill(circle(at.x, at.y, 11), palette::cream);
}
void cheeseHat(Canvas& c) {
    // A wedge whose top edge falls from y 4 on the left to 44 on the right, so a hole needs a
    // larger y the further right it sits. At x 24 the edge is near 27 and the hole there starts at
    // 34.
    c.body(polygon({{-78, 72}, {-66, 4}, {92, 44}, {84, 72}}, 7), palette::cheese, lined);
    for (const Point at : {Point{-40, 40}, Point{-8, 56}, Point{24, 42}, Point{56, 56}})
        c.body(circle(at.x, at.y, 8), palette::gold, {.line = 3, .light = 0, .depth = 2});
}
void boxHelmet(Canvas& c) {
    c.body(polygon({{-82, 74}, {-68, 12}, {68, 12}, {82, 74}}, 7), palette::cardboard, lined);
    // Centred between the carton's edges at y 12 and 74; the scale takes the size of 38 down to
    // about 21.
    c.at(0, 44, 0.55, 0, [&] { wholePizza(c, 38, "pe", 6); });
}
void featherHat(Canvas& c) {
    // The feather is painted before the hat, so the hat covers it where they overlap. It turns
    // about (40, 56), not about its own middle, so a feather that moves needs that point moved
    // too.
    c.body(drop(58, 8, 32, 92).turned(40, {40, 56}), ink(0x7AC8C0), lined);
    // brimHat returns a painter instead of painting, hence the second pair of brackets that runs
    // it on this canvas.
    brimHat(ink(0x6C4478), palette::gold, 40)(c);
}
// The stars are stroked and not filled, so whatever lies beneath shows through them. With centres
// 28 from the middle and points 32 long, the two frames touch across the nose.
void starGlasses(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        c.draw(star(side * 28, 112, 32, 17), palette::outline, 12);
        c.draw(star(side * 28, 112, 32, 17), ink(0xF08A2C), 6);
    }
}
// Three bands on both cheeks, at y 131, 139 and 147. A pen of 7 against a step of 8 leaves a gap
// of 1. The loop count has to match the length of colours.
void paintedCheeks(Canvas& c) {
    constexpr Ink colours[] = {palette::leaf, palette::white, palette::alert};
    for (const double side : {-1.0, 1.0})
        for (int i = 0; i < 3; ++i)
            c.draw(line({{side * 37, 131.0 + i * 8}, {side * 54, 131.0 + i * 8}}), colours[i], 7);
}
// Sits off centre at x -42, beside the badge ribbon, which is nearer the middle at this height.
// The tails go first so that the star covers their upper ends.
void rosette(Canvas& c) {
    for (const double turn : {-16.0, 16.0})
        c.body(box(-50, 286, 16, 52, 3).turned(turn, {-42, 280}), ink(0x5AA0DC), {.line = 4, .depth = 2});
    c.body(star(-42, 278, 25, 20, 10), ink(0x5AA0DC), {.line = 4, .depth = 3});
    c.fill(circle(-42, 278, 11), palette::white);
}
void pepperoniPrint(Canvas& c) {
    // Three rows of five, the middle row shifted by 26 so that the pieces don't line up in
    // columns. For i = 7, column 2 of row 1, x = -116 + 116 + 26 = 26 and y = 252 + 72 = 324. The
    // topping's last argument cycles through 1, 2 and 3.
    for (int i = 0; i < 15; ++i)
        c.at(-116 + i % 5 * 58 + i / 5 % 2 * 26, 252 + i / 5 * 72, 0.95, 0, [&] { topping(c, "pe", i % 3 + 1); });
}
void pizzaCape(Canvas& c) {
    c.body(polygon({{-60, 206}, {60, 206}, {128, 560}, {-128, 560}}, 16), palette::cheese, lined);
}
void fanHeart(Canvas& c) {
    // Off centre on the rosette's side, because guest adds the badge in the middle.
    c.body(heart(-46, 292, 38, 34), palette::white, {.line = 4, .depth = 2});
}

}  // namespace

// Designated initialisers must follow the order in which Customer declares its fields, for
// instance second, print, arms, tilt, or the entry won't compile. Fields left out keep their
// defaults, as wear does for m004pa. The star at the end of a name lets one entry serve several
// pictures whose names start alike.
static const Painter guests[] = {
    {"<skin>", "b002pa*",
     guest({.build = Build::Child,
            .skin = skinDark,
            .hair = Hair::Cloud,
            .hairInk = ink(0x3A2826),
            .wear = Wear::Hood,
            .top = ink(0x8CC46A),
            .second = palette::white,
            .tilt = 3,
            .glasses = true,
            .holds = belongings::balloon})},
    {"<skin>", "f003pa*",
     guest({.woman = true,
            .face = Face::Heart,
            .skin = skinTan,
            .hair = Hair::Long,
            .hairInk = ink(0x4A2E3C),
            .wear = Wear::Tee,
            .top = ink(0x9AD4EC),
            .second = palette::white,
            .arms = Arms::Wave,
            .onHead = sliceHat})},
    {"<skin>", "f005pa*",
     guest({.woman = true,
            .nose = Nose::Broad,
            .skin = skinDark,
            .hair = Hair::Bob,
            .hairInk = ink(0xE8709E),
            .wear = Wear::Jumper,
            .top = ink(0xF8D060),
            .second = palette::white,
            .arms = Arms::Hips,
            .tilt = 4,
            .overFace = starGlasses})},
    {"<skin>", "f021pa*",
     guest({.build = Build::Child,
            .woman = true,
            .skin = skinLight,
            .hair = Hair::Plaits,
            .hairInk = ink(0xB0602C),
            .wear = Wear::Jumper,
            .top = ink(0x8CC46A),
            .second = palette::white,
            .print = Print::Dots,
            .tilt = -4,
            .freckles = true,
            .holds = belongings::foamHand})},
    {"<skin>", "f023pa*",
     guest({.woman = true,
            .skin = skinBrown,
            .hair = Hair::Tail,
            .hairInk = ink(0x3A2826),
            .wear = Wear::Dress,
            .top = ink(0xC6A3D7),
            .second = palette::white,
            .arms = Arms::Hip,
            .onChest = rosette})},
    {"<skin>", "f025pa*",
     guest({.woman = true,
            .nose = Nose::Broad,
            .skin = skinBrown,
            .hair = Hair::Quiff,
            .hairInk = ink(0x4FA8E0),
            .wear = Wear::Jacket,
            .top = ink(0x5A4A7C),
            .second = palette::white,
            .holds = belongings::flag})},
    {"<skin>", "f026pa*",
     guest({.woman = true,
            .skin = skinRosy,
            .hair = Hair::Waves,
            .hairInk = ink(0xECBC68),
            .wear = Wear::Dress,
            .top = ink(0xE0CCB0),
            .second = palette::white,
            .tilt = -3,
            .freckles = true,
            .roomForHat = true,
            .onHead = mushroomHat})},
    {"<skin>", "f027pa*",
     guest({.woman = true,
            .nose = Nose::Pointed,
            .skin = skinTan,
            .hair = Hair::Curls,
            .hairInk = ink(0x6A3E28),
            .wear = Wear::Cape,
            .top = palette::tomato,
            .second = palette::crust,
            .arms = Arms::Hips,
            .behind = pizzaCape})},
    {"<skin>", "f029pa*",
     guest({.build = Build::Stout,
            .woman = true,
            .skin = skinLight,
            .hair = Hair::Bob,
            .hairInk = ink(0xC0703C),
            .wear = Wear::Dress,
            .top = ink(0xF08BA6),
            .second = palette::white,
            .print = Print::Flowers,
            .tilt = 3,
            .holds = belongings::bags})},
    {"<skin>", "f038pa*",
     guest({.build = Build::Stout,
            .woman = true,
            .skin = skinRosy,
            .hair = Hair::Curls,
            .hairInk = ink(0xE0DCE4),
            .wear = Wear::Tee,
            .top = palette::tomato,
            .second = palette::white,
            .arms = Arms::Wave,
            .glasses = true,
            .old = true,
            .onChest = fanHeart})},
    {"<skin>", "m001pa*",
     guest({.skin = skinTan,
            .hairInk = ink(0x4A2E28),
            .wear = Wear::Hood,
            .top = ink(0x6A8AC0),
            .second = palette::white,
            .tilt = -3,
            .roomForHat = true,
            .onHead = boxHelmet})},
    {"<skin>", "m002pa*",
     guest(with(longHairedMan(),
                [](Customer& p) {
                    p.wear = Wear::Tee;
                    p.top = ink(0x3E3848);
                    p.second = ink(0x6A6278);
                    // Set before guest runs, so the badge joins the rosette instead of replacing
                    // it.
                    p.onChest = rosette;
                }))},
    {"<skin>", "m004pa*",
     guest({.nose = Nose::Broad,
            .skin = skinDark,
            .hair = Hair::Quiff,
            .hairInk = ink(0x3A2826),
            .top = ink(0xF2A050),
            .second = palette::white,
            .print = Print::Flowers,
            .holds = belongings::camera})},
    {"<skin>", "m008pa*",
     guest({.build = Build::Stout,
            .skin = skinLight,
            .hair = Hair::Messy,
            .hairInk = ink(0xD08440),
            .wear = Wear::Jumper,
            .top = palette::cheese,
            .second = palette::crust,
            .arms = Arms::Hips,
            .freckles = true,
            .pattern = pepperoniPrint})},
    {"<skin>", "m017pa*",
     guest({.face = Face::Long,
            .skin = skinBrown,
            .hair = Hair::Messy,
            .hairInk = ink(0x4A302C),
            .wear = Wear::Hood,
            .top = ink(0x7AA06A),
            .second = palette::cream,
            .tilt = 3,
            .holds = belongings::sword})},
    {"<skin>", "m019pa*",
     guest(with(tallMan(),
                [](Customer& p) {
                    p.wear = Wear::Vest;
                    p.top = ink(0x6A9A8A);
                    // Goes together with onHead, as for the other hats here except the slice of
                    // f003pa, which does without it.
                    p.roomForHat = true;
                    p.onHead = cheeseHat;
                }))},
    {"<skin>", "m023pa*",
     guest({.build = Build::Broad,
            .face = Face::Square,
            .skin = skinLight,
            .hair = Hair::Short,
            .hairInk = ink(0xE8BC60),
            .wear = Wear::Tee,
            .top = palette::alert,
            .second = palette::white,
            .print = Print::Stripes,
            .arms = Arms::Wave,
            .overFace = paintedCheeks})},
    {"<skin>", "m026pa*",
     guest({.nose = Nose::Pointed,
            .skin = skinTan,
            .hair = Hair::Slick,
            .hairInk = ink(0x5A3A2C),
            .top = ink(0x8AC8A8),
            .second = palette::white,
            .tilt = -3,
            .holds = belongings::poster})},
};

// Laid out like guests, with pj in the names in place of pa. These entries go through guest as
// well, and that call is what gives the judges their badge.
static const Painter judges[] = {
    {"<skin>", "f001pj*",
     guest({.woman = true,
            .skin = skinLight,
            .hair = Hair::Bob,
            .hairInk = ink(0x4A2E3C),
            .top = palette::red,
            .holds = belongings::scoreCard})},
    {"<skin>", "f014pj*",
     guest({.woman = true,
            .face = Face::Long,
            .nose = Nose::Pointed,
            .skin = skinBrown,
            .hair = Hair::Waves,
            .hairInk = ink(0x3A2826),
            .wear = Wear::Suit,
            .top = ink(0x9E3A62),
            .second = palette::white,
            .arms = Arms::Hip,
            .roomForHat = true,
            .onHead = featherHat})},
    {"<skin>", "f035pj*",
     guest({.woman = true,
            .nose = Nose::Long,
            .skin = skinRosy,
            .hair = Hair::Bun,
            .hairInk = ink(0xE8E4EC),
            .wear = Wear::Robe,
            .top = ink(0x4F8F88),
            .second = palette::cream,
            .glasses = true,
            .old = true,
            .holds = belongings::lens})},
    {"<skin>", "m007pj*",
     guest({.face = Face::Long,
            .nose = Nose::Pointed,
            .skin = skinLight,
            .hair = Hair::Slick,
            .hairInk = ink(0x4A2E28),
            .wear = Wear::Suit,
            .top = ink(0x46548C),
            .second = palette::white,
            .arms = Arms::Folded,
            .bowTie = true})},
    {"<skin>", "m036pj*",
     guest({.build = Build::Stout,
            .nose = Nose::Broad,
            .skin = skinTan,
            .hair = Hair::Bald,
            .hairInk = ink(0x4A2E28),
            .wear = Wear::Suit,
            .top = ink(0x6A4448),
            .second = palette::white,
            .moustache = true,
            .holds = belongings::goldenFork})},
};

}  // namespace art
