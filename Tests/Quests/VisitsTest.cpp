// Whom the story sends to the shop, and when. Most tests write tables of a few rows for it.
#include "Content/Chapter3Story.h"
#include "Content/OwnTables.h"
#include "Quests/EventSystem.h"
#include "Quests/QuestSystem.h"

namespace {

using enum QuestAppearenceTime;

// plan() replaces the table of visits, and visitors() asks who comes on a day and at a time of
// that day. Tests without plan() use the table that is already loaded.
class Visits : public OwnTables {
protected:
    // Rows: id, day, chance, visits, time, condition, skin, gender, line, order.
    void plan(std::vector<std::string> rows) {
        // A test row has ten columns. Six empty ones are added, because loading skips a row that
        // is too short; "too#short" is still skipped with its 8.
        for (std::string& row : rows) row += "######";
        write(GameManager::kQuestSystemFilename, rows);
        game->loadQuestSystem();
    }
    std::vector<std::string> visitors(int day, QuestAppearenceTime time, const std::vector<std::string>& tags = {}) {
        std::vector<std::string> ids;
        for (const QuestItem& visit : quests->getQuestsForDay(day, time, tags)) ids.push_back(visit.id);
        return ids;
    }

    QuestSystem* quests = QuestSystem::getInstance();
};

using Names = std::vector<std::string>;

}  // namespace

TEST_F(Visits, AreReadAsTheyAreWritten) {
    openSeason("XMAS_EVENT_ENABLED", "XMAS");
    // Both skins have a winter costume, so the difference between them below comes from the
    // visitor and not from a missing file.
    for (const char* costume : {"Singer-winter", "f001-winter"}) write(costume + std::string("#0.plist"), "");
    write(GameManager::kQuestSystemFilename,
          std::vector<std::string>{"Singer#20-25#30#>2#day,first#funds<500#Singer#m#hi#[sa][ch]##0#7#bad#so#good#la#1",
                                   "Guest#>5##-1#pre##f001#f#standard#57####bad",
                                   "Short#5##-1#pre##f001#f#standard#57##"});
    game->loadQuestSystem();
    // The third row ends after 12 columns and is left out; the second, with 14, is long enough.
    ASSERT_EQ(quests->getQuests().size(), 2u);
    const QuestItem &singer = quests->getQuests()[0], &guest = quests->getQuests()[1];
    EXPECT_EQ(std::tuple(singer.firstDay, singer.lastDay, singer.chance, singer.visitCount, singer.appearance),
              std::tuple(20, 25, 30, 2, DURING_FIRST));
    // [sa][ch] are two orders. The empty ratio column reads as -1, unlike the 0 written in the
    // next one.
    EXPECT_EQ(std::tuple(singer.orders.size(), singer.questRatio, singer.extraAmount, singer.amount),
              std::tuple(2u, -1, 0, 7));
    EXPECT_EQ(std::tuple(singer.reactionBad, singer.reactionMediocre, singer.reactionGood, singer.voice),
              std::tuple("bad", "so", "good", "la"));
    EXPECT_EQ(singer.skin, "Singer-winter");
    EXPECT_TRUE(singer.noPatienceClock);
    // The column that holds the orders of "Singer" has the number 57 here, and it becomes the
    // dialogRow.
    EXPECT_EQ(std::tuple(guest.firstDay, guest.dayRule, guest.visitCount, guest.appearance, guest.dialogRow),
              std::tuple(5, QuestComparisonRule::GREATER, -1, PRE, 57));
    EXPECT_EQ(guest.skin, "f001") << "ordinary people come as they are";
    EXPECT_FALSE(guest.noPatienceClock);
}

