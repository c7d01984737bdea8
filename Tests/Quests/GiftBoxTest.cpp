// The winter gift box as the counter opens it: a scene of its own above the shop.
#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Quests/GiftBoxInfoView.h"
#include "Quests/GiftBoxView.h"
#include "Server/RemoteConfig.h"

using namespace engine;

namespace {

// openPopup() puts the box above the shop, and the tests compare the running scene with shop to
// see that the player is back. closed counts the calls of the callback that the box gets.
class GiftBox : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        game->unlockUpgrade("MoreTables");  // else a table among the gifts can't be put up
        shop = stage.runningScene();
    }
    // A failed ASSERT leaves only this helper, not the test that called it.
    void openPopup() {
        stage.push(GiftBoxView::createScene(
            {900, 600}, {900, 500}, [this] { ++closed; }, Node::create()));
        pilot->step(2);
        ASSERT_TRUE(pilot->find<GiftBoxView>());
    }
    std::size_t left() { return game->getAvailableEventItems(GiftBoxView::decorationSet).size(); }

    Scene* shop = nullptr;
    int closed = 0;
};

}  // namespace

TEST_F(GiftBox, GivesItsGiftOnceAndLeadsBackToTheShop) {
    for (const char* button : {"collect", "activate"}) {
        profile->setLastXmasGiftDay(0);
        const std::size_t before = left();
        closed = 0;
        openPopup();
        tap("open");
        EXPECT_EQ(left(), before - 1);
        tap(button);
        ASSERT_TRUE(pilot->find<GiftBoxInfoView>()) << button;
        pilot->step(60);
        pilot->key(KeyCode::back);
        pilot->step(2);
        EXPECT_EQ(stage.runningScene(), shop);
        EXPECT_EQ(stage.sceneCount(), 1);
        EXPECT_EQ(closed, 1);
        EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::NO_AVAILABLE);
    }
}

TEST_F(GiftBox, WaitsForThePlayer) {
    openPopup();
    // Leaving without opening keeps the box for later but still calls the callback: this is the
    // first of the two calls counted at the end.
    pilot->key(KeyCode::back);
    pilot->step(2);
    EXPECT_EQ(stage.runningScene(), shop) << "without a close button";
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::CAN_OPEN_A_GIFT);

    openPopup();
    tap("open");
    const std::size_t after = left();
    tap("info");  // opens GiftBoxInfoView with the new gift: "collect" doesn't open it once more
    ASSERT_TRUE(pilot->find<GiftBoxInfoView>());
    pilot->key(KeyCode::back);
    pilot->step(2);
    tap("collect");
    pilot->step(2);
    EXPECT_EQ(stage.runningScene(), shop);
    EXPECT_EQ(left(), after);
    EXPECT_EQ(closed, 2);
}

// After the season there is no countdown: it would run until the end of the next one.
TEST_F(GiftBox, CountsDownOnlyWhileTheSeasonLasts) {
    // The two seasons share the border 6/1, so the same moment lies within the first and after the
    // second.
    for (const bool lasts : {true, false}) {
        RemoteConfig::getInstance()->setVariables(
            {{"XMAS_CONTENT_START_DATE", lasts ? "6/1" : "5/1"}, {"XMAS_CONTENT_END_DATE", lasts ? "7/1" : "6/1"}});
        EXPECT_EQ(GiftBoxView::getRemainTime().empty(), !lasts);
    }
}

// One box a day, ever dearer, until the set is complete.
TEST_F(GiftBox, FillsTheSetInTwelveDays) {
    int day = 40;
    // Five coins times half the number of the box, rounded down: the first is free, the fourth
    // costs 5 * 2 = 10, the twelfth 5 * 6 = 30.
    for (const int price : {0, 5, 5, 10, 10, 15, 15, 20, 20, 25, 25, 30}) {
        profile->setCurrentDay(day++);
        EXPECT_EQ(GiftBoxView::getGiftBoxPrice(), price);
        const std::size_t before = left();
        openPopup();
        if (price > 0) {
            // Leaves one coin too few whatever he had: at price 10 with 3 coins it adds 6, which
            // makes 9. One more coin is then exactly enough, and buying leaves none.
            profile->addCoins(price - 1 - profile->getCoins());
            tap("buy");
            pilot->step(15);
            tap("Okay");
            pilot->step(15);
            ASSERT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::CAN_BUY_A_GIFT) << "for too few coins";
            profile->addCoins(1);
            tap("buy");
            EXPECT_EQ(profile->getCoins(), 0);
            // No step has passed since "buy", so this tap must not open the box; after 30 steps
            // the same tap does.
            tap("open");
            EXPECT_EQ(left(), before) << "a second tap of the same finger";
            pilot->step(30);
        }
        tap("open");
        EXPECT_EQ(left(), before - 1);
        pilot->step(30);
        tap("collect");
        pilot->step(2);
        pilot->key(KeyCode::back);
        pilot->step(2);
        ASSERT_EQ(stage.runningScene(), shop);
    }
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::HAS_PURCHASED_ALL);
    for (const int age : {10, 16}) {
        profile->setPlayerAge(age);
        openPopup();
        EXPECT_EQ(pilot->findName("share") != nullptr, age == 16) << "nobody asks a child for a photo";
        pilot->key(KeyCode::back);
        pilot->step(2);
    }
}

TEST_F(GiftBox, HoldsSomeGiftsMoreOftenThanOthers) {
    constexpr int draws = 4000, common = 139, rare = 147;
    std::map<int, int> drawn;
    for (int i = 0; i < draws; ++i) ++drawn[GiftBoxView::getNextItem(true).id];
    // Counted before drawn[common] and drawn[rare], because operator[] would add a missing id.
    // Every gift left must have turned up, even the rarest.
    EXPECT_EQ(drawn.size(), left());
    // Weights out of 385: 4000 * 120 / 385 is 1246 and 4000 * 2 / 385 is 20. Multiplying first
    // matters, since 120 / 385 alone is 0 in whole numbers.
    EXPECT_NEAR(drawn[common], draws * 120 / 385, 150);
    EXPECT_NEAR(drawn[rare], draws * 2 / 385, 20);
}
