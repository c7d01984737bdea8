// How the kitchen's drawer and view move, and how its counter is laid out.
#include <SDL.h>

#include "Content/DeliveryManager.h"
#include "Engine/Input/Input.h"
#include "Kitchen/CounterLayout.h"
#include "Kitchen/DrawerScroll.h"
#include "OpenKitchen.h"

using namespace engine;

// Checks the counter's layout and the scroll's arithmetic on plain values, then plays scenes in a
// kitchen that the OpenKitchen fixture sets up. There `pilot` sends touches, mouse moves and keys
// and steps frames, while `wait()` lets time pass. Many tests read `kitchen->position().x`, let
// something happen and compare: a smaller x means that the view has gone to the right. `pilot`
// takes points in the world, so places in the kitchen go through `toWorld()`, and such a point is
// good only for the view it was computed with. The fixture's own `drag()` and `tapAt()` take the
// kitchen's coordinates.
TEST(CounterLayout, GrowsWithItsToppings) {
    const Size table(1192, 740);
    const float column = 0.295f * 740;
    struct Case {
        int toppings;
        bool big;
        int columns, spots, containers;
    };
    // A column is 0.295 * 740 = 218.3 wide. Two toppings give 1192 - 2 * 218.3 = 755.4, seventeen
    // on the big counter 1192 + 6 * 218.3 = 2501.8. There can be more containers than toppings:
    // two toppings get three, four get five.
    for (const Case& each : {Case{2, false, -2, 1, 3}, Case{3, false, -2, 1, 3}, Case{4, false, 0, 2, 5},
                             Case{6, false, 1, 2, 6}, Case{8, false, 1, 2, 8}, Case{9, false, 2, 2, 9},
                             Case{5, true, 0, 2, 5}, Case{7, true, 2, 3, 7}, Case{17, true, 6, 3, 17}}) {
        const CounterLayout layout = layOutCounter(each.toppings, each.big, table, 290);
        EXPECT_FLOAT_EQ(layout.width, table.width + float(each.columns) * column) << each.toppings;
        EXPECT_EQ(layout.spots, each.spots) << each.toppings;
        ASSERT_EQ(layout.containers.size(), std::size_t(each.containers)) << each.toppings;
        // A container that began beyond the counter's right end would hang in the air.
        for (const Vec2 corner : layout.containers) EXPECT_LT(corner.x, layout.width) << each.toppings;
    }
}

TEST(DrawerScroll, FliesOnAndSpringsBack) {
    const DrawerScroll::Widths widths{1000, 3000, 1000};
    constexpr float frame = 1.0f / 30;
    DrawerScroll scroll;
    // The finger goes from 400 to 380, so the view follows by -20, from -500 to -520. In a frame
    // of 1/30 s that is a speed of -600, of which `release()` keeps half after a single move.
    float x = scroll.drag(-500, widths, 400, 380, frame);
    EXPECT_FLOAT_EQ(x, -520);
    scroll.release(widths);
    EXPECT_FLOAT_EQ(scroll.speed(), -300) << "half of the one way that was seen";

    // The view may rest between 0 and 1000 - 3000 = -2000. Both starts lie outside, one 300 beyond
    // the left end, the other 400 beyond the right one.
    for (const auto& [pulled, home] : {std::pair{300.0f, 0.0f}, std::pair{-2400.0f, -2000.0f}}) {
        // Without this the first round would begin with the -300 left from the release above, and
        // the second with what the first left over.
        scroll.stop();
        x = pulled;
        for (int i = 0; i < 200; ++i) {
            x = scroll.move(x, widths, frame, 240);
            // Checked in each frame, not just at the end: the view may swing past its home, but
            // not farther out than where it was let go.
            EXPECT_LE(std::abs(x - home), std::abs(pulled - home)) << "farther than it was pulled";
        }
        EXPECT_NEAR(x, home, 3);
    }
}

class DrawerTest : public OpenKitchen {};

// Opening again must not swallow the callback of the close that it interrupts: both are told, once
// each, the close first. Whoever waits for the drawer to close would otherwise wait forever.
TEST_F(DrawerTest, OpensAgainWhileItCloses) {
    open();
    std::string told;
    drawer->close([&told] { told += "closed "; });
    pilot->step(6);
    drawer->open([&told] { told += "opened "; });
    wait(2);
    EXPECT_EQ(told, "closed opened ");
    EXPECT_TRUE(kitchen->state().open);
    EXPECT_FLOAT_EQ(drawer->position().x, 0);
}

