/*
 * Reshapes the time of another timed action: update() hands the inner action the curve's value at
 * `t` instead of `t` itself. in() knows only how a curve sets off, and ease() gets the other two
 * ways by turning that shape round. start() and stop() are passed on so that the inner action has
 * its node while it is updated.
 */
#include "Engine/Actions/Ease.h"

#include <cmath>

#include "Engine/Base/Geometry.h"

namespace engine {

namespace {

float bounceOut(float t) {
    if (t < 1 / 2.75f) return 7.5625f * t * t;
    if (t < 2 / 2.75f) {
        t -= 1.5f / 2.75f;
        return 7.5625f * t * t + 0.75f;
    }
    if (t < 2.5f / 2.75f) {
        t -= 2.25f / 2.75f;
        return 7.5625f * t * t + 0.9375f;
    }
    t -= 2.625f / 2.75f;
    return 7.5625f * t * t + 0.984375f;
}

float in(Curve curve, float t, float period) {
    constexpr float overshoot = 1.70158f;
    switch (curve) {
        case Curve::sine:
            return 1 - std::cos(pi * t / 2);
        case Curve::quadratic:
            return t * t;
        case Curve::cubic:
            return t * t * t;
        case Curve::quartic:
            return t * t * t * t;
        case Curve::exponential:
            return std::pow(2.0f, 10 * (t - 1));
        case Curve::back:
            return t * t * ((overshoot + 1) * t - overshoot);
        case Curve::elastic:
            return -std::pow(2.0f, 10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
        case Curve::bounce:
            return 1 - bounceOut(1 - t);
    }
    return t;
}

}  // namespace

float ease(Curve curve, Way way, float t, float period) {
    // Some formulas miss the ends, for example the exponential one gives 2^-10 at 0, so both ends
    // are returned as they are.
    if (t == 0 || t == 1) return t;
    switch (way) {
        case Way::in:
            return in(curve, t, period);
        case Way::out:
            return 1 - in(curve, 1 - t, period);
        case Way::inOut:
            // Each half is the curve at double speed and half height: quadratic at 0.75 gives 1 -
            // 0.25 / 2 = 0.875.
            return t < 0.5f ? in(curve, 2 * t, period) / 2 : 1 - in(curve, 2 - 2 * t, period) / 2;
    }
    return t;
}

Ease* Ease::create(TimedAction* action, Curve curve, Way way, float period) {
    auto* ease = new Ease;
    Pool::add(ease);
    ease->init(action, curve, way, period);
    return ease;
}

bool Ease::init(TimedAction* action, Curve curve, Way way, float period) {
    inner_ = action;
    curve_ = curve;
    way_ = way;
    period_ = period;
    duration_ = action->duration();
    return true;
}

Ease* Ease::clone() const {
    return create(inner_->clone(), curve_, way_, period_);
}

Ease* Ease::reverse() const {
    TimedAction* back = inner_->reverse();
    // Backwards, a slow start becomes a slow end, so in and out swap.
    const Way way = way_ == Way::in ? Way::out : way_ == Way::out ? Way::in : Way::inOut;
    return back ? create(back, curve_, way, period_) : nullptr;
}

void Ease::start(Node* node) {
    TimedAction::start(node);
    inner_->start(node);
}

float Ease::shape(float t) const {
    return ease(curve_, way_, t, period_);
}

void Ease::update(float t) {
    inner_->update(shape(t));
}

void Ease::stop() {
    TimedAction::stop();
    // Keeps the inner action alive through its stop(), even if that call leads to this ease being
    // freed.
    const RefPtr<TimedAction> inner = inner_;
    inner->stop();
}

Ease* ease(Curve curve, Way way, TimedAction* action, float period) {
    return Ease::create(action, curve, way, period);
}

}  // namespace engine
