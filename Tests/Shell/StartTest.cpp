// How the game starts, is put away and comes back.
#include "Engine/Input/Events.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/System/Sound.h"
#include "Night/NightLayer.h"
#include "Platform/CloudBackend.h"
#include "PlayedGame.h"
#include "Server/PlayfabHelper.h"
#include "Server/SyncConflictLayer.h"
#include "Shell/AudioManager.h"
#include "Shell/GameEvents.h"
#include "Shell/I18N.h"
#include "Shell/JavaClasses.h"
#include "Start/Screens.h"
#include "Start/SplashScene.h"
#include "Title/IntroLayer.h"

namespace {

class Start : public PlayedGame {
protected:
    // Each test begins signed out, with a player old enough for the splash screen to wait for the
    // cloud. One of 15 would get the title almost at once.
    void SetUp() override {
        launch();
        GameCenter::onGameCenterLogout();
        platform::bridge.provide(java::activity, "getCountryAndroid", "US");
        profile->setPlayerAge(20);
        // The phone doesn't answer a sign-in by itself: the tests do.
        platform::bridge.provide(java::activity, "loginGooglePlay", "");
    }

    void splash() {
        engine::stage.replace(SplashScene::createScene());
        pilot->step(2);
    }
    bool isTitle() const { return pilot->find<IntroLayer>() != nullptr; }
    // Counts since the record was last cleared, so callers compare two counts.
    static std::ptrdiff_t signIns() {
        const auto& calls = platform::bridge.calls();
        return std::count_if(calls.begin(), calls.end(),
                             [](const auto& call) { return call.method == "loginGooglePlay"; });
    }
    // Returns how many frames the title took to appear, at most `limit`.
    int waitForTitle(int limit) {
        // Gives `limit` itself when the title hasn't appeared by then.
        int frames = 0;
        for (; frames < limit && !isTitle(); ++frames) pilot->step();
        return frames;
    }
};

TEST_F(Start, ChildrenArriveAtOnceAndOthersWaitForTheCloudAWhile) {
    profile->setPlayerAge(15);
    splash();
    EXPECT_LT(waitForTitle(400), 10);
    profile->setPlayerAge(20);
    splash();
    // Nothing answers here, so the wait runs its full length. Below, the news that the cloud has
    // synced, or that the player is signed out, ends it early.
    EXPECT_GT(waitForTitle(400), 290) << "ten seconds";
    splash();
    engine::events.send(gameEvents::playfabSynced);
    EXPECT_LT(waitForTitle(400), 10);
    splash();
    GameCenter::onGameCenterLogout();
    EXPECT_LT(waitForTitle(400), 10);
}

TEST_F(Start, AnOpenQuestionFollowsThePlayerToTheTitle) {
    // Makes a conflict: day 10 goes to the cloud, then the phone gets data version 0, which makes
    // its game the older one, and day 30, which makes it the longer one. Neither wins outright, so
    // the next sign-in has to ask.
    platform::bridge.provide(java::activity, "getServerAuthCode", "somebody");
    platform::cloudBackend.login("somebody", true, nullptr, nullptr);
    GameCenter::onGameCenterLogin();
    pilot->step(3);
    profile->setCurrentDay(10);
    profile->Save(true);
    engine::Clock::advance(20);
    PlayfabHelper::getInstance()->update();
    pilot->step(3);
    profile->setDataVersion(0);
    profile->setCurrentDay(30);
    GameCenter::onGameCenterLogout();

    splash();
    GameCenter::onGameCenterLogin();
    ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<SyncConflictLayer>() != nullptr; }, 30));
    waitForTitle(400);
    ASSERT_TRUE(pilot->find<SyncConflictLayer>()) << "the title asks again";
    // A question that has only just opened takes no answer: neither this tap nor the back key has
    // settled it 30 frames later. After 60 frames a tap counts, and "Local" keeps day 30.
    tap("Cloud");
    pilot->key(engine::KeyCode::back);
    pilot->step(30);
    EXPECT_TRUE(PlayfabHelper::getInstance()->hasConflict()) << "the tap was meant for the title";
    pilot->step(30);
    tap("Local");
    EXPECT_FALSE(PlayfabHelper::getInstance()->hasConflict());
    EXPECT_EQ(profile->getCurrentDay(), 30);
}