TEST_F(DrawerTest, GivesWhatAFingerReachesForBeforeItIsThere) {
    launch();
    own("BigCounter");  // room for two pizzas, so a second tap could make one too many
    open();
    // Both points are taken once, with the drawer opened, and used again in the cases below while
    // it is still on its way. So a tap aims at where the dough is going to be, not at where it is
    // drawn at that moment.
    const Vec2 dough = kitchen->toWorld(kitchen->table().doughHome(0)), floor(900, 10);
    const auto tapDough = [&] { pilot->touch(dough); };
    // An order that is added after the drawer has been told to open, and before the tap.
    const auto learn = [&] { kitchen->addNewOrder(parseOrderText("[sa, ch, pe, mu]")); };
    struct Case {
        const char* what;
        std::function<void()> act;
        std::size_t pizzas;
    };
    // The cases differ in when the finger comes down, counted from the `open()` in the loop.
    // However often the dough is tapped on the way, one pizza comes of it. A tap just before the
    // opening spoils the one just after it, though that one alone would count, as in the first
    // case. Closing the drawer drops a tap that was still waiting.
    for (const Case& each :
         {Case{"he taps the dough before the kitchen comes", tapDough, 1},
          Case{"... while it comes", [&] { wait(0.7), tapDough(); }, 1},
          Case{"... once more, as nothing happens", [&] { tapDough(), wait(0.3), tapDough(); }, 1},
          Case{"... once more, just as it is there", [&] { tapDough(), wait(1.3), tapDough(); }, 1},
          Case{"his finger is still down", [&] { pilot->press(dough); }, 1},
          Case{"he swipes over the floor", [&] { pilot->drag(floor, floor - Vec2(500, 0)); }, 0},
          Case{"... until long after the kitchen has come",
               [&] { pilot->press(floor), wait(2), pilot->move(floor - Vec2(500, 0)); }, 0},
          Case{"the second half of the double click that has opened the kitchen",
               [&] { drawer->close({}), wait(2), tapDough(), drawer->open({}), tapDough(); }, 0},
          Case{"the kitchen closes again", [&] { tapDough(), drawer->close({}), wait(2), drawer->open({}); }, 0},
          Case{"a lesson begins", [&] { learn(), tapDough(); }, 0}}) {
        SCOPED_TRACE(each.what);
        drawer->close({});
        wait(2);
        drawer->open({});
        // Read while the drawer has only begun to open. The drawer does the sliding and the
        // kitchen keeps its x within it, so even a swipe must leave this number exactly as it is.
        const float view = kitchen->position().x;
        each.act();
        wait(2);
        EXPECT_EQ(kitchen->position().x, view);
        // Ends the touch of the cases that leave a finger down. For the pressed dough it is this
        // release that completes the tap, two seconds after the kitchen came.
        pilot->release(dough);
        wait(2);
        EXPECT_EQ(kitchen->state().pizzas.size(), each.pizzas);
        // Each case counts its pizzas from none.
        kitchen->removePizzasFromPrepareTable();
    }
    // The other side of the swipes above: once the early finger has been lifted, the same swipe
    // over the floor does move the view.
    drawer->close({});
    wait(2);
    drawer->open({});
    pilot->press(floor);
    wait(2);
    pilot->release(floor);
    const float view = kitchen->position().x;
    pilot->drag(floor, floor - Vec2(500, 0));
    EXPECT_NE(kitchen->position().x, view) << "now he may look around";
}

