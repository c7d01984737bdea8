/*
 * Checks the arithmetic behind tips, coins and topping bonuses with fixed inputs and exact whole
 * results. Most tests call the functions directly with no game running. The last one launches a
 * game, because toppingBonuses() depends on what the player has unlocked, and passes its result on
 * to tipFor().
 */
#include "Counter/Tip.h"

#include "PlayedGame.h"

TEST(Tip, CountsInItsOrder) {
    const auto tenner = [](float patience) {
        return TipFacts{.basePrice = 4000, .score = 100, .goodScore = 70, .patience = patience};
    };
    // Fields a row leaves out keep the TipFacts defaults. A score of 71 against a good score of 70
    // earns 1/30 of a quarter of the price: 250 / 30 = 8.33, cut to 8. A fixedTip of 0 is not the
    // same as an unset one: it gives 0 where 250 would be due.
    const struct {
        const char* what;
        TipFacts facts;
        int tip;
    } cases[] = {
        {"a good pizza", {.basePrice = 1000, .score = 90, .goodScore = 70, .luck = 50}, 211},
        {"hardly good enough", {.basePrice = 1000, .score = 71, .goodScore = 70}, 8},
        {"not good enough", {.basePrice = 1000, .score = 70, .goodScore = 70, .luck = 100, .eggplant = 50}, 0},
        {"bad", {.basePrice = 1000, .score = 60, .goodScore = 70, .luck = 100}, 0},
        {"perfect for a strict guest", {.basePrice = 1000, .score = 100, .goodScore = 85}, 250},
        {"a free one", {.score = 100, .goodScore = 70, .luck = 100}, 100},
        {"nothing to add eggplant to", {.score = 100, .goodScore = 70, .eggplant = 50}, 0},
        {"one", {.basePrice = 404, .score = 100, .goodScore = 70}, 101},
        {"two", {.basePrice = 404, .score = 100, .goodScore = 70, .pizzas = 2}, 151},
        {"three", {.basePrice = 404, .score = 100, .goodScore = 70, .pizzas = 3}, 176},
        {"four", {.basePrice = 404, .score = 100, .goodScore = 70, .pizzas = 4}, 101},
        {"after a while", tenner(0.46f), 1000},
        {"after a long while", tenner(0.455f), 860},
        {"late", tenner(0.3f), 560},
        {"very late", tenner(0.165f), 280},
        {"too late", tenner(0.155f), 0},
        {"at the last moment", tenner(0), 0},
        {"all of it",
         {.basePrice = 1001,
          .score = 100,
          .goodScore = 70,
          .eggplant = 7,
          .pizzas = 3,
          .toppingBonuses = {3, 4},
          .extraTips = true,
          .patience = 0.455f},
         590},
        {"a miser", {.basePrice = 1000, .score = 100, .goodScore = 70, .fixedTip = 0}, 0},
        {"whatever he gets", {.basePrice = 1000, .score = 10, .goodScore = 70, .patience = 0, .fixedTip = 700}, 700},
    };
    for (const auto& c : cases) EXPECT_EQ(tipFor(c.facts), c.tip) << c.what;
}

TEST(Tip, BringsCoinsForExcellentPizzas) {
    // The limits belong to the better class: 98 still brings three coins and 90 still brings one.
    constexpr struct {
        float score;
        int coins;
    } scores[] = {{100, 3}, {98, 3}, {97.9f, 2}, {94, 2}, {90, 1}, {89.9f, 0}};
    for (const auto& c : scores) EXPECT_EQ(coinsFor(c.score), c.coins) << "score " << c.score;
}

TEST(Tip, OfOtherGuestsIsRoundedDownOneByOne) {
    EXPECT_EQ(tipsOfOtherGuests(1000, true, true), 300);
    // Taking 30 percent of 7 at once would give 2. The expected 1 shows that each share is cut to
    // a whole number before they are added.
    EXPECT_EQ(tipsOfOtherGuests(7, true, true), 1);
    EXPECT_EQ(tipsOfOtherGuests(1000, false, false), 0);
}

TEST_F(PlayedGame, OnlyBoughtToppingsRaiseTheTip) {
    launch();
    PizzaDefinition pizza;
    pizza.toppings = {Topping::SAUCE, Topping::SAUSAGE};
    pizza.secondHalfToppings = {Topping::MUSHROOM};
    const auto tip = [](const std::vector<PizzaDefinition>& pizzas) {
        return tipFor({.basePrice = 4000, .score = 100, .goodScore = 70, .toppingBonuses = toppingBonuses(pizzas)});
    };
    EXPECT_EQ(tip({pizza}), 1000);
    game->unlockTopping(Topping::SAUSAGE);
    EXPECT_EQ(tip({pizza}), 1030);
    game->unlockTopping(Topping::MUSHROOM);
    // Bonuses are percentages of the plain tip and do not compound: 1000 + 30 + 40 = 1070, while 4
    // percent on top of 1030 would give 1071.
    EXPECT_EQ(tip({pizza}), 1070);
    EXPECT_EQ(toppingBonuses({pizza, pizza}), (std::vector{3, 4, 3, 4}));
}
