/*
 * Keeps the story side of the save, from daily quests, chapter 3 and the castle to achievements,
 * recipes, visit times, privacy choices, purchases and jokes. Most methods come in pairs over one
 * key, and a slot, id or name joined into the key gives each its own value. Some do more: quest
 * types are saved by name, purchases and jokes are packed into one string each, a new chapter 3
 * progress also records the one before it, and the test group is drawn on first request. Values
 * that belong together are mostly set one by one, so callers must keep them in step.
 */
#include "Profile/PlayerProfile.h"

#include <algorithm>
#include <charconv>

#include "Engine/Input/Events.h"
#include "Engine/System/Random.h"
#include "Profile/ProfileKeys.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"

using profile::joined;

namespace {

// Place 1 is the top, so a larger number is worse. Both the ranking and the last checked ranking
// fall back to this place, so they agree in a save that has neither.
constexpr int lastPlace = 30;
// What a save without a ticket count reads as. It isn't written back, and a saved 0 stays 0.
constexpr int firstTickets = 3;
// One string holds all the purchases, each as a letter, a number and a semicolon: "D12;U7;" is
// decor item 12 and then upgrade 7.
constexpr char purchasesKey[] = "RECENTLY_PURCHASED_ITEMS";
// Shared by the plain setter, which writes to current_, and by addHalloweenCoinsIAP, which goes
// through addThrough.
constexpr char castleCoinsKey[] = "halloween_coins";
// Every joke has a comma on both sides, as in ",j3,j7,", and neighbours share one. A joke's name
// must therefore contain no comma.
constexpr char jokesKey[] = "told_jokes";     // the latest at the end
constexpr std::size_t lettersOfJokes = 1500;  // of a week and more

// How achievements are saved.
enum AchievementState { locked, unlockedOnly, completedAndCollected };

// In the order of `QuestType`.
constexpr std::string_view questNames[] = {"NONE",     "ANY_PIZZA", "EARN_TIP", "OVEN_BOOSTER", "PIZZA_BOX_SNOW_FLAKE",
                                           "OPEN_DAYS"};

// The name is saved instead of the number, so saves still hold when the enum and the table are
// reordered together. A value outside the table gives "NONE"; a negative one turns into a huge
// index and ends there too.
std::string_view questName(QuestType type) {
    const auto index = std::size_t(type);
    return index < std::size(questNames) ? questNames[index] : questNames[0];
}

// The place in the table is the value of the enum, so the types must count up from 0 without gaps:
// "OVEN_BOOSTER" is at 3 and gives QuestType(3). A name that isn't in the table, such as one from
// a damaged save, gives NONE.
QuestType questType(std::string_view name) {
    const auto found = std::find(std::begin(questNames), std::end(questNames), name);
    return found == std::end(questNames) ? QuestType::NONE : QuestType(found - std::begin(questNames));
}

}  // namespace

// --- Daily quest

QuestType PlayerProfile::getQuestType(int slot) const {
    return questType(text(joined("daily_quest_type_", slot)));
}
// Replaces the type alone. The previous type, the amounts and the accepted flag of the slot keep
// their old values until they are set.
void PlayerProfile::setQuestType(int slot, QuestType type) {
    setText(joined("daily_quest_type_", slot), questName(type));
}

QuestType PlayerProfile::getQuestPreviousType(int slot) const {
    return questType(text(joined("daily_quest_previous_type_", slot)));
}
// Not filled in by setQuestType, so a caller that wants the old type remembered must store it here
// before replacing it.
void PlayerProfile::setQuestPreviousType(int slot, QuestType type) {
    setText(joined("daily_quest_previous_type_", slot), questName(type));
}

bool PlayerProfile::getQuestAccepted(int slot) const {
    return flag(joined("daily_quest_accepted_", slot));
}
void PlayerProfile::setQuestAccepted(int slot, bool accepted) {
    setFlag(joined("daily_quest_accepted_", slot), accepted);
}

