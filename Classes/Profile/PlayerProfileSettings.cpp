/*
 * Reads and writes the player's settings, day, money, decoration, toppings, popups and plants as
 * keyed values of a save. No value is held in a member of its own: a getter looks its key up at
 * the time of the call, and the matching setter writes the same key, so a key must change in both
 * or in neither. Money has the strictest rules, since sums are bounded and in-app purchases are
 * added to two storages at once. Of the methods here, only unlockCh1Toppings calls Save itself.
 */
#include "Profile/PlayerProfile.h"

#include <algorithm>

#include "Profile/ProfileKeys.h"

using profile::joined;

namespace {

// Shared by getFunds, setFunds and addFundsIAP. They reach different storage pointers, so one key
// must serve them all, or bought money would land apart from earned money.
constexpr char fundsKey[] = "funds";
// No shop gets that old, but a save may say so: the game still adds days to it.
constexpr int lastDay = 100000;

}  // namespace

// --- First run and settings

bool PlayerProfile::getTutorialCompleted() const {
    return flag("tutorial_completed");
}
void PlayerProfile::setTutorialCompleted(bool completed) {
    setFlag("tutorial_completed", completed);
}

bool PlayerProfile::getIntroSceneCompleted() const {
    return flag("intro_completed");
}
void PlayerProfile::setIntroSceneCompleted(bool completed) {
    setFlag("intro_completed", completed);
}

std::string PlayerProfile::getLanguage() const {
    return text("current_language");
}
void PlayerProfile::setLanguage(std::string_view code) {
    setText("current_language", code);
}

std::uint32_t PlayerProfile::getDataVersion() const {
    return current_->getUIntValue("data_version", 0);
}
// Stored as decimal text, so 7 becomes "7", and read back with getUIntValue. The text form has
// room for the whole unsigned range.
void PlayerProfile::setDataVersion(std::uint32_t version) {
    setText("data_version", std::to_string(version));
}

int PlayerProfile::getPlayerAge() const {
    return number("player_age");
}
void PlayerProfile::setPlayerAge(int age) {
    setNumber("player_age", age);
}

bool PlayerProfile::getPlayerAgePending() const {
    return flag("player_age_pending");
}
void PlayerProfile::setPlayerAgePending(bool pending) {
    setFlag("player_age_pending", pending);
}

bool PlayerProfile::getSFXEnabled() const {
    // The second argument is the answer for a save without this key, so a new player starts with
    // sound on. Music and notifications work the same way.
    return flag("sfx_enabled", true);
}
void PlayerProfile::setSFXEnabled(bool enabled) {
    setFlag("sfx_enabled", enabled);
}

bool PlayerProfile::getMusicEnabled() const {
    return flag("music_enabled", true);
}
void PlayerProfile::setMusicEnabled(bool enabled) {
    setFlag("music_enabled", enabled);
}

bool PlayerProfile::getNotifyEnabled() const {
    return flag("notify_enabled", true);
}
void PlayerProfile::setNotifyEnabled(bool enabled) {
    setFlag("notify_enabled", enabled);
}

bool PlayerProfile::isShopRewardedVideoDisabled() const {
    return flag("shop_rewarded_video_disable");
}
// Despite the name this works both ways: passing false stores false and brings the video offer
// back.
void PlayerProfile::disableShopRewardedVideo(bool disabled) {
    setFlag("shop_rewarded_video_disable", disabled);
}

// --- Day and money

int PlayerProfile::getCurrentDay() const {
    // The limits are applied on reading, because setCurrentDay stores what it is given. A saved -5
    // reads as 0 and a saved 250000 as 100000, while the save itself keeps the odd number.
    return std::clamp(number("day"), 0, lastDay);
}
void PlayerProfile::setCurrentDay(int day) {
    setNumber("day", day);
}

int PlayerProfile::getFunds() const {
    return current_->getLongValue(fundsKey, 0);
}

// Takes 64 bits so that a sum that has outgrown an int arrives whole and is brought into range by
// bounded, instead of wrapping round to a wrong balance.
void PlayerProfile::setFunds(std::int64_t cents) {
    current_->setLongValue(fundsKey, bounded(cents));
}

// The addition is done in 64 bits, and the amount is bounded before it, so the sum itself can't
// overflow; setFunds then bounds the result. A negative amount takes money away: 500 and -200
// leave 300.
void PlayerProfile::addFunds(std::int64_t cents) {
    setFunds(std::int64_t(getFunds()) + bounded(cents));
}

// Goes past setFunds and current_ and adds to the shadow and general storages directly. The same
// amount is also added to "granted_funds", which spending through setFunds leaves alone. With
// funds at 500 and nothing granted yet, adding 300 gives 800 and 300.
void PlayerProfile::addFundsIAP(std::int64_t cents) {
    addThrough(fundsKey, cents);
    addThrough("granted_funds", cents);
}
// Each storage adds to its own old value, so two storages that differ stay different: 100 and 40
// become 150 and 90 after adding 50. A storage that doesn't exist is passed over. The bounds are
// applied to the amount and again to the sum, as in addFunds.
void PlayerProfile::addThrough(const char* key, std::int64_t amount) {
    for (Storage* storage : {shadow_.get(), general_.get()})
        if (storage) storage->setLongValue(key, bounded(std::int64_t(storage->getLongValue(key, 0)) + bounded(amount)));
}

