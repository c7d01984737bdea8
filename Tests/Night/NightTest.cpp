// From the receipt to the next morning.
#include <algorithm>
#include <limits>

#include "Content/Chapter3Story.h"
#include "Content/DynamicDifficultySystem.h"
#include "Content/Rent.h"
#include "Content/TutorialOverlay.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Evening.h"
#include "Night/DayAccounts.h"
#include "Night/ReceiptLines.h"
#include "NightShop/CardShelf.h"
#include "NightShop/NMVItem.h"
#include "NightShop/NextDayButton.h"
#include "NightShop/NightErrands.h"
#include "NightShop/NightShop.h"
#include "Pizza/Pizza.h"
#include "Popups/TipsDoubledLayer.h"
#include "Quests/AchievementVariable.h"
#include "Shell/Clock.h"
#include "Title/ServerCommands.h"
#include "Widgets/PointingHand.h"

using namespace engine;
using Way = std::vector<std::string>;

namespace {

// Makes up a day in cents. upTo(most) includes most itself, hence the most + 1. Income is built on
// top of the tips, so it can't be smaller than they are. A factor of upTo(1) is 0 or 1 and
// switches an amount off now and then, so receipts with and without that line both come up.
DayResultsType drawnDay() {
    const auto upTo = [](int most) { return int(engine::randomBelow(std::uint32_t(most + 1))); };
    DayResultsType day;
    day.tips = upTo(3000);
    day.income = day.tips + upTo(30000);
    day.refunds = upTo(2000);
    day.theft = upTo(1) * upTo(5000);
    day.invested = upTo(1) * upTo(15000);
    day.hireCost = upTo(1) * upTo(900);
    day.infested = upTo(1);
    // NONE is included, so supplies booked under no real topping have to show up in the sums as
    // well.
    for (int topping = 0; topping <= int(Topping::NONE); ++topping)
        day.suppliesByTopping[Topping(topping)] = upTo(1) * upTo(400);
    return day;
}

// Adds up what the player could add up by hand. A line that carries no amount, only words, counts
// as zero.
int sum(const std::vector<ReceiptLine>& lines) {
    int cents = 0;
    for (const ReceiptLine& line : lines) cents += line.cents.value_or(0);
    return cents;
}

}  // namespace

class NightTest : public Evening {
protected:
    // Leaves the player in the shop after the first night's receipt, with the lesson about the
    // tips jar running. The money and the topping have to be there before the night opens, and the
    // receipt has to be printed before "Okay" can be tapped.
    void beginTipsJarLesson() {
        profile->setFunds(5000);
        game->unlockTopping(Topping::PEPPERONI);
        openNight(1);
        waitForReceipt();
        tap("Okay");
        pilot->step(30);
    }
};

TEST_F(NightTest, TheReceiptAddsUpToTheCentOnAnyDay) {
    // Sixty days pair odd and even days, with and without the jar, with all three places in the
    // rent's rhythm. The amounts are drawn anew for each day.
    for (int day = 1; day <= 60; ++day) {
        if (day % 2)
            profile->activateUpgradeItem("TipsJar");
        else
            profile->deactivateUpgradeItem("TipsJar");
        DayResultsType results = drawnDay();
        // The profit isn't drawn. It is worked out here, before the lines are compared with it.
        calculateProfit(results, day);
        const std::vector<ReceiptLine> lines = receiptLines(results, day);
        EXPECT_EQ(sum(lines), results.profit) << "day " << day;
        // The folded supplies line must show what its unfolded lines add up to. Lines of another
        // kind pass by the first half of the condition.
        for (const ReceiptLine& line : lines)
            EXPECT_TRUE(line.kind != ReceiptLine::Kind::supplies || line.cents == sum(supplyLines(results)));
    }
}

