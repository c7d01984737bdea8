/*
 * Shapes an action's progress: a parabola rises to 1 at impact_, then three ever smaller dips
 * follow below it.
 */
#include "Kitchen/EaseDrawerBounceOut.h"

EaseDrawerBounceOut* EaseDrawerBounceOut::create(engine::TimedAction* action, float impact) {
    if (!action) return nullptr;
    auto* ease = new EaseDrawerBounceOut;
    engine::Pool::add(ease);
    ease->init(action, engine::Curve::bounce, engine::Way::out);
    ease->impact_ = impact;
    return ease;
}

float EaseDrawerBounceOut::shape(float t) const {
    if (t < impact_) return t * t / (impact_ * impact_);
    const float left = 1 - impact_;
    const float ends[] = {impact_, impact_ + 0.571f * left, impact_ + (0.571f + 0.287f) * left, 1};
    // With an impact of 0.5 the first dip goes down to 1 - 0.125 = 0.875, the next only to about
    // 0.969.
    float height = left / 4;
    for (int i = 1; i < 4; ++i, height /= 4)
        if (t < ends[i] || i == 3) {
            const float half = (ends[i] - ends[i - 1]) / 2;
            return 1 + height * (t - ends[i - 1]) * (t - ends[i]) / (half * half);
        }
    return 1;
}
