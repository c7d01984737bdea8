// Baking: how long it takes, who waits for whom, and what oil and old age do to the oven.
#include "Engine/Engine.h"
#include "Kitchen/OilOvenLayer.h"
#include "OpenKitchen.h"
#include "Shell/IronSourceWrapper.h"

using namespace engine;

namespace {

// Times the baking and checks how pizzas queue: they go from onTable through enteringOven and
// inOven to outOfOven, and one that stands holds up those behind it. putIntoOven() starts a pizza
// on this way and secondsUntilBaked() steps the game until it is out. Tests that need upgrades,
// money or an oven of a certain age call launch() and set up the profile first, then open().
class OvenTest : public OpenKitchen {
protected:
    // Unlike baked(), this returns while the pizza is still entering, so that a test can time it
    // or send another one after it. Null if no dough reached the table.
    Pizza* putIntoOven() {
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        if (!pizza) return nullptr;
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        EXPECT_EQ(pizza->getState(), State::enteringOven);
        return pizza;
    }
    // Counts each step as 1/30 of a second. It gives up after 3000 frames and returns 100, far
    // above the 22.2 seconds of the slowest case here; a pizza that is already out gives 0.
    double secondsUntilBaked(Pizza* pizza) {
        int frames = 0;
        for (; pizza->getState() != State::outOfOven && frames < 3000; ++frames) pilot->step();
        return frames / 30.0;
    }
    void openBooster() {
        // The button's position is in its parent's space, while tapAt() expects the kitchen's.
        tapAt(kitchen->convert(kitchen->oven().boosterButton()->position(), kitchen->oven().boosterButton()->parent()));
        pilot->step(3);
        ASSERT_EQ(stage.sceneCount(), 2) << "the popup fills a scene of its own";
    }
    void unlock(const std::string& upgrade) {
        game->unlockUpgrade(upgrade);
        profile->activateUpgradeItem(upgrade);
    }
};

constexpr char booster[] = "OvenBooster";

}  // namespace

TEST_F(OvenTest, TheOlderTheOvenTheLongerItTakes) {
    struct Case {
        const char* oven;
        bool speedy;
        int age;
        double seconds;
    };
    launch();
    for (const Case& oven :
         {Case{"new", false, 0, 10}, Case{"new and speedy", true, 0, 5}, Case{"old", false, 10, 22.2}}) {
        SCOPED_TRACE(oven.oven);
        // All cases share one game, so the kitchen of the case before has to go, and the speedy
        // oven is switched off again below.
        stage.runningScene()->removeAllChildren();
        if (oven.speedy)
            unlock("SpeedyOven");
        else
            profile->deactivateUpgradeItem("SpeedyOven");
        // open() sets day 40, so an oven of age 10 was last repaired on day 30.
        profile->repairOven(40 - oven.age);
        open();
        Pizza* pizza = putIntoOven();
        ASSERT_TRUE(pizza);
        EXPECT_NEAR(secondsUntilBaked(pizza), oven.seconds, 1);
        EXPECT_EQ(pizza->getBakeStage(), 1);
    }
}

