// The calendar: festivals and chapters.
#include <algorithm>
#include <set>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/System/Log.h"
#include "Profile/PlayerProfile.h"

namespace {

// Decides which festival falls on a day and which chapter the game is in, working from days and
// progress kept in the player profile. A lookup asks for a fixed festival first and falls back to
// the days that scheduleFestival has stored. scheduleFestival gives a day only to festivals that
// have none yet, so the days already stored stay where they are.
constexpr int chapter1ToppingsForFree = 36;
// If several festivals have the same day, the one listed first here gets it.
constexpr Festival chapter2Festivals[] = {Festival::HAWAIIAN, Festival::PORK,      Festival::BASIL,
                                          Festival::ANCHOVY,  Festival::PINEAPPLE, Festival::WHEAT};

}  // namespace

Festival GameManager::getFestival(int day) {
    const Festival fixed = fixedFestival(day);
    return fixed != Festival::NONE ? fixed : getFestivalKind(day);
}

Festival GameManager::getFestivalKind(int day) {
    // A festival without a stored day yields 0, so the test for day 1 or later keeps a query for
    // day 0 from matching an unscheduled one.
    for (const Festival festival : chapter2Festivals)
        if (day >= 1 && getCh2FestivalDay(festival) == day) return festival;
    return Festival::NONE;
}

int GameManager::getCh2FestivalDay(Festival festival) {
    const std::string_view id = festivalId(festival);
    return id.empty() ? 0 : PlayerProfile::getInstance()->getFestivalDay(id);
}

void GameManager::scheduleFestival() {
    PlayerProfile* profile = PlayerProfile::getInstance();
    std::set<int> taken;
    std::vector<Festival> possible;
    // Walks the numeric range of the enum, so BASIL and HAWAIIAN have to stay its two ends.
    for (int i = int(Festival::BASIL); i <= int(Festival::HAWAIIAN); ++i) {
        const Festival festival = Festival(i);
        if (const int day = getCh2FestivalDay(festival); day >= 1) {
            taken.insert(day);
            continue;
        }
        std::vector<Topping> needed = toppingsOfFestival(festival);
        // The last festival needs everything that chapter 2 sells.
        if (festival == Festival::HAWAIIAN)
            needed.insert(needed.end(), {Topping::ANCHOVY, Topping::WHEAT_DOUGH, Topping::BASIL});
        if (std::all_of(needed.begin(), needed.end(), [this](Topping topping) { return toppingAvailable(topping); }))
            possible.push_back(festival);
    }
    // If the next slot is day s and s is taken, the first festival moves to s +
    // daysBetweenFestivals, and the second starts its search one gap after that.
    int day = nextFestivalSlot(profile->getCurrentDay());
    for (const Festival festival : possible) {
        while (taken.count(day)) day += daysBetweenFestivals;
        profile->setFestivalDay(festivalId(festival), day);
        taken.insert(day);
        engine::Log::info("Content", "%s Festival scheduled to %d day", std::string(festivalId(festival)).c_str(), day);
        day += daysBetweenFestivals;
    }
}

int GameManager::getCurrentChapter() {
    if (!isChapter2()) return 1;
    // Chapter 3 begins by story progress, not by a day.
    return PlayerProfile::getInstance()->getChapter3Progress() >= chapter3::deliveriesBegin ? 3 : 2;
}

bool GameManager::isChapter2() {
    return getCurrentDay() > lastDayOfChapter1;
}

void GameManager::forceCh1Toppings() {
    if (getCurrentDay() < chapter1ToppingsForFree) return;
    // The list is complete before the first unlock, so unlocking cannot disturb the loop.
    for (const Topping topping : getMissingCh1Toppings()) unlockTopping(topping);
}

bool GameManager::isValentinesDay() {
    return seasons::valentine.isOpen();
}
