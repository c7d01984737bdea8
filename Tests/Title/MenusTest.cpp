// What opens over the game: pause, rating, our other games, and what a player may decide about his data.
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Device.h"
#include "PlayedGame.h"
#include "Popups/DataCollectionLayer.h"
#include "Popups/EraseDataPopup.h"
#include "Popups/MoreGamesLayer.h"
#include "Popups/PauseLayer.h"
#include "Popups/RateUsLayer.h"
#include "Shell/BuildSettings.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/JavaClasses.h"
#include "Title/IntroLayer.h"
#include "Widgets/PromptLayer.h"

namespace {

// Opens the popups of the pause and the title over a running game and answers them as a player
// would. The profile is saved before each case, so dropping a day or reading the save leads back
// to a known state. show() and tapAndWait() let some frames pass, so the next tap finds the popup
// ready. Addresses and the choice about data outlive a case and are taken back in TearDown().
class Menus : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Interior Sprites", "Achievements"}) game->loadSpritesheet(sheet);
        profile->setIntroSceneCompleted(true);
        profile->setPlayerAge(20);
        profile->Save(true);
        engine::Device::openedUrls().clear();
    }
    void TearDown() override {
        // An empty address means that the store has no such page. A case that sets another name
        // has to add it here, or later cases will find a game or page they don't expect.
        for (const char* name : {"games.1.google", "games.3.google", "page.rate.google"}) setBuildSetting(name, "");
        game->dataChoiceMadeThisRun = false;
        PlayedGame::TearDown();
    }
    void show(PopupView* popup) {
        popup->show();
        pilot->step(20);
    }
    void tapAndWait(const std::string& button) {
        tap(button);
        pilot->step(20);
    }
};

TEST_F(Menus, QuittingFromThePauseDropsTheOpenDay) {
    // From here on the money goes to the copy for the open day. Quitting drops that copy, so the
    // 500 are gone and the 4000 from before are left.
    profile->SwitchToShadowCopy();
    profile->addFunds(500);
    game->gotoPauseScene(nullptr);
    pilot->step(20);
    ASSERT_TRUE(pilot->find<PauseLayer>());
    EXPECT_FALSE(pilot->findText("More Games")) << "there are none";
    tapAndWait("ui/home_icon");
    EXPECT_TRUE(pilot->findText("Are you sure you want to quit?\nThe day will start over."));
    // Resume answers the question and leads back to the pause, not straight into the game.
    tapAndWait("Resume");
    EXPECT_TRUE(pilot->find<PauseLayer>());
    pilot->step(20);
    tapAndWait("ui/home_icon");
    tap("Quit");
    ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<IntroLayer>() != nullptr; }, 90));
    EXPECT_FALSE(profile->isDayOpen());
    EXPECT_EQ(profile->getFunds(), 4000);
}

TEST_F(Menus, ShowOnlyGamesThatTheStoreHas) {
    EXPECT_EQ(MoreGamesLayer::create(), nullptr);
    // Number 2 has no address and must be left out. Going back from the first game therefore leads
    // round to number 3, and going on from there leads to number 1 again, in the order expected
    // below.
    setBuildSetting("games.1.google", "https://one.example");
    setBuildSetting("games.3.google", "https://three.example");
    show(MoreGamesLayer::create());
    tapAndWait("previous");
    pilot->touch(engine::stage.windowSize() * 0.5f);
    tapAndWait("next");
    pilot->touch(engine::stage.windowSize() * 0.5f);
    EXPECT_EQ(engine::Device::openedUrls(), (std::vector<std::string>{"https://three.example", "https://one.example"}));
}

TEST_F(Menus, AskForARatingOnceInTwelveHoursUntilThereIsOne) {
    EXPECT_FALSE(RateUsLayer::shouldShow(6));
    ASSERT_TRUE(RateUsLayer::shouldShow(7));
    show(RateUsLayer::create());
    tapAndWait("Yes");
    tapAndWait("Rate us");
    EXPECT_FALSE(profile->isRateUsDisabled()) << "this store has no page to rate it on";
    // The popup has been shown, so the waiting time runs, although no rating was possible.
    EXPECT_FALSE(RateUsLayer::shouldShow(7));
    // One second beyond the twelve hours, so the case doesn't depend on how the exact limit is
    // treated.
    engine::Clock::advance(12 * 60 * 60 + 1);
    EXPECT_TRUE(RateUsLayer::shouldShow(7));

    setBuildSetting("page.rate.google", "https://rate.example");
    show(RateUsLayer::create());
    tapAndWait("Yes");
    tapAndWait("Rate us");
    // One address in total, which also shows that the first attempt without a page opened nothing.
    EXPECT_EQ(engine::Device::openedUrls().size(), 1u);
    engine::Clock::advance(1000000);
    EXPECT_FALSE(RateUsLayer::shouldShow(30));
}

TEST_F(Menus, AnOptOutHoldsAtOnceAndThroughADroppedDay) {
    platform::bridge.provide(java::activity, "getCountryAndroid", "US");
    ASSERT_TRUE(canCollectData());
    // Started while data may still be collected. The silence after the opt-out then can't come
    // from Firebase never having been started.
    FirebaseWrapper::InitFirebase();
    profile->SwitchToShadowCopy();
    show(DataCollectionLayer::create());
    tapAndWait("Opt Out");
    EXPECT_FALSE(canCollectData());
    EXPECT_TRUE(pilot->findText("Changes will be effective after restarting the game."));
    platform::bridge.calls().clear();
    FirebaseWrapper::LogFirebaseLevelUp(2);
    // The empty list is asked about first, because back() must not be called on it.
    EXPECT_TRUE(platform::bridge.calls().empty() || platform::bridge.calls().back().method != "LogFirebaseLevelUp");
    // False drops the open day with all its changes. The opt-out was made during that day and has
    // to hold all the same.
    profile->SwitchToGeneral(false);
    EXPECT_FALSE(canCollectData());
    const PlayerProfile saved;
    EXPECT_TRUE(saved.getDataCollectionOptOut());
    EXPECT_TRUE(saved.getErasureRequested()) << "until the server has confirmed it";
}

TEST_F(Menus, AGameIsErasedOnlyByWhoSeesTheQuestion) {
    // Takes down each answer in order, true for keeping the game and false for erasing it, so an
    // answer too many would show as well.
    std::vector<bool> answers;
    const auto ask = [&] { EraseDataPopup::create([&](bool keep) { answers.push_back(keep); })->show(); };
    ask();
    // The first taps come right after the popup has opened, where a finger may still be hammering.
    // They must neither erase anything nor close the popup, which the back key then does without
    // an answer.
    for (int taps = 0; taps < 3; ++taps) {
        pilot->touch(pilot->findText("Erase")->worldBox().centre());
        pilot->step(10);
    }
    EXPECT_TRUE(answers.empty()) << "he has hammered on the button that asked";
    pilot->key(engine::KeyCode::back);
    pilot->step(30);
    EXPECT_TRUE(answers.empty());
    for (const char* button : {"Keep", "Erase"}) {
        ask();
        // Long enough for the buttons to accept a tap, unlike the 10 frames between the taps
        // above.
        pilot->step(60);
        pilot->tap(pilot->findText(button));
        pilot->step(30);
    }
    EXPECT_EQ(answers, (std::vector<bool>{true, false}));
}

}  // namespace
