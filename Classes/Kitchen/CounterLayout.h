// How the counter grows with its toppings: its width, the places for pizzas, and where each container stands.
#pragma once

#include <vector>

#include "Engine/Base/Geometry.h"

struct CounterLayout {
    float width = 0;
    int spots = 0;
    // Bottom right corners, counted from the counter's corner. The first is the sauce's; those beyond the shown
    // toppings stay empty.
    std::vector<engine::Vec2> containers;
};

// `table`: the usual one. `doughRight`: where the dough container, below the sauce, ends.
CounterLayout layOutCounter(int shownToppings, bool bigCounter, engine::Size table, float doughRight);
