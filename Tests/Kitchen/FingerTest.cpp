// Fingers at bad moments: while boxes close, customers go, or a place is taken.
#include <cmath>

#include "Content/DeliveryManager.h"
#include "Engine/Graphics/Frames.h"
#include "Engine/Input/Input.h"
#include "OpenKitchen.h"
#include "Widgets/PointingHand.h"
#include "Widgets/Prompts.h"

using namespace engine;

namespace {

class FingerTest : public OpenKitchen {
protected:
    Pizza* baked() {
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        if (!pizza) return nullptr;
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        EXPECT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
        return pizza;
    }
    Vec2 cuttingTable() const { return kitchen->cuttingTable().cuttingArea().centre(); }
};

}  // namespace

TEST_F(FingerTest, OnePizzaLiesOnTheCuttingTableAndTheNextOneGoesBack) {
    open();
    order("[sa, ch][sa, ch]");
    const Pizza* first = baked();
    drag(first->position(), cuttingTable());
    const Pizza* second = baked();
    drag(second->position(), cuttingTable());
    wait(1);
    EXPECT_EQ(first->getState(), State::onCuttingTable);
    EXPECT_EQ(second->getState(), State::outOfOven);
    EXPECT_NEAR(second->position().distance(kitchen->oven().exitArea().centre()), 0, 1);

    drag(first->position(), kitchen->boxes().place());
    wait(3);
    drag(second->position(), cuttingTable());
    drag(second->position(), second->position() + Vec2(60, 0));
    EXPECT_EQ(second->getState(), State::onCuttingTable);
    EXPECT_TRUE(kitchen->isCustomerLocked()) << "put back, but half of his order is in its box";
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
    const RefPtr<Pizza> second = pizzaIn(State::onTable);
    drag(first->position(), kitchen->boxes().place());
    take(Topping::SAUCE);
    // A part of the table is out of sight.
    kitchen->setX(-1.2f * kitchen->table().counter()->position().x);
    pilot->press(kitchen->toWorld(second->position()));
    pilot->step();
    const float view = kitchen->position().x;
    ASSERT_EQ(kitchen->boxes().getBoxCount(), 1);
    wait(3);
    EXPECT_EQ(kitchen->boxes().getBoxCount(), 2);
    EXPECT_EQ(kitchen->position().x, view);
    pilot->release(kitchen->toWorld(second->position()));
}

TEST_F(FingerTest, WhoDragsWhatHeCannotHaveDoesNotPaintWithSomethingElse) {
    open({}, 1);
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    take(Topping::SAUCE);
    drag(kitchen->shelf().containerArea(Topping::PEPPERONI).centre(), pizza->position());
    EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE), 0) << "pepperoni is locked";
    drag(kitchen->shelf().containerArea(Topping::SAUCE).centre(), pizza->position());
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 0);
}

TEST_F(FingerTest, AHastyFingerNeedNotReachTwice) {
    open();
    order("[sa, ch]");
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    take(Topping::SAUCE);
    ASSERT_TRUE(kitchen->state().pizzas.empty()) << "the dough still flies";
    const Vec2 place = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front()).centre(), aside(60, 30);
    look(place);
    const float view = kitchen->position().x;
    pilot->press(kitchen->toWorld(place - aside));
    for (int i = 0; i < 20; ++i) {
        pilot->move(kitchen->toWorld(i % 2 ? place - aside : place + aside));
        pilot->step();
    }
    wait(1);
    pilot->release(kitchen->toWorld(place));
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    ASSERT_TRUE(pizza);
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 10);
    EXPECT_EQ(kitchen->position().x, view) << "nobody means the kitchen";

    tapAt(cuttingTable());  // the sauce goes back
    drag(place, kitchen->oven().entryArea().centre());
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->oven().comesOut(pizza); }, 1000));
    drag(pizza->position() + Vec2(0.8f * pizza->getRadius() * pizza->scale(), 0), cuttingTable());
    EXPECT_EQ(pizza->getState(), State::onCuttingTable) << "the belt may still run";
    EXPECT_EQ(pizza->getBakeStage(), 1);

    const Vec2 cutter = kitchen->cuttingTable().cutter()->box().centre();
    tapAt(cutter);
    EXPECT_EQ(pizza->getCutCount(), 0) << "only to see what it is";
    drag(cutter, cuttingTable());
    EXPECT_EQ(pizza->getCutCount(), 0) << "which way?";
    drag(cutter, cuttingTable() * 2 - cutter);
    EXPECT_EQ(pizza->getCutCount(), 1) << "straight across";
}

