// What today's customers want.
#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/OrderPool.h"
#include "Content/OrderText.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"

namespace {

// Builds the pool of orders for a day and hands them out one at a time. buildDialogsPool or its
// castle variant shuffles the orders, filters them by rules and puts those already told last.
// getStandardDialog then walks round the pool, skips what can't be served, marks the order as told
// in the profile and adds a random wish. A pool has to be built before orders are drawn, since an
// empty one yields PizzaOrder::EMPTY.
constexpr Topping meats[] = {Topping::BACON, Topping::HAM, Topping::SAUSAGE, Topping::PEPPERONI};
constexpr std::uint8_t sliceChoices[] = {0, 2, 4, 8};
constexpr int daysOfNovelty = 4;
constexpr float conventionFactor = 10;
constexpr int fruitsOfAPizza = 18;

std::size_t lastTold(const PizzaOrder& order) {
    return PlayerProfile::getInstance()->getJokeTold(jokeOf(order));
}

struct Wish {
    std::uint8_t slices = PizzaDefinition::usualSlices;
    bool wellDone = false;
};

std::uint8_t drawSlices() {
    return sliceChoices[engine::randomBelow(std::size(sliceChoices))];
}
bool chance(std::uint32_t percent) {
    // A percentage of 30 succeeds for the draws 0 to 29.
    return engine::randomBelow(100) < percent;
}

// Now and then a customer wants a different number of slices, a second bake, or even both.
Wish drawWish(int day) {
    Wish wish;
    const bool hasWish = chance(30);
    if (day < 2 || !hasWish) return wish;
    // Half of the wishes concern slices, the other half a second bake, which needs day 3. On day 2
    // about 15 customers in 100 thus have a wish, and from day 3 on about 30.
    if (chance(50)) {
        wish.slices = drawSlices();
        wish.wellDone = chance(10) && day >= 3;
    } else if (day >= 3) {
        wish.wellDone = true;
        if (chance(10)) wish.slices = drawSlices();
    }
    return wish;
}

}  // namespace

void GameManager::buildDialogsPool(int day) {
    poolPosition_ = 0;
    shuffleDialog();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    std::map<Topping, bool> available;  // remembers what is asked thousands of times
    PoolRules rules;
    rules.day = day;
    rules.isFirstOfGame = profile->getCurrentDay() == 1;
    // The lambda refers to the local map, so the rules must not be kept beyond this call. Copies
    // of the function share the same map.
    rules.available = [this, &available](Topping topping) {
        const auto known = available.find(topping);
        if (known != available.end()) return known->second;
        return available.emplace(topping, toppingAvailable(topping)).first->second;
    };
    const int progress = profile->getChapter3Progress();
    rules.chapterFactor = progress >= chapter3::shrimpOnMenu && progress < chapter3::over ? conventionFactor : 1.1f;
    const Topping last = Topping(profile->getLastToppingUnlocked());
    // A topping unlocked on day 10 counts as new on days 10 to 13.
    const bool isNew = profile->getCurrentDay() - profile->getLastToppingUnlockedDay() < daysOfNovelty;
    if (isNew && isPiece(last)) rules.newTopping = last;
    rules.festivalToppings = getFestivalToppings(day);
    // All or nothing: if one festival topping is missing, the day's orders are drawn without any
    // of them.
    if (!std::all_of(rules.festivalToppings.begin(), rules.festivalToppings.end(), rules.available))
        rules.festivalToppings.clear();
    rules.halfAndHalfDay = getFestival(day) == Festival::HALFHALF;
    // On three of four such days only half-and-half orders are let in.
    rules.halfAndHalfOnly = rules.halfAndHalfDay && engine::randomBelow(4) != 0;

    const ExpandOrder expand = [](std::vector<PizzaDefinition>& pizzas) { pizzas = expandOrder(pizzas, {}); };
    dialogsPool_ = buildOrderPool(orders_, rules, expand);
    // Better an everyday order on a festival than a shop without customers.
    if (dialogsPool_.empty() && rules.isFestival()) {
        rules.festivalToppings.clear();
        rules.halfAndHalfDay = rules.halfAndHalfOnly = false;
        dialogsPool_ = buildOrderPool(orders_, rules, expand);
    }
    if (rules.isFirstOfGame) return;  // the first customers come in a set sequence
    putToldOrdersLast(dialogsPool_, rules, lastTold);
}

// No day, festival or novelty rules apply here; `kind` and the given toppings shape the pool.
void GameManager::buildDialogsPoolChapterRelated(int kind, std::set<Topping> toppings) {
    poolPosition_ = 0;
    shuffleDialog();
    dialogsPool_ = buildCastlePool(
        orders_, kind, [&toppings](std::vector<PizzaDefinition>& pizzas) { pizzas = expandOrder(pizzas, toppings); });
    putToldOrdersLast(dialogsPool_, {}, lastTold);
}

PizzaOrder GameManager::getStandardDialog(int day, bool noMeat) {
    // Goes round the pool once at most, so it ends even if no order qualifies.
    for (std::size_t tries = 0; tries < dialogsPool_.size(); ++tries) {
        // The position moves before it is read: with three orders a new pool is visited at 1, 2,
        // 0.
        poolPosition_ = (poolPosition_ + 1) % int(dialogsPool_.size());
        const PizzaOrder& next = dialogsPool_[std::size_t(poolPosition_)];
        const bool hasMeat = std::any_of(std::begin(meats), std::end(meats),
                                         [&next](Topping meat) { return orderHasTopping(next, meat); });
        if (noMeat && hasMeat) continue;
        // One eggplant makes the topping available, but an order is only taken with enough for a
        // whole pizza.
        if (orderHasTopping(next, Topping::EGGPLANT) && getToppingAmount(Topping::EGGPLANT) < fruitsOfAPizza) continue;

        // The wish is written into a copy, so the order in the pool stays as it was.
        PizzaOrder order = next;
        PlayerProfile::getInstance()->setJokeTold(jokeOf(order));
        Wish wish = drawWish(day);
        const bool anyHalf = std::any_of(order.pizzas.begin(), order.pizzas.end(),
                                         [](const PizzaDefinition& pizza) { return pizza.isHalfAndHalf(); });
        // A half-and-half pizza needs at least one cut: a wish for 0 slices becomes 2, while 4
        // stays 4.
        if (anyHalf) wish.slices = std::max<std::uint8_t>(wish.slices, 2);
        for (PizzaDefinition& pizza : order.pizzas) {
            pizza.slices = wish.slices;
            // Or-ing keeps a second bake that the order itself asks for.
            pizza.wellDone |= wish.wellDone;
        }
        return order;
    }
    return PizzaOrder::EMPTY;
}

PizzaOrder GameManager::fastSelectOrder(std::vector<PizzaOrder>& list, int low, int high, int value, int& index) {
    const PizzaOrder* found = findByWeight(list, low, high, value, index);
    return found ? *found : PizzaOrder::EMPTY;
}

bool GameManager::isOrderHasTopping(PizzaOrder& order, Topping topping) {
    return orderHasTopping(order, topping);
}
