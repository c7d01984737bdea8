/*
 * Brings finished pizzas into a stack of boxes and the full stack out of the kitchen. A dropped
 * pizza flies to the top box, arrive() checks that its order still stands, and the box closes over
 * it. Then either another box comes down or the whole stack slides away and the pizzas are rated.
 * kitchen_->boxing marks the pizza in flight and keeps take() from accepting a second one
 * meanwhile. build() must come first, as it stores the kitchen that the rest works on.
 */
#include "Kitchen/OrderBoxes.h"

#include <algorithm>
#include <utility>

#include "Content/GameManager.h"
#include "Engine/Actions/Actions.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/Crashlytics.h"

using namespace engine;

namespace {
constexpr float boxThickness = 0.069f;  // as a share of the open box's height
constexpr float lookAtLid = 0.4f;       // seconds
}  // namespace

void OrderBoxes::build(Kitchen& kitchen, const Rect& area, RatePizzas ratePizzas) {
    kitchen_ = &kitchen;
    area_ = area;
    ratePizzas_ = std::move(ratePizzas);
}

// The top box is raised by 6.9 % of its height for each box below it: with three boxes of height
// 100 that is 2 * 0.069 * 100 = 13.8. The size check also keeps back() away from an empty stack.
float OrderBoxes::lift() const {
    return boxes_.size() < 2 ? 0 : float(boxes_.size() - 1) * boxThickness * boxes_.back()->size().height;
}

Vec2 OrderBoxes::place() const {
    return area_.centre() + Vec2(0, lift());
}

int OrderBoxes::getFilledCount() const {
    return int(std::ranges::count_if(boxes_, [](const RefPtr<PizzaBox>& box) { return box->isFilled(); }));
}

bool OrderBoxes::isBoxWaiting() const {
    return !boxes_.empty() && !boxes_.back()->isFilled() && !kitchen_->boxing;
}

int OrderBoxes::getMissingCount() const {
    return std::max(0, int(kitchen_->order.pizzas.size()) - getFilledCount());
}

// --- One order

void OrderBoxes::startOrder() {
    if (boxes_.empty()) addNewPizzaBox();
}

void OrderBoxes::clearOrder() {
    if (getFilledCount() == 0) return;
    // boxes_ is emptied at once, so startOrder() can bring a fresh box while the old ones still
    // fade for a second.
    for (const auto& box : std::exchange(boxes_, {})) {
        box->stopAll();
        box->run(sequence({fadeOut(1), removeSelf()}));
    }
}

void OrderBoxes::removeBoxes() {
    for (const auto& box : std::exchange(boxes_, {})) box->removeFromParent();
}

void OrderBoxes::addNewPizzaBox() {
    PizzaBox* box = PizzaBox::create();
    boxes_.push_back(box);
    // The new box must be in boxes_ by now, because lift() counts it.
    const Vec2 rest{area_.midX(), kitchen_->room->size().height + lift()};
    box->setPosition(rest + Vec2(0, box->size().height));
    kitchen_->room->add(box);
    box->run(easeIn(Curve::sine, moveTo(1, rest)));
}

// --- A pizza on its way

bool OrderBoxes::take(const DroppedPizza& dropped) {
    // Read before flyIntoBox() changes the state to boxed, so that sendBack learns where the pizza
    // came from.
    const Pizza::State state = dropped.pizza->getState();
    const bool baked = state >= Pizza::State::enteringOven && state <= Pizza::State::onCuttingTable;
    if (!baked || !dropped.over(area_) || !isBoxWaiting() || getMissingCount() == 0) return false;
    const RefPtr<Pizza> pizza = dropped.pizza;
    flyIntoBox(pizza, easeIn(Curve::quadratic, moveTo(0.35f, place())), [this, pizza, state] {
        if (sendBack) sendBack(pizza, state);
    });
    return true;
}

void OrderBoxes::flyIntoBox(Pizza* pizza, Action* flight, std::function<void()> back) {
    kitchen_->boxing = pizza;
    kitchen_->boxingFrom = pizza->getState();
    pizza->setState(Pizza::State::boxed);
    // The order's number is stored with the flight, so arrive() can tell whether the customer has
    // changed while the pizza was in the air.
    pizza->run(sequence({flight, call([this, kept = RefPtr<Pizza>(pizza), order = kitchen_->order.number,
                                       back = std::move(back)] { arrive(kept, order, back); })}));
    kitchen_->updateTutorialState();
}

