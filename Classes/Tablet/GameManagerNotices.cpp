// What calls the player back: reminders on the phone, and badges on the tablet. And which groups of players he belongs
// to.
#include <algorithm>

#include "Content/DayTuning.h"
#include "Content/DeliveryManager.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/Stage/Stage.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestManager.h"
#include "Server/RemoteConfig.h"
#include "Shell/Clock.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"

using I18N::_x;

namespace {

constexpr int hour = 3600;
constexpr int halfAYear = 182 * 24 * hour;

// One entry of the fixed schedule. The hours are a delay counted from the moment scheduleReminders
// runs, and become seconds there: 24 turns into 86400.
struct Reminder {
    int hours;
    Text message;
    Text action;
};

constexpr char actionNote[] = "Action text for local notification";
constexpr Reminder reminders[] = {
    {24, Text("Customers are waiting for pizza.", "Local notification message, 16hrs after install"),
     Text("Open your pizza shop now!", "Action text for local notification after 16hrs from since install")},
    {64,
     Text("Checkout all the new decorations for your pizza shop.", "Local notification message, 64hrs after install"),
     Text("Play Fine Crust, Grand Crust now!", "Action text for local notification after 64hrs from since install")},
    {160,
     Text("Pizza Quote of the Day: Forget the pizza slice, take the whole pizza pie!",
          "Local notification message, 160hrs after install"),
     Text("Play now!", actionNote)},
    {220,
     Text("Pizza Fact of the Day: There are 61,269 pizzerias in the United States.",
          "Local notification message, 220hrs after install"),
     Text("Play now!", actionNote)},
    {330,
     Text("Pizza Quote of the Day: You can't go wrong with pizza, unless it's terrible pizza.",
          "Local notification message, 330hrs after install"),
     Text("Play now!", actionNote)},
};

}  // namespace

// With notifications switched off it schedules nothing at all, neither the fixed reminders nor the
// festival. The fixed ones don't depend on the festival's switch, so they go first, before the
// early returns below.
void GameManager::scheduleReminders() {
    if (!PlayerProfile::getInstance()->getNotifyEnabled()) return;
    for (const Reminder& reminder : reminders)
        scheduleNotification(_x(reminder.message), _x(reminder.action), reminder.hours * hour);

    if (!RemoteConfig::getBoolVar(seasons::christmas.isOn)) return;
    const std::string date = RemoteConfig::getStringVar(seasons::christmas.start);
    const std::int64_t now = unixTime();
    // Next year's festival isn't announced until half a year after this year's began.
    std::int64_t start = timeStampThisYear(date);
    // For a festival that starts on 5 January, a call in March still gets this year's date, and
    // both notifications are skipped as past. A call in August is more than 182 days later and
    // moves on to the next date.
    if (now - start > halfAYear) start = timeStampInFuture(date);
    // A start of 0 gives no date to count from. A 0 from timeStampThisYear also passes the
    // half-year test above, so timeStampInFuture has had its turn before this gives up.
    if (start == 0) return;
    // Both notifications come at eight in the morning: two days before, and on the day itself.
    const std::int64_t before = start - 40 * hour, begins = start + 8 * hour;
    const std::string action = _x("Play now!", actionNote);
    // Each notification has its own check, so a call between the two moments still schedules the
    // second. The checks also keep the delays above zero.
    if (now < before)
        scheduleNotification(I18N::I18nUtils::formatMatch(_x("The Winter Festival Event will begin in %d1 hours!",
                                                             "pre-event notification, %d1 is hours left"),
                                                          48),
                             action, int(before - now));
    if (now < begins)
        scheduleNotification(I18N::I18nUtils::formatMatch(
                                 _x("The Winter Festival Event has begun! Play Now!", "event start notification")),
                             action, int(begins - now));
}

int GameManager::getPieChartNotifications() {
    return PlayerProfile::getInstance()->getPieChartHasNewReview();
}

// Only offers count: one order done, one unavailable and two offered give 2. Once
// deliveriesAppSeen is set the answer is 0, however many offers remain.
int GameManager::getDoRereNotifications() {
    if (deliveriesAppSeen || !isUpgradeAvailable("PizzaWarmer") ||
        !PlayerProfile::getInstance()->getDoRereHasSeenTutorial())
        return 0;
    // 0 while one order is accepted: the player can't accept another until that one has been fetched.
    const auto orders = DeliveryManager::getInstance()->getDeliveryData();
    return int(std::count_if(orders.begin(), orders.end(),
                             [](const DeliveryItem& order) { return order.state == DeliveryItem::State::offered; }));
}

// Gives 1 when there is something to do, a quest to accept or a reward to claim, else 0. An
// accepted quest at 3 of 10 gives 0, at 10 of 10 it gives 1. QuestApp::findState uses the same
// limit, so the two should change together.
int GameManager::getQuestNotifications() {
    QuestManager* quests = QuestManager::getInstance();
    if (questAppSeen || quests->getQuestCollectedToday() || !quests->getQuestExists()) return 0;
    if (!quests->getQuestAccepted()) return 1;
    return quests->getQuestCurrentAmount() >= quests->getQuestTotalAmount();
}

int GameManager::getAchievementNotifications() {
    return achievementsAppSeen ? 0 : AchievementSystem::getInstance()->getAchievementsReadyAmount();
}

int GameManager::getStoryNotifications() {
    return EventSystem::getInstance()->isStateChanged();
}

// Both conditions are needed: a player without the fresh install flag is outside the group even
// when \"B\" is stored for him.
bool GameManager::isABTestGroupB() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    return profile->getABTestGroup() == "B" && profile->getFreshInstall();
}

// True when the last watched day is today or one of the four days before: on day 12 that means day
// 8 or later. In the first four days even a stored 0 passes, since 0 is more than 4 - 5.
bool GameManager::isUserGroupB() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    return profile->getLastRVWatchedDay() > profile->getCurrentDay() - 5;
}

// Day 6 is the first that can return true, and then only if the last watched day is 1 or earlier.
bool GameManager::needsToShowInterstitial() {
    constexpr int lastQuietDay = 5;
    return getCurrentDay() > lastQuietDay && !isUserGroupB();
}

// Both ends are excluded, so the very second of the start doesn't count yet. A start that lies
// ahead of the clock gives false, too.
bool GameManager::getGiveExtraTips() {
    const std::int64_t now = unixTime(), start = PlayerProfile::getInstance()->getExtraTipStartedTime();
    return now > start && now < start + tuning::extraTipsSeconds;
}

// Both strings must match exactly; a renderer with another number, or with anything added to its
// name, gives false.
bool GameManager::hasStensilBug() {
    return engine::stage.info("gl.vendor") == "Qualcomm" && engine::stage.info("gl.renderer") == "Adreno (TM) 308";
}
