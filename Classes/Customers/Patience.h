// How long a customer waits for his pizzas. More pizzas with more on them may take longer; the first seconds are free.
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
    // As if this share of his patience were gone.
    void use(float share);
    // The player asks what he means: for the first time, or once more. That ends the free seconds.
    void ask(bool again);

    // From 1 to 0.
    float left() const;

private:
    float used_ = 0;  // seconds, the free ones included
    float grace_ = 7;
    float plainBudget_ = 0;  // before what lies on the pizzas is counted
    float budget_ = 0;       // 0: for ever
};
