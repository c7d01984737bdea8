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
    bool onTouchBegan(engine::Touch& touch);
    void onTouchMoved();
    void onTouchEnded();
    void onTouchCancelled();
    // Call it in every frame, and when the view has moved under the finger, so that what the finger drags stays with
    // it.
    void update(float seconds);

private:
    Gesture::Next first() const;
    void tell(const std::function<Gesture::Next(Gesture&)>& event);
    // Keeps the gesture for the next event. If the touch was cancelled during this one, as when a lesson begins,
    // cancels the gesture instead.
    void keep(Gesture::Next gesture);
    void letGo();

    Hand& hand_;
    Gesture::Next gesture_;
    bool isDown_ = false;
};
