// An ease lets a timed action speed up and slow down along a curve.
#pragma once

#include "Engine/Actions/Action.h"

namespace engine {

enum class Curve { sine, quadratic, cubic, quartic, exponential, back, elastic, bounce };
enum class Way { in, out, inOut };

// The curve's value at `t`: exactly 0 at 0 and exactly 1 at 1. Only the elastic curve uses `period`.
float ease(Curve curve, Way way, float t, float period = 0.3f);

class Ease : public TimedAction {
public:
    static Ease* create(TimedAction* action, Curve curve, Way way, float period = 0.3f);
    bool init(TimedAction* action, Curve curve, Way way, float period = 0.3f);

    Ease* clone() const override;
    Ease* reverse() const override;
    void start(Node* node) override;
    void update(float t) override;
    void stop() override;

protected:
    // Override it for a curve of your own.
    virtual float shape(float t) const;
    TimedAction* inner() const { return inner_; }

    RefPtr<TimedAction> inner_;
    Curve curve_ = Curve::sine;
    Way way_ = Way::in;
    float period_ = 0.3f;
};

Ease* ease(Curve curve, Way way, TimedAction* action, float period = 0.3f);

inline Ease* easeIn(Curve curve, TimedAction* action) {
    return ease(curve, Way::in, action);
}
inline Ease* easeOut(Curve curve, TimedAction* action) {
    return ease(curve, Way::out, action);
}
inline Ease* easeInOut(Curve curve, TimedAction* action) {
    return ease(curve, Way::inOut, action);
}

}  // namespace engine
