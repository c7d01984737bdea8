#include "Content/Rent.h"

#include "Content/GameManager.h"

namespace {

constexpr int rentInterval = 3;

}  // namespace

int daysToRent(int day) {
    return (rentInterval - (day - 1) % rentInterval) % rentInterval;
}

int rentDue(int day) {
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
