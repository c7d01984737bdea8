// Lessons in the kitchen, followed exactly, taken in another order, and left in the middle.
#include "Engine/Engine.h"
#include "Kitchen/FirstPizzaLesson.h"
#include "Kitchen/WarmerInventoryView.h"
#include "OpenKitchen.h"
#include "Popups/VialUseLayer.h"
#include "Widgets/PointingHand.h"

using namespace engine;

namespace {

using Lesson = FirstPizzaLesson;

// Plays the lessons through the pilot's touches and reads the results from the counter's banner,
// the lesson's step and what the view shows. Each test first opens the kitchen and gives an order
// or a tutorial flag, then acts as a player would, waiting where a banner or the view needs its
// time.
class LessonsTest : public OpenKitchen {
protected:
    // Waits until the banner can have been read, then taps it away.
    void readBanner() {
        // A banner ignores a tap that comes too soon, so the wait must be longer than that time.
        wait(1.6);
        pilot->touch(stage.visibleSize() * 0.5f);
        pilot->step(2);
    }
    // Covers the pizza well enough for the lesson to count the topping as done. It works on a
    // pizza that lies on the table, so the dough must have landed before.
    void spread(Topping topping) {
        take(topping);
        const Pizza* pizza = pizzaIn(State::onTable);
        // In a helper this leaves only the helper; the test that called it goes on.
        ASSERT_TRUE(pizza);
        look(pizza->position());
        const float radius = pizza->getRadius() * pizza->scale();
        // `angle` is in radians, `share` in parts of the pizza's radius. The place is worked out
        // anew for each move, so it stays right if the view shifts.
        const auto at = [&](float angle, float share) {
            return kitchen->toWorld(pizza->position() + Vec2(std::cos(angle), std::sin(angle)) * (share * radius));
        };
        pilot->press(at(0, 0));
        // A spiral of five turns in about 125 moves. Each turn lies 0.17 radii outside the one
        // before, so it ends at 5 * 0.17 = 0.85, where the finger is lifted, still on the dough.
        for (float turn = 0; turn < 5; turn += 0.04f) {
            pilot->move(at(2 * pi * turn, 0.17f * turn));
            pilot->step();
        }
        pilot->release(at(0, 0.85f));
        pilot->step(3);
    }
    Lesson::Step step() const { return kitchen->firstPizzaLesson().step(); }
    // The tutorial flag starts the lesson; helpers and automatic cutting are off, so that the
    // steps are left to the player.
    void beginFirstDay(Pilot::Settings settings = {}) {
        open(settings, 1);
        order("[sa, ch]", {.tutorial = true, .helpers = false, .autoCut = false});
    }
};

}  // namespace

// Lesson::next() is asked directly, with no kitchen open. It sees only the step it comes from and
// the facts, so each row stands for itself and their order doesn't matter.
TEST(FirstPizzaLesson, TheNextStepFollowsFromWhatLiesInTheKitchen) {
    struct Case {
        const char* what;
        Lesson::Step from;
        // Facts that a row doesn't name keep their defaults, so a row lists only what matters to
        // it.
        Lesson::Facts facts;
        Lesson::Step to;
    };
    const Topping none = Topping::NONE, sauce = Topping::SAUCE, cheese = Topping::CHEESE;
    // Several rows differ in one fact only. In `cut`, one cut keeps the step, even if another
    // pizza waits at the oven's exit; three lead to the box; none at all, with sauce and cheese
    // done, means that this is another pizza, which still has to go into the oven.
    const Case cases[] = {
        {"it begins", Lesson::begun, {}, Lesson::introduceDough},
        {"dough comes first", Lesson::introduceDough, {}, Lesson::takeDough},
        {"thrown away: from the start", Lesson::intoOven, {}, Lesson::takeDough},
        {"dough lies there", Lesson::takeDough, {.anyPizza = true}, Lesson::explainToppings},
        {"explained", Lesson::explainToppings, {.anyPizza = true}, Lesson::takeSauce},
        {"sauce in the hand", Lesson::takeSauce, {.anyPizza = true, .selected = sauce}, Lesson::spreadSauce},
        {"cheese instead of sauce", Lesson::spreadSauce, {.anyPizza = true, .selected = cheese}, Lesson::takeSauce},
        {"cheese was first, sauce is missing",
         Lesson::takeSauce,
         {.anyPizza = true, .cheeseDone = true, .selected = cheese},
         Lesson::takeSauce},
        {"sauce done",
         Lesson::cheeseIsNext,
         {.anyPizza = true, .sauceDone = true, .selected = sauce},
         Lesson::takeCheese},
        {"both done",
         Lesson::spreadSauce,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .selected = sauce},
         Lesson::intoOven},
        {"baked",
         Lesson::entersOven,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .selected = none, .waitsAtExit = true},
         Lesson::ontoCuttingTable},
        {"cut once", Lesson::cut, {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .cuts = 1}, Lesson::cut},
        {"cut", Lesson::cut, {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .cuts = 3}, Lesson::intoBox},
        {"boxed uncut",
         Lesson::cut,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .boxed = true},
         Lesson::off},
        {"another one is baked: this one is cut first",
         Lesson::cut,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .waitsAtExit = true, .cuts = 1},
         Lesson::cut},
        {"another one still bakes",
         Lesson::ontoCuttingTable,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true, .bakes = true},
         Lesson::entersOven},
        {"it was thrown away half cut, another one lies on the table",
         Lesson::cut,
         {.anyPizza = true, .sauceDone = true, .cheeseDone = true},
         Lesson::intoOven},
        {"off is off", Lesson::off, {.anyPizza = true}, Lesson::off},
    };
    for (const Case& each : cases) EXPECT_EQ(Lesson::next(each.from, each.facts), each.to) << each.what;
}

