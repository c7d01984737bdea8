// Gestures of a player who wants to see more of the kitchen.
#pragma once

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"
#include "Kitchen/KitchenCamera.h"

// Drags the view, which flies on when it is let go.
class DragView : public Gesture {
public:
    using Gesture::Gesture;
    Next moved() override { return tell(&engine::TouchListener::moved); }
    Next ended() override { return tell(&engine::TouchListener::ended); }
    void cancelled() override { tell(&engine::TouchListener::cancelled); }

private:
    Next tell(std::function<void(engine::Touch&)> engine::TouchListener::*phase) {
        if (const auto& listener = hand_.viewDrag.*phase) listener(hand_.finger.touch());
        return {};
    }
};

// The finger came down where players cut a pizza or take one, but there was nothing to cut or to take. It drags the
// view. But if it is lifted as quickly as after a cut or a grab, the view returns: otherwise the next stroke would
// miss, too. A flat stroke to the left is neither: it flings the view.
class MissedStroke : public DragView {
public:
    // `stops`: after a slower drag, the view stops as soon as the finger does.
    explicit MissedStroke(Hand& hand, bool stops = false) : DragView(hand), stops_(stops) {}
    void begin() override { view_ = hand_.kitchen.room->position().x; }
    Next ended() override {
        const bool isFling = !hand_.finger.isSteep() && hand_.finger.way().x < 0;
        const bool isStroke = hand_.finger.isQuick() && hand_.finger.hasMoved() && !isFling;
        if (!isStroke && !stops_) return DragView::ended();
        cancelled();
        if (isStroke) hand_.kitchen.room->setX(view_);
        return {};
    }

private:
    const bool stops_;
    float view_ = 0;
};

// Drags the view along the containers or the cutting table. Players look for something there, so the view stops as soon
// as the finger does.
class Browse : public Gesture {
public:
    using Gesture::Gesture;
    Next moved() override {
        hand_.camera.scrollBy(hand_.finger.touch().delta().x);
        return {};
    }
};
