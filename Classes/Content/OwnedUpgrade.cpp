/*
 * Records an upgrade in the player's profile as unlocked and active, then runs the extra step that
 * the table holds for its id, if there is one. The extras come last because the one for the tips
 * jar takes the activation back.
 */
#include "Content/OwnedUpgrade.h"

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"

namespace {

// The jar is delivered, and put up, in the morning.
void orderTipsJar(PlayerProfile& profile, const UpgradeItemEntry& jar, int) {
    profile.deactivateUpgradeItem(jar.id);
    profile.addPurchasedUpgradeItem(std::uint32_t(jar.itemNumber));
}

void welcomeMascot(PlayerProfile& profile, const UpgradeItemEntry&, int) {
    constexpr int reviewsThatHeBrings = 3;
    profile.setMascotReviewsAmount(reviewsThatHeBrings);
}

void plugInWarmer(PlayerProfile& profile, const UpgradeItemEntry&, int) {
    // The warmer starts from the profile's current day, whereas the oven takes the day that the
    // caller of takeUpgrade gives.
    profile.repairWarmer(profile.getCurrentDay());
}

void plugInOven(PlayerProfile& profile, const UpgradeItemEntry&, int day) {
    profile.repairOven(day);
}

void setTables(PlayerProfile& profile, const UpgradeItemEntry&, int) {
    const auto tables = GameManager::getInstance()->getInteriorItemsOfSet("DEFAULT", "TABLE");
    // Without such a table nothing is put up, but the character below is unlocked all the same.
    if (!tables.empty()) {
        decoration::own(tables.front());
        decoration::putUp(tables.front());
    }
    profile.setCharacterUnlocked("Odric Vale", true);
}

// An upgrade without a row here needs nothing more than unlocking and activation.
constexpr struct {
    const char* upgrade;
    void (*arrives)(PlayerProfile& profile, const UpgradeItemEntry& upgrade, int day);
} extras[] = {{"TipsJar", orderTipsJar},
              {"PizzaMascot", welcomeMascot},
              {"PizzaWarmer", plugInWarmer},
              {"SpeedyOven", plugInOven},
              {"MoreTables", setTables}};

}  // namespace

void takeUpgrade(const UpgradeItemEntry& upgrade, int day) {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    profile.setUpgradeUnlocked(upgrade.id, true);
    profile.activateUpgradeItem(upgrade.id);
    for (const auto& extra : extras)
        if (upgrade.id == extra.upgrade) extra.arrives(profile, upgrade, day);
}
