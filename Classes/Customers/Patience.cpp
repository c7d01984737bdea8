#include "Customers/Patience.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float perTopping = 0.05f;  // time that each topping adds, as a share of the plain time
constexpr float forWellDone = 0.05f;
constexpr float firstQuestion = 0.08f;  // what "What?" costs, as a share of the plain time
constexpr float laterQuestion = 0.15f;

}  // namespace

Patience::Patience(const std::vector<PizzaDefinition>& order, float plainSeconds) {
    if (order.empty()) return;
    const auto count = float(order.size());
    std::size_t halves = 0;  // a topping that lies on both halves counts twice
    for (const PizzaDefinition& pizza : order)
        halves += pizza.toppings.size() + (pizza.isHalfAndHalf() ? pizza.secondHalfToppings : pizza.toppings).size();
    plainBudget_ = plainSeconds * (count + 1) / 2;
    budget_ = plainBudget_ * (1 + (order.back().wellDone ? forWellDone : 0) + perTopping * float(halves) / (2 * count));
}

void Patience::setUsed(float share) {
    used_ = grace_ + 1 + (share - 0.01f) * budget_;
}

void Patience::ask(bool again) {
    if (grace_ > 0) {
        used_ = std::floor(std::max(used_ - grace_, 0.0f));
        grace_ = 0;
    }
    used_ += (again ? laterQuestion : firstQuestion) * plainBudget_;
}

float Patience::left() const {
    if (budget_ <= 0) return 1;
    return std::clamp(1 - std::max(used_ - grace_, 0.0f) / budget_, 0.0f, 1.0f);
}
