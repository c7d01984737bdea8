// What all gestures share: the stations that they reach, the finger, what is in the hand, and who wants to hear of it.
// It outlives a touch.
#pragma once

#include <functional>

#include "Engine/Input/Listeners.h"
#include "Kitchen/Finger/EarlyToppings.h"
#include "Kitchen/Finger/Fingertip.h"
#include "Kitchen/Kitchen.h"

class CuttingTable;
class KitchenCamera;
class OrderBoxes;
class Oven;
class PrepareTable;
class ToppingShelf;

struct Hand {
    Kitchen& kitchen;
    PrepareTable& table;
    ToppingShelf& shelf;
    Oven& oven;
    CuttingTable& cutting;
    OrderBoxes& boxes;
    KitchenCamera& camera;

    Fingertip finger;
    EarlyToppings early;

    void update(float seconds);

    // What was taken from the shelf; NONE: it is empty.
    Topping topping() const;
    // Sauce or cheese by his own hand. Everything else falls when the finger is lifted.
    bool spreadsOn(const Pizza* pizza) const;
    // A piece or a dab, in the pizza's space. Answers its cents.
    int lay(Pizza* pizza, Topping topping, engine::Vec2 place);
    // ... which he pays. The lesson hears of it.
    void pay(Pizza* pizza, Topping topping, int cents);
    // What is in the hand, as the finger is lifted. `grip`: from the pizza's middle to where it came down.
    void layDown(Pizza* pizza, engine::Vec2 grip);
    // The finger was lifted after this way, and dough may still land there.
    void layEarly(const std::vector<engine::Vec2>& way);
    void layLanded(Pizza* pizza, const EarlyTopping& laid);
    // A hired hand covers the half where the finger came down.
    void layHalf(engine::RefPtr<Pizza> pizza, Topping topping, engine::Vec2 grip);

    std::function<void(const DroppedPizza&)> pizzaDropped;
    // It belongs to where it was taken from.
    std::function<void(Pizza*)> pizzaReturned;
    // It has got something, by his own hand or sauce and cheese by hired ones.
    std::function<void(Pizza*)> pizzaSpread;
    // A hired hand covers the half below this point, in the pizza's space.
    std::function<void(Pizza*, Topping, engine::Vec2)> halfTopped;
    std::function<void()> pizzaGrabbed;  // from its spot
    // The lesson waits for the pizza to leave the table: whoever pulls it then doesn't want more cheese.
    std::function<bool()> pizzaIsAwaited;
    // Away to the right, with a topping in the hand: that only spreads it.
    std::function<void()> pizzaPulled;
    std::function<void()> dragStarted;
    // On a container, or on bare wood.
    std::function<void(engine::Vec2)> tapped;
    // The drawer's: it moves the kitchen as everywhere.
    engine::TouchListener viewDrag;
};
