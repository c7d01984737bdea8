// Fingers at bad moments: while boxes close, customers go, or a place is taken.
#include <cmath>
#include <ranges>

#include "Content/DeliveryManager.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Input.h"
#include "OpenKitchen.h"
#include "Widgets/PointingHand.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {
// Adds courier orders to the OpenKitchen fixture. A typical test opens the kitchen, places an
// order, brings a pizza to the wanted state with helpers such as baked() or takeDough(), and then
// drives a finger through the pilot. Places on the kitchen are in kitchen coordinates, while the
// pilot takes screen coordinates, so toWorld() must be called again whenever the view may have
// moved. The kitchen's position().x serves as the scroll offset: it falls when the view goes
// right, and comparing it before and after a gesture tells whether the gesture scrolled.
class FingerTest : public OpenKitchen {
protected:
    // The courier orders such a pizza, with sauce and cheese.
    void orderForCourier(Pizza* pizza) {
        // The flag picks sauce when true and cheese when false, so the sauce is laid first. The
        // loop below asks whether the pizza fits the courier's order, so both must be on it by
        // then.
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        // Sets up a new delivery with one order, activates it, and tries again until the kitchen
        // counts this pizza as the courier's. Nothing limits the rounds, so call it only with a
        // pizza that some delivery can ask for.
        do {
            DeliveryManager::getInstance()->setupSystem(600, 1);
            DeliveryManager::getInstance()->setOrderActive(0);
        } while (!kitchen->state().isForCourier(pizza));
    }
};
}  // namespace

TEST_F(FingerTest, OnePizzaLiesOnTheCuttingTableAndTheNextOneGoesBack) {
    open();
    order("[sa, ch][sa, ch]");
    const Pizza* first = baked();
    drag(first->position(), cuttingTable());
    const Pizza* second = baked();
    // The first pizza still occupies the cutting table, so this drop is refused and the second
    // must return to the middle of the oven's exit, with one unit of tolerance.
    drag(second->position(), cuttingTable());
    wait(1);
    EXPECT_EQ(first->getState(), State::onCuttingTable);
    EXPECT_EQ(second->getState(), State::outOfOven);
    EXPECT_NEAR(second->position().distance(kitchen->oven().exitArea().centre()), 0, 1);
    // The second pizza also goes back after a ride: with the finger at the screen's edge the view scrolls far past the
    // cutting table.
    const float edge = stage.visibleSize().width - 5;
    pilot->press(kitchen->toWorld(second->position()));
    // The x alternates between edge and edge - 1, so each of the 45 calls is a real move although
    // the finger practically rests at the screen's edge.
    for (int i = 0; i < 45; ++i) pilot->move({edge - float(i % 2), 300});
    EXPECT_FALSE(sees(kitchen->oven().exitArea()));
    pilot->release({edge, 300});
    wait(1.5);
    EXPECT_EQ(second->getState(), State::outOfOven);
    EXPECT_TRUE(sees(kitchen->oven().exitArea())) << "there it has gone";

    // Boxing the first pizza frees the cutting table, so the same drag that was refused above now
    // succeeds.
    drag(first->position(), kitchen->boxes().place());
    wait(3);
    drag(second->position(), cuttingTable());
    // A short drag of 60 units lifts the pizza and drops it where it still belongs to the cutting
    // table. Its state must not change, and the customer must not be released by the moment in the
    // hand.
    drag(second->position(), second->position() + Vec2(60, 0));
    EXPECT_EQ(second->getState(), State::onCuttingTable);
    EXPECT_TRUE(kitchen->isCustomerLocked()) << "put back, but half of his order is in its box";
    // The stroke starts at 0.9 of the pizza's reach on one side of the middle and ends at 0.9 on
    // the other, so it crosses the whole pizza through its middle and counts as exactly one cut.
    const Vec2 rim(0, 0.9f * reach(second));
    drag(cuttingTable() + rim, cuttingTable() - rim);
    EXPECT_EQ(second->getCutCount(), 1);
    EXPECT_TRUE(kitchen->isCustomerLocked()) << "nor does he leave while it is cut";
}

TEST_F(FingerTest, TheViewStaysWhileSomebodyPaints) {
    open();
    order("[sa, ch][sa, ch]");
    const Pizza* first = baked();
    drag(first->position(), cuttingTable());
    takeDough();
    // The first pizza is on the cutting table by now, so the search by state can only find the
    // fresh dough.
    const RefPtr<Pizza> second = pizzaIn(State::onTable);
    drag(first->position(), kitchen->boxes().place());
    take(Topping::SAUCE);
    // Part of the table is out of sight, so a new box would move the view.
    kitchen->setX(-1.2f * kitchen->table().counter()->position().x);
    // The finger goes down with sauce in hand and stays down until the end of the test, so the box
    // changes while somebody paints.
    pilot->press(kitchen->toWorld(second->position()));
    pilot->step();
    const float view = kitchen->position().x;
    // The box must not have closed before the finger came down. Otherwise the new box would arrive
    // too early and the comparison of the view would prove nothing.
    ASSERT_EQ(kitchen->boxes().getBoxCount(), 1);
    wait(3);
    EXPECT_EQ(kitchen->boxes().getBoxCount(), 2);
    EXPECT_EQ(kitchen->position().x, view);
    pilot->release(kitchen->toWorld(second->position()));
}

TEST_F(FingerTest, ThePizzaToBeCutStaysInSightWhileTheLastOnesBoxCloses) {
    open(smallTablet());
    order("[sa, ch][sa, ch][sa, ch]");
    const Pizza* first = baked();
    drag(first->position(), cuttingTable());
    Pizza* second = baked();
    for (const bool sauce : {true, false}) second->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    // The radius is used twice. The view below ends at the table's middle plus 0.6 radius, which
    // hides the last 0.4 radius on the right, and the final check then wants the full width of two
    // radii in sight.
    const float radius = reach(second);
    drag(first->position(), kitchen->boxes().place());
    // A part of the cutting table is out of sight.
    kitchen->setX(stage.visibleSize().width - (cuttingTable().x + 0.6f * radius) * kitchen->scale());
    pilot->drag(kitchen->toWorld(second->position()), kitchen->toWorld(cuttingTable()), 8);
    ASSERT_EQ(kitchen->boxes().getBoxCount(), 1);
    wait(3);
    EXPECT_EQ(kitchen->boxes().getBoxCount(), 2);
    // The rectangle has no height, so only the horizontal extent of the pizza's place matters.
    EXPECT_TRUE(sees({cuttingTable().x - radius, 0, 2 * radius, 0}));
}

TEST_F(FingerTest, WhoDragsWhatHeCannotHaveDoesNotPaintWithSomethingElse) {
    open({}, 1);
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    take(Topping::SAUCE);
    // Sauce is still in the hand. If a drag from a locked container fell back to the topping held
    // before, sauce would show up on this pizza.
    drag(kitchen->shelf().containerArea(Topping::PEPPERONI).centre(), pizza->position());
    EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE), 0) << "pepperoni is locked";
    // The counterpart: the same target does take sauce when the drag starts at the sauce pot, so
    // the zero above comes from the locked container and not from a badly aimed drag.
    drag(kitchen->shelf().containerArea(Topping::SAUCE).centre(), pizza->position());
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 0);
}

