/*
 * Turns the profile's typed values into entries of a key-value storage and adds rules where a
 * plain read or write isn't enough. Ordinary setters write to `current_`; `writeThrough` then
 * copies values marked with `quitDay` to `general_` while a day is open. Purchased money takes
 * another path: `addThrough` raises the totals in `shadow_` and `general_` directly. Averages are
 * kept as a sum and a count, and quests, jokes and purchases as text that is searched or parsed
 * when read.
 */
#include "Profile/PlayerProfile.h"

#include <algorithm>
#include <charconv>
#include <limits>

#include "Engine/Input/Events.h"
#include "Engine/System/Random.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/GameEvents.h"

namespace {

// No shop gets that old, but a damaged save may say so. Later days are clamped to this one, so that adding to them
// can't overflow.
constexpr int lastDay = 100000;
constexpr int visitsBeforeBears = 5;
constexpr std::size_t lettersOfJokes = 1500;  // how long the list of told jokes gets: enough for a week and more

// How achievements are saved.
enum AchievementState { locked, unlockedOnly, completedAndCollected };

// In the order of `QuestType`.
constexpr std::string_view questNames[] = {"NONE",     "ANY_PIZZA", "EARN_TIP", "OVEN_BOOSTER", "PIZZA_BOX_SNOW_FLAKE",
                                           "OPEN_DAYS"};

// A type outside the table, negative ones included, is saved as "NONE" instead of reading past the
// end.
std::string_view questName(QuestType type) {
    const auto index = std::size_t(type);
    return index < std::size(questNames) ? questNames[index] : questNames[0];
}

// The place in the table is the enum's value: "EARN_TIP" stands at 2 and becomes QuestType(2).
// Unknown names become NONE.
QuestType questType(std::string_view name) {
    const auto found = std::find(std::begin(questNames), std::end(questNames), name);
    return found == std::end(questNames) ? QuestType::NONE : QuestType(found - std::begin(questNames));
}

}  // namespace

constinit const SavedValues PlayerProfile::saved;

// --- The kinds of values

void PlayerProfile::setText(const Value& value, std::string_view text) {
    // This has to come before `writeThrough`, which reads the value back to copy it.
    current_->setStringValue(value.key, text);
    writeThrough(value);
}

void PlayerProfile::setNumber(const Value& value, int number, StoreMode mode) {
    // Saved as unsigned, so -1 becomes "4294967295".
    setText(value, std::to_string(std::uint32_t(number)));
    if (mode == StoreMode::general) general_->setStringValue(value.key, text(value));
}

void PlayerProfile::setDecimal(const Value& value, float number) {
    current_->setFloatValue(value.key, number);
    writeThrough(value);
}

// Times are kept within 32 unsigned bits: a negative one is saved as 0, one past 4294967295 as
// that limit.
void PlayerProfile::setTime(const Value& value, std::int64_t seconds) {
    const std::int64_t latest = std::numeric_limits<std::uint32_t>::max();
    setText(value, std::to_string(std::clamp<std::int64_t>(seconds, 0, latest)));
}

void PlayerProfile::writeThrough(const Value& value) {
    if (isDayOpen() && (value.outlives & SavedValues::quitDay)) general_->setStringValue(value.key, text(value));
}

// Each storage is raised from its own total, so neither overwrites the other; one that isn't there
// is skipped. The amount is bounded first so that an extreme one can't overflow the addition, then
// the sum so that it fits 32 bits: 2147483000 plus 1000 is saved as 2147483647.
void PlayerProfile::addThrough(const Value& value, std::int64_t amount) {
    for (Storage* storage : {shadow_.get(), general_.get()})
        if (storage)
            storage->setLongValue(value.key,
                                  bounded(std::int64_t(storage->getLongValue(value.key, 0)) + bounded(amount)));
}

std::int32_t PlayerProfile::bounded(std::int64_t amount) {
    using Limits = std::numeric_limits<std::int32_t>;
    return std::int32_t(std::clamp<std::int64_t>(amount, Limits::min(), Limits::max()));
}

