// The player drags dough, lifted at once, or a pizza, lifted when the finger sets out. The view comes along.
#pragma once

#include "Kitchen/Finger/Gesture.h"
#include "Kitchen/Finger/Hand.h"

class Carry : public Gesture {
public:
    // What is touched grows: even a tap shows that it can be taken.
    static constexpr float closer = 1.04f;

    // `point`: where `node` is held, in the kitchen's space. A finger that is elsewhere by now pulls it there.
    Carry(Hand& hand, engine::Node* node, engine::Vec2 point);

    void begin() override;
    Next moved() override;
    Next update(float seconds) override;
    Next ended() override;
    void cancelled() override;
    // Lets go, as if nobody had touched it.
    void letBe();

protected:
    virtual void lift();
    virtual void drop() = 0;
    virtual void giveBack() = 0;
    // Half its width, in the kitchen's space.
    virtual float half() const { return node_->box().size.width / 2; }
    // Lifts it when the finger has set out. False: not yet.
    bool pulls();
    bool isLifted() const { return isLifted_; }

    const engine::RefPtr<engine::Node> node_;

private:
    void follow();

    const engine::Vec2 point_;
    engine::Vec2 grip_;  // from the node's middle to the finger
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

    const int ball_;
};