TEST_F(FingerTest, WhoReachesWhereAPizzaWillLieGetsItAndNotTheKitchen) {
    open(smallTablet());
    order("[sa, ch]");
    const Vec2 oven = kitchen->oven().entryArea().centre();
    const Rect spot = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front());
    const Vec2 corner = spot.centre() + Vec2(0.4f * spot.size.width, -0.4f * spot.size.height);
    const auto dragFrom = [&](Vec2 from, Vec2 to) {
        const float view = kitchen->position().x;
        pilot->press(kitchen->toWorld(from));
        for (int i = 1; i <= 8; ++i) {
            pilot->move(kitchen->toWorld(from.lerp(to, float(i) / 8)));
            pilot->step();
        }
        EXPECT_EQ(kitchen->position().x, view);
    };
    for (const Topping inHand : {Topping::SAUCE, Topping::NONE}) {
        SCOPED_TRACE(int(inHand));
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        if (inHand != Topping::NONE) take(inHand);
        ASSERT_TRUE(pilot->runUntil([&] { return pizzaIn(State::flung); }));
        look(spot.centre());
        pilot->step(9);
        const RefPtr<Pizza> pizza = pizzaIn(State::flung);
        dragFrom(corner, corner - Vec2(40, 0));
        wait(1);
        EXPECT_EQ(kitchen->state().held == pizza, inHand == Topping::NONE) << "the board is below it now";
        pilot->move(kitchen->toWorld(spot.centre()));
        pilot->step();
        EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE) > 0, inHand == Topping::SAUCE);
        look((spot.centre() + oven) * 0.5f);
        pilot->move(kitchen->toWorld(oven));
        pilot->step();
        pilot->release(kitchen->toWorld(oven));
        wait(0.5);
        EXPECT_EQ(pizza->getState(), inHand == Topping::NONE ? State::enteringOven : State::onTable);
        if (inHand != Topping::NONE) kitchen->removePizzasFromPrepareTable();
        tapAt({spot.midX(), 0.99f * kitchen->size().height});
    }

    const RefPtr<Pizza> pizza = pizzaIn(State::enteringOven);
    const Rect exit = kitchen->oven().exitArea();
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::inOven; }, 1000));
    look(exit.centre());
    const float view = kitchen->position().x;
    pilot->drag(kitchen->toWorld(exit.centre()), kitchen->toWorld(exit.centre()) - Vec2(80, 0), 3);
    EXPECT_NE(kitchen->position().x, view) << "nothing of it shows yet";
    const float radius = pizza->getRadius() * pizza->scale();
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->position().x + radius > exit.minX() - 5; }, 1000));
    ASSERT_FALSE(kitchen->oven().comesOut(pizza));
    look((exit.centre() + cuttingTable()) * 0.5f);
    for (const Vec2 place : {Vec2(exit.minX() - 3, exit.midY()), pizza->position()}) {
        dragFrom(place, place + Vec2(200, 0));
        pilot->release(kitchen->toWorld(place));
    }
    dragFrom(exit.centre(), cuttingTable());
    ASSERT_TRUE(pilot->runUntil([&] { return kitchen->state().held == pizza; }, 1000));
    pilot->release(kitchen->toWorld(cuttingTable()));
    EXPECT_EQ(pizza->getState(), State::onCuttingTable);
}

TEST_F(FingerTest, HiredHandsAlsoCoverTheHalvesThatWereTappedBeforeTheDoughHadLanded) {
    launch();
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe]");
    const Vec2 place = kitchen->table().getPizzaSpotRect(kitchen->table().spots().front()).centre(), aside(60, 0);
    for (const bool both : {false, true}) {
        SCOPED_TRACE(both);
        tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
        take(Topping::PEPPERONI);
        ASSERT_TRUE(kitchen->state().pizzas.empty()) << "the dough still flies";
        // So hasty that he ends beside it.
        look(place);
        pilot->drag(kitchen->toWorld(place - aside), kitchen->toWorld(place - aside * 5), 3);
        ASSERT_TRUE(pilot->runUntil([&] { return pizzaIn(State::flung); }));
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
    EXPECT_EQ(counter.portions[Topping::PEPPERONI], 27);

    takeDough();
    wait(2);
    EXPECT_EQ(pizzaIn(State::onTable)->getPieceCount(Topping::PEPPERONI), 0) << "that was for the other one";

    kitchen->removePizzasFromPrepareTable();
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
    const Vec2 grip(0.8f * pizza->getRadius() * pizza->scale(), 0);
    const Rect entry = kitchen->oven().entryArea(), box = kitchen->boxes().area();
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
    carry(pizza->position(), home);
    carry(home + grip, {entry.minX() + 5, entry.midY()});
    EXPECT_EQ(pizza->getState(), State::enteringOven) << "not on the spot beside it";
    ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
    carry(pizza->position(), cuttingTable());
    carry(pizza->position() + grip, {box.minX() + 5, box.midY()});
    EXPECT_EQ(pizza->getState(), State::boxed);
}

