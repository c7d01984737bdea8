// The shop from the street, piece by piece as the player buys it. Each piece is as large as the street's picture and
// lies over it.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/ShopRoom.h"
#include "Motifs/Street.h"
#include "Motifs/Thumbnail.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Paints the shop's front as layers that fit together without knowing of each other: lot,
// building, walls, awnings, banners, roof signs and plants. They fit because they all use the
// coordinates of the street's picture, fixed by kFront, kGround and the middle of the front at x =
// 685. Helpers such as openings, front, streetBanner and pillars hold what several pieces share.
// The icons painter cuts parts out of these same pictures, so its numbers have to follow when a
// piece moves. Tabs are drawn separately from the table kTabs.
const char* const kSheet = "Exterior";
// The left edge and the foot of the shop's front, which is 430 wide and 400 high.
constexpr double kFront = 470, kGround = 640;

// Windows and door are the same in every wall.
void openings(Canvas& c) {
    // From here x runs from 0 to 430 across the front and y is negative above the ground.
    c.at(kFront, kGround, 1, 0, [&] {
        // Each window is 116 wide, so both keep 24 to their corner of the house: the second ends
        // at 406 of 430.
        for (double x : {24.0, 290.0}) {
            houseWindow(c, box(x, -150, 116, 96, 5), {}, 2, 1);
            for (int i = 0; i < 3; ++i)
                c.at(x + 24 + i * 34, -68, 1, 0.6, 0, [&] { wholePizza(c, 14, i % 2 ? "ol" : "pe", 5); });
        }
        // The door is built from back to front: frame, leaf, pane, knob and step. Frame and leaf
        // share the middle x = 215, half of the front.
        c.body(box(160, -162, 110, 162, 6), palette::cream, {.line = 4, .depth = 4});
        c.body(box(170, -152, 90, 152, 5), ink(0x4F8F7A), {.line = 4, .depth = 5});
        c.body(box(184, -138, 62, 76, 5), ink(0xFFE4A0), {.line = 3.4, .shade = 0.1, .light = 0.4});
        c.body(circle(250, -52, 5), palette::gold, {.line = 2.4, .depth = 1.5});
        c.body(box(150, -8, 130, 10, 3), ink(0xD9CDBE), {.line = 3.4, .depth = 2});
    });
}

// The caller paints only the surface, on the rectangle it is given. Windows and door follow here
// because the paint would otherwise cover them. It leaves out everything above y = 330, so the
// upper floor of the building underneath stays visible.
void front(Canvas& c, const std::function<void(const Shape& wall)>& paint) {
    paint(box(kFront, 330, 430, 310));
    openings(c);
}

// Runs from 456 to 914 and so stands out 14 beyond the front on each side.
void cloth(Canvas& c, Ink first, Ink second) {
    awning(c, 456, 346, 458, 60, first, second, 13);
}

// A strip that sags by 6 in the middle: the upper edge is at 424 at its ends and at 430 halfway,
// as its control points lie at 432.
void streetBanner(Canvas& c, const std::function<void()>& print) {
    Shape strip = Shape()
                      .moveTo({502, 424})
                      .curveTo({600, 432}, {770, 432}, {868, 424})
                      .lineTo({868, 462})
                      .curveTo({770, 470}, {600, 470}, {502, 462})
                      .close();
    c.shadow(strip, 0, 5, 4);
    c.body(strip, palette::cream, {.line = 3.6, .depth = 4});
    // The print uses the coordinates of the street, not of the strip, and may run over the edges
    // because it is clipped. The knobs are drawn afterwards so that no print covers them.
    c.inside(strip, print);
    for (double x : {502.0, 868.0}) c.body(circle(x, 443, 5), palette::gold, {.line = 2.6, .depth = 1.5});
}

// `apart` is half the distance between the two, measured from the middle. They end at 334, 4 below
// the upper edge of the wall at 330. Callers draw them first, so the sign covers their upper ends.
void pillars(Canvas& c, double apart, double top) {
    for (double x : {685 - apart, 685 + apart})
        c.body(box(x - 6, top, 12, 334 - top, 2), ink(0x5E6A78), {.line = 3.6, .depth = 3});
}

