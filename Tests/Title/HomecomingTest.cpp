// The title never loses a game, and never mixes two.
#include "Content/Chapter3Story.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Files.h"
#include "Platform/CloudBackend.h"
#include "PlayedGame.h"
#include "Popups/UpdateRewardLayer.h"
#include "Popups/ValentinesDayLayer.h"
#include "Popups/WinterEventNotificationView.h"
#include "Quests/AchievementVariable.h"
#include "Server/Analytics.h"
#include "Server/PlayfabHelper.h"
#include "Shell/BuildSettings.h"
#include "Shell/Clock.h"
#include "Shell/JavaClasses.h"
#include "Title/ChapterTiles.h"
#include "Title/Homecoming.h"
#include "Title/IntroLayer.h"
#include "Title/SocialCategoryButton.h"
#include "Widgets/PromptLayer.h"

namespace {

// Sends a player home to the title and checks what is repaired, given back and shown there. Cases
// begin with a launched game that has come home once, for a player of twenty who has seen the
// intro. They then change the profile, the clock, the platform's answers or the cloud. Some call
// comeHome() and read its result and the profile, others let openTitle() run the real scene and
// look at its nodes. Sign-in and page addresses are shared with later cases, so whoever changes
// them here undoes it at the end.
class Title : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        for (const char* sheet : {"UI Sprites", "Interior Sprites", "Achievements"}) game->loadSpritesheet(sheet);
        // This and the age are settled before comeHome(). A case about a younger player or an
        // unfinished intro sets them again itself.
        profile->setIntroSceneCompleted(true);
        profile->setPlayerAge(20);
        comeHome();
    }
    void openTitle() {
        engine::stage.replace(IntroLayer::createScene());
        // These frames let the new scene begin its work, but they are too few for the day in the
        // game to be counted, and one case below relies on that.
        pilot->step(30);
    }
    // The null check comes first, so a node that doesn't exist counts as not shown instead of
    // crashing the test.
    bool isShown(const std::string& name) { return pilot->findName(name) && pilot->findName(name)->isShown(); }
};

TEST_F(Title, BringsTheMorningBackOnlyToWhoIsInDebt) {
    profile->setFunds(3000);
    profile->setCurrentDay(9);
    // The backup is made after funds and day are set, so it holds 3000 and day 9. Of the three
    // sums tried below, 1 and 0 stay as they are and only -1 brings back the 3000. Having nothing
    // is not yet debt.
    profile->MakeBackup();
    for (const int funds : {1, 0, -1}) {
        profile->setFunds(funds);
        comeHome();
        EXPECT_EQ(profile->getFunds(), funds < 0 ? 3000 : funds);
    }
    // A new game has a morning of its own to go back to.
    game->resetGameData(true);
    // The backup of day 9 with its 3000 must not survive the reset. Otherwise the debt of the new
    // game would lead back into the old one, instead of to day 1 with 4000.
    profile->setFunds(-5);
    comeHome();
    EXPECT_EQ(profile->getCurrentDay(), 1);
    EXPECT_EQ(profile->getFunds(), 4000);
}

TEST_F(Title, MendsWhatOlderVersionsLeft) {
    // Both helpers are in use, but only HamBuddy is also unlocked. Coming home has to switch off
    // OnionBuddy, which was never unlocked, and leave the other at work.
    for (const char* helper : {"OnionBuddy", "HamBuddy"}) profile->activateUpgradeItem(helper);
    profile->setUpgradeUnlocked("HamBuddy", true);
    // No window stays in use after this loop, so item 136 counts as active further down only if
    // coming home has put it back.
    for (const InteriorItem& window : game->getInteriorItemsByTypes({"WINDOW"}, false))
        profile->deactivateDecorItem(window.id);
    profile->setCurrentDay(90);
    // Day 90 with this story over is where the third chapter may begin, which makes the chapter's
    // progress worth checking after both homecomings.
    profile->setStewardsStoryOver(true);
    profile->setIntroSceneCompleted(false);
    profile->disableShopRewardedVideo(true);
    profile->setDraculaCastleJustAcceptedInvitation(true);
    profile->setSpecialCharacterCounter("Zovozazizo", 2);
    // The same profile comes home twice. With the counter at 2 the invitation is reported and the
    // third chapter stays unbegun. With the counter at 0 nothing is reported and the chapter
    // begins.
    EXPECT_TRUE(comeHome().justInvited);
    EXPECT_EQ(profile->getChapter3Progress(), chapter3::notBegun) << "he begins it himself, with his prize";
    profile->setSpecialCharacterCounter("Zovozazizo", 0);
    EXPECT_FALSE(comeHome().justInvited) << "else every evening would lead to the title";
    EXPECT_FALSE(profile->isUpgradeItemActivated("OnionBuddy"));
    EXPECT_TRUE(profile->isUpgradeItemActivated("HamBuddy"));
    EXPECT_TRUE(profile->isDecorItemActivated(136));
    EXPECT_EQ(profile->getChapter3Progress(), chapter3::begins);
    EXPECT_EQ(profile->getCurrentDay(), 90) << "whatever the save says, this is no new game";
    EXPECT_FALSE(profile->isShopRewardedVideoDisabled());
}

