// The pizza warmer beside the cutting table: storing pizzas, serving the customer from stock, and the courier's choice.
// Kitchens without a warmer have an empty corner.
#pragma once

#include <deque>
#include <map>

#include "Kitchen/OrderBoxes.h"
#include "Pizza/PizzaWarmer.h"

class WarmerCorner {
public:
    // `corner`: its bottom left. Builds no warmer when the shop hasn't bought one or the host wants none.
    void build(Kitchen& kitchen, engine::Vec2 corner, OrderBoxes& boxes, RatePizzas ratePizzas);
    // Null without one.
    PizzaWarmer* warmer() const { return warmer_; }
    engine::Rect box() const;
    // Where pizzas go in and come out.
    engine::Vec2 place() const;
    // Pizzas are on their way in or out: the warmer can't be opened.
    bool isBusy() const;

    bool take(const DroppedPizza& dropped);
    // A baked pizza flies into a box, which sinks into the warmer. False when it's full or the pizza raw: nothing
    // happens.
    bool store(Pizza* pizza);
    static constexpr float storingSeconds = 2.25f;

    void openWarmerUI();
    // `selected`: true for the pizzas to serve, by their place in the warmer.
    void onWarmerPizzasSelected(const std::map<int, bool>& selected);

    // Call it when the courier waits: the player chooses pizzas for him, also baked ones outside the warmer.
    void onDorereDeliveryTime();
    // There is a pizza that the courier could get.
    bool hasForCourier() const;
    void onDorerePizzasSelected(const std::map<int, bool>& selected);

private:
    void listenForTaps();
    void closeWarmerPizzaBox(Pizza* pizza);
    int shelfOf(const Pizza* pizza) const;  // -1: not stored
    std::vector<engine::RefPtr<Pizza>> chosen(const std::map<int, bool>& selected) const;
    void serveNext();
    void serve(Pizza* pizza, int shelf);
    std::vector<PizzaDefinition> courierOrder() const;
    std::vector<engine::RefPtr<Pizza>> bakedForCourier() const;

    Kitchen* kitchen_ = nullptr;
    OrderBoxes* boxes_ = nullptr;
    RatePizzas ratePizzas_;
    PizzaWarmer* warmer_ = nullptr;
    int storing_ = 0;
    bool tapped_ = false;
    // Chosen for the customer, but still on their shelves.
    std::deque<engine::RefPtr<Pizza>> toServe_;
    int servedOrder_ = 0;
};
