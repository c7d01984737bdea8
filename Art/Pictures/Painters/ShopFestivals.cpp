// What festivals and the convention hang up in the shop.
#include <cmath>

#include "Motifs/Materials.h"
#include "Motifs/Toppings.h"
#include "Motifs/WholePizza.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Paints the flags and posters of the festivals, an advertising poster and the decorations of the
// pizza convention. Static Painter objects tie a sheet and a name pattern to a drawing function.
// For flags and posters, festivalOf finds the row of kFestivals by the picture's name, and sign
// turns the codes in that row into drawings at the place and scale its caller sets. The other
// painters ignore the name and work with fixed coordinates. Later shapes cover earlier ones, so
// the order of the drawing calls matters throughout.
struct Festival {
    const char* name;  // part of the names of its pictures, such as Half_Flag and Half_Poster
    const char* first;
    const char* second;
    Ink cloth, other;
};
// `first` and `second` are codes of toppings; "half", "palm", "wheat" and "all" are drawings of their own.
constexpr Festival kFestivals[] = {
    {"Half", "half", "half", palette::tomato, palette::cream}, {"Mushroom", "mu", "mu", ink(0xB9855A), palette::cream},
    {"O_", "ol", "on", ink(0x9A6AB0), ink(0xC4D48A)},          {"Sausage", "sg", "sg", ink(0xC8503A), ink(0xF6D9A8)},
    {"Supreme", "all", "all", palette::gold, palette::cream},  {"anchovy", "an", "an", ink(0x4F8FB8), ink(0xD6EEF4)},
    {"basil", "bl", "bl", ink(0x5E9A4E), ink(0xE6F0C8)},       {"hawaiian", "palm", "pi", ink(0x3FA8A0), ink(0xFFD98A)},
    {"pineapple", "pi", "pi", ink(0xF6B93B), ink(0xFFF0B8)},   {"pork", "bn", "hm", ink(0xE58A8A), ink(0xFFE3DC)},
    {"wheat", "wheat", "wheat", ink(0xC98F3C), ink(0xFFF0CC)}};

// The first row whose name occurs in the picture's name wins, so the order of kFestivals decides
// if two would fit. A name that fits no row gets the Half row, so callers need no check. The
// reference points into the constant table and stays valid.
const Festival& festivalOf(const Picture& p) {
    for (const Festival& festival : kFestivals)
        if (p.nameHas(festival.name)) return festival;
    return kFestivals[0];
}

// Drawn around 0, 0 with y growing downwards. The trunk is one curve drawn twice: 11 wide in the
// outline colour, then 6.5 wide in wood, which leaves a border of 2.25 on both sides.
void palm(Canvas& c) {
    Shape trunk = curve({{2, 26}, {-4, 8}, {2, -8}});
    c.draw(trunk, palette::outline, 11);
    c.draw(trunk, palette::wood, 6.5);
    // The upright leaf comes last in the list, so it lies over the four that hang to the sides.
    for (double turn : {-104.0, -62.0, 62.0, 104.0, 0.0}) {
        c.at(2, -9, 1, turn, [&] {
            c.body(blob({{0, 0}, {-6, -12}, {-2, -28}, {2, -28}, {6, -12}}), palette::leaf, {.line = 2.4, .depth = 2});
        });
    }
    c.body(circle(-3, -5, 4), palette::woodDark, {.line = 1.8, .depth = 1});
}

void wheat(Canvas& c) {
    c.draw(line({{0, 28}, {0, -10}}), palette::outline, 5);
    c.draw(line({{0, 28}, {0, -10}}), ink(0xD9A43C), 2.2);
    // Counts down so that the grains go from the lowest pair, at y = 11, to the highest, at y =
    // -16. Each pair covers the upper ends of the one before it.
    for (int i = 3; i >= 0; --i) {
        for (double side : {-1.0, 1.0})
            c.body(drop(side * 6, i * 9.0 - 16, 10, 17).turned(side * 26), ink(0xF2BE4E), {.line = 2.2, .depth = 2});
    }
    c.body(drop(0, -26, 10, 18), ink(0xF2BE4E), {.line = 2.2, .depth = 2});
}

