// The eggplant on the counter, from the seedling to the harvest. It stays low: above it hang the answers that the
// player can give to a customer.
#include <algorithm>
#include <cmath>

#include "Motifs/Signs.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// Where the stem leaves the soil. pot is a separate picture and draws its soil around the same
// (130, 270) in plain numbers, so the two must be moved together.
constexpr Point kEarth{130, 270};
// Where the four fruits hang.
constexpr Point kStalks[] = {{74, 200}, {186, 194}, {103, 170}, {157, 164}};

struct Plant {
    double growth = 0;  // 0 seedling to 5 ripe
    bool withered = false;
};

// Interpolates between the stage heights: growth 2.5 gives 74 + 16 x 0.5 = 82. The cap at 4 lets
// growth 5 use the last pair and land on 116 without reading past the array. Growth has to stay
// within 0 to 5.
double heightOf(double growth) {
    constexpr double kHeights[] = {26, 52, 74, 90, 104, 116};
    int stage = std::min(4, static_cast<int>(growth));
    return kHeights[stage] + (kHeights[stage + 1] - kHeights[stage]) * (growth - stage);
}

void leaf(Canvas& c, Point at, double length, double turn, bool withered) {
    c.at(at.x, at.y, length / 50, turn, [&] {
        Ink green = withered ? ink(0xB8A05A) : ink(0x7FB550);
        // The canvas is scaled by length / 50, which would scale the pen too, so the pen is
        // divided by the same factor. From length 31.25 up the outline is a steady 2.6; below that
        // the cap of 1.6 lets it get thinner, to about 1.4 at length 17.
        double pen = 2.6 * std::min(1.6, 50 / length);
        Shape blade = blob({{0, 2}, {-15, -10}, {-19, -26}, {-9, -42}, {0, -52}, {9, -42}, {19, -26}, {15, -10}});
        c.body(blade, Fill::downwards(blade, lighter(green, 0.2), darker(green, 0.1)),
               {.line = pen, .light = 0.25, .depth = 3});
        c.draw(line({{0, 0}, {0, -42}}), faded(palette::outline, 0.4), pen * 0.7);
        for (double y : {-12.0, -24.0, -34.0}) {
            for (double side : {-1.0, 1.0})
                c.draw(line({{0, y}, {side * 10, y - 7}}), faded(palette::outline, 0.3), pen * 0.55);
        }
    });
}

void hanging(Canvas& c, Point at, double size, Ink skin, double length = 44) {
    c.at(at.x, at.y, size, 0, [&] {
        c.draw(curve({{0, -8}, {2, -2}, {0, 5}}), palette::outline, 6);
        c.draw(curve({{0, -8}, {2, -2}, {0, 5}}), palette::leaf, 3);
        Shape fruit = blob(
            {{0, 4}, {10, 10}, {14, length * 0.7}, {9, length + 2}, {-9, length + 2}, {-14, length * 0.7}, {-10, 10}});
        c.body(fruit, skin, {.line = 2.8, .light = 0.2, .depth = 4});
        c.gloss(-6, length * 0.55, 5, 15, 8, 0.65);
        c.body(polygon({{-10, 5}, {0, 0}, {10, 5}, {8, 15}, {3, 10}, {0, 18}, {-4, 10}, {-8, 15}}, 2), palette::leaf,
               {.line = 2.2, .depth = 1.5});
    });
}

void flower(Canvas& c, Point at, double size, double open) {
    c.at(at.x, at.y, size, 0, [&] {
        // Below 0.5 the closed bud is the whole drawing. There is nothing in between, and plant
        // passes just 0 or 1.
        if (open < 0.5) return c.body(drop(0, 0, 11, 17), ink(0xB98AD0), {.line = 2.4, .depth = 2});
        for (int i = 0; i < 5; ++i) {
            Point petal = around(0, 0, 7, i * 72.0);
            c.body(ellipse(petal.x, petal.y, 5.5, 7).turned(i * 72.0), ink(0xA875C8), {.line = 2.2, .depth = 1.5});
        }
        c.body(circle(0, 0, 4), palette::gold, {.line = 1.8, .depth = 1});
    });
}

