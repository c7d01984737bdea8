// The night shop: its cards, tabs and the receipt of the day.
#include <map>
#include <tuple>

#include "Motifs/Materials.h"
#include "Motifs/PizzaBox.h"
#include "Motifs/ShopTable.h"
#include "Motifs/Signs.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/Toppings.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// Paints the icons, plates and receipt parts of the night shop. The Painters at the end bind
// picture names to the functions above them, and a pattern ending in * lets one function serve a
// whole family. Such a function reads the rest of the name to choose: upgrades and tabs look it up
// in a map, helpers turn it into a look, and receipts take their colour from it. Drawings such as
// the oven, wrench and robot are shared between cards. Renaming a picture therefore changes what
// is drawn, not just where it is used.
constexpr char room[] = "Interior Sprites";

std::string cardName(const Picture& p) {
    // Turns "icons/upgrade_locks" into "upgrade_locks". Without a slash, rfind gives npos, and
    // adding 1 wraps to 0, so the full name is kept.
    return p.name.substr(p.name.rfind('/') + 1);
}

// ======== Cards of things for the shop

void boxCard(Canvas& c, const Picture& p) {
    // The card's own name, "pizzabox_" and what follows, is handed over as the design.
    c.at(14, 34, 0.88, 0, [&] { boxOnCounter(c, cardName(p)); });
}

// ======== Helpers with a topping

void helperCard(Canvas& c, const Picture& p) {
    const std::string name = cardName(p);
    unsigned look = 0;
    // The name becomes a number, so a helper looks the same at each painting without a table of
    // looks. The unsigned sum may wrap, which is well defined, and the cast gives the same result
    // whether char is signed or not.
    for (const char letter : name) look = look * 31 + static_cast<unsigned char>(letter);
    constexpr Ink skins[] = {ink(0xF7C9A0), ink(0xE0A878), ink(0xB5774C), ink(0x8A5636)};
    constexpr Ink tops[] = {palette::tomato, ink(0x5AA0DC), ink(0x8CCB5E), ink(0xF2A050), ink(0xA57BD0)};
    Townsperson helper = baker();
    // Each feature takes its own remainder. For a look of 22, 22 % 4 is 2, the third skin; 22 / 4
    // % 5 is 0, the tomato top; 22 % 3 is 1, so no moustache. Changing the length of either array
    // changes the looks of existing helpers.
    helper.skin = skins[look % 4];
    helper.top = tops[look / 4 % 5];
    helper.moustache = look % 3 == 0;
    helper.leftArm = 96;
    helper.rightArm = 96;
    c.at(56, 128, 0.98, 0, [&] { townsperson(c, helper); });
    // The tray is painted over the helper, and the toppings over the tray, so this order has to
    // stay.
    c.body(ellipse(112, 92, 40, 13), palette::steelLight, {.line = 3.5, .depth = 4});
    const std::string code = p.design;
    // The sideways offset is used three times: as the place, as the angle of the tilt, and by its
    // sign to choose 1, 2 or 3 for the topping's last argument. The middle one comes last and lies
    // on top of the pair.
    for (const Point at : {Point{-17, 2}, Point{17, 0}, Point{0, -13}})
        c.at(112 + at.x, 80 + at.y, 0.62, at.x, [&] { topping(c, code, at.x < 0 ? 1 : at.x > 0 ? 2 : 3); });
}

// ======== Upgrades

void wrench(Canvas& c, double x, double y, double turn) {
    // Coordinates are around a point in the handle, and the turn is around that point too.
    c.at(x, y, 1, turn, [&] {
        Shape tool = box(-6, -8, 12, 50, 5);
        // Handle and head become one shape before the outline is drawn, so no line crosses the
        // place where they meet.
        tool.add(circle(0, -14, 15));
        c.draw(tool, palette::outline, 6);
        c.fill(tool, palette::steel);
        // The jaw is not cut out but painted in the outline's colour, from above the head down to
        // its middle. On a dark ground it would not look like a gap.
        c.fill(box(-6, -34, 12, 20, 2), palette::outline);
    });
}

