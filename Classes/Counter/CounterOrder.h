// The order of the customer in front: from when it is accepted, or a courier's boxes are ready, until it is settled.
#pragma once

#include <vector>

#include "Pizza/PizzaRating.h"

struct CounterOrder {
    int basePrice = 0, price = 0;      // cents, before and after the money multiplier
    float seconds = 0;                 // since it was accepted
    std::vector<PizzaRating> ratings;  // none while the kitchen works on it
};
