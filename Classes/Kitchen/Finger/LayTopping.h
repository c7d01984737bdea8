// Lays a piece when the finger is lifted, or has a helper cover a half. A finger that first goes on past the pizza
// pulls it along.
#pragma once

#include "Kitchen/Finger/TouchPizza.h"

class LayTopping : public Gesture {
public:
    LayTopping(Hand& hand, Pizza* pizza, const Arrival& arrival);

    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;

private:
    bool isPast() const;
    Next pull();

    const engine::RefPtr<Pizza> pizza_;
    const Arrival arrival_;
    engine::Vec2 came_;       // where this began, on the screen
    bool hasPassed_ = false;  // the finger is past the pizza, which may still slide
};