void plant(Canvas& c, const Plant& p) {
    double height = heightOf(p.growth), sag = p.withered ? 26 : 0;
    // Gives a point on the stem, share 0 at the soil and 1 at the tip. Trunk, leaves and branches
    // take their places from it, so they stay attached when the plant bends. Withering cuts the
    // height to 86% and pushes the tip 26 to the right; the square of share keeps the base almost
    // still.
    auto stem = [&](double share) {
        double bend = std::sin(share * 3) * 5 * std::min(1.0, p.growth);
        return Point{kEarth.x + bend + sag * share * share, kEarth.y - height * share * (p.withered ? 0.86 : 1)};
    };
    Ink green = p.withered ? ink(0xA08E50) : ink(0x5E9A4E);
    double thick = 3.5 + p.growth * 1.1;
    Shape trunk = curve({{kEarth.x, kEarth.y + 8}, stem(0.33), stem(0.66), stem(0.96)});
    c.draw(trunk, palette::outline, thick + 5);
    c.draw(trunk, green, thick);
    auto branch = [&](Point from, Point to) {
        c.draw(curve({from, {(from.x + to.x) / 2, std::min(from.y, to.y) - 4}, to}), palette::outline, 7);
        c.draw(curve({from, {(from.x + to.x) / 2, std::min(from.y, to.y) - 4}, to}), green, 3.4);
    };
    // Growth comes in thirds and 0.34 is just over one, so a new pair shows one picture before its
    // stage: growth 1.667 gives 1 + 2 = 3 pairs. The cap of 4 limits the plant to five.
    int pairs = 1 + static_cast<int>(std::min(4.0, p.growth + 0.34));
    for (int i = 0; i < pairs; ++i) {
        double share = p.growth < 1 ? 0.9 : 0.22 + 0.7 * i / std::max(1, pairs - 1);
        double length = std::min(58.0, 17 + p.growth * 12) * (1 - 0.22 * i / std::max(1, pairs));
        for (double side : {-1.0, 1.0}) {
            // At 82 the lowest leaves lie almost flat, and each pair above stands 9 steeper. 138
            // is past the horizontal, so withered leaves hang.
            double turn = side * (p.withered ? 138 : 82 - 9 * i);
            Point at = stem(std::max(0.1, share - (side > 0 ? 0.06 : 0)));
            leaf(c, at, length, turn, p.withered);
        }
    }
    if (p.growth >= 1) leaf(c, stem(0.95), std::min(44.0, 18 + p.growth * 7), p.withered ? 120 : 4, p.withered);
    // Buds, flowers, then fruits, where the ripe ones will hang.
    double scale = height / heightOf(5);
    for (int i = 0; i < 4; ++i) {
        // A ripe plant has scale 1, which puts these points exactly on kStalks. At growth 2 the
        // scale is 74 / 116 = 0.64, and the first point moves from (74, 200) to about (85, 225).
        Point at{kEarth.x + (kStalks[i].x - kEarth.x) * (0.45 + 0.55 * scale),
                 kEarth.y - (kEarth.y - kStalks[i].y) * scale};
        if (p.withered) at = {at.x + sag * 0.4, at.y + 10};
        // The limits lie just under the two-thirds pictures: on a healthy plant buds start at
        // growth 1.667, open at 2.667 and give way to fruit at 3.667.
        if (p.growth < 1.6) continue;
        branch(stem(std::min(0.9, (kEarth.y - at.y) / height * 0.86)), {at.x, at.y - 6});
        // From 4.9 on neither case applies and just the branches remain. stages and picked hang
        // the ripe fruits themselves, which lets picked show the same plant bare.
        if (p.growth < 3.6)
            flower(c, at, p.withered ? 0.7 : 0.95, p.growth >= 2.6 && !p.withered ? 1 : 0);
        else if (p.growth < 4.9)
            hanging(c, at, 0.4 + (p.growth - 3.6) * 0.32,
                    p.withered ? ink(0xA09A5A) : mixed(ink(0x9CC86A), ink(0x6A3F8A), std::max(0.0, p.growth - 4.1)));
    }
}
}  // namespace

static const Painter pot("Interior Sprites", "Eggplant/pot", [](Canvas& c, const Picture&) {
    c.fill(ellipse(133, 356, 58, 6), faded(palette::outline, 0.35));
    Shape body = polygon({{80, 286}, {180, 286}, {166, 358}, {94, 358}}, 6);
    c.body(body, Fill::downwards(body, ink(0xD07A4E), ink(0xB9623E)), {.line = 3.4, .depth = 6});
    c.body(box(71, 266, 118, 24, 7), ink(0xDE9060), {.line = 3.4, .depth = 5});
    c.body(ellipse(130, 270, 50, 7), ink(0x6A4030), {.line = 2.8, .shade = 0, .light = 0});
    c.draw(curve({{92, 314}, {104, 322}, {117, 314}, {130, 322}, {143, 314}, {156, 322}, {168, 314}}),
           faded(palette::cream, 0.8), 3.4);
});

// "eggplant_02" is stage 2, "eggplant_02_01" a third of the way to stage 3, "eggplant_02_withered" stage 2 withered.
static const Painter stages("Interior Sprites", "Eggplant/eggplant_0*", [](Canvas& c, const Picture& p) {
    const std::string& name = p.name;
    double growth = name[std::string("Eggplant/eggplant_0").size()] - '0';
    // A withered name is longer than a plain one too, so it has to be ruled out before the length
    // is taken as a sign of a second number.
    bool withered = p.nameHas("withered"),
         between = !withered && name.size() > std::string("Eggplant/eggplant_00").size();
    plant(c, {between ? growth + p.step() / 3.0 : growth, withered});
    if (growth == 5)
        for (const Point& stalk : kStalks) hanging(c, stalk, 1.04, palette::purple);
});

