// Where the finger is, where it came down, and whether it rests at the screen's edge.
#pragma once

#include "Engine/Input/Input.h"
#include "Engine/Nodes/Node.h"

class KitchenCamera;

class Fingertip {
public:
    static constexpr float pictureEdge = 0.06f;  // this part of the screen's width, on either side, is its edge
    static constexpr float longRest = 0.3f;      // seconds: a finger that stays so long isn't just passing

    void build(const engine::Node& room, const KitchenCamera& camera) { room_ = &room, camera_ = &camera; }

    void begin(engine::Touch& touch);
    void moved();
    void ended() { location_ = touch_->location(); }
    void update(float seconds);

    engine::Touch& touch() const { return *touch_; }
    engine::Vec2 onScreen() const { return location_; }
    // Where the finger is, and where it came down, in the kitchen's space. Both are kept as points on the screen, so
    // they change when the view moves.
    engine::Vec2 place() const { return room_->fromWorld(location_); }
    engine::Vec2 start() const { return room_->fromWorld(touch_->start()); }
    // From where the finger came down to where it is, on the screen.
    engine::Vec2 way() const { return location_ - touch_->start(); }
    // Players who drag the view move their finger more or less sideways. A cut through six slices is steeper.
    bool isSteep() const;
    float seconds() const { return seconds_; }  // since the finger came down
    // The finger came down less than 0.3 seconds ago. Whoever lifts it by then has made a single stroke without
    // looking: he has cut, grabbed or thrown something. `begun`: counts from this value of seconds() on.
    bool isQuick(float begun = 0) const { return seconds_ - begun < 0.3f; }
    // The finger is further from its start than `times` the distance that a tap may wander.
    bool isFar(float times = 1) const;
    // The finger has been too far from its start for a tap, even if it has come back.
    bool hasMoved() const { return hasMoved_; }

    // The finger is close to the screen's right edge: less than `part` of the screen's width away.
    bool isAtRightEdge(float part) const;
    // The finger is at the screen's left or right edge.
    bool isAtEdge() const;
    // The finger has stayed in one place for so many seconds.
    bool isStill(float seconds) const;
    // The finger has come to rest at the screen's left or right edge.
    bool rests() const;
    // Call it for a lifted finger, which won't move any further: it counts as having stayed in its place for long.
    void settle();

private:
    const engine::Node* room_ = nullptr;
    const KitchenCamera* camera_ = nullptr;
    engine::Touch* touch_ = nullptr;
    engine::Vec2 location_;  // on the screen; begins at the touch's start, even if a lesson has held the touch back
    bool hasMoved_ = false;
    float seconds_ = 0;     // since the finger came down
    engine::Vec2 stillAt_;  // where the finger last stopped, on the screen
    float still_ = 0;       // for how many seconds it has stayed there; 0 while it moves
};
