// The conveyor oven from above. Frame and belt lie below the pizzas, the oven's body over them: through its window, the
// player watches them bake. The golden oven and the castle's have the same outline as the plain one.
#include <cmath>

#include "Motifs/Materials.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
// The oven's edges and its middle, from the left. Heights count from the lower edge, as in frames.tsv: the belt lies
// between 153 and 583.
constexpr double kLeft = 426, kRight = 1008, kMiddle = 717;
constexpr Ink kGold = ink(0xF2B632);

// The three ovens differ in these inks and share the shell's outline, so the belt and the pizzas
// below fit them alike. Values are given by position, so the order of the fields matters.
struct OvenInks {
    Ink shell, roof, trim, metal;
};
constexpr OvenInks kRedOven{ink(0xD23B35), ink(0xE4564A), ink(0xFFE3B8), palette::steel};
constexpr OvenInks kGoldOven{ink(0xE9A62B), ink(0xF8C84A), ink(0xFFF3C4), kGold};
constexpr OvenInks kStoneOven{ink(0x4A4152), ink(0x5E5468), ink(0x9A6BC0), ink(0x6B6474)};

void window(Canvas& c, const OvenInks& inks, const Shape& frame, const Shape& glass) {
    metal(c, frame, inks.metal, {.depth = 5});
    // This cuts through the shell and the frame drawn so far, so the pizzas below show. Whatever
    // was drawn in this spot before is lost; tint, reflections and edge must follow.
    c.clear(glass);
    c.fill(glass, Fill::downwards(glass, faded(ink(0xFF9A3C), 0.16), faded(ink(0xFF7A2A), 0.34)));
    c.inside(glass, [&] {
        for (double x : {520.0, 600.0, 820.0}) {
            c.fill(
                polygon({{x + 60, glass.top()}, {x + 90, glass.top()}, {x, glass.bottom()}, {x - 30, glass.bottom()}}),
                faded(palette::white, 0.16));
        }
        // The clip keeps the inner half of the stroke: a shadow 7 wide along the edge.
        c.draw(glass, faded(palette::black, 0.5), 14);
    });
    c.draw(glass, palette::outline, 3);
}

// Where the belt goes in and out: a dark mouth with a fringe that keeps the heat.
void mouth(Canvas& c, double x, bool right) {
    // The slot spans heights 588 to 148, 5 more than the belt at both ends.
    Shape slot = box(x, c.up(588), 30, 440, 8);
    c.body(slot, ink(0x3B2A30), {.light = 0});
    for (int i = 0; i < 14; ++i) {
        // The flaps sit towards the oven's outer edge, so a right mouth shifts them by 12 rather
        // than 2. Fourteen at 30.4 apart reach from height 580 down to about 157, inside the slot.
        c.body(box(right ? x + 12 : x + 2, c.up(580) + i * 30.4, 16, 28, 4), ink(0x6B5158), {.line = 1.6, .depth = 2});
    }
}

