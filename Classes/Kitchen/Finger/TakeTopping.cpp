#include "Kitchen/Finger/TakeTopping.h"

#include <algorithm>
#include <cmath>

#include "Kitchen/Finger/MoveView.h"
#include "Kitchen/Finger/SpreadTopping.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
constexpr float sideways = 3;  // players who drag this many times further sideways than up or down are browsing
constexpr float longWay = 2;   // times as far as a tap may wander: only then is it clear where the finger goes
}  // namespace

// The finger is heading for a pizza that somebody wants with this topping. Dough that is still landing counts, too.
bool TakeTopping::leadsWhereItIsWanted(Vec2 from, Vec2 to) const {
    return std::ranges::any_of(hand_.table.spots(), [&](const RefPtr<PizzaSpot>& spot) {
        const Rect area = hand_.table.getPizzaSpotRect(spot);
        return !spot->isEmpty() && leadsAcross(from, to, area.centre(), area.size.width / 2) &&
               hand_.kitchen.isWanted(hand_.shelf.toppingAt(from), spot->getPizza());
    });
}

Gesture::Next TakeTopping::moved() {
    if (!hand_.finger.isFar(longWay)) return {};
    const Vec2 from = hand_.finger.start(), to = hand_.finger.place(), way = to - from;
    if (std::abs(way.x) > sideways * std::abs(way.y) && !leadsWhereItIsWanted(from, to))
        return std::make_unique<Browse>(hand_);
    if (hand_.tapped) hand_.tapped(from);
    // If the container is locked or empty, the hand still holds what it held before: the finger mustn't bring that.
    if (!hand_.shelf.isTakenFrom(from)) return std::make_unique<Done>(hand_);
    return std::make_unique<BringTopping>(hand_);
}

// Taps where the finger came down: a hasty tap may end beside the container.
Gesture::Next TakeTopping::ended() {
    if (hand_.tapped) hand_.tapped(hand_.finger.start());
    return {};
}

Gesture::Next BringTopping::moved() {
    if (!isSpread(hand_.topping())) return {};
    if (passedOne_ && hand_.finger.onScreen() == came_)
        return {};  // this is still the move that took the finger off the last pizza
    if (Next spreads = reachPizza()) return spreads;
    way_.push_back(hand_.finger.place());
    return {};
}

Gesture::Next BringTopping::ended() {
    if (Next spreads = reachPizza()) return spreads;
    way_.push_back(hand_.finger.place());
    hand_.layEarly(way_);
    return {};
}

Gesture::Next BringTopping::reachPizza() {
    Pizza* pizza = hand_.topping() != Topping::NONE ? pizzaBelow(hand_, passedOne_) : nullptr;
    if (!pizza) return {};
    const Vec2 grip = hand_.finger.place() - pizza->position();
    if (hand_.spreadsOn(pizza))
        return std::make_unique<SpreadTopping>(
            hand_, pizza, Arrival{.grip = grip, .from = Arrival::elsewhere, .way = std::move(way_)}, passedOne_);
    hand_.layDown(pizza, grip);
    return std::make_unique<Done>(hand_);
}
