// Whole business days, and whatever may happen on any of them.
#include "BusinessDay.h"
#include "Content/Chapter3Story.h"

#include "Content/DeliveryManager.h"
#include "Content/TutorialOverlay.h"
#include "Counter/ClockCard.h"
#include "Customers/DialogueSystem.h"
#include "Engine/System/Clock.h"
#include "Quests/QuestManager.h"
#include "Widgets/AmountMeter.h"

using namespace engine;

// Makes a pizza for everybody who comes: dough, sauce and cheese, oven, cutting table, box, customer.
TEST_F(BusinessDay, ByTouchesFromMorningToNight) {
    launch();
    openShop(6);
    int served = 0;
    // Spreads a topping in three level strokes within the visible pizza. With a radius of 100 at
    // scale 1, `reach` is 70, the strokes lie at -42, 0 and 42, and their ends are at most about
    // 82 from the centre, so none begins beside the pizza.
    const auto stroke = [&](Topping topping, const Pizza* pizza) {
        take(topping);
        const float reach = 0.7f * pizza->getRadius() * pizza->scale();
        for (const float y : {-0.6f, 0.0f, 0.6f})
            drag(pizza->position() + Vec2(-reach, y * reach), pizza->position() + Vec2(reach, y * reach));
    };
    // The number of turns is limited, so a day that never ends fails at the checks below instead
    // of hanging.
    for (int turn = 0; turn < 6000 && !isOver(); ++turn) {
        if (!act()) pilot->step(6);
        // A pizza is begun only if the counter is on top, the kitchen is open and something is
        // still to be made.
        if (isOver() || stage.sceneCount() > 1 || !drawer->isOpen() || kitchen->state().order.pizzas.empty()) continue;
        wait(1);
        takeDough();
        Pizza* pizza = pizzaIn(State::onTable);
        if (!pizza) continue;
        // The pizza is used again after the oven and after several drags. The reference keeps it
        // valid even if the kitchen lets go of it meanwhile.
        const RefPtr<Pizza> held(pizza);
        stroke(Topping::SAUCE, pizza);
        stroke(Topping::CHEESE, pizza);
        tapAt({pizza->position().x, kitchen->size().height * 0.99f});
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        // The day may end while the pizza bakes, so the wait stops for that too. The drawer may
        // also have closed by then, which is why it is checked again before the pizza is moved.
        pilot->runUntil([&] { return isOver() || pizza->getState() == State::outOfOven; }, 1500);
        if (isOver() || !drawer->isOpen()) continue;
        drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
        drag(pizza->position(), kitchen->boxes().area().centre());
        wait(3);
        // Adds one if no pizza of the order is left after the box has been filled, and nothing
        // otherwise.
        served += kitchen->state().order.pizzas.empty();
    }
    EXPECT_GT(served, 3);
    expectBooksAgree();
    // The night has moved the calendar on from 6 and closed the day.
    EXPECT_EQ(profile->getCurrentDay(), 7);
    EXPECT_FALSE(profile->isDayOpen());
}

// Whatever is answered, baked or left alone: every cent is accounted for, and the night comes.
TEST_F(BusinessDay, AtRandomTheMoneyAddsUp) {
    launch();
    struct Day {
        int day, chapter;
        bool robbed, infested;
    };
    // Only the first entry names its type; the type of the list is deduced from it. The days cover
    // three chapters, with and without robbery and pests, and once with both.
    for (const auto& [day, chapter, robbed, infested] : {Day{1, 1, false, false},
                                                         {2, 1, false, false},
                                                         {3, 1, false, false},
                                                         {4, 1, true, false},
                                                         {9, 1, false, false},
                                                         {27, 1, true, true},
                                                         {34, 2, false, true},
                                                         {60, 2, false, false},
                                                         {84, 3, false, false},
                                                         {95, 3, true, false}}) {
        SCOPED_TRACE("day " + std::to_string(day));
        // The chapter comes first, because openShop then sets the exact day within it.
        game->setProgressToChapterStart(chapter);
        openShop(day, robbed, infested);
        if (day == 95) {
            profile->setChapter3Progress(chapter3::conventionDay2);  // many customers stand in line
            DeliveryManager::getInstance()->setOrderActive(0);
        }
        // Each turn lasts a tenth of a second, so 9000 turns give the day 900 seconds to end.
        for (int turn = 0; turn < 9000 && !isOver(); ++turn) {
            // Acts in about one turn of three, so that customers are also left waiting.
            if (Random::next32() % 3 == 0) act();
            pilot->step(1, 0.1);
            // Goes on in about one turn of forty. If pizzas are ordered then, they are handed over
            // with random ratings; if not, one time in five some unusual bookings are made.
            if (isOver() || stage.sceneCount() > 1 || Random::next32() % 40) continue;
            if (const std::size_t pizzas = kitchen->state().order.pizzas.size()) {
                std::vector<PizzaRating> ratings(pizzas);
                // The remainder by 101 lies between 0 and 100, so both a perfect and a worthless
                // pizza can occur.
                for (PizzaRating& rating : ratings) rating.demerit = float(Random::next32() % 101);
                counterLayer->transferPizzasFromKitchen(ratings);
            } else if (Random::next32() % 5 == 0) {
                counterLayer->addFunds(-700, false);  // oil for the oven
                counterLayer->addToppingToRunningCosts(Topping::NONE);
                counterLayer->onCustomerGetInvested(500);
                if (day == 34) counterLayer->AutoDay(1);
            }
        }
        expectBooksAgree();
        // Without this, the loop would start the next day after a failed one and bury the first
        // failure under others.
        if (HasFatalFailure()) return;
    }
}