// Older versions ended two stories for good: Kevin's on a day without a network, the gang member's once he was fed.
TEST_F(Title, ReopensStoriesThatOlderVersionsEnded) {
    // Ends the pizza story on day 9, comes home and tells whether that end still stands. False
    // means the story was opened again. Being a couple is expressed by the other event having
    // started.
    const auto endsDay9 = [this](int fails, bool won) {
        profile->setEventStarted("PIZZA_MY_HEART", true);
        profile->setEventEndDay("PIZZA_MY_HEART", 9);
        profile->setEventFailCounter("PIZZA_MY_HEART", fails);
        profile->setEventStarted("YOUR_BIGGEST_FAN", won);
        comeHome();
        return profile->getEventEndDay("PIZZA_MY_HEART") == 9;
    };
    // Two failures without success are not the end, so day 9 has to be cleared. The third failure
    // makes it final, and so does success without a failure.
    EXPECT_FALSE(endsDay9(2, false));
    EXPECT_TRUE(endsDay9(3, false)) << "the player has given up";
    EXPECT_TRUE(endsDay9(0, true)) << "they are a couple";

    // The loop value serves as both the refusal and the expected counter. Not refused, the counter
    // goes from 1 back to 0 and he can come again. Refused, it stays at 1.
    for (const std::uint32_t refused : {0u, 1u}) {
        profile->setSpecialCharacterCounter("Gang Member", 1);
        profile->setAchievementVariable(AchievementVariable::IGNORE_GANG_MEMBER, refused);
        comeHome();
        EXPECT_EQ(profile->getSpecialCharacterCounter("Gang Member"), int(refused));
    }
}

TEST_F(Title, WelcomesWhoComesBackWithANewVersion) {
    constexpr int days = 24 * 60 * 60;
    for (const char* country : {"DE", "US"}) {
        platform::bridge.provide(java::activity, "getCountryAndroid", country);
        for (const int away : {2, 4}) {
            // Country and days together make a version string that no earlier round has used, from
            // DE2 to US4, so each round is an update.
            platform::bridge.provide(java::activity, "getVersionString", country + std::to_string(away));
            engine::Clock::advance(away * days);
            // The old version has to be noted before the analytics start, because they may
            // overwrite the saved one. After that no update could be recognised.
            rememberVersion();
            Analytics::getInstance()->init();  // outside the EU, this already saves the new version
            // A new version alone earns nothing. Two days away are too few and four are enough.
            // The homecoming right after it gets no second gift.
            EXPECT_EQ(comeHome().updateGift, away == 4) << country << ", " << away << " days";
            EXPECT_FALSE(comeHome().updateGift);
        }
    }
}

// The days lie on both sides of each change. On day 16 chapter 2 joins chapter 1 as the next in
// sight, on day 31 it stands alone with its last flag set, and from day 32 that flag is gone. The
// third chapter takes over with the progress of its story.
TEST_F(Title, ShowsTheChapterThatIsPlayedAndTheNextOneInSight) {
    const struct {
        int day, progress;
        std::vector<ChapterTile> tiles;
    } cases[] = {{15, chapter3::notBegun, {{1}}},
                 {16, chapter3::notBegun, {{1}, {2, true}}},
                 {30, chapter3::notBegun, {{1}, {2, true}}},
                 {31, chapter3::notBegun, {{2, false, true}}},
                 {32, chapter3::notBegun, {{2}}},
                 {54, chapter3::notBegun, {{2}}},
                 {55, chapter3::notBegun, {{2}, {3, true}}},
                 {90, chapter3::begins, {{3, false, true}}},
                 {95, chapter3::deliveriesAnnounced, {{3}}}};
    for (const auto& each : cases)
        EXPECT_EQ(visibleChapters(each.day, each.progress), each.tiles) << "day " << each.day;
}

