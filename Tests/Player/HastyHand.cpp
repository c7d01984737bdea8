/*
 * Plays a human hand in the kitchen through a Pilot, frame by frame. Touches go through frame(),
 * which sends the current finger_ and notes how far the view slid, so finger_ has to be set before
 * the call. toWorld() turns places into points of the screen, and such a point goes stale when the
 * view scrolls: goTo() therefore works it out again at each look, while moveTo() keeps to the goal
 * it was given. press() and pressFromMemory() begin a touch with comeDown(), which resets what
 * hasSlid() and hasMovedView() report; scrollTo() presses without it.
 */
#include "HastyHand.h"

#include <algorithm>
#include <cmath>

#include "Engine/Stage/Stage.h"

using namespace engine;

namespace {
constexpr float frameTime = 1.0f / 30;
constexpr float fastest = 0.08f, flick = 0.25f, slowest = 0.8f;  // seconds that one move takes
constexpr float bend = 0.08f;     // how far a move may curve to either side, a fraction of its length
constexpr float patience = 0.6f;  // seconds that the hand waits at the edge of a picture that doesn't move
}  // namespace

Vec2 HastyHand::near(Vec2 place, float distance) {
    // The square root spreads the points evenly over the disc; a plain random share of the
    // distance would crowd them around the middle.
    return place + Vec2(distance * std::sqrt(between(0, 1)), 0).rotatedAround({}, between(0, 2 * pi));
}

// --- The picture

bool HastyHand::sees(float x) const {
    const float share = kitchen_.toWorld({x, 0}).x / stage.visibleSize().width;
    return share > 0.05f && share < 0.95f;
}

void HastyHand::lookAt(float left, float right) {
    const float width = stage.visibleSize().width / kitchen_.scale();
    // The spare room is shared out at random: with a view 1000 wide and a range of 400, the view
    // starts 0 to 600 before `left`. A range wider than the view leaves no spare room.
    const float view = left - between(0, std::max(0.0f, width - (right - left)));
    kitchen_.setX(-std::clamp(view, 0.0f, kitchen_.size().width - width) * kitchen_.scale());
}

bool HastyHand::lookUpTo(float right) {
    const float left = right - stage.visibleSize().width / kitchen_.scale();
    kitchen_.setX(-std::max(0.0f, left) * kitchen_.scale());
    return left >= 0;
}

void HastyHand::scrollTo(float left, float right) {
    const Size picture = stage.visibleSize();
    for (int swipes = 0; swipes < 10 && !(sees(left) && sees(right)); ++swipes) {
        // Positive when the range's middle lies left of the screen's: then the finger starts near
        // the left edge and drags right. On a screen 1000 wide with the middle at 2000, `way` is
        // -1500, cut to -750, so the finger goes from 900 to 150 and stays on the screen.
        const float way = picture.width / 2 - kitchen_.toWorld({(left + right) / 2, 0}).x;
        finger_ = {(way > 0 ? 0.1f : 0.9f) * picture.width, kitchen_.toWorld({0, 0.99f * kitchen_.size().height}).y};
        frame(&Pilot::press);
        goStraightTo(finger_ + Vec2(std::clamp(way, -0.75f * picture.width, 0.75f * picture.width), 0));
        rest(0.1f);
        release();
    }
}

// --- The finger

void HastyHand::frame(void (Pilot::*touch)(Vec2)) {
    const float before = kitchen_.position().x;
    // Only a frame that begins and ends with an empty hand adds to slid_: scrolling while
    // something is carried doesn't count.
    const bool wasEmpty = !kitchen_.state().held;
    (pilot_.*touch)(finger_);
    if (wasEmpty && !kitchen_.state().held) slid_ += std::abs(kitchen_.position().x - before);
}

// Moves the mouse to an edge, then across the middle into a corner, where clock, menu and tablet are: the view must
// stay.
void HastyHand::comeFromAfar() {
    const auto edge = [this] { return below(2) ? 0.01f : 0.99f; };
    const Size picture = stage.visibleSize();
    for (const Vec2 share : {Vec2(edge(), between(0, 1)), Vec2(0.5f, 0.5f), Vec2(edge(), below(2) ? 0.05f : 0.95f)})
        pilot_.point({share.x * picture.width, share.y * picture.height}, 3);
}

void HastyHand::comeDown() {
    // Both are set before the press, so that movement in the very frame of the press counts too.
    slid_ = 0;
    view_ = kitchen_.position().x;
    frame(&Pilot::press);
}

void HastyHand::release() {
    frame(&Pilot::release);
    if (mouse_) pilot_.point(near(finger_, 3));
}

