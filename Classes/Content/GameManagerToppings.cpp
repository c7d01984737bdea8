// What can lie on a pizza: codes, prices, and whether the shop has it.
#include <algorithm>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"

namespace {

// Translates between toppings and their codes, lists what can be bought, and tells what the shop
// has. Constant tables describe the toppings, while the player profile holds what is unlocked and
// how much eggplant is in stock. toppingAvailable is the common test that unlocking, festivals,
// orders and recipes build on. unlockTopping writes the profile entries that the order pool later
// reads.
struct CodeEntry {
    const char* code;
    Topping topping;
};
// The words of the order notation that are no toppings.
constexpr CodeEntry codes[] = {
    {"none", Topping::NONE},        {"wt", Topping::WHEAT_DOUGH},  {"wd", Topping::WELL_DONE},
    {"meats", Topping::MEATS},      {"fruits", Topping::FRUITS},   {"veggies", Topping::VEGGIES},
    {"vegan", Topping::VEGAN},      {"seafood", Topping::SEAFOOD}, {"any", Topping::ANY},
    {"anycuts", Topping::ANY_CUTS},
};

// Which toppings customers ask for in vain. Each row applies from its day until the next row's.
struct HintEntry {
    int day;
    int toppings;  // how many of `hintToppings`, from the first on
};
// The last row only ends the one before it, so hints stop after day 30.
constexpr HintEntry hintEntries[] = {{4, 1}, {9, 2}, {15, 3}, {21, 4}, {26, 5}, {31, 0}};
constexpr Topping hintToppings[] = {Topping::SAUSAGE, Topping::MUSHROOM, Topping::OLIVE, Topping::ONION,
                                    Topping::BELL_PEPPER};
constexpr int daysWithTwoHints[] = {12, 17, 20, 24, 25, 28, 29, 30};

constexpr char eggplantStock[] = "eggplant";

}  // namespace

std::map<std::string, Topping> GameManager::getCodeToppingMap() {
    // Filled on the first call, then copied for each caller. emplace keeps the first entry, so a
    // code in the topping table wins over the same word in `codes`.
    static const std::map<std::string, Topping> map = [] {
        std::map<std::string, Topping> filled;
        for (const ToppingEntry& entry : toppingTable) filled.emplace(entry.code, entry.topping);
        for (const CodeEntry& entry : codes) filled.emplace(entry.code, entry.topping);
        return filled;
    }();
    return map;
}

std::string GameManager::getCodeFromTopping(Topping topping) {
    if (const ToppingEntry* entry = findTopping(topping)) return entry->code;
    for (const CodeEntry& entry : codes)
        if (entry.topping == topping) return entry.code;
    // An empty text means that the topping has no code.
    return "";
}

std::map<Topping, ToppingItem> GameManager::getToppingItems() {
    // Wheat dough is bought like a topping.
    std::map<Topping, ToppingItem> items = {
        {Topping::WHEAT_DOUGH, {.profileKey = "WHEAT_DOUGH", .price = 11500, .chapterIndex = 1}}};
    for (const ToppingEntry& entry : toppingTable)
        if (entry.item.profileKey) items[entry.topping] = entry.item;
    return items;
}

std::map<Topping, ToppingItem> GameManager::getToppingsForSale(bool wideCounter) {
    std::map<Topping, ToppingItem> items = getToppingItems();
    std::erase_if(items, [wideCounter](const auto& entry) {
        const auto& [topping, item] = entry;
        // Late toppings depend only on the profile's permission, so this must return before the
        // counter is considered. The others from chapter 2 need the wide counter. Toppings already
        // unlocked are not removed here.
        if (isLate(topping)) return !PlayerProfile::getInstance()->getToppingCanUnlock(item.profileKey);
        return item.chapterIndex == 1 && !wideCounter;
    });
    return items;
}

std::vector<std::pair<Topping, Topping>> GameManager::getToppingCategoryPair() {
    // Recipes name the toppings of chapter 2 in this sequence, not in the table's.
    constexpr Topping chapter2[] = {Topping::BASIL, Topping::HAM, Topping::BACON, Topping::ANCHOVY, Topping::PINEAPPLE};
    constexpr auto isOfChapter2 = [](const ToppingEntry& entry) { return entry.item.chapterIndex == 1; };
    // Compares only the number of entries, which is what keeps `next` from running past the list.
    static_assert(std::ranges::count_if(toppingTable, isOfChapter2) == std::ssize(chapter2),
                  "every topping of chapter 2 has a place in this list");
    const Topping* next = chapter2;
    std::vector<std::pair<Topping, Topping>> pairs;
    for (const ToppingEntry& row : toppingTable) {
        // Rows of chapter 2 keep their places in the table, but the list decides who fills them:
        // the first such row yields basil, the second ham. Each listed topping must be in the
        // table, as the result of findTopping is dereferenced at once.
        const ToppingEntry& entry = isOfChapter2(row) ? *findTopping(*next++) : row;
        pairs.emplace_back(entry.topping, entry.category);
        // A topping with two categories appears twice, so the result can't be treated as one entry
        // per topping.
        if (entry.otherCategory != Topping::NONE) pairs.emplace_back(entry.topping, entry.otherCategory);
    }
    return pairs;
}

