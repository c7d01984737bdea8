// The winter gift box as the counter opens it: a scene of its own above the shop.
#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Quests/GiftBoxInfoView.h"
#include "Quests/GiftBoxView.h"

using namespace engine;

namespace {

class GiftBox : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        game->unlockUpgrade("MoreTables");  // else a table among the gifts can't be put up
        shop = stage.runningScene();
    }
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
    pilot->key(KeyCode::back);
    pilot->step(2);
    EXPECT_EQ(stage.runningScene(), shop) << "without a close button";
    EXPECT_EQ(GiftBoxView::getStatus(), GiftBoxStatus::CAN_OPEN_A_GIFT);

    openPopup();
    tap("open");
    const std::size_t after = left();
    tap("info");  // shows the arrival: there is no second one after "collect"
    ASSERT_TRUE(pilot->find<GiftBoxInfoView>());
    pilot->key(KeyCode::back);
    pilot->step(2);
    tap("collect");
    pilot->step(2);
    EXPECT_EQ(stage.runningScene(), shop);
    EXPECT_EQ(left(), after);
    EXPECT_EQ(closed, 2);
}
