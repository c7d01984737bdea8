// Plays a shop's days without a screen: whom the story sends, what people order, what can be bought.
#include <gtest/gtest.h>

#include <set>

#include "Content/Chapter3Story.h"
#include "Content/Rent.h"
#include "Counter/FriendInNeed.h"
#include "Customers/DialogueSystem.h"
#include "PlayedGame.h"
#include "Quests/QuestSystem.h"

namespace {

constexpr int customersADay = 12;
constexpr QuestAppearenceTime visitingHours[] = {QuestAppearenceTime::FIRST, QuestAppearenceTime::PRE,
                                                 QuestAppearenceTime::DURING_FIRST, QuestAppearenceTime::DURING,
                                                 QuestAppearenceTime::POST};

struct Player {
    const char* name;
    int toppingEvery;  // nights from one purchase to the next; 0: never buys
    float score;
};
void PrintTo(const Player& player, std::ostream* out) {
    *out << player.name;
}

class Days : public PlayedGame, public testing::WithParamInterface<Player> {
protected:
    void SetUp() override { launch(); }

    void expectMakeable(const std::vector<PizzaDefinition>& pizzas, const std::string& who) {
        for (const PizzaDefinition& pizza : pizzas)
            for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
                for (const Topping topping : *half)
                    EXPECT_TRUE(!isRealTopping(topping) || game->toppingAvailable(topping))
                        << who << " wants topping " << toInt(topping);
    }

    // Expects that the player can read the customer's line: there is text, and no tag is left in it.
    void expectReadable(const std::string& line, const std::string& gender) {
        const std::string text = DialogueSystem::getInstance()->getDialogueText(line);
        const std::string shown = GameManager::handleAllTags(text, gender);
        EXPECT_FALSE(shown.empty()) << line;
        EXPECT_EQ(shown.find_first_of("[]"), std::string::npos) << line << ": " << shown;
    }

    void receiveVisitors(int day) {
        for (const QuestAppearenceTime time : visitingHours)
            for (const QuestItem& planned : QuestSystem::getInstance()->getQuestsForDay(day, time, {})) {
                const QuestItem visitor = QuestSystem::applyRandomForFields(planned);
                visitors.insert(visitor.id);
                if (visitor.dialogRow == 0) expectReadable(visitor.orderDialogue, visitor.gender);
                const int visits = profile->getSpecialCharacterCounter(visitor.id);
                profile->setSpecialCharacterCounter(visitor.id, visits + 1);
            }
    }

    void serveCustomers(int day) {
        game->buildDialogsPool(day);
        for (int i = 0; i < customersADay; ++i) {
            const CustomerDetails customer = game->getCustomer(day, true, 0);
            ASSERT_FALSE(customer.pizzas.empty()) << "nobody orders anything";
            EXPECT_FALSE(customer.skin.empty());
            expectMakeable(customer.pizzas, customer.skin);
            expectReadable(customer.dialogueId, customer.gender);
        }
    }

    // Moves the story on, as talks and lessons do in the game.
    void playStory(int day, const Player& player) {
        profile->addScoresToTodaysAverage({player.score});
        if (day == 2) game->unlockTopping(Topping::PEPPERONI);
        if (day == 75) profile->setZovozazizoWinDay(day);
        if (player.score < 80) return;
        profile->setChapter3FitnessGuyFailedFlag(false);
        profile->setChapter3Ranking(std::max(2, profile->getChapter3Ranking() - 1));
    }

    void shopAtNight(int day, const Player& player) {
        if (player.toppingEvery == 0 || day % player.toppingEvery != 0) return;
        for (const auto& [topping, item] : game->getToppingsForSale(false)) {
            if (game->isToppingUnlocked(item.profileKey)) continue;
            game->unlockTopping(topping);
            return;
        }
    }

    std::set<std::string> visitors;
};

}  // namespace

