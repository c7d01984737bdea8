// Days unlike others: with the story's visitors, challenges and competitions, the delivery man, and burglars.
#include "BusinessDay.h"
#include "Content/Chapter3Story.h"
#include "Content/DeliveryManager.h"
#include "Counter/EventButtons.h"
#include "Counter/VisitorDetails.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Clock.h"
#include "Popups/ShareLayer.h"
#include "Quests/GiftBoxView.h"
#include "Quests/QuestSystem.h"
#include "Shell/GameEvents.h"
#include "Shell/JavaClasses.h"

using namespace engine;

// nextOne() is null as long as the first customer stands there, so the second wait ends when
// somebody else has come and shown his bubble. The time that passed under the invitation mustn't
// count against him: 30 steps after the back key he still has it.
TEST_F(BusinessDay, AnInvitationReadTooLongSendsNobodyElseAway) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    const RefPtr<Character> first(shop->getCustomer());
    counterLayer->onDraculaInvitationReceived();
    counterLayer->makeCustomerDismiss();
    const auto nextOne = [&] { return shop->getCustomer() == first ? nullptr : shop->getCustomer(); };
    ASSERT_TRUE(pilot->runUntil([&] { return nextOne() && nextOne()->getBubble(); }, 900));
    pilot->key(KeyCode::back);
    pilot->step(30);
    ASSERT_TRUE(nextOne());
    EXPECT_TRUE(nextOne()->getBubble()) << "he has only just come";
}

TEST_F(BusinessDay, BeginsAgainAfterALostChallenge) {
    launch();
    profile->setFunds(10000);
    openShop(50, true);
    pilot->step(60);
    // The failure is reported twice and the day begins again, but the burglars take their tenth
    // once: 10000 becomes 9000. A second visit would have left 8100.
    counterLayer->onStewardsChallengeFailed();
    counterLayer->onStewardsChallengeFailed();
    ASSERT_TRUE(pilot->runUntil([&] { return pilot->findText("Try Again!") != nullptr; }, 200));
    EXPECT_FALSE(profile->getStewardsFailedFlag());
    EXPECT_EQ(profile->getFunds(), 9000) << "burglars come once a night";
    EXPECT_EQ(profile->getPreviousBreakins(), 1);
    pilot->step(90);
    EXPECT_FALSE(pilot->find<Character>()) << "nobody comes before the player knows";
    pilot->key(KeyCode::back);
    EXPECT_TRUE(pilot->runUntil([&] { return pilot->find<Character>() != nullptr; }, 300));
    EXPECT_TRUE(nights.empty());
}

TEST_F(BusinessDay, GoesOnAfterTheFourthBadPizza) {
    launch();
    // Three trials are on record, so this visit is the fourth. With a score of 0 it still has to
    // be counted, the steward has to leave, and the failed flag has to stay unset.
    for (int day = 0; day < 3; ++day) profile->increaseStewardsStoryTrials("basil");
    openShop(50);
    CustomerDetails steward;
    steward.questId = "Steward";
    steward.reactionBad = "steward_basil_bad";
    serve(steward, 0);
    EXPECT_TRUE(pilot->runUntil([&] { return profile->getSpecialCharacterCounter("Steward") == 1; }, 900));
    const auto isThere = [&] { return shop->getCustomer() && shop->getCustomer()->details().questId == "Steward"; };
    EXPECT_TRUE(pilot->runUntil([&] { return !isThere(); }, 90)) << state();
    EXPECT_FALSE(profile->getStewardsFailedFlag());
}

