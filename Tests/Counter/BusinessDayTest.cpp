// Whole business days, played by touches until the night has their books.
#include "Content/DeliveryManager.h"
#include "Content/TutorialOverlay.h"
#include "Counter/ClockCard.h"
#include "Counter/CounterLayer.h"
#include "Customers/DialogueSystem.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Clock.h"
#include "PlayedCounter.h"
#include "Quests/AchievementSystem.h"
#include "Quests/QuestManager.h"
#include "Shell/GameEvents.h"
#include "Widgets/AmountMeter.h"

using namespace engine;

namespace {

class BusinessDay : public PlayedCounter {
protected:
    void openShop(int day, bool robbed = false, bool infested = false) {
        profile->setCurrentDay(day);
        nights.clear();
        sceneFactories().night = [this](const DayResultsType& results) {
            nights.push_back(results);
            profile->SwitchToGeneral(true);
            return Scene::create();
        };
        fundsBefore = profile->getFunds();
        enter(CounterLayer::createScene(robbed, infested));
        counterLayer = pilot->find<CounterLayer>();
    }
    // Lessons that lead through the tablet are played in its own tests.
    bool act() override {
        if (isOver() || !TutorialSystem::getInstance()->isActive() || stage.sceneCount() > 1)
            return PlayedCounter::act();
        TutorialSystem::getInstance()->removeStateNodes();
        counterLayer->makeCustomerDismiss();
        return true;
    }

    // Somebody in line, who wants a plain pizza.
    Character* receive(CustomerDetails details = {}, bool atFront = false) {
        details.skin = "m010";
        details.gender = "m";
        if (details.dialogueId.empty()) details.dialogueId = "landlord_come_day3";
        details.pizzas.resize(1);
        details.pizzas[0].toppings = {Topping::SAUCE, Topping::CHEESE};
        Character* guest = Character::create(details, counterLayer);
        shop->attachCustomer(guest, atFront, false);
        return guest;
    }
    // The shop opens, and somebody begins with that line.
    Character* openShopTo(const std::string& line, int frames = 5) {
        openShop(6);
        CustomerDetails details;
        details.dialogueId = line;
        Character* guest = receive(details, true);
        guest->startDialog(false);
        pilot->step(frames);
        return guest;
    }
    // One pizza, handed over by the cashier, until the coins have arrived. Answers what is said about it.
    std::string serve(const CustomerDetails& details, float score, PizzaDemerit fault = PizzaDemerit::None) {
        profile->setUpgradeUnlocked("Cashier", true);
        profile->activateUpgradeItem("Cashier");
        const RefPtr<Character> guest(receive(details, true));
        if (!details.isCourier()) guest->processActionID("do:place_order");
        PizzaRating rating;
        rating.demerit = 100 - score;
        rating.orderedCount = 1;
        if (fault != PizzaDemerit::None) rating.entries.push_back({110, RatingLine::penalty, fault});
        counterLayer->transferPizzasFromKitchen({rating});
        std::string words;
        for (int frame = 0; frame < 90; ++frame) {
            pilot->step(1);
            if (!guest->getDialogLog().empty()) words = guest->getDialogLog().back();
        }
        return words;
    }
    void closeNow() {
        counterLayer->setTimeRunning(true);
        counterLayer->debugForceEndDay();
        pilot->step(2);
    }
    static std::uint32_t happyDays() {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::ALL_CUSTOMERS_HAPPY);
    }

    void expectBooksAgree() {
        pilot->step(60);
        ASSERT_EQ(nights.size(), 1u) << "the day ends exactly once: " << state() << " at "
                                     << (isOver() ? 1 : counterLayer->clock().elapsedShare());
        const DayResultsType& day = nights[0];
        int supplies = 0;
        for (const auto& [topping, cost] : day.suppliesByTopping) supplies += cost;
        const int pestFine = day.infested ? game->getPestControlFine() : 0;
        EXPECT_EQ(profile->getFunds() - fundsBefore,
                  day.income - day.refunds - day.theft - day.invested - day.hireCost - pestFine - supplies);
    }

