// What makes the shop better: machines, tables and helpers.
#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"

namespace {

// Picks the test that isOffered applies to an upgrade. A new value needs its own case there, or
// its upgrades are never on sale.
enum class Offer {
    always,
    never,    // only in the list of all upgrades
    fromDay,  // `from`: a day
    chapter2,
    counter,   // chapter 2, once the stewards have given the wide counter
    fromStep,  // `from`: a step of chapter 3
};

// One row of the table below. The rows are filled by position, so a field added or moved here has
// to be changed in each row and in buddy() as well.
struct Upgrade {
    const char* id;
    const char* picture;
    Text title;
    Text description;
    // The topping that a helper puts on. It hides the row while the player can't use that topping,
    // and it is the key under which getTotalAutoBuddies finds the helper. The sauce and cheese
    // helpers carry none and are treated separately there.
    Topping topping;
    std::uint32_t currency;  // 0 cents, 1 coins
    // Counted in the unit that currency names: 1000 for the tips jar is cents, 30 for the tables
    // is coins.
    int price;
    int number;
    bool switchable;
    Offer offer;
    // Read only for fromDay and fromStep; the other rows hold 0.
    int from;
    // Comes last and has a default, so the rows of machines can leave it out. getHelpers selects
    // by it.
    bool isHelper = false;
};

// In cents, since buddy() sets the currency to 0. The sauce helper and the cutter, whose rows are
// written out in full, use it too.
constexpr int buddyPrice = 50000;
constexpr Topping none = Topping::NONE;

// Fills in what these helpers have in common: paid in cents, the same price, switchable and marked
// as helper. It is constexpr because the table that calls it is built at compile time.
constexpr Upgrade buddy(const char* id, const char* picture, Text title, Text description, Topping topping, int number,
                        Offer offer, int from) {
    return {id, picture, title, description, topping, 0, buddyPrice, number, true, offer, from, true};
}

// Sorted as the night shop shows them; the wide counter comes first when it is for sale.
constexpr Upgrade upgrades[] = {
    {"BigCounter", "upgrade_counter", Text("Wide Counter", "Title for wide counter upgrade"),
     Text("Extra counter space for more toppings!", "Description for Big counter upgrade"), none, 0, 0, 7, true,
     Offer::counter, 0},
    {"TipsJar", "upgrade_tips_jar", Text("Tips Jar", "Button label for the tips jar upgrade"),
     Text("Customers tip for good pizzas!", "Description for the tips jar upgrade"), none, 0, 1000, 0, false,
     Offer::always, 0},
    {"MoreTables", "upgrade_tables", Text("Tables", "Button label for the tables store upgrade"),
     Text("Increases customer spawn rate.", "Description for the tables store upgrade"), none, 1, 30, 1, false,
     Offer::always, 0},
    {"LongerDays", "upgrade_longer_days", Text("Daylight Savings", "Button label for the longer days upgrade"),
     Text("Longer days!", "Description for the longer days upgrade"), none, 0, 17500, 2, true, Offer::always, 0},
    {"HappyFolks", "upgrade_happy_folks", Text("Happy Folks", "Button label for the folks happiness upgrade"),
     Text("Slow happy meter +%d%% pizza accuracy.", "Description for the folks happiness upgrade"), none, 0, 25000, 3,
     false, Offer::always, 0},
    {"ToppingGuide", "upgrade_guide", Text("Topping Guide", "Button label for the Topping Guide upgrade"),
     Text("Always show the topping guide.", "Description for the Topping Guide upgrade"), none, 1, 100, 4, true,
     Offer::always, 0},
    {"SpeedyOven", "upgrade_speedyoven", Text("Speedy Oven", "Button label for the oven cook speed upgrade"),
     Text("Cooks pizzas faster.", "Description for the oven cook speed upgrade"), none, 0, 45000, 5, true,
     Offer::always, 0},
    {"ZaVid", "upgrade_zavid", Text("ZAVID", "Button label for the ZaVid upgrade"),
     Text("Accessing ALL sorts of amazing apps!", "Description for the ZaVid upgrade"), none, 0, -1, 24, false,
     Offer::never, 0},
    {"OvenBooster", "upgrade_ovenbooster", Text("Oven Booster", "Button label for the Oven Booster upgrade"),
     Text("Temporarily increase oven speed!", "Description for the Oven Booster upgrade"), none, 0, -1, 25, false,
     Offer::fromDay, 4},
    {"PizzaMascot", "upgrade_mascot", Text("Hire Mascot", "Title for mascot upgrade"),
     Text("Dances outside to promote business.", "Description for mascot upgrade"), none, 1, 100, 6, true,
     Offer::fromDay, 12},
    {"AutoSaucer", "upgrade_saucer", Text("Hire Sauce Buddy", "Title for hire saucer upgrade"),
     Text("Adds sauce to pizza.", "Description for hire saucer upgrade"), none, 0, buddyPrice, 9, true, Offer::fromDay,
     15, true},
    buddy("AutoCheeser", "upgrade_cheeser", Text("Hire Cheese Buddy", "Title for hire cheese buddy upgrade"),
          Text("Adds cheese to pizza.", "Description for hire cheese buddy upgrade"), none, 10, Offer::fromDay, 18),
    buddy("PepeponiBuddy", "buddy_pe", Text("Hire Pepperoni Buddy", "Title for hire pepperoni buddy upgrade"),
          Text("Adds pepperoni to pizza.", "Description for hire pepperoni buddy upgrade"), Topping::PEPPERONI, 11,
          Offer::fromDay, 20),
    buddy("SausageBuddy", "buddy_sg", Text("Hire Sausage Buddy", "Title for hire sausage buddy upgrade"),
          Text("Adds sausages to pizza.", "Description for hire sausage buddy upgrade"), Topping::SAUSAGE, 12,
          Offer::fromDay, 22),
    buddy("MushroomBuddy", "buddy_mu", Text("Hire Mushroom Buddy", "Title for hire mushroom buddy upgrade"),
          Text("Adds mushrooms to pizza.", "Description for hire mushroom buddy upgrade"), Topping::MUSHROOM, 13,
          Offer::fromDay, 24),
    buddy("OliveBuddy", "buddy_ol", Text("Hire Olive Buddy", "Title for hire olive buddy upgrade"),
          Text("Adds olives to pizza.", "Description for hire olive buddy upgrade"), Topping::OLIVE, 14, Offer::fromDay,
          26),
    buddy("OnionBuddy", "buddy_on", Text("Hire Onion Buddy", "Title for hire onion buddy upgrade"),
          Text("Adds onion to pizza.", "Description for hire onion buddy upgrade"), Topping::ONION, 15, Offer::fromDay,
          28),
    buddy("PepperBuddy", "buddy_bp", Text("Hire Bell Pepper Buddy", "Title for hire bell pepper buddy upgrade"),
          Text("Adds bell pepper to pizza.", "Description for hire bell pepper buddy upgrade"), Topping::BELL_PEPPER,
          16, Offer::fromDay, 30),
    buddy("BaconBuddy", "buddy_bn", Text("Hire Bacon Buddy", "Title for hire bacon buddy upgrade"),
          Text("Adds bacon to pizza.", "Description for hire bacon buddy upgrade"), Topping::BACON, 17, Offer::chapter2,
          0),
    buddy("PineappleBuddy", "buddy_pi", Text("Hire Pineapple Buddy", "Title for hire pineapple buddy upgrade"),
          Text("Adds pineapple to pizza.", "Description for hire pineapple buddy upgrade"), Topping::PINEAPPLE, 18,
          Offer::chapter2, 0),
    buddy("AnchovyBuddy", "buddy_an", Text("Hire Anchovy Buddy", "Title for hire anchovy buddy upgrade"),
          Text("Adds anchovies to pizza.", "Description for hire anchovy buddy upgrade"), Topping::ANCHOVY, 19,
          Offer::chapter2, 0),
    buddy("HamBuddy", "buddy_hm", Text("Hire Ham Buddy", "Title for hire ham buddy upgrade"),
          Text("Adds ham to pizza.", "Description for hire ham buddy upgrade"), Topping::HAM, 20, Offer::chapter2, 0),
    buddy("BasilBuddy", "buddy_bl", Text("Hire Basil Buddy", "Title for hire basil buddy upgrade"),
          Text("Adds basil to pizza.", "Description for hire basil buddy upgrade"), Topping::BASIL, 21, Offer::chapter2,
          0),
    buddy("EggplantBuddy", "buddy_ep", Text("Hire Eggplant Buddy", "Title for hire eggplant buddy upgrade"),
          Text("Adds eggplant to pizza.", "Description for hire eggplant buddy upgrade"), Topping::EGGPLANT, 22,
          Offer::chapter2, 0),
    {"AutoCutter", "upgrade_autocut", Text("Hire Cutter", "Title for hire cutter upgrade"),
     Text("Auto cuts the pizza.", "Description for hire cutter upgrade"), none, 0, buddyPrice, 23, true,
     Offer::chapter2, 0, true},
    {"PizzaWarmer", "upgrade_pizza_warmer", Text("Pizza Warmer", "Title for purchasing warmer upgrade"),
     Text("Start your delivery business now.", "Description for purchasing warmer upgrade"), none, 0, 0, 8, true,
     Offer::fromStep, chapter3::deliveriesBegin},
    buddy("ShrimpBuddy", "buddy_sh", Text("Hire Shrimp Buddy", "Title for hire shrimp buddy upgrade"),
          Text("Adds shrimps to pizza.", "Description for hire shrimp buddy upgrade"), Topping::SHRIMP, 24,
          Offer::fromStep, chapter3::over),
    buddy("CornBuddy", "buddy_co", Text("Hire Corn Buddy", "Title for hire corn buddy upgrade"),
          Text("Adds corn to pizza.", "Description for hire corn buddy upgrade"), Topping::CORN, 25, Offer::fromStep,
          chapter3::over),
    buddy("ChickenBuddy", "buddy_ck", Text("Hire Chicken Buddy", "Title for hire chicken buddy upgrade"),
          Text("Adds chicken to pizza.", "Description for hire chicken buddy upgrade"), Topping::CHICKEN, 26,
          Offer::fromStep, chapter3::over),
};

// The chapter matters only for chapter2 and counter. Days and story steps come from the profile's
// present state, so asking for another chapter doesn't change those answers.
bool isOffered(const Upgrade& upgrade, int chapter) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    switch (upgrade.offer) {
        case Offer::always:
            return true;
        case Offer::never:
            // Such a row still shows up when getUpgradeItems is called with `all`, because that
            // skips this function.
            return false;
        case Offer::fromDay:
            // The day itself counts: the mascot, with 12, is on sale on day 12 but not on day 11.
            return profile->getCurrentDay() >= upgrade.from;
        case Offer::chapter2:
            return chapter >= 2;
        case Offer::counter: {
            // A gift day below 1 means that the counter hasn't been given. From the gift day on it
            // is offered, that day included. anyChapter skips both tests, so findUpgradeItem finds
            // the counter at any time.
            const int giftDay = profile->getStewardsGiftDay();
            return chapter == GameManager::anyChapter ||
                   (chapter >= 2 && giftDay >= 1 && profile->getCurrentDay() >= giftDay);
        }
        case Offer::fromStep:
            return profile->getChapter3Progress() >= upgrade.from;
    }
    // Each Offer value returns above; this covers a value outside the enum, so that no path ends
    // without a result.
    return false;
}

}  // namespace