TEST_F(BusinessDay, ThatIsQuitNeverWas) {
    launch();
    openShop(9, true);
    counterLayer->addFunds(1234, true);
    // Makes sure that the money has really arrived. Otherwise the comparison after quitting would
    // prove nothing.
    EXPECT_NE(profile->getFunds(), fundsBefore);
    pilot->key(KeyCode::back);
    pilot->step(15);
    tap("Quit");
    // The day counts as quit once it is no longer open. Funds and calendar must then be as they
    // were in the morning.
    ASSERT_TRUE(pilot->runUntil([&] { return !profile->isDayOpen(); }, 120));
    EXPECT_EQ(profile->getFunds(), fundsBefore);
    EXPECT_EQ(profile->getCurrentDay(), 9);
}

TEST_F(BusinessDay, NobodyWaitsBehindTheQuestionAboutQuitting) {
    launch();
    openShop(6);
    // An empty counter counts as full patience, so the wait below can't be ended by a missing
    // customer.
    const auto mood = [&] { return shop->getCustomer() ? shop->getCustomer()->getPatientProcent() : 1; };
    ASSERT_TRUE(pilot->runUntil([&] { return mood() < 0.98f; }, 3000));
    const float before = mood();
    pilot->key(KeyCode::back);
    pilot->step(600);
    // In 600 steps behind the question the patience may change by 0.01 at most, while half as many
    // steps after Resume must cost more than 0.02. The second check shows that the first one
    // didn't pass merely because patience falls slowly.
    EXPECT_NEAR(mood(), before, 0.01);
    tap("Resume");
    pilot->step(300);
    EXPECT_LT(mood(), before - 0.02) << "the day goes on";
}

TEST_F(BusinessDay, GoesOnAfterANoticeThatWasTappedWithResume) {
    launch();
    own("ZaVid");
    openShop(9);
    // The customer has to be speaking before the notice appears, so that there is somebody who
    // could get stuck.
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    auto* notice = NotificationPopup::create("Achievement Unlocked", "One Week Old", nullptr);
    notice->show(stage.runningScene());
    ASSERT_TRUE(pilot->runUntil([&] { return notice->isVisible(); }, 300)) << "others may come first";
    wait(1);
    pilot->key(KeyCode::back);
    wait(1);
    // Both touches go straight to the input with no step between them, so the game gets them
    // together. Resume comes first, the notice second.
    for (const Node* target : {pilot->findText("Resume"), static_cast<Node*>(notice)}) {
        const Vec2 place = target->toWorld(target->size() * 0.5f);
        input.touchDown(place);
        input.touchUp(place);
    }
    wait(1);
    ASSERT_EQ(stage.sceneCount(), 2) << "the notice leads to the tablet";
    // A touch near the corner closes the tablet, and the counter is the only scene again.
    pilot->touch({20, 20});
    wait(1);
    ASSERT_EQ(stage.sceneCount(), 1);
    // Holding the old customer keeps his address from being given to the next one, who would then
    // look like the same person.
    const RefPtr<Character> guest(shop->getCustomer());
    counterLayer->makeCustomerDismiss();
    EXPECT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != guest; }, 300)) << "everybody stands still";
}

