#include "Kitchen/Finger/TakeTopping.h"

#include <algorithm>
#include <cmath>

#include "Kitchen/Finger/MoveView.h"
#include "Kitchen/Finger/SpreadTopping.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
constexpr float sideways = 3;  // times as far aside as up or down: few reach for a pizza that way
constexpr float longWay = 2;   // times as far as a tap may wander: only then is it clear where the finger goes
}  // namespace

// Dough that still lands counts as a pizza.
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
    // From a locked or empty container the finger doesn't bring what was in the hand before.
    if (!hand_.shelf.isTakenFrom(from)) return std::make_unique<Done>(hand_);
    return std::make_unique<BringTopping>(hand_);
}

// A hasty tap may end beside the container.
Gesture::Next TakeTopping::ended() {
    if (hand_.tapped) hand_.tapped(hand_.finger.start());
    return {};
}

Gesture::Next BringTopping::moved() {
    if (!isSpread(hand_.topping())) return {};
    if (passedOne_ && hand_.finger.onScreen() == came_) return {};  // still the move that has left the other pizza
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
