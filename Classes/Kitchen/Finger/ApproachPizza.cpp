#include "Kitchen/Finger/ApproachPizza.h"

#include "Kitchen/Finger/AwaitPizza.h"
#include "Kitchen/Finger/LayTopping.h"
#include "Kitchen/Finger/MoveView.h"
#include "Kitchen/Finger/SpreadTopping.h"

using namespace engine;

namespace {
// In radii from a pizza's middle.
constexpr float besideIt = 1.7f;  // players who want to spread come down no further away than this
constexpr float alongIt = 1.25f;  // a finger that stays this close may still go on to the pizza
}  // namespace

bool canComeTo(const Hand& hand, const Pizza* pizza, Vec2 from) {
    const bool lies = pizza->getState() == Pizza::State::onTable || pizza->getState() == Pizza::State::flung;
    return lies && isSpread(hand.topping()) && pizza->position().distance(from) < besideIt * reach(pizza);
}

ApproachPizza::ApproachPizza(Hand& hand, std::unique_ptr<CarryPizza> carry, std::vector<Vec2> way)
    : Gesture(hand), carry_(std::move(carry)), way_(std::move(way)) {}

void ApproachPizza::begin() {
    if (carry_) carry_->begin();
}

Gesture::Next ApproachPizza::moved() {
    if (!hand_.finger.isFar()) return {};
    const Vec2 from = hand_.finger.start(), point = hand_.finger.place();
    if (way_.empty()) way_.push_back(from);
    const Vec2 before = way_.back();
    way_.push_back(point);
    bool comes = false;
    for (const RefPtr<Pizza>& pizza : hand_.kitchen.pizzas) {
        if ((carry_ && hand_.kitchen.held != pizza) || !canComeTo(hand_, pizza, from)) continue;
        const Vec2 middle = pizza->position();
        const float crust = reach(pizza) / (carry_ ? Carry::closer : 1);
        if (partWithin(crust, before - middle, point - middle)) return spread(pizza);
        comes |= point.distance(middle) < alongIt * crust || leadsAcross(point, point + point - from, middle, crust);
    }
    if (comes) return {};
    if (carry_) return std::move(carry_);
    return std::make_unique<DragView>(hand_);
}

Gesture::Next ApproachPizza::spread(Pizza* pizza) {
    const bool byBoard = carry_ != nullptr;
    if (carry_) std::exchange(carry_, nullptr)->letBe();
    Arrival arrival{.grip = hand_.finger.start() - pizza->position(),
                    .from = byBoard ? Arrival::board : Arrival::elsewhere,
                    .way = std::move(way_)};
    if (pizza->getState() == Pizza::State::flung) {
        arrival.grip = arrival.grip / 2;  // the finger came down beside the pizza; the grip has to lie on it
        return std::make_unique<AwaitPizza>(hand_, nullptr, pizza->getPizzaSpot(), arrival);
    }
    if (hand_.spreadsOn(pizza)) return std::make_unique<SpreadTopping>(hand_, pizza, arrival);
    return std::make_unique<LayTopping>(hand_, pizza, arrival);  // a helper spreads it when the finger is lifted
}

// A tap beside a pizza may put the topping back on the shelf. A finger that has set out for the pizza hasn't tapped,
// even if it never got there.
Gesture::Next ApproachPizza::ended() {
    if (carry_) return carry_->ended();
    if (way_.empty() && hand_.tapped) hand_.tapped(hand_.finger.start());
    return {};
}

void ApproachPizza::cancelled() {
    if (carry_) carry_->cancelled();
}
