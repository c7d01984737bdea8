/*
 * Works out what the player should still do tonight, and which tabs and cards call for his
 * attention. Nothing is remembered here: every answer is read anew from the game and the profile,
 * so a purchase counts at the next call. errandsOfNight() lists the errands in order of
 * importance, and nextErrand() picks the first that is neither done nor out of reach. Badges and
 * signs come from a separate table of recommended upgrades, joined by a few special nights.
 */
#include "NightShop/NightErrands.h"

#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "NightShop/Price.h"
#include "NightShop/RepairsTab.h"
#include "NightShop/ToppingsTab.h"
#include "Profile/PlayerProfile.h"

namespace {

GameManager* game() {
    return GameManager::getInstance();
}
const PlayerProfile* profile() {
    return PlayerProfile::getInstance();
}

// ======== Errands

Errand upgradeErrand(const std::string& id) {
    const UpgradeItemEntry entry = game()->findUpgradeItem(id, false);
    // An entry with an empty id counts as not payable, and so does one that the player can't
    // afford. nextErrand() then passes over the errand instead of holding him up.
    const bool payable = !entry.id.empty() && Price{int(entry.currency), entry.price}.isPayable();
    return {PanelTabType::upgrades, id, game()->isUpgradeUnlocked(id), payable};
}

// To buy one topping of the first chapter, or `all` that are missing.
Errand toppingErrand(int day, bool all) {
    bool anyBought = false, anyMissing = false;
    std::string next;  // the cheapest affordable topping: those of chapter 1 come sorted by price
    for (const auto& [topping, item] : game()->getToppingsForSale(false)) {
        // Free toppings don't count, nor do those of other chapters. Say one is bought, and two
        // are missing at 50 and 80, of which only the first is affordable: `next` is the one at
        // 50, and the errand is done unless `all` is asked for.
        if (item.chapterIndex != 0 || item.price == 0) continue;
        const bool bought = game()->toppingAvailable(topping);
        anyBought |= bought;
        anyMissing |= !bought;
        if (!bought && next.empty() && toppingPrice(item, day).isPayable()) next = item.profileKey;
    }
    return {PanelTabType::toppings, next, all ? !anyMissing : anyBought, !next.empty()};
}

Errand cactusErrand() {
    const bool isHere = profile()->isDecorItemUnlocked(firstCactus) && !game()->isDecorAwaitingDelivery(firstCactus);
    // Done means put up, not just bought. While the cactus is not yet bought or still on its way,
    // the errand is not possible.
    return {PanelTabType::items, std::to_string(firstCactus), profile()->isDecorItemActivated(firstCactus), isHere};
}

// On the first night nobody goes on without pepperoni, which is free.
bool waitsForPepperoni(int day) {
    return day == 1 && profile()->getFunds() > 0 && !game()->toppingAvailable(Topping::PEPPERONI);
}

// ======== Recommendations

// An upgrade to recommend. On its `night` the upgrades tab has a badge, and the card a sign.
struct Recommendation {
    const char* upgrade;
    int night;
    bool untilBought = false;  // the card keeps its sign
};
constexpr int everyNight = 0;
constexpr Recommendation recommendations[] = {
    {"TipsJar", 1, true},  {"OvenBooster", 3, true}, {"PizzaWarmer", everyNight, true},
    {"PizzaMascot", 11},   {"AutoSaucer", 14},       {"AutoCheeser", 17},
    {"PepeponiBuddy", 19}, {"SausageBuddy", 21},     {"MushroomBuddy", 23},
    {"OliveBuddy", 25},    {"OnionBuddy", 27},       {"PepperBuddy", 29},
};

// The upgrade's row. Null: it isn't recommended, or it has been bought. Doesn't check whether it is for sale yet.
const Recommendation* recommendation(const std::string& upgrade) {
    const auto row = std::find_if(std::begin(recommendations), std::end(recommendations),
                                  [&](const Recommendation& r) { return r.upgrade == upgrade; });
    // The end is tested first, as it must not be dereferenced. The row lies in a constant table,
    // so the pointer stays valid.
    return row == std::end(recommendations) || game()->isUpgradeUnlocked(upgrade) ? nullptr : row;
}

bool isTonight(const Recommendation& row) {
    // The current day is already one ahead of the night's number: the row for night 3 matches when
    // the current day is 4.
    return row.night == everyNight || game()->getCurrentDay() == row.night + 1;
}

bool isAnyUpgradeNew() {
    // Goes through the upgrades on offer in this chapter, not through the table, so a recommended
    // one that can't be had yet gives no badge.
    const auto upgrades = game()->getUpgradeItems(game()->getCurrentChapter(), false);
    return std::any_of(upgrades.begin(), upgrades.end(), [](const UpgradeItemEntry& upgrade) {
        const Recommendation* row = recommendation(upgrade.id);
        return row && isTonight(*row);
    });
}

}  // namespace

