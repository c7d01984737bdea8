/*
 * Brings pizzas into the warmer and out again, to the customer or to the courier. A dropped pizza
 * goes through take() and store(), and a box comes down to fetch it. On the way out the inventory
 * view reports marked shelves: for the customer they become a queue that serveNext() works off one
 * box at a time, for the courier they go to the rating together. warmer_ stays null when the shop
 * has none or the mode excludes it.
 */
#include "Kitchen/WarmerCorner.h"

#include <algorithm>

#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Content/TutorialSystem.h"
#include "Engine/Engine.h"
#include "Kitchen/WarmerInventoryView.h"
#include "Profile/PlayerProfile.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"

using namespace engine;

namespace {
// Depths of a pizza in the delivery box: the first while it flies in, the second once it has
// arrived, before the box closes.
constexpr int besideLip = 1, belowLip = -2;
}  // namespace

void WarmerCorner::build(Kitchen& kitchen, Vec2 corner, OrderBoxes& boxes, RatePizzas ratePizzas) {
    kitchen_ = &kitchen;
    boxes_ = &boxes;
    ratePizzas_ = std::move(ratePizzas);
    // Returns after the pointers and the callback are set, because a courier's order is completed
    // and rated without a warmer too.
    if (kitchen.has(Kitchen::withoutWarmer) || !GameManager::getInstance()->isUpgradeAvailable("PizzaWarmer")) return;
    warmer_ = PizzaWarmer::create();
    warmer_->setAnchor({});
    warmer_->setPosition(corner);
    kitchen.room->add(warmer_);
    listenForTaps();
}

Rect WarmerCorner::box() const {
    return warmer_ ? warmer_->box() : Rect();
}

Vec2 WarmerCorner::place() const {
    const Rect area = box();
    return {area.midX(), area.minY() + 0.75f * area.size.height};
}

// Busy while a box is still fetching a pizza, while pizzas are queued, or while one from here is
// being boxed. Taps don't open the view during that time.
bool WarmerCorner::isBusy() const {
    const bool serving = kitchen_->boxing && kitchen_->boxingFrom == Pizza::State::inWarmer;
    return storing_ > 0 || !toServe_.empty() || serving;
}

void WarmerCorner::listenForTaps() {
    TouchListener tap;
    tap.began = [this](Touch& touch) {
        tapped_ = !isBusy() && kitchen_->open && warmer_->containsWorldPoint(touch.start());
        return tapped_;
    };
    tap.moved = [this](Touch& touch) {
        // A touch that strays too far is a drag; coming back to its start doesn't make it a tap
        // again.
        if (touch.location().distance(touch.start()) > GameManager::getInstance()->getDragIgnoreRadius())
            tapped_ = false;
    };
    tap.ended = [this](Touch&) {
        if (std::exchange(tapped_, false)) openWarmerUI();
    };
    warmer_->listen(std::move(tap));
}

// --- In

bool WarmerCorner::take(const DroppedPizza& dropped) {
    // store() stands last because it has effects. If it finds no shelf, the result is false and
    // the kitchen keeps the pizza.
    if (!warmer_ || !dropped.over(box()) || !store(dropped.pizza)) return false;
    kitchen_->updateTutorialState();
    return true;
}

bool WarmerCorner::store(Pizza* pizza) {
    // Holds the pizza while the kitchen gives it up.
    const RefPtr<Pizza> alive = pizza;
    // Keeps a shelf free for a pizza on its way to the customer: if he leaves, it comes back.
    const int kept = kitchen_->boxing && kitchen_->boxingFrom == Pizza::State::inWarmer ? 1 : 0;
    if (!warmer_->storePizza(pizza, PizzaWarmer::shelves - kept, storingSeconds)) return false;
    // Reached after a shelf was found, so a refused pizza stays with the kitchen.
    kitchen_->forget(pizza);
    closeWarmerPizzaBox(pizza);
    return true;
}