TEST_F(FingerTest, ATapOnlyPausesTheViewOnItsWay) {
    launch(smallTablet());
    open(smallTablet());
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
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
        kitchen->onKitchenOpen();
        pilot->step(8);
        const float view = kitchen->position().x;
        const Vec2 finger = kitchen->toWorld(each.place);
        pilot->press(finger);
        pilot->step(5);
        EXPECT_EQ(kitchen->position().x, view) << "nothing slides away below a finger";
        pilot->move(finger + Vec2(each.way, 0));
        pilot->step(5);
        const float shown = kitchen->position().x;
        pilot->release(finger + Vec2(each.way, 0));
        pilot->step(12);
        if (each.way == 0) {
            EXPECT_EQ(kitchen->position().x, shown) << "the next piece falls where he has aimed";
        }
        pilot->step(6);
        EXPECT_FALSE(sees(kitchen->table().doughContainer())) << "it doesn't jump";
        wait(1.5);
        EXPECT_EQ(sees(kitchen->table().doughContainer()), each.goesOn);
        EXPECT_EQ(kitchen->position().x != shown, each.goesOn);
    }

    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    kitchen->onKitchenOpen();
    pilot->step(22);
    pilot->touch(kitchen->toWorld(exit));
    pilot->step(14);
    const float paused = kitchen->position().x;
    pilot->step(5);
    const float moved = kitchen->position().x - paused;
    wait(1.5);
    EXPECT_LT(moved, (kitchen->position().x - paused) / 4) << "nor does a short way that is left";

    look(cuttingTable());
    order("[sa, ch][sa, ch]");
    const Vec2 floor = kitchen->toWorld(exit) + Vec2(250, 0);
    pilot->drag(floor, floor - Vec2(200, 0), 3);
    kitchen->onKitchenOpen();
    wait(1.5);
    EXPECT_TRUE(sees(kitchen->table().doughContainer())) << "a scroll that runs out doesn't carry it past";

    order("[sa, ch]");
    takeDough();
    drag(pizzaIn(State::onTable)->position(), kitchen->oven().entryArea().centre());
    take(Topping::SAUCE);
    const float view = kitchen->position().x;
    wait(4);
    EXPECT_EQ(kitchen->position().x, view) << "he makes another one before this one is baked";
}

TEST_F(FingerTest, ASwipeFromTheBareWoodCutsAlongItsWayOrShowsMoreOfTheKitchen) {
    open();
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    const Size wood = kitchen->cuttingTable().cuttingArea().size;
    struct Case {
        const char* what;
        Vec2 from, to;  // from the middle, in halves of the wood
        int cuts;
        float angle;
        bool scrolls;
    };
    for (const Case& each : {
             Case{"past the pizza", {-0.95f, -0.9f}, {-0.4f, -0.95f}, 0, 0, true},
             Case{"away from it", {-0.95f, 0.3f}, {-1.5f, 0.3f}, 0, 0, true},
             Case{"not far enough", {0, -0.96f}, {0, 0.1f}, 0, 0, false},
             Case{"straight, beside the middle", {0.3f, -0.96f}, {0.3f, 0.9f}, 1, 90, false},
             Case{"on a slant",
                  {-0.9f, -0.9f},
                  {0.7f, 0.7f},
                  2,
                  toDegrees(Vec2(wood.width, wood.height).angle()),
                  false},
             Case{"down again, where it is cut already",
                  {-0.1f, 0.96f},
                  {0.05f, -0.9f},
                  2,
                  toDegrees(Vec2(wood.width, wood.height).angle()),
                  false},
             Case{"on the other slant, from where the cutter may be hung",
                  {-0.9f, 0.9f},
                  {0.7f, -0.7f},
                  3,
                  -toDegrees(Vec2(wood.width, wood.height).angle()),
                  false},
             Case{"six slices are enough",
                  {0, -0.96f},
                  {0.5f, 0.9f},
                  3,
                  -toDegrees(Vec2(wood.width, wood.height).angle()),
                  false},
         }) {
        SCOPED_TRACE(each.what);
        const auto place = [&](Vec2 share) {
            return cuttingTable() + Vec2(share.x * wood.width, share.y * wood.height) * 0.5f;
        };
        look(cuttingTable());
        const float view = kitchen->position().x;
        pilot->drag(kitchen->toWorld(place(each.from)), kitchen->toWorld(place(each.to)), 8);
        const float shown = kitchen->position().x;
        EXPECT_EQ(shown != view, each.scrolls);
        wait(0.5);
        EXPECT_EQ(kitchen->position().x, shown) << "it stops with the finger";
        EXPECT_EQ(pizza->getCutCount(), each.cuts);
        if (each.cuts > 0) {
            EXPECT_NEAR(std::remainder(pizza->facts().cuts.back().rotation + each.angle, 180), 0, 1);
        }
        EXPECT_TRUE(kitchen->cuttingTable().cutter()->isVisible());
    }

    drag(pizza->position(), kitchen->oven().insideArea().centre());
    ASSERT_EQ(pizza->getState(), State::enteringOven);
    EXPECT_FALSE(kitchen->isCustomerLocked()) << "he has nothing yet, and needn't wait for ever";
    look(pizza->position());
    const float view = kitchen->position().x;
    const Vec2 finger = kitchen->toWorld(pizza->position());
    pilot->drag(finger, finger - Vec2(80, 0), 8);
    EXPECT_NE(kitchen->position().x, view) << "he wants to see it come out";
}

