// Plays whole nights in the castle by touches, from the ticket to the presents. After nights played at random, coins
// and money must still add up.
#include <algorithm>
#include <tuple>

#include "Castle/CastleTickets.h"
#include "Castle/DraculaCastleInfoLayer.h"
#include "Castle/DraculaCastleLayer.h"
#include "Castle/DraculaCastleLoseLayer.h"
#include "Castle/DraculaCastlePayToContinueLayer.h"
#include "Castle/DraculaCastleStoreLayer.h"
#include "Castle/DraculaCastleWinLayer.h"
#include "Content/SceneFactories.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterLayer.h"
#include "Counter/Payment.h"
#include "Engine/Input/Events.h"
#include "Engine/System/Clock.h"
#include "KeptPictures.h"
#include "PlayedCounter.h"
#include "Quests/AchievementSystem.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"
#include "Start/Screens.h"
#include "Widgets/PromptLayer.h"

using namespace engine;

namespace {

// Adds up the coins that pass through `addFunds`.
class CountedNight : public DraculaCastleLayer {
public:
    // Counts what comes in and what goes out, whatever the income flag says. The prices of
    // boosters and of going on aren't part of this sum, so the tests subtract them themselves.
    void addFunds(int coins, bool income) override {
        booked += coins;
        DraculaCastleLayer::addFunds(coins, income);
    }
    int booked = 0;
};

// Every test calls launch first. After that goIn takes the way through the popup and spends a
// ticket, while openNight puts a CountedNight on the stage and spends none. play then serves guest
// after guest, and closePopup asks onPopup what to do with the popups that open on the way.
class CastleNightPlayed : public PlayedCounter {
protected:
    // The fixed date lies between the start and the end of the event set below, so the result
    // doesn't depend on the day on which the tests run.
    void launch() {
        PlayedGame::launch(forGallery({.clock = 1823594400}));  // 15 October
        RemoteConfig::getInstance()->setVariables({{"HALLOWEEN_EVENT_ENABLED", true},
                                                   {"HALLOWEEN_EVENT_START_DATE", "10/10"},
                                                   {"HALLOWEEN_EVENT_END_DATE", "11/8"},
                                                   {"HALLOWEEN_CONTENT_START_DATE", "10/10"},
                                                   {"HALLOWEEN_CONTENT_END_DATE", "11/8"}});
        profile->setCurrentDay(12);
        titles = 0;
        // An empty scene takes the place of the title screen. The counter tells not only that the
        // player got there, but also how often.
        sceneFactories().title = [this] {
            ++titles;
            return Scene::create();
        };
    }
    void keep(const std::string& name) { keepPicture(*pilot, name); }
    // Enters the castle by the popup that takes a ticket.
    void goIn() {
        // A popup that is already open is used as it is, since the screen after a lost night has a
        // "play" button, too.
        if (!pilot->find<PopupView>()) DraculaCastleInfoLayer::create()->show();
        wait(0.5);
        tap("play");
        // A failed ASSERT leaves goIn, but not the test that called it.
        ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<DraculaCastleLayer>(); }, 200));
        wait(1);
        findCounter();
    }
    void openNight(const std::vector<int>& order = {}) {
        night = make<CountedNight>(order);
        enter(Scene::with(night));
    }
    // Serves pizzas of this score until `until` is true or the night ends.
    void play(
        float score, const std::function<bool()>& until = [] { return false; }) {
        // The limit on turns keeps a night that is stuck from hanging the test. play reports
        // nothing itself, so the caller has to check what was reached.
        for (int turn = 0; turn < 20000 && !isOver() && !until(); ++turn) {
            if (!act()) pilot->step(5);
            // act or the steps may have ended the night, opened another scene or fulfilled the
            // condition, so all three are checked again before anything is served.
            if (isOver() || stage.sceneCount() > 1 || until()) continue;
            const std::size_t pizzas = kitchen->state().order.pizzas.size();
            if (pizzas && drawer->isOpen()) hand(std::vector<PizzaRating>(pizzas), score);
        }
    }
    // Passes finished ratings straight to the castle, without any baking. A score of 97 becomes a
    // demerit of 3; the other fields of a rating stay as the caller set them. The layer is
    // searched for because `night` is null after goIn.
    void hand(std::vector<PizzaRating> ratings, float score) {
        for (PizzaRating& rating : ratings) rating.demerit = 100 - score;
        pilot->find<DraculaCastleLayer>()->transferPizzasFromKitchen(ratings);
    }
    // onPopup gets its turn once the close button is enabled, and the usual closing follows if it
    // returns false. A popup that onPopup has handled but left open is offered to it again.
    void closePopup() override {
        // Waits: in popups that open by themselves the close button is disabled at first.
        const auto* popup = pilot->find<PopupView>();
        if (popup && !popup->getCloseButton()->isEnabled()) return pilot->step();
        if (onPopup && onPopup()) return;
        PlayedCounter::closePopup();
    }
    // Always the first answer: it accepts the order.
    std::size_t choose(std::size_t) override { return 0; }
    bool isTitle() const { return titles > 0; }

    // Set by openNight alone. It isn't reset when the night's layer goes, so what is needed
    // afterwards has to be copied in time.
    CountedNight* night = nullptr;
    std::function<bool()> onPopup;  // called when a popup is open; returns false if it is to be closed
    int titles = 0;
};

}  // namespace

