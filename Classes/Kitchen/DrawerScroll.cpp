#include "Kitchen/DrawerScroll.h"

#include <algorithm>
#include <cmath>

#include "Engine/Base/Geometry.h"

namespace {

constexpr std::size_t rememberedTouches = 3;
constexpr float screensPerSecond = 5;
constexpr float longestRest = 0.08f;  // seconds: a finger that has rested longer flings nothing

// How far the kitchen has been pulled beyond its left end (above 0) or its right end (below 0), in drawer widths.
float overshoot(float x, const DrawerScroll::Widths& widths) {
    if (x > 0) return x / widths.drawer;
    return std::min(0.0f, (x + widths.kitchen - widths.drawer) / widths.drawer);
}

// The share of the finger's movement that the kitchen follows when it is `beyond` its end. Far out the share is below
// 0 on purpose: there the kitchen moves against the finger.
float followedShare(float beyond) {
    return beyond > 0.5f ? 0 : 1.125f * std::exp2(-12 * beyond) - 0.125f;
}

// The next speed at which the kitchen springs back to its end. `speed`: the current one, below 0 while the kitchen is
// still moving away.
float springSpeed(float beyond, float strength, float speed) {
    const float full = beyond > 0.5f ? strength : strength * (1 - std::cos(2 * engine::pi * beyond)) / 2;
    return beyond > 0.1f && speed > 0 ? speed + (full - speed) / 4 : 0.955f * beyond * strength;
}

}  // namespace

void DrawerScroll::stop() {
    speed_ = 0;
    touches_.clear();
}

float DrawerScroll::drag(float x, const Widths& widths, float before, float finger, float seconds) {
    rest_ = -seconds;  // 0 after this frame's hold()
    const float beyond = overshoot(x, widths);
    if (beyond != 0) return x + followedShare(std::abs(beyond)) * (finger - before);
    if (touches_.empty()) touches_.push_back({before, seconds});
    touches_.push_back({finger, seconds});
    if (touches_.size() > rememberedTouches) touches_.pop_front();
    return x + finger - before;
}

void DrawerScroll::hold(float seconds) {
    rest_ += seconds;
    if (rest_ > longestRest) touches_.clear();
}

void DrawerScroll::release(const Widths& widths) {
    speed_ = 0;
    for (std::size_t i = 1; i < touches_.size(); ++i)
        if (touches_[i].seconds > 0) speed_ += (touches_[i].x - touches_[i - 1].x) / touches_[i].seconds;
    if (!touches_.empty()) speed_ /= float(touches_.size());
    const float fastest = screensPerSecond * widths.screen;
    speed_ = std::clamp(speed_, -fastest, fastest);
    touches_.clear();
}

float DrawerScroll::move(float x, const Widths& widths, float seconds, float dpi) {
    const float strength = 25 * dpi;
    const float beyond = overshoot(x, widths);
    if (beyond > 0) {
        speed_ = -springSpeed(beyond, strength, -speed_);
        return std::max(0.0f, x + speed_ * seconds);
    }
    if (beyond < 0) {
        speed_ = springSpeed(-beyond, strength, speed_);
        return std::min(widths.drawer - widths.kitchen, x + speed_ * seconds);
    }
    const float braked = std::max(0.0f, std::abs(speed_) - 2 * widths.screen * seconds);
    speed_ = std::copysign(braked, speed_);
    return x + speed_ * seconds;
}
