// The player's saved game: an operation for every value in it.
//
// A business day plays on a shadow copy of the game. The night keeps the copy, a day that is quit drops it: what was
// changed since the morning is gone, but for the few values marked "survives a dropped day". Nothing here writes the
// file but Save, the end of a day and what says so.
//
// Copies of a profile share its game. Days are game days, times are seconds since 1970, money is in cents.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Profile/KeyValueStorage.h"

// The daily quest's kind.
enum class QuestType { NONE, ANY_PIZZA, EARN_TIP, OVEN_BOOSTER, PIZZA_BOX_SNOW_FLAKE, OPEN_DAYS };

// How far the story of chapter 3 has come: 0 before it starts, 33 at its end.
using Chapter3Progress = int;

enum class StoreMode {
    current,  // with the rest of the day
    general   // survives a dropped day
};

// What a new game and the chapter-1 offer hand out. The game's content knows it, the profile only saves it.
class StartingContent {
public:
    struct Decor {
        int id;
        std::string type;  // "WALL", "FLOOR" ...
        std::string picture;
    };

    virtual ~StartingContent() = default;
    virtual std::vector<Decor> defaultDecor() = 0;
    virtual void unlockChapter1Toppings() = 0;
};

class PlayerProfile {
public:
    // Reads the saved game when it is first asked for.
    static PlayerProfile* getInstance();
    // A profile of its own, read from the same files.
    PlayerProfile() { Load(); }
    // A game that lies elsewhere, as getSyncProgressData packs it. It has no file.
    explicit PlayerProfile(const DataBuffer& save);

    // ======== The saved game (PlayerProfile.cpp)

    // "profile.dat", or the backup when that is missing or damaged. A file that can't be read, be it the game or the
    // backup that it needed, is kept as "profile.damaged", "profile.damaged2" ...
    void Load();
    // Gives a saved game that can't be read such a second name. False: it has none.
    static bool keepBeside(const std::string& name);
    // Writes the game as it stands outside the day. With sync the cloud gets it, too, but for a game in debt: the
    // morning that it goes back to lies here. False: the disk didn't take it. Sends "GAME_SAVED".
    bool Save(bool sync);
    // For a day at the counter, or a night in the castle.
    void SwitchToShadowCopy(bool inCastle = false);
    // Sends "DAY_CLOSED".
    void SwitchToGeneral(bool commit);
    bool isDayOpen() const { return shadow_ != nullptr; }
    bool isCastleOpen() const { return shadow_ && inCastle_; }
    // Also after it has closed, until the next day opens.
    bool wasInCastle() const { return inCastle_; }
    // The morning's copy, for the day that ends in bankruptcy. The file of the pizzas' reviews comes and goes with it.
    void MakeBackup();
    // What was given since then, and not earned, is given again.
    void RestoreFromBackup();

    // A new game: day 1 and its money. What belongs to the player and the device stays. The flag changes nothing.
    void setDefaults(bool);
    static void setStartingContent(StartingContent* content);

    // Takes a game from the cloud or the server. False, and the old game stays, when the data is no whole save.
    bool reinit(DataBuffer* packedData);
    std::unique_ptr<DataBuffer> getSyncProgressData() const;
    // The texts of these keys as they were last saved, without the empty ones.
    std::map<std::string, std::string> getKeys(const std::vector<std::string>& keys) const;
    std::uint32_t getLocalSavedCounter() const;
    void setLocalSavedCounter(std::uint32_t saves);
    // Copies that have gone up to the cloud, by their checksum, until it has answered: it may have them all the same.
    // They survive a dropped day.
    bool isUnansweredUpload(std::uint32_t checksum) const;
    void addUnansweredUpload(std::uint32_t checksum);
    // This one and all before it.
    void confirmUpload(std::uint32_t checksum);
    void forgetUnansweredUploads();
    // Before a player erases his game: its copies elsewhere count for nothing from now on.
    void noteErasedGame();
    bool isErasedGame(int day, std::uint32_t saves) const;
    // When this game has taken the place of another one of the same player: the server may still have the one that he
    // erased before that, and the cloud the replaced one.
    void inheritErasedGame(const PlayerProfile& replaced);
    void inheritUploads(const PlayerProfile& replaced);

