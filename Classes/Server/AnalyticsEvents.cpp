// What screens report, turned into messages.
#include <algorithm>
#include <limits>

#include "Content/GameManager.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Platform/Bridge.h"
#include "Profile/PlayerProfile.h"
#include "Server/AccountMessages.h"
#include "Server/Analytics.h"
#include "Server/SaveMessages.h"
#include "Server/ServerConnection.h"
#include "Shell/Crashlytics.h"
#include "Shell/DeviceInfo.h"
#include "Shell/JavaClasses.h"

namespace {

// Adds the amount, but clamps the sum to 32 bits: a message has no room for more.
void addTo(std::int32_t& sum, std::int64_t amount) {
    using Limits = std::numeric_limits<std::int32_t>;
    // `amount` has 64 bits, so the sum is formed in 64 bits and can't overflow before it's
    // clamped: 2147483000 + 1000 gives 2147483647.
    sum = std::int32_t(std::clamp<std::int64_t>(sum + amount, Limits::min(), Limits::max()));
}

}  // namespace

// ======== The business day

void Analytics::logNewDayStarted(int day, int funds, int coins) {
    // The day was begun before, perhaps in an earlier run whose record LoadCache() has brought
    // back. Both balances start from the given values again, while the sums and lists collected so
    // far stay.
    if (dayStats && dayStats->day == std::uint32_t(day)) {
        dayStats->balance = funds;
        dayStats->coinBalance = coins;
        return;
    }
    // The record of another day is queued before the new one replaces it.
    closeDay();
    dayStats = std::make_unique<DayStatsEvent>(userID, day, funds, coins);
}

void Analytics::logDayCompleted() {
    closeDay();
}

// Does nothing without a record, so it may be called twice. Afterwards the day's log methods have
// no effect until logNewDayStarted() makes a new record.
void Analytics::closeDay() {
    if (!dayStats) return;
    dayStats->completed = true;
    // The move leaves `dayStats` null. SaveCache() therefore writes this day once, as a queued
    // event, and not a second time as the day being played.
    add(cache, std::move(dayStats));
    SaveCache();
}

// Needs a record: the callers check `dayStats` first. A negative amount is money spent.
void Analytics::earn(std::int64_t amount) {
    addTo(dayStats->net, amount);
    addTo(dayStats->balance, amount);
}

void Analytics::logRevenueReceived(int amount) {
    if (!dayStats) return;
    addTo(dayStats->revenue, amount);
    earn(amount);
}

void Analytics::logTipsReceived(int amount, bool) {
    if (!dayStats) return;
    addTo(dayStats->tips, amount);
    earn(amount);
}

void Analytics::logRefundReceived(int amount) {
    if (!dayStats) return;
    addTo(dayStats->refunds, amount);
    // The refund is counted as a positive sum but lowers the other two: 250 adds 250 to `refunds`
    // and takes 250 from `net` and `balance`. The cast comes before the minus, since the lowest
    // int can't be negated in 32 bits.
    earn(-std::int64_t(amount));
}

void Analytics::logExpensesReceived(int amount) {
    if (!dayStats) return;
    addTo(dayStats->expenses, amount);
    earn(-std::int64_t(amount));
}

// Counted on its own: `net` and `balance` stay as they are.
void Analytics::logRewardReceived(int amount) {
    if (dayStats) addTo(dayStats->rewards, amount);
}

void Analytics::logCustomerServed() {
    if (dayStats) ++dayStats->customersServed;
}

void Analytics::logCoinsReceived(int amount, bool byAchievement) {
    if (!dayStats) return;
    // The source decides which sum grows, but the balance grows in both cases.
    addTo(byAchievement ? dayStats->coinsFromAchievements : dayStats->coinsEarned, amount);
    addTo(dayStats->coinBalance, amount);
}

void Analytics::logOilOvenUse(int value) {
    // Replaces the earlier value, so the day's last call counts.
    if (dayStats) dayStats->oilOven = std::uint8_t(value);
}

