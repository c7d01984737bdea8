/*
 * Shows a gift box that hops, with a hand to point at it, until a tap fades its card out and runs
 * the callback. The callback in tapped_ is also the state: while it is set the box waits, and
 * tap() takes it out to end the waiting. hide() fades the whole node, and showWithAnimation()
 * undoes that before it starts again.
 */
#include "Shop/CounterDeliveryBox.h"

#include <utility>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr float hesitation = 2, betweenHops = 1.2f;  // seconds
}

CounterDeliveryBox* CounterDeliveryBox::create() {
    return make<CounterDeliveryBox>();
}

bool CounterDeliveryBox::init() {
    box_ = Sprite::fromFrame("ZaVid/zavid_giftbox_withoutcard");
    boxWithCard_ = Sprite::fromFrame("ZaVid/zavid_giftbox_withcard");
    setSize(box_->size());
    setAnchor({0.5f, 0.5f});
    setCascadeOpacity(true);
    box_->setCascadeOpacity(true);
    for (Sprite* sprite : {box_, boxWithCard_}) {
        sprite->setAnchor({0, 0});
        sprite->setFlipX(true);
    }
    // The picture with the card is a child of the plain one, so both hop together, and fading the
    // card's picture leaves the plain box in view.
    add(box_);
    box_->add(boxWithCard_);
    listen(TouchListener{.began = [this](Touch& touch) { return tap(touch.location()); }, .swallow = true});
    return true;
}

void CounterDeliveryBox::showWithAnimation(bool withCard, bool pointing, std::function<void()> tapped) {
    tapped_ = std::move(tapped);
    stopAll();
    setOpacity(255);
    setVisible(true);
    boxWithCard_->setOpacity(255);
    boxWithCard_->setVisible(withCard);
    run(squash());
    // Clears an earlier hand and hop, so that a second call doesn't leave two hands.
    stopAsking();
    // The shop waits for this tap, so the box hops, and a hand shows where to tap.
    box_->run(forever(sequence({wait(betweenHops), easeOut(Curve::sine, moveTo(0.15f, {0, 0.2f * size().height})),
                                easeIn(Curve::sine, moveTo(0.15f, {}))})));
    const Vec2 middle = Vec2(size()) / 2;
    hand_ = PointingHand::create({.from = middle, .to = middle, .firstWait = pointing ? 0 : hesitation});
    add(hand_, 3);
}

void CounterDeliveryBox::hide() {
    stopAsking();
    run(sequence({fadeOut(0.75f), engine::hide()}));
}

bool CounterDeliveryBox::tap(Vec2 place) {
    if (!isShown() || !containsWorldPoint(place)) return false;
    // Emptied before the call, so the callback can't run twice and may itself set a new one.
    const auto tapped = std::exchange(tapped_, nullptr);
    if (!tapped) return true;  // further taps don't reach what stands behind it
    stopAsking();
    boxWithCard_->run(fadeOut(0.75f));
    tapped();
    return true;
}

void CounterDeliveryBox::stopAsking() {
    box_->stopAll();
    box_->setPosition({});
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
}