// These visitors would never come again: so they come even when the shop has closed, and aren't sent home if they are
// there already.
TEST_F(BusinessDay, WhoHasOnlyTodayIsNeverSentHome) {
    launch();
    profile->setFunds(100000);
    game->unlockTopping(Topping::BASIL);
    profile->setFestivalDay("BASIL", 40);
    // Each visitor is tried twice on his day. First the shop closes as soon as it opens, and he
    // has to come before the day is over. Then he is already talking when it closes: 12 seconds
    // later he has to be there still, with one line in his log.
    for (const auto& [day, who] : {std::pair(4, "HalfMan"), std::pair(5, "Hobo1"), std::pair(8, "Hobo1"),
                                   std::pair(18, "Food Critic"), std::pair(40, "Steward")}) {
        SCOPED_TRACE(who);
        // The wait also stops when the day is over, so the caller has to check isOver() again to
        // know which of the two has happened.
        const auto comes = [&, who = std::string(who)] {
            return pilot->runUntil(
                [&] { return isOver() || (shop->getCustomer() && shop->getCustomer()->details().questId == who); },
                300);
        };
        openShop(day);
        closeNow();
        ASSERT_TRUE(comes() && !isOver()) << "nobody had time for him: " << state();

        profile->SwitchToGeneral(false);
        openShop(day);
        const RefPtr<Character> guest(receive({.questId = who}, true));
        guest->startDialog(false);
        closeNow();
        wait(12);
        EXPECT_EQ(shop->getCustomer(), guest);
        EXPECT_EQ(guest->getDialogLog().size(), 1u) << "he still waits for an answer: " << state();
        profile->SwitchToGeneral(false);
    }
}

// The rival has music of his own. Others may come after him, even when the shop has closed: then the day's music
// plays again.
TEST_F(BusinessDay, TheRivalTakesHisMusicAlong) {
    launch();
    // Music is told from other sounds by its loop flag, and the last loop started counts as the
    // current track. Before the first one the result is empty.
    const auto track = [] {
        std::string last;
        for (const Sound::Played& played : sound.played())
            if (played.loop) last = played.path;
        return last;
    };
    openShop(2);
    wait(1.5);
    EXPECT_EQ(track(), "Audio/Day Theme.ogg");
    closeNow();
    ASSERT_TRUE(pilot->runUntil([&] { return track() == "Audio/Rival Theme.ogg"; }, 300)) << state();
    counterLayer->makeCustomerDismiss();
    wait(4);
    ASSERT_TRUE(shop->getCustomer()) << state();
    EXPECT_EQ(shop->getCustomer()->details().questId, "ItemBarter");
    EXPECT_EQ(track(), "Audio/Day Theme.ogg");
}

// While somebody waits for his pizza, a queue grows behind him. The courier doesn't have to queue.
TEST_F(BusinessDay, TheConventionStandsInLine) {
    launch();
    game->setProgressToChapterStart(3);
    profile->setChapter3Progress(chapter3::conventionDay2);
    openShop(95);
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    // The active order is what the courier comes for at midday. The customer below places his own
    // order and so holds up the queue.
    deliveries->setOrderActive(0);
    counterLayer->setTimeRunning(true);
    receive()->processActionID("do:place_order");
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomers().size() > 2; }, 3000));
    const Character* second = shop->getCustomers()[1];

    counterLayer->debugForceMidDay();
    pilot->step(2);
    // When the first customer goes, the courier steps in ahead of second, who was there before
    // him. second follows once the courier is dismissed, with about 0.8 of his patience: a fifth
    // was lost in the queue.
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer()->details().isCourier(); }, 100));
    deliveries->completeCurrentOrder();
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() == second; }, 100));
    EXPECT_NEAR(second->getPatientProcent(), 0.8, 0.02) << "he has waited in line";
    EXPECT_TRUE(pilot->runUntil([&] { return second->getBubble() != nullptr; }, 100));
}

TEST_F(BusinessDay, SomeWantAPizzaByThePlayersOwnHands) {
    launch();
    profile->SwitchToGeneral(false);
    // The first row shows that a progress of 4 by itself forbids nothing. A picture and Weird rule
    // out the helpers but not the automatic cut. For Valentine_Girl it depends on the progress: at
    // 1 the automatic cut is off, at 4 the helpers are.
    const struct {
        const char* who;
        int storyProgress;
        bool helpers, autoCut;
        const char* picture = "";
    } cases[] = {{"", 4, true, true},
                 {"", 0, false, true, "smile"},
                 {"Weird", 0, false, true},
                 {"Valentine_Girl", 1, true, false},
                 {"Valentine_Girl", 4, false, true}};
    for (const auto& c : cases) {
        profile->setEventProgress("PIZZA_MY_HEART", c.storyProgress);
        openShop(9);
        CustomerDetails details;
        details.questId = c.who;
        details.pizzas.resize(1);
        details.pizzas[0].patternLabel = c.picture;
        receive(details)->processActionID("do:place_order");
        EXPECT_EQ(kitchen->state().order.rules.helpers, c.helpers) << c.who;
        EXPECT_EQ(kitchen->state().order.rules.autoCut, c.autoCut) << c.who;
    }
}

