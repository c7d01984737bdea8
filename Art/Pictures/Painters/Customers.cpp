// The ordinary people of the town, in their everyday clothes and on Halloween.
#include "Motifs/Belongings.h"
#include "Motifs/Costumes.h"
#include "Motifs/Neighbours.h"
#include "Motifs/Wardrobe.h"

namespace art {

namespace {

using namespace wardrobe;

// ======== What only one of them wears

void tallCollar(Canvas& c) {
    // The two upper tips at y 164 stand up beside the neck, and the notch between them drops to y
    // 216, which leaves the throat free. Here and in the other motifs x counts from 0 in the
    // middle of the figure and y grows downwards.
    c.body(polygon({{-54, 212}, {-40, 164}, {0, 216}, {40, 164}, {54, 212}, {0, 250}}, 6), palette::white, lined);
}
// Painted from back to front: fringe, cloth, bands, pin. The fringe works out its own heights
// instead of reading them from the cloth, so a new lower edge needs new numbers in the loop as
// well.
void shawl(Canvas& c) {
    const Shape cloth = Shape()
                            .moveTo({-26, 194})
                            .curveTo({-60, 206}, {-92, 226}, {-94, 300})
                            .curveTo({-60, 330}, {-30, 350}, {0, 372})
                            .curveTo({30, 350}, {60, 330}, {94, 300})
                            .curveTo({92, 226}, {60, 206}, {26, 194})
                            .lineTo({0, 250})
                            .close();
    // The nine threads follow the slanting lower edge: at i = 0 a thread runs from y 352 to 372,
    // at i = 4 or -4 from 300 to 320. Their lower ends are 21 apart instead of 20, so the fringe
    // spreads slightly. The cloth comes afterwards and covers the upper ends.
    for (int i = -4; i <= 4; ++i)
        c.draw(line({{i * 20.0, 352 - std::abs(i) * 13.0}, {i * 21.0, 372 - std::abs(i) * 13.0}}), palette::outline, 5);
    c.body(cloth, palette::purple, lined);
    c.inside(cloth, [&] {
        // The bands run out to x 100 on both sides while the cloth ends at 94, so they need the
        // clipping to stop at its edge.
        for (const double y : {300.0, 322.0})
            c.draw(curve({{-100, y - 24}, {0, y + 34}, {100, y - 24}}), faded(palette::lilac, 0.8), 5);
    });
    // Sits just below (0, 250), the point where the two front edges of the cloth meet.
    c.body(circle(0, 262, 11), palette::gold, {.line = 4, .depth = 3});
}
void greenScarf(Canvas& c) {
    // The hanging end comes first, so that the part around the neck, which reaches down to y 252,
    // covers its upper edge at 236.
    c.body(box(14, 236, 34, 104, 8).turned(-6), ink(0x6AA85A), lined);
    c.body(blob({{-52, 204}, {0, 194}, {52, 204}, {46, 242}, {0, 252}, {-46, 242}}), ink(0x6AA85A), lined);
    c.draw(curve({{-38, 216}, {0, 226}, {38, 216}}), faded(palette::outline, 0.4), 4);
    // The leaf is centred on (-38, 284), and so is the vein drawn over it. If the leaf moves or
    // turns, both ends of the vein have to follow.
    c.body(drop(-38, 284, 26, 42).turned(30), palette::leaf, lined);
    c.draw(line({{-30, 272}, {-46, 296}}), faded(palette::outline, 0.6), 3);
}
// The chair is split into two motifs because the person sits between them: this one is hung on
// behind, the wheels on onChest. They share no numbers, so a change of width has to be made in
// both.
void wheelchairBack(Canvas& c) {
    c.body(box(-98, 268, 196, 270, 22), ink(0x4A5A7C), lined);
    for (const double side : {-1.0, 1.0}) c.body(box(side * 104 - 18, 258, 36, 20, 9), palette::grey, lined);
}
// The wheels are 22 wide and 76 high from the centre, narrow ellipses, because the chair is seen
// from the front.
void wheels(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        // The same ellipse is stroked twice: 17 wide in dark, then 8 wide in steel, which leaves a
        // dark rim of 4.5 on both sides of the metal.
        c.draw(ellipse(side * 118, 474, 22, 76), palette::outline, 17);
        c.draw(ellipse(side * 118, 474, 22, 76), palette::steel, 8);
    }
}
// Like the wheels, a strap is a wide dark stroke under a narrower coloured one: 23 and 14 leave
// 4.5 of outline on both sides. The straps move apart from x 36 at the shoulder to x 42 at y 400.
void bagStraps(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        c.draw(line({{side * 36, 208}, {side * 42, 400}}), palette::outline, 23);
        c.draw(line({{side * 36, 208}, {side * 42, 400}}), palette::tomato, 14);
        // By y 300 the slanting strap has come to about x 39, so a buckle centred on 40 and 22
        // wide covers it on both sides.
        c.body(box(side * 40 - 11, 300, 22, 14, 4), palette::gold, {.line = 3, .depth = 2});
    }
}
// The dark outline keeps the white digits readable on whatever colour the shirt has.
void shirtNumber(Canvas& c) {
    c.write("10", 0, 316, {.size = 74, .ink = palette::white, .line = 9, .outline = palette::outline});
}
void workBadge(Canvas& c) {
    c.body(box(-56, 286, 36, 24, 5), palette::gold, {.line = 4, .depth = 2});
}