void ovenBody(Canvas& c, const OvenInks& inks, bool stone) {
    // Parts go from the back to the front. Foot and chimney are drawn longer than they look: the
    // shell, from 652 down to 42, covers the foot above 42 and the chimney below 652.
    Shape foot = box(kLeft + 26, c.up(96), kRight - kLeft - 52, 92, 10);
    c.shadow(foot, 0, 4, 6, 0.35);
    c.body(foot, darker(inks.shell, 0.35), {});
    // Chimney at the back.
    Shape pipe = box(kMiddle - 56, c.up(716), 112, 90, 12);
    metal(c, pipe, inks.metal);
    c.body(ellipse(kMiddle, c.up(694), 42, 15), ink(0x3B2A30), {.light = 0});
    c.fill(ellipse(kMiddle, c.up(690), 28, 8), ink(0x241820));

    Shape shell = box(kLeft, c.up(652), kRight - kLeft, 610, 44);
    stone ? bricks(c, shell, 92, 54, inks.roof, inks.shell, {.line = 4, .depth = 12})
          : c.body(shell, Fill::downwards(shell, inks.roof, inks.shell), {.line = 4, .depth = 12});
    mouth(c, kLeft + 3, false);
    // The mouth is 30 wide, so 33 leaves 3 to the right edge, like the 3 on the left.
    mouth(c, kRight - 33, true);
    // The roof's edge, above the front.
    double edge = c.up(262);
    c.fill(box(kLeft + 36, edge, kRight - kLeft - 72, 7), faded(palette::outline, 0.55));
    c.fill(box(kLeft + 36, edge + 7, kRight - kLeft - 72, 4), faded(inks.trim, 0.55));
    // The frame stands out 18 beyond the glass on all four sides: heights 606 to 366 against 588
    // to 384. The screws sit in this border, 12 from its outer edge, and have to come after
    // window(), which paints the frame.
    Shape frame = box(kLeft + 56, c.up(606), kRight - kLeft - 112, 240, 26);
    window(c, inks, frame, box(kLeft + 74, c.up(588), kRight - kLeft - 148, 204, 16));
    for (double x : {kLeft + 68, kRight - 68}) {
        for (double up : {594.0, 378.0}) screw(c, x, c.up(up), 6, inks.metal);
    }
}

void ovenFront(Canvas& c, const OvenInks& inks) {
    Shape front = box(kLeft + 52, c.up(236), kRight - kLeft - 104, 178, 18);
    c.body(front, mixed(inks.shell, inks.trim, 0.14), {.line = 3, .depth = 6});
    // Slots for the warm air, on both sides of the button that the game adds.
    for (int i = 0; i < 5; ++i) {
        // Left slots span 508 to 628, right ones 806 to 926, mirrored around kMiddle. That leaves
        // 178 free for the button.
        for (double x : {kLeft + 82, kRight - 82 - 120}) {
            c.fill(box(x, c.up(214) + i * 18, 120, 8, 4), faded(ink(0x3B1A20), 0.75));
            c.fill(box(x, c.up(214) + i * 18 + 8, 120, 3, 1.5), faded(inks.trim, 0.4));
        }
    }
}

void conveyor(Canvas& c, Ink base) {
    // Only the right half: the game mirrors it.
    double right = 1408, middle = 720;
    // Side, bed and belt begin 60 left of the middle, and the clip cuts them there. Their rounded
    // corners and end lines fall away, so the mirrored half joins without a seam.
    c.inside(box(middle, 0, 720, 720), [&] {
        Shape legs = box(1240, c.up(70), 70, 66, 8);
        c.shadow(legs, 0, 3, 4, 0.35);
        metal(c, legs, darker(base, 0.3));
        Shape side = box(middle - 60, c.up(156), right - middle + 60, 96, 14);
        metal(c, side, mixed(base, ink(0x4A4260), 0.25), {.line = 4, .depth = 6});
        Shape bed = box(middle - 60, c.up(624), right - middle + 60, 512, 20);
        metal(c, bed, base, {.line = 4, .depth = 8});
        c.fill(box(middle - 60, c.up(583), right - middle + 60, 430), ink(0x43383F));
        for (double up : {583.0, 153.0}) c.draw(line({{middle, c.up(up)}, {right - 2, c.up(up)}}), palette::outline, 3);
        for (int i = 0; i < 5; ++i) {
            // Screws at 1040 to 1376 lie right of the oven's edge at 1008, where its body doesn't
            // cover them.
            screw(c, 1040 + i * 84, c.up(604), 6, base);
            screw(c, 1040 + i * 84, c.up(100), 8, base);
        }
    });
}

