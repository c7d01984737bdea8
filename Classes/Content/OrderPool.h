// The orders that suit a day, in the sequence in which customers take them: the heavier, the sooner.
#pragma once

#include <functional>
#include <set>
#include <vector>

#include "Content/PizzaDefinition.h"

// What decides whether an order suits the day, and how much it weighs.
struct PoolRules {
    int day = 1;
    bool isFirstOfGame = false;  // its customers come in a set order
    std::function<bool(Topping)> available;
    std::vector<Topping> festivalToppings;  // empty: no festival, or its toppings aren't all there
    bool halfAndHalfDay = false;            // a festival without toppings
    bool halfAndHalfOnly = false;
    float chapterFactor = 1.1f;          // for orders of kind 3
    Topping newTopping = Topping::NONE;  // bought in the last days: everybody wants to try it
    static constexpr float newToppingFactor = 5;

    bool isFestival() const { return halfAndHalfDay || !festivalToppings.empty(); }
    int pizzasPerOrder() const { return day < 5 ? 1 : day < 10 ? 2 : 3; }
    // `coversFestival`: some pizza of the order is what the festival celebrates, if there is one.
    bool accepts(const PizzaOrder& order, bool& coversFestival) const;
    float factor(const PizzaOrder& order) const;
    // The day would be poorer without it.
    bool isAskedFor(const PizzaOrder& order) const;
    // Five toppings and more are a hundred taps: once a day is enough, unless the whole town celebrates such pizzas.
    bool isFeast(const PizzaOrder& order) const;
};

// Turns category words into toppings.
using ExpandOrder = std::function<void(std::vector<PizzaDefinition>&)>;

std::vector<PizzaOrder> buildOrderPool(const std::vector<PizzaOrder>& orders, const PoolRules& rules,
                                       const ExpandOrder& expand);
// The castle's guests: an order's kind (below 1: any) and its own weight decide.
std::vector<PizzaOrder> buildCastlePool(const std::vector<PizzaOrder>& orders, int kind, const ExpandOrder& expand);

// Nobody tells a joke that somebody else told lately, while there are others: the older, the sooner it comes again.
// What the day asks for isn't asked for any less: such orders only change places among themselves. A second feast waits
// until there is nothing else.
void putToldOrdersLast(std::vector<PizzaOrder>& pool, const PoolRules& rules,
                       const std::function<std::size_t(const PizzaOrder&)>& lastTold);  // 0: not lately

// The entry whose interval holds the value, or its neighbour when that one has been taken; index -1 in an empty list.
const PizzaOrder* findByWeight(const std::vector<PizzaOrder>& list, int low, int high, int value, int& index);

bool orderHasTopping(const PizzaOrder& order, Topping topping);

// Its name among the jokes that were told.
std::string jokeOf(const PizzaOrder& order);