TEST_F(DrawerTest, LetsAQuickHandWorkInAdvance) {
    open();
    const PrepareTable& table = kitchen->table();
    // All three points are computed before the drawer closes, as the hand below works from memory
    // of where things will be.
    const Vec2 dough = kitchen->toWorld(table.doughHome(0));
    const Vec2 sauce = kitchen->toWorld(kitchen->shelf().containerArea(Topping::SAUCE).centre());
    const Vec2 spot = kitchen->toWorld(table.getPizzaSpotRect(table.spots().front()).centre());
    drawer->close({});
    wait(2);
    drawer->open({});
    // There is no `wait()` between these three, so the sauce is taken and spread before the dough
    // has arrived. They have to be carried out later and in the same order: without dough on its
    // spot the sauce would have nothing to land on.
    pilot->touch(dough);
    pilot->touch(sauce);
    // Passes over the whole middle of the spot, 200 wide in 4 moves, so more than three pieces of
    // sauce must come of it.
    pilot->drag(spot - Vec2(100, 0), spot + Vec2(100, 0), 4);
    wait(3);
    ASSERT_TRUE(pizzaIn(State::onTable));
    EXPECT_GT(pizzaIn(State::onTable)->getPieceCount(Topping::SAUCE), 3);
}

TEST_F(DrawerTest, AFlungViewFliesOnAndAMovedOneStaysThere) {
    open();
    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    kitchen->onKitchenOpen();
    wait(1.2);  // the view has just come to the dough
    const float home = kitchen->position().x;
    // The finger covers only 300. More than 400 are asked for below, so the rest has to come from
    // the view flying on after the release.
    pilot->drag({1000, 710}, {700, 710}, 4);
    wait(1.5);
    EXPECT_LT(kitchen->position().x, home - 400);

    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    kitchen->onKitchenOpen();
    // Twelve frames into the glide that `onKitchenOpen()` has started, so the finger comes down
    // while it is under way.
    pilot->step(12);
    pilot->touch({640, 715});
    pilot->drag({640, 715}, {700, 715}, 3);
    // Read before the last tap, and compared exactly two seconds later. Neither the glide nor any
    // swing from the drag may go on after that tap.
    const float view = kitchen->position().x;
    pilot->touch({640, 715});
    wait(2);
    EXPECT_EQ(kitchen->position().x, view) << "he has moved it himself: it doesn't glide on";
}

// A tap on the floor empties the hand, a drag doesn't.
TEST_F(DrawerTest, TapsAreNoDrags) {
    open();
    take(Topping::PEPPERONI);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI);
    take(Topping::PEPPERONI);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI) << "a second tap keeps it";
    const float before = kitchen->position().x;
    const Vec2 floor(600, 700);
    pilot->drag(floor, floor - Vec2(200, 0));
    EXPECT_LT(kitchen->position().x, before - 100);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI) << "looking around keeps it";
    // A press without a release, ended by the cancel. The hand must stay full even after a second,
    // so nothing may be left waiting to count as a tap.
    pilot->press(floor);
    input.cancelTouch();
    wait(1);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI) << "a cancelled touch is no tap";
    pilot->touch(floor);
    // The tap empties the hand within two frames, and these let that happen before the check.
    pilot->step(2);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::NONE);
}

// The view shows where the pizza goes next. A finger that drags sauce to a pizza doesn't move the view.
TEST_F(DrawerTest, ShowsWhereThePizzaGoesOn) {
    open();
    order("[sa, ch]");
    takeDough();
    ASSERT_TRUE(pizzaIn(State::onTable));
    look(kitchen->table().counter()->box().centre());
    const float before = kitchen->position().x;
    const Vec2 pot = kitchen->toWorld(kitchen->shelf().containerArea(Topping::SAUCE).centre());
    // The same start as the next drag, but this one leads to the pizza and the other along the
    // containers. The direction decides whether the sauce or the view moves.
    pilot->drag(pot, kitchen->toWorld(pizzaIn(State::onTable)->position()));
    EXPECT_FLOAT_EQ(kitchen->position().x, before) << "sauce was dragged, not the kitchen";
    // `pot` is still right, as the check before has shown that the view didn't move.
    pilot->drag(pot, pot - Vec2(200, 10));
    EXPECT_LT(kitchen->position().x, before - 100) << "along the containers";
    EXPECT_GT(pizzaIn(State::onTable)->facts().of(Topping::SAUCE).size(), 1u);

    tapAt({kitchen->table().counter()->position().x, 20});  // puts the sauce back
    drag(pizzaIn(State::onTable)->position(), kitchen->oven().entryArea().centre());
    wait(7);
    EXPECT_TRUE(sees(kitchen->oven().exitArea()));
    // Looks away from the oven on purpose, so that seeing the exit later proves that the view came
    // back by itself.
    look(kitchen->table().counter()->position());
    wait(40);  // a worn oven bakes slowly
    ASSERT_TRUE(pizzaIn(State::outOfOven));
    EXPECT_TRUE(sees(kitchen->oven().exitArea())) << "however far he has looked around";
    pilot->drag(kitchen->toWorld(pizzaIn(State::outOfOven)->position()),
                kitchen->toWorld(kitchen->cuttingTable().cuttingArea().centre()), 8);
    pilot->step(12);
    EXPECT_TRUE(sees(kitchen->cuttingTable().cuttingArea())) << "as soon as the pizza lies there: he may cut at once";

    // The player carries the pizza back to bake it again: the view stops at the oven's entrance.
    const Vec2 middle(600, 300), edge(10, 300);
    pilot->press(kitchen->toWorld(pizzaIn(State::onCuttingTable)->position()));
    // Goes by the middle first, so that a second call comes to the edge anew instead of just
    // staying there. The first visit ends with the entrance at the screen's left edge, the second
    // goes on beyond it. That is a greater x, as the view moves left.
    const auto carryToEdge = [&] {
        pilot->move(middle);
        pilot->step();
        pilot->move(edge);
        wait(3);
        return kitchen->position().x;
    };
    const float atEntrance = carryToEdge();
    EXPECT_TRUE(sees(kitchen->oven().entryArea()));
    EXPECT_FALSE(sees(kitchen->table().counter()->box()));
    EXPECT_NEAR(kitchen->toWorld(kitchen->oven().entryArea().origin).x, 0, 1) << "else the pizza hangs beside it";
    EXPECT_GT(carryToEdge(), atEntrance) << "he does want to go on";
    // Ends the press from above, which has had no release.
    input.cancelTouch();
}

