// The player reaches for a pizza too early: it still lands, slides or comes out of the oven, or a helper works on it.
// He gets it as soon as it is ready.
#pragma once

#include "Kitchen/Finger/TouchPizza.h"

class AwaitPizza : public Gesture {
public:
    // Null: there is no pizza to wait for.
    static Next reachedAt(Hand& hand, engine::Vec2 point);
    // Needs either the pizza, or the spot where its dough lands.
    AwaitPizza(Hand& hand, Pizza* pizza, PizzaSpot* spot, const Arrival& arrival);

    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    const engine::RefPtr<Pizza> pizza_;
    PizzaSpot* const spot_;
    Arrival arrival_;
};