    CounterLayer* counterLayer = nullptr;
    std::vector<DayResultsType> nights;
    int fundsBefore = 0;
};

}  // namespace

// Dough, sauce and cheese, oven, box, customer: for everybody who comes.
TEST_F(BusinessDay, ByTouchesFromMorningToNight) {
    launch();
    openShop(6);
    int served = 0;
    const auto stroke = [&](Topping topping, const Pizza* pizza) {
        take(topping);
        const float reach = 0.7f * pizza->getRadius() * pizza->scale();
        for (const float y : {-0.6f, 0.0f, 0.6f})
            drag(pizza->position() + Vec2(-reach, y * reach), pizza->position() + Vec2(reach, y * reach));
    };
    for (int turn = 0; turn < 6000 && !isOver(); ++turn) {
        if (!act()) pilot->step(6);
        if (isOver() || stage.sceneCount() > 1 || !drawer->isOpen() || kitchen->state().order.pizzas.empty()) continue;
        wait(1);
        takeDough();
        Pizza* pizza = pizzaIn(State::onTable);
        if (!pizza) continue;
        const RefPtr<Pizza> held(pizza);
        stroke(Topping::SAUCE, pizza);
        stroke(Topping::CHEESE, pizza);
        tapAt({pizza->position().x, kitchen->size().height * 0.99f});
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        pilot->runUntil([&] { return isOver() || pizza->getState() == State::outOfOven; }, 1500);
        if (isOver() || !drawer->isOpen()) continue;
        drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
        drag(pizza->position(), kitchen->boxes().area().centre());
        wait(3);
        served += kitchen->state().order.pizzas.empty();
    }
    EXPECT_GT(served, 3);
    expectBooksAgree();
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
        game->setProgressToChapterStart(chapter);
        openShop(day, robbed, infested);
        if (day == 95) {
            profile->setChapter3Progress(27);  // long lines
            DeliveryManager::getInstance()->setOrderActive(0);
        }
        for (int turn = 0; turn < 9000 && !isOver(); ++turn) {
            if (Random::next32() % 3 == 0) act();
            pilot->step(1, 0.1);
            if (isOver() || stage.sceneCount() > 1 || Random::next32() % 40) continue;
            if (const std::size_t pizzas = kitchen->state().order.pizzas.size()) {
                std::vector<PizzaRating> ratings(pizzas);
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
        if (HasFatalFailure()) return;
    }
}

TEST_F(BusinessDay, ThatIsQuitNeverWas) {
    launch();
    openShop(9, true);
    counterLayer->addFunds(1234, true);
    EXPECT_NE(profile->getFunds(), fundsBefore);
    pilot->key(KeyCode::back);
    pilot->step(15);
    tap("Quit");
    ASSERT_TRUE(pilot->runUntil([&] { return !profile->isDayOpen(); }, 120));
    EXPECT_EQ(profile->getFunds(), fundsBefore);
    EXPECT_EQ(profile->getCurrentDay(), 9);
}

TEST_F(BusinessDay, NobodyWaitsBehindTheQuestionAboutQuitting) {
    launch();
    openShop(6);
    const auto mood = [&] { return shop->getCustomer() ? shop->getCustomer()->getPatientProcent() : 1; };
    ASSERT_TRUE(pilot->runUntil([&] { return mood() < 0.98f; }, 3000));
    const float before = mood();
    pilot->key(KeyCode::back);
    pilot->step(600);
    EXPECT_NEAR(mood(), before, 0.01);
    tap("Resume");
    pilot->step(300);
    EXPECT_LT(mood(), before - 0.02) << "the day goes on";
}

TEST_F(BusinessDay, TheMenuStopsTheClockButNoPizzaBakesForFree) {
    launch();
    openShop(6);
    const auto time = [this] { return counterLayer->clock().elapsed(); };
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && time() > 1; }, 3000));
    for (const bool cooking : {false, true}) {
        if (cooking) shop->getCustomer()->processActionID("do:place_order");
        wait(2);
        tap("menu");
        wait(1);
        const float before = time(), patience = shop->getCustomer()->getPatientProcent();
        wait(5);
        EXPECT_EQ(time() > before, cooking);
        EXPECT_EQ(shop->getCustomer()->getPatientProcent() < patience, cooking);
        tap("menu");
        wait(1);
    }
}