TEST_F(BusinessDay, TheMenuStopsTheClockButNoPizzaBakesForFree) {
    launch();
    openShop(6);
    const auto time = [this] { return counterLayer->clock().elapsed(); };
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && time() > 1; }, 3000));
    // The first round has no order, and both the clock and the patience must stand still under the
    // menu. The second places an order first, and both must go on. Each comparison is therefore
    // expected to equal `cooking`.
    for (const bool cooking : {false, true}) {
        if (cooking) shop->getCustomer()->processActionID("do:place_order");
        wait(2);
        tap("menu");
        wait(1);
        const float before = time(), patience = shop->getCustomer()->getPatientProcent();
        wait(5);
        EXPECT_EQ(time() > before, cooking);
        EXPECT_EQ(shop->getCustomer()->getPatientProcent() < patience, cooking);
        // The same button closes the menu again, so the second round also starts with it closed.
        tap("menu");
        wait(1);
    }
}

TEST_F(BusinessDay, WhoQuitsDuringALessonCanAnswerTheQuestion) {
    launch();
    profile->setPlayerAge(30);  // children get no camera button
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    TutorialSystem* lesson = TutorialSystem::getInstance();
    // Two lessons that both darken the screen are tried in turn. The overlay must be there before
    // the question is opened, or tapping Resume would not show that the question lies above the
    // darkness.
    for (const auto start : {&TutorialSystem::pointZaVid, &TutorialSystem::startSharingTutorial}) {
        (lesson->*start)();
        pilot->step(30);
        ASSERT_TRUE(pilot->find<TutorialOverlay>());
        pilot->key(KeyCode::back);
        pilot->step(15);
        tap("Resume");
        pilot->step(30);
        // The question has gone, so the tap has reached it.
        EXPECT_FALSE(pilot->findText("Resume"));
        // Ends the lesson by hand, so the next one starts from a clear state.
        lesson->end();
    }
}

TEST_F(BusinessDay, NobodyWaitsWhileTheScreenIsDarkForALesson) {
    launch();
    openShop(6);
    const auto mood = [&] { return shop->getCustomer() ? shop->getCustomer()->getPatientProcent() : 1; };
    // The clock must be running and the patience already falling. If either stood still
    // beforehand, the standstill during the lesson would mean nothing.
    ASSERT_TRUE(pilot->runUntil([&] { return mood() < 0.98f && counterLayer->clock().isRunning(); }, 3000));
    counterLayer->onZavidOpen();
    pilot->step(2);
    const float before = mood(), time = counterLayer->clock().elapsed();
    pilot->step(300);
    // Compared exactly, unlike behind the question about quitting: not even a small loss is
    // allowed in these 300 steps.
    EXPECT_EQ(mood(), before);
    EXPECT_EQ(counterLayer->clock().elapsed(), time);
    // With the lesson ended, the same number of steps must move both values again.
    TutorialSystem::getInstance()->end();
    pilot->step(300);
    EXPECT_LT(mood(), before);
    EXPECT_GT(counterLayer->clock().elapsed(), time);
}

TEST_F(BusinessDay, ALessonEndsWithItsTeacher) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    // Begins the lesson. Nobody calls end() afterwards: the departure of the customer alone has to
    // bring the state back to none.
    counterLayer->onZavidOpen();
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100));
    EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::none);
}

TEST_F(BusinessDay, WhoHasCollectedHisRewardIsNotSentForIt) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    // The reward is collected before the tablet lesson is asked for. No darkness may then appear,
    // and the customer has to leave by himself, since nothing here dismisses him.
    QuestManager::getInstance()->collectQuest();
    counterLayer->onZavidOpen();
    pilot->step(2);
    EXPECT_FALSE(pilot->find<TutorialOverlay>());
    EXPECT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100));
}

TEST_F(BusinessDay, TheMeterShowsTheFirstInLine) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    shop->getCustomer()->setMood(CustomerMood::mad, true);
    // The second customer is a copy of the first and gets his mood last. If the meter followed the
    // latest change instead of the front of the line, it would show the normal face.
    Character* second = Character::create(shop->getCustomer()->details(), counterLayer);
    shop->attachCustomer(second, false, false);
    second->setMood(CustomerMood::normal, false);
    // The search passes every kind of node, so the cast sorts out those that are no sprites before
    // the frame is compared.
    EXPECT_TRUE(pilot->find([](Node* node) {
        const auto* face = dynamic_cast<Sprite*>(node);
        return face && face->frame() == frames.get("Counter/UI2_happiness_mad");
    }));
}

