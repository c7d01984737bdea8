// People with a story of their own: neighbours, rivals, stewards, couriers and those whose portraits hang on the wall.
#include "Motifs/Belongings.h"
#include "Motifs/Costumes.h"
#include "Motifs/Neighbours.h"
#include "Motifs/Toppings.h"
#include "Motifs/Wardrobe.h"
#include "Motifs/WholePizza.h"

namespace art {

namespace {

using namespace wardrobe;

// Used in the tables below only as hairInk. Changing one recolours the hair of everybody who
// shares it.
constexpr Ink blond = ink(0xECC068), auburn = ink(0xB05C34), coal = ink(0x3E3040), grey = ink(0xC8C4CC);

// ======== On the chest

Draw emblem(std::function<void(Canvas&)> sign) {
    // The sign is captured by value because the returned Draw runs after emblem() has ended. A
    // reference would dangle by then.
    return [=](Canvas& c) {
        for (const double side : {-1.0, 1.0}) {
            // The whole ribbon is first drawn 12 wide in the outline ink, then 6 wide in gold,
            // which leaves a border of 3 on either side. The two passes need the same points.
            c.draw(line({{side * 30, 206}, {0, 284}}), palette::outline, 12);
            c.draw(line({{side * 30, 206}, {0, 284}}), palette::gold, 6);
        }
        // The medal covers the lower ends of the ribbon, which meet at y 284, inside its upper
        // edge at 271. The cream disc on top leaves a gold rim 8 wide.
        c.body(circle(0, 306, 35), palette::gold, lined);
        c.body(circle(0, 306, 27), palette::cream, {.line = 3, .light = 0, .depth = 2});
        // A sign is drawn around its own origin and lands in the middle of the medal at 0.72. It
        // has to fit the cream disc of radius 27: the pig's head, radius 26, comes out at about
        // 19.
        c.at(0, 306, 0.72, 0, [&] { sign(c); });
    };
}
Draw toppingEmblem(const char* code) {
    // The lambda copies the pointer, not the text behind it, so the code has to outlive the Draw.
    // The string literals passed in below do.
    return emblem([=](Canvas& c) { topping(c, code, 1); });
}
// Centred on the origin, as emblem() expects of its signs.
void sauceDrop(Canvas& c) {
    c.body(drop(0, 0, 34, 52), palette::tomato, {.line = 3.5, .depth = 4});
}
void wheatEar(Canvas& c) {
    // The stalk comes first so that the grains cover it. It runs from -20 to 30, which is 36 high
    // once emblem() has scaled it.
    c.draw(line({{0, 30}, {0, -20}}), palette::wood, 5);
    // Four pairs of grains sit at y -20, -8, 4 and 16. The side flips both the offset and the turn
    // of 36 degrees, so the two halves mirror each other.
    for (int i = 0; i < 4; ++i)
        for (const double side : {-1.0, 1.0})
            c.body(drop(side * 8, -20 + i * 12, 11, 20).turned(side * 36), palette::gold, {.line = 2.5, .depth = 1});
}
void pigFace(Canvas& c) {
    // The ears go first, because the head has to hide their inner corners.
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 8, -22}, {side * 30, -30}, {side * 25, -4}}, 3), palette::pink,
               {.line = 3, .depth = 2});
    c.body(circle(0, 2, 26), palette::pink, {.line = 3.5, .depth = 4});
    c.body(ellipse(0, 8, 12, 9), ink(0xF08BA6), {.line = 3, .depth = 1});
    // Nostrils at 4 and eyes at 11 from the middle. The nostrils are on the snout, so this loop
    // has to follow it.
    for (const double side : {-1.0, 1.0}) {
        c.fill(circle(side * 4, 8, 2.2), palette::outline);
        c.fill(circle(side * 11, -6, 3), palette::outline);
    }
}
void bearBadge(Canvas& c) {
    // The badge sits on the left of the chest, above the lower patch and clear of the right one,
    // so patches() and this can be combined with both() in either order.
    c.at(-42, 288, 1, 0, [&] {
        // The ears are drawn before the head, which covers their inner halves. They still stick
        // out at the upper corners.
        for (const double side : {-1.0, 1.0}) c.body(circle(side * 15, -15, 9), ink(0xB07440), {.line = 4, .depth = 2});
        c.body(circle(0, 0, 22), ink(0xB07440), {.line = 4, .depth = 4});
        c.fill(ellipse(0, 7, 10, 8), ink(0xE8C49A));
        c.fill(circle(0, 4, 3), palette::outline);
        for (const double side : {-1.0, 1.0}) c.fill(circle(side * 8, -5, 2.8), palette::outline);
    });
}
void patches(Canvas& c) {
    // Each point is the centre of a patch. The stitches are a dashed box 7 inside the edge on all
    // four sides, so both boxes have to change together.
    for (const Point at : {Point{40, 322}, Point{-34, 398}}) {
        c.body(box(at.x - 18, at.y - 16, 36, 32, 4), ink(0xD0AC68), {.line = 4, .depth = 2});
        c.draw(box(at.x - 11, at.y - 9, 22, 18), palette::outline, 2.5, {4, 6});
    }
}
void pearls(Canvas& c) {
    // Nine pearls hang in a parabola: y is 232 in the middle and 206.4 at the ends, where i * i is
    // 16. They are 16 wide but only 10 apart, so each overlaps the one before it and the string
    // has no gaps.
    for (int i = -4; i <= 4; ++i)
        c.body(circle(i * 10, 232 - i * i * 1.6, 8), palette::white, {.line = 3.5, .depth = 2});
}
void towel(Canvas& c) {
    // The two ends hang down from the neck at 19 to 49 from the middle, leaving the centre of the
    // shirt open. The blue stripe is 18 above the hem and 5 short of each edge.
    for (const double side : {-1.0, 1.0}) {
        c.body(box(side * 34 - 15, 202, 30, 130, 8), palette::white, lined);
        c.draw(line({{side * 34 - 10, 314}, {side * 34 + 10, 314}}), ink(0x5AA0DC), 5);
    }
}
void leftPlant(Canvas& c) {
    // A second, smaller plant for somebody who already holds one: PlantLady sets this on her chest
    // and the full pottedPlant in her hands.
    c.at(-50, 392, 0.85, 0, [&] { belongings::pottedPlant(c); });
}
void sliceTie(Canvas& c) {
    // The slice goes first so that the knot lies on top of it. The knot narrows downwards from 24
    // to 16, as on a real tie.
    c.at(0, 288, 1, 0, [&] { pizzaSlice(c, 104); });
    c.body(polygon({{-12, 212}, {12, 212}, {8, 236}, {-8, 236}}, 3), palette::tomato, {.line = 4, .depth = 2});
}
void paintSpots(Canvas& c) {
    constexpr Ink spots[] = {palette::alert, palette::gold, ink(0x5AA0DC), palette::leaf};
    for (int i = 0; i < 6; ++i) {
        // Two rows of three, with integer division choosing the row. Every odd spot drops by 20,
        // so the middle one is low in the upper row and high in the lower: spot 1 is at (-12,
        // 320), spot 4 at (-12, 352).
        const double x = -42 + i % 3 * 30, y = 300 + i / 3 * 52 + i % 2 * 20;
        // There are six spots and four inks, so the last two repeat the first two colours.
        c.fill(blob({{x - 10, y}, {x + 2, y - 9}, {x + 11, y + 3}, {x, y + 10}}), spots[i % 4]);
    }
}
void reflectors(Canvas& c) {
    // The bands run from -180 to 180 and set no clip of their own. The fireman takes them as his
    // pattern, not as something on his chest.
    for (const double y : {300.0, 380.0}) {
        c.draw(line({{-180, y}, {180, y}}), ink(0xF4E8A0), 18);
        c.draw(line({{-180, y}, {180, y}}), palette::steelLight, 6);
    }
}
void carrotLines(Canvas& c) {
    for (int i = 0; i < 6; ++i) {
        // Even lines start at 20 and odd ones at -62. As each is 42 long, they cover 20 to 62 and
        // -62 to -20, the same distance from the middle on both sides. They step down by 36, from
        // 262 to 442.
        const double x = i % 2 ? -62 : 20, y = 262 + i * 36;
        c.draw(curve({{x, y}, {x + 20, y + 5}, {x + 42, y}}), faded(palette::outline, 0.45), 5);
    }
}
void whiteHalf(Canvas& c) {
    // The left edge is exactly on the centre line, so the right half turns white and the left
    // keeps the dark suit colour given by top.
    c.fill(box(0, 190, 200, 400), ink(0xF6F4FA));
}

