// The signs on buttons and in lists. White ones lie on colours, dark ones on paper; by night they turn violet.
#include <algorithm>

#include "Motifs/Signs.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {

constexpr Ink pale = ink(0xD4C4F4), sunny = ink(0xFFC83C);

using Sign = void (*)(Canvas&, Ink);

// Signs are drawn in a square of 60 around 0, 0.
Painter::Paint sign(Sign draw, Ink ink) {
    // The returned paint outlives this call, so it keeps copies of draw and ink. Capturing by
    // reference would leave it with dangling parameters.
    return [=](Canvas& c, const Picture& p) {
        // The shorter side sets the scale, so the square of 60 fits whatever the picture's shape.
        // A picture of 120 by 90 gives 90 / 60 = 1.5 and leaves 15 free on the left and right.
        const double scale = std::min(c.width(), c.height()) / 60;
        // The night colour replaces the ink that was passed in. Colours that a sign fetches from
        // the palette itself, such as its outline, stay as they are.
        const Ink shown = p.nameHas("_night") ? pale : ink;
        c.at(c.middle().x, c.middle().y, scale, 0, [&] { draw(c, shown); });
    };
}

void backArrow(Canvas& c, Ink ink) {
    c.body(polygon({{-26, 0}, {0, -24}, {0, -9}, {25, -9}, {25, 9}, {0, 9}, {0, 24}}, 5), ink, {.line = 3, .depth = 3});
}
void camera(Canvas& c, Ink ink) {
    Shape body = box(-26, -13, 52, 34, 7);
    body.add(box(-11, -22, 22, 14, 4));
    c.body(body, ink, {.line = 3, .depth = 3});
    c.fill(circle(0, 4, 12), palette::outline);
    c.fill(circle(0, 4, 7.5), ink);
    c.fill(circle(18, -6, 3), palette::outline);
}
void decoration(Canvas& c, Ink ink) {
    c.draw(line({{15, -4}, {15, 24}}), palette::outline, 7);
    c.draw(line({{15, -4}, {15, 23}}), ink, 3);
    c.body(polygon({{8, -24}, {22, -24}, {29, -4}, {1, -4}}, 3), ink, {.line = 3, .depth = 3});
    // The leaves fan out around -14, 8, a point just below the pot's rim at y = 7. The pot has to
    // be drawn after them, so that it hides the spot where they meet.
    for (const double turn : {-38.0, 0.0, 38.0})
        c.body(drop(-14, -6, 12, 26).turned(turn, {-14, 8}), ink, {.line = 3, .depth = 2});
    c.body(polygon({{-25, 7}, {-3, 7}, {-7, 25}, {-21, 25}}, 3), ink, {.line = 3, .depth = 3});
}
void pauseBars(Canvas& c, Ink ink) {
    for (const double x : {-18.0, 4.0}) c.body(box(x, -22, 14, 44, 5), ink, {.line = 3, .depth = 3});
}
void portrait(Canvas& c, Ink ink) {
    c.body(box(-24, -26, 48, 52, 5), ink, {.line = 3, .depth = 3});
    c.fill(box(-17, -19, 34, 38, 2), palette::outline);
    // The shoulders reach from y = 7 down to 33, well past the frame. Clipping to a box 2 smaller
    // on each side than the dark opening cuts them off at 17 and keeps a dark border.
    c.inside(box(-15, -17, 30, 34, 2), [&] {
        c.fill(circle(0, -4, 9), ink);
        c.fill(ellipse(0, 20, 16, 13), ink);
    });
}
void house(Canvas& c, Ink ink) {
    Shape shape = polygon({{-27, 0}, {0, -25}, {27, 0}, {19, 2}, {19, 24}, {-19, 24}, {-19, 2}}, 3);
    c.body(shape, ink, {.line = 3, .depth = 3});
    c.fill(box(-6, 6, 12, 17, 3), palette::outline);
}
void openBook(Canvas& c, Ink ink) {
    // Only the right page is described. A horizontal scale of -1 mirrors it for the left one. Both
    // meet at the spine, so points on that edge must keep x = 0.
    for (const double side : {-1.0, 1.0})
        c.at(0, 0, side, 1, 0, [&] {
            c.body(Shape()
                       .moveTo({0, -16})
                       .curveTo({8, -24}, {20, -22}, {28, -19})
                       .lineTo({28, 17})
                       .curveTo({20, 14}, {8, 13}, {0, 21})
                       .close(),
                   ink, {.line = 3, .depth = 3});
            for (const double y : {-8.0, 0.0, 8.0})
                c.draw(curve({{6, y}, {14, y - 3}, {22, y - 2}}), faded(palette::outline, 0.55), 2.4);
        });
}
void gear(Canvas& c, Ink ink) {
    Shape shape = circle(0, 0, 18.5);
    // A tooth starts 14 from the middle, inside the disc of 18.5, so it joins without a gap. Eight
    // steps of 45 degrees close the circle.
    for (int i = 0; i < 8; ++i)
        shape.add(polygon({{-6.5, -14}, {-4.5, -27}, {4.5, -27}, {6.5, -14}}, 1.5).turned(i * 45, {0, 0}));
    // The outline goes first and the fill on top, which hides the lines where teeth and disc
    // overlap as well as the inner half of the stroke: 2.5 of 5 stay visible. The other way round,
    // the seams would show.
    c.draw(shape, palette::outline, 5);
    c.fill(shape, ink);
    c.fill(circle(0, 0, 9), palette::outline);
}
void menuBars(Canvas& c, Ink ink) {
    for (const double y : {-19.0, -5.0, 9.0}) c.body(box(-27, y, 54, 10, 5), ink, {.line = 2.5, .depth = 2});
}
void note(Canvas& c, Ink ink) {
    const Shape stems = line({{-13, 14}, {-13, -20}, {18, -25}, {18, 9}});
    // Order matters: dark stems, then the heads with their outlines, then the ink stems. The last
    // stroke runs on into the heads, so stem and head look like one piece, with 3 of the dark 11
    // left on either side.
    c.draw(stems, palette::outline, 11);
    for (const Point at : {Point{-19, 16}, Point{12, 11}})
        c.body(ellipse(at.x, at.y, 9, 7).turned(-20), ink, {.line = 3, .depth = 2});
    c.draw(stems, ink, 5);
}
void loudspeaker(Canvas& c, Ink ink) {
    c.body(polygon({{-26, -9}, {-14, -9}, {0, -22}, {0, 22}, {-14, 9}, {-26, 9}}, 3), ink, {.line = 3, .depth = 3});
    // The angles run clockwise from straight up, so 45 to 135 opens to the right. The outer wave's
    // dark stroke begins at 20 - 4 = 16, beyond the inner wave's ink at 12.75, so the second wave
    // doesn't cover the first.
    for (const double radius : {11.0, 20.0}) {
        c.draw(arc(4, 0, radius, 45, 135), palette::outline, 8);
        c.draw(arc(4, 0, radius, 45, 135), ink, 3.5);
    }
}
void bell(Canvas& c, Ink ink) {
    // The clapper comes first, since the bell's lower edge at y = 16 must hide its top. The ball
    // reaches from 15 to 27 and hangs out below.
    c.body(circle(0, 21, 6), ink, {.line = 3, .depth = 2});
    c.body(
        Shape().moveTo({-23, 16}).curveTo({-14, 8}, {-20, -20}, {0, -23}).curveTo({20, -20}, {14, 8}, {23, 16}).close(),
        ink, {.line = 3, .depth = 4});
}
void dustbin(Canvas& c, Ink ink) {
    c.body(polygon({{-18, -12}, {18, -12}, {14, 26}, {-14, 26}}, 3), ink, {.line = 3, .depth = 3});
    c.body(box(-23, -20, 46, 9, 4), ink, {.line = 3, .depth = 2});
    c.body(box(-7, -27, 14, 8, 3), ink, {.line = 3, .depth = 1});
    for (const double x : {-7.0, 0.0, 7.0}) c.draw(line({{x, -5}, {x * 0.8, 19}}), palette::outline, 2.6);
}
void battery(Canvas& c, Ink ink) {
    // With its line and the terminal, this sign spans -54 to 54, far wider than the square of 60.
    // As the scale follows the shorter side, the picture must be at least 1.8 times as wide as
    // high to hold it.
    c.draw(box(-50, -24, 90, 48, 10), ink, 8);
    c.fill(box(-38, -13, 50, 26, 4), ink);
    c.fill(box(44, -11, 10, 22, 4), ink);
}
void wireless(Canvas& c, Ink ink) {
    c.fill(circle(0, 22, 7), ink);
    for (const double radius : {22.0, 40.0}) c.draw(arc(0, 24, radius, -45, 45), ink, 9);
}
void clapper(Canvas& c, Ink ink) {
    c.body(box(-28, -8, 56, 34, 5), palette::outline, {.line = 3, .depth = 2});
    c.fill(polygon({{-6, 0}, {-6, 18}, {11, 9}}, 2), ink);
    // Moving the origin to the hinge at the left end lets the bar swing up around it by 14
    // degrees, together with its stripes.
    c.at(-28, -9, 1, -14, [&] {
        c.body(box(0, -11, 58, 12, 3), palette::white, {.line = 3, .depth = 1});
        for (int i = 0; i < 4; ++i)
            c.fill(polygon({{6.0 + i * 14, -10}, {12.0 + i * 14, -10}, {7.0 + i * 14, 0}, {1.0 + i * 14, 0}}),
                   palette::outline);
    });
}
void pencil(Canvas& c, Ink ink) {
    // Drawn upright with the point at 0, 30, then turned clockwise by 45 degrees, which brings the
    // point to about -21, 21, the lower left.
    c.at(0, 0, 1, 45, [&] {
        c.body(polygon({{-8, -28}, {8, -28}, {8, 14}, {0, 30}, {-8, 14}}, 2), ink, {.line = 3, .depth = 3});
        c.fill(box(-8, -28, 16, 9, 2), palette::pink);
        c.fill(polygon({{-3, 22}, {3, 22}, {0, 29}}), palette::outline);
    });
}
void clock(Canvas& c, Ink ink) {
    c.body(circle(0, 0, 26), ink, {.line = 5, .depth = 4});
    c.draw(line({{0, -16}, {0, 0}, {11, 7}}), palette::outline, 6);
}
void noSignal(Canvas& c, Ink ink) {
    Shape cloud = circle(-16, 4, 15);
    cloud.add(circle(4, -8, 19)).add(circle(22, 6, 13)).add(box(-20, 2, 44, 17, 8));
    c.draw(cloud, palette::outline, 6);
    c.fill(cloud, ink);
    c.draw(line({{-22, 24}, {26, -26}}), palette::outline, 10);
    c.draw(line({{-22, 24}, {26, -26}}), palette::alert, 5);
}
void recipeBook(Canvas& c, Ink ink) {
    c.body(box(-21, -26, 42, 52, 6), ink, {.line = 3, .depth = 3});
    c.draw(line({{-12, -25}, {-12, 25}}), palette::outline, 3);
    c.at(5, -2, 0.42, 0, [&] { pizzaSlice(c, 44); });
}

