#include "Kitchen/KitchenCamera.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"

using namespace engine;

namespace {
constexpr float wheelStep = -0.06f;  // of the kitchen's height
constexpr float tapInterval = 0.5f;  // seconds: a player who lays one piece after the other taps faster
constexpr float shortestGlide = 1;   // seconds: what is left of a glide takes at least this long, so it never jumps
constexpr float passing = 0.3f;      // seconds until a mouse at the edge moves the view: it may just pass by, or click
constexpr float unseen = 1;          // seconds of scrolling: until then the player still aims at what he saw before
constexpr float unnoticed = 0.3f;    // seconds of scrolling: until then the player hasn't noticed that the view moves
constexpr float middle = 2.0f / 3;   // of the screen's height: only in this part does a mouse at the edge move the view
constexpr float reaction = 0.2f;     // seconds from when a player aims until his finger comes down
constexpr float memory = 0.5f;       // seconds for which the views of a glide or a fling are remembered
constexpr float hurry = 0.4f;        // seconds: during a shorter glide nobody aims, but many know where it ends
constexpr float blur = 1;            // screens per second: nobody aims at a view that moves faster

float topSpeed() {
    return 0.75f * stage.visibleSize().width;
}
// The closer to the edge, the faster.
float speedAt(float distance) {
    constexpr float edge = KitchenCamera::edge;
    return topSpeed() * std::min(1.0f, (edge - distance) / edge);
}
}  // namespace

bool KitchenCamera::update(float seconds) {
    watchView(seconds);
    if (ride_) ride_->seconds += seconds;
    if (speed_ == 0 && mouseSpeed_ != 0) {
        if ((patience_ -= seconds) > 0) return false;
        const bool moved = scrollBy(mouseSpeed_ * seconds);
        if (!moved) leaveEdge();
        return moved;
    }
    if (speed_ == 0) return false;
    const bool before = landmark_ && sees(*landmark_);
    const bool moved = scrollBy(speed_ * seconds);
    if (!landmark_ || before || !sees(*landmark_)) return moved;
    // When the view moves left, it stops with the landmark's left end at the screen's edge, right under what the finger
    // holds there.
    if (speed_ > 0) lookFrom(-landmark_->minX() * room_->scale());
    speed_ = 0;
    scrolling_ = false;
    rests_ = true;
    return moved;
}

bool KitchenCamera::scrollBy(float distance) {
    const float before = room_->position().x;
    lookFrom(before + distance);
    return room_->position().x != before;
}

void KitchenCamera::lookFrom(float x) {
    if (!room_->parent()) return;
    stopGliding();
    room_->setX(inRange(x));
}

float KitchenCamera::inRange(float x) const {
    const float end = std::min(0.0f, room_->parent()->size().width - room_->size().width * room_->scale());
    return std::clamp(x, end, 0.0f);
}

void KitchenCamera::lookAt(float x) {
    if (room_->parent()) lookFrom(room_->parent()->size().width / 2 - x * room_->scale());
}

float KitchenCamera::width() const {
    return room_->parent() ? room_->parent()->size().width / room_->scale() : 0;
}

bool KitchenCamera::sees(const Rect& area) const {
    const float left = -room_->position().x / room_->scale();
    return area.minX() >= left && area.maxX() <= left + width();
}

void KitchenCamera::glideTo(float left, float right, float seconds) {
    if (!room_->parent()) return;
    stopGliding();
    const float width = room_->parent()->size().width;
    const float leftmost = -left * room_->scale(), rightmost = width - right * room_->scale();
    const float now = room_->position().x;
    const float x = inRange(std::min(rightmost, std::max(leftmost, now)));
    if (x == now) return;
    leaveEdge();
    flies_ = false;
    hurries_ = seconds < hurry;
    goal_ = x;
    pace_ = std::abs(x - now) / seconds;
    glide_ = room_->run(easeInOut(Curve::sine, moveTo(seconds, {x, room_->position().y})));
}

void KitchenCamera::endGlide() {
    if (isGliding()) lookFrom(goal_);
}

void KitchenCamera::stopGliding() {
    pause_.reset();
    hurries_ = false;
    if (const auto glide = std::exchange(glide_, nullptr)) room_->stop(glide);
}

bool KitchenCamera::pauseGliding(const std::function<bool(bool)>& take) {
    leaveEdge();
    const float now = room_->position().x;
    const bool glides = isGliding() || (pause_ && pause_->view == now), flung = std::exchange(flies_, false);
    const bool knowsGoal = hurries_ && isGliding();
    const std::vector<float> views = knowsGoal ? std::vector{goal_, now} : viewsAimedAt();
    stopGliding();
    seen_.clear();
    for (const float view : views) {
        const bool looksBack = view != now;
        room_->setX(view);
        pause_ = glides || (looksBack && !flung) ? std::optional(Pause{view, knowsGoal ? now : view}) : std::nullopt;
        if (take(looksBack && flung)) return true;
    }
    return false;
}

void KitchenCamera::undoJump() {
    if (pause_ && pause_->before != pause_->view) lookFrom(pause_->before);
}

void KitchenCamera::flyTo(float x) {
    if (x == room_->position().x) return;
    room_->setX(x);
    flies_ = true;
    rememberView();
}

void KitchenCamera::watchView(float seconds) {
    std::erase_if(seen_, [seconds](Seen& each) { return (each.ago += seconds) > memory; });
    const float view = room_->position().x;
    const bool arrives = glide_ && !isGliding() && view != last_;
    if (isGliding() || arrives) rememberView();
    // Nobody aims at a view that keys, wheel or mouse have just moved, or during a hurry.
    if (input.isTouching() || view != last_ || hurries_) seen_.clear();
    last_ = view;
}

