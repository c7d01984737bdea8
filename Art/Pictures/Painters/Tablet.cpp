// The tablet in the shop: its case, its screen and its apps.
#include "Motifs/Signs.h"
#include "Motifs/Townsfolk.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

// Paints the tablet with its case, screen, app icons and wallpaper, and some pictures shown with
// its apps. An icon is made in two parts: app() supplies the coloured plate, and a small function
// such as medal() draws the sign around the origin. The static painters at the end tie these to
// names on the sheet. Colours used by more than one picture are kept as constants here, so the
// case matches the tablet in the corner.
constexpr Ink caseRed = ink(0xA8324A), screenInk = ink(0x3A3158);

Painter::Paint app(Ink ink, std::function<void(Canvas&)> picture) {
    // The painter runs long after app() has returned, so ink and picture are captured by value.
    // References to the parameters would be dead by then.
    return [=](Canvas& c, const Picture&) {
        const Shape plate = box(4, 4, 107, 107, 26);
        c.body(plate, Fill::downwards(plate, lighter(ink, 0.3), ink), {.line = 4, .depth = 6});
        // The plate runs from 4 to 111, so 57, 57 is nearly its middle, and the signs can be drawn
        // around 0, 0.
        c.at(57, 57, 1, 0, [&] { picture(c); });
    };
}

void medal(Canvas& c) {
    // Multiplying x by side mirrors one ribbon into the other. The disc is drawn afterwards and
    // covers the lower ends.
    for (const double side : {-1.0, 1.0})
        c.body(polygon({{side * 4, -8}, {side * 24, -38}, {side * 36, -32}, {side * 16, 0}}, 2),
               side < 0 ? ink(0x5AA0DC) : ink(0xEE6352), {.line = 3, .depth = 3});
    c.body(circle(0, 12, 25), palette::gold, {.line = 4, .depth = 5});
    c.body(star(0, 12, 15, 7), palette::lemon, {.line = 2.5, .depth = 2});
}

void scooter(Canvas& c) {
    for (const double x : {-24.0, 24.0}) {
        c.body(circle(x, 26, 12), palette::outline, {.line = 2, .depth = 2});
        c.fill(circle(x, 26, 5), palette::steelLight);
    }
    Shape body = curve({{-30, 14}, {-8, 16}, {8, 16}, {18, -10}, {14, -26}});
    // One curve is stroked twice, 16 wide and then 9 wide, which leaves a dark edge of 3.5 on both
    // sides.
    c.draw(body, palette::outline, 16);
    c.draw(body, ink(0xEE6352), 9);
    c.draw(line({{4, -28}, {22, -24}}), palette::outline, 7);
    c.body(box(-38, -18, 30, 26, 4), palette::cardboard, {.line = 3, .depth = 4});
    // Scaled by 0.24, the radius of 38 becomes about 9, which fits the delivery box. The point
    // -23, -5 is the middle of that box.
    c.at(-23, -5, 0.24, 0, [&] { wholePizza(c, 38, "pe", 5); });
}

void pieChart(Canvas& c) {
    c.at(-2, 3, 1, 0, [&] { wholePizza(c, 36, "pe", 9); });
    // The slice is not cut out but painted over in the ink that this icon hands to app(), so
    // change both together. Radius 40 is more than the pizza's 36, so its rim goes too.
    const Shape gap = pie(-2, 3, 40, 10, 62);
    c.fill(gap, ink(0x9AD4EC));
    // The loose slice is the gap moved by 10 to the right and 10 up. It spans 12 to 60 degrees, a
    // little less than the gap's 10 to 62.
    c.at(8, -7, 1, 0, [&] {
        c.body(pie(0, 0, 38, 12, 60), palette::cheese, {.line = 3, .depth = 4});
        c.fill(circle(14, -18, 5), palette::tomato);
    });
}

void scroll(Canvas& c) {
    c.body(box(-24, -30, 48, 58, 3), palette::paper, {.line = 3.5, .depth = 4});
    // The rollers cover the upper and lower edges of the paper, which lie at y = -30 and y = 28.
    for (const double y : {-34.0, 24.0}) c.body(box(-31, y, 62, 12, 6), ink(0xE8C48A), {.line = 3, .depth = 3});
    tick(c, 0, -2, 40, ink(0x6CC24A));
}

void loveBook(Canvas& c) {
    for (const double side : {-1.0, 1.0})
        c.at(0, 0, side, 1, 0, [&] {
            c.body(polygon({{0, -18}, {38, -26}, {38, 24}, {0, 32}}, 4), palette::cream, {.line = 3.5, .depth = 4});
        });
    c.body(heart(0, -2, 36, 33), palette::alert, {.line = 3, .depth = 4});
}

