// What the day's counter and the castle's have in common: an order from start to finish, and the HUD over the shop.
#include <gmock/gmock.h>

#include "Content/Chapter3Story.h"
#include "Content/Decoration.h"
#include "Content/TutorialSystem.h"
#include "Counter/CounterHud.h"
#include "Counter/DayMenu.h"
#include "Counter/DayMeters.h"
#include "Counter/EventButtons.h"
#include "Counter/OrderTicket.h"
#include "Counter/PizzaCounter.h"
#include "Customers/Character.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/System/Clock.h"
#include "Engine/Widgets/Button.h"
#include "KeptPictures.h"
#include "Kitchen/DrawerLayer.h"
#include "Kitchen/KitchenLayer.h"
#include "PlayedGame.h"
#include "Shop/BoxStack.h"
#include "Shop/ShopInteriorController.h"
#include "Widgets/AdvButton.h"

namespace {

using engine::Node;
using engine::Vec2;

// The simplest counter: it only notes money, settled orders, departures and questions about quitting.
class Stall : public PizzaCounter {
public:
    static Stall* create(bool castle) { return engine::make<Stall>(castle); }
    // Builds the shop, the HUD and the kitchen, then hands all three to furnish(). The flag picks
    // the castle's interior or the day's, so one stall serves the tests of both counters.
    bool init(bool castle) {
        if (!Layer::init()) return false;
        const decoration::ShopLook look = decoration::currentLook();
        auto* shop = castle
                         ? ShopInteriorController::createDraculaCastle("pizzabox_dracula", look.boxColor, {})
                         : ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile, look.wallsFile,
                                                          look.items, BackgroundType::street, true, true);
        // The interior is placed at the layer's full height and scaled until its width equals the
        // layer's: one that is 1000 wide in a layer of 500 gets the scale 0.5.
        shop->setPosition({0, size().height});
        shop->setScale(size().width / shop->size().width);
        CounterHud* hud = CounterHud::create(castle ? CounterHud::ofCastle() : CounterHud::ofDay(5));
        // The castle gets a settings button that does nothing, and neither meters nor events. Both
        // pointers stay null there, so a test that uses them has to open the day's counter.
        if (castle) {
            hud->addMenuButton("ui/settings_icon_white", 0, [] {});
        } else {
            DayMenu::create(hud, {[this] { return takeScreenShot(); }, [this] { takePhoto(); }, [] {}});
            meters = DayMeters::create(hud, {});
            // The meters must exist before this line, because the event buttons are given that
            // pointer; made in the other order they would get null.
            events = EventButtons::create(hud, {this, [this] { return takeScreenShot(); }, meters, [] {}});
        }
        furnish(shop, KitchenLayer::create(this, {}, 0), hud);
        return true;
    }
    using Layer::init;

    // The second argument is ignored. A refund arrives here as a negative amount, which is how the
    // sum falls from 900 back to 0 when a customer leaves hungry.
    void addFunds(int cents, bool) override { funds += cents; }
    void setTimeRunning(bool) override {}
    void paySupplies(Topping, int cents) override { supplies += cents; }
    // takeOrder() yields an order once; after that, or when there was none, it is empty and
    // nothing is noted. This is what lets the tests call finishOrder() too often or too late and
    // still count correctly.
    void finishOrder() override {
        if (const auto order = takeOrder()) settled.push_back(order->price);
    }
    // The departure is counted in the callback given to sendAway(), not when the dismissal is
    // asked for, so a test has to let time pass before it looks at gone.
    void dismissCustomer(bool) override {
        sendAway([this] { ++gone; });
    }
    PromptLayer* showQuitPopup() override {
        ++quits;
        return nullptr;
    }

    using PizzaCounter::closeKitchen;
    using PizzaCounter::customer;
    using PizzaCounter::drawer;
    using PizzaCounter::hud;
    using PizzaCounter::kitchen;
    using PizzaCounter::shareInterior;
    using PizzaCounter::shop;
    using PizzaCounter::showBoxes;
    using PizzaCounter::startOrder;
    using PizzaCounter::takeOrder;

    // Null in the castle, as is events; init() sets both for the day's counter.
    DayMeters* meters = nullptr;
    EventButtons* events = nullptr;
    int funds = 0, supplies = 0, gone = 0, quits = 0;
    // The prices of the finished orders in cents, in the order in which they were settled. An
    // empty list means that nobody has been served.
    std::vector<int> settled;
};