TEST_F(BusinessDay, WhoWantsNoTestGetsNoLessonEither) {
    launch();
    // One round just sends the first customer away, the other turns the tutorial down through him.
    // The order of the next customer shows the result, so the choice has to outlast the one who
    // asked. The 90 steps let him leave.
    for (const bool wantsOne : {true, false}) {
        openShop(1);
        Character* first = receive({}, true);
        if (wantsOne)
            counterLayer->makeCustomerDismiss();
        else
            first->processActionID("do:disable_tutorial");
        pilot->step(90);
        receive({}, true)->processActionID("do:place_order");
        EXPECT_EQ(kitchen->state().order.rules.tutorial, wantsOne);
    }
}

TEST_F(BusinessDay, WhoHasNamedHisPricePaysIt) {
    launch();
    const struct {
        const char* who;
        int day;
        int price, lastTip;
    } cases[] = {{"Vorerava", 2, 800, 800}, {"Exterminator", 9, 0, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.who);
        profile->SwitchToGeneral(false);
        openShop(c.day);
        const auto visits =
            QuestSystem::getInstance()->getQuestsForDay(c.day, QuestAppearenceTime::DURING, {"shop_infested"});
        const auto visit = std::ranges::find(visits, c.who, &QuestItem::id);
        ASSERT_NE(visit, visits.end());
        serve(customerForVisit(*visit), 100);
        // Tips are noted after serving, so the difference later is what he adds on leaving. Income
        // includes tips; without them the price is left. Vorerava gives 800 and then another 800,
        // the Exterminator nothing, even for a score of 100. The price is read from the whole
        // day's income, so nobody else may have paid.
        const int tips = counterLayer->book().tips();
        const RefPtr<Character> guest(shop->getCustomer());
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != guest; }, 900)) << state();
        EXPECT_EQ(counterLayer->book().results().income - counterLayer->book().tips(), c.price);
        EXPECT_EQ(counterLayer->book().tips() - tips, c.lastTip) << "he puts it down as he leaves";
    }
}

// Jingles shows where the gift box is. While the box's button is still growing, a hasty player taps it or opens the
// menu over it, or the season ends: Jingles must still leave.
TEST_F(BusinessDay, JinglesNeverStaysForAGiftBox) {
    launch();
    // Only the end of the season moves: the later date keeps it going, the earlier one ends it.
    // That works while the date the game sees lies between the two.
    const auto endWinter = [](const char* date) {
        RemoteConfig::getInstance()->setVariables(
            {{"XMAS_EVENT_ENABLED", true}, {"XMAS_CONTENT_START_DATE", "6/1"}, {"XMAS_CONTENT_END_DATE", date}});
    };
    for (const std::string what : {"box", "menu", "season"}) {
        SCOPED_TRACE(what);
        endWinter("7/1");
        profile->SwitchToGeneral(false);
        openShop(9);
        const RefPtr<Character> jingles(receive({.questId = "Jingles", .dialogueId = "jingles_visit"}, true));
        jingles->startDialog(false);
        wait(8);
        tap("Okay");
        pilot->step(8);
        const Node* box = pilot->find<EventButtons>()->giftBox();
        // The place is worked out before anything interrupts: when the season has ended, the box
        // may be gone, but the same spot is touched again.
        const Vec2 place = box->toWorld(box->size() * 0.5f);
        if (what == "box") pilot->touch(place);
        if (what == "menu") tap("menu");
        if (what == "season") endWinter("6/15");
        wait(2);
        pilot->touch(place);
        wait(1);
        // By now the gift view has to be open, unless the season is over. It is closed first, then
        // Jingles has to leave in all three rounds.
        EXPECT_EQ(pilot->find<GiftBoxView>() != nullptr, what != "season");
        if (pilot->find<GiftBoxView>()) pilot->key(KeyCode::back);
        EXPECT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != jingles; }, 300)) << state();
    }
}