// About 60 pixels large, centred at 0, 0.
void sign(Canvas& c, const std::string& what) {
    // The words for whole drawings must be tested before the end of the function, where anything
    // else is passed to topping as a code.
    if (what == "palm") return palm(c);
    if (what == "wheat") return wheat(c);
    if (what == "all") return wholePizza(c, 28, "bp", 6);
    if (what == "half") {
        // Two complete pizzas are drawn on the same spot, one clipped to x from -40 to 0 and the
        // other to x from 0 to 40. The line drawn after them hides the seam.
        c.inside(box(-40, -40, 40, 80), [&] { wholePizza(c, 28, "pe", 7); });
        c.inside(box(0, -40, 40, 80), [&] { wholePizza(c, 28, "ol", 8); });
        return c.draw(line({{0, -27}, {0, 27}}), palette::outline, 2.6);
    }
    topping(c, what, 1);
}
}  // namespace

// Taped to the window. The top of the picture stays free, because the bars at the screen's upper edge cover it.
static void flags(Canvas& c, const Picture& p) {
    const Festival& festival = festivalOf(p);
    constexpr double high = 70;
    // Height of the cord at x: 70 at both ends of a width of 160 and 88 in the middle, at x = 80.
    // Flags and cord both use it, so they stay together.
    auto cord = [](double x) { return high + 18 * std::sin(x / 160 * M_PI); };
    constexpr Ink kSix[] = {palette::tomato, palette::orange, palette::gold,
                            palette::leaf,   palette::blue,   palette::lilac};
    // Wrapped in a std::string because == on two plain char pointers would compare addresses, not
    // letters.
    bool supreme = std::string(festival.first) == "all";
    int count = supreme ? 6 : 4;
    // Four flags get 37 each, six get about 24.7.
    double width = 148.0 / count;
    for (int i = 0; i < count; ++i) {
        // Leaves 1.5 free on each side of a flag. With four flags the first runs from 7.5 to 41.5
        // and the second starts at 44.5.
        double left = 6 + i * width + 1.5, right = left + width - 3, mid = (left + right) / 2;
        // kSix is indexed only in the supreme case, where count is 6 and matches its length. Other
        // festivals alternate their two colours, starting with cloth.
        Ink cloth = supreme ? kSix[i] : i % 2 ? festival.other : festival.cloth;
        c.body(polygon({{left, cord(left)}, {right, cord(right)}, {mid, cord(mid) + width * 1.25}}, 2), cloth,
               {.line = 2.6, .depth = 3});
        if (!supreme)
            c.at(mid, cord(mid) + width * 0.38, 0.34, 0, [&] { sign(c, i % 2 ? festival.second : festival.first); });
    }
    // Drawn after the flags, so the cord covers their upper edges.
    std::vector<Point> points;
    for (double x = 1; x <= 160; x += 12) points.push_back({x, cord(x)});
    c.draw(curve(points), palette::outline, 5);
    c.draw(curve(points), palette::cream, 2);
    // The strips of tape come last, to lie over the ends of the cord. Comparing x with 80, the
    // middle, makes them tilt in opposite directions.
    for (double x : {6.0, 152.0})
        c.body(box(x - 6, high - 3, 14, 8, 1).turned(x < 80 ? 24 : -24), faded(palette::cream, 0.9),
               {.line = 1.8, .depth = 1});
}

