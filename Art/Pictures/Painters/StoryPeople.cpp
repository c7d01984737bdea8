// Who comes for a story: lovers and musicians in February, and visitors with odd wishes.
#include "Motifs/Belongings.h"
#include "Motifs/Costumes.h"
#include "Motifs/Wardrobe.h"

namespace art {

namespace {

using namespace wardrobe;

// Draws the customers who come for a story, with the things they hold and wear. The table people
// gives each visitor a sheet, a name pattern and a painter that customer() builds from a list of
// looks. The small functions above it are handed over in that list by name, so each must keep the
// form void(Canvas&) and draw in the coordinates of its own place: hand, hair or chest. They keep
// no state; y grows downwards in them, so a smaller y is higher.
constexpr Ink coal = ink(0x3E3040), love = ink(0xE8506A);

// ======== In the hand, which is at 0, 16

void rose(Canvas& c) {
    // The stem is stroked twice along one path: 10 wide in the outline ink, then 5 wide in green,
    // which leaves an edge of 2.5 on both sides. In the other order the green would be buried.
    c.draw(line({{0, 40}, {0, -46}}), palette::outline, 10);
    c.draw(line({{0, 40}, {0, -46}}), palette::leaf, 5);
    c.body(drop(12, -12, 14, 26).turned(50), palette::leaf, {.line = 3.5, .depth = 2});
    c.body(heart(0, -62, 44, 42), love, lined);
}
void tulips(Canvas& c) {
    // The stems share their foot at 0, 40 and fan out to x = -24, 0 and 24.
    for (const double side : {-1.0, 0.0, 1.0}) {
        c.draw(line({{0, 40}, {side * 24, -40}}), palette::outline, 9);
        c.draw(line({{0, 40}, {side * 24, -40}}), palette::leaf, 4.5);
    }
    constexpr Ink colours[] = {palette::gold, love, palette::pink};
    // The factor i - 1 puts the flowers at x = -26, 0 and 26, over the ends of the stems, and the
    // middle one stands 12 higher.
    for (int i = 0; i < 3; ++i) c.body(drop((i - 1) * 26, i == 1 ? -66 : -54, 30, 42), colours[i], lined);
}
void drumsticks(Canvas& c) {
    for (const double lean : {-18.0, 16.0}) {
        c.body(box(-5, -78, 10, 112, 5).turned(lean), palette::wood, {.line = 4, .depth = 2});
        // The bead follows the lean of its stick: -18 puts it at x = -30.6, and 16 at x = 27.2.
        c.body(circle(lean * 1.7, -76, 8), palette::wood, {.line = 4, .depth = 2});
    }
}
void bat(Canvas& c) {
    c.body(box(-6, -50, 12, 92, 5), palette::wood, lined);
    // The barrel reaches down to y = -40 and the handle starts at y = -50, so they overlap by 10
    // and leave no gap.
    c.body(box(-12, -148, 24, 108, 11), palette::wood, lined);
    c.draw(line({{-5, 26}, {5, 20}}), palette::outline, 3);
}

// ======== Worn

void flowerInHair(Canvas& c) {
    for (int i = 0; i < 5; ++i) {
        const double turn = i * 2 * M_PI / 5;
        // Five petals stand 72 degrees apart, 11 from the middle. Their centres are about 13 apart
        // and their radius is 9, so neighbours overlap into a closed ring.
        c.body(circle(58 + 11 * std::cos(turn), 62 + 11 * std::sin(turn), 9), palette::white,
               {.line = 3.5, .depth = 2});
    }
    c.body(circle(58, 62, 8), palette::gold, {.line = 3, .depth = 1});
}
void heartOnChest(Canvas& c) {
    c.body(heart(0, 300, 56, 52), love, lined);
}
void starOnChest(Canvas& c) {
    c.body(star(0, 304, 36, 16, 5), palette::gold, lined);
}
void eyeOnChest(Canvas& c) {
    c.body(ellipse(0, 306, 42, 26), palette::white, lined);
    c.body(circle(0, 306, 15), ink(0x6A4AA0), {.line = 3.5, .depth = 2});
    // The glint sits up and to the right of the pupil's centre and reaches about 11.4 from it, so
    // it stays within the radius of 15.
    c.fill(circle(4, 301, 5), palette::white);
}
// Looks left out of a row keep their defaults, and those given must stand in the order in which
// the fields are declared. The two rows with a cap also set roomForHat; the flower in the hair
// goes without it.
const Painter people[] = {
    {"<skin>", "Valentine_Man*",
     customer({.build = Build::Thin,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Messy,
               .hairInk = ink(0x8A5230),
               .wear = Wear::Jumper,
               .top = ink(0x6FA8DC),
               .second = palette::white,
               .tilt = -5,
               .freckles = true,
               .onChest = heartOnChest,
               .holds = rose})},
    {"<skin>", "Valentine_Girl*",
     customer({.woman = true,
               .face = Face::Heart,
               .skin = skinTan,
               .hair = Hair::Waves,
               .hairInk = ink(0x7A3A2C),
               .wear = Wear::Apron,
               .top = ink(0xF6C8D2),
               .second = ink(0x6AA85A),
               .print = Print::Flowers,
               .tilt = 4,
               .holds = tulips,
               .onHead = flowerInHair})},
    {"<skin>", "Zora*",
     customer({.woman = true,
               .skin = skinLight,
               .hair = Hair::Long,
               .hairInk = ink(0xE8A83C),
               .wear = Wear::Tee,
               .top = ink(0x4FB0A8),
               .second = palette::white,
               .arms = Arms::Wave,
               .tilt = 5,
               .onChest = starOnChest})},
    {"<skin>", "Drummer*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = skinBrown,
               .hair = Hair::Cloud,
               .hairInk = coal,
               .wear = Wear::Tee,
               .top = ink(0x5A4458),
               .second = palette::gold,
               .tilt = -4,
               .beard = true,
               .holds = drumsticks})},
    {"<skin>", "Weird*",
     customer({.woman = true,
               .face = Face::Long,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Curls,
               .hairInk = ink(0x8A6AC0),
               .wear = Wear::Robe,
               .top = ink(0x3E6A8A),
               .second = palette::gold,
               .tilt = 7,
               .glasses = true,
               .onChest = eyeOnChest,
               .holds = belongings::lens})},
    {"<skin>", "GangMember*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = skinRosy,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0x4A4454),
               .second = palette::tomato,
               .arms = Arms::Folded,
               .moustache = true,
               .roomForHat = true,
               .onHead = cap(ink(0x3E3848))})},
    {"<skin>", "BaseballPlayer*",
     customer({.nose = Nose::Button,
               .skin = skinTan,
               .hairInk = ink(0x4A2E24),
               .wear = Wear::Shirt,
               .top = palette::white,
               .second = ink(0x4A7AB8),
               .print = Print::Stripes,
               .tilt = 3,
               .roomForHat = true,
               .holds = bat,
               .onHead = cap(ink(0x4A7AB8))})},
};

}  // namespace

}  // namespace art