// She appears in both lists, so what stays the same on Halloween is kept here once. The named
// fields must stand in the order in which Customer declares them, and a field left out keeps its
// default. These constants have to stay above the two lists, which read them while they are being
// initialised.
const Customer redCurls{.woman = true,
                        .face = Face::Heart,
                        .skin = skinRosy,
                        .hair = Hair::Curls,
                        .hairInk = ink(0xD05A30),
                        .wear = Wear::Dress,
                        .top = ink(0x5C9A5A),
                        .second = palette::cream,
                        .arms = Arms::Hip,
                        .tilt = 3,
                        .freckles = true};
// Has no hat here, because the two lists put different things on his head: a cap on ordinary days
// and a pumpkin on Halloween.
const Customer handyman{.build = Build::Stout,
                        .nose = Nose::Broad,
                        .skin = skinTan,
                        .hairInk = ink(0x4A2E28),
                        .wear = Wear::Overalls,
                        .top = palette::cream,
                        .second = ink(0x4F7FC0)};
// Used for the everyday picture alone. The Halloween row with his number builds a new customer,
// since a sheet hides the whole figure.
const Customer oldMan{.build = Build::Thin,
                      .nose = Nose::Long,
                      .skin = skinLight,
                      .hair = Hair::Ring,
                      .hairInk = ink(0xE0DCD8),
                      .wear = Wear::Vest,
                      .top = ink(0xA86A4A),
                      .second = palette::cream,
                      .arms = Arms::Folded,
                      .moustache = true,
                      .glasses = true,
                      .old = true};
// Clothes and hair are the everyday ones. The Halloween row replaces both, but build, skin,
// freckles, arms and tilt carry over.
const Customer capBoy{.build = Build::Child,
                      .skin = skinTan,
                      .hair = Hair::Messy,
                      .hairInk = ink(0x5A3424),
                      .wear = Wear::Tee,
                      .top = ink(0x4F8FD0),
                      .second = palette::white,
                      .arms = Arms::Hip,
                      .tilt = -4,
                      .freckles = true};
// The Halloween row changes his clothes and arms and leaves hair and glasses as they are, so he
// can still be recognised.
const Customer schoolBoy{.build = Build::Child,
                         .skin = skinDark,
                         .hair = Hair::Cloud,
                         .hairInk = ink(0x3A2826),
                         .wear = Wear::Hood,
                         .top = ink(0x8CC46A),
                         .second = palette::white,
                         .glasses = true};

}  // namespace