TEST_F(Visits, ComeOnTheirDays) {
    plan({"Exact#5##-1#day##Guest#m#hi#", "Later#>30#100#-1#day##Guest#m#hi#", "Range#20-22#100#-1#day##Guest#m#hi#",
          "Never#>40#0#-1#day##Guest#m#hi#", "Second###=1#day##Guest#m#hi#", "Rain###-1#day#rainy_day#Guest#m#hi#",
          "Dry###-1#day#!rainy_day#Guest#m#hi#", "Nonsense###-1#day#no such thing#Guest#m#hi#", "too#short"});
    // Day 5 suits "Exact", and without the tag rainy_day only "Dry" holds of the two weather rows.
    // "Second" needs a counter of 1, "Never" has a chance of 0, and an unknown condition counts as
    // not met.
    EXPECT_EQ(visitors(5, DURING), (Names{"Exact", "Dry"}));
    EXPECT_EQ(visitors(6, DURING, {"rainy_day"}), Names{"Rain"});
    EXPECT_EQ(visitors(31, DURING), (Names{"Later", "Dry"}));
    EXPECT_EQ(visitors(31, POST), Names{});
    profile->setSpecialCharacterCounter("Second", 1);
    EXPECT_EQ(visitors(6, DURING), (Names{"Second", "Dry"}));

    int seen = 0;
    // "Second" and "Dry" come on each draw now, so a third visitor can only be "Range": 900 / 3 =
    // 300.
    for (int i = 0; i < 900; ++i) seen += visitors(21, DURING).size() == 3;
    EXPECT_NEAR(seen, 300, 60);  // on each of its days "Range" comes with one chance in three
}

TEST_F(Visits, CanBeLookedAtOnAnyDay) {
    plan({"Guest#5##-1#day##Guest#m#hi#", "Guest#6##=3#post#rainy_day#Guest#m#hi_again#"});
    // The visitor is named by his line, since both rows share the id. He comes at PRE, whatever
    // day, count, time and condition his row asks for.
    quests->setForcedCustomer("hi_again");
    EXPECT_EQ(visitors(40, PRE), Names{"Guest"});
    EXPECT_EQ(visitors(5, DURING), Names{}) << "he comes alone";
    quests->setForcedCustomer("");
    EXPECT_EQ(visitors(40, PRE), Names{});
}

TEST_F(Visits, AtRandomAreOneAtATime) {
    // A and B have a chance of 100 and compete for one place, ahead of the visitors without a
    // chance. "Always" leaves that column empty and comes besides.
    plan({"A#>1#100#-1#day##Guest#m#hi#", "B#>1#100#-1#day##Guest#m#hi#", "Always###-1#day##Guest#m#hi#"});
    int first = 0;
    for (int i = 0; i < 400; ++i) {
        const Names today = visitors(9, DURING);
        ASSERT_EQ(today.size(), 2u);
        EXPECT_EQ(today[1], "Always");
        first += today[0] == "A";
    }
    EXPECT_NEAR(first, 200, 50);
}

TEST_F(Visits, OutOfTheOrdinaryComeOneADay) {
    plan(
        {"Singer###-1#day#no_special_content_today#Guest#m#hi#", "Poet###-1#day#no_special_content_today#Guest#m#hi#"});
    // no_special_content_today holds for one visitor a day. The row of "Singer" comes first and
    // takes the day, so "Poet" fails even within the same call.
    profile->setCurrentDay(30);
    EXPECT_EQ(visitors(30, DURING), Names{"Singer"});
    EXPECT_EQ(visitors(30, DURING), Names{}) << "later on the same day";
    game->advanceDay();
    EXPECT_EQ(visitors(31, DURING), Names{"Singer"});
    // Going back to the morning must release the day again, or the repeated day would have no such
    // visitor.
    game->dropOpenDay();
    EXPECT_EQ(visitors(31, DURING), Names{"Singer"}) << "the day begins anew";
}

TEST_F(Visits, StayAwayFromChildrenAndWhenTheirStoryIsOver) {
    plan({"Dadad Slice###-1#day##Guest#m#hi#", "Steward###-1#day##Guest#m#hi#"});
    profile->setPlayerAge(15);
    EXPECT_EQ(visitors(50, DURING), Names{"Steward"});
    profile->setPlayerAge(16);
    profile->setStewardsStoryOver(true);
    EXPECT_EQ(visitors(50, DURING), Names{"Dadad Slice"});
}

