// Pizzas put into words and numbers, and drawn again from them.
#include <cmath>

#include "Content/GameManager.h"
#include "Content/OrderText.h"
#include "Pizza/PatternStorage.h"
#include "Pizza/Pizza.h"

using namespace engine;

namespace {

constexpr float fullScale = 127;

std::int8_t packed(float coordinate, float radius) {
    return std::int8_t(std::clamp(fullScale * coordinate / radius, -fullScale, fullScale));
}

int fullTurn(int degrees) {
    return (degrees % 360 + 360) % 360;
}

// Toppings on either side of a line through the centre; one that lies mostly on one side counts for that side alone.
struct Sides {
    std::vector<Topping> first, second;
    int separated = 0;
};

Sides sidesOf(const MadePizza& pizza, float rotation) {
    const float line = std::fmod(rotation + 360, 360.0f);
    Sides sides;
    for (int i = 0; i <= toInt(Topping::EGGPLANT); ++i) {
        const auto& pieces = pizza.of(Topping(i));
        if (pieces.empty()) continue;
        int first = 0, second = 0;
        for (const Vec2 piece : pieces) {
            const float angle = std::fmod(std::atan2(piece.y, piece.x) * -57.29578f + 360, 360.0f);
            ++(std::fmod(angle - line + 360, 360.0f) <= 180 ? second : first);
        }
        const float share = float(std::min(first, second)) / float(std::max(first, second));
        const bool oneSided = share < 0.5f;
        if (!oneSided || second < first) sides.first.push_back(Topping(i));
        if (!oneSided || second >= first) sides.second.push_back(Topping(i));
        sides.separated += oneSided;
    }
    return sides;
}

std::string joinCodes(const std::vector<Topping>& toppings) {
    std::string text;
    for (const Topping topping : toppings) {
        const std::string code = GameManager::getInstance()->getCodeFromTopping(topping);
        if (!code.empty()) text += (text.empty() ? "" : ",") + code;
    }
    return text;
}

}  // namespace

MadePizza Pizza::facts() const {
    MadePizza pizza;
    for (const auto& [topping, sprites] : pieces_)
        for (const auto& sprite : sprites) pizza.of(topping).push_back(sprite->position());
    pizza.radius = radius_;
    pizza.bakeStage = bakeStage_;
    pizza.wheat = wheat_;
    for (const auto& cut : cuts_) pizza.cuts.push_back({cut->rotation(), cut->name() == "tmpCut"});
    return pizza;
}

Pizza::PizzaProfile Pizza::getProfile() const {
    PizzaProfile profile;
    profile.wheat = wheat_;
    for (const auto& cut : cuts_) profile.cutAngles.push_back(std::uint8_t(fullTurn(int(cut->rotation())) / 2));
    for (const auto& [topping, sprites] : pieces_)
        for (const auto& sprite : sprites)
            profile.toppingPositions[topping].emplace_back(packed(sprite->position().x, radius_),
                                                           packed(sprite->position().y, radius_));
    return profile;
}

Pizza* Pizza::create(const PizzaProfile& profile) {
    return make<Pizza>(profile);
}

bool Pizza::init(const PizzaProfile& profile) {
    if (!Sprite::init()) return false;
    buildDough(profile.wheat, true);
    // Pieces that hang over the edge are drawn in.
    int farthest = 0;
    for (const auto& [topping, positions] : profile.toppingPositions)
        for (const auto& [x, y] : positions) farthest = std::max({farthest, std::abs(int(x)), std::abs(int(y))});
    const float shrink = std::max(1.0f, float(farthest) / fullScale / 0.95f);
    for (const auto& [topping, positions] : profile.toppingPositions)
        for (const auto& [x, y] : positions) placeTopping(Vec2(x, y) * (radius_ / fullScale / shrink), topping, false);
    for (const std::uint8_t angle : profile.cutAngles) placeCut(float(-2 * int(angle)), false, false);
    setState(State::boxed);
    return true;
}

std::string Pizza::getOrderString() {
    addReferenceCut();
    const MadePizza pizza = facts();
    Sides best = sidesOf(pizza, pizza.cuts.front().rotation);
    for (const MadePizza::Cut& cut : pizza.cuts) {
        Sides sides = sidesOf(pizza, cut.rotation);
        if (sides.separated > best.separated) best = std::move(sides);
    }
    std::string text = "[" + joinCodes(best.first);
    if (wheat_) text += best.first.empty() ? "wt" : ",wt";
    if (best.separated > 0) text += "|" + joinCodes(best.second);
    const int slices = 2 * int(pizza.cuts.size());
    if (slices != PizzaDefinition::usualCuts) text += "," + std::to_string(slices);
    return text + "]";
}

Pizza* Pizza::createWithOrder(const std::string& order) {
    auto* pizza = new Pizza;
    Pool::add(pizza);
    return pizza->initWithOrder(order) ? pizza : nullptr;
}

bool Pizza::initWithOrder(const std::string& order) {
    if (!Sprite::init()) return false;
    const std::vector<PizzaDefinition> pizzas = expandOrder(parseOrderText(order), {});
    if (pizzas.empty()) return false;
    buildDough(pizzas.front().wheatDough, true);
    placeAlongOrder(pizzas.front());
    setState(State::boxed);
    return true;
}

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
    for (const int angle : evenCuts(pizza.cuts)) placeCut(float(angle), false, false);
}