// ======== On the back

void backpack(Canvas& c) {
    // The rolled mat overlaps the top of the pack by 20, so it has to follow the pack.
    c.body(box(-126, 132, 252, 420, 48), ink(0x6A8A5A), lined);
    c.body(box(-146, 104, 292, 48, 24), ink(0xE0A060), lined);
    // The straps run from 100 to 156, 4 past the mat at the top and at the bottom, so they seem to
    // go round it.
    for (const double side : {-1.0, 1.0}) c.body(box(side * 78 - 9, 100, 18, 56, 5), palette::woodDark, lined);
}
void packStraps(Canvas& c) {
    // The straps use the same green as the backpack, and the two have to be recoloured together.
    // The traveler needs both: the pack goes behind, these go on the chest.
    for (const double side : {-1.0, 1.0}) {
        // The wide dark line under the narrow one leaves an outline of 4.5 along each side.
        c.draw(line({{side * 38, 208}, {side * 44, 420}}), palette::outline, 21);
        c.draw(line({{side * 38, 208}, {side * 44, 420}}), ink(0x6A8A5A), 12);
    }
}
void tank(Canvas& c) {
    // The whole tank lies to the left of the centre line, from -128 to -52. The valve is drawn
    // second and reaches 6 down into it, so no gap shows between them.
    c.body(box(-128, 208, 76, 280, 30), palette::mint, lined);
    c.body(box(-106, 188, 30, 26, 6), palette::steel, lined);
}