TEST_F(DrawerTest, StaysWithWhoeverGoesOnAfterHisLastPizza) {
    launch(smallTablet());
    const Vec2 middle = stage.visibleSize() * 0.5f, floor(middle.x, 5);
    const MouseEvent wheel{0, 0, -1};
    struct Case {
        const char* what;
        std::function<void()> act;
        bool stays;    // the view doesn't move in the next 1.5 seconds
        bool follows;  // the view shows the exit before the oven rings
    };
    // How long the view holds still depends on what he did. If he only watches, it sets off within
    // 1.5 seconds. A moved mouse holds it for that long, but by 7 seconds it shows the exit all
    // the same. A touch, a key or the wheel keep it away from the exit for those 7 seconds, until
    // the pizza is done.
    for (const Case& each : {Case{"he only watches", [] {}, false, true},
                             Case{"he moves his mouse", [&] { pilot->point(middle); }, true, true},
                             Case{"he touches the floor", [&] { pilot->touch(floor); }, true, false},
                             Case{"he presses a key", [&] { pilot->key(KeyCode::leftShift); }, true, false},
                             Case{"he turns the wheel", [&] { input.mouse(wheel, true); }, true, false}}) {
        SCOPED_TRACE(each.what);
        // Clears away the kitchen of the case before, as `open()` sets up a new one for each.
        stage.runningScene()->removeAllChildren();
        profile->repairOven(40);
        open();
        order("[sa, ch]");
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        // The oven begins at the screen's right edge, and the drag brings the pizza's board there.
        const Rect entry = kitchen->oven().entryArea(), exit = kitchen->oven().exitArea();
        // Puts the entrance's left side on the screen's right edge. With a screen 1000 wide, an
        // entrance at 1500 and a scale of 0.5, x is 1000 - 750 = 250, and the entrance is drawn at
        // 250 + 750 = 1000.
        kitchen->setX(stage.visibleSize().width - entry.minX() * kitchen->scale());
        const Vec2 from = kitchen->toWorld(pizza->position());
        pilot->drag(from, from + Vec2(140, 0));
        EXPECT_EQ(pizza->getState(), State::enteringOven);
        wait(2);
        EXPECT_FALSE(sees(entry)) << "he has thrown it there, and may take the next dough";
        each.act();
        pilot->step();
        const float view = kitchen->position().x;
        wait(1.5);
        // Compared exactly, so even the first bit of a glide counts as moving.
        EXPECT_EQ(kitchen->position().x == view, each.stays);
        // Makes 7 seconds since `view` was read, together with the 1.5 above.
        wait(5.5);
        EXPECT_EQ(sees(exit), each.follows);
        ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }));
        wait(1.5);
        EXPECT_TRUE(sees(exit)) << "it is done";
    }
}