TEST_F(FingerTest, AHastyFingerNeedNotReachTwice) {
    open();
    order("[sa, ch]");
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    take(Topping::SAUCE);
    ASSERT_TRUE(kitchen->state().pizzas.empty()) << "the dough still flies";
    // There is no pizza to ask for its position yet, so the finger aims at the middle of the first
    // spot, where the dough is going to lie.
    const Vec2 place = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front()).centre(), aside(60, 30);
    look(place);
    const float view = kitchen->position().x;
    pilot->press(kitchen->toWorld(place - aside));
    // The finger swings between place + aside and place - aside, starting from the latter, so it
    // keeps crossing the spot while the dough comes down. The sauce has to begin without a second
    // press.
    for (int i = 0; i < 20; ++i) {
        pilot->move(kitchen->toWorld(i % 2 ? place - aside : place + aside));
        pilot->step();
    }
    // The finger stays down during this second, so the dough can land under a touch that began
    // before there was a pizza.
    wait(1);
    pilot->release(kitchen->toWorld(place));
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    ASSERT_TRUE(pizza);
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 10);
    EXPECT_EQ(kitchen->position().x, view) << "nobody means the kitchen";

    tapAt(cuttingTable());  // the sauce goes back
    drag(place, kitchen->oven().entryArea().centre());
    // Stops at the first moment when the oven says that the pizza comes out, which may be before
    // it lies still. The drag that follows must already be able to take it.
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->oven().comesOut(pizza); }, 1000));
    // getRadius() doesn't include the pizza's scale, so the product is the radius in kitchen
    // units. The finger grips the right part, at 0.8 of it, which leaves the oven first.
    drag(pizza->position() + Vec2(0.8f * pizza->getRadius() * pizza->scale(), 0), cuttingTable());
    EXPECT_EQ(pizza->getState(), State::onCuttingTable) << "the belt may still run";
    EXPECT_EQ(pizza->getBakeStage(), 1);

    const Vec2 cutter = kitchen->cuttingTable().cutter()->box().centre();
    tapAt(cutter);
    EXPECT_EQ(pizza->getCutCount(), 0) << "only to see what it is";
    // This stroke ends at the middle of the table, so it enters the pizza but doesn't cross it,
    // and no cut may come of it.
    drag(cutter, cuttingTable());
    EXPECT_EQ(pizza->getCutCount(), 0) << "which way?";
    // Twice the middle minus the cutter is the cutter's mirror image: with the table at 500 and
    // the cutter at 300 the stroke ends at 700. It therefore runs through the middle and out on
    // the far side.
    drag(cutter, cuttingTable() * 2 - cutter);
    EXPECT_EQ(pizza->getCutCount(), 1) << "straight across";
}

TEST_F(FingerTest, WhoReachesWhereAPizzaWillLieGetsItAndNotTheKitchen) {
    open(smallTablet());
    order("[sa, ch]");
    const Vec2 oven = kitchen->oven().entryArea().centre();
    const Rect spot = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front());
    // An offset of 0.4 of the size is 80% of the way from the middle to the corner, so the finger
    // is still on the spot but far from where the dough will be centred.
    const Vec2 corner = spot.centre() + Vec2(0.4f * spot.size.width, -0.4f * spot.size.height);
    // Presses and moves in eight steps, and checks that the view stood still. The finger is left
    // down on purpose, so the caller goes on with the same touch and must release it.
    const auto dragFrom = [&](Vec2 from, Vec2 to) {
        const float view = kitchen->position().x;
        pilot->press(kitchen->toWorld(from));
        for (int i = 1; i <= 8; ++i) {
            pilot->move(kitchen->toWorld(from.lerp(to, float(i) / 8)));
            pilot->step();
        }
        EXPECT_EQ(kitchen->position().x, view);
    };
    // The order of the cases matters. The empty hand comes last because its pizza ends in the
    // oven, and the second half of the test goes on with that pizza.
    for (const Topping inHand : {Topping::SAUCE, Topping::NONE}) {
        SCOPED_TRACE(int(inHand));
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        if (inHand != Topping::NONE) take(inHand);
        ASSERT_TRUE(pilot->runUntil([&] { return pizzaIn(State::flung); }));
        look(spot.centre());
        // Lets the dough fly on for a few steps. It must still be flung afterwards, since the next
        // line looks it up by that state.
        pilot->step(9);
        const RefPtr<Pizza> pizza = pizzaIn(State::flung);
        dragFrom(corner, corner - Vec2(40, 0));
        wait(1);
        // The same touch means two things: an empty hand gets hold of the pizza once it has
        // landed, while a hand with sauce paints it and must not pick it up.
        EXPECT_EQ(kitchen->state().held == pizza, inHand == Topping::NONE) << "the board is below it now";
        pilot->move(kitchen->toWorld(spot.centre()));
        pilot->step();
        EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE) > 0, inHand == Topping::SAUCE);
        // Brings both the spot and the oven towards the middle of the picture while the finger is
        // still down, so that the next move ends on the oven's entry.
        look((spot.centre() + oven) * 0.5f);
        pilot->move(kitchen->toWorld(oven));
        pilot->step();
        pilot->release(kitchen->toWorld(oven));
        wait(0.5);
        EXPECT_EQ(pizza->getState(), inHand == Topping::NONE ? State::enteringOven : State::onTable);
        // A painted pizza stays on the table, so it is cleared away to free the spot for the next
        // case. The tap near the kitchen's top then puts back what is in the hand.
        if (inHand != Topping::NONE) kitchen->removePizzasFromPrepareTable();
        tapAt({spot.midX(), 0.99f * kitchen->size().height});
    }

    const RefPtr<Pizza> pizza = pizzaIn(State::enteringOven);
    const Rect exit = kitchen->oven().exitArea();
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::inOven; }, 1000));
    look(exit.centre());
    const float view = kitchen->position().x;
    // The pizza is in the oven and nothing shows at the exit. The same swipe of 80 units counts as
    // reaching for the pizza when it takes 3 frames, so the view stays, and as a scroll when it
    // takes 12.
    for (const auto& [frames, isGrab] : {std::pair{3, true}, {12, false}}) {
        pilot->drag(kitchen->toWorld(exit.centre()), kitchen->toWorld(exit.centre()) + Vec2(80, 0), frames);
        EXPECT_EQ(kitchen->position().x == view, isGrab) << "nothing of it shows yet";
    }
    const float radius = pizza->getRadius() * pizza->scale();
    // Waits until the pizza's right rim is within 5 units of the exit. The next line makes sure
    // that the oven doesn't yet count it as coming out, so the drags below begin just before that
    // moment.
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->position().x + radius > exit.minX() - 5; }, 1000));
    ASSERT_FALSE(kitchen->oven().comesOut(pizza));
    look((exit.centre() + cuttingTable()) * 0.5f);
    // Both places are tried while the pizza is about to appear: 3 units before the exit, and the
    // pizza's own middle further inside. Neither drag may scroll, though there is no pizza to hold
    // yet.
    for (const Vec2 place : {Vec2(exit.minX() - 3, exit.midY()), pizza->position()}) {
        dragFrom(place, place + Vec2(200, 0));
        pilot->release(kitchen->toWorld(place));
    }
    // The finger arrives at the cutting table with an empty hand and waits there. The pizza has to
    // come into the hand by itself once it is out, and only then does the release put it down.
    dragFrom(exit.centre(), cuttingTable());
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->state().held == pizza; }, 1000));
    pilot->release(kitchen->toWorld(cuttingTable()));
    EXPECT_EQ(pizza->getState(), State::onCuttingTable);
}

