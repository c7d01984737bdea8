/*
 * Answers what the stations and gestures ask about the pizzas, and holds the geometry and
 * movements that they share. Most answers compare a pizza with two lists: the customer's in
 * order.pizzas and the courier's from couriersPizzas. The comparison is made in two ways: by
 * toppings, through hasToppings and hasStrangers, which ignore how well they are laid, and by
 * quality, through bestScore. The free functions at the end rate sauce and cheese, test the
 * finger's path, and move pizzas and boards.
 */
#include "Kitchen/Kitchen.h"

#include <algorithm>
#include <cmath>

#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Engine/Graphics/Frames.h"
#include "Pizza/PizzaRules.h"
#include "Quests/QuestSystem.h"

using namespace engine;

// One title may stand for several pizzas. They all go into a single list, in the order of the
// titles.
std::vector<PizzaDefinition> pizzasOf(const std::vector<std::string>& titles) {
    std::vector<PizzaDefinition> ordered;
    for (const std::string& title : titles)
        for (const PizzaDefinition& pizza :
             QuestSystem::parseOrder(GameManager::getInstance()->pizzaOrderForTitle(title)))
            ordered.push_back(pizza);
    return ordered;
}

Pizza* Kitchen::pizzaIn(Pizza::State state, const Pizza* except) const {
    for (const auto& pizza : pizzas)
        if (pizza != except && pizza->getState() == state) return pizza;
    return nullptr;
}

bool Kitchen::isTaken(Pizza::State state, const Pizza* except) const {
    return pizzaIn(state, except) || (boxing && boxing != except && boxingFrom == state);
}

bool Kitchen::contains(const Pizza* pizza) const {
    return std::ranges::find(pizzas, pizza, &RefPtr<Pizza>::get) != pizzas.end();
}

// Gives up the list's reference. If that was the last one, the pizza is destroyed, so a caller who
// still needs it must hold his own RefPtr.
void Kitchen::forget(const Pizza* pizza) {
    std::erase_if(pizzas, [pizza](const RefPtr<Pizza>& each) { return each == pizza; });
}

bool Kitchen::helpersAllowed() const {
    return order.rules.helpers || (omniHelper && has(castleOven));
}

bool Kitchen::helps(const Pizza* pizza, Topping topping) const {
    return helpersAllowed() && (omniHelper || pizza->canPlaceToppingAutomatically(topping));
}

bool Kitchen::cutsByItself() const {
    // `omniHelper` replaces the upgrade, but not the order's rules: without autoCut nobody cuts
    // for the player.
    const bool cutter =
        omniHelper || (!has(withoutAutoCutter) && GameManager::getInstance()->isUpgradeAvailable("AutoCutter"));
    return cutter && helpersAllowed() && order.rules.autoCut;
}

static bool hasToppings(const Pizza* pizza, const PizzaDefinition& wanted) {
    // A single piece anywhere is enough, even on the wrong half. Entries that aren't real toppings
    // are never missing.
    const auto isMissing = [pizza](Topping topping) {
        return isRealTopping(topping) && pizza->getPieceCount(topping) == 0;
    };
    return std::ranges::none_of(wanted.toppings, isMissing) &&
           std::ranges::none_of(wanted.secondHalfToppings, isMissing);
}

bool Kitchen::isTopped(const Pizza* pizza) const {
    const auto hasAllOf = [pizza](const PizzaDefinition& wanted) { return hasToppings(pizza, wanted); };
    return std::ranges::any_of(order.pizzas, hasAllOf) || std::ranges::any_of(couriersPizzas(), hasAllOf);
}

std::vector<PizzaDefinition> Kitchen::couriersPizzas() const {
    const DeliveryItem* delivery = DeliveryManager::getInstance()->getCurrentDelivery();
    return delivery && !has(withoutWarmer) ? pizzasOf(delivery->pizzas) : std::vector<PizzaDefinition>();
}