int PlayerProfile::getCoins() const {
    return current_->getLongValue("coins", 0);
}
void PlayerProfile::setCoins(std::int64_t coins) {
    current_->setLongValue("coins", bounded(coins));
}

// Follows the same steps as addFunds: a bounded amount, a 64-bit sum, and the final limit in
// setCoins.
void PlayerProfile::addCoins(std::int64_t coins) {
    setCoins(std::int64_t(getCoins()) + bounded(coins));
}

int PlayerProfile::getOverallRating() const {
    return number("overall_rating");
}
void PlayerProfile::setOverallRating(int rating) {
    setNumber("overall_rating", rating);
}

// --- Decoration

int PlayerProfile::getCurrentWallID() const {
    return number("current_wall");
}
void PlayerProfile::setCurrentWallID(int id) {
    setNumber("current_wall", id);
}

int PlayerProfile::getCurrentFloorID() const {
    return number("current_floor");
}
void PlayerProfile::setCurrentFloorID(int id) {
    setNumber("current_floor", id);
}

int PlayerProfile::getCurrentPizzaboxID() const {
    return number("current_pizzabox");
}
void PlayerProfile::setCurrentPizzaboxID(int id) {
    setNumber("current_pizzabox", id);
}

bool PlayerProfile::isDecorItemUnlocked(int id) const {
    return flag(joined("PIZZA_UNLOCKED_DECOR_", id));
}
// General mode writes the flag a second time, straight to general_, so that storage must exist
// when this mode is asked for. Other modes stop after setFlag.
void PlayerProfile::unlockDecorItem(int id, StoreMode mode) {
    setFlag(joined("PIZZA_UNLOCKED_DECOR_", id), true);
    if (mode == StoreMode::general) general_->setBoolValue(joined("PIZZA_UNLOCKED_DECOR_", id), true);
}
// Has no mode and no write of its own to general_, unlike unlockDecorItem. It also leaves the
// item's activated flag as it was.
void PlayerProfile::lockDecorItem(int id) {
    setFlag(joined("PIZZA_UNLOCKED_DECOR_", id), false);
}

bool PlayerProfile::isDecorItemActivated(int id) const {
    return flag(joined("PIZZA_ACTIVATED_DECOR_", id));
}
// Doesn't check that the item is unlocked; unlocked and activated are two separate flags, and the
// caller decides on their order.
void PlayerProfile::activateDecorItem(int id, StoreMode mode) {
    setFlag(joined("PIZZA_ACTIVATED_DECOR_", id), true);
    if (mode == StoreMode::general) general_->setBoolValue(joined("PIZZA_ACTIVATED_DECOR_", id), true);
}
void PlayerProfile::deactivateDecorItem(int id) {
    setFlag(joined("PIZZA_ACTIVATED_DECOR_", id), false);
}

// --- Upgrades and toppings, by the names that the catalogues give them

bool PlayerProfile::getUpgradeUnlocked(std::string_view name) const {
    return flag(joined("PIZZA_UPGRADE_", name));
}
void PlayerProfile::setUpgradeUnlocked(std::string_view name, bool unlocked) {
    setFlag(joined("PIZZA_UPGRADE_", name), unlocked);
}

bool PlayerProfile::getToppingUnlocked(std::string_view name) const {
    return flag(joined("PIZZA_TOPPING_", name));
}
void PlayerProfile::setToppingUnlocked(std::string_view name, bool unlocked) {
    setFlag(joined("PIZZA_TOPPING_", name), unlocked);
}

// The amount is apart from the unlocked flag, so a locked topping can have one. A topping's name
// must not begin with "AMOUNT_" or "CAN_UNLOCK_", or its unlocked key would be the same as another
// topping's key here.
int PlayerProfile::getToppingAmount(std::string_view name) const {
    return number(joined("PIZZA_TOPPING_AMOUNT_", name));
}
void PlayerProfile::setToppingAmount(std::string_view name, int amount) {
    setNumber(joined("PIZZA_TOPPING_AMOUNT_", name), amount);
}

bool PlayerProfile::getToppingCanUnlock(std::string_view name) const {
    return flag(joined("PIZZA_TOPPING_CAN_UNLOCK_", name));
}
// Records an offer, not the unlock itself: setToppingUnlocked has to be called for that.
void PlayerProfile::setToppingCanUnlock(std::string_view name, bool offered) {
    setFlag(joined("PIZZA_TOPPING_CAN_UNLOCK_", name), offered);
}

void PlayerProfile::unlockCh1Toppings() {
    // Without starting content nothing is unlocked, but the save still follows. Save comes last so
    // that it includes the new toppings.
    if (startingContent_) startingContent_->unlockChapter1Toppings();
    Save(true);
}

// --- Seasonal popups

