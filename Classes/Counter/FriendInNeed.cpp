#include "Counter/FriendInNeed.h"

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Rent.h"
#include "Profile/PlayerProfile.h"

namespace {

// On these days, having less than a day's rent is reason enough for the rich man's first visit.
constexpr int firstPoorDay = 5, lastPoorDay = 9;

// The rich man's visits: each comes if the player lacks more than `missing` cents for tonight's bills.
constexpr struct {
    int missing;
    const char* condition;
} needs[] = {{0, "short_of_money"}, {3000, "short_of_more"}, {6000, "short_of_much"}};

// Festivals and the convention wait for new toppings. A player who has long been too poor for one gets the money for
// it, on evenings without the landlady, and seldom enough that nobody lives on it.
constexpr int toppingGiftInterval = 12, longWithoutTopping = 10;

bool needsTopping(int day) {
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (!game->isChapter2() || day % toppingGiftInterval != 0 ||
        day - profile->getLastToppingUnlockedDay() < longWithoutTopping)
        return false;
    // The convention's story stands still at these two steps until one of its own toppings has been bought.
    const int step = profile->getChapter3Progress();
    const bool storyWaits = step == chapter3::waitsForShrimp || step == chapter3::waitsForCornOrChicken;
    bool missing = false;
    // `true`: also what needs a wide counter, even if the player has none yet.
    for (const auto& [topping, item] : game->getToppingsForSale(true)) {
        if ((storyWaits && !isLate(topping)) || game->toppingAvailable(topping)) continue;
        if (item.price <= profile->getFunds()) return false;
        missing = true;
    }
    return missing;
}

}  // namespace

std::vector<std::string> helpNeeded(int day, bool infested) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int funds = profile->getFunds();
    std::vector<std::string> conditions;
    if (day >= firstPoorDay && day <= lastPoorDay && funds < GameManager::getInstance()->getRent(day) &&
        profile->getSpecialCharacterCounter("Wealthy Man") == 0)
        conditions.push_back("too_low_money");
    const int missing = billsAtWorst(day, infested) - funds;
    for (const auto& need : needs)
        if (missing > need.missing) conditions.push_back(need.condition);
    if (needsTopping(day)) conditions.push_back("long_without_topping");
    return conditions;
}
