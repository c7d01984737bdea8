// What the customer in front has ordered. The order begins when it is accepted, or when a courier's boxes are ready,
// and ends when it is settled.
#pragma once

#include <vector>

#include "Pizza/PizzaRating.h"

struct CounterOrder {
    int basePrice = 0, price = 0;      // cents; `price` is `basePrice` times the money multiplier
    float seconds = 0;                 // since the order was accepted
    std::vector<PizzaRating> ratings;  // empty while the kitchen is still making the pizzas
};
