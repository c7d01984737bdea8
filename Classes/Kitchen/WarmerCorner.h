// The pizza warmer beside the cutting table: stores pizzas, and serves them to the customer or the courier. Kitchens
// without a warmer have an empty corner.
#pragma once

#include <deque>
#include <map>

#include "Kitchen/OrderBoxes.h"
#include "Pizza/PizzaWarmer.h"

class WarmerCorner {
public:
    // `corner`: the warmer's bottom left. Builds no warmer if the shop has none in use, or if the kitchen is
    // `withoutWarmer`.
    void build(Kitchen& kitchen, engine::Vec2 corner, OrderBoxes& boxes, RatePizzas ratePizzas);
    // Null without one.
    PizzaWarmer* warmer() const { return warmer_; }
    engine::Rect box() const;
    // Where pizzas go in and come out.
    engine::Vec2 place() const;
    // Pizzas are on their way in or out: the warmer can't be opened.
    bool isBusy() const;

    bool take(const DroppedPizza& dropped);
    // Puts a baked pizza into a box, which sinks into the warmer. Returns false, and does nothing, if the warmer is
    // full or the pizza is raw.
    bool store(Pizza* pizza);
    static constexpr float storingSeconds = 2.25f;

    void openWarmerUI();
    // `selected`: true for the pizzas to serve, by their place in the warmer.
    void onWarmerPizzasSelected(const std::map<int, bool>& selected);

    // Call it when the courier is waiting: baked pizzas that he has ordered go into the warmer, and the player chooses
    // what to give him.
    void onDorereDeliveryTime();
    // There is something for the courier: any pizza in the warmer, or a baked one that he has ordered.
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
    // Pizzas chosen for the customer that are still in the warmer.
    std::deque<engine::RefPtr<Pizza>> toServe_;
    int servedOrder_ = 0;
};
