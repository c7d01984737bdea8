/*
 * Shows a column of years in a ScrollView and works out which one is in the middle. The
 * container's y is the shared measure: entry i is in the middle at y = -i * entryHeight_. Touches
 * feed a speed while the finger is down, and after that update() rolls the wheel, waits for a
 * scroll to end, snaps to the nearest entry and reports rest. lookAtMiddle() keeps index_ in step
 * with the scrolling, and age() reads it.
 */
#include "Title/YearWheel.h"

#include <algorithm>
#include <cmath>

#include "Engine/Nodes/Sprite.h"
#include "Shell/Clock.h"

using namespace engine;

namespace {
// 101 entries make 100 steps, so one step is exactly one percent of the scroll range. init() and
// turnTo() pass entry numbers to scrollTo() on that ground; another count would need a conversion.
constexpr int entries = 101;
constexpr int dash = 20;  // the entry without an answer
constexpr float digitScale = 0.8f;
constexpr float stepSeconds = 0.25f, snapSeconds = 0.3f;
// Speed in entries a second, and how fast it drops: a flick turns the wheel by at most 17 years.
constexpr float topSpeed = 20, braking = 12;
}  // namespace

YearWheel* YearWheel::create(Size size, float entryHeight, std::function<void()> turned) {
    return make<YearWheel>(size, entryHeight, std::move(turned));
}

bool YearWheel::init(Size size, float entryHeight, std::function<void()> turned) {
    if (!Node::init()) return false;
    setSize(size);
    setCascadeOpacity(true);
    entryHeight_ = entryHeight;
    view_ = ScrollView::create(size);
    view_->setAnchor({0, 0});
    view_->setCascadeOpacity(true);
    view_->container()->setCascadeOpacity(true);
    // roll() does the coasting after a flick, so the view must not add its own.
    view_->setInertia(false);
    // The extra height of one window lets both the first and the last entry reach the middle.
    view_->setInnerSize({size.width, size.height + float(entries - 1) * entryHeight});
    for (int i = 0; i < entries; ++i) addYear(i);
    view_->scrollTo(100 - dash);
    add(view_);

    index_ = dash;
    lastY_ = view_->container()->position().y;
    turned_ = std::move(turned);
    view_->onTouch([this](Ref*, TouchPhase phase) {
        held_ = phase == TouchPhase::began || phase == TouchPhase::moved;
        if (held_) resting_ = false;
        if (phase == TouchPhase::began) speed_ = 0;
    });
    view_->onScroll([this](ScrollView*, ScrollView::Report) { lookAtMiddle(); });
    // The view's handler sets `speed_` to 0 when a touch begins, so the test below depends on this
    // node, which lies above the view, being asked first.
    Node* fingertips = Node::create();
    fingertips->setSize(size);
    fingertips->listen(TouchListener{
        // A finger on a wheel that is still rolling only wants to stop it: that is no tap.
        .began = [this](Touch& touch) { return speed_ == 0 && containsWorldPoint(touch.location()); },
        .ended = [this](Touch& touch) { tapped(touch); }});
    add(fingertips, 1);
    setUpdating(true);
    return true;
}

void YearWheel::addYear(int index) {
    // The dash takes a place of its own, so the years after it move by one: entry 19 is the
    // current year less 19, entry 21 the current year less 20.
    const int year = getCurrentYear() - index + (index > dash ? 1 : 0);
    const std::string text = index == dash ? "----" : std::to_string(year);
    const Vec2 middle{size().width / 2, float(index) * entryHeight_ + size().height / 2};
    for (int i = 0; i < int(text.size()); ++i) {
        Sprite* digit = Sprite::fromFrame(std::string("AgeGate/big_digits") + text[std::size_t(i)]);
        digit->setScale(digitScale);
        const float place = float(i) - float(text.size() - 1) / 2;
        digit->setPosition(middle + Vec2(place * digitScale * digit->size().width, 0));
        view_->add(digit);
    }
}

int YearWheel::age() const {
    // Entry 19 gives 19, entry 20 no answer, entry 21 gives 20 and entry 100 gives 99.
    return index_ == dash ? noAnswer : index_ > dash ? index_ - 1 : index_;
}

void YearWheel::step(int years) {
    // Counts from the entry in the middle now, even if the wheel is still turning to another. A
    // step past either end is ignored.
    const int next = index_ + years;
    if (next >= 0 && next < entries) turnTo(next, stepSeconds);
}

void YearWheel::tapped(const Touch& touch) {
    const float start = fromWorld(touch.start()).y, end = fromWorld(touch.location()).y;
    // A finger that moved more than a quarter of an entry was dragging, not tapping.
    if (std::abs(end - start) > entryHeight_ / 4) return;
    const float above = end - size().height / 2;
    if (std::abs(above) > entryHeight_ / 2) step(above > 0 ? 1 : -1);
}

void YearWheel::stop() {
    if (!resting_) turnTo(index_, snapSeconds);
}

void YearWheel::turnTo(int index, float seconds) {
    resting_ = false;
    speed_ = 0;
    view_->scrollTo(float(entries - 1 - index), seconds);
}

void YearWheel::lookAtMiddle() {
    const float y = view_->container()->position().y;
    const int middle = std::clamp(int(std::lround(-y / entryHeight_)), 0, entries - 1);
    // `index_` changes before the call, so the listener already reads the new age.
    if (std::exchange(index_, middle) != middle) turned_();
}

void YearWheel::roll(float seconds) {
    Node* years = view_->container();
    const float lowest = -float(entries - 1) * entryHeight_;
    const float y = std::clamp(years->position().y + speed_ * entryHeight_ * seconds, lowest, 0.0f);
    years->setPosition({years->position().x, y});
    const float left = std::abs(speed_) - braking * seconds;
    // The clamp returns the limits themselves, so comparing for equality is enough to stop the
    // wheel at either end.
    speed_ = left <= 0 || y == 0 || y == lowest ? 0 : std::copysign(left, speed_);
}

void YearWheel::update(float seconds) {
    const float y = view_->container()->position().y;
    const float moved = y - std::exchange(lastY_, y);
    if (held_) {
        const float now = moved / entryHeight_ / std::max(seconds, 0.001f);
        // Smooths the finger's uneven movement: at a steady 10 entries a second the speed goes 0,
        // 6, 8.4. A finger that pauses before letting go soon loses its speed.
        speed_ = std::clamp(0.4f * speed_ + 0.6f * now, -topSpeed, topSpeed);
        return;
    }
    if (resting_) return;
    if (speed_ != 0) return roll(seconds);
    // A scroll begun by turnTo() is still under way.
    if (moved != 0) return;
    // The wheel has stopped: it turns to the nearest year, or rests there.
    if (std::abs(y + float(index_) * entryHeight_) > 0.5f) return turnTo(index_, snapSeconds);
    // Set before the call, so the listener sees isResting() as true, and the next frame does not
    // report again.
    resting_ = true;
    turned_();
}