// The oven is centred on x, y and 96 wide before scaling, so the tab's scale of 0.42 makes it
// about 40.
void oven(Canvas& c, double x, double y, Ink ink, double scale = 1) {
    c.at(x, y, scale, 0, [&] {
        c.body(box(-48, -40, 96, 82, 12), ink, {.line = 4, .depth = 7});
        const Shape mouth = Shape()
                                .moveTo({-34, 26})
                                .lineTo({-34, -4})
                                .curveTo({-34, -30}, {34, -30}, {34, -4})
                                .lineTo({34, 26})
                                .close();
        // The parameter named ink hides the function of that name, so the function needs its
        // namespace here.
        c.body(mouth, art::ink(0x3A2028), {.line = 3, .shade = 0, .light = 0});
        // The clip keeps the flames within the arch of the mouth, whatever their height.
        c.inside(mouth, [&] {
            for (const double flame : {-18.0, 0.0, 18.0})
                c.fill(drop(flame, 16, 18, 34), flame == 0 ? palette::gold : palette::orange);
        });
    });
}

// Shared by two upgrades. The arm ends at 120, 56, and those cards paint a tool there after the
// robot, so moving the arm means moving both tools.
void robot(Canvas& c) {
    // The antenna runs down to 30, below the top of the head at 26, and the head covers its foot.
    c.draw(line({{62, 30}, {62, 14}}), palette::outline, 5);
    c.fill(circle(62, 12, 6), palette::alert);
    metal(c, box(36, 26, 52, 38, 12), palette::steelLight, {.line = 3.5, .depth = 5});
    for (const double x : {52.0, 72.0}) c.fill(circle(x, 44, 5), ink(0x3E7AA8));
    metal(c, box(30, 68, 64, 48, 12), palette::steel, {.line = 3.5, .depth = 6});
    c.draw(curve({{92, 82}, {112, 76}, {120, 56}}), palette::outline, 13);
    c.draw(curve({{92, 82}, {112, 76}, {120, 56}}), palette::steelLight, 6);
}