// Some phones have no service to share a photo with.
TEST_F(BusinessDay, ThePhotographerGoesAlsoWhenNothingCanBeShared) {
    Pilot::Settings chinese;
    // With this language and platform code the share layer still opens, but it has no service
    // button, so the guest can't wait for a photo to be sent.
    chinese.language = "zh-CN";
    launch(chinese);
    platform::bridge.provide(java::activity, "getPlatformCode", "ios");
    profile->setPlayerAge(30);  // children get no camera button
    openShop(9);
    const RefPtr<Character> guest(receive({.questId = "Dadad Slice", .dialogueId = "dadad_slice_come"}, true));
    guest->processActionID("do:share_tutorial");
    wait(2);
    pilot->tap(counterLayer->getShareButton());
    wait(2);
    ASSERT_TRUE(pilot->find<ShareLayer>());
    EXPECT_FALSE(pilot->find<ShareLayer>()->getServiceButton());
    // The simulated player acts once a second, for at most 30 seconds. The qualified name picks
    // PlayedCounter's own act(), even if the fixture overrides it.
    for (int second = 0; second < 30 && shop->getCustomer() == guest; ++second) {
        PlayedCounter::act();
        wait(1);
    }
    EXPECT_NE(shop->getCustomer(), guest) << state();
}

TEST_F(BusinessDay, FourDatersFindEachOther) {
    launch();
    openShop(9);
    const auto found = [] {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::HELP_DATERS);
    };
    // d3 comes twice: if visits counted and not types, four daters would have been found already.
    // dorere and d5 don't count either. d4 then completes d1 to d4, and the variable goes from 0
    // to 1 on serving, before he is dismissed.
    for (const char* type : {"d1", "d2", "d3", "d3", "dorere", "d5"}) {
        CustomerDetails details;
        details.customerType = type;
        serve(details, 80);
        counterLayer->makeCustomerDismiss();
        pilot->step(45);
    }
    EXPECT_EQ(found(), 0u);
    CustomerDetails last;
    last.customerType = "d4";
    serve(last, 80);
    EXPECT_EQ(found(), 1u);
}

TEST_F(BusinessDay, SixJudgesEndTheLastCompetition) {
    launch();
    profile->setFunds(100000);
    // 550 points still lose and 551 win, so the limit has to be passed. The winning round comes
    // last because its judge, still at the counter, hands over the prize below.
    for (const auto& [points, verdict] :
         {std::pair(550.0f, "derovoz_judge_visit_fail"), std::pair(551.0f, "derovoz_judge_visit_win")}) {
        profile->SwitchToGeneral(false);
        profile->setChapter3Progress(chapter3::derovoz);
        profile->setChapter3Ranking(2);
        openShop(110);
        counterLayer->onEventQuit({"Judge"});  // no more judges come, as if all had been served
        // Count and total stand in for judges who were really served. With the full count, the
        // next visitor brings the verdict.
        profile->setChapter3ZovirArezizeJudgeCount(chapter3::derovozJudges);
        profile->setChapter3ZovirArezizeTotalScore(points);
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != nullptr; }, 300));
        EXPECT_EQ(shop->getCustomer()->details().dialogueId, verdict);
        EXPECT_EQ(profile->getChapter3Ranking(), points > 550 ? 1 : 2);
    }
    constexpr int cup = 116;
    EXPECT_FALSE(shop->getDecorItemById(cup));
    shop->getCustomer()->processActionID("do:get_derovoz_reward");
    for (const char* button : {"Okay", "Claim"}) {
        pilot->step(30);
        tap(button);
    }
    ASSERT_TRUE(pilot->runUntil([] { return stage.sceneCount() == 1; }, 60));
    EXPECT_TRUE(shop->getDecorItemById(cup)) << "everybody sees what the shop has won";
}

TEST_F(BusinessDay, TheLastCompetitionIsNotLostByTheClock) {
    launch();
    profile->setFunds(100000);
    profile->setChapter3Progress(chapter3::derovoz);
    profile->setChapter3Ranking(2);
    openShop(110);
    closeNow();
    RefPtr<Character> guest;
    // Waits for somebody other than the last guest. The RefPtr keeps his address from going to a
    // newcomer, so two judges in a row can't be mistaken for one.
    const auto next = [&] {
        pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer() != guest; }, 300);
        guest = shop->getCustomer();
        return guest ? guest->details().questId : "nobody";
    };
    for (int judge = 1; judge <= 6; ++judge) {
        ASSERT_EQ(next(), "Judge") << judge;
        guest->processActionID("do:dismiss_pcjudge");
    }
    EXPECT_EQ(next(), "Derovoz Judge");
}