void star(Canvas& c, Ink ink) {
    // The prefix art:: is needed: a bare star would find this function itself, which hides the
    // shape of the same name.
    c.body(art::star(0, 2, 28, 13), ink, {.line = 3.5, .depth = 4});
}

Painter::Paint checkMark(Ink ink) {
    // The tick's size follows the height alone, 46 for a picture 40 high. Unlike sign(), this
    // ignores the picture's name, so ticks have no night colour.
    return [=](Canvas& c, const Picture&) { tick(c, c.middle().x, c.middle().y, c.height() * 1.15, ink); };
}
Painter::Paint dot(Ink ink) {
    // Half a pixel stays free at the sides for the smooth edge: 20 wide gives a radius of 9.5. The
    // width alone counts, so the height mustn't be smaller.
    return [=](Canvas& c, const Picture&) { c.fill(circle(c.middle().x, c.middle().y, c.width() / 2 - 0.5), ink); };
}

}  // namespace

// These objects are static and nothing here names them again, so their whole effect lies in being
// constructed with sheet, name pattern and paint. The star in a pattern stands for further
// characters, which is how names with _night can reach sign().
static const Painter back("UI Sprites", "ui/buttonicons_back*", sign(backArrow, palette::white));
static const Painter shot("UI Sprites", "ui/buttonicons_camera", sign(camera, palette::white));
static const Painter decor("UI Sprites", "ui/buttonicons_decoration", sign(decoration, palette::white));
static const Painter pause("UI Sprites", "ui/buttonicons_pause*", sign(pauseBars, palette::white));
static const Painter people("UI Sprites", "ui/char_collection_Icon*", sign(portrait, palette::white));
static const Painter darkHome("UI Sprites", "ui/home_icon", sign(house, ink(0x8A5A60)));
static const Painter whiteHome("UI Sprites", "ui/home_icon_white", sign(house, palette::white));
static const Painter howTo("UI Sprites", "ui/howto_icon", sign(openBook, ink(0xE8C49A)));
static const Painter darkGear("UI Sprites", "ui/settings_icon", sign(gear, ink(0x9A7078)));
static const Painter whiteGear("UI Sprites", "ui/settings_icon_white", sign(gear, palette::white));
static const Painter menu("UI Sprites", "ui/icon_menu", sign(menuBars, palette::white));
static const Painter recipes("UI Sprites", "ui/icon_recipebook", sign(recipeBook, palette::white));
static const Painter music("UI Sprites", "ui/music_icon", sign(note, ink(0xF0708E)));
static const Painter sounds("UI Sprites", "ui/sounds_icon", sign(loudspeaker, ink(0x6FB4E4)));
static const Painter notices("UI Sprites", "ui/notifymode_icon", sign(bell, sunny));
static const Painter trash("UI Sprites", "ui/trash_icon", sign(dustbin, palette::white));
static const Painter power("UI Sprites", "ui/zavid_battery", sign(battery, palette::white));
static const Painter wifi("UI Sprites", "ui/zavid_wifi", sign(wireless, palette::white));
static const Painter watch("UI Sprites", "ui/watch_icon", sign(clapper, palette::white));
static const Painter edit("UI Sprites", "ui/yelp/editpencil", sign(pencil, sunny));
static const Painter time("UI Sprites", "ui/dorere/time_icon", sign(clock, palette::white));
static const Painter offline("UI Sprites", "ui/shop_noconnection_icon", sign(noSignal, palette::steelLight));
static const Painter reviewBack("UI Sprites", "ui/yelp/backbutton", sign(backArrow, ink(0x9A5A66)));
static const Painter fullStar("UI Sprites", "ui/yelp/review_fullstar", sign(star, ink(0xFFA63C)));
static const Painter emptyStar("UI Sprites", "ui/yelp/review_emptystar", sign(star, ink(0xF0E4DA)));