// The player has the next pizza ready, and waits until the oven has room for it.
TEST_F(DrawerTest, StaysWhileTheNextPizzaWaitsForTheOven) {
    launch(smallTablet());
    // Two finished pizzas have to lie on the counter at once, `last` and `next`.
    own("BigCounter");
    const auto make = [&] {
        takeDough();
        // The newest pizza is the last in the list. `pizzaIn()` asks only for a state, which two
        // pizzas on the table would share.
        const RefPtr<Pizza> pizza = kitchen->state().pizzas.back();
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        return pizza;
    };
    // `rings`: the oven rings meanwhile, as an earlier pizza is done.
    for (const bool rings : {false, true}) {
        SCOPED_TRACE(rings);
        stage.runningScene()->removeAllChildren();
        profile->repairOven(40);
        open();
        order(rings ? "[sa, ch][sa, ch]" : "[sa, ch]");
        const Vec2 oven = kitchen->oven().entryArea().centre();
        if (rings) drag(make()->position(), oven);
        // `last` is made before `next`, and only `last` goes to the oven. `next` stays on the
        // counter with its sauce and cheese, and it is what keeps the view there.
        const RefPtr<Pizza> last = make(), next = make();
        drag(last->position(), oven);
        wait(1);
        ASSERT_EQ(last->getState(), State::enteringOven);
        // The earlier pizza must not be done yet, or the oven would have rung before the view is
        // read.
        ASSERT_FALSE(pizzaIn(State::outOfOven));
        const float view = kitchen->position().x;
        wait(7);
        EXPECT_EQ(pizzaIn(State::outOfOven) != nullptr, rings);
        // Holds in both rounds: even the ringing doesn't take the view away from a pizza that is
        // ready to go in.
        EXPECT_EQ(kitchen->position().x, view) << "he may reach for the next one at any moment";
        // His patience is limited: about 13 seconds after the drag, with nothing touched
        // meanwhile, the view goes to the exit after all.
        wait(5);
        EXPECT_TRUE(sees(kitchen->oven().exitArea())) << "he only watches";
    }
}

// The player lets go of the pizza while the view is still gliding to the oven.
TEST_F(DrawerTest, RestsAsSoonAsTheLastPizzaIsOnTheBelt) {
    open(smallTablet());
    order("[sa, ch]");
    takeDough();
    Pizza* pizza = pizzaIn(State::onTable);
    for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    const Rect entry = kitchen->oven().entryArea();
    // The entrance's middle is then drawn 10 * scale left of the screen's right edge. So the place
    // where the pizza is dropped is just in sight, and the view has no need to move.
    kitchen->setX(stage.visibleSize().width - (entry.midX() + 10) * kitchen->scale());
    const float before = kitchen->position().x;
    pilot->drag(kitchen->toWorld(pizza->position()), kitchen->toWorld(entry.centre()), 6);
    ASSERT_EQ(pizza->getState(), State::enteringOven);
    const float view = kitchen->position().x;
    EXPECT_EQ(view, before);
    wait(2);
    EXPECT_EQ(kitchen->position().x, view);
}

// The finished pizza blocks the belt, so the oven won't ring again. The view turns to that pizza by itself.
TEST_F(DrawerTest, AlsoShowsAPizzaThatWasDoneWhileSomebodyMadeTheLastOne) {
    open(smallTablet());
    order("[sa, ch][sa, ch]");
    baked();
    takeDough();
    drag(pizzaIn(State::onTable)->position(), kitchen->oven().entryArea().centre());
    // A touch of the floor keeps the view where it is, but here a finished pizza is waiting
    // already. So it holds for 2 seconds and is over after 5, without any ringing.
    pilot->touch({stage.visibleSize().width / 2, 5});
    wait(2);
    EXPECT_FALSE(sees(kitchen->oven().exitArea())) << "he goes on at the table";
    wait(3);
    EXPECT_TRUE(sees(kitchen->oven().exitArea()));
}

