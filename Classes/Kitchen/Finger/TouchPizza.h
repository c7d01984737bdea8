// What a finger does that has come down on a pizza, or on the board below it.
#pragma once

#include <vector>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

// How it came there.
struct Arrival {
    enum From { itself, board, elsewhere };

    engine::Vec2 grip;   // from the pizza's middle to where the finger came down, in the kitchen's space
    From from = itself;  // nobody pulls a pizza that he has only come to from elsewhere
    std::vector<engine::Vec2> way = {};  // of the finger, with sauce or cheese, where there was no pizza for it
};

// Null: nothing. `way`: that the finger has gone before.
Gesture::Next touchPizza(Hand& hand, Pizza* pizza, std::vector<engine::Vec2> way = {});
// With what is in the hand. Null: there is nothing, or the finger isn't on the pizza.
Gesture::Next topPizza(Hand& hand, Pizza* pizza, Arrival arrival);
// It can be taken by itself, or by its board.
bool canTake(const Hand& hand, const Pizza* pizza, engine::Vec2 point);
bool isOn(const Pizza* pizza, engine::Vec2 point);
// Where sauce or cheese that has come from elsewhere is spread. Who `passedOne` also passes what was made without it.
Pizza* pizzaBelow(const Hand& hand, bool passedOne);
// Somebody has made it without: a vegan wants no cheese.
bool isMadeWithout(const Pizza* pizza, Topping topping);

// Of the radius: further inside a finger means the pizza itself.
constexpr float rim = 0.5f;
// Radii from its middle: whoever is there has left it.
constexpr float pastCrust = 1.2f;
// ... just before the next one's rim: no stroke goes that far.
constexpr float nextRim = 1.95f;
