// What each day is like, when the town celebrates, and how the story goes on from day to day.
#include <functional>

#include "Content/Chapter3Story.h"
#include "Content/DynamicDifficultySystem.h"
#include "Content/OrderText.h"
#include "OwnTables.h"

namespace {

// Pins down what the game derives from the day, the profile and the purchases: shift length, oven,
// prices, festivals and the steps of the story. Most tests put the profile into a state and then
// ask the game for a value. The story tests move on with advanceDay instead and read from the
// profile what the night has made of it. The tests at the end need no game, since they hand a
// whole state straight to the chapter 3 functions. Each table lists input and expected result side
// by side, so a changed rule shows up in the row it touches.
class Calendar : public OwnTables {
protected:
    // An order text can hold several pizzas, and the first one is taken. at() throws if the text
    // yields none, so a mistyped order fails the test instead of reading past the end.
    PizzaDefinition pizza(const std::string& order) { return parseOrderText(order).at(0); }
    // Unlocking and activating are separate steps: an upgrade can be owned and switched off, as
    // LongerDays is further down.
    void buy(const char* upgrade) {
        game->unlockUpgrade(upgrade);
        profile->activateUpgradeItem(upgrade);
    }
};

}  // namespace

// For a player who buys nothing and repairs nothing.
TEST_F(Calendar, DaysGetLongerBusierAndMoreDangerous) {
    // The rows below are filled in by position, so the order of these fields must stay the order
    // of the numbers. The two chances are fractions, with 1 for certain.
    struct Day {
        int day;
        float seconds, delay;
        int ovenHealth;
        float ovenSpeed, breakIn, infestation;
        int rent;
    };
    // Set once before the loop, so that the rows differ in nothing but the day.
    profile->setOverallRating(5);
    // The listed oven health fits 120 - 10 * day, held between 10 and 100: day 7 gives 50, day 11
    // gives 10, and there it stays. Not everything moves one way: the infestation chance is 0.25
    // on day 34, 0 on days 39 and 46 and 0.1 again on day 47, and the rent halves between days 33
    // and 34.
    for (const Day& each : {Day{1, 180, 1, 100, 1, 0, 0, 1000},
                            {4, 180, 2, 80, 0.89f, 0, 0, 1000},
                            {5, 190, 2, 70, 0.84f, 0, 0, 1000},
                            {7, 222, 1, 50, 0.71f, 0, 0, 1000},
                            {10, 268, 2, 20, 0.45f, 0, 0, 1000},
                            {11, 284, 2, 10, 0.32f, 0, 0, 1000},
                            {12, 300, 2, 10, 0.32f, 0.1f, 0, 1000},
                            {14, 330, 4, 10, 0.32f, 0.5f, 0, 1000},
                            {16, 362, 2, 10, 0.32f, 1, 0, 1000},
                            {20, 420, 3, 10, 0.32f, 1, 0, 1000},
                            {26, 420, 4, 10, 0.32f, 1, 0, 1000},
                            {28, 420, 4, 10, 0.32f, 1, 0, 1000},
                            {33, 420, 2, 10, 0.32f, 1, 0.1f, 1000},
                            {34, 420, 2, 10, 0.32f, 1, 0.25f, 500},
                            {39, 420, 2, 10, 0.32f, 1, 0, 500},
                            {46, 420, 2, 10, 0.32f, 1, 0, 500},
                            {47, 420, 2, 10, 0.32f, 1, 0.1f, 500}}) {
        SCOPED_TRACE("day " + std::to_string(each.day));
        EXPECT_EQ(game->getStageTimeForDay(each.day), each.seconds);
        EXPECT_EQ(game->getCustomerDelayForDay(each.day), each.delay);
        EXPECT_EQ(game->getOvenHealth(each.day), each.ovenHealth);
        // EXPECT_EQ compares floats exactly, here and for the chances, so the game has to deliver
        // the very float of the literal, such as 0.89f. A result that is off by one rounding step
        // fails.
        EXPECT_EQ(game->getOvenSpeed(each.day, false), each.ovenSpeed);
        EXPECT_EQ(game->getBreakInChance(each.day), each.breakIn);
        EXPECT_EQ(game->getInfestationChance(each.day), each.infestation);
        EXPECT_EQ(game->getRent(each.day), each.rent);
    }
}

