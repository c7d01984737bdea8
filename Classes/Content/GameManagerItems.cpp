// Decoration: reads items.csv, and tells what is for sale, owned or still to be won.
#include <algorithm>
#include <cstdlib>

#include "Content/Decoration.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Profile/PlayerProfile.h"

namespace {

// Loads the decoration table into interiorItems_ and answers queries on it with copies. Loading
// joins each row with the tier price lists and the end of its season. The shop lists all go
// through shownItems, which filters by type and then by season, price and ownership. Because the
// queries read interiorItems_, loadItems has to run before them.
constexpr const char* setsOfAllYear[] = {"DEFAULT", "CATS", "BOX_SET", "CACTI", "MISC_SET1"};

struct SeasonalSet {
    const char* name;
    // A reference, so two sets can share one season and its state is asked for anew each time.
    const Season& season;
    bool countsDown;  // its cards in the night shop show the time left
};
constexpr SeasonalSet seasonalSets[] = {{"VALENTINE", seasons::valentine, true},
                                        {"VALENTINE_20", seasons::valentine, false},
                                        {"HALLOWEEN", seasons::halloween, true},
                                        {"LUNARNEWYEAR", seasons::lunarNewYear, true},
                                        {"CHRISTMAS", seasons::christmas, true}};

std::uint32_t seasonEnd(const std::string& set) {
    for (const SeasonalSet& seasonal : seasonalSets)
        if (seasonal.countsDown && seasonal.name == set) return seasonal.season.endTime();
    return 0;
}

using TierPrices = std::map<std::pair<std::string, int>, int>;

TierPrices readTierPrices(const char* fileName) {
    TierPrices prices;
    for (TableReader table(fileName, 4); table.next();)
        for (int tier = 1; tier <= 3; ++tier)
            prices.emplace(std::pair(table.text(0), tier), table.number(std::size_t(tier)));
    return prices;
}

void readAnimation(const std::string& text, InteriorItem& item) {
    const auto colon = text.find(':');
    // Without a colon the item keeps its default frame count and delay.
    if (colon == std::string::npos) return;
    item.frameCount = std::max(1, stringToInt(text));
    // The delay is what follows the colon, so "4:0.2" gives 0.2.
    item.frameDelay = std::strtof(text.c_str() + colon + 1, nullptr);
}

// Walls, floors and shop fronts are always for sale, whatever their price says.
bool isForSale(const InteriorItem& item) {
    return item.price >= 0 || item.type == "WALL" || item.type == "FLOOR" || item.type == "EXTERIOR";
}

// `first` and `last` are ids of the items table, both included.
template <class Test>
bool allPlaced(int first, int last, Test isPlaced) {
    // An empty range, with first above last, counts as placed.
    for (int id = first; id <= last; ++id)
        if (!isPlaced(id)) return false;
    return true;
}

}  // namespace

void GameManager::loadItems() {
    // Both price lists must be ready before the loop, which looks up a price for each tiered row.
    const TierPrices moneyPrices = readTierPrices(kItemsTierPriceMoneyFilename);
    const TierPrices coinPrices = readTierPrices(kItemsTierPriceCoinFilename);
    interiorItems_.clear();
    // Fields missing at the end of a row count as empty.
    for (TableReader table(translatedTable(kItemsFilename), 2); table.next();) {
        InteriorItem item;
        // A row in which one of these numbers can't be read is left out entirely.
        if (!table.readNumber(0, item.id) || !table.readNumber(5, item.zOrder) ||
            !table.readNumber(6, item.priceTier) || !table.readNumber(7, item.currency) ||
            !table.readNumber(13, item.sortOrder))
            continue;
        item.type = table.text(1);
        item.set = table.text(2);
        item.place = table.text(3);
        readAnimation(table.text(4), item);
        // Tier 0 means the row carries its own price. Other tiers take it by type and tier from
        // the coin list for currency 1 and from the money list for currency 0. With no match the
        // default price stays, and isForSale judges by that.
        if (item.priceTier == 0) {
            if (!table.readNumber(8, item.price)) continue;
        } else if (item.currency == 0 || item.currency == 1) {
            const TierPrices& prices = item.currency == 1 ? coinPrices : moneyPrices;
            const auto price = prices.find({item.type, item.priceTier});
            if (price != prices.end()) item.price = price->second;
        }
        item.sprite = table.text(9);
        item.name = table.text(10);
        item.tag = table.text(12);
        item.big = table.text(14) == "BIG";
        // Fixed at load time; it changes only when the items are loaded again.
        item.eventEndTime = seasonEnd(item.set);
        interiorItems_.push_back(std::move(item));
    }
}