class Counter : public PlayedGame {
protected:
    void launch() { PlayedGame::launch(forGallery()); }
    // Launches the game if the test hasn't done so. A test that needs a certain profile or season
    // calls launch() first, changes what it needs and then calls open(), so that the stall is
    // built from those settings. It may be called again for a fresh stall in the same game.
    void open(bool castle = false) {
        if (!pilot) launch();
        for (const char* sheet : {"UI Sprites", "Counter Sprites", "Achievements"}) game->loadSpritesheet(sheet);
        // The list is cleared after the sheets are loaded and before the stall is built, so that
        // TearDown() reports the frames missed by the stall and what follows, not those of the
        // launch.
        engine::frames.missing().clear();
        stall = Stall::create(castle);
        engine::stage.runningScene()->add(stall);
        pilot->step(2);
    }
    // Makes a missing picture fail any test of this fixture, even one without expectations of its
    // own. It looks before the base class tears the game down.
    void TearDown() override {
        EXPECT_EQ(engine::frames.missing(), std::vector<std::string>());
        PlayedGame::TearDown();
    }

    // Brings in a customer who wants one pizza with sauce and cheese, and waits a second for him
    // to appear. He has not ordered yet: the tests call startOrder() themselves, which charges 900
    // for this pizza.
    Character* enter() {
        CustomerDetails details;
        details.skin = "m010";
        details.gender = "m";
        details.dialogueId = "landlord_come_day3";
        details.pizzas.resize(1);
        details.pizzas[0].toppings = {Topping::SAUCE, Topping::CHEESE};
        Character* customer = Character::create(details, stall);
        stall->shop()->attachCustomer(customer, false, false);
        customer->popUp(0, nullptr, 0.75f);
        wait(1);
        return customer;
    }
    // Runs whole steps of a fifteenth of a second and adds one, so it lasts slightly longer than
    // asked: 0.5 gives 7 + 1 = 8 steps, about 0.53 seconds. Keep this in mind where a test checks
    // something just before it happens.
    void wait(double seconds) { pilot->step(int(seconds * 15) + 1, 1.0 / 15); }
    void keep(const char* name) { keepPicture(*pilot, name); }
    // The rating of a delivery in which one pizza was ordered; the other fields keep their
    // defaults. A test that wants a pizza to be missing sets missingCount on its copy.
    static PizzaRating made() {
        PizzaRating rating;
        rating.orderedCount = 1;
        return rating;
    }

    // The stall opened last. open() overwrites the pointer without removing the old stall from the
    // scene, so a test that opens several must remove each one first.
    Stall* stall = nullptr;
};

TEST_F(Counter, AnOrderIsPaidAtOnceAndSettledOnce) {
    open();
    EXPECT_FALSE(stall->takeOrder()) << "nobody is there";
    enter();
    // The money comes in here, before any pizza is made. Finishing the order later must not add to
    // it, which is why funds is still 900 at the end.
    stall->startOrder({}, false);
    EXPECT_EQ(stall->funds, 900);
    wait(2);
    EXPECT_TRUE(stall->drawer()->isOpen());
    EXPECT_EQ(stall->hud()->view(), CounterHud::View::kitchen);

    // If the player hands the boxes over just before the cashier does, the order is settled only once.
    profile->setUpgradeUnlocked("Cashier", true);
    profile->activateUpgradeItem("Cashier");
    stall->transferPizzasFromKitchen({made()});
    EXPECT_FALSE(stall->onCustomerWillDismiss(false)) << "his pizzas stand before him";
    // This is the player's hand-over, while the cashier is active and would do the same a little
    // later. The wait that follows gives him time to try, and settled must still hold a single
    // 900.
    stall->finishOrder();
    wait(3);
    EXPECT_EQ(stall->settled, std::vector<int>({900}));
    EXPECT_EQ(stall->hud()->view(), CounterHud::View::shop);

    EXPECT_TRUE(stall->onCustomerWillDismiss(true));
    wait(0.8);
    // Asking again while he walks out is answered with true as well, but must not start a second
    // departure: gone is 1 afterwards.
    EXPECT_TRUE(stall->onCustomerWillDismiss(true)) << "he is on his way";
    wait(0.7);
    EXPECT_EQ(stall->gone, 1);
    EXPECT_EQ(stall->funds, 900);
    EXPECT_FALSE(stall->customer());
}

