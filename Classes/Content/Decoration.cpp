/*
 * Answers what the player owns and shows, and changes it, with the profile as the only store of
 * that state. Each function sorts an item into one of three groups: kinds with exactly one current
 * item, found through the table `kinds`, then the shop front, then all other decoration. Putting
 * an item up first clears its place. `currentLook()` gathers the result for a view.
 */
#include "Content/Decoration.h"

#include <algorithm>

#include "Content/GameManager.h"
#include "Engine/Input/Events.h"
#include "Profile/PlayerProfile.h"
#include "Shell/GameEvents.h"

namespace {

// One item of each of these kinds is always in use; the saved game keeps that item's id.
struct Kind {
    // Pointers to the profile's methods let one piece of code serve all three kinds. The text must
    // equal `InteriorItem::type` exactly, or the item is treated as ordinary decoration.
    const char* type;
    bool (PlayerProfile::*isOwned)(int) const;
    void (PlayerProfile::*own)(int);
    int (PlayerProfile::*current)() const;
    void (PlayerProfile::*setCurrent)(int);
};
constexpr Kind kinds[] = {
    {"FLOOR", &PlayerProfile::isFloorItemUnlocked, &PlayerProfile::unlockFloorItem, &PlayerProfile::getCurrentFloorID,
     &PlayerProfile::setCurrentFloorID},
    {"WALL", &PlayerProfile::isWallItemUnlocked, &PlayerProfile::unlockWallItem, &PlayerProfile::getCurrentWallID,
     &PlayerProfile::setCurrentWallID},
    {"PIZZABOX", &PlayerProfile::isPizzaboxUnlocked, &PlayerProfile::unlockPizzabox,
     &PlayerProfile::getCurrentPizzaboxID, &PlayerProfile::setCurrentPizzaboxID},
};

// Null means that the item has no kind with a single current id; the callers then go on to the
// shop front and the other decoration.
const Kind* kindOf(const InteriorItem& item) {
    const auto kind =
        std::find_if(std::begin(kinds), std::end(kinds), [&](const Kind& k) { return item.type == k.type; });
    return kind == std::end(kinds) ? nullptr : kind;
}

bool isOutside(const InteriorItem& item) {
    return item.type == "EXTERIOR";
}

// Leaves the tablet case's name alone: `putUp()` overwrites it and `takeDown()` empties it. Not
// meant for the kinds in the table, which have no switch of their own.
void switchOff(const InteriorItem& item) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (isOutside(item)) {
        profile->deactivateExteriorItem(item.id);
    } else {
        profile->deactivateDecorItem(item.id);
    }
}

void changeTabletCase(const std::string& name) {
    PlayerProfile::getInstance()->setCurrentZavidCase(name);
    // Sent after the name is stored, so listeners that ask for it get the new one.
    engine::events.send(gameEvents::zavidSkinChanged);
}

std::vector<InteriorItem> thingsInside() {
    return GameManager::getInstance()->getInteriorItemsByTypes({"WALL", "FLOOR", "PIZZABOX", "EXTERIOR"}, true);
}

// The result points into `items`, so the vector has to outlive it.
const InteriorItem* findId(const std::vector<InteriorItem>& items, int id) {
    const auto item = std::find_if(items.begin(), items.end(), [id](const InteriorItem& i) { return i.id == id; });
    return item == items.end() ? nullptr : &*item;
}

std::string pictureFile(const std::vector<InteriorItem>& items, int id) {
    const InteriorItem* item = findId(items, id);
    return (item ? item->sprite : "") + ".png";
}

}  // namespace

bool decoration::isOwned(const InteriorItem& item) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    if (const Kind* kind = kindOf(item)) return (profile->*kind->isOwned)(item.id);
    return isOutside(item) ? profile->isExteriorItemUnlocked(item.id) : profile->isDecorItemUnlocked(item.id);
}

// Only records the ownership. Showing the item takes a separate call of `putUp()`.
void decoration::own(const InteriorItem& item) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    if (const Kind* kind = kindOf(item)) {
        (profile->*kind->own)(item.id);
    } else if (isOutside(item)) {
        profile->unlockExteriorItem(item.id);
    } else {
        profile->unlockDecorItem(item.id, StoreMode::current);
    }
}