TEST_F(FingerTest, ACutMayBeginOnTheCrustAndWhoCarriesThePizzaAwayByItGetsIt) {
    open();
    order("[sa, ch, 4]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    struct Case {
        const char* what;
        std::vector<Vec2> way;  // from the middle, in radii
        int cuts;
        State state;
    };
    const float radius = reach(pizza), toBox = (kitchen->boxes().place().x - cuttingTable().x) / radius;
    for (const Case& each : {
             Case{"and back again", {{-0.9f, 0}, {1, 0}, {-1.2f, 0}}, 0, State::onCuttingTable},
             Case{"back again from the wood", {{-1.2f, 0}, {1, 0}, {-1.4f, 0}}, 0, State::onCuttingTable},
             Case{"moved about by its middle", {{-0.3f, 0}, {0.7f, 0}}, 0, State::onCuttingTable},
             Case{"across it", {{0, 0.9f}, {0.1f, -1}}, 1, State::onCuttingTable},
             Case{"to the box", {{-0.9f, 0}, {0.9f, 0}, {toBox, 0}}, 1, State::boxed},
         }) {
        SCOPED_TRACE(each.what);
        const auto finger = [&](Vec2 place) { return kitchen->toWorld(cuttingTable() + place * radius); };
        look(cuttingTable());
        pilot->press(finger(each.way.front()));
        for (std::size_t i = 1; i < each.way.size(); ++i)
            for (int step = 1; step <= 8; ++step) {
                pilot->move(finger(each.way[i - 1].lerp(each.way[i], float(step) / 8)));
                pilot->step();
            }
        pilot->release(finger(each.way.back()));
        wait(0.5);
        EXPECT_EQ(pizza->getCutCount(), each.cuts);
        EXPECT_EQ(pizza->getState(), each.state);
        EXPECT_EQ(kitchen->isCustomerLocked(), each.state == State::boxed);
        EXPECT_NEAR(reach(pizza), radius, 0.1f);
    }
}

TEST_F(FingerTest, WhoCarriesAPizzaByItsRimRestsWhereThePictureEndsOnTheWood) {
    open(smallTablet());
    order("[sa, ch]");
    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    const float width = stage.visibleSize().width;
    kitchen->setX(width - (cuttingTable().x + reach(pizza)) * kitchen->scale());
    const Vec2 rim = kitchen->toWorld(cuttingTable() - Vec2(0.9f * reach(pizza), 0)), edge(0.97f * width, rim.y);
    pilot->press(rim);
    pilot->move(edge);
    pilot->step();
    EXPECT_NE(kitchen->state().held, pizza) << "he may cut it";
    wait(0.5);
    EXPECT_EQ(kitchen->state().held, pizza);
    pilot->release(edge);
}

TEST_F(FingerTest, WhoFollowsTheDashedLinesHasSixSlicesEvenIfHeCutAskew) {
    open({}, 1);
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    wait(1);
    const float reach = 0.49f * kitchen->cuttingTable().cuttingArea().size.width;
    for (const float askew : {12, 0, 0}) {
        const auto& lines = pizza->children().back()->children();  // above everything else
        const auto next = std::ranges::find_if(lines, [](const RefPtr<Node>& line) { return line->isVisible(); });
        ASSERT_NE(next, lines.end());
        const Vec2 way = Vec2(reach, 0).rotatedAround({}, toRadians(askew - (*next)->rotation()));
        drag(cuttingTable() - way, cuttingTable() + way);
    }
    EXPECT_EQ(pizza->getCutCount(), 3);
}

