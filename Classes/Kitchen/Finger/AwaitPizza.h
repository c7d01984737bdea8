// The player reaches for a pizza too early: it is still landing, sliding or coming out of the oven, or a helper is
// working on it. As soon as that is over, the finger takes the pizza or tops it.
#pragma once

#include "Kitchen/Finger/TouchPizza.h"

class AwaitPizza : public Gesture {
public:
    // The gesture for a finger that comes down at `point`. Null: there is no pizza to wait for.
    static Next reachedAt(Hand& hand, engine::Vec2 point);
    // Waits for `pizza`, or for the dough that is landing on `spot`. The other one is null.
    AwaitPizza(Hand& hand, Pizza* pizza, PizzaSpot* spot, const Arrival& arrival);

    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    const engine::RefPtr<Pizza> pizza_;
    PizzaSpot* const spot_;
    Arrival arrival_;
};