struct Tab {
    const char* name;
    // A plain function pointer, so the lambdas in the table can't capture anything and depend only
    // on the canvas.
    void (*draw)(Canvas&);
};
// The signs of the tabs, 62 x 62.
const Tab kTabs[] = {
    {"awning", [](Canvas& c) { awning(c, 6, 14, 50, 34, palette::tomato, palette::cream, 5); }},
    {"banner",
     [](Canvas& c) {
         c.body(box(4, 18, 54, 28, 4), palette::cream, {.line = 3.4, .depth = 3});
         c.fill(star(31, 32, 10, 4.5), palette::gold);
         for (double x : {13.0, 49.0}) c.fill(star(x, 32, 7, 3), palette::gold);
     }},
    {"billboard",
     [](Canvas& c) {
         for (double x : {18.0, 44.0}) c.body(box(x - 3, 40, 6, 18, 1), palette::steelDark, {.line = 3, .depth = 1});
         c.body(box(5, 7, 52, 36, 6), palette::blue, {.line = 3.4, .depth = 4});
         c.at(31, 25, 1, 0, [&] { pizzaSlice(c, 27); });
     }},
    {"plant",
     [](Canvas& c) {
         // The upright leaf is last and lies in front. The pot is drawn after the leaves and hides
         // their lower ends.
         for (double turn : {-44.0, 44.0, 0.0})
             c.body(ellipse(31, 20, 7, 17).turned(turn, {31, 38}), palette::leaf, {.line = 3, .depth = 3});
         c.body(polygon({{16, 36}, {46, 36}, {41, 58}, {21, 58}}, 3), ink(0xC56F46), {.line = 3.4, .depth = 3});
     }},
    {"wall", [](Canvas& c) {
         bricks(c, box(6, 8, 50, 46, 5), 18, 11, palette::brick, ink(0xE8CDB0), {.line = 3.4, .depth = 4});
     }}};
}  // namespace

static const Painter lot(kSheet, "exterior/titlescreen_backdrop", [](Canvas& c, const Picture&) {
    // An empty lot: meadow and fence, with trees behind them.
    for (double x : {520.0, 690.0, 850.0}) c.at(x, 616, 1, 0, [&] { tree(c, 250, {}, unsigned(x)); });
    c.body(box(460, 586, 450, 60), ink(0xA8CC74), {.line = 4, .shade = 0, .light = 0});
    // Boards 16 wide every 27, which leaves gaps of 11.
    for (double x = 470; x < 900; x += 27)
        c.body(polygon({{x, 556}, {x + 8, 546}, {x + 16, 556}, {x + 16, 612}, {x, 612}}, 1), palette::woodLight,
               {.line = 3, .depth = 2});
    townStreet(c, {}, kFront, false);
});

static const Painter buildings(kSheet, "exterior/titlescreen_buildings", [](Canvas& c, const Picture&) {
    // Starts at 250, 80 higher than the walls the player buys, which therefore replace only the
    // ground floor.
    Shape wall = box(kFront, 250, 430, 390);
    c.body(wall, Fill::downwards(wall, ink(0xFBEBD0), ink(0xF0D3A4)), {.line = 4.5, .light = 0.2, .depth = 8});
    c.body(box(kFront - 12, 240, 454, 24, 6), palette::cream, {.line = 4.5, .depth = 5});
    for (double x : {510.0, 788.0}) houseWindow(c, box(x, 274, 72, 48, 4), {}, 3, 1);
    c.body(box(kFront - 4, 330, 438, 10, 3), palette::cream, {.line = 3.6, .depth = 2});
    // Needed although every wall piece draws them too, because this picture is also seen without
    // one.
    openings(c);
});

static const Painter redWall(kSheet, "exterior/wall_red", [](Canvas& c, const Picture&) {
    front(c,
          [&](const Shape& wall) { bricks(c, wall, 40, 20, ink(0xC85A48), ink(0xEFD2B4), {.line = 4.5, .depth = 8}); });
});
static const Painter greenWall(kSheet, "exterior/wall_green", [](Canvas& c, const Picture&) {
    front(c, [&](const Shape& wall) { planks(c, wall, 16, true, ink(0x7DB08A), 5, {.line = 4.5, .depth = 8}); });
});
static const Painter striped(kSheet, "exterior/awning_striped",
                             [](Canvas& c, const Picture&) { cloth(c, palette::tomato, palette::cream); });