TEST_F(Counter, WhoeverLeavesHungryGetsHisMoneyBack) {
    open();
    enter();
    stall->startOrder({}, false);
    // Locking keeps the customer at the counter while a pizza is on its way to him. The dismissal
    // is refused and the 900 stay in the till until he is unlocked; then he leaves and the refund
    // brings funds to 0.
    stall->kitchen()->lockCustomer();
    EXPECT_FALSE(stall->onCustomerWillDismiss(false)) << "his pizza is being carried";
    EXPECT_EQ(stall->funds, 900);
    stall->kitchen()->unlockCustomer();
    EXPECT_TRUE(stall->onCustomerWillDismiss(false));
    EXPECT_EQ(stall->funds, 0);
    stall->showBoxes({made()}, false);
    wait(3);
    stall->finishOrder();
    EXPECT_TRUE(stall->settled.empty()) << "late pizzas serve nobody";
    EXPECT_EQ(stall->gone, 1);
}

TEST_F(Counter, TheCashierHandsTheCourierHisBoxes) {
    open();
    enter();
    profile->setUpgradeUnlocked("Cashier", true);
    profile->activateUpgradeItem("Cashier");
    // No startOrder() came before, so nothing was charged, and the settled price is 0. The active
    // cashier has to settle it within the wait, since the test never calls finishOrder().
    stall->showBoxes({made()}, true);
    wait(1.5);
    EXPECT_EQ(stall->settled, std::vector<int>({0}));
}

TEST_F(Counter, NobodyWaitsForBoxesThatDontCome) {
    open();
    enter();
    stall->startOrder({}, false);
    PizzaRating missing = made();
    // One pizza ordered and one missing leaves no box at all. The order must then be settled
    // inside the transfer itself, which is why there is no wait before the check; otherwise it
    // would stay open for good.
    missing.missingCount = 1;
    stall->transferPizzasFromKitchen({missing});
    EXPECT_EQ(stall->settled, std::vector<int>({900})) << "there is nothing that the player could drag";
}

TEST_F(Counter, EggplantCostsNothing) {
    open();
    // With a single eggplant in stock, the two calls below ask for more than there is. The stock
    // must end at 0 and not below, and supplies must stay at the 411 that the first two toppings
    // cost.
    game->setToppingAmount(Topping::EGGPLANT, 1);
    stall->addToppingToRunningCosts(Topping::NONE);
    stall->addToppingToRunningCosts(Topping::PEPPERONI);
    EXPECT_EQ(stall->supplies, 411);
    stall->addToppingToRunningCosts(Topping::EGGPLANT);
    stall->addToppingToRunningCosts(Topping::EGGPLANT, 50);
    EXPECT_EQ(stall->supplies, 411);
    EXPECT_EQ(game->getToppingAmount(Topping::EGGPLANT), 0);
}

TEST_F(Counter, TheHudComesBackAsItWas) {
    open();
    Node* clock = stall->hud()->clock();
    Node* coins = pilot->findName("funds")->parent();
    // The coins are hidden before the HUD is, so showUI() can't simply show everything: it has to
    // restore the state that hideUI() found. Hiding twice in a row checks that the second call
    // doesn't overwrite that state with "all hidden".
    coins->setVisible(false);
    stall->hideUI();
    stall->hideUI();
    EXPECT_FALSE(clock->isShown());
    stall->showUI();
    EXPECT_TRUE(clock->isShown());
    EXPECT_FALSE(coins->isShown());

    // When a lesson has hidden the HUD, a photo must leave it hidden.
    stall->hideUI();
    stall->shareInterior();
    EXPECT_FALSE(stall->hud()->isVisible());
    EXPECT_TRUE(stall->drawer()->isVisible());
    pilot->step(2);
    EXPECT_EQ(engine::stage.sceneCount(), 2);
}

TEST_F(Counter, TheKitchenStaysStillBehindTheMenuAndTheTicket) {
    open();
    enter();
    // Moves the pointer to the middle and then almost to the right edge, at 500 and 990 of a width
    // of 1000, and tells whether the kitchen has moved at all. The comparison is exact, so even a
    // small slide counts.
    const auto slides = [this] {
        const engine::Size picture = engine::stage.visibleSize();
        const float before = stall->kitchen()->position().x;
        for (const float x : {0.5f, 0.99f}) pilot->point({x * picture.width, picture.height / 2}, 12);
        return stall->kitchen()->position().x != before;
    };
    stall->startOrder({}, false);
    wait(1);
    EXPECT_FALSE(slides()) << "its drawer still opens";
    wait(3);
    EXPECT_TRUE(slides());
    tap("menu");
    EXPECT_FALSE(slides());
    wait(1);
    tap("menu");
    EXPECT_TRUE(slides());
    stall->hud()->ticket()->zoom();
    EXPECT_FALSE(slides()) << "he reads what was ordered";
    stall->hud()->ticket()->fold();
    EXPECT_TRUE(slides());
}

