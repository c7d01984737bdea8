#include "NightShop/NightErrands.h"

#include <algorithm>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "NightShop/Price.h"
#include "Profile/PlayerProfile.h"

namespace {

// The cactus that the player is given on the second day. He learns to decorate with it.
constexpr int cactus = 64;

Errand upgradeErrand(const std::string& id) {
    GameManager* game = GameManager::getInstance();
    const UpgradeItemEntry entry = game->findUpgradeItem(id, false);
    const bool forSale = !entry.id.empty() && Price{int(entry.currency), entry.price}.isPayable();
    return {PanelTabType::upgrades, id, game->isUpgradeUnlocked(id), forSale};
}

// Done: one is bought, or all of them.
Errand toppingErrand(bool all, bool free) {
    GameManager* game = GameManager::getInstance();
    bool anyBought = false, anyMissing = false, possible = false;
    for (const auto& [topping, item] : game->getToppingItems()) {
        if (item.chapterIndex != 0 || item.price == 0) continue;
        const bool bought = game->toppingAvailable(topping);
        anyBought |= bought;
        anyMissing |= !bought;
        possible |= !bought && (free || Price{Price::money, item.price}.isPayable());
    }
    return {PanelTabType::toppings, "", all ? !anyMissing : anyBought, possible};
}

Errand cactusErrand() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const bool delivered =
        profile->isDecorItemUnlocked(cactus) && !GameManager::getInstance()->isDecorAwaitingDelivery(cactus);
    return {PanelTabType::items, std::to_string(cactus), profile->isDecorItemActivated(cactus), delivered};
}

// An upgrade that has its evening: then its tab has a badge and its card a sign.
struct Recommendation {
    const char* upgrade;
    int night;                 // 0: see `isRecommended`
    bool untilBought = false;  // the sign stays on the card
};
constexpr Recommendation recommendations[] = {
    {"PizzaWarmer", 0},    {"TipsJar", 1, true}, {"OvenBooster", 3, true}, {"PizzaMascot", 11},
    {"AutoSaucer", 14},    {"AutoCheeser", 17},  {"PepeponiBuddy", 19},    {"SausageBuddy", 21},
    {"MushroomBuddy", 23}, {"OliveBuddy", 25},   {"OnionBuddy", 27},       {"PepperBuddy", 29},
};

}  // namespace

bool waitsForPepperoni(int day) {
    return day == 1 && PlayerProfile::getInstance()->getFunds() > 0 &&
           !GameManager::getInstance()->toppingAvailable(Topping::PEPPERONI);
}

std::vector<Errand> errandsOfNight(int day) {
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (waitsForPepperoni(day)) return {{PanelTabType::toppings, "PEPPERONI", false, true}};
    if (day > 0 && day == profile->getVoreravaOfferFlag()) return {toppingErrand(true, true)};
    if (day > 0 && day == profile->getStewardsGiftDay()) return {upgradeErrand("BigCounter")};
    if (profile->getChapter3Progress() >= 3 && !game->isUpgradeUnlocked("PizzaWarmer"))
        return {upgradeErrand("PizzaWarmer")};
    switch (day) {
        case 1:
            return {upgradeErrand("TipsJar"), toppingErrand(false, false)};
        case 2:
            return {cactusErrand()};
        case 3:
            return {upgradeErrand("OvenBooster")};
    }
    return {};
}

bool hasToShopFirst(int day) {
    const std::vector<Errand> errands = errandsOfNight(day);
    return std::none_of(errands.begin(), errands.end(), [](const Errand& errand) { return errand.done; }) &&
           std::any_of(errands.begin(), errands.end(), [](const Errand& errand) { return errand.possible; });
}

bool isRecommended(const std::string& upgrade) {
    GameManager* game = GameManager::getInstance();
    const auto row = std::find_if(std::begin(recommendations), std::end(recommendations),
                                  [&](const Recommendation& r) { return r.upgrade == upgrade; });
    if (row == std::end(recommendations) || game->isUpgradeUnlocked(upgrade)) return false;
    if (row->night == 0) return PlayerProfile::getInstance()->getChapter3Progress() >= 3;
    return row->untilBought || game->getCurrentDay() == row->night + 1;
}

bool hasNews(PanelTabType tab, int day) {
    return false;
}
