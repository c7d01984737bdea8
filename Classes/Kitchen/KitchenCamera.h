// The view: which part of the kitchen is seen. Keys and the mouse wheel move the view, and so does a mouse or a dragged
// thing at the screen's edge. DrawerLayer lets a finger drag the view itself.
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Engine/Actions/Action.h"
#include "Engine/Input/Listeners.h"
#include "Engine/Nodes/Node.h"

class KitchenCamera {
public:
    // As a fraction of the visible width: a mouse or a dragged thing this close to either end moves the view.
    static constexpr float edge = 0.05f;

    void build(engine::Node& room) { room_ = &room; }

    // Returns whether the view has moved.
    bool update(float seconds);
    bool scrollBy(float distance);
    // Puts the kitchen's left edge at `x` in its drawer, clamped so that only the kitchen is seen.
    void lookFrom(float x);
    // Brings `x`, in the kitchen's space, to the middle of the view.
    void lookAt(float x);
    // Moves the view slowly, until everything from `left` to `right` is seen, or at least the right end. Ends when the
    // player moves the view himself.
    void glideTo(float left, float right, float seconds);
    // Moves the view on after the player has flung it. `x`: the kitchen's left edge in its drawer.
    void flyTo(float x);
    // Jumps to where the glide leads.
    void endGlide();
    // Call it when a finger comes down: the view stands still until the finger is lifted and no quick tap follows. Then
    // the glide goes on, unless the player has moved the view, or the place given to keepInSight() would be hidden.
    //
    // `take`: takes what lies under the finger; false if there is nothing to take. A finger comes down a moment after
    // the player has aimed: if the view was moving, something else may lie there by then. So the view jumps back to
    // where it was when he aimed, and `take` is called. While `take` returns false, the view tries other places where
    // it has just been. If there is nothing to take in any of them, pauseGliding() returns false, and the view stays
    // where it is now.
    //
    // `onlyPizzas`: the player had flung this view. Unless he aims at a pizza or at dough, he only wants to fling it
    // on.
    bool pauseGliding(const std::function<bool(bool onlyPizzas)>& take);
    // Takes back pauseGliding()'s jump ahead to where a short glide leads. Call it when the finger takes nothing after
    // all, and only drags the view.
    void undoJump();
    // True: a finger has stopped a glide, and is still down or was lifted just now.
    bool isPaused() const { return pause_.has_value(); }
    // True: the player has flung the view, and it is still flying or has stopped just now.
    bool isFlying() const { return flies_ && !seen_.empty(); }
    void keepInSight(float place);
    // Gives up the glide that a finger has stopped.
    void endPause() { pause_.reset(); }
    // Call it in every frame while no finger is down.
    void resumeGliding(float seconds);
    bool isGliding() const { return glide_ && glide_->node(); }
    // All of `area`, in the kitchen's space, is seen from left to right.
    bool sees(const engine::Rect& area) const;
    // How much of the kitchen is seen at once.
    float width() const;
    // Where a world point lies in the part of the drawer that can be seen, from 0 to 1.
    float share(float x) const;

    // The left and right arrows, A and D move the view; false: another key.
    bool press(engine::KeyCode code);
    bool release(engine::KeyCode code);
    bool turnWheel(float amount);
    // Call it when the mouse moves to this world point with its button up. The view moves when the mouse goes from the
    // middle to an edge and stays there.
    void moveMouse(engine::Vec2 point);
    // The mouse doesn't move the view until it has been in the middle again.
    void leaveEdge() { mouseSpeed_ = 0, fromMiddle_ = false; }
    // Call it while something is dragged. `left`, `right`: its edges; `way`: the finger's last move.
    void dragTo(float left, float right, float way);
    // How far the view has just ridden to the right, in the kitchen's space, because something was dragged to that
    // edge: the player still aims at what he saw before. 0 once the ride has lasted a second, or the player has turned
    // back or moved the view.
    float unseenRide() const;
    // Brings the view back to where it was before the ride, if the ride has only just begun: the player hasn't noticed
    // it yet, and goes on where he was.
    void undoRide();
    // While something is dragged at the edge, the view stops as soon as all of `area` is seen. The view rides on once
    // the thing has left the edge and comes back.
    void restAt(const engine::Rect& area) { landmark_ = area; }
    // Glides at once to the area given to restAt(): the player needn't drag to the edge.
    void goToRest();
    void stop();

private:
    // Call it in every frame: forgets old views, and remembers the current one if it glides.
    void watchView(float seconds);
    void rememberView();
    std::vector<float> viewsAimedAt() const;
    void stopGliding();
    // Clamps `x` so that only the kitchen is seen.
    float inRange(float x) const;

    engine::Node* room_ = nullptr;
    engine::RefPtr<engine::Action> glide_;
    float goal_ = 0, pace_ = 0;  // `goal_`: where the glide takes the kitchen's left edge; `pace_`: its average speed,
                                 // in points per second
    struct Pause {
        float view;
        float before;                     // where undoJump() brings the view back to
        std::optional<float> place = {};  // that has to stay in sight
        float seconds = 0;                // since the finger was lifted
    };
    std::optional<Pause> pause_;
    struct Seen {
        float view;
        bool isBlurred;  // the view moved too fast for anybody to aim
        float ago = 0;   // seconds
    };
    std::vector<Seen> seen_;   // what a glide or a fling has just shown, frame by frame; empty once the player touches
    float last_ = 0;           // the view in the last frame
    bool hurries_ = false;     // the glide is too short for anybody to aim
    bool flies_ = false;       // the last move was a fling
    float speed_ = 0;          // points per second; positive shows what is further left
    float mouseSpeed_ = 0;     // the same for a mouse at the edge; counts only while `speed_` is 0
    float patience_ = 0;       // seconds until the mouse at the edge moves the view
    bool fromMiddle_ = false;  // the mouse has been in the middle since the last leaveEdge()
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