int PlayerProfile::getQuestCurrentAmount(int slot) const {
    return number(joined("daily_quest_current_amount_", slot));
}
// Isn't compared with the total, so the current amount can go past it; callers that show or test
// progress must allow for that.
void PlayerProfile::setQuestCurrentAmount(int slot, int amount) {
    setNumber(joined("daily_quest_current_amount_", slot), amount);
}

int PlayerProfile::getQuestTotalAmount(int slot) const {
    return number(joined("daily_quest_total_amount_", slot));
}
void PlayerProfile::setQuestTotalAmount(int slot, int amount) {
    setNumber(joined("daily_quest_total_amount_", slot), amount);
}

std::int64_t PlayerProfile::getQuestFinishDate(int slot) const {
    return time(joined("daily_quest_finish_date_", slot));
}
void PlayerProfile::setQuestFinishDate(int slot, std::int64_t time) {
    setTime(joined("daily_quest_finish_date_", slot), time);
}

// --- Collection of special characters

bool PlayerProfile::isCharacterUnlocked(std::string_view name) const {
    // Saved as a number, not a flag, and any value but 0 counts as unlocked. The setter writes 1
    // or 0.
    return number(joined("special_character_unlocked_", name)) != 0;
}
void PlayerProfile::setCharacterUnlocked(std::string_view name, bool unlocked) {
    setNumber(joined("special_character_unlocked_", name), unlocked);
    // The value is stored before the event goes out, so a listener that asks isCharacterUnlocked
    // already gets true. The event is sent on every call with true, even for a character that was
    // unlocked before; locking sends none.
    if (unlocked) engine::events.send(gameEvents::characterUnlocked, std::string(name));
}

std::string PlayerProfile::getCollectibleNewMark() const {
    return text("special_character_mark");
}
// There is one mark for all characters, so a second name replaces the first.
void PlayerProfile::setCollectibleNewMark(std::string_view name) {
    setText("special_character_mark", name);
}

// Goes through the setter, so that the key for writing stays in one place.
void PlayerProfile::resetCollectibleNewMark() {
    setCollectibleNewMark("");
}

// --- The second hobo's investments

bool PlayerProfile::getHobo2InvestStoryStarted() const {
    return flag("hobo_2_invest_story_started");
}
void PlayerProfile::setHobo2InvestStoryStarted(bool started) {
    setFlag("hobo_2_invest_story_started", started);
}

bool PlayerProfile::getHobo2DataCollected() const {
    return flag("hobo_2_data_collected");
}
void PlayerProfile::setHobo2DataCollected(bool collected) {
    setFlag("hobo_2_data_collected", collected);
}

bool PlayerProfile::getHobo2RizuzuvodaInvested() const {
    return flag("hobo_2_rizuzuvoda_invested");
}
void PlayerProfile::setHobo2RizuzuvodaInvested(bool invested) {
    setFlag("hobo_2_rizuzuvoda_invested", invested);
}

// Belongs with getHobo2RizuzuvodaInvested, as the key shows. Neither flag changes the other, so
// this one can be true without the investment being recorded.
bool PlayerProfile::getHobo2PIHalfReturned() const {
    return flag("hobo_2_rizuzuvoda_invest_half_returned");
}
void PlayerProfile::setHobo2PIHalfReturned(bool returned) {
    setFlag("hobo_2_rizuzuvoda_invest_half_returned", returned);
}

bool PlayerProfile::getHobo2DoRereInvested() const {
    return flag("hobo_2_dorere_invested");
}
void PlayerProfile::setHobo2DoRereInvested(bool invested) {
    setFlag("hobo_2_dorere_invested", invested);
}

// --- Story events, by their ids

bool PlayerProfile::getStoryAppUnlocked() const {
    return flag("story_app_unlocked");
}
void PlayerProfile::setStoryAppUnlocked(bool unlocked) {
    setFlag("story_app_unlocked", unlocked);
}

