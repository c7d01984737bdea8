/*
 * Holds toppings back until isLanding() is false for their spot, which is also so once the spot is
 * empty.
 */
#include "Kitchen/Finger/EarlyToppings.h"

#include <algorithm>

bool isLanding(const PizzaSpot& spot) {
    return !spot.isEmpty() && (!spot.getPizza() || spot.getPizza()->getState() == Pizza::State::flung);
}

std::vector<EarlyTopping> EarlyToppings::takeLanded() {
    // Those still waiting move to the front; both groups keep the order in which they were added.
    const auto landed =
        std::ranges::stable_partition(toppings_, [](const EarlyTopping& each) { return isLanding(*each.spot); });
    const std::vector<EarlyTopping> taken(landed.begin(), landed.end());
    toppings_.erase(landed.begin(), landed.end());
    return taken;
}
