#include "Kitchen/Finger/Finger.h"

#include <algorithm>
#include <utility>

#include "Kitchen/CuttingTable.h"
#include "Kitchen/Finger/ApproachPizza.h"
#include "Kitchen/Finger/AwaitPizza.h"
#include "Kitchen/Finger/Carry.h"
#include "Kitchen/Finger/CutPizza.h"
#include "Kitchen/Finger/MoveView.h"
#include "Kitchen/Finger/TakeTopping.h"
#include "Kitchen/Finger/TouchPizza.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
// True if the kitchen has only just opened, and enough dough for the order is already landing. Nothing happens when a
// player grabs dough while the kitchen slides in, so he often grabs again. The first grab counts once the kitchen is
// open: he doesn't want to pay for a second one.
bool grabsAgain(const Hand& hand) {
    constexpr float opening = 0.5f;  // seconds
    const auto landing = std::ranges::count_if(hand.table.spots(), [](const auto& spot) { return isLanding(*spot); });
    return hand.kitchen.sinceOpening < opening && landing >= std::max(1, int(hand.kitchen.order.pizzas.size()));
}
}  // namespace

bool Finger::onTouchBegan(Touch& touch, bool onlyPizzas) {
    hand_.kitchen.held = nullptr;
    hand_.finger.begin(touch);
    gesture_ = nullptr;
    return begin(isInDrawer() ? first(onlyPizzas) : nullptr);
}

bool Finger::onTouchMissed() {
    return begin(isInDrawer() ? missed() : nullptr);
}

bool Finger::isInDrawer() const {
    const Node* drawer = hand_.kitchen.room->parent();
    return !drawer || drawer->containsWorldPoint(hand_.finger.touch().start());
}

bool Finger::begin(Gesture::Next gesture) {
    isDown_ = gesture != nullptr;
    if (!isDown_) return false;
    gesture->begin();
    keep(std::move(gesture));
    return true;
}

Gesture::Next Finger::first(bool onlyPizzas) const {
    const Vec2 point = hand_.finger.place();
    const int ball = hand_.table.pickDough(point);
    if (ball >= 0 && !grabsAgain(hand_)) return std::make_unique<CarryDough>(hand_, ball);
    // The player gets no dough now. Even so, a finger in the dough container isn't meant to move the view.
    if (!onlyPizzas && hand_.table.doughContainer().contains(point)) return std::make_unique<Done>(hand_);
    for (const RefPtr<Pizza>& pizza : hand_.kitchen.pizzas)
        if (Gesture::Next gesture = touchPizza(hand_, pizza)) return gesture;
    if (onlyPizzas) return nullptr;
    // A tap is enough to take a topping. But many players drag it from the container to the pizza, as they do with
    // dough: TakeTopping understands both.
    if (hand_.shelf.covers(point)) return std::make_unique<TakeTopping>(hand_);
    if (hand_.cutting.takeCutter(point)) return std::make_unique<CutPizza>(hand_);
    // Players who reach for a pizza too early mean the pizza, not the view: they get it as soon as it can be taken.
    if (Gesture::Next gesture = AwaitPizza::reachedAt(hand_, point)) return gesture;
    for (const RefPtr<Pizza>& pizza : hand_.kitchen.pizzas)
        if (canComeTo(hand_, pizza, point)) return std::make_unique<ApproachPizza>(hand_);
    // Beside a pizza on the cutting table, a player may want to cut it or to move the view: SwipeWood waits to see
    // where his finger goes.
    return hand_.cutting.canSwipe(point) ? std::make_unique<SwipeWood>(hand_) : nullptr;
}

Gesture::Next Finger::missed() const {
    const Vec2 point = hand_.finger.place();
    const Kitchen& kitchen = hand_.kitchen;
    // The pizza for which the player reaches is still baking.
    const bool bakes = kitchen.pizzaIn(Pizza::State::enteringOven) || kitchen.pizzaIn(Pizza::State::inOven);
    if (bakes && hand_.oven.exitArea().contains(point)) return std::make_unique<MissedStroke>(hand_);
    const Pizza* pizza = kitchen.pizzaIn(Pizza::State::onCuttingTable);
    const bool isUncut = pizza && hand_.cutting.wantsCuts(pizza);
    return isUncut && hand_.cutting.box().contains(point) ? std::make_unique<SwipeWood>(hand_) : nullptr;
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