void beltBar(Canvas& c, Ink base) {
    double width = c.width(), height = c.height();
    // Narrow bars need a smaller radius: 12 wide gives 4, from 18 on it stays 6.
    Shape bar = box(1.2, 1, width - 2.4, height - 2, std::min(6.0, width / 3));
    c.body(bar,
           Fill::along({0, 0}, {width, 0},
                       {mixed(base, palette::white, 0.2), mixed(base, palette::white, 0.65), base,
                        mixed(base, ink(0x3A3450), 0.35)}),
           {.line = 2.2, .shade = 0, .light = 0, .outline = mixed(palette::outline, base, 0.2)});
    // Bars narrower than 20 go without the holes at their ends.
    if (width < 20) return;
    for (double y : {14.0, height - 14}) c.fill(circle(width / 2, y, 3), faded(palette::outline, 0.55));
}

void bumpers(Canvas& c, Ink base) {
    // The second bumper, 26 wide, starts 30 before the right edge and so keeps the same margin of
    // 4. Both reach from height 596 to 140, 13 beyond the belt at both ends.
    for (double x : {4.0, c.width() - 30}) {
        Shape bumper = box(x, c.up(596), 26, 456, 12);
        c.body(bumper, Fill::along({x, 0}, {x + 26, 0}, {lighter(base, 0.3), base, darker(base, 0.3)}), {.depth = 4});
        for (int i = 0; i < 9; ++i)
            c.draw(line({{x + 6, c.up(560) + i * 48}, {x + 20, c.up(560) + i * 48}}), faded(palette::outline, 0.5), 3);
    }
}

void plate(Canvas& c, Ink base) {
    metal(c, circle(55, 55, 52), base, {.depth = 6});
    c.draw(circle(55, 55, 40), faded(palette::outline, 0.35), 2.5);
    for (int i = 0; i < 4; ++i) {
        Point at = around(55, 55, 36, 45 + i * 90);
        screw(c, at.x, at.y, 6.5, base);
    }
}

void gauge(Canvas& c, Ink frame, Ink inside) {
    Shape all = box(2, 2, 396, 52, 14);
    metal(c, all, frame, {.depth = 4});
    c.body(box(10, 8, 380, 40, 9), inside, {.line = 2.4, .shade = 0, .light = 0});
    // Slots are 31 wide and 37.2 from middle to middle. The first starts at 17.5 and the last ends
    // at 383.3, which nearly centres the row in the inner box, 10 to 390.
    for (int i = 0; i < 10; ++i) c.fill(box(33 + i * 37.2 - 15.5, 12, 31, 32, 6), faded(palette::black, 0.45));
}

void lamps(Canvas& c, int lit) {
    // Two rows of lamps on each side of the button.
    for (int row = 0; row < 2; ++row) {
        for (int i = 0; i < 8; ++i) {
            double x = i < 4 ? 22 + i * 46 : 320 + (i - 4) * 46;
            // lit is 0 or 1 and picks the lamps whose column and row add up to that parity, 8 of
            // 16. Swapping it changes each lamp, which makes the two pictures blink; another value
            // would light none.
            bulb(c, x + row * 3, 7.5 + row * 13.5, 5, (i + row) % 2 == lit ? ink(0xFFE04A) : ink(0xFF8A3C),
                 (i + row) % 2 == lit);
        }
    }
}
}  // namespace

static const Painter top("Kitchen Sprites", "Oven_Top", [](Canvas& c, const Picture&) {
    ovenBody(c, kRedOven, false);
    ovenFront(c, kRedOven);
});
static const Painter goldTop("Kitchen Sprites", "goldoven_top", [](Canvas& c, const Picture&) {
    ovenBody(c, kGoldOven, false);
    ovenFront(c, kGoldOven);
    for (double x : {480.0, 954.0}) {
        c.fill(star(x, c.up(320), 20, 8), palette::white);
        c.draw(star(x, c.up(320), 20, 8), palette::outline, 2.5);
    }
});

