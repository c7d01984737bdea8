// The player's saved game, with functions that read and change every value in it.
//
// A business day is played on a shadow copy of the game. In the evening the copy becomes the game. If the player quits
// the day instead, the copy is dropped, and with it everything that has changed since the morning, except the few
// values that outlive a quit day. A changed value reaches the file with the next Save or, during a day, in the evening.
//
// A new value needs a row in SavedValues.h and two functions here.
//
// Copies of a PlayerProfile share one game. Days are game days, times are seconds since 1970, money is in cents.
#pragma once

#include <algorithm>
#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "Profile/KeyValueStorage.h"
#include "Profile/SavedValues.h"

// The daily quest's kind.
enum class QuestType { NONE, ANY_PIZZA, EARN_TIP, OVEN_BOOSTER, PIZZA_BOX_SNOW_FLAKE, OPEN_DAYS };

// How far the story of chapter 3 has come: 0 before it starts, 33 at its end.
using Chapter3Progress = int;

enum class StoreMode {
    current,  // kept or dropped with the rest of the day
    general   // survives a dropped day
};

// What the player gets in a new game and with the chapter-1 offer. NewGameContent takes this from the game's tables,
// which the profile doesn't know.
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
    // A second profile, read from the same files.
    PlayerProfile() { Load(); }
    // A game from elsewhere, as getSyncProgressData packs it. It has no file.
    explicit PlayerProfile(const DataBuffer& save);

    // ======== The saved game (PlayerProfile.cpp)

    // Reads "profile.dat", or the backup if that is missing or damaged. Files that were needed and couldn't be read are
    // kept as "profile.damaged", "profile.damaged2" ...
    void Load();
    // Keeps the file under the next free "profile.damaged" name. False: that has failed.
    static bool keepBeside(const std::string& name);
    // Writes the game to its file, without the changes of a day being played. With `sync` the cloud gets a copy, too,
    // unless the game is in debt: the morning that such a game goes back to is only on this device. False: the file
    // couldn't be written. Sends "GAME_SAVED".
    bool Save(bool sync);
    // Opens a day at the counter, or a night in the castle.
    void SwitchToShadowCopy(bool inCastle = false);
    // Closes the day. With `commit` the shadow copy becomes the game and is saved, else it is dropped. Sends
    // "DAY_CLOSED".
    void SwitchToGeneral(bool commit);
    bool isDayOpen() const { return shadow_ != nullptr; }
    bool isCastleOpen() const { return shadow_ && inCastle_; }
    // True also after the castle has closed, until the next day opens.
    bool wasInCastle() const { return inCastle_; }
    // Backs up the morning's game and reviews, for a day that ends in bankruptcy.
    void MakeBackup();
    // Goes back to the backup. The player loses what he has earned since then, but keeps what the server has given him
    // and the money for sponsors' videos.
    void RestoreFromBackup();

    // Starts a new game, on day 1 and with the starting money. Values that belong to the player or the device are kept.
    // The flag changes nothing.
    void setDefaults(bool);
    static void setStartingContent(StartingContent* content);

    // Replaces the game with one from the cloud or the server. False, and the old game stays, if the data is damaged or
    // incomplete.
    bool reinit(DataBuffer* packedData);
    std::unique_ptr<DataBuffer> getSyncProgressData() const;
    // The texts under these keys, without empty ones and without the changes of a day being played.
    std::map<std::string, std::string> getKeys(const std::vector<std::string>& keys) const;
    std::uint32_t getLocalSavedCounter() const { return number(saved.localSavedCounter); }
    void setLocalSavedCounter(std::uint32_t saves) { setNumber(saved.localSavedCounter, saves); }
    // The revision that the cloud's copy had when this game was last uploaded, or taken from it.
    std::uint32_t getDataVersion() const { return number(saved.dataVersion); }
    void setDataVersion(std::uint32_t version) { setNumber(saved.dataVersion, version); }
    // Checksums of uploads that the cloud hasn't confirmed yet. They may have arrived all the same.
    bool isUnansweredUpload(std::uint32_t checksum) const;
    void addUnansweredUpload(std::uint32_t checksum);
    // Call this when the cloud has confirmed an upload: forgets that one and all earlier ones.
    void confirmUpload(std::uint32_t checksum);
    void forgetUnansweredUploads();
    // Call this before the player's game is erased or given up, so that a copy on the server can't bring it back.
    void noteErasedGame();
    bool isErasedGame(int day, std::uint32_t saves) const;
    // When a game from the cloud has replaced another one of the same player, the first function keeps what the old
    // game knew about copies on the server. After a game from the server, the second does so for the cloud.
    void inheritErasedGame(const PlayerProfile& replaced);
    void inheritUploads(const PlayerProfile& replaced);

    // ======== The values. Those with rules of their own: PlayerProfileValues.cpp

    // --- First run and settings
    bool getTutorialCompleted() const { return flag(saved.tutorialCompleted); }
    void setTutorialCompleted(bool completed) { setFlag(saved.tutorialCompleted, completed); }
    bool getIntroSceneCompleted() const { return flag(saved.introSceneCompleted); }
    void setIntroSceneCompleted(bool completed) { setFlag(saved.introSceneCompleted, completed); }
    // Empty: the device's language.
    std::string getLanguage() const { return text(saved.language); }
    void setLanguage(std::string_view code) { setText(saved.language, code); }
    // 0: not asked yet.
    int getPlayerAge() const { return number(saved.playerAge); }
    void setPlayerAge(int age) { setNumber(saved.playerAge, age); }
    // True from 16 years on: the game may collect the player's data, sign him in, and offer him links and photos to
    // share. False while he hasn't told his age.
    bool isGrownUp() const { return getPlayerAge() >= 16; }
    bool getPlayerAgePending() const { return flag(saved.playerAgePending); }
    void setPlayerAgePending(bool pending) { setFlag(saved.playerAgePending, pending); }
    bool getSFXEnabled() const { return flag(saved.sfxEnabled); }
    void setSFXEnabled(bool enabled) { setFlag(saved.sfxEnabled, enabled); }
    bool getMusicEnabled() const { return flag(saved.musicEnabled); }
    void setMusicEnabled(bool enabled) { setFlag(saved.musicEnabled, enabled); }
    bool getNotifyEnabled() const { return flag(saved.notifyEnabled); }
    void setNotifyEnabled(bool enabled) { setFlag(saved.notifyEnabled, enabled); }
    bool isShopRewardedVideoDisabled() const { return flag(saved.shopRewardedVideoDisabled); }
    void disableShopRewardedVideo(bool disabled) { setFlag(saved.shopRewardedVideoDisabled, disabled); }

    // --- Day and money
    int getCurrentDay() const;
    void setCurrentDay(int day) { setNumber(saved.currentDay, day); }
    // Funds and coins are clamped to what 32 bits can hold. Funds below 0 are debts.
    int getFunds() const { return signedNumber(saved.funds); }
    void setFunds(std::int64_t cents) { setSignedNumber(saved.funds, bounded(cents)); }
    void addFunds(std::int64_t cents) { setFunds(std::int64_t(getFunds()) + bounded(cents)); }
    // Adds money granted by the server or earned with a sponsor's video. The player keeps it even if he quits the day
    // or goes bankrupt.
    void addFundsIAP(std::int64_t cents);
    int getCoins() const { return signedNumber(saved.coins); }
    void setCoins(std::int64_t coins) { setSignedNumber(saved.coins, bounded(coins)); }
    void addCoins(std::int64_t coins) { setCoins(std::int64_t(getCoins()) + bounded(coins)); }
    // 1 to 5; 0 in a new game.
    int getOverallRating() const { return number(saved.overallRating); }
    void setOverallRating(int rating) { setNumber(saved.overallRating, rating); }

    // --- Decoration: unlocked is owned, activated is on show
    int getCurrentWallID() const { return number(saved.currentWall); }
    void setCurrentWallID(int id) { setNumber(saved.currentWall, id); }
    int getCurrentFloorID() const { return number(saved.currentFloor); }
    void setCurrentFloorID(int id) { setNumber(saved.currentFloor, id); }
    int getCurrentPizzaboxID() const { return number(saved.currentPizzabox); }
    void setCurrentPizzaboxID(int id) { setNumber(saved.currentPizzabox, id); }
    bool isDecorItemUnlocked(int id) const { return flag(saved.decorUnlocked[id]); }
    void unlockDecorItem(int id, StoreMode mode) { setNumber(saved.decorUnlocked[id], true, mode); }
    void lockDecorItem(int id) { setFlag(saved.decorUnlocked[id], false); }
    bool isDecorItemActivated(int id) const { return flag(saved.decorActivated[id]); }
    void activateDecorItem(int id, StoreMode mode) { setNumber(saved.decorActivated[id], true, mode); }
    void deactivateDecorItem(int id) { setFlag(saved.decorActivated[id], false); }

    // --- Upgrades and toppings, by the names that the catalogues give them
    bool getUpgradeUnlocked(std::string_view name) const { return flag(saved.upgradeUnlocked[name]); }
    void setUpgradeUnlocked(std::string_view name, bool unlocked) { setFlag(saved.upgradeUnlocked[name], unlocked); }
    bool getToppingUnlocked(std::string_view name) const { return flag(saved.toppingUnlocked[name]); }
    void setToppingUnlocked(std::string_view name, bool unlocked) { setFlag(saved.toppingUnlocked[name], unlocked); }
    int getToppingAmount(std::string_view name) const { return number(saved.toppingAmount[name]); }
    void setToppingAmount(std::string_view name, int amount) { setNumber(saved.toppingAmount[name], amount); }
    bool getToppingCanUnlock(std::string_view name) const { return flag(saved.toppingCanUnlock[name]); }
    void setToppingCanUnlock(std::string_view name, bool offered) { setFlag(saved.toppingCanUnlock[name], offered); }
    // Saves the game, too, with sync.
    void unlockCh1Toppings();

    // --- Seasonal popups. Mind the names: the getters are true while the popup has NOT been seen, the setters
    // store that it has.
    bool isValentinePopupEnabled() const { return !flag(saved.valentinePopupSeen); }
    void disableValentinePopup(bool seen) { setFlag(saved.valentinePopupSeen, seen); }
    bool getHasSeenChristmasEventPreviewPopup() const { return !flag(saved.christmasPreviewSeen); }
    void setHasSeenChristmasEventPreviewPopup(bool seen) { setFlag(saved.christmasPreviewSeen, seen); }
    bool getHasSeenChristmasEventStartPopup() const { return !flag(saved.christmasStartSeen); }
    void setHasSeenChristmasEventStartPopup(bool seen) { setFlag(saved.christmasStartSeen, seen); }
    int getLastXmasGiftDay() const { return number(saved.lastXmasGiftDay); }
    void setLastXmasGiftDay(int day) { setNumber(saved.lastXmasGiftDay, std::max(day, 0)); }
    bool getXmasForceFail() const { return flag(saved.xmasForceFail); }
    void setXmasForceFail(bool fail) { setFlag(saved.xmasForceFail, fail); }

    // --- The plant on the counter: "eggplant"
    bool getPlantHasReceived(std::string_view plant) const { return flag(saved.plantHasReceived[plant]); }
    void setPlantHasReceived(std::string_view plant, bool received) {
        setFlag(saved.plantHasReceived[plant], received);
    }
    int getPlantState(std::string_view plant) const { return number(saved.plantState[plant]); }
    void setPlantState(std::string_view plant, int state) { setNumber(saved.plantState[plant], state); }
    bool getPlantWithered(std::string_view plant) const { return flag(saved.plantWithered[plant]); }
    void setPlantWithered(std::string_view plant, bool withered) { setFlag(saved.plantWithered[plant], withered); }
    int getPlantLastWateredDay(std::string_view plant) const { return number(saved.plantLastWateredDay[plant]); }
    void setPlantLastWateredDay(std::string_view plant, int day) { setNumber(saved.plantLastWateredDay[plant], day); }
    bool getPlantHasBeenTaken(std::string_view plant) const { return flag(saved.plantHasBeenTaken[plant]); }
    void setPlantHasBeenTaken(std::string_view plant, bool taken) { setFlag(saved.plantHasBeenTaken[plant], taken); }
    bool getPlantHasSeenTutorial(std::string_view plant) const { return flag(saved.plantHasSeenTutorial[plant]); }
    void setPlantHasSeenTutorial(std::string_view plant, bool seen) {
        setFlag(saved.plantHasSeenTutorial[plant], seen);
    }
    int getPlantHarvestCount(std::string_view plant) const { return number(saved.plantHarvestCount[plant]); }
    void setPlantHarvestCount(std::string_view plant, int harvests) {
        setNumber(saved.plantHarvestCount[plant], harvests);
    }
    // How often the player has turned the plant man down, and on which day last.
    int getPlantManRejectCount(std::string_view plant) const { return number(saved.plantManRejectCount[plant]); }
    void setPlantManRejectCount(std::string_view plant, int refusals) {
        setNumber(saved.plantManRejectCount[plant], refusals);
    }
    int getPlantManRejectDay(std::string_view plant) const { return number(saved.plantManRejectDay[plant]); }
    void setPlantManRejectDay(std::string_view plant, int day) { setNumber(saved.plantManRejectDay[plant], day); }

    // --- Special characters
    // How many of a character's visits and actions have happened. The quests table decides by it what comes next.
    int getSpecialCharacterCounter(std::string_view name) const { return number(saved.specialCharacterCounter[name]); }
    void setSpecialCharacterCounter(std::string_view name, int count, StoreMode mode = StoreMode::current) {
        setNumber(saved.specialCharacterCounter[name], count, mode);
    }
    void increaseSpecialCharacterCounter(std::string_view name) {
        setSpecialCharacterCounter(name, getSpecialCharacterCounter(name) + 1);
    }
    void resetSpecialCharacterCounter(std::string_view name) { setSpecialCharacterCounter(name, 0); }
    bool playerEarnedBears() const;
    // How many characters are in the collection now, and how many there were when the player last looked at a new one.
    int getCollectibleCharacterCounter() const { return number(saved.collectibleCharacterCounter); }
    void setCollectibleCharacterCounter(int count) { setNumber(saved.collectibleCharacterCounter, count); }
    void increaseCollectibleCharacterCounter() { setCollectibleCharacterCounter(getCollectibleCharacterCounter() + 1); }
    int getLastCollectibleCharacterCounter() const { return number(saved.lastCollectibleCharacterCounter); }
    void setLastCollectibleCharacterCounter(int count) { setNumber(saved.lastCollectibleCharacterCounter, count); }

    bool getStewardsFailedFlag() const { return flag(saved.stewardsFailed); }
    void setStewardsFailedFlag(bool failed) { setFlag(saved.stewardsFailed, failed); }
    // Failed attempts at one step of the stewards' challenge.
    int getStewardsStoryTrials(std::string_view step) const { return number(saved.stewardsStoryTrials[step]); }
    void increaseStewardsStoryTrials(std::string_view step);
    bool getStewardsStoryOver() const { return flag(saved.stewardsStoryOver); }
    void setStewardsStoryOver(bool over) { setFlag(saved.stewardsStoryOver, over); }
    // 0 until the gift has come. The two days below work the same way.
    int getStewardsGiftDay() const { return number(saved.stewardsGiftDay); }
    void setStewardsGiftDay(int day) { setNumber(saved.stewardsGiftDay, day); }
    int getZovozazizoWinDay() const { return number(saved.zovozazizoWinDay); }
    void setZovozazizoWinDay(int day) { setNumber(saved.zovozazizoWinDay, day); }
    // Not a flag, despite its name, but the day of Vorerava's offer.
    int getVoreravaOfferFlag() const { return number(saved.voreravaOffer); }
    void setVoreravaOfferFlag(int day) { setNumber(saved.voreravaOffer, day); }
    bool getZovozazizoFailedFlag() const { return flag(saved.zovozazizoFailed); }
    void setZovozazizoFailedFlag(bool failed) { setFlag(saved.zovozazizoFailed, failed); }
    // One bit for each of the four daters served.
    int getDatersFlags() const { return number(saved.datersFlags); }
    void setDatersFlags(int bits) { setNumber(saved.datersFlags, bits); }

    // --- Lessons
    bool getTutorialActive() const { return flag(saved.tutorialActive); }
    void setTutorialActive(bool active) { setFlag(saved.tutorialActive, active); }
    bool getWellDoneTutorialComplete() const { return flag(saved.wellDoneTutorialComplete); }
    void setWellDoneTutorialComplete() { setFlag(saved.wellDoneTutorialComplete, true); }

    // --- Upgrades, shop front, floors, walls and boxes
    bool isUpgradeItemActivated(std::string_view name) const { return flag(saved.upgradeActivated[name]); }
    void activateUpgradeItem(std::string_view name) { setFlag(saved.upgradeActivated[name], true); }
    void deactivateUpgradeItem(std::string_view name) { setFlag(saved.upgradeActivated[name], false); }
    bool isExteriorItemActivated(int id) const { return flag(saved.exteriorActivated[id]); }
    void activateExteriorItem(int id) { setFlag(saved.exteriorActivated[id], true); }
    void deactivateExteriorItem(int id) { setFlag(saved.exteriorActivated[id], false); }
    bool isExteriorItemUnlocked(int id) const { return flag(saved.exteriorUnlocked[id]); }
    void unlockExteriorItem(int id) { setFlag(saved.exteriorUnlocked[id], true); }
    void lockExteriorItem(int id) { setFlag(saved.exteriorUnlocked[id], false); }
    bool isFloorItemUnlocked(int id) const { return flag(saved.floorUnlocked[id]); }
    void unlockFloorItem(int id) { setFlag(saved.floorUnlocked[id], true); }
    void lockFloorItem(int id) { setFlag(saved.floorUnlocked[id], false); }
    bool isWallItemUnlocked(int id) const { return flag(saved.wallUnlocked[id]); }
    void unlockWallItem(int id) { setFlag(saved.wallUnlocked[id], true); }
    void lockWallItem(int id) { setFlag(saved.wallUnlocked[id], false); }
    bool isPizzaboxUnlocked(int id) const { return flag(saved.pizzaboxUnlocked[id]); }
    void unlockPizzabox(int id) { setFlag(saved.pizzaboxUnlocked[id], true); }
    void lockPizzabox(int id) { setFlag(saved.pizzaboxUnlocked[id], false); }

    // --- Repairs and incidents
    int getLastRepairOvenDay() const { return number(saved.lastRepairOvenDay); }
    void repairOven(int day) { setNumber(saved.lastRepairOvenDay, day); }
    int getLastRepairWarmerDay() const { return number(saved.lastRepairWarmerDay); }
    void repairWarmer(int day) { setNumber(saved.lastRepairWarmerDay, day); }
    int getLastBugSprayUse() const { return number(saved.lastBugSprayUse); }
    void useBugSpray(int day) { setNumber(saved.lastBugSprayUse, day); }
    int getLocksRepairs() const { return number(saved.locksRepairs); }
    void setRepairLocks(int repairs) { setNumber(saved.locksRepairs, repairs); }
    void repairLocks() { setRepairLocks(getLocksRepairs() + 1); }
    int getPreviousBreakins() const { return number(saved.previousBreakins); }
    void setPreviousBreakins(int breakins) { setNumber(saved.previousBreakins, breakins); }
    void incrementBreakins() { setPreviousBreakins(getPreviousBreakins() + 1); }

    // --- Critic, news and reviews
    // The score of the critic's last review; -1: there is nothing to report.
    float getLastCriticReview() const { return decimal(saved.lastCriticReview); }
    void setLastCriticReview(float score) { setDecimal(saved.lastCriticReview, score); }
    void resetLastCriticReview() { setDecimal(saved.lastCriticReview, saved.lastCriticReview.otherwise); }
    // Negative when the review was bad.
    int getLastCriticDay() const { return number(saved.lastCriticDay); }
    void recordNewCriticReview(bool good, int day) { setNumber(saved.lastCriticDay, good ? day : -day); }
    // Forgets the review, whatever day is given.
    void setLastCriticDay(int) { setNumber(saved.lastCriticDay, 0); }
    // Chances in percent.
    float getMarioNewsChance() const { return decimal(saved.marioNewsChance); }
    void setMarioNewsChance(float chance) { setDecimal(saved.marioNewsChance, chance); }
    int getDogNewsChance() const { return signedNumber(saved.dogNewsChance); }  // drops the saved decimals
    void setDogNewsChance(int chance) { setDecimal(saved.dogNewsChance, float(chance)); }
    int getSpecialStoryAppearance(std::string_view tag) const { return number(saved.specialStoryAppearance[tag]); }
    void setSpecialStoryAppearance(std::string_view tag, int times) {
        setNumber(saved.specialStoryAppearance[tag], times);
    }
    bool getPieChartHasNewReview() const { return flag(saved.pieChartHasNewReview); }
    void setPieChartHasNewReview(bool isNew) { setFlag(saved.pieChartHasNewReview, isNew); }
    // Reviews that the mascot will still bring in, and the day of the last one.
    int getMascotReviewsAmount() const { return number(saved.mascotReviewsAmount); }
    void setMascotReviewsAmount(int amount) { setNumber(saved.mascotReviewsAmount, amount); }
    void useMascotReviewsAmount();
    int getMascotLastReviewDay() const { return number(saved.mascotLastReviewDay); }
    void setMascotLastReviewDay(int day) { setNumber(saved.mascotLastReviewDay, day); }

    // --- Averages: 0 without a value
    void addScoreToAverage(float score) { addTo(saved.averageScore, {score}); }
    void addScoresToAverage(const std::vector<float>& scores) { addTo(saved.averageScore, scores); }
    float getAverageScore() const { return average(saved.averageScore); }
    void resetAverageScore() { reset(saved.averageScore); }
    void addScoresToTodaysAverage(const std::vector<float>& scores) { addTo(saved.todaysAverageScore, scores); }
    float getTodaysAverageScore() const { return average(saved.todaysAverageScore); }
    void resetTodaysAverageScore() { reset(saved.todaysAverageScore); }
    void addCoinsToTodaysAverage(const std::vector<float>& coins) { addTo(saved.todaysAverageCoins, coins); }
    float getTodaysAverageCoins() const { return average(saved.todaysAverageCoins); }
    void resetTodaysAverageCoins() { reset(saved.todaysAverageCoins); }

    // --- Jokes. Each has a short code, which must not contain a comma.
    // When the joke was last told: the larger, the later; 0: not lately.
    std::size_t getJokeTold(std::string_view joke) const;
    void setJokeTold(std::string_view joke);

    // --- Shop titles and festivals
    std::string getShopTitle() const { return text(saved.shopTitle); }
    void setShopTitle(std::string_view title) { setText(saved.shopTitle, title); }
    // Rivals 1 to 9. Empty: still to be chosen.
    std::string getCompetitorShopTitle(int rival) const { return text(saved.competitorShopTitle[rival]); }
    void setCompetitorShopTitle(int rival, std::string_view title) { setText(saved.competitorShopTitle[rival], title); }
    // The language in which the rivals got their names; empty in older games.
    std::string getCompetitorLanguage() const { return text(saved.competitorLanguage); }
    void setCompetitorLanguage(std::string_view code) { setText(saved.competitorLanguage, code); }
    // 0: not planned.
    int getFestivalDay(std::string_view festival) const { return number(saved.festivalDay[festival]); }
    void setFestivalDay(std::string_view festival, int day) { setNumber(saved.festivalDay[festival], day); }

    // --- Versions, services and prompts
    // The version that writeAppVersion() has noted; "N/A": none yet.
    std::string getPrevAppVersion() const;
    std::int64_t getInstallDate() const { return time(saved.installDate); }
    // Notes the running version, and the current time as its install date.
    void writeAppVersion();
    // The version in which this game was begun.
    std::string getCurrentVersion() const { return text(saved.currentVersion); }
    void setCurrentVersion(std::string_view version) { setText(saved.currentVersion, version); }
    bool getFreshInstall() const { return flag(saved.freshInstall); }
    void setFreshInstall(bool fresh) { setFlag(saved.freshInstall, fresh); }
    std::string getPlayfabID() const { return text(saved.playfabId); }
    void setPlayfabID(std::string_view id) { setText(saved.playfabId, id); }
    // The Play Games id the game was last played with.
    std::string getLastPlayer() const;
    // Makes `player` the owner of this game, and forgets the previous owner's accounts and copies.
    void passTo(std::string_view player);
    // Commands that the server has sent during a day, one a line. They wait until the day is over.
    std::string getWaitingCommands() const { return text(saved.waitingCommands); }
    void setWaitingCommands(std::string_view lines) { setText(saved.waitingCommands, lines); }
    // Notes a command that has changed the game: if a bankrupt day starts over, the command is carried out again.
    void noteCarriedOutCommand(std::string_view line);
    // 0: not registered.
    std::uint32_t getAnalyticsUserID() const { return number(saved.analyticsUserId); }
    void setAnalyticsUserID(std::uint32_t id) { setNumber(saved.analyticsUserId, id); }
    bool isRateUsDisabled() const { return flag(saved.rateUsDisabled); }
    void setRateUsDisabled(bool disabled) { setFlag(saved.rateUsDisabled, disabled); }
    // The player isn't asked to rate the game before this time.
    std::int64_t getRateUsTime() const { return time(saved.rateUsTime); }
    void setRateUsTime(std::int64_t time) { setTime(saved.rateUsTime, time); }
    std::int64_t getRewardedVideoTimer() const { return time(saved.rewardedVideoTime); }
    void setRewardedVideoWatched(std::int64_t time) { setTime(saved.rewardedVideoTime, time); }
    bool isFullscreenEnabled() const { return flag(saved.fullscreenEnabled); }
    void setFullscreenEnabled(bool enabled) { setFlag(saved.fullscreenEnabled, enabled); }

    // --- Daily quest. There is one, in slot 0.
    int getQuestCurrentIndex() const { return 0; }
    void setQuestCurrentIndex(int) {}
    QuestType getQuestType(int slot) const;
    void setQuestType(int slot, QuestType type);
    QuestType getQuestPreviousType(int slot) const;
    void setQuestPreviousType(int slot, QuestType type);
    bool getQuestAccepted(int slot) const { return flag(saved.questAccepted[slot]); }
    void setQuestAccepted(int slot, bool accepted) { setFlag(saved.questAccepted[slot], accepted); }
    int getQuestCurrentAmount(int slot) const { return number(saved.questCurrentAmount[slot]); }
    void setQuestCurrentAmount(int slot, int amount) { setNumber(saved.questCurrentAmount[slot], amount); }
    int getQuestTotalAmount(int slot) const { return number(saved.questTotalAmount[slot]); }
    void setQuestTotalAmount(int slot, int amount) { setNumber(saved.questTotalAmount[slot], amount); }
    // When the player last collected a quest's reward. 0: never.
    std::int64_t getQuestFinishDate(int slot) const { return time(saved.questFinishDate[slot]); }
    void setQuestFinishDate(int slot, std::int64_t time) { setTime(saved.questFinishDate[slot], time); }

    // --- Collection of special characters
    bool isCharacterUnlocked(std::string_view name) const { return number(saved.characterUnlocked[name]) != 0; }
    void setCharacterUnlocked(std::string_view name, bool unlocked);
    // The newest character's name. Empty once the player has seen that character's page.
    std::string getCollectibleNewMark() const { return text(saved.collectibleNewMark); }
    void setCollectibleNewMark(std::string_view name) { setText(saved.collectibleNewMark, name); }
    void resetCollectibleNewMark() { setCollectibleNewMark(""); }

    // --- The second hobo's investments
    bool getHobo2InvestStoryStarted() const { return flag(saved.hobo2InvestStoryStarted); }
    void setHobo2InvestStoryStarted(bool started) { setFlag(saved.hobo2InvestStoryStarted, started); }
    bool getHobo2DataCollected() const { return flag(saved.hobo2DataCollected); }
    void setHobo2DataCollected(bool collected) { setFlag(saved.hobo2DataCollected, collected); }
    bool getHobo2RizuzuvodaInvested() const { return flag(saved.hobo2RizuzuvodaInvested); }
    void setHobo2RizuzuvodaInvested(bool invested) { setFlag(saved.hobo2RizuzuvodaInvested, invested); }
    bool getHobo2PIHalfReturned() const { return flag(saved.hobo2HalfReturned); }
    void setHobo2PIHalfReturned(bool returned) { setFlag(saved.hobo2HalfReturned, returned); }
    bool getHobo2DoRereInvested() const { return flag(saved.hobo2DoRereInvested); }
    void setHobo2DoRereInvested(bool invested) { setFlag(saved.hobo2DoRereInvested, invested); }

    // --- Story events, by their ids
    bool getStoryAppUnlocked() const { return flag(saved.storyAppUnlocked); }
    void setStoryAppUnlocked(bool unlocked) { setFlag(saved.storyAppUnlocked, unlocked); }
    int getEventProgress(std::string_view event) const { return signedNumber(saved.eventProgress[event]); }
    void setEventProgress(std::string_view event, int progress) {
        setSignedNumber(saved.eventProgress[event], progress);
    }
    int getEventEndDay(std::string_view event) const { return signedNumber(saved.eventEndDay[event]); }
    void setEventEndDay(std::string_view event, int day) { setSignedNumber(saved.eventEndDay[event], day); }
    bool getEventStarted(std::string_view event) const { return flag(saved.eventStarted[event]); }
    void setEventStarted(std::string_view event, bool started) { setFlag(saved.eventStarted[event], started); }
    int getEventFailCounter(std::string_view event) const { return signedNumber(saved.eventFailCounter[event]); }
    void setEventFailCounter(std::string_view event, int fails) {
        setSignedNumber(saved.eventFailCounter[event], fails);
    }
    int getEventState(std::string_view event) const { return signedNumber(saved.eventState[event]); }
    void setEventState(std::string_view event, int state) { setSignedNumber(saved.eventState[event], state); }

    // --- Chapter 3
    int getChapter3StartedDay() const { return number(saved.chapter3StartedDay); }
    void setChapter3StartedDay(int day) { setNumber(saved.chapter3StartedDay, day); }
    Chapter3Progress getChapter3Progress() const { return number(saved.chapter3Progress); }
    // Also keeps the old progress, for getChapter3PrevProgress().
    void setChapter3Progress(Chapter3Progress progress);
    Chapter3Progress getChapter3PrevProgress() const { return number(saved.chapter3PrevProgress); }
    void setChapter3PrevProgress(Chapter3Progress progress) { setNumber(saved.chapter3PrevProgress, progress); }
    // Places on the leaderboard: 1 is the best, 30 the start. Older games could climb past the first.
    int getChapter3Ranking() const { return std::max(number(saved.chapter3Ranking), 1); }
    void setChapter3Ranking(int place) { setNumber(saved.chapter3Ranking, std::max(place, 1)); }
    int getChapter3PlayerLastCheckedRanking() const { return number(saved.chapter3PlayerLastCheckedRanking); }
    void setChapter3PlayerLastCheckedRanking(int place) { setNumber(saved.chapter3PlayerLastCheckedRanking, place); }
    int getChapter3GoodShrimpPizzas() const { return number(saved.chapter3GoodShrimpPizzas); }
    void setChapter3GoodShrimpPizzas(int pizzas) { setNumber(saved.chapter3GoodShrimpPizzas, pizzas); }
    // True until the fitness guy has been served well, so also before he first comes.
    bool getChapter3FitnessGuyFailedFlag() const { return flag(saved.chapter3FitnessGuyFailed); }
    void setChapter3FitnessGuyFailedFlag(bool failed) { setFlag(saved.chapter3FitnessGuyFailed, failed); }
    bool getChapter3CookOffTie() const { return flag(saved.chapter3CookOffTie); }
    void setChapter3CookOffTie(bool tie) { setFlag(saved.chapter3CookOffTie, tie); }
    int getChapter3ZovirArezizeJudgeCount() const { return number(saved.chapter3ZovirArezizeJudgeCount); }
    void setChapter3ZovirArezizeJudgeCount(int judges) { setNumber(saved.chapter3ZovirArezizeJudgeCount, judges); }
    float getChapter3ZovirArezizeTotalScore() const { return decimal(saved.chapter3ZovirArezizeTotalScore); }
    void setChapter3ZovirArezizeTotalScore(float score) { setDecimal(saved.chapter3ZovirArezizeTotalScore, score); }
    bool getChapter3ZovirArezizeWin() const { return flag(saved.chapter3ZovirArezizeWin); }
    void setChapter3ZovirArezizeWin(bool won) { setFlag(saved.chapter3ZovirArezizeWin, won); }
    bool getChapter3RefusedVialUse() const { return flag(saved.chapter3RefusedVialUse); }
    void setChapter3RefusedVialUse(bool refused) { setFlag(saved.chapter3RefusedVialUse, refused); }
    bool getChapter3VialUse() const { return flag(saved.chapter3VialUse); }
    void setChapter3VialUse(bool used) { setFlag(saved.chapter3VialUse, used); }
    bool getChapter3AchievementsUpdateCheck() const { return flag(saved.chapter3AchievementsUpdateCheck); }
    void setChapter3AchievementsUpdateCheck(bool done) { setFlag(saved.chapter3AchievementsUpdateCheck, done); }

    // --- Castle
    bool getDraculaCastleInvited() const { return flag(saved.castleInvited); }
    void setDraculaCastleInvited(bool invited) { setFlag(saved.castleInvited, invited); }
    bool getDraculaCastleJustAcceptedInvitation() const { return flag(saved.castleJustAcceptedInvitation); }
    void setDraculaCastleJustAcceptedInvitation(bool accepted) {
        setFlag(saved.castleJustAcceptedInvitation, accepted);
    }
    bool getDraculaTutorialCompleted() const { return flag(saved.castleTutorialCompleted); }
    void setDraculaTutorialCompleted(bool completed) { setFlag(saved.castleTutorialCompleted, completed); }
    int getDraculaCastleTickets() const { return signedNumber(saved.castleTickets); }
    void setDraculaCastleTickets(int tickets) { setSignedNumber(saved.castleTickets, tickets); }
    std::int64_t getDraculaCastleTicketCoolDownStartedTime() const {
        return time(saved.castleTicketCoolDownStartedTime);
    }
    void setDraculaCastleTicketCoolDownStartedTime(std::int64_t time) {
        setTime(saved.castleTicketCoolDownStartedTime, time);
    }
    bool getDraculaCastleCompleted() const { return flag(saved.castleCompleted); }
    void setDraculaCastleCompleted(bool completed) { setFlag(saved.castleCompleted, completed); }
    std::int64_t getDraculaCastleCompletedTime() const { return time(saved.castleCompletedTime); }
    void setDraculaCastleCompletedTime(std::int64_t time) { setTime(saved.castleCompletedTime, time); }
    // In hundredths of a coin, as money is in cents.
    int getHalloweenCoins() const { return signedNumber(saved.halloweenCoins); }
    void setHalloweenCoins(std::int64_t coins) { setSignedNumber(saved.halloweenCoins, bounded(coins)); }
    void addHalloweenCoins(std::int64_t coins) {
        setHalloweenCoins(std::int64_t(getHalloweenCoins()) + bounded(coins));
    }
    // For a sponsor's video: the coins stay even if the player quits the castle's night.
    void addHalloweenCoinsIAP(std::int64_t coins) { addThrough(saved.halloweenCoins, coins); }

    // --- Achievements and leaderboards. Completed: the reward was collected, too.
    bool isAchievementUnlocked(std::uint32_t id) const;
    bool isAchievementCompleted(std::uint32_t id) const;
    void setAchievementUnlocked(std::uint32_t id, bool unlocked);
    void setAchievementCompleted(std::uint32_t id, bool completed);
    std::uint32_t getAchievementVariable(std::string_view name) const {
        return number(saved.achievementVariable[name]);
    }
    void setAchievementVariable(std::string_view name, std::uint32_t value) {
        setNumber(saved.achievementVariable[name], value);
    }
    bool getOutOfSyncAchievements() const { return flag(saved.outOfSyncAchievements); }
    void setOutOfSyncAchievements(bool outOfSync) { setFlag(saved.outOfSyncAchievements, outOfSync); }
    std::uint32_t getScoreTable(std::string_view leaderboard) const { return number(saved.scoreTable[leaderboard]); }
    void setScoreTable(std::string_view leaderboard, std::uint32_t score) {
        setNumber(saved.scoreTable[leaderboard], score);
    }
    // The platform, as getPlatformCode() names it, and the Play Games id that the game is linked to.
    std::string getGameCenterPlatform() const { return text(saved.gameCenterPlatform); }
    void setGameCenterPlatform(std::string_view platform) { setText(saved.gameCenterPlatform, platform); }
    std::string getGameCenterSyncID() const { return text(saved.gameCenterSyncId); }
    void setGameCenterSyncID(std::string_view id) { setText(saved.gameCenterSyncId, id); }

    // --- Recipes: 0 not found, 1 found and new, 2 seen in the book
    bool isRecipeUnlocked(std::string_view recipe) const { return number(saved.recipeState[recipe]) != 0; }
    bool isRecipeNew(std::string_view recipe) const { return number(saved.recipeState[recipe]) == 1; }
    void setRecipeUnlocked(std::string_view recipe, int state) { setNumber(saved.recipeState[recipe], state); }
    bool getHasNewRecipe() const { return flag(saved.hasNewRecipe); }
    void setHasNewRecipe(bool hasNew) { setFlag(saved.hasNewRecipe, hasNew); }
    // The topping bought last, as its number in `Topping`, and the day.
    int getLastToppingUnlocked() const { return signedNumber(saved.lastToppingUnlocked); }
    void setLastToppingUnlocked(int topping) { setSignedNumber(saved.lastToppingUnlocked, topping); }
    int getLastToppingUnlockedDay() const { return signedNumber(saved.lastToppingUnlockedDay); }
    void setLastToppingUnlockedDay(int day) { setSignedNumber(saved.lastToppingUnlockedDay, day); }

    // --- Lessons, deliveries, tablet and the shop's looks
    bool getHasSeenComboTutorial() const { return flag(saved.hasSeenComboTutorial); }
    void setHasSeenComboTutorial(bool seen) { setFlag(saved.hasSeenComboTutorial, seen); }
    bool getDoRereHasSeenTutorial() const { return flag(saved.doRereHasSeenTutorial); }
    void setDoRereHasSeenTutorial(bool seen) { setFlag(saved.doRereHasSeenTutorial, seen); }
    bool isDorereUnlocked() const { return flag(saved.dorereUnlocked); }
    void unlockDorere() { setFlag(saved.dorereUnlocked, true); }
    bool getExteriorChanged() const { return flag(saved.exteriorChanged); }
    void setExteriorChanged(bool changed) { setFlag(saved.exteriorChanged, changed); }
    bool getCutterLeftMode() const { return flag(saved.cutterLeftMode); }
    void setCutterLeftMode(bool left) { setFlag(saved.cutterLeftMode, left); }
    // The name of the tablet's case, empty without one. `withSlash` adds a "/" to the name, for use as a picture's
    // folder.
    std::string getCurrentZavidCase(bool withSlash) const;
    void setCurrentZavidCase(std::string_view name) { setText(saved.currentZavidCase, name); }
    // The two words of a shop title made up by the game. -1: not chosen yet.
    int getShopTitleName() const { return std::int8_t(signedNumber(saved.shopTitleName)); }
    void setShopTitleName(int word) { setSignedNumber(saved.shopTitleName, std::int8_t(word)); }
    int getShopTitleKind() const { return std::int8_t(signedNumber(saved.shopTitleKind)); }
    void setShopTitleKind(int word) { setSignedNumber(saved.shopTitleKind, std::int8_t(word)); }
    int getDifficulty() const { return number(saved.difficulty); }
    void setDifficulty(int level) { setNumber(saved.difficulty, level); }
    bool getHasMigratedAutoBuddies() const { return flag(saved.hasMigratedAutoBuddies); }
    void setHasMigratedAutoBuddies(bool migrated) { setFlag(saved.hasMigratedAutoBuddies, migrated); }

    // --- Visits and rewards
    int getLastRVWatchedDay() const { return number(saved.lastRVWatchedDay); }
    void setLastRVWatchedDay(int day) { setNumber(saved.lastRVWatchedDay, day); }
    // The last day on which the player was paid for watching a video after the morning's news.
    int getLastPaidNewsDay() const { return number(saved.lastPaidNewsDay); }
    void setLastPaidNewsDay(int day) { setNumber(saved.lastPaidNewsDay, day); }
    std::int64_t getLastLoginTime() const { return time(saved.lastLoginTime); }
    void setLastLoginTime(std::int64_t time) { setTime(saved.lastLoginTime, time); }
    std::int64_t getLastPlayedTime() const { return time(saved.lastPlayedTime); }
    void setLastPlayedTime(std::int64_t time) { setTime(saved.lastPlayedTime, time); }
    std::int64_t getExtraTipStartedTime() const { return time(saved.extraTipStartedTime); }
    void setExtraTipStartedTime(std::int64_t time) { setTime(saved.extraTipStartedTime, time); }
    // This and the next getter return the current time while nothing is stored.
    std::int64_t getPlayStartedTime() const;
    void setPlayStartedTime(std::int64_t time) { setTime(saved.playStartedTime, time); }
    std::int64_t getPlayStoppedTime() const;
    void setPlayStoppedTime(std::int64_t time) { setTime(saved.playStoppedTime, time); }

    // --- Test group and privacy
    // "A" or "B". The first call picks one at random and saves it with sync.
    std::string getABTestGroup();
    void setABTestGroup(std::string_view group) { setText(saved.abTestGroup, group); }
    bool getPlayerLocationIsCalifornia() const { return flag(saved.playerLocationIsCalifornia); }
    void setPlayerLocationIsCalifornia(bool isCalifornia) { setFlag(saved.playerLocationIsCalifornia, isCalifornia); }
    bool getDataCollectionOptOut() const { return flag(saved.dataCollectionOptOut); }
    void setDataCollectionOptOut(bool optOut) { setFlag(saved.dataCollectionOptOut, optOut); }
    // The server has yet to confirm that it has forgotten the player.
    bool getErasureRequested() const { return flag(saved.erasureRequested); }
    // The server's id for the player whom it is to forget. He may have a new id by now. 0: the server has never known
    // him.
    std::uint32_t getErasureUserID() const { return number(saved.erasureUserId); }
    void setErasureRequested(bool requested, std::uint32_t userID = 0);
    // The player whose copy in the cloud has yet to be deleted; empty: nobody.
    std::string getCloudErasurePlayer() const { return text(saved.cloudErasurePlayer); }
    void setCloudErasurePlayer(std::string_view player) { setText(saved.cloudErasurePlayer, player); }

    // --- Bought at night, delivered the next day
    void addPurchasedDecorItem(std::uint32_t id);
    void addPurchasedUpgradeItem(std::uint32_t id);
    void resetPurchasedItems() { setText(saved.purchasedItems, ""); }
    // "D" for decoration or "U" for an upgrade, and the id.
    std::vector<std::pair<std::string, int>> getPurchasedItems() const;

