#include "Kitchen/Finger/CarryPizza.h"

#include <algorithm>

#include "Kitchen/CuttingTable.h"
#include "Kitchen/Finger/TouchPizza.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/PrepareTable.h"
#include "Kitchen/ToppingShelf.h"
#include "Kitchen/TrashBins.h"
#include "Kitchen/WarmerCorner.h"
#include "Widgets/PropAnimations.h"

using namespace engine;

namespace {
// As a fraction of the screen's width: a pizza that is let go this close to the right edge may be meant for the oven.
constexpr float closeToEdge = 0.1f;
// As a fraction of the screen's width, too: this close to the right edge the view moves on by itself, so nobody can aim
// when he drops a baked pizza. A little more than the camera's edge, because a resting finger trembles.
constexpr float unaimedEdge = KitchenCamera::edge + 0.003f;
constexpr float longestHold = 0.12f;  // seconds: players who throw a pizza hold still at the edge no longer than this
constexpr float leastPull = 0.25f;    // in radii of the pizza: a finger that has moved less isn't pulling

// How far the finger has pulled the pizza to the right, in radii.
float pulled(const Hand& hand, const Pizza* pizza) {
    return hand.finger.way().x / (reach(pizza) * hand.kitchen.room->scale());
}
}  // namespace

Gesture::Next pullPizza(Hand& hand, Pizza* pizza, Vec2 grip) {
    pizza->hurryHelpers();
    if (pizza->actionCount() > 0) return {};
    return std::make_unique<CarryPizza>(hand, pizza, pizza->position() + grip, hand.topping());
}

bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right) {
    const float way = pulled(hand, pizza);
    return hand.finger.rests() && hand.finger.isAtRightEdge(Fingertip::pictureEdge) == right &&
           (right ? way : -way) > leastPull;
}

CarryPizza::CarryPizza(Hand& hand, Pizza* pizza, Vec2 point, Topping pulledWith)
    : Carry(hand, pizza, point), pizza_(pizza), pulledWith_(pulledWith) {}

void CarryPizza::begin() {
    if (hand_.kitchen.held == pizza_) return;  // ApproachPizza or SwipeWood has begun this gesture already
    begunAt_ = hand_.finger.seconds();
    goal_ = nextPlace();
    if (pizza_->getState() == Pizza::State::onCuttingTable) hand_.kitchen.customerLocked = true;
    if (pizza_->getState() != Pizza::State::onTable) hand_.kitchen.host->ChangeMousePointer(MousePointerType::grabbing);
    Carry::begin();
    if (pulledWith_ != Topping::NONE && waitsAtEdge(hand_, pizza_, true)) showOven();
}

void CarryPizza::lift() {
    Carry::lift();
    if (pizza_->getState() == Pizza::State::onTable && hand_.pizzaGrabbed) hand_.pizzaGrabbed();
    if (pizza_->getState() == Pizza::State::inOven) hand_.oven.finish(pizza_);
    mayThrow_ = hand_.finger.isQuick();
    pizza_->dragStarted();
    // If the view moves along, it stops at the oven, where the pizza may have to go.
    hand_.camera.restAt(hand_.oven.entrance());
}

bool CarryPizza::mayStillThrow() const {
    const Fingertip& finger = hand_.finger;
    if (finger.isQuick()) return true;
    // Whoever still holds a raw pizza is waiting for the oven to come into sight.
    if (pizza_->getState() == Pizza::State::onTable) return false;
    return !finger.isStill(finger.isAtEdge() ? longestHold : Fingertip::longRest);
}

void CarryPizza::pullView(float way) {
    // Players who carry a pizza with all its toppings to the right mean the oven, so the view glides there. Within one
    // radius they may only be moving the pizza about.
    if (!mayThrow_ && !hasShownOven_ && pizza_->getState() == Pizza::State::onTable && pulled(hand_, pizza_) > 1 &&
        hand_.kitchen.isTopped(pizza_))
        showOven();
    Carry::pullView(way);
}

