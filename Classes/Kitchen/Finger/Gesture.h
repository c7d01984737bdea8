// What a finger does in the kitchen: it carries a pizza, spreads sauce, cuts ... One touch may be several gestures, one
// after the other.
//
// A touch begins as the first of these that fits: CarryDough, what touchPizza() finds, TakeTopping, CutPizza,
// AwaitPizza, ApproachPizza, SwipeWood. What each may turn into:
//
//   touchPizza     CarryPizza, SpreadTopping, LayTopping, ApproachPizza, SwipeWood
//   TakeTopping    BringTopping, Browse
//   BringTopping   SpreadTopping
//   AwaitPizza     what touchPizza() finds as soon as the pizza is ready
//   ApproachPizza  SpreadTopping, LayTopping, AwaitPizza, CarryPizza, DragView
//   SpreadTopping  CarryPizza
//   LayTopping     CarryPizza, BringTopping
//   SwipeWood      CutPizza, CarryPizza, Browse, DragView
//   CutPizza       CarryPizza
#pragma once

#include <memory>

struct Hand;

class Gesture {
public:
    // What this gesture turns into: that begins, and gets the same event. Null: this one goes on.
    using Next = std::unique_ptr<Gesture>;

    explicit Gesture(Hand& hand) : hand_(hand) {}
    virtual ~Gesture() = default;
    // Constructors only store: a gesture acts from here on.
    virtual void begin() {}
    virtual Next moved() { return {}; }
    // Called in every frame: the view may have moved below the finger.
    virtual Next update(float seconds) { return {}; }
    virtual Next ended() { return {}; }
    // A phone call or a popup came in between, or the kitchen closes: what the player holds goes back.
    virtual void cancelled() {}

protected:
    Hand& hand_;
};

// Ignores the finger until it is lifted.
class Done : public Gesture {
    using Gesture::Gesture;
};