TEST_F(FingerTest, WhoReachesIntoTheDoughContainerMeansDough) {
    launch();
    game->unlockTopping(Topping::WHEAT_DOUGH);
    open();
    const PrepareTable& table = kitchen->table();
    const Rect container = table.doughContainer();
    // Two opposite corners stand for the whole container. Each tap is moved 5% towards the middle,
    // so it falls just inside the border.
    for (const Vec2 corner : {Vec2(container.minX(), container.minY()), Vec2(container.maxX(), container.maxY())}) {
        tapAt(corner.lerp(container.centre(), 0.05f));
        wait(1.5);
        EXPECT_TRUE(pizzaIn(State::onTable));
        kitchen->removePizzasFromPrepareTable();
    }
    // getDough(true) gives the next piece of wheat dough and a negative number when there is none
    // left. Each pass uses up one piece and clears the table, so that there is room for the next.
    while (table.getDough(true) >= 0) {
        tapAt(table.doughHome(table.getDough(true)));
        pilot->runUntil([&] { return pizzaIn(State::flung); });
        kitchen->removePizzasFromPrepareTable();
    }
    const float view = kitchen->position().x;
    // With the wheat dough used up, this home is empty. A press there must neither take the other
    // dough instead nor turn into a scroll when the finger moves 200 units on.
    const Vec2 wheat = kitchen->toWorld(table.doughHome(5));
    pilot->press(wheat);
    EXPECT_FALSE(kitchen->state().held) << "he doesn't want the other kind";
    pilot->move(wheat + Vec2(200, 0));
    EXPECT_EQ(kitchen->position().x, view);
    pilot->release(wheat + Vec2(200, 0));
}

// A helper puts pieces only on the dough where the finger comes down, not on all dough that the finger crosses.
TEST_F(FingerTest, WhoCrossesLandingDoughOnHisWayFromTheOvenLaysNothing) {
    engine::Pilot::Settings wide;
    wide.width = 3000;
    launch(wide);
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe][sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    drag(pizza->position(), kitchen->oven().entryArea().centre());
    take(Topping::PEPPERONI);
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->oven().shows(pizza); }));
    // The first pizza is in the oven, so the dough looked up at the end can only come from this
    // key. Pepperoni is taken up again right after it, so the finger carries it while the dough is
    // landing.
    pilot->key(KeyCode::digit0);
    take(Topping::PEPPERONI);
    const PrepareTable& table = kitchen->table();
    const Vec2 spot = table.getPizzaSpotRect(table.spots().front()).centre();
    // The drag begins on the baked pizza at the oven and ends on the spot where the dough lands.
    // Only the place where a finger comes down may set the helper to work, and here that isn't the
    // dough.
    pilot->drag(kitchen->toWorld(pizza->position()), kitchen->toWorld(spot), 3);
    wait(3);
    EXPECT_EQ(pizzaIn(State::onTable)->getPieceCount(Topping::PEPPERONI), 0);
}

TEST_F(FingerTest, HiredHandsAlsoCoverTheHalvesThatWereTappedBeforeTheDoughHadLanded) {
    launch();
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe]");
    const Vec2 place = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front()).centre(), aside(60, 0);
    // In the first round only the left half is asked for, in the second both, each time before the
    // dough has landed.
    for (const bool both : {false, true}) {
        SCOPED_TRACE(both);
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        take(Topping::PEPPERONI);
        ASSERT_TRUE(kitchen->state().pizzas.empty()) << "the dough still flies";
        // A tap so hasty that it ends beside the dough.
        look(place);
        // The press, 60 units left of the middle, decides which half is meant. The release 300
        // units left of it is far off the dough and must not undo that.
        pilot->drag(kitchen->toWorld(place - aside), kitchen->toWorld(place - aside * 5), 3);
        ASSERT_TRUE(pilot->runUntil([&] { return pizzaIn(State::flung); }));
        // The second request starts at the pot and ends 60 units right of the middle, so it asks
        // for the other half. Without it the hand is emptied, and the helper must finish the first
        // half all the same.
        if (both) {
            const Vec2 pot = kitchen->shelf().containerArea(Topping::PEPPERONI).centre();
            pilot->drag(kitchen->toWorld(pot), kitchen->toWorld(place + aside), 3);
        } else {
            tapAt({place.x, 0.99f * kitchen->size().height});  // the pepperoni goes back
        }
        ASSERT_TRUE(pizzaIn(State::flung));
        wait(4);
        const Pizza* pizza = pizzaIn(State::onTable);
        ASSERT_TRUE(pizza);
        EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), both ? 18 : 9);
        EXPECT_FALSE(pilot->find<PointingHand>()) << "he doesn't wait for the other half";
        kitchen->removePizzasFromPrepareTable();
    }
    // One half takes 9 pieces and a whole pizza 18. Together that makes 27, so no piece was
    // counted twice or for a pizza that didn't get it.
    EXPECT_EQ(counter.portions[Topping::PEPPERONI], 27);

    // A new piece of dough on the same spot must not inherit the requests that were made for the
    // one before it.
    takeDough();
    wait(2);
    EXPECT_EQ(pizzaIn(State::onTable)->getPieceCount(Topping::PEPPERONI), 0) << "that was for the other one";

    kitchen->removePizzasFromPrepareTable();
    // This order switches the helpers off, so the same early tap as before must leave the dough
    // empty.
    order("[sa, ch, pe]", {.helpers = false});
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    take(Topping::PEPPERONI);
    tapAt(place);
    wait(4);
    EXPECT_EQ(pizzaIn(State::onTable)->getPieceCount(Topping::PEPPERONI), 0) << "this guest wants it by hand";
}

TEST_F(FingerTest, APizzaGoesWhereTheFingerLetsItGo) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    // The grip is 0.8 of a radius right of the pizza's middle. Finger and middle are therefore
    // clearly apart at each border, which shows that the finger's place decides and not the
    // pizza's.
    const Vec2 grip(0.8f * pizza->getRadius() * pizza->scale(), 0);
    const Rect entry = kitchen->oven().entryArea(), box = kitchen->boxes().area();
    // Moves twice to the same kitchen place: the view may scroll during the wait, so the first
    // screen position may no longer be right, and the finger has to be aimed anew before it lets
    // go.
    const auto carry = [&](Vec2 from, Vec2 to) {
        look((from + to) * 0.5f);
        pilot->press(kitchen->toWorld(from));
        pilot->move(kitchen->toWorld(to));
        wait(1);  // the view comes along
        pilot->move(kitchen->toWorld(to));
        pilot->step();
        pilot->release(kitchen->toWorld(to));
        wait(0.5);
    };
    const Vec2 home = pizza->position();
    carry(home + grip, {entry.minX() - 5, entry.midY()});
    EXPECT_EQ(pizza->getState(), State::onTable) << "on the spot beside the oven";
    EXPECT_GT(pizza->position().x, home.x);
    // Back to the first spot, so that the next carry differs from the one before only in where it
    // ends: 5 units inside the oven's entry instead of 5 units before it.
    carry(pizza->position(), home);
    carry(home + grip, {entry.minX() + 5, entry.midY()});
    EXPECT_EQ(pizza->getState(), State::enteringOven) << "not on the spot beside it";
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
    carry(pizza->position(), cuttingTable());
    carry(pizza->position() + grip, {box.minX() + 5, box.midY()});
    EXPECT_EQ(pizza->getState(), State::boxed);
}

