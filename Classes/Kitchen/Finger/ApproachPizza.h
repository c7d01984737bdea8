// A finger with sauce or cheese has come down beside a pizza, or on its board. If the finger goes on to the pizza, it
// spreads the topping. If not, it carries the pizza by its board or, from beside the pizza, drags the view.
#pragma once

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/TouchPizza.h"

class ApproachPizza : public Gesture {
public:
    // `carry`: takes over if the finger carries the pizza by its board. Null: the finger came down beside the pizza.
    // `way`: where the finger has been before.
    explicit ApproachPizza(Hand& hand, std::unique_ptr<CarryPizza> carry = {}, std::vector<engine::Vec2> way = {});

    void begin() override;
    Next moved() override;
    Next ended() override;
    void cancelled() override;

private:
    Next spread(Pizza* pizza);

    std::unique_ptr<CarryPizza> carry_;
    std::vector<engine::Vec2> way_;
};

// A finger that came down at `from`, with sauce or cheese in the hand, may still come to the pizza and spread there.
bool canComeTo(const Hand& hand, const Pizza* pizza, engine::Vec2 from);
