// An open pizza box that closes over a pizza. It hangs down from its place.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"
#include "Pizza/Pizza.h"

class PizzaBox : public engine::Sprite {
public:
    // The shop's own boxes, or those that the courier takes ("dorere_pizzabox/").
    static PizzaBox* create(const std::string& pictures = "");
    virtual bool init(const std::string& pictures);
    using Sprite::init;

    // In the box's space: where a pizza lies in it.
    engine::Vec2 middle() const;

    bool isFilled() const { return pizza_ != nullptr; }
    Pizza* pizza() const { return pizza_; }
    // Takes the pizza in where it is on the screen.
    void putIn(Pizza* pizza);
    // Folds its lid. `rest` seconds later the pizza is no longer shown and `closed` is told.
    void close(float rest, std::function<void()> closed);
    // The player has chosen other boxes. One that is on its way keeps its looks.
    void reloadPictures();

private:
    std::string pictures_;
    engine::RefPtr<Pizza> pizza_;
    engine::Sprite* bottom_ = nullptr;
    engine::Sprite* lip_ = nullptr;
};
