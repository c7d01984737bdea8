/*
 * Draws presents by weight from what is left of the winter set, and keeps the state of the box in
 * the player's profile. There the day of the last gift is 0 while a box waits to be opened, and
 * otherwise the day on which one was opened. getStatus() reads it, buy() resets it to 0 and open()
 * sets it to the current day. What is left is asked of GameManager at each call, so price, odds
 * and status follow what the player owns.
 */
#include "Quests/GiftBox.h"

#include <map>

#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/AchievementSystem.h"
#include "Quests/GiftBoxView.h"
#include "Shell/AmountText.h"
#include "Shell/Clock.h"

namespace {

constexpr int wholeSet = 12;

// Weights by item id, 385 in all. They count only against those of the other candidates: with the
// whole set in the draw, 139 comes in 120 of 385 cases, and its share grows as others drop out.
const std::map<int, int> weights = {{19, 18},  {137, 54}, {138, 6}, {139, 120}, {140, 45}, {141, 81},
                                    {142, 15}, {143, 27}, {144, 9}, {145, 5},   {146, 3},  {147, 2}};

std::vector<InteriorItem> itemsLeft() {
    return GameManager::getInstance()->getAvailableEventItems(GiftBoxView::decorationSet);
}

bool isTable(const InteriorItem& item) {
    return item.type == "TABLE" || item.type == "TABLE_ITEMS";
}

void unlock(const InteriorItem& item) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (item.type == "PIZZABOX")
        profile->unlockPizzabox(item.id);
    else if (item.type == "FLOOR")
        profile->unlockFloorItem(item.id);
    else if (item.type == "WALL")
        profile->unlockWallItem(item.id);
    else if (item.type != "EXTERIOR")
        profile->unlockDecorItem(item.id, StoreMode::current);
}

void activate(const InteriorItem& item) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (item.type == "PIZZABOX") return profile->setCurrentPizzaboxID(item.id);
    if (item.type == "FLOOR") return profile->setCurrentFloorID(item.id);
    if (item.type == "WALL") return profile->setCurrentWallID(item.id);
    if (item.type == "EXTERIOR") return;
    for (const InteriorItem& other : GameManager::getInstance()->getDecorElements())
        if (other.place == item.place && other.id != item.id) profile->deactivateDecorItem(other.id);
    profile->activateDecorItem(item.id, StoreMode::current);
}

}  // namespace

GiftBoxStatus GiftBoxView::getStatus() {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int lastDay = profile->getLastXmasGiftDay();  // 0: a box waits to be opened
    // Checked before the empty set, so a waiting box keeps its Open button even then;
    // buildHasOpenedAGiftLayer() handles having nothing to give.
    if (lastDay == 0) return GiftBoxStatus::CAN_OPEN_A_GIFT;
    if (itemsLeft().empty()) return GiftBoxStatus::HAS_PURCHASED_ALL;
    return lastDay < profile->getCurrentDay() ? GiftBoxStatus::CAN_BUY_A_GIFT : GiftBoxStatus::NO_AVAILABLE;
}

int GiftBoxView::getGiftBoxPrice() {
    // The division rounds down, so the price rises with every second item: 12 left give 0, 11 and
    // 10 give 5, 9 gives 10, and 1 gives 30.
    return 5 * (6 - int(itemsLeft().size()) / 2);
}

std::string GiftBoxView::getRemainTime() {
    // Once the season is over, endTime() returns the end of next year's.
    if (!seasons::christmas.isInDates()) return "";
    return getTimeString(std::uint32_t(seasons::christmas.endTime() - unixTime()));
}

int GiftBoxView::getItemWeight(int item) {
    const auto found = weights.find(item);
    return found == weights.end() ? 0 : found->second;
}

InteriorItem GiftBoxView::getNextItem(bool tablesAllowed) {
    std::vector<InteriorItem> candidates = itemsLeft();
    if (!tablesAllowed) std::erase_if(candidates, isTable);
    if (candidates.empty()) return {};
    int total = 0;
    for (const InteriorItem& item : candidates) total += getItemWeight(item.id);
    // Weights 18 and 6 make a total of 24. A draw of 20 leaves 2 after the first item and -4 after
    // the second, which is taken. An item without a weight can't be hit; if no candidate has one,
    // the first is returned.
    int drawn = total > 0 ? int(engine::randomBelow(std::uint32_t(total))) : 0;
    for (const InteriorItem& item : candidates) {
        drawn -= getItemWeight(item.id);
        if (drawn < 0) return item;
    }
    return candidates.front();
}

// ======== Giving and taking

bool giftBox::isAnythingLeft() {
    return !itemsLeft().empty();
}

InteriorItem giftBox::open() {
    // The size must be read before unlocking: a full set of 12 marks the first box, which leaves
    // tables out. Call this only while something is left, as an empty item would be passed to
    // unlock() too.
    const InteriorItem item = GiftBoxView::getNextItem(itemsLeft().size() != wholeSet);
    unlock(item);
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setLastXmasGiftDay(profile->getCurrentDay());
    AchievementSystem::getInstance()->TrackVariableIncrement(AchievementVariable::XMAS_19_EVENT_COMPLETED, 1);
    AchievementSystem::getInstance()->CheckAchievementsUnlocked(nullptr);
    profile->Save(true);
    return item;
}

bool giftBox::buy(int price) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (profile->getCoins() < price) return false;
    profile->addCoins(-price);
    profile->setLastXmasGiftDay(0);
    profile->Save(true);
    return true;
}

bool giftBox::canStandInShop(const InteriorItem& item) {
    return !isTable(item) || GameManager::getInstance()->isUpgradeUnlocked("MoreTables");
}

void giftBox::putIntoShop(const InteriorItem& item) {
    activate(item);
    PlayerProfile::getInstance()->Save(true);
}
