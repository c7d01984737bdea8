// Names of pizza shops and of those who write about them.
#include <algorithm>
#include <cstdio>

#include "Content/GameManager.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Shell/I18N.h"
#include "Shell/Wording.h"
#include "Texts/AnyLine.h"

namespace {

// Saved games hold positions in these two lists: words may change, places may not.
constexpr auto shopNames =
    textList({"Master Ovenist", "Slice of Life",   "Golden Tomato", "Happy Crust",    "Cheesy Moon",    "Upper Crust",
              "Hot Stone",      "Little Basil",    "Dough Joe",     "Tasty",          "Crispy Corner",  "Mozza Mia",
              "Flying Dough",   "Red Pepper",      "Melted Heart",  "The Last Slice", "Sunny Olive",    "Rolling Pin",
              "Saucy",          "Old Oven",        "Dancing Slice", "Crumbly",        "Secret Sauce",   "Big Bite",
              "Savory",         "Lucky Pepperoni", "Thin Crust",    "Warm Box",       "Spicy Uncle",    "Cheese Please",
              "Round Table",    "Fresh Basil",     "Wheat Dreams",  "Seventh Heaven", "Smoky",          "Seven Slices",
              "Copper Oven",    "Pizza My Heart",  "Tomato Garden", "Doughlicious",   "Hungry Mushroom"},
             "Random Shop Name");
constexpr auto shopKinds =
    textList({"Pizzeria", "Pizza Shop", "Kitchen", "Pizza House", "Trattoria", "Co"}, "Random Shop Kind Name");
// The build stops if either list grows or shrinks. Two words that trade places go unnoticed here,
// so their order must be kept by hand.
static_assert(std::size(shopNames) == 41 && std::size(shopKinds) == 6);

constexpr const char* reviewerFirstWords[] = {
    "Sauce", "Pepperoni", "Tasty",  "Cheesy", "Crusty", "Olive",  "Onion",  "Bacon",     "Basil", "Mushroom", "Zesty",
    "Spicy", "Crispy",    "Hungry", "Saucy",  "Yummy",  "Shrimp", "Pepper", "Pineapple", "Corn",  "Tomato",   "Dough",
};
constexpr const char* reviewerSecondWords[] = {
    "lover", "eater", "slice", "fan",     "muncher", "nibbler", "pizza", "bite",  "tummy",  "taster",
    "crumb", "crust", "fork",  "gobbler", "friend",  "hunter",  "mouth", "plate", "dinner", "lunch",
};
static_assert(std::size(reviewerFirstWords) == 22 && std::size(reviewerSecondWords) == 20);

// Returns the word at index `*wish`. If `*wish` is below 0, picks a word at random and stores its index there. If
// `wish` is null, only picks one.
template <std::size_t size>
const Text& choose(const std::array<Text, size>& words, int* wish) {
    int index = int(engine::randomBelow(size));
    // A position past the end falls back to the last word: 50 among the 41 shop names becomes 40,
    // "Hungry Mushroom".
    if (wish && *wish >= 0) index = std::min(*wish, int(size) - 1);
    // Reports the index really used, so the caller learns of a random pick as well as of a
    // shortened wish.
    if (wish) *wish = index;
    return words[std::size_t(index)];
}

}  // namespace

// A title stored as text wins. Otherwise the title is put together from two saved positions, which
// are drawn and saved the first time. As positions are kept rather than words, the title follows
// the language of the game.
std::string GameManager::getShopTitle() {
    PlayerProfile& profile = *PlayerProfile::getInstance();
    if (const std::string title = profile.getShopTitle(); !title.empty()) return title;
    int name = profile.getShopTitleName(), kind = profile.getShopTitleKind();
    // One missing position is enough to save both again, but the other one survives: with name 3
    // and kind -1 the name stays "Happy Crust" and only the kind is drawn.
    const bool isNew = name < 0 || kind < 0;
    const std::string title = getRandomShopTitle(&name, &kind);
    if (isNew) {
        profile.setShopTitleKind(kind);
        profile.setShopTitleName(name);
    }
    return title;
}

void GameManager::setShopTitle(std::string title) {
    PlayerProfile::getInstance()->setShopTitle(title);
}

// Either pointer may be null or point to a negative number for a random word; choose() then fills
// in the index if there is a place for it.
std::string GameManager::getRandomShopTitle(int* name, int* kind) {
    const std::string nameWord = I18N::_x(choose(shopNames, name));
    const std::string kindWord = I18N::_x(choose(shopKinds, kind));
    // A language that puts no gap between words gets the two joined directly. The others use a
    // pattern, so that a translation can turn the order round.
    if (wordGap().empty()) return nameWord + kindWord;
    return I18N::I18nUtils::formatMatch(
        I18N::_x("%s1 %s2", "Name of a pizza shop: %s1 is a Random Shop Name, %s2 a Random Shop Kind Name"), nameWord,
        kindWord);
}

std::string GameManager::getRandomReviewerName() {
    const std::string first = anyLine(reviewerFirstWords), second = anyLine(reviewerSecondWords);
    // randomBelow(99) gives 0 to 98, hence the 1 for a number from 1 to 99. Together with the word
    // lists that makes 22 * 20 * 99 = 43560 possible names.
    return first + second + std::to_string(1 + engine::randomBelow(99));
}
