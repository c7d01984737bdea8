#include "Kitchen/Finger/Finger.h"

#include <utility>

#include "Kitchen/CuttingTable.h"
#include "Kitchen/Finger/ApproachPizza.h"
#include "Kitchen/Finger/AwaitPizza.h"
#include "Kitchen/Finger/Carry.h"
#include "Kitchen/Finger/CutPizza.h"
#include "Kitchen/Finger/TakeTopping.h"
#include "Kitchen/Finger/TouchPizza.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

bool Finger::onTouchBegan(Touch& touch) {
    hand_.kitchen.held = nullptr;
    hand_.finger.begin(touch);
    const Node* drawer = hand_.kitchen.room->parent();
    gesture_ = nullptr;
    Gesture::Next gesture = drawer && !drawer->containsWorldPoint(touch.start()) ? nullptr : first();
    isDown_ = gesture != nullptr;
    if (!isDown_) return false;
    gesture->begin();
    keep(std::move(gesture));
    return true;
}

Gesture::Next Finger::first() const {
    const Vec2 point = hand_.finger.place();
    if (const int ball = hand_.table.pickDough(point); ball >= 0) return std::make_unique<CarryDough>(hand_, ball);
    for (const RefPtr<Pizza>& pizza : hand_.kitchen.pizzas)
        if (Gesture::Next gesture = touchPizza(hand_, pizza)) return gesture;
    // A tap is enough to take a topping. But as dough is dragged, many players also drag toppings, from the container
    // to the pizza: TakeTopping understands both.
    if (hand_.shelf.covers(point)) return std::make_unique<TakeTopping>(hand_);
    if (hand_.cutting.takeCutter(point)) return std::make_unique<CutPizza>(hand_);
    // Players who reach for a pizza too early mean the pizza, not the view: they get it as soon as it can be taken.
    if (Gesture::Next gesture = AwaitPizza::reachedAt(hand_, point)) return gesture;
    for (const RefPtr<Pizza>& pizza : hand_.kitchen.pizzas)
        if (canComeTo(hand_, pizza, point)) return std::make_unique<ApproachPizza>(hand_);
    // Here a player may want to cut the pizza or to move the view: SwipeWood waits to see where his finger goes.
    return hand_.cutting.canSwipe(point) ? std::make_unique<SwipeWood>(hand_) : nullptr;
}

void Finger::onTouchMoved() {
    hand_.finger.moved();
    tell(&Gesture::moved);
}

void Finger::update(float seconds) {
    hand_.update(seconds);
    tell([&](Gesture& gesture) { return gesture.update(std::exchange(seconds, 0)); });
}

void Finger::onTouchEnded() {
    hand_.finger.ended();
    tell(&Gesture::ended);
    gesture_ = nullptr;
    letGo();
}

void Finger::onTouchCancelled() {
    if (const Gesture::Next gesture = std::exchange(gesture_, nullptr)) gesture->cancelled();
    letGo();
}

void Finger::letGo() {
    isDown_ = false;
    hand_.camera.stop();
}

void Finger::tell(const std::function<Gesture::Next(Gesture&)>& event) {
    if (!isDown_) return;
    Gesture::Next gesture = std::exchange(gesture_, nullptr);
    while (isDown_) {
        Gesture::Next next = event(*gesture);
        if (!next) break;
        gesture = std::move(next);
        gesture->begin();
    }
    keep(std::move(gesture));
}

void Finger::keep(Gesture::Next gesture) {
    gesture_ = std::move(gesture);
    if (!isDown_) onTouchCancelled();
}
