// The stores pay once for a video that was watched, and never for one that wasn't.
#include <gtest/gtest.h>

#include <algorithm>

#include "Castle/DraculaCastleStoreLayer.h"
#include "Engine/Engine.h"
#include "PlayedGame.h"
#include "Shell/AudioManager.h"
#include "Shell/Clock.h"
#include "Shell/IronSourceWrapper.h"
#include "Shell/JavaClasses.h"
#include "Store/StoreLayer.h"

using namespace engine;

namespace {

// Checks what the stores pay for a video, how long the next one has to wait and how the stores are
// left. Since the phone's call to show a video does nothing here, the tests call the callbacks of
// IronSourceWrapper themselves: started, watched, ended. The store reacts over the following
// frames, so tests step on before they look. SetUp() notes the funds at the start, and earned()
// gives the difference.
class Store : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        game->loadSpritesheet("UI Sprites");
        IronSourceWrapper::onInitialized();
        profile->disableShopRewardedVideo(false);
        // Here the phone plays no video: each test reports for itself that one has started, been watched or ended.
        platform::bridge.provide(java::videos, "showRewardedVideo", "");
        funds = profile->getFunds();
    }

    void open(int mode = 3) {
        stage.push(StoreLayer::createScene(mode));
        pilot->step(3);
    }
    int earned() const { return profile->getFunds() - funds; }
    // The order matters: the reward depends on the report that the video was watched, and an end
    // without that report pays nothing.
    static void watch() {
        IronSourceWrapper::onVideoWatched("DefaultRewardedVideo");
        IronSourceWrapper::onVideoEnded();
    }

    int funds = 0;
};

}  // namespace

TEST_F(Store, PaysOnceForAVideoThenMakesWait) {
    open();
    // Both taps only ask for a video. The wait begins with onVideoStarted(), so until then the
    // offer stays.
    tap("watch");
    tap("watch");
    EXPECT_TRUE(pilot->findText("Watch")) << "no wait before a video has started";
    IronSourceWrapper::onVideoStarted();
    pilot->step(20);
    EXPECT_FALSE(pilot->findText("Watch"));
    // The video covers the game, which stands still meanwhile.
    stage.stopAnimation();
    IronSourceWrapper::onVideoWatched("DefaultRewardedVideo");
    watch();
    pilot->step(30);
    stage.startAnimation();
    pilot->step(30);
    EXPECT_EQ(earned(), 500) << "told twice, paid once";
    tap("watch");
    // These steps are one second long. After 290 of them the wait still holds, and 20 more end it,
    // so it lasts about five minutes.
    pilot->step(290, 1);
    EXPECT_FALSE(pilot->findText("Watch"));
    pilot->step(20, 1);
    EXPECT_TRUE(pilot->findText("Watch"));
    EXPECT_EQ(earned(), 500);
    // Pretends that the last video was watched 86400 seconds, a whole day, in the future. The
    // store must not make the player wait until then.
    profile->setRewardedVideoWatched(unixTime() + 86400);
    pilot->step(20);
    EXPECT_TRUE(pilot->findText("Watch")) << "the phone's date was ahead";
}

TEST_F(Store, WhoLeavesRightAfterTheVideoHasItsMoney) {
    AudioManager::getInstance()->PlayBackgroundMusic("Audio/Title Screen");
    open();
    tap("watch");
    IronSourceWrapper::onVideoStarted();
    watch();
    // Forgets earlier sounds, so that a looping one found later can only be music started on the
    // way out.
    sound.played().clear();
    // The key is pressed twice before the store has had a frame to pay. The money must still
    // arrive, and the second press must not remove the scene below.
    pilot->key(KeyCode::back);
    pilot->key(KeyCode::back);
    pilot->step(30);
    EXPECT_EQ(earned(), 500);
    EXPECT_TRUE(std::any_of(sound.played().begin(), sound.played().end(), [](const auto& one) { return one.loop; }))
        << "the music goes on";
    EXPECT_EQ(stage.sceneCount(), 1);
    watch();
    pilot->step(30);
    EXPECT_EQ(earned(), 500) << "nobody is in the store any more";
}