// The keys are the card names without "upgrade_". Most of the drawings are laid out around 80, 65,
// and their lambdas capture nothing so that they fit a function pointer.
const std::map<std::string, void (*)(Canvas&)> upgrades = {
    {"autocut",
     [](Canvas& c) {
         metal(c, box(18, 92, 60, 26, 8), palette::steel, {.line = 3.5, .depth = 5});
         const Shape arm = line({{48, 92}, {44, 48}, {92, 26}, {112, 62}});
         c.draw(arm, palette::outline, 18);
         c.draw(arm, palette::gold, 10);
         // The blade comes after the arm and hides its end, which lies 22 from the blade's middle,
         // inside the radius of 25.
         c.body(circle(114, 84, 25), palette::steelLight, {.line = 4, .depth = 5});
         c.fill(circle(114, 84, 6), palette::outline);
     }},
    {"bugs",
     [](Canvas& c) {
         for (const auto& [x, y, radius] :
              {std::tuple(76, 22, 9), std::tuple(92, 16, 11), std::tuple(94, 34, 10), std::tuple(112, 26, 14)})
             c.body(circle(x, y, radius), ink(0xE4F6EC), {.line = 0, .shade = 0.12, .depth = 3});
         c.body(box(14, 44, 46, 78, 11), palette::leaf, {.line = 4, .depth = 6});
         c.body(circle(37, 84, 16), palette::cream, {.line = 3, .depth = 2});
         c.draw(line({{30, 77}, {44, 91}}), palette::tomato, 5);
         c.draw(line({{44, 77}, {30, 91}}), palette::tomato, 5);
         metal(c, polygon({{22, 45}, {26, 32}, {48, 32}, {52, 45}}, 2), palette::steel, {.line = 3.5, .depth = 2});
         c.body(box(28, 12, 24, 21, 5), palette::tomato, {.line = 3.5, .depth = 3});
         c.fill(circle(49, 21, 2.8), palette::outline);
         c.at(112, 86, 1, 24, [&] {
             // The sign of side mirrors the three legs. They precede the body, which covers where
             // they begin.
             for (const double side : {-1.0, 1.0})
                 for (const double y : {-8.0, 3.0, 14.0})
                     c.draw(line({{side * 12, y}, {side * 25, y - 6}, {side * 31, y + 3}}), palette::outline, 4);
             c.body(circle(0, -22, 11), ink(0x5A3434), {.line = 3.5, .depth = 3});
             c.body(ellipse(0, 4, 19, 24), ink(0xB0603C), {.line = 3.5, .depth = 5});
             c.draw(line({{0, -18}, {0, 27}}), palette::outline, 3);
             for (const double side : {-1.0, 1.0}) c.fill(circle(side * 4.5, -24, 2.4), palette::white);
         });
     }},
    {"cheeser",
     [](Canvas& c) {
         robot(c);
         metal(c, box(108, 22, 28, 48, 6), palette::steelLight, {.line = 3, .depth = 3});
         // The remainder picks one of two columns, 116 or 128, and the whole division one of three
         // rows, 32, 45 or 58.
         for (int i = 0; i < 6; ++i) c.fill(circle(116 + i % 2 * 12, 32 + i / 2 * 13, 2.4), palette::outline);
         // The shreds move right by 5 and step through three heights, 84, 93 and 102. The decimal
         // constants are needed, since braces refuse to narrow a computed int to double.
         for (int i = 0; i < 7; ++i)
             c.draw(line({{106.0 + i * 5, 84.0 + i % 3 * 9}, {110.0 + i * 5, 92.0 + i % 3 * 9}}), palette::gold, 5);
     }},
    {"counter",
     [](Canvas& c) {
         c.body(box(10, 76, 140, 42, 6), palette::wood, {.line = 4, .depth = 6});
         c.body(box(4, 62, 152, 18, 6), palette::woodLight, {.line = 4, .depth = 4});
         // The arrow mirrors around x = 80, so 24 pairs with 136 and 42 with 118; move such points
         // in pairs.
         c.body(polygon({{24, 34},
                         {42, 16},
                         {42, 26},
                         {118, 26},
                         {118, 16},
                         {136, 34},
                         {118, 52},
                         {118, 42},
                         {42, 42},
                         {42, 52}},
                        3),
                palette::leaf, {.line = 3.5, .depth = 4});
     }},
    {"guide",
     [](Canvas& c) {
         c.at(80, 65, 1, 0, [&] { wholePizza(c, 56, "mu", 5); });
         c.draw(circle(80, 65, 40), palette::white, 4, {8, 8});
         // Three full diameters, 60 degrees apart, mark six equal slices.
         for (const double turn : {0.0, 60.0, 120.0})
             c.draw(line({{80, 8}, {80, 122}}).turned(turn, {80, 65}), faded(palette::white, 0.8), 3, {7, 7});
     }},
    {"happy_folks",
     [](Canvas& c) {
         moodFace(c, 38, 76, 32, Mood::Happy);
         moodFace(c, 122, 76, 32, Mood::Happy);
         // The larger middle face comes last, to stand in front of the two others.
         moodFace(c, 80, 58, 40, Mood::Happy);
     }},
    {"locks",
     [](Canvas& c) {
         // The shield's curves mirror around x = 80: the control points at 130 and 110 answer
         // those at 30 and 50.
         c.body(Shape()
                    .moveTo({80, 8})
                    .lineTo({130, 24})
                    .curveTo({130, 84}, {110, 108}, {80, 122})
                    .curveTo({50, 108}, {30, 84}, {30, 24})
                    .close(),
                ink(0x5AA0DC), {.line = 4, .depth = 8});
         // The shackle's arc is centred at y = 54, the upper edge of the lock's body, which is
         // painted over its ends.
         c.draw(arc(80, 54, 15, -90, 90), palette::outline, 11);
         c.draw(arc(80, 54, 15, -90, 90), palette::steelLight, 5);
         c.body(box(56, 54, 48, 40, 8), palette::gold, {.line = 3.5, .depth = 5});
         c.fill(circle(80, 72, 6), palette::outline);
     }},
    {"longer_days",
     [](Canvas& c) {
         // Twelve rays of 13 degrees start from the middle; the sun, with a radius of 36, hides
         // all but their outer 20.
         for (int i = 0; i < 12; ++i) c.fill(pie(70, 60, 56, i * 30, i * 30 + 13), palette::orange);
         c.body(circle(70, 60, 36), palette::gold, {.line = 4, .depth = 6});
         c.body(circle(114, 90, 29), palette::white, {.line = 5, .depth = 4});
         c.draw(line({{114, 70}, {114, 90}, {126, 98}}), palette::outline, 5);
     }},
    {"mascot", [](Canvas& c) { thumbnail(c, "PizzaMascot", "pizzasuit_dance_A01", 80, 65, 140, 122); }},
    {"ovenbooster",
     [](Canvas& c) {
         oven(c, 98, 74, palette::brick);
         thumbnail(c, "UI Sprites", "ui/quests/zavid_oil_booster", 40, 82, 78, 82);
     }},
    {"ovenfix",
     [](Canvas& c) {
         oven(c, 70, 66, palette::brick);
         wrench(c, 126, 62, 24);
     }},
    {"pizza_warmer", [](Canvas& c) { thumbnail(c, "UI Sprites", "ui/itembar_pizzawarmer", 80, 65, 122, 122); }},
    {"saucer",
     [](Canvas& c) {
         robot(c);
         c.draw(line({{120, 56}, {132, 26}}), palette::outline, 9);
         c.body(ellipse(118, 66, 22, 13), palette::steelLight, {.line = 3.5, .depth = 4});
         c.fill(ellipse(118, 62, 17, 7), palette::tomato);
     }},
    {"speedyoven",
     [](Canvas& c) {
         oven(c, 94, 66, palette::gold);
         // The three speed lines begin at 8, 14 and 20 but all end at 36, short of the oven's left
         // side at 46.
         for (const double y : {38.0, 62.0, 86.0})
             c.draw(line({{8.0 + (y - 38) / 4, y}, {36, y}}), palette::outline, 6);
     }},
    {"tables",
     [](Canvas& c) {
         c.at(54, 34, 0.56, 0, [&] { shopTable(c, "tables_round"); });
         // The second table overlaps nearer the front, so it is painted after the first.
         c.at(102, 80, 0.62, 0, [&] { shopTable(c, "tables_wood"); });
     }},
    {"tips_jar", [](Canvas& c) { thumbnail(c, "UI Sprites", "ui/quests/tipjar", 80, 65, 130, 122); }},
    {"warmerfix",
     [](Canvas& c) {
         thumbnail(c, "UI Sprites", "ui/itembar_pizzawarmer", 64, 65, 104, 110);
         wrench(c, 130, 62, 24);
     }},
    {"zavid",
     [](Canvas& c) {
         c.body(box(18, 10, 124, 108, 18), ink(0xA8324A), {.line = 4, .depth = 6});
         c.fill(box(32, 24, 96, 80, 8), ink(0x3A3158));
         constexpr Ink apps[] = {palette::gold, palette::mint,   palette::pink,
                                 palette::sky,  palette::orange, palette::lilac};
         // Six icons in three columns and two rows: i of 4 gives column 1 and row 1, so 68, 67.
         // The loop's count must match the length of apps.
         for (int i = 0; i < 6; ++i)
             c.body(box(39 + i % 3 * 29, 33 + i / 3 * 34, 24, 24, 6), apps[i], {.line = 2, .depth = 2});
     }},
};

