#include "Kitchen/TodaysPizzas.h"
#include "Kitchen/Kitchen.h"

using namespace engine;
void TodaysPizzas::add(const std::vector<Pizza::PizzaProfile>&) {}
const Pizza::PizzaProfile* TodaysPizzas::getLastPizzaProfile() const {
    return nullptr;
}
Pizza::PizzaProfile* TodaysPizzas::getRandomPizzaProfile() {
    return nullptr;
}
void TodaysPizzas::forceCurrentPizzaReview(int, const std::string&, const std::string&, int) {}
void TodaysPizzas::endDay() {}
