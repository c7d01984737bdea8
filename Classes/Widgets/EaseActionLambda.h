// An action at a pace of your own: the function maps the elapsed share of time to the share of the way, which may also
// be below 0 or above 1.
#pragma once

#include <functional>

#include "Engine/Actions/Ease.h"

class EaseActionLambda : public engine::Ease {
public:
    using Easing = std::function<float(float)>;

    static EaseActionLambda* create(engine::TimedAction* action, Easing easing);
    bool initWithAction(engine::TimedAction* action, Easing easing);

    EaseActionLambda* clone() const override;
    // The way back with the same function, not with a mirrored one.
    EaseActionLambda* reverse() const override;

protected:
    float shape(float t) const override { return easing_(t); }

private:
    Easing easing_;
};
