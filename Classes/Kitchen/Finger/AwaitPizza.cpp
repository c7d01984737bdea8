#include "Kitchen/Finger/AwaitPizza.h"

#include <algorithm>

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/CutPizza.h"
#include "Kitchen/Finger/SpreadTopping.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"

using namespace engine;

namespace {
constexpr float almost = 0.6f;  // in radii of the pizza: its edge has only so far to go until it shows

// Where the pizza's middle will be when it is closest to `point`, if the pizza is coming out of the oven. For any other
// pizza: where its middle is now.
Vec2 closestPlace(const Hand& hand, const Pizza* pizza, Vec2 point) {
    const Vec2 now = pizza->position();
    if (pizza->getState() != Pizza::State::inOven) return now;
    return {std::clamp(point.x, now.x, std::max(now.x, hand.oven.exitArea().midX())), now.y};
}

bool reachesFor(const Hand& hand, const Pizza* pizza, Vec2 point) {
    // Nobody reaches for a pizza that is riding into the oven or baking inside: a drag here moves the view. But at the
    // exit, players reach a moment before the pizza shows there.
    const bool rides = pizza->getState() == Pizza::State::enteringOven || pizza->getState() == Pizza::State::inOven;
    if (rides && !hand.oven.shows(pizza, hand.oven.exitArea().contains(point) ? almost : 0)) return false;
    const Node* board = boardOf(pizza);
    return closestPlace(hand, pizza, point).distance(point) < reach(pizza) ||
           (board && board->containsWorldPoint(hand.kitchen.room->toWorld(point)));
}
}  // namespace

Gesture::Next AwaitPizza::reachedAt(Hand& hand, Vec2 point) {
    PizzaSpot* spot = hand.table.pickPizzaSpot(point);
    if (spot && isLanding(*spot))
        return std::make_unique<AwaitPizza>(hand, nullptr, spot,
                                            Arrival{.grip = point - hand.table.getPizzaSpotRect(spot).centre()});
    for (const RefPtr<Pizza>& pizza : hand.kitchen.pizzas)
        if (reachesFor(hand, pizza, point))
            return std::make_unique<AwaitPizza>(hand, pizza, nullptr,
                                                Arrival{.grip = point - closestPlace(hand, pizza, point)});
    return {};
}

AwaitPizza::AwaitPizza(Hand& hand, Pizza* pizza, PizzaSpot* spot, const Arrival& arrival)
    : Gesture(hand), pizza_(pizza), spot_(spot), arrival_(arrival) {}

Gesture::Next AwaitPizza::moved() {
    arrival_.way.push_back(hand_.finger.place());
    // A pizza can be cut while it is still sliding to its place on the cutting table.
    return hand_.finger.isFar() && leadsToCut(hand_) ? std::make_unique<SwipeWood>(hand_) : nullptr;
}

Gesture::Next AwaitPizza::update(float) {
    Pizza* pizza = pizza_ ? pizza_.get() : spot_->getPizza();
    if (!pizza || !hand_.kitchen.contains(pizza)) return {};
    if (hand_.finger.isFar()) pizza->hurryHelpers();  // the player is already dragging: helpers finish at once
    if (spot_ && hand_.topping() != Topping::NONE) {
        // The finger came down while the dough was still landing, when there was nothing to carry yet: so the player
        // means to top the pizza. Sauce and cheese are spread along the finger's path, even if the finger has left the
        // pizza by now.
        if (pizza->getState() == Pizza::State::onTable && hand_.spreadsOn(pizza))
            return std::make_unique<SpreadTopping>(hand_, pizza, arrival_);
        return topPizza(hand_, pizza, arrival_);
    }
    if (Next gesture = touchPizza(hand_, pizza, arrival_.way)) return gesture;
    // The finger may have left the pizza by now: then the pizza follows.
    const Vec2 grip = pizza->position() + arrival_.grip;
    const bool follows = hand_.finger.isFar() && canTake(hand_, pizza, grip);
    return follows ? std::make_unique<CarryPizza>(hand_, pizza, grip) : nullptr;
}

Gesture::Next AwaitPizza::ended() {
    arrival_.way.insert(arrival_.way.begin(), hand_.finger.start());
    hand_.layEarly(arrival_.way);
    return {};
}