TEST_F(OvenTest, WhoIsDoneKeepsTheOthersWaiting) {
    open();
    const Oven& oven = kitchen->oven();
    Pizza* first = putIntoOven();
    Pizza* second = putIntoOven();
    // Two pizzas of the same size touch when their middles are two reaches apart.
    EXPECT_NEAR(first->position().x - second->position().x, 2 * reach(first), 40) << "right behind it";
    const Node* board = boardOf(second);
    EXPECT_TRUE(board && board->isVisible()) << "there is no belt yet";
    takeDough();
    const RefPtr<Pizza> third = pizzaIn(State::onTable);
    drag(third->position(), oven.entryArea().centre());
    // A refused drag leaves the pizza on the table, which is how the tests tell that there was no
    // room.
    EXPECT_EQ(third->getState(), State::onTable) << "so far back there is no belt";
    wait(25);
    drag(third->position(), oven.entryArea().centre());
    EXPECT_EQ(third->getState(), State::enteringOven);
    wait(20);
    EXPECT_EQ(first->getState(), State::outOfOven);
    EXPECT_EQ(second->getState(), State::inOven);
    EXPECT_EQ(third->getState(), State::enteringOven);
    EXPECT_NEAR(third->position().x, oven.placeFor(State::enteringOven).x, 20);
    EXPECT_FALSE(boardOf(second));
    EXPECT_FALSE(oven.shows(second)) << "who drags there wants to see more of the kitchen";
    takeDough();
    drag(pizzaIn(State::onTable)->position(), oven.entryArea().centre());
    EXPECT_TRUE(pizzaIn(State::onTable)) << "behind one that stands";

    // With the first one gone, the second can come out, and that in turn lets the third move in.
    drag(first->position(), kitchen->cuttingTable().cuttingArea().centre());
    EXPECT_EQ(first->getState(), State::onCuttingTable);
    secondsUntilBaked(second);
    wait(20);
    EXPECT_EQ(third->getState(), State::inOven) << "the others have moved up";
    drag(second->position(), kitchen->boxes().area().centre());
    EXPECT_EQ(second->getState(), State::outOfOven) << "nobody has ordered it: it goes back";
}

TEST_F(OvenTest, AThirdPizzaMayFollowTheSecondWhileTheFirstWaits) {
    open();
    // The first is already out here, so the third is let in straight behind the second. In the
    // test before, it was turned away while the first was still on its way.
    baked();
    const Pizza* second = putIntoOven();
    const Pizza* third = putIntoOven();
    EXPECT_EQ(third->getState(), State::enteringOven) << "the belt will soon make room for it";
    EXPECT_NEAR(second->position().x - third->position().x, 2 * reach(third), 40);
    wait(30);
    EXPECT_NEAR(third->position().x, kitchen->oven().placeFor(State::enteringOven).x, 20);
    takeDough();
    drag(pizzaIn(State::onTable)->position(), kitchen->oven().entryArea().centre());
    EXPECT_GT(third->actionCount(), 0) << "it stirs, because it is in the way";
}

TEST_F(OvenTest, APizzaThatWasTakenEarlyIsNotBakedAgain) {
    open();
    Pizza* pizza = putIntoOven();
    const Pizza* next = putIntoOven();
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->oven().comesOut(pizza); }, 1000));
    look(pizza->position());
    // Held without moving while the next pizza comes up behind. The two must stay at least two
    // reaches apart, or they would overlap.
    pilot->press(kitchen->toWorld(pizza->position()));
    wait(2);
    pilot->release(kitchen->toWorld(pizza->position()));
    EXPECT_GE(pizza->position().x - next->position().x, 2 * reach(pizza)) << "it waits behind the one that is held";
    drag(pizza->position(), pizza->position() + Vec2(30, 10));
    EXPECT_EQ(pizza->getState(), State::outOfOven) << "it still lay below the oven's front";
    const float wood = kitchen->cuttingTable().cuttingArea().minX();
    // The middle stops 0.9 reaches short of the wood, so only a tenth of a reach lies over it: 10
    // units for a reach of 100. That must be enough for the table to take it.
    drag(pizza->position(), {wood - 0.9f * reach(pizza), pizza->position().y});
    EXPECT_EQ(pizza->getState(), State::onCuttingTable) << "its edge was over the wood";
    EXPECT_EQ(pizza->getBakeStage(), 1);
}

TEST_F(OvenTest, WhoLikesItWellDoneGetsItBakedTwice) {
    open();
    Pizza* pizza = putIntoOven();
    const double once = secondsUntilBaked(pizza);
    // Grabbed near its left edge, the side towards the oven, so the finger gets further in than
    // the pizza's middle. A slip of 45 units must not start a second baking.
    const Vec2 edge = pizza->position() - Vec2(0.8f * pizza->getRadius() * pizza->scale(), 0);
    drag(edge, edge - Vec2(45, 0));
    EXPECT_EQ(pizza->getState(), State::outOfOven) << "it only slipped";
    drag(pizza->position(), kitchen->oven().insideArea().centre());
    EXPECT_EQ(pizza->getState(), State::enteringOven);
    EXPECT_NEAR(secondsUntilBaked(pizza), once, 1);
    EXPECT_EQ(pizza->getBakeStage(), 2);
    wait(30);
    // Being out, it must stay where it is for another 30 seconds and not go round again.
    EXPECT_NEAR(pizza->position().x, kitchen->oven().placeFor(State::outOfOven).x, 1) << "and waits";
}

