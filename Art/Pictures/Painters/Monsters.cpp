// Dracula and his guests. They only look frightening.
#include "Motifs/Costumes.h"
#include "Motifs/Wardrobe.h"

namespace art {

namespace {

using namespace wardrobe;

// Dracula's hair and flatHair share coal. The skeleton wears bone both as its skin and as its
// second colour, so the two always match.
constexpr Ink coal = ink(0x3E3040), bone = ink(0xF4EEDC);

// Multiplying x by side mirrors the tooth: its tip lies at 10 on the right and at -10 on the left,
// below the upper edge. Three of the guests share these fangs.
void fangs(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 5, 155}, {side * 16, 152}, {side * 10, 169}}, 1), palette::white,
               {.line = 2.5, .depth = 1});
}
void boltsAndScar(Canvas& c) {
    // Taking off 15, half the bolt's width, centres each bolt on 66 or -66. Without it both would
    // sit too far to the right.
    for (const double side : {-1.0, 1.0}) c.body(box(side * 66 - 15, 140, 30, 18, 5), palette::steel, lined);
    c.draw(line({{-46, 74}, {-12, 84}}), palette::outline, 4);
    // The stitches follow the scar's slope. It falls 10 over a width of 34, so each stitch goes 11
    // to the right and 3 down.
    for (int i = 0; i < 3; ++i)
        c.draw(line({{-38.0 + i * 11, 70.0 + i * 3}, {-41.0 + i * 11, 84.0 + i * 3}}), palette::outline, 3.5);
}
// The crown is flat at y 24, and the fringe zigzags between 64 and 84.
void flatHair(Canvas& c) {
    c.body(polygon(
               {{-70, 84}, {-72, 24}, {72, 24}, {70, 84}, {50, 66}, {30, 78}, {8, 64}, {-14, 78}, {-36, 64}, {-54, 78}},
               5),
           coal, lined);
    // A customer takes a single onHead function, so the hair has to bring the bolts and the scar
    // along. They come second because the stitches reach up to the fringe.
    boltsAndScar(c);
}
// The mask itself is not painted here: the customer's nearly white skin and bald head stand for
// it. This adds only the holes, the red marks and the straps, so another skin colour would spoil
// the mask.
void hockeyMask(Canvas& c) {
    for (const Point at : {Point{-34, 78}, Point{34, 78}, Point{0, 92}, Point{-46, 140}, Point{46, 140},
                           Point{-30, 166}, Point{30, 166}})
        c.fill(circle(at.x, at.y, 4.5), palette::outline);
    c.fill(polygon({{-14, 46}, {14, 46}, {0, 76}}, 3), palette::tomato);
    for (const double side : {-1.0, 1.0}) {
        c.fill(polygon({{side * 62, 128}, {side * 42, 126}, {side * 60, 142}}, 2), palette::tomato);
        // A short, thick stroke on each side is the start of the strap, running outwards from the
        // edge of the face.
        c.draw(line({{side * 62, 96}, {side * 70, 94}}), palette::outline, 12);
    }
}
void weeds(Canvas& c) {
    // Nine blades stand 16 apart, from x -64 to 64. Their lengths repeat in threes, ending at y
    // 92, 76 and 60, so the edge looks ragged.
    for (int i = 0; i < 9; ++i) {
        const double x = -64 + i * 16;
        // A blade starts nearer the middle than it ends and bulges on its way: the first goes from
        // x -51 through -67 to -64.
        const Shape blade = curve({{x * 0.8, 26}, {x * 1.05, 56}, {x, 92.0 - i % 3 * 16}});
        // Each blade gets its outline and then its colour before the next begins. Painting all
        // outlines first would lose the dark edges where neighbours meet.
        c.draw(blade, palette::outline, 15);
        c.draw(blade, i % 2 ? palette::basil : palette::leaf, 8);
    }
    // The flower comes after the loop so that it lies on top of the weeds.
    c.body(star(38, 34, 20, 11, 6), palette::pink, {.line = 4, .depth = 2});
    c.fill(circle(38, 34, 5), palette::gold);
}
// Each point anchors one splash, which reaches 10 above it and 14 below. The swamp woman has these
// as the pattern of her dress.
void mud(Canvas& c) {
    for (const Point at : {Point{-30, 300}, Point{26, 330}, Point{-8, 400}})
        c.fill(blob({{at.x - 16, at.y}, {at.x, at.y - 10}, {at.x + 18, at.y}, {at.x + 4, at.y + 14}}),
               faded(palette::leaf, 0.8));
}
// Each point starts three slanting tears, every one 12 further right and 4 lower than the last.
// The first goes from -46, 294 to -54, 316. Werewolf and zombie share them.
void rips(Canvas& c) {
    for (const Point at : {Point{-46, 300}, Point{38, 350}, Point{-28, 410}})
        for (int i = 0; i < 3; ++i)
            c.draw(line({{at.x + i * 12, at.y - 6.0 + i * 4}, {at.x - 8 + i * 12, at.y + 16.0 + i * 4}}),
                   palette::outline, 5);
}
void stitches(Canvas& c) {
    c.draw(curve({{-56, 128}, {-46, 140}, {-34, 148}}), palette::outline, 3.5);
    // The short strokes move 8 right and 6 down each time, to stay on the curved scar while they
    // cross it.
    for (int i = 0; i < 3; ++i)
        c.draw(line({{-56.0 + i * 8, 140.0 + i * 6}, {-46.0 + i * 8, 131.0 + i * 6}}), palette::outline, 3);
}
// The cloak widens from 132 at the shoulders to 272 at the hem. It is passed as behind, so it
// shows only where it sticks out past the body.
void cloak(Canvas& c) {
    c.body(polygon({{-66, 190}, {66, 190}, {136, 560}, {-136, 560}}, 18), palette::red, lined);
}

}  // namespace