void upgradeCard(Canvas& c, const Picture& p) {
    // The 8 is the length of "upgrade_", which the painter's pattern guarantees is there.
    // "icons/upgrade_locks" is thus looked up as "locks".
    const auto draw = upgrades.find(cardName(p).substr(8));
    // A name that is not in the map leaves the card empty instead of stopping the painting.
    if (draw != upgrades.end()) draw->second(c);
}

// ======== Tabs

const std::map<std::string, void (*)(Canvas&)> tabs = {
    {"boxes", [](Canvas& c) { c.at(2, 14, 0.37, 0, [&] { boxOnCounter(c, "pizzabox_classic"); }); }},
    {"decorations",
     [](Canvas& c) {
         // The wire is laid first, so the roller and the handle cover its two ends.
         c.draw(line({{46, 12}, {54, 12}, {54, 28}, {30, 28}, {30, 36}}), palette::outline, 4);
         c.body(box(6, 4, 40, 17, 5), palette::gold, {.line = 3, .depth = 3});
         c.body(box(25, 34, 10, 19, 3), palette::wood, {.line = 3, .depth = 2});
     }},
    {"floor",
     [](Canvas& c) {
         const Shape tiles = polygon({{14, 12}, {46, 12}, {58, 48}, {2, 48}}, 2);
         c.body(tiles, palette::white, {.line = 3, .shade = 0.1, .light = 0});
         c.fill(polygon({{30, 13}, {45, 13}, {50, 29}, {30, 29}}), palette::pink);
         c.fill(polygon({{9, 29}, {30, 29}, {30, 47}, {4, 47}}), palette::pink);
         // The outline is drawn a second time because the pink tiles run over its inner half.
         c.draw(tiles, palette::outline, 3);
     }},
    {"poster",
     [](Canvas& c) {
         c.body(box(13, 6, 34, 44, 2), palette::paper, {.line = 3, .depth = 3});
         c.at(30, 27, 0.3, 0, [&] { wholePizza(c, 40, "pe", 5); });
         c.body(box(8, 46, 44, 8, 4), palette::cream, {.line = 3, .depth = 2});
     }},
    {"repairs",
     [](Canvas& c) {
         c.at(0, 0, 0.72, 0, [&] { wrench(c, 40, 36, -32); });
         // Blade and handle are turned by the same angle around the same point, 30, 28, which
         // keeps them in line as one tool. It leans the opposite way from the wrench, so the two
         // cross.
         c.body(box(26, 4, 8, 26, 2).turned(38, {30, 28}), palette::steelLight, {.line = 3, .depth = 1});
         c.body(box(24, 28, 12, 24, 5).turned(38, {30, 28}), palette::tomato, {.line = 3, .depth = 3});
     }},
    {"table",
     [](Canvas& c) {
         c.draw(line({{30, 20}, {30, 50}}), palette::outline, 8);
         c.draw(line({{18, 50}, {42, 50}}), palette::outline, 6);
         c.body(ellipse(30, 18, 26, 10), palette::wood, {.line = 3, .depth = 4});
     }},
    {"toppings",
     [](Canvas& c) {
         c.at(22, 22, 0.64, 0, [&] { topping(c, "pe", 1); });
         c.at(39, 36, 0.64, 0, [&] { topping(c, "mu", 1); });
     }},
    {"upgrades",
     [](Canvas& c) {
         oven(c, 30, 38, palette::brick, 0.42);
         // The arrow is painted over the oven and covers part of it.
         c.body(polygon({{30, 0}, {46, 17}, {36, 17}, {36, 28}, {24, 28}, {24, 17}, {14, 17}}, 2), palette::leaf,
                {.line = 3, .depth = 3});
     }},
    {"walls",
     [](Canvas& c) {
         const Shape wall = box(6, 6, 48, 44, 4);
         c.fill(wall, palette::cream);
         // The clip holds the stripes inside the wall's rounded corners. The outline waits until
         // the end, after the stripes and the skirting have touched the edge.
         c.inside(wall, [&] {
             for (int i = 0; i < 4; ++i) c.fill(box(8 + i * 13, 6, 6, 44), palette::mint);
         });
         c.fill(box(6, 41, 48, 9, 2), palette::wood);
         c.draw(wall, palette::outline, 3);
     }},
};