// Builds new entries in table order on each call, so a caller may change its list without touching
// the table. With `all`, neither the offer nor the topping is checked.
std::vector<UpgradeItemEntry> GameManager::getUpgradeItems(int chapter, bool all) {
    std::vector<UpgradeItemEntry> list;
    for (const Upgrade& upgrade : upgrades) {
        // A helper needs both: the pineapple helper appears from chapter 2, but not before
        // pineapple itself is available. Machines carry NONE, so this line relies on
        // toppingAvailable accepting NONE.
        if (!all && (!isOffered(upgrade, chapter) || !toppingAvailable(upgrade.topping))) continue;
        std::string description = I18N::_x(upgrade.description);
        // The id is a char pointer, and a plain == would compare addresses; string_view compares
        // the text. This is the one description in the table with a %d to fill in.
        if (std::string_view(upgrade.id) == "HappyFolks")
            description = withNumber(std::move(description), getHappyFolksBonusPercent());
        // The description is moved, so it must not be read after this call.
        list.emplace_back(upgrade.id, 0, upgrade.currency, upgrade.price, false, upgrade.switchable, upgrade.topping,
                          upgrade.picture, I18N::_x(upgrade.title), std::move(description), upgrade.number);
    }
    return list;
}

// Lists the ids in table order, whether or not the helpers are on sale or owned. The cutter is
// included, although it belongs to no topping.
std::vector<std::string> GameManager::getHelpers() {
    std::vector<std::string> helpers;
    for (const Upgrade& upgrade : upgrades)
        if (upgrade.isHelper) helpers.push_back(upgrade.id);
    return helpers;
}