// Rent is collected for three days at once, first on day 4 and next on day 7. Day 1 has the same
// place in the rhythm, but nothing is owed yet.
TEST_F(NightTest, TheLandladyComesEveryThirdNight) {
    EXPECT_EQ(rentDue(1), 0);
    EXPECT_EQ(rentDue(3), 0);
    EXPECT_EQ(rentDue(4), 3 * game->getRent(4));
    EXPECT_EQ(rentDue(5), 0);
    // Returns the words of the first rent line, or "no line" if the receipt has none. The results
    // are empty, so the answer depends on the day alone. Day 3 looks ahead to day 4 and day 5 to
    // day 7, while day 2 says nothing although day 4 is just as near.
    const auto note = [](int day) {
        for (const ReceiptLine& line : receiptLines({}, day))
            if (line.kind == ReceiptLine::Kind::rent) return line.note;
        return std::string("no line");
    };
    EXPECT_EQ(note(2), "no line");
    EXPECT_EQ(note(3), "collect in 1 day");
    EXPECT_EQ(note(5), "collect in 2 days");
}

TEST_F(NightTest, TheDayIsKeptSettledAndCountedBeforeAnythingIsShown) {
    profile->setFunds(20000);
    // The 5000 are earned on the shadow copy, as on an open day, and the evening has to carry them
    // over: 20000 + 5000 = 25000, less three days' rent.
    profile->SwitchToShadowCopy();
    profile->addFunds(5000);
    DayResultsType results;
    results.income = 5000;
    results.theft = 100;
    // The phone dies after the first save: whatever follows doesn't reach the disk.
    int saves = 0;
    // Only writes of profile.dat are counted, because ++saves isn't reached for other paths. The
    // first one finds endless room, later ones find none.
    files.setDiskSpace([&saves](const std::string& path) {
        return path.ends_with("profile.dat") && ++saves > 1 ? 0 : std::numeric_limits<std::size_t>::max();
    });
    openNight(4, results);
    files.setDiskSpace(nullptr);
    const int left = 25000 - 3 * game->getRent(4);
    // A new PlayerProfile holds what is on the disk, so this sees the one save that got through
    // and not the profile in memory.
    EXPECT_EQ(PlayerProfile().getFunds(), left) << "the day is saved with its rent, or not at all";
    // The revenue is counted in whole units: 5000 cents are 50.
    EXPECT_EQ(PlayerProfile().getAchievementVariable(AchievementVariable::TOTAL_REVENUE), 50u);
    EXPECT_EQ(profile->getPreviousBreakins(), 1);

    profile->SwitchToShadowCopy();
    // The decoration opens from the counter in the middle of a day. That must not settle the day a
    // second time, so the day stays open and the funds stay as they were.
    stage.push(NightLayer::createDecorationScene(openedFromCounter | decorationMenu));
    pilot->step(2);
    EXPECT_TRUE(profile->isDayOpen()) << "who only decorates goes on with his day";
    EXPECT_EQ(profile->getFunds(), left);
    tap("funds");
    pilot->step(2);
    // The night, the decoration and the store. The store is popped directly, then the back key has
    // to close the decoration and leave the night alone on the stage.
    EXPECT_EQ(stage.sceneCount(), 3) << "the store lies over the decoration";
    stage.pop();
    pilot->step(2);
    pilot->key(KeyCode::back);
    pilot->step(2);
    EXPECT_EQ(stage.sceneCount(), 1);
}

TEST_F(NightTest, APoorDayMakesTheNextOnesEasier) {
    struct Case {
        int day, profit, change;
    };
    DynamicDifficultySystem* difficulty = DynamicDifficultySystem::getInstance();
    // The cases stand on the edges of the rule. Day 7 changes nothing even with no profit. From
    // day 8 on, 499 costs 20 levels while 500 costs none, and 2000 still earns nothing while 2001
    // earns 10.
    for (const Case& evening :
         {Case{7, 0, 0}, Case{8, 499, -20}, Case{8, 500, 0}, Case{9, 2000, 0}, Case{9, 2001, 10}}) {
        // The difficulty is one shared object, so without this reset a case would start from where
        // the last one ended.
        difficulty->level = 50;
        DayResultsType results;
        results.profit = evening.profit;
        settleDay(results, evening.day);
        EXPECT_EQ(difficulty->level, 50 + evening.change) << "day " << evening.day << ", " << evening.profit;
    }
}