// The whole lesson from the first banner to the handover, with detours on the way: tapping too
// early, pulling too early, spreading on, and looking elsewhere while the view wants to lead him.
TEST_F(LessonsTest, ThePlayerMakesHisFirstPizza) {
    beginFirstDay(smallTablet());
    pilot->runUntil([this] { return !counter.banner.empty(); });
    EXPECT_EQ(counter.banner, "First, let's spread the dough.");
    EXPECT_FALSE(counter.uiShown);
    // The first tap comes as soon as the banner is there and must change nothing; the same tap two
    // steps later closes it.
    pilot->touch(stage.visibleSize() * 0.5f);
    pilot->step(2);
    EXPECT_NE(counter.banner, "") << "nobody reads that fast";
    pilot->touch(stage.visibleSize() * 0.5f);
    pilot->step(2);
    EXPECT_EQ(counter.banner, "") << "but he wants to go on";
    EXPECT_TRUE(counter.uiShown);

    takeDough();
    // Three banners follow the landing of the dough, and the sauce is asked for only after the
    // last.
    for (int i = 0; i < 3; ++i) readBanner();
    EXPECT_EQ(step(), Lesson::takeSauce);
    spread(Topping::SAUCE);
    EXPECT_EQ(counter.banner, "Let's do the same for cheese.");
    readBanner();
    EXPECT_EQ(step(), Lesson::takeCheese);
    // Held by reference, as it is followed through the oven and into its box.
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    // Covers the pizza with cheese and takes part of it back. Some cheese lies there, but not
    // enough for the lesson, so pulling towards the oven must spread and not carry.
    pizza->autoSauceOrCheese(false, Pizza::wholePizza, false);
    pizza->takeStrokesBack(Topping::CHEESE, 16, 0);
    take(Topping::CHEESE);
    drag(pizza->position(), kitchen->oven().entryArea().centre());
    EXPECT_EQ(pizza->getState(), State::onTable) << "the lesson wants more cheese";
    spread(Topping::CHEESE);
    EXPECT_EQ(step(), Lesson::intoOven);

    // The step is already `intoOven`, yet a short stroke across the pizza must still add cheese
    // and leave the cheese in the hand.
    const int cheese = pizza->getPieceCount(Topping::CHEESE);
    drag(pizza->position() - Vec2(80, 0), pizza->position() + Vec2(80, 0));
    EXPECT_GT(pizza->getPieceCount(Topping::CHEESE), cheese) << "he is still filling gaps";
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::CHEESE);
    // The view waits before it moves on to the oven, and a touch on the pizza starts that wait
    // again. After the stroke nothing may have moved for 1.4 seconds; 1.3 seconds later, 2.7 in
    // all, it has arrived.
    wait(1.2);
    EXPECT_FALSE(sees(kitchen->oven().entryArea())) << "the view sets out, but hasn't arrived";
    // Worked out only now, since the view has already moved a little and an earlier world position
    // would miss the pizza.
    const Vec2 middle = kitchen->toWorld(pizza->position());
    pilot->drag(middle, middle + Vec2(50, 0));
    // Compared exactly below: the stroke must have stopped the view altogether.
    const float view = kitchen->position().x;
    wait(1.4);
    EXPECT_EQ(kitchen->position().x, view) << "he goes on";
    wait(1.3);
    EXPECT_TRUE(sees(kitchen->oven().entryArea())) << "where the hand leads";
    // Dragging the floor moves the view away from the oven. From then on the lesson must leave the
    // view to the player until he taps without dragging.
    const Vec2 floor(100, 0.985f * stage.visibleSize().height), right(600, 0);
    pilot->drag(floor, floor + right);
    wait(3);
    EXPECT_FALSE(sees(kitchen->oven().entryArea())) << "he wants to see something else";
    // A drag that begins on the cheese pot counts as looking around, too, and mustn't bring the
    // view back.
    const Vec2 pot = kitchen->toWorld(kitchen->shelf().containerArea(Topping::CHEESE).centre());
    pilot->drag(pot, pot + right);
    wait(3);
    EXPECT_FALSE(sees(kitchen->oven().entryArea())) << "he still does";
    pilot->touch(floor);
    wait(3);
    EXPECT_TRUE(sees(kitchen->oven().entryArea())) << "he taps in vain: he wants to go on";
    drag(pizza->position(), kitchen->oven().entryArea().centre());
    EXPECT_EQ(step(), Lesson::entersOven);
    wait(4);
    EXPECT_TRUE(sees(kitchen->oven().exitArea())) << "he is led there at once";
    pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
    EXPECT_EQ(step(), Lesson::ontoCuttingTable);
    drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
    EXPECT_EQ(step(), Lesson::cut);
    // It goes into the box without a single cut, which ends the lesson instead of holding him at
    // `cut`.
    drag(pizza->position(), kitchen->boxes().place());
    EXPECT_EQ(step(), Lesson::off) << "who doesn't cut has finished, too";
    wait(4);
    EXPECT_EQ(counter.handOvers.size(), 1u);
    EXPECT_TRUE(counter.uiShown);
}