// A row holds the sheet, a pattern for the picture names and the customer to paint. People who
// differ from a ready-made one in a few points go through with(), whose function sets just those
// fields; the rest stays as the base has it. The constants above are const, so such a change
// cannot leak into another row.
static const Painter everyday[] = {
    {"<skin>", "f001*",
     customer({.woman = true, .skin = skinLight, .hair = Hair::Bob, .hairInk = ink(0x4A2E3C), .top = palette::red})},
    {"<skin>", "f002*", customer(redCurls)},
    {"<skin>", "f010*",
     customer({.build = Build::Child,
               .woman = true,
               .skin = skinLight,
               .hair = Hair::Plaits,
               .hairInk = ink(0xF2C860),
               .wear = Wear::Jumper,
               .top = palette::white,
               .second = palette::tomato,
               .print = Print::Stripes,
               .arms = Arms::Wave,
               .tilt = 5,
               .freckles = true})},
    {"<skin>", "f012*",
     customer(with(collarLady(),
                   [](Customer& p) {
                       p.top = ink(0x5A8A9C);
                       // The collar is a separate motif laid over the chest, so it keeps its white
                       // whatever colour top has.
                       p.onChest = tallCollar;
                       p.tilt = -3;
                   }))},
    {"<skin>", "f016*",
     customer(with(silverLady(),
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       p.top = ink(0xE8D8E8);
                       p.onChest = shawl;
                   }))},
    {"<skin>", "f018*",
     customer(with(strawHatWoman(),
                   [](Customer& p) {
                       p.wear = Wear::Dress;
                       p.top = ink(0xF8D060);
                       p.second = palette::white;
                       p.print = Print::Flowers;
                       p.tilt = 3;
                       // In both lists a real hat, or the pumpkin, comes together with roomForHat.
                       // Cat ears, bandages and the sheet do without it. Set the two fields
                       // together when adding a hat.
                       p.roomForHat = true;
                       p.onHead = brimHat(ink(0xF0D490), palette::tomato);
                   }))},
    {"<skin>", "f025*",
     customer({.woman = true,
               .nose = Nose::Broad,
               .skin = skinBrown,
               .hair = Hair::Quiff,
               .hairInk = ink(0x4FA8E0),
               .wear = Wear::Jacket,
               .top = ink(0x5A4A7C),
               .second = palette::white})},
    {"<skin>", "f034*",
     customer({.woman = true,
               .skin = skinTan,
               .hair = Hair::Tail,
               .hairInk = ink(0x9A5A34),
               .wear = Wear::Jumper,
               .top = ink(0xF0E0C0),
               .arms = Arms::Folded,
               .onChest = greenScarf})},
    {"<skin>", "f040*",
     customer({.woman = true,
               .nose = Nose::Broad,
               .skin = skinDark,
               .hair = Hair::Cloud,
               .hairInk = ink(0x3A2826),
               .wear = Wear::Jumper,
               .top = ink(0xF08BA6),
               .second = palette::white,
               .print = Print::Dots,
               .arms = Arms::Folded,
               .tilt = -3,
               .behind = wheelchairBack,
               .onChest = wheels})},
    {"<skin>", "m002*",
     customer(with(longHairedMan(),
                   [](Customer& p) {
                       p.wear = Wear::Tee;
                       p.top = ink(0x3E3848);
                       p.second = ink(0x6A6278);
                       p.tilt = -4;
                       // A motif used once can be written in place. The function captures nothing,
                       // as it needs no more than the canvas.
                       p.onChest = [](Canvas& c) { c.fill(star(0, 312, 34, 15), palette::gold); };
                   }))},
    {"<skin>", "m010*",
     customer(with(brownBeard(),
                   [](Customer& p) {
                       // The kind of clothes is not set here, so it stays what brownBeard() gives
                       // him; the colours and the checks are what changes.
                       p.top = ink(0xC8503C);
                       p.second = ink(0x6A2A30);
                       p.print = Print::Checks;
                   }))},
    {"<skin>", "m019*",
     customer(with(tallMan(),
                   [](Customer& p) {
                       p.wear = Wear::Vest;
                       p.top = ink(0x6A9A8A);
                       p.second = palette::cream;
                       p.tilt = 3;
                   }))},
    {"<skin>", "m020*",
     customer(with(handyman,
                   [](Customer& p) {
                       // Set here and not in handyman, because it belongs to the hat and not to
                       // the man.
                       p.roomForHat = true;
                       p.onHead = cap(palette::orange);
                   }))},
    {"<skin>", "m024*",
     customer(with(workman(),
                   [](Customer& p) {
                       p.wear = Wear::Jacket;
                       p.top = ink(0x8A8E98);
                       p.second = palette::cream;
                       p.onChest = workBadge;
                   }))},
    {"<skin>", "m030*", customer(oldMan)},
    {"<skin>", "m034*",
     customer(with(moustachedMan(),
                   [](Customer& p) {
                       p.top = ink(0x9AC0E0);
                       p.second = palette::white;
                       p.arms = Arms::Hips;
                   }))},
    {"<skin>", "m038*",
     customer(with(parcelMan(),
                   [](Customer& p) {
                       p.wear = Wear::Jacket;
                       p.top = ink(0xA8703C);
                       p.second = palette::cream;
                       p.arms = Arms::Hip;
                   }))},
    {"<skin>", "b001*",
     customer(with(capBoy,
                   [](Customer& p) {
                       p.roomForHat = true;
                       p.onHead = cap(palette::tomato);
                       p.onChest = shirtNumber;
                   }))},
    {"<skin>", "b002*",
     customer(with(schoolBoy,
                   [](Customer& p) {
                       // This pose goes with the bag straps painted on the chest; changing one
                       // without the other would leave the hands or the straps on their own.
                       p.arms = Arms::Strap;
                       p.onChest = bagStraps;
                   }))},
};

