/*
 * Keeps the state of the shop's world, such as characters, decoration, repairs, reviews, averages
 * and versions, as entries under text keys. Most getters and setters only pair a key with the
 * helper for its type; a few read `current_` directly because they need a default of their own.
 * Entries that exist once per name or number get their key from `joined`. The keys are the save
 * format: a renamed key no longer finds what earlier games stored, and a getter and its setter
 * must spell it alike. Days, counts and resets come from the callers, with few exceptions.
 */
#include "Profile/PlayerProfile.h"

#include <algorithm>

#include "Profile/ProfileKeys.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"

using profile::joined;

namespace {

// Compared with "greater than", so five visits aren't enough and the sixth earns the bears.
constexpr int visitsBeforeBears = 5;
// Stands for "no review yet". It is below zero so that a score of 0 still counts as a real review.
constexpr float noCriticReview = -1.0f;

}  // namespace

// --- Special characters

int PlayerProfile::getSpecialCharacterCounter(std::string_view name) const {
    return number(joined("PIZZA_CHARACTER_COUNTER_FOR_", name));
}
// With `StoreMode::general` the count is written a second time, straight to `general_`, so that it
// is there whatever `current_` points to.
void PlayerProfile::setSpecialCharacterCounter(std::string_view name, int count, StoreMode mode) {
    const std::string_view key = joined("PIZZA_CHARACTER_COUNTER_FOR_", name);
    setNumber(key, count);
    if (mode == StoreMode::general) general_->setUIntValue(key, std::uint32_t(count));
}

void PlayerProfile::increaseSpecialCharacterCounter(std::string_view name) {
    setSpecialCharacterCounter(name, getSpecialCharacterCounter(name) + 1);
}

void PlayerProfile::resetSpecialCharacterCounter(std::string_view name) {
    setSpecialCharacterCounter(name, 0);
}

bool PlayerProfile::playerEarnedBears() const {
    return getSpecialCharacterCounter("Hobo1") > visitsBeforeBears;
}

int PlayerProfile::getCollectibleCharacterCounter() const {
    return number("collectible_character_counter");
}
void PlayerProfile::setCollectibleCharacterCounter(int count) {
    setNumber("collectible_character_counter", count);
}

void PlayerProfile::increaseCollectibleCharacterCounter() {
    setCollectibleCharacterCounter(getCollectibleCharacterCounter() + 1);
}

// Kept apart from the running counter. Nothing here copies one to the other, so a caller that
// wants to know what was added since must store the old count itself.
int PlayerProfile::getLastCollectibleCharacterCounter() const {
    return number("prev_collectible_character_counter");
}
void PlayerProfile::setLastCollectibleCharacterCounter(int count) {
    setNumber("prev_collectible_character_counter", count);
}

bool PlayerProfile::getStewardsFailedFlag() const {
    return flag("stewards_failed");
}
void PlayerProfile::setStewardsFailedFlag(bool failed) {
    setFlag("stewards_failed", failed);
}

// The step comes first in this key: a step "x" is counted under "x_stewards_trials".
int PlayerProfile::getStewardsStoryTrials(std::string_view step) const {
    return number(joined(step, "_stewards_trials"));
}
void PlayerProfile::increaseStewardsStoryTrials(std::string_view step) {
    const int trials = getStewardsStoryTrials(step) + 1;
    setNumber(joined(step, "_stewards_trials"), trials);
}

bool PlayerProfile::getStewardsStoryOver() const {
    return flag("stewards_story_over");
}
void PlayerProfile::setStewardsStoryOver(bool over) {
    setFlag("stewards_story_over", over);
}

int PlayerProfile::getStewardsGiftDay() const {
    return number("stewards_gift_day");
}
void PlayerProfile::setStewardsGiftDay(int day) {
    setNumber("stewards_gift_day", day);
}

int PlayerProfile::getZovozazizoWinDay() const {
    return number("zovozazizo_win_day");
}
void PlayerProfile::setZovozazizoWinDay(int day) {
    setNumber("zovozazizo_win_day", day);
}