// Without `all` an upgrade that isn't on sale now isn't found, even if the player owns it. A miss
// returns a default entry instead of failing, so the caller has to check what it got. Each lookup
// builds the complete list first, which makes it a poor choice inside a loop.
UpgradeItemEntry GameManager::findUpgradeItem(const std::string& id, bool all) {
    // The temporary list lives until the loop ends, and the return copies the entry before that.
    for (UpgradeItemEntry& entry : getUpgradeItems(anyChapter, all))
        if (entry.id == id) return entry;
    return {};
}

// Unlocked and activated are two separate questions to the profile. Customer patience, for
// example, depends on this one, while longer days, the mascot and the speedy oven ask
// isUpgradeAvailable.
bool GameManager::isUpgradeUnlocked(const std::string& id) {
    return PlayerProfile::getInstance()->getUpgradeUnlocked(id);
}
bool GameManager::isUpgradeAvailable(const std::string& id) {
    return PlayerProfile::getInstance()->isUpgradeItemActivated(id);
}
// Looks at neither table, price nor offer: the id goes to the profile as it is, so the caller
// decides whether the upgrade may be had.
void GameManager::unlockUpgrade(const std::string& id) {
    PlayerProfile::getInstance()->setUpgradeUnlocked(id, true);
}

// Counts only among the upgrades on offer now; one that is owned but no longer listed is left out.
// The filter is the same as in getUpgradesUnlocksAmount, so for the same chapter and state this
// number can't exceed that one.
int GameManager::getUpgradesUnlocked(int chapter) {
    const auto items = getUpgradeItems(chapter, false);
    return int(std::count_if(items.begin(), items.end(),
                             [this](const UpgradeItemEntry& entry) { return isUpgradeUnlocked(entry.id); }));
}