// ======== Halloween

namespace {

// Twelve lines from y 214 to 533 tilt in turn one way and the other, so that they look wound by
// hand. The first runs from 223 on the left to 205 on the right, the second from 231 to 255: 8
// apart on the left, 50 on the right. Between the second and the third the narrow side is on the
// right.
void bandages(Canvas& c) {
    for (int i = 0; i < 12; ++i) {
        const double y = 214 + i * 29, slope = i % 2 ? 12 : -9;
        c.draw(curve({{-180, y - slope}, {0, y + 8}, {180, y + slope}}), faded(palette::outline, 0.5), 3.5);
    }
}
// Two strips, one over the brow and one under the chin, leave the face open: in the middle the
// upper one ends at y 83 and the lower one begins at about 168.
void bandagedHead(Canvas& c) {
    const Shape band = Shape()
                           .moveTo({-67, 92})
                           .curveTo({-64, 22}, {64, 22}, {67, 92})
                           .curveTo({30, 76}, {-30, 84}, {-67, 92})
                           .close();
    c.body(band, ink(0xF0E8D8), lined);
    c.inside(band, [&] {
        for (const double y : {52.0, 68.0})
            c.draw(curve({{-70, y + 8}, {0, y - 6}, {70, y}}), faded(palette::outline, 0.5), 3.5);
    });
    // Both edges run between the same two points, so the strip is pointed at the cheeks and about
    // 9 thick in the middle, from y 168.5 to 177.5.
    const Shape chin = Shape()
                           .moveTo({-60, 146})
                           .curveTo({-30, 176}, {30, 176}, {60, 146})
                           .curveTo({48, 188}, {-48, 188}, {-60, 146})
                           .close();
    c.body(chin, ink(0xF0E8D8), lined);
    // A loose end sticking out at the side. It starts at x 62, inside the brow strip, and comes
    // last so that it lies on top of it.
    c.body(polygon({{62, 84}, {98, 76}, {92, 96}}, 4), ink(0xF0E8D8), {.line = 4, .depth = 2});
}
// Ribs get shorter downwards: their half widths are 38, 35, 32 and 29, at steps of 34.
void bones(Canvas& c) {
    c.draw(line({{0, 244}, {0, 460}}), palette::white, 12);
    for (int i = 0; i < 4; ++i) {
        const double y = 272 + i * 34, reach = 38 - i * 3;
        // With both control points 20 above the ends, the middle of the rib comes to lie 15 above
        // them, so its ends hang down.
        c.draw(Shape().moveTo({-reach, y + 8}).curveTo({-reach, y - 12}, {reach, y - 12}, {reach, y + 8}),
               palette::white, 11);
    }
}
// The skull is a circle and a jaw that overlap between y 34 and 40. Both are filled in white
// without an outline, so they merge into one shape. It ends at y 44, above the hat's lower edge,
// which is at 50 in the middle.
void pirateHat(Canvas& c) {
    c.body(polygon({{-94, 70}, {-44, 4}, {44, 4}, {94, 70}, {0, 50}}, 11), ink(0x4A3E4C), lined);
    c.fill(circle(0, 28, 12), palette::white);
    c.fill(box(-6, 34, 12, 10, 3), palette::white);
    for (const double side : {-1.0, 1.0}) c.fill(circle(side * 4.5, 27, 3), palette::outline);
}
// The band goes first and passes under the patch. The patch lies around (28, 115), close to where
// bedSheet cuts its right hole, so one eye is covered and the other stays free.
void eyePatch(Canvas& c) {
    c.draw(line({{-64, 84}, {62, 122}}), palette::outline, 5);
    c.fill(blob({{8, 104}, {28, 96}, {48, 108}, {42, 128}, {26, 134}, {12, 124}}), palette::black);
}
void pumpkinHead(Canvas& c) {
    // The outer ribs at 42 come before the inner ones at 20, which overlap them and so look
    // nearer. Sorting the numbers would spoil this.
    for (const double x : {-42.0, 42.0, -20.0, 20.0}) c.body(ellipse(x, 108, 44, 82), palette::orange, lined);
    // Has no outline and hides the ribs' lines where the face goes. Its colour must equal the skin
    // set in the m020h row.
    c.fill(ellipse(0, 122, 50, 50), ink(0xF8A84C));
    // The foot of the stem at y 34 fills the dip between the two inner ribs, which meet at about y
    // 35.
    c.body(polygon({{-10, 34}, {-14, 6}, {12, 2}, {10, 34}}, 4), palette::basil, lined);
}
// Hung on onHead but falls from y 12 to 560, so it covers the clothes as well as the head.
void bedSheet(Canvas& c) {
    Shape sheet = Shape().moveTo({-124, 560}).curveTo({-112, 260}, {-92, 12}, {0, 12});
    sheet.curveTo({92, 12}, {112, 260}, {124, 560}).close();
    c.body(sheet, ink(0xF8F4FC), lined);
    for (const double side : {-1.0, 1.0}) {
        c.draw(curve({{side * 56, 270}, {side * 66, 390}, {side * 60, 540}}), faded(palette::outline, 0.35), 5);
        // Holes in the sheet, over which the game lays the eyes.
        c.body(ellipse(side * 27, 112, 21, 23), ink(0xF7CDA8), {.line = 4, .light = 0, .depth = 3});
    }
}
// The whiskers fan out around y 141: the one starting at 136 ends at 131, the one starting at 146
// ends at 151. So they are 10 apart at the mouth and 20 at the tips.
void whiskers(Canvas& c) {
    c.fill(polygon({{-8, 127}, {8, 127}, {0, 137}}, 3), palette::outline);
    for (const double side : {-1.0, 1.0})
        for (const double y : {136.0, 146.0})
            c.draw(line({{side * 32, y}, {side * 62, y + (y - 141)}}), palette::outline, 3.5);
}

}  // namespace

