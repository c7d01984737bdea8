// Spreads sauce or cheese, and remembers its strokes until the finger is lifted. If the player turns out to be pulling
// a pizza, or only to be crossing one that is ready, the strokes are taken back.
#pragma once

#include <vector>

#include "Kitchen/Finger/Hand.h"

class Ladle {
public:
    explicit Ladle(Hand& hand) : hand_(hand) {}

    // Call it when the finger comes to a pizza: begins a stroke there. If the finger's way has already led over the
    // pizza, that part is covered, too.
    void comeTo(Pizza* pizza, Topping topping, engine::Vec2 point);
    // Spreads along the finger's way to `point`. False: `point` isn't on the pizza.
    bool spread(Pizza* pizza, Topping topping, engine::Vec2 point);
    // Remembers the way of a finger that isn't on a pizza yet. Call it at each of its moves.
    void passBy(engine::Vec2 point) { way_.push_back(point); }
    // The finger's way since it left the last pizza, in the kitchen's space.
    const std::vector<engine::Vec2>& way() const { return way_; }

    // How many dabs the present stroke has.
    int dabs() const { return strokes_.empty() ? 0 : strokes_.back().dabs(); }
    // The pizza as it was before this touch.
    MadePizza before(const Pizza* pizza) const;
    // Takes the present stroke back if the finger may only have crossed the pizza: if the stroke is short, and has
    // hardly improved a pizza that was ready before. False: the stroke stays.
    bool takeStrokeBack(Topping topping);
    void takeAllBack();

private:
    // What the finger spreads on one pizza before it goes on to another.
    struct Stroke {
        engine::RefPtr<Pizza> pizza;
        Topping topping;
        int before;                  // how many dabs the pizza had before
        std::vector<int> paid = {};  // the prices charged, in cents
        int dabs() const { return pizza->getPieceCount(topping) - before; }
    };
    float InterpolatedToppingDrawing(Pizza* pizza, Topping topping, float step, engine::Vec2& from, engine::Vec2 to);
    void takeBack(Stroke& stroke);

    Hand& hand_;
    std::vector<Stroke> strokes_;    // of this touch, the present one last
    bool isDown_ = false;            // the present stroke has its first dab
    engine::Vec2 last_;              // where the last dab lies, in the pizza's space
    std::vector<engine::Vec2> way_;  // where the finger has been since it left the last pizza
};

// A finger that leaves no more dabs than this may only have crossed the pizza.
constexpr int shortStroke = 10;