void WarmerCorner::closeWarmerPizzaBox(Pizza* pizza) {
    // Lowered again when the box has sunk out of sight, which keeps isBusy() true for the whole
    // animation.
    ++storing_;
    const Rect area = box();
    const Vec2 wayDown{0, -kitchen_->room->size().height};
    PizzaBox* delivery = PizzaBox::create("dorere_pizzabox/");
    // Subtracting the way down starts the box one room height above its goal. In a room 800 high
    // with the goal at 300 it starts at 1100, stops at 300 and later sinks to -500.
    delivery->setPosition(area.origin + Vec2(0.503f * area.size.width, 1.243f * area.size.height) - wayDown);
    kitchen_->room->add(delivery);

    delivery->putIn(pizza);
    pizza->setZ(besideLip);
    pizza->run(sequence({easeIn(Curve::quadratic, moveTo(0.75f, delivery->middle())),
                         call([kept = RefPtr<Pizza>(pizza)] { kept->setZ(belowLip); })}));
    const auto sink = [this, delivery, wayDown] {
        AudioManager::getInstance()->PlaySoundEffect("Audio/Pizza Box Disappear");
        delivery->run(
            sequence({easeIn(Curve::sine, moveBy(0.75f, wayDown)), call([this] { --storing_; }), removeSelf()}));
    };
    delivery->run(sequence(
        {easeIn(Curve::sine, moveBy(0.75f, wayDown)), call([delivery, sink] { delivery->close(0.15f, sink); })}));
}

// --- Out, to the customer

int WarmerCorner::shelfOf(const Pizza* pizza) const {
    const auto& stored = warmer_->getStoredPizzas();
    const auto found = std::ranges::find(stored, pizza, &RefPtr<Pizza>::get);
    return found == stored.end() ? -1 : int(found - stored.begin());
}

std::vector<RefPtr<Pizza>> WarmerCorner::chosen(const std::map<int, bool>& selected) const {
    std::vector<RefPtr<Pizza>> pizzas;
    // Goes by the shelves, not by the marks, so a mark beyond the stored pizzas is ignored. With
    // two pizzas stored, marks on 0 and 2 choose just the first. Without a warmer the result is
    // empty.
    for (int i = 0; warmer_ && i < int(warmer_->getStoredPizzas().size()); ++i) {
        const auto mark = selected.find(i);
        if (mark != selected.end() && mark->second) pizzas.push_back(warmer_->getStoredPizzas()[std::size_t(i)]);
    }
    return pizzas;
}

void WarmerCorner::openWarmerUI() {
    if (!warmer_) return;
    auto* view = WarmerInventoryView::create(
        warmer_, false, [this, room = RefPtr<Node>(kitchen_->room)](const std::map<int, bool>& selected) {
            onWarmerPizzasSelected(selected);
        });
    if (!view) return;
    // In this step of the tutorial the player may look, but neither choose nor throw away.
    const bool onlyLook = TutorialSystem::getInstance()->getState() == TutorialSystem::openWarmer;
    view->setSelectionLimit(onlyLook ? 0 : boxes_->getMissingCount());
    view->disableTrash(onlyLook);
    view->show();
}

void WarmerCorner::onWarmerPizzasSelected(const std::map<int, bool>& selected) {
    const std::vector<RefPtr<Pizza>> pizzas = chosen(selected);
    toServe_.assign(pizzas.begin(), pizzas.end());
    // The queue belongs to this order; serveNext() drops it when the number has changed.
    servedOrder_ = kitchen_->order.number;
    if (!toServe_.empty()) warmer_->schedule("serve", 0, [this](float) { serveNext(); });
}

void WarmerCorner::serveNext() {
    // Queued pizzas are still on their shelves, so clearing the queue is enough and nothing has to
    // be brought back.
    if (servedOrder_ != kitchen_->order.number || boxes_->getMissingCount() == 0) toServe_.clear();
    if (toServe_.empty()) {
        warmer_->unschedule("serve");
        return;
    }
    // The pizza stays in the queue, and the next scheduled call tries again.
    if (!boxes_->isBoxWaiting()) return;
    const RefPtr<Pizza> pizza = toServe_.front();
    toServe_.pop_front();
    // The shelf is looked up now, since the warmer's contents can have changed after the choice. A
    // pizza that is gone is skipped.
    if (const int shelf = shelfOf(pizza); shelf >= 0) serve(pizza, shelf);
}