void Analytics::logUpgradeBought(int price, bool paidWithCoins, const std::string& name) {
    logPurchase(ItemCategory::upgrade, &DayStatsEvent::upgradesSpent, price, paidWithCoins, name);
}

// Toppings share the sum of the upgrades. Only the category in the list of purchases tells them
// apart.
void Analytics::logToppingBought(int price, bool paidWithCoins, const std::string& name) {
    logPurchase(ItemCategory::topping, &DayStatsEvent::upgradesSpent, price, paidWithCoins, name);
}

void Analytics::logRepairBought(int price, bool paidWithCoins, const std::string& name) {
    logPurchase(ItemCategory::repair, &DayStatsEvent::repairsSpent, price, paidWithCoins, name);
}

void Analytics::logDecorBought(int price, bool paidWithCoins, const std::string& name) {
    logPurchase(ItemCategory::decoration, &DayStatsEvent::decorationsSpent, price, paidWithCoins, name);
}

// `spent` points to the member of the record that sums up this kind of purchase. A price of 500 in
// money adds 500 to it and takes 500 from `net` and `balance`. Paid with coins, it only takes 500
// from `coinBalance`. The purchase is listed either way.
void Analytics::logPurchase(ItemCategory category, std::int32_t DayStatsEvent::*spent, int price, bool paidWithCoins,
                            const std::string& name) {
    if (!dayStats) return;
    if (paidWithCoins) {
        addTo(dayStats->coinBalance, -std::int64_t(price));
    } else {
        addTo(dayStats.get()->*spent, price);
        earn(-std::int64_t(price));
    }
    dayStats->purchases.push_back(std::make_unique<ItemBoughtEvent>(category, name, price, paidWithCoins));
}

void Analytics::logPizzaMade(int score, int orderValue, int cuts, bool wellDone, std::uint32_t duration,
                             const std::string& language, const std::string& systemLanguage) {
    if (!dayStats) return;
    ++dayStats->pizzasMade;
    auto pizza = std::make_unique<PizzaScoreEvent>();
    pizza->score = std::uint32_t(score);
    pizza->orderValue = orderValue;
    pizza->cuts = std::uint8_t(cuts);
    pizza->wellDone = wellDone;
    pizza->duration = duration;
    pizza->language = language;
    pizza->systemLanguage = systemLanguage;
    // Goes into the day's record, not into a queue, so it's sent together with the day.
    // logDayCancelled() drops it, too.
    dayStats->pizzas.push_back(std::move(pizza));
}

// ======== Single events

void Analytics::SendFunnelEvent(FunnelPointsType point) {
    // Each new point puts off the sending, so that points in quick succession travel together and
    // SendFastCache() can reduce them to the furthest.
    fastCache.timer = 0;
    add(fastCache, std::make_unique<FunnelPointsEvent>(0, int(point)));
}

void Analytics::SendGenericEvent(const std::string& name) {
    add(cache, std::make_unique<GenericEvent>(name, getPlatformCode(), getAppVersion()));
}

void Analytics::SendEventStats(const EventStatsInfo& info) {
    add(cache, std::make_unique<EventStats>(userID, info));
}

void Analytics::SendValentineEventStats(const EventValentineStatsInfo& info) {
    add(cache, std::make_unique<EventValentineStats>(userID, info));
}

void Analytics::LogChapter3Progress(std::uint32_t progress) {
    add(cache, std::make_unique<Ch3ProgressEvent>(userID, progress));
}

void Analytics::LogCrossPromotionRKGirl(std::uint32_t choice) {
    add(cache, std::make_unique<CrossPromotionRKGirl>(choice));
}

void Analytics::RegisterPlayfabID(const std::string& id) {
    // Queued rather than sent at once, so that it's kept in the file and tried again until a batch
    // gets through.
    add(cache, std::make_unique<RegisterPlayfab>(userID, id));
}