int PlayerProfile::getEventProgress(std::string_view event) const {
    // In this section the event's id comes first in the key: "party" would give
    // "party_event_progress". Without a saved value the answer is 0, the same as for a progress
    // saved as 0.
    return current_->getIntValue(joined(event, "_event_progress"), 0);
}
void PlayerProfile::setEventProgress(std::string_view event, int progress) {
    current_->setIntValue(joined(event, "_event_progress"), progress);
}

// A result of 0 may mean that no end day was saved, so check for that before comparing it with the
// current day.
int PlayerProfile::getEventEndDay(std::string_view event) const {
    return current_->getIntValue(joined(event, "_endday"), 0);
}
void PlayerProfile::setEventEndDay(std::string_view event, int day) {
    current_->setIntValue(joined(event, "_endday"), day);
}

bool PlayerProfile::getEventStarted(std::string_view event) const {
    return flag(joined(event, "_started"));
}
// Sets the flag alone; progress, end day, fails and state from an earlier run of the same event
// remain.
void PlayerProfile::setEventStarted(std::string_view event, bool started) {
    setFlag(joined(event, "_started"), started);
}

int PlayerProfile::getEventFailCounter(std::string_view event) const {
    return current_->getIntValue(joined(event, "_fails"), 0);
}
void PlayerProfile::setEventFailCounter(std::string_view event, int fails) {
    current_->setIntValue(joined(event, "_fails"), fails);
}

int PlayerProfile::getEventState(std::string_view event) const {
    return current_->getIntValue(joined(event, "_state"), 0);
}
void PlayerProfile::setEventState(std::string_view event, int state) {
    current_->setIntValue(joined(event, "_state"), state);
}

// --- Chapter 3

int PlayerProfile::getChapter3StartedDay() const {
    return number("chapter_3_started_day");
}
void PlayerProfile::setChapter3StartedDay(int day) {
    setNumber("chapter_3_started_day", day);
}

Chapter3Progress PlayerProfile::getChapter3Progress() const {
    // Returned without a cast, so Chapter3Progress must be a type that accepts a plain int, unlike
    // QuestType with its conversion functions.
    return number("chapter_3_progress");
}
// The old progress has to be copied first, since the next line overwrites it. Going from 4 to 5
// leaves 4 as the previous one; setting 5 once more makes both 5, so a repeated call loses the 4.
void PlayerProfile::setChapter3Progress(Chapter3Progress progress) {
    setChapter3PrevProgress(getChapter3Progress());
    setNumber("chapter_3_progress", progress);
}

Chapter3Progress PlayerProfile::getChapter3PrevProgress() const {
    return number("chapter_3_prev_progress");
}
// Mainly serves setChapter3Progress. A value set here by hand lasts until the next change of
// progress.
void PlayerProfile::setChapter3PrevProgress(Chapter3Progress progress) {
    setNumber("chapter_3_prev_progress", progress);
}

int PlayerProfile::getChapter3Ranking() const {
    // Older games could climb past the first place.
    return std::max(number("chapter_3_ranking", lastPlace), 1);
}
// Limited at the top only: 0 or -2 is stored as 1, while 45 is stored as 45, beyond the place that
// a new save starts from.
void PlayerProfile::setChapter3Ranking(int place) {
    setNumber("chapter_3_ranking", std::max(place, 1));
}

// Returned as saved, without the limit that getChapter3Ranking applies, and not moved by
// setChapter3Ranking. The difference between the two thus remains until the caller stores the new
// place here.
int PlayerProfile::getChapter3PlayerLastCheckedRanking() const {
    return number("chapter_3_player_last_checked_ranking", lastPlace);
}
void PlayerProfile::setChapter3PlayerLastCheckedRanking(int place) {
    setNumber("chapter_3_player_last_checked_ranking", place);
}

int PlayerProfile::getChapter3GoodShrimpPizzas() const {
    return number("chapter_3_good_shrimp_pizzas");
}
void PlayerProfile::setChapter3GoodShrimpPizzas(int pizzas) {
    setNumber("chapter_3_good_shrimp_pizzas", pizzas);
}