TEST_F(NightTest, OnlyGoodEveningsAskForARating) {
    profile->setPlayerAge(30);
    // The two evenings differ only in their income. A single cent is enough to be asked, nothing
    // at all is not.
    for (const int income : {0, 1}) {
        DayResultsType results;
        results.income = income;
        openNight(14, results);
        EXPECT_EQ(pilot->findText("Having Fun?") != nullptr, income > 0);
    }
}

TEST_F(NightTest, TheReceiptLeadsToTheShopAndTheShopToTheNextDay) {
    openNight(6);
    EXPECT_FALSE(pilot->findText("Okay")) << "it has to print first";
    waitForReceipt();
    tap("Okay");
    pilot->step(5);
    // The results can be looked at again from the shop, and "Okay" leads back to it.
    tap("Results");
    pilot->step(5);
    tap("Okay");
    pilot->step(5);
    // This tap comes five steps after "Okay", soon enough to be the second half of a double tap,
    // and is ignored. The same tap after a wait leads on to the news.
    tap("next day");
    wait();
    EXPECT_EQ(way, Way{}) << "a double tap must not skip the evening";
    tap("next day");
    wait();
    EXPECT_EQ(way, Way{"news"});
}

TEST_F(NightTest, TheSuppliesUnfoldAndTheReceiptScrolls) {
    openNight(6, drawnDay());
    waitForReceipt();
    EXPECT_FALSE(pilot->findText("Dough"));
    tap("unfold supplies");
    pilot->step(30);
    EXPECT_TRUE(pilot->findText("Dough"));
    tap("fold supplies");
    pilot->step(30);
    EXPECT_FALSE(pilot->findText("Dough"));
    // The second tap follows after 10 steps, while the other folds here are given 30. If it
    // counted, the supplies would be folded again and "Dough" would be gone.
    for (int hasty = 0; hasty < 2; ++hasty) {
        pilot->tap(pilot->findText("Supplies Used:"));
        pilot->step(10);
    }
    EXPECT_TRUE(pilot->findText("Dough")) << "the line is easier to hit than its button, and folds once";
}

TEST_F(NightTest, NoEveningIsWithoutAWayOn) {
    struct Case {
        int day, funds;
        NextStop stop;
    };
    // Day 30 leads to the title with 0 in hand and to bankruptcy with one cent less. Days 12 and
    // 31 lead to the news even with little or no money.
    for (const Case& evening : {Case{1, 0, NextStop::news}, Case{1, 100000, NextStop::news}, Case{2, 0, NextStop::news},
                                Case{3, 5, NextStop::news}, Case{12, 0, NextStop::news}, Case{30, 0, NextStop::title},
                                Case{31, 7, NextStop::news}, Case{30, -1, NextStop::bankruptcy}}) {
        profile->setFunds(evening.funds);
        EXPECT_EQ(nextStop(evening.day), evening.stop) << "day " << evening.day << " with " << evening.funds;
    }
    profile->setFunds(0);
    // The chapter's progress alone turns day 50 towards the title. It is put back below, as the
    // nights after it use the same profile.
    profile->setChapter3Progress(chapter3::begins);
    EXPECT_EQ(nextStop(50), NextStop::title) << "there is a new chapter to look at";
    profile->setChapter3Progress(chapter3::notBegun);
    // "Next Day" only waits for errands that the player can do.
    for (const int funds : {0, 100000})
        for (const int day : {1, 2, 3, 5}) {
            profile->setFunds(funds);
            openNight(day);
            waitForReceipt();
            tap("Okay");
            pilot->step(5);
            const std::vector<Errand> errands = errandsOfNight(day);
            // An errand holds the player back only if he can do it and hasn't done it yet.
            const bool canShop = std::any_of(errands.begin(), errands.end(),
                                             [](const Errand& errand) { return errand.possible && !errand.done; });
            // Either the button is there or something is left to do. If both were missing, the
            // player would be stuck in the shop.
            EXPECT_TRUE(pilot->findName("next day")->isShown() || canShop) << "night " << day << " with " << funds;
        }
}