    // ======== Settings, money, stock (PlayerProfileSettings.cpp)

    // --- First run and settings
    bool getTutorialCompleted() const;
    void setTutorialCompleted(bool completed);
    bool getIntroSceneCompleted() const;
    void setIntroSceneCompleted(bool completed);
    // Empty: the device's language.
    std::string getLanguage() const;
    void setLanguage(std::string_view code);
    // The revision agreed upon with the cloud. Survives a dropped day.
    std::uint32_t getDataVersion() const;
    void setDataVersion(std::uint32_t version);
    // 0: not asked yet.
    int getPlayerAge() const;
    void setPlayerAge(int age);
    bool getPlayerAgePending() const;
    void setPlayerAgePending(bool pending);
    // These three survive a dropped day.
    bool getSFXEnabled() const;
    void setSFXEnabled(bool enabled);
    bool getMusicEnabled() const;
    void setMusicEnabled(bool enabled);
    bool getNotifyEnabled() const;
    void setNotifyEnabled(bool enabled);
    bool isShopRewardedVideoDisabled() const;
    void disableShopRewardedVideo(bool disabled);

    // --- Day and money
    int getCurrentDay() const;
    void setCurrentDay(int day);
    // Sums stop at the ends of 32 bits. Funds may be negative.
    int getFunds() const;
    void setFunds(std::int64_t cents);
    void addFunds(std::int64_t cents);
    // A grant of the server, or for a sponsor's video: survives a dropped day and a bankrupt one.
    void addFundsIAP(std::int64_t cents);
    int getCoins() const;
    void setCoins(std::int64_t coins);
    void addCoins(std::int64_t coins);
    // 1 to 5 in play.
    int getOverallRating() const;
    void setOverallRating(int rating);

    // --- Decoration: unlocked is owned, activated is on show
    int getCurrentWallID() const;
    void setCurrentWallID(int id);
    int getCurrentFloorID() const;
    void setCurrentFloorID(int id);
    int getCurrentPizzaboxID() const;
    void setCurrentPizzaboxID(int id);
    bool isDecorItemUnlocked(int id) const;
    void unlockDecorItem(int id, StoreMode mode);
    void lockDecorItem(int id);
    bool isDecorItemActivated(int id) const;
    void activateDecorItem(int id, StoreMode mode);
    void deactivateDecorItem(int id);

    // --- Upgrades and toppings, by the names that the catalogues give them
    bool getUpgradeUnlocked(std::string_view name) const;
    void setUpgradeUnlocked(std::string_view name, bool unlocked);
    bool getToppingUnlocked(std::string_view name) const;
    void setToppingUnlocked(std::string_view name, bool unlocked);
    int getToppingAmount(std::string_view name) const;
    void setToppingAmount(std::string_view name, int amount);
    bool getToppingCanUnlock(std::string_view name) const;
    void setToppingCanUnlock(std::string_view name, bool offered);
    // Saves with sync.
    void unlockCh1Toppings();

    // --- Seasonal popups. Mind the names: the getters are true as long as the popup has NOT been seen, the setters
    // store that it has.
    bool isValentinePopupEnabled() const;
    void disableValentinePopup(bool seen);
    bool getHasSeenChristmasEventPreviewPopup() const;
    void setHasSeenChristmasEventPreviewPopup(bool seen);
    bool getHasSeenChristmasEventStartPopup() const;
    void setHasSeenChristmasEventStartPopup(bool seen);
    int getLastXmasGiftDay() const;
    void setLastXmasGiftDay(int day);
    bool getXmasForceFail() const;
    void setXmasForceFail(bool fail);