// The player grabs a second dough while the first one is still flying. When the landing brings up
// the next banner, the dough under his finger must be let go, or the lesson would wait with his
// hand full.
TEST_F(LessonsTest, TheNextBannerLeavesNothingInAHastyHand) {
    beginFirstDay();
    pilot->runUntil([this] { return !counter.banner.empty(); });
    const std::string first = counter.banner;
    tapAt(kitchen->table().doughHome(0));  // before anybody can have read the banner
    const Vec2 second = kitchen->toWorld(kitchen->table().doughHome(1));
    pilot->press(second);
    // The finger stays down on the second dough while the banner changes; it is lifted only
    // afterwards.
    pilot->runUntil([&] { return counter.banner != first; });
    EXPECT_NE(counter.banner, "") << "the dough has landed";
    pilot->release(second);
    for (int i = 0; i < 3; ++i) readBanner();
    EXPECT_EQ(step(), Lesson::takeSauce);
    EXPECT_FALSE(kitchen->state().held) << "no hand would ever point at the sauce";
}

// The drawer closes while a finger still holds dough, and no release follows. Closing alone must
// empty the hand and put the ball back exactly where it belongs.
TEST_F(LessonsTest, ACustomerWhoLeavesMeanwhileTakesTheDoughOutOfTheHand) {
    beginFirstDay();
    pilot->runUntil([this] { return !counter.banner.empty(); });
    const Vec2 home = kitchen->table().doughHome(0);
    pilot->press(kitchen->toWorld(home));
    // Far enough for the dough to be really lifted; the assertion below makes sure of it.
    pilot->move(kitchen->toWorld(home) + Vec2(200, 0));
    pilot->step();
    ASSERT_TRUE(kitchen->state().held);
    // The lesson is switched off and the order taken away before the drawer closes, as nobody is
    // left to bake for.
    kitchen->setTutorial(false);
    kitchen->clearOrder();
    drawer->close({});
    wait(2);
    EXPECT_FALSE(kitchen->state().held);
    EXPECT_EQ(kitchen->table().doughBall(0)->position(), home);
}