// The picture names are everyday numbers followed by h. Costumes start from the same base as the
// everyday row where they can, so that a regular stays recognisable, and they do not take over
// what the everyday row added, such as the cap or the shirt number.
static const Painter halloween[] = {
    {"<skin>", "b001h*",
     customer(with(capBoy,
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       // Both colours are set to the same ink, so the jumper has no contrasting
                       // parts and reads as cloth wound around him.
                       p.top = p.second = ink(0xF0E8D8);
                       // The strip over the brow reaches up to about y 40 and leaves the top of
                       // the head bare, where his messy hair would show.
                       p.hair = Hair::Bald;
                       p.pattern = bandages;
                       p.onHead = bandagedHead;
                   }))},
    {"<skin>", "b002h*",
     customer(with(schoolBoy,
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       // One dark colour for the whole jumper, so that the white bones stand out.
                       p.top = p.second = ink(0x3E3650);
                       p.arms = Arms::Wave;
                       p.onChest = bones;
                   }))},
    {"<skin>", "f002h*",
     customer(with(redCurls,
                   [](Customer& p) {
                       // The dress and its cream second colour stay; a darker top, wings and ears
                       // make the costume.
                       p.top = ink(0x5A4672);
                       p.arms = Arms::Down;
                       p.behind = batWings;
                       p.onHead = catEars;
                   }))},
    {"<skin>", "f016h*",
     customer(with(silverLady(),
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       p.top = ink(0x5A4A5C);
                       p.second = palette::alert;
                       p.onHead = catEars;
                       p.overFace = whiskers;
                   }))},
    {"<skin>", "f018h*",
     customer(with(strawHatWoman(),
                   [](Customer& p) {
                       p.wear = Wear::Dress;
                       p.top = ink(0x7A569C);
                       p.second = palette::orange;
                       p.roomForHat = true;
                       p.onHead = pointedHat(ink(0x54407A));
                       p.holds = belongings::basket;
                   }))},
    {"<skin>", "m010h*",
     customer(with(brownBeard(),
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       p.top = palette::white;
                       p.second = palette::tomato;
                       p.print = Print::Stripes;
                       p.arms = Arms::Hips;
                       p.roomForHat = true;
                       p.onHead = pirateHat;
                       // The patch goes over the face and not on the head, as it has to cover an
                       // eye.
                       p.overFace = eyePatch;
                   }))},
    {"<skin>", "m020h*",
     customer(with(handyman,
                   [](Customer& p) {
                       // The pumpkin is his face, so the skin around his mouth has its colour.
                       p.skin = ink(0xF8A84C);
                       // The pumpkin takes the hat's place, and its stem reaches up to y 2.
                       p.roomForHat = true;
                       p.onHead = pumpkinHead;
                   }))},
    {"<skin>", "m030h*",
     customer({.skin = ink(0xF8F4FC), .hair = Hair::Bald, .top = ink(0xF8F4FC), .onHead = bedSheet})},
};

}  // namespace art
