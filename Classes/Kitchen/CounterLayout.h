// How the kitchen's counter grows with its toppings: its width, the spots for pizzas, and where each container stands.
#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"

struct CounterLayout {
    float width = 0;
    int spots = 0;
    // The containers' bottom right corners, measured from the counter's bottom left corner. The sauce's comes first.
    // Containers without a topping come last and stay empty.
    std::vector<engine::Vec2> containers;
};

// `table`: the usual counter's size. `doughRight`: the right edge of the dough container, below the sauce.
CounterLayout layOutCounter(int shownToppings, bool bigCounter, engine::Size table, float doughRight);