TEST_F(Calendar, RepairsAndUpgradesPayOff) {
    // The repairs are dated differently: the oven on day 40, the spray on day 30, while the locks
    // take no day at all. The days asked about below are counted from these.
    profile->repairOven(40);
    profile->repairLocks();
    profile->useBugSpray(30);
    EXPECT_EQ(game->getOvenHealth(40), 100);
    // Five days after the repair the oven still runs at 1.2, one day later at 1.0, with the same
    // second argument both times.
    EXPECT_EQ(game->getOvenSpeed(45, true), 1.2f);
    EXPECT_EQ(game->getOvenSpeed(46, true), 1.0f) << "oil doesn't mend it";
    EXPECT_EQ(game->getBreakInChance(22), 0);
    EXPECT_EQ(game->getBreakInChance(23), 0.1f);
    EXPECT_EQ(game->getInfestationChance(36), 0);
    // Day 36 is still free of bugs after the spray of day 30. The chance then jumps to 0.65, well
    // above the 0.25 that an untreated shop has on day 34.
    EXPECT_EQ(game->getInfestationChance(37), 0.65f);
    // A second repair reaches further than the first: after one the chance is back at 0.1 on day
    // 23, after two it is 0 even on day 100.
    profile->repairLocks();
    EXPECT_EQ(game->getBreakInChance(100), 0);

    // Has to be asked before the purchases below, because from then on there is a warmer whose
    // health goes down: 3 on day 43 and 0 on day 49 after a repair on day 40.
    EXPECT_EQ(game->getWarmerHealth(48), 4) << "none to wear out";
    for (const char* upgrade : {"LongerDays", "HappyFolks", "MoreTables", "PizzaMascot", "PizzaWarmer", "SpeedyOven"})
        buy(upgrade);
    profile->repairWarmer(40);
    EXPECT_EQ(game->getWarmerHealth(43), 3);
    EXPECT_EQ(game->getWarmerHealth(49), 0);
    // Without upgrades day 20 lasts 420 seconds, so 60 are added here.
    EXPECT_EQ(game->getStageTimeForDay(20), 480);
    EXPECT_EQ(game->getCustomerPatienceTime(), 138);
    EXPECT_EQ(game->getOvenTotalDuration(false), 5);
    // Only the first element names its type, and the other braces take it over. Compared with the
    // table for a player who buys nothing, day 7 falls from 1 to 0, day 14 from 4 to 3 and day 20
    // from 3 to 1, while day 1 keeps its 1.
    for (const auto& [day, delay] : {std::pair{1, 1}, {7, 0}, {14, 3}, {20, 1}})
        EXPECT_EQ(game->getCustomerDelayForDay(day), float(delay)) << "day " << day;
    // The argument is the part of the day that has passed, from 0 to 1. With LongerDays the clock
    // runs ten hours, from 12:00 to 10:00.
    EXPECT_EQ(game->getDayTime(0), "12:00");
    EXPECT_EQ(game->getDayTime(1), "10:00");
    // Switched off, the upgrade no longer counts although it is still owned. Half a day then ends
    // at 4:30, which makes nine hours in all instead of ten.
    profile->deactivateUpgradeItem("LongerDays");
    EXPECT_EQ(game->getDayTime(0.5f), "4:30");
}

TEST_F(Calendar, TheCriticBringsCustomersOrKeepsThemAway) {
    // A review given on day 50 tells on day 51 and is gone on day 52, where the delay is 2 either
    // way. Good makes it 1, bad makes it 3. The second review of the same day takes the place of
    // the first.
    profile->recordNewCriticReview(true, 50);
    EXPECT_EQ(game->getCustomerDelayForDay(51), 1);
    EXPECT_EQ(game->getCustomerDelayForDay(52), 2);
    profile->recordNewCriticReview(false, 50);
    EXPECT_EQ(game->getCustomerDelayForDay(51), 3);
    EXPECT_EQ(game->getCustomerDelayForDay(52), 2);
}