static const Painter whiteTick("UI Sprites", "ui/white-checkmark", checkMark(palette::white));
static const Painter lightTick("UI Sprites", "ui/small-green-check-mark", checkMark(ink(0x9BE05A)));
static const Painter darkTick("UI Sprites", "ui/small-dark-green-check-mark", checkMark(ink(0x54814A)));
// This works in fixed pixels. The box runs from 5 to 59 with its middle at 32, 32, and the tick
// below is placed at 32, 31, so the two must be changed together.
static const Painter checkBox("UI Sprites", "ui/checkbox_back", [](Canvas& c, const Picture&) {
    c.body(box(5, 5, 54, 54, 13), palette::cream, {.line = 4, .shade = 0.1, .light = 0, .depth = 4});
});
static const Painter checkBoxTick("UI Sprites", "ui/checkbox_mark",
                                  [](Canvas& c, const Picture&) { tick(c, 32, 31, 62, ink(0x6CC24A)); });

static const Painter plainDot("UI Sprites", "ui/big_dot", dot(palette::white));
static const Painter pageDot("UI Sprites", "ui/ads_dot", dot(ink(0xF0708E)));
static const Painter orderDot("UI Sprites", "ui/dorere/order_dot", dot(ink(0x5AA0DC)));
static const Painter reviewDot("UI Sprites", "ui/yelp/review_dot", dot(ink(0x9A2A34)));

