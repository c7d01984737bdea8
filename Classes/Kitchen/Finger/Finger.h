// One finger in the kitchen, from when it comes down until it is lifted. Passes its moves to the present gesture: see
// Gesture.h.
#pragma once

#include <functional>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

class Finger {
public:
    explicit Finger(Hand& hand) : hand_(hand) {}

    // False: there is nothing to do where the finger came down. Then the drawer gets the touch, and may drag the view.
    // `onlyPizzas`: takes nothing but dough and pizzas.
    bool onTouchBegan(engine::Touch& touch, bool onlyPizzas = false);
    // Call it when onTouchBegan() has found nothing in any view that the player may have aimed at. False: he hasn't
    // reached for anything there.
    bool onTouchMissed();
    void onTouchMoved();
    void onTouchEnded();
    void onTouchCancelled();
    // Call it in every frame, and when the view has moved under the finger, so that what the finger drags stays with
    // it.
    void update(float seconds);

private:
    Gesture::Next first(bool onlyPizzas) const;
    Gesture::Next missed() const;
    bool isInDrawer() const;
    // Returns false if `gesture` is null.
    bool begin(Gesture::Next gesture);
    void tell(const std::function<Gesture::Next(Gesture&)>& event);
    // Keeps the gesture for the next event. If the touch was cancelled during this one, as when a lesson begins,
    // cancels the gesture instead.
    void keep(Gesture::Next gesture);
    void letGo();

    Hand& hand_;
    Gesture::Next gesture_;
    bool isDown_ = false;
};