// ======== On the head, on the nose

void headphones(Canvas& c) {
    // The band is stroked twice along the same arc, dark and then red, for an outline of 4.5. The
    // cups are drawn last, because they have to hide its open ends.
    c.draw(arc(0, 104, 80, -84, 84), palette::outline, 19);
    c.draw(arc(0, 104, 80, -84, 84), palette::alert, 10);
    for (const double side : {-1.0, 1.0}) c.body(box(side * 78 - 15, 90, 30, 54, 13), palette::alert, lined);
}
void headband(Canvas& c) {
    // The path follows the lower edge from left to right and comes back along the upper one. Ends
    // and control points are all 18 higher on the way back, so the band is equally thick
    // throughout: in the middle it lies between about 67.5 and 49.5.
    const Shape band = Shape()
                           .moveTo({-68, 84})
                           .curveTo({-40, 62}, {40, 62}, {68, 84})
                           .lineTo({66, 66})
                           .curveTo({40, 44}, {-40, 44}, {-66, 66})
                           .close();
    c.body(band, palette::alert, lined);
}
void pencilBehindEar(Canvas& c) {
    // The pencil is drawn upright with its point down, then turned by 56 and moved to the ear. The
    // shaft ends at 26, where the wooden tip has to begin.
    c.at(88, 72, 1, 56, [&] {
        c.body(box(-6, -36, 12, 62, 2), palette::gold, {.line = 4, .depth = 2});
        c.body(polygon({{-6, 26}, {6, 26}, {0, 42}}, 1), ink(0xF4DCB0), {.line = 4, .depth = 1});
    });
}
// Only Jingles stands on the counter, so his feet show. The counter hides everybody else's. His legs are apart, or the
// tips jar in front of him would hide both.
void bellBoots(Canvas& c) {
    // This wipes the strip from 440 to 520, so it has to run after the body has been painted and
    // before the legs. Anything drawn there earlier is lost.
    c.clear(box(-180, 440, 360, 80));
    for (const double side : {-1.0, 1.0}) {
        // The leg starts at 420, 20 above the wiped strip, so that it joins up with the body.
        const Shape leg = box(side * 74 - 21, 420, 42, 80, 6);
        c.body(leg, palette::cream, lined);
        // The stripes are as wide as the leg and would spill over its rounded corners without the
        // clip.
        c.inside(leg, [&] {
            for (const double y : {450.0, 472.0}) c.fill(box(side * 74 - 21, y, 42, 11), palette::leaf);
        });
        // The outline is drawn once more because the stripes have covered its inner half.
        c.draw(leg, palette::outline, 4.5);
        // The toes curl outwards and up to the bell. The soles stay at 48 or more from the middle,
        // which leaves a gap 96 wide, and end at 514, still inside the wiped strip.
        c.body(polygon({{side * 48, 486},
                        {side * 96, 486},
                        {side * 100, 496},
                        {side * 110, 496},
                        {side * 120, 482},
                        {side * 128, 500},
                        {side * 112, 514},
                        {side * 48, 514}},
                       5),
               palette::tomato, lined);
        c.body(circle(side * 121, 478, 9), palette::gold, {.line = 4, .depth = 3});
    }
    // The hem comes last: from 420 to 444 it hides both the tops of the legs and the edge of the
    // wiped strip at 440.
    c.body(box(-112, 420, 224, 24, 11), palette::cream, lined);
}
void jesterHat(Canvas& c) {
    // The tips are at (-100, 22), (0, 6) and (100, 22). The bells below are placed by hand to
    // cover them, so a tip that moves needs its bell moved too.
    c.body(polygon({{-66, 74}, {-100, 22}, {-32, 30}, {0, 6}, {32, 30}, {100, 22}, {66, 74}}, 9), palette::tomato,
           lined);
    for (const Point at : {Point{-98, 26}, Point{0, 18}, Point{98, 26}}) {
        c.body(circle(at.x, at.y, 15), palette::gold, {.line = 4, .depth = 3});
        c.draw(line({{at.x, at.y + 2}, {at.x, at.y + 10}}), palette::outline, 4);
    }
    // The brim is 6 wider than the hat on each side and covers its lower edge at 74, so it has to
    // be drawn after the hat.
    c.body(box(-72, 62, 144, 20, 10), palette::cream, lined);
}
void carrotLeaves(Canvas& c) {
    // All four leaves are the same drop turned about (0, 52), their common root. The angles are
    // symmetrical and leave out 0, so no leaf stands straight up.
    for (const double turn : {-44.0, -15.0, 15.0, 44.0})
        c.body(drop(0, 26, 24, 52).turned(turn, {0, 52}), palette::leaf, lined);
}
void pepperoniGlasses(Canvas& c) {
    // The wire goes first; the two slices then cover it, and it shows only between and beside
    // them.
    c.draw(line({{-62, 106}, {62, 106}}), palette::outline, 6);
    for (const double side : {-1.0, 1.0}) c.at(side * 28, 112, 0.84, 0, [&] { topping(c, "pe", 1); });
}
void monocle(Canvas& c) {
    // A faint white fill for the glass, so that the eye behind it can still be seen.
    c.fill(circle(27, 112, 20), faded(palette::white, 0.12));
    // Dark at 11 and gold at 5 on the same circle leave a dark edge of 3 both inside and outside
    // the rim.
    c.draw(circle(27, 112, 21), palette::outline, 11);
    c.draw(circle(27, 112, 21), palette::gold, 5);
    // The chain starts at x 48, the right side of the rim: 27 plus the radius of 21. Move the lens
    // and this point has to follow.
    c.draw(Shape().moveTo({48, 116}).curveTo({66, 140}, {64, 170}, {52, 200}), palette::gold, 3.5);
}
void mimeTears(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        // The mark below the eye points down and the one above it points up. Both share the eye's
        // x of 27, the same as the monocle.
        c.fill(polygon({{side * 27 - 5, 129}, {side * 27 + 5, 129}, {side * 27, 148}}, 1), palette::outline);
        c.fill(polygon({{side * 27 - 5, 72}, {side * 27 + 5, 72}, {side * 27, 58}}, 1), palette::outline);
    }
}