TEST_F(CastleNightPlayed, FromTheTicketToThePresents) {
    launch();
    profile->setHalloweenCoins(-500);
    const int money = profile->getFunds();
    goIn();
    EXPECT_EQ(castleTickets::count(), 2);
    EXPECT_EQ(profile->getHalloweenCoins(), 0) << "nobody begins with debts";
    EXPECT_TRUE(profile->isDayOpen());
    keep("castle-begins");

    int wins = 0, coins = 0;
    onPopup = [&] {
        keep(pilot->find<DraculaCastleWinLayer>() ? "castle-won" : "castle-popup");
        if (!pilot->find<DraculaCastleWinLayer>()) return false;
        ++wins;
        // Read before the tap, as this is the sum that claiming must pay out in money.
        coins = profile->getHalloweenCoins();
        tap("Claim");
        return true;
    };
    play(100,
         [&] { return pilot->find<DraculaCastleLayer>() && pilot->find<DraculaCastleLayer>()->night().served() == 7; });
    keep("castle-middle");
    EXPECT_EQ(pilot->find<DraculaCastleLayer>()->night().time(), "3:00");
    // A second profile loaded from storage sees what a restarted game would see, while `profile`
    // holds the running night.
    PlayerProfile afterCrash;
    afterCrash.Load();
    EXPECT_EQ(afterCrash.getDraculaCastleTickets(), 2) << "only the ticket is gone when the game ends now";
    EXPECT_EQ(afterCrash.getFunds(), money);
    // Stops right after the win was claimed, while the castle is still open, to try the back key
    // at that moment.
    play(97, [&] { return wins == 1; });
    wait(1);
    pilot->key(KeyCode::back);
    wait(0.5);
    EXPECT_TRUE(pilot->findText("Are you sure you want to quit?")) << "what is won can't be lost any more";
    tap("Resume");
    play(97);
    ASSERT_TRUE(pilot->runUntil([&] { return isTitle(); }, 300));
    EXPECT_EQ(titles, 1);
    EXPECT_EQ(wins, 1);
    EXPECT_TRUE(profile->getDraculaTutorialCompleted());
    EXPECT_TRUE(profile->getDraculaCastleCompleted());
    EXPECT_EQ(profile->getCurrentZavidCase(false), "Bat Case");
    EXPECT_EQ(profile->getCurrentPizzaboxID(), 23);
    EXPECT_TRUE(profile->isDecorItemActivated(135));
    EXPECT_GT(coins, 0);
    // The coins are paid out in money but not taken away: with 300 coins at the claim, the funds
    // rise by 300 and the 300 coins stay.
    EXPECT_EQ(profile->getFunds(), money + coins);
    EXPECT_EQ(profile->getHalloweenCoins(), coins);
    EXPECT_FALSE(profile->isDayOpen());
}