// Holds a number rather than a yes or no, and the setter fills it with a day, so compare it as a
// day and not only with zero.
int PlayerProfile::getVoreravaOfferFlag() const {
    return number("vorerava_offer");
}
void PlayerProfile::setVoreravaOfferFlag(int day) {
    setNumber("vorerava_offer", day);
}

bool PlayerProfile::getZovozazizoFailedFlag() const {
    return flag("zovozazizo_failed");
}
void PlayerProfile::setZovozazizoFailedFlag(bool failed) {
    setFlag("zovozazizo_failed", failed);
}

// Several flags share this number. The setter replaces them all, so to change one bit, read the
// number, combine it and write it back: 5 with bit 2 added is 5 | 2 = 7.
int PlayerProfile::getDatersFlags() const {
    return number("daters_flags");
}
void PlayerProfile::setDatersFlags(int bits) {
    setNumber("daters_flags", bits);
}

// --- Lessons

bool PlayerProfile::getTutorialActive() const {
    return flag("tutorial_active");
}
void PlayerProfile::setTutorialActive(bool active) {
    setFlag("tutorial_active", active);
}

bool PlayerProfile::getWellDoneTutorialComplete() const {
    return flag("welldone_tutorial");
}
void PlayerProfile::setWellDoneTutorialComplete() {
    setFlag("welldone_tutorial", true);
}

// --- Upgrades, shop front, floors, walls and boxes

bool PlayerProfile::isUpgradeItemActivated(std::string_view name) const {
    return flag(joined("PIZZA_ACTIVATED_UPGRADE_", name));
}
// Touches this one upgrade only. If it takes the place of another, the caller has to deactivate
// that one.
void PlayerProfile::activateUpgradeItem(std::string_view name) {
    setFlag(joined("PIZZA_ACTIVATED_UPGRADE_", name), true);
}
void PlayerProfile::deactivateUpgradeItem(std::string_view name) {
    setFlag(joined("PIZZA_ACTIVATED_UPGRADE_", name), false);
}

// Being activated and being unlocked are separate entries for an exterior item. Neither is checked
// or changed by the other, so an item can be locked and still be marked as activated until the
// caller deactivates it.
bool PlayerProfile::isExteriorItemActivated(int id) const {
    return flag(joined("PIZZA_ACTIVATED_EXTERIOR_", id));
}
void PlayerProfile::activateExteriorItem(int id) {
    setFlag(joined("PIZZA_ACTIVATED_EXTERIOR_", id), true);
}
void PlayerProfile::deactivateExteriorItem(int id) {
    setFlag(joined("PIZZA_ACTIVATED_EXTERIOR_", id), false);
}

bool PlayerProfile::isExteriorItemUnlocked(int id) const {
    return flag(joined("PIZZA_UNLOCKED_EXTERIOR_", id));
}
void PlayerProfile::unlockExteriorItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_EXTERIOR_", id), true);
}
void PlayerProfile::lockExteriorItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_EXTERIOR_", id), false);
}

bool PlayerProfile::isFloorItemUnlocked(int id) const {
    return flag(joined("PIZZA_UNLOCKED_FLOOR_", id));
}
void PlayerProfile::unlockFloorItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_FLOOR_", id), true);
}
// Locking stores false and keeps the entry, as for walls, boxes and exteriors.
void PlayerProfile::lockFloorItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_FLOOR_", id), false);
}

bool PlayerProfile::isWallItemUnlocked(int id) const {
    return flag(joined("PIZZA_UNLOCKED_WALL_", id));
}
void PlayerProfile::unlockWallItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_WALL_", id), true);
}
void PlayerProfile::lockWallItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_WALL_", id), false);
}

bool PlayerProfile::isPizzaboxUnlocked(int id) const {
    return flag(joined("PIZZA_UNLOCKED_BOX_", id));
}
void PlayerProfile::unlockPizzabox(int id) {
    setFlag(joined("PIZZA_UNLOCKED_BOX_", id), true);
}
void PlayerProfile::lockPizzabox(int id) {
    setFlag(joined("PIZZA_UNLOCKED_BOX_", id), false);
}