TEST_F(FingerTest, WhoPullsAtThePizzaMovesItsBoard) {
    open();
    order("[sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position();
    take(Topping::PEPPERONI);
    drag(home, home + Vec2(20, 0));
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1) << "a hasty tap";
    drag(home, home + Vec2(0, -200));
    EXPECT_EQ(pizza->position(), home);
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI) << "he wasn't through";
    drag(home, kitchen->oven().entryArea().centre());
    EXPECT_EQ(pizza->getState(), State::enteringOven);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::NONE);
}

TEST_F(FingerTest, HiredHandsWaitUntilTheFingerIsLifted) {
    launch(smallTablet());
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe][sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position(), aside(0.5f * pizza->getRadius() * pizza->scale(), 0);
    const Vec2 oven = kitchen->oven().entryArea().centre();
    take(Topping::PEPPERONI);
    look(home);
    pilot->press(kitchen->toWorld(home - aside));
    pilot->move(kitchen->toWorld(home + aside));
    pilot->step();
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 0) << "he may still pull";
    pilot->release(kitchen->toWorld(home + aside));
    pilot->step(2);

    // They are still at work when he pulls at the other half.
    look((home + oven) * 0.5f);
    pilot->press(kitchen->toWorld(home + aside));
    pilot->move(kitchen->toWorld(oven));
    pilot->step(2);
    EXPECT_FALSE(kitchen->state().held);
    wait(2);
    EXPECT_EQ(kitchen->state().held.get(), pizza.get()) << "he needn't reach again";
    pilot->release(kitchen->toWorld(kitchen->oven().entryArea().centre()));
    wait(1);
    EXPECT_EQ(pizza->getState(), State::enteringOven);
    const std::vector<Vec2>& pieces = pizza->facts().of(Topping::PEPPERONI);
    EXPECT_EQ(pieces.size(), 9u) << "only where he has tapped";
    EXPECT_TRUE(std::ranges::all_of(pieces, [](Vec2 piece) { return piece.x < 0; }));
    EXPECT_EQ(counter.portions[Topping::PEPPERONI], 9);

    // Dragged out of their pot they fall where he lets go.
    takeDough();
    const Pizza* second = pizzaIn(State::onTable);
    drag(kitchen->shelf().containerArea(Topping::PEPPERONI).centre(), second->position() + aside);
    wait(2);
    ASSERT_EQ(second->getPieceCount(Topping::PEPPERONI), 9);
    EXPECT_GT(second->facts().of(Topping::PEPPERONI).front().x, 0);
}

