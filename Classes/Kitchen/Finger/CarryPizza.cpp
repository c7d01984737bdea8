#include "Kitchen/Finger/CarryPizza.h"

#include "Kitchen/CuttingTable.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/Oven.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

namespace {
constexpr float closeToEdge = 0.1f;  // of the picture's width, when the oven is already on its way
constexpr float leastPull = 0.25f;   // radii from where he began
}  // namespace

Gesture::Next pullPizza(Hand& hand, Pizza* pizza, Vec2 grip) {
    pizza->hurryHelpers();
    if (pizza->actionCount() > 0) return {};
    return std::make_unique<CarryPizza>(hand, pizza, pizza->position() + grip, hand.topping());
}

bool waitsAtEdge(const Hand& hand, const Pizza* pizza, bool right) {
    const float way = hand.finger.way().x / (reach(pizza) * hand.kitchen.room->scale());
    return hand.finger.rests() && hand.finger.isAtEdge(Fingertip::pictureEdge) == right &&
           (right ? way : -way) > leastPull;
}

CarryPizza::CarryPizza(Hand& hand, Pizza* pizza, Vec2 point, Topping pulledWith)
    : Carry(hand, pizza, point), pizza_(pizza), pulledWith_(pulledWith) {}

void CarryPizza::begin() {
    if (hand_.kitchen.held == pizza_) return;  // it was only touched until now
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
    // Raw or to be baked again: the way into the oven isn't missed.
    hand_.camera.restAt(hand_.oven.entrance());
}

Gesture::Next CarryPizza::moved() {
    // The oven comes to whoever really sets out for it, not under a pizza that he only moves about or that lacks its
    // toppings.
    if (pulls() && pizza_->parent() && pizza_->getState() == Pizza::State::onTable && !hasShownOven_ &&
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
        // Where the view rides on by itself the player aims at nothing: a pizza from the oven goes to the cutting
        // table. Not the courier's, which belongs into the warmer behind it.
        if (pizza_->getState() == Pizza::State::outOfOven && hand_.finger.isAtEdge(Fingertip::pictureEdge) &&
            !hand_.kitchen.isForCourier(pizza_)) {
            const Vec2 table = hand_.cutting.cuttingArea().centre();
            return hand_.pizzaDropped({pizza_, table, hand_.finger.way(), {}, table});
        }
        const Node* board = boardOf(pizza_);
        const Rect boardArea = board ? pizza_->toParentTransform().apply(board->box()) : Rect();
        // He lets go a little too early: the oven is on its way to him.
        const bool toOven = pizza_->getState() == Pizza::State::onTable && hand_.camera.isGliding() &&
                            hand_.finger.isAtEdge(closeToEdge) && !lacksCheese(pizza_->facts());
        // A raw one goes to the oven, where the view stops by itself, and the courier's into the warmer behind the
        // boxes.
        const bool isAimed = pizza_->getState() == Pizza::State::onTable || hand_.kitchen.isForCourier(pizza_);
        const Vec2 ridden(isAimed ? 0 : hand_.camera.unseenRide(), 0);
        const Vec2 finger = toOven ? hand_.oven.entryArea().centre() : hand_.finger.place() - ridden;
        hand_.pizzaDropped({pizza_, finger, hand_.finger.way(), boardArea, pizza_->position() - ridden});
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
    // Who waits for a cut pizza stays while it is on its way to him, and once he has a part of his order in boxes.
    const bool notBoxed = before == Pizza::State::onCuttingTable && now != Pizza::State::boxed;
    if (notBoxed || now == Pizza::State::inWarmer || now == Pizza::State::trashed)
        hand_.kitchen.customerLocked = hand_.boxes.getFilledCount() > 0;
    if (before != Pizza::State::onTable || now != before || spot != pizza_->getPizzaSpot()) return;
    if (pulledWith_ != Topping::NONE) hand_.shelf.selectTopping(pulledWith_);
    // The lesson's hand went when he took the pizza: it comes back.
    hand_.kitchen.updateTutorialState();
}