bool PlayerProfile::isValentinePopupEnabled() const {
    // The flag records that the popup was seen, so the answer is its opposite: enabled until
    // disableValentinePopup(true), and enabled again after a call with false.
    return !flag("valentine_popup");
}
void PlayerProfile::disableValentinePopup(bool seen) {
    setFlag("valentine_popup", seen);
}

// Returns the opposite of the stored flag: true before the setter has stored true, and false
// afterwards. The start popup below reads its flag the same way, so callers must go by this
// meaning.
bool PlayerProfile::getHasSeenChristmasEventPreviewPopup() const {
    return !flag("has_seen_xmas_19_event_preview_popup");
}
void PlayerProfile::setHasSeenChristmasEventPreviewPopup(bool seen) {
    setFlag("has_seen_xmas_19_event_preview_popup", seen);
}

bool PlayerProfile::getHasSeenChristmasEventStartPopup() const {
    return !flag("has_seen_xmas_19_event_start_popup");
}
void PlayerProfile::setHasSeenChristmasEventStartPopup(bool seen) {
    setFlag("has_seen_xmas_19_event_start_popup", seen);
}

int PlayerProfile::getLastXmasGiftDay() const {
    return number("xmas_19_lastgiftday");
}
// A negative day is stored as 0, so the getter doesn't hand back negative days written through
// here.
void PlayerProfile::setLastXmasGiftDay(int day) {
    setNumber("xmas_19_lastgiftday", std::max(day, 0));
}

bool PlayerProfile::getXmasForceFail() const {
    return flag("xmas_19_forcefail");
}
void PlayerProfile::setXmasForceFail(bool fail) {
    setFlag("xmas_19_forcefail", fail);
}

// --- The plant on the counter

bool PlayerProfile::getPlantHasReceived(std::string_view plant) const {
    // The plant's name is part of the key, so plants don't share any of the values in this
    // section.
    return flag(joined("PIZZA_PLANT_HAS_RECEIVED_", plant));
}
void PlayerProfile::setPlantHasReceived(std::string_view plant, bool received) {
    setFlag(joined("PIZZA_PLANT_HAS_RECEIVED_", plant), received);
}

int PlayerProfile::getPlantState(std::string_view plant) const {
    return number(joined("PIZZA_PLANT_STATE_", plant));
}
void PlayerProfile::setPlantState(std::string_view plant, int state) {
    setNumber(joined("PIZZA_PLANT_STATE_", plant), state);
}

bool PlayerProfile::getPlantWithered(std::string_view plant) const {
    return flag(joined("PIZZA_PLANT_WITHERED_", plant));
}
// Changes this one flag; the plant's state, watering day and harvest count stay until their own
// setters are called.
void PlayerProfile::setPlantWithered(std::string_view plant, bool withered) {
    setFlag(joined("PIZZA_PLANT_WITHERED_", plant), withered);
}

int PlayerProfile::getPlantLastWateredDay(std::string_view plant) const {
    return number(joined("PIZZA_PLANT_LAST_WATERED_DAY_", plant));
}
void PlayerProfile::setPlantLastWateredDay(std::string_view plant, int day) {
    setNumber(joined("PIZZA_PLANT_LAST_WATERED_DAY_", plant), day);
}

bool PlayerProfile::getPlantHasBeenTaken(std::string_view plant) const {
    return flag(joined("PIZZA_PLANT_HAS_BEEN_TAKEN_", plant));
}
void PlayerProfile::setPlantHasBeenTaken(std::string_view plant, bool taken) {
    setFlag(joined("PIZZA_PLANT_HAS_BEEN_TAKEN_", plant), taken);
}

bool PlayerProfile::getPlantHasSeenTutorial(std::string_view plant) const {
    return flag(joined("PIZZA_PLANT_HAS_SEEN_TUTORIAL_", plant));
}
void PlayerProfile::setPlantHasSeenTutorial(std::string_view plant, bool seen) {
    setFlag(joined("PIZZA_PLANT_HAS_SEEN_TUTORIAL_", plant), seen);
}

int PlayerProfile::getPlantHarvestCount(std::string_view plant) const {
    return number(joined("PIZZA_PLANT_HARVEST_COUNT_", plant));
}
// Stores a total and doesn't add to it: to count one more harvest, pass the old count plus one.
void PlayerProfile::setPlantHarvestCount(std::string_view plant, int harvests) {
    setNumber(joined("PIZZA_PLANT_HARVEST_COUNT_", plant), harvests);
}

int PlayerProfile::getPlantManRejectCount(std::string_view plant) const {
    return number(joined("PIZZA_PLANT_MAN_REJECT_COUNT_", plant));
}
// The count and the day of a refusal have separate keys, so a caller that records a refusal has to
// set both.
void PlayerProfile::setPlantManRejectCount(std::string_view plant, int refusals) {
    setNumber(joined("PIZZA_PLANT_MAN_REJECT_COUNT_", plant), refusals);
}

int PlayerProfile::getPlantManRejectDay(std::string_view plant) const {
    return number(joined("PIZZA_PLANT_MAN_REJECT_DAY_", plant));
}
void PlayerProfile::setPlantManRejectDay(std::string_view plant, int day) {
    setNumber(joined("PIZZA_PLANT_MAN_REJECT_DAY_", plant), day);
}