TEST_F(Calendar, RainFollowsTheStoryAndThenItsOwnMind) {
    std::vector<int> rainy;
    // Up to day 30 the rainy days are fixed, so one pass is enough to compare them exactly. From
    // day 31 on only the frequency can be checked.
    for (int day = 1; day <= 30; ++day)
        if (game->checkRainForDay(day)) rainy.push_back(day);
    EXPECT_EQ(rainy, (std::vector<int>{16, 19, 20, 25, 26, 27}));
    int wet = 0;
    for (int i = 0; i < 1000; ++i) wet += game->checkRainForDay(31);
    // Each wet day adds 1, so 150 of 1000 stands for a chance of 0.15. With independent draws the
    // standard deviation is about 11, which puts the margin of 40 at three and a half times that.
    EXPECT_NEAR(wet, 150, 40);
    // In chapter 3 it never rains once the portrait of Odric Vale, who loves the rain, hangs on the picture wall.
    profile->setChapter3Progress(chapter3::begins);
    // Day 20 is one of the fixed rainy days, so each dry answer below comes from the story and not
    // from chance.
    EXPECT_TRUE(game->checkRainForDay(20));
    profile->setChapter3Progress(chapter3::conventionDay1);
    EXPECT_FALSE(game->checkRainForDay(20)) << "not on the convention";
    // Back to the earlier step, because the convention alone would keep the rain away and the
    // portrait would prove nothing.
    profile->setChapter3Progress(chapter3::begins);
    profile->setSpecialCharacterCounter("Odric Vale", 1);
    EXPECT_FALSE(game->checkRainForDay(20));
    EXPECT_FALSE(game->checkSnowForDay(20));
    openSeason("XMAS_EVENT_ENABLED", "XMAS");
    // The portrait still hangs here: it holds off the rain but not the snow, which needs the
    // season.
    EXPECT_TRUE(game->checkSnowForDay(20));
}

TEST_F(Calendar, CustomersAreNeverMilderOrStricterThanPeopleCanBe) {
    DynamicDifficultySystem* difficulty = DynamicDifficultySystem::getInstance();
    // Each change starts from the level the one before has left, so the order matters. The limits
    // are 0 and 100 and the excess is forgotten: 90 + 30 is held at 100, and 30 less gives 70, not
    // 90.
    for (const auto& [change, level] : {std::pair{-5, 0}, {90, 90}, {30, 100}, {-30, 70}, {-80, 0}}) {
        difficulty->increaseDifficulty(change);
        EXPECT_EQ(difficulty->level, level);
        EXPECT_EQ(profile->getDifficulty(), level) << "the next start knows it";
    }
}

TEST_F(Calendar, PizzasCostWhatLiesOnThem) {
    // An empty pizza costs 700, and sauce and cheese together add 200. A topping on one half costs
    // half: pepperoni and onion add 500 on the whole pizza but 250 on a half each, which gives
    // 1150. The same topping on both halves counts as a whole one.
    for (const auto& [order, price] : {std::pair{"[sa, ch]", 900},
                                       {"[sa, ch, pe, on]", 1400},
                                       {"[sa, ch, pe|sa, ch, on]", 1150},
                                       {"[ep|ep]", 850},
                                       {"[]", 700}})
        EXPECT_EQ(game->getPriceForPizza(pizza(order)), price) << order;
    // Both calls add to the same map and neither clears it, so its entries sum up to both pizzas:
    // 178 + 164 + 800 = 600 + 542. What belongs to no topping is booked under NONE.
    std::map<Topping, int> costs;
    EXPECT_EQ(game->getCostForPizza(pizza("[sa, ch]"), costs), 600);
    EXPECT_EQ(game->getCostForPizza(pizza("[sa, ch|sa]"), costs), 542);
    EXPECT_EQ(costs, (std::map<Topping, int>{{Topping::SAUCE, 178}, {Topping::CHEESE, 164}, {Topping::NONE, 800}}));
    // The factor applies to prices and rent alike: 900 becomes 1350 and 1000 becomes 1500.
    game->moneyMultiplier = 1.5f;
    EXPECT_EQ(game->getPriceForPizza(pizza("[sa, ch]")), 1350);
    EXPECT_EQ(game->getRent(20), 1500);
    // The factor belongs to the game object and would go on scaling whatever is asked of it next.
    game->moneyMultiplier = 1;
}

