// The finger carries dough or a pizza. Dough is lifted at once, a pizza only when the finger has moved too far for a
// tap. At the screen's edge the view moves along.
#pragma once

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

class Carry : public Gesture {
public:
    // How much larger a thing gets while the finger holds it: even a tap shows that it can be taken.
    static constexpr float closer = 1.04f;

    // `point`: where the finger took hold of `node`, in the kitchen's space. If the finger has moved on since, the node
    // catches up with it.
    Carry(Hand& hand, engine::Node* node, engine::Vec2 point);

    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;
    void cancelled() override;
    // Lets go of the node, which shrinks again but stays where it is.
    void letBe();

protected:
    virtual void lift();
    virtual void drop() = 0;
    virtual void giveBack() = 0;
    // Half the node's width, in the kitchen's space.
    virtual float half() const { return node_->box().size.width / 2; }
    // True: the place where the node belongs is still out of reach, on the right. False: only the finger itself moves
    // the view, not the edge of what it carries.
    virtual bool isGoalAhead() const = 0;
    // Moves the view if the finger or the node is at the screen's edge. `way`: how far the finger has moved to the
    // right.
    virtual void pullView(float way);
    // Asked in every frame while `mayThrow_` is true. False: the finger isn't throwing the node after all.
    virtual bool mayStillThrow() const { return false; }
    bool isLifted() const { return isLifted_; }

    const engine::RefPtr<engine::Node> node_;
    // True: the finger may be throwing the node to the right. Until that is clear, the view doesn't move to the right.
    bool mayThrow_ = false;

private:
    // Lifts the node if the finger has moved too far for a tap. Returns whether the node is lifted.
    bool liftIfPulled();
    void follow();

    const engine::Vec2 point_;
    engine::Vec2 grip_;  // from the node's middle to where it is held
    engine::Vec2 lag_;   // how far the node still has to catch up
    bool isLifted_ = false;
};

class CarryDough : public Carry {
public:
    CarryDough(Hand& hand, int ball);
    void begin() override;

private:
    void drop() override;
    void giveBack() override;
    bool isGoalAhead() const override;

    const int ball_;
};
