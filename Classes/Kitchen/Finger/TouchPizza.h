// Finds the gesture for a finger on a pizza or its board, and answers what all gestures ask about a finger and a pizza.
#pragma once

#include <vector>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

// How the finger came to the pizza.
struct Arrival {
    enum From { itself, board, elsewhere };

    engine::Vec2 grip;   // from the pizza's middle to where the finger came down, in the kitchen's space
    From from = itself;  // what the finger came down on: the pizza itself, its board or something else
    std::vector<engine::Vec2> way = {};  // where the finger has been on its way to the pizza
};

// The gesture for a finger on this pizza or its board. Null: the finger isn't there, or can do nothing. `way`: where it
// has been before.
Gesture::Next touchPizza(Hand& hand, Pizza* pizza, std::vector<engine::Vec2> way = {});
// The gesture that puts what is in the hand on the pizza. Null: the hand is empty, or the finger isn't on a raw pizza.
Gesture::Next topPizza(Hand& hand, Pizza* pizza, Arrival arrival);
// A finger at `point` can carry the pizza away, by the pizza itself or by its board.
bool canTake(const Hand& hand, const Pizza* pizza, engine::Vec2 point);
bool isOn(const Pizza* pizza, engine::Vec2 point);
// The raw pizza that a finger has reached with a topping from elsewhere; null: none. `passedOne`: the finger has
// already crossed another pizza, and may only be crossing this one, too. Then a pizza that was meant to go without the
// topping is left out.
Pizza* pizzaBelow(const Hand& hand, bool passedOne);
// There are pieces on the pizza, but nothing of this topping: it was left out on purpose, as cheese is for a vegan.
bool isMadeWithout(const Pizza* pizza, Topping topping);

// In radii from a pizza's middle: a finger that is closer than this means the pizza itself. Further out, on the rim, it
// may only be brushing the pizza, or beginning a cut.
constexpr float wellInside = 0.5f;
// In radii from a pizza's middle. Players who are spreading swing out a little past the crust: only a finger further
// out than this has left the pizza.
constexpr float pastCrust = 1.2f;
// In radii from a pizza's middle: this far out, the finger has almost crossed the next pizza's rim. Players who are
// still spreading on the first one hardly ever swing out so far.
constexpr float farAway = 1.95f;
