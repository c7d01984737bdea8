// Everything that an order can ask for. The first seventeen lie on pizzas; the rest are words of the order notation.
#pragma once

#include <cstdint>

enum class Topping : std::int32_t {
    SAUCE = 0,
    CHEESE = 1,
    PEPPERONI = 2,
    SAUSAGE = 3,
    MUSHROOM = 4,
    OLIVE = 5,
    ONION = 6,
    BELL_PEPPER = 7,
    BACON = 8,
    PINEAPPLE = 9,
    ANCHOVY = 10,
    HAM = 11,
    BASIL = 12,
    SHRIMP = 13,
    CORN = 14,
    CHICKEN = 15,
    EGGPLANT = 16,  // the only one with a stock
    NONE = 17,      // also the plain dough
    WHEAT_DOUGH = 19,
    WELL_DONE = 20,
    MEATS = 21,
    FRUITS = 22,
    VEGGIES = 23,
    VEGAN = 24,
    SEAFOOD = 25,
    EXCLUDED = 26,  // the one after it must not be on the pizza
    ANY = 27,
    ANY_CUTS = 28,
};

// Lies on pizzas.
constexpr bool isRealTopping(Topping topping) {
    return topping >= Topping::SAUCE && topping <= Topping::EGGPLANT;
}
constexpr int toInt(Topping topping) {
    return int(topping);
}