Customer steward(Customer person, Draw sign) {
    // The person arrives by value, so the changes stay in this copy. Wear, top, second and onChest
    // are overwritten whatever the caller set; face, hair and the rest are kept.
    person.wear = Wear::Robe;
    person.top = ink(0xF8F4EC);
    person.second = palette::gold;
    person.onChest = std::move(sign);
    return person;
}

Customer dorereCourier(Customer person) {
    // Only the uniform is fixed here. Anything given for wear, top or second is lost, while hair,
    // arms, headgear and belongings stay as the table sets them.
    person.wear = Wear::Jacket;
    person.top = ink(0xFBCB4F);
    person.second = palette::white;
    return person;
}

}  // namespace

// An entry either adjusts a ready-made person through with() or lists its own fields. Listed
// fields have to follow the order in which Customer declares them, or the code won't compile, and
// those left out keep their defaults. In these tables roomForHat goes with caps, brimmed and top
// hats, helmets, the chef's hat and the jester's hat. Headbands, goggles, berets, headphones and
// other small things go without it.
static const Painter neighbours[] = {
    {"<skin>", "Botanist*",
     customer(with(strawHatWoman(),
                   [](Customer& p) {
                       // Only these five fields differ from strawHatWoman(), so a change to her
                       // face or hair shows up here as well.
                       p.wear = Wear::Jacket;
                       p.top = ink(0x5C9460);
                       p.second = palette::cream;
                       p.glasses = true;
                       p.holds = belongings::pottedPlant;
                   }))},
    {"<skin>", "PlantLady*",
     customer({.build = Build::Stout,
               .woman = true,
               .skin = skinRosy,
               .hair = Hair::Curls,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = ink(0xF2A7B5),
               .second = ink(0x8CC46A),
               .tilt = 4,
               .freckles = true,
               .onChest = leftPlant,
               .holds = belongings::pottedPlant})},
    {"<skin>", "DeliveryMan*",
     customer(with(parcelMan(),
                   [](Customer& p) {
                       p.top = ink(0xC08C58);
                       p.second = ink(0x8A5A34);
                       // Set together with the cap on the next line: a new hat on a ready-made
                       // person needs both fields.
                       p.roomForHat = true;
                       p.onHead = cap(ink(0x96623A));
                       p.holds = belongings::parcel;
                   }))},
    {"<skin>", "Farmer*",
     customer({.build = Build::Broad,
               .nose = Nose::Broad,
               .skin = skinRosy,
               .hair = Hair::Messy,
               .hairInk = auburn,
               .wear = Wear::Overalls,
               .top = ink(0xE8705C),
               .second = ink(0x5A80B8),
               .print = Print::Plain,
               .tilt = -3,
               .freckles = true,
               .roomForHat = true,
               .holds = belongings::corn,
               .onHead = brimHat(ink(0xF0D490), ink(0xC8683C))})},
    {"<skin>", "FitnessPerson*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = skinBrown,
               .hair = Hair::Quiff,
               .hairInk = coal,
               .wear = Wear::Tee,
               .top = ink(0x4FB8B0),
               .second = palette::white,
               .arms = Arms::Hips,
               .onChest = towel,
               .onHead = headband})},
    {"<skin>", "Food_Critic*",
     customer({.build = Build::Stout,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = ink(0x6A4434),
               .wear = Wear::Suit,
               .top = ink(0x74604C),
               .second = palette::white,
               .moustache = true,
               .holds = belongings::notebook,
               .overFace = monocle})},
    {"<skin>", "HalfMan*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Pointed,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Suit,
               .top = ink(0x3A3446),
               .second = palette::white,
               .pattern = whiteHalf})},
    {"<skin>", "Hobo1*",
     customer({.nose = Nose::Broad,
               .skin = skinTan,
               .hair = Hair::Messy,
               .hairInk = ink(0xA88664),
               .wear = Wear::Jacket,
               .top = ink(0x8A7850),
               .second = ink(0xC0644A),
               .tilt = 4,
               .beard = true,
               .onChest = both(patches, bearBadge)})},
    {"<skin>", "Hobo2*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Long,
               .hairInk = ink(0x9A6A40),
               .wear = Wear::Hood,
               .top = ink(0x72887A),
               .second = palette::cream,
               .beard = true,
               .onChest = patches,
               .holds = belongings::laptop})},
    {"<skin>", "Landlady*",
     customer({.build = Build::Stout,
               .woman = true,
               .nose = Nose::Pointed,
               .skin = skinRosy,
               .hair = Hair::Bun,
               .hairInk = ink(0x7A5468),
               .wear = Wear::Dress,
               .top = ink(0x8A4A74),
               .second = palette::lilac,
               .old = true,
               .onChest = pearls,
               .holds = belongings::keys})},
    {"<skin>", "LittleKid*",
     customer({.build = Build::Child,
               .skin = skinRosy,
               .hair = Hair::Messy,
               .hairInk = blond,
               .wear = Wear::Overalls,
               .top = ink(0xFBCB4F),
               .second = ink(0x5AA0DC),
               .tilt = -5,
               .freckles = true,
               .holds = belongings::lollipop})},
    {"<skin>", "MathStudent*",
     customer({.build = Build::Thin,
               .nose = Nose::Long,
               .skin = skinBrown,
               .hair = Hair::Messy,
               .hairInk = coal,
               .wear = Wear::Vest,
               .top = ink(0x7A8AD0),
               .second = palette::white,
               .tilt = 4,
               .glasses = true,
               .holds = belongings::calculator})},
    {"<skin>", "OvenMan*",
     customer({.build = Build::Stout,
               .nose = Nose::Broad,
               .skin = skinTan,
               .hairInk = auburn,
               .wear = Wear::Overalls,
               .top = palette::cream,
               .second = ink(0xD07444),
               .moustache = true,
               .holds = belongings::oilCan,
               .onHead = goggles(ink(0x96623A))})},
    {"<skin>", "Pestcontrol*",
     customer(with(workman(),
                   [](Customer& p) {
                       p.top = ink(0x9A9EAA);
                       p.second = ink(0x6A7080);
                       // The tank goes behind the body and the spray into the hands. They are
                       // separate drawings, so removing one leaves the other.
                       p.behind = tank;
                       p.holds = belongings::spray;
                       p.roomForHat = true;
                       p.onHead = cap(ink(0x7A8294));
                   }))},
    {"<skin>", "WealthyMan*",
     customer({.build = Build::Stout,
               .nose = Nose::Pointed,
               .skin = skinRosy,
               .hair = Hair::Short,
               .hairInk = grey,
               .wear = Wear::Suit,
               .top = ink(0x4A4260),
               .second = palette::white,
               .moustache = true,
               .old = true,
               .gloves = true,
               .roomForHat = true,
               .holds = belongings::walkingStick,
               .onHead = topHat(ink(0x3E3650)),
               .overFace = monocle})},
    {"<skin>", "bandmate1*",
     customer(with(longHairedMan(),
                   [](Customer& p) {
                       // Clothes and guitar are replaced; everything else comes from
                       // longHairedMan().
                       p.wear = Wear::Jacket;
                       p.top = ink(0x5A4458);
                       p.second = palette::white;
                       p.holds = belongings::guitar;
                   }))},
    {"<skin>", "fireman*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = skinTan,
               .hairInk = coal,
               .top = ink(0xD09C38),
               .second = ink(0xF4E08A),
               .arms = Arms::Hips,
               .moustache = true,
               .roomForHat = true,
               .pattern = reflectors,
               .onHead = helmet(palette::alert)})},
    {"<skin>", "magician*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Pointed,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x54448A),
               .second = palette::red,
               .gloves = true,
               .roomForHat = true,
               .holds = belongings::wandAndRabbit,
               .onHead = topHat(ink(0x40366A)),
               .overFace = twirledMoustache})},
    {"<skin>", "traveler*",
     customer({.woman = true,
               .nose = Nose::Broad,
               .skin = skinBrown,
               .hair = Hair::Plaits,
               .hairInk = ink(0x5A3424),
               .top = ink(0xECCC90),
               .second = ink(0xC8683C),
               .arms = Arms::Strap,
               .tilt = -4,
               .roomForHat = true,
               .behind = backpack,
               .onChest = packStraps,
               .onHead = brimHat(ink(0xC08C58), ink(0x6A8A5A), 44)})},
    {"<skin>", "Jingles*",
     customer({.build = Build::Stout,
               .nose = Nose::Broad,
               .skin = skinRosy,
               .hair = Hair::Messy,
               .hairInk = blond,
               .wear = Wear::Apron,
               .top = palette::leaf,
               .second = palette::tomato,
               .arms = Arms::Hips,
               .moustache = true,
               .roomForHat = true,
               .onChest = bellBoots,
               .onHead = jesterHat})},
    {"<skin>", "newsguy*",
     customer({.face = Face::Square,
               .nose = Nose::Pointed,
               .skin = skinTan,
               .hair = Hair::Quiff,
               .hairInk = ink(0x6A3E28),
               .top = ink(0x9AC0E0),
               .second = palette::white})},
    {"<skin>", "Dog*",
     customer({.skin = ink(0xC08250),
               .hair = Hair::Bald,
               .wear = Wear::Fur,
               .top = ink(0xC08250),
               .second = palette::alert,
               .tilt = 4,
               .kind = Kind::Dog})},
};

