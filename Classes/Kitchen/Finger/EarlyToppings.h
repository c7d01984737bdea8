// Many players tap and spread before the dough has landed. Sauce, cheese and whatever a helper lays are kept here until
// then. A piece that the player lays himself is ignored: he has to tap again.
#pragma once

#include <vector>

#include "Pizza/PizzaSpot.h"

// Dough is flying to the spot, or just landing there: its board isn't below it yet.
bool isLanding(const PizzaSpot& spot);

struct EarlyTopping {
    PizzaSpot* spot;
    Topping topping;                // was in the hand when the finger was lifted
    std::vector<engine::Vec2> way;  // where the finger has been, in the kitchen's space; perhaps not on the dough
};

class EarlyToppings {
public:
    void add(EarlyTopping topping) { toppings_.push_back(std::move(topping)); }
    // Removes and returns the toppings whose dough has landed, or is gone.
    std::vector<EarlyTopping> takeLanded();

private:
    std::vector<EarlyTopping> toppings_;
};