// A pizza earns by its score, which the vial's dust and the castle's chalice raise.
TEST_F(BusinessDay, APizzaEarnsWhatItIsWorth) {
    launch();
    // In fixedScore and fixedTip, -1 means that the customer leaves the matter open.
    const struct {
        const char* what;
        float score;
        bool dust, chalice;
        float fixedScore;
        int fixedTip, refund, coins;
    } cases[] = {{"a bad one", 32, false, false, -1, -1, 540, 0},
                 {"a great one", 93, false, false, -1, -1, 0, 1},
                 {"dust at the last competition", 62, true, false, -1, -1, 0, 1},
                 {"beside the chalice", 93, false, true, -1, -1, 0, 3},
                 {"judged beforehand", 32, false, false, 95, -1, 0, 2},
                 {"from a miser", 99, false, false, -1, 0, 0, 0}};
    // Two cases show that the customer's details win. A score of 32 normally brings a refund of
    // 540 and no coins, but with a fixed score of 95 there is no refund and there are 2 coins. A
    // fixed tip of 0 leaves even a 99 without a tip, and so without coins.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        profile->SwitchToGeneral(false);
        // All these entries are set in each case, also where they are not wanted, so that nothing
        // carries over from the case before.
        profile->setChapter3Progress(c.dust ? chapter3::derovoz : chapter3::notBegun);
        profile->setChapter3Ranking(2);
        profile->setChapter3VialUse(c.dust);
        // The castle was completed a minute ago for the chalice, and has no time at all otherwise.
        profile->setDraculaCastleCompletedTime(c.chalice ? Clock::seconds() - 60 : 0);
        openShop(9);
        CustomerDetails details;
        details.questRatio = c.fixedScore;
        details.extraAmount = c.fixedTip;
        // The coins are compared with their number before serving, so it doesn't matter how many
        // the profile already has.
        const auto before = profile->getCoins();
        serve(details, c.score);
        const DayResultsType day = counterLayer->book().results();
        EXPECT_EQ(day.refunds, c.refund);
        // Tip and coins must go together: neither comes without the other.
        EXPECT_EQ(day.tips > 0, c.coins > 0);
        EXPECT_EQ(profile->getCoins() - before, c.coins);
    }
}

TEST_F(BusinessDay, ExtraTipsAreHalfAsMuchAgain) {
    launch();
    // Plays the same service on a fresh day and returns its tips; only the time at which the extra
    // tips were started differs.
    const auto tip = [this](std::int64_t started) {
        profile->SwitchToGeneral(false);
        profile->setExtraTipStartedTime(started);
        openShop(9);
        // The same seed right before serving gives both runs the same random numbers. Without it
        // the two tips could not be compared.
        Random::seed(3);
        serve({}, 90);
        return counterLayer->book().tips();
    };
    const int usual = tip(0);
    // Half as much again of nothing would still be nothing, so the usual tip must be positive.
    EXPECT_GT(usual, 0);
    // The result is cut to a whole number: 101 would become 151.
    EXPECT_EQ(tip(Clock::seconds() - 60), int(1.5 * usual));
}

// A customer says what was wrong on a separate line: after his praise, or before the scolding from the dialogue table.
TEST_F(BusinessDay, NobodyKeepsToHimselfWhatWasWrong) {
    launch();
    const struct {
        const char* what;
        const char *bad, *good;
        float score;
        PizzaDemerit fault;
        // Whether the words about the fault stand on a line of their own, which the test
        // recognises by a line break in the text.
        bool adds;
    } cases[] = {{"scolds in his own words", "half_bad", "half_good", 30, PizzaDemerit::NotCut, true},
                 {"has nothing to add", "half_bad", "half_good", 99, PizzaDemerit::None, false},
                 {"is always polite", "hobo1_served", "hobo1_served", 30, PizzaDemerit::NotCut, false},
                 {"wanted it baked twice", "", "", 90, PizzaDemerit::NotWellDone, true},
                 {"only complains", "", "", 30, PizzaDemerit::NotWellDone, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // A new day for each case, so no customer from the case before stands in line.
        openShop(9);
        CustomerDetails details;
        details.reactionBad = c.bad;
        // Everything but a bad pizza gets the same reaction, so it doesn't matter here where
        // mediocre ends and good begins.
        details.reactionMediocre = details.reactionGood = c.good;
        const std::string words = serve(details, c.score, c.fault);
        EXPECT_FALSE(words.empty());
        EXPECT_EQ(words.find('\n') != std::string::npos, c.adds) << words;
        const std::string own = DialogueSystem::getInstance()->getDialogueText(c.bad);
        // Checked only for scores up to 50, where the bad reaction is used. There the customer's
        // own words must be the end of the text, after whatever was said about the fault.
        EXPECT_TRUE(c.score > 50 || words.ends_with(own)) << "what was wrong comes first: " << words;
    }
}

// At closing time only the first in line has ordered: the others are sent home. Then the courier comes, and nobody
// after him.
TEST_F(BusinessDay, AtClosingTimeOnlyWhoHasOrderedStays) {
    launch();
    profile->setFunds(100000);
    openShop(6);
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    // A delivery is waiting, which is what brings the courier after the last customer.
    deliveries->setOrderActive(0);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer(); }, 300));
    Character* first = shop->getCustomer();
    // These two stand behind the first and never order, so closing has to send both of them home.
    receive();
    receive();
    first->processActionID("do:place_order");
    closeNow();
    EXPECT_EQ(shop->getCustomers().size(), 1u);
    EXPECT_EQ(shop->getCustomer(), first);

    // Set before he leaves, so that the day can't count as one with only happy customers.
    first->setMood(CustomerMood::mad, true);
    counterLayer->makeCustomerDismiss();
    // Waiting for somebody other than `first` also covers the short time in which nobody stands at
    // the counter.
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer() != first; }, 100));
    EXPECT_TRUE(shop->getCustomer()->details().isCourier());
    // The delivery is completed before the courier goes. With the order still open, another
    // courier could be due.
    deliveries->completeCurrentOrder();
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100)) << state();
    // Stops at either outcome, so a further visitor is reported at once and not as a day that
    // takes too long.
    EXPECT_TRUE(pilot->runUntil([&] { return isOver() || shop->getCustomer(); }, 300));
    EXPECT_TRUE(isOver()) << "somebody else has come: " << state();
    EXPECT_EQ(happyDays(), 0u) << "one of them was mad";
}

