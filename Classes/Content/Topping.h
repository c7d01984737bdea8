// Everything that an order can ask for, and the table of what lies on pizzas.
//
// A new topping gets a number, 30 or higher, and a row in the table. Never change a number or a code: saved games,
// reviews and messages contain them.
#pragma once

#include <cstdint>

#include "Shell/Text.h"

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
    EGGPLANT = 16,  // the only one with a limited stock
    NONE = 17,      // also the plain dough
    WHEAT_DOUGH = 19,
    WELL_DONE = 20,
    MEATS = 21,
    FRUITS = 22,
    VEGGIES = 23,
    VEGAN = 24,
    SEAFOOD = 25,
    EXCLUDED = 26,  // the topping after it must not be on the pizza
    ANY = 27,
    ANY_CUTS = 28,
};

constexpr int toInt(Topping topping) {
    return int(topping);
}

// What the night shop needs to know.
struct ToppingItem {
    const char* profileKey = nullptr;  // its name in the saved game; null: it isn't sold
    int price = 0;                     // cents
    int chapterIndex = 0;              // 0 for chapter 1
    int tipBonusPercent = 0;
};

struct ToppingEntry {
    Topping topping;
    const char* code;  // in orders and in the names of its pictures
    // The English names, translated when shown. `after`: as in "a pizza with ..."
    Text singular, plural, after;
    int price, cost;                                  // cents; `cost` is for one piece or one brush stroke
    Topping category, otherCategory = Topping::NONE;  // orders may ask for all of a category, such as MEATS
    const char* counter = nullptr;                    // the achievement counter for pizzas with this topping alone
    ToppingItem item;
};

// Notes for the translators.
inline constexpr char oneTopping[] = "Name for a singlular topping";
inline constexpr char severalToppings[] = "Name for a plural topping";
inline constexpr char withToppings[] =
    "Name for a plural topping with declension (if applicable) for phase: I want pizza with [topping's name]";