void tab(Canvas& c, const Picture& p) {
    const bool chosen = p.nameHas("_pressed");
    std::string name = p.name.substr(std::string("nightbuttonicon_").size());
    // The 8 is the length of "_pressed", which has to be at the end of the name. From
    // "nightbuttonicon_floor_pressed" first "floor_pressed" is left, then "floor", so both states
    // share a drawing.
    if (chosen) name.resize(name.size() - 8);
    // The glow comes before the icon so that it stays behind it.
    if (chosen) c.glow(circle(30, 28, 18), faded(palette::white, 0.8), 7);
    // Unlike the upgrade cards, an unknown tab is an error: at throws std::out_of_range. A new tab
    // picture needs its entry in the map.
    tabs.at(name)(c);
}

// ======== Plates and the receipt

Painter::Paint nightPlate(bool corner) {
    // The flag is captured by value, since the returned painter runs after this call has ended and
    // a reference would then dangle.
    return [=](Canvas& c, const Picture&) {
        // Both forms end at 294 and 102, as -40 + 334 equals 4 + 290 and -40 + 142 equals 4 + 98.
        // The corner form starts outside the picture, so its upper and left edges are out of
        // sight.
        const Shape plate = box(corner ? -40 : 4, corner ? -40 : 4, corner ? 334 : 290, corner ? 142 : 98, 26);
        c.body(plate, Fill::downwards(plate, ink(0x5C4A94), ink(0x3A2C6A)), {.line = 4, .depth = 5});
        c.body(circle(55, 50, 40), ink(0x2B1F57), {.line = 4, .light = 0.2, .depth = 4});
        c.fill(circle(55, 50, 29), ink(0xFFF0C0));
        // A disc in the colour of the ground covers most of the pale one and leaves a crescent.
        // Its colour must match the round ground painted two steps earlier, or the covering disc
        // would show.
        c.fill(circle(67, 44, 25), ink(0x2B1F57));
    };
}