TEST_F(CastleNightPlayed, AFailureIsPaidForOrEndsTheNight) {
    launch();
    openNight({-1, -1});
    // Enough for both offers, 5000 and then 10000. The night is thus lost because the second one
    // is refused, not for want of coins.
    profile->setHalloweenCoins(20000);
    // After a bad pizza a popup offers to continue the night for coins. A quick finger taps the button twice, but pays
    // only once.
    const auto pay = [&] {
        auto* offer = pilot->find<DraculaCastlePayToContinueLayer>();
        if (!offer) return false;
        keep("castle-continue");
        const Node* button = pilot->findName("continue");
        // Worked out before the first touch, because the button may be gone when the second one
        // lands on the same place.
        const Vec2 place = button->worldBox().centre();
        pilot->touch(place);
        pilot->touch(place);
        return true;
    };
    int offers = 0, booked = 0;
    onPopup = [&] {
        // Copied at each popup, since the layer may no longer exist when the sum is compared after
        // the night.
        booked = night->booked;
        // The order of the conditions matters: other popups don't raise `offers`, and pay is
        // called for the first offer alone. The second one returns false and is closed.
        return pilot->find<DraculaCastlePayToContinueLayer>() && ++offers == 1 && pay();
    };
    play(40, [&] { return offers == 1 && stage.sceneCount() == 1; });
    // The price doesn't go through addFunds and is therefore subtracted here. A second payment by
    // the double tap would make the sum too small.
    EXPECT_EQ(profile->getHalloweenCoins(), 20000 + night->booked - 5000);
    play(60);
    // The player has closed the second offer.
    ASSERT_TRUE(pilot->find<DraculaCastleLoseLayer>()) << "a lost night ends on its own screen";
    EXPECT_FALSE(pilot->find<PopupView>()->getCloseButton()->isEnabled()) << "the tap was meant for Dracula";
    EXPECT_EQ(offers, 2);
    EXPECT_FALSE(profile->isDayOpen());
    EXPECT_EQ(profile->getHalloweenCoins(), 20000 + booked - 5000) << "what the night has brought and cost is kept";
    EXPECT_FALSE(profile->getDraculaCastleCompleted());
    keep("castle-lost");

    goIn();
    // openNight took no ticket, so this is the first of the three to be spent.
    EXPECT_EQ(castleTickets::count(), 2);
    pilot->key(KeyCode::back);
    wait(0.5);
    keep("castle-quit");
    tap("Resume");
    wait(1);
    EXPECT_FALSE(isTitle());
    const int coins = profile->getHalloweenCoins();
    // Coins that belong to the night alone. They have to vanish when it is quit.
    pilot->find<DraculaCastleLayer>()->addFunds(999, true);
    pilot->key(KeyCode::back);
    wait(0.5);
    // A reference into the layer, so hasEnded is read directly after the tap, before the way to
    // the title can remove the castle.
    const CastleNight& left = pilot->find<DraculaCastleLayer>()->night();
    tap("Quit");
    EXPECT_TRUE(left.hasEnded()) << "the statistics count it as lost";
    ASSERT_TRUE(pilot->runUntil([&] { return isTitle(); }, 300));
    EXPECT_EQ(profile->getHalloweenCoins(), coins) << "a night that is quit never was";
    EXPECT_EQ(castleTickets::count(), 2) << "but its ticket is spent";
}

