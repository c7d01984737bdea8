// An open pizza box that closes over a pizza. It hangs down from its place.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"
#include "Pizza/Pizza.h"

class PizzaBox : public engine::Sprite {
public:
    // Pictures of the shop's own boxes, or of those that the courier takes ("dorere_pizzabox/").
    static PizzaBox* create(const std::string& frames = "");
    virtual bool init(const std::string& frames);
    using Sprite::init;

    bool isFilled() const { return pizza_ != nullptr; }
    Pizza* pizza() const { return pizza_; }
    // Takes the pizza in where it is on the screen.
    void putIn(Pizza* pizza);
    // Folds its lid; then the pizza is no longer shown, and `closed` is told.
    void close(std::function<void()> closed);
    // The player has chosen other boxes. One that is just closing stays as it is.
    void reloadPictures();

private:
    std::string frames_;
    engine::RefPtr<Pizza> pizza_;
    engine::Sprite* bottom_ = nullptr;
    engine::Sprite* lip_ = nullptr;
};
