/*
 * Decides which made pizza answers which ordered one, then books the results. rateOrder passes
 * matchOrder a callback that rates one pizza against one definition; matchOrder rates all pairs
 * once and searches the arrangements for the best mean score. The pairs come back in the order of
 * the made pizzas, with missing ones at the end, so an index means the same pizza in `made`, in
 * the profiles and, as far as there are pairs, in the ratings. Achievements, recipes and the
 * shrimp count are booked only after the match is settled.
 */
#include "Pizza/OrderMatching.h"

#include <algorithm>
#include <numeric>
#include <tuple>

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Engine/Stage/Scene.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Widgets/NotificationPopup.h"

namespace {

// Enough good shrimp pizzas lift the shop in chapter 3's ranking, once.
constexpr int shrimpsOfGoodPizza = 9;
// Compared with the mean of the whole order, not with the pizza's own score, and it has to be
// exceeded.
constexpr float scoreOfGoodPizza = 80;
constexpr int goodShrimpPizzas = 5;
constexpr int ranksForShrimp = 10;
constexpr int bestRankForShrimp = 19;

void count(const char* variable) {
    AchievementSystem::getInstance()->TrackVariableIncrement(variable, 1);
}

// `halfAndHalf` is what the customer ordered, not how the pizza turned out. Such a pizza counts
// for that one achievement alone.
void countKind(Pizza& pizza, bool halfAndHalf) {
    if (halfAndHalf) {
        count(AchievementVariable::TOTAL_HALF_PIZZAS);
        return;
    }
    const PizzaKind kind = pizza.getPizzaType();
    // A pizza with a single topping has that topping's number as its kind, so the cast finds its
    // entry. The named kinds are tested before this result is used.
    const ToppingEntry* only = findTopping(Topping(int(kind)));
    if (kind == PizzaKind::cheese)
        count(AchievementVariable::TOTAL_CHEESE_PIZZAS);
    else if (kind == PizzaKind::blank)
        count(AchievementVariable::TOTAL_BLANK_PIZZAS);
    else if (kind == PizzaKind::supreme)
        count(AchievementVariable::TOTAL_SUPREME_PIZZAS);
    else if (only && only->counter)
        count(only->counter);
}

void findRecipe(Pizza& pizza) {
    const RecipeDescription recipe = GameManager::getInstance()->getRecipeByOrder(pizza.getOrderString());
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (recipe.key.empty() || profile->isRecipeUnlocked(recipe.key)) return;
    // Marked before the notice appears, so another pizza of the same recipe in this order returns
    // early above and announces nothing.
    profile->setRecipeUnlocked(recipe.key, 1);
    profile->setHasNewRecipe(true);
    engine::events.send(gameEvents::newRecipeFound);
    Pizza* picture = Pizza::createWithOrder(recipe.order);
    // The notice is shown even if no picture could be made from the recipe's order.
    if (picture) {
        picture->switchLayeredPizzaToFlatten(true);
        picture->setScale(0.2f);
    }
    auto* notice = NotificationPopup::create(
        I18N::_x("New Recipe Discovered", "Notification title for new recipe unlock event"), recipe.title, picture);
    notice->show(engine::stage.runningScene());
}

void countShrimps(const Pizza& pizza, float meanScore) {
    if (pizza.getPieceCount(Topping::SHRIMP) < shrimpsOfGoodPizza || meanScore <= scoreOfGoodPizza) return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    const int good = profile->getChapter3GoodShrimpPizzas() + 1;
    // The count stops at five. The rank can therefore improve only once, on the pizza that brings
    // the count from four to five.
    if (good > goodShrimpPizzas) return;
    profile->setChapter3GoodShrimpPizzas(good);
    if (good < goodShrimpPizzas) return;
    // Never a worse rank than before.
    const int rank = profile->getChapter3Ranking();
    // Rank 40 becomes 30, and rank 25 stops at 19. Rank 12 is better than 19 already, so the outer
    // min keeps it.
    profile->setChapter3Ranking(std::min(rank, std::max(rank - ranksForShrimp, bestRankForShrimp)));
}

}  // namespace

std::uint32_t getHashOf(PizzaDefinition pizza) {
    // Shifting a 32-bit number by 32 or more is undefined in C++, so such toppings add nothing.
    const auto bit = [](int exponent) { return exponent < 32 ? 1u << exponent : 0u; };
    std::uint32_t sum = 0;
    for (const Topping topping : pizza.toppings) sum += bit(toInt(topping));
    for (const Topping topping : pizza.secondHalfToppings) sum += bit(toInt(topping) + 17);
    // Toppings 1 and 2 on the whole pizza give 2 + 4 = 6, and six slices make it 36. Zero slices
    // count as one, or all such pizzas would get 0. Large sums wrap around, and different pizzas
    // may share a hash, so it can't prove that two are equal.
    return sum * std::max<std::uint32_t>(pizza.slices, 1);
}

// Orders by hash first and then by the remaining fields, so only pizzas that agree in all of these
// are equivalent. std::cref lets the tuples refer to the larger fields instead of copying them.
bool ComparePizzas(const PizzaDefinition& left, const PizzaDefinition& right) {
    const auto everything = [](const PizzaDefinition& pizza) {
        return std::make_tuple(getHashOf(pizza), std::cref(pizza.toppings), std::cref(pizza.secondHalfToppings),
                               pizza.slices, pizza.wellDone, pizza.wheatDough, std::cref(pizza.patternLabel),
                               pizza.anyCuts, pizza.bonusPoints);
    };
    return everything(left) < everything(right);
}

