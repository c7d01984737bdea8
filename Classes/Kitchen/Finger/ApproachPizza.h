// With sauce or cheese in the hand a stroke may begin beside a pizza, or on the board below it. Across the pizza or
// along its crust he spreads from where he reaches it. Else he moves the kitchen, or has taken the pizza by its board.
#pragma once

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/TouchPizza.h"

class ApproachPizza : public Gesture {
public:
    // `carry`: of the pizza whose board he has touched. It looks taken.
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

// So close beside it that a stroke may begin there.
bool canComeTo(const Hand& hand, const Pizza* pizza, engine::Vec2 from);