void tabletInCorner(Canvas& c, bool pressed) {
    // Pressed, the tablet sinks by 6 and its case turns darker; the screen and the pizza move
    // along because they are drawn inside the same shift.
    c.at(58, 70 + (pressed ? 6 : 0), 1, -14, [&] {
        c.body(box(-66, -48, 142, 116, 20), pressed ? darker(caseRed, 0.15) : caseRed, {.line = 4, .depth = 7});
        const Shape screen = box(-50, -34, 108, 92, 10);
        c.body(screen, Fill::downwards(screen, ink(0xB8F0F2), ink(0x6CC3DC)), {.shade = 0, .light = 0});
        c.at(4, 8, 1, 0, [&] { wholePizza(c, 30, "pe", 7); });
    });
}

}  // namespace

static const Painter achievements("UI Sprites", "ui/zavid_appicon_achievement", app(ink(0x8A6CC0), medal));
static const Painter deliveries("UI Sprites", "ui/zavid_appicon_dorere", app(ink(0xFBCB4F), scooter));
static const Painter reviews("UI Sprites", "ui/zavid_appicon_piechart", app(ink(0x9AD4EC), pieChart));
static const Painter quests("UI Sprites", "ui/zavid_appicon_quest", app(ink(0xF2A050), scroll));
static const Painter stories("UI Sprites", "ui/zavid_appicon_story", app(ink(0xF2A7B5), loveBook));

static const Painter tabletCase("UI Sprites", "ui/zavid_bg", [](Canvas& c, const Picture&) {
    c.body(box(3, 3, 234, 174, 32), caseRed, {.line = 5, .depth = 6});
    c.draw(box(12, 12, 216, 156, 24), faded(palette::white, 0.18), 3);
});
static const Painter tabletScreen("UI Sprites", "ui/zavid_innerbg", [](Canvas& c, const Picture&) {
    c.fill(box(0, 0, 180, 150, 18), screenInk);
    c.fill(box(0, 0, 180, 34, 17), ink(0x261E42));
    // The bar above is rounded at all four corners. This square piece from y = 17 to 34 fills the
    // lower two, so that just the top follows the screen's curve.
    c.fill(box(0, 17, 180, 17), ink(0x261E42));
});
static const Painter tabletMask("UI Sprites", "ui/zavid_innermask", [](Canvas& c, const Picture&) {
    // Just the border is painted: 6 wide along the sides, wider in the corners because the inner
    // shape is rounded. The middle stays empty.
    c.fillBetween(box(0, 0, 180, 150), box(6, 6, 168, 138, 14), palette::white);
});
static const Painter cornerTablet("UI Sprites", "ui/kitchen_zavid_button*",
                                  [](Canvas& c, const Picture& p) { tabletInCorner(c, p.nameHas("pressed")); });
static const Painter wallpaper("UI Sprites", "ui/zavid_pizzaboy", [](Canvas& c, const Picture&) {
    // The boy is small and low: the names of the apps stand above him.
    c.together(0.35, [&] {
        // The boy is a copy, so losing the moustache and raising an arm changes nobody but him.
        Townsperson boy = baker();
        boy.moustache = false;
        boy.feeling = Townsperson::Feeling::Cheering;
        boy.leftArm = 120;
        c.at(135, 292, 1.4, 0, [&] { townsperson(c, boy); });
        c.at(95, 188, 0.57, -12, [&] { wholePizza(c, 44); });
    });
});

static const Painter streetMap("UI Sprites", "ui/yelp/review_map", [](Canvas& c, const Picture&) {
    const Shape map = box(2, 2, 266, 176, 14);
    c.fill(map, ink(0xE4F0D4));
    c.inside(map, [&] {
        c.fill(ellipse(236, 30, 70, 44), ink(0xB8E0F4));
        // The roads start and end beyond the map and are cut at its edge, so no road end is seen.
        // Each is drawn with its border before the next, so later roads cross over earlier ones.
        for (const auto& road : {line({{-10, 60}, {280, 110}}), line({{70, -10}, {100, 190}}),
                                 line({{190, -10}, {170, 190}}), line({{-10, 140}, {280, 150}})}) {
            c.draw(road, ink(0xD8C8B0), 16);
            c.draw(road, palette::white, 11);
        }
    });
    c.draw(map, ink(0xC8B8A0), 3);
    // Half a turn puts the drop's point at the bottom, as on a map pin.
    Shape pin = drop(135, 74, 40, 58).turned(180);
    c.body(pin, palette::alert, {.line = 3.5, .depth = 5});
    c.fill(circle(135, 65, 8), palette::white);
});

static const Painter smallPizza("UI Sprites", "ui/dorere/pizza_icon",
                                [](Canvas& c, const Picture&) { c.at(45, 42, 1, 0, [&] { wholePizza(c, 39); }); });
static const Painter missingWarmer("UI Sprites", "ui/dorere/missing_warmer_illustration",
                                   [](Canvas& c, const Picture&) {
                                       // A dashed outline, 16 on and 13 off, marks something that
                                       // is not there.
                                       c.draw(box(20, 18, 190, 154, 18), ink(0x8A7A84), 7, {16, 13});
                                       for (const double y : {66.0, 118.0})
                                           c.draw(line({{40, y}, {190, y}}), faded(ink(0x8A7A84), 0.6), 5);
                                       c.write("?", 115, 94, {.size = 110, .ink = ink(0x6A5A64)});
                                   });

}  // namespace art