private:
    using Storage = lanternwise::KeyValueStorage;

    void writeMorning();
    void giveAgain(Storage& morning) const;
    void takeBackup(std::shared_ptr<Storage> backup, std::uint32_t replacedVersion);
    void forgetErasedGame();
    // Keeps the files in `damaged_` under other names, as described at Load(). Call this before writing anything: once
    // there is an undamaged game again, the next start wouldn't keep them.
    void keepDamaged();
    // Files that were needed and couldn't be read. Somebody may still repair them, or they can be read again tomorrow.
    std::vector<std::string> damaged_;

    using Value = SavedValues::Value;
    using Average = SavedValues::Average;
    static const SavedValues saved;

    // The kinds of values. All lie in the saved game as texts.
    std::string text(const Value& value) const { return current_->getStringValue(value.key, ""); }
    void setText(const Value& value, std::string_view text);
    bool flag(const Value& value) const { return current_->getBoolValue(value.key, value.otherwise); }
    void setFlag(const Value& value, bool isSet) { setText(value, isSet ? "1" : "0"); }
    // Counts, days and ids. A negative one comes back as it was, but is saved without its sign: -1 as 4294967295.
    int number(const Value& value) const {
        return int(current_->getUIntValue(value.key, std::uint32_t(value.otherwise)));
    }
    void setNumber(const Value& value, int number, StoreMode mode = StoreMode::current);
    // Money, and what else is saved with its sign.
    int signedNumber(const Value& value) const { return current_->getIntValue(value.key, value.otherwise); }
    void setSignedNumber(const Value& value, int number) { setText(value, std::to_string(number)); }
    float decimal(const Value& value) const { return current_->getFloatValue(value.key, float(value.otherwise)); }
    void setDecimal(const Value& value, float number);
    std::int64_t time(const Value& value) const { return current_->getUIntValue(value.key, 0); }
    void setTime(const Value& value, std::int64_t seconds);

    // Clamps an amount to what the saved game can hold.
    static std::int32_t bounded(std::int64_t amount);
    // Adds an amount that survives a dropped day.
    void addThrough(const Value& value, std::int64_t amount);
    // A value that outlives a quit day is written into general_ at once, not only into the shadow copy.
    void writeThrough(const Value& value);
    void addTo(const Average& average, const std::vector<float>& numbers);
    float average(const Average& average) const;
    void reset(const Average& average);

    inline static StartingContent* startingContent_ = nullptr;

    // The game without the day being played, and a copy with it. Only the copy is null while no day is open.
    std::shared_ptr<Storage> general_;
    std::shared_ptr<Storage> shadow_;
    bool inCastle_ = false;
    std::shared_ptr<Storage> current_;  // shadow_ during a day, else general_
    // The morning's backup, kept here until the disk has room for it.
    std::shared_ptr<Storage> unwrittenMorning_;
};
