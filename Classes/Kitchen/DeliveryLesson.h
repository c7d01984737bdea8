// The kitchen's part in the lesson on the first delivery: a finished pizza goes into the warmer, and the player looks
// inside.
#pragma once

#include <functional>
#include <vector>

#include "Content/PizzaDefinition.h"
#include "Pizza/Pizza.h"

class Teacher;
class WarmerCorner;
struct Kitchen;

class DeliveryLesson {
public:
    // `addNewOrder`: gives the kitchen an order, without lesson and helpers.
    void build(Kitchen& kitchen, Teacher& teacher, WarmerCorner& warmer,
               std::function<void(const std::vector<PizzaDefinition>&)> addNewOrder);
    // `place`: on the cutting table.
    void addDorereIntroPizza(engine::Vec2 place);
    // Starts the explanation again if the closing kitchen has cut it short.
    void onKitchenOpen();

private:
    void explain();
    void addDorerePizzaIntoWarmer();
    void store(Pizza* pizza);
    void pointToWarmer();
    void openWarmer();

    Kitchen* kitchen_ = nullptr;
    Teacher* teacher_ = nullptr;
    WarmerCorner* warmer_ = nullptr;
    std::function<void(const std::vector<PizzaDefinition>&)> addNewOrder_;
    engine::RefPtr<Pizza> pizza_;  // the lesson's pizza; null once the kitchen opens for something else
};