TEST_F(BusinessDay, WhoQuitsDuringALessonCanAnswerTheQuestion) {
    launch();
    profile->setPlayerAge(30);  // children take no pictures
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    TutorialSystem* lesson = TutorialSystem::getInstance();
    for (const auto start : {&TutorialSystem::pointZaVid, &TutorialSystem::startSharingTutorial}) {
        (lesson->*start)();
        pilot->step(30);
        ASSERT_TRUE(pilot->find<TutorialOverlay>());
        pilot->key(KeyCode::back);
        pilot->step(15);
        tap("Resume");
        pilot->step(30);
        EXPECT_FALSE(pilot->findText("Resume"));
        lesson->end();
    }
}

TEST_F(BusinessDay, NobodyWaitsWhileTheScreenIsDarkForALesson) {
    launch();
    openShop(6);
    const auto mood = [&] { return shop->getCustomer() ? shop->getCustomer()->getPatientProcent() : 1; };
    ASSERT_TRUE(pilot->runUntil([&] { return mood() < 0.98f && counterLayer->clock().isRunning(); }, 3000));
    counterLayer->onZavidOpen();
    pilot->step(2);
    const float before = mood(), time = counterLayer->clock().elapsed();
    pilot->step(300);
    EXPECT_EQ(mood(), before);
    EXPECT_EQ(counterLayer->clock().elapsed(), time);
    TutorialSystem::getInstance()->end();
    pilot->step(300);
    EXPECT_LT(mood(), before);
    EXPECT_GT(counterLayer->clock().elapsed(), time);
}

TEST_F(BusinessDay, ALessonEndsWithItsTeacher) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    counterLayer->onZavidOpen();
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100));
    EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::none);
}

TEST_F(BusinessDay, WhoHasCollectedHisRewardIsNotSentForIt) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    QuestManager::getInstance()->collectQuest();
    counterLayer->onZavidOpen();
    pilot->step(2);
    EXPECT_FALSE(pilot->find<TutorialOverlay>());
    EXPECT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100));
}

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

TEST_F(BusinessDay, TheMeterShowsTheFirstInLine) {
    launch();
    openShop(9);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer()->getBubble(); }, 300));
    shop->getCustomer()->setMood(CustomerMood::mad, true);
    Character* second = Character::create(shop->getCustomer()->details(), counterLayer);
    shop->attachCustomer(second, false, false);
    second->setMood(CustomerMood::normal, false);
    EXPECT_TRUE(pilot->find([](Node* node) {
        const auto* face = dynamic_cast<Sprite*>(node);
        return face && face->frame() == frames.get("Counter/UI2_happiness_mad");
    }));
}

TEST_F(BusinessDay, BeginsAgainAfterALostChallenge) {
    launch();
    profile->setFunds(10000);
    openShop(50, true);
    pilot->step(60);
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

// What a pizza earns, and what makes it a better one.
TEST_F(BusinessDay, APizzaEarnsWhatItIsWorth) {
    launch();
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
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        profile->SwitchToGeneral(false);
        profile->setChapter3Progress(c.dust ? 31 : 0);
        profile->setChapter3Ranking(2);
        profile->setChapter3VialUse(c.dust);
        profile->setDraculaCastleCompletedTime(c.chalice ? Clock::seconds() - 60 : 0);
        openShop(9);
        CustomerDetails details;
        details.questRatio = c.fixedScore;
        details.extraAmount = c.fixedTip;
        const auto before = profile->getCoins();
        serve(details, c.score);
        const DayResultsType day = counterLayer->book().results();
        EXPECT_EQ(day.refunds, c.refund);
        EXPECT_EQ(day.tips > 0, c.coins > 0);
        EXPECT_EQ(profile->getCoins() - before, c.coins);
    }
}

