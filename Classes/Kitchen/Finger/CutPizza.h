// Cuts the pizza on the cutting table along a laser line: with the cutter, or only with the finger.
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

// The finger has come down on the cutting table, without the cutter. Across the pizza, but not from its middle, it cuts
// if slices are missing. Else it carries the pizza it has touched, or moves the view if it leads past.
class SwipeWood : public Gesture {
public:
    // `carry`: for the case that the finger carries the pizza away.
    explicit SwipeWood(Hand& hand, std::unique_ptr<CarryPizza> carry = {}) : Gesture(hand), carry_(std::move(carry)) {}
    void begin() override;
    Next moved() override;
    Next ended() override;
    void cancelled() override;

private:
    std::unique_ptr<CarryPizza> carry_;
};