static const Painter stoneTop("Kitchen Sprites", "halloween_oven_body", [](Canvas& c, const Picture&) {
    ovenBody(c, kStoneOven, true);
    auto skull = [&](double x, double y, double size) {
        c.at(x, y, size, 0, [&] {
            Shape head =
                blob({{0, -26}, {22, -16}, {22, 6}, {13, 14}, {12, 26}, {-12, 26}, {-13, 14}, {-22, 6}, {-22, -16}});
            c.body(head, ink(0xB9AEBB), {.depth = 4});
            for (double side : {-1.0, 1.0}) c.fill(ellipse(side * 9, -1, 6.5, 7.5), palette::outline);
            c.fill(polygon({{0, 7}, {3.5, 13}, {-3.5, 13}}), palette::outline);
            for (double at : {-5.0, 0.0, 5.0}) c.draw(line({{at, 18}, {at, 25}}), palette::outline, 2);
        });
    };
    // Ten to the right of kMiddle, the large skull stands between the two dials, whose middle is
    // 727.5.
    skull(kMiddle + 10, c.up(306), 1.15);
    skull(kLeft + 84, c.up(306), 0.9);
    skull(kRight - 84, c.up(306), 0.9);
    for (double x : {653.0, 802.0}) {
        c.body(circle(x, c.up(123), 51), ink(0x7C7286), {.line = 4, .depth = 5});
        c.body(circle(x, c.up(123), 43), ink(0xF2E3C4), {.line = 2.5, .light = 0, .depth = 4});
        // Nine marks run clockwise from -120 to 120 degrees and leave the bottom open. The last
        // two, i = 3 and 4, at 90 and 120, are red.
        for (int i = -4; i <= 4; ++i) {
            c.draw(line({around(x, c.up(123), 31, i * 30), around(x, c.up(123), 38, i * 30)}),
                   i > 2 ? palette::alert : palette::outline, 3);
        }
        c.fill(circle(x, c.up(123), 6), palette::outline);
    }
});

static const Painter stoneGlass("Kitchen Sprites", "halloween_oven_glass", [](Canvas& c, const Picture&) {
    for (double x : {653.0, 802.0}) {
        // The centres match the dials of the stone oven, and 42 stays inside their face of 43.
        // Move one and the other has to follow.
        c.fill(circle(x, c.up(123), 42), faded(palette::white, 0.1));
        c.draw(arc(x, c.up(123), 34, -70, -15), faded(palette::white, 0.75), 6);
        c.draw(arc(x, c.up(123), 34, 120, 150), faded(palette::white, 0.35), 4);
    }
});

static const Painter stoneNeedle("Kitchen Sprites", "halloween_oven_arrow", [](Canvas& c, const Picture&) {
    // From the hub at 6, 38 the tip is 36 away, which reaches into the dial's marks between 31 and
    // 38.
    c.body(polygon({{6, 2}, {9.5, 40}, {8.5, 58}, {3.5, 58}, {2.5, 40}}, 2), palette::alert,
           {.line = 1.8, .depth = 1.5});
    c.fill(circle(6, 38, 4), palette::outline);
});

static const Painter frame("Kitchen Sprites", "Oven_Bottom",
                           [](Canvas& c, const Picture&) { conveyor(c, palette::steel); });
static const Painter goldFrame("Kitchen Sprites", "goldoven_bottom",
                               [](Canvas& c, const Picture&) { conveyor(c, kGold); });
static const Painter bars("Kitchen Sprites", "Oven_Belt_Bar*",
                          [](Canvas& c, const Picture&) { beltBar(c, ink(0xA9B0BC)); });
static const Painter goldBars("Kitchen Sprites", "gold*_beltbar*",
                              [](Canvas& c, const Picture&) { beltBar(c, kGold); });
static const Painter stoppers("Kitchen Sprites", "Oven_Stopper",
                              [](Canvas& c, const Picture&) { bumpers(c, ink(0x6B5158)); });
static const Painter goldStoppers("Kitchen Sprites", "goldoven_Stopper",
                                  [](Canvas& c, const Picture&) { bumpers(c, kGold); });
