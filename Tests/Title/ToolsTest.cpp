// What only translators, assessors and one country see.
#include "Engine/Stage/Stage.h"
#include "PlayedGame.h"
#include "Shell/Clock.h"
#include "Title/OrderCheck.h"
#include "Title/PlayTimeReminderLayer.h"

namespace {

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

TEST_F(Tools, TheReminderStartsWhereThePlayerStands) {
    const struct {
        double hours;
        float before, after;  // half an hour later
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
        pilot->step(1800, 1);
        EXPECT_EQ(game->moneyMultiplier, each.after);
    }
}

}  // namespace