// Each entry names a sheet, a pattern for picture names and the look of one guest. Fields left out
// keep their defaults, and those given must stay in the order in which the struct declares them,
// or the code does not compile. The extras are functions that paint on the canvas: most are passed
// by name, while pointedHat is called here with a colour and returns one.
static const Painter monsters[] = {
    {"<skin>", "Dracula*",
     customer({.build = Build::Thin,
               .face = Face::Heart,
               .nose = Nose::Long,
               .skin = ink(0xE8E0F0),
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x4A3A54),
               .second = palette::red,
               .arms = Arms::Folded,
               .behind = cloak,
               .overFace = fangs})},
    {"<skin>", "vampire*",
     customer({.face = Face::Heart,
               .nose = Nose::Pointed,
               .skin = ink(0xEAE2EC),
               .hair = Hair::Quiff,
               .hairInk = ink(0x6A384A),
               .wear = Wear::Cape,
               .top = ink(0xD84A52),
               .second = ink(0x4A3A54),
               .tilt = 4,
               .overFace = fangs})},
    {"<skin>", "BatCat*",
     customer({.skin = ink(0x74608A),
               .hair = Hair::Bald,
               .wear = Wear::Fur,
               .top = ink(0x74608A),
               .second = palette::alert,
               .tilt = -4,
               .kind = Kind::Cat,
               .behind = batWings})},
    {"<skin>", "Werewolf*",
     customer({.build = Build::Broad,
               .skin = ink(0xA8A6B8),
               .hair = Hair::Messy,
               .hairInk = ink(0x84829A),
               .wear = Wear::Jacket,
               .top = ink(0x9A6642),
               .second = ink(0xA8A6B8),
               .arms = Arms::Hips,
               .kind = Kind::Wolf,
               .onChest = rips,
               .overFace = fangs})},
    {"<skin>", "Skeleton*",
     customer({
         .build = Build::Thin,
         .skin = bone,
         .hair = Hair::Bald,
         .wear = Wear::Suit,
         .top = ink(0x544868),
         .second = bone,
         .arms = Arms::Wave,
         .tilt = 5,
         .bowTie = true,
         .kind = Kind::Skull,
     })},
    {"<skin>", "HockeyMask*",
     customer({.build = Build::Broad,
               .face = Face::Long,
               .skin = ink(0xF8F6FA),
               .hair = Hair::Bald,
               .wear = Wear::Jacket,
               .top = ink(0x5E7462),
               .second = ink(0x8A8A74),
               .arms = Arms::Hips,
               .onHead = hockeyMask})},
    {"<skin>", "MonsterFrankenstein*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = ink(0xA0D090),
               .hair = Hair::Bald,
               .wear = Wear::Jacket,
               .top = ink(0x5E5274),
               .second = ink(0xA08A74),
               .onHead = flatHair})},
    {"<skin>", "Swamp*",
     customer({.woman = true,
               .skin = ink(0x9CBC7C),
               .hair = Hair::Waves,
               .hairInk = ink(0x6A8E48),
               .wear = Wear::Dress,
               .top = ink(0x84704A),
               .second = palette::leaf,
               .arms = Arms::Folded,
               .tilt = 4,
               .pattern = mud,
               .onHead = weeds})},
    {"<skin>", "Witch*",
     customer({.woman = true,
               .face = Face::Long,
               .nose = Nose::Long,
               .skin = ink(0xB0DA88),
               .hair = Hair::Waves,
               .hairInk = ink(0xE8924A),
               .wear = Wear::Dress,
               .top = ink(0x64488C),
               .second = palette::purpleLight,
               .arms = Arms::Hip,
               .old = true,
               .roomForHat = true,
               .onHead = pointedHat(ink(0x4E3A74))})},
    {"<skin>", "Zombie*",
     customer({.nose = Nose::Broad,
               .skin = ink(0xB0D2A8),
               .hair = Hair::Messy,
               .hairInk = ink(0x6A6A50),
               .top = ink(0x94ACBE),
               .second = ink(0xD8D8C8),
               .tilt = 9,
               .onChest = rips,
               .onHead = stitches})},
};

}  // namespace art
