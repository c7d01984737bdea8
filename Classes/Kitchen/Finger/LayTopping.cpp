#include "Kitchen/Finger/LayTopping.h"

#include <cmath>

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/TakeTopping.h"
#include "Kitchen/Oven.h"

using namespace engine;

namespace {
constexpr float shakyTap = 5;  // times as far as other taps may wander: players lay toppings hastily
}

LayTopping::LayTopping(Hand& hand, Pizza* pizza, const Arrival& arrival)
    : Gesture(hand), pizza_(pizza), arrival_(arrival) {}

// True: the finger pulls the pizza. Rubbing on it, as with sauce, isn't pulling.
bool LayTopping::isPast() const {
    const Vec2 point = hand_.finger.place();
    if (isOn(pizza_, point)) return false;
    if (!isSpread(hand_.topping())) return hand_.finger.isFar(shakyTap);
    // With sauce or cheese the finger may also rub a little past the crust.
    const float radii = std::abs(point.x - pizza_->position().x) / reach(pizza_);
    return radii > nextRim || hand_.oven.entryArea().contains(point) ||
           (radii > pastCrust && hand_.finger.isWherePictureEnds());
}

void LayTopping::begin() {
    came_ = hand_.finger.onScreen();
}

Gesture::Next LayTopping::moved() {
    if (hand_.finger.onScreen() == came_) return {};  // this move has only begun the gesture
    hasPassed_ = hasPassed_ || isPast();
    return hasPassed_ ? pull() : nullptr;
}

Gesture::Next LayTopping::update(float) {
    const bool waits = arrival_.from != Arrival::elsewhere && waitsAtEdge(hand_, pizza_, true);
    return hasPassed_ || waits ? pull() : nullptr;
}

Gesture::Next LayTopping::pull() {
    if (pizza_->getState() != Pizza::State::onTable || !boardOf(pizza_)) return {};
    if (arrival_.from == Arrival::elsewhere) return std::make_unique<BringTopping>(hand_, true);
    return pullPizza(hand_, pizza_, arrival_.grip);
}

Gesture::Next LayTopping::ended() {
    if (!hasPassed_) hand_.layDown(pizza_, arrival_.grip);
    return {};
}