TEST_F(FingerTest, WhoLetsGoAsTheViewBeginsToRideMeansWhatHeSawBefore) {
    launch(smallTablet());
    const float width = stage.visibleSize().width;
    struct Case {
        const char* what;
        float rides;  // seconds that the view rides
        float back;   // how far the finger then turns back, as a fraction of the screen's width
        State where;
    };
    // The release must be judged by what the player could have seen, not only by what lies under
    // the finger at that moment. A very short ride still means the cutting table, and a longer one
    // means the box only if he turns back to it.
    for (const Case& each : {Case{"at once", 0.2f, 0, State::onCuttingTable},
                             Case{"it has just passed the wood", 0.8f, 0, State::onCuttingTable},
                             Case{"he has turned back to the box", 1.1f, 0.1f, State::boxed},
                             Case{"he rides on, past the box", 1.1f, 0, State::onCuttingTable}}) {
        SCOPED_TRACE(each.what);
        // Each case starts with a new kitchen, since a pizza or box left over would change where
        // the next one may go. The profile is kept from case to case, so the oven is repaired as
        // well.
        stage.runningScene()->removeAllChildren();
        profile->repairOven(40);
        open();
        order("[sa, ch]");
        const RefPtr<Pizza> pizza = baked();
        const Rect wood = kitchen->cuttingTable().cuttingArea();
        // Puts the point 30 units inside the wood exactly on the screen's right edge. Only this
        // narrow strip of the cutting table is in sight when the finger gets there.
        kitchen->setX(width - (wood.minX() + 30) * kitchen->scale());
        pilot->press(kitchen->toWorld(pizza->position()));
        Vec2 finger(width - 5, kitchen->toWorld(wood.centre()).y);
        // Thirty moves stand for a second: 0.2 gives 6 moves, 0.8 gives 24 and 1.1 gives 33. The x
        // changes by one each time, so that the resting finger goes on sending moves.
        for (int i = 0; i < int(each.rides * 30); ++i) pilot->move(finger - Vec2(float(i % 2), 0));
        // Turns back by a part of the screen: on a screen 1000 wide, 0.1 takes the finger from 995
        // to 895. Without a turn the release comes at the edge itself.
        finger.x -= each.back * width;
        if (each.back > 0) pilot->move(finger);
        pilot->release(finger);
        EXPECT_EQ(pizza->getState(), each.where);
    }
}

// The view has ridden from the bin to the oven in less than a second, and rests there.
TEST_F(FingerTest, WhoTakesHisPizzaBackAfterARideLetsItGoWhereHeSeesIt) {
    open();
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    const float width = stage.visibleSize().width;
    look(pizza->position());
    pilot->press(kitchen->toWorld(pizza->position()));
    // This move makes the press a carried pizza. Only then is the view set to its left end, so the
    // ride to the right begins with the pizza already in the hand.
    pilot->move({width / 2, 200});
    kitchen->setX(0);
    for (int i = 0; i < 25; ++i) pilot->move({width - 5 - float(i % 2), 200});
    ASSERT_TRUE(sees(kitchen->oven().entrance()));
    // On the screen this is where the bin was before the ride. What lies there now decides, so the
    // pizza must go back to the oven's exit.
    pilot->move({150, 200});
    pilot->release({150, 200});
    EXPECT_EQ(pizza->getState(), State::outOfOven) << "the bin was there before the ride";
}

