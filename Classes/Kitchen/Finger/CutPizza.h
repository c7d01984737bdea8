// Over the cutting table: along a laser line, with the cutter or without it.
#pragma once

#include "Kitchen/Finger/CarryPizza.h"

class CutPizza : public Gesture {
public:
    using Gesture::Gesture;
    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;
    void cancelled() override;

private:
    void putBack();
};

// From the wood or from the pizza's rim. Across the pizza that cuts it, or does nothing when it has its slices. Past it
// he wants to see more of the kitchen, or carries it away.
class SwipeWood : public Gesture {
public:
    // `carry`: of the pizza that he has touched. It looks taken.
    explicit SwipeWood(Hand& hand, std::unique_ptr<CarryPizza> carry = {}) : Gesture(hand), carry_(std::move(carry)) {}
    void begin() override;
    Next moved() override;
    Next ended() override;
    void cancelled() override;

private:
    std::unique_ptr<CarryPizza> carry_;
};