// The shop may close while a customer is still coming in. He has said nothing yet, so he turns round: otherwise he
// would order now, and the day would never end.
TEST_F(BusinessDay, AtClosingTimeWhoIsOnlyComingInTurnsRound) {
    launch();
    profile->setFunds(100000);
    // A failed ASSERT leaves only this lambda. That is why the loop below checks for a customer
    // once more before closing.
    const auto rises = [&] { ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer(); }, 300)); };
    const auto movesUp = [&] {
        rises();
        // Stands behind the first, who is then dismissed, so this customer is still moving up when
        // `movesUp` returns.
        const Character* second = receive();
        counterLayer->makeCustomerDismiss();
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() == second; }, 100));
    };
    const auto waitsForHisVan = [&] {
        CustomerDetails jingles;
        jingles.questId = "Jingles";
        jingles.dialogueId = "jingles_visit";
        // Stays hidden at first; the arrival of the van is what brings him in.
        receive(jingles)->hide();
        shop->jinglesVanComingAnimation();
    };
    // The three lambdas have different types, and std::function lets them share one table.
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"rises", rises}, {"moves up", movesUp}, {"waits for his van", waitsForHisVan}};
    for (const auto& [what, comes] : cases)
        for (const int frames : {0, 10, 20, 40}) {
            openShop(6);
            comes();
            pilot->step(frames);
            // Held because closing sends the customer away while the test is still running.
            const RefPtr<Character> guest(shop->getCustomer());
            ASSERT_TRUE(guest) << what;
            closeNow();
            EXPECT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << what << ": " << state();
        }
}

TEST_F(BusinessDay, AtClosingTimeGoodbyesAreHeardAndStoriesEnd) {
    launch();
    profile->setFunds(100000);
    DialogueSystem* lines = DialogueSystem::getInstance();
    // The goodbye offers no answer, the order needs one, and the story leads on to the order. So
    // the three lines cover a visit that ends, one that waits for the player and one that would
    // continue.
    const std::string order = lines->addGeneratedPhrase("One pizza!", {DialogueButton::OKAY, "do:place_order", ""}, {});
    const std::string goodbye = lines->addGeneratedPhrase("I only wanted to say hello. Bye!", {}, {});
    const std::string story =
        lines->addGeneratedPhrase("I came all the way from the coast.", {DialogueButton::NONE, order, ""}, {});
    for (const std::string& line : {goodbye, story, order}) {
        const RefPtr<Character> guest(openShopTo(line));
        closeNow();
        // One entry in the log means that closing has neither replaced his line nor added another.
        EXPECT_EQ(guest->getDialogLog().size(), 1u) << "he is cut short: " << lines->getDialogueText(line);
        EXPECT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();
    }
    // After closing time the player still has a moment to accept the last order.
    const RefPtr<Character> guest(openShopTo(order));
    // The okay comes four seconds after closing. It must still be taken: he stays at the counter
    // and the kitchen opens for his pizza.
    closeNow();
    wait(4);
    tap("Okay");
    wait(10);
    EXPECT_TRUE(guest->isOrderAccepted());
    EXPECT_EQ(shop->getCustomer(), guest);
    EXPECT_TRUE(drawer->isOpen()) << state();
}

