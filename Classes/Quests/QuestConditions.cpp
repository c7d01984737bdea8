// What the story waits for: the words of the quests table's condition column.
#include <algorithm>
#include <string_view>
#include <unordered_map>

#include "Content/Chapter3Story.h"
#include "Content/GameManager.h"
#include "Content/Season.h"
#include "Engine/System/Random.h"
#include "Profile/PlayerProfile.h"
#include "Quests/EventSystem.h"
#include "Quests/GiftBoxView.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"
#include "Shell/Clock.h"
#include "Widgets/GameLabel.h"

using namespace chapter3;

namespace {

constexpr char plant[] = "eggplant";
constexpr char firstValentine[] = "PIZZA_MY_HEART";
constexpr char secondValentine[] = "YOUR_BIGGEST_FAN";

// Answers everything that a condition may ask about.
struct World {
    // Only a reference, so a World must not outlive the condition it was made for.
    // conditionPassed() makes one for a single question and drops it.
    const ConditionType& condition;
    GameManager& game = *GameManager::getInstance();
    PlayerProfile& profile = *PlayerProfile::getInstance();

    int day() const { return game.getCurrentDay(); }
    int progress() const { return profile.getChapter3Progress(); }
    int visits(const char* name) const { return profile.getSpecialCharacterCounter(name); }
    // The row supplies the measured value; the quests table supplies the number and the rule to
    // compare it with. This lets one row serve many thresholds.
    bool compares(int value) const { return QuestSystem::execRule(value, condition.value, condition.rule); }
    bool festival(Festival festival) const { return game.getFestivalKind(day()) == festival; }
    bool dayOfFestival(int number, int offset) const {
        // 0 means that there is no such festival, and must not be taken for a day. With the third
        // festival on day 20, an offset of 1 holds on day 21 only, and -2 on day 18 only.
        const int wanted = QuestSystem::getNDayFromFestival(number, offset);
        return wanted != 0 && day() == wanted;
    }
    // True at random, in `tenths` out of ten cases.
    static bool chance(std::uint32_t tenths) { return engine::randomBelow(10) < tenths; }

    bool hasNewWall() const {
        // Compares with the whole starting set, so changing from one default wall to another
        // doesn't count as new.
        const std::vector<InteriorItem> first = game.getInteriorItemsOfSet("DEFAULT", "WALL");
        return std::none_of(first.begin(), first.end(),
                            [this](const InteriorItem& wall) { return wall.id == profile.getCurrentWallID(); });
    }
    bool plantUntouched() const { return !profile.getPlantHasReceived(plant) && !profile.getPlantHasBeenTaken(plant); }

    // By date alone. winterIsOver() is its opposite whenever the dates are known, so it holds
    // before a season as well as after; the row that uses it also asks for two visits by Jingles.
    static bool winterDates() { return seasons::christmas.isInDates(); }
    // Also false without a network, as nobody knows the dates then.
    static bool winterIsOver() { return seasons::christmas.endTime() != 0 && !winterDates(); }
    // The same question that the gift box asks, so the story and the popup agree on when the set
    // is complete.
    bool winterItemsLeft() const { return !game.getAvailableEventItems(GiftBoxView::decorationSet).empty(); }

    bool storyUnlocked(const char* event) const { return EventSystem::getInstance()->isEventUnlocked(event); }
    bool storyRuns(const char* event) const {
        // An end day of 0 means that the story hasn't ended yet.
        return profile.getEventStarted(event) && profile.getEventEndDay(event) == 0;
    }
    bool storyProgress(const char* event) const {
        // A condition with value 0 can hold before the story has started, so that its beginning
        // can be asked about. Any other value needs a started story, and none holds after the end.
        return storyUnlocked(event) && (profile.getEventStarted(event) || condition.value == 0) &&
               profile.getEventEndDay(event) == 0 && compares(profile.getEventProgress(event));
    }
};

bool speaksBaseball() {
    constexpr std::string_view languages[] = {"ko", "es-ES", "zh-CN", "zh-TW", "ja", ""};
    const std::string language = gameLanguage();
    // The whole code has to match: "es-ES" is in the list, while "es" alone wouldn't be found.
    return std::find(std::begin(languages), std::end(languages), language) != std::end(languages);
}

// One entry of the table below: the test itself, and how the visit that depends on it is treated.
// The test is a plain function pointer, so the lambdas can't capture anything and get all they
// need through World.
struct Row {
    enum Kind { when, today, special };
    Row(Kind kind, bool (*holds)(const World&)) : kind(kind), holds(holds) {}