// Works on sum and count, so lists of different lengths weigh correctly. An empty list leaves the
// average as it was.
void PlayerProfile::addTo(const Average& average, const std::vector<float>& numbers) {
    float sum = decimal(average.sum);
    for (const float each : numbers) sum += each;
    setDecimal(average.sum, sum);
    setNumber(average.count, number(average.count) + int(numbers.size()));
}

float PlayerProfile::average(const Average& average) const {
    const int count = number(average.count);
    return count == 0 ? 0.0f : decimal(average.sum) / float(count);
}

void PlayerProfile::reset(const Average& average) {
    setDecimal(average.sum, 0.0f);
    setNumber(average.count, 0);
}

// --- Values with rules of their own

int PlayerProfile::getCurrentDay() const {
    return std::clamp(number(saved.currentDay), 0, lastDay);
}

void PlayerProfile::addFundsIAP(std::int64_t cents) {
    addThrough(saved.funds, cents);
    addThrough(saved.grantedFunds, cents);
}

void PlayerProfile::unlockCh1Toppings() {
    if (startingContent_) startingContent_->unlockChapter1Toppings();
    Save(true);
}

bool PlayerProfile::playerEarnedBears() const {
    return getSpecialCharacterCounter("Hobo1") > visitsBeforeBears;
}

void PlayerProfile::increaseStewardsStoryTrials(std::string_view step) {
    const int trials = getStewardsStoryTrials(step) + 1;
    setNumber(saved.stewardsStoryTrials[step], trials);
}

void PlayerProfile::useMascotReviewsAmount() {
    setMascotReviewsAmount(std::max(getMascotReviewsAmount() - 1, 0));
    setMascotLastReviewDay(getCurrentDay());
}

// Returns where the joke was last told, counted from 1, or 0 if it isn't in the list; a larger
// place means told later. The commas keep "2" from matching inside ",12,". In ",7,12," the search
// for ",12," finds 2, so the result is 3.
std::size_t PlayerProfile::getJokeTold(std::string_view joke) const {
    const std::size_t place = text(saved.jokesTold).rfind("," + std::string(joke) + ",");
    return place == std::string::npos ? 0 : place + 1;
}

void PlayerProfile::setJokeTold(std::string_view joke) {
    std::string jokes = text(saved.jokesTold);
    if (jokes.empty()) jokes = ",";
    jokes.append(joke).append(",");
    // Drops the oldest jokes up to a comma, so that no name is cut in half and the list still
    // starts with one, as `getJokeTold` needs. With 1503 letters the search starts at 3; a comma
    // at 5 means that 1498 letters stay. Places returned earlier no longer hold then.
    if (jokes.size() > lettersOfJokes) jokes.erase(0, jokes.find(',', jokes.size() - lettersOfJokes));
    setText(saved.jokesTold, jokes);
}

std::string PlayerProfile::getPrevAppVersion() const {
    return current_->getStringValue(saved.appVersion.key, "N/A");
}

// Replaces what `getPrevAppVersion` returns, so ask for that first. The install date is renewed
// with each call too.
void PlayerProfile::writeAppVersion() {
    setText(saved.appVersion, getAppVersion());
    setTime(saved.installDate, unixTime());
}

std::string PlayerProfile::getLastPlayer() const {
    const std::string player = text(saved.lastPlayer);
    return player.empty() ? getGameCenterSyncID() : player;  // older games only have this id
}

void PlayerProfile::passTo(std::string_view player) {
    // The owner is read before anything changes, since `getLastPlayer` may fall back on the sync
    // ID cleared below. A game without an owner keeps its account data, as does one that stays
    // with its player.
    if (const std::string owner = getLastPlayer(); !owner.empty() && owner != player) {
        setPlayfabID("");
        setDataVersion(0);
        forgetUnansweredUploads();
        forgetErasedGame();
    }
    // Drops the link to another player's account, or ServerSync might reset the game.
    if (getGameCenterSyncID() != player) setGameCenterSyncID("");
    setText(saved.lastPlayer, player);
}

void PlayerProfile::noteCarriedOutCommand(std::string_view line) {
    setText(saved.carriedOutCommands, text(saved.carriedOutCommands).append(line).append("\n"));
}

