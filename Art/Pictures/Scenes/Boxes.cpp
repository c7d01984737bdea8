// Every box closing over a pizza, and stacked on the counter.
#include <string>

#include "Scenes/Pizzas.h"
#include "Workshop/Scene.h"

namespace art {

// Lays out a sheet for looking at the pizza boxes, one row per design: four closing steps on the
// left, the box as it stands on the counter on the right. The last row is special, since its
// pictures have a folder prefix and its counter box comes from another sheet.
static const Scene boxes("boxes", 2250, 5040, [](Canvas& c) {
    c.fill(box(0, 0, c.width(), c.height()), ink(0xD89B5A));
    const char* designs[] = {"pizzabox_classic",   "pizzabox_blue",         "pizzabox_gold",    "pizzabox_heart",
                             "pizzabox_snowflake", "pizzabox_dracula_text", "pizzabox_dracula", "pizzabox_dorere"};
    for (int row = 0; row < 8; ++row) {
        std::string folder = row == 7 ? "dorere_pizzabox/" : "";
        for (int step = 1; step <= 4; ++step) {
            double x = 20 + (step - 1) * 440, y = 10 + row * 628 + 620;
            // Bottom, pizza, lip, lid: the pizza has to come between the bottom and the lip to lie
            // inside the box.
            show(c, designs[row], folder + "Box_bottom", x, y);
            showPizza(c, x + 210, y - 211, 1, "Cooked", "pe", 11);
            show(c, designs[row], folder + "Box_lip", x, y);
            show(c, designs[row], folder + "Box_close_0" + std::to_string(step), x, y);
        }
        for (int i = 0; i < 5; ++i) {
            std::string sheet = row == 7 ? "Interior Sprites" : designs[row];
            // Each box is 13 higher than the last and drawn over it.
            show(c, sheet, folder + "counterbox", 1800, 628 * row + 400 - i * 13);
            if (i == 0) show(c, sheet, folder + "counterbox", 1790, 628 * row + 250, {.scale = 2.5});
        }
    }
});

}  // namespace art