TEST_F(DrawerTest, TearsNobodyAwayFromTheDough) {
    open(smallTablet());
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    const Rect dough = kitchen->table().doughContainer(), exit = kitchen->oven().exitArea();
    // One round of a busy player: a tap in line with the dough's middle, near the far end of the
    // kitchen's height, then 0.9 seconds of rest. As long as these go on, the view has to stay.
    const auto tapThere = [&] {
        tapAt({dough.midX(), 0.99f * kitchen->size().height});
        wait(0.9);
    };
    enum Player { thinks, goesOn, takesDough };
    // The same pizza is baked again for each player. `takesDough` comes last, as the dough he
    // takes would otherwise lie on the table in the rounds of the others.
    for (const Player player : {thinks, goesOn, takesDough}) {
        SCOPED_TRACE(player);
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        // Sixty rounds give the oven at least 54 seconds, and the loop ends as soon as the pizza
        // is out. The five after it show that the ringing doesn't move the view either.
        for (int i = 0; i < 60 && pizza->getState() != State::outOfOven; ++i) tapThere();
        for (int i = 0; i < 5; ++i) tapThere();
        EXPECT_TRUE(sees(dough)) << "he prepares the next one";
        if (player == takesDough) tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        if (player == thinks) {
            wait(1.5);
            EXPECT_TRUE(sees(dough));
            wait(3);
        } else {
            // Turning to the oven shows that he is done with the dough, so the exit comes within
            // 1.5 seconds instead of after a longer pause. With a new pizza begun, the view stays
            // with him.
            look(kitchen->oven().entryArea().centre());
            wait(1.5);
        }
        EXPECT_EQ(sees(exit), player != takesDough);
    }
}

TEST_F(DrawerTest, ShowsWhatANewOrderNeeds) {
    launch(smallTablet());
    for (const Topping topping : {Topping::SAUSAGE, Topping::MUSHROOM}) game->unlockTopping(topping);
    open(smallTablet(), 2);
    drawer->close({});
    wait(2);
    // The order comes while the drawer is closed, so that the next opening is the first to show
    // it. The opening after that must end elsewhere.
    order("[sa, ch, mu]");
    drawer->open({});
    wait(3);
    const float view = kitchen->position().x;
    EXPECT_NEAR(kitchen->toWorld(kitchen->table().counter()->position()).x, 0, 1) << "no room for trash bins";
    drawer->close({});
    wait(2);
    drawer->open({});
    wait(3);
    EXPECT_NE(kitchen->position().x, view) << "once";
}

TEST_F(DrawerTest, TheOvenComesToWhoeverCarriesHisPizzaThatWay) {
    launch(smallTablet());
    for (const char* upgrade : {"BigCounter", "PizzaWarmer"}) own(upgrade);
    open(smallTablet());
    order("[sa, ch]");
    takeDough();
    Pizza* pizza = pizzaIn(State::onTable);
    // Carries the pizza sideways by `way` in four moves, for 250 by 62.5 each, and tells whether
    // the oven's entrance came into sight. The touch is cancelled rather than released, so the
    // pizza isn't put down there and the next call can use it again.
    const auto bringsOven = [&](float way) {
        const Vec2 place = pizza->position();
        look(place);
        pilot->press(kitchen->toWorld(place));
        for (int step = 1; step <= 4; ++step) pilot->move(kitchen->toWorld(place) + Vec2(way * float(step) / 4, 0));
        wait(1);
        const bool isSeen = sees(kitchen->oven().entryArea());
        input.cancelTouch();
        wait(2);
        return isSeen;
    };
    EXPECT_FALSE(bringsOven(250)) << "it lacks its toppings";
    for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    // Only the 250 brings the oven. The -300 leads away from it, and 80 is too short; the 100 here
    // merely parts those two from the 250.
    for (const float way : {-300.0f, 80.0f, 250.0f})
        EXPECT_EQ(bringsOven(way), way > 100) << "he only moves it about: " << way;

    // The same pizza and the same way as just before, so the order alone makes the difference.
    kitchen->clearOrder();
    EXPECT_FALSE(bringsOven(250)) << "nobody has ordered it";
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    profile->setRecipeUnlocked("pepperoni", 1);
    deliveries->setupSystem(300, 1);
    deliveries->setOrderActive(0);
    const std::vector<Topping> wanted = kitchen->state().couriersPizzas().front().toppings;
    // The courier's pizza replaces the cleared order as the reason to go to the oven, but it
    // counts only with its toppings on.
    for (const Topping topping : wanted) pizza->autoPlaceTopping(topping, Pizza::wholePizza, false);
    EXPECT_TRUE(bringsOven(250)) << "the courier's is ready";
}

