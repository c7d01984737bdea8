// The rules of a business day, without a screen: its clock, its money, and who comes when.
#include "Content/Chapter3Story.h"
#include "Content/OwnTables.h"
#include "Counter/DayBook.h"
#include "Counter/DayClock.h"
#include "Counter/DayPreparation.h"
#include "Counter/DayVisitors.h"
#include "Counter/VisitorDetails.h"
#include "Engine/System/Random.h"
#include "Quests/QuestManager.h"
#include "Quests/QuestSystem.h"

TEST(DayClock, ClosesOnceAndForGood) {
    DayClock clock(180, false);
    // These 500 seconds must not count. If they did, the next tick would already close the shop.
    EXPECT_FALSE(clock.tick(500)) << "it stands until the first customer";
    clock.setRunning(true);
    EXPECT_FALSE(clock.tick(180)) << "the last second belongs to the day";
    // Reaching exactly 180 keeps the shop open, and going past it closes it. The elapsed time is
    // then held at 180, not 180.1, and the closing is reported by this one tick.
    EXPECT_TRUE(clock.tick(0.1f));
    EXPECT_EQ(clock.elapsed(), 180);
    clock.setRunning(true);  // as happens when a courier is served after closing time
    EXPECT_FALSE(clock.isRunning());
    EXPECT_FALSE(clock.tick(1));
}

TEST(DayClock, IsMovedByCustomersOnTheFirstDay) {
    DayClock clock(180, true);
    clock.setRunning(true);
    // With the second constructor argument true, passing time hardly moves the clock: even 1000
    // seconds take it no further than 0.5.
    EXPECT_FALSE(clock.tick(1000));
    EXPECT_EQ(clock.elapsed(), 0.5f);
    // Each departure adds a seventh of the day, about 25.7 seconds. Six make about 154, so the day
    // can't end yet; the seventh brings the clock to exactly 180, and the next tick closes it.
    for (int customer = 0; customer < 6; ++customer) clock.customerLeft(180.0f / 7);
    EXPECT_FALSE(clock.tick(1000));
    clock.customerLeft(180.0f / 7);
    EXPECT_EQ(clock.elapsed(), 180);
    EXPECT_TRUE(clock.tick(0.01f));
}

TEST(DayClock, BreaksTheOvenOnce) {
    DayClock clock(180, false);
    clock.planBreakdown(5);
    clock.setRunning(true);
    clock.tick(5);
    // The breakdown is due after second 5, not at it. Taking it uses it up, so the second call at
    // 5.1 finds nothing.
    EXPECT_FALSE(clock.takeBreakdown());
    clock.tick(0.1f);
    EXPECT_TRUE(clock.takeBreakdown());
    EXPECT_FALSE(clock.takeBreakdown());
}

TEST(DayBook, ABurglarTakesATenth) {
    // The tenth is rounded down to whole cents: 199.9 becomes 199.
    EXPECT_EQ(theftFrom(1999), 199);
    EXPECT_EQ(theftFrom(0), 0);
    EXPECT_EQ(theftFrom(-1999), 0) << "who has debts can't be robbed";
}

namespace {

class DayRules : public OwnTables {
protected:
    // Replaces the quest table with these rows and loads it. The rows are taken by value because
    // each gets the same tail of empty columns, which spares the tests from writing them; an empty
    // list leaves a day without quests.
    void plan(std::vector<std::string> rows) {
        for (std::string& row : rows) row += "######";
        write(GameManager::kQuestSystemFilename, rows);
        game->loadQuestSystem();
    }
    // Gives the quest of the next visitor, or "anybody" for one without a quest. Every call uses
    // up a visitor and may start the clock, so the order of the calls in a test matters.
    std::string next(DayVisitors& visitors, DayClock& clock) {
        const std::string name = visitors.next(clock, true).questId;
        return name.empty() ? "anybody" : name;
    }
};

}  // namespace