// At first the warmer is just beyond the screen's right edge.
// The player pulls the pizza to the screen's right edge and lets go, all in a moment.
TEST_F(FingerTest, AThrownPizzaGoesOnOnlyIfItIsReady) {
    launch(smallTablet());
    own("BigCounter");
    open();
    const float edge = stage.visibleSize().width - 8;
    // Scrolls so that the point `away` radii right of the pizza's middle lies at the finger's
    // goal, then drags straight there. With 1.5 the whole pizza is in sight and travels one and a
    // half radii, with 0.2 it barely moves. The upper limit of 0 keeps the view from going past
    // its left end.
    const auto throwFrom = [&](const Pizza* pizza, float away, int frames = 5) {
        const float end = pizza->position().x + away * pizza->getRadius() * pizza->scale();
        kitchen->setX(std::min(0.0f, edge - end * kitchen->scale()));
        const Vec2 from = kitchen->toWorld(pizza->position());
        const float view = kitchen->position().x;
        pilot->drag(from, {edge, from.y}, frames);
        wait(0.5);
        EXPECT_TRUE(kitchen->position().x == view || away < 1);  // a pizza out of sight is shown when it is touched
        return pizza->getState();
    };
    order("[sa, ch, pe, 6]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
    EXPECT_EQ(throwFrom(pizza, 1.5f), State::onTable) << "it has no cheese";
    // Sauce and cheese are enough for the oven. The pepperoni of the order is still not on it, and
    // the throw must work nevertheless.
    pizza->autoSauceOrCheese(false, Pizza::wholePizza, false);
    EXPECT_EQ(throwFrom(pizza, 1.5f), State::enteringOven) << "he bakes one ahead";

    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
    drag(pizza->position(), cuttingTable());
    // Two cuts through the middle make four slices, and the order wants six. The third cut, at
    // -30, completes them further below.
    for (const float angle : {90.0f, 30.0f}) pizza->placeCut(angle, false, false);
    order("[sa, ch, 6]");
    // Neither a quick throw nor a slower pull may send the pizza on while it isn't ready.
    for (const int frames : {5, 15})
        EXPECT_EQ(throwFrom(pizza, 1.5f, frames), State::onCuttingTable) << "it lacks a cut";
    pizza->placeCut(-30, false, false);
    // The pizza itself is finished now, and only the order has changed. The throw is refused
    // because of the customer, and the next order, which fits again, lets the same throw through.
    order("[sa, mu, on, pe, 6]");
    EXPECT_EQ(throwFrom(pizza, 1.5f), State::onCuttingTable) << "somebody else wants it";
    order("[sa, ch, 6]");
    EXPECT_EQ(throwFrom(pizza, 0.2f), State::onCuttingTable) << "he has only touched it";
    EXPECT_EQ(throwFrom(pizza, 1.5f), State::boxed);
}

TEST_F(FingerTest, AThrowThatTheOvenRefusesSwapsNoPizzas) {
    launch(smallTablet());
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    // Takes dough and covers it at once, so the pizza could go straight into the oven. The newest
    // pizza is the last one in the list.
    const auto make = [&] {
        takeDough();
        const RefPtr<Pizza> pizza = kitchen->state().pizzas.back();
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        return pizza;
    };
    // This pizza is left lying at the exit, so the ones that follow can't all leave the oven and
    // fill it up.
    baked();
    RefPtr<Pizza> right = make();
    // Pushes pizzas in until the oven refuses. A pizza that was accepted is replaced by a new one,
    // while a refused one stays on the table, so `right` is on the table whenever a round ends.
    for (int i = 0; i < 4; ++i) {
        drag(right->position(), kitchen->oven().entryArea().centre());
        if (right->getState() != State::onTable) right = make();
    }
    const RefPtr<Pizza> left = make();
    const Vec2 home = left->position(), edge(stage.visibleSize().width - 8, kitchen->toWorld(home).y);
    ASSERT_LT(home.x, right->position().x);
    // Puts the screen's edge 30 units right of the other pizza's middle. The throw therefore ends
    // on top of that pizza, where an ordinary drop could be taken for a wish to change places.
    kitchen->setX(std::min(0.0f, edge.x - (right->position().x + 30) * kitchen->scale()));
    pilot->drag(kitchen->toWorld(home), edge, 5);
    wait(0.5);
    EXPECT_EQ(left->getState(), State::onTable) << "the oven is full";
    EXPECT_EQ(left->position(), home);
}

TEST_F(FingerTest, WhoRidesToTheWarmerPutsHisPizzaThere) {
    launch();
    own("PizzaWarmer");
    // The last pizza is the courier's, and comes straight from the oven.
    for (const auto& [rides, isForCourier] : {std::pair{0.1f, false}, {0.3f, false}, {0.1f, true}}) {
        SCOPED_TRACE(rides);
        SCOPED_TRACE(isForCourier);
        stage.runningScene()->removeAllChildren();
        profile->repairOven(40);
        open();
        order("[sa, ch, pe]");
        const RefPtr<Pizza> pizza = baked();
        if (isForCourier)
            orderForCourier(pizza);
        else
            drag(pizza->position(), cuttingTable());
        const float width = stage.visibleSize().width;
        // The picture ends exactly where the cutting table ends, so whatever lies to the right of
        // it can only be reached by riding there.
        kitchen->setX(width - kitchen->cuttingTable().box().maxX() * kitchen->scale());
        const Vec2 finger(width - 5, kitchen->toWorld(cuttingTable()).y);
        pilot->press(kitchen->toWorld(pizza->position()));
        // Goes on after the shortest ride until the view has brought the warmer under the resting
        // finger. The place is converted in each round, because the kitchen moves and the finger
        // doesn't.
        for (int i = 0; i < int(rides * 30) || !kitchen->warmer().box().contains(kitchen->fromWorld(finger)); ++i)
            pilot->move(finger - Vec2(float(i % 2), 0));
        pilot->release(finger);
        EXPECT_EQ(pizza->getState(), State::inWarmer);
    }
}

TEST_F(FingerTest, TheCouriersPizzaIsNotSoldOnItsWayToTheWarmer) {
    Pilot::Settings settings;
    settings.width = 1600;  // shows both the cutting table and the bin
    launch(settings);
    own("PizzaWarmer");
    open();
    order("[sa, ch, pe]");
    const Rect box = kitchen->boxes().area(), warmer = kitchen->warmer().box();
    // The search for a bin begins at the kitchen's right end, at a height of 100, and goes left in
    // steps of 10 until one is found.
    Vec2 bin(kitchen->size().width, 100);
    while (!kitchen->bins().pickTrashBin(bin)) bin.x -= 10;
    // `right` and `goal` are kitchen places, turned into screen places only after the view is set.
    // Five frames make a throw and twenty a carried pizza. Only one that is carried into the box
    // while the box is in full sight may be sold.
    const struct {
        const char* how;
        bool fromOven;
        float right;  // where the picture ends
        Vec2 goal;
        int frames;
        State end;
    } cases[] = {
        {"thrown to the edge", false, box.midX(), box.centre(), 5, State::inWarmer},
        {"carried to the edge", false, box.midX(), box.centre(), 20, State::inWarmer},
        {"thrown onto the box", false, warmer.midX(), box.centre(), 5, State::inWarmer},
        {"thrown between box and warmer", false, warmer.midX(), {warmer.minX() - 5, box.midY()}, 5, State::inWarmer},
        {"carried half over the warmer", false, warmer.maxX(), {warmer.minX() - 20, box.midY()}, 20, State::inWarmer},
        {"carried past the cutting table", true, box.midX(), box.centre(), 20, State::inWarmer},
        {"put into the box", false, warmer.maxX(), box.centre(), 20, State::boxed},
        {"thrown away", false, kitchen->size().width, bin, 20, State::trashed},
    };
    for (const auto& each : cases) {
        // Sets the deliveries up with no order while the pizza is baked and moved. The courier's
        // order comes only when the pizza lies where the case begins.
        DeliveryManager::getInstance()->setupSystem(600, 0);
        const RefPtr<Pizza> pizza = baked();
        if (!each.fromOven) drag(pizza->position(), cuttingTable());
        orderForCourier(pizza);
        const float edge = stage.visibleSize().width;
        kitchen->setX(edge - each.right * kitchen->scale());
        const Vec2 goal = kitchen->toWorld(each.goal);
        // A goal beyond the picture is pulled back to 98% of its width, for example to 1568 of
        // 1600, since a finger can't leave the screen. The height stays that of the goal.
        pilot->drag(kitchen->toWorld(pizza->position()), {std::min(0.98f * edge, goal.x), goal.y}, each.frames);
        EXPECT_EQ(pizza->getState(), each.end) << each.how;
        wait(3);
        kitchen->warmer().warmer()->clearSelectedPizzas({{0, true}});  // it has only five shelves
    }
}

TEST_F(FingerTest, KeysMoveTheViewWhileAPizzaIsHeld) {
    open(smallTablet());
    const Pizza* pizza = baked();
    look(pizza->position());
    const Vec2 from = kitchen->toWorld(pizza->position()), above = from + Vec2(0, 60);
    pilot->press(from);
    // Moves straight up, far from the sides, so the pizza is in the hand and the view has no other
    // reason to scroll than the key.
    pilot->move(above);
    pilot->step(15);
    const float view = kitchen->position().x;
    input.key(KeyCode::rightArrow, true);
    pilot->step(15);
    input.key(KeyCode::rightArrow, false);
    // The kitchen moves left when the view goes right, so x has to fall, and by more than 200
    // within these steps.
    EXPECT_LT(kitchen->position().x, view - 200);
    pilot->release(above);
}

TEST_F(FingerTest, ATapOnlyPausesTheViewOnItsWay) {
    launch(smallTablet());
    open(smallTablet());
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    // `way` is how far the finger moves sideways before it lets go, and `goesOn` whether the view
    // afterwards still travels to the dough.
    struct Case {
        const char* what;
        Vec2 place;
        float way;
        bool goesOn;
    };
    const Vec2 exit = kitchen->oven().exitArea().centre();
    for (const Case& each :
         {Case{"nothing lies there", exit, 0, true}, Case{"he wants to see something else", exit, -150, false},
          Case{"he has something to do there", cuttingTable(), 0, false}}) {
        SCOPED_TRACE(each.what);
        look(cuttingTable());
        order("[sa, ch][sa, ch]");
        // Starts the ride from the cutting table towards the dough that the rest of the case
        // interrupts.
        kitchen->onKitchenOpen();
        pilot->step(2);
        // The view is noted twice, early in the ride and six steps later at the press. The
        // difference is what slid past between aiming and touching.
        const float aimedAt = kitchen->position().x;
        const Vec2 finger = kitchen->toWorld(each.place);
        pilot->step(6);  // nobody clicks the moment he aims
        const float view = kitchen->position().x;
        pilot->press(finger);
        pilot->step(5);
        // On an empty place the view just stops where it was at the press. Where there is
        // something to do, it goes back to what the player saw when he aimed, so that the finger
        // still meets its target.
        EXPECT_EQ(kitchen->position().x, each.place == exit ? view : aimedAt) << "nothing slides away below a finger";
        pilot->move(finger + Vec2(each.way, 0));
        pilot->step(5);
        const float shown = kitchen->position().x;
        pilot->release(finger + Vec2(each.way, 0));
        pilot->step(12);
        if (each.way == 0) {
            EXPECT_EQ(kitchen->position().x, shown) << "the next piece falls where he has aimed";
        }
        // Eighteen steps after the release the dough must still be out of sight, even when the
        // ride goes on. Only the wait that follows decides between the cases.
        pilot->step(6);
        EXPECT_FALSE(sees(kitchen->table().doughContainer())) << "it doesn't jump";
        wait(1.5);
        EXPECT_EQ(sees(kitchen->table().doughContainer()), each.goesOn);
        EXPECT_EQ(kitchen->position().x != shown, each.goesOn);
    }

    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    kitchen->onKitchenOpen();
    // This time the tap comes late in the ride, when only a short way is left.
    pilot->step(22);
    pilot->touch(kitchen->toWorld(exit));
    pilot->step(14);
    const float paused = kitchen->position().x;
    pilot->step(5);
    const float moved = kitchen->position().x - paused;
    wait(1.5);
    // In the first five steps after the pause less than a quarter of the remaining way may be
    // covered, so the view sets off gently however near its goal is.
    EXPECT_LT(moved, (kitchen->position().x - paused) / 4) << "nor does a short way that is left";

    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    const Vec2 floor = kitchen->toWorld(exit) + Vec2(250, 0);
    // A swipe of 200 units in 3 frames leaves the view rolling when the ride to the dough begins.
    // The two movements must not add up.
    pilot->drag(floor, floor - Vec2(200, 0), 3);
    kitchen->onKitchenOpen();
    wait(1.5);
    EXPECT_TRUE(sees(kitchen->table().doughContainer())) << "a scroll that runs out doesn't carry it past";

    order("[sa, ch]");
    takeDough();
    drag(pizzaIn(State::onTable)->position(), kitchen->oven().entryArea().centre());
    take(Topping::SAUCE);
    // A pizza is baking, but sauce is in the hand, so the view must not leave for the oven's exit
    // during the wait.
    const float view = kitchen->position().x;
    wait(4);
    EXPECT_EQ(kitchen->position().x, view) << "he makes another one before this one is baked";
}

TEST_F(FingerTest, WhoHoldsABakedPizzaAtThePicturesEdgeIsShownTheCuttingTable) {
    open(smallTablet());
    order("[sa, ch]");
    const Pizza* pizza = baked();
    // The radius is multiplied by the kitchen's scale here because the places below are on the
    // screen, not in the kitchen.
    const float width = stage.visibleSize().width, radius = reach(pizza) * kitchen->scale();
    kitchen->setX(width - pizza->position().x * kitchen->scale() - 1.7f * radius);
    const Vec2 from = kitchen->toWorld(pizza->position());
    ASSERT_GT(kitchen->toWorld(cuttingTable()).x, width);
    pilot->press(from);
    // The middle of the pizza is 0.9 radius from the edge, so its rim reaches 0.1 radius beyond
    // the picture while the finger is still well inside.
    pilot->move({width - 0.9f * radius, from.y});  // only the pizza's rim is at the edge, not the finger
    pilot->step(90);
    // An empty rectangle is a single point here. The middle of the cutting table must be in sight
    // after 90 steps, so the view may neither stay behind nor run past it.
    EXPECT_TRUE(sees({cuttingTable(), {}})) << "and the view stops there";
    pilot->release(from);
}

TEST_F(FingerTest, WhoThrowsAPizzaAndAtOnceSwipesBackGetsThere) {
    open(smallTablet());
    order("[sa, ch]");
    const Pizza* pizza = baked();
    const float width = stage.visibleSize().width;
    // The cutting table is out of sight.
    kitchen->setX(width - (pizza->position().x + 1.7f * reach(pizza)) * kitchen->scale());
    const Vec2 from = kitchen->toWorld(pizza->position()), middle(width / 2, from.y), way(300, 0);
    pilot->drag(from, {0.97f * width, from.y}, 5);
    // Three steps are enough for the ride to have begun but not to have ended, so the swipe meets
    // a moving view.
    pilot->step(3);
    const float view = kitchen->position().x;  // on its way to the cutting table
    pilot->drag(middle, middle + way, 8);
    // The swipe must bring the view at least its full 300 units back. If the ride went on beneath
    // it, part of that way would be lost.
    EXPECT_GE(kitchen->position().x, view + way.x);
}

TEST_F(FingerTest, ToppingsGoToAPizzaHoweverFarAsideItLies) {
    launch();
    own("BigCounter");
    for (const ToppingEntry& entry : toppingTable) game->unlockTopping(entry.topping);
    open();
    order("[sa, ch, on]");
    takeDough();
    const Pizza* pizza = pizzaIn(State::onTable);
    const Vec2 pot = kitchen->shelf().containerArea(Topping::ONION).centre(), way = pizza->position() - pot;
    // The path is more than three times as wide as it is high, so by its direction alone it could
    // pass for a scroll along the shelf.
    ASSERT_GT(std::abs(way.x), 3 * std::abs(way.y));
    drag(pot, pizza->position());
    EXPECT_EQ(pizza->getPieceCount(Topping::ONION), 1);
    take(Topping::SAUCE);
    look(pot);
    // Starts 5 units inside the pot and ends 25 units outside it, in two frames. The sauce in the
    // hand must give way to the onion although the finger lets go beside the pot.
    const Vec2 edge = kitchen->toWorld({pot.x, kitchen->shelf().containerArea(Topping::ONION).minY() + 5});
    pilot->drag(edge, edge - Vec2(0, 30), 2);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::ONION) << "a hasty tap ends beside the pot";
    const float view = kitchen->position().x;
    pilot->drag(kitchen->toWorld(pot), kitchen->toWorld(pot - Vec2(400, 0)), 8);
    EXPECT_NE(kitchen->position().x, view) << "along the shelf he wants to see more of it";
}

