// How long a customer waits for his pizzas. More pizzas with more on them may take longer; the first seconds don't
// count.
#pragma once

#include <vector>

#include "Content/PizzaDefinition.h"

class Patience {
public:
    // For a customer who wants nothing: he waits for ever.
    Patience() = default;
    // `plainSeconds`: for one pizza without anything on it.
    Patience(const std::vector<PizzaDefinition>& order, float plainSeconds);

    void pass(float seconds) { used_ += seconds; }
    void setUsed(float share);
    // Uses up some patience when the player asks "What?", and more when he asks `again`. From then on every second
    // counts.
    void ask(bool again);

    // From 1 to 0.
    float left() const;

private:
    float used_ = 0;         // seconds used up, those of `grace_` included
    float grace_ = 7;        // the first seconds, which don't count
    float plainBudget_ = 0;  // seconds, without the extra time for toppings and a second bake
    float budget_ = 0;       // seconds; 0: he waits for ever
};
