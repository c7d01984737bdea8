// An open pizza box that closes over a pizza. Its anchor is near its upper edge.
#pragma once

#include <functional>
#include <string>

#include "Engine/Nodes/Sprite.h"
#include "Pizza/Pizza.h"

class PizzaBox : public engine::Sprite {
public:
    // `pictures`: empty for the shop's own boxes, "dorere_pizzabox/" for those that the courier takes.
    static PizzaBox* create(const std::string& pictures = "");
    virtual bool init(const std::string& pictures);
    using Sprite::init;

    // Where a pizza lies, in the box's space.
    engine::Vec2 middle() const;

    bool isFilled() const { return pizza_ != nullptr; }
    Pizza* pizza() const { return pizza_; }
    // The pizza keeps its place on the screen, and moves with the box from then on.
    void putIn(Pizza* pizza);
    // Folds its lid. `rest` seconds later the pizza is no longer shown and `closed` is called.
    void close(float rest, std::function<void()> closed);
    // Call it when the player has chosen other boxes. A box that is moving keeps its looks.
    void reloadPictures();

private:
    std::string pictures_;
    engine::RefPtr<Pizza> pizza_;
    engine::Sprite* bottom_ = nullptr;
    engine::Sprite* lip_ = nullptr;
};
