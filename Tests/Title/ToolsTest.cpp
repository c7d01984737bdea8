// The order check for translators, and the reminder of the playing time for players in China.
#include "Content/OwnTables.h"
#include "Engine/Stage/Stage.h"
#include "Shell/Clock.h"
#include "Title/OrderCheck.h"
#include "Title/PlayTimeReminderLayer.h"

namespace {

// Checks two tools that stand apart from the game's daily course. The order check reads a
// language's dialogue tables and returns a list of faults, here first for the real English tables
// and then for small German ones written by the case. The reminder works out from the start of
// playing how much money is still earned, and passes it to the game as a multiplier. TearDown()
// sets that to 1 again, so later cases earn in full.
class Tools : public PlayedGame {
protected:
    void SetUp() override { launch(); }
    void TearDown() override {
        game->moneyMultiplier = 1;
        PlayedGame::TearDown();
    }
};

TEST_F(Tools, EveryOrderCanBeMade) {
    EXPECT_EQ(findFaultyOrders("en"), std::vector<std::string>());
}

using Orders = OwnTables;

TEST_F(Orders, ThatNobodyCanMakeAreFound) {
    // In the second order the second pizza has 3 pieces and a misspelt topping, which gives two
    // faults in this order. In the third, "xy" stands behind the bar and is reported for the
    // second half of pizza 1.
    const std::pair<const char*, std::vector<const char*>> cases[] = {
        {"[sa, ch|sa, -pe, wt, wd, 8][vegan, anycuts, @smile]", {}},
        {"[sa, ch][sa, chese, 3]",
         {"Invalid pizza pieces amount found! (pizza#: 2, 3 pieces, language: de, Phrase: Hallo)",
          "Invalid topping found! (pizza#: 2, language: de, Phrase: Hallo)"}},
        {"[sa, ch|sa, xy]", {"Invalid topping found! (pizza#: 1, second half, language: de, Phrase: Hallo)"}},
    };
    for (const auto& [order, faults] : cases) {
        write("Dialog/dialog_de.csv", std::vector<std::string>{"Hallo#Nochmal#1#" + std::string(order) + "##10#0#0"});
        EXPECT_EQ(findFaultyOrders("de"), std::vector<std::string>(faults.begin(), faults.end())) << order;
    }
}

TEST_F(Tools, TheReminderStartsWhereThePlayerStands) {
    const struct {
        // The hours lie close to the two steps. From 2.8 half an hour leads to 3.3 and half the
        // money, from 4.8 to 5.3 and none. Starting at 3.2 or 6, the lower value must apply at
        // once.
        double hours;
        float before, after;  // what money is multiplied by, at first and half an hour later
    } cases[] = {{0.2, 1, 1}, {2.8, 1, 0.5f}, {3.2, 0.5f, 0.5f}, {4.8, 0.5f, 0}, {6, 0, 0}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.hours);
        game->moneyMultiplier = 1;
        profile->setPlayStartedTime(unixTime() - std::int64_t(each.hours * 3600));
        auto* scene = engine::Scene::create();
        engine::stage.replace(scene);
        pilot->step();
        PlayTimeReminderLayer::create(scene);
        pilot->step(2);
        EXPECT_EQ(game->moneyMultiplier, each.before);
        // 1800 steps of one second each make up the half hour.
        pilot->step(1800, 1);
        EXPECT_EQ(game->moneyMultiplier, each.after);
    }
}

}  // namespace