// At several points the player ends up where the next step isn't. Each time the view or the
// pointing hand has to bring him back, also when the kitchen was closed and opened in between.
TEST_F(LessonsTest, TheHandFindsWhoeverHasGoneAstray) {
    beginFirstDay(smallTablet());
    wait(1);
    readBanner();
    takeDough();
    for (int i = 0; i < 3; ++i) readBanner();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position(), cuttingTable = kitchen->cuttingTable().cuttingArea().centre();
    // A hand that has only begun to appear doesn't count: its opacity must pass 200 before the
    // waiting limit is reached.
    const auto seesHand = [&] {
        return pilot->runUntil(
            [&] {
                const auto* hand = pilot->find<PointingHand>();
                return hand && hand->opacity() > 200;
            },
            150);
    };
    // Lifts the raw pizza, turns the view to the cutting table with the finger still down, and
    // drops it there. The pizza must return home, and the hand must show in spite of the changed
    // view. Positions are converted again after look(), because the same place then has other
    // world coordinates.
    const auto carryAway = [&] {
        look(home);
        pilot->press(kitchen->toWorld(home));
        pilot->move(kitchen->toWorld(home) + Vec2(50, 0));
        look(cuttingTable);
        pilot->move(kitchen->toWorld(cuttingTable));
        pilot->release(kitchen->toWorld(cuttingTable));
        wait(1);
        EXPECT_EQ(pizza->position(), home) << "it is raw";
        EXPECT_TRUE(seesHand());
    };
    carryAway();
    EXPECT_TRUE(sees(kitchen->shelf().containerArea(Topping::SAUCE)));
    spread(Topping::SAUCE);
    readBanner();
    spread(Topping::CHEESE);
    ASSERT_EQ(step(), Lesson::intoOven);
    // Empties the hand. With cheese still in it, a press on the pizza's middle would spread
    // instead of lifting the pizza.
    kitchen->onTap({0, 0});
    carryAway();

    // Waits for the drawer on both ways, so that the view has settled on the place of the current
    // step before anything is checked.
    const auto reopen = [&] {
        drawer->close({});
        wait(2);
        drawer->open({});
        wait(3);
    };
    drag(home, kitchen->oven().entryArea().centre());
    reopen();
    EXPECT_TRUE(sees(kitchen->oven().exitArea()));
    // Baking takes far longer than the other waits, hence the higher limit.
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
    EXPECT_TRUE(seesHand());
    drag(pizza->position(), cuttingTable);
    reopen();
    EXPECT_TRUE(sees(kitchen->cuttingTable().box()));
    EXPECT_TRUE(seesHand());
}

// One single drag from the pot to the pizza both selects the sauce and leaves some on the dough.
// It isn't enough to finish the sauce, so the step moves on to `spreadSauce` and stays there.
TEST_F(LessonsTest, SauceMayBeDraggedFromItsPotLikeDough) {
    beginFirstDay();
    wait(1);
    readBanner();
    takeDough();
    for (int i = 0; i < 3; ++i) readBanner();
    const Pizza* pizza = pizzaIn(State::onTable);
    const Vec2 pot = kitchen->shelf().containerArea(Topping::SAUCE).centre();
    drag(pot, pizza->position());
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 3);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::SAUCE);
    EXPECT_EQ(step(), Lesson::spreadSauce);
}

// Cheese alone must not move the lesson past the sauce. Once the sauce is on as well, the steps
// for cheese are skipped, and the banner that announces cheese stays away.
TEST_F(LessonsTest, CheeseBeforeSauceIsNoDeadEnd) {
    beginFirstDay();
    wait(1);
    readBanner();
    takeDough();
    for (int i = 0; i < 3; ++i) readBanner();
    spread(Topping::CHEESE);
    EXPECT_EQ(step(), Lesson::takeSauce);
    EXPECT_EQ(counter.banner, "");
    spread(Topping::SAUCE);
    EXPECT_EQ(step(), Lesson::intoOven) << "the cheese is on it already";
    EXPECT_EQ(counter.banner, "");
}

TEST_F(LessonsTest, WhoPullsAtHisPizzaInVainIsShownItsBoardAndTheOven) {
    open(smallTablet(), 2);
    order("[sa, ch]");
    takeDough();
    const Pizza* pizza = pizzaIn(State::onTable);
    take(Topping::SAUCE);
    const float radius = pizza->getRadius() * pizza->scale();
    // Ends at 0.8 radii, still on the dough, so it is an ordinary stroke. The next drag goes to 3
    // radii, well past the edge, and is taken for an attempt to pull the pizza.
    drag(pizza->position(), pizza->position() + Vec2(0.8f * radius, 0));
    EXPECT_FALSE(pilot->find<PointingHand>()) << "he spreads sauce";
    drag(pizza->position(), pizza->position() + Vec2(3 * radius, 0));
    EXPECT_EQ(pizza->getState(), State::onTable);
    auto* hand = pilot->find<PointingHand>();
    ASSERT_TRUE(hand);
    // A drag from the point where the hand presses carries the pizza.
    Vec2 place = hand->position();
    // The hand moves up and down while it points. The lowest place seen in twenty steps is taken
    // as the point where it presses.
    for (int i = 0; i < 20; ++i) {
        pilot->step();
        if (hand->position().y < place.y) place = hand->position();
    }
    wait(0.5);
    EXPECT_TRUE(sees(kitchen->oven().entryArea()));
    // Sauce is still in the hand, yet the pizza is carried, because the drag begins where the hand
    // pressed and not on the dough's middle.
    drag(place, kitchen->oven().entryArea().centre());
    EXPECT_EQ(pizza->getState(), State::enteringOven);
}