// Rates the pizza, but not its cuts, as whichever of the ordered ones it suits best. 0: nothing is ordered.
static float bestScore(Pizza* pizza, const std::vector<PizzaDefinition>& ordered) {
    float best = 0;
    for (const PizzaDefinition& wanted : ordered) best = std::max(best, pizza->rate(wanted, false).score());
    return best;
}

bool Kitchen::isForCourier(Pizza* pizza) const {
    const std::vector<PizzaDefinition> couriers = couriersPizzas();
    // On a tie the pizza stays the customer's. If nobody waits, his score is 0, and any score
    // above that makes it the courier's.
    return !couriers.empty() && bestScore(pizza, couriers) > bestScore(pizza, order.pizzas);
}

bool Kitchen::isLiked(Pizza* pizza) const {
    return PizzaRating::starsForScore(bestScore(pizza, order.pizzas)) >= 3;
}

bool Kitchen::isSpare(const Pizza* pizza) const {
    return std::ranges::find(order.spares, pizza, &RefPtr<Pizza>::get) != order.spares.end();
}

// How many pieces of the topping fill a pizza ordered like this.
static int roomFor(Topping topping, const PizzaDefinition& wanted) {
    constexpr int roomOnHalf = 9;
    const auto isOn = [topping](const std::vector<Topping>& half) {
        return std::ranges::any_of(half, [topping](Topping each) { return each == topping || each == Topping::ANY; });
    };
    // A topping on a whole pizza counts for both halves and has room for 18 pieces, on one half
    // for 9, and on neither for 0. ANY makes room for each topping.
    const bool first = isOn(wanted.toppings), second = wanted.isHalfAndHalf() ? isOn(wanted.secondHalfToppings) : first;
    return roomOnHalf * (first + second);
}

// True: more than a few pieces on the pizza don't belong there. Those few may have been dropped by mistake.
static bool hasStrangers(const Pizza* pizza, const PizzaDefinition& wanted) {
    constexpr int slipped = 2;
    int strangers = 0;
    // Strangers are added up over all toppings: one piece of one kind and two of another make 3,
    // which is too many, while 2 in all are forgiven.
    for (const ToppingEntry& each : toppingTable)
        if (isPiece(each.topping) && roomFor(each.topping, wanted) == 0)
            strangers += pizza->getPieceCount(each.topping);
    return strangers > slipped;
}

// True: one of these pizzas was ordered with just these toppings, however badly they are laid.
static bool isAmong(const std::vector<PizzaDefinition>& ordered, const Pizza* pizza) {
    return std::ranges::any_of(ordered, [pizza](const PizzaDefinition& wanted) {
        return hasToppings(pizza, wanted) && !hasStrangers(pizza, wanted);
    });
}

bool Kitchen::isForCustomer(Pizza* pizza) const {
    return isAmong(order.pizzas, pizza) || isLiked(pizza);
}

bool Kitchen::isOnlyForCourier(Pizza* pizza) const {
    return isAmong(couriersPizzas(), pizza) && isForCourier(pizza) && !isForCustomer(pizza);
}

bool Kitchen::isWanted(Topping topping, const Pizza* pizza) const {
    if (isSpread(topping)) return true;
    const auto isWantedOn = [&](const PizzaDefinition& wanted) {
        // A pizza with a pattern label counts as having no pieces yet, so its room never runs out.
        // Otherwise a topping for the whole pizza is wanted at 17 pieces and no longer at 18.
        const int pieces = pizza && wanted.patternLabel.empty() ? pizza->getPieceCount(topping) : 0;
        return !(pizza && hasStrangers(pizza, wanted)) && roomFor(topping, wanted) > pieces;
    };
    return std::ranges::any_of(order.pizzas, isWantedOn) || std::ranges::any_of(couriersPizzas(), isWantedOn);
}

float Kitchen::gap() {
    return 0.15f * frames.get("trash_left")->size().width;
}

bool DroppedPizza::over(const Rect& area) const {
    return area.contains(finger) || area.contains(middle);
}