// Sorted as they stand in the kitchen.
inline constexpr ToppingEntry toppingTable[] = {
    {Topping::SAUCE, "sa", Text("Sauce", oneTopping), Text("Sauce", severalToppings), Text("Sauce", withToppings), 100,
     2, Topping::SAUCE},
    {Topping::CHEESE, "ch", Text("Cheese", oneTopping), Text("Cheese", severalToppings), Text("Cheese", withToppings),
     100, 2, Topping::CHEESE},
    {Topping::PEPPERONI, "pe", Text("Pepperoni", oneTopping), Text("Pepperonis", severalToppings),
     Text("Pepperonis", withToppings), 200, 11, Topping::MEATS, Topping::NONE, "total_pepperoni_pizzas",
     ToppingItem{.profileKey = "PEPPERONI"}},
    {Topping::SAUSAGE, "sg", Text("Sausage", oneTopping), Text("Sausages", severalToppings),
     Text("Sausages", withToppings), 200, 11, Topping::MEATS, Topping::NONE, "total_sausage_pizzas",
     ToppingItem{.profileKey = "SAUSAGE", .price = 2000, .tipBonusPercent = 3}},
    {Topping::MUSHROOM, "mu", Text("Mushroom", oneTopping), Text("Mushrooms", severalToppings),
     Text("Mushrooms", withToppings), 200, 11, Topping::MUSHROOM, Topping::NONE, "total_mushroom_pizzas",
     ToppingItem{.profileKey = "MUSHROOM", .price = 3500, .tipBonusPercent = 4}},
    {Topping::OLIVE, "ol", Text("Olive", oneTopping), Text("Olives", severalToppings), Text("Olives", withToppings),
     200, 11, Topping::FRUITS, Topping::NONE, "total_olive_pizzas",
     ToppingItem{.profileKey = "OLIVE", .price = 5000, .tipBonusPercent = 5}},
    {Topping::ONION, "on", Text("Onion", oneTopping), Text("Onions", severalToppings), Text("Onions", withToppings),
     300, 16, Topping::VEGGIES, Topping::NONE, "total_onion_pizzas",
     ToppingItem{.profileKey = "ONION", .price = 7000, .tipBonusPercent = 6}},
    {Topping::BELL_PEPPER, "bp", Text("Bell Pepper", oneTopping), Text("Bell Peppers", severalToppings),
     Text("Bell Peppers", withToppings), 300, 16, Topping::FRUITS, Topping::NONE, "total_pepper_pizzas",
     ToppingItem{.profileKey = "PEPPER", .price = 10000, .tipBonusPercent = 7}},
    {Topping::BACON, "bn", Text("Bacon", oneTopping), Text("Bacon", severalToppings), Text("Bacon", withToppings), 100,
     7, Topping::MEATS, Topping::NONE, "total_bacon_pizzas",
     ToppingItem{.profileKey = "BACON", .price = 11500, .chapterIndex = 1}},
    {Topping::PINEAPPLE, "pi", Text("Pineapple", oneTopping), Text("Pineapple", severalToppings),
     Text("Pineapple", withToppings), 100, 6, Topping::FRUITS, Topping::NONE, "total_pineapple_pizzas",
     ToppingItem{.profileKey = "PINEAPPLE", .price = 11500, .chapterIndex = 1}},
    {Topping::ANCHOVY, "an", Text("Anchovy", oneTopping), Text("Anchovies", severalToppings),
     Text("Anchovies", withToppings), 100, 7, Topping::MEATS, Topping::SEAFOOD, "total_anchovy_pizzas",
     ToppingItem{.profileKey = "ANCHOVY", .price = 12500, .chapterIndex = 1}},
    {Topping::HAM, "hm", Text("Ham", oneTopping), Text("Ham", severalToppings), Text("Ham", withToppings), 100, 6,
     Topping::MEATS, Topping::NONE, "total_ham_pizzas",
     ToppingItem{.profileKey = "HAM", .price = 12500, .chapterIndex = 1}},
    {Topping::BASIL, "bl", Text("Basil", oneTopping), Text("Basil", severalToppings), Text("Basil", withToppings), 100,
     5, Topping::VEGGIES, Topping::NONE, "total_basil_pizzas",
     ToppingItem{.profileKey = "BASIL", .price = 12500, .chapterIndex = 1}},
    {Topping::SHRIMP, "sh", Text("Shrimp", oneTopping), Text("Shrimps", severalToppings), Text("Shrimps", withToppings),
     300, 20, Topping::MEATS, Topping::SEAFOOD, "total_shrimp_pizzas",
     ToppingItem{.profileKey = "SHRIMP", .price = 15000, .chapterIndex = 2}},
    {Topping::CORN, "co", Text("Corn", oneTopping), Text("Corn", severalToppings), Text("Corn", withToppings), 300, 20,
     Topping::VEGGIES, Topping::NONE, "total_corn_pizzas",
     ToppingItem{.profileKey = "CORN", .price = 15000, .chapterIndex = 2}},
    {Topping::CHICKEN, "ck", Text("Chicken", oneTopping), Text("Chicken", severalToppings),
     Text("Chicken", withToppings), 300, 20, Topping::MEATS, Topping::NONE, "total_chicken_pizzas",
     ToppingItem{.profileKey = "CHICKEN", .price = 15000, .chapterIndex = 2}},
    {Topping::EGGPLANT, "ep", Text("Eggplant", oneTopping), Text("Eggplants", severalToppings),
     Text("Eggplant", withToppings), 150, 0, Topping::NONE, Topping::NONE},
};

constexpr const ToppingEntry* findTopping(Topping topping) {
    for (const ToppingEntry& entry : toppingTable)
        if (entry.topping == topping) return &entry;
    return nullptr;
}

// True: it can lie on a pizza, unlike ANY or MEATS.
constexpr bool isRealTopping(Topping topping) {
    return findTopping(topping) != nullptr;
}
// True: it comes with chapter 3, and isn't for sale until the story has told of it.
constexpr bool isLate(Topping topping) {
    const ToppingEntry* entry = findTopping(topping);
    return entry && entry->item.chapterIndex == 2;
}
// True: spread with a brush. All other toppings lie on a pizza in pieces. Adding a second sauce would take more than
// its name here: `Pizza` has a layer, a brush and a running total of the cost for each of these two, and
// `rateSauceAndCheese` measures how they cover the pizza.
constexpr bool isSpread(Topping topping) {
    return topping == Topping::SAUCE || topping == Topping::CHEESE;
}
// The orders' other words, such as ANY, are neither spread nor pieces.
constexpr bool isPiece(Topping topping) {
    return isRealTopping(topping) && !isSpread(topping);
}
