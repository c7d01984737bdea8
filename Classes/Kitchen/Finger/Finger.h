// One finger in the kitchen, from when it comes down until it is lifted. Gesture.h tells what it may do there.
#pragma once

#include <functional>

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

class Finger {
public:
    explicit Finger(Hand& hand) : hand_(hand) {}

    // False: nothing here for a finger. The drawer may have it.
    bool onTouchBegan(engine::Touch& touch);
    void onTouchMoved();
    void onTouchEnded();
    void onTouchCancelled();
    // In every frame, and when the view has moved below the finger: what it drags stays with it.
    void update(float seconds);

private:
    Gesture::Next first() const;
    void tell(const std::function<Gesture::Next(Gesture&)>& event);
    // It has been spoken to. A lesson that began meanwhile may have taken the touch away.
    void keep(Gesture::Next gesture);
    void letGo();

    Hand& hand_;
    Gesture::Next gesture_;
    bool isDown_ = false;
};
