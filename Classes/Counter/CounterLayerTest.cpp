// Days that play themselves, for balancing the game and for trying out its evenings.
#include <algorithm>
#include <cstdlib>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Counter/CounterLayer.h"
#include "Counter/Tip.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"

namespace {

// How an imagined player bakes on this day: a score is the `mean` of his skill, or one or two `spread` below it.
struct Form {
    int mean[3] = {70, 70, 70};
    float spread = 30;
};
constexpr float steadiness[] = {1, 0.8f, 0.5f};  // what is left of `spread` at each skill
constexpr float secondsPerCustomer = 60;

Form formOf(int day) {
    Form form;
    for (TableReader table("Dialog/auto.csv", 5, ";"); table.next();) {
        if (table.number(0) != day) continue;
        for (int skill = 0; skill < 3; ++skill) form.mean[skill] = table.number(std::size_t(skill) + 1);
        form.spread = std::strtof(table.text(4).c_str(), nullptr);
        break;
    }
    return form;
}

}  // namespace

void CounterLayer::AutoDay(int skill) {
    GameManager* game = GameManager::getInstance();
    skill = std::clamp(skill, 0, 2);
    const Form form = formOf(day_);
    const int good = DynamicDifficultySystem::getInstance()->goodScore();
    int income = 0, tips = 0, coins = 0;
    std::map<Topping, int> costs;
    for (int left = int((clock_.length() - clock_.elapsed()) / secondsPerCustomer + 1); left > 0; --left)
        for (const PizzaDefinition& pizza : game->getStandardDialog(day_, false).pizzas) {
            const int price = game->getPriceForPizza(pizza);
            game->getCostForPizza(pizza, costs);
            income += price;
            const float luck = float(engine::randomBelow(3)) - 2;
            const float score = float(form.mean[skill]) + steadiness[skill] * form.spread * luck;
            const int rounded = int(std::clamp(score, 0.0f, 100.0f));
            const int tip = tipFor({.basePrice = price,
                                    .score = float(rounded),
                                    .goodScore = good,
                                    .luck = int(engine::randomBelow(101))});
            tips += tip;
            if (tip > 0) coins += coinsFor(float(rounded));
        }
    addFunds(income, true);
    for (const auto& [topping, cost] : costs) paySupplies(topping, cost);
    PlayerProfile::getInstance()->addCoins(coins);
    takeTip(int(game->moneyMultiplier * float(tips)));
    debugForceEndDay();
}
