// The ordinary people of the town, in their everyday clothes, as guests of the pizza convention and on Halloween.
#include "Motifs/Costumes.h"
#include "Motifs/Toppings.h"
#include "Motifs/WholePizza.h"

namespace art {

namespace {

using Build = Customer::Build;
using Hair = Customer::Hair;
using Wear = Customer::Wear;
using Draw = Customer::Draw;

// ======== Things to hold

void balloon(Canvas& c) {
    c.draw(curve({{0, 10}, {18, -80}, {44, -150}}), palette::outline, 3);
    c.body(ellipse(46, -196, 38, 46), palette::alert, lined);
}
void flag(Canvas& c) {
    c.draw(line({{0, 20}, {0, -160}}), palette::woodDark, 8);
    c.body(polygon({{2, -160}, {76, -136}, {2, -108}}, 4), palette::gold, lined);
}
void scoreCard(Canvas& c) {
    c.draw(line({{0, 20}, {0, -70}}), palette::woodDark, 8);
    c.body(box(-38, -140, 76, 76, 10), palette::white, lined);
    c.write("9", 0, -102, {.size = 58});
}
void lens(Canvas& c) {
    c.draw(line({{0, 16}, {0, -40}}), palette::woodDark, 11);
    c.body(circle(0, -76, 36), faded(palette::sky, 0.6), {.line = 7, .depth = 5});
}
void goldenFork(Canvas& c) {
    c.draw(line({{0, 20}, {0, -84}}), palette::outline, 12);
    c.draw(line({{0, 20}, {0, -84}}), palette::gold, 6);
    for (const double x : {-14.0, 0.0, 14.0}) {
        c.draw(line({{x, -84}, {x, -126}}), palette::outline, 11);
        c.draw(line({{x, -84}, {x, -124}}), palette::gold, 5);
    }
    c.body(box(-20, -94, 40, 16, 7), palette::gold, {.line = 3, .depth = 3});
}
void foamHand(Canvas& c) {
    Shape glove = box(-38, -128, 76, 100, 22);
    glove.add(box(-16, -196, 32, 96, 16));
    c.draw(glove, palette::outline, 8);
    c.fill(glove, ink(0x5AA0DC));
    c.write("1", 0, -76, {.size = 56, .ink = palette::white});
}
void bags(Canvas& c) {
    for (const double x : {-26.0, 16.0}) {
        c.draw(arc(x, 20, 18, -90, 90), palette::outline, 6);
        c.body(box(x - 30, 20, 60, 72, 4), x < 0 ? ink(0xF2A050) : ink(0x8AC8A8), lined);
    }
}
void poster(Canvas& c) {
    c.body(box(-14, -140, 28, 170, 10).turned(18, {0, 0}), palette::paper, lined);
}
void sword(Canvas& c) {
    c.body(box(-8, -170, 16, 150, 7), palette::steelLight, lined);
    c.body(box(-32, -26, 64, 14, 6), palette::gold, lined);
}
void badge(Canvas& c) {
    c.draw(line({{-30, 210}, {0, 300}, {30, 210}}), palette::alert, 7);
    c.body(box(-30, 296, 60, 44, 7), palette::white, lined);
    c.at(0, 316, 0.4, 0, [&] { pizzaSlice(c, 70); });
}
Draw withBadge(Draw other = nullptr) {
    return [=](Canvas& c) {
        badge(c);
        if (other) other(c);
    };
}
void pepperoniChest(Canvas& c) {
    for (const Point at : {Point{-44, 280}, Point{30, 300}, Point{-8, 360}, Point{52, 380}, Point{-50, 420}})
        c.at(at.x, at.y, 1, 0, [&] { topping(c, "pe", 1); });
}

// ======== People

const Customer newsWoman{
    .skin = skinLight, .hair = Hair::Bob, .hairInk = ink(0x3A2430), .top = palette::red, .lashes = true};
const Customer redCurls{.skin = skinRosy,
                        .hair = Hair::Curls,
                        .hairInk = ink(0xC8502C),
                        .wear = Wear::Dress,
                        .top = ink(0x5C9A5A),
                        .lashes = true};
const Customer silverLady{.skin = skinRosy,
                          .hair = Hair::Bun,
                          .hairInk = ink(0xC8C4D0),
                          .wear = Wear::Robe,
                          .top = palette::purple,
                          .second = palette::lilac,
                          .glasses = true,
                          .lashes = true};
const Customer strawWoman{.skin = skinTan,
                          .hair = Hair::Long,
                          .hairInk = ink(0x7A4426),
                          .wear = Wear::Dress,
                          .top = ink(0xF8D060),
                          .lashes = true,
                          .onTop = brimHat(ink(0xEBCB80), palette::tomato)};
const Customer blueHair{.skin = skinBrown,
                        .hair = Hair::Messy,
                        .hairInk = ink(0x4FA0DC),
                        .wear = Wear::Jacket,
                        .top = ink(0x4A4468),
                        .second = palette::white,
                        .lashes = true};
const Customer youngRocker{.skin = skinLight,
                           .hair = Hair::Long,
                           .hairInk = ink(0x2E2430),
                           .wear = Wear::Jumper,
                           .top = ink(0x3A3440),
                           .second = ink(0x6A6270)};
const Customer brownBeard{
    .skin = skinRosy, .hair = Hair::Short, .hairInk = ink(0x7A4A2C), .top = ink(0x6A8AC0), .beard = true};
const Customer tallMan{.build = Build::Thin,
                       .skin = skinLight,
                       .hair = Hair::Slick,
                       .hairInk = ink(0xB08850),
                       .wear = Wear::Jumper,
                       .top = ink(0xD8C08A),
                       .second = palette::wood};
const Customer handyman{.skin = skinTan,
                        .hairInk = ink(0x3A2A28),
                        .wear = Wear::Overalls,
                        .top = palette::cream,
                        .second = ink(0x4F7FC0),
                        .onTop = cap(palette::orange)};
const Customer oldMan{.skin = skinLight,
                      .hair = Hair::Bald,
                      .hairInk = ink(0xD8D4D0),
                      .wear = Wear::Jumper,
                      .top = ink(0x9A6A4A),
                      .second = palette::cream,
                      .stripes = true,
                      .moustache = true,
                      .glasses = true};
const Customer capBoy{.build = Build::Child,
                      .skin = skinTan,
                      .hairInk = ink(0x4A2E20),
                      .wear = Wear::Jumper,
                      .top = ink(0x4F8FD0),
                      .second = palette::white,
                      .stripes = true,
                      .onTop = cap(palette::tomato)};
const Customer schoolBoy{.build = Build::Child,
                         .skin = skinDark,
                         .hair = Hair::Curls,
                         .hairInk = ink(0x2E1E1C),
                         .top = ink(0x8CC46A),
                         .glasses = true};

Customer with(Customer person, const std::function<void(Customer&)>& change) {
    change(person);
    return person;
}

void schoolBag(Canvas& c) {
    for (const double side : {-1.0, 1.0}) c.draw(line({{side * 38, 208}, {side * 46, 400}}), palette::outline, 18);
    for (const double side : {-1.0, 1.0}) c.draw(line({{side * 38, 208}, {side * 46, 400}}), palette::tomato, 10);
}
void bones(Canvas& c) {
    for (int i = 0; i < 4; ++i)
        c.draw(curve({{-46, 270.0 + i * 36}, {0, 282.0 + i * 36}, {46, 270.0 + i * 36}}), palette::white, 12);
    c.draw(line({{0, 240}, {0, 520}}), palette::white, 10);
}
void bandages(Canvas& c) {
    c.inside(box(-68, 200, 136, 330), [&] {
        for (int i = 0; i < 9; ++i)
            c.draw(curve({{-84, 240.0 + i * 32}, {0, 252.0 + i * 32}, {84, 236.0 + i * 32}}),
                   faded(palette::outline, 0.5), 3);
    });
    for (const double y : {58.0, 74.0, 172.0})
        c.draw(curve({{-46, y}, {0, y + 8}, {46, y - 4}}), faded(palette::outline, 0.5), 3);
}
void pirate(Canvas& c) {
    c.body(polygon({{-88, 66}, {-40, 8}, {40, 8}, {88, 66}, {0, 50}}, 10), ink(0x3A3038), lined);
    c.fill(circle(0, 34, 10), palette::white);
}
void eyePatch(Canvas& c) {
    c.draw(line({{-62, 84}, {50, 132}}), palette::outline, 5);
    c.fill(ellipse(26, 112, 18, 16), palette::black);
}
void pumpkinHead(Canvas& c) {
    for (const double x : {-40.0, 40.0, -18.0, 18.0}) c.body(ellipse(x, 108, 44, 84), palette::orange, lined);
    c.fill(ellipse(0, 124, 52, 48), ink(0xF8A84C));
    c.body(box(-9, 4, 18, 28, 5), palette::basil, lined);
}
void sheet(Canvas& c) {
    c.body(Shape()
               .moveTo({-120, 530})
               .curveTo({-110, 260}, {-92, 10}, {0, 12})
               .curveTo({92, 10}, {110, 260}, {120, 530})
               .close(),
           ink(0xF8F4FC), lined);
    c.draw(curve({{-60, 300}, {-64, 420}, {-56, 530}}), faded(palette::outline, 0.4), 4);
    c.draw(curve({{50, 280}, {60, 420}, {54, 530}}), faded(palette::outline, 0.4), 4);
}

Painter::Paint guest(Customer person, Draw onTop = nullptr, Draw holds = nullptr, Draw overFace = nullptr) {
    if (onTop) person.onTop = onTop;
    if (overFace) person.overFace = overFace;
    person.inFront = withBadge(holds ? held(person.skin, holds) : Draw());
    return customer(person);
}

}  // namespace

static const Painter everyday[] = {
    {"<skin>", "f001*", customer(newsWoman)},
    {"<skin>", "f002*", customer(redCurls)},
    {"<skin>", "f010*",
     customer({.build = Build::Child,
               .skin = skinLight,
               .hair = Hair::Plaits,
               .hairInk = ink(0xF0C860),
               .wear = Wear::Jumper,
               .top = palette::white,
               .second = palette::tomato,
               .stripes = true,
               .lashes = true})},
    {"<skin>", "f012*",
     customer({.skin = skinRosy,
               .hair = Hair::Bun,
               .hairInk = ink(0x8A4A34),
               .top = ink(0xF4F0E8),
               .second = palette::white,
               .lashes = true,
               .inFront =
                   [](Canvas& c) {
                       c.body(polygon({{-56, 208}, {-34, 164}, {0, 214}, {34, 164}, {56, 208}, {0, 248}}, 5),
                              palette::white, lined);
                   }})},
    {"<skin>", "f016*", customer(silverLady)},
    {"<skin>", "f018*", customer(strawWoman)},
    {"<skin>", "f025*", customer(blueHair)},
    {"<skin>", "f034*",
     customer({.skin = skinTan,
               .hair = Hair::Bob,
               .hairInk = ink(0x9A5A34),
               .top = ink(0xF0E0C0),
               .lashes = true,
               .inFront =
                   [](Canvas& c) {
                       c.body(blob({{-60, 208}, {0, 196}, {60, 208}, {50, 246}, {0, 256}, {-50, 246}}), ink(0x6AA85A),
                              lined);
                       c.body(box(14, 240, 34, 110, 8), ink(0x6AA85A), lined);
                       c.body(drop(-40, 290, 26, 42).turned(30), palette::leaf, lined);
                   }})},
    {"<skin>", "f040*",
     customer({.skin = skinDark,
               .hair = Hair::Curls,
               .hairInk = ink(0x2E1E1C),
               .wear = Wear::Jumper,
               .top = ink(0xF08BA6),
               .lashes = true,
               .behind =
                   [](Canvas& c) {
                       c.body(box(-118, 270, 236, 260, 22), ink(0x4A5A7C), lined);
                       for (const double side : {-1.0, 1.0})
                           c.body(box(side * 132 - 16, 260, 32, 18, 8), palette::outline, lined);
                   },
               .inFront =
                   [](Canvas& c) {
                       for (const double side : {-1.0, 1.0})
                           c.draw(circle(side * 122, 506, 46), palette::steelDark, 11);
                   }})},
    {"<skin>", "m002*", customer(youngRocker)},
    {"<skin>", "m010*", customer(brownBeard)},
    {"<skin>", "m019*", customer(tallMan)},
    {"<skin>", "m020*", customer(handyman)},
    {"<skin>", "m024*",
     customer({.skin = skinBrown,
               .hairInk = ink(0x2E1E1C),
               .wear = Wear::Jacket,
               .top = ink(0x8A8E98),
               .second = palette::cream})},
    {"<skin>", "m030*", customer(oldMan)},
    {"<skin>", "m034*",
     customer({.build = Build::Stout,
               .skin = skinRosy,
               .hair = Hair::Slick,
               .hairInk = ink(0x4A3028),
               .top = ink(0x9AC0E0),
               .moustache = true})},
    {"<skin>", "m038*",
     customer({.skin = skinTan,
               .hair = Hair::Messy,
               .hairInk = ink(0x4A3028),
               .wear = Wear::Jacket,
               .top = ink(0x9A683C),
               .second = palette::cream})},
    {"<skin>", "b001*", customer(capBoy)},
    {"<skin>", "b002*", customer(with(schoolBoy, [](Customer& p) { p.inFront = schoolBag; }))},
};

static const Painter halloween[] = {
    {"<skin>", "b001h*",
     customer({.build = Build::Child,
               .skin = ink(0xF0E8D8),
               .hair = Hair::Bald,
               .wear = Wear::Jumper,
               .top = ink(0xF0E8D8),
               .second = ink(0xE0D4C0),
               .pattern = bandages})},
    {"<skin>", "b002h*",
     customer(with(schoolBoy,
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       p.top = p.second = ink(0x2E2838);
                       p.inFront = bones;
                   }))},
    {"<skin>", "f002h*",
     customer(with(redCurls,
                   [](Customer& p) {
                       p.top = ink(0x4A3A5C);
                       p.behind = batWings;
                       p.onTop = catEars();
                   }))},
    {"<skin>", "f016h*",
     customer(with(silverLady,
                   [](Customer& p) {
                       p.top = p.second = ink(0x4A3A4C);
                       p.onTop = catEars();
                       p.overFace = [](Canvas& c) {
                           for (const double side : {-1.0, 1.0})
                               for (const double y : {134.0, 142.0})
                                   c.draw(line({{side * 34, y}, {side * 62, y + (y - 138)}}), palette::outline, 3);
                       };
                   }))},
    {"<skin>", "f018h*",
     customer(with(strawWoman,
                   [](Customer& p) {
                       p.top = ink(0x6A4A8C);
                       p.onTop = pointedHat(ink(0x4A3468));
                       p.inFront =
                           held(p.skin, [](Canvas& c) { c.body(box(-44, 0, 88, 60, 14), ink(0xE0B868), lined); });
                   }))},
    {"<skin>", "m010h*",
     customer(with(brownBeard,
                   [](Customer& p) {
                       p.wear = Wear::Jumper;
                       p.top = palette::white;
                       p.second = palette::tomato;
                       p.stripes = true;
                       p.onTop = pirate;
                       p.overFace = eyePatch;
                   }))},
    {"<skin>", "m020h*",
     customer(with(handyman,
                   [](Customer& p) {
                       p.skin = ink(0xF8A84C);
                       p.onTop = pumpkinHead;
                   }))},
    {"<skin>", "m030h*", customer({.skin = ink(0xF8F4FC), .hair = Hair::Bald, .top = ink(0xF8F4FC), .onTop = sheet})},
};