TEST_F(OvenTest, OilMakesItFastForAWhileAndCostsMoney) {
    launch();
    unlock(booster);
    unlock("SpeedyOven");
    profile->repairOven(40);
    // Exactly the price, so that one purchase is possible.
    profile->setFunds(OilOvenLayer::price);
    open();
    const AdvButton* button = kitchen->oven().boosterButton();

    openBooster();
    // Leaving the popup with the back key must neither cost anything nor use up the offer.
    pilot->key(KeyCode::back);
    wait(1);
    EXPECT_TRUE(button->isEnabled()) << "still on offer";
    EXPECT_EQ(counter.funds, 0);

    openBooster();
    tap("7");
    pilot->step(5);
    EXPECT_FALSE(button->isEnabled()) << "once a day";
    EXPECT_EQ(counter.funds, -OilOvenLayer::price);
    EXPECT_TRUE(profile->isCharacterUnlocked("Orin Vask"));
    Pizza* pizza = putIntoOven();
    // Oil makes baking 1.2 times as fast, which turns 5 seconds into about 4.17. The tolerance of
    // 0.7 ends at 4.87, so a baking without oil would fail here.
    EXPECT_NEAR(secondsUntilBaked(pizza), 5 / 1.2, 0.7);

    drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
    // The first pizza has left the oven, so nothing holds up the next one, and 0.6 of the day's
    // stage time must outlast the oil.
    wait(0.6 * double(game->getStageTimeForDay(40)));
    EXPECT_NEAR(secondsUntilBaked(putIntoOven()), 5, 0.7) << "the oil is used up";
}

TEST_F(OvenTest, AVideoPaysForTheOilOnlyWhenItWasWatched) {
    launch();
    unlock(booster);
    IronSourceWrapper::Initialize("", false, 20);
    // One less than the price, so that the video is the only way to the oil.
    profile->setFunds(OilOvenLayer::price - 1);
    open();

    constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
    // Reports that a video began and ended, and nothing more, which must count as broken off. The
    // reports are posted, so they come after the call that shows the video has returned.
    platform::bridge.provide(videos, "showRewardedVideo", [](const platform::Arguments&) {
        stage.post([] {
            IronSourceWrapper::onVideoStarted();
            IronSourceWrapper::onVideoEnded();
        });
        return std::string();
    });
    openBooster();
    EXPECT_FALSE(pilot->findText("7")) << "a cent is missing";
    tap("Free");
    wait(1);
    EXPECT_EQ(stage.sceneCount(), 1);
    EXPECT_TRUE(kitchen->oven().boosterButton()->isEnabled()) << "broken off: no oil";

    // With the bridge's default answers the same tap does bring the oil, and the funds stay
    // untouched because the video has paid.
    platform::bridge.provideDefaults();
    openBooster();
    tap("Free");
    wait(1);
    EXPECT_EQ(stage.sceneCount(), 1);
    EXPECT_FALSE(kitchen->oven().boosterButton()->isEnabled());
    EXPECT_EQ(counter.funds, 0);
}

TEST_F(OvenTest, AWornOvenSparksUntilItIsClosed) {
    open();
    kitchen->startOvenBreakdown();
    // Cleared after the breakdown began, so that only sounds from the next 20 seconds count.
    sound.played().clear();
    wait(20);
    const auto sparked = std::ranges::count_if(sound.played(), [](const Sound::Played& played) {
        return played.path.find("Stove Spark") != std::string::npos;
    });
    // Two to five sparks in 20 seconds mean one every 4 to 10 seconds on average: they must
    // repeat, but not crackle without a pause.
    EXPECT_GE(sparked, 2);
    EXPECT_LE(sparked, 5);
}