void Analytics::LogDetailedPizzaScore(int number, const PizzaRating& rating) {
    constexpr int interesting[] = {2, 5, 6, 8, 9, 10, 20, 37};
    // The 2nd pizza is logged, the 3rd isn't, and after the 37th none are.
    if (std::find(std::begin(interesting), std::end(interesting), number) == std::end(interesting)) return;

    PizzaScoreBreakdown::Scores scores;
    // Negative scores become 0 before the conversion, as an unsigned byte can't hold them. A
    // second score of the same name replaces the first.
    const auto put = [&](const std::string& name, float score) { scores[name] = std::uint8_t(std::max(0.0f, score)); };
    // The first two kinds count down from 100: a value of 15 gives 85. Penalties count what
    // exceeds 100: 120 gives 20, and 80 gives 0. Both dough faults share one name. Entries of
    // other kinds are skipped, so a name without an entry is missing from the scores.
    for (const PizzaDemeritEntry& entry : rating.entries) {
        if (entry.type == RatingLine::slicing && entry.level == 1)
            put("slicing", 100 - entry.value);
        else if (entry.type == RatingLine::toppingOverall)
            put(GameManager::getInstance()->getCodeFromTopping(entry.topping), 100 - entry.value);
        else if (entry.type == RatingLine::penalty && entry.fault == PizzaDemerit::NotWellDone)
            put("welldone", entry.value - 100);
        else if (entry.type == RatingLine::penalty &&
                 (entry.fault == PizzaDemerit::NotWheatDough || entry.fault == PizzaDemerit::NotRegularDough))
            put("wt", entry.value - 100);
    }
    add(cache, std::make_unique<PizzaScoreBreakdown>(number, std::move(scores)));
}

// ======== Sent at once

void Analytics::SetTutorialCutResponseTime(float seconds) {
    if (canCollectData()) send(TutorialCutResponseTime(userID, seconds));
}

// Sends the file as it was last saved: events added since then aren't in it.
void Analytics::PostCache() {
    postFile("cache", cache.file);
}

void Analytics::PostProfile() {
    postFile("profile", "profile.dat");
}

void Analytics::postFile(const char* label, const char* fileName) {
    const std::string path = engine::files.writableFolder() + fileName;
    // A file that is missing or can't be read is passed over silently.
    if (!engine::files.exists(path)) return;
    if (const auto bytes = engine::files.read(path)) send(SendDebugFile(userID, label, *bytes));
}

// Clears what is kept here, then notes the wish in the profile and asks the server. If the user
// number is still 0, no request goes out yet. callback() calls this again when a number arrives
// after the opt-out.
void Analytics::removeAllUserDataFromServers() {
    dayStats.reset();
    drop(cache);
    drop(fastCache);
    Crashlytics::setUserID("");  // or crash reports would still name the player
    PlayerProfile::getInstance()->setErasureRequested(true, userID);
    // Saved before the request goes out: if the game ends before the answer comes, init() finds
    // the wish at the next start.
    PlayerProfile::getInstance()->Save(true);
    askForErasure();
}

void Analytics::askForErasure() {
    const std::uint32_t user = PlayerProfile::getInstance()->getErasureUserID();
    if (user == 0) return;
    // Goes straight to the connection, because send() holds everything back after an opt-out.
    ServerConnection::getInstance()->sendMessage(
        RemoveAllUserDataRequest(user), this,
        [user](ServerMessage* answer) {
            PlayerProfile* profile = PlayerProfile::getInstance();
            // Only the right kind of answer ends the wish, and only if the profile still names the
            // user it was sent for. Otherwise the request stays noted.
            if (!dynamic_cast<RemoveAllUserDataResult*>(answer) || profile->getErasureUserID() != user) return false;
            engine::Log::info("Analytics", "*** data erased ***");
            profile->setErasureRequested(false);
            return profile->Save(false);
        },
        nullptr, ServerConnection::usualTimeout);
}

void Analytics::initFlurry() {
    platform::bridge.call(java::activity, "initFlurry", java::nothing);
}

void Analytics::LogFlurryEvent(const std::string& name, int number) {
    if (canCollectData())
        platform::bridge.call(java::activity, "logEvent", java::takesTextAndInt, {name, std::to_string(number)});
}
