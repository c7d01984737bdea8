// The whole kitchen as the game lays it out, with pizzas in it.
#include <string>

#include "Scenes/Pizzas.h"
#include "Workshop/Scene.h"

namespace art {

// Assembles the kitchen from left to right: bin, counter, oven, cutting table and pizza warmer.
// Each station gets a left edge derived from the one before it, so moving the counter moves
// everything to its right. Heights are mostly given as a distance up from the floor, and put()
// turns them into canvas coordinates, while showPizza and show need that done by hand. Things are
// drawn from back to front, which lets the oven and the warmer close over their contents.
static const Scene kitchen("kitchen", 4780, 768, [](Canvas& c) {
    constexpr Placing kMiddle{.anchorX = 0.5, .anchorY = 0.5};
    const std::string sheet = "Kitchen Sprites";
    double high = c.height();
    auto put = [&](const std::string& name, double x, double up, Placing placing = {}) {
        show(c, sheet, name, x, high - up, placing);
    };
    for (int i = 0; i < 16; ++i) {
        for (int row = 0; row < 3; ++row) show(c, "", "HD/floor_pinkcheckers_tile.png", i * 276, high - row * 276);
    }
    put("trash_left", 165, 150, kMiddle);
    double left = 308, size = 740, width = 1192;
    // The counter is stretched in its middle third.
    for (int part = 0; part < 3; ++part) {
        // The thirds are 200, 792 and 200 wide. Only the middle one is stretched, by 792 / 200 =
        // 3.96.
        double from = part == 0 ? left : part == 1 ? left + 200 : left + width - 200;
        double wide = part == 1 ? width - 400 : 200;
        c.inside(box(from, 0, wide, high), [&] {
            // Shifting the picture by -part * 200 brings the wanted third to `from`; the clip
            // hides the other two.
            c.at(from, high, wide / 200, 1, 0, [&] { show(c, sheet, "kitchen_counter", -part * 200.0, 0); });
        });
    }
    // The boards further down use the same formula. Change both together, or the boards slip off
    // their spots.
    for (int i = 0; i < 2; ++i) put("kitchen_pizzaspot", left + 0.705 * size + i * 0.591 * size, 0.422 * size, kMiddle);
    double doughX = left + 0.212 * size, doughY = 0.422 * size;
    put("doughcontainer_wheat", doughX, doughY, kMiddle);
    constexpr int kShapes[] = {2, 1, 1, 2, 2, 1, 1, 2};
    for (int i = 0; i < 8; ++i) {
        // i / 2 is a whole number on purpose: it puts the balls in rows of two, 83 apart. The
        // wheat balls from 4 on sit another 19.5 lower.
        double up = doughY + 0.354 * 415 - i / 2 * 0.2 * 415 - (i >= 4 ? 0.047 * 415 : 0);
        put(std::string(i >= 4 ? "doughball_wheat_0" : "doughball_0") + std::to_string(kShapes[i]),
            doughX + (i % 2 ? 1 : -1) * 0.209 * 266, up, {.anchorX = 0.5, .anchorY = 0.5, .mirrored = i % 4 > 1});
    }
    put("Topping Containers/topping_sa07", doughX + 133, 0.713 * size, {.anchorX = 1});
    const char* contents[] = {"ch07", "pe01", "mu01", "ep01"};
    for (int i = 0; i < 4; ++i) {
        // Containers are 218.3 apart and anchored at their right edge; the topping shares that
        // anchor and so lands in its container.
        double x = 0.696 * size + 0.295 * size * i + left;
        put(i == 3 ? "toppingcontainer_meter" : "toppingcontainer", x, 0.713 * size, {.anchorX = 1});
        put(std::string("Topping Containers/topping_") + contents[i], x, 0.713 * size, {.anchorX = 1});
    }
    for (int i = 0; i < 2; ++i) {
        double x = left + 0.705 * size + i * 0.591 * size;
        put("pizzaboard", x, 0.422 * size, kMiddle);
        showPizza(c, x, high - 0.422 * size, 1, "Uncooked", i ? "pe" : "mu", 10);
    }
    double oven = left + width + 33;
    put("Oven_Bottom", oven + 1440, 0, {.mirrored = true});
    put("Oven_Stopper", oven, 0);
    put("Oven_Bottom", oven, 0);
    // The dark inside goes over the oven's lower parts and under the belt and pizzas. Oven_Top
    // comes after them and covers what is inside the oven.
    c.fill(box(oven + 0.341 * 1440, high - 0.797 * 720, 0.315 * 1440, 0.537 * 720), ink(0x352E2D));
    for (int i = 1; i <= 50; ++i) put("Oven_Belt_Bar", oven + 46 + i * 27.5, 0.213 * 720, {.anchorX = 0.5});
    showPizza(c, oven + 230, high - 360, 1, "Uncooked", "on", 8);
    showPizza(c, oven + 720, high - 365, 1, "Cooked", "pe", 11);
    showPizza(c, oven + 1220, high - 360, 1, "Cooked", "bp", 10);
    put("Oven_Top", oven, 0);
    put("ovenmeter_base", oven + 724, 319, kMiddle);
    for (int i = 0; i < 8; ++i) put("ovenmeter_healthbar", oven + 524 + (i * 0.093 + 0.083) * 400, 319, kMiddle);
    put("oven_plate", oven + 725, 132, kMiddle);
    put("Bolts/Bolt3_03", oven + 950, 560, {.anchorY = 0.5});
    double table = oven + 1440 + 66;
    put("cutting_table001", table, 0);
    put("cutting_table002", table, 0);
    show(c, "Pizza", "Cutter", table + 530, high - 1.02 * 712, {.anchorX = 1, .anchorY = 1});
    showPizza(c, table + 272, high - 420, 1, "Welldone", "ol", 14);
    // The terms undo the offsets used below, so that the pizza in the box ends up exactly 390
    // above the floor.
    double boxX = table + 765, boxTop = high - 390 + 211 - 589;
    for (const char* name : {"Box_bottom", "Box_lip", "Box_close_01"}) {
        // Only "Box_lip" has an l at index 4, so the pizza is drawn after the bottom and before
        // the lip.
        if (name[4] == 'l') showPizza(c, boxX, boxTop + 589 - 211, 1, "Cooked", "hm", 9);
        show(c, "pizzabox_classic", name, boxX, boxTop, {.anchorX = 0.5, .anchorY = 0.95});
    }
    double warmer = table + 1000;
    put("pizzawarmer", warmer, 0);
    for (int i = 0; i < 5; ++i) {
        put("pizzawarmer-separator", warmer, (0.067 * i + 0.0176) * 768);
        // Five shelves but only three boxes, so the upper two stay empty.
        if (i < 3) put("dorerebox", warmer + 39, (0.067 * i + 0.0884) * 768);
    }
    // Warm light laid over shelves and boxes, before the case closes around them.
    c.fill(box(warmer + 34, high - 704, 434, 677), faded(ink(0xFFC44D), 0.2));
    put("pizzawarmer-case", warmer, 0);
    put("pizzawarmer-needle", warmer + 252, 386, {.anchorX = 0.5, .turned = -40});
    put("pizzawarmer-spindle", warmer, 0);
    put("pizzawarmer-poweroff", warmer, 0);
});

}  // namespace art
