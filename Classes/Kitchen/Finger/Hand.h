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
class TrashBins;
class WarmerCorner;

struct Hand {
    Kitchen& kitchen;
    PrepareTable& table;
    ToppingShelf& shelf;
    Oven& oven;
    CuttingTable& cutting;
    OrderBoxes& boxes;
    WarmerCorner& warmer;
    TrashBins& bins;
    KitchenCamera& camera;

    Fingertip finger;
    EarlyToppings early;

    void update(float seconds);

    // What was taken from the shelf; NONE: the hand is empty.
    Topping topping() const;
    // True: there is sauce or cheese in the hand, and the finger itself spreads it on this pizza. False: the finger
    // lays a piece, a helper does the work, or the hand is empty.
    bool spreadsOn(const Pizza* pizza) const;
    // Lays one piece or dab, and charges for it. `place`: in the pizza's space. Returns the price in cents.
    int lay(Pizza* pizza, Topping topping, engine::Vec2 place);
    // Charges the price, and calls `pizzaTopped`.
    void pay(Pizza* pizza, Topping topping, int cents);
    // Lays one piece or dab below the finger, or has a helper cover half the pizza. `grip`: from the pizza's middle to
    // a point on that half.
    void layDown(Pizza* pizza, engine::Vec2 grip);
    // Call it when the finger is lifted. If its `way` leads over dough that is still landing, the dough gets the
    // topping in the hand later: see EarlyToppings.h.
    void layEarly(const std::vector<engine::Vec2>& way);
    void layLanded(Pizza* pizza, const EarlyTopping& laid);
    // Has a helper cover the half that `grip` points to from the pizza's middle.
    void layHalf(engine::RefPtr<Pizza> pizza, Topping topping, engine::Vec2 grip);

    std::function<void(const DroppedPizza&)> pizzaDropped;
    // Called when a carried pizza has to go back: the touch was cancelled, or the kitchen refuses the pizza.
    std::function<void(Pizza*)> pizzaReturned;
    // Called when the player has put something on the pizza, or a helper has spread sauce or cheese.
    std::function<void(Pizza*)> pizzaTopped;
    // Called when a helper begins to cover half a pizza. The point lies on that half, in the pizza's space.
    std::function<void(Pizza*, Topping, engine::Vec2)> halfTopped;
    std::function<void()> pizzaGrabbed;  // called when a pizza is lifted from its spot
    // Called when the player has tried to pull a pizza into the oven, but it has only got more sauce or cheese: a
    // lesson may now show him the board.
    std::function<void()> pulledInVain;
    std::function<void()> dragStarted;
    // Called for a tap on a container, or where no pizza lies. Dragging a topping out of its container counts as a tap,
    // too.
    std::function<void(engine::Vec2)> tapped;
    // The drawer's listener, which drags the view.
    engine::TouchListener viewDrag;
};
