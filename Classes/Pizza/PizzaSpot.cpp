/*
 * Links a pizza and its spot in both directions: setPizza and removePizza update both ends
 * together.
 */
#include "Pizza/PizzaSpot.h"

#include "Engine/System/Log.h"

using engine::RefPtr;

PizzaSpot* PizzaSpot::create() {
    return engine::make<PizzaSpot>();
}

bool PizzaSpot::init() {
    return initWithFrame("kitchen_pizzaspot");
}

PizzaSpot::~PizzaSpot() {
    removePizza();
}

void PizzaSpot::setPizza(Pizza* pizza) {
    ENGINE_CHECK(!pizza_);
    if (!pizza) return;
    const RefPtr<Pizza> moving = pizza;  // its old spot may be all that keeps it alive
    removePizza();
    if (pizza->getPizzaSpot()) pizza->getPizzaSpot()->removePizza();
    pizza_ = moving;
    pizza->setPizzaSpot(this);
    // Set after both removePizza calls, since removePizza clears the flag of the spot it runs on,
    // including a reservation made here beforehand.
    reserved_ = true;
}

void PizzaSpot::removePizza() {
    reserved_ = false;
    if (pizza_) pizza_->setPizzaSpot(nullptr);
    pizza_ = nullptr;
}
