// The warmer beside the cutting table. Holds finished pizzas until a courier or a customer wants them.
#pragma once

#include <map>
#include <vector>

#include "Engine/Nodes/Shape.h"
#include "Pizza/Pizza.h"

class PizzaWarmer : public engine::Sprite {
public:
    static constexpr int shelves = 5;  // a pizza each

    static PizzaWarmer* create();
    bool init() override;

    // Stores a finished pizza, whose box appears after `delay` seconds. False: the pizza stays where it is, because it
    // isn't finished or `capacity` pizzas are stored already.
    bool storePizza(Pizza* pizza, int capacity, float delay);
    // Puts a pizza that has found no place in a box back onto its shelf.
    void returnPizza(Pizza* pizza, int shelf);
    // The one stored first comes first.
    const std::vector<engine::RefPtr<Pizza>>& getStoredPizzas() const { return stored_; }
    bool isEmpty() const { return stored_.empty(); }
    // Removes those whose place in getStoredPizzas() is marked.
    void clearSelectedPizzas(const std::map<int, bool>& selected);
    void clearStoredPizzas();

    // From 0, broken, to 4.
    void setHealth(int health);
    void updateBoxes(float delay);
    // A broken warmer stays dark.
    void enableLight(bool on);

private:
    void buildCase();

    std::vector<engine::RefPtr<Pizza>> stored_;
    std::vector<engine::Sprite*> boxes_;
    engine::Sprite* needle_ = nullptr;
    engine::Sprite* powerIndicator_ = nullptr;
    engine::Shape* light_ = nullptr;
    int health_ = 0;
};