TEST_F(BusinessDay, ExtraTipsAreHalfAsMuchAgain) {
    launch();
    const auto tip = [this](std::int64_t started) {
        profile->SwitchToGeneral(false);
        profile->setExtraTipStartedTime(started);
        openShop(9);
        Random::seed(3);
        serve({}, 90);
        return counterLayer->book().tips();
    };
    const int usual = tip(0);
    EXPECT_GT(usual, 0);
    EXPECT_EQ(tip(Clock::seconds() - 60), int(1.5 * usual));
}

// A sentence of its own tells it behind praise and before a visitor's own scolding.
TEST_F(BusinessDay, NobodyKeepsToHimselfWhatWasWrong) {
    launch();
    const struct {
        const char* what;
        const char *bad, *good;
        float score;
        PizzaDemerit fault;
        bool adds;
    } cases[] = {{"scolds in his own words", "half_bad", "half_good", 30, PizzaDemerit::NotCut, true},
                 {"has nothing to add", "half_bad", "half_good", 99, PizzaDemerit::None, false},
                 {"is always polite", "hobo1_served", "hobo1_served", 30, PizzaDemerit::NotCut, false},
                 {"wanted it baked twice", "", "", 90, PizzaDemerit::NotWellDone, true},
                 {"only complains", "", "", 30, PizzaDemerit::NotWellDone, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        openShop(9);
        CustomerDetails details;
        details.reactionBad = c.bad;
        details.reactionMediocre = details.reactionGood = c.good;
        const std::string words = serve(details, c.score, c.fault);
        EXPECT_FALSE(words.empty());
        EXPECT_EQ(words.find('\n') != std::string::npos, c.adds) << words;
        const std::string own = DialogueSystem::getInstance()->getDialogueText(c.bad);
        EXPECT_TRUE(c.score > 50 || words.ends_with(own)) << "what was wrong comes first: " << words;
    }
}

// The first in line has ordered, the others wait; then comes the courier, and nobody after him.
TEST_F(BusinessDay, AtClosingTimeOnlyWhoHasOrderedStays) {
    launch();
    profile->setFunds(100000);
    openShop(6);
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->setOrderActive(0);
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer(); }, 300));
    Character* first = shop->getCustomer();
    receive();
    receive();
    first->processActionID("do:place_order");
    closeNow();
    EXPECT_EQ(shop->getCustomers().size(), 1u);
    EXPECT_EQ(shop->getCustomer(), first);

    first->setMood(CustomerMood::mad, true);
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() && shop->getCustomer() != first; }, 100));
    EXPECT_TRUE(shop->getCustomer()->details().isCourier());
    deliveries->completeCurrentOrder();
    counterLayer->makeCustomerDismiss();
    ASSERT_TRUE(pilot->runUntil([&] { return !shop->getCustomer(); }, 100)) << state();
    EXPECT_TRUE(pilot->runUntil([&] { return isOver() || shop->getCustomer(); }, 300));
    EXPECT_TRUE(isOver()) << "somebody else has come: " << state();
    EXPECT_EQ(happyDays(), 0u) << "one of them was mad";
}