// A drag from a container to a pizza either lays a topping or moves the view.
TEST_F(FingerTest, WhoDragsTheKitchenAlongThePotsDropsNothingOnAPizzaThatIsReady) {
    launch();
    own("BigCounter");
    own("PizzaWarmer");
    for (const ToppingEntry& entry : toppingTable) game->unlockTopping(entry.topping);
    open();
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    deliveries->setupSystem(300, 0);
    using enum Topping;
    struct Case {
        const char* what;
        const char* order;
        Topping topping;
        std::size_t pieces;  // of `topping`, on the pizza already
        bool falls;
    };
    // Prepares one pizza, drags an onion to it from the pot, and checks both outcomes with one
    // flag: either the onion count rises and the view stands still, or the view moves and no onion
    // falls.
    const auto play = [&](const Case& each) {
        SCOPED_TRACE(each.what);
        order(each.order);
        takeDough();
        Pizza* pizza = pizzaIn(State::onTable);
        const std::vector<Vec2> places = pizza->getToppingPositions({});
        // Lays the first `pieces` of the pizza's own places, so that number must not exceed the
        // length of the list. The onions are counted afterwards, because in some cases these
        // pieces are onions themselves.
        for (std::size_t i = 0; i < each.pieces; ++i) pizza->placeTopping(places[i], each.topping, false);
        const int onions = pizza->getPieceCount(ONION);
        const Vec2 pot = kitchen->shelf().containerArea(ONION).centre();
        look((pot + pizza->position()) * 0.5f);
        const float view = kitchen->position().x;
        pilot->drag(kitchen->toWorld(pot), kitchen->toWorld(pizza->position()), 8);
        EXPECT_EQ(pizza->getPieceCount(ONION) > onions, each.falls);
        EXPECT_EQ(kitchen->position().x == view, each.falls);
        kitchen->removePizzasFromPrepareTable();
        // A drag that scrolled may leave the view rolling, so it gets a second to come to rest
        // before the next case.
        wait(1);
    };
    // A whole pizza is full with 18 pieces and a half with 9, so the 17th still leaves room for
    // one more. Two pieces of a wrong topping are forgiven and three are not. Orders with a
    // picture have no such limit.
    for (const Case& each : {
             Case{"nobody wants onions", "[sa, ch]", NONE, 0, false},
             Case{"not together with pepperoni", "[sa, ch, on][sa, ch, pe]", PEPPERONI, 3, false},
             Case{"two have slipped from the hand", "[sa, ch, on]", PEPPERONI, 2, true},
             Case{"there is room for one more", "[sa, ch, on]", ONION, 17, true},
             Case{"it is full", "[sa, ch, on]", ONION, 18, false},
             Case{"the half is full", "[sa, ch|sa, ch, on]", ONION, 9, false},
             Case{"a picture never is", "[sa, ch, on, @smile]", ONION, 18, true},
             Case{"any topping will do", "[sa, ch, any, @smile]", PEPPERONI, 18, true},
         })
        play(each);
    // Deliveries are set up again until one of the courier's pizzas has onions. The customer's own
    // order in the next line has none, so only the courier can be the reason that the onion falls.
    do {
        deliveries->setupSystem(300, 1);
        deliveries->setOrderActive(0);
    } while (std::ranges::count(deliveries->getCurrentDelivery()->pizzas, "Onion") == 0);
    play({"the courier wants them", "[sa, ch]", NONE, 0, true});
}

