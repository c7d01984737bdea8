#include "Kitchen/Finger/Carry.h"

#include <algorithm>
#include <cmath>

#include "Kitchen/KitchenCamera.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
constexpr int lifted = 2;         // added to the node's z while it is carried
constexpr float catchUp = 0.04f;  // seconds: a node that is behind catches up with the finger fast, but doesn't jump
}  // namespace

Carry::Carry(Hand& hand, Node* node, Vec2 point) : Gesture(hand), node_(node), point_(point) {}

void Carry::begin() {
    hand_.kitchen.held = node_;
    grip_ = point_ - node_->position();
    lag_ = hand_.finger.place() - point_;
    node_->setScale(closer * node_->scale());
    if (lag_ != Vec2()) lift();
}

void Carry::lift() {
    isLifted_ = true;
    node_->setZ(node_->z() + lifted);
    hand_.shelf.deselectTopping();
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::grabbing);
    if (hand_.dragStarted) hand_.dragStarted();
}

bool Carry::liftIfPulled() {
    if (!isLifted_ && hand_.finger.isFar()) lift();
    return isLifted_;
}

void Carry::follow() {
    if (isLifted_ && node_->parent() == hand_.kitchen.room) node_->setPosition(hand_.finger.place() - grip_ - lag_);
}

Gesture::Next Carry::moved() {
    if (!liftIfPulled()) return {};
    follow();
    if (node_->parent()) pullView(hand_.finger.touch().delta().x);
    return {};
}

void Carry::pullView(float way) {
    // The pizza may hang beside the finger: whichever of the two is closer to the screen's edge moves the view. But a
    // pizza that was taken by its rim, because the rest of it is out of sight on the left, doesn't.
    const Node* room = hand_.kitchen.room;
    const float middle = node_->position().x, finger = hand_.finger.onScreen().x;
    float left = finger, right = finger;
    if (hand_.finger.way().x < 0) left = std::min(left, room->toWorld({middle - half(), 0}).x);
    if (isGoalAhead()) right = std::max(right, room->toWorld({middle + half(), 0}).x);
    if (mayThrow_) right = 0;  // moves nothing
    hand_.camera.dragTo(left, right, way);
}

Gesture::Next Carry::update(float seconds) {
    lag_ = lag_ * std::exp(-seconds / catchUp);
    follow();
    float way = 0;
    if (mayThrow_ && !mayStillThrow()) {
        mayThrow_ = false;
        way = hand_.finger.way().x;
    }
    // A finger that holds still sends no moves, but the view must stop at the node's goal.
    if (isLifted_ && !mayThrow_ && node_->parent()) pullView(way);
    return {};
}

void Carry::letBe() {
    hand_.kitchen.held = nullptr;
    node_->setScale(node_->scale() / closer);
    if (isLifted_) node_->setZ(node_->z() - lifted);
}

Gesture::Next Carry::ended() {
    lag_ = {};
    follow();
    letBe();
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::normal);
    drop();
    return {};
}

void Carry::cancelled() {
    letBe();
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::normal);
    giveBack();
}

// --- Dough

CarryDough::CarryDough(Hand& hand, int ball)
    : Carry(hand, hand.table.doughBall(ball), hand.finger.place()), ball_(ball) {}

void CarryDough::begin() {
    Carry::begin();
    lift();
}

void CarryDough::drop() {
    hand_.table.releaseDough(ball_, hand_.finger.place());
}

bool CarryDough::isGoalAhead() const {
    const PizzaSpot* spot = hand_.table.pickPizzaSpot(hand_.finger.place());
    return !spot || !spot->isEmpty();
}

void CarryDough::giveBack() {
    hand_.table.returnDough(ball_);
}
