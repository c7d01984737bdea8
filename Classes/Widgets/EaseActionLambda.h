// An action at a pace of one's own: the function maps the elapsed share of time to the share of the way, which may
// leave 0 to 1.
#pragma once

#include <functional>

#include "Engine/Actions/Ease.h"

class EaseActionLambda : public engine::Ease {
public:
    using Easing = std::function<float(float)>;

    static EaseActionLambda* create(engine::TimedAction* action, Easing easing);
    bool initWithAction(engine::TimedAction* action, Easing easing);

    EaseActionLambda* clone() const override;
    // The way back at the same pace, not at the mirrored one.
    EaseActionLambda* reverse() const override;

protected:
    float shape(float t) const override { return easing_(t); }

private:
    Easing easing_;
};