TEST_F(DayRules, EveryCentStandsInTheFundsAndOnOneLine) {
    engine::Random random;
    profile->setFunds(-300);
    DayBook book;
    int pestFine = 0;
    for (int i = 0; i < 500; ++i) {
        // Amounts run from -1500 to 1500, so every line is booked in both directions. Roughly two
        // thirds of the 500 bookings go to one of the seven lines, the rest to the supplies of one
        // of 18 toppings.
        const int cents = int(random() % 3001) - 1500;
        if (random() % 3) {
            const auto line = DayBook::Line(random() % 7);
            book.book(line, cents);
            // The pest fine is summed up here, with its sign turned like the other costs, so that
            // it can be subtracted with them below.
            if (line == DayBook::Line::pestFine) pestFine -= cents;
        } else {
            book.bookSupplies(Topping(random() % 18), cents);
        }
    }
    const DayResultsType day = book.results();
    int supplies = 0;
    for (const auto& [topping, cost] : day.suppliesByTopping) supplies += cost;
    EXPECT_EQ(day.suppliesByTopping.size(), 18u);
    // Starts from the debt of 300 and adds up the day's lines. A booking that reached the funds
    // but no line, or two lines at once, would break the equation.
    EXPECT_EQ(profile->getFunds(),
              -300 + day.income - day.refunds - day.theft - day.invested - day.hireCost - pestFine - supplies);
}

TEST_F(DayRules, VisitorsComeInTheirOrder) {
    // The rows stand out of order on purpose: the visitors must come by the time of day in their
    // third column, not by their place in the table.
    plan({"Late###-1#post##Guest#m#hi#", "Second###-1#day##Guest#m#hi#", "First###-1#first##Guest#m#hi#",
          "Early###-1#pre##Guest#m#hi#", "Third###-1#day##Guest#m#hi#"});
    DayVisitors visitors;
    DayClock clock(300, false);
    visitors.plan(9, 300, {});
    game->buildDialogsPool(9);
    EXPECT_EQ(next(visitors, clock), "Early");
    EXPECT_FALSE(clock.isRunning());
    EXPECT_EQ(next(visitors, clock), "First");
    EXPECT_TRUE(clock.isRunning());
    EXPECT_EQ(next(visitors, clock), "anybody") << "the others are spread over the day";
    // After 201 of the 300 seconds both daytime guests are due, so the two calls that follow get
    // them without another tick.
    clock.tick(201);
    EXPECT_EQ(next(visitors, clock), "Second");
    EXPECT_EQ(next(visitors, clock), "Third") << "who is overdue comes at once";
    EXPECT_FALSE(visitors.nextLate()) << "closing time brings its own";

    visitors.addDeliveryMan(true);
    // Added twice, the delivery man must still come once. "Late" is added and then dropped by
    // name, so he is the only one left in the queue.
    visitors.addDeliveryMan(true);
    visitors.addLate(QuestSystem::getInstance()->getQuestsForDay(9, QuestAppearenceTime::POST, {}));
    visitors.drop({"Late"});
    EXPECT_EQ(visitors.nextLate()->questId, "Delivery Man");
    EXPECT_FALSE(visitors.nextLate());
}

TEST_F(DayRules, SomeAskForWhatTheShopLacks) {
    plan({});
    // The next line calls front(), which needs at least one hint, so the test stops here if there
    // are none.
    ASSERT_FALSE(game->getToppingHints().empty());
    const int day = game->getToppingHints().front().day;
    int hints = 0, asking = 0;
    for (const ToppingHint& hint : game->getToppingHints()) hints += hint.day == day ? hint.count : 0;
    DayVisitors visitors;
    DayClock clock(300, false);
    visitors.plan(day, 300, {});
    game->buildDialogsPool(day);
    clock.setRunning(true);
    // Moves the clock to the end of the day, so that whoever was planned is due during the ten
    // visits below. The number who ask must match the day's hints exactly, neither more nor fewer.
    clock.tick(300);
    for (int i = 0; i < 10; ++i) asking += visitors.next(clock, true).specialVisit;
    EXPECT_EQ(asking, hints);
}

TEST_F(DayRules, TheFirstDayKnowsNoTime) {
    plan({"A#1##-1#day##Guest#m#hi#", "B#1##-1#day##Guest#m#hi#"});
    DayVisitors visitors;
    DayClock clock(180, true);
    visitors.plan(1, 180, {});
    // No tick comes before either call. On the first day the quest visitors follow one another
    // directly instead of being spread over the time.
    EXPECT_EQ(next(visitors, clock), "A");
    EXPECT_EQ(next(visitors, clock), "B");
}