TEST_F(BusinessDay, NoFilmBeginsTheMusicAnew) {
    launch();
    IronSourceWrapper::Initialize("", false, 20);
    constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
    // The bridge reports a film as ready, so the evening can show one without a real
    // advertisement.
    platform::bridge.provide(videos, "isInterstitialVideoReady", "true");
    bool isShown = false;
    // Only notes that the film was asked for. The test itself plays its start and end later, and
    // so decides how long the phone takes.
    platform::bridge.provide(videos, "showInterstitialVideo", [&isShown](const platform::Arguments&) {
        isShown = true;
        return std::string();
    });
    // Clears the list of sounds first, so that only what starts during or after the film is
    // judged.
    const auto watch = [] {
        sound.played().clear();
        IronSourceWrapper::onVideoStarted();
        IronSourceWrapper::onVideoEnded();
    };
    // A looping sound is taken for music; single effects are allowed.
    const auto beginsMusic = [] { return std::ranges::any_of(sound.played(), &Sound::Played::loop); };
    openShop(9);
    wait(1.5);
    // Another scene covers the shop, as the store does. The film is watched there, and the return
    // to the counter must start no loop either.
    stage.push(Scene::create());
    pilot->step(2);
    watch();
    wait(0.5);
    stage.pop();
    wait(0.5);
    EXPECT_FALSE(beginsMusic()) << "the store has seen to it";

    closeNow();
    // The day is held up until its film has been asked for, and it may not be over before the film
    // has ended.
    ASSERT_TRUE(pilot->runUntil([&] { return isShown; }, 300)) << state();
    wait(1);
    watch();
    wait(0.5);
    EXPECT_FALSE(isOver());
    EXPECT_FALSE(beginsMusic()) << "a slow phone shows the evening's film when the shop is already silent";
}

TEST_F(BusinessDay, AtTheLastMomentOfTheEveningAnAnswerStillCounts) {
    launch();
    profile->setPlayerAge(30);  // children get no camera button
    DialogueSystem* lines = DialogueSystem::getInstance();
    // Opens a new day, lets a customer ask for something and closes at once. The wish is the
    // action that Yes carries out.
    const auto comesAtClosingTime = [&](const char* wish) {
        openShopTo(lines->addGeneratedPhrase("Say yes!", {DialogueButton::YES, wish, ""}, {}));
        closeNow();
    };
    comesAtClosingTime("do:place_order");
    wait(6);
    // The place is noted while the answer is still shown, because both the press and the release
    // need it.
    const Vec2 yes = pilot->findText("Yes")->worldBox().centre();
    // The finger goes down six seconds after closing and stays for three more. The customer must
    // not leave in that time, as the answer counts only on release.
    pilot->press(yes);
    wait(3);
    pilot->release(yes);
    wait(2);
    EXPECT_TRUE(drawer->isOpen()) << "he has gone under the finger: " << state();

    comesAtClosingTime("do:give_cactus");
    wait(2);
    tap("Yes");
    wait(0.5);
    ASSERT_TRUE(shop->getCustomer());
    // His question has gone after the answer, and he is still there half a second later. The day
    // must then end without further help.
    EXPECT_FALSE(shop->getCustomer()->getBubble()) << "his present has just come";
    EXPECT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();

    comesAtClosingTime("do:share_tutorial");
    wait(2);
    tap("Yes");
    wait(5);
    // Five seconds after the answer the lesson must not have been swept away by the closing shop.
    EXPECT_TRUE(TutorialSystem::getInstance()->isActive()) << "the lesson has just begun: " << state();
    EXPECT_FALSE(shop->getCustomer()->getBubble());
}

TEST_F(BusinessDay, AHastyYesJustBeforeClosingTimeCounts) {
    Pilot::Settings japanese;
    japanese.language = "ja";
    launch(japanese);
    const std::string order = DialogueSystem::getInstance()->addGeneratedPhrase(
        "ピザを1枚!", {DialogueButton::YES, "do:place_order", ""}, {});
    // The answer is tapped before closing, at 1, 6 and 30 frames after he begins to speak. Even
    // after a single frame, with hardly anything said, the order must stand.
    for (const int frames : {1, 6, 30}) {
        openShopTo(order, frames);
        tap("はい");
        closeNow();
        wait(2);
        EXPECT_TRUE(drawer->isOpen()) << frames << " frames after his first word: " << state();
    }
}

