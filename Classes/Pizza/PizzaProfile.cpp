// Pizzas put into words and numbers, and drawn again from them.
#include <cmath>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Pizza/PatternStorage.h"
#include "Pizza/Pizza.h"

using namespace engine;

namespace {

constexpr float fullScale = 127;

// Cuts off fractions: with radius 200, a coordinate of 50 is 31.75 and becomes 31. The limits hold
// pieces beyond the edge at 127 or -127, where the cast can't overflow.
std::int8_t packed(float coordinate, float radius) {
    return std::int8_t(std::clamp(fullScale * coordinate / radius, -fullScale, fullScale));
}

// The remainder of a negative number is negative or zero in C++, hence the second step: -90 gives
// 270.
int fullTurn(int degrees) {
    return (degrees % 360 + 360) % 360;
}

}  // namespace

Pizza::PizzaProfile Pizza::getProfile() const {
    PizzaProfile profile;
    profile.wheat = made_.wheat;
    // Halving makes a full turn fit into a byte: 359 becomes 179. Odd degrees lose one, so 45 is
    // stored as 22 and stands for 44.
    for (const MadePizza::Cut& cut : made_.cuts)
        profile.cutAngles.push_back(std::uint8_t(fullTurn(int(cut.rotation)) / 2));
    for (const auto& [topping, pieces] : made_.pieces)
        for (const Vec2 piece : pieces)
            profile.toppingPositions[topping].emplace_back(packed(piece.x, made_.radius),
                                                           packed(piece.y, made_.radius));
    return profile;
}

Pizza* Pizza::create(const PizzaProfile& profile) {
    return make<Pizza>(profile);
}

bool Pizza::init(const PizzaProfile& profile) {
    if (!Sprite::init()) return false;
    buildDough(profile.wheat, true);
    // If pieces hang over the edge, all move towards the middle.
    int farthest = 0;
    for (const auto& [topping, positions] : profile.toppingPositions)
        for (const auto& [x, y] : positions) farthest = std::max({farthest, std::abs(int(x)), std::abs(int(y))});
    // 127 gives 127 / 127 / 0.95 = 1.053, which brings that piece back to 0.95 of the radius. 120
    // gives 0.995, which is raised to 1, so nothing moves.
    const float shrink = std::max(1.0f, float(farthest) / fullScale / 0.95f);
    for (const auto& [topping, positions] : profile.toppingPositions)
        for (const auto& [x, y] : positions)
            placeTopping(Vec2(x, y) * (made_.radius / fullScale / shrink), topping, false);
    for (const std::uint8_t angle : profile.cutAngles) placeCut(float(-2 * int(angle)), false, false);
    setState(State::boxed);
    return true;
}

Pizza* Pizza::createWithOrder(const std::string& order) {
    auto* pizza = new Pizza;
    // The pool takes the pizza before it is initialised, so a failed order needs no clean-up here.
    Pool::add(pizza);
    return pizza->initWithOrder(order) ? pizza : nullptr;
}

// Uses the first pizza of the order and ignores the others. An order without pizzas fails, and
// createWithOrder then returns null.
bool Pizza::initWithOrder(const std::string& order) {
    if (!Sprite::init()) return false;
    const std::vector<PizzaDefinition> pizzas = expandOrder(parseOrderText(order), {});
    if (pizzas.empty()) return false;
    buildDough(pizzas.front().wheatDough, true);
    placeAlongOrder(pizzas.front());
    setState(State::boxed);
    return true;
}

// The first list goes on the right half, the second on the left. Patterns are followed on whole
// pizzas only. Nothing is animated, so the toppings are in place when this returns.
void Pizza::placeAlongOrder(const PizzaDefinition& pizza) {
    if (pizza.isHalfAndHalf()) {
        for (const Topping topping : pizza.toppings) autoPlace(topping, rightHalf, false);
        for (const Topping topping : pizza.secondHalfToppings) autoPlace(topping, leftHalf, false);
    } else {
        for (const Topping topping : pizza.toppings) {
            const std::string code = GameManager::getInstance()->getCodeFromTopping(topping);
            if (isRealTopping(topping) && PatternStorage::hasPattern(pizza.patternLabel, code))
                applyPattern(topping, PatternStorage::getPattern(pizza.patternLabel, code));
            else
                autoPlace(topping, wholePizza, false);
        }
    }
    for (const int angle : evenCuts(pizza.slices)) placeCut(float(angle), false, false);
}
