// People with a story of their own: neighbours, rivals, stewards, couriers and the count's guests.
#include "Motifs/Costumes.h"
#include "Motifs/Toppings.h"
#include "Motifs/WholePizza.h"

namespace art {

namespace {

using Build = Customer::Build;
using Hair = Customer::Hair;
using Wear = Customer::Wear;
using Kind = Customer::Kind;
using Draw = Customer::Draw;

constexpr Ink blond = ink(0xE8BC60), auburn = ink(0xA0502C), coal = ink(0x2E2430), grey = ink(0xC8C4CC);
constexpr Ink monsterGreen = ink(0x9AC88A), bone = ink(0xF4EEDC), courier = ink(0xFBCB4F);

// ======== In the hand

void pottedPlant(Canvas& c) {
    for (const double turn : {-46.0, -16.0, 16.0, 46.0})
        c.body(drop(0, -74, 24, 64).turned(turn, {0, -36}), palette::leaf, lined);
    c.body(polygon({{-30, -38}, {30, -38}, {22, 14}, {-22, 14}}, 4), ink(0xC8683C), lined);
}
void parcel(Canvas& c) {
    c.body(box(-52, -58, 104, 76, 6), palette::cardboard, lined);
    c.fill(box(-9, -56, 18, 72), ink(0xE8D0A8));
}
void corn(Canvas& c) {
    c.at(0, -46, 1.7, -14, [&] { topping(c, "co", 1); });
    c.body(ellipse(0, -56, 17, 52), palette::gold, lined);
    for (int i = 0; i < 5; ++i)
        c.draw(line({{-13, -88.0 + i * 17}, {13, -88.0 + i * 17}}), faded(palette::outline, 0.35), 2.5);
    for (const double side : {-1.0, 1.0}) c.body(drop(side * 17, -30, 22, 70).turned(side * 20), palette::leaf, lined);
}
void notebook(Canvas& c) {
    c.body(box(-34, -82, 68, 88, 5), ink(0x8E2F45), lined);
    c.body(box(-26, -74, 52, 72, 3), palette::paper, {.line = 2.5, .depth = 2});
    for (int i = 0; i < 4; ++i) c.draw(line({{-18, -60.0 + i * 14}, {16, -60.0 + i * 14}}), palette::outline, 2.5);
}
void laptop(Canvas& c) {
    c.body(box(-66, -52, 118, 78, 8), palette::steel, lined);
    c.fill(circle(-7, -13, 9), palette::white);
}
void keys(Canvas& c) {
    c.draw(circle(0, -22, 20), palette::outline, 10);
    c.draw(circle(0, -22, 20), palette::gold, 5);
    for (const double turn : {-24.0, 0.0, 24.0})
        c.body(box(-5, 0, 10, 46, 4).turned(turn, {0, -6}), palette::gold, {.line = 3, .depth = 2});
}
void lollipop(Canvas& c) {
    c.draw(line({{0, 20}, {0, -50}}), palette::white, 7);
    c.body(circle(0, -78, 33), palette::alert, lined);
    c.draw(arc(0, -78, 18, 0, 270), palette::white, 8);
}
void calculator(Canvas& c) {
    c.body(box(-30, -78, 60, 88, 8), ink(0x5A6A8C), lined);
    c.fill(box(-21, -69, 42, 18, 3), palette::mint);
    for (int i = 0; i < 9; ++i) c.fill(box(-20 + i % 3 * 15, -42 + i / 3 * 15, 10, 10, 2), palette::white);
}
void umbrella(Canvas& c) {
    c.draw(line({{0, 110}, {0, -40}}), palette::outline, 9);
    c.body(polygon({{-14, 92}, {-24, -20}, {24, -20}, {14, 92}}, 8), ink(0x3E5A7C), lined);
    c.draw(arc(-12, -42, 13, 0, 180), palette::wood, 9);
}
void spray(Canvas& c) {
    c.draw(curve({{-40, 60}, {-60, 0}, {0, -14}}), palette::outline, 12);
    c.draw(line({{0, -10}, {30, -96}}), palette::outline, 14);
    c.draw(line({{0, -10}, {30, -94}}), palette::steel, 7);
    c.fill(circle(40, -110, 12), faded(palette::mint, 0.8));
}
void megaphone(Canvas& c) {
    c.body(polygon({{-12, -26}, {60, -74}, {60, 26}, {-12, -2}}, 6), palette::alert, lined);
    c.body(box(-30, -28, 24, 28, 6), palette::white, lined);
}
void oliveBranch(Canvas& c) {
    c.draw(curve({{0, 20}, {10, -60}, {40, -120}}), palette::outline, 8);
    for (int i = 0; i < 5; ++i)
        c.body(drop(10 + i * 7, -16 - i * 24, 16, 40).turned(i % 2 ? 70 : -60), palette::sage, {.line = 3, .depth = 3});
    for (const Point at : {Point{26, -38}, Point{2, -70}})
        c.body(circle(at.x, at.y, 11), ink(0x5A7A3C), {.line = 3, .depth = 3});
}
void brush(Canvas& c) {
    c.draw(line({{0, 24}, {0, -70}}), palette::woodDark, 10);
    c.body(drop(0, -92, 22, 48), ink(0x5AA0DC), lined);
}
void wandAndRabbit(Canvas& c) {
    c.draw(line({{0, 10}, {46, -96}}), palette::black, 11);
    c.draw(line({{40, -82}, {46, -96}}), palette::white, 11);
    c.fill(star(52, -112, 15, 5, 4), palette::lemon);
    c.at(-150, 40, 1, 0, [&] {
        for (const double side : {-1.0, 1.0})
            c.body(ellipse(side * 12, -46, 9, 30).turned(side * 8), palette::white, lined);
        c.body(circle(0, 0, 30), palette::white, lined);
        for (const double side : {-1.0, 1.0}) c.fill(circle(side * 10, -5, 4), palette::outline);
        c.fill(ellipse(0, 6, 5, 3.5), palette::pink);
    });
}
void oilCan(Canvas& c) {
    c.draw(line({{20, -44}, {50, -74}}), palette::outline, 12);
    c.body(polygon({{-30, 14}, {-24, -42}, {24, -42}, {30, 14}}, 6), palette::tomato, lined);
    c.body(drop(0, -12, 18, 28), palette::gold, {.line = 2.5, .depth = 2});
}
void guitar(Canvas& c) {
    c.at(-60, -20, 1, 34, [&] {
        c.body(box(-9, -170, 18, 150, 4), palette::woodDark, lined);
        c.body(ellipse(0, -10, 44, 38), palette::red, lined);
        c.body(ellipse(0, 46, 56, 46), palette::red, lined);
        c.fill(circle(0, 22, 13), palette::outline);
    });
}

// ======== On the chest, on the back, on the head

Draw emblem(std::function<void(Canvas&)> sign) {
    return [=](Canvas& c) {
        c.draw(curve({{-34, 206}, {0, 286}, {34, 206}}), palette::gold, 7);
        c.body(circle(0, 304, 32), palette::cream, lined);
        c.at(0, 304, 0.82, 0, [&] { sign(c); });
    };
}
Draw toppingEmblem(const char* code) {
    return emblem([=](Canvas& c) { topping(c, code, 1); });
}
void sauceDrop(Canvas& c) {
    c.body(drop(0, 0, 32, 48), palette::tomato, {.line = 3, .depth = 4});
}
void wheatEar(Canvas& c) {
    c.draw(line({{0, 26}, {0, -20}}), palette::wood, 4);
    for (int i = 0; i < 4; ++i)
        for (const double side : {-1.0, 1.0})
            c.body(drop(side * 8, -20 + i * 11, 9, 18).turned(side * 36), palette::gold, {.line = 2, .depth = 1});
}
void pigFace(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 8, -20}, {side * 26, -26}, {side * 22, -4}}, 3), palette::pink,
               {.line = 2.5, .depth = 2});
    c.body(circle(0, 2, 22), palette::pink, {.line = 3, .depth = 4});
    c.body(ellipse(0, 7, 10, 7), ink(0xF08BA6), {.line = 2.5, .depth = 1});
    for (const double side : {-1.0, 1.0}) {
        c.fill(circle(side * 3.5, 7, 1.8), palette::outline);
        c.fill(circle(side * 9, -5, 2.4), palette::outline);
    }
}
void bearBadge(Canvas& c) {
    c.at(-44, 276, 1, 0, [&] {
        for (const double side : {-1.0, 1.0}) c.body(circle(side * 14, -14, 8), ink(0xA8683C), {.line = 3, .depth = 2});
        c.body(circle(0, 0, 20), ink(0xA8683C), {.line = 3, .depth = 4});
        c.fill(ellipse(0, 6, 9, 7), ink(0xE8C49A));
        for (const double side : {-1.0, 1.0}) c.fill(circle(side * 7, -4, 2.4), palette::outline);
    });
}
void patches(Canvas& c) {
    for (const Point at : {Point{44, 330}, Point{-40, 400}}) {
        c.body(box(at.x - 20, at.y - 18, 40, 36, 4), ink(0xC8A868), {.line = 3, .depth = 2});
        c.draw(box(at.x - 14, at.y - 12, 28, 24), palette::outline, 2, {4, 5});
    }
}
void headphones(Canvas& c) {
    c.draw(arc(0, 104, 78, -84, 84), palette::outline, 16);
    c.draw(arc(0, 104, 78, -84, 84), palette::alert, 8);
    for (const double side : {-1.0, 1.0}) c.body(box(side * 78 - 14, 92, 28, 50, 12), palette::alert, lined);
}
void pearls(Canvas& c) {
    for (int i = -4; i <= 4; ++i)
        c.body(circle(i * 10, 226 - i * i * 1.3, 7), palette::white, {.line = 2.5, .depth = 2});
}
void backpack(Canvas& c) {
    c.body(box(-132, 150, 264, 380, 44), ink(0x6A8A5A), lined);
    c.body(box(-150, 128, 300, 44, 22), ink(0xD89B5A), lined);
}
void carrotLeaves(Canvas& c) {
    for (const double turn : {-40.0, -14.0, 14.0, 40.0})
        c.body(drop(0, 16, 22, 62).turned(turn, {0, 48}), palette::leaf, lined);
}
void pepperoniGlasses(Canvas& c) {
    c.draw(line({{-62, 106}, {62, 106}}), palette::outline, 6);
    for (const double side : {-1.0, 1.0}) c.at(side * 28, 112, 0.8, 0, [&] { topping(c, "pe", 1); });
}
void monocle(Canvas& c) {
    c.draw(circle(26, 112, 20), palette::outline, 9);
    c.draw(circle(26, 112, 20), palette::gold, 4.5);
    c.draw(curve({{44, 122}, {60, 160}, {52, 220}}), palette::gold, 3);
}
void mimeFace(Canvas& c) {
    for (const double side : {-1.0, 1.0}) c.draw(line({{side * 26, 126}, {side * 26, 140}}), palette::outline, 4);
}
void bolts(Canvas& c) {
    for (const double side : {-1.0, 1.0}) c.body(box(side * 62 - 14, 160, 28, 17, 5), palette::steel, lined);
    c.draw(line({{-34, 66}, {14, 78}}), palette::outline, 4);
    for (int i = 0; i < 4; ++i)
        c.draw(line({{-28.0 + i * 12, 60.0 + i * 3}, {-31.0 + i * 12, 76.0 + i * 3}}), palette::outline, 3);
}
void fangs(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 5, 154}, {side * 15, 152}, {side * 9, 167}}, 1), palette::white,
               {.line = 2, .depth = 1});
}
void hockeyHoles(Canvas& c) {
    for (const Point at : {Point{-34, 76}, Point{34, 76}, Point{0, 70}, Point{-40, 148}, Point{40, 148}, Point{0, 166}})
        c.fill(circle(at.x, at.y, 4.5), palette::outline);
    for (const double side : {-1.0, 1.0})
        c.fill(polygon({{side * 6, 58}, {side * 20, 54}, {side * 12, 76}}), palette::tomato);
}
void weeds(Canvas& c) {
    for (int i = 0; i < 9; ++i)
        c.draw(curve({{-64.0 + i * 16, 30}, {-70.0 + i * 17, 80}, {-62.0 + i * 15, 112.0 - (i % 3) * 20}}),
               i % 2 ? palette::basil : palette::leaf, 9);
}
void bells(Canvas& c) {
    c.body(polygon({{-62, 72}, {-92, 18}, {-30, 26}, {0, -2}, {30, 26}, {92, 18}, {62, 72}}, 8), palette::tomato,
           lined);
    for (const Point at : {Point{-92, 20}, Point{0, 2}, Point{92, 20}})
        c.body(circle(at.x, at.y, 13), palette::gold, {.line = 3, .depth = 3});
    c.body(box(-68, 62, 136, 18, 9), palette::cream, lined);
}
void beret(Canvas& c) {
    c.body(ellipse(-12, 40, 84, 32).turned(-8), ink(0xB92A3A), lined);
    c.fill(box(-16, 4, 8, 14, 3), palette::outline);
}
void headband(Canvas& c) {
    c.body(box(-68, 58, 136, 20, 8), palette::alert, lined);
}
void twirls(Canvas& c) {
    for (const double side : {-1.0, 1.0}) {
        const Shape hair = curve({{side * 3, 137}, {side * 26, 146}, {side * 48, 134}, {side * 46, 122}});
        c.draw(hair, palette::outline, 10);
        c.draw(hair, coal, 5);
    }
}
void pencilBehindEar(Canvas& c) {
    c.at(62, 74, 1, 56, [&] { c.body(box(-5, -30, 10, 60, 3), palette::gold, {.line = 3, .depth = 2}); });
}
void whiteHalf(Canvas& c) {
    c.fill(box(0, 190, 200, 340), palette::white);
}