TEST_F(CastleNightPlayed, WithoutCoinsItGoesOnOnlyWithNewOnes) {
    launch();
    for (const bool buys : {true, false}) {
        SCOPED_TRACE(buys ? "buys" : "gives up");
        openNight({-1, -1, -1});
        bool asked = false;
        onPopup = [&] {
            if (!pilot->findText("Buy Now")) return false;
            asked = true;
            keep("castle-coins");
            if (!buys) return false;
            tap("Buy Now");
            pilot->step(2);
            EXPECT_TRUE(pilot->find<DraculaCastleStoreLayer>());
            // Takes the place of a real purchase: the debt is gone when the store closes and the
            // night looks at the coins again.
            profile->setHalloweenCoins(100);
            stage.pop();
            wait(1);
            EXPECT_TRUE(pilot->findText("Great! Now you have enough Doderaru Doduv!"));
            const auto& over = night->children();
            // Exactly one prompt may have been added to the night, however often it noticed that
            // there are coins again.
            EXPECT_EQ(std::count_if(over.begin(), over.end(),
                                    [](const auto& node) { return dynamic_cast<const PromptLayer*>(&*node); }),
                      1)
                << "each calls a guest";
            keep("castle-coins-bought");
            return false;
        };
        // Guests pay when they order. The debt is set after that, or the payment could lift the
        // coins above zero again before anybody asks for them.
        play(100, [&] { return kitchen->state().order.pizzas.size() > 0; });
        profile->setHalloweenCoins(-1);
        play(100, [&] { return asked && night->night().served() == 2; });
        EXPECT_TRUE(asked);
        wait(1.5);
        EXPECT_EQ(pilot->find<DraculaCastleLoseLayer>() != nullptr, !buys);
        EXPECT_EQ(profile->isDayOpen(), buys);
        if (!buys) keep("castle-gave-up");
        // A night that goes on is dropped, so that the next round starts from the general profile.
        // The scene goes first, before the profile under it is changed.
        if (profile->isDayOpen()) {
            stage.replace(Scene::create());
            pilot->step(2);
            profile->SwitchToGeneral(false);
        }
    }
    pilot->key(KeyCode::back);
    EXPECT_TRUE(pilot->runUntil([&] { return isTitle(); }, 300)) << "a lost night leads back to the title";
}

TEST_F(CastleNightPlayed, BoostersHelpAllButTheKid) {
    launch();
    profile->setDraculaTutorialCompleted(true);  // else Dracula orders first
    constexpr int kid = 16, skeleton = 3;
    openNight({kid, skeleton});
    // Sends the events of a purchase without opening a store or paying. All three boosters are
    // there before the first guest orders.
    for (const auto& bought :
         {gameEvents::tipsJarPurchased, gameEvents::moonlightPotionPurchased, gameEvents::omniAutoBuddyPurchased})
        events.send(bought);
    // The kid is served first, with helped false, and the skeleton second. In each round the first
    // call stops at the order, where the helper can be looked at, and the second one when the
    // guest has been served.
    for (const bool helped : {false, true}) {
        play(86, [&] { return night->night().served() == int(helped) && !kitchen->state().order.pizzas.empty(); });
        EXPECT_EQ(kitchen->state().omniHelper, helped);
        play(86, [&] { return night->night().served() == 1 + int(helped); });
    }
    bool won = false;
    // The comma notes the win and still returns false, so the popup is closed in the usual way.
    onPopup = [&] { return won |= pilot->find<DraculaCastleWinLayer>() != nullptr, false; };
    play(100);
    EXPECT_TRUE(won) << "with the potion a good pizza is a great one";
}

