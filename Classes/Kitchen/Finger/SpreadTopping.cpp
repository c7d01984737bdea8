#include "Kitchen/Finger/SpreadTopping.h"

#include <algorithm>
#include <cmath>

#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"

using namespace engine;

SpreadTopping::SpreadTopping(Hand& hand, Pizza* pizza, const Arrival& arrival, bool passedOne)
    : Gesture(hand),
      ladle_(hand),
      pizza_(pizza),
      touchedByBoard_(arrival.from == Arrival::board ? pizza : nullptr),
      arrival_(arrival),
      several_(passedOne) {}

void SpreadTopping::begin() {
    for (const Vec2 point : std::exchange(arrival_.way, {})) ladle_.passBy(point);
    comeTo(pizza_);
}

bool SpreadTopping::canSpread() const {
    return pizza_ ? hand_.kitchen.contains(pizza_) && hand_.spreadsOn(pizza_) : isSpread(hand_.topping());
}

void SpreadTopping::comeTo(Pizza* pizza) {
    pizza_ = pizza;
    ladle_.comeTo(pizza, hand_.topping(), hand_.finger.place());
}

void SpreadTopping::findPizza() {
    if (Pizza* pizza = pizzaBelow(hand_, several_))
        comeTo(pizza);
    else
        ladle_.passBy(hand_.finger.place());
}

Gesture::Next SpreadTopping::moved() {
    if (!hand_.finger.hasMoved()) return {};
    if (!canSpread()) return std::make_unique<Done>(hand_);
    if (!pizza_)
        findPizza();
    else if (!ladle_.spread(pizza_, hand_.topping(), hand_.finger.place()))
        return pull();
    return {};
}

Gesture::Next SpreadTopping::update(float seconds) {
    away_ = pizza_ && isFarAway() ? away_ + seconds : 0;
    if (!pizza_ || !canSpread()) return {};
    return hand_.finger.hasMoved() || waits() ? pull() : nullptr;
}

Gesture::Next SpreadTopping::ended() {
    if (!canSpread()) return {};
    if (!hand_.finger.hasMoved()) {
        hand_.layDown(pizza_, arrival_.grip);
        return {};
    }
    if (!pizza_) findPizza();
    if (pizza_)
        if (Next carried = letGoFarAway()) return carried;
    hand_.layEarly(ladle_.way());
    return {};
}

Gesture::Next SpreadTopping::letGoFarAway() {
    if (touchedByBoard_) {
        away_ = Fingertip::longRest;  // as if it had stayed there: a lifted finger doesn't come back
        if (Next carried = pull()) return carried;
    }
    const Vec2 point = hand_.finger.place();
    if (pizza_ && hand_.finger.isAtRightEdge(Fingertip::pictureEdge) && hand_.kitchen.isTopped(pizza_) &&
        point.x - pizza_->position().x >= pastCrust * reach(pizza_)) {
        hand_.finger.settle();
        touchedByBoard_ = nullptr;  // from now on pull() takes the pizza only if it is ready, not by its board
        if (Next carried = pull()) return carried;
    }
    if (pizza_ && !several_ && hand_.oven.entryArea().contains(point) && hand_.pulledInVain) hand_.pulledInVain();
    return {};
}

Gesture::Next SpreadTopping::pull() {
    if (pizza_->getState() != Pizza::State::onTable || !boardOf(pizza_)) return {};
    const bool pulls = waits() || isFarAway();
    // Players who leave more than `shortStroke` dabs mean to spread, not to carry the pizza by its board.
    if (ladle_.dabs() > shortStroke) touchedByBoard_ = nullptr;
    if (pulls && carriesBoard()) {
        ladle_.takeAllBack();
        return pullPizza(hand_, touchedByBoard_, arrival_.grip);
    }
    if (!pulls || !ladle_.takeStrokeBack(hand_.topping())) {
        goToNext();
        return {};
    }
    if (arrival_.from != Arrival::elsewhere) return pullPizza(hand_, pizza_, arrival_.grip);
    // A finger from elsewhere doesn't pull: it has only crossed this pizza on its way to another one.
    pizza_ = nullptr;
    several_ = true;
    return {};
}

void SpreadTopping::goToNext() {
    const Vec2 point = hand_.finger.place();
    const auto next = std::ranges::find_if(hand_.kitchen.pizzas, [&](Pizza* pizza) {
        const float middle = pizza->position().x;
        const float way = (point.x - middle) * (middle > pizza_->position().x ? 1.0f : -1.0f);
        return pizza != pizza_ && pizza->getState() == Pizza::State::onTable && isOn(pizza, point) &&
               (several_ || way > -wellInside * reach(pizza)) && !isMadeWithout(pizza, hand_.topping());
    });
    if (next == hand_.kitchen.pizzas.end()) return;
    // Takes back a short stroke if the pizza had enough of this topping before, and so was only crossed.
    // takeStrokeBack() alone might overlook missing sauce.
    if (isSpreadWell(ladle_.before(pizza_), hand_.topping())) ladle_.takeStrokeBack(hand_.topping());
    several_ = true;
    arrival_.from = Arrival::elsewhere;
    comeTo(*next);
}

bool SpreadTopping::isFarAway() const {
    const Vec2 point = hand_.finger.place();
    const float aside = point.x - pizza_->position().x;
    // The oven's entry counts as far away, even if a short counter brings it closer than `farAway`. It doesn't count
    // for a finger that began on a board and has come to a second pizza: that finger may only be swinging out.
    return (touchedByBoard_ ? std::abs(aside) : aside) > farAway * reach(pizza_) ||
           (!(touchedByBoard_ && several_) && hand_.oven.entryArea().contains(point));
}

bool SpreadTopping::waits() const {
    if (arrival_.from == Arrival::elsewhere && !touchedByBoard_) return false;
    return waitsAtEdge(hand_, pizza_, true) || (waitsAtEdge(hand_, pizza_, false) && carriesBoard());
}

bool SpreadTopping::carriesBoard() const {
    const Vec2 point = hand_.finger.place();
    if (!touchedByBoard_ || isOn(touchedByBoard_, point)) return false;
    const PizzaSpot* spot = hand_.table.pickPizzaSpot(point);
    return hand_.finger.rests() || (away_ >= Fingertip::longRest && (!spot || spot->isEmpty()));
}