static const Painter guests[] = {
    {"<skin>", "b002pa*", guest(schoolBoy, nullptr, balloon)},
    {"<skin>", "f003pa*",
     guest({.skin = skinTan,
            .hair = Hair::Long,
            .hairInk = ink(0x3A2430),
            .wear = Wear::Jumper,
            .top = ink(0x9AD4EC),
            .lashes = true},
           [](Canvas& c) { c.at(0, 34, 1, 180, [&] { pizzaSlice(c, 96); }); })},
    {"<skin>", "f005pa*",
     guest({.skin = skinDark,
            .hair = Hair::Bob,
            .hairInk = ink(0xE0609A),
            .wear = Wear::Jumper,
            .top = ink(0xF8D060),
            .lashes = true},
           nullptr, nullptr,
           [](Canvas& c) {
               for (const double side : {-1.0, 1.0}) c.draw(star(side * 27, 112, 30, 15), ink(0xF08A2C), 7);
           })},
    {"<skin>", "f021pa*",
     guest({.build = Build::Child,
            .skin = skinLight,
            .hair = Hair::Plaits,
            .hairInk = ink(0xA05A2C),
            .wear = Wear::Jumper,
            .top = ink(0x8CC46A),
            .lashes = true},
           nullptr, foamHand)},
    {"<skin>", "f023pa*",
     guest({.skin = skinBrown,
            .hair = Hair::Bun,
            .hairInk = ink(0x2E1E1C),
            .wear = Wear::Dress,
            .top = ink(0xC6A3D7),
            .lashes = true})},
    {"<skin>", "f025pa*", guest(blueHair, nullptr, flag)},
    {"<skin>", "f026pa*",
     guest({.skin = skinRosy,
            .hair = Hair::Long,
            .hairInk = ink(0xE0B060),
            .wear = Wear::Dress,
            .top = ink(0xD8C8B0),
            .lashes = true},
           [](Canvas& c) {
               c.body(Shape().moveTo({-104, 66}).curveTo({-100, -14}, {100, -14}, {104, 66}).close(), ink(0xC85A48),
                      lined);
               for (const Point at : {Point{-52, 40}, Point{4, 22}, Point{56, 42}})
                   c.fill(circle(at.x, at.y, 11), palette::cream);
           })},
    {"<skin>", "f027pa*",
     guest({.skin = skinTan,
            .hair = Hair::Curls,
            .hairInk = ink(0x5A3424),
            .wear = Wear::Cape,
            .top = palette::cheese,
            .second = palette::toast,
            .lashes = true})},
    {"<skin>", "f029pa*",
     guest({.build = Build::Stout,
            .skin = skinLight,
            .hair = Hair::Bob,
            .hairInk = ink(0xB8683C),
            .wear = Wear::Dress,
            .top = ink(0xF08BA6),
            .lashes = true},
           nullptr, bags)},
    {"<skin>", "f038pa*",
     guest({.skin = skinRosy,
            .hair = Hair::Bun,
            .hairInk = ink(0xD8D4D0),
            .wear = Wear::Jumper,
            .top = palette::tomato,
            .second = palette::white,
            .glasses = true,
            .lashes = true},
           nullptr, nullptr)},
    {"<skin>", "m001pa*",
     guest({.skin = skinTan, .hairInk = ink(0x3A2A28), .wear = Wear::Jumper, .top = ink(0x6A8AC0)},
           [](Canvas& c) {
               c.body(polygon({{-80, 72}, {-66, 16}, {66, 16}, {80, 72}}, 6), palette::cardboard, lined);
               c.at(0, 44, 0.5, 0, [&] { wholePizza(c, 38, "pe", 6); });
           })},
    {"<skin>", "m002pa*", guest(youngRocker)},
    {"<skin>", "m004pa*", guest({.skin = skinDark, .hairInk = ink(0x2E1E1C), .top = ink(0xF2A050)}, nullptr, camera)},
    {"<skin>", "m008pa*",
     guest(
         {
             .build = Build::Stout,
             .skin = skinLight,
             .hair = Hair::Messy,
             .hairInk = ink(0xC87838),
             .wear = Wear::Jumper,
             .top = palette::cheese,
         },
         nullptr, [](Canvas& c) { c.at(-72, -380, 1, 0, [&] { pepperoniChest(c); }); })},
    {"<skin>", "m017pa*",
     guest(
         {.skin = skinBrown, .hair = Hair::Messy, .hairInk = ink(0x3A2A28), .wear = Wear::Jumper, .top = ink(0x7AA06A)},
         nullptr, sword)},
    {"<skin>", "m019pa*",
     guest(tallMan,
           [](Canvas& c) {
               c.body(polygon({{-76, 70}, {-60, 12}, {84, 44}, {80, 70}}, 6), palette::cheese, lined);
               for (const Point at : {Point{-30, 46}, Point{16, 54}, Point{50, 52}})
                   c.fill(circle(at.x, at.y, 7), palette::gold);
           })},
    {"<skin>", "m023pa*",
     guest({.skin = skinLight,
            .hair = Hair::Short,
            .hairInk = ink(0xE0B060),
            .wear = Wear::Jumper,
            .top = palette::alert,
            .second = palette::white,
            .stripes = true},
           nullptr, nullptr,
           [](Canvas& c) {
               for (const double side : {-1.0, 1.0})
                   for (const auto& [y, ink] : {std::pair(128.0, palette::leaf), std::pair(136.0, palette::white),
                                                std::pair(144.0, palette::alert)})
                       c.draw(line({{side * 36, y}, {side * 54, y}}), ink, 6);
           })},
    {"<skin>", "m026pa*",
     guest({.skin = skinTan, .hair = Hair::Slick, .hairInk = ink(0x4A3028), .top = ink(0x8AC8A8)}, nullptr, poster)},
};