static const Painter fresh("UI Sprites", "ui/noti*_?con",
                           [](Canvas& c, const Picture&) { badge(c, c.middle().x, c.middle().y, c.width() / 2 - 1); });
static const Painter emptyBadge("UI Sprites", "ui/zavid_notification", [](Canvas& c, const Picture&) {
    c.body(circle(20, 20, 18), palette::alert, {.line = 2.5, .depth = 3});
});
static const Painter tabletAlert("UI Sprites", "ui/kitchen_zavid_notification", [](Canvas& c, const Picture&) {
    c.glow(circle(35, 30, 20), faded(palette::lemon, 0.9), 9);
    badge(c, 35, 30, 23, palette::orange);
});
static const Painter forbidden("UI Sprites", "ui/disabled_icon", [](Canvas& c, const Picture&) {
    const Shape ring = circle(45, 45, 34), bar = line({{21, 21}, {69, 69}});
    // Both parts are drawn dark before either is drawn red. Finishing bar and ring one by one
    // would leave a dark line across the first at the joints. The bar's ends lie 33.9 from the
    // middle, practically on the ring of 34.
    for (const auto& [ink, width] : {std::pair(palette::outline, 15.0), std::pair(palette::alert, 9.0)}) {
        c.draw(bar, ink, width);
        c.draw(ring, ink, width);
    }
});
static const Painter amounts("UI Sprites", "ui/supplies_*", [](Canvas& c, const Picture& p) {
    c.body(box(2, 2, 28, 28, 7), ink(0x6FB4E4), {.line = 2.5, .depth = 3});
    c.fill(box(8, 13.5, 16, 5, 2), palette::white);
    if (p.nameHas("plus")) c.fill(box(13.5, 8, 5, 16, 2), palette::white);
});
static const Painter loveMeter("UI Sprites", "ui/story/progressbar_*", [](Canvas& c, const Picture& p) {
    c.body(heart(22, 21, 36, 32), p.nameHas("full") ? palette::alert : ink(0xF8E4E8), {.line = 3, .depth = 4});
});

