// A place on the prepare table: free, reserved while dough flies to it, or taken by a pizza.
#pragma once

#include "Pizza/Pizza.h"

class PizzaSpot : public engine::Sprite {
public:
    static PizzaSpot* create();
    bool init() override;
    ~PizzaSpot() override;

    bool isEmpty() const { return !reserved_; }
    void setReserved(bool reserved) { reserved_ = reserved; }
    Pizza* getPizza() const { return pizza_; }
    // Moves the pizza here from the spot where it lay. This spot mustn't hold a pizza yet.
    void setPizza(Pizza* pizza);
    void removePizza();

private:
    engine::RefPtr<Pizza> pizza_;
    bool reserved_ = false;
};