TEST_F(BusinessDay, NoticesCoverNothingThatIsBeingRead) {
    for (const int width : {1280, 1024}) {
        SCOPED_TRACE(width);
        Pilot::Settings window;
        window.width = width;
        // The two windows are 1280 by 720 and 1024 by 768, a wide and a narrow one. Meters and
        // notice lie closest together where there is less width.
        window.height = width == 1024 ? 768 : 720;
        launch(window);
        openShop(9);
        // The open order is what holds the notice back, as the check after 60 steps shows. It may
        // slide in once the customer has been dismissed.
        receive({}, true)->processActionID("do:place_order");
        auto* notice = NotificationPopup::create("Achievement Unlocked", "One Week Old", nullptr);
        notice->show(stage.runningScene());
        pilot->step(60);
        // Height of the notice above the upper edge of the window. It falls as the notice slides
        // in, and a value below 1 means that it has arrived.
        const auto top = [&] { return notice->position().y - stage.windowSize().height; };
        EXPECT_FALSE(notice->isVisible()) << "he is making a pizza";
        counterLayer->makeCustomerDismiss();
        ASSERT_TRUE(pilot->runUntil([&] { return top() < 1; }, 300)) << "others may come first";
        pilot->step(10);
        // Gives the area a node covers in the world, so that notice and meters can be compared
        // although they have different parents.
        const auto place = [](const Node* node) { return node->toWorldTransform().apply(Rect({}, node->size())); };
        for (const Node* meter :
             {pilot->findText("100%")->parent(), static_cast<Node*>(pilot->find<CoinMeter>()),
              static_cast<Node*>(pilot->find<MoneyMeter>()), static_cast<Node*>(pilot->find<ClockCard>())})
            EXPECT_FALSE(place(notice).intersects(place(meter)));
        // Removes the counter with its notice before the next window is launched.
        stage.replace(Scene::create());
        pilot->step(2);
    }
}

TEST_F(BusinessDay, TheEveningSettlesBonusesAndFines) {
    launch();
    profile->setFunds(100000);
    // An upgrade is unlocked first and then activated; both take part in the evening's reckoning.
    for (const char* upgrade : {"PizzaMascot", "MoreTables"}) {
        profile->setUpgradeUnlocked(upgrade, true);
        profile->activateUpgradeItem(upgrade);
    }
    openShop(33, false, true);
    // Of these 1000 the results must show 1300, so the evening adds 30 percent.
    counterLayer->onCustomerGiveTips(1000);
    closeNow();
    // No customer may appear after closing. Stopping at either event makes clear which of the two
    // came first.
    EXPECT_TRUE(pilot->runUntil([&] { return isOver() || shop->getCustomer(); }, 300));
    EXPECT_TRUE(isOver()) << "who was on his way comes too late";
    expectBooksAgree();
    // The checks below read nights[0], which does not exist if the day never ended.
    if (HasFatalFailure()) return;
    EXPECT_EQ(nights[0].tips, 1300);
    EXPECT_TRUE(nights[0].infested);
    EXPECT_EQ(nights[0].pestFine, 0) << "the night works it out";
    // Nobody left in a bad mood, so the day counts as a happy one.
    EXPECT_EQ(happyDays(), 1u);
}

TEST_F(BusinessDay, TheCourierPaysOrIsPaid) {
    launch();
    openShop(9);
    CustomerDetails courier;
    courier.customerType = "dorere";
    courier.amount = 3000;
    // The amount on his order is paid in full at a score of 85, as income and not as a tip.
    serve(courier, 85);
    EXPECT_EQ(counterLayer->book().results().income, 3000);

    receive(courier, true);
    PizzaRating nothing;
    // Everything that was ordered is missing. The income of the first visit stays as it is, and
    // 700 is booked as a refund.
    nothing.missingCount = nothing.orderedCount = 1;
    counterLayer->transferPizzasFromKitchen({nothing});
    pilot->step(60);
    EXPECT_EQ(counterLayer->book().results().income, 3000);
    EXPECT_EQ(counterLayer->book().results().refunds, 700) << "he has come for nothing";
}

