/*
 * Sells the repairs that the next day calls for. Each row of a constant table pairs a test for
 * being due with the action that mends, and both stockRepairs and isAnyRepairDue go through that
 * same table, so the shelf and the yes-or-no answer agree for the same day. A card keeps no state
 * of its own: it runs the test again whenever it is asked, and a paid tap changes the profile and
 * then tells the shop.
 */
#include "NightShop/RepairsTab.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "NightShop/CardShelf.h"
#include "NightShop/NMVItemKinds.h"
#include "NightShop/NightShop.h"
#include "Profile/PlayerProfile.h"
#include "Server/Analytics.h"
#include "Shell/AudioManager.h"
#include "Shell/I18N.h"

namespace {

struct Repair {
    const char* id;
    const char* picture;
    Text title;
    int price;
    // Takes the coming day, while `done` takes the day just played. Mixing them up shifts a repair
    // by one day.
    bool (*isDue)(GameManager* game, int tomorrow);
    void (*done)(PlayerProfile* profile, int day);
};

constexpr Repair repairs[] = {
    {"OvenRepair", "upgrade_ovenfix", Text("Oven Repair", "Button label to purchase the oven repair item"), 2000,
     [](GameManager* game, int tomorrow) { return game->getOvenHealth(tomorrow) <= 50; },
     [](PlayerProfile* profile, int day) { profile->repairOven(day); }},
    {"LocksRepair", "upgrade_locks", Text("Locks Repair", "Button label to purchase the locks repair item"), 3000,
     [](GameManager* game, int tomorrow) { return game->getBreakInChance(tomorrow) > 0; },
     [](PlayerProfile* profile, int day) {
         // Must come before the check below, which asks about the chance that is left after this
         // first repair. Bought after day 10, it looks at day 17.
         profile->repairLocks();
         // After the first repair the locks hold until a fixed day. If that is less than a week away, the second repair
         // is included.
         if (GameManager::getInstance()->getBreakInChance(day + 7) > 0) profile->repairLocks();
     }},
    {"BugSpray", "upgrade_bugs", Text("Bug Spray", "Button label to purchase the bug spray maintenance item"), 1500,
     [](GameManager* game, int tomorrow) { return game->getInfestationChance(tomorrow) > 0; },
     [](PlayerProfile* profile, int day) { profile->useBugSpray(day); }},
    {"WarmerRepair", "upgrade_warmerfix", Text("Warmer Repair", "Button label to purchase the warmer repair item"),
     3000, [](GameManager* game, int tomorrow) { return game->getWarmerHealth(tomorrow) < 2; },
     [](PlayerProfile* profile, int day) { profile->repairWarmer(day); }},
};

// Looks one day ahead, as a repair bought at night has to serve the next day: after day 12 the
// tests are asked about day 13.
bool isDue(const Repair& repair, int day) {
    return repair.isDue(GameManager::getInstance(), day + 1);
}

NMVItem* makeCard(NightShop* shop, const Repair& repair) {
    const Price price{Price::money, repair.price};
    NMVItem* card = NMVItemRepairs::create(repair.picture, I18N::_x(repair.title), price);
    card->setName(repair.id);
    const int day = shop->night().day;
    // `repair` is held by reference, which works because it refers to a row of the constant table
    // and that outlives every card. The day and the price are copies.
    card->setWare([=, &repair] { return isDue(repair, day) ? CardState::forSale : CardState::inUse; },
                  [=, &repair] {
                      // Payment comes first: when it fails, nothing is mended or logged.
                      if (!shop->pay(price)) return;
                      AudioManager::getInstance()->PlaySoundEffect("Audio/Buying upgrades");
                      repair.done(PlayerProfile::getInstance(), day);
                      Analytics::getInstance()->logRepairBought(price.amount, false, repair.id);
                      shop->changed();
                  });
    return card;
}

}  // namespace

bool isAnyRepairDue(int day) {
    return std::any_of(std::begin(repairs), std::end(repairs),
                       [day](const Repair& repair) { return isDue(repair, day); });
}

void stockRepairs(CardShelf* shelf, NightShop* shop) {
    std::vector<NMVItem*> cards;
    for (const Repair& repair : repairs)
        if (isDue(repair, shop->night().day)) cards.push_back(makeCard(shop, repair));
    // Without a due repair the shelf gets a notice instead of cards.
    if (cards.empty())
        return shelf->showNotice("reciept_purple", I18N::_x("No repairs needed.", "Label for empty repairs tap"));
    shelf->fill(cards);
}