static const Painter waves(kSheet, "exterior/awning_blue", [](Canvas& c, const Picture&) {
    cloth(c, ink(0x4F8FD0), ink(0x6FB0E4));
    for (int row = 0; row < 2; ++row) {
        std::vector<Point> wave;
        // Each step of 11 is a quarter of a wave, so a wave is 44 long. The rows lie around y =
        // 364 and y = 379.
        for (double x = 464; x <= 906; x += 11) wave.push_back({x, 364 + row * 15 + 4 * std::sin(x / 11 * M_PI / 2)});
        c.draw(curve(wave), palette::white, 3.6);
    }
});
static const Painter fresh(kSheet, "exterior/banner_fresh", [](Canvas& c, const Picture&) {
    streetBanner(c, [&] {
        // Wider and lower than the strip on purpose: the clipping in streetBanner gives it the
        // strip's curved edge.
        c.fill(box(500, 456, 370, 16), palette::leaf);
        c.write("FRESH", 588, 446, {.size = 27, .ink = palette::tomato});
        c.write("PIZZA", 784, 446, {.size = 27, .ink = palette::tomato});
        // Squeezed to 0.66 of its height, so the pizza looks as if it lay flat. The three lines of
        // steam are drawn over its far edge.
        c.at(685, 452, 1, 0.66, 0, [&] { wholePizza(c, 27, "pe", 6); });
        for (double x : {674.0, 685.0, 696.0})
            c.draw(curve({{x, 438}, {x - 3, 434}, {x + 3, 430}, {x, 426}}), palette::outline, 2.4);
    });
});
static const Painter stars(kSheet, "exterior/banner_stars", [](Canvas& c, const Picture&) {
    streetBanner(c, [&] {
        // Covers the whole strip, so the cream of streetBanner shows through nowhere inside it.
        c.fill(box(500, 420, 370, 54), ink(0x4F6FB0));
        for (int i = 0; i < 5; ++i)
            c.body(star(561 + i * 62.0, 448, 17, 7.5), palette::gold, {.line = 2.8, .depth = 2.5});
    });
});
static const Painter roofSlice(kSheet, "exterior/billboard_slice", [](Canvas& c, const Picture&) {
    pillars(c, 38, 236);
    // Stretched to 1.35 in width only; the height keeps its scale.
    c.at(685, 250, 1.35, 1, 0, [&] { pizzaSlice(c, 138); });
});
static const Painter neon(kSheet, "exterior/billboard_neon", [](Canvas& c, const Picture&) {
    pillars(c, 96, 300);
    c.body(box(548, 190, 274, 116, 22), ink(0x2E2440), {.line = 4.5, .light = 0.2, .depth = 6});
    // Keeps 14 from the edge of the board on every side.
    Shape tube = box(562, 204, 246, 88, 15);
    // A broad, half transparent line under a narrow bright one makes the tube seem to shine.
    c.draw(tube, faded(ink(0x5AD8FF), 0.5), 10);
    c.draw(tube, ink(0xD8F8FF), 4);
    c.glow(box(600, 236, 170, 26, 12), faded(ink(0xFF5A7A), 0.35), 30);
    c.write("PIZZA", 685, 248, {.size = 74, .ink = ink(0xFFE8EC), .line = 4, .outline = ink(0xFF4A6E)});
});
static const Painter boxes(kSheet, "exterior/plant_boxes", [](Canvas& c, const Picture&) {
    constexpr Ink kFlowers[] = {palette::tomato, palette::gold, palette::pink, palette::white, palette::lilac};
    // One sequence serves both boxes, so the second doesn't repeat the first. The fixed seed ties
    // the picture to the order of the calls: another call in between changes all that follows.
    Dice dice(8);
    for (double x : {500.0, 768.0}) {
        c.shadow(ellipse(x + 51, 642, 56, 7), 0, 0, 5);
        for (int i = 0; i < 20; ++i) {
            // Two rows of ten leaves: i = 13 is column 3 of row 1, at x + 36.8 and around y = 595.
            Point at{x + 8 + i % 10 * 9.6, 604 - i / 10 * 9 + dice.about(5)};
            c.body(circle(at.x, at.y + 6, 8), dice.chance(0.5) ? palette::leaf : palette::basil,
                   {.line = 2, .depth = 1.5});
        }
        for (int i = 0; i < 9; ++i)
            c.body(circle(x + 10 + i * 10.4, 594 + dice.about(8), 6.4), kFlowers[i % 5], {.line = 2.4, .depth = 2});
        // The box is drawn last to hide the lower edge of the leaves.
        planks(c, box(x, 610, 102, 32, 4), 2, false, palette::wood, 3, {.line = 3.6, .depth = 4});
    }
});
static const Painter olives(kSheet, "exterior/plant_olive", [](Canvas& c, const Picture&) {
    for (double x : {604.0, 766.0}) {
        c.shadow(ellipse(x + 2, 642, 32, 6), 0, 0, 5);
        c.body(box(x - 4, 560, 8, 52, 3), ink(0x9A7248), {.line = 3.2, .depth = 2});
        Shape crown =
            blob({{x - 38, 540}, {x - 28, 510}, {x, 496}, {x + 28, 510}, {x + 38, 540}, {x + 20, 566}, {x - 20, 566}});
        c.body(crown, Fill::downwards(crown, ink(0xB4C48A), ink(0x84985E)), {.line = 3.6, .depth = 6});
        // The seed is the tree's position, which gives each of the two its own foliage.
        Dice dice(static_cast<unsigned>(x));
        // Clipped because a leaf may be set up to the crown's edge and would stick out.
        c.inside(crown, [&] {
            for (int i = 0; i < 20; ++i)
                c.fill(ellipse(x + dice.about(36), 534 + dice.about(34), 7, 3).turned(dice.next() * 180),
                       faded(ink(0x5E7048), 0.6));
        });
        for (int i = 0; i < 6; ++i)
            c.body(ellipse(x + dice.about(30), 536 + dice.about(26), 4, 5.4), ink(0x4A3A5A), {.line = 1.8, .depth = 1});
        c.body(polygon({{x - 24, 606}, {x + 24, 606}, {x + 18, 642}, {x - 18, 642}}, 4), ink(0xC56F46),
               {.line = 3.4, .depth = 4});
        // The rim covers the upper edge of the pot and the foot of the trunk, which reaches down
        // to 612.
        c.body(box(x - 27, 600, 54, 11, 4), ink(0xD98A5E), {.line = 3.2, .depth = 3});
    }
});