bool PlayerProfile::getChapter3FitnessGuyFailedFlag() const {
    // Falls back to true, unlike the other flags of this chapter: he counts as failed until false
    // has been stored.
    return flag("chapter_3_fitness_guy_failed", true);
}
void PlayerProfile::setChapter3FitnessGuyFailedFlag(bool failed) {
    setFlag("chapter_3_fitness_guy_failed", failed);
}

bool PlayerProfile::getChapter3CookOffTie() const {
    return flag("chapter_3_cook_off_tie");
}
void PlayerProfile::setChapter3CookOffTie(bool tie) {
    setFlag("chapter_3_cook_off_tie", tie);
}

// The count, the total score and the win are saved under "chapter_3_pizza_derovoz_", which differs
// from the name in the methods. Search for that text when tracing a save, and keep it, or existing
// values are no longer found.
int PlayerProfile::getChapter3ZovirArezizeJudgeCount() const {
    return number("chapter_3_pizza_derovoz_judge_count");
}
void PlayerProfile::setChapter3ZovirArezizeJudgeCount(int judges) {
    setNumber("chapter_3_pizza_derovoz_judge_count", judges);
}

float PlayerProfile::getChapter3ZovirArezizeTotalScore() const {
    return current_->getFloatValue("chapter_3_pizza_derovoz_total_score", 0.0f);
}
// Replaces the total, so a caller that adds a judge's score must read the old total first. The
// judge count isn't raised along with it.
void PlayerProfile::setChapter3ZovirArezizeTotalScore(float score) {
    current_->setFloatValue("chapter_3_pizza_derovoz_total_score", score);
}

bool PlayerProfile::getChapter3ZovirArezizeWin() const {
    return flag("chapter_3_pizza_derovoz_win");
}
void PlayerProfile::setChapter3ZovirArezizeWin(bool won) {
    setFlag("chapter_3_pizza_derovoz_win", won);
}

// Refusing and using the vial are two flags, so both can be false while nothing has been decided,
// and setting one doesn't clear the other.
bool PlayerProfile::getChapter3RefusedVialUse() const {
    return flag("chapter_3_refused_vial_use");
}
void PlayerProfile::setChapter3RefusedVialUse(bool refused) {
    setFlag("chapter_3_refused_vial_use", refused);
}

bool PlayerProfile::getChapter3VialUse() const {
    return flag("chapter_3_vial_use");
}
void PlayerProfile::setChapter3VialUse(bool used) {
    setFlag("chapter_3_vial_use", used);
}

// The 6 is part of the saved key. Under a key with another ending, existing saves would have no
// value and the check would count as not done.
bool PlayerProfile::getChapter3AchievementsUpdateCheck() const {
    return flag("chapter_3_achievements_update_check_6");
}
void PlayerProfile::setChapter3AchievementsUpdateCheck(bool done) {
    setFlag("chapter_3_achievements_update_check_6", done);
}

// --- Castle

bool PlayerProfile::getDraculaCastleInvited() const {
    return flag("dracula_invitation");
}
void PlayerProfile::setDraculaCastleInvited(bool invited) {
    setFlag("dracula_invitation", invited);
}

bool PlayerProfile::getDraculaCastleJustAcceptedInvitation() const {
    return flag("dracula_castle_just_accepted_invitation");
}
// Separate from the invitation flag; it has to be cleared with false once the acceptance is no
// longer new.
void PlayerProfile::setDraculaCastleJustAcceptedInvitation(bool accepted) {
    setFlag("dracula_castle_just_accepted_invitation", accepted);
}

bool PlayerProfile::getDraculaTutorialCompleted() const {
    return flag("dracula_tutorial_end");
}
void PlayerProfile::setDraculaTutorialCompleted(bool completed) {
    setFlag("dracula_tutorial_end", completed);
}

int PlayerProfile::getDraculaCastleTickets() const {
    return current_->getIntValue("dracula_tickets", firstTickets);
}
// Stored as decimal text and read back with getIntValue. There is no limit here, so the caller
// must keep the count from going below 0.
void PlayerProfile::setDraculaCastleTickets(int tickets) {
    setText("dracula_tickets", std::to_string(tickets));
}