int GameManager::getUpgradesUnlocksAmount(int chapter) {
    return int(getUpgradeItems(chapter, false).size());
}

// Maps each topping to the helper who adds it, owned or not. Sauce and cheese are entered by hand
// because their rows carry no topping. emplace keeps the first helper if a second row names the
// same topping. The cutter has no topping and stays out.
std::map<Topping, std::string> GameManager::getTotalAutoBuddies() {
    std::map<Topping, std::string> buddies = {{Topping::SAUCE, "AutoSaucer"}, {Topping::CHEESE, "AutoCheeser"}};
    for (const Upgrade& upgrade : upgrades)
        if (upgrade.topping != Topping::NONE) buddies.emplace(upgrade.topping, upgrade.id);
    return buddies;
}

// Starts from the full map and removes what isn't owned, so a helper who is switched off is still
// included.
std::map<Topping, std::string> GameManager::getUnlockedAutoBuddies() {
    auto buddies = getTotalAutoBuddies();
    std::erase_if(buddies, [this](const auto& buddy) { return !isUpgradeUnlocked(buddy.second); });
    return buddies;
}

// The same selection by activation: these are the helpers who count as switched on.
std::map<Topping, std::string> GameManager::getActiveAutoBuddies() {
    auto buddies = getTotalAutoBuddies();
    std::erase_if(buddies, [this](const auto& buddy) { return !isUpgradeAvailable(buddy.second); });
    return buddies;
}