// The server is asked for the seasons when the game starts, and may answer when the title is already there.
TEST_F(Title, HearsOfTheSeasonsAtAnyTime) {
    profile->setCurrentDay(8);
    openTitle();
    EXPECT_FALSE(pilot->findName("castle"));
    // Looks for the backdrop by its texture, comparing pointers. This relies on load() returning
    // the same object that the title draws with. Sprites without a frame are passed over.
    const auto isCastleStreet = [this] {
        const engine::Texture* night = engine::textures.load("titlescreen_backdrop_dracula.png");
        return std::ranges::any_of(pilot->findAll<engine::Sprite>(), [night](const engine::Sprite* each) {
            return each->frame() && each->frame()->texture() == night;
        });
    };
    EXPECT_FALSE(isCastleStreet());
    // Two seasons run from 6/1 to 7/1, while the winter has its preview from 6/1 and its content
    // only from 7/1. That is why a notification is expected for the winter, along with the castle
    // and the Valentine's popup.
    RemoteConfig::getInstance()->setVariables({{"HALLOWEEN_EVENT_ENABLED", true},
                                               {"HALLOWEEN_EVENT_START_DATE", "6/1"},
                                               {"HALLOWEEN_EVENT_END_DATE", "7/1"},
                                               {"VALENTINES_CONTENT_ENABLED", true},
                                               {"VALENTINES_CONTENT_START_DATE", "6/1"},
                                               {"VALENTINES_CONTENT_END_DATE", "7/1"},
                                               {"XMAS_EVENT_ENABLED", true},
                                               {"XMAS_CONTENT_PREVIEW_DATE", "6/1"},
                                               {"XMAS_CONTENT_START_DATE", "7/1"},
                                               {"XMAS_CONTENT_END_DATE", "8/1"}});
    // The answer is handled twice on purpose. Each popup must still be there just once, which the
    // two sizes below check.
    for (int answer = 0; answer < 2; ++answer) game->reloadSeasons();
    pilot->step(30);
    EXPECT_TRUE(isShown("castle"));
    EXPECT_TRUE(isCastleStreet());
    EXPECT_EQ(pilot->findAll<ValentinesDayLayer>().size(), 1u);
    EXPECT_EQ(pilot->findAll<WinterEventNotificationView>().size(), 1u);
    openTitle();
    EXPECT_FALSE(pilot->find<PopupView>()) << "he has been told";
}

// If a player leaves the title at once, his day in the game is counted on the next visit.
TEST_F(Title, CountsADayInTheGameOnceAndLosesNone) {
    const auto days = [this] { return profile->getAchievementVariable(AchievementVariable::DAYS_IN_GAME); };
    const auto before = days();
    int counted = 0;
    // The negative value puts the last login 300 days into the future. A plain test for elapsed
    // time would then count no day for most of a year.
    for (const int ago : {2 * 86400, -300 * 86400}) {  // the phone's date may have been ahead
        profile->setLastLoginTime(unixTime() - ago);
        openTitle();
        // The title has run for 30 frames and the day is still uncounted. In the first round this
        // means before + 0, then before + 1 after both longer visits. The second round starts at
        // before + 1 and ends at before + 2.
        EXPECT_EQ(days(), before + counted);
        ++counted;
        for (int visit = 0; visit < 2; ++visit) {
            openTitle();
            pilot->step(30);
            EXPECT_EQ(days(), before + counted);
        }
    }
}

TEST_F(Title, KeepsItsPagesInABoxForGrownUps) {
    profile->setCurrentDay(8);
    openTitle();
    EXPECT_FALSE(pilot->find<SocialCategoryButton>()->isShown()) << "no page is known yet";
    setBuildSetting("page.rate.google", "https://rate.example");
    openTitle();
    const auto box = pilot->find<SocialCategoryButton>();
    // Waits first, so that the box has finished moving before the button inside is looked for.
    const auto isOpen = [&] {
        pilot->step(60);
        return isShown("UI2_title_ratebutton");
    };
    EXPECT_FALSE(isOpen());
    pilot->tap(box);
    EXPECT_TRUE(isOpen());
    // The taps follow each other without a pause. From the open box three taps end in a closed
    // one, whether each of them counts or those during the movement are ignored.
    for (int i = 0; i < 3; ++i) pilot->tap(box);
    EXPECT_FALSE(isOpen());
    // The page is still known here, so it is the age alone that hides the box.
    profile->setPlayerAge(15);
    openTitle();
    EXPECT_FALSE(pilot->find<SocialCategoryButton>()->isShown());
    setBuildSetting("page.rate.google", "");
}

TEST_F(Title, AsksBeforeTheBackKeyEndsTheGame) {
    openTitle();
    pilot->key(engine::KeyCode::back);
    pilot->step(20);
    ASSERT_TRUE(pilot->find<PromptLayer>());
    // The second press belongs to the prompt and closes it. It must not pass as a yes, nor reach
    // the title and ask again.
    pilot->key(engine::KeyCode::back);
    pilot->step(30);
    EXPECT_FALSE(pilot->find<PromptLayer>());
    EXPECT_FALSE(engine::stage.isEnding());
}