std::int64_t PlayerProfile::getDraculaCastleTicketCoolDownStartedTime() const {
    return time("dracula_ticket_cool_down_started_time");
}
// Spending tickets doesn't start the cool-down; the caller stores its start here.
void PlayerProfile::setDraculaCastleTicketCoolDownStartedTime(std::int64_t time) {
    setTime("dracula_ticket_cool_down_started_time", time);
}

bool PlayerProfile::getDraculaCastleCompleted() const {
    return flag("dracula_castle_completed");
}
void PlayerProfile::setDraculaCastleCompleted(bool completed) {
    setFlag("dracula_castle_completed", completed);
}

std::int64_t PlayerProfile::getDraculaCastleCompletedTime() const {
    return time("dracula_castle_completed_time");
}
// The time and the completed flag are saved apart, so finishing the castle takes a call to each
// setter.
void PlayerProfile::setDraculaCastleCompletedTime(std::int64_t time) {
    setTime("dracula_castle_completed_time", time);
}

int PlayerProfile::getHalloweenCoins() const {
    return current_->getLongValue(castleCoinsKey, 0);
}
void PlayerProfile::setHalloweenCoins(std::int64_t coins) {
    current_->setLongValue(castleCoinsKey, bounded(coins));
}

// Bounds the amount, adds in 64 bits and leaves the final limit to setHalloweenCoins, so neither
// step can overflow.
void PlayerProfile::addHalloweenCoins(std::int64_t coins) {
    setHalloweenCoins(std::int64_t(getHalloweenCoins()) + bounded(coins));
}
// Adds to the shadow and general storages, each on top of its own balance. Unlike addFundsIAP it
// keeps no second total of what was granted.
void PlayerProfile::addHalloweenCoinsIAP(std::int64_t coins) {
    addThrough(castleCoinsKey, coins);
}

// --- Achievements and leaderboards

bool PlayerProfile::isAchievementUnlocked(std::uint32_t id) const {
    // One number holds the whole state: 0 is locked, 1 unlocked and 2 completed and collected.
    // Both 1 and 2 count as unlocked here, so completed achievements are included.
    return number(joined("ach_cmp_", id)) != locked;
}
bool PlayerProfile::isAchievementCompleted(std::uint32_t id) const {
    return number(joined("ach_cmp_", id)) == completedAndCollected;
}
// Overwrites the whole state. On an achievement that is already at 2, true puts it back to 1 and
// it no longer counts as completed, so ask isAchievementCompleted first.
void PlayerProfile::setAchievementUnlocked(std::uint32_t id, bool unlocked) {
    setNumber(joined("ach_cmp_", id), unlocked ? unlockedOnly : locked);
}
// False goes all the way back to locked, not to unlocked: a state of 1 or 2 becomes 0.
void PlayerProfile::setAchievementCompleted(std::uint32_t id, bool completed) {
    setNumber(joined("ach_cmp_", id), completed ? completedAndCollected : locked);
}

std::uint32_t PlayerProfile::getAchievementVariable(std::string_view name) const {
    return current_->getUIntValue(joined("var_", name), 0);
}
void PlayerProfile::setAchievementVariable(std::string_view name, std::uint32_t value) {
    current_->setUIntValue(joined("var_", name), value);
}

bool PlayerProfile::getOutOfSyncAchievements() const {
    return flag("out_of_sync_achievements");
}
void PlayerProfile::setOutOfSyncAchievements(bool outOfSync) {
    setFlag("out_of_sync_achievements", outOfSync);
}

std::uint32_t PlayerProfile::getScoreTable(std::string_view leaderboard) const {
    return current_->getUIntValue(joined("score_table_", leaderboard), 0);
}
// Stores the score without comparing it, so a lower one replaces a higher one. Keeping the best is
// up to the caller.
void PlayerProfile::setScoreTable(std::string_view leaderboard, std::uint32_t score) {
    current_->setUIntValue(joined("score_table_", leaderboard), score);
}