TEST_F(DayRules, TheChefWhoHasWonComesAgain) {
    // All three rows have the same conditions, and his stands in the middle, so taking simply the
    // first or the last row would fail. Asking twenty times rules out a lucky pick.
    plan({"A#>1#100#-1#day##Guest#m#hi#", "Zovozazizo#>1#100#-1#day##Guest#m#hi#", "C#>1#100#-1#day##Guest#m#hi#"});
    profile->setZovozazizoFailedFlag(true);
    for (int i = 0; i < 20; ++i)
        EXPECT_EQ(QuestSystem::getInstance()->getQuestsForDay(9, QuestAppearenceTime::DURING, {}).front().id,
                  "Zovozazizo");
}

TEST_F(DayRules, MorningsGiveWhatIsDue) {
    struct Morning {
        int day;
        std::vector<std::string> inUse;
        std::vector<std::pair<std::string, int>> parcels;
    };
    const Morning mornings[] = {{1, {}, {}},
                                {2, {}, {{"U", 0}}},
                                {3, {"TipsJar"}, {{"U", 24}}},
                                {4, {"TipsJar", "ZaVid", "OvenBooster"}, {}},
                                {60, {"TipsJar", "ZaVid", "OvenBooster", "BigCounter"}, {}}};
    for (const Morning& morning : mornings) {
        // Every morning starts from a fresh game, so day 4 must also bring what earlier days would
        // have given.
        game->resetGameData(false);
        giveWhatIsDue(morning.day);
        std::vector<std::string> inUse;
        // The names are collected in this order, and the vectors are compared element by element,
        // so the table has to list them in the same order.
        for (const char* upgrade : {"TipsJar", "ZaVid", "OvenBooster", "BigCounter"})
            if (profile->isUpgradeItemActivated(upgrade)) inUse.push_back(upgrade);
        EXPECT_EQ(inUse, morning.inUse) << "day " << morning.day;
        EXPECT_EQ(profile->getPurchasedItems(), morning.parcels) << "day " << morning.day;
        EXPECT_TRUE(game->toppingAvailable(Topping::PEPPERONI));
        EXPECT_EQ(profile->getTutorialActive(), morning.day == 1);
        EXPECT_EQ(QuestManager::getInstance()->getQuestAccepted(), morning.day == 1);
    }
    // What the player owns already isn't switched on again.
    game->resetGameData(false);
    for (const char* upgrade : {"TipsJar", "BigCounter"}) profile->setUpgradeUnlocked(upgrade, true);
    // The jar is switched on from day 3 in the table above, so day 40 would do it too if it
    // weren't owned already.
    giveWhatIsDue(40);
    for (const char* upgrade : {"TipsJar", "BigCounter"}) EXPECT_FALSE(profile->isUpgradeItemActivated(upgrade));
}

TEST_F(DayRules, TheStreetFollowsTheStory) {
    using enum BackgroundType;
    using namespace chapter3;
    struct Street {
        int day, progress;
        bool bears;
        BackgroundType expected;
    };
    // The early days check both sides of a change, such as 28 and 29. On day 90 the progress
    // decides: the convention is open from its first day to its third, and one step later it is
    // closed again.
    for (const auto& [day, progress, bears, expected] : {Street{28, notBegun, true, street},
                                                         {29, notBegun, true, deadRival},
                                                         {30, notBegun, false, street},
                                                         {31, notBegun, true, stewards},
                                                         {90, begins, true, brokenSauceSayer},
                                                         {90, deliveriesAnnounced, true, conventionClosed},
                                                         {90, conventionDay1, true, conventionOpen},
                                                         {90, conventionDay3, true, conventionOpen},
                                                         {90, conventionDay3 + 1, true, conventionClosed}})
        EXPECT_EQ(streetOfDay(day, progress, bears), expected) << "day " << day << ", step " << progress;
}

TEST_F(DayRules, HintsAreGoodEnglish) {
    EXPECT_EQ(hintLine("Could I get a [topping] pizza?", Topping::MUSHROOM), "Could I get a mushroom pizza?");
    // Every tag is replaced, not just the first, with a capital at the start of the line and none
    // inside it. The wording depends on the topping: olives in the plural, but a mushroom in the
    // singular.
    EXPECT_EQ(hintLine("[topping]? More [topping]!", Topping::OLIVE), "Olives? More olives!");
    EXPECT_EQ(hintLine("No tags at all", Topping::OLIVE), "No tags at all");
    const CustomerDetails customer = customerForHint(Topping::ONION);
    // Whoever comes for a hint orders nothing; he still needs a skin and something to say.
    EXPECT_TRUE(customer.pizzas.empty());
    EXPECT_FALSE(customer.dialogueId.empty());
    EXPECT_FALSE(customer.skin.empty());
}