// Whoever wears the twirledMoustache gets it through overFace and leaves the moustache flag unset,
// here as with the magician; setting both would ask for two moustaches. The DerovozJudge's emblem
// takes a lambda because wholePizza needs arguments: its size of 32 becomes about 23 on the medal.
// The Veggie_Man_pj has no hair, so his leaves grow from a bare head, in the same green as his
// second colour.
static const Painter rivals[] = {
    {"<skin>", "Vorerava*",
     customer({.build = Build::Thin,
               .face = Face::Heart,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x54465C),
               .second = ink(0x3E3244),
               .arms = Arms::Hips,
               .overFace = twirledMoustache})},
    {"<skin>", "Zez*",
     customer({.face = Face::Heart,
               .nose = Nose::Pointed,
               .skin = skinTan,
               .hair = Hair::Quiff,
               .hairInk = ink(0xF4E4B8),
               .wear = Wear::Jacket,
               .top = palette::steel,
               .second = ink(0x5A4A84),
               .arms = Arms::Hips,
               .tilt = 4})},
    {"<skin>", "Zovozazizo*",
     customer({.build = Build::Stout,
               .nose = Nose::Broad,
               .skin = skinRosy,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = palette::white,
               .second = palette::tomato,
               .arms = Arms::Hips,
               .moustache = true,
               .roomForHat = true,
               .onHead = chefHat(palette::gold),
               .overFace = pepperoniGlasses})},
    {"<skin>", "CookOffJudge*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Long,
               .skin = skinBrown,
               .hair = Hair::Curls,
               .hairInk = grey,
               .wear = Wear::Robe,
               .top = palette::red,
               .second = palette::cream,
               .arms = Arms::Folded,
               .old = true})},
    {"<skin>", "DerovozJudge*",
     customer({.build = Build::Stout,
               .nose = Nose::Broad,
               .skin = skinLight,
               .hair = Hair::Ring,
               .hairInk = ink(0x7A543C),
               .wear = Wear::Robe,
               .top = ink(0x5468B0),
               .second = palette::cream,
               .moustache = true,
               .onChest = emblem([](Canvas& c) { wholePizza(c, 32, "pe", 5); })})},
    {"<skin>", "DadadSlice*",
     customer({.nose = Nose::Broad,
               .skin = skinDark,
               .hair = Hair::Cloud,
               .hairInk = coal,
               .top = ink(0x9AD4EC),
               .second = palette::white,
               .tilt = -4,
               .glasses = true,
               .onChest = sliceTie,
               .holds = belongings::camera})},
    {"<skin>", "PizzaConHost*",
     customer({.woman = true,
               .face = Face::Heart,
               .skin = skinTan,
               .hair = Hair::Tail,
               .hairInk = ink(0x9A5438),
               .wear = Wear::Suit,
               .top = ink(0xF49A3C),
               .second = palette::white,
               .tilt = 3,
               .holds = belongings::megaphone})},
    {"<skin>", "Veggie_Man_pj*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .skin = ink(0xF8B070),
               .hair = Hair::Bald,
               .wear = Wear::Jumper,
               .top = ink(0xF49438),
               .second = palette::leaf,
               .arms = Arms::Wave,
               .pattern = carrotLines,
               .onHead = carrotLeaves})},
};