// With `exclude` the test is reversed: {"WALL"} and true return everything but walls.
std::vector<InteriorItem> GameManager::getInteriorItemsByTypes(const std::set<std::string>& types, bool exclude) {
    std::vector<InteriorItem> items;
    for (const InteriorItem& item : interiorItems_)
        if ((types.count(item.type) != 0) != exclude) items.push_back(item);
    return items;
}

// Built anew on each call, because seasons open and close while the game runs.
std::set<std::string> GameManager::getValidSets() {
    std::set<std::string> sets(std::begin(setsOfAllYear), std::end(setsOfAllYear));
    for (const SeasonalSet& seasonal : seasonalSets)
        if (seasonal.season.isOpen()) sets.insert(seasonal.name);
    return sets;
}

std::vector<InteriorItem> GameManager::shownItems(const std::set<std::string>& types, bool exclude) {
    const std::set<std::string> sets = getValidSets();
    std::vector<InteriorItem> items = getInteriorItemsByTypes(types, exclude);
    // An item stays if it is owned, or if it is both in season and for sale. A Halloween poster
    // the player owns is therefore still listed in spring, while one not owned disappears. Items
    // without a set have no season to wait for.
    std::erase_if(items, [&](const InteriorItem& item) {
        const bool inSeason = item.set.empty() || sets.count(item.set);
        return !(inSeason && isForSale(item)) && !decoration::isOwned(item);
    });
    return items;
}

std::vector<InteriorItem> GameManager::getDecorElements() {
    return shownItems({"WALL", "FLOOR", "PIZZABOX", "EXTERIOR"}, true);
}
std::vector<InteriorItem> GameManager::getDecorElementsWithoutPosters() {
    return shownItems({"WALL", "FLOOR", "PIZZABOX", "EXTERIOR", "POSTER"}, true);
}
std::vector<InteriorItem> GameManager::getPizzaBoxes() {
    return shownItems({"PIZZABOX"}, false);
}
std::vector<InteriorItem> GameManager::getPosterItems() {
    return shownItems({"POSTER"}, false);
}
std::vector<InteriorItem> GameManager::getWallItems() {
    return shownItems({"WALL"}, false);
}
std::vector<InteriorItem> GameManager::getFloorItems() {
    return shownItems({"FLOOR"}, false);
}
std::vector<InteriorItem> GameManager::getExteriorItems() {
    return shownItems({"EXTERIOR"}, false);
}

// An empty `type` matches every type.
std::vector<InteriorItem> GameManager::getInteriorItemsOfSet(const std::string& set, const std::string& type) {
    std::vector<InteriorItem> items;
    for (const InteriorItem& item : interiorItems_)
        if (item.set == set && (type.empty() || item.type == type)) items.push_back(item);
    return items;
}

// Type and id must both match. If nothing does, a default item comes back, so callers have to
// check what they got.
InteriorItem GameManager::getInteriorItemByID(const std::string& type, unsigned id) {
    for (const InteriorItem& item : interiorItems_)
        if (item.type == type && unsigned(item.id) == id) return item;
    return {};
}

bool GameManager::isInteriorItemUnlocked(InteriorItem item) {
    // Shop fronts never count as unlocked here, so getAvailableEventItems keeps listing them even
    // when they are owned.
    return item.type != "EXTERIOR" && decoration::isOwned(item);
}

std::vector<InteriorItem> GameManager::getAvailableEventItems(std::string set) {
    std::vector<InteriorItem> items = getInteriorItemsOfSet(set, "");
    std::erase_if(items, [this](const InteriorItem& item) { return isInteriorItemUnlocked(item); });
    return items;
}

bool GameManager::isDraculaSetActivated() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // The set is complete with all six items from 127 to 132 plus the matching wall and floor. The
    // numbers are ids of the items table, so renumbering its rows breaks this check.
    return allPlaced(127, 132, [profile](int id) { return profile->isDecorItemActivated(id); }) &&
           profile->getCurrentWallID() == 18 && profile->getCurrentFloorID() == 17;
}

bool GameManager::isWinter19SetActivated() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // Eleven items, 137 to 147, and a wall; the floor doesn't matter for this set.
    return allPlaced(137, 147, [profile](int id) { return profile->isDecorItemActivated(id); }) &&
           profile->getCurrentWallID() == 19;
}

bool GameManager::isDecorAwaitingDelivery(int id) {
    const auto purchased = PlayerProfile::getInstance()->getPurchasedItems();
    // Both halves of the pair must match, so a purchase with the same number under another letter
    // is not taken for this item.
    return std::find(purchased.begin(), purchased.end(), std::pair<std::string, int>("D", id)) != purchased.end();
}
