// The stack of boxes for the customer who waits. The top box is open. Once all his pizzas are boxed, the stack goes to
// the counter.
#pragma once

#include <functional>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Kitchen/Kitchen.h"
#include "Kitchen/PizzaBox.h"

// Compares what was ordered with what was made and hands the ratings to the host.
using RatePizzas = std::function<void(const std::vector<PizzaDefinition>& ordered,
                                      const std::vector<engine::RefPtr<Pizza>>& made, bool withCuts)>;

class OrderBoxes {
public:
    void build(Kitchen& kitchen, const engine::Rect& area, RatePizzas ratePizzas);
    const engine::Rect& area() const { return area_; }
    // Where a pizza lies in the top box.
    engine::Vec2 place() const;

    // Call it after the kitchen has got a new order. A box that is still empty is used for it.
    void startOrder();
    // Call it after the order has gone. If a box holds a pizza, the whole stack fades away.
    void clearOrder();

    bool take(const DroppedPizza& dropped);
    // Called when a pizza has reached its box, but the customer has left meanwhile. The pizza belongs back where it was
    // (`from`): on the cutting table or in the oven.
    std::function<void(Pizza* pizza, Pizza::State from)> sendBack;

    // Called when a box has closed and the next one comes down.
    std::function<void()> boxAdded;

    // `flight` brings the pizza to the top box, which closes. If the customer goes meanwhile, `back` is called instead.
    void flyIntoBox(Pizza* pizza, engine::Action* flight, std::function<void()> back);
    void removeBoxes();

    int getBoxCount() const { return int(boxes_.size()); }
    int getFilledCount() const;
    // The top box is open and nothing is on its way to it.
    bool isBoxWaiting() const;
    // Pizzas that the order still lacks.
    int getMissingCount() const;
    void onPizzaboxReload();

private:
    float lift() const;
    void addNewPizzaBox();
    void closePizzaBox(Pizza* pizza);
    void arrive(Pizza* pizza, int order, const std::function<void()>& back);
    void onBoxClosed();
    void sendAway();
    void onPizzaBoxesDisappered();
    void reportPizzasMade() const;

    Kitchen* kitchen_ = nullptr;
    engine::Rect area_;
    RatePizzas ratePizzas_;
    std::vector<engine::RefPtr<PizzaBox>> boxes_;  // from the bottom
    int pizzasMade_ = 0;
};