TEST_F(Start, AGameInDebtHasItsMorningBackBeforeAnybodySignsIn) {
    // The backup holds day 9 with its funds, while the running game is at day 10 with -500. The
    // splash screen must bring the backup back before the title appears, so that a sign-in meets
    // the game of day 9 and not the one in debt.
    profile->setCurrentDay(9);
    profile->MakeBackup();
    profile->setCurrentDay(10);
    profile->setFunds(-500);
    splash();
    EXPECT_FALSE(isTitle());
    EXPECT_EQ(profile->getCurrentDay(), 9);
    EXPECT_GT(profile->getFunds(), 0);
}

TEST_F(Start, AFullDiskIsToldOnceUntilASaveSucceeds) {
    for (const char* sheet : {"UI Sprites", "Achievements", "Interior Sprites"}) game->loadSpritesheet(sheet);
    const auto isTold = [this] { return pilot->findText("Not saved!") != nullptr; };
    const auto fillDisk = [] { engine::files.setDiskSpace([](const std::string&) { return 0; }); };
    fillDisk();
    profile->SwitchToShadowCopy();
    game->gotoNightScene({});  // saves the day on its way there
    EXPECT_TRUE(pilot->runUntil(isTold, 120));
    EXPECT_TRUE(pilot->find<NightLayer>());
    // Long enough for the first message to go. The next save fails as well but says nothing,
    // because none has succeeded in between.
    pilot->step(300);
    profile->Save(false);
    pilot->step(5);
    EXPECT_FALSE(isTold());

    engine::files.setDiskSpace(nullptr);
    // This save succeeds, so the failure after it is news again.
    profile->Save(false);
    fillDisk();
    profile->Save(false);
    pilot->step(5);
    EXPECT_TRUE(isTold());
    engine::files.setDiskSpace(nullptr);
}

// Whoever comes back signs in again: he may have played on another device. A short absence doesn't count, because the
// sign-in page itself puts the game into the background.
TEST_F(Start, WhoComesBackAfterAWhileSignsInAgain) {
    auto* app = engine::App::current();
    // Puts the game away for that long and returns how many sign-ins coming back has caused.
    const auto returnsAfter = [&](int seconds) {
        const auto before = signIns();
        app->background();
        engine::Clock::advance(seconds);
        app->foreground();
        pilot->step(2);
        return int(signIns() - before);
    };
    EXPECT_EQ(returnsAfter(100), 0) << "nobody is signed in";
    GameCenter::onGameCenterLogin();
    // 50 seconds are a short absence and 100 aren't, so the bound lies between them.
    EXPECT_EQ(returnsAfter(50), 0);
    EXPECT_EQ(returnsAfter(100), 1);
    platform::bridge.provide(java::activity, "isConnectedToInternet", "false");
    EXPECT_EQ(returnsAfter(100), 0) << "in a tunnel he would be signed out";
    // 21700 seconds are past the six hours after which the game begins anew, so it now stands on
    // the splash screen. Offline it asks for no sign-in, and the title comes without the long
    // wait.
    EXPECT_EQ(returnsAfter(21700), 0);
    EXPECT_LT(waitForTitle(400), 100) << "there is nothing to wait for";
    platform::bridge.provide(java::activity, "isConnectedToInternet", "true");
    EXPECT_EQ(returnsAfter(21700), 1) << "on the splash screen";
    EXPECT_GT(waitForTitle(400), 290) << "which waits for the cloud";
}

TEST_F(Start, AfterALongSleepTheGameSpeaksThePhonesNewLanguage) {
    auto* app = engine::App::current();
    // The language is read again when the game begins anew, for which 21700 seconds are enough.
    // The first text is remembered rather than written out here, since it depends on the language
    // that the test starts in.
    const auto now = [] { return I18N::__("Yes"); };
    const std::string before = now();
    engine::Device::setLanguage("de");
    app->background();
    engine::Clock::advance(21700);
    app->foreground();
    EXPECT_EQ(now(), "Ja");
    engine::Device::setLanguage("");
    app->background();
    engine::Clock::advance(21700);
    app->foreground();
    EXPECT_EQ(now(), before);
}

