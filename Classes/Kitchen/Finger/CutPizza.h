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
};

// True: the finger's way leads across a pizza that wants cuts, or to where that pizza is still sliding. A way that
// began near the pizza's middle doesn't cut it.
bool leadsToCut(const Hand& hand);

// The finger has come down on the cutting table, without the cutter. A swipe across the pizza cuts it if slices are
// missing, unless the swipe begins near the middle. Any other swipe that begins on the pizza carries it away, and one
// that leads past the pizza moves the view.
class SwipeWood : public Gesture {
public:
    // `carry`: takes over if the finger carries the pizza away. Null: the finger came down beside the pizza.
    explicit SwipeWood(Hand& hand, std::unique_ptr<CarryPizza> carry = {}) : Gesture(hand), carry_(std::move(carry)) {}
    void begin() override;
    Next moved() override;
    Next ended() override;
    void cancelled() override;

private:
    std::unique_ptr<CarryPizza> carry_;
};