TEST_F(FingerTest, WhoPullsTooEarlyPastAnotherPizzaGetsHisOwn) {
    launch();
    own("PepeponiBuddy");
    own("BigCounter");
    open();
    order("[sa, ch, pe][sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> first = pizzaIn(State::onTable);
    takeDough();
    const Pizza* second = kitchen->state().pizzaIn(State::onTable, first);
    ASSERT_TRUE(second);
    take(Topping::PEPPERONI);
    tapAt(first->position() - Vec2(60, 0));
    // By the wood, over the other pizza, while hired hands are still at work.
    const Rect board = first->toParentTransform().apply(boardOf(first)->box());
    const Vec2 corner = board.centre() + Vec2(0.42f * board.size.width, -0.42f * board.size.height);
    look((first->position() + second->position()) * 0.5f);
    pilot->press(kitchen->toWorld(corner));
    for (int i = 1; i <= 20; ++i) pilot->move(kitchen->toWorld(corner.lerp(second->position(), float(i) / 20)));
    wait(2);
    EXPECT_EQ(kitchen->state().held.get(), first.get());
    look(kitchen->oven().entryArea().centre());
    const Vec2 oven = kitchen->toWorld(kitchen->oven().entryArea().centre());
    pilot->move(oven);
    pilot->step();
    pilot->release(oven);
    wait(2);
    EXPECT_EQ(first->getState(), State::enteringOven);
    EXPECT_EQ(first->getPieceCount(Topping::PEPPERONI), 9);
    EXPECT_EQ(second->getPieceCount(Topping::PEPPERONI), 0);
}

TEST_F(FingerTest, WhoPullsAPizzaThatIsReadySpreadsNothingOnIt) {
    launch(smallTablet());
    profile->repairOven(40);
    open();
    order("[sa, ch][sa, ch][sa, ch][sa, ch]");
    // Its near end: fingers go no further than they must.
    const auto oven = [&] {
        const Rect entry = kitchen->oven().entryArea();
        return Vec2(entry.minX() + 5, entry.midY());
    };
    struct Case {
        const char* what;
        int missing;      // of 65 dabs of cheese
        float from;       // radii from its middle
        bool slow, home;  // in how many steps; lets it go where it was
        bool carried;
    };
    for (const Case& each : {
             Case{"across the whole pizza", 0, -0.9f, true, false, true},
             Case{"in one move", 0, 0, false, false, true},
             Case{"and back again", 0, 0, true, true, true},
             Case{"nobody sees that a little cheese is missing", 16, 0, true, false, true},
             Case{"the cheese is missing", 40, 0, true, false, false},
         }) {
        SCOPED_TRACE(each.what);
        takeDough();
        Pizza* pizza = pizzaIn(State::onTable);
        ASSERT_TRUE(pizza);
        pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
        pizza->autoSauceOrCheese(false, Pizza::wholePizza, false);
        pizza->takeStrokesBack(Topping::CHEESE, each.missing, 0);
        const int sauce = pizza->getPieceCount(Topping::SAUCE), worth = pizza->getExpenses();
        counter.spent.clear();
        take(Topping::SAUCE);
        const Vec2 home = pizza->position();
        const Vec2 from = home + Vec2(each.from * pizza->getRadius() * pizza->scale(), 0);
        look((home + oven()) * 0.5f);
        pilot->press(kitchen->toWorld(from));
        for (int i = 1, steps = each.slow ? 20 : 1; i <= steps; ++i) {
            pilot->move(kitchen->toWorld(from.lerp(oven(), float(i) / float(steps))));
            pilot->step();
        }
        const Vec2 end = each.home ? from : oven();
        pilot->move(kitchen->toWorld(end));
        pilot->step();
        pilot->release(kitchen->toWorld(end));
        wait(1);
        EXPECT_EQ(pizza->getState(), each.carried && !each.home ? State::enteringOven : State::onTable);
        EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE) == sauce, each.carried);
        EXPECT_EQ(pizza->getExpenses() == worth, each.carried);
        EXPECT_EQ(counter.spent[Topping::SAUCE] == 0, each.carried);
        EXPECT_EQ(kitchen->shelf().getSelectedTopping(),
                  pizza->getState() == State::onTable ? Topping::SAUCE : Topping::NONE);
        if (pizza->getState() == State::onTable) kitchen->removePizzasFromPrepareTable();
        wait(6);
    }
}

TEST_F(FingerTest, WhoPullsAPizzaToTheEdgeOfThePictureFindsTheOvenBeyondIt) {
    launch(smallTablet());
    open({}, 3);
    struct Case {
        const char* what;
        const char* order;
        bool cheese;  // is on it
        Topping inHand;
        float from, to;  // in shares of the picture, or radii from the pizza's middle
        double rest;
        State state;
    };
    constexpr float edge = 0.97f;
    using enum Topping;
    // What goes into the oven comes last: it would be full.
    for (const Case& each : {
             Case{"a tap", "[sa, ch, pe]", true, PEPPERONI, 0.8f, 0, 0.5, State::onTable},
             Case{"not as far as the edge", "[sa, ch]", true, CHEESE, 0, 0.9f, 0.5, State::onTable},
             Case{"he has only begun with the cheese", "[sa, ch]", false, CHEESE, 0, edge, 0.5, State::onTable},
             Case{"he lets go at once and isn't through", "[sa, ch, pe]", true, CHEESE, 0, edge, 0, State::onTable},
             Case{"with cheese", "[sa, ch]", true, CHEESE, 0, edge, 0.5, State::enteringOven},
             Case{"with pepperoni", "[sa, ch, pe]", true, PEPPERONI, 0.8f, edge, 0.5, State::enteringOven},
             Case{"he lets go at once", "[sa, ch, pe][sa, ch]", true, CHEESE, 0, edge, 0, State::enteringOven},
         }) {
        SCOPED_TRACE(each.what);
        order(each.order);
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
        if (each.cheese) pizza->autoSauceOrCheese(false, Pizza::wholePizza, false);
        take(each.inHand);
        kitchen->setX(0);  // all of the pizza is seen, and nothing of the oven
        const Vec2 from = kitchen->toWorld(pizza->position() + Vec2(each.from * reach(pizza), 0));
        const Vec2 to = each.to > 0 ? Vec2(each.to * stage.visibleSize().width, from.y) : from;
        pilot->press(from);
        for (int i = 1; i <= 6; ++i) {
            pilot->move(from.lerp(to, float(i) / 6));
            pilot->step();
        }
        wait(each.rest);
        pilot->release(to);
        wait(0.5);
        EXPECT_EQ(pizza->getState(), each.state);
        EXPECT_EQ(kitchen->position().x == 0, each.state == State::onTable);
        EXPECT_EQ(pizza->getPieceCount(PEPPERONI), each.to > 0 ? 0 : 1);
        kitchen->removePizzasFromPrepareTable();
        wait(12);
    }
}

