// Tiles, boxes and signs of the title screen.
#include <algorithm>

#include "Motifs/Controls.h"
#include "Motifs/Materials.h"
#include "Motifs/Spooky.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Paints the tiles, wooden boxes and icons of the title screen, nearly all of them built from
// shared helpers. chapterTile() makes both kinds of level tile, crate() and lid() make the box in
// its closed, hanging and open forms, and kRounds lists the round buttons. The static painters
// below bind these to names on the one sheet. No state is kept between pictures; a pressed tile is
// told from its name alone. Order of drawing does much of the work, as later shapes hide the ends
// and seams of earlier ones.
const char* const kSheet = "Intro Sprites";

// A board with a tab for the chapter's name. When pressed, the board sinks by 15 pixels onto its base. The game writes
// dark letters on the light plates.
void chapterTile(Canvas& c, Ink wood, Ink plate, bool pressed, bool webs) {
    // The base is drawn outside the shift, so it stays while the board sinks. It ends at y = 146
    // and the board at 126, which shows 20 units of base; pressed, the board ends at 141 and 5
    // remain.
    Shape ground = box(5, 54, 246, 92, 16);
    c.body(ground, darker(wood, 0.45), {.line = 4, .shade = 0, .light = 0});
    c.at(0, pressed ? 15 : 0, 1, 0, [&] {
        // The tab reaches down to y = 66, but the main board starts at 36 and is drawn after it,
        // so the two look like one piece.
        planks(c, box(44, 4, 168, 62, 15), 1, false, darker(wood, 0.12), 3, {.line = 4, .light = 0.3, .depth = 4});
        planks(c, box(5, 36, 246, 90, 16), 3, false, wood, 7, {.line = 4, .light = 0.35, .depth = 5});
        Shape name = box(54, 12, 148, 29, 9), day = box(17, 45, 222, 58, 12);
        for (const Shape& field : {name, day})
            c.body(field, plate, {.line = 3, .shade = 0.1, .light = 0, .depth = 3, .outline = darker(wood, 0.5)});
        for (double x : {24.0, 232.0}) screw(c, x, 114, 4, webs ? palette::steel : palette::gold);
        // This leaves just the drawing inside the shift, and nothing follows it in the function.
        if (!webs) return;
        // The clip lies 2 units inside the board, which keeps the threads off its outline. The
        // webs come last and so may run over the light plates.
        c.inside(box(7, 38, 242, 86, 14), [&] {
            c.at(7, 38, 1, 0, [&] { cobweb(c, 42, faded(wood, 0.55)); });
            // The horizontal scale of -1 mirrors the web into the right corner: 249 is the clip's
            // left edge 7 plus its width 242.
            c.at(249, 38, -1, 1, 0, [&] { cobweb(c, 36, faded(wood, 0.55)); });
        });
    });
}

// The wooden box of the corner buttons: 120 x 110.
void crate(Canvas& c, double top, double bottom) {
    // The number of planks follows the height. From 12 to 104 is 92 and gives three planks; from
    // 52 to 104 is 52 and gives two.
    planks(c, box(8, top, 104, bottom - top, 9), bottom - top > 70 ? 3 : 2, false, palette::wood, 4,
           {.line = 4, .depth = 5});
    for (double x : {18.0, 102.0}) {
        for (double y : {top + 11, bottom - 11}) screw(c, x, y, 3.4, palette::gold);
    }
}

// A lid, hinged at the back. `height`: how much of its inside is seen, and so how far it is open.
void lid(Canvas& c, double hinge, double height, double spread) {
    // The far edge lies height above the hinge, and spread widens it at both ends or, if negative,
    // narrows it. Height 20 with spread 5 gives a far edge from x = 3 to 117 at y = 34; height 46
    // with spread -5 gives 13 to 107 at y = 8.
    Shape board = polygon({{8, hinge}, {112, hinge}, {112 + spread, hinge - height}, {8 - spread, hinge - height}}, 6);
    c.body(board, ink(0xE0AC6C), {.line = 4, .depth = 4});
}