Customer steward(Customer person, Draw sign) {
    person.wear = Wear::Robe;
    person.top = ink(0xF6F2EA);
    person.second = palette::gold;
    person.inFront = std::move(sign);
    return person;
}

}  // namespace

static const Painter neighbours[] = {
    {"<skin>", "Botanist*",
     customer({.skin = skinTan,
               .hair = Hair::Long,
               .hairInk = auburn,
               .wear = Wear::Jacket,
               .top = ink(0x5C8A5A),
               .second = palette::cream,
               .glasses = true,
               .lashes = true,
               .inFront = held(skinTan, pottedPlant)})},
    {"<skin>", "PlantLady*",
     customer({.skin = skinRosy,
               .hair = Hair::Curls,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = ink(0xF2A7B5),
               .second = ink(0x8CC46A),
               .lashes = true,
               .inFront =
                   [](Canvas& c) {
                       held(skinRosy, pottedPlant)(c);
                       c.at(-66, 396, 0.8, 0, [&] { pottedPlant(c); });
                   }})},
    {"<skin>", "DeliveryMan*",
     customer({.skin = skinTan,
               .hairInk = coal,
               .top = ink(0xB98556),
               .onTop = cap(ink(0x8A5A34)),
               .inFront = held(skinTan, parcel)})},
    {"<skin>", "Farmer*",
     customer({.build = Build::Stout,
               .skin = skinRosy,
               .hairInk = auburn,
               .wear = Wear::Overalls,
               .top = ink(0xE0604C),
               .second = ink(0x5A80B8),
               .onTop = brimHat(ink(0xEBCB80), ink(0xC8683C)),
               .inFront = held(skinRosy, corn)})},
    {"<skin>", "FitnessPerson*",
     customer({.skin = skinBrown,
               .hair = Hair::Messy,
               .hairInk = coal,
               .wear = Wear::Jumper,
               .top = ink(0x4FB8B0),
               .second = palette::white,
               .onTop = headband,
               .inFront =
                   [](Canvas& c) {
                       for (const double side : {-1.0, 1.0})
                           c.body(box(side * 40 - 17, 206, 34, 130, 8), palette::white, lined);
                   }})},
    {"<skin>", "Food_Critic*",
     customer({.build = Build::Stout,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = ink(0x5A3A2C),
               .wear = Wear::Suit,
               .top = ink(0x5C4A3C),
               .second = palette::white,
               .moustache = true,
               .inFront = held(skinLight, notebook),
               .overFace = monocle})},
    {"<skin>", "HalfMan*",
     customer({.skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0x2E2838),
               .second = palette::cream,
               .pattern = whiteHalf})},
    {"<skin>", "Hobo1*",
     customer({.skin = skinTan,
               .hair = Hair::Messy,
               .hairInk = ink(0x9A7A5A),
               .wear = Wear::Jacket,
               .top = ink(0x7A6A4A),
               .second = ink(0xB0583C),
               .beard = true,
               .inFront = both(patches, bearBadge)})},
    {"<skin>", "Hobo2*",
     customer({.build = Build::Thin,
               .skin = skinLight,
               .hair = Hair::Long,
               .hairInk = ink(0x8A5A34),
               .wear = Wear::Jumper,
               .top = ink(0x6A7A6A),
               .second = ink(0x4A5A4A),
               .beard = true,
               .inFront = both(patches, held(skinLight, laptop))})},
    {"<skin>", "Landlady*",
     customer({.skin = skinRosy,
               .hair = Hair::Bun,
               .hairInk = ink(0x6A4A5C),
               .wear = Wear::Dress,
               .top = ink(0x6A3A5C),
               .lashes = true,
               .inFront = both(pearls, held(skinRosy, keys))})},
    {"<skin>", "LittleKid*",
     customer({.build = Build::Child,
               .skin = skinRosy,
               .hair = Hair::Messy,
               .hairInk = blond,
               .wear = Wear::Overalls,
               .top = ink(0xFBCB4F),
               .second = ink(0x5AA0DC),
               .inFront = held(skinRosy, lollipop)})},
    {"<skin>", "MathStudent*",
     customer({.build = Build::Thin,
               .skin = skinBrown,
               .hair = Hair::Messy,
               .hairInk = coal,
               .wear = Wear::Jumper,
               .top = ink(0x8A9AD0),
               .second = palette::white,
               .glasses = true,
               .inFront = held(skinBrown, calculator)})},
    {"<skin>", "OvenMan*",
     customer({.skin = skinTan,
               .hairInk = auburn,
               .wear = Wear::Overalls,
               .top = palette::cream,
               .second = ink(0xC8683C),
               .moustache = true,
               .onTop = goggles(ink(0x8A5A34)),
               .inFront = held(skinTan, oilCan)})},
    {"<skin>", "Pestcontrol*",
     customer({.skin = skinBrown,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0x8A8E98),
               .second = palette::cream,
               .behind = [](Canvas& c) { c.body(box(-130, 240, 80, 220, 26), palette::mint, lined); },
               .onTop = cap(ink(0x6A7080)),
               .inFront = held(skinBrown, spray)})},
    {"<skin>", "WealthyMan*",
     customer({.build = Build::Stout,
               .skin = skinRosy,
               .hair = Hair::Short,
               .hairInk = grey,
               .wear = Wear::Suit,
               .top = ink(0x3A3448),
               .second = palette::white,
               .moustache = true,
               .onTop = topHat(ink(0x2E2838)),
               .inFront = held(palette::white,
                               [](Canvas& c) {
                                   c.draw(line({{0, 130}, {0, -20}}), palette::outline, 11);
                               }),
               .overFace = monocle})},
    {"<skin>", "bandmate1*",
     customer({.skin = skinLight,
               .hair = Hair::Long,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0x3A3440),
               .second = palette::white,
               .inFront = held(skinLight, guitar)})},
    {"<skin>", "fireman*",
     customer({.build = Build::Stout,
               .skin = skinTan,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0xC8942C),
               .second = ink(0xF4E08A),
               .moustache = true,
               .onTop = helmet(palette::alert)})},
    {"<skin>", "magician*",
     customer({.build = Build::Thin,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x3A2E5C),
               .second = palette::red,
               .onTop = topHat(ink(0x2E2448)),
               .inFront = held(palette::white, wandAndRabbit),
               .overFace = twirls})},
    {"<skin>", "traveler*",
     customer({.skin = skinBrown,
               .hair = Hair::Plaits,
               .hairInk = ink(0x4A2E20),
               .top = ink(0xE8C88A),
               .lashes = true,
               .behind = backpack,
               .onTop = brimHat(ink(0xB98556), ink(0x6A8A5A), 40)})},
    {"<skin>", "Jingles*",
     customer({.skin = skinRosy,
               .hairInk = blond,
               .wear = Wear::Apron,
               .top = palette::leaf,
               .second = palette::tomato,
               .moustache = true,
               .onTop = bells})},
    {"<skin>", "newsguy*",
     customer({.skin = skinTan, .hair = Hair::Slick, .hairInk = ink(0x5A3424), .top = ink(0x9AC0E0)})},
    {"<skin>", "Dog*",
     customer({.skin = ink(0xB5774C),
               .hair = Hair::Bald,
               .hairInk = ink(0x8A5636),
               .wear = Wear::Fur,
               .top = ink(0xB5774C),
               .second = palette::alert,
               .kind = Kind::Dog})},
};

