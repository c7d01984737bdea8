/*
 * Runs actions and schedules on a node of a live scene, steps the frames by hand and compares the
 * node's position, the number of its actions and what the called functions have counted. The
 * fixture starts the pilot and puts a fresh node on the running scene before each test. Running an
 * action only queues it: its effects appear in the steps that follow. The step counts fit frames
 * of a thirtieth of a second.
 */
#include "Engine/Actions/Actions.h"

#include <gtest/gtest.h>

#include "Engine/Nodes/Node.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Testing/Pilot.h"

using namespace engine;

namespace {

class Actions : public testing::Test {
protected:
    void SetUp() override {
        pilot.start();
        node = Node::create();
        stage.runningScene()->add(node);
    }
    Pilot pilot;
    // A bare pointer, valid while the scene holds the node; a test that takes the node off the
    // stage and still uses it needs a RefPtr of its own.
    Node* node = nullptr;
};

TEST_F(Actions, ShortStepsShareAFrame) {
    std::vector<int> calls;
    std::vector<Action*> steps;
    for (int i = 0; i < 61; ++i) {
        steps.push_back(call([&calls, i] { calls.push_back(i); }));
        steps.push_back(wait(0.015f));
    }
    node->run(sequence(steps));
    // 61 pauses of 0.015 s are 0.915 s: more than 27 frames (0.9 s), less than 28 (0.933 s). If
    // each pause were rounded up to a whole frame, the chain would need 61 frames.
    pilot.step(27);
    EXPECT_EQ(node->actionCount(), 1);
    pilot.step();
    EXPECT_EQ(node->actionCount(), 0) << "61 pauses of 0.015 s end in frame 28";
    ASSERT_EQ(calls.size(), 61u);
    EXPECT_TRUE(std::is_sorted(calls.begin(), calls.end()));
}

TEST_F(Actions, MovesAddUp) {
    node->run(moveBy(1, {10, 0}));
    node->run(moveBy(1, {10, 0}));
    pilot.step(31);
    EXPECT_NEAR(node->position().x, 20, 0.001);

    node->setPosition({});
    node->run(moveTo(1, {100, 0}));
    // Two rounds of 0.5 s last as long as the walk. The walk's target has y = 0, so a moveTo that
    // wrote the whole position would flatten the bob.
    node->run(repeat(sequence({moveBy(0.25f, {0, 8}), moveBy(0.25f, {0, -8})}), 2));
    float highest = 0;
    for (int i = 0; i < 31; ++i) {
        pilot.step();
        highest = std::max(highest, node->position().y);
    }
    EXPECT_GT(highest, 5) << "a walk keeps its bob";
    EXPECT_NEAR(node->position().x, 100, 0.01);
    EXPECT_NEAR(node->position().y, 0, 0.01);
}

TEST_F(Actions, AnUndisturbedMoveEndsExactly) {
    node->setPosition({0.1f, 0.7f});
    node->run(moveTo(0.7f, {33.3f, -7.77f}));
    pilot.step(25);
    EXPECT_EQ(node->position(), Vec2(33.3f, -7.77f));
}

TEST_F(Actions, WhatFollowsARemovalDirectlyStillHappens) {
    Node* popup = nullptr;
    const std::pair<const char*, std::function<Action*()>> removals[] = {
        {"removes itself", [] { return removeSelf(); }},
        {"is removed by a call", [&] { return call([&] { node->removeFromParent(); }); }},
        {"goes with its popup", [&] { return call([&] { popup->removeFromParent(); }); }},
        {"removes itself in an inner sequence",
         [] {
             return sequence({wait(0.1f), removeSelf()});
         }},
    };
    for (const auto& [what, removal] : removals) {
        popup = Node::create();
        node = Node::create();
        popup->add(node);
        stage.runningScene()->add(popup);
        std::string happened;
        const auto note = [&happened](const char* letter) { return call([&happened, letter] { happened += letter; }); };
        node->run(sequence({removal(), note("a"), note("b"), wait(0.1f), note("c")}));
        // A third of a second exceeds all the waits together, at most 0.2 s, so a missing c comes
        // from the removal and not from too few frames.
        pilot.step(10);
        EXPECT_EQ(happened, "ab") << what;
    }
}

TEST_F(Actions, StandStillWithTheirNode) {
    const RefPtr<Node> alive = node;
    int steps = 0;
    const auto count = [&] { return call([&] { ++steps; }); };
    // With true the node keeps its actions while away: the rest of this sequence and the second
    // action both wait, and both count in the first frame back.
    node->run(sequence({call([this] { node->removeFromParent(true); }), count()}));
    node->run(count());
    pilot.step(3);
    EXPECT_EQ(steps, 0) << "kept, but away";
    stage.runningScene()->add(node);
    pilot.step();
    EXPECT_EQ(steps, 2);
    node->run(sequence({call([this] { node->pause(); }), count()}));
    pilot.step(3);
    EXPECT_EQ(steps, 2) << "paused by its own step";
    node->resume();
    pilot.step();
    EXPECT_EQ(steps, 3);
}

TEST_F(Actions, ACallMayStopItsOwnSequence) {
    int after = 0;
    node->run(sequence({call([this] { node->stopAll(); }), call([&] { ++after; })}));
    pilot.step(3);
    EXPECT_EQ(after, 0);
    EXPECT_EQ(node->actionCount(), 0);
}

TEST_F(Actions, ActionsWaitUntilTheirNodeIsOnStage) {
    Node* later = Node::create();
    const RefPtr<Node> alive = later;
    later->run(moveBy(0.1f, {5, 0}));
    // Ten frames are over three times the move's length, yet time away from the stage doesn't
    // count: the whole move is still to come when the node is added.
    pilot.step(10);
    EXPECT_EQ(later->position().x, 0);
    stage.runningScene()->add(later);
    pilot.step(4);
    EXPECT_FLOAT_EQ(later->position().x, 5);
}

TEST_F(Actions, AnEasedEndlessRepeatDoesNotHang) {
    node->run(easeIn(Curve::exponential, forever(moveBy(1, {10, 0}))));
    pilot.step(90);
    EXPECT_EQ(node->position().x, 0);
}

TEST_F(Actions, RepeatsWithoutLengthRunOnceAFrame) {
    int count = 0;
    // The repeated action takes no time, so a repeat that tried to fill the frame would never come
    // back from the step.
    node->run(forever(call([&] { ++count; })));
    pilot.step(5);
    EXPECT_EQ(count, 5);
}

TEST_F(Actions, AChainThatRenewsItselfRunsOnceAFrame) {
    int count = 0;
    std::function<void()> again = [&] {
        ++count;
        node->run(call([&again] { again(); }));
    };
    // Called directly once, then once in each of the five frames: an action started during a frame
    // waits for the next one.
    again();
    pilot.step(5);
    EXPECT_EQ(count, 6);
}

TEST_F(Actions, EasesHitBothEndsAndMayLeaveTheWay) {
    for (const Curve curve :
         {Curve::sine, Curve::quadratic, Curve::exponential, Curve::back, Curve::elastic, Curve::bounce})
        for (const Way way : {Way::in, Way::out, Way::inOut}) {
            EXPECT_EQ(ease(curve, way, 0.0f), 0);
            EXPECT_EQ(ease(curve, way, 1.0f), 1);
            EXPECT_NEAR(ease(curve, Way::out, 0.3f), 1 - ease(curve, Way::in, 0.7f), 1e-5);
        }
    float highest = 0;
    node->run(easeOut(Curve::back, moveTo(1, {100, 0})));
    for (int i = 0; i < 31; ++i) {
        pilot.step();
        highest = std::max(highest, node->position().x);
    }
    EXPECT_GT(highest, 101);
    EXPECT_EQ(node->position().x, 100);
}

TEST_F(Actions, EasedSequencesRunEveryStep) {
    int calls = 0;
    node->run(
        easeInOut(Curve::quadratic, sequence({moveBy(0.5f, {10, 0}), call([&] { ++calls; }), moveBy(0.5f, {0, 10})})));
    pilot.step(31);
    EXPECT_EQ(calls, 1);
    EXPECT_NEAR(node->position().x, 10, 0.001);
    EXPECT_NEAR(node->position().y, 10, 0.001);
}

TEST_F(Actions, SchedulesCountTheirTimeAndMayEndThemselves) {
    int ticks = 0;
    float told = 0;
    node->schedule("clock", 0.5f, [&](float elapsed) {
        told = elapsed;
        if (++ticks == 2) node->unschedule("clock");
    });
    pilot.step(14);
    EXPECT_EQ(ticks, 0);
    pilot.step(60);
    EXPECT_EQ(ticks, 2);
    EXPECT_NEAR(told, 0.5f, 0.04f);
    node->scheduleOnce("once", 0.1f, [&](float) { ticks = 10; });
    node->scheduleOnce("once", 1.0f, [&](float) { ticks = 20; });
    pilot.step(10);
    EXPECT_EQ(ticks, 2) << "the same name takes the place of the pending one";
}

TEST_F(Actions, SchedulesTellTheTimeThatWentBy) {
    float told = 0;
    int calls = 0;
    node->schedule("clock", 0.25f, [&](float elapsed) {
        told += elapsed;
        ++calls;
    });
    // Frames of 0.1 s don't fit the period of 0.25 s. If the surplus were dropped at each tick, a
    // tick would take three frames and 100 frames would give 33 calls, not 40.
    pilot.step(100, 0.1);
    EXPECT_NEAR(told, 10, 0.3f);
    EXPECT_NEAR(calls, 40, 1);
}

TEST_F(Actions, ASchedulesFunctionMayOwnItsNode) {
    const auto before = Pilot::liveObjects();
    Node* owner = Node::create();
    stage.runningScene()->add(owner);
    // The node owns the schedule and the function owns the node, a cycle that the removal has to
    // break.
    owner->schedule("clock", 1, [kept = RefPtr<Node>(owner)](float) {});
    node->run(call([owner] { owner->removeFromParent(); }));
    pilot.step(3);
    EXPECT_EQ(Pilot::liveObjects(), before);
}

}  // namespace
