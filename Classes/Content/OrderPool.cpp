/*
 * Turns the table of written orders into the row of orders for a day. buildOrderPool expands a
 * copy of each order, filters it by PoolRules and draws the rest at random by weight through
 * WeightedList; buildCastlePool does the same with only a filter by kind. putToldOrdersLast
 * rearranges a finished pool so that jokes told long ago come first. The draw depends on
 * findByWeight, which needs the weight intervals in ascending order.
 */
#include "Content/OrderPool.h"

#include <algorithm>
#include <deque>
#include <utility>

#include "Engine/System/Log.h"
#include "Engine/System/Random.h"

using engine::Log;

namespace {

constexpr char logTag[] = "Orders";
// The game's first orders, by row in the order table. The day begins with the second of them.
constexpr int firstDayRows[] = {11, 8, 10, 6, 9, 5};

bool has(const std::vector<Topping>& toppings, Topping topping) {
    return std::find(toppings.begin(), toppings.end(), topping) != toppings.end();
}

// Gives each order an interval of numbers, both ends included: weights 10 and 5 get 0 to 9 and 10
// to 14. Orders are only appended or erased, so the intervals stay sorted for the binary search.
class WeightedList {
public:
    void add(PizzaOrder order, float weight) {
        order.weightStart = total_;
        total_ = int(float(total_) + weight);
        order.weightEnd = total_ - 1;
        orders_.push_back(std::move(order));
    }
    bool empty() const { return orders_.empty(); }
    std::size_t size() const { return orders_.size(); }
    // Needs a list that isn't empty, as it divides by the size.
    int averageWeight() const { return int(float(total_) / float(orders_.size())); }

    void takeRow(int row, std::vector<PizzaOrder>& pool) {
        const auto found = std::find_if(orders_.begin(), orders_.end(),
                                        [row](const PizzaOrder& order) { return order.rowNumber == row; });
        // The rules may have refused this row; then the fixed beginning just gets shorter.
        if (found == orders_.end()) return;
        pool.push_back(std::move(*found));
        orders_.erase(found);
    }

    // Moves all orders that are left into the pool, picked at random by weight. The interval of a picked order stays
    // empty: a number in it picks the neighbour.
    void drawInto(std::vector<PizzaOrder>& pool) {
        pool.reserve(pool.size() + orders_.size());
        while (!orders_.empty()) {
            // total_ isn't lowered as orders leave, so the other intervals stay valid. max keeps a
            // total of 0 from becoming a huge unsigned number.
            const int value = int(engine::randomBelow(std::uint32_t(std::max(total_ - 1, 0))));
            int index = 0;
            findByWeight(orders_, 0, int(orders_.size()) - 1, value, index);
            pool.push_back(std::move(orders_[std::size_t(index)]));
            orders_.erase(orders_.begin() + index);
        }
    }

private:
    std::vector<PizzaOrder> orders_;
    int total_ = 0;
};

}  // namespace

// Wheat dough is a flag of the pizza as well as a topping, so the topping lists alone don't show
// it.
bool orderHasTopping(const PizzaOrder& order, Topping topping) {
    return std::any_of(order.pizzas.begin(), order.pizzas.end(), [topping](const PizzaDefinition& pizza) {
        return has(pizza.toppings, topping) || has(pizza.secondHalfToppings, topping) ||
               (topping == Topping::WHEAT_DOUGH && pizza.wheatDough);
    });
}

bool PoolRules::accepts(const PizzaOrder& order, bool& coversFestival) const {
    coversFestival = false;
    if (order.pizzas.empty() || int(order.pizzas.size()) > pizzasPerOrder()) return false;
    bool anyHalf = false;
    for (const PizzaDefinition& pizza : order.pizzas) {
        if (pizza.wheatDough && !available(Topping::WHEAT_DOUGH)) return false;
        // Half-and-half pizzas first appear on day 4.
        if (pizza.isHalfAndHalf() && day < 4) return false;
        anyHalf |= pizza.isHalfAndHalf();
        int sauce = 0, cheese = 0;
        for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
            for (const Topping topping : *half) {
                if (!available(topping)) return false;
                sauce += topping == Topping::SAUCE;
                cheese += topping == Topping::CHEESE;
            }
        // Beginners learn step by step: on day 1 every pizza has sauce and cheese; on day 4 every pizza is
        // half-and-half, with both of them on each half.
        const int wanted = day == 4 ? 2 : day < 2 ? 1 : 0;
        if (sauce < wanted || cheese < wanted) return false;
        // One pizza must have all festival toppings, on either half. Without festival toppings
        // this is true for each pizza, so on a plain day no accepted order lands among the others.
        coversFestival |= std::all_of(festivalToppings.begin(), festivalToppings.end(), [&pizza](Topping topping) {
            return has(pizza.toppings, topping) || has(pizza.secondHalfToppings, topping) ||
                   (topping == Topping::WHEAT_DOUGH && pizza.wheatDough);
        });
    }
    if (halfAndHalfDay) coversFestival = anyHalf;
    return anyHalf || !halfAndHalfOnly;
}

float PoolRules::factor(const PizzaOrder& order) const {
    const float own = order.kind == 3 ? chapterFactor : 1;
    const bool isNew = newTopping != Topping::NONE && orderHasTopping(order, newTopping);
    // The larger factor counts, not the product: 2 and 3 give 3.
    return isNew ? std::max(own, newToppingFactor) : own;
}

bool PoolRules::isAskedFor(const PizzaOrder& order) const {
    bool coversFestival = false;
    // Without this check accepts would report each order as covering the festival on a plain day.
    if (isFestival()) accepts(order, coversFestival);
    return coversFestival || factor(order) >= newToppingFactor;
}

