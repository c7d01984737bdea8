/*
 * Plans the day's delivery orders and moves them through their states. An order goes from offered
 * to accepted, due and done; while one is under way the others are unavailable, and completing it
 * offers them again. `current_` holds the id of the order under way, or -1. `setupSystem()` comes
 * first each day, then `update()` drives everything by the share of the day that has passed, and
 * listeners hear of acceptance, reminder and pickup.
 */
#include "Content/DeliveryManager.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameEvents.h"

using State = DeliveryItem::State;

namespace {

constexpr int firstSeconds = 60;       // no courier comes in the first seconds of the day
constexpr int lastSeconds = 60;        // ... nor in the last ones
constexpr int basePrice = 500;         // cents for the delivery itself; the pizzas' prices are added
constexpr int toppingsOfAnOrder = 12;  // an order with this many toppings gets no further pizza

struct Recipe {
    std::string title;
    int price, toppings;
};

// The recipes whose pizzas have something on them. Sauce and cheese count as toppings here.
std::vector<Recipe> readRecipes(const std::vector<RecipeDescription>& descriptions) {
    std::vector<Recipe> recipes;
    for (const RecipeDescription& description : descriptions) {
        // Only the first pizza of a description counts. Its second half's toppings are added to
        // the first's, so a halved pizza weighs as much as both halves together.
        const std::vector<PizzaDefinition> pizzas = parseOrderText(description.order);
        if (pizzas.empty()) continue;
        const PizzaDefinition& pizza = pizzas.front();
        const int toppings = int(pizza.toppings.size() + pizza.secondHalfToppings.size());
        if (toppings > 0)
            recipes.push_back({description.title, GameManager::getInstance()->getPriceForPizza(pizza), toppings});
    }
    return recipes;
}

// One to three pizzas in all; the same one may come more than once.
void choosePizzas(DeliveryItem& order, const std::vector<Recipe>& recipes) {
    // `recipes` must not be empty, since one is drawn by its size; `planDeliveries()` sees to
    // that.
    int wanted = int(engine::randomBelow(3)) + 1, toppingsLeft = toppingsOfAnOrder;
    while (wanted > 0 && toppingsLeft > 0) {
        const Recipe& recipe = recipes[engine::randomBelow(std::uint32_t(recipes.size()))];
        // The limit is checked before a pizza is added, so the last one may go beyond it. With 5
        // toppings each, 12 falls to 7, 2 and -3, and three pizzas fit; with 6 each, it falls to 6
        // and 0, and the order ends at two.
        for (int copies = int(engine::randomBelow(3)) + 1; copies > 0 && wanted > 0 && toppingsLeft > 0; --copies) {
            order.pizzas.push_back(recipe.title);
            order.price += recipe.price;
            toppingsLeft -= recipe.toppings;
            --wanted;
        }
    }
}

// Adds the recipes of these pizzas to the cookbook: an order only names them, and the player has to be able to look up
// what to bake.
void showInCookbook(const std::vector<std::string>& titles) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    for (const RecipeDescription& recipe : GameManager::getInstance()->getPizzaRecipes()) {
        // Skipping recipes that are already unlocked keeps the "new recipe" mark and the event for
        // real finds.
        if (std::ranges::find(titles, recipe.title) == titles.end() || profile->isRecipeUnlocked(recipe.key)) continue;
        profile->setRecipeUnlocked(recipe.key, 1);
        profile->setHasNewRecipe(true);
        engine::events.send(gameEvents::newRecipeFound);
    }
}

}  // namespace

std::vector<DeliveryItem> planDeliveries(int daySeconds, int dayHours, int count,
                                         const std::vector<RecipeDescription>& recipes) {
    std::vector<DeliveryItem> orders;
    const std::vector<Recipe> dishes = readRecipes(recipes);
    // Without dishes there is nothing to draw from, and the other checks keep the divisions below
    // from dividing by zero. The day then simply has no orders.
    if (dishes.empty() || count < 1 || daySeconds < 1 || dayHours < 1) return orders;
    // Example: 300 seconds, 10 hours and 3 orders give a step of (300 - 120) / 3 = 60 and an hour
    // of 30. Pickups are at 120, 180 and 240 seconds, the last one just 60 before the end.
    const int step = (daySeconds - firstSeconds - lastSeconds) / count, hour = daySeconds / dayHours;
    for (int id = 0; id < count; ++id) {
        const int pickup = firstSeconds + (id + 1) * step;
        DeliveryItem order;
        order.id = id;
        order.price = basePrice;
        // Times are stored as shares of the day, the unit that `update()` compares with: second
        // 120 of 300 becomes 0.4, and its reminder, an hour of 30 seconds earlier, 0.3.
        order.pickupTime = float(pickup) / float(daySeconds);
        order.reminderTime = float(pickup - hour) / float(daySeconds);
        choosePizzas(order, dishes);
        orders.push_back(std::move(order));
    }
    return orders;
}