void WarmerCorner::serve(Pizza* pizza, int shelf) {
    // Taken before the shelf is cleared and the parent removed, as both may let go of the pizza.
    // The callback below holds it too.
    const RefPtr<Pizza> kept = pizza;
    warmer_->clearSelectedPizzas({{shelf, true}});
    pizza->removeFromParent();
    pizza->stopAll();
    pizza->setPosition(place());
    pizza->setScale(1);
    pizza->setOpacity(0);
    kitchen_->room->add(pizza, 2);
    boxes_->flyIntoBox(pizza, sequence({fadeIn(0.15f), easeInOut(Curve::sine, moveTo(0.5f, boxes_->place()))}),
                       [this, kept, shelf] {
                           // If the pizza can't be delivered it returns to its old shelf, the one
                           // that store() keeps free, and the sprite flies back and fades out.
                           warmer_->returnPizza(kept, shelf);
                           kept->run(sequence({slideTo(place()), fadeOut(0.15f), removeSelf()}));
                       });
}

// --- Out, to the courier

std::vector<RefPtr<Pizza>> WarmerCorner::bakedForCourier() const {
    const DeliveryItem* delivery = DeliveryManager::getInstance()->getCurrentDelivery();
    std::vector<RefPtr<Pizza>> pizzas;
    if (delivery)
        std::ranges::copy_if(kitchen_->pizzas, std::back_inserter(pizzas), [delivery](const RefPtr<Pizza>& pizza) {
            const bool baked =
                pizza->getState() == Pizza::State::outOfOven || pizza->getState() == Pizza::State::onCuttingTable;
            const std::string title = GameManager::getInstance()->getRecipeByOrder(pizza->getOrderString()).title;
            return baked && std::ranges::find(delivery->pizzas, title) != delivery->pizzas.end();
        });
    return pizzas;
}

// Baked pizzas in the kitchen count as well, because onDorereDeliveryTime() moves them into the
// warmer first.
bool WarmerCorner::hasForCourier() const {
    return warmer_ && !(warmer_->isEmpty() && bakedForCourier().empty());
}

void WarmerCorner::onDorereDeliveryTime() {
    // Nothing queued may fly to the customer while the courier's pizzas are being chosen.
    toServe_.clear();
    if (warmer_)
        for (const RefPtr<Pizza>& pizza : bakedForCourier())
            if (warmer_->storePizza(pizza, PizzaWarmer::shelves, 0)) kitchen_->forget(pizza);
    WarmerInventoryView* view =
        warmer_ ? WarmerInventoryView::create(
                      warmer_, true,
                      [this, room = RefPtr<Node>(kitchen_->room)](const std::map<int, bool>& selected) {
                          onDorerePizzasSelected(selected);
                      })
                : nullptr;
    // Without a warmer the courier gets nothing, but the day goes on.
    if (!view)
        onDorerePizzasSelected({});
    else
        view->show();
}

std::vector<PizzaDefinition> WarmerCorner::courierOrder() const {
    // The tutorial's courier asks for one pepperoni pizza, whatever the delivery manager holds.
    if (TutorialSystem::getInstance()->getState() == TutorialSystem::pickPizzas)
        return pizzasOf({I18N::_x("Pepperoni", "Pizza's title for Pepperoni Pizza for HowTo dialog")});
    const DeliveryItem* order = DeliveryManager::getInstance()->getWaitingDelivery();
    return order ? pizzasOf(order->pizzas) : std::vector<PizzaDefinition>();
}

void WarmerCorner::onDorerePizzasSelected(const std::map<int, bool>& selected) {
    // Read first: the tutorial's flag and the completed order, both set below, could change the
    // answer.
    const std::vector<PizzaDefinition> ordered = courierOrder();
    if (TutorialSystem::getInstance()->getState() == TutorialSystem::pickPizzas)
        PlayerProfile::getInstance()->setDoRereHasSeenTutorial(true);
    // Must precede the clearing, which takes the marked pizzas from their shelves; the references
    // keep them alive for the rating.
    const std::vector<RefPtr<Pizza>> made = chosen(selected);
    if (warmer_) warmer_->clearSelectedPizzas(selected);
    DeliveryManager::getInstance()->completeCurrentOrder();
    boxes_->removeBoxes();
    // Rates even when no pizza was chosen: the courier leaves only after the rating.
    if (ratePizzas_) ratePizzas_(ordered, made, false);
    kitchen_->host->setTimeRunning(true);
}
