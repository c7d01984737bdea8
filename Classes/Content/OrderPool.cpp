#include "Content/OrderPool.h"

#include <algorithm>

#include "Engine/System/Log.h"
#include "Engine/System/Random.h"

using engine::Log;

namespace {

constexpr char logTag[] = "Orders";
// The first customers of the game, by their rows in the table.
constexpr int firstDayRows[] = {11, 8, 10, 6, 9, 5};

bool has(const std::vector<Topping>& toppings, Topping topping) {
    return std::find(toppings.begin(), toppings.end(), topping) != toppings.end();
}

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
    int averageWeight() const { return int(float(total_) / float(orders_.size())); }

    void takeRow(int row, std::vector<PizzaOrder>& pool) {
        const auto found = std::find_if(orders_.begin(), orders_.end(),
                                        [row](const PizzaOrder& order) { return order.rowNumber == row; });
        if (found == orders_.end()) return;
        pool.push_back(std::move(*found));
        orders_.erase(found);
    }

    // Draws all that is left, one after another. Intervals stay as they are: a gap falls to its neighbour.
    void drawInto(std::vector<PizzaOrder>& pool) {
        pool.reserve(pool.size() + orders_.size());
        while (!orders_.empty()) {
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
        if (pizza.isHalfAndHalf() && day < 4) return false;
        anyHalf |= pizza.isHalfAndHalf();
        int sauce = 0, cheese = 0;
        for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
            for (const Topping topping : *half) {
                if (!available(topping)) return false;
                sauce += topping == Topping::SAUCE;
                cheese += topping == Topping::CHEESE;
            }
        // Beginners learn the usual pizza first, then the one with two halves.
        const int wanted = day == 4 ? 2 : day < 2 ? 1 : 0;
        if (sauce < wanted || cheese < wanted) return false;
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
    return isNew ? std::max(own, newToppingFactor) : own;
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
        std::shuffle(others.begin(), others.end(), engine::Random());
        const int weight = list.averageWeight();
        others.resize(std::min(others.size(), list.size()));
        for (PizzaOrder& order : others) {
            order.baseWeight = weight;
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
        if (kind >= 1 && written.kind != kind) continue;
        PizzaOrder order = written;
        expand(order.pizzas);
        if (!order.pizzas.empty()) list.add(std::move(order), float(written.baseWeight));
    }
    std::vector<PizzaOrder> pool;
    list.drawInto(pool);
    return pool;
}

void putToldOrdersLast(std::vector<PizzaOrder>& pool, const std::function<std::size_t(const PizzaOrder&)>& lastTold,
                       const std::function<bool(const PizzaOrder&)>& isAskedFor) {
    struct Told {
        std::size_t when;
        PizzaOrder order;
    };
    const auto before = [](const Told& one, const Told& other) { return one.when < other.when; };
    std::vector<Told> others, askedFor;
    std::vector<bool> places;  // of what is asked for
    for (PizzaOrder& order : pool) {
        places.push_back(isAskedFor(order));
        const std::size_t when = lastTold(order);
        (places.back() ? askedFor : others).push_back({when, std::move(order)});
    }
    std::stable_sort(askedFor.begin(), askedFor.end(), before);
    std::stable_sort(others.begin(), others.end(), before);
    auto next = askedFor.begin(), other = others.begin();
    for (std::size_t i = 0; i < pool.size(); ++i) pool[i] = std::move((places[i] ? next : other)++->order);
}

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