// One round button: the full name of its picture, the colour of the disc and the sign upon it. The
// sign is a plain function pointer, so the lambdas in the table must not capture anything.
struct Round {
    const char* name;
    Ink ink;
    void (*sign)(Canvas&);
};
// White signs on coloured discs of 84 pixels.
const Round kRounds[] = {
    {"UI2_title_douyin", ink(0x3A3450),
     [](Canvas& c) {
         c.draw(line({{36, 56}, {36, 24}, {58, 18}, {58, 49}}), palette::white, 6);
         for (Point at : {Point{30, 57}, Point{52, 50}})
             c.fill(ellipse(at.x, at.y, 8.5, 6.5).turned(-18), palette::white);
     }},
    {"UI2_title_faceicon", ink(0x4F7FD0),
     [](Canvas& c) {
         c.draw(circle(42, 41, 20), palette::white, 5);
         for (double x : {35.0, 49.0}) c.fill(ellipse(x, 37, 2.8, 4), palette::white);
         // The arc runs from 110 to 250, which is 70 to either side of 180, so the mouth is even.
         c.draw(arc(42, 41, 10.5, 110, 250), palette::white, 4.4);
     }},
    {"UI2_title_instaicon", ink(0xD8508A),
     [](Canvas& c) {
         c.draw(box(22, 26, 40, 31, 8), palette::white, 5);
         c.draw(circle(42, 41, 8), palette::white, 4.6);
         c.fill(box(34, 19, 16, 8, 3), palette::white);
     }},
    {"UI2_title_ratebutton", ink(0xF2A030), [](Canvas& c) { c.fill(star(42, 42, 24, 11), palette::white); }},
    {"UI2_title_twitbutton", ink(0x4FB0E0),
     [](Canvas& c) {
         c.fill(blob({{20, 48}, {28, 36}, {40, 38}, {46, 26}, {58, 28}, {60, 40}, {52, 54}, {36, 58}}), palette::white);
         c.fill(polygon({{58, 30}, {68, 33}, {58, 37}}, 1), palette::white);
         c.fill(polygon({{24, 42}, {12, 36}, {18, 52}}, 2), palette::white);
         // Eye and wing are drawn in the disc's own ink, so they look like holes in the white
         // bird. If the disc changes colour, these two must follow.
         c.fill(circle(53, 33, 2.4), ink(0x4FB0E0));
         c.draw(curve({{32, 44}, {40, 51}, {48, 44}}), ink(0x4FB0E0), 3);
     }},
    {"UI2_title_weibo", ink(0xE0523C), [](Canvas& c) {
         c.draw(ellipse(38, 48, 20, 14), palette::white, 5);
         c.fill(circle(36, 48, 6), palette::white);
         c.draw(arc(48, 34, 9, 0, 90), palette::white, 4);
         c.draw(arc(48, 34, 17, 0, 90), palette::white, 4);
     }}};

void cog(Canvas& c, double x, double y, double radius, Ink metal) {
    Shape teeth = circle(x, y, radius * 0.76);
    for (int i = 0; i < 8; ++i) {
        // The tooth is turned about the middle of the cog, not its own. With radius 25 it is 10
        // wide and reaches from 10 to 25, while the disc ends at 19, so 6 units stand out.
        Shape tooth =
            box(x - radius * 0.2, y - radius, radius * 0.4, radius * 0.6, radius * 0.1).turned(i * 45.0, {x, y});
        c.draw(tooth, palette::outline, 6);
        // add() changes teeth itself, which gathers the disc and eight teeth into one shape.
        teeth.add(tooth);
    }
    c.draw(circle(x, y, radius * 0.76), palette::outline, 6);
    // The outlines are stroked first, piece by piece, and this single fill then covers the parts
    // that fall inside. What stays is one dark line around the whole cog.
    c.fill(teeth, metal);
    c.body(circle(x, y, radius * 0.34), ink(0x6A4A30), {.line = 3, .shade = 0, .light = 0});
}

void shirt(Canvas& c, double x, double y, Ink ink, double turn) {
    // The shirt is cut around its own middle, so place and turn apply to the fold of the collar
    // and the slice as well.
    c.at(x, y, 1, turn, [&] {
        Shape cut = polygon({{-17, -36},
                             {-40, -24},
                             {-46, -2},
                             {-30, 4},
                             {-26, -6},
                             {-26, 38},
                             {26, 38},
                             {26, -6},
                             {30, 4},
                             {46, -2},
                             {40, -24},
                             {17, -36},
                             {0, -28}},
                            4);
        c.body(cut, ink, {.line = 3.6, .depth = 5});
        c.draw(curve({{-15, -35}, {0, -24}, {15, -35}}), faded(palette::outline, 0.6), 3);
        c.at(0, 6, 1, 0, [&] { pizzaSlice(c, 42); });
    });
}
}  // namespace

static const Painter chapters(kSheet, "gamestart_*", [](Canvas& c, const Picture& p) {
    chapterTile(c, ink(0x7DB45E), ink(0xF6F8DC), p.nameHas("pressed"), false);
});
static const Painter castleTile(kSheet, "halloweenstart_*", [](Canvas& c, const Picture& p) {
    chapterTile(c, ink(0x6A4A86), ink(0xEADDF6), p.nameHas("pressed"), true);
});
static const Painter timerPlate(kSheet, "halloween_gamestart_timer_background", [](Canvas& c, const Picture&) {
    c.body(circle(30, 30, 28), ink(0x2E1E3C), {.line = 3, .shade = 0, .light = 0});
});