TEST_P(Days, GoOnUntilTheEndOfTheStory) {
    const Player& player = GetParam();
    game->loadCustomers(false);
    std::set<Festival> festivals;
    for (int day = 1; day <= 160; ++day) {
        SCOPED_TRACE("day " + std::to_string(day));
        ASSERT_EQ(game->getCurrentDay(), day);
        game->forceCh1Toppings();
        game->scheduleFestival();
        festivals.insert(game->getFestival(day));
        profile->SwitchToShadowCopy();
        receiveVisitors(day);
        serveCustomers(day);
        if (HasFatalFailure()) return;
        playStory(day, player);
        shopAtNight(day, player);
        game->advanceDay();
        profile->SwitchToGeneral(true);
        profile->resetTodaysAverageScore();
    }
    EXPECT_EQ(game->getCurrentChapter(), 3);
    // The convention never begins for a player who doesn't buy the toppings that it asks for.
    EXPECT_EQ(profile->getChapter3Progress(), player.toppingEvery == 0 ? chapter3::waitsForShrimp : chapter3::over);
    EXPECT_GE(festivals.size(), 4u);
    EXPECT_GE(visitors.size(), 20u);
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
}

// Neither new wallpaper nor bad luck may cost a player his shop: the Wealthy Man helps whoever can't pay the evening's
// bills.
TEST_F(PlayedGame, WhoHasNoMoneyKeepsHisShop) {
    launch();
    for (const int purse : {2900, 0, -4500})
        for (const bool infested : {false, true})
            for (int day = 2; day <= 200; ++day) {
                SCOPED_TRACE("day " + std::to_string(day) + " with " + std::to_string(purse) + " cents");
                profile->setCurrentDay(day);
                profile->setFunds(purse);
                profile->setOverallRating(3);
                for (const QuestItem& visitor : QuestSystem::getInstance()->getQuestsForDay(
                         day, QuestAppearenceTime::POST, helpNeeded(day, infested))) {
                    if (visitor.id != "Wealthy Man") continue;
                    profile->addFunds(visitor.amount);
                    profile->setSpecialCharacterCounter(visitor.id,
                                                        profile->getSpecialCharacterCounter(visitor.id) + 1);
                }
                // Today's bad pizzas lower the shop's rating, and the landlady raises the rent.
                profile->setOverallRating(2);
                const int billsAtNight = rentDue(day) + (infested ? game->getPestControlFine() : 0);
                EXPECT_GE(profile->getFunds(), billsAtNight) << "there is no way on";
                const bool needsNothing = purse >= billsAtNight && day > 9;
                EXPECT_TRUE(!needsNothing || profile->getFunds() == purse) << "he gives to who can pay";
            }
}

// Festivals and the convention wait for toppings, so even the poorest player must be able to buy every topping some
// day.
TEST_F(PlayedGame, WhoHasNoMoneyGetsEveryTopping) {
    launch();
    profile->setUpgradeUnlocked("BigCounter", true);
    for (const char* topping : {"SHRIMP", "CORN", "CHICKEN"}) profile->setToppingCanUnlock(topping, true);
    int bought = 0;
    for (int day = 37; day <= 200; ++day) {
        profile->setCurrentDay(day);
        game->forceCh1Toppings();
        profile->setFunds(rentDue(day));
        for (const QuestItem& visitor :
             QuestSystem::getInstance()->getQuestsForDay(day, QuestAppearenceTime::POST, helpNeeded(day, false)))
            if (visitor.id == "Wealthy Man") profile->addFunds(visitor.amount);
        for (const auto& [topping, item] : game->getToppingItems())
            if (!game->toppingAvailable(topping) && profile->getFunds() - rentDue(day) >= item.price) {
                game->unlockTopping(topping);
                ++bought;
                break;
            }
    }
    EXPECT_EQ(bought, 9);
    EXPECT_EQ(helpNeeded(204, false), std::vector<std::string>()) << "he gives to who has everything";

    // The story waits for shrimp, or for corn and chicken. The player gets help with those even if he could pay for a
    // cheaper topping.
    for (const auto& [step, awaited] :
         {std::pair{chapter3::waitsForShrimp, "SHRIMP"}, {chapter3::waitsForCornOrChicken, "CHICKEN"}}) {
        for (const char* topping : {"BACON", awaited}) profile->setToppingUnlocked(topping, false);
        profile->setFunds(12000);
        profile->setChapter3Progress(step);
        EXPECT_EQ(helpNeeded(204, false), std::vector<std::string>{"long_without_topping"}) << awaited;
        profile->setChapter3Progress(step + 1);
        EXPECT_EQ(helpNeeded(204, false), std::vector<std::string>()) << "bacon is for sale, too";
        profile->setToppingUnlocked(awaited, true);
    }
}

INSTANTIATE_TEST_SUITE_P(Players, Days,
                         testing::Values(Player{"Miser", 0, 75}, Player{"Usual", 4, 88}, Player{"Spender", 1, 97}),
                         [](const auto& info) { return info.param.name; });