TEST_F(NightTest, WhoQuitsDuringTheTipsJarsLessonCanAnswerTheQuestion) {
    beginTipsJarLesson();
    ASSERT_TRUE(pilot->find<TutorialOverlay>());
    // The lesson lets only some taps through, but the menu opened by the back key must still get
    // its own. It is closed with "Resume" and opened again to try both answers.
    pilot->key(KeyCode::back);
    pilot->step(15);
    tap("Resume");
    pilot->step(30);
    EXPECT_FALSE(pilot->findText("Resume"));
    pilot->key(KeyCode::back);
    pilot->step(15);
    tap("Quit");
    wait();
    EXPECT_EQ(way, Way{"title"});
}

TEST_F(NightTest, TheTipsJarStaysInTheLightAsLongAsItCanBePaid) {
    beginTipsJarLesson();
    auto* shop = pilot->find<NightShop>();
    pilot->touch(shop->wayTo(PanelTabType::upgrades)->worldBox().centre());
    pilot->step(30);
    CardShelf* shelf = shop->shelf(PanelTabType::upgrades);
    // The button's place is kept from before the drag. During the lesson the shelf must not move
    // at all, so the same place is expected down to the last digit.
    const Vec2 jar = shelf->card("TipsJar")->actionButton()->worldBox().centre();
    pilot->drag(jar, jar - Vec2(400, 0));
    pilot->step(30);
    EXPECT_EQ(shelf->card("TipsJar")->actionButton()->worldBox().centre(), jar);

    profile->setFunds(10);
    // Setting the funds doesn't tell the shop. changed() makes it look at the money again and end
    // a lesson that can't be finished with 10 cents.
    shop->changed();
    EXPECT_FALSE(pilot->find<TutorialOverlay>()) << "there is another way on";
    // The same drag as before now moves the shelf, so it was the lesson that held it.
    pilot->drag(jar, jar - Vec2(400, 0));
    EXPECT_NE(shelf->card("TipsJar")->actionButton()->worldBox().centre(), jar);

    tap("Results");
    pilot->step(60);
    EXPECT_FALSE(pilot->find<PointingHand>(pilot->findText("Okay")->parent())) << "this way is known by now";
}

TEST_F(NightTest, WhoEarnsTheTipsJarBesideItIsShownTheJarItself) {
    game->unlockTopping(Topping::PEPPERONI);
    // Not enough for the jar at first. The video adds 500, and 700 + 500 = 1200 starts the lesson.
    profile->setFunds(700);
    profile->disableShopRewardedVideo(false);
    openNight(1);
    waitForReceipt();
    // The round trip through the store: past the receipt, to the upgrades, into the store for a
    // video, back again, then to the results and once more to the shop. The lesson has to be there
    // on the return, although it wasn't possible when the night began.
    for (const char* button : {"Okay", "Upgrades", "funds", "watch", "back", "Results", "Okay"}) {
        tap(button);
        wait();
    }
    EXPECT_EQ(profile->getFunds(), 1200);
    ASSERT_TRUE(pilot->find<TutorialOverlay>());
    pilot->tap(pilot->find<NightShop>()->shelf(PanelTabType::upgrades)->card("TipsJar")->actionButton());
    pilot->step(15);
    tap("agree");
    wait();
    // Buying the jar ends the lesson and frees the way to the next day without another errand.
    EXPECT_FALSE(pilot->find<TutorialOverlay>());
    tap("next day");
    wait();
    EXPECT_EQ(way, Way{"news"});
}

TEST_F(NightTest, TheBearsAreNotedOnTheEveningThatTheyCome) {
    profile->setSpecialCharacterCounter("Hobo1", 6);
    for (const int day : {29, 30, 45}) {  // 45: bears that weren't noted on day 30 are noted later
        // Cleared in each round, so day 45 starts as if day 30 had passed without a note.
        profile->setAchievementVariable(AchievementVariable::EARN_BEARS, 0);
        openNight(day);
        // The comparison gives 0 or 1, which is what the variable has to hold: 0 on day 29, 1 on
        // days 30 and 45.
        EXPECT_EQ(profile->getAchievementVariable(AchievementVariable::EARN_BEARS), day >= 30) << "day " << day;
    }
}