TEST_F(Calendar, FestivalsFollowWhatIsBought) {
    using enum Topping;
    // All toppings of a row are bought on its day before the festivals are planned once. The map
    // holds the expected festival days, with 0 for one that has no date yet.
    struct Purchase {
        int day;
        std::vector<Topping> toppings;
        std::map<std::string, int> festivals;
    };
    // The expected dates all leave 1 when divided by 7 and lie at least three days after the
    // purchase: day 40 still gets 43, day 41 has to wait for 50. A taken date is passed over, so
    // anchovy follows basil on 50. In the last player's rows HAWAIIAN has no date after day 70 and
    // gets 92 a day later, behind WHEAT on 85, while BASIL keeps its old 43.
    const std::vector<std::vector<Purchase>> players = {
        {{40, {BASIL}, {{"BASIL", 43}}}},
        {{41, {BASIL}, {{"BASIL", 50}}}},
        {{43, {BASIL}, {{"BASIL", 50}}}},
        {{48, {BASIL}, {{"BASIL", 57}}}},
        {{40, {ANCHOVY, BASIL}, {{"BASIL", 43}, {"ANCHOVY", 50}}},
         {44, {HAM, BACON}, {{"PORK", 57}}},
         {70, {PINEAPPLE}, {{"PINEAPPLE", 78}, {"HAWAIIAN", 0}}},
         {71, {WHEAT_DOUGH}, {{"WHEAT", 85}, {"HAWAIIAN", 92}, {"BASIL", 43}}}}};
    for (const auto& player : players) {
        // Each player starts afresh, or the festivals of the one before would occupy the dates.
        profile->setDefaults(true);
        for (const auto& [day, toppings, festivals] : player) {
            profile->setCurrentDay(day);
            for (const Topping topping : toppings) game->unlockTopping(topping);
            game->scheduleFestival();
            for (const auto& [festival, when] : festivals)
                EXPECT_EQ(profile->getFestivalDay(festival), when) << festival << ", bought on day " << day;
        }
    }
    // Relies on the last player's purchases still being in the profile: day 92 is the HAWAIIAN
    // festival planned there.
    EXPECT_EQ(game->getFestivalToppings(92), (std::vector<Topping>{HAM, BACON, PINEAPPLE}));
    EXPECT_EQ(game->getFestival(93), Festival::NONE);
    EXPECT_EQ(game->getFestival(30), Festival::SUPREME);
}

TEST_F(Calendar, ChaptersBeginOnTheirDays) {
    // The day outweighs the story: on day 30 it is still chapter 1, however far chapter 3 has
    // come. On day 31 the step decides between chapters 2 and 3, and announcing the deliveries is
    // not yet enough.
    for (const auto& [day, step, chapter] : {std::tuple{30, chapter3::attendeesCome, 1},
                                             {31, chapter3::deliveriesAnnounced, 2},
                                             {31, chapter3::deliveriesBegin, 3}}) {
        profile->setCurrentDay(day);
        profile->setChapter3Progress(step);
        EXPECT_EQ(game->getCurrentChapter(), chapter) << "day " << day << ", step " << step;
    }
    profile->setDefaults(true);
    // A count other than 0, so that the check after the jumps can show that it was cleared.
    profile->setChapter3ZovirArezizeJudgeCount(chapter3::derovozJudges);
    // The list ends by going back to start 2 from a later one, because a jump back has to undo
    // what chapter 3 had reached. Starts 4 and 5 share day 151.
    for (const auto& [start, day, chapter] :
         {std::tuple{1, 1, 1}, {2, 31, 2}, {3, 81, 2}, {4, 151, 3}, {5, 151, 3}, {2, 31, 2}}) {
        game->setProgressToChapterStart(start);
        EXPECT_EQ(game->getCurrentDay(), day) << "start of chapter " << start;
        EXPECT_EQ(game->getCurrentChapter(), chapter) << "start of chapter " << start;
    }
    // From here on the profile is looked at as that last jump back has left it.
    EXPECT_TRUE(game->toppingAvailable(Topping::SHRIMP));
    EXPECT_EQ(profile->getChapter3Ranking(), 30) << "back in chapter 2 the third is still to come";
    EXPECT_FALSE(profile->getChapter3ZovirArezizeWin());
    EXPECT_EQ(profile->getChapter3ZovirArezizeJudgeCount(), 0) << "else the last competition ends before a judge comes";

    profile->setDefaults(true);
    profile->setCurrentDay(35);
    game->forceCh1Toppings();
    EXPECT_EQ(game->getToppingsUnlocked(1), 0);
    profile->setCurrentDay(36);
    game->forceCh1Toppings();
    // Counted from the table, so a new topping needs no new number here. The chapter is 1 in the
    // call but 0 in the table, which counts from zero.
    EXPECT_EQ(game->getToppingsUnlocked(1), std::ranges::count_if(toppingTable, [](const ToppingEntry& entry) {
                  return entry.item.profileKey && entry.item.chapterIndex == 0;
              }));
}