// --- Repairs and incidents

int PlayerProfile::getLastRepairOvenDay() const {
    return number("last_oven_repair");
}
// Stores the day it is given and doesn't ask for the current one, so the caller decides which day
// counts. The warmer and the bug spray work the same way.
void PlayerProfile::repairOven(int day) {
    setNumber("last_oven_repair", day);
}

int PlayerProfile::getLastRepairWarmerDay() const {
    return number("last_warmer_repair");
}
void PlayerProfile::repairWarmer(int day) {
    setNumber("last_warmer_repair", day);
}

int PlayerProfile::getLastBugSprayUse() const {
    return number("last_bugspray_use");
}
void PlayerProfile::useBugSpray(int day) {
    setNumber("last_bugspray_use", day);
}

int PlayerProfile::getLocksRepairs() const {
    return number("locks_repairs");
}
// Sets the whole count, unlike `repairLocks`, which adds one repair to it.
void PlayerProfile::setRepairLocks(int repairs) {
    setNumber("locks_repairs", repairs);
}

void PlayerProfile::repairLocks() {
    setRepairLocks(getLocksRepairs() + 1);
}

int PlayerProfile::getPreviousBreakins() const {
    return number("breakins_number");
}
void PlayerProfile::setPreviousBreakins(int breakins) {
    setNumber("breakins_number", breakins);
}

// Reads and writes back one more, so call it once for each break-in.
void PlayerProfile::incrementBreakins() {
    setPreviousBreakins(getPreviousBreakins() + 1);
}

// --- Critic, news and reviews

float PlayerProfile::getLastCriticReview() const {
    // Read directly from `current_` to get the special default: without an entry the answer is the
    // same as after `resetLastCriticReview`.
    return current_->getFloatValue("last_critic_score", noCriticReview);
}
void PlayerProfile::setLastCriticReview(float score) {
    current_->setFloatValue("last_critic_score", score);
}

void PlayerProfile::resetLastCriticReview() {
    setLastCriticReview(noCriticReview);
}

int PlayerProfile::getLastCriticDay() const {
    return number("last_critic_day");
}
// The sign carries the verdict: a good review on day 12 is saved as 12, a bad one as -12. Whoever
// reads `getLastCriticDay` has to take the absolute value before comparing days.
void PlayerProfile::recordNewCriticReview(bool good, int day) {
    setNumber("last_critic_day", good ? day : -day);
}
void PlayerProfile::setLastCriticDay(int) {
    setNumber("last_critic_day", 0);
}

// Without an entry the chance is 1.0, so code that lowers it step by step starts from the full
// value.
float PlayerProfile::getMarioNewsChance() const {
    return current_->getFloatValue("mario_news_chance", 1.0f);
}
void PlayerProfile::setMarioNewsChance(float chance) {
    current_->setFloatValue("mario_news_chance", chance);
}

int PlayerProfile::getDogNewsChance() const {
    return current_->getIntValue("dog_news_chance", 5);  // the whole part is enough
}
void PlayerProfile::setDogNewsChance(int chance) {
    // Written as a decimal although the getter asks for a whole number, so both must keep to this
    // one key.
    current_->setFloatValue("dog_news_chance", float(chance));
}

int PlayerProfile::getSpecialStoryAppearance(std::string_view tag) const {
    return number(joined("PIZZA_SPECIAL_NEWS_", tag));
}
void PlayerProfile::setSpecialStoryAppearance(std::string_view tag, int times) {
    setNumber(joined("PIZZA_SPECIAL_NEWS_", tag), times);
}

bool PlayerProfile::getPieChartHasNewReview() const {
    return flag("piechart_has_new_review");
}
void PlayerProfile::setPieChartHasNewReview(bool isNew) {
    setFlag("piechart_has_new_review", isNew);
}

int PlayerProfile::getMascotReviewsAmount() const {
    return number("mascot_reviews_amount");
}
void PlayerProfile::setMascotReviewsAmount(int amount) {
    setNumber("mascot_reviews_amount", amount);
}

