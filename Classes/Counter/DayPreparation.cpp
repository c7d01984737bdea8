/*
 * Works out from the day, the story's progress and the profile what a morning looks like and what
 * the player owns. `giveWhatIsDue` checks before it hands out an upgrade, so a later morning makes
 * up for a missed one without giving it twice. The other functions change nothing and only choose
 * or test.
 */
#include "Counter/DayPreparation.h"

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Profile/PlayerProfile.h"
#include "Quests/QuestManager.h"
#include "Shell/Clock.h"

namespace {

struct DueUpgrade {
    const char* name;
    int day;
    int parcel;  // the upgrade's `itemNumber` if the delivery man brings it; else below 0
};
// The tips jar's parcel is number 0, which is a real item: that is why the test below is `>= 0`.
constexpr DueUpgrade dueUpgrades[] = {{"TipsJar", 2, 0}, {"ZaVid", 3, 24}, {"OvenBooster", 4, -1}};

constexpr int wideCounterDay = 38;
constexpr int chaliceSeconds = 24 * 60 * 60;

}  // namespace

void giveWhatIsDue(int day) {
    GameManager* game = GameManager::getInstance();
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (day == 1) {
        profile->setTutorialActive(true);
        QuestManager::getInstance()->createQuest(QuestType::OPEN_DAYS);
        QuestManager::getInstance()->setQuestAccepted(true);
    }
    for (const DueUpgrade& due : dueUpgrades) {
        if (day < due.day || profile->getUpgradeUnlocked(due.name)) continue;
        profile->setUpgradeUnlocked(due.name, true);
        // Only the exact day brings a parcel. On day 3 "ZaVid" is added as item 24 for the
        // delivery man; a player who still lacks it on day 5 has it activated at once.
        if (day == due.day && due.parcel >= 0)
            profile->addPurchasedUpgradeItem(std::uint32_t(due.parcel));
        else
            profile->activateUpgradeItem(due.name);
    }
    game->unlockTopping(Topping::PEPPERONI);
    if (day >= wideCounterDay) {
        if (!game->isUpgradeUnlocked("BigCounter")) {
            game->unlockUpgrade("BigCounter");
            profile->activateUpgradeItem("BigCounter");
        }
        profile->setStewardsGiftDay(wideCounterDay - 1);
    }
    game->forceCh1Toppings();
}

std::string musicOfDay(int day, bool raining) {
    GameManager* game = GameManager::getInstance();
    // The first match wins: a rainy festival keeps the festival's music, and winter is heard only
    // on a dry day without the Dracula set.
    if (game->getFestival(day) != Festival::NONE) return "Audio/Festival Theme";
    if (raining) return "Audio/Rainy Day Theme";
    if (game->isDraculaSetActivated()) return "Audio/Halloween Theme";
    return seasons::christmas.isInDates() ? "Audio/Winter Theme" : "Audio/Day Theme";
}

BackgroundType streetOfDay(int day, int chapter3Progress, bool earnedBears) {
    // Chapter 3's progress goes before the day. `earnedBears` counts only from day 29 until
    // chapter 1 is over.
    if (chapter3::isConventionOpen(chapter3Progress)) return BackgroundType::conventionOpen;
    if (chapter3Progress >= chapter3::deliveriesAnnounced) return BackgroundType::conventionClosed;
    if (chapter3Progress == chapter3::begins) return BackgroundType::brokenSauceSayer;
    if (day > GameManager::lastDayOfChapter1) return BackgroundType::stewards;
    return day >= 29 && earnedBears ? BackgroundType::deadRival : BackgroundType::street;
}

bool hasChalice() {
    const std::int64_t won = PlayerProfile::getInstance()->getDraculaCastleCompletedTime(), now = unixTime();
    // Won at 1000, the chalice stands from 1001 up to and including 87400. The first test rules
    // out a win that lies in the future by the device's clock.
    return won < now && now <= won + chaliceSeconds;
}
