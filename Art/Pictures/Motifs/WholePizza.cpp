/*
 * Paints a whole pizza or a single slice round 0, 0 in a fixed design size, which c.at then scales
 * to the size asked for.
 */
#include "Motifs/WholePizza.h"

#include <cmath>

#include "Motifs/Toppings.h"

namespace art {

void wholePizza(Canvas& c, double radius, const std::string& code, int pieces) {
    c.at(0, 0, radius / 100, 0, [&] {
        // The width is divided by the later scaling, so the outline stays about 2.6 on the
        // picture: radius 50 gives 5.2, halved again by the scale. The limits take over below
        // radius 29 and above 86.
        double line = std::min(9.0, std::max(3.0, 260 / radius));
        c.body(circle(0, 0, 100 - line / 2),
               Fill::round({0, 0}, 100, {palette::crust, palette::crust, palette::crust, ink(0xF2C377), ink(0xC97F38)}),
               {.line = line, .depth = 8});
        c.fill(circle(0, 0, 81).wobbly(3, 2, 25), palette::tomato);
        Shape cheese = circle(0, 0, 76).wobbly(6, 5, 22);
        c.fill(cheese, Fill::round({-15, -20}, 110, {ink(0xFFE9A0), palette::cheese, ink(0xF4B545)}));
        for (int i = 0; i < pieces; ++i) {
            // The first piece lies in the middle and the others share a ring, 360 / 7 degrees
            // apart for 8 pieces. A single piece never reaches the division by zero.
            Point at = i == 0 ? Point{0, 0} : around(0, 0, 51, (i - 1) * 360.0 / (pieces - 1) + 12);
            c.at(at.x, at.y, 0.68, i * 70, [&] { topping(c, code, 1 + i % 3); });
        }
        c.gloss(-46, -60, 40, 13, -38, 0.4);
    });
}

void pizzaSlice(Canvas& c, double size) {
    c.at(0, 0, size / 110, 0, [&] {
        c.body(polygon({{-44, -38}, {44, -38}, {0, 54}}, 9),
               Fill::downwards(box(0, -40, 1, 94), ink(0xFFDF86), ink(0xF6BC4A)), {.line = 5, .depth = 6});
        Shape crust = curve({{-43, -38}, {0, -48}, {43, -38}});
        c.draw(crust, palette::outline, 23);
        c.draw(crust, palette::crust, 14);
        c.draw(crust.moved(-1, -3), ink(0xF7CB80), 4);
        for (Point at : {Point{-17, -15}, Point{17, -11}, Point{0, 18}}) {
            c.body(circle(at.x, at.y, 10), palette::tomato, {.line = 3.4, .depth = 3});
        }
    });
}

}  // namespace art