TEST_F(FingerTest, WhereThePictureEndsOnAPizzaAStrokeIsAStroke) {
    launch(smallTablet());
    own("BigCounter");
    open();
    order("[sa, ch]");
    takeDough();
    takeDough();
    Pizza* pizza = kitchen->state().pizzas.back();
    for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    take(Topping::CHEESE);
    const float width = stage.visibleSize().width;
    struct Case {
        float middle, from, to;  // in the picture
        double rest;
    };
    for (const Case& each : {Case{0, 5, 60, 0.5}, Case{width - 100, width - 90, width - 10, 0}}) {
        SCOPED_TRACE(each.middle);
        const float view = each.middle - pizza->position().x * kitchen->scale();
        kitchen->setX(view);
        const float y = kitchen->toWorld(pizza->position()).y;
        const int before = pizza->getPieceCount(Topping::CHEESE);
        pilot->press({each.from, y});
        pilot->move({each.to, y});
        wait(each.rest);
        pilot->release({each.to, y});
        wait(0.5);
        EXPECT_GT(pizza->getPieceCount(Topping::CHEESE), before);
        EXPECT_EQ(kitchen->position().x, view);
    }
}

TEST_F(FingerTest, ToppingsGoToAPizzaHoweverFarAsideItLies) {
    launch();
    own("BigCounter");
    for (const ToppingEntry& entry : toppingTable) game->unlockTopping(entry.topping);
    open();
    order("[sa, ch]");
    takeDough();
    const Pizza* pizza = pizzaIn(State::onTable);
    const Vec2 pot = kitchen->shelf().containerArea(Topping::ONION).centre(), way = pizza->position() - pot;
    ASSERT_GT(std::abs(way.x), 3 * std::abs(way.y));
    drag(pot, pizza->position());
    EXPECT_EQ(pizza->getPieceCount(Topping::ONION), 1);
    take(Topping::SAUCE);
    look(pot);
    const Vec2 edge = kitchen->toWorld({pot.x, kitchen->shelf().containerArea(Topping::ONION).minY() + 5});
    pilot->drag(edge, edge - Vec2(0, 30), 2);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::ONION) << "a hasty tap ends beside the pot";
    const float view = kitchen->position().x;
    pilot->drag(kitchen->toWorld(pot), kitchen->toWorld(pot - Vec2(400, 0)), 8);
    EXPECT_NE(kitchen->position().x, view) << "along the shelf he wants to see more of it";
}

TEST_F(FingerTest, SauceFromItsPotPassesAPizzaThatIsReady) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    takeDough();
    const RefPtr<Pizza> first = pizzaIn(State::onTable);
    takeDough();
    const Pizza* second = kitchen->state().pizzaIn(State::onTable, first);
    ASSERT_TRUE(second);
    first->autoSauceOrCheese(true, Pizza::wholePizza, false);
    first->autoSauceOrCheese(false, Pizza::wholePizza, false);
    const int sauce = first->getPieceCount(Topping::SAUCE);
    const Vec2 home = first->position(), goal = second->position();
    drag(kitchen->shelf().containerArea(Topping::SAUCE).centre(), goal);
    EXPECT_EQ(first->position(), home) << "nobody pulls it";
    EXPECT_EQ(first->getPieceCount(Topping::SAUCE), sauce);
    EXPECT_EQ(second->position(), goal);
    EXPECT_GT(second->getPieceCount(Topping::SAUCE), 0);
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
    const Vec2 home = pizza->position(), edge(0.9f * pizza->getRadius() * pizza->scale(), 0);
    look(home);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(home + edge));
    pilot->step();
    pilot->key(KeyCode::digit2);
    pilot->move(kitchen->toWorld(home + edge * 4));
    pilot->step();
    pilot->release(kitchen->toWorld(home + edge * 4));
    wait(1);
    EXPECT_EQ(pizza->getPieceCount(Topping::CHEESE), cheese);
}

