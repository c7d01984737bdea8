#include "Kitchen/DrawerLayer.h"

#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Input/Events.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Device.h"
#include "Kitchen/EaseDrawerBounceOut.h"
#include "Kitchen/KitchenLayer.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"

using namespace engine;

namespace {
constexpr float kitchenScale = 0.93f;
constexpr float slideSeconds = 0.75f;
constexpr float impact = 0.75f;
}  // namespace

DrawerLayer* DrawerLayer::create(Size size, KitchenLayer* kitchen) {
    return make<DrawerLayer>(size, kitchen);
}

bool DrawerLayer::init(Size size, KitchenLayer* kitchen) {
    if (!kitchen || !Layer::init()) return false;
    kitchen_ = kitchen;
    size_ = size;
    panel_ = Panel::create(this->size());
    panel_->setClipping(true);
    panel_->setClipKind(Panel::ClipKind::scissor);
    panel_->setAnchor({});
    panel_->setTouchable(false);
    add(panel_);

    tab_ = Sprite::fromFrame("Counter/Pizza_Tab");
    tab_->setAnchor({1, 0});
    tab_->setVisible(false);
    add(tab_);

    kitchen->setAnchor({});
    kitchen->setScale(kitchenScale);
    panel_->add(kitchen);
    kitchen->gotoDefaultPosition();
    kitchen->viewTaken = [this] { stopView(); };

    const float scale = size.height / stage.visibleSize().height;
    setAnchor({});
    setScale(scale);
    setSize(size / scale);
    setX(size.width);
    listenForDrags();
    listenForEarlyTouches();
    setUpdating(true);
    return true;
}

DrawerLayer::~DrawerLayer() {
    input.remove(earlyTouches_);
}

// --- Open and close

void DrawerLayer::slide(float x, float seconds, std::function<void()> arrived) {
    run(sequence({EaseDrawerBounceOut::create(moveTo(seconds, {x, position().y}), impact), call(std::move(arrived))}));
}

void DrawerLayer::stopSlideSound() {
    AudioManager::getInstance()->StopSoundEffect(slideSound_);
    slideSound_ = -1;
}

void DrawerLayer::open(std::function<void()> done) {
    if (isOpen()) return;
    input.forgetPostponedTouches();  // they were meant for the shop
    if (state_ == State::closing) endClosing();
    if (isOpen()) return;  // a callback of endClosing() has opened the drawer
    state_ = State::opening;
    input.ignoreDoubleClick();  // a second click on the order's "Okay" isn't meant for the kitchen
    const float width = box().size.width;
    const float target = size_.width - width;
    tab_->setVisible(true);
    kitchen_->setOpenStatus(true);
    kitchen_->gotoDefaultPosition();
    scroll_.stop();
    slideSound_ = AudioManager::getInstance()->PlaySoundEffect("Audio/Closing the kitchen tab - slide");
    const auto arrived = [this, done = std::move(done)] {
        stopSlideSound();
        AudioManager::getInstance()->PlaySoundEffect("Audio/Closing the kitchen tab - bonk");
        state_ = State::open;
        kitchen_->onKitchenOpen();
        repeatEarlyTouches();  // before `done` shows buttons, which would get these touches
        if (done) done();
    };
    run(sequence({wait(0.5f), call([this, target, width, arrived] {
                      slide(target, slideSeconds * (position().x - target) / width, arrived);
                  })}));
}

void DrawerLayer::close(std::function<void()> done) {
    if (!isOpen()) {
        if (done) done();
        return;
    }
    // Puts back what the player is carrying, before other things slide past under his finger.
    input.cancelTouch();
    state_ = State::closing;
    closed_ = std::move(done);
    stopSlideSound();
    slideSound_ = AudioManager::getInstance()->PlaySoundEffect("Audio/Closing the kitchen tab - slide");
    stopAll();
    slide(size_.width, slideSeconds, [this] { endClosing(); });
}

void DrawerLayer::endClosing() {
    state_ = State::closed;
    stopAll();
    stopSlideSound();
    tab_->setVisible(false);
    kitchen_->setOpenStatus(false);
    events.send(gameEvents::kitchenClosed);
    if (const auto done = std::exchange(closed_, {})) done();
}