    // --- The plant on the counter: "eggplant"
    bool getPlantHasReceived(std::string_view plant) const;
    void setPlantHasReceived(std::string_view plant, bool received);
    int getPlantState(std::string_view plant) const;
    void setPlantState(std::string_view plant, int state);
    bool getPlantWithered(std::string_view plant) const;
    void setPlantWithered(std::string_view plant, bool withered);
    int getPlantLastWateredDay(std::string_view plant) const;
    void setPlantLastWateredDay(std::string_view plant, int day);
    bool getPlantHasBeenTaken(std::string_view plant) const;
    void setPlantHasBeenTaken(std::string_view plant, bool taken);
    bool getPlantHasSeenTutorial(std::string_view plant) const;
    void setPlantHasSeenTutorial(std::string_view plant, bool seen);
    int getPlantHarvestCount(std::string_view plant) const;
    void setPlantHarvestCount(std::string_view plant, int harvests);
    // How often and when the player last turned the plant man down.
    int getPlantManRejectCount(std::string_view plant) const;
    void setPlantManRejectCount(std::string_view plant, int refusals);
    int getPlantManRejectDay(std::string_view plant) const;
    void setPlantManRejectDay(std::string_view plant, int day);

    // ======== Visitors, shop, reviews (PlayerProfileWorld.cpp)

    // --- Special characters
    // How many of their visits and actions have happened.
    int getSpecialCharacterCounter(std::string_view name) const;
    void setSpecialCharacterCounter(std::string_view name, int count, StoreMode mode = StoreMode::current);
    void increaseSpecialCharacterCounter(std::string_view name);
    void resetSpecialCharacterCounter(std::string_view name);
    bool playerEarnedBears() const;
    // How many are in the collection now, and how many were there when the player last looked.
    int getCollectibleCharacterCounter() const;
    void setCollectibleCharacterCounter(int count);
    void increaseCollectibleCharacterCounter();
    int getLastCollectibleCharacterCounter() const;
    void setLastCollectibleCharacterCounter(int count);

    bool getStewardsFailedFlag() const;
    void setStewardsFailedFlag(bool failed);
    // Failed attempts at one step of the stewards' challenge.
    int getStewardsStoryTrials(std::string_view step) const;
    void increaseStewardsStoryTrials(std::string_view step);
    bool getStewardsStoryOver() const;
    void setStewardsStoryOver(bool over);
    // 0: not yet. So for the next two.
    int getStewardsGiftDay() const;
    void setStewardsGiftDay(int day);
    int getZovozazizoWinDay() const;
    void setZovozazizoWinDay(int day);
    // In spite of its name a day: that of the offer.
    int getVoreravaOfferFlag() const;
    void setVoreravaOfferFlag(int day);
    bool getZovozazizoFailedFlag() const;
    void setZovozazizoFailedFlag(bool failed);
    // One bit for each of the four daters served.
    int getDatersFlags() const;
    void setDatersFlags(int bits);

    // --- Lessons
    bool getTutorialActive() const;
    void setTutorialActive(bool active);
    bool getWellDoneTutorialComplete() const;
    void setWellDoneTutorialComplete();

    // --- Upgrades, shop front, floors, walls and boxes
    bool isUpgradeItemActivated(std::string_view name) const;
    void activateUpgradeItem(std::string_view name);
    void deactivateUpgradeItem(std::string_view name);
    bool isExteriorItemActivated(int id) const;
    void activateExteriorItem(int id);
    void deactivateExteriorItem(int id);
    bool isExteriorItemUnlocked(int id) const;
    void unlockExteriorItem(int id);
    void lockExteriorItem(int id);
    bool isFloorItemUnlocked(int id) const;
    void unlockFloorItem(int id);
    void lockFloorItem(int id);
    bool isWallItemUnlocked(int id) const;
    void unlockWallItem(int id);
    void lockWallItem(int id);
    bool isPizzaboxUnlocked(int id) const;
    void unlockPizzabox(int id);
    void lockPizzabox(int id);

    // --- Repairs and incidents
    int getLastRepairOvenDay() const;
    void repairOven(int day);
    int getLastRepairWarmerDay() const;
    void repairWarmer(int day);
    int getLastBugSprayUse() const;
    void useBugSpray(int day);
    int getLocksRepairs() const;
    void setRepairLocks(int repairs);
    void repairLocks();
    int getPreviousBreakins() const;
    void setPreviousBreakins(int breakins);
    void incrementBreakins();

