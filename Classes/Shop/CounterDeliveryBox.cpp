#include "Shop/CounterDeliveryBox.h"

#include <utility>

#include "Engine/Actions/Actions.h"
#include "Engine/Input/Input.h"
#include "Widgets/PointingHand.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
constexpr float hesitation = 1.5f, betweenHops = 1;  // seconds
}

CounterDeliveryBox* CounterDeliveryBox::create() {
    return make<CounterDeliveryBox>();
}

bool CounterDeliveryBox::init() {
    Sprite* box = Sprite::fromFrame("ZaVid/zavid_giftbox_withoutcard");
    card_ = Sprite::fromFrame("ZaVid/zavid_giftbox_withcard");
    setSize(box->size());
    setAnchor({0.5f, 0.5f});
    setCascadeOpacity(true);
    for (const auto& [sprite, z] : {std::pair(box, 0), std::pair(card_, 2)}) {
        sprite->setAnchor({0, 0});
        sprite->setFlipX(true);
        add(sprite, z);
    }
    listen(TouchListener{
        .began = [this](Touch& touch) { return isShown() && containsWorldPoint(touch.location()) && tap(); },
        .swallow = true});
    return true;
}

void CounterDeliveryBox::showWithAnimation(bool withCard, bool pointing, std::function<void()> tapped) {
    tapped_ = std::move(tapped);
    stopAll();
    setOpacity(255);
    setVisible(true);
    card_->setOpacity(255);
    card_->setVisible(withCard);
    run(forever(sequence({squash(), wait(betweenHops), easeOut(Curve::sine, scaleTo(0.16f, 0.88f, 1.16f))})));
    removeHand();
    // The shop waits for it: whoever doesn't think of opening it is shown, too.
    const Vec2 middle = Vec2(size()) / 2;
    hand_ = PointingHand::create({.from = middle, .to = middle, .firstWait = pointing ? 0 : hesitation});
    add(hand_, 3);
}

void CounterDeliveryBox::hide() {
    removeHand();
    stopAll();
    run(together({scaleTo(0.2f, 1), sequence({fadeOut(0.75f), engine::hide()})}));
}

bool CounterDeliveryBox::tap() {
    const auto tapped = std::exchange(tapped_, nullptr);
    if (!tapped) return false;
    removeHand();
    card_->run(fadeOut(0.75f));
    tapped();
    return true;
}

void CounterDeliveryBox::removeHand() {
    if (hand_) hand_->removeFromParent();
    hand_ = nullptr;
}