    Kind kind;
    bool (*holds)(const World&);
};
// For conditions that may hold on another day, too: a visitor who is still waiting at closing time can be sent home.
#define WHEN(...) Row(Row::when, [](const World& w) -> bool { return __VA_ARGS__; })
// The condition holds for one day, and then the story goes on: the visitor is received even after closing time.
#define TODAY(...) Row(Row::today, [](const World& w) -> bool { return __VA_ARGS__; })
// The visit counts as special content: at most one such visit a day, not counting random ones.
#define SPECIAL(...) \
    Row(Row::special, [](const World& w) -> bool { return !w.game.getHadSpecialContentToday() && (__VA_ARGS__); })

// Built at the first call and kept from then on. The keys are views of string literals, which live
// as long as the program; a key made from a temporary string would dangle. A new condition needs
// one row, and its macro decides the kind. Mind the days: a plant man rejected on day 10 gives
// eggplant_rejected_1st_time from day 13 on, while a plant last watered on day 12 gives
// eggplant_ready on day 13 alone.
const std::unordered_map<std::string_view, Row>& rows() {
    static const std::unordered_map<std::string_view, Row> all = {
        // --- Days, the shop and the first chapters
        {"day_half_half", TODAY(w.day() == 4)},
        {"day_hobo_1st_visit", TODAY(w.day() == 5)},
        {"day_dadad_slice_visit", SPECIAL(w.day() >= 6)},
        {"day_botanist_visit",
         SPECIAL(w.day() >= 7 && w.plantUntouched() && w.profile.getPlantManRejectCount(plant) == 0)},
        {"eggplant_rejected_1st_time", WHEN(w.profile.getPlantManRejectCount(plant) == 1 && w.plantUntouched() &&
                                            w.day() >= w.profile.getPlantManRejectDay(plant) + 3)},
        // Only on the day after watering: a day later the plant has withered, and has to recover first.
        {"eggplant_ready", WHEN(w.profile.getPlantState(plant) == 4 && !w.profile.getPlantWithered(plant) &&
                                !w.profile.getPlantHasBeenTaken(plant) && !w.profile.getPlantHasSeenTutorial(plant) &&
                                w.day() == w.profile.getPlantLastWateredDay(plant) + 1)},
        {"day_baseball_team_visit", SPECIAL(w.day() >= 8 && speaksBaseball())},
        {"day_dadad_slice_winter_visit", SPECIAL(w.day() >= 9 && seasons::christmas.isOpen())},
        {"day_dadad_slice_lunar_visit", SPECIAL(w.day() >= 9 && seasons::lunarNewYear.isOpen())},
        {"no_special_content_today", SPECIAL(true)},
        {"has_different_wall", SPECIAL(w.day() >= 10 && w.hasNewWall())},
        {"oven_never_repaired", WHEN(w.profile.getLastRepairOvenDay() == 0)},
        {"tables_never_unlocked", WHEN(!w.game.isUpgradeUnlocked("MoreTables"))},
        {"player_earned_bears", WHEN(w.profile.playerEarnedBears())},
        {"missing_ch1_toppings", WHEN(!w.game.getMissingCh1Toppings().empty())},
        {"funds", WHEN(w.compares(w.profile.getFunds()))},
        {"not_enough_funds_has_quest", WHEN(QuestManager::getInstance()->getQuestCompleted() &&
                                            w.profile.getFunds() < 3 * w.game.getRent(w.profile.getCurrentDay()))},
        {"coronavirus_happen", WHEN(unixTime() < 1588291199)},
        {"abtest_bgroup", WHEN(w.game.isABTestGroupB())},
        {"abtest_agroup", WHEN(!w.game.isABTestGroupB())},

        // --- Special characters
        {"orin_vask_unlocked", SPECIAL(w.profile.isCharacterUnlocked("Orin Vask"))},
        {"vorlaine_unlocked", SPECIAL(w.visits("Math Student") >= 2 && w.chance(3))},
        {"tavernel_unlocked", SPECIAL(w.game.toppingAvailable(Topping::OLIVE) && w.chance(1))},
        {"valdre_unlocked",
         SPECIAL(w.profile.isDecorItemActivated(25) && w.game.toppingAvailable(Topping::BELL_PEPPER))},
        {"felmar_unlocked", SPECIAL(w.day() >= 13 && !w.profile.getMusicEnabled() && w.chance(4))},
        {"bramo_unlocked", SPECIAL(w.profile.isDecorItemActivated(59) && w.game.toppingAvailable(Topping::BACON))},
        {"odric_vale_unlocked", SPECIAL(w.game.isUpgradeAvailable("MoreTables") && w.game.rainingToday)},

        // --- Festivals of chapter 2
        {"basil_festival", TODAY(w.festival(Festival::BASIL))},
        {"anchovy_festival", TODAY(w.festival(Festival::ANCHOVY))},
        {"pork_festival", TODAY(w.festival(Festival::PORK))},
        {"wheat_festival", TODAY(w.festival(Festival::WHEAT))},
        {"pineapple_festival", TODAY(w.festival(Festival::PINEAPPLE))},
        {"hawaiian_festival", TODAY(w.festival(Festival::HAWAIIAN))},
        {"2days_before_4th_fest", TODAY(w.dayOfFestival(4, -2))},
        {"2days_before_5th_fest", TODAY(w.dayOfFestival(5, -2))},
        {"day_after_3rd_fest_low", TODAY(w.dayOfFestival(3, 1) && w.profile.getOverallRating() < 3)},
        {"day_after_3rd_fest_mid", TODAY(w.dayOfFestival(3, 1) && w.profile.getOverallRating() == 3)},
        {"day_after_3rd_fest_hi", TODAY(w.dayOfFestival(3, 1) && w.profile.getOverallRating() > 3)},

        // --- Chapter 3
        {"1day_before_dorere_intro", TODAY(w.progress() == deliveriesAnnounced)},
        {"dorere_intro_day", TODAY(w.progress() == deliveriesBegin && w.game.isUpgradeAvailable("PizzaWarmer"))},
        {"pizzacon_start", TODAY(w.progress() == invited)},
        {"shrimp_intro", TODAY(w.progress() == shrimpAnnounced)},
        {"zez_appear_1st", TODAY(w.progress() == zezLooksIn)},
        {"farmer_appear", TODAY(w.progress() == farmerComes)},
        {"fitness_guy_appear_1st", TODAY(w.progress() == athleteOrders)},
        {"fitness_guy_appear_2nd", TODAY(w.progress() == athleteOrdersAgain)},
        {"zez_appear_2nd", TODAY(w.progress() == zezDares)},
        {"cook_off_challenge", TODAY(w.progress() == cookOff)},
        {"pizza_derovoz_before_and_no_2",
         TODAY(w.progress() == eveOfDerovoz && isContender(w.profile.getChapter3Ranking()))},
        {"pizza_derovoz_and_no_2", TODAY(w.game.ch3FinaleContender)},
        {"chapter3_ranking", WHEN(w.compares(w.profile.getChapter3Ranking()))},
        {"hobo2_invest_story_started", WHEN(w.profile.getHobo2InvestStoryStarted())},
        {"hobo2_rizuzuvoda_invested", WHEN(w.profile.getHobo2RizuzuvodaInvested())},
        {"hobo2_dorere_invested", WHEN(w.profile.getHobo2DoRereInvested())},

        // --- Seasons
        {"jingles_appear_1st", WHEN(seasons::christmas.isOpen() && w.day() >= 3 && !w.profile.getXmasForceFail())},
        {"jingles_appear_2nd", WHEN(seasons::christmas.isOpen() && !w.profile.getXmasForceFail())},
        {"winter_box_all_purchased",
         WHEN(w.visits("Jingles") == 2 && !w.winterItemsLeft() && !w.profile.getXmasForceFail())},
        {"winter_box_missed",
         WHEN(w.profile.getXmasForceFail() || (w.winterIsOver() && w.winterItemsLeft() && w.visits("Jingles") == 2))},
        {"valentines_event", WHEN(w.storyUnlocked(firstValentine))},
        {"valentines_progress", WHEN(w.storyProgress(firstValentine))},
        {"valentines2_progress", WHEN(w.storyProgress(secondValentine))},
        {"valentines_event_failed", WHEN(w.storyRuns(firstValentine) && !w.storyUnlocked(firstValentine))},
        {"valentines_second_story", WHEN(w.storyUnlocked(secondValentine) && w.storyRuns(secondValentine))},
    };
    return all;
}
#undef WHEN
#undef TODAY
#undef SPECIAL

bool isOfKind(const ConditionType& condition, Row::Kind kind) {
    // Looks up the name as written, with any leading '!'. An inverted condition is therefore of no
    // kind, and neither is a name known only as a tag.
    const auto row = rows().find(condition.name);
    return row != rows().end() && row->second.kind == kind;
}

}  // namespace