TEST_F(CastleNightPlayed, GuestsPayForWhatTheyGet) {
    launch();
    profile->setDraculaTutorialCompleted(true);
    constexpr int anybody = -1, skeleton = 3;
    constexpr float nothing = -1;
    // The count runs on over all visits, so each visit compares it with its own start.
    const auto fed = [] {
        return AchievementSystem::getInstance()->getVariableValue(AchievementVariable::DRACULA_GUESTS_SERVED);
    };
    const std::tuple<const char*, int, float, std::uint32_t> visits[] = {{"a monster is content", skeleton, 100, 1},
                                                                         {"anybody is content", anybody, 100, 0},
                                                                         {"a bad pizza", skeleton, 30, 0},
                                                                         {"nobody comes with it", anybody, nothing, 0}};
    for (const auto& [what, guest, score, monstersFed] : visits) {
        SCOPED_TRACE(what);
        openNight({guest});
        // Stops when the order is in the kitchen. By then the guest has paid, and his details are
        // still there to work out the price.
        play(100, [&] { return !kitchen->state().order.pizzas.empty(); });
        const int price = orderPrice(shop->getCustomer()->details(), false);
        const int coins = profile->getHalloweenCoins();
        const std::uint32_t before = fed();
        // The night has a single guest, so its share reaches 1 when he leaves.
        const auto hasGone = [&] { return night->night().elapsedShare() == 1; };
        // Without a score nobody acts at all; time passes until the guest gives up.
        if (score == nothing)
            pilot->runUntil(hasGone, 4000);
        else
            play(score, hasGone);
        ASSERT_TRUE(hasGone()) << state();
        // As the payment is already in `coins`, what is missing afterwards is the refund: the
        // whole price for no pizza, else the part that belongs to the score.
        EXPECT_EQ(coins - profile->getHalloweenCoins(), score == nothing ? price : refundFor(price, score));
        EXPECT_EQ(fed() - before, monstersFed);
        stage.replace(Scene::create());
        pilot->step(2);
        profile->SwitchToGeneral(false);
    }
}

TEST_F(CastleNightPlayed, TheDoorWantsATicketAndAnOpenEvent) {
    launch();
    profile->setDraculaCastleTickets(0);
    // The hour starts now, so the first ticket is due after exactly 3600 seconds.
    profile->setDraculaCastleTicketCoolDownStartedTime(unixTime());
    DraculaCastleInfoLayer::create()->show();
    wait(0.5);
    tap("play");
    pilot->step(2);
    EXPECT_TRUE(pilot->find<DraculaCastleStoreLayer>()) << "where he reads how to get one";
    stage.pop();
    wait(1);
    engine::Clock::set(unixTime() + 3600);
    // The first popup is still open below the store, and its button is tried again.
    goIn();
    EXPECT_EQ(castleTickets::count(), 0) << "one has come, and is spent";
    engine::Clock::set(unixTime() + 7200);
    pilot->step(2);
    EXPECT_EQ(castleTickets::count(), 2) << "they also come during the night";

    // 30 days after 15 October is 14 November, past the event's last day, 8 November.
    constexpr int weeks = 30 * 24 * 3600;
    engine::Clock::set(unixTime() + weeks);
    stage.replace(DraculaCastleLoseLayer::createScene(nullptr));
    wait(1.5);
    profile->SwitchToGeneral(false);
    // Counted after the jump in time and the change of profile, so that a difference below can
    // come from the tap alone.
    const int tickets = castleTickets::count();
    tap("play");
    wait(2);
    EXPECT_TRUE(pilot->find<DraculaCastleLoseLayer>()) << "the event is over";
    EXPECT_EQ(castleTickets::count(), tickets);
}

TEST_F(CastleNightPlayed, NobodyStarvesWhileThePlayerIsTaught) {
    launch();
    profile->setDraculaTutorialCompleted(true);
    constexpr int zombie = 4;  // orders two toppings: there is a lesson about that
    openNight({zombie});
    play(100, [&] { return !kitchen->state().order.pizzas.empty(); });
    // The kitchen is dark while the lesson is shown.
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->isDark(); }, 100));
    wait(1);
    const float patience = shop->getCustomer()->getPatientProcent();
    wait(60);
    // Compared exactly: in a whole minute not even a little patience may be lost.
    EXPECT_EQ(shop->getCustomer()->getPatientProcent(), patience);
    tapAny(drawer);
    wait(5);
    EXPECT_FALSE(kitchen->isDark());
    // Patience has to run again once the lesson is over, otherwise the guest would wait for ever.
    EXPECT_LT(shop->getCustomer()->getPatientProcent(), patience);
}