// --- Dragged sideways

DrawerScroll::Widths DrawerLayer::widths() const {
    return {size().width, kitchen_->box().size.width, stage.visibleSize().width};
}

void DrawerLayer::listenForDrags() {
    TouchListener listener;
    listener.swallow = true;
    listener.began = [this](Touch& touch) {
        if (!containsWorldPoint(touch.start())) return false;
        stopView();
        dragging_ = false;
        return true;
    };
    listener.moved = [this](Touch& touch) { touchMoved(touch); };
    listener.ended = [this](Touch& touch) { touchEnded(touch); };
    listener.cancelled = [this](Touch&) {
        dragging_ = false;
        scroll_.stop();
    };
    kitchen_->setViewDrag(listener);
    listen(std::move(listener));
}

// --- Touches while the drawer moves. They wait or are ignored: what is picked up then would land who knows where

bool DrawerLayer::postponeIfEarly(const Touch& touch) {
    const bool isEarly =
        state_ == State::opening || (state_ == State::closing && isReachedFor_ && isReachedFor_(touch.start()));
    // A player who reaches for something in the shop and gets nothing tries again: only the last try counts.
    if (isEarly && state_ == State::closing) input.forgetPostponedTouches();
    if (isEarly) input.postponeTouch();
    return isEarly;
}

void DrawerLayer::listenForEarlyTouches() {
    Node* shield = Node::create();
    shield->listen(TouchListener{.began =
                                     [this](Touch& touch) {
                                         return containsWorldPoint(touch.start()) &&
                                                (postponeIfEarly(touch) || state_ == State::closing);
                                     },
                                 .swallow = true});
    add(shield, 1);
    // For touches beside the drawer, which hasn't arrived there yet or has already left. This listener has no node and
    // is asked last, so the things in the shop come first. Touches on other screens reach it, too: hence isRunning().
    earlyTouches_ = input.listen(
        TouchListener{.began = [this](Touch& touch) { return isRunning() && postponeIfEarly(touch); }, .swallow = true},
        1);
}

// Repeats the touches that came while the kitchen was still sliding in. If a lesson has begun or is about to, they are
// dropped: the player didn't know of the lesson yet.
void DrawerLayer::repeatEarlyTouches() {
    // The first delivery's lesson begins only in the callback given to open(), which is called after this function.
    const bool lessonComes = TutorialSystem::getInstance()->getState() == TutorialSystem::kitchenForDelivery;
    if (kitchen_->isDark() || lessonComes) return input.forgetPostponedTouches();
    const float view = kitchen_->position().x;
    while (state_ == State::open && input.repeatTouch()) {
        // A touch that finds nothing to take drags the view. That is undone: the player didn't mean to move a view that
        // was still sliding in. If the finger is still down, it can't drag the view any further.
        scroll_.stop();
        kitchen_->setX(view);
        isEarly_ = input.isTouching();
    }
}

void DrawerLayer::stopView() {
    scroll_.stop();
    isEarly_ = false;
}

void DrawerLayer::touchMoved(const Touch& touch) {
    if (touch.location().distance(touch.start()) >= GameManager::getInstance()->getDragIgnoreRadius()) dragging_ = true;
    if (!dragging_ || isEarly_) return;
    const float before = fromWorld(touch.previous()).x, now = fromWorld(touch.location()).x;
    kitchen_->setX(scroll_.drag(kitchen_->position().x, widths(), before, now, stage.frameTime()));
}

void DrawerLayer::touchEnded(const Touch& touch) {
    const bool tapped = !std::exchange(dragging_, false);
    // A player who reached for something in a gliding view, and missed it, doesn't mean to fling the view.
    kitchen_->hasStoppedView() ? scroll_.stop() : scroll_.release(widths());
    if (tapped) kitchen_->onTap(kitchen_->fromWorld(touch.location()));
}

void DrawerLayer::update(float seconds) {
    if (dragging_)
        scroll_.hold(seconds);
    else
        kitchen_->flyTo(scroll_.move(kitchen_->position().x, widths(), seconds, Device::dpi()));
}