// The view doesn't follow a mouse that passes an edge, has just clicked there, or rests on the clock.
TEST_F(DrawerTest, FollowsAMouseThatPointsAtAnEdge) {
    open();
    const Size picture = stage.visibleSize();
    const auto at = [&](float x, float y) { return Vec2(x * picture.width, y * picture.height); };
    const Vec2 middle = at(0.5f, 0.5f), left = at(0.01f, 0.5f), right = at(0.99f, 0.5f);
    // Tells whether the view has moved while the mouse stayed at a place for some frames. It also
    // leaves the mouse there, so the order of the calls matters: most checks go to the middle
    // first, to let it come to the edge anew.
    const auto slides = [&](Vec2 mouse, int frames = 12) {
        const float before = kitchen->position().x;
        pilot->point(mouse, frames);
        return kitchen->position().x != before;
    };
    // From the kitchen's middle there is room to slide both ways.
    look(kitchen->size() * 0.5f);
    EXPECT_FALSE(slides(left)) << "where it has always been";
    for (const auto& [place, wanted] : {std::pair{left, true},
                                        {right, true},
                                        {at(0.99f, 0.8f), true},
                                        {at(0.01f, 0.95f), false},
                                        {at(0.99f, 0.05f), false}}) {
        EXPECT_FALSE(slides(middle));
        // Eight frames at the edge are too few, while twelve are enough further below. The next
        // call adds its twelve to these eight.
        EXPECT_FALSE(slides(place, 8)) << "he may click there";
        EXPECT_EQ(slides(place), wanted) << place.x << ", " << place.y;
    }

    slides(middle);
    EXPECT_TRUE(slides(right));
    pilot->press(right);
    const float pressed = kitchen->position().x;
    pilot->step(3);
    pilot->release(right);
    // Two units aside is still at the edge, but it is a move of the mouse. After a click there,
    // even that must not start the sliding again.
    EXPECT_FALSE(slides(right - Vec2(2, 0)));
    EXPECT_EQ(kitchen->position().x, pressed);

    slides(middle);
    slides(right);
    pilot->key(KeyCode::leftArrow);
    EXPECT_FALSE(slides(right - Vec2(2, 0))) << "he goes back by keys";

    slides(middle);
    // A hundred frames take the view to its end. `look()` then makes room again, yet the mouse has
    // to leave the edge before the view follows it once more.
    slides(right, 100);
    look(kitchen->size() * 0.5f);
    EXPECT_FALSE(slides(right - Vec2(2, 0))) << "it has shown all that there is";

    // A new order comes: the view glides to the dough, unless the mouse comes back to the edge and stays.
    slides(middle);
    slides(right, 100);
    order("[sa, ch]");
    kitchen->onKitchenOpen();
    // The glide runs as an action of the kitchen, so it is over or given up when there are none.
    const auto rides = [&] { return kitchen->actionCount() > 0; };
    slides(right - Vec2(2, 0), 5);
    EXPECT_TRUE(rides()) << "the mouse was parked there";
    slides(middle);
    slides(right, 6);
    EXPECT_TRUE(rides()) << "it only passes by";
    // Six frames and these five make eleven at the edge: now the mouse has stayed, and its sliding
    // takes the place of the glide.
    pilot->step(5);
    EXPECT_FALSE(rides());
}

TEST_F(DrawerTest, TheWheelTurnedDownShowsWhatComesNext) {
    Pilot::Settings window;
    window.mode = Stage::Mode::offscreen;
    open(window);
    const auto turn = [&](int notches) {
        const float before = kitchen->position().x;
        // Goes in through SDL's own queue, so the whole way from the event to the view is tested.
        // SDL copies the event, and the next step picks it up.
        SDL_Event event{.type = SDL_MOUSEWHEEL};
        event.wheel.y = notches;
        SDL_PushEvent(&event);
        pilot->step();
        return kitchen->position().x - before;
    };
    const float way = turn(-2);
    EXPECT_LT(way, -50);
    // Two notches back undo two notches exactly, so the view must not have been stopped by an end
    // on its way.
    EXPECT_FLOAT_EQ(turn(2), -way);
}