void ribbon(Canvas& c, const Picture&) {
    // The right end is measured from the canvas, so one function serves banners of different
    // widths: on one 200 wide, the tails end at 196 and the notch at 182.
    const double width = c.width();
    c.fill(polygon({{4, 42}, {18, 42}, {18, 58}}), ink(0x7A1F2A));
    c.body(polygon({{4, 5}, {width - 4, 5}, {width - 18, 24}, {width - 4, 43}, {4, 43}}, 3), palette::tomato,
           {.line = 3.5, .depth = 4});
}

// Fills the sheet from top to bottom between x = 12 and 738, with strips 8 wide along both sides.
// The receipt's three parts all use it, so their edges line up when stacked.
void paper(Canvas& c, Ink edge, double top, double bottom) {
    c.fill(box(12, top, 726, bottom - top), ink(0xFFF8EA));
    for (const double x : {12.0, 730.0}) c.fill(box(x, top, 8, bottom - top), edge);
}

Ink receiptInk(const Picture& p) {
    // A name without "blue" gets purple, so there is no third case for unknown colours.
    return p.nameHas("blue") ? ink(0x6FA8DC) : ink(0xA57BD0);
}

}  // namespace

static const Painter tabletCase("Night Sprites", "icons/case_bat", [](Canvas& c, const Picture&) {
    thumbnail(c, "Bat Case", "Bat Case/ZaVid/zavid_device", 80, 65, 150, 118);
});
static const Painter boxes("Night Sprites", "icons/pizzabox_*", boxCard);
static const Painter upgradeCards("Night Sprites", "icons/upgrade_*", upgradeCard);
static const Painter helpers("Night Sprites", "icons/buddy_*", helperCard);
static const Painter tabIcons("Night Sprites", "nightbuttonicon_*", tab);

static const Painter plate("Night Sprites", "night_full", nightPlate(false));
static const Painter cornerPlate("Night Sprites", "Night_HUD", nightPlate(true));
static const Painter ribbons("Night Sprites", "banner_*", ribbon);
static const Painter bought("Night Sprites", "Check", [](Canvas& c, const Picture&) { tick(c, 24, 21, 46); });
static const Painter done("Night Sprites", "nightmenu_checkmark",
                          [](Canvas& c, const Picture&) { tick(c, 30, 26, 58, ink(0x6CC24A)); });
