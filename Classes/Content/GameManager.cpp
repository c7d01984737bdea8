/*
 * Creates the single manager, switches on helpers in older saved games, and answers simple
 * questions about day and money. Day and funds are read from the profile on each call, so no copy
 * here can go stale.
 */
#include "Content/GameManager.h"

#include <algorithm>

#include "Profile/PlayerProfile.h"

const PizzaOrder PizzaOrder::EMPTY{};

namespace {
constexpr int specialContentDays[] = {10, 11, 13, 15, 16, 18, 22, 23, 26, 27, 29};
}

GameManager* GameManager::getInstance() {
    static GameManager* manager = nullptr;
    if (!manager) {
        // The pointer is set before init() runs, so a nested getInstance() call during init() gets
        // this object instead of starting another.
        manager = new GameManager;
        manager->init();
    }
    return manager;
}

void GameManager::init() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getHasMigratedAutoBuddies()) return;
    constexpr int firstBuddy = 9, lastBuddy = 23;
    for (const UpgradeItemEntry& entry : getUpgradeItems(anyChapter, false)) {
        const bool isBuddy = entry.itemNumber >= firstBuddy && entry.itemNumber <= lastBuddy && !entry.hiredPerDay;
        if (isBuddy && profile->getUpgradeUnlocked(entry.id)) profile->activateUpgradeItem(entry.id);
    }
    // Set only after the loop, this makes later runs return early, so helpers that the player has
    // switched off stay off.
    profile->setHasMigratedAutoBuddies(true);
}

int GameManager::getCurrentDay() {
    return PlayerProfile::getInstance()->getCurrentDay();
}
int GameManager::getCurrentFunds() {
    return PlayerProfile::getInstance()->getFunds();
}

void GameManager::setCurrentFunds(int cents) {
    PlayerProfile::getInstance()->setFunds(cents);
    PlayerProfile::getInstance()->Save(true);
}

bool GameManager::getHadSpecialContentToday() {
    const bool fixed = std::find(std::begin(specialContentDays), std::end(specialContentDays), getCurrentDay()) !=
                       std::end(specialContentDays);
    return fixed || hadSpecialContentToday_;
}