TEST_F(FingerTest, SauceFromItsPotPassesPizzasThatAreReady) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    // The first pizza is finished in both rounds. The second is bare at first and takes the sauce;
    // then it has pepperoni and must not get any.
    for (const bool isReady : {false, true}) {
        SCOPED_TRACE(isReady);
        takeDough();
        const RefPtr<Pizza> first = pizzaIn(State::onTable);
        takeDough();
        // The first pizza is given as the one to skip, since both have the same state.
        Pizza* second = kitchen->state().pizzaIn(State::onTable, first);
        ASSERT_TRUE(second);
        first->autoSauceOrCheese(true, Pizza::wholePizza, false);
        first->autoSauceOrCheese(false, Pizza::wholePizza, false);
        // Pepperoni on bare dough: this pizza is meant to have no sauce.
        if (isReady) second->autoPlaceTopping(Topping::PEPPERONI, Pizza::wholePizza, false);
        // Counted before the drag, because the first pizza already has sauce and must get no more
        // from a ladle that merely passes.
        const int sauce = first->getPieceCount(Topping::SAUCE);
        const Vec2 home = first->position(), goal = second->position();
        drag(kitchen->shelf().containerArea(Topping::SAUCE).centre(), goal);
        EXPECT_EQ(first->position(), home) << "nobody pulls it";
        EXPECT_EQ(first->getPieceCount(Topping::SAUCE), sauce);
        EXPECT_EQ(second->position(), goal);
        EXPECT_EQ(second->getPieceCount(Topping::SAUCE) > 0, !isReady);
        kitchen->removePizzasFromPrepareTable();
    }
}

TEST_F(FingerTest, SauceFromItsPotAlsoGoesToDoughThatStillLands) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    takeDough();
    const Rect pot = kitchen->shelf().containerArea(Topping::SAUCE);
    const Rect spot = kitchen->table().getPizzaSpotRect(kitchen->table().spots().back());
    // The finger's path leads past the first pizza.
    const Vec2 from(pot.midX(), pot.maxY() - 20), to = spot.centre() + Vec2(0, 120), way = to - from;
    ASSERT_GT(std::abs(way.x), 3 * std::abs(way.y));
    // In the first round the dough isn't in the list of pizzas yet when the finger sets out; in
    // the second it is already there, but flung.
    for (const bool flies : {true, false}) {
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        if (!flies) pilot->runUntil([&] { return pizzaIn(State::flung); });
        look((from + to) * 0.5f);
        const float view = kitchen->position().x;
        pilot->press(kitchen->toWorld(from));
        // Only four moves, so that the dough is in the same phase at the end of the path as at its
        // start. The assertion below makes sure of it.
        for (int i = 1; i <= 4; ++i) pilot->move(kitchen->toWorld(from.lerp(to, float(i) / 4)));
        ASSERT_EQ(pizzaIn(State::flung) == nullptr, flies);
        // The dough lands while the finger waits near it, and only the last short move to the
        // middle of the spot is made over a real pizza.
        wait(1.5);
        pilot->move(kitchen->toWorld(spot.centre()));
        pilot->release(kitchen->toWorld(spot.centre()));
        EXPECT_EQ(kitchen->position().x, view);
        EXPECT_GT(kitchen->state().pizzas.back()->getPieceCount(Topping::SAUCE), 0);
        kitchen->removePizzasFromPrepareTable();
        // Puts a pizza back on the table after the clearing, so the next round also has one to
        // pass.
        takeDough();
    }
}

TEST_F(FingerTest, ALadleThatHasComeWellIntoAnotherPizzaGoesOnWithThatOne) {
    launch();
    own("BigCounter");
    for (const ToppingEntry& entry : toppingTable) game->unlockTopping(entry.topping);
    open();
    order("[sa, ch][sa, ch][sa, ch]");
    const auto& spots = kitchen->table().spots();
    const Vec2 first = kitchen->table().getPizzaSpotRect(spots[0]).centre();
    const Vec2 apart = kitchen->table().getPizzaSpotRect(spots[1]).centre() - first;
    // Expresses the oven's entry in the unit of the paths, where 1 is the distance between two
    // spots. With spots at 200 and 500 and the entry at 1100 it is (1100 - 200) / 300 = 3.
    const float oven = (kitchen->oven().entryArea().midX() - first.x) / apart.x;
    struct Case {
        const char* what;
        std::string pizzas;      // r: bare dough, c: cheese only, d: sauce and cheese, l: still landing
        std::vector<float> way;  // the finger's path; 0 is the first pizza's middle, 1 the next one's
        std::string sauce;       // x: this pizza gets sauce, X: also at its left edge, a dot: none
        bool isPulled = false;   // the first pizza is pulled into the oven
    };
    // The letters of `sauce` stand in the order of `pizzas`. A path from 0.3 to 1 reaches the next
    // pizza's middle, which then also gets sauce at the edge where the finger came in. One that
    // turns at 0.75 has only touched it, and leaves it bare.
    for (const Case& each : {
             Case{"he has brushed the first one's rim", "rrr", {0.3f, 1}, "xX."},
             Case{"he has only brushed the next one's", "rrr", {0, 0.75f, 0}, "x.."},
             Case{"over all three and back", "rrr", {1, 2, 0}, "xXX"},
             Case{"the next one still lands", "rl", {0.3f, 1}, "xX"},
             Case{"the one where he began still lands", "rl", {0.8f, 0}, "xX"},
             Case{"the one where he began needs none", "rd", {0.8f, 0}, "x."},
             Case{"... or sauce below its cheese", "rc", {0.8f, 0}, "xX"},
             Case{"the others happen to be done", "rdd", {0, oven}, "x.."},
             Case{"he pulls one that is done", "drr", {0, oven}, "...", true},
         }) {
        SCOPED_TRACE(each.what);
        std::vector<RefPtr<Pizza>> pizzas;
        std::vector<int> before;
        for (const char kind : each.pizzas) {
            tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
            pilot->runUntil([&] { return pizzaIn(State::flung); });
            // Dough that should still be landing gets no wait. It has to be the last of its case,
            // since any further pizza would give it time to land.
            if (kind != 'l') wait(1);
            pizzas.push_back(kitchen->state().pizzas.back());
            // For 'd' both are laid, sauce first. For 'c' the round with sauce is skipped and only
            // the cheese is laid.
            for (const bool sauce : {true, false})
                if (kind == 'd' || (kind == 'c' && !sauce))
                    pizzas.back()->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
            // A finished pizza already has sauce, so the count before the stroke is needed to tell
            // the new dabs from the old.
            before.push_back(pizzas.back()->getPieceCount(Topping::SAUCE));
        }
        pilot->key(KeyCode::digit1);
        look(first + apart);
        const auto place = [&](float share) { return kitchen->toWorld(first + apart * share); };
        pilot->press(place(each.way.front()));
        // Each leg of the path is cut into twenty moves. Longer jumps could pass over a pizza
        // without a single move inside it.
        for (std::size_t i = 1; i < each.way.size(); ++i)
            for (int step = 1; step <= 20; ++step)
                pilot->move(place(std::lerp(each.way[i - 1], each.way[i], float(step) / 20)));
        wait(1);
        pilot->release(place(each.way.back()));
        std::string sauce;
        for (std::size_t i = 0; i < pizzas.size(); ++i) {
            // Dabs are measured from the pizza's middle without its scale, as the radius is. With
            // a radius of 100, a dab left of -60 counts as lying at the left edge.
            const float edge = -0.6f * pizzas[i]->getRadius();
            // Skips as many pieces as there were before, which relies on new pieces being added at
            // the end of the list.
            const auto dabs = pizzas[i]->facts().of(Topping::SAUCE) | std::views::drop(before[i]);
            sauce += dabs.empty() ? '.' : std::ranges::any_of(dabs, [&](Vec2 dab) { return dab.x < edge; }) ? 'X' : 'x';
        }
        EXPECT_EQ(sauce, each.sauce);
        for (const auto& pizza : pizzas)
            EXPECT_EQ(pizza->getState() == State::enteringOven, each.isPulled && pizza == pizzas.front());
        kitchen->removePizzasFromPrepareTable();
    }
}