static const Painter rivals[] = {
    {"<skin>", "Vorerava*",
     customer({.build = Build::Thin,
               .skin = skinLight,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x3A3040),
               .second = ink(0x2E2430),
               .overFace = twirls})},
    {"<skin>", "Zez*",
     customer({.skin = skinTan,
               .hair = Hair::Slick,
               .hairInk = ink(0xF0E0B0),
               .wear = Wear::Jacket,
               .top = palette::steel,
               .second = ink(0x4A3A6C)})},
    {"<skin>", "Zovozazizo*",
     customer({.build = Build::Stout,
               .skin = skinRosy,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = palette::white,
               .second = palette::tomato,
               .moustache = true,
               .onTop = chefHat(palette::gold),
               .overFace = pepperoniGlasses})},
    {"<skin>", "CookOffJudge*",
     customer({.build = Build::Thin,
               .skin = skinBrown,
               .hair = Hair::Curls,
               .hairInk = grey,
               .wear = Wear::Robe,
               .top = palette::red,
               .second = palette::cream})},
    {"<skin>", "DerovozJudge*",
     customer({.build = Build::Stout,
               .skin = skinLight,
               .hair = Hair::Bald,
               .hairInk = ink(0x6A4A34),
               .wear = Wear::Robe,
               .top = ink(0x4A5A9C),
               .second = palette::cream,
               .moustache = true,
               .inFront = emblem([](Canvas& c) { c.at(0, 0, 0.7, 0, [&] { wholePizza(c, 34, "pe", 5); }); })})},
    {"<skin>", "DadadSlice*",
     customer(
         {.skin = skinDark,
          .hair = Hair::Curls,
          .hairInk = coal,
          .top = ink(0x9AD4EC),
          .second = palette::white,
          .glasses = true,
          .inFront = both([](Canvas& c) { c.at(0, 290, 1, 0, [&] { pizzaSlice(c, 96); }); }, held(skinDark, camera))})},
    {"<skin>", "PizzaConHost*",
     customer({.skin = skinTan,
               .hair = Hair::Bob,
               .hairInk = ink(0x8A4A34),
               .wear = Wear::Suit,
               .top = ink(0xF08A2C),
               .second = palette::white,
               .lashes = true,
               .inFront = held(skinTan, megaphone)})},
    {"<skin>", "Veggie_Man_pj*",
     customer({.build = Build::Thin,
               .skin = ink(0xF7A860),
               .hair = Hair::Bald,
               .hairInk = auburn,
               .wear = Wear::Jumper,
               .top = ink(0xF08A2C),
               .second = palette::leaf,
               .onTop = carrotLeaves,
               .inFront =
                   [](Canvas& c) {
                       for (int i = 0; i < 5; ++i)
                           c.draw(
                               line({{i % 2 ? -50.0 : 16.0, 280.0 + i * 46}, {i % 2 ? -14.0 : 50.0, 284.0 + i * 46}}),
                               faded(palette::outline, 0.4), 5);
                   }})},
};

