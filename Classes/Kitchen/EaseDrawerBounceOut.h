// A drawer that is pushed: it gets faster, hits its stop and bounces back three times, less each time.
#pragma once

#include "Engine/Actions/Ease.h"

class EaseDrawerBounceOut : public engine::Ease {
public:
    // `impact`: when it first hits, from 0 to 1. Null without an action.
    static EaseDrawerBounceOut* create(engine::TimedAction* action, float impact);
    EaseDrawerBounceOut* clone() const override { return create(inner()->clone(), impact_); }

protected:
    float shape(float t) const override;

private:
    float impact_ = 0;
};
