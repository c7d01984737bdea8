/*
 * Turns a finger's way over the cutting table into a cut, a carried pizza or a moved view.
 * CutPizza holds the laser, aims it again with each move and cuts when the finger is lifted.
 * SwipeWood comes first when there is no cutter in the hand: it waits until the finger has gone
 * far enough, then returns the gesture that takes over.
 */
#include "Kitchen/Finger/CutPizza.h"

#include "Kitchen/CuttingTable.h"
#include "Kitchen/Finger/MoveView.h"
#include "Kitchen/Finger/TouchPizza.h"
#include "Kitchen/KitchenCamera.h"
#include "Kitchen/OrderBoxes.h"
#include "Kitchen/ToppingShelf.h"

using namespace engine;

void CutPizza::begin() {
    hand_.kitchen.held = hand_.cutting.laser();
    hand_.shelf.deselectTopping();
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::grabbing);
    if (hand_.dragStarted) hand_.dragStarted();
}

Gesture::Next CutPizza::moved() {
    if (!hand_.finger.hasMoved()) return {};
    const Node* drawer = hand_.kitchen.room->parent();
    if (drawer && !drawer->containsWorldPoint(hand_.finger.onScreen())) {
        // Finger doesn't call cancelled() on a gesture that is replaced by the next one, so the
        // held laser, the pointer and the cutter must be put right here.
        cancelled();
        return std::make_unique<Done>(hand_);
    }
    // If the finger came down on the pizza, and now leaves the cutting table or rests at the screen's edge, it carries
    // the pizza.
    const Vec2 from = hand_.finger.start(), to = hand_.finger.place();
    const Rect wood = hand_.cutting.cuttingArea();
    Pizza* pizza = hand_.kitchen.pizzaIn(Pizza::State::onCuttingTable);
    // Only the sideways range counts: a finger above or below the wood goes on aiming, unless it
    // rests at the edge.
    if (pizza && (to.x < wood.minX() || to.x > wood.maxX() || hand_.finger.rests()) && canTake(hand_, pizza, from)) {
        cancelled();
        return std::make_unique<CarryPizza>(hand_, pizza, from);
    }
    hand_.cutting.aim(to);
    return {};
}

Gesture::Next CutPizza::update(float) {
    // A finger comes to rest just by time passing, without a move, so moved() has to be asked from
    // here, too.
    return hand_.finger.rests() ? moved() : nullptr;
}

// Many tap the cutter to see what it is: that must not ruin a pizza.
Gesture::Next CutPizza::ended() {
    if (!hand_.finger.hasMoved()) {
        cancelled();
        return {};
    }
    hand_.kitchen.held = nullptr;
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::normal);
    hand_.cutting.cut(hand_.finger.place());
    return {};
}

void CutPizza::cancelled() {
    hand_.kitchen.held = nullptr;
    hand_.kitchen.host->ChangeMousePointer(MousePointerType::normal);
    hand_.cutting.putCutterBack();
}

// --- Without the cutter

bool leadsToCut(const Hand& hand) {
    const Pizza* pizza = hand.kitchen.pizzaIn(Pizza::State::onCuttingTable);
    // The table's middle stands in for the pizza's position, so a pizza that is still sliding
    // there is judged as if it had arrived.
    const Vec2 from = hand.finger.start(), middle = hand.cutting.cuttingArea().centre();
    return hand.cutting.canSwipe(from) && hand.cutting.wantsCuts(pizza) &&
           from.distance(middle) >= wellInside * reach(pizza) &&
           leadsAcross(from, hand.finger.place(), middle, reach(pizza));
}

void SwipeWood::begin() {
    if (carry_) carry_->begin();
}

Gesture::Next SwipeWood::moved() {
    if (!hand_.finger.isFar()) return {};
    const Vec2 from = hand_.finger.start(), to = hand_.finger.place();
    if (leadsToCut(hand_)) {
        if (carry_) {
            carry_->letBe();
            // CarryPizza::begin() has locked the customer for this pizza. As nothing is carried
            // now, the lock falls back to the rule in CarryPizza::letGo(): it stays only while a
            // box is filled.
            hand_.kitchen.customerLocked = hand_.boxes.getFilledCount() > 0;
        }
        hand_.cutting.beginSwipe(from);
        return std::make_unique<CutPizza>(hand_);
    }
    // Finger calls begin() on it a second time, which does nothing while the kitchen still holds
    // this pizza.
    if (carry_) return std::move(carry_);
    const Pizza* pizza = hand_.kitchen.pizzaIn(Pizza::State::onCuttingTable);
    const bool isOnWood = hand_.cutting.cuttingArea().contains(from);
    // Too steep for dragging the view, yet not across the pizza: this counts as a cut that went
    // wrong.
    if (hand_.finger.isSteep() && pizza && hand_.cutting.wantsCuts(pizza))
        return std::make_unique<MissedStroke>(hand_, isOnWood);
    // Nobody who swipes across a pizza that has all its cuts wants to move the view.
    if (isOnWood && pizza && leadsAcross(from, to, pizza->position(), reach(pizza))) {
        hand_.kitchen.host->remindOfOrder();  // he may think that the customer wants more slices
        return std::make_unique<Done>(hand_);
    }
    hand_.camera.undoJump();
    if (isOnWood) return std::make_unique<Browse>(hand_);
    return std::make_unique<DragView>(hand_);
}

Gesture::Next SwipeWood::ended() {
    if (carry_) return carry_->ended();
    if (hand_.tapped) hand_.tapped(hand_.finger.start());
    return {};
}

void SwipeWood::cancelled() {
    if (carry_) carry_->cancelled();
}