std::string PlayerProfile::getGameCenterPlatform() const {
    return text("game_center_platform");
}
void PlayerProfile::setGameCenterPlatform(std::string_view platform) {
    setText("game_center_platform", platform);
}

std::string PlayerProfile::getGameCenterSyncID() const {
    return text("game_center_sync_id");
}
void PlayerProfile::setGameCenterSyncID(std::string_view id) {
    setText("game_center_sync_id", id);
}

// --- Recipes

bool PlayerProfile::isRecipeUnlocked(std::string_view recipe) const {
    // The saved number has three meanings: 0 is locked, 1 is unlocked and still new, and any other
    // value is unlocked and no longer new.
    return number(joined("recipe_opened_", recipe)) != 0;
}
bool PlayerProfile::isRecipeNew(std::string_view recipe) const {
    return number(joined("recipe_opened_", recipe)) == 1;
}
// Takes the state itself, not a yes or no: 1 opens the recipe as new, 2 keeps it open without the
// new mark, and 0 locks it again.
void PlayerProfile::setRecipeUnlocked(std::string_view recipe, int state) {
    setNumber(joined("recipe_opened_", recipe), state);
}

bool PlayerProfile::getHasNewRecipe() const {
    return flag("recipe_has_new");
}
// A mark for the recipes as a whole, which setRecipeUnlocked neither sets nor clears.
void PlayerProfile::setHasNewRecipe(bool hasNew) {
    setFlag("recipe_has_new", hasNew);
}

int PlayerProfile::getLastToppingUnlocked() const {
    return current_->getIntValue("last_topping_bought", 0);
}
void PlayerProfile::setLastToppingUnlocked(int topping) {
    current_->setIntValue("last_topping_bought", topping);
}

int PlayerProfile::getLastToppingUnlockedDay() const {
    return current_->getIntValue("last_topping_bought_day", 0);
}
// The topping and its day are separate values; set both on a purchase, or the day will belong to
// an earlier topping.
void PlayerProfile::setLastToppingUnlockedDay(int day) {
    current_->setIntValue("last_topping_bought_day", day);
}

// --- Lessons, deliveries, tablet and the shop's looks

bool PlayerProfile::getHasSeenComboTutorial() const {
    return flag("has_seen_combo_tutorial");
}
void PlayerProfile::setHasSeenComboTutorial(bool seen) {
    setFlag("has_seen_combo_tutorial", seen);
}

bool PlayerProfile::getDoRereHasSeenTutorial() const {
    return flag("dorere_has_seen_tutorial");
}
void PlayerProfile::setDoRereHasSeenTutorial(bool seen) {
    setFlag("dorere_has_seen_tutorial", seen);
}

bool PlayerProfile::isDorereUnlocked() const {
    return flag("dorere_unlocked");
}
void PlayerProfile::unlockDorere() {
    setFlag("dorere_unlocked", true);
}

bool PlayerProfile::getExteriorChanged() const {
    return flag("exterior_changed");
}
void PlayerProfile::setExteriorChanged(bool changed) {
    setFlag("exterior_changed", changed);
}

bool PlayerProfile::getCutterLeftMode() const {
    return flag("cutter_lefthand");
}
void PlayerProfile::setCutterLeftMode(bool left) {
    setFlag("cutter_lefthand", left);
}

// With the slash the name can go straight in front of a file name: "red" becomes "red/". An empty
// name gets none, since a lone "/" would turn a relative path into one from the root.
std::string PlayerProfile::getCurrentZavidCase(bool withSlash) const {
    std::string name = text("current_zavid_case");
    if (withSlash && !name.empty()) name += '/';
    return name;
}
void PlayerProfile::setCurrentZavidCase(std::string_view name) {
    setText("current_zavid_case", name);
}

// The answer is -1 when no word has been saved, so test for that before using it as an index.
int PlayerProfile::getShopTitleName() const {
    return current_->getByteValue("title_shop_name", -1);
}
// Saved in one signed byte, so the word must lie between 0 and 127. A 200 would come back as -56,
// and -1 reads the same as no word at all.
void PlayerProfile::setShopTitleName(int word) {
    current_->setByteValue("title_shop_name", std::int8_t(word));
}