// The clock doesn't wait until somebody stands at the counter. Whoever has said nothing yet goes again, or he would
// order now, without any hurry, and the day would never end.
TEST_F(BusinessDay, AtClosingTimeWhoIsOnlyComingInTurnsRound) {
    launch();
    profile->setFunds(100000);
    const auto rises = [&] { ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer(); }, 300)); };
    const auto movesUp = [&] {
        rises();
        const Character* second = receive();
        counterLayer->makeCustomerDismiss();
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() == second; }, 100));
    };
    const auto waitsForHisVan = [&] {
        CustomerDetails jingles;
        jingles.questId = "Jingles";
        jingles.dialogueId = "jingles_visit";
        receive(jingles)->hide();
        shop->jinglesVanComingAnimation();
    };
    const std::pair<const char*, std::function<void()>> cases[] = {
        {"rises", rises}, {"moves up", movesUp}, {"waits for his van", waitsForHisVan}};
    for (const auto& [what, comes] : cases)
        for (const int frames : {0, 10, 20, 40}) {
            openShop(6);
            comes();
            pilot->step(frames);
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
    const std::string order = lines->addGeneratedPhrase("One pizza!", {DialogueButton::OKAY, "do:place_order", ""}, {});
    const std::string goodbye = lines->addGeneratedPhrase("I only wanted to say hello. Bye!", {}, {});
    const std::string story =
        lines->addGeneratedPhrase("I came all the way from the coast.", {DialogueButton::NONE, order, ""}, {});
    for (const std::string& line : {goodbye, story, order}) {
        const RefPtr<Character> guest(openShopTo(line));
        closeNow();
        EXPECT_EQ(guest->getDialogLog().size(), 1u) << "he is cut short: " << lines->getDialogueText(line);
        EXPECT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();
    }
    // Whoever answers in time still earns something.
    const RefPtr<Character> guest(openShopTo(order));
    closeNow();
    wait(4);
    tap("Okay");
    wait(10);
    EXPECT_TRUE(guest->isOrderAccepted());
    EXPECT_EQ(shop->getCustomer(), guest);
    EXPECT_TRUE(drawer->isOpen()) << state();
}

