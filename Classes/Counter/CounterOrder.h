// The order of the customer in front: from his "yes" until somebody settles it.
#pragma once

#include <vector>

#include "Pizza/PizzaRating.h"

struct CounterOrder {
    int basePrice = 0, price = 0;      // cents, before and after the money multiplier
    float seconds = 0;                 // since he has said yes
    std::vector<PizzaRating> ratings;  // none while the kitchen has it
};