TEST_F(NightTest, WhoIsBankruptStartsHisDayAgain) {
    profile->setFunds(700);
    profile->setCurrentDay(9);
    profile->setDifficulty(40);
    Pizza::PizzaProfile review;
    review.reviewerName = "Yesterday";
    Pizza::saveProfile(&review);
    // What was there up to here comes back with the restart: 700 in funds, day 9, difficulty 40
    // and yesterday's review. What follows is lost, except for the coins.
    profile->MakeBackup();
    // These coins come after the backup. They must outlive the restart, and they must not be given
    // a second time, which would make 40.
    applyServerCommands({{"addcoins", 20}});
    review.reviewerName = "Today";
    Pizza::saveProfile(&review);
    // One cent below zero is enough for the receipt to lead to the question instead of the shop.
    profile->setFunds(-1);
    openNight(9);
    waitForReceipt();
    tap("Okay");
    pilot->step(20);
    EXPECT_TRUE(pilot->findText("Add funds to continue or restart day 9."));
    tap("Restart");
    wait();
    EXPECT_EQ(way, Way{"news"});
    EXPECT_EQ(profile->getFunds(), 700);
    EXPECT_EQ(profile->getCurrentDay(), 9);
    EXPECT_EQ(profile->getCoins(), 20) << "the server gives only once";
    // Asserted, because the next line reads the first review and needs one to be there.
    ASSERT_EQ(Pizza::getReviewsCache().size(), 1u) << "the lost try doesn't count";
    EXPECT_EQ(Pizza::getReviewsCache()[0].reviewerName, "Yesterday");
    // A poor evening lowers the level, so 40 means that the restart brought back the morning's
    // value.
    EXPECT_EQ(DynamicDifficultySystem::getInstance()->level, 40) << "the poor evening made it milder";
}

TEST_F(NightTest, SponsorsRaiseTheTipsTwiceAndNoMore) {
    profile->setUpgradeUnlocked("TipsJar", true);
    profile->activateUpgradeItem("TipsJar");
    profile->setFunds(10000);
    DayResultsType results;
    results.income = results.tips = 250;
    openNight(5, results);
    waitForReceipt();
    // The video is reported as watched though nobody tapped "Extra Tips!", so this receipt must
    // not pay for it.
    IronSourceWrapper::onVideoWatched("ShopVideo");
    pilot->step(30);
    EXPECT_EQ(profile->getFunds(), 10000) << "another screen's video pays there";

    tap("Extra Tips!");
    pilot->step(60);
    // The first video adds 1000 to the funds and to the tips: 2.50 + 10.00 = 12.50. It is read
    // from the disk, so the gift has been saved too.
    EXPECT_EQ(PlayerProfile().getFunds(), 11000);
    EXPECT_TRUE(pilot->findText("12.50")) << "the tips";
    tap("Watch more!");
    pilot->step(60);
    // The second bonus depends on the funds, and three percent of 11000 are 330. The profit is
    // then 2.50 + 10.00 + 3.30 = 15.80.
    EXPECT_EQ(PlayerProfile().getFunds(), 11000 + 330);
    EXPECT_TRUE(pilot->findText("+3.30"));
    EXPECT_TRUE(pilot->findText("15.80")) << "the profit";
    EXPECT_FALSE(pilot->findText("Extra Tips!"));

    // The bonus stays between 200 and 500, even for negative funds. In between it is about three
    // percent in steps of ten: 12345 gives 370.35, which becomes 370, and 6700 gives 201, which
    // becomes 200.
    EXPECT_EQ(TipsDoubledLayer::secondBonus(-50), 200);
    EXPECT_EQ(TipsDoubledLayer::secondBonus(6700), 200);
    EXPECT_EQ(TipsDoubledLayer::secondBonus(12345), 370);
    EXPECT_EQ(TipsDoubledLayer::secondBonus(1000000), 500);
}
