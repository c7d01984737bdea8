// What makes the shop better: machines, tables and hired hands.
#include <algorithm>

#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

namespace {

enum class Offer {
    always,
    never,    // only in the complete list
    fromDay,  // `from`: a day
    chapter2,
    counter,   // chapter 2, once the stewards have given it
    fromStep,  // `from`: a step of chapter 3
};

struct Upgrade {
    const char* id;
    const char* picture;
    const char* title;
    const char* titleNote;
    const char* description;
    const char* descriptionNote;
    Topping topping;
    std::uint32_t currency;  // 0 cents, 1 coins
    int price;
    int number;
    bool switchable;
    Offer offer;
    int from;
};

constexpr int buddyPrice = 50000;
constexpr Topping none = Topping::NONE;

#define BUDDY(id, picture, name, lower, what, topping, number, offer, from)                                      \
    {                                                                                                            \
        id, picture, "Hire " name " Buddy", "Title for hire " lower " buddy upgrade", "Adds " what " to pizza.", \
            "Description for hire " lower " buddy upgrade", topping, 0, buddyPrice, number, true, offer, from    \
    }

// In the order in which the shop shows them; the wide counter comes first when it is there.
constexpr Upgrade upgrades[] = {
    {"BigCounter", "upgrade_counter", "Wide Counter", "Title for wide counter upgrade",
     "Extra counter space for more toppings!", "Description for Big counter upgrade", none, 0, 0, 7, true,
     Offer::counter, 0},
    {"TipsJar", "upgrade_tips_jar", "Tips Jar", "Button label for the tips jar upgrade",
     "Customers tip for good pizzas!", "Description for the tips jar upgrade", none, 0, 1000, 0, false, Offer::always,
     0},
    {"MoreTables", "upgrade_tables", "Tables", "Button label for the tables store upgrade",
     "Increases customer spawn rate.", "Description for the tables store upgrade", none, 1, 30, 1, false, Offer::always,
     0},
    {"LongerDays", "upgrade_longer_days", "Daylight Savings", "Button label for the longer days upgrade",
     "Longer days!", "Description for the longer days upgrade", none, 0, 17500, 2, true, Offer::always, 0},
    {"HappyFolks", "upgrade_happy_folks", "Happy Folks", "Button label for the folks happiness upgrade",
     "Slow happy meter +%d%% pizza accuracy.", "Description for the folks happiness upgrade", none, 0, 25000, 3, false,
     Offer::always, 0},
    {"ToppingGuide", "upgrade_guide", "Topping Guide", "Button label for the Topping Guide upgrade",
     "Always show the topping guide.", "Description for the Topping Guide upgrade", none, 1, 100, 4, true,
     Offer::always, 0},
    {"SpeedyOven", "upgrade_speedyoven", "Speedy Oven", "Button label for the oven cook speed upgrade",
     "Cooks pizzas faster.", "Description for the oven cook speed upgrade", none, 0, 45000, 5, true, Offer::always, 0},
    {"ZaVid", "upgrade_zavid", "ZAVID", "Button label for the ZaVid upgrade", "Accessing ALL sorts of amazing apps!",
     "Description for the ZaVid upgrade", none, 0, -1, 24, false, Offer::never, 0},
    {"OvenBooster", "upgrade_ovenbooster", "Oven Booster", "Button label for the Oven Booster upgrade",
     "Temporarily increase oven speed!", "Description for the Oven Booster upgrade", none, 0, -1, 25, false,
     Offer::fromDay, 4},
    {"PizzaMascot", "upgrade_mascot", "Hire Mascot", "Title for mascot upgrade", "Dances outside to promote business.",
     "Description for mascot upgrade", none, 1, 100, 6, true, Offer::fromDay, 12},
    {"AutoSaucer", "upgrade_saucer", "Hire Sauce Buddy", "Title for hire saucer upgrade", "Adds sauce to pizza.",
     "Description for hire saucer upgrade", none, 0, buddyPrice, 9, true, Offer::fromDay, 15},
    BUDDY("AutoCheeser", "upgrade_cheeser", "Cheese", "cheese", "cheese", none, 10, Offer::fromDay, 18),
    BUDDY("PepeponiBuddy", "buddy_pe", "Pepperoni", "pepperoni", "pepperoni", Topping::PEPPERONI, 11, Offer::fromDay,
          20),
    BUDDY("SausageBuddy", "buddy_sg", "Sausage", "sausage", "sausages", Topping::SAUSAGE, 12, Offer::fromDay, 22),
    BUDDY("MushroomBuddy", "buddy_mu", "Mushroom", "mushroom", "mushrooms", Topping::MUSHROOM, 13, Offer::fromDay, 24),
    BUDDY("OliveBuddy", "buddy_ol", "Olive", "olive", "olives", Topping::OLIVE, 14, Offer::fromDay, 26),
    BUDDY("OnionBuddy", "buddy_on", "Onion", "onion", "onion", Topping::ONION, 15, Offer::fromDay, 28),
    BUDDY("PepperBuddy", "buddy_bp", "Bell Pepper", "bell pepper", "bell pepper", Topping::BELL_PEPPER, 16,
          Offer::fromDay, 30),
    BUDDY("BaconBuddy", "buddy_bn", "Bacon", "bacon", "bacon", Topping::BACON, 17, Offer::chapter2, 0),
    BUDDY("PineappleBuddy", "buddy_pi", "Pineapple", "pineapple", "pineapple", Topping::PINEAPPLE, 18, Offer::chapter2,
          0),
    BUDDY("AnchovyBuddy", "buddy_an", "Anchovy", "anchovy", "anchovies", Topping::ANCHOVY, 19, Offer::chapter2, 0),
    BUDDY("HamBuddy", "buddy_hm", "Ham", "ham", "ham", Topping::HAM, 20, Offer::chapter2, 0),
    BUDDY("BasilBuddy", "buddy_bl", "Basil", "basil", "basil", Topping::BASIL, 21, Offer::chapter2, 0),
    BUDDY("EggplantBuddy", "buddy_ep", "Eggplant", "eggplant", "eggplant", Topping::EGGPLANT, 22, Offer::chapter2, 0),
    {"AutoCutter", "upgrade_autocut", "Hire Cutter", "Title for hire cutter upgrade", "Auto cuts the pizza.",
     "Description for hire cutter upgrade", none, 0, buddyPrice, 23, true, Offer::chapter2, 0},
    {"PizzaWarmer", "upgrade_pizza_warmer", "Pizza Warmer", "Title for purchasing warmer upgrade",
     "Start your delivery business now.", "Description for purchasing warmer upgrade", none, 0, 0, 8, true,
     Offer::fromStep, 3},
    BUDDY("ShrimpBuddy", "buddy_sh", "Shrimp", "shrimp", "shrimps", Topping::SHRIMP, 24, Offer::fromStep, 33),
    BUDDY("CornBuddy", "buddy_co", "Corn", "corn", "corn", Topping::CORN, 25, Offer::fromStep, 33),
    BUDDY("ChickenBuddy", "buddy_ck", "Chicken", "chicken", "chicken", Topping::CHICKEN, 26, Offer::fromStep, 33),
};
#undef BUDDY

bool isOffered(const Upgrade& upgrade, int chapter) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    switch (upgrade.offer) {
        case Offer::always:
            return true;
        case Offer::never:
            return false;
        case Offer::fromDay:
            return profile->getCurrentDay() >= upgrade.from;
        case Offer::chapter2:
            return chapter >= 2;
        case Offer::counter: {
            const int giftDay = profile->getStewardsGiftDay();
            return chapter == GameManager::anyChapter ||
                   (chapter >= 2 && giftDay >= 1 && profile->getCurrentDay() >= giftDay);
        }
        case Offer::fromStep:
            return profile->getChapter3Progress() >= upgrade.from;
    }
    return false;
}

}  // namespace

