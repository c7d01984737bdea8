// A piece, or a half by hired hands: it falls when the finger is lifted. Who goes on past the pizza pulls it along.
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
    engine::Vec2 came_;       // there on the screen
    bool hasPassed_ = false;  // the pizza may still slide
};
