// The pizza warmer beside the cutting table: storing pizzas, serving the customer from stock, and the courier's choice.
// Kitchens without a warmer have an empty corner.
#pragma once

#include <deque>
#include <map>

#include "Kitchen/OrderBoxes.h"
#include "Pizza/PizzaWarmer.h"

class WarmerInventoryView;

class WarmerCorner {
public:
    // `corner`: its bottom left. Builds no warmer when the shop hasn't bought one or the host wants none.
    void build(Kitchen& kitchen, engine::Vec2 corner, OrderBoxes& boxes, RatePizzas ratePizzas);
    // Null without one.
    PizzaWarmer* warmer() const { return warmer_; }
    engine::Rect box() const;
    // Where pizzas go in and come out.
    engine::Vec2 place() const;
    // A pizza is on its way in or out.
    bool isBusy() const { return busy_ > 0; }

    bool take(const DroppedPizza& dropped);
    // What the warmer has just accepted flies into a box, and the box into the warmer.
    void closeWarmerPizzaBox(Pizza* pizza);

    void openWarmerUI();
    // The player's choice for the customer, by the pizza's place in the warmer.
    void onWarmerPizzasSelected(const std::map<int, bool>& selected);

    // The courier waits at the counter.
    void onDorereDeliveryTime();
    void onDorerePizzasSelected(const std::map<int, bool>& selected);

private:
    void listenForTaps();
    void serveNext();
    void stopServing();

    Kitchen* kitchen_ = nullptr;
    OrderBoxes* boxes_ = nullptr;
    RatePizzas ratePizzas_;
    PizzaWarmer* warmer_ = nullptr;
    int busy_ = 0;
    bool tapped_ = false;
    std::deque<engine::RefPtr<Pizza>> toServe_;  // still on their shelves
    int servedOrder_ = 0;
};
