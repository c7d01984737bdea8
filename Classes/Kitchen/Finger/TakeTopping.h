// Out of its pot: to a pizza, or along the shelf?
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

// From there to a pizza. Sauce and cheese are spread as soon as they get there, the rest falls when the finger is
// lifted.
class BringTopping : public Gesture {
public:
    // `passedOne`: that was ready.
    explicit BringTopping(Hand& hand, bool passedOne = false) : Gesture(hand), passedOne_(passedOne) {}
    void begin() override { came_ = hand_.finger.onScreen(); }
    Next moved() override;
    Next ended() override;

private:
    Next reachPizza();

    const bool passedOne_;
    engine::Vec2 came_;  // here on the screen
    std::vector<engine::Vec2> way_;
};
