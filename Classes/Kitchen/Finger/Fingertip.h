// Where the finger is, where it began, and whether it waits at the picture's edge for what lies beyond.
#pragma once

#include "Engine/Input/Input.h"
#include "Engine/Nodes/Node.h"

class KitchenCamera;

class Fingertip {
public:
    static constexpr float pictureEdge = 0.06f;  // of its width
    static constexpr float longRest = 0.3f;      // seconds: he waits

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
    // On the screen.
    engine::Vec2 way() const { return location_ - touch_->start(); }
    // So many times as far from its start as a tap may wander.
    bool isFar(float times = 1) const;
    // It has been: this is no tap any more.
    bool hasMoved() const { return hasMoved_; }

    // The right edge; `part` of the picture's width.
    bool isAtEdge(float part) const;
    // Either edge: nothing can be pulled any further.
    bool isWherePictureEnds() const;
    // ... and it has come to rest there.
    bool rests() const;
    // It won't go on any more.
    void settle();

private:
    const engine::Node* room_ = nullptr;
    const KitchenCamera* camera_ = nullptr;
    engine::Touch* touch_ = nullptr;
    engine::Vec2 location_;  // on the screen. A lesson may hand a touch on when it ends: then it begins at its start
    bool hasMoved_ = false;
    engine::Vec2 resting_;  // where it came to rest at the edge,
    float rest_ = 0;        // ... seconds ago
};
