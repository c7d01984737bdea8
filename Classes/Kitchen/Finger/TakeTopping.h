// The finger has come down on a container: it takes the topping, drags it to a pizza, or scrolls along the shelf.
#pragma once

#include <vector>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

class TakeTopping : public Gesture {
public:
    using Gesture::Gesture;
    Next moved() override;
    Next ended() override;

private:
    bool leadsWhereItIsWanted(engine::Vec2 from, engine::Vec2 to) const;
};

// Drags a topping to a pizza. Sauce and cheese are spread as soon as they get there. Any other topping is laid when the
// finger is lifted.
class BringTopping : public Gesture {
public:
    // `passedOne`: the finger has already crossed another pizza.
    explicit BringTopping(Hand& hand, bool passedOne = false) : Gesture(hand), passedOne_(passedOne) {}
    void begin() override { came_ = hand_.finger.onScreen(); }
    Next moved() override;
    Next ended() override;

private:
    Next reachPizza();

    const bool passedOne_;
    engine::Vec2 came_;  // where the finger was when this gesture began, on the screen
    std::vector<engine::Vec2> way_;
};