// Not every stroke that leaves a pizza is a vain pull. Strokes to another pizza and long strokes
// that end short of the oven mustn't count; two pulls to the oven must.
TEST_F(LessonsTest, LaterInTheGameHeIsShownItWhenHePullsTwiceADay) {
    launch();
    own("BigCounter");
    open();
    takeDough();
    const Vec2 place = pizzaIn(State::onTable)->position();
    takeDough();
    take(Topping::SAUCE);
    // Three strokes, more than the two pulls that bring the hand, so counting them by mistake
    // would show.
    for (int strokes = 0; strokes < 3; ++strokes) {
        drag(place, kitchen->state().pizzas.back()->position());
        EXPECT_FALSE(pilot->find<PointingHand>()) << "he goes on with the other pizza";
    }
    kitchen->removePizzasFromPrepareTable();
    takeDough();
    take(Topping::SAUCE);
    // The first round expects no hand, the second one does. If the stroke of 400 counted as a
    // pull, the first round would already have two and fail.
    for (const bool shown : {false, true}) {
        drag(place, place + Vec2(400, 0));
        EXPECT_FALSE(pilot->find<PointingHand>()) << "a long stroke";
        drag(place, kitchen->oven().entryArea().centre());
        EXPECT_EQ(pilot->find<PointingHand>() != nullptr, shown);
    }
}

// A pizza baked without sauce and cheese ends the lesson for this customer, but the lesson is
// still owed. The next order with the tutorial starts it again, and a properly covered pizza
// settles it.
TEST_F(LessonsTest, WhoBakesBareDoughHasStillToLearn) {
    beginFirstDay();
    wait(1);
    readBanner();
    // Goes from the dough to the box, uncut both times. Only the toppings differ, so they alone
    // decide whether the lesson is still owed.
    const auto bake = [&](bool topped) {
        takeDough();
        for (int i = 0; i < 3; ++i) readBanner();
        if (topped) {
            spread(Topping::SAUCE);
            readBanner();
            spread(Topping::CHEESE);
            // The cheese must leave the hand, or the drag from the pizza's middle to the oven
            // would spread it.
            kitchen->onTap({0, 0});
        }
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
        drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
        drag(pizza->position(), kitchen->boxes().place());
        EXPECT_EQ(step(), Lesson::off);
        wait(4);
    };
    bake(false);
    EXPECT_TRUE(kitchen->firstPizzaLesson().isOwed());
    order("[sa, ch]", {.tutorial = true, .helpers = false, .autoCut = false});
    wait(1);
    readBanner();
    bake(true);
    EXPECT_FALSE(kitchen->firstPizzaLesson().isOwed());
}

// The dough has been thrown when the drawer closes, so its landing would start the explanation
// with nobody watching. No banner may appear, the rest of the interface must be visible again, and
// the lesson must wait for the next dough.
TEST_F(LessonsTest, NothingIsExplainedBehindAClosedDrawer) {
    open({}, 1);
    kitchen->setPepperoniTutorialActive(true);
    tapAt(kitchen->table().doughHome(0));
    drawer->close({});  // before the pepperoni's lock has opened
    wait(3);
    EXPECT_TRUE(counter.uiShown);
    EXPECT_EQ(counter.banner, "");
    drawer->open({});
    wait(2);
    kitchen->removePizzasFromPrepareTable();
    takeDough();
    EXPECT_NE(counter.banner, "") << "the next dough will do";
}

// The same tap on the locked pepperoni has two answers. Without their lesson there is only a
// sound; with it the hand appears as well, and the next dough brings the explanation.
TEST_F(LessonsTest, WhoTapsThePepperonisLockIsShownTheDough) {
    open({}, 1);
    take(Topping::PEPPERONI);
    wait(1);
    EXPECT_FALSE(pilot->find<PointingHand>()) << "their turn hasn't come";
    EXPECT_EQ(sound.played().back().path, "Audio/Button Back.ogg") << "but the lock answers";
    kitchen->setPepperoniTutorialActive(true);
    take(Topping::PEPPERONI);
    wait(1);
    EXPECT_TRUE(pilot->find<PointingHand>());
    takeDough();
    wait(1);
    EXPECT_NE(counter.banner, "");
}