static const Painter wallPortraits[] = {
    {"<skin>", "Bramo*",
     customer({.skin = skinBrown,
               .hair = Hair::Curls,
               .hairInk = coal,
               .wear = Wear::Jumper,
               .top = ink(0x7A5AB0),
               .second = palette::gold,
               .onTop = headphones})},
    {"<skin>", "Felmar*",
     customer({.build = Build::Thin,
               .skin = palette::white,
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Jumper,
               .top = palette::white,
               .second = palette::black,
               .stripes = true,
               .onTop = beret,
               .overFace = mimeFace})},
    {"<skin>", "OdricVale*",
     customer({.build = Build::Thin,
               .skin = skinLight,
               .hair = Hair::Short,
               .hairInk = grey,
               .wear = Wear::Suit,
               .top = ink(0x5A6A7C),
               .second = palette::cream,
               .moustache = true,
               .onTop = brimHat(ink(0x4A5A6C), palette::lilac, 44),
               .inFront = held(skinLight, umbrella)})},
    {"<skin>", "OrinVask*",
     customer({.skin = skinDark,
               .hairInk = coal,
               .wear = Wear::Overalls,
               .top = ink(0xB0583C),
               .second = ink(0x5A5A6C),
               .beard = true,
               .onTop = goggles(ink(0xB98556))})},
    {"<skin>", "Tavernel*",
     customer({.build = Build::Stout,
               .skin = skinTan,
               .hair = Hair::Curls,
               .hairInk = ink(0x4A3A34),
               .top = ink(0x8AA05A),
               .moustache = true,
               .inFront = held(skinTan, oliveBranch)})},
    {"<skin>", "Valdre*",
     customer({.skin = skinLight,
               .hair = Hair::Messy,
               .hairInk = auburn,
               .wear = Wear::Apron,
               .top = ink(0x4F7FB0),
               .second = palette::cream,
               .beard = true,
               .onTop = beret,
               .inFront = both(
                   [](Canvas& c) {
                       constexpr Ink spots[] = {palette::alert, palette::gold, ink(0x5AA0DC), palette::leaf};
                       for (int i = 0; i < 4; ++i)
                           c.fill(blob({{-34.0 + i * 20, 320.0 + i % 2 * 50},
                                        {-22.0 + i * 20, 314.0 + i % 2 * 50},
                                        {-20.0 + i * 20, 330.0 + i % 2 * 50}}),
                                  spots[i]);
                   },
                   held(skinLight, brush))})},
    {"<skin>", "Vorlaine*",
     customer({.skin = skinTan,
               .hair = Hair::Bob,
               .hairInk = ink(0x5A2E3C),
               .wear = Wear::Jumper,
               .top = ink(0x4FA09A),
               .second = palette::cream,
               .lashes = true,
               .onTop = pencilBehindEar})},
};

