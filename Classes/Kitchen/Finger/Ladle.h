// Spreads sauce or cheese in strokes. It remembers them until the finger is lifted: a player who only carries a pizza,
// or crosses one that is ready, gets his sauce back.
#pragma once

#include <vector>

#include "Kitchen/Finger/Hand.h"

class Ladle {
public:
    explicit Ladle(Hand& hand) : hand_(hand) {}

    // Call it when the finger reaches a pizza. Also spreads where it has crossed the pizza before.
    void comeTo(Pizza* pizza, Topping topping, engine::Vec2 point);
    // Spreads up to `point`. False: that is beside the pizza.
    bool spread(Pizza* pizza, Topping topping, engine::Vec2 point);
    // Call it while the finger hasn't reached a pizza.
    void passBy(engine::Vec2 point) { way_.push_back(point); }
    // The finger's way since it left the last pizza, in the kitchen's space.
    const std::vector<engine::Vec2>& way() const { return way_; }

    // Of the present stroke.
    int dabs() const { return strokes_.empty() ? 0 : strokes_.back().dabs(); }
    // The pizza as it was before this touch.
    MadePizza before(const Pizza* pizza) const;
    // Takes the present stroke back, if it has only crossed a pizza that needed none. False: it was meant.
    bool takeStrokeBack(Topping topping);
    void takeAllBack();

private:
    // From where the finger came onto a pizza until it has gone on to another one.
    struct Stroke {
        engine::RefPtr<Pizza> pizza;
        Topping topping;
        int before;                  // dabs before the stroke
        std::vector<int> paid = {};  // cents
        int dabs() const { return pizza->getPieceCount(topping) - before; }
    };
    float InterpolatedToppingDrawing(Pizza* pizza, Topping topping, float step, engine::Vec2& from, engine::Vec2 to);
    void takeBack(Stroke& stroke);

    Hand& hand_;
    std::vector<Stroke> strokes_;    // of this touch, the present one last
    bool isDown_ = false;            // the present stroke has begun
    engine::Vec2 last_;              // the last dab, in the pizza's space
    std::vector<engine::Vec2> way_;  // of the finger, while it was on no pizza
};

// A stroke of so few dabs may only have crossed the pizza.
constexpr int shortStroke = 10;
