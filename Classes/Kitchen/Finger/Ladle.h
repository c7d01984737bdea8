// Sauce or cheese, spread in strokes. It remembers them all until the finger is lifted: who only carries a pizza, or
// crosses one that is ready, gets his sauce back.
#pragma once

#include <vector>

#include "Kitchen/Finger/Hand.h"

class Ladle {
public:
    explicit Ladle(Hand& hand) : hand_(hand) {}

    // It has come to this pizza: what lies on its way there is spread, too.
    void comeTo(Pizza* pizza, Topping topping, engine::Vec2 point);
    // False: the finger is beside the pizza.
    bool spread(Pizza* pizza, Topping topping, engine::Vec2 point);
    // There is no pizza for it yet.
    void passBy(engine::Vec2 point) { way_.push_back(point); }
    // Since it has left the last one, in the kitchen's space.
    const std::vector<engine::Vec2>& way() const { return way_; }

    // Of the present stroke.
    int dabs() const { return strokes_.empty() ? 0 : strokes_.back().dabs(); }
    // The pizza as it was before he has spread anything there.
    MadePizza before(const Pizza* pizza) const;
    // The present stroke, on a pizza that needs none, on the way to the oven or to another one. False: it was meant.
    bool takeStrokeBack(Topping topping);
    void takeAllBack();

private:
    // From where it came onto a pizza until it has gone on to another one.
    struct Stroke {
        engine::RefPtr<Pizza> pizza;
        Topping topping;
        int before;                  // dabs that there were
        std::vector<int> paid = {};  // cents
        int dabs() const { return pizza->getPieceCount(topping) - before; }
    };
    float InterpolatedToppingDrawing(Pizza* pizza, Topping topping, float step, engine::Vec2& from, engine::Vec2 to);
    void takeBack(Stroke& stroke);

    Hand& hand_;
    std::vector<Stroke> strokes_;    // of this touch, the present one last
    bool isDown_ = false;            // the present one has begun
    engine::Vec2 last_;              // dab, in the pizza's space
    std::vector<engine::Vec2> way_;  // of the finger where there was no pizza for it
};

// So few were no more than a way across.
constexpr int shortStroke = 10;  // dabs: from one edge to the other