TEST_F(CastleNightPlayed, AMonsterTellsWhatWasWrong) {
    launch();
    profile->setDraculaTutorialCompleted(true);
    constexpr int skeleton = 3;
    openNight({skeleton});
    play(100, [&] { return !kitchen->state().order.pizzas.empty(); });
    // hand sets the demerit to 30 but keeps the entry, from which the guest can learn the reason.
    PizzaRating raw;
    raw.entries.push_back({.value = 130, .type = RatingLine::penalty, .fault = PizzaDemerit::NotCut});
    hand({raw}, 70);
    // act returns false as long as there is nothing to do, so this waits for the first thing the
    // player can tap.
    pilot->runUntil([&] { return act(); }, 100);
    wait(4);
    const std::vector<std::string> talk = shop->getCustomer()->getDialogLog();
    const std::string own = DialogueSystem::getInstance()->getDialogueText("skeleton_bad");
    ASSERT_FALSE(talk.empty());
    // The reason comes in front of the skeleton's own sentence. That is why the end is compared,
    // and at least some more text is asked for before it.
    EXPECT_TRUE(talk.back().ends_with(own)) << talk.back();
    EXPECT_GT(talk.back().size(), own.size() + 10) << "he has failed the night, and nobody knows why";
    keep("castle-complaint");
}

TEST_F(CastleNightPlayed, CanBeTriedOut) {
    launch();
    profile->setDraculaTutorialCompleted(true);
    ASSERT_TRUE(openScreen("popup-castle-order", 12));
    wait(0.5);
    for (const char* guest : {"5", "7"}) tap(guest);
    pilot->key(KeyCode::back);
    ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<DraculaCastleLayer>(); }, 100));
    findCounter();
    auto* castle = pilot->find<DraculaCastleLayer>();
    EXPECT_EQ(castle->getOrdersString(), "[0:[5],1:[7]]");
    // Replaces just the steps it names: step 0 keeps its guest 5.
    EXPECT_TRUE(castle->parseOrdersString("[1:[-1]]"));
    EXPECT_EQ(castle->getOrdersString(), "[0:[5],1:[-1]]");
    castle->debugForceMidDay();
    EXPECT_EQ(castle->night().time(), "3:00");

    const int coins = profile->getHalloweenCoins();
    castle->AutoDay();
    EXPECT_GT(profile->getHalloweenCoins(), coins) << "also before anybody has come";
    bool won = false;
    onPopup = [&] { return won |= pilot->find<DraculaCastleWinLayer>() != nullptr, false; };
    play(100);
    EXPECT_TRUE(won) << "the first guest was the last";
}

// A player who comes from the shop's counter is asked before his day is lost.
TEST_F(CastleNightPlayed, TheDayIsDroppedBeforeTheNight) {
    launch();
    const int money = profile->getFunds();
    enter(CounterLayer::createScene(false, false));
    // Earned in the open day, not yet in the general profile, so it must be gone when the day is
    // quit.
    pilot->find<CounterLayer>()->addFunds(5000, true);
    TutorialSystem::getInstance()->startSharingTutorial();
    DraculaCastleInfoLayer::create()->show(pilot->find<CounterLayer>());
    wait(0.5);
    tap("play");
    wait(0.5);
    tap("Resume");
    wait(1);
    // Resume keeps the day, and the ticket with it. The popup stays open for the second try.
    EXPECT_EQ(castleTickets::count(), 3);
    EXPECT_TRUE(pilot->find<CounterLayer>());
    tap("play");
    wait(0.5);
    tap("Quit");
    ASSERT_TRUE(pilot->runUntil([&] { return pilot->find<DraculaCastleLayer>(); }, 200));
    EXPECT_EQ(castleTickets::count(), 2);
    EXPECT_EQ(profile->getFunds(), money);
    // This is the night's own day, opened after the shop's was dropped.
    EXPECT_TRUE(profile->isDayOpen());
    EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::none) << "the day's lesson is over, too";
}