TEST_F(Visits, WantWhatTheShopHas) {
    // The missing anchovy (an) keeps "Fisher" away until it is unlocked, while the critic comes
    // and orders it all the same.
    plan({"Fisher###-1#day##Guest#m#hi#[sa, an]", "Critic###-1#day##Food_Critic#m#hi#[sa, an]",
          "Anything#>1#100#-1#day##Guest#m#hi#[meats]"});
    // The random visitor orders every meat the shop has. Without any he stays away until there is some.
    EXPECT_EQ(visitors(9, DURING), Names{"Critic"});
    for (const Topping topping : {Topping::PEPPERONI, Topping::ANCHOVY}) {
        game->unlockTopping(topping);
        const auto today = quests->getQuestsForDay(9, DURING, {});
        // Pepperoni brings the random visitor, anchovies "Fisher" as well: 2, then 3. The random
        // one stands first, and his order ends with the newest meat.
        ASSERT_EQ(today.size(), topping == Topping::PEPPERONI ? 2u : 3u);
        EXPECT_EQ(today[0].orders[0].toppings.back(), topping);
    }
}

TEST_F(Visits, WaitForTheirMomentInTheStory) {
    const auto expect = [&](std::initializer_list<std::pair<const char*, bool>> conditions) {
        for (const auto& [condition, holds] : conditions)
            EXPECT_EQ(quests->conditionPassed(QuestSystem::parseConditionRule(condition), {}), holds) << condition;
    };
    profile->setFunds(4900);
    profile->setChapter3Progress(chapter3::shrimpAnnounced);
    // The funds are exactly 4900, so < and > must be strict. A leading ! turns a condition round.
    expect({{"", true}, {"funds<5000", true}, {"funds<4900", false}, {"funds=4900", true}, {"funds>4900", false}});
    expect({{"shrimp_intro", true}, {"!shrimp_intro", false}, {"!farmer_appear", true}});

    for (const auto& [festival, day] : {std::pair{"WHEAT", 43}, {"PORK", 50}, {"BASIL", 57}})
        profile->setFestivalDay(festival, day);
    profile->setCurrentDay(58);
    expect({{"day_after_3rd_fest_low", true}, {"day_after_3rd_fest_hi", false}, {"2days_before_4th_fest", false}});
    // Which festival is the third depends on the dates: with 43, 57 and 64 it is the one on day
    // 64, and day 58 no longer follows it.
    profile->setFestivalDay("PORK", 64);
    expect({{"day_after_3rd_fest_low", false}});

    // The love story is offered, goes on step by step, and has failed if the season ends first.
    const std::string id = "PIZZA_MY_HEART";
    EventSystemItem* story = EventSystem::getInstance()->getEvent(id);
    expect({{"valentines_event", false}, {"valentines_progress=0", false}, {"valentines_event_failed", false}});
    // Takes the place of an open season. Without it even valentines_progress=0 doesn't hold,
    // although nothing has been achieved yet.
    story->forced = true;
    expect({{"valentines_event", true}, {"valentines_progress=0", true}, {"valentines_progress=1", false}});
    profile->setEventStarted(id, true);
    profile->setEventProgress(id, 1);
    expect({{"valentines_progress=0", false}, {"valentines_progress=1", true}, {"valentines_event_failed", false}});
    story->forced = false;
    expect({{"valentines_progress=1", false}, {"valentines_event_failed", true}});
    profile->setEventEndDay(id, 9);
    expect({{"valentines_event_failed", false}});
}

