// A finger in a hurry, and the eye that guides it. The finger slips a little when it taps, moves in a curve and hardly
// rests before it lets go. The eye sees only the picture: to reach a place beyond it, the finger waits at the edge
// until the view has moved.
//
// Or a mouse: its pointer wanders across the screen before it presses, and isn't quite still afterwards.
#pragma once

#include <random>

#include "Engine/Testing/Pilot.h"
#include "Kitchen/KitchenLayer.h"

class HastyHand {
public:
    // Has random numbers of its own, apart from the game's: the same `number` always makes the same moves.
    HastyHand(engine::Pilot& pilot, KitchenLayer& kitchen, unsigned number, bool mouse)
        : pilot_(pilot), kitchen_(kitchen), chance_(number), mouse_(mouse) {}
    float between(float from, float to) { return std::uniform_real_distribution(from, to)(chance_); }
    int below(int bound) { return std::uniform_int_distribution(0, bound - 1)(chance_); }

    // --- Places are in the kitchen's space.
    engine::Vec2 near(engine::Vec2 place, float distance);
    bool sees(float x) const;
    // Jumps to a view of everything from `left` to `right` or, if that is too wide, from `left` on.
    void lookAt(float left, float right);
    // Jumps to the view that ends at `right`. False: `right` is too close to the kitchen's left end.
    bool lookUpTo(float right);
    // Swipes until both `left` and `right` can be seen.
    void scrollTo(float left, float right);

    void press(engine::Vec2 place);
    // From now on the hand aims 0.1 to 0.3 s before it presses: the view may have moved by then. A mouse wanders across
    // the screen at once, and no longer before each click.
    void aimEarly();
    void goTo(engine::Vec2 place);
    void goStraightTo(engine::Vec2 world);
    // In a quarter of a second at most. Then the hand holds still for `hold` seconds, and lets go.
    void flickTo(engine::Vec2 world, float hold = 0);
    // In one move: the kitchen never sees the finger in between.
    void jumpTo(engine::Vec2 place);
    void rest(float seconds);
    void letGo(float longestRest = 0.3f);
    void tap(engine::Vec2 place);
    // These press or tap a point of the screen, whatever is there now. A mouse aims for a moment before it clicks.
    void pressFromMemory(engine::Vec2 world);
    void tapFromMemory(engine::Vec2 world);
    // Back and forth from top to bottom; slivers stay bare.
    void spread(const Pizza& pizza);

    engine::Vec2 finger() const { return finger_; }  // in world space
    // True: this touch has moved the view, though it carried nothing.
    bool hasSlid() const { return slid_ > 10; }
    // True: the view isn't where it was when the finger last came down.
    bool hasMovedView() const { return kitchen_.position().x != view_; }

private:
    void frame(void (engine::Pilot::*touch)(engine::Vec2));
    void comeFromAfar();
    void comeDown();
    void moveTo(engine::Vec2 world, float longest);
    void release();

    engine::Pilot& pilot_;
    KitchenLayer& kitchen_;
    std::mt19937 chance_;
    const bool mouse_;
    bool aimsEarly_ = false;
    engine::Vec2 finger_;
    float slid_ = 0, view_ = 0;
};