TEST_F(Title, ChangesPlacesWhenThePlayerSignsInAndOut) {
    GameCenter::onGameCenterLogout();
    openTitle();
    // Remembered before anything moves. The last check compares it exactly, so a small shift left
    // over from the way out and back would be noticed.
    const engine::Vec2 home = pilot->findName("UI2_title_googlegameicon")->position();
    EXPECT_TRUE(isShown("UI2_title_googlegameicon"));
    GameCenter::onGameCenterLogin();
    pilot->step(60);
    EXPECT_FALSE(isShown("UI2_title_googlegameicon"));
    EXPECT_TRUE(isShown("UI2_title_leadericon") && isShown("UI2_title_achieveicon"));
    // This sign-in finds the player signed in already. Looking after just 2 frames would catch the
    // icons leaving and coming in again.
    GameCenter::onGameCenterLogin();
    pilot->step(2);
    EXPECT_TRUE(isShown("UI2_title_leadericon")) << "whoever comes back after a while signs in again";
    GameCenter::onGameCenterLogout();
    pilot->step(60);
    EXPECT_TRUE(isShown("UI2_title_googlegameicon"));
    EXPECT_FALSE(isShown("UI2_title_leadericon"));
    EXPECT_EQ(pilot->findName("UI2_title_googlegameicon")->position(), home);
}

// The player signed in on the splash screen, so the title reports the achievements that have waited for the sign-in.
TEST_F(Title, ReportsWhatWasWonSignedOut) {
    GameCenter::onGameCenterLogin();
    for (const bool waits : {true, false}) {
        profile->setOutOfSyncAchievements(waits);
        // Cleared before the title opens, so that a report made by the sign-in or by the round
        // before isn't taken for the title's own.
        platform::bridge.calls().clear();
        openTitle();
        const auto& calls = platform::bridge.calls();
        EXPECT_EQ(
            std::any_of(calls.begin(), calls.end(), [](const auto& call) { return call.method == "postAchievement"; }),
            waits);
        // A fresh PlayerProfile is read from the save, so this shows that the flag was not merely
        // cleared in memory. Otherwise the next start would report everything again.
        EXPECT_FALSE(PlayerProfile().getOutOfSyncAchievements());
    }
    GameCenter::onGameCenterLogout();
}

// The game was reinstalled on a train: the cloud answers only when the first day has long begun.
TEST_F(Title, GetsTheOldGameBackAfterAReinstallHoweverSlowTheCloudIs) {
    platform::bridge.provide(java::activity, "getCountryAndroid", "US");
    // One name serves as both the auth code and the player's id, so signing in with the same name
    // later leads to the same cloud account.
    const auto signIn = [this](const std::string& player) {
        platform::bridge.provide(java::activity, "getServerAuthCode", player);
        platform::bridge.provide(java::activity, "getGameCenterID", player);
        GameCenter::onGameCenterLogin();
        pilot->step(3);
    };
    signIn("traveller");
    // Day 40 must have reached the cloud before the local files are removed. This takes the save,
    // the twenty seconds on the clock and the update, and then a few frames for the answer.
    profile->setCurrentDay(40);
    profile->Save(true);
    engine::Clock::advance(20);
    PlayfabHelper::getInstance()->update();
    pilot->step(3);
    // Makes the game forget its account, as if it had just been installed.
    platform::cloudBackend.setError("no network");
    signIn("nobody");
    platform::cloudBackend.setError("");
    GameCenter::onGameCenterLogout();

    // Both files have to go. PlayerProfile() reads what is on the disk, and either one could bring
    // day 40 back without the cloud.
    for (const char* file : {"profile.dat", "profile.bak"}) engine::files.remove(engine::files.writableFolder() + file);
    *profile = PlayerProfile();
    openTitle();
    profile->setPlayerAge(20);
    // Held before the sign-in, so the question is on its way while the new player finishes the
    // intro, saves and gets on with day 1.
    platform::cloudBackend.holdAnswers(true);
    signIn("traveller");
    profile->setIntroSceneCompleted(true);
    profile->Save(true);
    engine::Clock::advance(20);
    pilot->step(30);
    EXPECT_EQ(profile->getCurrentDay(), 1);
    // The day is opened before the cloud may answer. The old game then arrives in the middle of it
    // and must not pull the day away from under the player.
    profile->SwitchToShadowCopy();
    platform::cloudBackend.holdAnswers(false);
    pilot->step(30);
    EXPECT_TRUE(profile->isDayOpen());
    game->gotoStartScene();
    // Only the way back to the title lets the old game take over. The text is checked afterwards
    // as well, because the title could have been built while the profile still said day 1.
    EXPECT_TRUE(pilot->runUntil([&] { return profile->getCurrentDay() == 40; }, 90));
    pilot->step(90);
    EXPECT_TRUE(pilot->findText("Day 40"));
    GameCenter::onGameCenterLogout();
}

}  // namespace
