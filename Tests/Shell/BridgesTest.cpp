// What the game tells the phone's services about its player, and what it keeps for them while they can't be reached.
#include "Engine/Input/Events.h"
#include "Engine/System/Files.h"
#include "PlayedGame.h"
#include "Shell/GameCenterHelper.h"
#include "Shell/GameEvents.h"
#include "Shell/JavaClasses.h"
#include "Shell/ListenerList.h"
#include "Shell/PlayGamesIds.h"

using platform::bridge;

namespace {

class Bridges : public PlayedGame {
protected:
    void SetUp() override { launch(); }
    // Searches from the end, so it gives the arguments of the latest call of that method. No call
    // gives an empty list, just as a call without arguments does.
    platform::Arguments reported(const std::string& method) {
        for (auto call = bridge.calls().rbegin(); call != bridge.calls().rend(); ++call)
            if (call->method == method) return call->arguments;
        return {};
    }
};

}  // namespace

// In the US sixteen is enough and fifteen isn't. At twenty the French and British rows are refused
// and the Swiss one isn't, and an opt-out outweighs both age and country.
TEST_F(Bridges, DataIsCollectedOnlyOfThoseWhoMayAgree) {
    const struct {
        int age;
        const char* country;
        bool optedOut, collected;
    } cases[] = {
        {0, "US", false, false},  {15, "US", false, false}, {16, "US", false, true}, {20, "FR", false, false},
        {20, "GB", false, false}, {20, "CH", false, true},  {20, "CH", true, false}, {20, "US", true, false},
    };
    for (const auto& player : cases) {
        bridge.provide(java::activity, "getCountryAndroid", player.country);
        profile->setPlayerAge(player.age);
        profile->setDataCollectionOptOut(player.optedOut);
        EXPECT_EQ(canCollectData(), player.collected) << player.age << " " << player.country;
    }
}

TEST_F(Bridges, AchievementsWaitForTheSignIn) {
    GameCenterHelper* scores = GameCenterHelper::getInstance();
    profile->setOutOfSyncAchievements(false);
    bridge.calls().clear();
    scores->PostAchievement("a", 3, 1);
    EXPECT_TRUE(reported("postAchievement").empty());
    EXPECT_TRUE(profile->getOutOfSyncAchievements());
    GameCenter::onGameCenterLogin();
    // The share is cut down to a whole number and ends at 100: 1 of 3 gives 33, and 7 of 5 would
    // be 140. In the last row 2,000,000,000 times 100 no longer fits 32 bits, so the product needs
    // a wider type.
    const struct {
        std::uint32_t target, progress;
        const char* percent;
    } cases[] = {{3, 1, "33"}, {5, 7, "100"}, {4000000000u, 2000000000u, "50"}};
    for (const auto& [target, progress, percent] : cases) {
        scores->PostAchievement("a", target, progress);
        EXPECT_EQ(reported("postAchievement"), (platform::Arguments{"a", percent}));
    }
    // Without this, reported() would still find the "50" from the loop. A target of 0 has no share
    // to report.
    bridge.calls().clear();
    scores->PostAchievement("a", 0, 1);
    EXPECT_TRUE(reported("postAchievement").empty());
}

TEST_F(Bridges, AnOldScoreFileIsTakenOverAsFarAsItGoes) {
    DataBuffer file;
    file.writeInt(3u);  // announces three scores, but holds only one and a half
    file.writeString("first");
    file.writeInt(7u);
    file.writeString("second");
    GameCenterHelper* scores = GameCenterHelper::getInstance();
    scores->PostAchievement("a", 3, 1);
    scores->initWithCache(&file);
    EXPECT_EQ(scores->score("first"), 7u);
    EXPECT_EQ(scores->score("second"), 0u);
    EXPECT_EQ(profile->getScoreTable("first"), 7);
    // Taking over a file replaces what was gathered before, so the achievement posted above is
    // gone.
    EXPECT_EQ(scores->achievement("a").first, 0u);

    // The old file is deleted when its scores stand in the saved game, not before.
    const std::string path = engine::files.writableFolder() + "gamecache.dat";
    engine::files.write(path, engine::Bytes(file.getData(), file.getData() + file.getSize()));
    // With no space left the profile can't be saved, so LoadData() has to leave the old file in
    // place for another try.
    engine::files.setDiskSpace([](const std::string&) { return std::size_t(0); });
    scores->LoadData();
    engine::files.setDiskSpace(nullptr);
    EXPECT_TRUE(engine::files.exists(path));
    scores->LoadData();
    EXPECT_FALSE(engine::files.exists(path));
    // A new profile knows only what was saved, so the score did reach the disk.
    EXPECT_EQ(PlayerProfile().getScoreTable("first"), 7u);
}

TEST_F(Bridges, AnotherPlayersLeaderboardsGoOnWithHisOwnScores) {
    const std::string customers = playGamesId(customersLeaderboard);
    GameCenterHelper* scores = GameCenterHelper::getInstance();
    scores->IncrementScore(customers, 500);
    // The event makes the helper take up the 20 from the profile and drop its own 500, so one more
    // customer gives 21 and not 501.
    profile->setScoreTable(customers, 20);
    engine::events.send(gameEvents::progressUpdatedRemotely);
    scores->IncrementScore(customers, 1);
    EXPECT_EQ(profile->getScoreTable(customers), 21u) << "it waits for nobody to save it";
}

TEST_F(Bridges, CustomersOfADayThatBeginsAnewCountOnce) {
    const std::string customers = playGamesId(customersLeaderboard);
    GameCenterHelper* scores = GameCenterHelper::getInstance();
    // The count goes 1, 13 and back to 1 when the open day is dropped, then 2, 14 and back to 2
    // when the morning returns. Saving and backing up come after the first customer, so both ways
    // back keep him.
    for (const bool bankrupt : {false, true}) {
        scores->IncrementScore(customers, 1);
        profile->Save(false);
        profile->MakeBackup();
        if (!bankrupt) profile->SwitchToShadowCopy();
        scores->IncrementScore(customers, 12);
        bankrupt ? game->bringMorningBack() : game->dropOpenDay();
        EXPECT_EQ(scores->score(customers), bankrupt ? 2u : 1u);
    }
}

TEST(ListenerLists, SurviveWhatTheirListenersDo) {
    struct Listener {
        int heard = 0;
    } a, b, c, late;
    ListenerList<Listener> list;
    for (Listener* listener : {&a, &b, &c, &a}) list.add(listener);
    // Whichever of `a` and `b` is told first removes both, so the other hears nothing. `late`
    // joins during the round and is still reached in it. Each listener that is told adds it again,
    // itself included, yet it hears the round once.
    list.tell([&](Listener& listener) {
        ++listener.heard;
        list.remove(&a);
        list.remove(&b);
        list.add(&late);
    });
    EXPECT_EQ(a.heard + b.heard, 1);
    EXPECT_EQ(c.heard, 1);
    EXPECT_EQ(late.heard, 1);
    list.tell([](Listener& listener) { ++listener.heard; });
    EXPECT_EQ(a.heard + b.heard, 1);
    EXPECT_EQ(late.heard, 2);
}