static const Painter stewards[] = {
    {"<skin>", "steward01*",
     customer(steward({.skin = skinRosy, .hair = Hair::Bun, .hairInk = ink(0x8A4A34), .lashes = true},
                      toppingEmblem("bl")))},
    {"<skin>", "steward02*",
     customer(steward({.build = Build::Thin, .skin = skinLight, .hair = Hair::Slick, .hairInk = ink(0xB08850)},
                      emblem(wheatEar)))},
    {"<skin>", "steward03*",
     customer(
         steward({.build = Build::Stout, .skin = skinDark, .hair = Hair::Bald, .hairInk = coal}, emblem(sauceDrop)))},
    {"<skin>", "steward04*",
     customer(steward({.skin = skinRosy, .hairInk = ink(0x7A4A2C), .beard = true}, toppingEmblem("pi")))},
    {"<skin>", "steward05*",
     customer(steward({.skin = skinRosy, .hair = Hair::Bun, .hairInk = grey, .glasses = true, .lashes = true},
                      toppingEmblem("an")))},
    {"<skin>", "steward06*",
     customer(steward(
         {.build = Build::Stout, .skin = skinRosy, .hair = Hair::Slick, .hairInk = ink(0x4A3028), .moustache = true},
         emblem(pigFace)))},
};