// Decides a single condition. An empty name sets no condition and passes. Otherwise a leading '!'
// is taken off and remembered, the bare name is looked for among the tags and then in the table,
// and the answer is turned round at the end if needed.
bool QuestSystem::conditionPassed(const ConditionType& condition, const std::vector<std::string>& tags) const {
    if (condition.name.empty()) return true;
    // A view into the condition's own name, so dropping the '!' copies nothing and leaves the
    // condition unchanged.
    std::string_view name = condition.name;
    const bool inverted = name.starts_with('!');
    if (inverted) name.remove_prefix(1);
    // A matching tag settles the matter: the row isn't asked, so its random draw and its limit for
    // special content play no part.
    bool holds = std::find(tags.begin(), tags.end(), name) != tags.end();
    if (!holds) {
        const auto row = rows().find(name);
        // A name found nowhere doesn't hold, so it fails when written plainly and passes with a
        // '!'.
        holds = row != rows().end() && row->second.holds(World{condition});
    }
    // Example: "!oven_never_repaired" before any repair has holds and inverted both true, and
    // fails; after a repair holds is false, and it passes. Inverting a SPECIAL row also inverts
    // its daily limit, so that condition passes once the day has had its special content.
    return holds != inverted;
}

// Reads only the kind of the row and doesn't test whether the condition holds now. The same goes
// for isSpecialContent().
bool QuestSystem::holdsOnlyToday(const ConditionType& condition) {
    return isOfKind(condition, Row::today);
}

bool QuestSystem::isSpecialContent(const ConditionType& condition) {
    return isOfKind(condition, Row::special);
}

// Finds the day of the nth festival, counted from 1, and moves it by the offset. Gives 0 for an n
// below 1 or beyond the last festival.
int QuestSystem::getNDayFromFestival(int n, int offset) {
    GameManager* game = GameManager::getInstance();
    if (n < 1) return 0;
    int day = game->getCh2FirstFestivalDay();
    // Steps from festival to festival until a day has none. If the first were on day 20 and the
    // gap were 7, n = 3 would count down to 2 on day 20, to 1 on day 27 and to 0 on day 34, and an
    // offset of -2 would give 32.
    for (; game->getFestivalKind(day) != Festival::NONE; day += daysBetweenFestivals)
        if (--n == 0) return day + offset;
    return 0;
}