static const Painter corner(kSheet, "UI2_title_boxbutton_normal", [](Canvas& c, const Picture&) {
    crate(c, 12, 104);
    // The closed lid is seen from the front. It reaches 6 beyond the box on both sides and covers
    // its upper edge at y = 12.
    c.body(box(2, 4, 116, 17, 6), ink(0xE0AC6C), {.line = 4, .depth = 4});
});
static const Painter hanging(kSheet, "topbox", [](Canvas& c, const Picture&) {
    // The ropes start above the picture and end at y = 14, behind the box, which begins at 8. That
    // is why they are drawn first.
    for (double x : {28.0, 92.0}) c.draw(line({{x, -4}, {x, 14}}), palette::outline, 6);
    crate(c, 8, 104);
});
static const Painter openBox(kSheet, "UI2_title_socialbottom", [](Canvas& c, const Picture&) { crate(c, 52, 104); });
// Both lids have their hinge at y = 54, 2 below the upper edge of the open box at 52, so there is
// no gap where they meet.
static const Painter halfOpen(kSheet, "UI2_title_socialtop01", [](Canvas& c, const Picture&) { lid(c, 54, 20, 5); });
static const Painter wideOpen(kSheet, "UI2_title_socialtop02", [](Canvas& c, const Picture&) { lid(c, 54, 46, -5); });

static const Painter rounds(kSheet, "UI2_title_*", [](Canvas& c, const Picture& p) {
    // The pattern is wide, but a row must match the full name. A name without a row leaves the
    // picture empty, so a new button needs an entry in kRounds and nothing here.
    for (const Round& round : kRounds) {
        if (p.name != round.name) continue;
        roundButton(c, round.ink, false);
        round.sign(c);
    }
});

static const Painter medal(kSheet, "UI2_title_achieveicon", [](Canvas& c, const Picture&) {
    // The ribbons hang behind the disc, so they come first; side mirrors them about x = 32.
    for (double side : {-1.0, 1.0})
        c.body(polygon({{32 + side * 3, 24}, {32 + side * 10, 2}, {32 + side * 22, 2}, {32 + side * 12, 30}}, 1),
               side < 0 ? palette::tomato : ink(0xB92A24), {.line = 3, .depth = 2});
    c.body(circle(32, 39, 18), palette::gold, {.line = 3.4, .depth = 3});
    c.fill(star(32, 39, 12, 5.5), ink(0xFFF6CE));
});
static const Painter bubbles(kSheet, "UI2_title_applegameicon", [](Canvas& c, const Picture&) {
    struct Bubble {
        Point at;
        double radius;
        Ink ink;
    };
    // The first entry names its type, and the others take it from there. Later bubbles lie over
    // earlier ones, and the gloss is measured by the radius, so it sits alike on large and small
    // ones.
    for (const Bubble& one : {Bubble{{22, 22}, 16, ink(0x5AC05A)},
                              {{44, 17}, 12, ink(0xF2A030)},
                              {{42, 40}, 15, ink(0x4FA0E0)},
                              {{20, 45}, 10, ink(0xE05A9A)}}) {
        c.body(circle(one.at.x, one.at.y, one.radius), faded(one.ink, 0.92), {.line = 3, .depth = 3});
        c.gloss(one.at.x - one.radius * 0.35, one.at.y - one.radius * 0.4, one.radius * 0.6, one.radius * 0.35);
    }
});
static const Painter controller(kSheet, "UI2_title_googlegameicon", [](Canvas& c, const Picture&) {
    c.body(blob({{14, 14}, {32, 17}, {50, 14}, {61, 44}, {52, 52}, {42, 41}, {22, 41}, {12, 52}, {3, 44}}),
           ink(0x7DC06A), {.line = 3.4, .depth = 4});
    c.draw(line({{14, 28}, {26, 28}}), palette::white, 5);
    c.draw(line({{20, 22}, {20, 34}}), palette::white, 5);
    for (Point at : {Point{43, 24}, Point{50, 30}, Point{42, 33}}) c.fill(circle(at.x, at.y, 3), palette::white);
});
static const Painter podium(kSheet, "UI2_title_leadericon", [](Canvas& c, const Picture&) {
    c.body(box(3, 36, 20, 20, 2), palette::steel, {.line = 3, .depth = 3});
    c.body(box(41, 42, 20, 14, 2), ink(0xD98A4E), {.line = 3, .depth = 3});
    // The middle block comes last and overlaps its neighbours by 2 on both sides, so no gap shows.
    // The three stand on one floor: 36 + 20, 42 + 14 and 25 + 31 are all 56.
    c.body(box(21, 25, 22, 31, 2), palette::gold, {.line = 3, .depth = 3});
    c.write("1", 32, 42, {.size = 22, .ink = palette::white, .line = 2, .outline = palette::outline});
    c.body(star(32, 13, 12, 5.5), palette::gold, {.line = 2.8, .depth = 2});
});
static const Painter settings(kSheet, "UI2_title_settingsicon",
                              [](Canvas& c, const Picture&) { cog(c, 32, 30, 25, palette::steelLight); });