static const Painter picked("Interior Sprites", "Eggplant/eggplant_full_0?", [](Canvas& c, const Picture& p) {
    // Step 0 is the ripe plant without fruit. The other steps are one fruit each, at the place and
    // size that stages uses, so that they line up with its picture. kStalks has four entries, so
    // those steps must run from 1 to 4.
    if (p.step() == 0) return plant(c, {5, false});
    hanging(c, kStalks[p.step() - 1], 1.04, palette::purple);
});

static const Painter shine("Interior Sprites", "Eggplant/glow", [](Canvas& c, const Picture&) {
    c.at(150, 190, 1, 1.27, 0, [&] {
        // The stretch of 1.27 makes the disc an upright oval, 148 by 188 from its centre. The
        // gradient reaches zero at the disc's own radius, so no edge shows; change both numbers
        // together.
        c.fill(circle(0, 0, 148),
               Fill::round({0, 0}, 148,
                           {faded(ink(0xFFE98A), 0.85), faded(ink(0xFFD24A), 0.35), faded(ink(0xFFD24A), 0)}));
    });
});

static const Painter ready("Interior Sprites", "Eggplant/icon_ready", [](Canvas& c, const Picture&) {
    c.body(star(35, 37, 33, 17), palette::gold, {.line = 3.4, .depth = 4});
    tick(c, 35, 38, 30);
});

static const Painter thirsty("Interior Sprites", "Eggplant/icon_water", [](Canvas& c, const Picture&) {
    c.body(circle(32, 37, 29), palette::cream, {.line = 3.4, .depth = 3});
    c.draw(circle(32, 37, 24), ink(0x6FB4E0), 3);
    c.body(drop(32, 34, 26, 38), ink(0x4FA0DC), {.line = 3, .depth = 4});
    c.gloss(26, 40, 5, 11, 12, 0.8);
});

// The water runs from the can's spout into the pot in an arc.
static const Painter stream("Interior Sprites", "Eggplant/water_stream_0?", [](Canvas& c, const Picture& p) {
    const double shift = p.step() * 9;
    // The square root bends the path into a falling arc, fast sideways at first and then mostly
    // down: from (134, 110) through (101, 130.5) at way 0.25 to (68, 192).
    auto fallen = [](double way) { return Point{134 - 66 * std::sqrt(way), 110 + 82 * way}; };
    for (double side : {-7.0, 0.0, 7.0}) {
        std::vector<Point> points;
        for (double way = 0; way <= 1; way += 0.0625) {
            const Point at = fallen(way);
            // The outer strands start 3.5 from the middle one and end 10.5 away from it. One step
            // moves the ripple on by 2 radians.
            points.push_back({at.x + side * (0.5 + way) + 1.6 * std::sin((at.y + shift * 2) / 9), at.y});
        }
        c.draw(curve(points), ink(0x4FA0DC), 5);
        c.draw(curve(points), ink(0xB8E4F8), 2.4);
    }
    for (int i = 0; i < 7; ++i) {
        // The remainder keeps the drops between y 190 and 201 while shift moves them: drop 3 at
        // step 1 has 15 + 9 = 24, which leaves 2, so y is 192.
        const double x = 48 + i * 6.4, y = 190 + std::fmod(i * 5 + shift, 11.0);
        c.body(circle(x, y, 2.8), ink(0x9AD4F2), {.line = 1.3, .shade = 0, .light = 0, .outline = ink(0x3F7FB8)});
    }
});

static const Painter can("Interior Sprites", "Eggplant/watering_can", [](Canvas& c, const Picture&) {
    Ink green = ink(0x5FA85A);
    Shape handle = curve({{78, 34}, {106, 28}, {112, 56}, {96, 78}});
    c.draw(handle, palette::outline, 13);
    c.draw(handle, green, 7);
    Shape spout = polygon({{48, 62}, {50, 80}, {14, 34}, {20, 27}}, 2);
    c.body(spout, green, {.line = 3.2, .depth = 3});
    c.body(polygon({{4, 34}, {22, 16}, {27, 26}, {14, 39}}, 3), lighter(green, 0.2), {.line = 3, .depth = 2});
    Shape body = polygon({{48, 40}, {94, 40}, {98, 94}, {44, 94}}, 8);
    // Painted after the spout, so that the body covers the spout's wide end.
    c.body(body, green, {.line = 3.4, .depth = 6});
    c.draw(line({{46, 56}, {96, 56}}), faded(palette::outline, 0.4), 2.6);
    c.body(ellipse(71, 40, 23, 7), ink(0x3F7A4A), {.line = 3, .shade = 0, .light = 0});
    c.body(heart(71, 74, 18, 16), palette::cream, {.line = 2.2, .depth = 1.5});
});

}  // namespace art