// At closing time a visitor without a date of his own may be sent home, unless his condition is a TODAY row in
// QuestConditions.cpp. So a condition that holds on one day only has to be such a row: otherwise its visitor may never
// come.
TEST_F(Visits, OfOneDayOfChapter3AreReceivedOnIt) {
    profile->setChapter3Ranking(2);
    game->unlockUpgrade("PizzaWarmer");
    profile->activateUpgradeItem("PizzaWarmer");
    std::map<std::string, std::set<int>> steps;  // on which each condition holds
    // Tries each step of the chapter with the ranking and the warmer held fixed, and notes by name
    // where a condition holds. A name that several visitors share is stored once.
    for (int step = chapter3::notBegun; step <= chapter3::over; ++step) {
        profile->setChapter3Progress(step);
        for (const QuestItem& visit : quests->getQuests())
            if (quests->conditionPassed(visit.condition, {})) steps[visit.condition.name].insert(step);
    }
    int found = 0;
    for (const auto& [condition, days] : steps) {
        const int step = *days.begin();
        // Where the next step is the same one, the chapter stays put and the visitor gets another
        // chance on a later day. So only a lone step that the story leaves by itself is checked.
        const bool storyWaits = nextChapter3Step({.progress = step}).progress == step;
        if (days.size() > 1 || storyWaits) continue;
        EXPECT_TRUE(QuestSystem::holdsOnlyToday({.name = condition})) << condition;
        ++found;
    }
    // Otherwise the loop could skip everything, and the test would pass without checking a single
    // condition.
    EXPECT_GE(found, 10);
}

// Three days after a first refusal the botanist comes again, day after day until the player has answered: nobody else
// has an eggplant.
TEST_F(Visits, BringTheEggplantUntilThePlayerHasAnswered) {
    const auto expect = [&](const char* condition, std::initializer_list<std::pair<int, bool>> days) {
        for (const auto& [day, holds] : days) {
            profile->setCurrentDay(day);
            EXPECT_EQ(quests->conditionPassed(QuestSystem::parseConditionRule(condition), {}), holds) << day;
        }
    };
    profile->setPlantManRejectCount("eggplant", 1);
    profile->setPlantManRejectDay("eggplant", 10);
    // 10 + 3 = 13: day 12 is too early, and day 14 still counts as long as there is no answer.
    expect("eggplant_rejected_1st_time", {{12, false}, {13, true}, {14, true}});
    profile->setPlantHasReceived("eggplant", true);
    expect("eggplant_rejected_1st_time", {{14, false}});
    profile->setPlantState("eggplant", 4);
    profile->setPlantLastWateredDay("eggplant", 20);
    expect("eggplant_ready", {{20, false}, {21, true}, {22, false}});  // on day 22 it has withered
}

TEST_F(Visits, FillTheLastDayWithJudges) {
    // With every topping in the shop no judge stays away for want of one.
    for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
    profile->setChapter3Progress(chapter3::derovoz);
    game->ch3FinaleContender = true;
    quests->getRandomPJ();  // as if a judge had come on an earlier day
    // The same day is asked for twice: the six judges drawn the first time must not use up the
    // choice for the second.
    for (const char* morning : {"the first", "the same once more"}) {
        SCOPED_TRACE(morning);
        const auto day = quests->getQuestsForDay(200, DURING, {});
        ASSERT_GE(day.size(), 6u);
        std::set<std::string> lines, faces, praise;
        for (std::size_t i = 0; i < 6; ++i) {
            EXPECT_EQ(day[i].id, "Judge");
            // Gender must fit the face: a skin that begins with f goes with "f", and the others
            // with "m".
            EXPECT_EQ(day[i].gender, day[i].skin[0] == 'f' ? "f" : "m");
            lines.insert(day[i].orderDialogue);
            faces.insert(day[i].skin);
            praise.insert(day[i].reactionGood);
        }
        // A set drops what comes twice, so six entries mean six different ones.
        for (const auto& all : {lines, faces, praise}) EXPECT_EQ(all.size(), 6u) << "a judge came twice";
    }
    game->ch3FinaleContender = false;
    for (const QuestItem& visit : quests->getQuestsForDay(200, DURING, {})) EXPECT_NE(visit.id, "Judge");
}

