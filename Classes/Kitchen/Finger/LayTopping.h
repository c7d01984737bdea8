// When the finger is lifted, lays a piece, or has a helper cover half the pizza. If the finger goes far past the pizza
// first, it pulls the pizza instead.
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
    engine::Vec2 came_;       // where the finger was when this gesture began, on the screen
    bool hasPassed_ = false;  // the finger pulls; a pizza that is still sliding comes along a little later
};