void PlayerProfile::useMascotReviewsAmount() {
    // Stops at 0, so using a review when none is left doesn't make the amount negative. The day
    // below is noted even then.
    setMascotReviewsAmount(std::max(getMascotReviewsAmount() - 1, 0));
    setMascotLastReviewDay(getCurrentDay());
}

int PlayerProfile::getMascotLastReviewDay() const {
    return number("mascot_review_day");
}
void PlayerProfile::setMascotLastReviewDay(int day) {
    setNumber("mascot_review_day", day);
}

// --- Averages

void PlayerProfile::addToAverage(std::string_view name, const std::vector<float>& values) {
    float sum = current_->getFloatValue(joined(name, "_sum"), 0.0f);
    for (const float value : values) sum += value;
    current_->setFloatValue(joined(name, "_sum"), sum);
    const int count = number(joined(name, "_count")) + int(values.size());
    setNumber(joined(name, "_count"), count);
}

float PlayerProfile::average(std::string_view name) const {
    const int count = number(joined(name, "_count"));
    // Before the first number, and after a reset, the count is 0; the check avoids dividing by it
    // and gives 0.
    return count == 0 ? 0.0f : current_->getFloatValue(joined(name, "_sum"), 0.0f) / float(count);
}

// Both entries have to go back together, or old numbers would weigh on the next average.
void PlayerProfile::resetAverage(std::string_view name) {
    current_->setFloatValue(joined(name, "_sum"), 0.0f);
    setNumber(joined(name, "_count"), 0);
}

void PlayerProfile::addScoreToAverage(float score) {
    addToAverage("average_score", {score});
}
void PlayerProfile::addScoresToAverage(const std::vector<float>& scores) {
    addToAverage("average_score", scores);
}
float PlayerProfile::getAverageScore() const {
    return average("average_score");
}
void PlayerProfile::resetAverageScore() {
    resetAverage("average_score");
}

// Goes only to today's average. Scores that should count in the overall one as well must also be
// passed to `addScoresToAverage`, and the caller resets today's when a new day begins.
void PlayerProfile::addScoresToTodaysAverage(const std::vector<float>& scores) {
    addToAverage("today_average_score", scores);
}
float PlayerProfile::getTodaysAverageScore() const {
    return average("today_average_score");
}
void PlayerProfile::resetTodaysAverageScore() {
    resetAverage("today_average_score");
}

void PlayerProfile::addCoinsToTodaysAverage(const std::vector<float>& coins) {
    addToAverage("today_average_coins", coins);
}
float PlayerProfile::getTodaysAverageCoins() const {
    return average("today_average_coins");
}
void PlayerProfile::resetTodaysAverageCoins() {
    resetAverage("today_average_coins");
}

// --- Shop titles and festivals

std::string PlayerProfile::getShopTitle() const {
    return text("shop_title");
}
void PlayerProfile::setShopTitle(std::string_view title) {
    setText("shop_title", title);
}

std::string PlayerProfile::getCompetitorLanguage() const {
    return text("competitor_language");
}
void PlayerProfile::setCompetitorLanguage(std::string_view code) {
    setText("competitor_language", code);
}
// Each rival has an entry of its own: rival 2 is found under "competitor_shop_title_2".
std::string PlayerProfile::getCompetitorShopTitle(int rival) const {
    return text(joined("competitor_shop_title_", rival));
}
void PlayerProfile::setCompetitorShopTitle(int rival, std::string_view title) {
    setText(joined("competitor_shop_title_", rival), title);
}

int PlayerProfile::getFestivalDay(std::string_view festival) const {
    return number(joined("PIZZA_CHAPTER2_FEST_", festival));
}
void PlayerProfile::setFestivalDay(std::string_view festival, int day) {
    setNumber(joined("PIZZA_CHAPTER2_FEST_", festival), day);
}

// --- Versions, services and prompts

