// Runs an action at a pace of your own. `easing` turns the fraction of the time that has passed into the fraction of
// the way covered, which may also be below 0 or above 1.
#pragma once

#include <functional>

#include "Engine/Actions/Ease.h"

class EaseActionLambda : public engine::Ease {
public:
    using Easing = std::function<float(float)>;

    static EaseActionLambda* create(engine::TimedAction* action, Easing easing);
    bool initWithAction(engine::TimedAction* action, Easing easing);

    EaseActionLambda* clone() const override;
    // The action backwards, but with the same `easing`, not a mirrored one.
    EaseActionLambda* reverse() const override;

protected:
    float shape(float t) const override { return easing_(t); }

private:
    Easing easing_;
};