static const Painter pointer("UI Sprites", "ui/mouse_arrow", [](Canvas& c, const Picture&) {
    c.body(polygon({{8, 2}, {38, 28}, {24, 30}, {32, 44}, {24, 47}, {17, 33}, {8, 42}}, 2), palette::white,
           {.line = 3, .depth = 3});
});

namespace {
// A hand pointing to the upper left, its fingertip at 0, 0, about 100 wide.
void pointingHand(Canvas& c, Ink glove) {
    // The hand is built upright, finger to the top, and tilted as a whole by 38 degrees
    // anticlockwise.
    c.at(0, 0, 1, -38, [&] {
        // The cuff comes first, so the palm, which reaches down to 92, covers its upper edge at
        // 84.
        c.body(box(-14, 84, 62, 34, 8), ink(0xF0708E), {.line = 4, .depth = 5});
        Shape hand = box(-10, 40, 56, 52, 20);
        hand.add(box(-10, -2, 21, 70, 10.5));
        hand.add(box(-28, 46, 30, 20, 10).turned(38));
        c.draw(hand, palette::outline, 8);
        c.fill(hand, glove);
        for (const double x : {12.0, 26.0}) c.draw(line({{x, 42}, {x, 60}}), faded(palette::outline, 0.7), 3);
        c.fill(ellipse(-3, 14, 3, 14), faded(palette::white, 0.8));
    });
}
}  // namespace

static const Painter tutorialHand("UI Sprites", "ui/tutorialhand", [](Canvas& c, const Picture&) {
    c.at(14, 16, 0.82, 0, [&] { pointingHand(c, ink(0xFDF8F2)); });
});
static const Painter mouseHand("UI Sprites", "ui/mouse_hand", [](Canvas& c, const Picture&) {
    c.at(5, 5, 0.4, 0, [&] { pointingHand(c, palette::white); });
});

static const Painter cutterPlace("UI Sprites", "ui/cutter_spot", [](Canvas& c, const Picture&) {
    const Shape wheel = circle(34, 55, 30), handle = line({{66, 42}, {140, 22}, {147, 40}, {67, 63}});
    // Stroked without a fill, so whatever lies below shows through. The wheel ends at x = 64 and
    // the handle begins at 66, so the two outlines needn't be merged.
    for (const Shape& part : {wheel, handle}) c.draw(part, faded(palette::white, 0.8), 3.5, {8, 8});
});

}  // namespace art