void HastyHand::aimEarly() {
    if (mouse_) comeFromAfar();
    aimsEarly_ = true;
}

void HastyHand::press(Vec2 place) {
    if (mouse_ && !aimsEarly_) comeFromAfar();
    // The point is fixed here, before the steps of early aiming, and isn't worked out again: if
    // the view scrolls in between, the press lands beside the place.
    finger_ = kitchen_.toWorld(place);
    finger_.x = std::clamp(finger_.x, 1.0f, stage.visibleSize().width - 1);
    if (mouse_) pilot_.point(finger_, 0);
    if (aimsEarly_) pilot_.step(3 + below(7));
    comeDown();
}

void HastyHand::goStraightTo(Vec2 world) {
    moveTo(world, slowest);
}

void HastyHand::flickTo(Vec2 world, float hold) {
    moveTo(world, flick);
    rest(hold);
    release();
}

void HastyHand::moveTo(Vec2 world, float longest) {
    const Vec2 start = finger_, way = world - start, aside = Vec2(-way.y, way.x) * between(-bend, bend);
    const int frames = std::max(1, int(between(fastest, longest) / frameTime));
    for (int i = 1; i <= frames; ++i) {
        // Slow at both ends: in 4 frames the shares are 0.15, 0.5, 0.85 and 1. The sideways bend
        // is a sine of the same share, so it fades out by the last frame and the finger arrives at
        // `world`.
        const float share = (1 - std::cos(pi * float(i) / float(frames))) / 2;
        finger_ = start + way * share + aside * std::sin(pi * share);
        frame(&Pilot::move);
    }
}

void HastyHand::jumpTo(Vec2 place) {
    finger_ = kitchen_.toWorld(place);
    frame(&Pilot::move);
}

void HastyHand::goTo(Vec2 place) {
    const float width = stage.visibleSize().width, close = 0.05f * kitchen_.size().height;
    for (int looks = 0; looks < 8; ++looks) {
        const Vec2 goal = kitchen_.toWorld(place);
        // For a goal outside the picture, the finger stops just inside the edge.
        goStraightTo({std::clamp(goal.x, 0.015f * width, 0.985f * width), goal.y});
        float view = kitchen_.position().x;
        rest(frameTime);
        // The view may have moved meanwhile: then the hand follows the place.
        if (finger_.distance(kitchen_.toWorld(place)) < close && kitchen_.position().x == view) return;
        // A frame in which the view moves more than 3 starts the wait afresh, so the hand gives up
        // after about 18 frames without such movement. It then stays at the edge, and the caller
        // isn't told.
        for (float still = 0; !sees(place.x) && still < patience; still += frameTime) {
            view = kitchen_.position().x;
            rest(frameTime);
            if (std::abs(kitchen_.position().x - view) > 3) still = 0;
        }
        if (!sees(place.x)) return;
    }
}

void HastyHand::rest(float seconds) {
    // The trembling stays around this first place, so it can't add up to a drift.
    const Vec2 place = finger_;
    for (int frames = int(std::round(seconds / frameTime)); frames > 0; --frames) {
        finger_ = near(place, 1);  // no finger is quite still
        frame(&Pilot::move);
    }
}

void HastyHand::letGo(float longestRest) {
    if (below(2)) rest(between(0, longestRest));
    release();
}

void HastyHand::tap(Vec2 place) {
    press(place);
    finger_ = near(finger_, 5);
    release();
}

void HastyHand::pressFromMemory(Vec2 world) {
    if (mouse_) {
        comeFromAfar();
        pilot_.point(world, 2 + below(7));
    }
    finger_ = world;
    comeDown();
}

void HastyHand::tapFromMemory(Vec2 world) {
    pressFromMemory(world);
    release();
}

void HastyHand::spread(const Pizza& pizza) {
    const float radius = pizza.getRadius() * pizza.scale();
    float side = 1;
    press(pizza.position() + Vec2(0, 0.85f) * radius);
    // Makes four to six rows. `side` flips after each, so a row starts on the side where the last
    // one ended.
    for (float y = 0.85f; y > -0.9f; y -= between(0.3f, 0.45f), side = -side) {
        // Nine tenths of the way to the rim at this height: at y = 0.6 the rim is at 0.8, so half
        // is 0.72. Ending the rows above -0.9 keeps the root's argument positive.
        const float half = side * 0.9f * std::sqrt(1 - y * y);
        for (const float x : {-half, -half / 2, 0.0f, half / 2, half * between(0.8f, 1)})
            jumpTo(pizza.position() + Vec2(x, y + between(-0.05f, 0.05f)) * radius);
    }
    release();
}