// The player has watched the video, so he keeps the money even if his day is dropped. He also has to wait for the next
// video.
TEST_F(Store, ADroppedDayTakesNothingBack) {
    const int coins = profile->getHalloweenCoins();
    // From here on the profile works on a copy, as during a day that may still be dropped.
    profile->SwitchToShadowCopy();
    for (const bool castle : {false, true}) {
        stage.push(castle ? DraculaCastleStoreLayer::createScene(0, {}) : StoreLayer::createScene(3));
        pilot->step(3);
        watch();
        pilot->step(30);
        stage.pop();
        pilot->step(3);
    }
    // False drops the copy. Both rewards, 500 in money from one store and 500 coins from the
    // castle's, must have reached the general profile as well.
    profile->SwitchToGeneral(false);
    EXPECT_EQ(earned(), 500);
    EXPECT_EQ(profile->getHalloweenCoins(), coins + 500);
    open();
    EXPECT_FALSE(pilot->findText("Watch"));
}

TEST_F(Store, PaysNothingForAVideoThatWasNotSeenOrNotShown) {
    open();
    tap("watch");
    IronSourceWrapper::onVideoStarted();
    IronSourceWrapper::onVideoEnded();
    pilot->step(30);
    EXPECT_EQ(earned(), 0);

    stage.pop();
    // The video above has started the wait, which would hide "Watch" by itself. Clearing it makes
    // sure that the check below speaks only about the video that was not ready.
    profile->setRewardedVideoWatched(0);
    open();
    platform::bridge.provide(java::videos, "isRewardedVideoReady", "false");
    tap("watch");
    pilot->step(30);
    EXPECT_TRUE(pilot->findText("Watch")) << "waits for a video that never came";
    EXPECT_EQ(earned(), 0);
}

TEST_F(Store, KeepsItsOfferUntilThereIsAVideo) {
    const auto canWatch = [this] { return dynamic_cast<Widget*>(pilot->findName("watch"))->isEnabled(); };
    platform::bridge.provide(java::videos, "isRewardedVideoReady", "false");
    open();
    EXPECT_TRUE(pilot->findText("Watch"));
    EXPECT_FALSE(canWatch());
    platform::bridge.provide(java::videos, "isRewardedVideoReady", "true");
    // The store is not opened again: it has to notice by itself, within 30 frames, that a video
    // has become ready.
    pilot->step(30);
    EXPECT_TRUE(canWatch());
}

TEST_F(Store, IsLeftOnceHoweverQuicklyOnePresses) {
    // An extra scene lies below the store, so that leaving twice would have something to remove
    // and would show in the count.
    stage.push(Scene::create());
    open(StoreLayer::fromNight);
    const auto scenes = stage.sceneCount();
    auto* back = static_cast<AdvButton*>(pilot->findName("back"));
    // The button is set off directly, with no frame between the two calls, so the store has no
    // time to go away before the second one.
    for (int i = 0; i < 2; ++i) back->Activate();
    pilot->step(10);
    EXPECT_EQ(stage.sceneCount(), scenes - 1);
}

TEST_F(Store, LeadsByDayToTheDecorationAlone) {
    open(StoreLayer::fromDay);
    tap("menu");
    pilot->step(3);
    EXPECT_TRUE(pilot->findName("Walls"));
    EXPECT_FALSE(pilot->findName("Toppings"));
}

TEST_F(Store, TellsWhenThereIsNoNetwork) {
    platform::bridge.provide(java::activity, "isConnectedToInternet", "false");
    open();
    EXPECT_TRUE(pilot->findText("Check your network connection, and try again."));
    EXPECT_FALSE(pilot->findName("watch"));
}

TEST_F(Store, TheCastlesOneTellsItsOpenerWhenItIsBack) {
    int told = 0;
    Scene* below = stage.runningScene();
    stage.push(DraculaCastleStoreLayer::createScene(0, [&] {
        ++told;
        // Checked inside the callback, because the opener must already be the running scene when
        // it is told, not only some frames later.
        EXPECT_EQ(stage.runningScene(), below);
    }));
    pilot->step(3);
    const int coins = profile->getHalloweenCoins();
    watch();
    pilot->step(30);
    EXPECT_EQ(profile->getHalloweenCoins(), coins + 500);
    // The button and the key both ask to leave, but the opener is told once.
    tap("back");
    pilot->key(KeyCode::back);
    pilot->step(5);
    EXPECT_EQ(told, 1);

    stage.push(DraculaCastleStoreLayer::createScene(0, [&] { ++told; }));
    pilot->step(3);
    stage.popToRoot();
    pilot->step(5);
    EXPECT_EQ(told, 1) << "whoever clears the stage wants no answer";
}