TEST_F(Counter, WhoeverReachesForTheBoxesBeforeTheyAreThereHandsThemOver) {
    struct Case {
        const char* what;
        double seconds;  // from when the boxes leave the kitchen until the player reaches for them
        std::function<void()> meanwhile;
        // How many orders must be settled in the end: 1 if the early reach counts, 0 if something
        // cancelled it.
        std::size_t settled;
    };
    const auto speak = [this] { stall->customer()->startDialog(false); };
    const auto touchElsewhere = [this] { pilot->touch({640, 700}); };
    // The first three cases vary the moment of the reach while the boxes travel, and it has to be
    // remembered until they arrive. In the last two something else happens after the reach, and
    // the boxes must stay with the shop.
    for (const Case& each : {Case{"at once", 0, [] {}, 1}, Case{"on the way", 0.3, [] {}, 1},
                             Case{"they almost rest", 0.6, [] {}, 1}, Case{"the customer speaks", 0.1, speak, 0},
                             Case{"the player touches something else", 0.1, touchElsewhere, 0}}) {
        SCOPED_TRACE(each.what);
        if (stall) stall->removeFromParent();
        open();
        const Character* customer = enter();
        stall->startOrder({}, false);
        wait(3);
        const auto* boxes = pilot->find<BoxStack>();
        // The resting place is worked out in world coordinates before the boxes get there, because
        // the player aims at the spot where they will stand.
        const Vec2 rest = boxes->toWorld(boxes->restPlace());
        pilot->press(rest);  // doesn't count: the kitchen is still open
        stall->transferPizzasFromKitchen({made()});
        // Counts thirty steps to a second and adds one, so "at once" still runs 1 step and 0.1
        // seconds become 4.
        pilot->step(int(each.seconds * 30) + 1);
        pilot->touch(rest + Vec2(60, 0));  // nothing happens, so he tries again
        pilot->drag(rest, customer->worldBox().centre(), 3);
        // Comes after the drag and before the wait, so that it falls between the reach and the
        // arrival of the boxes.
        each.meanwhile();
        wait(1);
        EXPECT_EQ(stall->settled.size(), each.settled);
    }
}

TEST_F(Counter, ALessonsPhotoShowsThePizza) {
    open();
    TutorialSystem::getInstance()->startSharingTutorial();
    stall->takePhoto();
    pilot->step(1);
    EXPECT_EQ(engine::stage.sceneCount(), 1) << "first comes the flash";
    EXPECT_FALSE(stall->hud()->isVisible());
    wait(1);
    keep("photo");
    EXPECT_EQ(engine::stage.sceneCount(), 2);
    EXPECT_TRUE(stall->hud()->isVisible());
    EXPECT_FALSE(pilot->findText("Fine Crust, Grand Crust!", stall)) << "the box was only for the photo";
    // The tutorial system is a single instance that outlives this stall, so the state started
    // above has to be removed here.
    TutorialSystem::getInstance()->removeStateNodes();
}

TEST_F(Counter, TheTicketUnfoldsAndGoesWithTheOrder) {
    open();
    Character* customer = enter();
    // The ticket is checked against the first line of the dialogue log below, so he has to speak
    // before front() is called on it.
    customer->startDialog(false);
    stall->startOrder({}, false);
    wait(3);
    auto* small = pilot->find<engine::Button>(stall->hud()->ticket());
    ASSERT_TRUE(small);
    pilot->tap(small);
    wait(1);
    keep("ticket");
    EXPECT_FALSE(small->isVisible());
    EXPECT_TRUE(pilot->findText(customer->getDialogLog().front(), stall->hud()->ticket()));
    const Vec2 middle = Vec2(engine::stage.windowSize().width / 2, 200);
    pilot->touch(middle);
    wait(1);
    EXPECT_TRUE(small->isVisible());

    pilot->tap(small);
    wait(1);
    pilot->key(engine::KeyCode::back);
    wait(1);
    EXPECT_TRUE(small->isVisible()) << "the back key folds it, too";

    pilot->tap(small);
    wait(1);
    stall->transferPizzasFromKitchen({made()});
    wait(2);
    // Folding normally brings the small ticket back, as seen twice above. Here the order ends
    // while it is unfolded, and the small one must stay hidden.
    EXPECT_FALSE(small->isVisible()) << "the order is over while the ticket is unfolded";
}

TEST_F(Counter, CoinsCountWhenTheyArrive) {
    open();
    const auto before = profile->getCoins();
    // The coins are credited at the end of their flight: none after about half a second, all three
    // after about two.
    stall->meters->flyCoins(3, {400, 300});
    wait(0.5);
    EXPECT_EQ(profile->getCoins(), before);
    wait(1.5);
    EXPECT_EQ(profile->getCoins(), before + 3);
}