bool decoration::isInUse(const InteriorItem& item) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    // These kinds have no flag for each item: an item is in use if its id is the saved one.
    if (const Kind* kind = kindOf(item)) return (profile->*kind->current)() == item.id;
    return isOutside(item) ? profile->isExteriorItemActivated(item.id) : profile->isDecorItemActivated(item.id);
}

void decoration::putUp(const InteriorItem& item) {
    PlayerProfile* profile = PlayerProfile::getInstance();
    // Storing the new id replaces the old one, so there is no place to clear.
    if (const Kind* kind = kindOf(item)) return (profile->*kind->setCurrent)(item.id);
    const bool outside = isOutside(item);
    // Clears the place before the new item goes in. The item itself is skipped, so putting up
    // something that already hangs there doesn't switch it off. Front and inside are searched
    // apart, so equal place names in the two don't disturb each other.
    for (const InteriorItem& other :
         outside ? GameManager::getInstance()->getInteriorItemsByTypes({"EXTERIOR"}, false) : thingsInside())
        if (other.place == item.place && other.id != item.id && isInUse(other)) switchOff(other);
    if (outside) {
        profile->activateExteriorItem(item.id);
    } else {
        profile->activateDecorItem(item.id, StoreMode::current);
    }
    // The case's sheet name is kept apart from the activated item, so both have to change
    // together.
    if (item.type == "ZAVID_CASE") changeTabletCase(item.tag);
}

bool decoration::canBeTakenDown(const InteriorItem& item) {
    // Of the counter items only the one at place "CI" is fixed; those at other places may go.
    return !kindOf(item) && item.type != "WINDOW" && item.type != "COUNTER" &&
           !(item.type == "COUNTER_ITEM" && item.place == "CI");
}

void decoration::takeDown(const InteriorItem& item) {
    if (!canBeTakenDown(item)) return;
    switchOff(item);
    if (item.type == "ZAVID_CASE") changeTabletCase("");
}

int decoration::countInUse(const std::string& set) {
    const auto items = GameManager::getInstance()->getInteriorItemsOfSet(set, "");
    // Items of the shop front don't count, even if they belong to the set and are in use.
    return int(std::count_if(items.begin(), items.end(),
                             [](const InteriorItem& item) { return !isOutside(item) && isInUse(item); }));
}

std::string decoration::tabletCase() {
    const std::string name = PlayerProfile::getInstance()->getCurrentZavidCase(false);
    const auto cases = GameManager::getInstance()->getInteriorItemsByTypes({"ZAVID_CASE"}, false);
    // A saved name that no case in the game's data carries counts as the plain case, so callers
    // never get an unknown sheet.
    const bool known = std::any_of(cases.begin(), cases.end(), [&](const InteriorItem& i) { return i.tag == name; });
    return known ? name : "";
}

decoration::ShopLook decoration::currentLook() {
    GameManager* game = GameManager::getInstance();
    const PlayerProfile* profile = PlayerProfile::getInstance();
    ShopLook look;
    look.floorFile = pictureFile(game->getFloorItems(), profile->getCurrentFloorID());
    look.wallsFile = pictureFile(game->getWallItems(), profile->getCurrentWallID());
    // Kept in a variable because `box` points into it; a temporary would be gone before the next
    // lines use it.
    const auto boxes = game->getPizzaBoxes();
    if (const InteriorItem* box = findId(boxes, profile->getCurrentPizzaboxID())) {
        look.boxSheet = box->sprite;
        const PizzaBoxBaseColor color = stringToPizzaboxColor(box->tag);
        // A tag without a known colour leaves the default, brown.
        if (color != PizzaBoxBaseColor::NONE) look.boxColor = color;
    }
    look.items = game->getDecorElements();
    // Starts from all the elements that the game lists and keeps those in use.
    std::erase_if(look.items, [](const InteriorItem& item) { return !isInUse(item); });
    return look;
}
