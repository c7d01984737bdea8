// Somebody reaches for a pizza that still lands, slides, comes out of the oven or is in other hands. He gets it as soon
// as it is ready.
#pragma once

#include "Kitchen/Finger/TouchPizza.h"

class AwaitPizza : public Gesture {
public:
    // Null: there is none.
    static Next reachedAt(Hand& hand, engine::Vec2 point);
    // One of the two: the pizza, or where the dough lands that it comes from.
    AwaitPizza(Hand& hand, Pizza* pizza, PizzaSpot* spot, const Arrival& arrival);

    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    const engine::RefPtr<Pizza> pizza_;
    PizzaSpot* const spot_;
    Arrival arrival_;
};