// The story goes on without him: he comes when the shop has closed, or stays when he is there.
TEST_F(BusinessDay, WhoHasOnlyTodayIsNeverSentHome) {
    launch();
    profile->setFunds(100000);
    game->unlockTopping(Topping::BASIL);
    profile->setFestivalDay("BASIL", 40);
    for (const auto& [day, who] : {std::pair(4, "HalfMan"), std::pair(5, "Hobo1"), std::pair(8, "Hobo1"),
                                   std::pair(18, "Food Critic"), std::pair(40, "Steward")}) {
        SCOPED_TRACE(who);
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

// He may come after closing time, and others after him.
TEST_F(BusinessDay, TheRivalTakesHisMusicAlong) {
    launch();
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

TEST_F(BusinessDay, NoFilmBeginsTheMusicAnew) {
    launch();
    IronSourceWrapper::Initialize("", false, 20);
    constexpr char videos[] = "com/quillfen/ovenmerchants/IronSourceWrapper";
    platform::bridge.provide(videos, "isInterstitialVideoReady", "true");
    bool isShown = false;
    platform::bridge.provide(videos, "showInterstitialVideo", [&isShown](const platform::Arguments&) {
        isShown = true;
        return std::string();
    });
    const auto watch = [] {
        sound.played().clear();
        IronSourceWrapper::onVideoStarted();
        IronSourceWrapper::onVideoEnded();
    };
    const auto beginsMusic = [] { return std::ranges::any_of(sound.played(), &Sound::Played::loop); };
    openShop(9);
    wait(1.5);
    stage.push(Scene::create());
    pilot->step(2);
    watch();
    wait(0.5);
    stage.pop();
    wait(0.5);
    EXPECT_FALSE(beginsMusic()) << "the store has seen to it";

    closeNow();
    ASSERT_TRUE(pilot->runUntil([&] { return isShown; }, 300)) << state();
    wait(1);
    watch();
    wait(0.5);
    EXPECT_FALSE(isOver());
    EXPECT_FALSE(beginsMusic()) << "a slow phone shows the evening's film when the shop is already silent";
}

TEST_F(BusinessDay, AtTheLastMomentOfTheEveningAnAnswerStillCounts) {
    launch();
    profile->setPlayerAge(30);  // children take no pictures
    DialogueSystem* lines = DialogueSystem::getInstance();
    const auto comesAtClosingTime = [&](const char* wish) {
        openShopTo(lines->addGeneratedPhrase("Say yes!", {DialogueButton::YES, wish, ""}, {}));
        closeNow();
    };
    comesAtClosingTime("do:place_order");
    wait(6);
    const Vec2 yes = pilot->findText("Yes")->worldBox().centre();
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
    EXPECT_FALSE(shop->getCustomer()->getBubble()) << "his present has just come";
    EXPECT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();

    comesAtClosingTime("do:share_tutorial");
    wait(2);
    tap("Yes");
    wait(5);
    EXPECT_TRUE(TutorialSystem::getInstance()->isActive()) << "the lesson has just begun: " << state();
    EXPECT_FALSE(shop->getCustomer()->getBubble());
}

TEST_F(BusinessDay, AHastyYesJustBeforeClosingTimeCounts) {
    Pilot::Settings japanese;
    japanese.language = "ja";
    launch(japanese);
    const std::string order = DialogueSystem::getInstance()->addGeneratedPhrase(
        "ピザを1枚!", {DialogueButton::YES, "do:place_order", ""}, {});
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
        window.height = width == 1024 ? 768 : 720;
        launch(window);
        openShop(9);
        receive({}, true)->processActionID("do:place_order");
        auto* notice = NotificationPopup::create("Achievement Unlocked", "One Week Old", nullptr);
        notice->show(stage.runningScene());
        pilot->step(60);
        const auto top = [&] { return notice->position().y - stage.windowSize().height; };
        EXPECT_GT(top(), 1) << "he is making a pizza";
        counterLayer->makeCustomerDismiss();
        ASSERT_TRUE(pilot->runUntil([&] { return top() < 1; }, 300)) << "others may come first";
        pilot->step(10);
        const auto place = [](const Node* node) { return node->toWorldTransform().apply(Rect({}, node->size())); };
        for (const Node* meter :
             {pilot->findText("100%")->parent(), static_cast<Node*>(pilot->find<CoinMeter>()),
              static_cast<Node*>(pilot->find<MoneyMeter>()), static_cast<Node*>(pilot->find<ClockCard>())})
            EXPECT_FALSE(place(notice).intersects(place(meter)));
        stage.replace(Scene::create());
        pilot->step(2);
    }
}

TEST_F(BusinessDay, TheEveningSettlesBonusesAndFines) {
    launch();
    profile->setFunds(100000);
    for (const char* upgrade : {"PizzaMascot", "MoreTables"}) {
        profile->setUpgradeUnlocked(upgrade, true);
        profile->activateUpgradeItem(upgrade);
    }
    openShop(33, false, true);
    counterLayer->onCustomerGiveTips(1000);
    closeNow();
    EXPECT_TRUE(pilot->runUntil([&] { return isOver() || shop->getCustomer(); }, 300));
    EXPECT_TRUE(isOver()) << "who was on his way comes too late";
    expectBooksAgree();
    if (HasFatalFailure()) return;
    EXPECT_EQ(nights[0].tips, 1300);
    EXPECT_TRUE(nights[0].infested);
    EXPECT_EQ(nights[0].pestFine, 0) << "the night works it out";
    EXPECT_EQ(happyDays(), 1u);
}

// While somebody waits for his pizza a line grows behind him. The courier passes it.
TEST_F(BusinessDay, TheConventionStandsInLine) {
    launch();
    game->setProgressToChapterStart(3);
    profile->setChapter3Progress(27);
    openShop(95);
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->setOrderActive(0);
    counterLayer->setTimeRunning(true);
    receive()->processActionID("do:place_order");
    ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomers().size() > 2; }, 3000));
    const Character* second = shop->getCustomers()[1];

    counterLayer->debugForceMidDay();
    pilot->step(2);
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

