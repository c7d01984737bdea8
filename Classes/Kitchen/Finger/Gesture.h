// What a finger does in the kitchen. A touch is one gesture after the other: each tells what it turns into.
//
// The first that fits: CarryDough, what touchPizza() finds, TakeTopping, CutPizza, AwaitPizza, ApproachPizza,
// SwipeWood.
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
    // Null: it stays. The next one begins, then hears of the same event.
    using Next = std::unique_ptr<Gesture>;

    explicit Gesture(Hand& hand) : hand_(hand) {}
    virtual ~Gesture() = default;
    // The one before has let go by now, but for a pizza that already looks taken. Constructors only keep.
    virtual void begin() {}
    virtual Next moved() { return {}; }
    // In every frame. The view may have moved below the finger.
    virtual Next update(float seconds) { return {}; }
    virtual Next ended() { return {}; }
    // A call or a question came in between, or the kitchen closes: nobody has decided anything.
    virtual void cancelled() {}

protected:
    Hand& hand_;
};

// There is nothing more to do for this finger.
class Done : public Gesture {
    using Gesture::Gesture;
};
