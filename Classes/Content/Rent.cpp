/*
 * Works out the evening's costs from the day number, the shop's rating and the upgrades on hire.
 */
#include "Content/Rent.h"

#include "Content/DayTuning.h"
#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"

namespace {

constexpr int rentInterval = 3;

}  // namespace

int daysToRent(int day) {
    // Day 2 gives 2, day 3 gives 1 and day 4 gives 0; the outer remainder turns a full 3 into that
    // 0.
    return (rentInterval - (day - 1) % rentInterval) % rentInterval;
}

int rentDue(int day) {
    // daysToRent is 0 on day 1 too, so the first rent falls on day 4.
    const bool due = day > rentInterval && daysToRent(day) == 0;
    return due ? rentInterval * GameManager::getInstance()->getRent(day) : 0;
}

int priceOfDayHires() {
    GameManager* game = GameManager::getInstance();
    int price = 0;
    for (const UpgradeItemEntry& upgrade : game->getUpgradeItems(GameManager::anyChapter, false))
        if (upgrade.hiredPerDay && !game->isUpgradeUnlocked(upgrade.id) && game->isUpgradeAvailable(upgrade.id))
            price += upgrade.price;
    return price;
}

int billsAtWorst(int day, bool infested) {
    const int rating = PlayerProfile::getInstance()->getOverallRating();
    // What one star less adds to a single day's rent.
    const int rise = tuning::rent(day, rating - 1) - tuning::rent(day, rating);
    const int rent = rentDue(day);
    const int pestFine = infested ? GameManager::getInstance()->getPestControlFine() : 0;
    return rent + (rent > 0 ? rentInterval * rise : 0) + priceOfDayHires() + pestFine;
}
