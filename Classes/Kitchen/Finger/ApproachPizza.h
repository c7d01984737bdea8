// A finger with sauce or cheese has come down beside a pizza, or on its board. If it goes on across the pizza or along
// its crust, it spreads. Else it drags the view, or carries the pizza by its board.
#pragma once

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/TouchPizza.h"

class ApproachPizza : public Gesture {
public:
    // `carry`: for the case that the finger takes the pizza by its board.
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

// `from` is so close to the pizza that a stroke may begin there.
bool canComeTo(const Hand& hand, const Pizza* pizza, engine::Vec2 from);
