// What a finger does that has come down on a pizza, or on the board below it.
#pragma once

#include <vector>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

// How the finger came to the pizza.
struct Arrival {
    enum From { itself, board, elsewhere };

    engine::Vec2 grip;   // from the pizza's middle to where the finger came down, in the kitchen's space
    From from = itself;  // where the finger came down. From elsewhere it can't pull the pizza
    std::vector<engine::Vec2> way = {};  // of the finger with sauce or cheese, before it reached the pizza
};

// What the finger does with this pizza; null: nothing. `way`: where it has been before.
Gesture::Next touchPizza(Hand& hand, Pizza* pizza, std::vector<engine::Vec2> way = {});
// Puts what is in the hand on the pizza. Null: the hand is empty, or the finger isn't on a raw pizza.
Gesture::Next topPizza(Hand& hand, Pizza* pizza, Arrival arrival);
// A finger at `point` can take the pizza, directly or by its board.
bool canTake(const Hand& hand, const Pizza* pizza, engine::Vec2 point);
bool isOn(const Pizza* pizza, engine::Vec2 point);
// The pizza below a finger that brings a topping from elsewhere. `passedOne`: leaves out pizzas made without that
// topping.
Pizza* pizzaBelow(const Hand& hand, bool passedOne);
// There are pieces on it, but none of this topping: a vegan wants no cheese.
bool isMadeWithout(const Pizza* pizza, Topping topping);

// Radii from a pizza's middle: further inside, a finger means the pizza itself.
constexpr float rim = 0.5f;
// Radii, too: further outside, a finger has left the pizza.
constexpr float pastCrust = 1.2f;
// Radii, too, just before the next pizza's rim: no stroke goes that far.
constexpr float nextRim = 1.95f;
