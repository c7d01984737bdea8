/*
 * Works out a day's profit, pays its rent, reports the day and updates the achievement counters.
 * calculateProfit fills in the results that settleDay reads, so it has to come first. countDay
 * stores the counters that unlockDaysAchievements then checks. settleDay and countDay add to saved
 * totals, so each should run once a day, whereas calculateProfit can be repeated with the same
 * result.
 */
#include "Night/DayAccounts.h"

#include <algorithm>
#include <string>

#include "Content/DynamicDifficultySystem.h"
#include "Content/GameManager.h"
#include "Content/Rent.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Server/Analytics.h"
#include "Shell/FirebaseWrapper.h"
#include "Shell/GameCenter.h"
#include "Shell/PlayGamesIds.h"

namespace {

// From this day on the profit changes the difficulty.
constexpr int firstMeasuredDay = 8;
// Profits from 500 to 2000, both included, leave the difficulty as it is.
constexpr int poorProfit = 500, poorDayEases = 20;
constexpr int goodProfit = 2000, goodDayHardens = 10;

constexpr int lastReportedDay = 15;

constexpr int firstWeek = 8, richAfterFirstWeek = 10000;
constexpr int bearsCome = 30;

void reportFirstDays(const DayResultsType& results, int day) {
    const auto report = [day](const char* event) {
        FirebaseWrapper::LogFirebaseEvent(event, "day", std::to_string(day));
    };
    if (results.profit > 0) report("this_day_profit_positive");
    if (results.refunds > 0) report("this_day_refund_happened");
    // Each upper bound belongs to its range: an average of exactly 2 counts as 1 to 2. Above 3
    // nothing is reported.
    const float coins = PlayerProfile::getInstance()->getTodaysAverageCoins();
    if (coins <= 1)
        report("this_day_avg_coin_0_to_1");
    else if (coins <= 2)
        report("this_day_avg_coin_1_to_2");
    else if (coins <= 3)
        report("this_day_avg_coin_2_to_3");
}

}  // namespace

void calculateProfit(DayResultsType& results, int day) {
    results.pestFine = results.infested ? GameManager::getInstance()->getPestControlFine() : 0;
    // A negative theft counts as none. With an income of 12000, refunds of 700, a hire cost of
    // 1000, rent of 2000 and supplies of 3500, the expenses are 6500 and the profit is 4800.
    results.expenses =
        std::max(results.theft, 0) + results.pestFine + results.invested + results.hireCost + rentDue(day);
    for (const auto& [topping, cents] : results.suppliesByTopping) results.expenses += cents;
    results.profit = results.income - results.refunds - results.expenses;
}

void settleDay(const DayResultsType& results, int day) {
    PlayerProfile::getInstance()->addFunds(-rentDue(day));
    if (day >= firstMeasuredDay) {
        DynamicDifficultySystem* difficulty = DynamicDifficultySystem::getInstance();
        if (results.profit < poorProfit)
            difficulty->decreaseDifficulty(poorDayEases);
        else if (results.profit > goodProfit)
            difficulty->increaseDifficulty(goodDayHardens);
    }

    // A profit of exactly 0 is sent as a loss of 0. Losses are sent as positive amounts.
    if (results.profit > 0)
        GameCenter::sendEvent(playGamesId(dayProfitEvent), results.profit);
    else
        GameCenter::sendEvent(playGamesId(dayLossEvent), -results.profit);
    Analytics* analytics = Analytics::getInstance();
    // The income includes the tips, so they are taken out here and logged separately below.
    analytics->logRevenueReceived(results.income - results.tips);
    analytics->logExpensesReceived(results.expenses);
    analytics->logTipsReceived(results.tips, false);
    analytics->logRefundReceived(results.refunds);
    if (day <= lastReportedDay) reportFirstDays(results, day);
}

void countDay(const DayResultsType& results, int day) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    const auto count = [profile](const char* variable, int amount) {
        profile->setAchievementVariable(variable, profile->getAchievementVariable(variable) + std::uint32_t(amount));
    };
    // Counts whole hundreds of cents and drops the rest of each day: 12999 adds 129. A negative
    // income must become 0, or the unsigned conversion would turn it into a huge number.
    count(AchievementVariable::TOTAL_REVENUE, std::max(results.income, 0) / 100);
    if (results.refunds == 0) count(AchievementVariable::DAY_NO_REFUND, 1);
    // Checked on this one day only, against the funds at the moment of the call, so it matters
    // whether settleDay has already taken the rent.
    if (day == firstWeek && profile->getFunds() >= richAfterFirstWeek)
        profile->setAchievementVariable(AchievementVariable::BALANCE_FIRST_8DAYS, 1);
    if (day >= bearsCome && profile->playerEarnedBears())
        profile->setAchievementVariable(AchievementVariable::EARN_BEARS, 1);
    // Counts the days in a row on which the player uses none of his helpers.
    GameManager* game = GameManager::getInstance();
    // While no helper is unlocked, the count neither grows nor restarts.
    if (!game->getUnlockedAutoBuddies().empty()) {
        if (game->getActiveAutoBuddies().empty())
            count(AchievementVariable::NO_AUTOBUDDY_DAYS, 1);
        else
            profile->setAchievementVariable(AchievementVariable::NO_AUTOBUDDY_DAYS, 0);
    }
}

bool unlockDaysAchievements() {
    AchievementSystem* achievements = AchievementSystem::getInstance();
    const int before = achievements->getAchievementsUnlockedAmount();
    // These are the five variables that countDay writes. It has already stored their new values,
    // so the increment is 0.
    for (const char* variable : {AchievementVariable::TOTAL_REVENUE, AchievementVariable::DAY_NO_REFUND,
                                 AchievementVariable::BALANCE_FIRST_8DAYS, AchievementVariable::EARN_BEARS,
                                 AchievementVariable::NO_AUTOBUDDY_DAYS})
        achievements->TrackVariableIncrement(variable, 0);
    achievements->CheckAchievementsUnlocked(nullptr);
    return achievements->getAchievementsUnlockedAmount() > before;
}
