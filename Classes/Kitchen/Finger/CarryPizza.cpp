#include "Kitchen/Finger/CarryPizza.h"

#include <algorithm>

#include "Kitchen/CuttingTable.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
// As a fraction of the screen's width: a pizza that is let go this close to the right edge may be meant for the oven.
constexpr float closeToEdge = 0.1f;
// As a fraction of the screen's width, too: this close to the right edge the view moves on by itself, so nobody can aim
// when he drops a baked pizza. A little more than the camera's edge, because a resting finger trembles.
constexpr float unaimedEdge = KitchenCamera::edge + 0.003f;
constexpr float leastPull = 0.25f;  // in radii of the pizza: a finger that has moved less isn't pulling
}  // namespace

Gesture::Next pullPizza(Hand& hand, Pizza* pizza, Vec2 grip) {
    pizza->hurryHelpers();
    if (pizza->actionCount() > 0) return {};
    return std::make_unique<CarryPizza>(hand, pizza, pizza->position() + grip, hand.topping());
}

bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right) {
    const float way = hand.finger.way().x / (reach(pizza) * hand.kitchen.room->scale());
    return hand.finger.rests() && hand.finger.isAtRightEdge(Fingertip::pictureEdge) == right &&
           (right ? way : -way) > leastPull;
}

CarryPizza::CarryPizza(Hand& hand, Pizza* pizza, Vec2 point, Topping pulledWith)
    : Carry(hand, pizza, point), pizza_(pizza), pulledWith_(pulledWith) {}

void CarryPizza::begin() {
    if (hand_.kitchen.held == pizza_) return;  // ApproachPizza or SwipeWood has begun this gesture already
    if (pizza_->getState() == Pizza::State::onCuttingTable) hand_.kitchen.customerLocked = true;
    if (pizza_->getState() != Pizza::State::onTable) hand_.kitchen.host->ChangeMousePointer(MousePointerType::grabbing);
    Carry::begin();
    if (pulledWith_ != Topping::NONE && waitsAtEdge(hand_, pizza_, true)) showOven();
}

void CarryPizza::lift() {
    Carry::lift();
    if (pizza_->getState() == Pizza::State::onTable && hand_.pizzaGrabbed) hand_.pizzaGrabbed();
    if (pizza_->getState() == Pizza::State::inOven) hand_.oven.finish(pizza_);
    pizza_->dragStarted();
    // If the view moves along, it stops at the oven, where the pizza may have to go.
    hand_.camera.restAt(hand_.oven.entrance());
}

Gesture::Next CarryPizza::moved() {
    // Players who carry a pizza with all its toppings to the right mean the oven, so the view glides there. Within one
    // radius they may only be moving the pizza about.
    if (liftIfPulled() && pizza_->parent() && pizza_->getState() == Pizza::State::onTable && !hasShownOven_ &&
        hand_.finger.way().x > reach(pizza_) * hand_.kitchen.room->scale() && hand_.kitchen.isTopped(pizza_))
        showOven();
    return Carry::moved();
}

void CarryPizza::showOven() {
    hasShownOven_ = true;
    hand_.camera.goToRest();
}

void CarryPizza::drop() {
    letGo([this] {
        // True if it is clear where the player wants this pizza: a raw one in the oven, the courier's in the warmer.
        const bool hasGoal = pizza_->getState() == Pizza::State::onTable || hand_.kitchen.isForCourier(pizza_);
        if (!hasGoal && pizza_->getState() == Pizza::State::outOfOven && hand_.finger.isAtRightEdge(unaimedEdge))
            return sendToNextStation();
        const Node* board = boardOf(pizza_);
        const Rect boardArea = board ? pizza_->toParentTransform().apply(board->box()) : Rect();
        // While the view is still gliding to the oven, players may let go a little too early: a pizza that is ready
        // goes in all the same.
        const bool toOven = pizza_->getState() == Pizza::State::onTable && hand_.camera.isGliding() &&
                            hand_.finger.isAtRightEdge(closeToEdge) && !lacksCheese(pizza_->facts());
        // How far the view has just ridden on: the player was still aiming at what he saw before.
        const Vec2 ridden(hasGoal ? 0 : hand_.camera.unseenRide(), 0);
        const Vec2 finger = toOven ? hand_.oven.entryArea().centre() : hand_.finger.place() - ridden;
        hand_.pizzaDropped({pizza_, finger, hand_.finger.way(), boardArea, pizza_->position() - ridden});
    });
}

// Sends a baked pizza that was let go at the screen's right edge to its next station: into the box if the pizza is done
// and a box is waiting, else to the cutting table.
void CarryPizza::sendToNextStation() {
    const Kitchen& kitchen = hand_.kitchen;
    const bool mustBakeAgain =
        pizza_->getBakeStage() < 2 && std::ranges::any_of(kitchen.order.pizzas, &PizzaDefinition::wellDone);
    const bool isDone = kitchen.isLiked(pizza_) && !mustBakeAgain && !hand_.cutting.wantsCuts(pizza_);
    const bool toBox = isDone && hand_.boxes.isBoxWaiting();
    const Vec2 place = toBox ? hand_.boxes.place() : hand_.cutting.cuttingArea().centre();
    hand_.pizzaDropped({pizza_, place, hand_.finger.way(), {}, place});
    if (toBox) hand_.camera.glideTo(hand_.boxes.area().minX(), hand_.boxes.area().maxX(), 1);
}

void CarryPizza::giveBack() {
    letGo([this] { hand_.pizzaReturned(pizza_); });
}

void CarryPizza::letGo(const std::function<void()>& move) {
    if (!hand_.kitchen.contains(pizza_)) return;
    const Pizza::State before = pizza_->getState();
    const PizzaSpot* spot = pizza_->getPizzaSpot();
    if (isLifted()) move();
    const Pizza::State now = pizza_->getState();
    // The customer couldn't leave while this pizza was carried. Now he can, unless a part of his order is in boxes.
    const bool notBoxed = before == Pizza::State::onCuttingTable && now != Pizza::State::boxed;
    if (notBoxed || now == Pizza::State::inWarmer || now == Pizza::State::trashed)
        hand_.kitchen.customerLocked = hand_.boxes.getFilledCount() > 0;
    if (before != Pizza::State::onTable || now != before || spot != pizza_->getPizzaSpot()) return;
    if (pulledWith_ != Topping::NONE) hand_.shelf.selectTopping(pulledWith_);
    // Brings back the lesson's pointing hand.
    hand_.kitchen.updateTutorialState();
}
