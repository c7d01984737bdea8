// The hand that shows what to do: it taps a place, or drags something from one place to another, again and again.
#pragma once

#include <functional>

#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

class PointingHand : public engine::Sprite {
public:
    struct Gesture {
        engine::Vec2 from, to;   // in the space of the hand's parent; the hand taps if both are equal
        float firstWait = 0;     // seconds before the first gesture
        float pause = 3.5f;      // seconds between two gestures
        float slowness = 0.28f;  // a drag takes the square root of (slowness * distance in hand widths) seconds
        float turned = 0;        // degrees, clockwise
        // Makes the movement of a drag that doesn't go straight.
        std::function<engine::TimedAction*(float seconds)> way;
        // Asked before each gesture; without this function the hand always shows.
        std::function<bool()> mayShow;
    };

    static PointingHand* create(Gesture gesture);
    static PointingHand* tapping(engine::Vec2 place) { return create({.from = place, .to = place}); }
    // Taps a button at the lower edge, where the usual hand would lie outside the screen. This one comes from above and
    // leaves the button's text readable.
    static PointingHand* fromAbove(const engine::Rect& button) {
        const engine::Vec2 place = button.origin + engine::Vec2(0.72f * button.size.width, 0.9f * button.size.height);
        return create({.from = place, .to = place, .pause = 1, .turned = -70});
    }
    bool init(Gesture gesture);
    using Sprite::init;

    // Fades away.
    void leave();

private:
    void show();
    engine::TimedAction* press() const;
    engine::TimedAction* drag() const;

    Gesture gesture_;
};
