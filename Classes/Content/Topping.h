// Everything that an order can ask for, and the table of what lies on pizzas.
//
// A new topping gets a number from 30 on and a row. Numbers and codes stand in saved games, reviews and messages: none
// ever changes.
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

constexpr int toInt(Topping topping) {
    return int(topping);
}

struct ToppingEntry {
    Topping topping;
    const char* code;  // in orders and in the names of its pictures
    // Looked up in the catalogues. `after`: as in "a pizza with ..."
    const char *singular, *plural, *after;
    int price, cost;                                  // cents; the cost is of one piece or stroke
    Topping category, otherCategory = Topping::NONE;  // what "a pizza with meat" means
    const char* counter = nullptr;                    // of pizzas with nothing else on them, for the achievements
    // What the night shop needs. Without a key it isn't sold there.
    const char* profileKey = nullptr;
    int shopPrice = 0;
    int chapter = 0;  // 0 for chapter 1
    int tipBonusPercent = 0;
};

// In the order in which the kitchen has them.
inline constexpr ToppingEntry toppingTable[] = {
    {Topping::SAUCE, "sa", "Sauce", "Sauce", "Sauce", 100, 2, Topping::SAUCE},
    {Topping::CHEESE, "ch", "Cheese", "Cheese", "Cheese", 100, 2, Topping::CHEESE},
    {Topping::PEPPERONI, "pe", "Pepperoni", "Pepperonis", "Pepperonis", 200, 11, Topping::MEATS, Topping::NONE,
     "total_pepperoni_pizzas", "PEPPERONI", 0, 0, 0},
    {Topping::SAUSAGE, "sg", "Sausage", "Sausages", "Sausages", 200, 11, Topping::MEATS, Topping::NONE,
     "total_sausage_pizzas", "SAUSAGE", 2000, 0, 3},
    {Topping::MUSHROOM, "mu", "Mushroom", "Mushrooms", "Mushrooms", 200, 11, Topping::MUSHROOM, Topping::NONE,
     "total_mushroom_pizzas", "MUSHROOM", 3500, 0, 4},
    {Topping::OLIVE, "ol", "Olive", "Olives", "Olives", 200, 11, Topping::FRUITS, Topping::NONE, "total_olive_pizzas",
     "OLIVE", 5000, 0, 5},
    {Topping::ONION, "on", "Onion", "Onions", "Onions", 300, 16, Topping::VEGGIES, Topping::NONE, "total_onion_pizzas",
     "ONION", 7000, 0, 6},
    {Topping::BELL_PEPPER, "bp", "Bell Pepper", "Bell Peppers", "Bell Peppers", 300, 16, Topping::FRUITS, Topping::NONE,
     "total_pepper_pizzas", "PEPPER", 10000, 0, 7},
    {Topping::BACON, "bn", "Bacon", "Bacon", "Bacon", 100, 7, Topping::MEATS, Topping::NONE, "total_bacon_pizzas",
     "BACON", 11500, 1, 0},
    {Topping::PINEAPPLE, "pi", "Pineapple", "Pineapple", "Pineapple", 100, 6, Topping::FRUITS, Topping::NONE,
     "total_pineapple_pizzas", "PINEAPPLE", 11500, 1, 0},
    {Topping::ANCHOVY, "an", "Anchovy", "Anchovies", "Anchovies", 100, 7, Topping::MEATS, Topping::SEAFOOD,
     "total_anchovy_pizzas", "ANCHOVY", 12500, 1, 0},
    {Topping::HAM, "hm", "Ham", "Ham", "Ham", 100, 6, Topping::MEATS, Topping::NONE, "total_ham_pizzas", "HAM", 12500,
     1, 0},
    {Topping::BASIL, "bl", "Basil", "Basil", "Basil", 100, 5, Topping::VEGGIES, Topping::NONE, "total_basil_pizzas",
     "BASIL", 12500, 1, 0},
    {Topping::SHRIMP, "sh", "Shrimp", "Shrimps", "Shrimps", 300, 20, Topping::MEATS, Topping::SEAFOOD,
     "total_shrimp_pizzas", "SHRIMP", 15000, 2, 0},
    {Topping::CORN, "co", "Corn", "Corn", "Corn", 300, 20, Topping::VEGGIES, Topping::NONE, "total_corn_pizzas", "CORN",
     15000, 2, 0},
    {Topping::CHICKEN, "ck", "Chicken", "Chicken", "Chicken", 300, 20, Topping::MEATS, Topping::NONE,
     "total_chicken_pizzas", "CHICKEN", 15000, 2, 0},
    {Topping::EGGPLANT, "ep", "Eggplant", "Eggplants", "Eggplant", 150, 0, Topping::NONE, Topping::NONE},
};

constexpr const ToppingEntry* findTopping(Topping topping) {
    for (const ToppingEntry& entry : toppingTable)
        if (entry.topping == topping) return &entry;
    return nullptr;
}

// Lies on pizzas.
constexpr bool isRealTopping(Topping topping) {
    return findTopping(topping) != nullptr;
}
// Lies on them in pieces; the others are spread with a brush.
constexpr bool isPiece(const ToppingEntry& entry) {
    return entry.topping != Topping::SAUCE && entry.topping != Topping::CHEESE;
}
