// The orders that suit a day, in the sequence in which customers ask for them. Those with a larger weight mostly come
// earlier.
#pragma once

#include <functional>
#include <set>
#include <vector>

#include "Content/PizzaDefinition.h"

// The rules that decide whether an order suits the day, and what weight it has.
struct PoolRules {
    int day = 1;
    bool isFirstOfGame = false;  // the game's very first day, which begins with set orders
    std::function<bool(Topping)> available;
    std::vector<Topping> festivalToppings;  // empty: there are none today, or the shop lacks one of them
    bool halfAndHalfDay = false;            // today's festival celebrates half-and-half pizzas
    bool halfAndHalfOnly = false;
    float chapterFactor = 1.1f;          // multiplies the weight of kind 3, the convention's orders
    Topping newTopping = Topping::NONE;  // bought in the last few days: everybody wants to try it
    static constexpr float newToppingFactor = 5;

    bool isFestival() const { return halfAndHalfDay || !festivalToppings.empty(); }
    int pizzasPerOrder() const { return day < 5 ? 1 : day < 10 ? 2 : 3; }
    // `coversFestival` becomes true if one of the order's pizzas is what today's festival celebrates, or if there is no
    // festival.
    bool accepts(const PizzaOrder& order, bool& coversFestival) const;
    float factor(const PizzaOrder& order) const;
    // True: today's festival, a new topping or the convention makes customers ask for it.
    bool isAskedFor(const PizzaOrder& order) const;
    // True: a pizza that isn't half-and-half has five toppings or more besides sauce and cheese. Laying them takes
    // about a hundred taps: once a day is enough, unless the whole town celebrates such pizzas.
    bool isFeast(const PizzaOrder& order) const;
};

// Turns category words into toppings.
using ExpandOrder = std::function<void(std::vector<PizzaDefinition>&)>;

std::vector<PizzaOrder> buildOrderPool(const std::vector<PizzaOrder>& orders, const PoolRules& rules,
                                       const ExpandOrder& expand);
// For the castle's guests: the orders of this `kind` (below 1: of any kind) that can be made. Only their `baseWeight`
// counts, no rules of the day.
std::vector<PizzaOrder> buildCastlePool(const std::vector<PizzaOrder>& orders, int kind, const ExpandOrder& expand);

// Customers tell every order as a joke. This sorts the pool so that jokes not heard for a long time come first.
// `lastTold`: the greater, the later; 0: not lately.
//
// Orders that the day asks for (isAskedFor) only change places among themselves, and so come as often as before. A
// second feast (isFeast) waits until there is nothing else.
void putToldOrdersLast(std::vector<PizzaOrder>& pool, const PoolRules& rules,
                       const std::function<std::size_t(const PizzaOrder&)>& lastTold);

// The order whose weight interval holds `value`, or a neighbour if that order has already been picked. `index`: where
// the result stands in the list. An empty list gives null and -1.
const PizzaOrder* findByWeight(const std::vector<PizzaOrder>& list, int low, int high, int value, int& index);

bool orderHasTopping(const PizzaOrder& order, Topping topping);

// The name under which the saved game notes that this order was told.
std::string jokeOf(const PizzaOrder& order);