// Closing in the middle of an explanation takes the banner away and brings the interface back.
// Opening again must tell it from where it was broken off, with all three banners before the
// sauce.
TEST_F(LessonsTest, WhoClosesTheKitchenIsToldAgain) {
    beginFirstDay();
    wait(1);
    readBanner();
    takeDough();
    EXPECT_FALSE(counter.uiShown);
    bool closed = false;
    drawer->close([&] { closed = true; });
    wait(2);
    EXPECT_TRUE(closed);
    EXPECT_TRUE(counter.uiShown);
    EXPECT_EQ(counter.banner, "");
    drawer->open({});
    wait(2);
    EXPECT_NE(counter.banner, "");
    for (int i = 0; i < 3; ++i) readBanner();
    EXPECT_EQ(step(), Lesson::takeSauce);
}

// Unlocking the topping in the game isn't enough on day one: the shelf gives out no pepperoni
// until their lesson has run and its banner has been read.
TEST_F(LessonsTest, PepperoniAreUnlockedByTheirLesson) {
    launch();
    game->unlockTopping(Topping::PEPPERONI);
    open({}, 1);
    take(Topping::PEPPERONI);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::NONE);
    kitchen->setPepperoniTutorialActive(true);
    takeDough();
    wait(2);
    EXPECT_NE(counter.banner, "");
    readBanner();
    EXPECT_EQ(counter.banner, "");
    take(Topping::PEPPERONI);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI);
}

TEST_F(LessonsTest, WhatIsSpokenOfNeedNotBeTappedAgain) {
    beginFirstDay();
    wait(2);
    EXPECT_NE(counter.banner, "");
    takeDough();
    EXPECT_TRUE(pizzaIn(State::onTable));
    while (counter.banner != "") take(Topping::SAUCE);
    // The loop stops with the tap that closed the last banner. As no further tap follows, that
    // same tap must have picked up the sauce, too.
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::SAUCE);
}

// The banner lies over the kitchen without blocking it: sauce and pepperoni land on the pizza
// while it is up. Working doesn't close it at once; after four more seconds it is gone by itself.
TEST_F(LessonsTest, WhoWorksOnWhileItIsExplainedLosesNothing) {
    open();
    order("[sa, ch|sa, ch, pe]");
    kitchen->setHalfAndHalfTutorialPending(true);
    takeDough();
    ASSERT_NE(counter.banner, "");
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    take(Topping::SAUCE);
    drag(pizza->position() - Vec2(80, 40), pizza->position() + Vec2(80, 40));
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 3);
    take(Topping::PEPPERONI);
    tapAt(pizza->position());
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1);
    EXPECT_NE(counter.banner, "") << "nobody has read it yet";
    wait(4);
    EXPECT_EQ(counter.banner, "") << "he has seen it";
}

// The helper places pepperoni while the banner about halves is up. His portions must reach the
// counter all the same, nine of them.
TEST_F(LessonsTest, AHelperIsPaidWhileSomethingIsExplained) {
    launch();
    own("PepeponiBuddy");
    open();
    order("[sa, ch|sa, ch, pe]");
    kitchen->setHalfAndHalfTutorialPending(true);
    takeDough();
    ASSERT_NE(counter.banner, "");
    take(Topping::PEPPERONI);
    const Vec2 pizza = pizzaIn(State::onTable)->position();
    drag(pizza + Vec2(40, 0), pizza + Vec2(80, 0));
    EXPECT_EQ(counter.portions[Topping::PEPPERONI], 9);
}

// The explanation comes only with an order that has two toppings besides sauce and cheese on the
// same pizza. One such topping, or two on separate halves, must not bring it up, and the portions
// shown in it aren't charged.
TEST_F(LessonsTest, TheFirstTwoToppingsAreExplainedAndCostNothing) {
    launch();
    for (const char* pizza : {"[sa, ch, pe, sg]", "[sa, ch, mu, pe]"}) {
        // The first pizza has marked the explanation as seen; without this reset the second one
        // would get none.
        profile->setHasSeenComboTutorial(false);
        for (const char* other : {"[sa, ch, pe]", "[sa, ch, pe|sa, ch, sg]", pizza}) {
            open();
            order(other);
            drawer->close({});
            wait(2);
            drawer->open({});
            wait(12);
            // The last of the three orders is the pizza itself, so the text must be found there
            // and must be missing for the two before it.
            EXPECT_EQ(counter.banner.find("18 of each") != std::string::npos, other == pizza) << other;
        }
        EXPECT_TRUE(counter.portions.empty());
        EXPECT_TRUE(profile->getHasSeenComboTutorial());
        readBanner();
        EXPECT_EQ(counter.banner, "");
    }
}