// Works in coordinates of its own, with the paper reaching from 2, 2 to 72, 94. The caller moves
// it to its place.
static void drawPoster(Canvas& c, const Festival& festival) {
    Shape paper = box(2, 2, 70, 92, 3);
    c.body(paper, Fill::downwards(paper, lighter(festival.cloth, 0.25), festival.cloth), {.line = 3, .depth = 3});
    c.draw(box(7, 7, 60, 82, 2), faded(palette::cream, 0.8), 2);
    // Rays 15 degrees wide every 30 degrees. Their radius of 60 goes past the sides of the paper,
    // so they have to be clipped to it. The disc drawn next hides the point where they meet.
    c.inside(paper, [&] {
        for (int i = 0; i < 12; ++i) c.fill(pie(37, 42, 60, i * 30.0, i * 30.0 + 15), faded(palette::white, 0.2));
    });
    c.body(circle(37, 42, 26), festival.other, {.line = 2.6, .depth = 3});
    // Compares letters, again through std::string. "ol" and "on" differ and give two smaller signs
    // set diagonally, the second over the first. "mu" twice gives a single larger one.
    bool pair = std::string(festival.first) != festival.second;
    if (pair) {
        c.at(27, 36, 0.48, 0, [&] { sign(c, festival.first); });
        c.at(48, 49, 0.48, 0, [&] { sign(c, festival.second); });
    } else {
        c.at(37, 42, 0.72, 0, [&] { sign(c, festival.first); });
    }
    c.write("FESTIVAL", 37, 80,
            {.size = 14, .ink = palette::cream, .line = 1.6, .outline = palette::outline, .maxWidth = 56});
}

// The top of the picture stays free: the neon sign lies over it.
static void poster(Canvas& c, const Picture& p) {
    // Measured from the foot of the picture: the paper ends at 94, so 2 remain free below it and
    // any extra height is left empty above.
    c.at(0, c.height() - 96, 1, 0, [&] { drawPoster(c, festivalOf(p)); });
}

// Old and new names can share one function because festivalOf looks for the festival's name
// anywhere in the picture's name.
static const Painter oldFlags("Interior Sprites", "*_Flag", flags);
static const Painter newFlags("Interior Sprites", "flag_*", flags);
static const Painter oldPosters("Interior Sprites", "*_Poster", poster);
// One painter each, because "poster_*" would also fit posters that the player buys for the walls.
static const Painter anchovyPoster("Interior Sprites", "poster_anchovy", poster);
static const Painter basilPoster("Interior Sprites", "poster_basil", poster);
static const Painter hawaiianPoster("Interior Sprites", "poster_hawaiian", poster);
static const Painter pineapplePoster("Interior Sprites", "poster_pineapple", poster);
static const Painter porkPoster("Interior Sprites", "poster_pork", poster);
static const Painter wheatPoster("Interior Sprites", "poster_wheat", poster);

static const Painter rivalPoster("Interior Sprites", "vorerava_poster", [](Canvas& c, const Picture&) {
    Shape paper = box(3, 3, 114, 144, 4);
    c.body(paper, Fill::downwards(paper, palette::purpleLight, palette::purple), {.line = 3.4, .depth = 4});
    c.write("TODAY", 60, 24, {.size = 25, .ink = palette::lemon, .line = 2.4, .outline = palette::purpleDark});
    c.at(60, 74, 1, 0, [&] { wholePizza(c, 34, "bp", 8); });
    c.body(box(9, 110, 102, 30, 4), palette::lemon, {.line = 3, .depth = 3});
    c.write("ALL TOPPINGS", 60, 119, {.size = 14, .ink = palette::purpleDark, .maxWidth = 92});
    c.write("FREE!", 60, 132, {.size = 15, .ink = palette::tomato});
});