// Ends the flight in one of three ways: the order is gone and the pizza goes back, the top box
// still moves and the check is repeated every 0.02 seconds, or the pizza goes in. While it waits,
// kitchen_->boxing stays set, so no other pizza is taken.
void OrderBoxes::arrive(Pizza* pizza, int order, const std::function<void()>& back) {
    if (order != kitchen_->order.number || kitchen_->order.pizzas.empty()) {
        kitchen_->boxing = nullptr;
        back();
    } else if (!boxes_.empty() && boxes_.back()->actionCount() > 0) {
        // The box is still coming down.
        pizza->run(sequence(
            {wait(0.02f), call([this, kept = RefPtr<Pizza>(pizza), order, back] { arrive(kept, order, back); })}));
    } else {
        kitchen_->boxing = nullptr;
        closePizzaBox(pizza);
    }
}

void OrderBoxes::closePizzaBox(Pizza* pizza) {
    if (kitchen_->order.rules.tutorial && kitchen_->host->isFirstCustomer())
        Analytics::getInstance()->SendFunnelEvent(FunnelPointsType::PUT_TO_BOX);
    Crashlytics::setBool("Pizza pointer not NULL", pizza != nullptr);
    Crashlytics::setInt("Boxes amount", getBoxCount());
    if (!pizza) return;
    // Keeps the pizza alive through forget(), which may release the kitchen's own reference.
    const RefPtr<Pizza> kept = pizza;
    kitchen_->forget(pizza);
    if (boxes_.empty()) {
        Crashlytics::log("no boxes, just remove pizza and exit");
        pizza->removeFromParent();
        return;
    }
    // A pizza from the warmer or straight from the oven may not have been cut by a helper yet.
    if (kitchen_->cutsByItself() && pizza->getCutCount() == 0) pizza->cutAtOnce(kitchen_->order.pizzas.front().slices);
    boxes_.back()->putIn(pizza);
    kitchen_->customerLocked = true;  // he doesn't leave a part of his order behind
    boxes_.back()->close(lookAtLid, [this] { onBoxClosed(); });
}

void OrderBoxes::onBoxClosed() {
    if (getMissingCount() == 0) {
        sendAway();
        return;
    }
    addNewPizzaBox();
    if (boxAdded) boxAdded();
}

// --- To the counter

void OrderBoxes::sendAway() {
    // The slide takes 0.75 seconds, as long as the two waits below (0.25 + 0.5), so the boxes are
    // removed just when they have left.
    for (const auto& box : boxes_) box->run(easeIn(Curve::sine, moveBy(0.75f, {0, -kitchen_->room->size().height})));
    boxes_.back()->run(
        sequence({wait(0.25f), call([] { AudioManager::getInstance()->PlaySoundEffect("Audio/Pizza Box Disappear"); }),
                  wait(0.5f), call([this] { onPizzaBoxesDisappered(); })}));
}

void OrderBoxes::onPizzaBoxesDisappered() {
    std::vector<RefPtr<Pizza>> made;
    for (const auto& box : boxes_)
        if (box->isFilled()) made.push_back(box->pizza());
    // When the host gets the ratings, it clears the order or adds a new one: the boxes must be gone by then.
    removeBoxes();
    // A copy, because the callback below may replace kitchen_->order while the ratings are still
    // being worked out.
    const std::vector<PizzaDefinition> ordered = kitchen_->order.pizzas;
    if (ordered.empty()) return;
    pizzasMade_ += int(made.size());
    if (ratePizzas_) ratePizzas_(ordered, made, true);
    reportPizzasMade();
}

void OrderBoxes::reportPizzasMade() const {
    if (GameManager::getInstance()->getCurrentDay() != 1) return;
    const auto report = [](FunnelPointsType point) { Analytics::getInstance()->SendFunnelEvent(point); };
    if (pizzasMade_ == 1) report(FunnelPointsType::PIZZA_MADE_1);
    if (pizzasMade_ == 2) report(FunnelPointsType::PIZZA_MADE_2);
    if (pizzasMade_ == 4) report(FunnelPointsType::PIZZA_MADE_4);
    if (pizzasMade_ == 5) report(FunnelPointsType::PIZZA_MADE_5);
}

void OrderBoxes::onPizzaboxReload() {
    for (const auto& box : boxes_) box->reloadPictures();
}
