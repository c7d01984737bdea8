/*
 * Puts toppings on pizzas for the gestures, either at once or when dough has landed. layDown()
 * chooses between a helper's half and a single piece, while layEarly() stores the finger's way
 * until update() passes it to layLanded(). What lay() puts down is charged through pay(), which
 * then calls `pizzaTopped`; a helper's half doesn't go through pay().
 */
#include "Kitchen/Finger/Hand.h"

#include "Kitchen/Finger/Ladle.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

void Hand::update(float seconds) {
    // A spot that has no pizza by now is skipped, and nothing is charged.
    for (const EarlyTopping& each : early.takeLanded())
        if (Pizza* pizza = each.spot->getPizza()) layLanded(pizza, each);
    finger.update(seconds);
}

void Hand::layEarly(const std::vector<Vec2>& way) {
    if (way.empty() || topping() == Topping::NONE) return;
    // Sauce and cheese go to all dough that the way crosses, a piece only to the dough where the way begins.
    const PizzaSpot* first = table.pickPizzaSpot(way.front());
    for (const RefPtr<PizzaSpot>& spot : table.spots())
        if (isLanding(*spot) && (isSpread(topping()) || spot == first)) early.add({spot, topping(), way});
}

void Hand::layLanded(Pizza* pizza, const EarlyTopping& laid) {
    if (!kitchen.helps(pizza, laid.topping)) {
        Ladle ladle(*this);  // a new ladle: the finger may be spreading something else by now
        for (const Vec2 point : laid.way)
            if (isSpread(laid.topping)) ladle.spread(pizza, laid.topping, point);
        return;
    }
    // The first step has no length, so a way that begins on the pizza counts at once. Otherwise
    // the half is the one where the way enters: with a reach of 50, a step from (-80, 0) to (20,
    // 0) gives (-50, 0).
    Vec2 before = laid.way.front();
    for (const Vec2 point : laid.way) {
        const Vec2 middle = pizza->position();
        if (const auto part = partWithin(reach(pizza), std::exchange(before, point) - middle, point - middle))
            return layHalf(pizza, laid.topping, part->first);
    }
}

Topping Hand::topping() const {
    return shelf.getSelectedTopping();
}

bool Hand::spreadsOn(const Pizza* pizza) const {
    return isSpread(topping()) && !kitchen.helps(pizza, topping());
}

int Hand::lay(Pizza* pizza, Topping topping, Vec2 place) {
    const int cents = int(pizza->placeTopping(place, topping, true));
    pay(pizza, topping, cents);
    return cents;
}

void Hand::pay(Pizza* pizza, Topping topping, int cents) {
    kitchen.host->addToppingToRunningCosts(topping, cents);
    if (pizzaTopped) pizzaTopped(pizza);
}

void Hand::layDown(Pizza* pizza, Vec2 grip) {
    if (!kitchen.contains(pizza) || pizza->getState() != Pizza::State::onTable || topping() == Topping::NONE) return;
    // A helper's half depends on `grip` alone, but a piece needs the finger near the middle: with
    // a reach of 50, it is laid at a distance of 44, not at 46.
    if (kitchen.helps(pizza, topping()))
        layHalf(pizza, topping(), grip);
    else if (pizza->position().distance(finger.place()) < 0.9f * reach(pizza))
        lay(pizza, topping(), pizza->fromWorld(finger.onScreen()));
}

void Hand::layHalf(RefPtr<Pizza> pizza, Topping topping, Vec2 grip) {
    const Vec2 place = pizza->fromWorld(kitchen.room->toWorld(pizza->position() + grip));
    pizza->autoPlaceHalfTopping(topping, place);
    if (halfTopped) halfTopped(pizza, topping, place);
    if (!isSpread(topping)) return;
    // The callback holds its own reference, and checks again because the pizza may have left the
    // kitchen meanwhile.
    kitchen.room->scheduleOnce("check_sauce_n_cheese", 1, [this, pizza](float) {
        if (kitchen.contains(pizza) && pizzaTopped) pizzaTopped(pizza);
    });
}