    // --- Critic, news and reviews
    // -1: nothing to report.
    float getLastCriticReview() const;
    void setLastCriticReview(float score);
    void resetLastCriticReview();
    // Negative when the review was bad.
    int getLastCriticDay() const;
    void recordNewCriticReview(bool good, int day);
    // Forgets the review, whatever the day.
    void setLastCriticDay(int);
    // Chances in percent.
    float getMarioNewsChance() const;
    void setMarioNewsChance(float chance);
    int getDogNewsChance() const;
    void setDogNewsChance(int chance);
    int getSpecialStoryAppearance(std::string_view tag) const;
    void setSpecialStoryAppearance(std::string_view tag, int times);
    bool getPieChartHasNewReview() const;
    void setPieChartHasNewReview(bool isNew);
    // Reviews that the mascot will still bring in, and the day of the last one.
    int getMascotReviewsAmount() const;
    void setMascotReviewsAmount(int amount);
    void useMascotReviewsAmount();
    int getMascotLastReviewDay() const;
    void setMascotLastReviewDay(int day);

    // --- Averages: 0 without a value
    void addScoreToAverage(float score);
    void addScoresToAverage(const std::vector<float>& scores);
    float getAverageScore() const;
    void resetAverageScore();
    void addScoresToTodaysAverage(const std::vector<float>& scores);
    float getTodaysAverageScore() const;
    void resetTodaysAverageScore();
    void addCoinsToTodaysAverage(const std::vector<float>& coins);
    float getTodaysAverageCoins() const;
    void resetTodaysAverageCoins();

    // --- Jokes, by a short code of their own without a comma
    // 0: not lately; else the larger, the later.
    std::size_t getJokeTold(std::string_view joke) const;
    void setJokeTold(std::string_view joke);

    // --- Shop titles and festivals
    std::string getShopTitle() const;
    void setShopTitle(std::string_view title);
    // Rivals 1 to 9. Empty: still to be chosen.
    std::string getCompetitorShopTitle(int rival) const;
    void setCompetitorShopTitle(int rival, std::string_view title);
    // In which they got their names; empty in older games.
    std::string getCompetitorLanguage() const;
    void setCompetitorLanguage(std::string_view code);
    // 0: not planned.
    int getFestivalDay(std::string_view festival) const;
    void setFestivalDay(std::string_view festival, int day);

    // --- Versions, services and prompts
    // "N/A": never saved.
    std::string getPrevAppVersion() const;
    std::int64_t getInstallDate() const;
    // The version that runs now, installed now.
    void writeAppVersion();
    // The version that the game was started with.
    std::string getCurrentVersion() const;
    void setCurrentVersion(std::string_view version);
    bool getFreshInstall() const;
    void setFreshInstall(bool fresh);
    std::string getPlayfabID() const;
    void setPlayfabID(std::string_view id);
    // The Play Games id that the game was last played with.
    std::string getLastPlayer() const;
    // From now on it is his game. Accounts and copies of whoever had it before are forgotten.
    void passTo(std::string_view player);
    // What the server has ordered during the day, a line each: it waits for the day's end. Survives a dropped day.
    std::string getWaitingCommands() const;
    void setWaitingCommands(std::string_view lines);
    // One that has changed the game: should the morning come back, it waits once more.
    void noteCarriedOutCommand(std::string_view line);
    // 0: not registered. Survives a dropped day.
    std::uint32_t getAnalyticsUserID() const;
    void setAnalyticsUserID(std::uint32_t id);
    bool isRateUsDisabled() const;
    void setRateUsDisabled(bool disabled);
    // Not before this time.
    std::int64_t getRateUsTime() const;
    void setRateUsTime(std::int64_t time);
    std::int64_t getRewardedVideoTimer() const;
    void setRewardedVideoWatched(std::int64_t time);
    bool isFullscreenEnabled() const;
    void setFullscreenEnabled(bool enabled);

