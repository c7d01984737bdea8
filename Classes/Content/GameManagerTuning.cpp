// The day's numbers, from the rules in DayTuning.h and what the player has.
#include "Content/Chapter3Story.h"
#include "Content/DayTuning.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"

namespace {

// Stays in force when no review, festival or slow early day applies; day 1 returns before it is
// read.
constexpr int usualDelay = 2;

// Works in float and cuts the fraction instead of rounding: scaled(1.5f, 25) gives 37, not 38.
int scaled(float multiplier, int cents) {
    return int(multiplier * float(cents));
}

}  // namespace

bool GameManager::checkRainForDay(int day) {
    const PlayerProfile* profile = PlayerProfile::getInstance();
    const int step = profile->getChapter3Progress();
    // From chapter 3 on it rains only until the portrait of Odric Vale, who loves the rain, hangs on the picture wall,
    // and never during the convention.
    const bool cameWithRain = profile->getSpecialCharacterCounter("Odric Vale") > 0;
    if (step >= chapter3::begins && (chapter3::isConventionOpen(step) || cameWithRain)) return false;
    // The roll is fresh on each call after chapter 1, so two calls for the same day can disagree.
    // rainChance is a percentage: at 30, rolls of 0 to 29 mean rain.
    return day > lastDayOfChapter1 ? engine::randomBelow(100) < tuning::rainChance : tuning::rainsInChapter1(day);
}

// Snow follows the season alone, which is why the day is ignored.
bool GameManager::checkSnowForDay(int) {
    return seasons::christmas.isOpen();
}

float GameManager::getStageTimeForDay(int day) {
    return tuning::businessDaySeconds(day, isUpgradeAvailable("LongerDays"));
}

float GameManager::getCustomerPatienceTime() {
    return isUpgradeUnlocked("HappyFolks") ? tuning::happyPatienceSeconds : tuning::patienceSeconds;
}

// The first matching branch wins: review, half-and-half festival, topping festival, then the slow
// early days. Only the mascot changes the result afterwards.
float GameManager::getCustomerDelayForDay(int day) {
    if (day == 1) return 1;
    const int criticDay = PlayerProfile::getInstance()->getLastCriticDay();
    int delay = usualDelay;
    // The sign of criticDay tells a good review from a bad one, and 0 means neither. With 10, days
    // 10 and 11 are busy; with -10, the same two days are slow.
    if (criticDay >= 1 && day - criticDay < 2) {
        delay = 1;  // everybody has read the good review
    } else if (criticDay < 0 && day + criticDay < 2) {
        delay = 3;
    } else if (getFestival(day) == Festival::HALFHALF) {
        delay = 1;
    } else if (const std::vector<Topping> wanted = getFestivalToppings(day); !wanted.empty()) {
        delay = 1;
        // One wanted topping that the player lacks is enough for the long delay, even if the
        // others are there.
        for (const Topping topping : wanted)
            if (!toppingAvailable(topping)) delay = 4;
    } else if (!isUpgradeUnlocked("MoreTables")) {
        if (day == 20) delay = 3;
        if (day == 26 || day == 27) delay = 4;
    }
    // Multiplying before dividing matters in whole numbers: 4 becomes 3, 3 becomes 2 and 2 becomes
    // 1, whereas 4 / 5 on its own would be 0.
    if (isUpgradeAvailable("PizzaMascot")) delay = delay * 4 / 5;
    return float(delay);
}

int GameManager::getOvenHealth(int day) {
    return tuning::ovenHealth(day - PlayerProfile::getInstance()->getLastRepairOvenDay());
}

float GameManager::getOvenSpeed(int day, bool oiled) {
    return tuning::ovenSpeed(day - PlayerProfile::getInstance()->getLastRepairOvenDay(), oiled);
}

float GameManager::getOvenTotalDuration(bool oiled) {
    // Oil and the activated upgrade don't add up: either one or both give 5.
    return oiled || isUpgradeAvailable("SpeedyOven") ? 5 : 10;
}

float GameManager::getInfestationChance(int day) {
    return tuning::infestationChance(day, PlayerProfile::getInstance()->getLastBugSprayUse());
}

float GameManager::getBreakInChance(int day) {
    return tuning::breakInChance(day, PlayerProfile::getInstance()->getLocksRepairs());
}

int GameManager::getWarmerHealth(int day) {
    // Without a warmer its age counts as 0 days, so the stored repair day isn't used.
    if (!isUpgradeUnlocked("PizzaWarmer")) return tuning::warmerHealth(0);
    return tuning::warmerHealth(day - PlayerProfile::getInstance()->getLastRepairWarmerDay());
}

// The price comes without moneyMultiplier, which getPriceForPizza applies once to the whole sum.
int GameManager::getPriceForTopings(Topping topping) {
    const ToppingEntry* entry = findTopping(topping);
    return entry ? entry->price : 0;
}

int GameManager::getToppingCost(Topping topping) {
    // NONE stands for the dough here, as it does as a key in the costs of getCostForPizza.
    if (topping == Topping::NONE) return tuning::doughCost;
    const ToppingEntry* entry = findTopping(topping);
    return entry ? entry->cost : 0;
}

int GameManager::getDoughCost() {
    return tuning::doughCost;
}

int GameManager::getPriceForPizza(PizzaDefinition pizza) {
    const float share = pizza.isHalfAndHalf() ? 0.5f : 1.0f;
    int sum = 0;
    // The sum is cut to whole cents after each topping. Two toppings of 25 on a half-and-half
    // pizza give 12 and then 24, not 25.
    for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
        for (const Topping topping : *half) sum = int(float(sum) + share * float(getPriceForTopings(topping)));
    return scaled(moneyMultiplier, sum + tuning::doughPrice);
}

// Adds to the caller's map without clearing it, so several pizzas can share one map. The result
// covers this pizza only.
int GameManager::getCostForPizza(PizzaDefinition pizza, std::map<Topping, int>& costs) {
    const int dough = scaled(moneyMultiplier, tuning::doughCost);
    costs[Topping::NONE] += dough;
    int total = 0;
    for (const auto* half : {&pizza.toppings, &pizza.secondHalfToppings})
        for (const Topping topping : *half) {
            if (!isRealTopping(topping)) continue;
            // Other toppings take 12 to 18 units at random, so the same pizza can cost a different
            // amount on the next call.
            int units = int(engine::randomBelow(7)) + 12;
            if (topping == Topping::CHEESE) units = 55;
            if (topping == Topping::SAUCE) units = 45;
            // Whole-number halving: cheese takes 27 units per half, sauce 22.
            if (pizza.isHalfAndHalf()) units /= 2;
            const int before = total;
            total = int(float(total) + float(units * getToppingCost(topping)) * moneyMultiplier);
            // Books the growth of the truncated total, so the entries added here and the dough sum
            // up exactly to the returned cost.
            costs[topping] += total - before;
        }
    return total + dough;
}

int GameManager::getRent(int day) {
    return scaled(moneyMultiplier, tuning::rent(day, PlayerProfile::getInstance()->getOverallRating()));
}

int GameManager::getPestControlFine() {
    return scaled(moneyMultiplier, tuning::pestControlFine);
}

float GameManager::getDailyRatingBooster(int rating) {
    return tuning::ratingBooster(rating);
}
