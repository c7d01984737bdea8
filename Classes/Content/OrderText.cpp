/*
 * Turns the text of an order into pizzas, fits them to what a kitchen can serve, and writes a
 * pizza back as text. parseOrderText cuts out each pair of brackets and gives its halves to
 * readHalf, which passes word after word to readToken. Toppings collect in the list of their half,
 * while slices, dough and the like go straight into the pizza, whichever half names them.
 * Categories and exclusion marks stay in the lists until expandOrder resolves them against a table
 * that it builds once per call.
 */
#include "Content/OrderText.h"

#include <algorithm>
#include <charconv>
#include <map>
#include <optional>

#include "Content/GameManager.h"
#include "Engine/System/Log.h"

namespace {

constexpr int mostSlices = 18;
// Sauce counts too, so a vegan pizza needs at least two other toppings.
constexpr std::size_t smallestVeganPizza = 3;

using Codes = std::map<std::string, Topping>;

// The number at the start of a text, if there is one.
std::optional<int> leadingNumber(std::string_view text) {
    // std::from_chars accepts neither leading blanks nor a plus sign, so both go first. What
    // follows the digits is ignored: " +8 pieces" gives 8. Without digits, or with a number too
    // big for an int, there is no result.
    text.remove_prefix(std::min(text.find_first_not_of(" \t\n\v\f\r"), text.size()));
    if (text.starts_with('+')) text.remove_prefix(1);
    int number = 0;
    return std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc() ? std::optional(number)
                                                                                             : std::nullopt;
}

// False when it can't be read.
bool readToken(std::string token, const Codes& codes, PizzaDefinition& pizza, std::vector<Topping>& half) {
    token.erase(0, std::min(token.find_first_not_of(" \t\n\v\f\r"), token.size()));
    if (token.starts_with('@')) {
        pizza.patternLabel = token.substr(1);
        return true;
    }
    if (token.starts_with('%')) {
        pizza.bonusPoints = leadingNumber(token.substr(1)).value_or(pizza.bonusPoints);
        return true;
    }
    if (token.starts_with('-')) {
        // The mark goes in just before the topping that it excludes: "-pe" becomes EXCLUDED, then
        // pepperoni. expandHalf relies on this order.
        half.push_back(Topping::EXCLUDED);
        token.erase(0, 1);
    }
    // Codes are tried before numbers, so a code that begins with a digit isn't taken for slices.
    const auto code = codes.find(token);
    if (code != codes.end()) {
        switch (code->second) {
            case Topping::WELL_DONE:
                pizza.wellDone = true;
                break;
            case Topping::WHEAT_DOUGH:
                pizza.wheatDough = true;
                break;
            case Topping::ANY_CUTS:
                pizza.anyCuts = true;
                break;
            default:
                half.push_back(code->second);
        }
        return true;
    }
    if (const auto slices = leadingNumber(token)) {
        // A number outside 0 to 18 still counts as read: "20" leaves the slices as they were,
        // without a warning.
        if (*slices >= 0 && *slices <= mostSlices) pizza.slices = std::uint8_t(*slices);
        return true;
    }
    engine::Log::warning("Orders", "Wrong topping -> %s", token.c_str());
    return false;
}

std::vector<Topping> readHalf(const std::string& text, const Codes& codes, PizzaDefinition& pizza, int& unknown) {
    std::vector<Topping> toppings;
    std::size_t start = 0;
    // The body runs at least once, so even an empty half hands one empty word to readToken. A
    // comma at the very end adds no further word.
    do {
        const std::size_t comma = std::min(text.find(',', start), text.size());
        unknown += !readToken(text.substr(start, comma - start), codes, pizza, toppings);
        start = comma + 1;
    } while (start < text.size());
    return toppings;
}

using Categories = std::map<Topping, std::vector<Topping>>;

Categories servableCategories(const std::set<Topping>& kitchen) {
    GameManager* game = GameManager::getInstance();
    Categories categories;
    bool mushroom = false;
    for (const auto& [topping, category] : game->getToppingCategoryPair()) {
        const bool inKitchen = kitchen.count(topping) != 0;
        // What the special kitchen brings counts at once. Any other topping must be available in
        // the shop and, when there is a special kitchen, must not be late.
        if (!inKitchen && (!game->toppingAvailable(topping) || (!kitchen.empty() && isLate(topping)))) continue;
        // Noted before the category is checked, so mushrooms reach the vegan list whatever
        // category they have.
        mushroom |= topping == Topping::MUSHROOM;
        if (category >= Topping::MEATS) categories[category].push_back(topping);
    }
    // This reference stays valid when the loop below adds entries, because a std::map never moves
    // its elements.
    std::vector<Topping>& vegan = categories[Topping::VEGAN];
    vegan.push_back(Topping::SAUCE);
    if (mushroom) vegan.push_back(Topping::MUSHROOM);
    for (const Topping part : {Topping::FRUITS, Topping::VEGGIES})
        vegan.insert(vegan.end(), categories[part].begin(), categories[part].end());
    // An empty list makes expandHalf refuse the order. Sauce and mushrooms alone are two, so they
    // are cleared.
    if (vegan.size() < smallestVeganPizza) vegan.clear();
    return categories;
}

// False when the kitchen has nothing of a category, or when eggplant is ordered and a special kitchen has none.
bool expandHalf(std::vector<Topping>& toppings, const Categories& categories, const std::set<Topping>& kitchen) {
    std::vector<Topping> expanded;
    for (const Topping topping : toppings) {
        if (topping == Topping::EGGPLANT && !kitchen.empty() && !kitchen.count(topping)) return false;
        // Whatever lies between MEATS and SEAFOOD in the enum is a category, so the sequence of
        // its values matters here.
        if (topping < Topping::MEATS || topping > Topping::SEAFOOD) {
            expanded.push_back(topping);
            continue;
        }
        const auto category = categories.find(topping);
        if (category == categories.end() || category->second.empty()) return false;
        expanded.insert(expanded.end(), category->second.begin(), category->second.end());
    }
    for (auto mark = expanded.begin();
         (mark = std::find(expanded.begin(), expanded.end(), Topping::EXCLUDED)) != expanded.end();) {
        // The iterator now stands at the topping to exclude. It is passed as a copy, because
        // std::erase shifts the elements while it still compares with its argument. If "meats"
        // gives pepperoni and one more topping, "meats, -pe" keeps only the other one. The search
        // then starts again from the front, as erasing invalidates iterators.
        mark = expanded.erase(mark);
        if (mark != expanded.end()) std::erase(expanded, Topping(*mark));
    }
    toppings = std::move(expanded);
    return true;
}

std::string joined(const std::vector<Topping>& toppings) {
    std::string text;
    for (std::size_t i = 0; i < toppings.size(); ++i)
        text += (i > 0 ? ", " : "") + GameManager::getInstance()->getShortStringForTopping(toppings[i]);
    return text;
}

}  // namespace

