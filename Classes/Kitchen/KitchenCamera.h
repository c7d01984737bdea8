// Which part of the kitchen is seen, as far as fingers on empty floor don't say so: keys, the mouse wheel and whoever
// comes close to an edge of the screen move it.
#pragma once

#include <optional>

#include "Engine/Actions/Action.h"
#include "Engine/Input/Listeners.h"
#include "Engine/Nodes/Node.h"

class KitchenCamera {
public:
    void build(engine::Node& room) { room_ = &room; }

    // Answers whether the view has moved.
    bool update(float seconds);
    bool scrollBy(float distance);
    // The kitchen's left edge in its drawer, as far as the kitchen reaches.
    void lookFrom(float x);
    // A place of the kitchen in the middle.
    void lookAt(float x);
    // Slowly, until everything from `left` to `right` is seen, or at least what lies at its right end. Whoever moves
    // the view himself ends it.
    void glideTo(float left, float right, float seconds);
    // Where it leads to, at once.
    void endGlide();
    // Nothing slides away below a finger, nor between two taps. When it has gone the view goes on, unless the finger
    // has moved it, or has found something to do at a place that would then be out of sight.
    void pauseGliding();
    void keepInSight(float place);
    // In every frame without a finger.
    void resumeGliding(float seconds);
    bool isGliding() const { return glide_ && glide_->node(); }
    // How much of the kitchen is seen at once.
    float width() const;
    // Where a world point lies in the part of the drawer that can be seen, from 0 to 1.
    float share(float x) const;

    // Arrows, A and D; false: another key.
    bool press(engine::KeyCode code);
    bool release(engine::KeyCode code);
    bool turnWheel(float amount);
    // World points. A mouse without its button: who takes it from the middle to an edge and leaves it there wants to
    // see more.
    void moveMouse(engine::Vec2 point);
    // Until it has been in the middle again it means no edge.
    void leaveEdge() { mouseSpeed_ = 0, fromMiddle_ = false; }
    // Something is dragged: from its left to its right edge, the finger moving by `way`.
    void dragTo(float left, float right, float way);
    // How far it has ridden to the right below what is dragged, in the kitchen's space. Nobody has aimed at what comes
    // into sight in the first second: 0 after that, and when he has turned back or has moved the view himself.
    float unseenRide() const;
    // While something is dragged the view rests as soon as it shows this part of the kitchen, and goes on when the
    // thing is brought to the edge anew.
    void restAt(const engine::Rect& area) { landmark_ = area; }
    // Glides there at once: nobody needs to find the edge.
    void goToRest();
    void stop();

private:
    void stopGliding();
    bool sees(const engine::Rect& area) const;
    // The closest left edge that shows no more than the kitchen.
    float inRange(float x) const;

    engine::Node* room_ = nullptr;
    engine::RefPtr<engine::Action> glide_;
    float goal_ = 0, pace_ = 0;  // of the glide: the kitchen's left edge in its drawer; points per second, on average
    struct Pause {
        float view;
        std::optional<float> place = {};  // to keep in sight
        float seconds = 0;                // without a finger
    };
    std::optional<Pause> pause_;
    float speed_ = 0;          // points per second; positive shows what is further left
    float mouseSpeed_ = 0;     // keys and fingers come first
    float patience_ = 0;       // seconds until the mouse at the edge moves the view
    bool fromMiddle_ = false;  // the mouse has been there since the last press or ride
    bool scrolling_ = false;
    struct Ride {
        float view;         // where it began
        float seconds = 0;  // ago
        float back = 0;     // that the finger has turned back since
    };
    std::optional<Ride> ride_;
    std::optional<engine::Rect> landmark_;
    bool rests_ = false;  // at the landmark
};
