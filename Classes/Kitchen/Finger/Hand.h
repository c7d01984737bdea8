// The player's hand, which all gestures share: the stations it reaches, what it holds, and callbacks. Lives as long as
// the kitchen.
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

    // What was taken from the shelf; NONE: the hand is empty.
    Topping topping() const;
    // True: strokes spread sauce or cheese on this pizza. Everything else falls when the finger is lifted.
    bool spreadsOn(const Pizza* pizza) const;
    // Lays a piece or a dab, in the pizza's space. Returns its price in cents.
    int lay(Pizza* pizza, Topping topping, engine::Vec2 place);
    // Charges the price, and calls `pizzaSpread`.
    void pay(Pizza* pizza, Topping topping, int cents);
    // Lays what is in the hand, as the finger is lifted. `grip`: from the pizza's middle to where the finger came down.
    void layDown(Pizza* pizza, engine::Vec2 grip);
    // The finger is lifted after this way: dough that still lands there gets the topping later.
    void layEarly(const std::vector<engine::Vec2>& way);
    void layLanded(Pizza* pizza, const EarlyTopping& laid);
    // A helper covers the half where the finger came down.
    void layHalf(engine::RefPtr<Pizza> pizza, Topping topping, engine::Vec2 grip);

    std::function<void(const DroppedPizza&)> pizzaDropped;
    // Called when a touch is cancelled: the pizza goes back.
    std::function<void(Pizza*)> pizzaReturned;
    // Called when the player has put something on the pizza, or a helper sauce or cheese.
    std::function<void(Pizza*)> pizzaSpread;
    // Called when a helper covers the half at this point, in the pizza's space.
    std::function<void(Pizza*, Topping, engine::Vec2)> halfTopped;
    std::function<void()> pizzaGrabbed;  // from its spot
    // The lesson waits for the pizza to go into the oven: then a finger pulls it, even with cheese in the hand.
    std::function<bool()> pizzaIsAwaited;
    // Called when the player pulls at a pizza in vain, with sauce or cheese in the hand.
    std::function<void()> pizzaPulled;
    std::function<void()> dragStarted;
    // Called for a tap on a container, or where no pizza lies.
    std::function<void(engine::Vec2)> tapped;
    // The drawer's listener, which drags the view.
    engine::TouchListener viewDrag;
};