std::vector<PizzaDefinition> parseOrderText(const std::string& text, std::vector<UnknownWord>* unknown) {
    const Codes codes = GameManager::getInstance()->getCodeToppingMap();
    std::vector<PizzaDefinition> pizzas;
    for (std::size_t position = 0;;) {
        const std::size_t start = text.find('[', position);
        const std::size_t end = start == std::string::npos ? start : text.find(']', start);
        // Covers both a missing "[" and a missing "]": a pizza that isn't closed is dropped, and
        // those before it are returned.
        if (end == std::string::npos) return pizzas;
        const std::string inside = text.substr(start + 1, end - start - 1);
        const std::size_t border = inside.find('|');
        PizzaDefinition pizza;
        int unknownFirst = 0, unknownSecond = 0;
        pizza.toppings = readHalf(inside.substr(0, border), codes, pizza, unknownFirst);
        if (border != std::string::npos)
            pizza.secondHalfToppings = readHalf(inside.substr(border + 1), codes, pizza, unknownSecond);
        if (unknown) {
            // The pizza isn't in the list yet, so the list's size is the index it will get. This
            // has to come before the push_back.
            unknown->insert(unknown->end(), std::size_t(unknownFirst), {pizzas.size(), false});
            unknown->insert(unknown->end(), std::size_t(unknownSecond), {pizzas.size(), true});
        }
        pizza.wellDoneOrdered = pizza.wellDone;
        pizzas.push_back(std::move(pizza));
        position = end + 1;
    }
}

std::vector<PizzaDefinition> expandOrder(const std::vector<PizzaDefinition>& order,
                                         const std::set<Topping>& kitchenToppings) {
    const Categories categories = servableCategories(kitchenToppings);
    std::vector<PizzaDefinition> expanded = order;
    for (PizzaDefinition& pizza : expanded) {
        const bool noWheat = !kitchenToppings.empty() && !kitchenToppings.count(Topping::WHEAT_DOUGH);
        // One pizza that can't be made empties the result for the whole order.
        if ((pizza.wheatDough && noWheat) || !expandHalf(pizza.toppings, categories, kitchenToppings) ||
            !expandHalf(pizza.secondHalfToppings, categories, kitchenToppings))
            return {};
        pizza.wellDoneOrdered = pizza.wellDone;
    }
    return expanded;
}

// Well done, any cuts and bonus points aren't written, so parsing the result doesn't bring them
// back. Six slices are left out because a parsed pizza starts with that number.
std::string PizzaDefinition::getOrderString() const {
    std::string text = "[" + joined(toppings);
    if (isHalfAndHalf()) text += "|" + joined(secondHalfToppings);
    if (wheatDough) text += ", wt";
    if (!patternLabel.empty()) text += ", @" + patternLabel;
    if (slices != usualSlices) text += ", " + std::to_string(slices);
    return text + "]";
}