TEST_F(Start, MusicThatHasEndedDoesNotComeBackWithThePlayer) {
    AudioManager* audio = AudioManager::getInstance();
    for (const bool ended : {false, true}) {
        audio->PlayBackgroundMusic("Audio/Night Theme");
        if (ended) audio->StopBackgroundMusic();
        // Forgets the start of the music itself, so only what coming back plays is counted:
        // something if the theme was still running, nothing once it had been stopped.
        engine::sound.played().clear();
        engine::App::current()->background();
        engine::App::current()->foreground();
        EXPECT_EQ(engine::sound.played().empty(), ended);
    }
}

TEST_F(Start, WhoLeavesIsRemindedOnce) {
    const auto reminders = [] {
        const auto& calls = platform::bridge.calls();
        return std::count_if(calls.begin(), calls.end(),
                             [](const auto& call) { return call.method == "scheduleNotification"; });
    };
    // Begins in the foreground, so that the first background() is a real departure. The second
    // comes without a return in between and must schedule nothing more.
    engine::App::current()->foreground();
    platform::bridge.calls().clear();
    engine::App::current()->background();
    const auto once = reminders();
    EXPECT_GT(once, 0);
    engine::App::current()->background();
    EXPECT_EQ(reminders(), once);
    engine::App::current()->foreground();
}

// A phone may launch the game again in the same process: after freeing memory, being rotated or changing its language.
TEST_F(Start, ASecondLaunchLeavesNothingOfTheFirst) {
    // With this extra scene on the stage, the single one counted below shows that launching has
    // cleared away the old ones.
    engine::stage.push(engine::Scene::create());
    pilot->step(2);
    platform::bridge.calls().clear();
    engine::App::current()->launch();
    pilot->step(2);
    EXPECT_EQ(engine::stage.sceneCount(), 1);
    const auto& calls = platform::bridge.calls();
    EXPECT_TRUE(std::any_of(calls.begin(), calls.end(), [](const auto& call) {
        return call.method == "clearNotification";
    })) << "the last run's reminders";
}

TEST_F(Start, AfterSixHoursTheGameBeginsAnew) {
    auto* app = engine::App::current();
    profile->setCurrentDay(4);  // the game as it was this morning: going to the background saves only that
    for (const bool restarts : {false, true}) {
        engine::stage.replace(engine::Scene::create());
        pilot->step(2);
        engine::stage.push(engine::Scene::create());
        pilot->step(2);
        profile->SwitchToShadowCopy();
        profile->setCurrentDay(5);
        app->background();
        // 21600 seconds are exactly six hours and still too short; one more begins the game anew.
        // Then a single scene is left, the splash screen, and the open day is gone. Otherwise both
        // scenes and the day stay.
        engine::Clock::advance(restarts ? 21601 : 21600);
        app->foreground();
        pilot->step(2);
        EXPECT_EQ(pilot->find<SplashScene>() != nullptr, restarts);
        EXPECT_EQ(engine::stage.sceneCount(), restarts ? 1 : 2);
        EXPECT_EQ(profile->isDayOpen(), !restarts);
        // Closes the day that the first round has left open, without which the second couldn't
        // open its own afresh.
        profile->SwitchToGeneral(false);
    }
    EXPECT_EQ(PlayerProfile().getCurrentDay(), 4) << "a day that nobody finished";
}

// A screen that is opened by its name must show the day of the current profile, not that of a new
// game.
TEST_F(Start, WhoLooksAtAScreenSeesItInTheSavedGame) {
    profile->setCurrentDay(7);
    profile->setIntroSceneCompleted(true);
    ASSERT_TRUE(openScreen("title", 0));
    pilot->step(30);
    EXPECT_TRUE(pilot->findText("Day 7"));
}

}  // namespace