int PlayerProfile::getShopTitleKind() const {
    return current_->getByteValue("title_shop_kind", -1);
}
// Has the same one-byte range as the name, and is saved apart from it, so a title can have one
// word without the other.
void PlayerProfile::setShopTitleKind(int word) {
    current_->setByteValue("title_shop_kind", std::int8_t(word));
}

int PlayerProfile::getDifficulty() const {
    return number("difficulty");
}
void PlayerProfile::setDifficulty(int level) {
    setNumber("difficulty", level);
}

bool PlayerProfile::getHasMigratedAutoBuddies() const {
    return flag("migrate_auto_buddies_to_subscription");
}
void PlayerProfile::setHasMigratedAutoBuddies(bool migrated) {
    setFlag("migrate_auto_buddies_to_subscription", migrated);
}

// --- Visits and rewards

int PlayerProfile::getLastRVWatchedDay() const {
    return number("last_rv_watched_day");
}
void PlayerProfile::setLastRVWatchedDay(int day) {
    setNumber("last_rv_watched_day", day);
}

int PlayerProfile::getLastPaidNewsDay() const {
    return number("last_paid_news_day");
}
void PlayerProfile::setLastPaidNewsDay(int day) {
    setNumber("last_paid_news_day", day);
}

std::int64_t PlayerProfile::getLastLoginTime() const {
    return time("last_login_time");
}
void PlayerProfile::setLastLoginTime(std::int64_t time) {
    setTime("last_login_time", time);
}

std::int64_t PlayerProfile::getLastPlayedTime() const {
    return time("last_played_time");
}
void PlayerProfile::setLastPlayedTime(std::int64_t time) {
    setTime("last_played_time", time);
}

std::int64_t PlayerProfile::getExtraTipStartedTime() const {
    return time("extra_tip_started_time");
}
void PlayerProfile::setExtraTipStartedTime(std::int64_t time) {
    setTime("extra_tip_started_time", time);
}

std::int64_t PlayerProfile::getPlayStartedTime() const {
    // Without a saved start the answer is the time of the call, so the time played since then
    // comes out near 0 instead of as decades. It isn't stored, so a later call gives a later time.
    return time("play_started_time", unixTime());
}
void PlayerProfile::setPlayStartedTime(std::int64_t time) {
    setTime("play_started_time", time);
}

std::int64_t PlayerProfile::getPlayStoppedTime() const {
    // Uses the same fallback as the start, so a save with neither value gives a start and a stop
    // close together.
    return time("play_stopped_time", unixTime());
}
void PlayerProfile::setPlayStoppedTime(std::int64_t time) {
    setTime("play_stopped_time", time);
}

// --- Test group and privacy

std::string PlayerProfile::getABTestGroup() {
    std::string group = text("abtest_group");
    if (group.empty()) {
        // The draw gives 0 or 1, so both groups are equally likely if the generator is even.
        group = engine::randomBelow(2) == 0 ? "A" : "B";
        setABTestGroup(group);
        // Saved at once: if the game closed before the next save, the player could be drawn into
        // the other group on the next start.
        Save(true);
    }
    return group;
}
void PlayerProfile::setABTestGroup(std::string_view group) {
    setText("abtest_group", group);
}

bool PlayerProfile::getPlayerLocationIsCalifornia() const {
    return flag("player_location_is_california");
}
void PlayerProfile::setPlayerLocationIsCalifornia(bool isCalifornia) {
    setFlag("player_location_is_california", isCalifornia);
}

bool PlayerProfile::getDataCollectionOptOut() const {
    return flag("data_collection_opt_out");
}
void PlayerProfile::setDataCollectionOptOut(bool optOut) {
    setFlag("data_collection_opt_out", optOut);
}