static const Painter couriers[] = {
    {"<skin>", "dorere_f1*",
     customer({.skin = skinTan,
               .hair = Hair::Plaits,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = courier,
               .second = palette::white,
               .lashes = true,
               .inFront = held(skinTan, parcel)})},
    {"<skin>", "dorere_f2*",
     customer({.skin = skinLight,
               .hair = Hair::Bob,
               .hairInk = auburn,
               .wear = Wear::Jacket,
               .top = courier,
               .second = palette::white,
               .lashes = true,
               .onTop = helmet(courier)})},
    {"<skin>", "dorere_m1*",
     customer({.skin = skinDark,
               .hair = Hair::Short,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = courier,
               .second = palette::white,
               .inFront = held(skinDark, parcel)})},
    {"<skin>", "dorere_m2*",
     customer({.skin = skinRosy,
               .hair = Hair::Short,
               .hairInk = blond,
               .wear = Wear::Jacket,
               .top = courier,
               .second = palette::white,
               .onTop = helmet(courier)})},
};

static const Painter monsters[] = {
    {"<skin>", "Dracula*",
     customer({.build = Build::Thin,
               .skin = ink(0xE4DCEC),
               .hair = Hair::Slick,
               .hairInk = coal,
               .wear = Wear::Cape,
               .top = ink(0x2E2434),
               .second = palette::red,
               .overFace = fangs})},
    {"<skin>", "vampire*",
     customer({.skin = ink(0xE8E0E8),
               .hair = Hair::Short,
               .hairInk = ink(0x5A2E3C),
               .wear = Wear::Cape,
               .top = palette::red,
               .second = ink(0x3A2A3A),
               .overFace = fangs})},
    {"<skin>", "BatCat*",
     customer({.skin = ink(0x5A4A68),
               .hair = Hair::Bald,
               .hairInk = coal,
               .wear = Wear::Fur,
               .top = ink(0x5A4A68),
               .second = palette::purpleLight,
               .kind = Kind::Cat,
               .behind = batWings})},
    {"<skin>", "Werewolf*",
     customer({.build = Build::Stout,
               .skin = ink(0x9A98A8),
               .hair = Hair::Messy,
               .hairInk = ink(0x7A7888),
               .wear = Wear::Jacket,
               .top = ink(0x8A5A3C),
               .second = ink(0x9A98A8),
               .kind = Kind::Wolf,
               .overFace = fangs})},
    {"<skin>", "Skeleton*",
     customer({.build = Build::Thin,
               .skin = bone,
               .hair = Hair::Bald,
               .wear = Wear::Suit,
               .top = ink(0x3A3048),
               .second = bone,
               .kind = Kind::Skull})},
    {"<skin>", "HockeyMask*",
     customer({.build = Build::Stout,
               .skin = palette::white,
               .hair = Hair::Bald,
               .wear = Wear::Jacket,
               .top = ink(0x4A5A4A),
               .second = ink(0x6A6A5A),
               .onTop = hockeyHoles})},
    {"<skin>", "MonsterFrankenstein*",
     customer({.build = Build::Stout,
               .skin = monsterGreen,
               .hair = Hair::Short,
               .hairInk = coal,
               .wear = Wear::Jacket,
               .top = ink(0x4A4058),
               .second = ink(0x8A7A6A),
               .onTop = bolts})},
    {"<skin>", "Swamp*",
     customer({.skin = ink(0x8AA870),
               .hair = Hair::Long,
               .hairInk = ink(0x5A7A3C),
               .wear = Wear::Dress,
               .top = ink(0x6A5A3C),
               .second = palette::leaf,
               .lashes = true,
               .onTop = weeds})},
    {"<skin>", "Witch*",
     customer({.skin = ink(0xA8D080),
               .hair = Hair::Long,
               .hairInk = ink(0xE08A3C),
               .wear = Wear::Dress,
               .top = ink(0x4A3468),
               .second = palette::purpleLight,
               .lashes = true,
               .onTop = pointedHat(ink(0x3A2A54))})},
    {"<skin>", "Zombie*",
     customer({.skin = ink(0xA8C8A0),
               .hair = Hair::Messy,
               .hairInk = ink(0x5A5A44),
               .top = ink(0x8AA0B0),
               .second = ink(0xD0D0C0),
               .inFront = patches})},
};

}  // namespace art