static const Painter plates("Kitchen Sprites", "oven_plate",
                            [](Canvas& c, const Picture&) { plate(c, palette::steel); });
static const Painter goldPlates("Kitchen Sprites", "goldoven_plate",
                                [](Canvas& c, const Picture&) { plate(c, kGold); });
static const Painter blink("Kitchen Sprites", "goldoven_blink0?",
                           [](Canvas& c, const Picture& p) { lamps(c, p.step() - 1); });
static const Painter meter("Kitchen Sprites", "ovenmeter_base",
                           [](Canvas& c, const Picture&) { gauge(c, palette::steel, ink(0x4A3A40)); });
static const Painter goldMeter("Kitchen Sprites", "ovenmeter_goldbase",
                               [](Canvas& c, const Picture&) { gauge(c, kGold, ink(0x5A3A28)); });

static const Painter healthBar("Kitchen Sprites", "ovenmeter_healthbar", [](Canvas& c, const Picture&) {
    c.body(box(1, 1, 29, 34, 6), palette::white, {.line = 0, .shade = 0.3, .light = 0, .depth = 5});
});

static const Painter oil("Kitchen Sprites", "oiled_bar", [](Canvas& c, const Picture&) {
    Shape bar = box(3, 3, 374, 34, 12);
    c.body(bar, Fill::downwards(bar, ink(0xFFD24A), ink(0xF07A1E)), {.depth = 5});
    c.fill(box(14, 8, 350, 7, 3.5), faded(palette::white, 0.6));
    for (int i = 0; i < 5; ++i) c.body(drop(45 + i * 72, 22, 15, 22), ink(0xFFE98A), {.line = 2, .depth = 2});
});

// A spark grows out of the left edge, forks and fades.
static const Painter bolts("Kitchen Sprites", "Bolts/Bolt?_0?", [](Canvas& c, const Picture& p) {
    double width = c.width(), height = c.height(), middle = height / 2;
    constexpr double kReach[] = {0.4, 0.8, 1, 0.9, 0.6}, kStrength[] = {0.9, 1, 1, 0.8, 0.45};
    int step = p.step() - 1;
    // name[10] is the character for the first ? in the pattern, after the ten of Bolts/Bolt. Times
    // 7 plus a step from 0 to 4 gives each picture its own seed, so the spark flickers into a new
    // shape.
    Dice dice(static_cast<unsigned>(p.name[10]) * 7 + static_cast<unsigned>(step));
    double thick = height / 16;
    auto ray = [&](Point from, double length, double spread) {
        std::vector<Point> points{from};
        // Longer rays get more bends: a length of 100 gives 3 + 2 = 5. The bends go to alternate
        // sides by at least 0.4 of the spread, which keeps the zigzag clear.
        int joints = 3 + static_cast<int>(length / 34);
        for (int i = 1; i <= joints; ++i) {
            points.push_back({from.x + length * i / joints, from.y + (i % 2 ? 1 : -1) * dice.between(0.4, 1) * spread});
        }
        // The same line is drawn three times, wide and faint at the bottom, thin and white on top,
        // which makes it glow.
        c.draw(line(points), faded(ink(0x4F8FFF), 0.35 * kStrength[step]), thick * 3.4);
        c.draw(line(points), faded(ink(0x8FD0FF), kStrength[step]), thick * 1.7);
        c.draw(line(points), faded(palette::white, kStrength[step]), thick * 0.8);
        // The middle point goes back to the caller, so a branch can start on the ray.
        return points[points.size() / 2];
    };
    double reach = (width - 10) * kReach[step];
    Point fork = ray({3, middle}, reach, height * 0.2);
    ray(fork, reach * 0.4, height * 0.3);
    // The first and the last picture do without this third branch, so the spark is fullest in
    // between.
    if (step > 0 && step < 4) ray({fork.x * 0.6, middle}, reach * 0.35, height * 0.34);
});

}  // namespace art
