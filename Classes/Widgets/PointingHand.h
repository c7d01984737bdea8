// The hand that shows what to do: it taps a place, or drags something from one place to another, again and again.
#pragma once

#include <functional>

#include "Engine/Actions/Action.h"
#include "Engine/Nodes/Sprite.h"

class PointingHand : public engine::Sprite {
public:
    struct Gesture {
        engine::Vec2 from, to;   // in the space of the node that the hand is added to; equal: a tap
        float firstWait = 0;     // seconds until it begins
        float pause = 3.5f;      // seconds between two gestures
        float slowness = 0.28f;  // of a drag: it takes the root of (slowness * way in hand widths) seconds
        float turned = 0;        // degrees, clockwise
        // Makes another way to the goal than the straight one.
        std::function<engine::TimedAction*(float seconds)> way;
        // Asked before each gesture; without this function the hand always shows.
        std::function<bool()> mayShow;
    };

    static PointingHand* create(Gesture gesture);
    static PointingHand* tapping(engine::Vec2 place) { return create({.from = place, .to = place}); }
    // Taps buttons at the lower edge, where the hand would lie outside the screen. It points at the button's upper rim,
    // so its word can be read.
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
