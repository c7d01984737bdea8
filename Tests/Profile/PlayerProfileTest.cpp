/*
 * Checks how long each value of a game lives and under which key and limits it is stored.
 * SwitchToShadowCopy starts a day on a copy, and SwitchToGeneral ends it, keeping the changes when
 * given true and dropping them when given false. MakeBackup in the morning is what
 * RestoreFromBackup returns to after a bankruptcy, while setDefaults begins a new game for the
 * same player. Many tests build a second PlayerProfile, which reads the files, to tell what was
 * saved from what is only in memory.
 */
#include "Profile/PlayerProfile.h"

#include "Content/Chapter3Story.h"
#include "Engine/System/Random.h"
#include "SavedGame.h"

namespace {

class PlayerProfileTest : public SavedGame {
protected:
    // Gives the text as it is stored, past the typed getters. A key that isn't there gives an
    // empty text, the same as a key with an empty value.
    static std::string textOf(const PlayerProfile& profile, const std::string& key) {
        const auto texts = profile.getKeys({key});
        return texts.empty() ? "" : texts.begin()->second;
    }
};

// Collects the saves sent to the cloud. It registers itself for all storages and takes itself out
// again at its end, so it must outlive the saving it watches, and only one can listen at a time.
// The saves are copied, because syncData gets no more than a reference.
struct Cloud : lanternwise::CloudSave {
    Cloud() { lanternwise::KeyValueStorage::setCloudSave(this); }
    ~Cloud() override { lanternwise::KeyValueStorage::setCloudSave(nullptr); }
    void syncData(const DataBuffer& save) override { saves.push_back(save); }
    std::vector<DataBuffer> saves;
};

// Stands in for the game's starting content as long as it lives, and has to exist before
// setDefaults is called.
struct Content : StartingContent {
    Content() { PlayerProfile::setStartingContent(this); }
    ~Content() override { PlayerProfile::setStartingContent(nullptr); }
    std::vector<Decor> defaultDecor() override {
        // A new game takes 11, 12 and 13 as its current pizza box, floor and wall, unlocks and
        // activates the poster 15, and leaves the table 14 locked.
        return {{11, "PIZZABOX", ""}, {12, "FLOOR", ""}, {13, "WALL", ""}, {14, "TABLE", ""}, {15, "POSTER", "poster"}};
    }
    void unlockChapter1Toppings() override {}
};

TEST_F(PlayerProfileTest, AQuitDayIsForgottenAndANightKeepsIt) {
    Cloud cloud;
    PlayerProfile profile;
    profile.setFunds(400);
    profile.Save(false);
    for (const bool commit : {false, true}) {
        profile.SwitchToShadowCopy();
        profile.addFunds(100);
        // Switching again in the middle of a day must not copy the morning over it, or the 100
        // just earned would be lost.
        profile.SwitchToShadowCopy();
        profile.setTutorialCompleted(true);
        profile.Save(false);
        EXPECT_EQ(PlayerProfile().getFunds(), 400) << "a save during the day writes the morning";
        profile.SwitchToGeneral(commit);
        // Ending a day that has already ended does nothing. Otherwise the opposite answer would
        // bring back a day that was quit.
        profile.SwitchToGeneral(!commit);
        EXPECT_EQ(profile.getFunds(), commit ? 500 : 400);
        EXPECT_EQ(profile.getTutorialCompleted(), commit);
        EXPECT_EQ(PlayerProfile().getFunds(), profile.getFunds());
        // Only the committed night is sent; the saves during the day and the quit day send
        // nothing.
        EXPECT_EQ(cloud.saves.size(), commit ? 1u : 0u);
    }
    // The quit day takes its count with it. What remains is 1 from the save before, then 2 and 3
    // from the day that was kept.
    EXPECT_EQ(profile.getLocalSavedCounter(), 3u) << "before the day, during it and at night";
}

TEST_F(PlayerProfileTest, SomeThingsSurviveAQuitDay) {
    engine::Random::seed(1);
    PlayerProfile profile;
    profile.setFunds(400);
    profile.SwitchToShadowCopy();
    profile.addFunds(100);
    // Paid funds go to the morning as well as to the day. The day shows 400 + 100 + 1000 = 1500,
    // and after quitting only the earned 100 are gone, which leaves 1400.
    profile.addFundsIAP(1000);
    EXPECT_EQ(profile.getFunds(), 1500);
    profile.setSFXEnabled(false);
    profile.setMusicEnabled(false);
    profile.setNotifyEnabled(false);
    profile.setDataVersion(9);
    profile.setCutterLeftMode(true);
    profile.setDraculaCastleTickets(1);
    profile.setDraculaTutorialCompleted(true);
    // The mode decides where an item goes: into the day's copy, which is dropped here, or into the
    // general game, which outlasts it.
    profile.unlockDecorItem(1, StoreMode::current);
    profile.unlockDecorItem(2, StoreMode::general);
    profile.activateDecorItem(2, StoreMode::general);
    // Asking for the group is what draws and stores it, here in the middle of a day that is then
    // quit.
    const std::string group = profile.getABTestGroup();
    profile.SwitchToGeneral(false);

    EXPECT_EQ(profile.getFunds(), 1400);
    EXPECT_FALSE(profile.getSFXEnabled() || profile.getMusicEnabled() || profile.getNotifyEnabled());
    EXPECT_EQ(profile.getDataVersion(), 9u);
    EXPECT_TRUE(profile.getCutterLeftMode());
    EXPECT_EQ(profile.getDraculaCastleTickets(), 1);
    EXPECT_TRUE(profile.getDraculaTutorialCompleted());
    EXPECT_FALSE(profile.isDecorItemUnlocked(1));
    EXPECT_TRUE(profile.isDecorItemUnlocked(2) && profile.isDecorItemActivated(2));
    engine::Random::seed(2);
    // Another seed and several questions make it likely that a newly drawn group would differ at
    // least once.
    for (int i = 0; i < 8; ++i) EXPECT_EQ(profile.getABTestGroup(), group) << "a group is drawn once";
    engine::Random::seed({});
}

TEST_F(PlayerProfileTest, EachValueLastsAsLongAsItShould) {
    // One row for each stored key. The last column holds three words in the order of the three
    // ends tried below, and has to match the joined result to the letter. A change must store
    // something other than what the game had before, or "kept" would prove nothing.
    constexpr struct {
        const char* key;
        void (*change)(PlayerProfile& profile);  // in the middle of a day
        const char* afterwards;                  // when the day is quit, after a bankruptcy, in a new game
    } values[] = {
        {"sfx_enabled", [](auto& game) { game.setSFXEnabled(false); }, "kept kept kept"},
        {"music_enabled", [](auto& game) { game.setMusicEnabled(false); }, "kept kept kept"},
        {"notify_enabled", [](auto& game) { game.setNotifyEnabled(false); }, "kept kept kept"},
        {"rateus_disabled", [](auto& game) { game.setRateUsDisabled(true); }, "kept kept kept"},
        {"data_collection_opt_out", [](auto& game) { game.setDataCollectionOptOut(true); }, "kept kept kept"},
        {"player_location_is_california", [](auto& game) { game.setPlayerLocationIsCalifornia(1); }, "kept kept kept"},
        {"data_erasure_requested", [](auto& game) { game.setErasureRequested(true, 5); }, "kept kept kept"},
        {"data_erasure_id", [](auto& game) { game.setErasureRequested(true, 5); }, "kept kept kept"},
        {"cloud_erasure_player", [](auto& game) { game.setCloudErasurePlayer("me"); }, "kept kept kept"},
        {"unanswered_uploads", [](auto& game) { game.addUnansweredUpload(77); }, "kept kept kept"},
        {"erased_day", [](auto& game) { game.noteErasedGame(); }, "kept kept kept"},
        {"erased_saves", [](auto& game) { game.noteErasedGame(); }, "kept kept kept"},
        {"current_language", [](auto& game) { game.setLanguage("de"); }, "lost kept kept"},
        {"player_age", [](auto& game) { game.setPlayerAge(33); }, "lost kept kept"},
        {"player_age_pending", [](auto& game) { game.setPlayerAgePending(true); }, "lost kept kept"},
        {"playfab_id", [](auto& game) { game.setPlayfabID("ABCD"); }, "lost kept kept"},
        {"last_player", [](auto& game) { game.passTo("somebody"); }, "lost kept kept"},
        {"game_center_platform", [](auto& game) { game.setGameCenterPlatform("g"); }, "lost kept kept"},
        {"game_center_sync_id", [](auto& game) { game.setGameCenterSyncID("me"); }, "lost kept kept"},
        {"local_saved_counter", [](auto& game) { game.setLocalSavedCounter(20); }, "lost higher higher"},
        {"tutorial_completed", [](auto& game) { game.setTutorialCompleted(true); }, "lost lost kept"},
        {"data_version", [](auto& game) { game.setDataVersion(9); }, "kept higher kept"},
        {"analytics_id", [](auto& game) { game.setAnalyticsUserID(8); }, "kept kept lost"},
        {"abtest_group", [](auto& game) { game.setABTestGroup("B"); }, "kept kept lost"},
        {"cutter_lefthand", [](auto& game) { game.setCutterLeftMode(true); }, "kept kept lost"},
        {"shop_title", [](auto& game) { game.setShopTitle("Grand Crust"); }, "kept kept lost"},
        {"competitor_shop_title_9", [](auto& game) { game.setCompetitorShopTitle(9, "Smoky Co"); }, "kept kept lost"},
        {"zovozazizo_stewards_trials", [](auto& game) { game.increaseStewardsStoryTrials("zovozazizo"); },
         "kept lost lost"},
        {"dracula_invitation", [](auto& game) { game.setDraculaCastleInvited(true); }, "kept lost lost"},
        {"dracula_castle_just_accepted_invitation",
         [](auto& game) { game.setDraculaCastleJustAcceptedInvitation(true); }, "kept lost lost"},
        {"dracula_tutorial_end", [](auto& game) { game.setDraculaTutorialCompleted(true); }, "kept lost lost"},
        {"dracula_tickets", [](auto& game) { game.setDraculaCastleTickets(1); }, "kept lost lost"},
        {"dracula_ticket_cool_down_started_time",
         [](auto& game) { game.setDraculaCastleTicketCoolDownStartedTime(now); }, "kept lost lost"},
        {"waiting_commands", [](auto& game) { game.setWaitingCommands("addfunds 5\n\n"); }, "kept kept lost"},
        {"rewarded_video_time", [](auto& game) { game.setRewardedVideoWatched(now); }, "kept kept lost"},
        {"coins", [](auto& game) { game.setCoins(7); }, "lost lost lost"},
    };
    // Reads the running game by way of the data made for the cloud, so during a day it sees the
    // day's value. The storage expects the packed data alone, hence the step over the first byte.
    constexpr auto textIn = [](const PlayerProfile& game, const char* key) {
        const auto save = game.getSyncProgressData();
        save->seekTo(1);
        return lanternwise::KeyValueStorage(save.get()).getStringValue(key, "");
    };
    for (const auto& value : values) {
        std::string found;
        for (const std::string end : {"quit", "bankrupt", "new game"}) {
            // Without this the profile would load the game of the round before, changed value and
            // all.
            for (const char* file : {"profile.dat", "profile.bak"}) std::filesystem::remove(folder + file);
            PlayerProfile game;
            // Gives the game an owner before the day begins, so that passing it to somebody else
            // in the table is a real change.
            game.passTo("me");
            game.SwitchToShadowCopy();
            game.MakeBackup();
            value.change(game);
            const std::string changed = textIn(game, value.key);
            // Only "quit" drops the day. The other two ends commit it first, so what they lose is
            // lost by the restoring or by the new game.
            game.SwitchToGeneral(end != "quit");
            if (end == "bankrupt") game.RestoreFromBackup();
            if (end == "new game") game.setDefaults(true);
            const std::string left = textIn(game, value.key);
            // Tells a counter that went on from a value that fell back. A missing text counts as
            // 0, so it can never be higher than a positive number.
            const bool isHigher = std::atoi(left.c_str()) > std::atoi(changed.c_str());
            // Equal texts are kept, a greater number is higher, and all else is lost, be it gone
            // or back at its earlier value.
            found += (found.empty() ? "" : " ") + std::string(left == changed ? "kept" : isHigher ? "higher" : "lost");
        }
        EXPECT_EQ(found, value.afterwards) << value.key;
    }
}

TEST_F(PlayerProfileTest, CopiesShareTheGame) {
    PlayerProfile profile;
    PlayerProfile copy = profile;
    // Both objects work on the same stored game until one of them begins a day.
    copy.setCoins(7);
    EXPECT_EQ(profile.getCoins(), 7);
    profile.SwitchToShadowCopy();
    // Goes to the day's copy, which belongs to the object that switched; the other still looks at
    // the general game.
    profile.setCoins(8);
    EXPECT_EQ(copy.getCoins(), 7) << "a copy made in the morning stays there";
}

TEST_F(PlayerProfileTest, ABankruptShopStartsTheDayAgain) {
    PlayerProfile profile;
    profile.setFunds(400);
    profile.setDataVersion(7);
    profile.SwitchToShadowCopy();
    profile.MakeBackup();
    // The debt is committed and saved before the restoring, so both memory and file have to be
    // turned back.
    profile.setFunds(-1);
    profile.SwitchToGeneral(true);
    // Set after the backup was made. These belong to the player and not to the shop, so they must
    // be carried over the restoring.
    profile.setDataCollectionOptOut(true);
    profile.setLanguage("de");
    profile.setGameCenterSyncID("somebody");
    const std::uint32_t saves = profile.getLocalSavedCounter();
    profile.RestoreFromBackup();
    EXPECT_EQ(profile.getFunds(), 400);
    // The version rises from 7 to 8: a restored morning counts as a change of the data and not as
    // a return to the old one.
    EXPECT_EQ(profile.getDataVersion(), 8u);
    EXPECT_EQ(PlayerProfile().getFunds(), 400);
    EXPECT_TRUE(PlayerProfile().getDataCollectionOptOut()) << "what he has forbidden stays forbidden";
    EXPECT_EQ(profile.getLanguage(), "de");
    EXPECT_EQ(profile.getGameCenterSyncID(), "somebody");
    EXPECT_GE(profile.getLocalSavedCounter(), saves) << "else the server brings the bankrupt evening back";

    // Takes the save away, so that this start has nothing but the backup to go by.
    std::filesystem::remove(folder + "profile.dat");
    PlayerProfile restored;
    EXPECT_EQ(restored.getFunds(), 400) << "the backup stands in for a missing save";
    // A start from the backup file doesn't carry on the 7 or the 8 from above.
    EXPECT_EQ(restored.getDataVersion(), 1u);
    // The restored game is written at once and doesn't wait for the next save.
    EXPECT_TRUE(exists("profile.dat"));
}

TEST_F(PlayerProfileTest, ABankruptMorningBringsWhatWasGivenSince) {
    PlayerProfile profile;
    // Plays a day that ends in bankruptcy, with one grant before the night and one after it. The
    // funds are set outright in between, so the first grant can't be found in the balance and has
    // to be remembered separately.
    const auto goBankrupt = [&profile](int grantOfTheDay, int grantOfTheNight) {
        profile.SwitchToShadowCopy();
        profile.MakeBackup();
        profile.addFundsIAP(grantOfTheDay);
        profile.setFunds(-900);
        profile.SwitchToGeneral(true);
        profile.addFundsIAP(grantOfTheNight);
        profile.RestoreFromBackup();
    };
    profile.setFunds(400);
    // This command is still waiting in the morning and must be waiting again afterwards.
    profile.setWaitingCommands("addcoins 7\n");
    profile.noteCarriedOutCommand("setday 3");  // carried out before the backup: a bankruptcy doesn't repeat it
    profile.SwitchToShadowCopy();
    profile.MakeBackup();
    profile.SwitchToGeneral(true);
    // Carried out after the backup, so the restoring undoes its effect. It therefore has to wait
    // again, and stands before the older one.
    profile.noteCarriedOutCommand("addcoins 5");
    profile.RestoreFromBackup();
    EXPECT_EQ(profile.getWaitingCommands(), "addcoins 5\n\naddcoins 7\n");
    EXPECT_EQ(profile.getFunds(), 400);

    goBankrupt(30, 200);
    // The morning's 400 plus 30 from the day and 200 from the night; the -900 is forgotten.
    EXPECT_EQ(profile.getFunds(), 630);
    EXPECT_EQ(profile.getWaitingCommands(), "addcoins 5\n\naddcoins 7\n");
    // The earlier grants are part of the new morning's 630. If they were still remembered, this
    // bankruptcy would add them a second time.
    goBankrupt(0, 0);
    EXPECT_EQ(profile.getFunds(), 630) << "once";
}

TEST_F(PlayerProfileTest, AGameInDebtStaysOnThisPhone) {
    Cloud cloud;
    PlayerProfile profile;
    // The debt lies between two days without one, to show that it holds back only the saves that
    // contain it.
    for (const int funds : {0, -1, 5}) {
        profile.SwitchToShadowCopy();
        profile.setFunds(funds);
        profile.Save(true);  // saves the game as it was in the morning
        profile.SwitchToGeneral(true);
        profile.Save(true);
    }
    // The first day sends its morning, its commit and the save after it. The second sends only its
    // morning, since its night is in debt. The third holds back that morning and sends its two
    // saves at night: 3 + 1 + 2 = 6.
    EXPECT_EQ(cloud.saves.size(), 6u);
    for (const DataBuffer& save : cloud.saves) EXPECT_GE(PlayerProfile(save).getFunds(), 0);
}

TEST_F(PlayerProfileTest, EveryErasedGameStaysErased) {
    PlayerProfile profile;
    profile.passTo("somebody");
    // Erases a long game and then a short one. The second must not lower the remembered day from
    // 60 to 3, or the first game could come back from elsewhere.
    for (const int day : {60, 3}) {
        profile.setCurrentDay(day);
        profile.Save(false);
        profile.noteErasedGame();
        profile.setDefaults(true);
    }
    EXPECT_TRUE(profile.isErasedGame(60, 1));
    EXPECT_FALSE(profile.isErasedGame(61, 1)) << "it was played on elsewhere";
}

TEST_F(PlayerProfileTest, ANewGameKeepsThePlayerAndForgetsTheShop) {
    Content content;
    // The reviews numbered 33 and above have to go with the old game, while 32 stays. Two and
    // three digits are tried, so the numbers have to be compared as numbers and not as texts.
    for (const char* name : {"review32.dat", "review33.dat", "review100.dat"}) write(name, {1});
    PlayerProfile profile;
    profile.setLanguage("de");
    profile.setPlayerAge(33);
    profile.setDataCollectionOptOut(true);
    profile.setPlayerLocationIsCalifornia(true);
    profile.setMusicEnabled(false);
    profile.setDataVersion(4);
    profile.setPlayfabID("ABCD");
    profile.setLocalSavedCounter(20);
    profile.setGameCenterSyncID("somebody");
    // These last two belong to the shop and must be gone, unlike the settings and identities above
    // them.
    profile.setCurrentDay(90);
    profile.setUpgradeUnlocked("ZaVid", true);
    profile.setDefaults(true);

    // Read from disk, so setDefaults must have saved the new game itself.
    const PlayerProfile saved;
    EXPECT_EQ(saved.getLanguage(), "de");
    EXPECT_EQ(saved.getPlayerAge(), 33);
    EXPECT_TRUE(saved.getDataCollectionOptOut());
    EXPECT_TRUE(saved.getPlayerLocationIsCalifornia());
    EXPECT_FALSE(saved.getMusicEnabled());
    EXPECT_TRUE(saved.getSFXEnabled());
    EXPECT_EQ(saved.getDataVersion(), 4u);
    EXPECT_EQ(saved.getPlayfabID(), "ABCD");
    // One more than the 20 set above: the counter goes on through a new game and doesn't start
    // again.
    EXPECT_EQ(saved.getLocalSavedCounter(), 21u);
    EXPECT_EQ(saved.getGameCenterSyncID(), "somebody");
    EXPECT_EQ(saved.getCurrentDay(), 1);
    EXPECT_EQ(saved.getFunds(), 4000);
    EXPECT_FALSE(saved.getUpgradeUnlocked("ZaVid"));
    EXPECT_TRUE(saved.isShopRewardedVideoDisabled());
    EXPECT_EQ(saved.getCurrentPizzaboxID(), 11);
    EXPECT_EQ(saved.getCurrentFloorID(), 12);
    EXPECT_EQ(saved.getCurrentWallID(), 13);
    // Being the current wall doesn't make 13 an unlocked item.
    EXPECT_FALSE(saved.isWallItemUnlocked(13) || saved.isDecorItemUnlocked(14));
    EXPECT_TRUE(saved.isDecorItemUnlocked(15) && saved.isDecorItemActivated(15));
    EXPECT_TRUE(exists("review32.dat"));
    EXPECT_FALSE(exists("review33.dat") || exists("review100.dat"));
}

TEST_F(PlayerProfileTest, AFreshProfileAnswersItsDefaults) {
    PlayerProfile profile;
    // Many defaults are neither false nor zero, so a key that is absent means something different
    // for each getter. Changing a default changes the game of anybody whose save lacks the key.
    EXPECT_TRUE(profile.isValentinePopupEnabled());
    EXPECT_TRUE(profile.getHasSeenChristmasEventStartPopup());
    EXPECT_TRUE(profile.getFreshInstall() && profile.isFullscreenEnabled());
    EXPECT_TRUE(profile.getChapter3FitnessGuyFailedFlag());
    EXPECT_EQ(profile.getPrevAppVersion(), "N/A");
    EXPECT_EQ(profile.getLastCriticReview(), -1.0f);
    EXPECT_EQ(profile.getMarioNewsChance(), 1.0f);
    EXPECT_EQ(profile.getDogNewsChance(), 5);
    EXPECT_EQ(profile.getChapter3Ranking(), 30);
    EXPECT_EQ(profile.getDraculaCastleTickets(), 3);
    EXPECT_EQ(profile.getShopTitleKind(), -1);
    EXPECT_EQ(profile.getCurrentZavidCase(true), "");
    EXPECT_EQ(profile.getQuestType(0), QuestType::NONE);
    EXPECT_EQ(profile.getPlayStartedTime(), now);
    EXPECT_TRUE(profile.getPurchasedItems().empty());
    EXPECT_EQ(profile.getTodaysAverageScore(), 0.0f);
    // The size is that of an empty storage: one leading byte and two counts of four bytes each. A
    // getter that stored its default would make it grow.
    EXPECT_EQ(profile.getSyncProgressData()->getSize(), 9u) << "asking must not write";
}

TEST_F(PlayerProfileTest, MoneyStopsAtTheEndsOfWhatCanBeSaved) {
    PlayerProfile profile;
    profile.setFunds(300);
    // Debt is allowed, so the balance doesn't stop at zero: 300 - 500 gives -200.
    profile.addFunds(-500);
    EXPECT_EQ(profile.getFunds(), -200);
    profile.setFunds(2'000'000'000);
    // The sum of 4,000,000,000 doesn't fit into 32 bits and has to stop at 2,147,483,647 instead
    // of turning negative.
    profile.addFunds(2'000'000'000);
    EXPECT_EQ(profile.getFunds(), INT32_MAX);
    // Here even a 64-bit sum would overflow, so widening the numbers isn't enough: the limit has
    // to be applied before adding.
    profile.addFundsIAP(INT64_MAX);
    EXPECT_EQ(profile.getFunds(), INT32_MAX);
    profile.setCurrentDay(INT32_MAX);  // a damaged save may hold this day, and the game still adds to it
    EXPECT_LT(profile.getCurrentDay(), 1'000'000);
    profile.setHalloweenCoins(20);
    // Coins follow the same rule as funds and may go below zero.
    profile.addHalloweenCoins(-50);
    EXPECT_EQ(profile.getHalloweenCoins(), -30);
}

TEST_F(PlayerProfileTest, ValuesLieUnderTheKeysOfOlderGames) {
    PlayerProfile profile;
    profile.setPlantState("eggplant", 3);
    profile.setSpecialCharacterCounter("Hobo1", 6);
    for (int i = 0; i < 3; ++i) profile.increaseStewardsStoryTrials("basil");
    profile.setEventEndDay("PIZZA_MY_HEART", -4);
    profile.recordNewCriticReview(false, 12);
    profile.setQuestPreviousType(0, QuestType::EARN_TIP);
    profile.setAchievementCompleted(7, true);
    profile.setRecipeUnlocked("margherita", 1);
    profile.setCompetitorShopTitle(9, "Vavaduve");
    profile.setShopTitleKind(200);
    profile.lockFloorItem(-1);
    // The keys and texts are what existing saves contain. A key that is renamed, or a value
    // written in another form, would make the game forget what the player has.
    const std::pair<const char*, const char*> saved[] = {
        {"PIZZA_PLANT_STATE_eggplant", "3"},
        {"PIZZA_CHARACTER_COUNTER_FOR_Hobo1", "6"},
        {"basil_stewards_trials", "3"},
        {"PIZZA_MY_HEART_endday", "-4"},
        {"last_critic_day", "4294967284"},
        {"daily_quest_previous_type_0", "EARN_TIP"},
        {"ach_cmp_7", "2"},
        {"recipe_opened_margherita", "1"},
        {"competitor_shop_title_9", "Vavaduve"},
        {"title_shop_kind", "-56"},
        {"PIZZA_UNLOCKED_FLOOR_-1", "0"},
    };
    // Compares the stored text itself, since a getter and a setter that were both changed would
    // still agree with each other.
    for (const auto& [key, text] : saved) EXPECT_EQ(textOf(profile, key), text) << key;
    EXPECT_TRUE(profile.playerEarnedBears());
    // The sign holds the verdict: false with day 12 is kept as -12. It is stored as an unsigned
    // number, 4294967296 - 12 = 4294967284, and has to come back as -12.
    EXPECT_EQ(profile.getLastCriticDay(), -12);
    EXPECT_EQ(profile.getQuestPreviousType(0), QuestType::EARN_TIP);
    // A value outside the enumeration is stored as "NONE", so a save never holds a type without a
    // name.
    profile.setQuestType(0, QuestType(7));
    EXPECT_EQ(textOf(profile, "daily_quest_type_0"), "NONE");
    // Completed and unlocked share one stored state, in which "2" above means completed. Unlocking
    // therefore takes the completion back.
    profile.setAchievementUnlocked(7, true);
    EXPECT_TRUE(profile.isAchievementUnlocked(7) && !profile.isAchievementCompleted(7));
    // The state 1 counts as new and as unlocked at once.
    EXPECT_TRUE(profile.isRecipeNew("margherita") && profile.isRecipeUnlocked("margherita"));
}

TEST_F(PlayerProfileTest, ValuesThatDependOnOthers) {
    PlayerProfile profile;
    profile.setCurrentDay(15);
    // Using the reviews up also notes the current day, so the day has to be set first.
    profile.useMascotReviewsAmount();
    EXPECT_EQ(profile.getMascotReviewsAmount(), 0);
    EXPECT_EQ(profile.getMascotLastReviewDay(), 15);

    profile.addScoresToAverage({80, 90});
    profile.addScoreToAverage(70);
    // (80 + 90 + 70) / 3 = 80: a list and a single score go into the same sum and count.
    EXPECT_EQ(profile.getAverageScore(), 80.0f);
    EXPECT_EQ(profile.getTodaysAverageScore(), 0.0f) << "each average for itself";
    profile.resetAverageScore();
    EXPECT_EQ(profile.getAverageScore(), 0.0f);

    profile.setChapter3Progress(chapter3::invited);
    // Each step moves the former progress into the previous one, so setting the two in another
    // order gives another result.
    profile.setChapter3Progress(chapter3::attendeesCome);
    EXPECT_EQ(profile.getChapter3PrevProgress(), chapter3::invited);
    // A negative day is raised to 0.
    profile.setLastXmasGiftDay(-3);
    EXPECT_EQ(profile.getLastXmasGiftDay(), 0);
    profile.setCurrentZavidCase("gold");
    // With true a slash is added, but only to a case that is set: a fresh profile answers with an
    // empty text and not with a lone slash.
    EXPECT_EQ(profile.getCurrentZavidCase(true), "gold/");
    profile.setHasSeenChristmasEventPreviewPopup(true);
    EXPECT_FALSE(profile.getHasSeenChristmasEventPreviewPopup());
}

TEST_F(PlayerProfileTest, ThingsBoughtAtNightWaitInTheirOrder) {
    using Items = std::vector<std::pair<std::string, int>>;
    PlayerProfile profile;
    profile.addPurchasedDecorItem(12);
    profile.addPurchasedUpgradeItem(3);
    // Each entry is a letter for the kind, the number and a closing semicolon, in the order of
    // buying.
    EXPECT_EQ(textOf(profile, "RECENTLY_PURCHASED_ITEMS"), "D12;U3;");
    EXPECT_EQ(profile.getPurchasedItems(), (Items{{"D", 12}, {"U", 3}}));
    profile.resetPurchasedItems();
    EXPECT_EQ(profile.getPurchasedItems(), Items());

    // Of a damaged list only whole entries count: the last one here lacks its ";".
    lanternwise::KeyValueStorage storage("profile.dat");
    // One flaw after another: an empty entry, a letter without a number, a number that isn't one,
    // and one too large for an int. Then comes the whole entry U5. A bad entry must be passed over
    // without ending the reading, or U5 would not be found.
    storage.setStringValue("RECENTLY_PURCHASED_ITEMS", ";D;Dx;D99999999999;U5;D12");
    storage.Save(false);
    EXPECT_EQ(PlayerProfile().getPurchasedItems(), (Items{{"U", 5}}));
}

}  // namespace