void KitchenCamera::rememberView() {
    const float view = room_->position().x, fastest = blur * stage.visibleSize().width * stage.frameTime();
    seen_.push_back({view, std::abs(view - last_) > fastest});
    last_ = view;
}

// Returns the views that the player may have aimed at, the likeliest first. The last one is always the current view: if
// there is nothing to take in any of them, the view stays where it is.
std::vector<float> KitchenCamera::viewsAimedAt() const {
    const float now = room_->position().x;
    if (seen_.empty() || now != last_) return {now};
    std::vector<Seen> clear;
    // A touch on empty floor mustn't throw the view far back.
    const float furthest = stage.visibleSize().width / 2;
    std::ranges::copy_if(seen_, std::back_inserter(clear),
                         [&](const Seen& each) { return !each.isBlurred && std::abs(each.view - now) < furthest; });
    std::ranges::sort(clear, {}, [](const Seen& each) { return std::abs(each.ago - reaction); });
    std::vector<float> views;
    for (const Seen& each : clear) views.push_back(each.view);
    // If the glide ended before the player aimed, the current view is the likeliest, otherwise the second likeliest.
    const bool hasMovedSinceAim = !clear.empty() && seen_.back().ago < reaction;
    views.insert(views.begin() + hasMovedSinceAim, now);
    views.push_back(now);
    return views;
}

void KitchenCamera::keepInSight(float place) {
    if (pause_) pause_->place = place;
}

void KitchenCamera::resumeGliding(float seconds) {
    if (!pause_ || (pause_->seconds += seconds) < tapInterval) return;
    const auto pause = std::exchange(pause_, {});
    if (room_->position().x != pause->view) return;
    const float left = -goal_ / room_->scale(), right = left + width();
    if (pause->place && (*pause->place < left || *pause->place > right)) return;
    glideTo(left, right, std::max(shortestGlide, std::abs(goal_ - pause->view) / pace_));
}

bool KitchenCamera::press(KeyCode code) {
    const bool left = code == KeyCode::leftArrow || code == KeyCode::a;
    const bool right = code == KeyCode::rightArrow || code == KeyCode::d;
    if (left || right) {
        ride_.reset();
        leaveEdge();
        speed_ = left ? topSpeed() : -topSpeed();
    }
    return left || right;
}

bool KitchenCamera::release(KeyCode code) {
    const float before = speed_;
    if (press(code)) {
        speed_ = 0;
        return true;
    }
    speed_ = before;
    return false;
}

bool KitchenCamera::turnWheel(float amount) {
    ride_.reset();
    return scrollBy(amount * wheelStep * room_->size().height);
}

float KitchenCamera::share(float x) const {
    const float drawer = room_->parent() ? room_->parent()->toWorld({}).x : 0;
    const float width = stage.visibleSize().width - drawer;
    return width > 0 ? std::clamp((x - drawer) / width, 0.0f, 1.0f) : 0.5f;
}

void KitchenCamera::moveMouse(Vec2 point) {
    const float place = share(point.x);
    const float speed = place < edge ? speedAt(place) : place > 1 - edge ? -speedAt(1 - place) : 0;
    if (speed == 0) {
        speed_ = 0;
        fromMiddle_ = true;
    }
    const bool counts = fromMiddle_ && std::abs(point.y / stage.visibleSize().height - 0.5f) < middle / 2;
    if (mouseSpeed_ == 0) patience_ = passing;
    mouseSpeed_ = counts ? speed : 0;
}

void KitchenCamera::dragTo(float left, float right, float way) {
    const float from = share(left), to = share(right);
    const bool holdsStill = way == 0 && !scrolling_;  // then a key may be moving the view
    if (!holdsStill) speed_ = 0;
    if (ride_) ride_->back = std::max(0.0f, ride_->back - way);
    if (isGliding()) return;  // the view is on its way to the landmark
    if (from >= edge && to <= 1 - edge) rests_ = scrolling_ = false;
    if (rests_ || holdsStill) return;
    // A ride begins with a move towards the edge, and goes on while the finger rests there.
    if (from < edge && (scrolling_ || way < 0))
        speed_ = speedAt(from);
    else if (to > 1 - edge && (scrolling_ || way > 0))
        speed_ = -speedAt(1 - to);
    if (speed_ != 0) scrolling_ = true;
    if (speed_ == 0 && ride_ && ride_->back > Touch::tapRadius()) ride_.reset();
    if (speed_ < 0 && !ride_) ride_ = {room_->position().x};
}

float KitchenCamera::unseenRide() const {
    const bool isUnseen = ride_ && ride_->seconds < unseen && ride_->back <= Touch::tapRadius();
    return isUnseen ? (ride_->view - room_->position().x) / room_->scale() : 0;
}

void KitchenCamera::undoRide() {
    if (ride_ && ride_->seconds < unnoticed) lookFrom(ride_->view);
}

void KitchenCamera::goToRest() {
    if (!landmark_ || sees(*landmark_)) return;
    if (!ride_) ride_ = {room_->position().x};
    glideTo(landmark_->minX(), landmark_->maxX(), 0.5f);
    rests_ = true;
}

void KitchenCamera::stop() {
    speed_ = 0;
    scrolling_ = rests_ = false;
    ride_.reset();
    landmark_.reset();
    leaveEdge();
}