float rateCover(const MadePizza& pizza, Topping topping) {
    PizzaRating rating;
    rateSauceAndCheese(pizza, true, true, {}, rating, "");
    const auto line =
        std::ranges::find(rating.entries, topping == Topping::CHEESE ? RatingLine::cheeseCover : RatingLine::sauceCover,
                          &PizzaDemeritEntry::type);
    // A rating without a line for this cover counts as 100, the worst: isSpreadWell is then false
    // and lacksCheese true.
    return line != rating.entries.end() ? line->value : 100;
}

bool isSpreadWell(const MadePizza& pizza, Topping topping) {
    return rateCover(pizza, topping) <= 7;
}

bool lacksCheese(const MadePizza& pizza) {
    // Between the two limits lies a middle range: cheese rated 30 is neither spread well nor
    // lacking.
    return rateCover(pizza, Topping::CHEESE) >= 50;
}

float reach(const Pizza* pizza) {
    return pizza->getRadius() * pizza->scale();
}

bool leadsAcross(Vec2 from, Vec2 to, Vec2 middle, float reach) {
    const Vec2 way = (to - from).normalized(), there = middle - from;
    // The dot product leaves out pizzas behind the finger, and the cross product is the distance
    // of the middle from the line. From (0, 0) through (10, 0), a middle at (50, 20) is 20 away,
    // so a reach of 30 gives true, although `to` lies well short of it.
    return there.dot(way) > 0 && std::abs(there.cross(way)) < reach;
}

std::optional<std::pair<Vec2, Vec2>> partWithin(float radius, Vec2 from, Vec2 to) {
    const Vec2 way = to - from, direction = way.normalized();
    // A finger that stands still has no direction, so its own distance from (0, 0) is taken.
    const float aside = way == Vec2() ? from.length() : std::abs(from.cross(direction));
    if (aside >= radius) return {};
    // Half the chord that the line cuts from the circle. With radius 5, from (-10, 3) to (10, 3),
    // `half` is 4 and `closest` 10, so the part runs from 6 to 14 along the way: (-4, 3) to (4,
    // 3).
    const float half = std::sqrt(radius * radius - aside * aside), closest = -from.dot(direction);
    const float begin = std::max(0.0f, closest - half), end = std::min(way.length(), closest + half);
    // The line meets the circle, but only behind `from` or beyond `to`.
    if (begin > end) return {};
    return {{from + direction * begin, from + direction * end}};
}

Rect shareOf(const Rect& box, const Rect& shares) {
    return {box.minX() + shares.minX() * box.size.width, box.minY() + shares.minY() * box.size.height,
            shares.size.width * box.size.width, shares.size.height * box.size.height};
}

Node* boardOf(const Pizza* pizza) {
    return pizza->child("board");
}

void dropBoard(Pizza* pizza, int z) {
    // The RefPtr keeps the board alive between leaving the pizza and joining the pizza's parent.
    const RefPtr<Node> board = boardOf(pizza);
    if (!board || !pizza->parent()) return;
    // Place and scale are carried over to the parent's space, so that the board doesn't jump when
    // it changes parents.
    const Vec2 place = pizza->parent()->convert(board->position(), pizza);
    board->removeFromParent();
    board->setPosition(place);
    board->setScale(pizza->scale());
    pizza->parent()->add(board, z);
    // A board at height 300 that is 100 high falls by 400 and ends at -100.
    const Vec2 below(0, -(place.y + board->size().height));
    board->run(sequence({easeIn(Curve::sine, moveBy(1, below)), removeSelf()}));
}

TimedAction* slideTo(Vec2 place) {
    return easeInOut(Curve::quadratic, moveTo(pizzaSlideSeconds, place));
}

void slide(Pizza* pizza, Vec2 place) {
    constexpr int sliding = 1;
    // Stops only the action with this tag; others on the pizza go on.
    pizza->stop(sliding);
    TimedAction* move = slideTo(place);
    move->setTag(sliding);
    pizza->run(move);
}