// A pizza baked in advance waits at the oven when the order arrives, and the order is given behind
// the closed drawer. The view must stay where the explanation is instead of going to the pizza.
TEST_F(LessonsTest, WhoBakesAheadSeesAllOfTheLesson) {
    open(smallTablet());
    ASSERT_TRUE(baked());
    drawer->close({});
    wait(2);
    order("[sa, ch, pe, sg]");
    drawer->open({});
    const float view = kitchen->position().x;
    wait(4);
    EXPECT_NE(counter.banner, "");
    EXPECT_EQ(kitchen->position().x, view) << "the pizza at the oven can wait";
}

// The delivery tour in its order: a banner in the kitchen, the pizza's way into the warmer, the
// warmer's window, back to the customer, and serving at delivery time. The kitchen and the tour
// each keep a state, and the test closes the kitchen in between to see that they still agree.
TEST_F(LessonsTest, TheFirstDeliveryIsLedThroughTheWarmer) {
    launch();
    game->unlockUpgrade("PizzaWarmer");
    profile->activateUpgradeItem("PizzaWarmer");
    open();
    TutorialSystem* tour = TutorialSystem::getInstance();
    tour->startDorereTutorial();
    while (tour->getState() != TutorialSystem::kitchenForDelivery) tour->nextState();
    kitchen->gotoCutterPosition();
    kitchen->addDorereIntroPizza();
    pilot->step(3);
    EXPECT_NE(counter.banner, "");
    // The player leaves and comes back.
    drawer->close({});
    wait(2);
    drawer->open({});
    wait(2);
    EXPECT_NE(counter.banner, "");
    readBanner();
    // Long enough for the pizza to reach the warmer after the banner is read; only then does the
    // tour ask the player to open it.
    wait(6);
    EXPECT_EQ(tour->getState(), TutorialSystem::openWarmer);
    EXPECT_FALSE(counter.uiShown);
    pilot->touch(stage.visibleSize() * 0.5f);
    pilot->step(12);
    // Opened by a tap on the middle of the screen. The interface comes back with it, after being
    // hidden while the tour waited for that tap.
    WarmerInventoryView* view = pilot->find<WarmerInventoryView>();
    ASSERT_TRUE(view);
    EXPECT_TRUE(pilot->findText("/5", view));
    EXPECT_TRUE(counter.uiShown);
    pilot->key(KeyCode::back);
    wait(1);
    EXPECT_EQ(tour->getState(), TutorialSystem::backToCustomer);
    drawer->close({});
    wait(2);
    drawer->open({});
    wait(2);
    EXPECT_EQ(counter.banner, "") << "all is explained";

    tour->nextState();
    kitchen->onDorereDeliveryTime();
    pilot->step(12);
    view = pilot->find<WarmerInventoryView>();
    ASSERT_TRUE(view);
    EXPECT_TRUE(pilot->findText("Pepperoni", view));
    // The first button found in the window is the stored pizza; it must be chosen before it can be
    // served.
    pilot->tap(pilot->findAll<Button>(view->getWindow())[0]);
    tap("Serve");
    wait(1);
    EXPECT_EQ(tour->getState(), TutorialSystem::none);
    EXPECT_TRUE(profile->getDoRereHasSeenTutorial());
    ASSERT_EQ(counter.handOvers.size(), 1u);
    EXPECT_EQ(counter.handOvers[0].size(), 1u);
    EXPECT_GT(counter.handOvers[0][0].score(), 80);
}

// The kitchen closes and opens again at once, at different moments of the pizza's way to the
// warmer. However the times fall, the tour must go on, and exactly one pizza must lie in the
// warmer, neither lost nor stored twice.
TEST_F(LessonsTest, TheFirstDeliveryGoesOnWhenTheKitchenHasClosedOnTheWayToTheWarmer) {
    launch();
    own("PizzaWarmer");
    constexpr struct {
        double closed, read;  // seconds until the kitchen closes, and until the player has read the banner afterwards
        const char* pizza;    // where it is when he has read the banner
    } cases[] = {
        {3, 0.5, "in the warmer"}, {0, 0.5, "still on its way"}, {0, 3, "in the warmer since it is explained"}};
    for (const auto& each : cases) {
        open();
        TutorialSystem* tour = TutorialSystem::getInstance();
        tour->startDorereTutorial();
        while (tour->getState() != TutorialSystem::kitchenForDelivery) tour->nextState();
        kitchen->addDorereIntroPizza();
        readBanner();
        wait(each.closed);
        drawer->close({});
        drawer->open({});
        ASSERT_TRUE(pilot->runUntil([this] { return !counter.banner.empty(); }, 100)) << each.pizza;
        wait(each.read);
        pilot->touch(stage.visibleSize() * 0.5f);
        wait(6);
        EXPECT_EQ(tour->getState(), TutorialSystem::openWarmer) << each.pizza;
        EXPECT_EQ(kitchen->warmer().warmer()->getStoredPizzas().size(), 1u) << each.pizza;
        drawer->close({});
        wait(1);
    }
}

