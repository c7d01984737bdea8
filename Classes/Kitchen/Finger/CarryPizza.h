// The player carries a pizza to the oven, the cutting table, a box ...
#pragma once

#include "Kitchen/Finger/Carry.h"

class CarryPizza : public Carry {
public:
    // `pulledWith`: what was in the hand. The player has it again when the pizza returns to its spot.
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

// Carries the pizza with a finger that had a topping in the hand. Null: it still slides.
Gesture::Next pullPizza(Hand& hand, Pizza* pizza, engine::Vec2 grip);
// The finger has pulled at the pizza and waits at the screen's edge.
bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right);