static const Painter talk(kSheet, "UI2_title_socialicon", [](Canvas& c, const Picture&) {
    auto bubble = [&](double x, double y, double w, double h, double tail, Ink ink) {
        Shape all = box(x, y, w, h, 9);
        // The tip starts 4 above the lower edge of the bubble, so the two shapes overlap and can
        // be filled as one.
        Shape tip = polygon({{tail - 6, y + h - 4}, {tail + 7, y + h - 4}, {tail - 4, y + h + 10}}, 1);
        c.draw(all, palette::outline, 6);
        c.draw(tip, palette::outline, 6);
        // Filling both at once hides the outlines where box and tip meet. The add() changes all,
        // which is harmless since it is not used again.
        c.fill(all.add(tip), ink);
    };
    // The blue bubble lies behind, so it is drawn first.
    bubble(24, 5, 36, 26, 50, ink(0x8CD0F0));
    bubble(4, 19, 38, 26, 16, palette::white);
    for (double x : {13.0, 23.0, 33.0}) c.fill(circle(x, 32, 2.8), palette::outline);
});

static const Painter brush(kSheet, "brush button", [](Canvas& c, const Picture&) {
    // The brush is drawn upright and then tilted by 40 degrees as a whole, which keeps the numbers
    // of its parts simple.
    c.at(32, 30, 1, 40, [&] {
        c.body(box(-4, -4, 8, 34, 4), palette::wood, {.line = 3, .depth = 2});
        c.body(box(-8, -12, 16, 11, 2), palette::steel, {.line = 3, .depth = 2});
        c.body(blob({{-8, -12}, {-9, -20}, {0, -33}, {9, -20}, {8, -12}}), palette::tomato, {.line = 3, .depth = 3});
    });
});
static const Painter decorate(kSheet, "title_decorationicon", [](Canvas& c, const Picture&) {
    // The wire goes in first, so that the roller and the handle cover its two ends.
    c.draw(line({{36, 12}, {42, 12}, {42, 26}, {24, 26}, {24, 36}}), palette::outline, 4.4);
    c.body(box(5, 4, 32, 16, 5), palette::blue, {.line = 3, .depth = 3});
    c.body(box(19, 35, 10, 20, 3), palette::wood, {.line = 3, .depth = 2});
    // The leaves turn about 50, 38, the middle of the pot's upper edge, and so fan out from one
    // point. The upright one is last and lies in front; the pot then covers the stalks.
    for (double turn : {-42.0, 42.0, 0.0})
        c.body(ellipse(50, 26, 5, 12).turned(turn, {50, 38}), palette::leaf, {.line = 2.6, .depth = 2});
    c.body(polygon({{41, 38}, {60, 38}, {56, 56}, {45, 56}}, 2), ink(0xC56F46), {.line = 3, .depth = 2});
});

static const Painter cloth(kSheet, "UI2_title_shirtbanner", [](Canvas& c, const Picture&) {
    // The upper and left edges lie 10 outside the picture, so the cloth seems to come in from
    // beyond it and shows no outline there.
    Shape banner = Shape()
                       .moveTo({-10, -10})
                       .lineTo({214, -10})
                       .lineTo({206, 116})
                       .curveTo({150, 144}, {60, 150}, {-10, 138})
                       .close();
    c.body(banner, Fill::downwards(banner, ink(0x6AA4DC), ink(0x3F78B8)), {.line = 4, .depth = 7});
    c.inside(banner, [&] {
        for (double x : {52.0, 108.0, 164.0})
            c.draw(curve({{x, -6}, {x + 6, 60}, {x - 4, 150}}), faded(ink(0x1F3F78), 0.3), 6);
        c.draw(curve({{-10, 124}, {60, 136}, {150, 130}, {208, 103}}), palette::cream, 5);
    });
    // The folds and the cream trim run over the inner half of the outline, so it is stroked again.
    c.draw(banner, palette::outline, 4);
});
static const Painter shirts(kSheet, "UI2_title_shirts", [](Canvas& c, const Picture&) {
    // The red shirt comes first, because the sleeves overlap near the middle and the cream one is
    // to lie in front.
    shirt(c, 118, 52, palette::tomato, 8);
    shirt(c, 52, 58, palette::cream, -8);
});

}  // namespace art