std::vector<UpgradeItemEntry> GameManager::getUpgradeItems(int chapter, bool all) {
    std::vector<UpgradeItemEntry> list;
    for (const Upgrade& upgrade : upgrades) {
        if (!all && (!isOffered(upgrade, chapter) || !toppingAvailable(upgrade.topping))) continue;
        std::string description = I18N::_x(upgrade.description, upgrade.descriptionNote);
        if (std::string_view(upgrade.id) == "HappyFolks")
            description = withNumber(std::move(description), getHappyFolksBonusPercent());
        list.emplace_back(upgrade.id, 0, upgrade.currency, upgrade.price, false, upgrade.switchable, upgrade.topping,
                          upgrade.picture, I18N::_x(upgrade.title, upgrade.titleNote), std::move(description),
                          upgrade.number);
    }
    return list;
}

UpgradeItemEntry GameManager::findUpgradeItem(const std::string& id, bool all) {
    for (UpgradeItemEntry& entry : getUpgradeItems(anyChapter, all))
        if (entry.id == id) return entry;
    return {};
}

bool GameManager::isUpgradeUnlocked(const std::string& id) {
    return PlayerProfile::getInstance()->getUpgradeUnlocked(id);
}
bool GameManager::isUpgradeAvailable(const std::string& id) {
    return PlayerProfile::getInstance()->isUpgradeItemActivated(id);
}
void GameManager::unlockUpgrade(const std::string& id) {
    PlayerProfile::getInstance()->setUpgradeUnlocked(id, true);
}

int GameManager::getUpgradesUnlocked(int chapter) {
    const auto items = getUpgradeItems(chapter, false);
    return int(std::count_if(items.begin(), items.end(),
                             [this](const UpgradeItemEntry& entry) { return isUpgradeUnlocked(entry.id); }));
}

int GameManager::getUpgradesUnlocksAmount(int chapter) {
    return int(getUpgradeItems(chapter, false).size());
}

std::map<Topping, std::string> GameManager::getTotalAutoBuddies() {
    std::map<Topping, std::string> buddies = {{Topping::SAUCE, "AutoSaucer"}, {Topping::CHEESE, "AutoCheeser"}};
    for (const Upgrade& upgrade : upgrades)
        if (upgrade.topping != Topping::NONE) buddies.emplace(upgrade.topping, upgrade.id);
    return buddies;
}

std::map<Topping, std::string> GameManager::getUnlockedAutoBuddies() {
    auto buddies = getTotalAutoBuddies();
    std::erase_if(buddies, [this](const auto& buddy) { return !isUpgradeUnlocked(buddy.second); });
    return buddies;
}

std::map<Topping, std::string> GameManager::getActiveAutoBuddies() {
    auto buddies = getTotalAutoBuddies();
    std::erase_if(buddies, [this](const auto& buddy) { return !isUpgradeAvailable(buddy.second); });
    return buddies;
}