TEST_F(BusinessDay, FourDatersFindEachOther) {
    launch();
    openShop(9);
    const auto found = [] {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::HELP_DATERS);
    };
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
    for (const auto& [points, verdict] :
         {std::pair(550.0f, "derovoz_judge_visit_fail"), std::pair(551.0f, "derovoz_judge_visit_win")}) {
        profile->SwitchToGeneral(false);
        profile->setChapter3Progress(31);
        profile->setChapter3Ranking(2);
        openShop(110);
        counterLayer->onEventQuit({"Judge"});  // all have been served
        profile->setChapter3ZovirArezizeJudgeCount(6);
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
    profile->setChapter3Progress(31);
    profile->setChapter3Ranking(2);
    openShop(110);
    closeNow();
    RefPtr<Character> guest;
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

// The sixth judge leaves long before closing time.
TEST_F(BusinessDay, TheCourierComesBeforeAnEarlyEveningForWhatIsBaked) {
    launch();
    profile->setFunds(100000);
    own("PizzaWarmer");
    for (const bool baked : {false, true}) {
        profile->SwitchToGeneral(false);
        profile->setChapter3Progress(31);
        profile->setChapter3Ranking(2);
        openShop(110);
        counterLayer->onEventQuit({"Judge"});
        profile->setChapter3ZovirArezizeJudgeCount(6);
        DeliveryManager* deliveries = DeliveryManager::getInstance();
        deliveries->setOrderActive(2);
        if (baked) {
            Pizza* pizza = Pizza::createWithOrder("[sa, ch]");
            pizza->setState(State::outOfOven);
            kitchen->warmer().warmer()->storePizza(pizza, 5, 0);
        }
        ASSERT_TRUE(pilot->runUntil([&] { return shop->getCustomer() != nullptr; }, 300));
        EXPECT_EQ(shop->getCustomer()->details().isCourier(), baked);
        if (baked) deliveries->completeCurrentOrder();
        pilot->step(2);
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
    guest->startDialog(false);
    closeNow();
    pilot->step(90);
    EXPECT_EQ(shop->getCustomer(), guest) << "he still explains what he wants";
    EXPECT_FALSE(profile->getZovozazizoFailedFlag());
}

TEST_F(BusinessDay, TheCourierPaysOrIsPaid) {
    launch();
    openShop(9);
    CustomerDetails courier;
    courier.customerType = "dorere";
    courier.fixedPrice = 3000;
    serve(courier, 85);
    EXPECT_EQ(counterLayer->book().results().income, 3000);

    receive(courier, true);
    PizzaRating nothing;
    nothing.missingCount = nothing.orderedCount = 1;
    counterLayer->transferPizzasFromKitchen({nothing});
    pilot->step(60);
    EXPECT_EQ(counterLayer->book().results().income, 3000);
    EXPECT_EQ(counterLayer->book().results().refunds, 700) << "he has come for nothing";
}

// What wasn't baked wasn't baked badly: the convention looks at the day's average.
TEST_F(BusinessDay, AMissingPizzaIsNoBadOne) {
    launch();
    profile->setFunds(100000);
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
    missing.demerit = 100;
    missing.missingCount = 1;
    counterLayer->transferPizzasFromKitchen({good, missing, missing});
    pilot->step(60);  // the cashier hands it over
    EXPECT_EQ(QuestManager::getInstance()->getQuestCurrentAmount(), made + 1);
    counterLayer->makeCustomerDismiss();
    closeNow();
    ASSERT_TRUE(pilot->runUntil([&] { return isOver(); }, 1000)) << state();
    EXPECT_EQ(profile->getTodaysAverageScore(), 92);
}

// What was bought comes with the first visitor of the day, or, when the day runs already, after the last one.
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
    profile->setFunds(1999);
    profile->setDraculaCastleCompletedTime(Clock::seconds() - 60);
    openShop(33, true);
    EXPECT_EQ(profile->getFunds(), 1800) << "burglars take a tenth";
    EXPECT_EQ(counterLayer->book().results().theft, 199);
    EXPECT_TRUE(kitchen->state().omniHelper) << "but the castle's magic helps";
}

TEST_F(BusinessDay, StaysNotBehindTheNightWhenATabletOpensInItsLastFrame) {
    launch();
    openShop(20);
    counterLayer->openTablet("");
    game->gotoNightScene({});
    pilot->step(90);
    EXPECT_EQ(nights.size(), 1u);
    EXPECT_EQ(stage.sceneCount(), 1);
}
