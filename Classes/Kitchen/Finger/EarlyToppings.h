// Many tap and spread faster than the dough lands. What hired hands would lay, and sauce or cheese, comes down with it.
#pragma once

#include <vector>

#include "Pizza/PizzaSpot.h"

// Until the board lies below the dough.
bool isLanding(const PizzaSpot& spot);

struct EarlyTopping {
    PizzaSpot* spot;
    Topping topping;                // was in the hand when the finger was lifted
    std::vector<engine::Vec2> way;  // of the finger, in the kitchen's space. It may only have passed by
};

class EarlyToppings {
public:
    void add(EarlyTopping topping) { toppings_.push_back(std::move(topping)); }
    // Those whose dough has landed, or is gone.
    std::vector<EarlyTopping> takeLanded();

private:
    std::vector<EarlyTopping> toppings_;
};