TEST_F(FingerTest, WhoRubsAToppingOnLikeSauceBakesNothing) {
    open(smallTablet());
    order("[sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    for (const Topping inHand : {Topping::PEPPERONI, Topping::NONE}) {
        if (inHand != Topping::NONE) take(inHand);
        look(pizza->position());
        const Vec2 middle = kitchen->toWorld(pizza->position());
        pilot->press(middle);
        for (float turn = 0; turn < 12; turn += 0.3f) pilot->move(middle + Vec2(std::cos(turn), std::sin(turn)) * 100);
        pilot->release(middle);
        wait(1);
        EXPECT_EQ(pizza->getState(), State::onTable);
        EXPECT_EQ(kitchen->shelf().getSelectedTopping(), inHand);
        if (inHand != Topping::NONE) tapAt({pizza->position().x, 0.99f * kitchen->size().height});
    }
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1) << "it falls where he lets go";
}

TEST_F(FingerTest, TheHiredCutterAlsoCutsWhatAnotherCustomerHasLeft) {
    launch();
    own("AutoCutter");
    open();
    order("[sa, ch]", {.autoCut = false});
    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    wait(2);
    EXPECT_EQ(pizza->getCutCount(), 0) << "this one wants it by hand";
    kitchen->clearOrder();
    kitchen->addNewOrder(parseOrderText("[sa, ch, 8]"), {});
    pilot->step(15);
    // He is at work: a swipe would be one cut too many.
    const Vec2 corner = Vec2(kitchen->cuttingTable().cuttingArea().size) * 0.47f;
    drag(cuttingTable() - corner, cuttingTable() + corner);
    wait(2);
    EXPECT_FALSE(kitchen->cuttingTable().cutter()->isVisible());
    EXPECT_EQ(pizza->getCutCount(), 4);
}

TEST_F(FingerTest, TheHiredCutterMissesNoBoxAndLeavesTheCouriersPizzaWhole) {
    launch();
    own("AutoCutter");
    own("PizzaWarmer");
    open();
    profile->setRecipeUnlocked("pepperoni", 1);
    DeliveryManager::getInstance()->setupSystem(600, 1);
    DeliveryManager::getInstance()->setOrderActive(0);
    order("[sa, ch, 8]");
    const RefPtr<Pizza> whole = baked();
    const auto top = [&](Topping topping) { whole->autoPlaceTopping(topping, Pizza::wholePizza, false); };
    whole->autoSauceOrCheese(true, Pizza::wholePizza, false);
    whole->autoSauceOrCheese(false, Pizza::wholePizza, false);
    top(Topping::PEPPERONI);
    drag(whole->position(), cuttingTable());
    wait(2);
    EXPECT_EQ(whole->getCutCount(), 0) << DeliveryManager::getInstance()->getCurrentDelivery()->pizzas.front();
    drag(whole->position(), kitchen->boxes().place());
    wait(1);
    EXPECT_EQ(whole->getCutCount(), 4) << "but the guest may have it";
    wait(3);
    EXPECT_EQ(counter.handOvers.size(), 1u);
}

TEST_F(FingerTest, ACallThatComesInDecidesNothing) {
    open();
    order("[sa, ch]", {.autoCut = false});
    pilot->press(kitchen->toWorld(kitchen->table().doughHome(0)));
    input.cancelTouch();
    wait(2);
    EXPECT_EQ(counter.portions[Topping::NONE], 0) << "dough costs money";
    takeDough();
    const RefPtr<Pizza> raw = pizzaIn(State::onTable);
    const Vec2 home = raw->position();
    look(home);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(kitchen->oven().entryArea().centre()));
    pilot->step();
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
    ASSERT_TRUE(kitchen->cuttingTable().laser()->isVisible());
    input.cancelTouch();
    pilot->step();
    EXPECT_EQ(pizza->getCutCount(), 0);
    EXPECT_TRUE(kitchen->cuttingTable().cutter()->isVisible());
}

TEST_F(FingerTest, WhatIsCarriedWhenTheKitchenClosesStaysInIt) {
    open();
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position();
    const Size trash = frames.get("trash_left")->size();
    const Rect bin(0.25f * trash.width, 0, trash.width, trash.height);
    const Vec2 lower(home.x, bin.midY());
    kitchen->setX(0);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(lower));
    pilot->step();
    const Vec2 finger = kitchen->toWorld(lower);
    kitchen->clearOrder();
    drawer->close({});
    // The trash bin slides along below the finger.
    pilot->runUntil([&] { return bin.contains(kitchen->fromWorld(finger)); }, 60);
    pilot->release(finger);
    pilot->press(kitchen->toWorld(home));
    EXPECT_FALSE(kitchen->state().held) << "too late to take it again";
    pilot->release(kitchen->toWorld(home));
    wait(2);
    EXPECT_EQ(pizza->getState(), State::onTable);
    EXPECT_EQ(pizza->position(), home);
}