// Once the news has told the shop's average or the critic's score, that score is reset on the next evening.
TEST_F(Calendar, ScoresThatWereOnTheNewsBeginAnew) {
    // Fills in both scores anew before the night, so a false in the result means that this very
    // night has cleared one. The pair holds the average first, then the critic.
    const auto evening = [this] {
        profile->addScoresToAverage({80});
        profile->setLastCriticReview(80);
        game->advanceDay();
        return std::pair{profile->getAverageScore() > 0, profile->getLastCriticReview() > 0};
    };
    EXPECT_EQ(evening(), (std::pair{true, true}));
    game->scheduleAverageScoreReset();
    EXPECT_EQ(evening(), (std::pair{false, true}));
    game->scheduleCriticScoreReset();
    EXPECT_EQ(evening(), (std::pair{true, false}));
    // A planned reset is used up by one night: nothing is planned any more, and both scores
    // survive.
    EXPECT_EQ(evening(), (std::pair{true, true}));
}

// One night after the other, for a player who takes his time.
TEST_F(Calendar, TheConventionWaitsForThePlayer) {
    using namespace chapter3;
    profile->setCurrentDay(50);
    // The win on day 50 is followed by two quiet nights. The third, which leads to day 53, begins
    // the chapter.
    profile->setZovozazizoWinDay(50);
    for (const int step : {notBegun, notBegun, begins}) {
        game->advanceDay();
        EXPECT_EQ(profile->getChapter3Progress(), step);
    }
    EXPECT_EQ(profile->getChapter3StartedDay(), 53);

    // These helpers return an action instead of carrying it out. The whole table is built before
    // the first night, and a purchase must not happen before its row is reached.
    const auto buys = [this](Topping topping) { return [this, topping] { game->unlockTopping(topping); }; };
    const auto rises = [this](int rank) { return [this, rank] { profile->setChapter3Ranking(rank); }; };
    const auto scores = [this](float score) {
        return [this, score] {
            // Clears the day first, so that its average is exactly this one score. The rows rely
            // on that to tell 89.9 from 90.
            profile->resetTodaysAverageScore();
            profile->addScoresToTodaysAverage({score});
        };
    };
    // Step and rank are what the night must lead to. before is what the player does on the day
    // ahead of it, and an empty function means nothing.
    struct Night {
        int step, rank;
        std::function<void()> before;
    };
    // Each row goes on from the one above, so a row can't be moved or dropped alone. While a rank
    // is awaited the shop climbs one place a night, such as 12, 11, 10, and the story moves on the
    // night after the goal is reached. Shrimp, corn and chicken hold it up until they are bought.
    // On the convention an average of 89.9 leaves rank 4, while 90 lifts it to 2.
    const std::vector<Night> nights = {
        {deliveriesAnnounced, 30, {}},
        {deliveriesBegin, 30, {}},
        {invited, 30, {}},
        {attendeesCome, 30, {}},
        {shrimpAnnounced, 30, {}},
        {waitsForShrimp, 30, {}},
        {waitsForShrimp, 30, {}},
        {waitsForRank20, 30, buys(Topping::SHRIMP)},
        {waitsForRank20, 29, {}},
        {waitsForRank20, 20, rises(21)},
        {zezLooksIn, 20, {}},
        {farmerComes, 20, {}},
        {cornAndChickenForSale, 20, {}},
        {waitsForCornOrChicken, 20, {}},
        {waitsForCornOrChicken, 20, {}},
        {cornPraised, 20, buys(Topping::CORN)},
        {waitsForCornOrChicken, 20, {}},
        {chickenPraised, 20, buys(Topping::CHICKEN)},
        {athleteOrders, 20, {}},
        {athleteContent, 12, [this] { profile->setChapter3FitnessGuyFailedFlag(false); }},
        {waitsForRank10, 12, {}},
        {waitsForRank10, 11, {}},
        {waitsForRank10, 10, {}},
        {zezDares, 10, {}},
        {cookOff, 10, {}},
        {cookOffResult, 2, [this] { profile->setChapter3CookOffTie(true); }},
        {eveOfConvention, 4, rises(4)},
        {conventionDay1, 4, {}},
        {conventionDay2, 4, scores(89.9f)},
        {conventionDay3, 2, scores(90)},
        {eveOfDerovoz, 2, {}},
        {derovoz, 2, {}},
        {derovozResult, 2, {}},
        {over, 2, {}},
        {over, 2, {}}};
    // Gathers the plain numbers of the steps. The checks in the loop use the names and would still
    // pass if the constants were renumbered.
    std::string numbers;
    for (const Night& night : nights) {
        SCOPED_TRACE("to step " + std::to_string(night.step));
        numbers += std::to_string(night.step) + " ";
        if (night.before) night.before();
        // Asked after the player's action and before the night, so it concerns the step of the day
        // that is still running. Shrimp and corn can be bought from a certain step on, and stay so
        // afterwards.
        EXPECT_EQ(profile->getToppingCanUnlock("SHRIMP"), profile->getChapter3Progress() >= waitsForShrimp);
        EXPECT_EQ(profile->getToppingCanUnlock("CORN"), profile->getChapter3Progress() >= cornAndChickenForSale);
        game->advanceDay();
        EXPECT_EQ(profile->getChapter3Progress(), night.step);
        EXPECT_EQ(profile->getChapter3Ranking(), night.rank);
    }
    EXPECT_EQ(numbers,
              "2 3 4 5 6 7 7 9 9 9 10 11 12 13 13 15 13 17 18 20 21 21 21 22 23 24 25 26 27 28 30 31 32 33 33 ")
        << "saved games keep the numbers";
}