void CarryPizza::showOven() {
    hasShownOven_ = true;
    if (isGoalAhead()) hand_.camera.goToRest();
}

bool CarryPizza::isGoalAhead() const {
    return hand_.camera.share(hand_.kitchen.room->toWorld(goal_).x) > 1 - closeToEdge;
}

Vec2 CarryPizza::nextPlace() const {
    if (pizza_->getState() == Pizza::State::onTable) return hand_.oven.entryArea().centre();
    // The courier's pizza needn't be cut, so players take it from the oven past the cutting table.
    if (hand_.finger.place().x > hand_.boxes.area().minX() && isForWarmer()) return hand_.warmer.place();
    if (pizza_->getState() == Pizza::State::onCuttingTable) {
        if (hand_.kitchen.isForCourier(pizza_)) return hand_.warmer.place();
        // Warmer and bin are at the kitchen's right end.
        if (!hand_.kitchen.isForCustomer(pizza_)) return {hand_.kitchen.room->size().width, 0};
        if (!hand_.cutting.needsCuts(pizza_)) return hand_.boxes.place();
    }
    return hand_.cutting.cuttingArea().centre();
}

bool CarryPizza::isDone() const {
    const Kitchen& kitchen = hand_.kitchen;
    const bool mustBakeAgain =
        pizza_->getBakeStage() < 2 && std::ranges::any_of(kitchen.order.pizzas, &PizzaDefinition::wellDone);
    return kitchen.isForCustomer(pizza_) && !mustBakeAgain && !hand_.cutting.needsCuts(pizza_);
}

bool CarryPizza::isSent() const {
    const Fingertip& finger = hand_.finger;
    const bool isPulled = pulled(hand_, pizza_) > leastPull, isThrown = isPulled && finger.isQuick();
    if (pizza_->getState() == Pizza::State::onTable) {
        if (lacksCheese(pizza_->facts()) && !isMadeWithout(pizza_, Topping::CHEESE)) return false;
        if (isThrown && isPastLastSpot()) return true;
        // While the view is still gliding to the oven, players may let go a little too early.
        if (hand_.camera.isGliding() || (isThrown && hand_.kitchen.isTopped(pizza_)))
            return finger.isAtRightEdge(closeToEdge);
        // The player bakes a pizza ahead, without all its toppings. But if he still has one of them in his hand, or
        // lets go a little further left, he may mean a free spot there.
        return isThrown && finger.isAtRightEdge(unaimedEdge) && pulledWith_ == Topping::NONE;
    }
    const bool isOutOfOven = pizza_->getState() == Pizza::State::outOfOven;
    // A pizza that is thrown too far mustn't fall into the box, which can't be opened again.
    if (isOutOfOven && finger.isQuick() && isOverBox() && !isPastBox() && !skipsTable()) return true;
    if (isForWarmer()) return isSentToWarmer();
    if (!finger.isAtRightEdge(unaimedEdge) || hand_.kitchen.isForCourier(pizza_)) return false;
    return isOutOfOven || (isPulled && !isPastBox() && isDone());
}

bool CarryPizza::isPastLastSpot() const {
    // Quick strokes that spread sauce, or rub on a piece, end there, too.
    if (pulledWith_ != Topping::NONE && hand_.kitchen.isWanted(pulledWith_, pizza_)) return false;
    if (hand_.table.pickPizzaSpot(hand_.finger.place())) return false;
    // A pizza that lacks a topping may be meant for the last spot, unless all of it is past that.
    const float left = pizza_->position().x - (hand_.kitchen.isTopped(pizza_) ? 0 : reach(pizza_));
    return left > hand_.table.getPizzaSpotRect(hand_.table.spots().back()).maxX();
}

bool CarryPizza::isForWarmer() const {
    return hand_.warmer.warmer() && hand_.kitchen.isOnlyForCourier(pizza_);
}