QuestType PlayerProfile::getQuestType(int slot) const {
    return questType(text(saved.questType[slot]));
}

void PlayerProfile::setQuestType(int slot, QuestType type) {
    setText(saved.questType[slot], questName(type));
}

QuestType PlayerProfile::getQuestPreviousType(int slot) const {
    return questType(text(saved.questPreviousType[slot]));
}

void PlayerProfile::setQuestPreviousType(int slot, QuestType type) {
    setText(saved.questPreviousType[slot], questName(type));
}

void PlayerProfile::setCharacterUnlocked(std::string_view name, bool unlocked) {
    setNumber(saved.characterUnlocked[name], unlocked);
    if (unlocked) engine::events.send(gameEvents::characterUnlocked, std::string(name));
}

void PlayerProfile::setChapter3Progress(Chapter3Progress progress) {
    // Must come before the new progress is stored, or the previous one would be lost.
    setChapter3PrevProgress(getChapter3Progress());
    setNumber(saved.chapter3Progress, progress);
}

bool PlayerProfile::isAchievementUnlocked(std::uint32_t id) const {
    return number(saved.achievementState[id]) != locked;
}

bool PlayerProfile::isAchievementCompleted(std::uint32_t id) const {
    return number(saved.achievementState[id]) == completedAndCollected;
}

// Shares one number with `setAchievementCompleted`, so the last call wins, and passing false to
// either one locks the achievement.
void PlayerProfile::setAchievementUnlocked(std::uint32_t id, bool unlocked) {
    setNumber(saved.achievementState[id], unlocked ? unlockedOnly : locked);
}

void PlayerProfile::setAchievementCompleted(std::uint32_t id, bool completed) {
    setNumber(saved.achievementState[id], completed ? completedAndCollected : locked);
}

std::string PlayerProfile::getCurrentZavidCase(bool withSlash) const {
    std::string name = text(saved.currentZavidCase);
    if (withSlash && !name.empty()) name += '/';
    return name;
}

std::int64_t PlayerProfile::getPlayStartedTime() const {
    return current_->getUIntValue(saved.playStartedTime.key, std::uint32_t(unixTime()));
}

std::int64_t PlayerProfile::getPlayStoppedTime() const {
    return current_->getUIntValue(saved.playStoppedTime.key, std::uint32_t(unixTime()));
}

// Draws the group once and saves it right away, so that later calls give the same answer.
std::string PlayerProfile::getABTestGroup() {
    std::string group = text(saved.abTestGroup);
    if (group.empty()) {
        group = engine::randomBelow(2) == 0 ? "A" : "B";
        setABTestGroup(group);
        Save(true);
    }
    return group;
}

void PlayerProfile::setErasureRequested(bool requested, std::uint32_t userID) {
    setFlag(saved.erasureRequested, requested);
    setNumber(saved.erasureUserId, userID);
}

void PlayerProfile::addPurchasedDecorItem(std::uint32_t id) {
    setText(saved.purchasedItems, text(saved.purchasedItems) + "D" + std::to_string(id) + ";");
}

void PlayerProfile::addPurchasedUpgradeItem(std::uint32_t id) {
    setText(saved.purchasedItems, text(saved.purchasedItems) + "U" + std::to_string(id) + ";");
}

// Reads entries of a letter, a number and a semicolon: "D12;U7;" gives ("D", 12) and ("U", 7). The
// rest of an entry must be a whole number that fits an int, so "D1x;" is left out, and so is text
// after the last semicolon.
std::vector<std::pair<std::string, int>> PlayerProfile::getPurchasedItems() const {
    const std::string list = text(saved.purchasedItems);
    std::vector<std::pair<std::string, int>> items;
    std::size_t start = 0;
    for (std::size_t end; (end = list.find(';', start)) != std::string::npos; start = end + 1) {
        // A damaged entry is skipped.
        int id = 0;
        const char* const last = list.data() + end;
        if (end - start < 2) continue;
        const auto parsed = std::from_chars(list.data() + start + 1, last, id);
        if (parsed.ec == std::errc() && parsed.ptr == last) items.emplace_back(list.substr(start, 1), id);
    }
    return items;
}