// The day of the last competition ends with its sixth judge, long before closing time.
TEST_F(BusinessDay, TheCourierComesBeforeAnEarlyEveningForWhatIsBaked) {
    launch();
    profile->setFunds(100000);
    own("PizzaWarmer");
    for (const bool baked : {false, true}) {
        profile->SwitchToGeneral(false);
        profile->setChapter3Progress(chapter3::derovoz);
        profile->setChapter3Ranking(2);
        openShop(110);
        counterLayer->onEventQuit({"Judge"});
        profile->setChapter3ZovirArezizeJudgeCount(chapter3::derovozJudges);
        DeliveryManager* deliveries = DeliveryManager::getInstance();
        deliveries->setOrderActive(2);
        // The order is active in both rounds, but a pizza lies on the warmer's shelf in the second
        // one only. Without it the next visitor mustn't be the courier, who would have nothing to
        // fetch.
        if (baked) {
            Pizza* pizza = Pizza::createWithOrder("[sa, ch]");
            pizza->setState(State::outOfOven);
            kitchen->warmer().warmer()->storePizza(pizza, PizzaWarmer::shelves, 0);
        }
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != nullptr; }, 300));
        EXPECT_EQ(shop->getCustomer()->details().isCourier(), baked);
        if (baked) deliveries->completeCurrentOrder();
        pilot->step(2);
        // In the round without a pizza the test doesn't complete the order, so the game itself has
        // to see to it that none stays on offer.
        for (const DeliveryItem& order : deliveries->getDeliveryData())
            EXPECT_NE(order.state, DeliveryItem::State::offered) << "nobody would fetch it";
    }
}

TEST_F(BusinessDay, ClosingTimeFailsNoChallenge) {
    launch();
    openShop(75);
    CustomerDetails details;
    details.questId = "Zovozazizo";
    details.dialogueId = "zovozazizo_come3";
    Character* guest = receive(details);
    // Closing time falls into his talk. 90 steps later he has to be there still, and the visit
    // mustn't have been booked as a failure.
    guest->startDialog(false);
    closeNow();
    pilot->step(90);
    EXPECT_EQ(shop->getCustomer(), guest) << "he still explains what he wants";
    EXPECT_FALSE(profile->getZovozazizoFailedFlag());
}

// The delivery man brings what was bought: before the day's first customer or, if the day has already begun, after its
// last one.
TEST_F(BusinessDay, TheDeliveryManComesBeforeOrAfterTheDay) {
    launch();
    profile->setFunds(100000);
    const auto next = [this] {
        pilot->runUntil([&] { return shop->getCustomer() != nullptr; }, 300);
        return shop->getCustomer() ? shop->getCustomer()->details().questId : "nobody";
    };
    profile->addPurchasedUpgradeItem(0);
    openShop(6);
    EXPECT_EQ(next(), "Delivery Man");
    EXPECT_FALSE(counterLayer->clock().isRunning());

    profile->SwitchToGeneral(false);
    // The first purchase is cleared, or he would come in the morning again. The new one is made
    // while the clock runs, and the event tells the day about it.
    profile->resetPurchasedItems();
    openShop(6);
    counterLayer->setTimeRunning(true);
    pilot->step(2);
    profile->addPurchasedUpgradeItem(0);
    events.send(gameEvents::deliveryScheduled);
    closeNow();
    EXPECT_EQ(next(), "Delivery Man");
}

TEST_F(BusinessDay, ABadMorning) {
    launch();
    // A tenth of 1999 is 199.9, cut to 199, which leaves 1800.
    profile->setFunds(1999);
    // The castle was completed a minute ago here, and 1000000 seconds in the future further down.
    // The time passed is then negative, and the helper has to be there all the same.
    profile->setDraculaCastleCompletedTime(Clock::seconds() - 60);
    openShop(33, true);
    EXPECT_EQ(profile->getFunds(), 1800) << "burglars take a tenth";
    EXPECT_EQ(counterLayer->book().results().theft, 199);
    EXPECT_TRUE(kitchen->state().omniHelper) << "but the castle's magic helps";
    profile->SwitchToGeneral(false);
    profile->setDraculaCastleCompletedTime(Clock::seconds() + 1000000);
    openShop(33);
    EXPECT_TRUE(kitchen->state().omniHelper) << "also when the phone's date was ahead";
}