TEST_F(Counter, OffersComeAndGo) {
    launch();
    const std::int64_t now = engine::Clock::seconds();
    RemoteConfig::getInstance()->setVariables({{"HALLOWEEN_EVENT_ENABLED", true},
                                               {"HALLOWEEN_EVENT_START_DATE", "6/10"},
                                               {"HALLOWEEN_EVENT_END_DATE", "6/20"},
                                               {"XMAS_EVENT_ENABLED", true},
                                               {"XMAS_CONTENT_START_DATE", "6/12"},
                                               {"XMAS_CONTENT_END_DATE", "7/1"}});
    game->reloadSeasons();
    game->setCurrentDay(60);
    // Leaves 1800 - 1797 = 3 seconds of the half hour. The offer is still there at the first look,
    // after half a second, and gone after the wait of 4 seconds.
    profile->setExtraTipStartedTime(now - 1797);
    profile->setDraculaCastleInvited(true);
    profile->setDraculaCastleCompletedTime(now - 3600);
    profile->setChapter3Progress(chapter3::zezLooksIn);
    profile->setChapter3Ranking(30);
    open();
    wait(0.5);
    keep("offers");
    // Collects the pictures of the visible buttons in the HUD whose frame name ends in "_icon";
    // other buttons are passed over. The order of the result doesn't matter to the checks.
    const auto shown = [this] {
        std::vector<std::string> pictures;
        for (const AdvButton* button : pilot->findAll<AdvButton>(stall->hud()))
            if (button->isShown() && button->normalFrame().ends_with("_icon"))
                pictures.push_back(button->normalFrame());
        return pictures;
    };
    using testing::UnorderedElementsAre;
    EXPECT_THAT(shown(), UnorderedElementsAre("ui/extra_tips_icon", "ui/dracula_event_icon", "ui/dracula_booster_icon",
                                              "ui/doruziv_icon"))
        << "the gift box waits for Jingles";
    ASSERT_TRUE(stall->events->giftBox());
    stall->events->revealGiftBox(nullptr);
    wait(4);
    EXPECT_THAT(shown(), UnorderedElementsAre("ui/giftbox_icon", "ui/dracula_event_icon", "ui/dracula_booster_icon",
                                              "ui/doruziv_icon"))
        << "half an hour of extra tips is over";
    for (const char* picture : {"ui/dracula_event_icon", "ui/dracula_booster_icon"}) {
        // Looks the button up by its picture. Nodes of another type give null in the cast and are
        // skipped.
        pilot->tap(pilot->find([&](Node* node) {
            const auto* button = dynamic_cast<const AdvButton*>(node);
            return button && button->normalFrame() == picture;
        }));
        wait(0.5);
        EXPECT_TRUE(stall->isPaused()) << "nobody waits behind " << picture;
        pilot->key(engine::KeyCode::back);
        wait(1);
        EXPECT_FALSE(stall->isPaused());
    }
    // Of the four offers, the kitchen view keeps just the event's; returning to the shop view
    // brings the others back for the picture.
    stall->hud()->setView(CounterHud::View::kitchen);
    EXPECT_THAT(shown(), UnorderedElementsAre("ui/dracula_event_icon"));
    stall->hud()->setView(CounterHud::View::shop);
    wait(0.5);
    keep("offers-later");

    pilot->tap(stall->events->ranking());
    wait(1);
    EXPECT_EQ(engine::stage.sceneCount(), 2);
}

// States no expectations of its own: it walks through the day's views for the pictures, and
// TearDown() still fails it if a frame is missing. The profile is set up between launch() and
// open(), so that the stall is built with it.
TEST_F(Counter, LooksByDay) {
    launch();
    profile->setPlayerAge(30);
    profile->setCollectibleCharacterCounter(1);
    profile->setUpgradeUnlocked("ZaVid", true);
    profile->activateUpgradeItem("ZaVid");
    open();
    enter()->startDialog(false);
    wait(2);
    keep("day");
    tap("menu");
    wait(1);
    keep("menu");
    tap("menu");
    stall->hud()->clock()->show(0.1f, "8:15", true);
    stall->meters->showMood(2);
    stall->meters->showPatience(0.17f);
    stall->startOrder({}, false);
    wait(2);
    keep("kitchen");
}

TEST_F(Counter, LooksInTheCastle) {
    open(true);
    stall->hud()->clock()->show(0.4f, "3:30");
    wait(1);
    keep("castle");
}

}  // namespace