bool PoolRules::isFeast(const PizzaOrder& order) const {
    constexpr int many = 5;
    const auto isWork = [](const PizzaDefinition& pizza) {
        const auto pieces = std::ranges::count_if(pizza.toppings, [](Topping topping) { return !isSpread(topping); });
        return !pizza.isHalfAndHalf() && pieces >= many;
    };
    // If the festival itself wants five or more toppings, big pizzas are the rule and none counts
    // as a feast.
    return int(festivalToppings.size()) < many && std::ranges::any_of(order.pizzas, isWork);
}

std::vector<PizzaOrder> buildOrderPool(const std::vector<PizzaOrder>& orders, const PoolRules& rules,
                                       const ExpandOrder& expand) {
    WeightedList list;
    std::vector<PizzaOrder> others;
    for (const PizzaOrder& written : orders) {
        PizzaOrder order = written;
        expand(order.pizzas);
        bool coversFestival = false;
        if (!rules.accepts(order, coversFestival)) continue;
        if (coversFestival)
            list.add(std::move(order), float(written.baseWeight) * rules.factor(written));
        else
            others.push_back(std::move(order));
    }
    // On a festival at most every second customer wants something else.
    if (!list.empty()) {
        // Shuffled before the cut, so chance decides which orders stay: with 6 festival orders and
        // 20 others, 6 random ones remain.
        std::shuffle(others.begin(), others.end(), engine::Random());
        const int weight = list.averageWeight();
        others.resize(std::min(others.size(), list.size()));
        for (PizzaOrder& order : others) {
            order.baseWeight = weight;
            // Computed before the order is moved into the list.
            const float factor = rules.factor(order);
            list.add(std::move(order), float(weight) * factor);
        }
    }
    std::vector<PizzaOrder> pool;
    if (rules.isFirstOfGame)
        for (const int row : firstDayRows) list.takeRow(row, pool);
    list.drawInto(pool);
    return pool;
}

std::vector<PizzaOrder> buildCastlePool(const std::vector<PizzaOrder>& orders, int kind, const ExpandOrder& expand) {
    WeightedList list;
    for (const PizzaOrder& written : orders) {
        // A kind below 1 lets all kinds through.
        if (kind >= 1 && written.kind != kind) continue;
        PizzaOrder order = written;
        expand(order.pizzas);
        if (!order.pizzas.empty()) list.add(std::move(order), float(written.baseWeight));
    }
    std::vector<PizzaOrder> pool;
    list.drawInto(pool);
    return pool;
}

void putToldOrdersLast(std::vector<PizzaOrder>& pool, const PoolRules& rules,
                       const std::function<std::size_t(const PizzaOrder&)>& lastTold) {
    struct Told {
        std::size_t when;
        PizzaOrder order;
    };
    std::deque<Told> others, askedFor, furtherFeasts;
    std::vector<bool> places;  // true: the day asks for the order at this place of the pool
    bool hasFeast = false;
    for (PizzaOrder& order : pool) {
        places.push_back(rules.isAskedFor(order));
        // exchange returns the old value, so the first feast of the pool queues normally and each
        // later one waits. The && keeps other orders from setting the flag.
        const bool waits = rules.isFeast(order) && std::exchange(hasFeast, true);
        const std::size_t when = lastTold(order);
        (waits ? furtherFeasts : places.back() ? askedFor : others).push_back({when, std::move(order)});
    }
    // A stable sort keeps the drawn order among jokes with the same number.
    for (auto* list : {&askedFor, &others, &furtherFeasts}) std::ranges::stable_sort(*list, {}, &Told::when);
    for (std::size_t i = 0; i < pool.size(); ++i) {
        std::deque<Told>& own = places[i] ? askedFor : others;
        std::deque<Told>& foreign = places[i] ? others : askedFor;
        // The three queues together hold as many orders as the pool, so the chosen one always has
        // a front.
        std::deque<Told>& list = !own.empty() ? own : !foreign.empty() ? foreign : furtherFeasts;
        pool[i] = std::move(list.front().order);
        list.pop_front();
    }
    // If the pool's last joke was told lately, it moves to the front: the day begins with the second order and ends
    // with the first.
    if (!pool.empty() && lastTold(pool.back()) > 0) std::rotate(pool.begin(), pool.end() - 1, pool.end());
}

// Both bounds are included. If no interval contains the value, the search ends at a neighbour:
// with 0 to 9 and 15 to 19 left, 12 moves low to 1 and picks the second. The returned pointer
// leads into the list and is lost once that order is erased.
const PizzaOrder* findByWeight(const std::vector<PizzaOrder>& list, int low, int high, int value, int& index) {
    Log::debug(logTag, "Passed array size: %zu", list.size());
    index = -1;
    if (list.empty()) return nullptr;
    int steps = 0;
    while (low < high) {
        ++steps;
        const int middle = (low + high) / 2;
        const PizzaOrder& order = list[std::size_t(middle)];
        if (value >= order.weightStart && value <= order.weightEnd) {
            Log::debug(logTag, "Value was found by %d steps", steps);
            index = middle;
            return &order;
        }
        if (value < order.weightStart)
            high = middle;
        else
            low = middle + 1;
    }
    Log::debug(logTag, "Value wasn't found by %d steps", steps);
    index = high;
    return &list[std::size_t(high)];
}

// The key depends on the table row alone, so row 11 is "o11" however its pizzas were expanded.
std::string jokeOf(const PizzaOrder& order) {
    return "o" + std::to_string(order.rowNumber);
}
