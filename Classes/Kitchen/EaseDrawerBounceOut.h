// Moves things like a pushed drawer: they get faster, hit a stop and bounce back three times, less each time.
#pragma once

#include "Engine/Actions/Ease.h"

class EaseDrawerBounceOut : public engine::Ease {
public:
    // `impact`: when the stop is first hit, as a fraction of the action's time. Returns null if `action` is null.
    static EaseDrawerBounceOut* create(engine::TimedAction* action, float impact);
    EaseDrawerBounceOut* clone() const override { return create(inner()->clone(), impact_); }

protected:
    float shape(float t) const override;

private:
    float impact_ = 0;
};
