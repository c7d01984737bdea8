// A pizza on its way to a station.
#pragma once

#include "Kitchen/Finger/Carry.h"

class CarryPizza : public Carry {
public:
    // `pulledWith`: was in the hand that pulls it now. He has it again when the pizza goes nowhere.
    CarryPizza(Hand& hand, Pizza* pizza, engine::Vec2 point, Topping pulledWith = Topping::NONE);

    void begin() override;
    Next moved() override;

private:
    void lift() override;
    void drop() override;
    void giveBack() override;
    float half() const override { return reach(pizza_); }
    void showOven();
    void letGo(const std::function<void()>& move);

    Pizza* const pizza_;
    const Topping pulledWith_;
    bool hasShownOven_ = false;
};

// By a finger that had a topping in the hand. Null: the pizza still slides.
Gesture::Next pullPizza(Hand& hand, Pizza* pizza, engine::Vec2 grip);
// He has pulled it there and waits where the picture ends: what he wants lies beyond.
bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right);