// Once the shrimp is announced, a judge comes every other day until the player is among the ten best. On all other
// days, while the convention is open, its attendees come.
TEST_F(Visits, OfTheConventionFollowTheRanking) {
    // With the chapter started on day 60, a judge comes on 61 but not on 62. Rank 11 still brings
    // one, rank 10 no longer does.
    const struct {
        int progress, rank, day, judges;
    } cases[] = {{chapter3::attendeesCome, 30, 61, 0},   {chapter3::shrimpAnnounced, 30, 61, 1},
                 {chapter3::shrimpAnnounced, 30, 62, 0}, {chapter3::waitsForRank20, 11, 61, 1},
                 {chapter3::waitsForRank20, 10, 61, 0},  {chapter3::conventionDay2, 11, 61, 1}};
    profile->setChapter3StartedDay(60);
    const auto crowd = [&](int progress, int rank, int day) {
        profile->setChapter3Progress(progress);
        profile->setChapter3Ranking(rank);
        profile->setCurrentDay(day);
        std::vector<QuestItem> visits = quests->getQuestsForDay(day, DURING, {});
        // Other visitors in the table would upset the counts.
        std::erase_if(visits, [](const QuestItem& visit) { return visit.id != "Judge" && visit.id != "Attendee"; });
        return visits;
    };
    for (const auto& each : cases) {
        SCOPED_TRACE("step " + std::to_string(each.progress) + ", rank " + std::to_string(each.rank));
        int judges = 0;
        for (const QuestItem& visit : crowd(each.progress, each.rank, each.day)) {
            if (visit.id != "Judge") continue;
            ++judges;
            for (const std::string& line : {visit.reactionGood, visit.reactionMediocre, visit.reactionBad})
                EXPECT_TRUE(line.starts_with("pcjudge_reaction_")) << line;
        }
        EXPECT_EQ(judges, each.judges);
    }
    // At rank 10 no judge is due, and six attendees fill the day, two of them without an order.
    const auto guests = crowd(chapter3::conventionDay2, 10, 61);
    EXPECT_EQ(guests.size(), 6u);
    EXPECT_EQ(std::count_if(guests.begin(), guests.end(), [](const QuestItem& guest) { return guest.orders.empty(); }),
              2);
}

TEST_F(Visits, OfTheConventionAreHungryOrNotAsWanted) {
    // Among those who may come, only "Silent" orders nothing. getRandomPA() must find him whenever a guest without an
    // order is wanted, however they are shuffled.
    std::vector<std::string> guests = {"Silent###-1#day##*PCAttendees#m#hi#"};
    for (int i = 0; i < 7; ++i) guests.push_back("Hungry###-1#day##*PCAttendees#m#hi#[sa, ch]");
    guests.push_back("Never###-1#day#no such thing#*PCAttendees#m#hi#");
    plan(guests);
    for (int i = 0; i < 100; ++i) {
        EXPECT_EQ(quests->getRandomPA(true, false).id, "Silent");
        EXPECT_EQ(quests->getRandomPA(true, true).id, "Hungry");
    }
    plan({"Hungry###-1#day##*PCAttendees#m#hi#[sa, ch]"});
    EXPECT_EQ(quests->getRandomPA(true, false).id, "Hungry") << "better than nobody";
    plan({});
    // An empty table gives an item without an id instead of a failure.
    EXPECT_EQ(quests->getRandomPA(false, false).id, "");
}

TEST_F(Visits, KeepTheirFacesToThemselves) {
    // The history lives in the singleton, beyond a single test, so it is emptied both before and
    // after.
    quests->resetSkinsHistory();
    quests->addSkinToHistory("f001pj");
    quests->addSkinToHistory("DeliveryMan");
    // f001pj takes the face f001 in spite of its ending, and DeliveryMan counts as the same face
    // as m038.
    for (const auto& [skin, free] : {std::pair{"f001", false}, {"f002", true}, {"m038", false}, {"m002", true}})
        EXPECT_EQ(quests->canUseSkin(skin), free) << skin;
    quests->resetSkinsHistory();
}