static const Painter judges[] = {
    {"<skin>", "f001pj*", guest(newsWoman, nullptr, scoreCard)},
    {"<skin>", "f014pj*",
     guest({.skin = skinBrown,
            .hair = Hair::Bob,
            .hairInk = ink(0x2E1E1C),
            .wear = Wear::Suit,
            .top = ink(0x8E2F55),
            .second = palette::white,
            .lashes = true},
           [](Canvas& c) {
               brimHat(ink(0x5C3468), palette::gold, 34)(c);
               c.body(drop(56, 12, 30, 84).turned(44, {40, 56}), ink(0x7AC8C0), lined);
           })},
    {"<skin>", "f035pj*",
     guest({.skin = skinRosy,
            .hair = Hair::Bun,
            .hairInk = ink(0xE8E4EC),
            .wear = Wear::Robe,
            .top = ink(0x4F7F7A),
            .second = palette::cream,
            .glasses = true,
            .lashes = true},
           nullptr, lens)},
    {"<skin>", "m007pj*",
     guest({.skin = skinLight,
            .hair = Hair::Slick,
            .hairInk = ink(0x3A2A28),
            .wear = Wear::Suit,
            .top = ink(0x3E4A7C),
            .second = palette::white},
           nullptr,
           [](Canvas& c) {
               c.at(-72, -154, 1, 0, [&] {
                   for (const double side : {-1.0, 1.0})
                       c.body(polygon({{0, -6}, {side * 32, -18}, {side * 32, 18}, {0, 6}}, 4), palette::gold, lined);
               });
           })},
    {"<skin>", "m036pj*",
     guest({.build = Build::Stout,
            .skin = skinTan,
            .hair = Hair::Bald,
            .hairInk = ink(0x3A2A28),
            .wear = Wear::Suit,
            .top = ink(0x5A3A3C),
            .second = palette::white,
            .moustache = true},
           nullptr, goldenFork)},
};

}  // namespace art
