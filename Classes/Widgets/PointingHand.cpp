/*
 * Plays a pointing gesture in an endless loop. init() hides the hand and waits; then show() chains
 * press(), a fade or drag(), a pause and a call of itself. Each round reads gesture_ anew and asks
 * mayShow again. leave() breaks the loop and removes the hand.
 */
#include "Widgets/PointingHand.h"

#include <cmath>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"

using namespace engine;

namespace {

constexpr Vec2 fingertip{0.11f, 0.89f};  // as fractions of the picture's size
constexpr float lift = 0.4f;             // start height above the target, as a fraction of the hand's height
constexpr float retry = 0.5f;            // seconds until it asks again whether it may show
constexpr int gestureTag = 1;

}  // namespace

PointingHand* PointingHand::create(Gesture gesture) {
    return make<PointingHand>(std::move(gesture));
}

bool PointingHand::init(Gesture gesture) {
    Sprite::initWithFrame(frames.get("ui/tutorialhand"));
    gesture_ = std::move(gesture);
    setAnchor(fingertip);
    setOpacity(0);
    run(sequence({wait(gesture_.firstWait), call([this] { show(); })}));
    return true;
}

void PointingHand::show() {
    stop(gestureTag);
    std::vector<Action*> steps;
    if (!gesture_.mayShow || gesture_.mayShow()) {
        steps = {press()};
        steps.push_back(gesture_.from == gesture_.to ? fadeOut(0.5f) : drag());
    }
    // Without a gesture the list is still empty here, so a refused hand just waits the shorter
    // time and asks again.
    steps.push_back(wait(steps.empty() ? retry : gesture_.pause));
    steps.push_back(call([this] { show(); }));
    run(sequence(steps))->setTag(gestureTag);
}

// Sets the hand down from 0.4 of its height above the target while it fades in, tilts and shrinks,
// then lifts it by 0.3 of that way. The two very short actions at the start undo the turn and
// scale of the round before.
TimedAction* PointingHand::press() const {
    const Vec2 at = gesture_.from;
    const float turned = gesture_.turned;
    const float above = lift * size().height;
    return sequence({
        place(at + Vec2(0, above)),
        together({scaleTo(0.01f, 1), rotateTo(0.01f, turned - 5)}),
        together({fadeIn(0.2f), easeIn(Curve::sine, rotateTo(0.4f, turned - 11)), scaleTo(0.4f, 0.87f),
                  easeIn(Curve::sine, moveTo(0.4f, at))}),
        together({easeOut(Curve::sine, moveTo(0.3f, at + Vec2(0, 0.3f * above))),
                  easeOut(Curve::sine, rotateTo(0.3f, turned - 9))}),
        wait(0.15f),
    });
}

TimedAction* PointingHand::drag() const {
    const Vec2 way = gesture_.to - gesture_.from;
    const float distance = way.length();
    // Long ways take longer, but not in proportion: with a slowness of 0.28, one hand width takes
    // about 0.53 seconds and four take about 1.06.
    const float seconds = std::sqrt(gesture_.slowness * distance / size().width);
    // While fading out, the hand springs back a little from the goal.
    const float back = stage.windowSize().height / 40;
    // A custom way gets the same duration, so that turning and scaling end together with it.
    TimedAction* travel = gesture_.way ? gesture_.way(seconds) : easeIn(Curve::sine, moveTo(seconds, gesture_.to));
    // The division by the distance below needs two different places; show() calls drag() only
    // then.
    return sequence({
        together({travel, easeIn(Curve::sine, rotateTo(seconds, gesture_.turned)),
                  easeIn(Curve::sine, scaleTo(seconds, 0.92f))}),
        together({fadeOut(0.5f), moveTo(0.6f, gesture_.to - way * (back / distance))}),
    });
}

void PointingHand::leave() {
    // Without this, the waiting call of show() would start another gesture during the fade.
    stopAll();
    run(sequence({fadeOut(0.1f), removeSelf()}));
}