static const Painter garland("Interior Sprites", "pizzacon_ceilingdecor", [](Canvas& c, const Picture&) {
    // Three equal arcs over a width of 590. fmod starts the sine again at each third, about 197
    // wide, so the cord is at 6 where it is fixed and at 40 in the middle of an arc.
    auto cord = [](double x) { return 6 + 34 * std::sin(std::fmod(x / 590 * 3, 1.0) * M_PI); };
    std::vector<Point> points;
    // The cap at 589 keeps the last point within the third arc.
    for (int i = 0; i <= 48; ++i) points.push_back({2 + i * 12.2, cord(std::min(589.0, i * 12.29))});
    c.draw(curve(points), palette::outline, 5);
    c.draw(curve(points), palette::gold, 2);
    // Fifteen pieces from x = 20 to about 570. Odd ones are stars on a thread, gold and red in
    // turn, and even ones are slices of pizza. The star's upper point, at y + 8, covers the end of
    // its thread at y + 10.
    for (int i = 0; i < 15; ++i) {
        double x = 20 + i * 39.3, y = cord(x);
        if (i % 2) {
            c.draw(line({{x, y}, {x, y + 10}}), palette::outline, 2);
            c.body(star(x, y + 22, 14, 7), i % 4 == 1 ? palette::gold : palette::tomato, {.line = 2.6, .depth = 2});
        } else {
            c.at(x, y + 24, 1, 0, [&] { pizzaSlice(c, 40); });
        }
    }
});

static const Painter stand("Interior Sprites", "pizzacon_stand", [](Canvas& c, const Picture&) {
    // The origin is the middle of the stall's foot, so heights above the ground are negative.
    c.at(88, 474, 0.84, 0, [&] {
        c.shadow(ellipse(4, 0, 92, 17), 0, 0, 6, 0.32);
        // The posts are drawn first: the sign then covers their tops and the cloth their feet.
        for (double x : {-74.0, 74.0}) c.body(box(x - 5, -168, 10, 120, 3), palette::wood, {.line = 3, .depth = 2});
        c.body(box(-84, -176, 168, 38, 6), palette::tomato, {.line = 3.4, .depth = 4});
        c.write("PIZZA CON", 0, -157, {.size = 27, .ink = palette::cream, .line = 2, .outline = palette::wine});
        Shape cloth = box(-84, -62, 168, 62, 4);
        c.body(cloth, palette::cream, {.line = 3.4, .depth = 4});
        c.inside(cloth, [&] {
            for (int i = 0; i < 4; ++i) c.fill(box(-72 + i * 42.0, -62, 21, 62), ink(0x6FB4A8));
        });
        // The stripes have painted over the inner half of the cloth's outline, so it is drawn
        // again.
        c.draw(cloth, palette::outline, 3.4);
        c.body(box(-90, -72, 180, 15, 4), ink(0xE7B877), {.line = 3.2, .depth = 3});
        for (int i = 0; i < 3; ++i) {
            double x = -58 + i * 30;
            // The middle box starts 3 higher and is 3 taller, so all three end at -72, the top of
            // the counter: -92 + 20 and -95 + 23.
            c.body(box(x - 11, -92 - i % 2 * 3, 24, 20 + i % 2 * 3, 2).turned(i * 4 - 4),
                   i % 2 ? palette::lemon : palette::white, {.line = 2.4, .depth = 2});
            c.fill(circle(x + 1, -84, 4), palette::tomato);
        }
        c.at(52, -92, 1, 0, [&] { pizzaSlice(c, 40); });
    });
});

static const Painter ropes("Interior Sprites", "pizzacon_ropestand", [](Canvas& c, const Picture&) {
    // Two posts with a rope, in front of the convention's entrance.
    Shape rope = curve({{482, 192}, {504, 206}, {529, 209}, {554, 206}, {576, 192}});
    c.draw(rope, palette::outline, 7);
    c.draw(rope, palette::tomato, 4);
    // The posts follow the rope so that they cover its ends.
    for (double x : {480.0, 578.0}) {
        metal(c, ellipse(x, 215, 10, 3.4), palette::gold, {.line = 2, .depth = 1});
        metal(c, box(x - 2.5, 191, 5, 23, 1.5), palette::gold, {.line = 2, .depth = 1});
        metal(c, circle(x, 189, 4.6), palette::gold, {.line = 2, .depth = 1});
    }
});

}  // namespace art
