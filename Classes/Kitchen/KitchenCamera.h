// The view: which part of the kitchen is seen. Keys, the mouse wheel, and a mouse or something dragged at the screen's
// edge move it. DrawerLayer lets a finger drag it.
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
    // Puts the kitchen's left edge at `x` in its drawer, as far as the kitchen reaches.
    void lookFrom(float x);
    // Brings a place of the kitchen into the middle.
    void lookAt(float x);
    // Moves the view slowly, until everything from `left` to `right` is seen, or at least the right end. Ends when the
    // player moves the view himself.
    void glideTo(float left, float right, float seconds);
    // Jumps to where the glide leads.
    void endGlide();
    // Call it when a finger comes down: the view stands still below it, and between quick taps. Then it glides on,
    // unless the player has moved it, or the place of keepInSight() would be hidden.
    void pauseGliding();
    void keepInSight(float place);
    // Call it in every frame without a finger.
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
    // For a mouse whose button is up, in world points. When it goes from the middle to an edge and stays there, the
    // view moves.
    void moveMouse(engine::Vec2 point);
    // The mouse moves nothing until it has been in the middle again.
    void leaveEdge() { mouseSpeed_ = 0, fromMiddle_ = false; }
    // Call it while something is dragged. `left`, `right`: its edges; `way`: the finger's last move.
    void dragTo(float left, float right, float way);
    // How far the view has ridden to the right since something was dragged to the edge, in the kitchen's space, while
    // the player still aims at what he saw before. 0 after a second, or when he has turned back or moved the view.
    float unseenRide() const;
    // While something is dragged the view rests as soon as it shows this part of the kitchen, and goes on when the
    // thing is brought to the edge anew.
    void restAt(const engine::Rect& area) { landmark_ = area; }
    // Glides to the part of restAt() at once: the player needn't find the edge.
    void goToRest();
    void stop();

private:
    void stopGliding();
    bool sees(const engine::Rect& area) const;
    // The closest `x` at which only the kitchen is seen.
    float inRange(float x) const;

    engine::Node* room_ = nullptr;
    engine::RefPtr<engine::Action> glide_;
    float goal_ = 0, pace_ = 0;  // of the glide: where the kitchen's left edge will be; points per second, on average
    struct Pause {
        float view;
        std::optional<float> place = {};  // that has to stay in sight
        float seconds = 0;                // since the finger was lifted
    };
    std::optional<Pause> pause_;
    float speed_ = 0;          // points per second; positive shows what is further left
    float mouseSpeed_ = 0;     // likewise, by a mouse; keys and fingers come first
    float patience_ = 0;       // seconds until the mouse at the edge moves the view
    bool fromMiddle_ = false;  // the mouse has been in the middle since the last press or glide
    bool scrolling_ = false;
    struct Ride {
        float view;         // where the ride began
        float seconds = 0;  // since then
        float back = 0;     // how far the finger has turned back since
    };
    std::optional<Ride> ride_;
    std::optional<engine::Rect> landmark_;
    bool rests_ = false;  // at the landmark
};