std::vector<ToppingHint> GameManager::getToppingHints() {
    std::vector<ToppingHint> hints;
    // Days 4 to 8 offer sausage only, days 9 to 14 sausage and mushroom. Day 12 is also listed
    // among the days with two hints, so it gets 2 where day 11 gets 1.
    for (std::size_t i = 0; i + 1 < std::size(hintEntries); ++i)
        for (int day = hintEntries[i].day; day < hintEntries[i + 1].day; ++day) {
            const bool two = std::count(std::begin(daysWithTwoHints), std::end(daysWithTwoHints), day) != 0;
            hints.push_back({day, two ? 2 : 1, {hintToppings, hintToppings + hintEntries[i].toppings}});
        }
    return hints;
}

bool GameManager::toppingAvailable(Topping topping) {
    if (topping == Topping::SAUCE || topping == Topping::CHEESE || topping == Topping::NONE) return true;
    // Eggplant is used up, so its stock decides and not an unlocked flag.
    if (topping == Topping::EGGPLANT) return getToppingAmount(topping) >= 1;
    // Can be kept between calls, because the items come from constant tables; whether one is
    // unlocked is asked anew each time.
    static const auto items = getToppingItems();
    const auto item = items.find(topping);
    return item != items.end() && isToppingUnlocked(item->second.profileKey);
}

bool GameManager::isToppingUnlocked(const std::string& profileKey) {
    return PlayerProfile::getInstance()->getToppingUnlocked(profileKey);
}

void GameManager::unlockTopping(Topping topping) {
    const auto items = getToppingItems();
    const auto item = items.find(topping);
    // Stops a repeated call from making an old topping count as new again.
    if (toppingAvailable(topping) || item == items.end()) return;
    PlayerProfile* profile = PlayerProfile::getInstance();
    profile->setToppingUnlocked(item->second.profileKey, true);
    // buildDialogsPool reads the topping and its day to favour new toppings for a few days.
    profile->setLastToppingUnlocked(toInt(topping));
    profile->setLastToppingUnlockedDay(profile->getCurrentDay());

    // Moves the story of chapter 3 on if it was waiting for this topping.
    const int progress = profile->getChapter3Progress(), next = chapter3::progressWith(topping, progress);
    if (next != progress) profile->setChapter3Progress(next);
}

std::vector<Topping> GameManager::getMissingCh1Toppings() {
    std::vector<Topping> missing;
    // Index 0 stands for chapter 1, index 1 for chapter 2.
    for (const auto& [topping, item] : getToppingItems())
        if (item.chapterIndex == 0 && !toppingAvailable(topping)) missing.push_back(topping);
    return missing;
}

int GameManager::getToppingAmount(Topping topping) {
    // Only eggplant is counted; 0 for another topping doesn't mean that the shop lacks it.
    return topping == Topping::EGGPLANT ? PlayerProfile::getInstance()->getToppingAmount(eggplantStock) : 0;
}

void GameManager::setToppingAmount(Topping topping, int amount) {
    if (topping != Topping::EGGPLANT) {
        engine::Log::warning("Content", "Useless call");
        return;
    }
    // Stored before the listeners are told, so one that asks for the amount gets the new value.
    PlayerProfile::getInstance()->setToppingAmount(eggplantStock, amount);
    toppingAmountListeners_.tell(
        [topping](ToppingAmountListener& listener) { listener.onToppingAmountChanged(topping); });
}

int GameManager::getToppingsUnlocked(int chapter) {
    int count = 0;
    for (const auto& [topping, item] : getToppingItems())
        count += item.chapterIndex < chapter && isToppingUnlocked(item.profileKey);
    return count;
}

PizzaBoxBaseColor stringToPizzaboxColor(const std::string& word) {
    constexpr const char* words[] = {"WHITE",  "BLACK", "BROWN", "GOLD",   "RED", "ORANGE",
                                     "YELLOW", "GREEN", "BLUE",  "PURPLE", "PINK"};
    const auto found = std::find(std::begin(words), std::end(words), word);
    // The words must stand in the enum's sequence: "WHITE" at position 0 becomes 1 and "BROWN" at
    // position 2 becomes 3. The comparison is exact, so "white" gives NONE.
    return found == std::end(words) ? PizzaBoxBaseColor::NONE : PizzaBoxBaseColor(found - words + 1);
}
