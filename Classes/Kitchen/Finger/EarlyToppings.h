// Many players tap and spread before the dough has landed. Sauce, cheese and what helpers lay is kept until then.
#pragma once

#include <vector>

#include "Pizza/PizzaSpot.h"

// Dough flies or lands there: its board isn't below it yet.
bool isLanding(const PizzaSpot& spot);

struct EarlyTopping {
    PizzaSpot* spot;
    Topping topping;                // was in the hand when the finger was lifted
    std::vector<engine::Vec2> way;  // of the finger, in the kitchen's space. It may have missed the dough
};

class EarlyToppings {
public:
    void add(EarlyTopping topping) { toppings_.push_back(std::move(topping)); }
    // Takes out those whose dough has landed, or is gone.
    std::vector<EarlyTopping> takeLanded();

private:
    std::vector<EarlyTopping> toppings_;
};
