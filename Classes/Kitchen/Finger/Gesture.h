// What a finger does in the kitchen: it carries a pizza, spreads sauce, cuts ... A touch lasts until the finger is
// lifted, and may be several gestures, one after the other. It begins as the first of these that fits the place where
// the finger comes down:
//
//   CarryDough     in the dough container
//   touchPizza()   on a pizza or its board: finds CarryPizza, SpreadTopping, LayTopping, ApproachPizza or SwipeWood
//   TakeTopping    on a topping's container
//   CutPizza       on the cutter
//   AwaitPizza     on a pizza that can't be taken yet, or where dough is landing
//   ApproachPizza  close to a pizza, with sauce or cheese in the hand
//   SwipeWood      on the cutting table, beside the pizza
//
// If none fits, the drawer drags the view. But where the player has probably missed a pizza, Finger::missed() finds
// MissedStroke or SwipeWood. What a gesture may turn into:
//
//   TakeTopping    BringTopping, Browse
//   BringTopping   SpreadTopping
//   AwaitPizza     SwipeWood, or what touchPizza() finds as soon as the pizza can be taken
//   ApproachPizza  SpreadTopping, LayTopping, AwaitPizza, CarryPizza, DragView
//   SpreadTopping  CarryPizza
//   LayTopping     CarryPizza, BringTopping
//   SwipeWood      CutPizza, CarryPizza, Browse, MissedStroke, DragView
//   CutPizza       CarryPizza
//
// The folder's own words:
//
//   the hand       may hold a topping: the one that the player has selected. Each touch can put some of it on a pizza
//   helper         is hired for one topping. Tap one half of a pizza, and he covers that half with it
//   dab            a single blob of sauce or cheese
//   stroke         all the dabs that a finger leaves on one pizza before it goes on to another
//   ready          a raw pizza with enough cheese to be baked
//   board          lies under a raw pizza. By its corners the pizza can be taken, whatever is in the hand
//   to rest        to stay at the screen's left or right edge: the player wants to go on beyond it
//   to ride        the view moves on because something is dragged to the screen's edge
//   to throw       to pull a pizza to the right and let go within 0.3 seconds, at the screen's right edge, above the
//                  box or beyond the table: the pizza goes on to its next station
//   to pull        to go far past a pizza, or to rest, with a topping in the hand: the pizza comes along
//   elsewhere      neither on the pizza nor on its board: a finger that came down there can't pull the pizza
#pragma once

#include <memory>

struct Hand;

class Gesture {
public:
    // The gesture that this one turns into. The new one begins, and gets the same event, too. Null: this one goes on.
    using Next = std::unique_ptr<Gesture>;

    explicit Gesture(Hand& hand) : hand_(hand) {}
    virtual ~Gesture() = default;
    // Constructors only store their arguments: a gesture begins to act here.
    virtual void begin() {}
    virtual Next moved() { return {}; }
    // Called in every frame, even if the finger is still: the view may have moved under it.
    virtual Next update(float seconds) { return {}; }
    virtual Next ended() { return {}; }
    // Called when a phone call or a popup interrupts the touch, or the kitchen closes: what the player holds goes back.
    virtual void cancelled() {}

protected:
    Hand& hand_;
};

// Ignores the finger until it is lifted.
class Done : public Gesture {
    using Gesture::Gesture;
};
