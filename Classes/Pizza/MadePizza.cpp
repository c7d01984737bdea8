/*
 * Turns the plain facts of a made pizza into an order text, a kind for the achievements and the
 * places where pieces belong. For the text, sidesOf splits the toppings along a line, and
 * orderText tries the line of each cut and keeps the one that separates the most toppings. The
 * kind looks only at which toppings lie on the pizza, not at where. Nothing here changes the
 * pizza.
 */
#include "Pizza/MadePizza.h"

#include <algorithm>
#include <cmath>

#include "Content/PizzaDefinition.h"

using engine::Vec2;

namespace {

// Cuts from top to bottom: pieces on the left then fall in the first half and those on the right
// in the second.
constexpr float uprightCut = -90;

// Toppings on either side of a line through the centre; one that lies mostly on one side counts for that side alone.
struct Sides {
    std::vector<Topping> first, second;
    int separated = 0;
};

Sides sidesOf(const MadePizza& pizza, float rotation) {
    // Adding 360 before fmod brings negative angles into the range from 0 to 360, as fmod keeps
    // the sign.
    const float line = std::fmod(rotation + 360, 360.0f);
    Sides sides;
    for (const auto& [topping, pieces] : pizza.pieces) {
        if (pieces.empty()) continue;
        int first = 0, second = 0;
        for (const Vec2 piece : pieces) {
            // The negative factor turns atan2's counterclockwise radians into clockwise degrees,
            // like those of a cut.
            const float angle = std::fmod(std::atan2(piece.y, piece.x) * -57.29578f + 360, 360.0f);
            ++(std::fmod(angle - line + 360, 360.0f) <= 180 ? second : first);
        }
        // Skipping empty toppings above keeps the divisor at 1 or more. Pieces split 6 to 2 give
        // 0.33, so the topping belongs to the larger side; 4 to 2 gives 0.5 and it counts for
        // both.
        const float share = float(std::min(first, second)) / float(std::max(first, second));
        const bool oneSided = share < 0.5f;
        if (!oneSided || second < first) sides.first.push_back(topping);
        if (!oneSided || second >= first) sides.second.push_back(topping);
        sides.separated += oneSided;
    }
    return sides;
}

// Expects toppings that findTopping knows, because it reads the code straight from the entry.
std::string joinCodes(const std::vector<Topping>& toppings) {
    std::string text;
    for (const Topping topping : toppings) {
        const std::string code = findTopping(topping)->code;
        text += (text.empty() ? "" : ",") + code;
    }
    return text;
}

}  // namespace

const std::vector<Vec2>& MadePizza::of(Topping topping) const {
    // One shared empty list stands for a missing topping, so a const pizza can return a reference
    // without adding an entry.
    static const std::vector<Vec2> none;
    const auto found = pieces.find(topping);
    return found == pieces.end() ? none : found->second;
}

PizzaKind kindOf(const MadePizza& pizza) {
    int different = 0;
    Topping last = Topping::NONE;
    for (const ToppingEntry& entry : toppingTable) {
        if (!isPiece(entry.topping) || pizza.of(entry.topping).empty()) continue;
        ++different;
        last = entry.topping;
    }
    // A supreme pizza has all toppings of the first chapter, and no others.
    constexpr Topping supreme[] = {Topping::SAUCE,    Topping::CHEESE, Topping::PEPPERONI, Topping::SAUSAGE,
                                   Topping::MUSHROOM, Topping::OLIVE,  Topping::ONION,     Topping::BELL_PEPPER};
    const auto lies = [&pizza](Topping topping) { return !pizza.of(topping).empty(); };
    // Exactly six kinds of pieces, together with all eight listed toppings, leaves no room for
    // another one.
    if (different == 6 && std::all_of(std::begin(supreme), std::end(supreme), lies)) return PizzaKind::supreme;
    if (different == 1) return PizzaKind(toInt(last));
    if (different > 1) return PizzaKind::mixed;
    // Without pieces it takes both sauce and cheese to be a cheese pizza; either of them alone is
    // still blank.
    return lies(Topping::SAUCE) && lies(Topping::CHEESE) ? PizzaKind::cheese : PizzaKind::blank;
}

std::string orderText(const MadePizza& pizza) {
    Sides best = sidesOf(pizza, pizza.cuts.empty() ? uprightCut : pizza.cuts.front().rotation);
    for (const MadePizza::Cut& cut : pizza.cuts) {
        Sides sides = sidesOf(pizza, cut.rotation);
        // On a tie the earlier cut stays.
        if (sides.separated > best.separated) best = std::move(sides);
    }
    std::string text = "[" + joinCodes(best.first);
    if (pizza.wheat) text += best.first.empty() ? "wt" : ",wt";
    // When nothing is separated, both sides list the same toppings, so one is enough.
    if (best.separated > 0) text += "|" + joinCodes(best.second);
    // An uncut pizza is written with two slices, like one cut in half. PizzaRating's `uncut` tells them apart.
    const int slices = 2 * std::max(int(pizza.cuts.size()), 1);
    if (slices != PizzaDefinition::usualSlices) text += "," + std::to_string(slices);
    return text + "]";
}

std::vector<Vec2> standardToppingPositions(Vec2 direction, float radius) {
    const bool whole = direction == Vec2();
    // Half a pizza starts at the direction itself and goes counterclockwise through 180 degrees.
    // For (1, 0) the inner ring gets 30, 90 and 150 degrees; the added half step keeps pieces off
    // the dividing line.
    const float base = whole ? 90 : engine::toDegrees(std::atan2(direction.y, direction.x));
    const int divisor = whole ? 1 : 2;
    std::vector<Vec2> positions;
    const auto addRing = [&](int count, float distance) {
        for (int i = 0; i < count / divisor; ++i) {
            const float angle = engine::toRadians(base + 360 / float(count) * (float(i) + 0.5f));
            positions.push_back(Vec2(std::cos(angle), std::sin(angle)) * distance);
        }
    };
    addRing(6, radius / 3);
    addRing(12, radius * 2 / 3);
    return positions;
}
