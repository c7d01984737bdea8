#include "Kitchen/Finger/LayTopping.h"

#include <cmath>

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/TakeTopping.h"
#include "Kitchen/Oven.h"

using namespace engine;

namespace {
constexpr float shakyTap = 5;  // players lay pieces hastily: such a tap may wander this many times as far as others
}

LayTopping::LayTopping(Hand& hand, Pizza* pizza, const Arrival& arrival)
    : Gesture(hand), pizza_(pizza), arrival_(arrival) {}

// True: the finger has gone so far past the pizza that the player means to pull it along. Some players rub a piece on
// like sauce: as long as they stay on the pizza, they don't pull.
bool LayTopping::isPast() const {
    const Vec2 point = hand_.finger.place();
    if (isOn(pizza_, point)) return false;
    if (!isSpread(hand_.topping())) return hand_.finger.isFar(shakyTap);
    // Players rub sauce and cheese even if a helper will spread them, and swing past the crust: that isn't pulling yet.
    const float radii = std::abs(point.x - pizza_->position().x) / reach(pizza_);
    return radii > farAway || hand_.oven.entryArea().contains(point) || (radii > pastCrust && hand_.finger.isAtEdge());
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