// Felmar's white face is simply his skin ink, with mimeTears painted over it, so a different skin
// would undo the make-up. Tavernel gives neither wear nor second, so both come from Customer's
// defaults. Valdre's paint spots lie on the apron, which makes them depend on onChest being drawn
// after the clothes.
static const Painter wallPortraits[] = {
    {"<skin>", "Bramo*",
     customer({.nose = Nose::Broad,
               .skin = skinBrown,
               .hair = Hair::Curls,
               .hairInk = coal,
               .wear = Wear::Hood,
               .top = ink(0x8A68C0),
               .second = palette::gold,
               .tilt = 5,
               .onHead = headphones})},
    {"<skin>", "Felmar*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Pointed,
               .skin = palette::white,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Jumper,
               .top = palette::white,
               .second = ink(0x3E3448),
               .print = Print::Stripes,
               .arms = Arms::Hip,
               .onHead = beret(ink(0xC0323E)),
               .overFace = mimeTears})},
    {"<skin>", "OdricVale*",
     customer({.build = Build::Thin,
               .face = Face::Long,
               .nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Short,
               .hairInk = grey,
               .wear = Wear::Suit,
               .top = ink(0x6A7C92),
               .second = palette::cream,
               .moustache = true,
               .old = true,
               .roomForHat = true,
               .holds = belongings::umbrella,
               .onHead = brimHat(ink(0x54687E), palette::lilac, 46)})},
    {"<skin>", "OrinVask*",
     customer({.build = Build::Broad,
               .face = Face::Square,
               .nose = Nose::Broad,
               .skin = skinDark,
               .hairInk = coal,
               .wear = Wear::Overalls,
               .top = ink(0xC0644A),
               .second = ink(0x6A6C82),
               .arms = Arms::Hips,
               .beard = true,
               .onHead = goggles(ink(0xC08C58))})},
    {"<skin>", "Tavernel*",
     customer({.build = Build::Stout,
               .nose = Nose::Broad,
               .skin = skinTan,
               .hair = Hair::Curls,
               .hairInk = ink(0x5A463C),
               .top = ink(0xE0B880),
               .moustache = true,
               .holds = belongings::oliveBranch})},
    {"<skin>", "Valdre*",
     customer({.nose = Nose::Long,
               .skin = skinLight,
               .hair = Hair::Messy,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = ink(0x5A8CC0),
               .second = palette::cream,
               .tilt = -4,
               .beard = true,
               .onChest = paintSpots,
               .holds = belongings::brush,
               .onHead = beret(ink(0xC0323E))})},
    {"<skin>", "Vorlaine*",
     customer({.woman = true,
               .face = Face::Heart,
               .skin = skinTan,
               .hair = Hair::Bob,
               .hairInk = ink(0x6A384A),
               .wear = Wear::Jumper,
               .top = ink(0x4FA89E),
               .second = palette::cream,
               .arms = Arms::Folded,
               .tilt = 4,
               .onHead = pencilBehindEar})},
};

