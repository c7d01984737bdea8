// A new player's way into the game: his age, the opening, and the door of his shop.
#include "Counter/CounterLayer.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Night/NewsLayer.h"
#include "PlayedGame.h"
#include "Popups/WinterEventNotificationView.h"
#include "Server/RemoteConfig.h"
#include "Shell/JavaClasses.h"
#include "Title/AgeGate.h"
#include "Title/IntroLayer.h"
#include "Title/YearWheel.h"
#include "Widgets/PromptLayer.h"

namespace {

// Takes a new player from the title through the question of his age and the opening into the shop,
// and also breaks off on the way. Each test starts with the saved profile deleted, so nobody has
// given an age yet. The tests tap nodes by name and then let some frames pass before they look at
// the result. Building a new PlayerProfile reads what has been saved, which serves both to check
// the save and to play a restart.
class FirstStart : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        // Both files must be gone before PlayerProfile() is built, as it would read the old game
        // from them. The result is assigned into the existing object, so the profile pointer stays
        // valid.
        for (const char* file : {"profile.dat", "profile.bak"})
            engine::files.remove(engine::files.writableFolder() + file);
        *profile = PlayerProfile();
    }
    void openTitle() {
        for (const char* sheet : {"UI Sprites", "Achievements", "Interior Sprites"}) game->loadSpritesheet(sheet);
        engine::stage.replace(IntroLayer::createScene());
        pilot->step(30);
    }
    // False for a node that is hidden as well as for one that doesn't exist.
    bool isShown(const std::string& name) { return pilot->findName(name) && pilot->findName(name)->isShown(); }
    void answerAge() {
        tap("older");
        pilot->step(40);
        tap("confirm");
        pilot->step(30);
    }
    // Either layer counts, since the shop may open with the news instead of the counter.
    bool isInShop() { return pilot->find<CounterLayer>() || pilot->find<NewsLayer>(); }
};

TEST_F(FirstStart, LeadsThroughAgeAndOpeningIntoTheShop) {
    openTitle();
    ASSERT_TRUE(pilot->find<AgeGate>());
    tap("confirm");
    EXPECT_TRUE(pilot->find<AgeGate>()) << "nothing has been answered yet";
    answerAge();
    EXPECT_FALSE(pilot->find<AgeGate>());
    EXPECT_EQ(PlayerProfile().getPlayerAge(), 20) << "one above the dash";
    EXPECT_TRUE(GameCenter::isEnabled()) << "on a new phone his old game waits in the cloud";
    EXPECT_TRUE(profile->isShopRewardedVideoDisabled());

    // Compared with an empty list rather than tested for emptiness, so that a failure prints the
    // names of the missing frames.
    EXPECT_EQ(engine::frames.missing(), std::vector<std::string>());
    tap("chapter 1");
    pilot->step(30);
    EXPECT_FALSE(isShown("chapter 1"));
    RemoteConfig::getInstance()->setVariables(
        {{"XMAS_EVENT_ENABLED", true}, {"XMAS_CONTENT_PREVIEW_DATE", "6/1"}, {"XMAS_CONTENT_START_DATE", "7/1"}});
    game->reloadSeasons();
    EXPECT_FALSE(pilot->find<WinterEventNotificationView>()) << "it would go with the opening";
    // Has to be an ASSERT: the saved values below mean nothing before the shop is reached.
    ASSERT_TRUE(pilot->runUntil([&] { return isInShop(); }, 30 * 16));
    const PlayerProfile saved;
    EXPECT_TRUE(saved.getIntroSceneCompleted());
    EXPECT_FALSE(saved.isShopRewardedVideoDisabled()) << "the store would stay empty for ever";
    EXPECT_EQ(saved.getCurrentDay(), 1);
    EXPECT_EQ(saved.getFunds(), 4000);
}

TEST_F(FirstStart, TheYearsCanBeTouched) {
    openTitle();
    auto* wheel = pilot->find<YearWheel>();
    // height is a share of the wheel's own height, so the test doesn't depend on its size in
    // pixels.
    const auto touch = [&](float height) {
        pilot->touch(wheel->toWorld({wheel->size().width / 2, height * wheel->size().height}));
        pilot->step(20);
        return wheel->age();
    };
    // Each touch starts from the year the last one left, so these checks depend on their order.
    EXPECT_EQ(touch(0.8f), 20);
    EXPECT_EQ(touch(0.8f), 21);
    EXPECT_EQ(touch(0.5f), 21) << "the year in the frame stays there";
    EXPECT_EQ(touch(0.2f), 20);
}

// Even a baby is saved as 1 year old: 0 would mean that nobody has answered.
TEST_F(FirstStart, AsksABabyOnlyOnce) {
    openTitle();
    // With 20 just above the dash, twenty taps downwards lead from 19 to 0.
    for (int year = 0; year < 20; ++year) {
        tap("younger");
        pilot->step(20);
    }
    tap("confirm");
    pilot->step(30);
    EXPECT_EQ(profile->getPlayerAge(), 1);
    openTitle();
    EXPECT_FALSE(pilot->find<AgeGate>());
}

TEST_F(FirstStart, IsTakenUpWhereItWasLeft) {
    // The second and third rounds share a version, so the question must return after an update and
    // also without one.
    for (const char* version : {"1.0.0", "1.1.0", "1.1.0"}) {
        platform::bridge.provide(java::activity, "getVersionString", version);
        openTitle();
        ASSERT_TRUE(pilot->find<AgeGate>()) << "whoever closes it is asked again";
        pilot->key(engine::KeyCode::back);
        pilot->step(30);
        EXPECT_FALSE(pilot->find<AgeGate>());
        EXPECT_EQ(profile->getPlayerAge(), 0);
    }
    openTitle();
    answerAge();
    tap("chapter 1");
    pilot->step(90);

    // The phone is switched off in the middle of the opening.
    *profile = PlayerProfile();
    openTitle();
    EXPECT_FALSE(pilot->find<AgeGate>());
    tap("chapter 1");
    // Waits 270 frames in vain, and the next line goes on from there for up to 210 more. Together
    // that is 480, the same limit as for an opening seen from its start.
    EXPECT_FALSE(pilot->runUntil([&] { return isInShop(); }, 30 * 9)) << "the opening begins anew";
    EXPECT_TRUE(pilot->runUntil([&] { return isInShop(); }, 30 * 7));
}

}  // namespace