    // ======== Quests and stories (PlayerProfileStory.cpp)

    // --- Daily quest. There is one, in slot 0.
    int getQuestCurrentIndex() const { return 0; }
    void setQuestCurrentIndex(int) {}
    QuestType getQuestType(int slot) const;
    void setQuestType(int slot, QuestType type);
    QuestType getQuestPreviousType(int slot) const;
    void setQuestPreviousType(int slot, QuestType type);
    bool getQuestAccepted(int slot) const;
    void setQuestAccepted(int slot, bool accepted);
    int getQuestCurrentAmount(int slot) const;
    void setQuestCurrentAmount(int slot, int amount);
    int getQuestTotalAmount(int slot) const;
    void setQuestTotalAmount(int slot, int amount);
    // When its reward was collected. 0: not yet.
    std::int64_t getQuestFinishDate(int slot) const;
    void setQuestFinishDate(int slot, std::int64_t time);

    // --- Collection of special characters
    bool isCharacterUnlocked(std::string_view name) const;
    void setCharacterUnlocked(std::string_view name, bool unlocked);
    // The newest one's name, until the player has seen it.
    std::string getCollectibleNewMark() const;
    void setCollectibleNewMark(std::string_view name);
    void resetCollectibleNewMark();

    // --- The second hobo's investments
    bool getHobo2InvestStoryStarted() const;
    void setHobo2InvestStoryStarted(bool started);
    bool getHobo2DataCollected() const;
    void setHobo2DataCollected(bool collected);
    bool getHobo2RizuzuvodaInvested() const;
    void setHobo2RizuzuvodaInvested(bool invested);
    bool getHobo2PIHalfReturned() const;
    void setHobo2PIHalfReturned(bool returned);
    bool getHobo2DoRereInvested() const;
    void setHobo2DoRereInvested(bool invested);

    // --- Story events, by their ids
    bool getStoryAppUnlocked() const;
    void setStoryAppUnlocked(bool unlocked);
    int getEventProgress(std::string_view event) const;
    void setEventProgress(std::string_view event, int progress);
    int getEventEndDay(std::string_view event) const;
    void setEventEndDay(std::string_view event, int day);
    bool getEventStarted(std::string_view event) const;
    void setEventStarted(std::string_view event, bool started);
    int getEventFailCounter(std::string_view event) const;
    void setEventFailCounter(std::string_view event, int fails);
    int getEventState(std::string_view event) const;
    void setEventState(std::string_view event, int state);

    // --- Chapter 3
    int getChapter3StartedDay() const;
    void setChapter3StartedDay(int day);
    Chapter3Progress getChapter3Progress() const;
    // Remembers where the story was before.
    void setChapter3Progress(Chapter3Progress progress);
    Chapter3Progress getChapter3PrevProgress() const;
    void setChapter3PrevProgress(Chapter3Progress progress);
    // Places on the leaderboard: 1 is the best, 30 the start.
    int getChapter3Ranking() const;
    void setChapter3Ranking(int place);
    int getChapter3PlayerLastCheckedRanking() const;
    void setChapter3PlayerLastCheckedRanking(int place);
    int getChapter3GoodShrimpPizzas() const;
    void setChapter3GoodShrimpPizzas(int pizzas);
    // True until told otherwise.
    bool getChapter3FitnessGuyFailedFlag() const;
    void setChapter3FitnessGuyFailedFlag(bool failed);
    bool getChapter3CookOffTie() const;
    void setChapter3CookOffTie(bool tie);
    int getChapter3ZovirArezizeJudgeCount() const;
    void setChapter3ZovirArezizeJudgeCount(int judges);
    float getChapter3ZovirArezizeTotalScore() const;
    void setChapter3ZovirArezizeTotalScore(float score);
    bool getChapter3ZovirArezizeWin() const;
    void setChapter3ZovirArezizeWin(bool won);
    bool getChapter3RefusedVialUse() const;
    void setChapter3RefusedVialUse(bool refused);
    bool getChapter3VialUse() const;
    void setChapter3VialUse(bool used);
    bool getChapter3AchievementsUpdateCheck() const;
    void setChapter3AchievementsUpdateCheck(bool done);