// The lesson's card promises that the first delivery is paid.
TEST_F(BusinessDay, TheFirstDeliveryIsPaidLikeAnyOther) {
    launch();
    // The start of the chapter is set first, and the exact progress after it, since the first call
    // would otherwise overwrite the second.
    game->setProgressToChapterStart(3);
    profile->setChapter3Progress(chapter3::deliveriesBegin);
    for (const char* upgrade : {"PizzaWarmer", "Cashier"}) own(upgrade);
    openShop(84);
    // Recognises the courier of the first delivery by his quest, so any other customer counts as
    // not there.
    const auto isThere = [&] {
        return shop->getCustomer() && shop->getCustomer()->details().questId == "DoRere Intro";
    };
    ASSERT_TRUE(pilot->runUntil(isThere, 300)) << state();
    wait(2);
    // A rating left at its defaults stands for the one pizza. The cashier passes it on, so the
    // test needs no touch for it.
    counterLayer->transferPizzasFromKitchen({PizzaRating()});
    ASSERT_TRUE(pilot->runUntil([&] { return !isThere(); }, 900)) << state();
    EXPECT_EQ(counterLayer->book().results().income, 700);
}

// The question whether to quit holds up the pizza on its way into the warmer. Afterwards the pizza must still arrive.
TEST_F(BusinessDay, TheFirstDeliveryGoesOnAfterAQuestion) {
    launch();
    game->setProgressToChapterStart(3);
    profile->setChapter3Progress(chapter3::deliveriesBegin);
    own("PizzaWarmer");
    openShop(84);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != nullptr; }, 300));
    wait(2);
    TutorialSystem* tour = TutorialSystem::getInstance();
    // The lesson is started by hand and then moved on to the state in which the kitchen opens for
    // the delivery.
    tour->startDorereTutorial();
    while (tour->getState() != TutorialSystem::kitchenForDelivery) tour->nextState();
    wait(0.8);
    // Reaches for the warmer while the kitchen is still sliding in.
    pilot->touch(kitchen->toWorld(kitchen->warmer().box().centre()) - drawer->toWorld({}));
    // The touch came too early for the warmer, but the kitchen must still become dark for the
    // explanation, with no popup in front of it.
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->isDark(); }, 300));
    EXPECT_FALSE(pilot->find<PopupView>()) << "first the lesson explains the warmer";
    wait(1);
    pilot->touch(stage.visibleSize() * 0.5f);  // taps to go on, having read what the lesson explains
    wait(1);
    // The first press of the back key opens the question, the second closes it again. Five seconds
    // pass each time, long enough for a pizza that was lost on the way to be noticed.
    pilot->key(KeyCode::back);
    wait(5);
    pilot->key(KeyCode::back);
    wait(5);
    // The pizza has arrived exactly once, and the lesson has moved on to opening the warmer.
    EXPECT_EQ(kitchen->warmer().warmer()->getStoredPizzas().size(), 1u);
    EXPECT_EQ(tour->getState(), TutorialSystem::openWarmer);
}

// A missing pizza doesn't lower the day's average, which the convention looks at.
TEST_F(BusinessDay, AMissingPizzaIsNoBadOne) {
    launch();
    profile->setFunds(100000);
    // An accepted quest for any pizza shows how many of the three are counted as made.
    QuestManager::getInstance()->createQuest(QuestType::ANY_PIZZA);
    QuestManager::getInstance()->setQuestAccepted(true);
    own("Cashier");
    openShop(9);
    const int made = QuestManager::getInstance()->getQuestCurrentAmount();
    CustomerDetails courier;
    courier.customerType = "dorere";
    receive(courier, true);
    PizzaRating good, missing;
    good.demerit = 8;
    // Both missing pizzas carry the worst demerit. If they counted, the average would be (92 + 0 +
    // 0) / 3, or about 31, instead of 92.
    missing.demerit = 100;
    missing.missingCount = 1;
    counterLayer->transferPizzasFromKitchen({good, missing, missing});
    pilot->step(60);  // the cashier hands over the good one
    // Only the pizza that exists advances the quest; compared with the number at the start of the
    // day.
    EXPECT_EQ(QuestManager::getInstance()->getQuestCurrentAmount(), made + 1);
    counterLayer->makeCustomerDismiss();
    closeNow();
    ASSERT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();
    // The average is read after the day has ended, when the score of the good pizza, 100 - 8, must
    // stand alone.
    EXPECT_EQ(profile->getTodaysAverageScore(), 92);
}

TEST_F(BusinessDay, StaysNotBehindTheNightWhenATabletOpensInItsLastFrame) {
    launch();
    openShop(20);
    // The tablet and the night are asked for with no step between them, so both changes of scene
    // meet in the same frame.
    counterLayer->openTablet("");
    game->gotoNightScene({});
    pilot->step(90);
    // The night must have come once, and its scene must be the only one left, with neither the
    // tablet nor the counter remaining on the stack.
    EXPECT_EQ(nights.size(), 1u);
    EXPECT_EQ(stage.sceneCount(), 1);
}