// Small pictures of the pieces, and signs for the tabs that offer them.
static const Painter icons(kSheet, "exterior/icons/*", [](Canvas& c, const Picture& p) {
    // Cuts off the folder: "exterior/icons/small-plant" becomes "small-plant".
    std::string name = p.name.substr(std::string("exterior/icons/").size());
    bool big = name.starts_with("big-"), small = name.starts_with("small-");
    // Without a prefix the name is that of a piece, and the icon is a reduced copy of its picture:
    // "banner_fresh" shows "exterior/banner_fresh".
    if (!big && !small) {
        Original piece{kSheet, {"exterior/" + name}};
        // Of long pieces only a part is shown.
        if (name.starts_with("awning")) piece = {kSheet, piece.names, 456, 330, 150, 90};
        // The numbers are left, top, width and height in the street's picture. This part has its
        // middle at x = 685, where the pizza is.
        if (name == "banner_fresh") piece = {kSheet, piece.names, 630, 415, 110, 60};
        // Holds the three middle stars, at 623, 685 and 747, and cuts none of them.
        if (name == "banner_stars") piece = {kSheet, piece.names, 594, 415, 184, 60};
        // Exactly the left half of the front, with one window and half of the door.
        if (name.starts_with("wall")) piece = {kSheet, piece.names, 470, 430, 215, 210};
        if (name == "plant_boxes") piece = {kSheet, piece.names, 490, 560, 125, 90};
        return thumbnail(c, piece, 55, 55, 102, 102);
    }
    for (const Tab& tab : kTabs) {
        // Compares what follows the first hyphen. One of the two prefixes is certain here, so the
        // hyphen exists. A name that isn't in the table draws nothing.
        if (name.substr(name.find('-') + 1) != tab.name) continue;
        if (big) return tab.draw(c);
        // Shrinks the sign from 62 to 52. The divisor must stay a floating-point number, since 52
        // / 62 in whole numbers is 0.
        c.together(0.55, [&] { c.at(0, 0, 52 / 62.0, 0, [&] { tab.draw(c); }); });
    }
});

}  // namespace art