    // --- Castle. Invitation, tickets and tutorial survive a dropped day.
    bool getDraculaCastleInvited() const;
    void setDraculaCastleInvited(bool invited);
    bool getDraculaCastleJustAcceptedInvitation() const;
    void setDraculaCastleJustAcceptedInvitation(bool accepted);
    bool getDraculaTutorialCompleted() const;
    void setDraculaTutorialCompleted(bool completed);
    int getDraculaCastleTickets() const;
    void setDraculaCastleTickets(int tickets);
    std::int64_t getDraculaCastleTicketCoolDownStartedTime() const;
    void setDraculaCastleTicketCoolDownStartedTime(std::int64_t time);
    bool getDraculaCastleCompleted() const;
    void setDraculaCastleCompleted(bool completed);
    std::int64_t getDraculaCastleCompletedTime() const;
    void setDraculaCastleCompletedTime(std::int64_t time);
    // Counted in hundredths, like money.
    int getHalloweenCoins() const;
    void setHalloweenCoins(std::int64_t coins);
    void addHalloweenCoins(std::int64_t coins);
    // For a sponsor's video: survives a dropped night.
    void addHalloweenCoinsIAP(std::int64_t coins);

    // --- Achievements and leaderboards. Completed: the reward was collected, too.
    bool isAchievementUnlocked(std::uint32_t id) const;
    bool isAchievementCompleted(std::uint32_t id) const;
    void setAchievementUnlocked(std::uint32_t id, bool unlocked);
    void setAchievementCompleted(std::uint32_t id, bool completed);
    std::uint32_t getAchievementVariable(std::string_view name) const;
    void setAchievementVariable(std::string_view name, std::uint32_t value);
    bool getOutOfSyncAchievements() const;
    void setOutOfSyncAchievements(bool outOfSync);
    std::uint32_t getScoreTable(std::string_view leaderboard) const;
    void setScoreTable(std::string_view leaderboard, std::uint32_t score);
    // The games service and its player id that the game is linked to.
    std::string getGameCenterPlatform() const;
    void setGameCenterPlatform(std::string_view platform);
    std::string getGameCenterSyncID() const;
    void setGameCenterSyncID(std::string_view id);

    // --- Recipes: 0 not found, 1 found and new, 2 seen in the book
    bool isRecipeUnlocked(std::string_view recipe) const;
    bool isRecipeNew(std::string_view recipe) const;
    void setRecipeUnlocked(std::string_view recipe, int state);
    bool getHasNewRecipe() const;
    void setHasNewRecipe(bool hasNew);
    // The topping bought last, as its number in `Topping`, and the day.
    int getLastToppingUnlocked() const;
    void setLastToppingUnlocked(int topping);
    int getLastToppingUnlockedDay() const;
    void setLastToppingUnlockedDay(int day);

    // --- Lessons, deliveries, tablet and the shop's looks
    bool getHasSeenComboTutorial() const;
    void setHasSeenComboTutorial(bool seen);
    bool getDoRereHasSeenTutorial() const;
    void setDoRereHasSeenTutorial(bool seen);
    bool isDorereUnlocked() const;
    void unlockDorere();
    bool getExteriorChanged() const;
    void setExteriorChanged(bool changed);
    // Survives a dropped day.
    bool getCutterLeftMode() const;
    void setCutterLeftMode(bool left);
    // With the slash it stands in front of a picture's name.
    std::string getCurrentZavidCase(bool withSlash) const;
    void setCurrentZavidCase(std::string_view name);
    // The two words of a shop title made up by the game. -1: not chosen yet.
    int getShopTitleName() const;
    void setShopTitleName(int word);
    int getShopTitleKind() const;
    void setShopTitleKind(int word);
    int getDifficulty() const;
    void setDifficulty(int level);
    bool getHasMigratedAutoBuddies() const;
    void setHasMigratedAutoBuddies(bool migrated);