TEST_F(FingerTest, AKeyThatChangesTheToppingMeanwhileTakesNothingFromThePizza) {
    open();
    order("[sa, ch]");
    takeDough();
    Pizza* pizza = pizzaIn(State::onTable);
    pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
    pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
    pizza->autoSauceOrCheese(false, Pizza::wholePizza, false);
    const int cheese = pizza->getPieceCount(Topping::CHEESE);
    take(Topping::SAUCE);
    // The finger first stops at 0.9 of the radius, still on the pizza. After the key it goes on to
    // 3.6 radii, far beyond the rim.
    const Vec2 home = pizza->position(), edge(0.9f * pizza->getRadius() * pizza->scale(), 0);
    look(home);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(home + edge));
    pilot->step();
    // The key changes the topping from sauce to cheese in the middle of a touch that began with
    // sauce. What follows must not treat the cheese on the pizza as something to take away.
    pilot->key(KeyCode::digit2);
    pilot->move(kitchen->toWorld(home + edge * 4));
    pilot->step();
    pilot->release(kitchen->toWorld(home + edge * 4));
    wait(1);
    EXPECT_EQ(pizza->getPieceCount(Topping::CHEESE), cheese);
}

TEST_F(FingerTest, ACallThatComesInDecidesNothing) {
    open();
    // Cutting is left to the hand, so that a cut at the end of the test could only come from the
    // cancelled stroke.
    order("[sa, ch]", {.autoCut = false});
    pilot->press(kitchen->toWorld(kitchen->table().doughHome(0)));
    input.cancelTouch();
    wait(2);
    // Dough is counted under NONE. A press that is cancelled before its release must not have
    // spent a piece.
    EXPECT_EQ(counter.portions[Topping::NONE], 0) << "dough costs money";
    takeDough();
    const RefPtr<Pizza> raw = pizzaIn(State::onTable);
    const Vec2 home = raw->position();
    look(home);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(kitchen->oven().entryArea().centre()));
    pilot->step();
    // The prompt appears while the finger holds the dough over the oven's entry, and the release
    // comes only afterwards. That release must not count as a drop, so the dough goes home.
    showQuitPrompt(stage.runningScene(), [] {});
    pilot->release(kitchen->toWorld(kitchen->oven().entryArea().centre()));
    wait(1);
    EXPECT_EQ(raw->getState(), State::onTable) << "bare dough in the oven";
    EXPECT_EQ(raw->position(), home);
    tap("Resume");
    wait(1);

    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    const Vec2 cutter = kitchen->cuttingTable().cutter()->box().centre();
    look(cutter);
    pilot->press(kitchen->toWorld(cutter));
    pilot->move(kitchen->toWorld(cutter) + Vec2(0, -60));
    pilot->step();
    // The laser shows that a cut is really being aimed. Without this check the missing cut below
    // could simply mean that the stroke never began.
    ASSERT_TRUE(kitchen->cuttingTable().laser()->isVisible());
    input.cancelTouch();
    pilot->step();
    EXPECT_EQ(pizza->getCutCount(), 0);
    EXPECT_TRUE(kitchen->cuttingTable().cutter()->isVisible());
}

// The touch is cancelled as it begins: the kitchen gets neither `ended` nor `cancelled`.
TEST_F(FingerTest, ATouchThatIsTakenAwayAsItBeginsDisturbsNoOther) {
    open();
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    look(pizza->position());
    // The callback runs while the press is still being handled, and here it cancels that very
    // touch. The original is kept and put back right after the press, so the touches that follow
    // run undisturbed.
    const auto viewTaken = std::exchange(kitchen->viewTaken, [] { input.cancelTouch(); });
    pilot->press(kitchen->toWorld(pizza->position()));
    kitchen->viewTaken = viewTaken;
    wait(1);
    // One touch elsewhere and then an ordinary drag: both would suffer if the kitchen still
    // believed that the first finger was down.
    pilot->touch({stage.visibleSize().width / 2, 5});
    wait(0.5);
    drag(pizza->position(), kitchen->oven().entryArea().centre());
    EXPECT_EQ(pizza->getState(), State::enteringOven);
}

TEST_F(FingerTest, WhatIsCarriedWhenTheKitchenClosesStaysInIt) {
    open();
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position();
    const Size trash = frames.get("trash_left")->size();
    const Rect bin(0.25f * trash.width, 0, trash.width, trash.height);
    // Straight below the pizza's home, at the height of the bin's middle. The finger waits beside
    // the bin, so only a movement of the kitchen can bring the bin under it.
    const Vec2 lower(home.x, bin.midY());
    kitchen->setX(0);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(lower));
    pilot->step();
    // Kept as a screen place, because the finger stays where it is while the kitchen moves beneath
    // it.
    const Vec2 finger = kitchen->toWorld(lower);
    kitchen->clearOrder();
    drawer->close({});
    // The closing drawer moves the trash bin under the finger.
    pilot->runUntil([&] { return bin.contains(kitchen->fromWorld(finger)); }, 60);
    // The release now happens over the bin, but the kitchen is closing. The pizza must be neither
    // thrown away nor left there, and the checks at the end find it at home.
    pilot->release(finger);
    pilot->press(kitchen->toWorld(home));
    EXPECT_FALSE(kitchen->state().held) << "too late to take it again";
    pilot->release(kitchen->toWorld(home));
    wait(2);
    EXPECT_EQ(pizza->getState(), State::onTable);
    EXPECT_EQ(pizza->position(), home);
}
