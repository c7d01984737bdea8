/*
 * Works out tips in whole cents, cutting off fractions at nearly every step, so the order of the
 * steps affects the result. `tipFor` builds a base from price, score and luck, raises it for the
 * number of pizzas, the toppings and extra tips, and finally cuts it for lost patience.
 * `toppingBonuses` prepares one of its inputs; the other functions stand alone.
 */
#include "Counter/Tip.h"

#include <algorithm>

#include "Content/DayTuning.h"
#include "Content/GameManager.h"

int tipFor(const TipFacts& facts) {
    if (facts.fixedTip != -1) return facts.fixedTip;
    // Also keeps the division below from meeting zero: with a `goodScore` of 100, scores up to 100
    // end here.
    if (facts.score <= float(facts.goodScore)) return 0;

    const int quarter = int(float(facts.basePrice) * 0.25f);
    const float share = (facts.score - float(facts.goodScore)) / float(100 - facts.goodScore);
    // Price 1000, `goodScore` 60, score 80 and luck 50 give 250 * 0.5 + 40 = 165.
    int tip = int(float(quarter) * share + float(int(facts.score * float(facts.luck) / 100)));
    if (tip <= 0) return 0;
    tip += facts.eggplant;

    if (facts.pizzas == 2) tip = int(float(tip) * 1.5f);
    if (facts.pizzas == 3) tip = int(float(tip) * 1.75f);

    // One percent of a single pizza's share, fixed before the loop so that bonuses don't compound.
    // A tip of 247 for two pizzas gives 1.235, and a bonus of 10 makes it 259.
    const double percent = tip * 0.01 / std::max(1, facts.pizzas);
    for (const int bonus : facts.toppingBonuses) tip = int(tip + bonus * percent);

    if (facts.extraTips) tip += tip * tuning::extraTipsPercent / 100;

    const int patience = int(facts.patience * 100);
    if (patience <= 15) return 0;
    // From 16 to 45 the tip shrinks with patience: 200 at patience 30 becomes 200 * 28 / 50 = 112.
    return patience <= 45 ? tip * (patience - 2) / 50 : tip;
}

std::vector<int> toppingBonuses(const std::vector<PizzaDefinition>& pizzas) {
    GameManager* game = GameManager::getInstance();
    const auto items = game->getToppingItems();
    std::vector<int> bonuses;
    for (const PizzaDefinition& pizza : pizzas)
        for (const auto& [topping, item] : items) {
            // A topping on both halves counts once per pizza, but one on two pizzas yields two
            // entries.
            const bool isOn = std::ranges::count(pizza.toppings, topping) > 0 ||
                              std::ranges::count(pizza.secondHalfToppings, topping) > 0;
            if (isOn && game->isToppingUnlocked(item.profileKey)) bonuses.push_back(item.tipBonusPercent);
        }
    return bonuses;
}

int coinsFor(float score) {
    return score >= 98 ? 3 : score >= 94 ? 2 : score >= 90 ? 1 : 0;
}

int tipsOfOtherGuests(int tips, bool mascot, bool tables) {
    // The mascot's and the tables' shares are rounded down separately.
    int total = tips;
    if (mascot) total = int(float(total) + float(tips) * 0.2f);
    if (tables) total = int(float(total) + float(tips) * 0.1f);
    // Both shares come from the original tips: 99 with mascot and tables goes to 118, then 127,
    // and 28 is returned.
    return total - tips;
}
