// Who has hired hands taps faster than the dough lands: what he has laid there comes down with it.
#pragma once

#include <vector>

#include "Pizza/PizzaSpot.h"

// Until the board lies below the dough.
bool isLanding(const PizzaSpot& spot);

struct EarlyTopping {
    PizzaSpot* spot;
    Topping topping;
    engine::Vec2 grip;  // from the pizza's middle, in the kitchen's space
};

class EarlyToppings {
public:
    void add(const EarlyTopping& topping) { toppings_.push_back(topping); }
    // Those whose dough has landed, or is gone.
    std::vector<EarlyTopping> takeLanded();

private:
    std::vector<EarlyTopping> toppings_;
};