    // --- Visits and rewards
    int getLastRVWatchedDay() const;
    void setLastRVWatchedDay(int day);
    // On whose morning a film after the news has last been paid.
    int getLastPaidNewsDay() const;
    void setLastPaidNewsDay(int day);
    std::int64_t getLastLoginTime() const;
    void setLastLoginTime(std::int64_t time);
    std::int64_t getLastPlayedTime() const;
    void setLastPlayedTime(std::int64_t time);
    std::int64_t getExtraTipStartedTime() const;
    void setExtraTipStartedTime(std::int64_t time);
    // Now, as long as nothing was stored. So for the next.
    std::int64_t getPlayStartedTime() const;
    void setPlayStartedTime(std::int64_t time);
    std::int64_t getPlayStoppedTime() const;
    void setPlayStoppedTime(std::int64_t time);

    // --- Test group and privacy
    // "A" or "B". Drawn, and saved with sync, when first asked for. Survives a dropped day.
    std::string getABTestGroup();
    void setABTestGroup(std::string_view group);
    // These three survive a dropped day.
    bool getPlayerLocationIsCalifornia() const;
    void setPlayerLocationIsCalifornia(bool isCalifornia);
    bool getDataCollectionOptOut() const;
    void setDataCollectionOptOut(bool optOut);
    // The server has yet to confirm that it has forgotten him.
    bool getErasureRequested() const;
    // The server's id of the player that it is about, which may have changed since. 0: it has never known him.
    std::uint32_t getErasureUserID() const;
    void setErasureRequested(bool requested, std::uint32_t userID = 0);
    // Whose copy in the cloud has yet to go; empty: nobody's.
    std::string getCloudErasurePlayer() const;
    void setCloudErasurePlayer(std::string_view player);

    // --- Bought at night, delivered the next day
    void addPurchasedDecorItem(std::uint32_t id);
    void addPurchasedUpgradeItem(std::uint32_t id);
    void resetPurchasedItems();
    // "D" for decoration or "U" for an upgrade, and the id.
    std::vector<std::pair<std::string, int>> getPurchasedItems() const;

private:
    using Storage = lanternwise::KeyValueStorage;

    void writeMorning();
    void giveAgain(Storage& morning) const;
    void takeBackup(std::shared_ptr<Storage> backup, std::uint32_t replacedVersion);
    void forgetErasedGame();
    // Before anything is written in their place.
    void keepOldFile();
    void keepOldBackup();
    bool keepsOldFile_ = false, keepsOldBackup_ = false;

    // The kinds of values, as the keys hold them.
    bool flag(std::string_view key, bool otherwise = false) const { return current_->getBoolValue(key, otherwise); }
    void setFlag(std::string_view key, bool value) { setText(key, value ? "1" : "0"); }
    // Counts, days and ids. A negative one comes back as it was.
    int number(std::string_view key, int otherwise = 0) const;
    void setNumber(std::string_view key, int value);
    std::int64_t time(std::string_view key, std::int64_t otherwise = 0) const;
    void setTime(std::string_view key, std::int64_t seconds);
    std::string text(std::string_view key) const { return current_->getStringValue(key, ""); }
    // What outlives the day is written into the game outside it, too (SavedValues.h).
    void setText(std::string_view key, std::string_view value);

    // As much money as fits into the saved game.
    static std::int32_t bounded(std::int64_t amount);
    // An average is saved as a sum and a count.
    void addToAverage(std::string_view name, const std::vector<float>& values);
    float average(std::string_view name) const;
    void resetAverage(std::string_view name);
    // Survives a dropped day.
    void addThrough(const char* key, std::int64_t amount);

    inline static StartingContent* startingContent_ = nullptr;

    // Neither is ever null but the shadow, outside a day.
    std::shared_ptr<Storage> general_;
    std::shared_ptr<Storage> shadow_;
    bool inCastle_ = false;
    std::shared_ptr<Storage> current_;  // one of the two
    // As long as the disk has no room for it.
    std::shared_ptr<Storage> unwrittenMorning_;
};
