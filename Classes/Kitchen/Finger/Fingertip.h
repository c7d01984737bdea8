// Where the finger is, where it came down, and whether it waits at the screen's edge for what lies beyond.
#pragma once

#include "Engine/Input/Input.h"
#include "Engine/Nodes/Node.h"

class KitchenCamera;

class Fingertip {
public:
    static constexpr float pictureEdge = 0.06f;  // of the screen's width, on either side
    static constexpr float longRest = 0.3f;      // seconds: a finger that rests so long is waiting

    void build(const engine::Node& room, const KitchenCamera& camera) { room_ = &room, camera_ = &camera; }

    void begin(engine::Touch& touch);
    void moved();
    void ended() { location_ = touch_->location(); }
    void update(float seconds);

    engine::Touch& touch() const { return *touch_; }
    engine::Vec2 onScreen() const { return location_; }
    // In the kitchen's space.
    engine::Vec2 place() const { return room_->fromWorld(location_); }
    engine::Vec2 start() const { return room_->fromWorld(touch_->start()); }
    // From its start, on the screen.
    engine::Vec2 way() const { return location_ - touch_->start(); }
    // More than `times` as far from its start as a tap may wander.
    bool isFar(float times = 1) const;
    // It has been far: this is no tap.
    bool hasMoved() const { return hasMoved_; }

    // Closer to the screen's right edge than `part` of its width.
    bool isAtEdge(float part) const;
    // At the left or right edge of the screen.
    bool isWherePictureEnds() const;
    // Has waited at such an edge for `longRest`.
    bool rests() const;
    // Makes rests() true: a lifted finger doesn't go on.
    void settle();

private:
    const engine::Node* room_ = nullptr;
    const KitchenCamera* camera_ = nullptr;
    engine::Touch* touch_ = nullptr;
    engine::Vec2 location_;  // on the screen; at first where the touch began, even if a lesson has passed it on late
    bool hasMoved_ = false;
    engine::Vec2 resting_;  // where it rests at the edge
    float rest_ = 0;        // seconds of that rest
};
