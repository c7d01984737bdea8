#include "Kitchen/DrawerLayer.h"

#include "Content/GameManager.h"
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
    kitchen->viewTaken = [this] { scroll_.stop(); };

    const float scale = size.height / stage.visibleSize().height;
    setAnchor({});
    setScale(scale);
    setSize(size / scale);
    setX(size.width);
    listenForDrags();
    setUpdating(true);
    return true;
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
    if (open_) return;
    if (closing_) endClosing();
    if (open_) return;  // a callback of endClosing() has opened it
    open_ = true;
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
        kitchen_->onKitchenOpen();
        if (done) done();
    };
    run(sequence({wait(0.5f), call([this, target, width, arrived] {
                      slide(target, slideSeconds * (position().x - target) / width, arrived);
                  })}));
}

void DrawerLayer::close(std::function<void()> done) {
    if (!open_) {
        if (done) done();
        return;
    }
    // Puts back what the player is carrying, before other things slide past under his finger.
    input.cancelTouch();
    open_ = false;
    closing_ = true;
    closed_ = std::move(done);
    stopSlideSound();
    slideSound_ = AudioManager::getInstance()->PlaySoundEffect("Audio/Closing the kitchen tab - slide");
    stopAll();
    slide(size_.width, slideSeconds, [this] { endClosing(); });
}

void DrawerLayer::endClosing() {
    closing_ = false;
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
        scroll_.stop();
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

    // Blocks touches while the drawer is closing: things picked up now would be dropped who knows where.
    Node* shield = Node::create();
    TouchListener everything;
    everything.swallow = true;
    everything.began = [this](Touch& touch) { return closing_ && containsWorldPoint(touch.start()); };
    shield->listen(std::move(everything));
    add(shield, 1);
}

void DrawerLayer::touchMoved(const Touch& touch) {
    if (touch.location().distance(touch.start()) >= GameManager::getInstance()->getDragIgnoreRadius()) dragging_ = true;
    if (!dragging_) return;
    const float before = fromWorld(touch.previous()).x, now = fromWorld(touch.location()).x;
    kitchen_->setX(scroll_.drag(kitchen_->position().x, widths(), before, now, stage.frameTime()));
}

void DrawerLayer::touchEnded(const Touch& touch) {
    const bool tapped = !std::exchange(dragging_, false);
    scroll_.release(widths());
    if (tapped) kitchen_->onTap(kitchen_->fromWorld(touch.location()));
}

void DrawerLayer::update(float seconds) {
    if (dragging_)
        scroll_.hold(seconds);
    else
        kitchen_->setX(scroll_.move(kitchen_->position().x, widths(), seconds, Device::dpi()));
}