// The calls work from the inside out: a person, then steward() for robe and emblem, then
// customer() to make the picture. Anything set on the person's chest beforehand would be replaced
// by the emblem. Three emblems show a topping by its code, the other three use the signs drawn
// above.
static const Painter stewards[] = {
    {"<skin>", "steward01*", customer(steward(collarLady(), toppingEmblem("bl")))},
    {"<skin>", "steward02*", customer(steward(tallMan(), emblem(wheatEar)))},
    {"<skin>", "steward03*",
     customer(
         steward({.build = Build::Stout, .nose = Nose::Broad, .skin = skinDark, .hair = Hair::Bald, .hairInk = coal},
                 emblem(sauceDrop)))},
    {"<skin>", "steward04*", customer(steward(brownBeard(), toppingEmblem("pi")))},
    {"<skin>", "steward05*", customer(steward(silverLady(), toppingEmblem("an")))},
    {"<skin>", "steward06*", customer(steward(moustachedMan(), emblem(pigFace)))},
};

// Two couriers carry a parcel and have no helmet; the other two have a hand on the hip and wear
// one. The helmets repeat the yellow of the jacket in dorereCourier(), so a new uniform colour has
// to be changed there and in both helmets.
static const Painter couriers[] = {
    {"<skin>", "dorere_f1*",
     customer(dorereCourier({.woman = true,
                             .skin = skinTan,
                             .hair = Hair::Tail,
                             .hairInk = coal,
                             .tilt = 3,
                             .holds = belongings::parcel}))},
    {"<skin>", "dorere_f2*",
     customer(dorereCourier({.woman = true,
                             .face = Face::Heart,
                             .skin = skinLight,
                             .hair = Hair::Waves,
                             .hairInk = auburn,
                             .arms = Arms::Hip,
                             .freckles = true,
                             .roomForHat = true,
                             .onHead = helmet(ink(0xFBCB4F))}))},
    {"<skin>", "dorere_m1*",
     customer(dorereCourier(
         {.nose = Nose::Broad, .skin = skinDark, .hair = Hair::Quiff, .hairInk = coal, .holds = belongings::parcel}))},
    {"<skin>", "dorere_m2*",
     customer(dorereCourier({.face = Face::Square,
                             .nose = Nose::Pointed,
                             .skin = skinRosy,
                             .hair = Hair::Short,
                             .hairInk = blond,
                             .arms = Arms::Hip,
                             .roomForHat = true,
                             .onHead = helmet(ink(0xFBCB4F))}))},
};

}  // namespace art
