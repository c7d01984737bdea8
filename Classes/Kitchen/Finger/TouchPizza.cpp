/*
 * Decides which gesture takes over when the finger meets a pizza. touchPizza asks canTake first: a
 * pizza that can be carried gets a carrying gesture, which for some touches is passed into another
 * gesture. Otherwise topPizza chooses between spreading and laying what the hand holds, or returns
 * null. isOn measures the finger against the pizza's scaled radius throughout.
 */
#include "Kitchen/Finger/TouchPizza.h"

#include <algorithm>

#include "Kitchen/Finger/ApproachPizza.h"
#include "Kitchen/Finger/CarryPizza.h"
#include "Kitchen/Finger/CutPizza.h"
#include "Kitchen/Finger/LayTopping.h"
#include "Kitchen/Finger/SpreadTopping.h"
#include "Kitchen/Oven.h"

using namespace engine;

bool isOn(const Pizza* pizza, Vec2 point) {
    return pizza->position().distance(point) < reach(pizza);
}

bool canTake(const Hand& hand, const Pizza* pizza, Vec2 point) {
    using enum Pizza::State;
    const Pizza::State state = pizza->getState();
    const bool lies = state == onTable || state == outOfOven || state == onCuttingTable;
    // A pizza with a running action, such as the slide that slide() starts, can't be taken until
    // that action has ended.
    if (pizza->actionCount() > 0 || (!lies && !hand.oven.comesOut(pizza))) return false;
    if (state != onTable) return isOn(pizza, point);
    const Node* board = boardOf(pizza);
    if (!board) return false;
    // With a topping in the hand, a raw pizza can be taken only by its board.
    return isOn(pizza, point) ? hand.topping() == Topping::NONE
                              : board->containsWorldPoint(hand.kitchen.room->toWorld(point));
}

// A pizza with 4 pieces of one topping and none of `topping` gives true. Bare dough gives false,
// so pizzaBelow still returns it.
bool isMadeWithout(const Pizza* pizza, Topping topping) {
    return pizza->getPieceCount(topping) == 0 && std::ranges::any_of(toppingTable, [pizza](const ToppingEntry& each) {
               return isPiece(each.topping) && pizza->getPieceCount(each.topping) > 0;
           });
}

Pizza* pizzaBelow(const Hand& hand, bool passedOne) {
    const auto found = std::ranges::find_if(hand.kitchen.pizzas, [&](Pizza* pizza) {
        return pizza->getState() == Pizza::State::onTable && isOn(pizza, hand.finger.place()) &&
               !(passedOne && isMadeWithout(pizza, hand.topping()));
    });
    return found != hand.kitchen.pizzas.end() ? found->get() : nullptr;
}

Gesture::Next touchPizza(Hand& hand, Pizza* pizza, std::vector<Vec2> way) {
    const Vec2 point = hand.finger.place();
    if (!canTake(hand, pizza, point)) return topPizza(hand, pizza, {.way = std::move(way)});
    auto carry = std::make_unique<CarryPizza>(hand, pizza, point);
    if (pizza->getState() == Pizza::State::onCuttingTable) return std::make_unique<SwipeWood>(hand, std::move(carry));
    // Only a pizza on the table gets past canTake with the finger off the pizza itself, so here
    // the finger is on its board.
    if (!isOn(pizza, point) && canComeTo(hand, pizza, point))
        return std::make_unique<ApproachPizza>(hand, std::move(carry), std::move(way));
    return carry;
}

Gesture::Next topPizza(Hand& hand, Pizza* pizza, Arrival arrival) {
    const Vec2 point = hand.finger.place();
    if (hand.topping() == Topping::NONE || pizza->getState() != Pizza::State::onTable || !isOn(pizza, point)) return {};
    arrival.grip = point - pizza->position();
    if (hand.spreadsOn(pizza)) return std::make_unique<SpreadTopping>(hand, pizza, arrival);
    return std::make_unique<LayTopping>(hand, pizza, arrival);
}
