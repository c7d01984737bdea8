// The pizza on the table: dough, layers, pieces, cuts. The game lays these over each other (crust, then sauce and
// cheese at 0.9 of their size, then pieces) and turns each to any angle.
#include <cmath>

#include "Motifs/Dough.h"
#include "Motifs/Toppings.h"
#include "Workshop/Painter.h"

namespace art {

namespace {
void inMiddle(Canvas& c, const std::function<void()>& call) {
    c.at(c.width() / 2, c.height() / 2, 1, 0, call);
}

}  // namespace

static const Painter crusts("Pizza", "Pizza_*_Crust", [](Canvas& c, const Picture& p) {
    Baked baked = p.nameHas("Uncooked") ? Baked::Raw : p.nameHas("Welldone") ? Baked::WellDone : Baked::Cooked;
    inMiddle(c, [&] { crust(c, p.nameHas("wheat"), baked); });
});

static const Painter sauces("Pizza", "Pizza_*_Sauce", [](Canvas& c, const Picture& p) {
    inMiddle(c, [&] { sauce(c, !p.nameHas("Uncooked")); });
});

static const Painter cheeses("Pizza", "Pizza_*_Cheese", [](Canvas& c, const Picture& p) {
    inMiddle(c, [&] { cheese(c, !p.nameHas("Uncooked")); });
});

// The shapes of the dabs that uncover the layer of sauce or cheese. A dab of cheese reaches a little farther, or
// slivers of red sauce would show all around the pizza.
static const Painter sauceBrush("Pizza", "Sauce_Brush", [](Canvas& c, const Picture&) {
    inMiddle(c, [&] {
        c.fill(sauceDab(39, 9), palette::white);
        c.fill(circle(30, -20, 5), palette::white);
        c.fill(circle(-24, 27, 4), palette::white);
    });
});

static const Painter cheeseBrush("Pizza", "Cheese_Brush", [](Canvas& c, const Picture&) {
    inMiddle(c, [&] {
        c.fill(sauceDab(42, 4), palette::white);
        // Single shreds along the edge.
        Dice dice(8);
        for (int i = 0; i < 34; ++i) {
            double turn = i * 360 / 34.0, out = dice.between(36, 41), lean = dice.between(30, 150);
            Point at = around(0, 0, out, turn);
            Point one = around(at.x, at.y, 4.5, turn + lean), two = around(at.x, at.y, 4.5, turn + lean + 180);
            c.draw(line({one, two}), palette::white, 4.5);
        }
    });
});

static const Painter pieces("Pizza", "Toppings/*", [](Canvas& c, const Picture& p) {
    const size_t code = p.name.find('/') + 1;
    inMiddle(c, [&] { topping(c, p.name.substr(code, p.name.size() - 1 - code), p.step()); });
});

static const Painter cutter("Pizza", "Cutter", [](Canvas& c, const Picture&) {
    // The game turns the cutter about the point 12, 55, near the wheel's edge.
    Shape handle = polygon({{72, 40}, {140, 22}, {148, 34}, {144, 44}, {78, 60}}, 8);
    c.body(handle, Fill::along({90, 30}, {95, 58}, {palette::woodLight, palette::wood, palette::woodDark}), {});
    c.draw(line({{92, 44}, {132, 33}}), faded(palette::woodDark, 0.6), 2.5);
    c.body(polygon({{36, 46}, {78, 37}, {82, 58}, {42, 62}}, 4), palette::steelDark, {});
    Shape wheel = circle(34, 55, 31);
    c.body(wheel, Fill::along({10, 30}, {60, 80}, {palette::white, palette::steelLight, palette::steel}), {.depth = 4});
    c.draw(circle(34, 55, 25), faded(palette::steelDark, 0.6), 2);
    c.body(circle(34, 55, 7), palette::tomato, {.line = 2.5});
    c.gloss(24, 39, 20, 7, -38, 0.9);
});

static const Painter cuttingGuide("Pizza", "Cutting_Guide_??", [](Canvas& c, const Picture& p) {
    double end = 4 + (c.width() - 8) * p.step() / 10, y = c.height() / 2;
    c.inside(box(0, 0, end, c.height()), [&] {
        for (double x = 8; x < c.width() - 8; x += 24) {
            // The game shows the guide half transparent, so it needs a dark rim to stand out from the cheese.
            c.draw(line({{x, y}, {x + 9, y}}), palette::outline, 11);
            c.draw(line({{x, y}, {x + 9, y}}), palette::white, 5.5);
        }
    });
});

static const Painter cut("Pizza", "Cutting_shadow", [](Canvas& c, const Picture&) {
    double y = c.height() / 2, end = c.width() - 3;
    Shape gap = blob({{3, y},
                      {90, y - 2.6},
                      {190, y - 2.2},
                      {290, y - 2.8},
                      {end, y},
                      {290, y + 2.4},
                      {190, y + 2.8},
                      {90, y + 2.2}});
    c.draw(gap, faded(ink(0x5A2018), 0.35), 4);
    c.fill(gap, faded(ink(0x4A1A16), 0.85));
    c.draw(line({{20, y + 4}, {end - 20, y + 4}}), faded(ink(0xFFE9B8), 0.5), 1.4);
});

// Dark dashes with a light rim: white ones would look like shreds of cheese.
static void dashes(Canvas& c, const Shape& way, double width, double gap) {
    c.draw(way, faded(palette::white, 0.8), width + 3.6, {9, gap});
    c.draw(way, palette::outline, width, {9, gap});
}

static const Painter placeRay("Pizza", "cut_line", [](Canvas& c, const Picture&) {
    dashes(c, line({{4, 5}, {4, c.height() - 5}}), 2.4, 11);
});

static const Painter place("Pizza", "topping_place", [](Canvas& c, const Picture&) {
    c.fill(circle(30, 30, 25), faded(palette::white, 0.25));
    dashes(c, circle(30, 30, 25), 3, 10.6);
});

static const Painter fling("Pizza", "dough_*fling_??", [](Canvas& c, const Picture& p) {
    // The dough at each step: its size, its height compared with its width, its tilt, how far the edge flutters and how
    // high the dough flies. The last step is the raw crust itself.
    struct Step {
        double size, roundness, tilt, flutter, lift;
    };
    constexpr Step kSteps[] = {{0.42, 0.72, -12, 4, 10}, {0.55, 0.62, 18, 7, 30},  {0.78, 0.7, -15, 11, 40},
                               {1.02, 0.66, 10, 15, 34}, {1.05, 0.82, -6, 11, 16}, {1.06, 0.93, 0, 6, 0},
                               {0.97, 0.99, 0, 3, 0},    {1, 1, 0, 0, 0}};
    const Step& step = kSteps[p.step() - 1];
    bool wheat = p.nameHas("wheat");
    double high = 8 - p.step();
    if (high > 0) {
        double size = kPizzaRadius * step.size * 0.9;
        c.blurred(12, [&] {
            c.fill(ellipse(210, 222 + high * 5, size, size * step.roundness * 0.9), faded(palette::black, 0.2));
        });
    }
    c.at(210, 210 - step.lift, step.size, step.size * step.roundness, step.tilt, [&] {
        if (step.flutter == 0) return crust(c, wheat, Baked::Raw);
        // Clips the crust to a wavy outline, so that the edge seems to flutter.
        std::vector<Point> rim;
        for (int i = 0; i < 24; ++i) {
            double wave = std::sin(i * M_PI / 12 * 5 + p.step()) * step.flutter;
            rim.push_back(around(0, 0, 183 - step.flutter + wave, i * 15));
        }
        Shape edge = blob(rim);
        c.inside(edge, [&] { crust(c, wheat, Baked::Raw); });
        Ink tone = wheat ? ink(0xBE925C) : ink(0xE3C594);
        c.inside(edge, [&] {
            for (int i = 0; i < 5; ++i) {
                double turn = i * 72 + p.step() * 20;
                c.draw(curve({around(0, 0, 60, turn), around(0, 0, 110, turn + 12), around(0, 0, 172, turn + 8)}),
                       faded(tone, 0.6), 9);
            }
            c.draw(edge, wheat ? ink(0xEFD3A6) : ink(0xFFF9EA), 24);
        });
        c.draw(edge, mixed(wheat ? ink(0x8A5A3C) : ink(0xA87850), palette::outline, 0.5), 3 / step.size);
    });
});

}  // namespace art