std::vector<Errand> errandsOfNight(int day) {
    if (day < 1) return {};
    // Pepperoni stands alone: the other errands of the first night are not listed until it has
    // been taken.
    if (waitsForPepperoni(day)) return {{PanelTabType::toppings, "PEPPERONI", false, true}};
    std::vector<Errand> errands;
    if (day == profile()->getVoreravaOfferFlag()) errands.push_back(toppingErrand(day, true));
    const int giftOfTheStewards = profile()->getStewardsGiftDay();
    // From the night of the gift on, this is listed every night; once the counter is bought it
    // counts as done. A gift day of 0 or less means none.
    if (giftOfTheStewards > 0 && day >= giftOfTheStewards) errands.push_back(upgradeErrand("BigCounter"));
    if (profile()->getChapter3Progress() >= chapter3::deliveriesBegin && !game()->isUpgradeUnlocked("PizzaWarmer"))
        errands.push_back(upgradeErrand("PizzaWarmer"));
    if (day == 1) {
        errands.push_back(upgradeErrand("TipsJar"));
        errands.push_back(toppingErrand(day, false));
    }
    if (day == 2) errands.push_back(cactusErrand());
    if (day == 3) errands.push_back(upgradeErrand("OvenBooster"));
    return errands;
}

std::optional<Errand> nextErrand(int day) {
    const std::vector<Errand> errands = errandsOfNight(day);
    const auto isDone = [](const Errand& errand) { return errand.done; };
    // On the first night one finished errand is enough: whoever has bought the TipsJar needn't buy
    // a topping as well, and the other way round. On later nights each possible errand has to be
    // done.
    if (day == 1 && std::any_of(errands.begin(), errands.end(), isDone)) return {};
    const auto next = std::find_if(errands.begin(), errands.end(),
                                   [&](const Errand& errand) { return errand.possible && !isDone(errand); });
    return next == errands.end() ? std::optional<Errand>() : *next;
}

bool isRecommended(const std::string& upgrade) {
    const Recommendation* row = recommendation(upgrade);
    // A row with untilBought keeps its sign every night, until recommendation() returns null after
    // the purchase. AutoSaucer, without it, has a sign on night 14 alone.
    return row && (row->untilBought || isTonight(*row));
}

bool hasNews(PanelTabType tab, int day) {
    if (day < 1) return false;
    const int giftOfTheStewards = profile()->getStewardsGiftDay();
    switch (tab) {
        case PanelTabType::toppings:
            // The toppings follow one night after the gift: with a gift on night 8, their badge
            // comes on night 9. Without the check for > 0, a gift day of 0 would match night 1.
            return waitsForPepperoni(day) || day == profile()->getVoreravaOfferFlag() ||
                   (giftOfTheStewards > 0 && day == giftOfTheStewards + 1);
        // The gift day needs no such check here, since `day` is at least 1 and can't equal a gift
        // day of 0.
        case PanelTabType::upgrades:
            // Chapter 2's new helpers get a badge on two nights, as a player who starts with chapter 2 misses the
            // first.
            return day == GameManager::lastDayOfChapter1 || day == GameManager::lastDayOfChapter1 + 1 ||
                   day == giftOfTheStewards || isAnyUpgradeNew();
        case PanelTabType::repairs:
            return isAnyRepairDue(day);
        case PanelTabType::items:
        case PanelTabType::decorations:
            return day == 2 || day == profile()->getZovozazizoWinDay();
        default:
            return false;
    }
}
