// Rows of the game's tables and catalogues.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Content/Topping.h"

namespace engine {
class Sprite;
}

// A way to ask for a number of slices.
struct SliceDescription {
    std::string firstLineText;   // added to the order as the customer first says it
    std::string secondLineText;  // ... and when he is asked again
    std::string thirdText;       // ... and when he says it plainly
    int sliceCount = 0;
    bool multiple = false;  // true: for orders of two or more pizzas; false: for one
};

// A way to ask for a well-done bake.
struct CookDescription {
    std::string firstLineText;
    std::string secondLineText;
    std::string thirdText;
    bool multiple = false;
};

// Something to put into the shop or onto its front.
struct InteriorItem {
    int id = 0;
    std::string type;  // "WALL", "FLOOR", "PIZZABOX", "EXTERIOR", "POSTER", "TABLE" ...
    std::string set;
    std::string place;  // the shop shows only one item at each place
    std::string tag;
    std::uint32_t eventEndTime = 0;  // when its season ends; 0: its card shows no time
    int frameCount = 1;
    float frameDelay = 0;
    int zOrder = 0;
    int priceTier = 0;  // 0: it has a price of its own
    int currency = 0;   // 0 cents, 1 coins
    int price = 0;      // negative: not for sale
    std::string sprite;
    std::string name;
    int sortOrder = 0;
    engine::Sprite* placedSprite = nullptr;  // while it is on show
    bool big = false;
};

struct UpgradeItemEntry {
    std::string id;
    std::string picture;
    std::string title;
    std::string description;
    Topping topping = Topping::NONE;  // whose pieces a helper lays; NONE for all other upgrades
    std::uint32_t auxNumber = 0;
    std::uint32_t currency = 0;  // 0 cents, 1 coins
    std::int32_t price = 0;      // -1: not sold
    std::int32_t itemNumber = 0;
    bool hiredPerDay = false;
    bool switchable = false;  // can be switched off again

    UpgradeItemEntry() = default;
    UpgradeItemEntry(std::string id, std::uint32_t auxNumber, std::uint32_t currency, std::int32_t price,
                     bool hiredPerDay, bool switchable, Topping topping, std::string picture, std::string title,
                     std::string description, std::int32_t itemNumber)
        : id(std::move(id)),
          picture(std::move(picture)),
          title(std::move(title)),
          description(std::move(description)),
          topping(topping),
          auxNumber(auxNumber),
          currency(currency),
          price(price),
          itemNumber(itemNumber),
          hiredPerDay(hiredPerDay),
          switchable(switchable) {}
};

// A pizza with a name.
struct RecipeDescription {
    std::string key;  // empty: no recipe
    std::string title;
    std::string order;  // "[sa, ch, pe]"
};

// On which days customers ask for toppings that the shop doesn't have yet.
struct ToppingHint {
    int day = 0;
    int count = 0;  // how many customers ask on that day
    std::vector<Topping> toppings;
};

struct NewsStory {
    int key = 0;     // the day it is told on; below 0: a kind of story
    int visual = 0;  // the number of its picture on the television; below 1: none
    std::string text;
    int alternativeGroup = 0;  // of the stories with the same number only one is told
    // Conditions; -1: none.
    int hoboVisits = -1;
    int fundsCondition = -1;  // 0: only with less than 100.00 in the till, 1: only with 100.00 or more
    int reviewStars = -1;
    int overallRating = -1;
    bool averageReviewFollows = false;
    bool criticReviewFollows = false;
    int reviewVariant = -1;
    // 0: told only until the player has put money into the Rizuzuvoda, or into DoRere.
    int rizuzuvodaCondition = -1;
    int dorereCondition = -1;
};

enum class PizzaBoxBaseColor : std::uint8_t {
    NONE,
    WHITE,
    BLACK,
    BROWN,
    GOLD,
    RED,
    ORANGE,
    YELLOW,
    GREEN,
    BLUE,
    PURPLE,
    PINK
};
PizzaBoxBaseColor stringToPizzaboxColor(const std::string& word);