bool PlayerProfile::getErasureRequested() const {
    return flag("data_erasure_requested");
}
// Gives 0 when no id was stored, so look at getErasureRequested before using it.
std::uint32_t PlayerProfile::getErasureUserID() const {
    return current_->getUIntValue("data_erasure_id", 0);
}
// Writes the flag and the id together, so withdrawing a request with false replaces the id as
// well. The id goes in as text, which has room for the whole unsigned range.
void PlayerProfile::setErasureRequested(bool requested, std::uint32_t userID) {
    setFlag("data_erasure_requested", requested);
    setText("data_erasure_id", std::to_string(userID));
}

std::string PlayerProfile::getCloudErasurePlayer() const {
    return text("cloud_erasure_player");
}
void PlayerProfile::setCloudErasurePlayer(std::string_view player) {
    setText("cloud_erasure_player", player);
}

// --- Bought at night, delivered the next day

void PlayerProfile::addPurchasedDecorItem(std::uint32_t id) {
    // Reads the whole list, adds one entry at the end and writes it back. Nothing looks for
    // duplicates, so buying item 12 twice gives "D12;D12;".
    setText(purchasesKey, text(purchasesKey) + "D" + std::to_string(id) + ";");
}

// Uses the same list as decor, so the order of buying is kept across both kinds; the letter tells
// them apart.
void PlayerProfile::addPurchasedUpgradeItem(std::uint32_t id) {
    setText(purchasesKey, text(purchasesKey) + "U" + std::to_string(id) + ";");
}

// Reading the list doesn't empty it. Call this after the items have been handed out, or they would
// be delivered again.
void PlayerProfile::resetPurchasedItems() {
    setText(purchasesKey, "");
}

std::vector<std::pair<std::string, int>> PlayerProfile::getPurchasedItems() const {
    const std::string list = text(purchasesKey);
    std::vector<std::pair<std::string, int>> items;
    std::size_t start = 0;
    // For "D12;U7;" the first semicolon is at 3, which gives D and 12; the search goes on from 4,
    // finds the one at 6 and gives U and 7. Text after the last semicolon is ignored, as the
    // search then finds no end.
    for (std::size_t end; (end = list.find(';', start)) != std::string::npos; start = end + 1) {
        // A damaged entry is skipped.
        int id = 0;
        const char* const last = list.data() + end;
        // An entry needs a letter and at least one digit. For an empty one the number would start
        // after its own end, which from_chars must not be given. The loop header still moves on to
        // the next entry.
        if (end - start < 2) continue;
        const auto parsed = std::from_chars(list.data() + start + 1, last, id);
        // The number must reach right up to the semicolon, so "D12x" is dropped, and so is a
        // number too large for an int. The letter itself isn't checked: callers get whatever
        // stands first.
        if (parsed.ec == std::errc() && parsed.ptr == last) items.emplace_back(list.substr(start, 1), id);
    }
    return items;
}

// --- Jokes

std::size_t PlayerProfile::getJokeTold(std::string_view joke) const {
    // The commas keep "j1" from being found inside ",j12,". Searching from the end finds the
    // latest telling. In ",j3,j7," the answer is 1 for j3 and 4 for j7, so a larger number was
    // told later, and 0 is left free for a joke that isn't in the list. The numbers shift when
    // setJokeTold shortens the list, so don't keep them.
    const std::size_t place = text(jokesKey).rfind("," + std::string(joke) + ",");
    return place == std::string::npos ? 0 : place + 1;
}

void PlayerProfile::setJokeTold(std::string_view joke) {
    std::string jokes = text(jokesKey);
    // The first joke needs a comma in front too, or getJokeTold would not find it.
    if (jokes.empty()) jokes = ",";
    jokes.append(joke).append(",");
    // Cuts whole jokes from the front. At 1506 letters the search starts at 6, and everything
    // before the next comma goes, so at most 1500 remain and the list still begins with a comma.
    // One is always found, because the list ends with a comma.
    if (jokes.size() > lettersOfJokes) jokes.erase(0, jokes.find(',', jokes.size() - lettersOfJokes));
    setText(jokesKey, jokes);
}