DeliveryManager* DeliveryManager::getInstance() {
    static DeliveryManager manager;
    return &manager;
}

void DeliveryManager::setupSystem(int daySeconds, int count) {
    GameManager* game = GameManager::getInstance();
    // Replaces all orders, so pointers that the getters returned before are no longer valid.
    orders_ = planDeliveries(daySeconds, game->getDayHours(), count, game->getPizzaRecipesAvailable());
    // Ids start at 0, so -1 matches no order.
    current_ = -1;
    game->deliveriesAppSeen = false;
}

void DeliveryManager::update(float dayShare) {
    for (DeliveryItem& order : orders_)
        if (order.state == State::offered && order.pickupTime < dayShare) order.state = State::unavailable;
    DeliveryItem* order = find(current_);
    if (!order || order->state != State::accepted) return;
    // Copied, so the listeners get a plain number and not a pointer into `orders_`.
    const int id = order->id;
    // Pickup is checked before the reminder: if one update jumps past both times, only the pickup
    // is announced. The state changes before the listeners are told, so `getWaitingDelivery()`
    // already returns the order to them.
    if (order->pickupTime < dayShare) {
        order->state = State::due;
        DeliveryEventListener::listeners.tell([id](DeliveryEventListener& listener) { listener.onDeliveryTime(id); });
    } else if (order->reminderPending && order->reminderTime < dayShare) {
        // Cleared first, so that each order reminds only once.
        order->reminderPending = false;
        DeliveryEventListener::listeners.tell(
            [id](DeliveryEventListener& listener) { listener.onDeliveryReminder(id); });
    }
}

void DeliveryManager::setOrderActive(int id) {
    DeliveryItem* accepted = find(id);
    if (!accepted) return;
    // Has to come before the loop below, which withdraws whatever is still offered and would take
    // this order too.
    accepted->state = State::accepted;
    current_ = id;
    for (DeliveryItem& order : orders_)
        if (order.state == State::offered) order.state = State::unavailable;
    showInCookbook(accepted->pizzas);
    DeliveryEventListener::listeners.tell([id](DeliveryEventListener& listener) { listener.onDeliveryAccepted(id); });
}

void DeliveryManager::completeCurrentOrder() {
    DeliveryItem* order = find(current_);
    // An order that is accepted but not yet due can't be completed; the call then changes nothing.
    if (!order || order->state != State::due) return;
    order->state = State::done;
    current_ = -1;
    // Offers the unavailable orders again. The next update() withdraws those whose time has passed.
    for (DeliveryItem& other : orders_)
        if (other.state == State::unavailable) other.state = State::offered;
    GameManager::getInstance()->deliveriesAppSeen = false;
}

DeliveryItem* DeliveryManager::find(int id) {
    const auto found =
        std::find_if(orders_.begin(), orders_.end(), [id](const DeliveryItem& order) { return order.id == id; });
    return found == orders_.end() ? nullptr : &*found;
}

const DeliveryItem* DeliveryManager::getCurrentDelivery() const {
    // The cast only lets the const getter share `find()`, which changes nothing; the caller gets a
    // const pointer.
    return const_cast<DeliveryManager*>(this)->find(current_);
}

const DeliveryItem* DeliveryManager::getWaitingDelivery() const {
    const DeliveryItem* order = getCurrentDelivery();
    return order && order->state == State::due ? order : nullptr;
}

std::vector<DeliveryItem> DeliveryManager::getDeliveryData() const {
    std::vector<DeliveryItem> sorted = orders_;
    // Sorts a copy by the sequence in which the states are declared. The sort is stable, so orders
    // in the same state stay in the sequence of their planning, and `orders_` itself isn't
    // touched.
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](const DeliveryItem& a, const DeliveryItem& b) { return a.state < b.state; });
    return sorted;
}