// The tour holds the view at the oven until the oil button itself is tapped. Then the tutorial is
// over, a second scene opens, and leaving it lets the view go back to the dough.
TEST_F(LessonsTest, TheOilIsShownOnce) {
    launch();
    game->unlockUpgrade("OvenBooster");
    profile->activateUpgradeItem("OvenBooster");
    open();
    order("[sa, ch]");
    TutorialSystem::getInstance()->startBoosterTutorial();
    const float atTheOven = kitchen->position().x;
    kitchen->onKitchenOpen();  // as when the drawer has just opened
    wait(3);
    // A tap in the corner, far from the button, must neither close the banner nor move the view.
    pilot->touch({5, 5});
    pilot->step(2);
    EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::ovenBooster);
    EXPECT_EQ(counter.banner, "Oil your oven to get a temporary speed boost!");
    ASSERT_EQ(kitchen->position().x, atTheOven) << "he can't reach the button";
    pilot->tap(kitchen->oven().boosterButton());
    pilot->step(3);
    EXPECT_EQ(counter.banner, "");
    EXPECT_EQ(TutorialSystem::getInstance()->getState(), TutorialSystem::none);
    EXPECT_EQ(stage.sceneCount(), 2);
    pilot->key(KeyCode::back);
    wait(2);
    EXPECT_EQ(stage.sceneCount(), 1);
    // The kitchen moves to the right when the view goes left, so a larger x means that the view
    // has gone towards the dough.
    EXPECT_GT(kitchen->position().x, atTheOven) << "the dough is further left";
}

// A pizza that comes out of the oven would normally draw the view to the exit. While the oil is
// being explained it must not, or the button could leave the small screen.
TEST_F(LessonsTest, NoPizzaThatIsReadyLeadsAwayFromTheOil) {
    launch(smallTablet());
    own("OvenBooster");
    open(smallTablet());
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    drag(pizza->position(), kitchen->oven().entryArea().centre());
    TutorialSystem::getInstance()->startBoosterTutorial();
    // Noted after the tutorial has begun, as this is the position it must keep until the pizza has
    // come out and two seconds more.
    const float atTheOven = kitchen->position().x;
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }));
    wait(2);
    EXPECT_EQ(kitchen->position().x, atTheOven);
}

// The offer is there as soon as the kitchen opens. After it is accepted, closing and opening the
// drawer mustn't bring it back, even after eight seconds.
TEST_F(LessonsTest, TheVialIsOfferedOnceADay) {
    launch();
    game->ch3FinaleContender = true;
    open();
    ASSERT_TRUE(pilot->find<VialUseLayer>());
    wait(2);
    tap("Yes");
    pilot->step(2);
    EXPECT_FALSE(pilot->find<VialUseLayer>());
    EXPECT_TRUE(profile->getChapter3VialUse());
    drawer->close({});
    wait(2);
    drawer->open({});
    wait(8);
    EXPECT_FALSE(pilot->find<VialUseLayer>());
    game->ch3FinaleContender = false;
}

// A helper covers one half. A player who doesn't know that waits for the rest.
TEST_F(LessonsTest, TheOtherHalfIsShownToWhoeverWaitsForIt) {
    launch({.mode = Stage::Mode::offscreen});
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe]");
    takeDough();
    take(Topping::PEPPERONI);
    const Pizza* pizza = pizzaIn(State::onTable);
    // Four tenths of the radius to one side: clearly within one half and still on the dough.
    const Vec2 aside(0.4f * pizza->getRadius() * pizza->scale(), 0);
    tapAt(pizza->position() - aside);
    EXPECT_FALSE(pilot->find<PointingHand>());
    // The hand mustn't come at once after the tap on the left half, as he may be about to go on.
    // After 3.2 seconds without another tap it points to the right half.
    wait(3.2);
    const auto* hand = pilot->find<PointingHand>();
    ASSERT_TRUE(hand);
    EXPECT_GT(hand->position().x, pizza->position().x);
    // He covers the right half himself, so the longer wait that follows must bring no hand.
    tapAt(pizza->position() + aside);
    wait(4);
    EXPECT_FALSE(pilot->find<PointingHand>()) << "he knows";
}
