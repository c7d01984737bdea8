/*
 * Scrolls by moving one inner container behind a clipping panel. Fingers reach drag() either from
 * the view's own touch methods or from a widget inside, which asks takesOver() as the finger
 * moves. While a finger drags, update() turns the collected way into a speed; after letGo() it
 * rolls the container on, pulls it back from past its end and finally switches itself off. Changes
 * of place through the container's setPosition() end in containerMoved(), which informs the
 * callback.
 */
#include "Engine/Widgets/ScrollView.h"

#include <algorithm>

#include "Engine/Actions/Actions.h"
#include "Engine/Stage/Stage.h"

namespace engine {

namespace {
constexpr float slowingPerSecond = 4.0f;  // how fast a thrown container comes to rest
constexpr float restingSpeed = 10.0f;     // points a second
constexpr float catchingSpeed = 100.0f;   // points a second; a touch on a faster list only stops the rolling
constexpr float returnPerSecond = 12.0f;  // how fast a container that was pulled past its end comes back
constexpr int scrollAction = 0x5c2011;
}  // namespace

// Tells its view of every change of place, whatever has caused it.
class ScrollView::Container : public Node {
public:
    bool init(ScrollView* view) {
        view_ = view;
        return Node::init();
    }
    void setPosition(Vec2 position) override {
        // An unchanged place is not reported.
        if (position == this->position()) return;
        Node::setPosition(position);
        view_->containerMoved();
    }

private:
    ScrollView* view_ = nullptr;
};

ScrollView* ScrollView::create(Size size, Direction direction) {
    return make<ScrollView>(size, direction);
}

bool ScrollView::init(Size size, Direction direction) {
    direction_ = direction;
    // Calls the overridden setSize() while container_ is still null, which is why setSize() checks
    // for that.
    if (!Panel::init(size)) return false;
    setTouchable(true);
    setClipping(true);
    container_ = make<Container>(this);
    // The view's own add() would put the container into itself.
    Panel::add(container_, 0);
    container_->setSize(size);
    return true;
}

Node* ScrollView::container() const {
    return container_;
}

Size ScrollView::innerSize() const {
    return container_ ? container_->size() : Size();
}

void ScrollView::setInnerSize(Size size) {
    const Size before = container_->size();
    // The container is at least as large as the view, which keeps the room for scrolling from
    // turning negative.
    const Size after{std::max(size.width, this->size().width), std::max(size.height, this->size().height)};
    container_->setSize(after);
    // Moves the container so that its top stays where it is. The left end stays by itself.
    container_->setPosition(bounded(container_->position() + Vec2(0, before.height - after.height)));
}

void ScrollView::setSize(Size size) {
    const Size before = this->size();
    Panel::setSize(size);
    if (!container_) return;
    // For a view growing from 100 to 150 over an inner height of 300, the top moves from y = -200
    // to -150. Node::setPosition() bypasses the report, so a place that is still out of bounds
    // isn't announced; setInnerSize() then sets the bounded one.
    container_->Node::setPosition(container_->position() + Vec2(0, size.height - before.height));
    setInnerSize(container_->size());
}

void ScrollView::setDirection(Direction direction) {
    direction_ = direction;
}

void ScrollView::add(Node* child, int z) {
    if (container_)
        container_->add(child, z);
    else
        Panel::add(child, z);
}

void ScrollView::remove(Node* child, bool keep) {
    container_->remove(child, keep);
}

void ScrollView::removeAllChildren() {
    container_->removeAllChildren();
}

Vec2 ScrollView::bounded(Vec2 position) const {
    const Size room = size() - innerSize();
    // With a view of 100 and an inner size of 300 the range is -200 to 0. The min() keeps the
    // lower limit from exceeding the upper one, which std::clamp requires.
    return {std::clamp(position.x, std::min(room.width, 0.0f), 0.0f),
            std::clamp(position.y, std::min(room.height, 0.0f), 0.0f)};
}

void ScrollView::containerMoved() {
    const auto scrolled = scrolled_;
    if (!scrolled) return;
    // A drag gives two reports for one move: first `scrolling`, then `moved`.
    if (dragging_) scrolled(this, Report::scrolling);
    scrolled(this, Report::moved);
}

void ScrollView::scrollTo(float percent, float seconds, bool eased) {
    const Size room = innerSize() - size();
    const float share = std::clamp(percent, 0.0f, 100.0f) / 100;
    // Vertically, 0 percent is the lowest y. With a room of 200, 25 percent gives -200 * 0.75 =
    // -150.
    const Vec2 target = direction_ == Direction::vertical ? Vec2(container_->position().x, -room.height * (1 - share))
                                                          : Vec2(-room.width * share, container_->position().y);
    speed_ = {};
    // An earlier move that is still running would otherwise compete with the new place.
    container_->stop(scrollAction);
    if (seconds <= 0) {
        container_->setPosition(target);
        return;
    }
    TimedAction* move = moveTo(seconds, target);
    if (eased) move = easeOut(Curve::quartic, move);
    move->setTag(scrollAction);
    container_->run(move);
}

bool ScrollView::takesOver(const Touch& touch) {
    const Vec2 way = touch.location() - touch.start();
    const float distance = takesEverySwipe_                    ? way.length()
                           : direction_ == Direction::vertical ? std::abs(way.y)
                                                               : std::abs(way.x);
    if (!isEnabled() || distance <= Touch::tapRadius()) return false;
    container_->stop(scrollAction);
    speed_ = {};
    // Passes the whole way since the touch began, so the container catches up with the finger.
    drag(way);
    return true;
}

bool ScrollView::stopsRolling() {
    if (dragging_) return false;
    // Read before the speed is cleared. At 150 points a second the touch only stops the list; at
    // 50 the list stops too, but the widget is still pressed.
    const bool fast = speed_.length() >= catchingSpeed;
    speed_ = dragged_ = {};
    return fast;
}

void ScrollView::drag(Vec2 distance) {
    dragging_ = true;
    // Converts `distance` from world space to view space.
    Vec2 way = fromWorld(distance) - fromWorld({});
    (direction_ == Direction::vertical ? way.x : way.y) = 0;
    const Vec2 position = container_->position();
    Vec2 target = position + way;
    const Vec2 inside = bounded(target);
    // Past the end, a bouncing view follows at half the way: 20 points of finger move it by 10.
    // Without bounce it stops at the end.
    if (target != inside) target = bounce_ ? position + way * 0.5f : inside;
    // Collects the full way until the next update() turns it into a speed.
    dragged_ += way;
    container_->setPosition(target);
    setUpdating(true);
}

void ScrollView::letGo() {
    dragging_ = false;
    // Without inertia updates still go on, since the container may have to come back from past its
    // end.
    if (!inertia_) speed_ = {};
    setUpdating(true);
}

void ScrollView::update(float seconds) {
    // The widget under the finger may have been removed: then nobody has reported the end of the touch.
    if (dragging_ && !input.isTouching()) letGo();
    if (dragging_) {
        // Smooths the speed over several frames. From rest, 10 points in 0.02 seconds are 500 a
        // second, of which 300 count. A finger that pauses before letting go leaves only 0.4 of
        // the speed per frame.
        speed_ = speed_ * 0.4f + dragged_ / seconds * 0.6f;
        dragged_ = {};
        return;
    }
    const Vec2 position = container_->position();
    const Vec2 inside = bounded(position);
    if (position != inside) {
        speed_ = {};
        const Vec2 back = position.lerp(inside, std::min(1.0f, returnPerSecond * seconds));
        // Snaps to the end within half a point; moving by a share of the rest might otherwise
        // never arrive.
        container_->setPosition(back.distance(inside) < 0.5f ? inside : back);
        return;
    }
    if (speed_.length() < restingSpeed) {
        speed_ = {};
        // Rests until drag() or letGo() switches updates on again.
        setUpdating(false);
        return;
    }
    const Vec2 target = position + speed_ * seconds;
    container_->setPosition(bounce_ ? target : bounded(target));
    // The max() keeps a frame longer than a quarter of a second from reversing the direction.
    speed_ *= std::max(0.0f, 1 - slowingPerSecond * seconds);
}

bool ScrollView::touchBegan(Touch& touch) {
    if (!Panel::touchBegan(touch)) return false;
    container_->stop(scrollAction);
    speed_ = dragged_ = {};
    return true;
}

void ScrollView::touchMoved(Touch& touch) {
    // Not pressed means that an outer view has caught the touch, and the base class passes the
    // movement on to it.
    if (!isPressed()) {
        Panel::touchMoved(touch);
        return;
    }
    // Bypasses Widget::touchMoved(), so a drag on the view itself scrolls at once, without waiting
    // for the tap radius.
    drag(touch.delta());
    report(TouchPhase::moved);
}

void ScrollView::touchEnded(Touch& touch) {
    // Comes first, so that callbacks of the base class find the drag already over.
    if (dragging_) letGo();
    Panel::touchEnded(touch);
}

void ScrollView::touchCancelled(Touch& touch) {
    if (dragging_) letGo();
    Panel::touchCancelled(touch);
}

}  // namespace engine
