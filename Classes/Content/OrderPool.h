// The orders that suit a day, in the sequence in which customers ask for them: those of great weight mostly come first.
#pragma once

#include <functional>
#include <set>
#include <vector>

#include "Content/PizzaDefinition.h"

// What decides whether an order suits the day, and its weight.
struct PoolRules {
    int day = 1;
    bool isFirstOfGame = false;  // the game's very first day, which begins with set orders
    std::function<bool(Topping)> available;
    std::vector<Topping> festivalToppings;  // empty: no festival, or its toppings aren't all there
    bool halfAndHalfDay = false;            // a festival without toppings of its own
    bool halfAndHalfOnly = false;
    float chapterFactor = 1.1f;          // for orders of kind 3, the convention's
    Topping newTopping = Topping::NONE;  // bought in the last days: everybody wants to try it
    static constexpr float newToppingFactor = 5;

    bool isFestival() const { return halfAndHalfDay || !festivalToppings.empty(); }
    int pizzasPerOrder() const { return day < 5 ? 1 : day < 10 ? 2 : 3; }
    // `coversFestival`: one of its pizzas is what today's festival celebrates, or there is no festival.
    bool accepts(const PizzaOrder& order, bool& coversFestival) const;
    float factor(const PizzaOrder& order) const;
    // True: today's festival, a new topping or the convention makes customers ask for it.
    bool isAskedFor(const PizzaOrder& order) const;
    // True: a pizza without halves has five toppings or more, beside sauce and cheese. That is a hundred taps: once a
    // day is enough, unless the whole town celebrates such pizzas.
    bool isFeast(const PizzaOrder& order) const;
};

// Turns category words into toppings.
using ExpandOrder = std::function<void(std::vector<PizzaDefinition>&)>;

std::vector<PizzaOrder> buildOrderPool(const std::vector<PizzaOrder>& orders, const PoolRules& rules,
                                       const ExpandOrder& expand);
// For the castle's guests: the orders of a kind (below 1: of any kind) that can be made. Only their own weight counts.
std::vector<PizzaOrder> buildCastlePool(const std::vector<PizzaOrder>& orders, int kind, const ExpandOrder& expand);

// Every order is told as a joke: this sorts the pool so that jokes not heard for long come first. `lastTold`: the
// greater, the later; 0: not lately.
//
// Orders that the day asks for (isAskedFor) only change places among themselves, and so come as often as before. A
// second feast (isFeast) waits until there is nothing else.
void putToldOrdersLast(std::vector<PizzaOrder>& pool, const PoolRules& rules,
                       const std::function<std::size_t(const PizzaOrder&)>& lastTold);

// The order whose weight interval holds `value`, or a neighbour if that order has been drawn. `index`: its place in the
// list; -1 when the list is empty.
const PizzaOrder* findByWeight(const std::vector<PizzaOrder>& list, int low, int high, int value, int& index);

bool orderHasTopping(const PizzaOrder& order, Topping topping);

// The name under which the saved game notes that this order was told.
std::string jokeOf(const PizzaOrder& order);