bool CarryPizza::isSentToWarmer() const {
    const Fingertip& finger = hand_.finger;
    const bool isThrownOn = finger.isQuick() && finger.place().x > hand_.boxes.area().minX();
    const bool isPastWarmer = aim().x > hand_.warmer.box().maxX() || hand_.bins.pickTrashBin(finger.place());
    return pulled(hand_, pizza_) > leastPull && !isPastWarmer && (finger.isAtRightEdge(unaimedEdge) || isThrownOn);
}

bool CarryPizza::skipsTable() const {
    return isDone() && hand_.kitchen.isLiked(pizza_) && !hand_.kitchen.isForCourier(pizza_);
}

bool CarryPizza::isOverBox() const {
    return isAimedAtBox() || hand_.boxes.area().contains(pizza_->position());
}

bool CarryPizza::isAimedAtBox() const {
    return hand_.boxes.area().contains(hand_.finger.place());
}

Vec2 CarryPizza::aim() const {
    return hand_.finger.place() - Vec2(hand_.camera.unseenRide(), 0);
}

bool CarryPizza::isPastBox() const {
    const Vec2 place = aim();
    // Without a warmer, nobody has a reason to carry a good pizza on.
    const bool hasReason = hand_.warmer.warmer() || !hand_.kitchen.isLiked(pizza_);
    const bool isCarriedOn = hasReason && hand_.finger.rests() && place.x > hand_.boxes.area().maxX();
    return isCarriedOn || hand_.warmer.box().contains(place) || hand_.bins.pickTrashBin(place);
}

bool CarryPizza::isMissedCut() const {
    // A slow cut that leads beyond the cutting table turns into this gesture there.
    const bool isBrief = hand_.finger.isQuick(begunAt_);
    if (!isBrief || pizza_->getState() != Pizza::State::onCuttingTable || isPastBox()) return false;
    const bool toRight = pulled(hand_, pizza_) > 0;
    if (hand_.cutting.needsCuts(pizza_)) return toRight || isOverBox();
    return toRight && !isAimedAtBox() && !isDone();
}

void CarryPizza::send() {
    const bool toBox = pizza_->getState() == Pizza::State::outOfOven && skipsTable() && hand_.boxes.isBoxWaiting();
    const Vec2 place = toBox ? hand_.boxes.place() : nextPlace();
    if (!hand_.finger.rests()) hand_.camera.undoRide();
    hand_.pizzaDropped({pizza_, place, hand_.finger.way(), {}, place});
    if (toBox) hand_.camera.glideTo(hand_.boxes.area().minX(), hand_.boxes.area().maxX(), 1);
}

void CarryPizza::drop() {
    letGo([this] {
        if (isSent()) return send();
        if (isMissedCut()) {
            // Shows the player what is missing: a cut, or the pizza that the customer has ordered.
            const bool isUncut = hand_.kitchen.isForBox(pizza_) && hand_.cutting.needsCuts(pizza_);
            isUncut ? poke(hand_.cutting.cutter()) : hand_.kitchen.host->remindOfOrder();
            return hand_.pizzaReturned(pizza_);
        }
        // True if it is clear where the player wants this pizza: a raw one in the oven, the courier's in the warmer.
        const bool hasGoal = pizza_->getState() == Pizza::State::onTable || hand_.kitchen.isForCourier(pizza_);
        const Node* board = boardOf(pizza_);
        const Rect boardArea = board ? pizza_->toParentTransform().apply(board->box()) : Rect();
        // How far the view has just ridden on: the player was still aiming at what he saw before.
        const Vec2 ridden(hasGoal ? 0 : hand_.camera.unseenRide(), 0);
        hand_.pizzaDropped(
            {pizza_, hand_.finger.place() - ridden, hand_.finger.way(), boardArea, pizza_->position() - ridden});
    });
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