OrderMatch matchOrder(std::vector<PizzaDefinition> ordered, int madeCount, const RatePair& rate) {
    // Pizzas made beyond the number ordered get no pair; the first ones made are rated.
    const int orderedCount = int(ordered.size()), pairCount = std::min(orderedCount, madeCount);
    // The search below has to start from the lowest arrangement to reach them all, and after
    // sorting that is 0, 1, 2 and so on.
    std::sort(ordered.begin(), ordered.end(), ComparePizzas);

    // Rates each made pizza against each ordered one: the arrangements below only add these ratings up.
    std::vector<std::vector<OrderMatch::Pair>> pairs(std::size_t(pairCount),
                                                     std::vector<OrderMatch::Pair>(ordered.size()));
    for (int made = 0; made < pairCount; ++made)
        for (std::size_t i = 0; i < ordered.size(); ++i) {
            const PizzaDefinition& definition = ordered[i];
            OrderMatch::Pair& pair = pairs[std::size_t(made)][i];
            pair.rating = rate(made, definition);
            pair.rating.orderedCount = orderedCount;
            pair.rating.bonus = definition.bonusPoints;
            pair.rating.orderedText = definition.getOrderString();
            pair.halfAndHalf = definition.isHalfAndHalf();
        }

    std::vector<std::size_t> arrangement(ordered.size()), best;
    std::iota(arrangement.begin(), arrangement.end(), 0);
    // Compares the pizzas, not their indexes, so equal ones aren't swapped for nothing: three
    // identical pizzas need one arrangement instead of six.
    const auto isBefore = [&ordered](std::size_t left, std::size_t right) {
        return ComparePizzas(ordered[left], ordered[right]);
    };
    OrderMatch match;
    do {
        float sum = 0;
        for (std::size_t made = 0; made < pairs.size(); ++made) sum += pairs[made][arrangement[made]].rating.score();
        // Divides by the number ordered, so a missing pizza counts as zero: one pizza scoring 90
        // for an order of two gives 45. The max avoids dividing by zero for an empty order.
        const float mean = sum / float(std::max(orderedCount, 1));
        // The first arrangement is always taken, even with a mean of 0, so `best` is filled for
        // any order that isn't empty. On a tie the earlier one stays. In a do-while loop, continue
        // still runs the condition and so moves on to the next arrangement.
        if (!best.empty() && mean <= match.meanScore) continue;
        best = arrangement;
        match.meanScore = mean;
    } while (std::next_permutation(arrangement.begin(), arrangement.end(), isBefore));

    for (std::size_t made = 0; made < pairs.size(); ++made) match.pairs.push_back(std::move(pairs[made][best[made]]));
    OrderMatch::Pair missing;
    missing.rating.demerit = 100;
    missing.rating.missingCount = 1;
    // There are never more pairs than ordered pizzas, so this only adds entries, one for each
    // pizza that wasn't made.
    match.pairs.resize(ordered.size(), missing);
    return match;
}

HandOver rateOrder(const std::vector<PizzaDefinition>& ordered, const std::vector<Pizza*>& made, bool rateCuts,
                   std::uint8_t boxColor, const std::string& customerGender) {
    HandOver result;
    // With nothing made, a single rating stands for the whole order, and there are no profiles.
    if (made.empty() && !ordered.empty()) {
        PizzaRating nothing;
        nothing.demerit = 100;
        nothing.missingCount = nothing.orderedCount = int(ordered.size());
        nothing.orderedText = "[]";
        result.ratings.push_back(nothing);
        return result;
    }
    for (const Pizza* pizza : made) result.profiles.push_back(pizza->getProfile());
    const OrderMatch match =
        matchOrder(ordered, int(made.size()), [&made, rateCuts](int index, const PizzaDefinition& definition) {
            // Runs for every combination, including those that are dropped later, so anything that
            // must happen once per pizza belongs in the last loop instead.
            Pizza* pizza = made[std::size_t(index)];
            PizzaRating rating = pizza->rate(definition, rateCuts);
            rating.madeText = pizza->getOrderString();
            rating.uncut = pizza->getCutCount() == 0;
            return rating;
        });
    for (const OrderMatch::Pair& pair : match.pairs) result.ratings.push_back(pair.rating);
    for (std::size_t i = 0; i < made.size(); ++i) {
        // A surplus pizza has no pair: its profile gets no stars from here, but it still counts
        // for achievements and recipes.
        const bool paired = i < match.pairs.size();
        Pizza::PizzaProfile& profile = result.profiles[i];
        profile.boxColor = boxColor;
        profile.gender = customerGender;
        if (paired) profile.stars = match.pairs[i].rating.stars();
        countKind(*made[i], paired && match.pairs[i].halfAndHalf);
        findRecipe(*made[i]);
        if (made[i]->isWheat()) count(AchievementVariable::TOTAL_WHEAT_PIZZAS);
        countShrimps(*made[i], match.meanScore);
    }
    return result;
}