// Whatever the player bakes, buys, closes or leaves alone: no coin is lost, and money is paid only for a won night, and
// only once.
TEST_F(CastleNightPlayed, AtRandomTheCoinsAddUp) {
    launch();
    constexpr std::pair<const char*, int> boosters[] = {
        {"TIPS_JAR_PURCHASED", 3000}, {"MOONLIGHT_POTION_PURCHASED", 1500}, {"OMNI_AUTO_BUDDY_PURCHASED", 1500}};
    int nightsWon = 0;
    for (int round = 0; round < 12; ++round) {
        SCOPED_TRACE("night " + std::to_string(round));
        profile->setDraculaTutorialCompleted(round % 3 != 0);
        // From 0 to 44000 coins, so that some nights can afford nothing at first and others every
        // booster.
        profile->setHalloweenCoins(round * 4000);
        const int money = profile->getFunds(), begin = profile->getHalloweenCoins();
        // One bad pizza in 4 in the odd rounds and one in 25 in the even ones, to get both lost
        // and won nights.
        const int pizzasPerFailure = round % 2 ? 4 : 25;
        openNight();
        int spent = 0, booked = 0, offers = 0;
        bool won = false;
        onPopup = [&] {
            won |= pilot->find<DraculaCastleWinLayer>() != nullptr;
            for (const auto& [name, price] : boosters) {
                Node* button = pilot->findName(name);
                if (!button || !button->isShown() || Random::next32() % 2) continue;
                // The button is tapped even with too few coins. Nothing is added to `spent` then,
                // so such a tap must cost nothing.
                if (profile->getHalloweenCoins() >= price) spent += price;
                tapAny(button);
                pilot->step(2);
                return true;
            }
            if (pilot->find<DraculaCastlePayToContinueLayer>()) {
                // Counts the offers of this night, as the price doubles each time: 5000, 10000,
                // 20000. One that is refused is closed and ends the night.
                const int price = DraculaCastlePayToContinueLayer::priceOf(offers++);
                if (profile->getHalloweenCoins() >= price && Random::next32() % 4) {
                    spent += price;
                    tapAny(pilot->findName("continue"));
                    return true;
                }
            }
            return false;
        };
        for (int turn = 0; turn < 30000 && !isOver(); ++turn) {
            if (Random::next32() % 3 == 0) act();
            if (isOver()) break;
            // Copied before the step, because the step may end the night and remove its layer.
            if (night) booked = night->booked;
            pilot->step(1, 0.1);
            if (isOver() || stage.sceneCount() > 1 || Random::next32() % 30) continue;
            if (const std::size_t pizzas = kitchen->state().order.pizzas.size()) {
                hand(std::vector<PizzaRating>(pizzas), Random::next32() % pizzasPerFailure ? 96 : 30);
                // Now and then a running cost is added as well, so that booked doesn't consist of
                // income and refunds alone.
                if (Random::next32() % 4 == 0) night->addToppingToRunningCosts(Topping::NONE);
            }
            booked = night->booked;
        }
        ASSERT_TRUE(isOver()) << "the night ends: " << state();
        wait(3);
        EXPECT_FALSE(profile->isDayOpen());
        // For example 8000 at the start, 600 booked and a booster for 1500 leave 7100.
        EXPECT_EQ(profile->getHalloweenCoins(), begin + booked - spent);
        // A won night that ends in debt pays nothing, but takes no money either.
        EXPECT_EQ(profile->getFunds(), money + (won ? std::max(0, profile->getHalloweenCoins()) : 0));
        EXPECT_EQ(profile->getDraculaCastleCompleted(), won);
        // The profile is used for all rounds; a flag left over from a win would spoil the check
        // after the next lost night.
        profile->setDraculaCastleCompleted(false);
        stage.popToRoot();
        if (HasFailure()) return;
        nightsWon += won;
    }
    // Both outcomes must have come up more than once in the 12 rounds, or the sums above would
    // have been tried on one kind of night.
    EXPECT_GT(nightsWon, 1);
    EXPECT_LT(nightsWon, 11);
}