TEST(Chapter3, HasOtherWaysToItsEnd) {
    using namespace chapter3;
    // A day is described in full by Chapter3Day, so each case stands alone. Fields that a row
    // leaves out keep their defaults.
    struct Case {
        Chapter3Day day;
        int step, rank;
    };
    // Contenting the athlete at the first try gains eight places in the nights above, from 20 to
    // 12, and at the second try six, from 30 to 24. It never lifts the shop past 10: 14 becomes
    // 10, and 5 stays 5. After a second failure the story goes on without a gain. The number after
    // conventionDay3 is no step of its own, and the story stays where it is.
    for (const Case& each :
         {Case{{.progress = waitsForShrimp, .shrimpAvailable = true}, shrimpOnMenu, 30},
          {{.progress = cornAndChickenForSale, .chickenAvailable = true, .cornAvailable = true}, chickenOnMenu, 30},
          {{.progress = cornAndChickenForSale, .cornAvailable = true}, cornOnMenu, 30},
          {{.progress = cornPraised, .chickenAvailable = true}, athleteOrders, 30},
          {{.progress = chickenPraised}, waitsForCornOrChicken, 30},
          {{.progress = athleteOrders, .fitnessGuyFailed = true}, athleteOrdersAgain, 30},
          {{.progress = athleteOrdersAgain, .fitnessGuyFailed = true}, waitsForRank10, 30},
          {{.progress = athleteOrdersAgain}, athleteContent, 24},
          {{.progress = athleteOrders, .rank = 14}, athleteContent, 10},
          {{.progress = athleteOrders, .rank = 5}, athleteContent, 5},
          {{.progress = cookOff, .rank = 1, .cookOffTie = true}, cookOffResult, 1},
          {{.progress = conventionDay3, .rank = 1, .todaysAverageScore = 100}, eveOfDerovoz, 1},
          {{.progress = conventionDay3 + 1}, conventionDay3 + 1, 30}}) {
        const Chapter3Step step = nextChapter3Step(each.day);
        EXPECT_EQ(step.progress, each.step) << "from step " << each.day.progress;
        EXPECT_EQ(step.rank, each.rank) << "from step " << each.day.progress;
    }
}

TEST(Chapter3, GoesOnWithTheToppingItWaitsFor) {
    using namespace chapter3;
    // A purchase moves the story at once, without waiting for the night, and even before the story
    // has begun to wait, as with shrimp that has only been announced. It changes nothing if that
    // topping has already been praised or if another one is awaited.
    for (const auto& [topping, before, after] : {std::tuple{Topping::SHRIMP, shrimpAnnounced, shrimpOnMenu},
                                                 {Topping::SHRIMP, waitsForShrimp, shrimpOnMenu},
                                                 {Topping::CORN, waitsForCornOrChicken, cornOnMenu},
                                                 {Topping::CORN, chickenPraised, cornOnMenu},
                                                 {Topping::CORN, cornPraised, cornPraised},
                                                 {Topping::CHICKEN, waitsForCornOrChicken, chickenOnMenu},
                                                 {Topping::CHICKEN, cornPraised, chickenOnMenu},
                                                 {Topping::CHICKEN, waitsForShrimp, waitsForShrimp}})
        EXPECT_EQ(progressWith(topping, before), after) << toInt(topping) << " bought at step " << before;
}