static const Painter canEquip("Night Sprites", "equip_plus", [](Canvas& c, const Picture&) {
    // Both dark bars are finished before the blue ones begin. In a single loop the second bar's
    // outline would cut across the first bar's blue.
    for (const double turn : {0.0, 90.0})
        c.draw(line({{8, 24}, {40, 24}}).turned(turn, {24, 24}), palette::outline, 15);
    for (const double turn : {0.0, 90.0}) c.draw(line({{8, 24}, {40, 24}}).turned(turn, {24, 24}), ink(0x5AA0DC), 8);
});
static const Painter eye("Night Sprites", "preview_icon_eye", [](Canvas& c, const Picture&) {
    // The lids are two curves between the corners 3, 16 and 41, 16. Their control points lie at -1
    // and 33, each 17 from the middle line, so the eye is symmetrical.
    c.body(Shape().moveTo({3, 16}).curveTo({13, -1}, {31, -1}, {41, 16}).curveTo({31, 33}, {13, 33}, {3, 16}).close(),
           palette::white, {.line = 3.5, .depth = 2});
    c.fill(circle(22, 16, 8), ink(0x5A3A7C));
    c.fill(circle(19, 13, 2.6), palette::white);
});
static const Painter clapper("Night Sprites", "adbutton_icon", [](Canvas& c, const Picture&) {
    thumbnail(c, "UI Sprites", "ui/watch_icon", 22, 19, 42, 36);
});
static const Painter arrow("Night Sprites", "nightmenu_arrow", [](Canvas& c, const Picture&) {
    c.fill(polygon({{4, 4}, {32, 22}, {4, 40}}, 4), palette::white);
});
static const Painter namePlate("Night Sprites", "nightmenu_board_name_background", [](Canvas& c, const Picture&) {
    // The points at 246 and 16 lie 12 inwards from the left and right corners and form the notches
    // at both ends.
    c.body(polygon({{4, 4}, {258, 4}, {246, 28}, {258, 52}, {4, 52}, {16, 28}}, 3), ink(0x8A6CC0),
           {.line = 3.5, .depth = 4});
});

static const Painter receiptLine("Night Sprites", "Daily_Results_Line", [](Canvas& c, const Picture&) {
    c.draw(line({{4, 3}, {686, 3}}), ink(0xC8B8A8), 4, {14, 11});
});
static const Painter receiptMiddle("Night Sprites", "reciept_*_middle",
                                   [](Canvas& c, const Picture& p) { paper(c, receiptInk(p), 0, 60); });
static const Painter receiptTop("Night Sprites", "reciept_*_top", [](Canvas& c, const Picture& p) {
    c.fill(box(12, 18, 726, 160, 16), ink(0xFFF8EA));
    paper(c, receiptInk(p), 44, 150);
    // The coloured header is rounded at all its corners, so a square strip from 34 to 48 is laid
    // over its lower part. This leaves the top round and makes the bottom meet the paper in a
    // straight line.
    c.fill(box(12, 14, 726, 34, 14), receiptInk(p));
    c.fill(box(12, 34, 726, 14), receiptInk(p));
});
static const Painter receiptBottom("Night Sprites", "reciept_*_bottom", [](Canvas& c, const Picture& p) {
    paper(c, receiptInk(p), 0, 84);
    // The torn edge starts at 82, 2 above the end of the paper at 84, so that no gap can show
    // between them.
    std::vector<Point> torn{{12, 82}, {738, 82}};
    // The points run from right to left, going on from 738, 82, so the outline does not cross
    // itself. Twenty-four steps of 30.25 make 726 and end exactly at x = 12. Odd steps drop to 102
    // and even ones return to 88, which gives twelve teeth with both ends high.
    for (int i = 0; i <= 24; ++i) torn.push_back({738 - i * 30.25, i % 2 ? 102.0 : 88.0});
    c.fill(polygon(torn), ink(0xFFF8EA));
});

}  // namespace art