std::string PlayerProfile::getPrevAppVersion() const {
    // "N/A" tells a game that never noted its version from one that did.
    return current_->getStringValue("app_version", "N/A");
}

std::int64_t PlayerProfile::getInstallDate() const {
    return time("install_date");
}

// Overwrites the earlier version, so `getPrevAppVersion` must be asked before. Because the date is
// written along with it, `getInstallDate` tells when this was last called.
void PlayerProfile::writeAppVersion() {
    setText("app_version", getAppVersion());
    setTime("install_date", unixTime());
}

// A separate entry from "app_version": `writeAppVersion` doesn't change it.
std::string PlayerProfile::getCurrentVersion() const {
    return text("game_version");
}
void PlayerProfile::setCurrentVersion(std::string_view version) {
    setText("game_version", version);
}

bool PlayerProfile::getFreshInstall() const {
    // A profile without this entry counts as fresh until someone stores false.
    return flag("fresh_install", true);
}
void PlayerProfile::setFreshInstall(bool fresh) {
    setFlag("fresh_install", fresh);
}

std::string PlayerProfile::getPlayfabID() const {
    return text("playfab_id");
}
void PlayerProfile::setPlayfabID(std::string_view id) {
    setText("playfab_id", id);
}

std::string PlayerProfile::getLastPlayer() const {
    const std::string player = text("last_player");
    return player.empty() ? getGameCenterSyncID() : player;  // all that older games know
}
// Hands the game to a player. The ID, data version, uploads and erased game are dropped only if a
// different owner is known; a game without one keeps them. The owner must be found before the sync
// ID is cleared, because `getLastPlayer` may return that ID.
void PlayerProfile::passTo(std::string_view player) {
    if (const std::string owner = getLastPlayer(); !owner.empty() && owner != player) {
        setPlayfabID("");
        setDataVersion(0);
        forgetUnansweredUploads();
        forgetErasedGame();
    }
    // A game that is linked to another player's account would be ended by the statistics server.
    if (getGameCenterSyncID() != player) setGameCenterSyncID("");
    setText("last_player", player);
}

std::string PlayerProfile::getWaitingCommands() const {
    return text("waiting_commands");
}
// Replaces the whole text, while `noteCarriedOutCommand` adds to its own. To add a waiting
// command, the caller has to pass the old lines too.
void PlayerProfile::setWaitingCommands(std::string_view lines) {
    setText("waiting_commands", lines);
}
void PlayerProfile::noteCarriedOutCommand(std::string_view line) {
    // The line break ends each command, so that the next one starts on a line of its own.
    setText("carried_out_commands", text("carried_out_commands").append(line).append("\n"));
}

std::uint32_t PlayerProfile::getAnalyticsUserID() const {
    return current_->getUIntValue("analytics_id", 0);
}
void PlayerProfile::setAnalyticsUserID(std::uint32_t id) {
    // Written as text because `setNumber` isn't needed for an unsigned number: 4000000000 is
    // stored with its digits as they are and read back as unsigned. An ID of 0 can't be told from
    // a missing one.
    setText("analytics_id", std::to_string(id));
}

bool PlayerProfile::isRateUsDisabled() const {
    return flag("rateus_disabled");
}
void PlayerProfile::setRateUsDisabled(bool disabled) {
    setFlag("rateus_disabled", disabled);
}

std::int64_t PlayerProfile::getRateUsTime() const {
    return time("rateus_appear_time");
}
void PlayerProfile::setRateUsTime(std::int64_t time) {
    setTime("rateus_appear_time", time);
}

std::int64_t PlayerProfile::getRewardedVideoTimer() const {
    return time("rewarded_video_time");
}
void PlayerProfile::setRewardedVideoWatched(std::int64_t time) {
    setTime("rewarded_video_time", time);
}

bool PlayerProfile::isFullscreenEnabled() const {
    // Fullscreen is on unless the player's profile says otherwise.
    return flag("fullscreen_mode", true);
}
void PlayerProfile::setFullscreenEnabled(bool enabled) {
    setFlag("fullscreen_mode", enabled);
}
