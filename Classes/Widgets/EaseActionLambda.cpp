/*
 * Lets a function from the caller set the pace of a wrapped action; copies and reversed actions
 * carry the same function along.
 */
#include "Widgets/EaseActionLambda.h"

EaseActionLambda* EaseActionLambda::create(engine::TimedAction* action, Easing easing) {
    auto* ease = new EaseActionLambda;
    engine::Pool::add(ease);
    return ease->initWithAction(action, std::move(easing)) ? ease : nullptr;
}

bool EaseActionLambda::initWithAction(engine::TimedAction* action, Easing easing) {
    easing_ = std::move(easing);
    // A null action makes create() return null. The sine curve is only a filler, as shape() is
    // overridden.
    return action && Ease::init(action, engine::Curve::sine, engine::Way::in);
}

EaseActionLambda* EaseActionLambda::clone() const {
    return create(inner()->clone(), easing_);
}
EaseActionLambda* EaseActionLambda::reverse() const {
    return create(inner()->reverse(), easing_);
}
