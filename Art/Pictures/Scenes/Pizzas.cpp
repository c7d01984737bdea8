// Whole pizzas put together as in the game, raw and baked.
#include "Scenes/Pizzas.h"

#include "Workshop/Scene.h"

namespace art {

namespace {
// The code in topping is the start of a picture's name, to which showPizza() adds a number from 1
// to 3.
struct Kind {
    const char* topping;
    int pieces;
};
constexpr Kind kKinds[] = {{"pe", 12}, {"sg", 14}, {"mu", 12}, {"ol", 16},   {"on", 10}, {"bp", 12},
                           {"bn", 12}, {"pi", 13}, {"an", 9},  {"hm", 12},   {"bl", 9},  {"sh", 12},
                           {"co", 13}, {"ck", 12}, {"ep", 9},  {"heart", 11}};

// Shows the picture only where brush marks have fallen: 90 marks make up a stencil in one group,
// and the picture, drawn in a second group, is painted through the stencil's alpha. The square
// root spreads the marks evenly over the disc instead of crowding them in the middle: with a reach
// of 128, the first lies 9.5 from the centre and the last 127.6.
void layer(Canvas& c, const std::string& picture, const std::string& brush, double reach, unsigned seed) {
    cairo_push_group(c.pen());
    Dice dice(seed);
    for (int i = 0; i < 90; ++i) {
        Point at = around(0, 0, reach * std::sqrt((i + 0.5) / 90), i * 137.5);
        show(c, "Pizza", brush, at.x, at.y, {.anchorX = 0.5, .anchorY = 0.5, .turned = dice.next() * 360});
    }
    cairo_pattern_t* stencil = cairo_pop_group(c.pen());
    cairo_push_group(c.pen());
    show(c, "Pizza", picture, 0, 0, {.anchorX = 0.5, .anchorY = 0.5, .scale = 0.9});
    cairo_pop_group_to_source(c.pen());
    cairo_mask(c.pen(), stencil);
    cairo_pattern_destroy(stencil);
}
}  // namespace

void showPizza(Canvas& c, double x, double y, double scale, const std::string& baked, const std::string& topping,
               int pieces, bool wheat) {
    c.at(x, y, scale * 0.94, 0, [&] {
        // Welldone has a crust picture of its own but shares the Cooked sauce and cheese.
        std::string layers = baked == "Uncooked" ? "Uncooked" : "Cooked";
        show(c, "Pizza", std::string(wheat ? "Pizza_wheat_" : "Pizza_") + baked + "_Crust", 0, 0,
             {.anchorX = 0.5, .anchorY = 0.5});
        layer(c, "Pizza_" + layers + "_Sauce", "Sauce_Brush", 128, 3);
        layer(c, "Pizza_" + layers + "_Cheese", "Cheese_Brush", 122, 5);
        // Seeded by the number of pieces, so two toppings with equal counts get the same turns and
        // mirrorings.
        Dice dice(static_cast<unsigned>(pieces));
        for (int i = 0; i < pieces; ++i) {
            Point at = around(0, 0, 128 * std::sqrt((i + 0.4) / pieces), i * 137.5);
            show(c, "Pizza", "Toppings/" + topping + std::to_string(1 + i % 3), at.x, at.y,
                 {.anchorX = 0.5, .anchorY = 0.5, .turned = dice.next() * 360, .mirrored = dice.chance(0.5)});
        }
    });
}

static const Scene pizzas("pizzas", 1600, 1600, [](Canvas& c) {
    c.fill(box(0, 0, 1600, 1600), ink(0xB9C2CB));
    for (int i = 0; i < 16; ++i) {
        // Four columns and four rows: kind 14 lands at x 1000, y 1400, is raw because its column
        // is 2, and has a wheat crust because 14 % 5 is 4.
        double x = 200 + i % 4 * 400, y = 200 + i / 4 * 400;
        show(c, "Kitchen Sprites", "pizzaboard", x, y, {.anchorX = 0.5, .anchorY = 0.5});
        showPizza(c, x, y, 1,
                  i % 4 == 3 ? "Welldone"
                  : i % 2    ? "Cooked"
                             : "Uncooked",
                  kKinds[i].topping, kKinds[i].pieces, i % 5 == 4);
    }
});

}  // namespace art
