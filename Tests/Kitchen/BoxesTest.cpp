// Handing over: boxes, the warmer, and customers who leave at the wrong moment.
#include <algorithm>

#include "Content/DeliveryManager.h"
#include "Engine/Engine.h"
#include "Kitchen/WarmerInventoryView.h"
#include "OpenKitchen.h"
#include "Shell/GameEvents.h"

using namespace engine;

namespace {

class BoxesTest : public OpenKitchen {
protected:
    // The upgrade is unlocked and activated between launching and opening, so that the kitchen is
    // opened with its warmer.
    void openWithWarmer() {
        launch();
        game->unlockUpgrade("PizzaWarmer");
        profile->activateUpgradeItem("PizzaWarmer");
        open();
    }
    // Makes a pizza, bakes it and puts it on the cutting table.
    Pizza* onCuttingTable() {
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        if (!pizza) return nullptr;
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
        drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
        EXPECT_EQ(pizza->getState(), State::onCuttingTable);
        // Returns a plain pointer to a pizza that the kitchen holds. A test that needs it after
        // the kitchen may have let go of it keeps it in a RefPtr.
        return pizza;
    }
    Vec2 boxes() const { return kitchen->boxes().place(); }
    void store(int count) {
        // Each pizza goes through the whole kitchen first; the wait lets it arrive in the warmer
        // before the next one is made.
        for (int i = 0; i < count; ++i) {
            drag(onCuttingTable()->position(), kitchen->warmer().place());
            wait(3);
        }
    }
    int stored() const { return int(kitchen->warmer().warmer()->getStoredPizzas().size()); }
    // Gives null if the tap opened nothing, which is how a test can tell that the warmer is busy.
    WarmerInventoryView* openWarmer() {
        tapAt(kitchen->warmer().place());
        pilot->step(12);
        return pilot->find<WarmerInventoryView>();
    }
    // The slot is an index among the window's buttons, where those of the stored pizzas come
    // first. After one is thrown away, the same number may mean another pizza.
    void choose(WarmerInventoryView* view, int slot) {
        pilot->tap(pilot->findAll<Button>(view->getWindow())[std::size_t(slot)]);
    }
};

}  // namespace

TEST_F(BoxesTest, TwoPizzasAreBoxedAndHandedOver) {
    open();
    order("[sa, ch], [sa, ch, pe]");
    drag(onCuttingTable()->position(), boxes());
    wait(3);
    EXPECT_EQ(kitchen->boxes().getBoxCount(), 2) << "the next one has come down";
    EXPECT_TRUE(counter.handOvers.empty());
    const Pizza* second = onCuttingTable();
    // With one of two pizzas boxed the customer is bound to stay.
    EXPECT_TRUE(kitchen->isCustomerLocked()) << "he doesn't leave half of his order in its box";
    drag(second->position(), boxes());
    wait(4);
    ASSERT_EQ(counter.handOvers.size(), 1u);
    // Both pizzas come in one hand-over, not in one each.
    EXPECT_EQ(counter.handOvers[0].size(), 2u);
    EXPECT_EQ(kitchen->getPizzasMadeTodayAmount(), 2);
    EXPECT_EQ(kitchen->boxes().getBoxCount(), 0);
    EXPECT_TRUE(kitchen->state().pizzas.empty());
}

TEST_F(BoxesTest, OnlyAPizzaThatIsDoneGoesFromThePicturesEdgeIntoItsBox) {
    struct Case {
        const char *ordered, *what;
        bool pepperoni;
        State where;
    };
    // "0" asks for an uncut pizza, so nothing but the toppings and the baking can keep it out of
    // the box. Only the first pizza matches its order; the other three must stop on the cutting
    // table.
    for (const Case& each : {Case{"[sa, ch, 0]", "nobody wants it cut", false, State::boxed},
                             Case{"[sa, ch, 0]", "nobody wants pepperoni", true, State::onCuttingTable},
                             Case{"[sa, ch, pe, 0]", "pepperoni is missing", false, State::onCuttingTable},
                             Case{"[sa, ch, wd, 0]", "it has to be baked again", false, State::onCuttingTable}}) {
        SCOPED_TRACE(each.what);
        // Each case gets a fresh kitchen; otherwise the pizza left on the cutting table by one
        // case would be in the way of the next.
        if (drawer) drawer->removeFromParent();
        open();
        order(each.ordered);
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        // True puts on the sauce and false the cheese, here before the baking.
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        if (each.pepperoni) pizza->autoPlaceTopping(Topping::PEPPERONI, Pizza::wholePizza, false);
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        pilot->runUntil([&] { return pizza->getState() == State::outOfOven; });
        look(pizza->position());
        const Vec2 from = kitchen->toWorld(pizza->position());
        // The finger stops at 97 percent of the picture's width, at the height where it started,
        // and never reaches the box itself.
        pilot->drag(from, {0.97f * stage.visibleSize().width, from.y});
        EXPECT_EQ(pizza->getState(), each.where);
    }
}

TEST_F(BoxesTest, ABadPizzaIsNotSoldByMistake) {
    open();
    order("[sa, ch, 0]");
    const RefPtr<Pizza> pizza = baked();
    // Sauce and cheese on the left half only: this isn't what was ordered, so the box must not
    // take it too easily.
    for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::leftHalf, false);
    struct Case {
        const char* what;
        int frames;  // until he lets it go at the picture's right edge
        State where;
    };
    // The three cases follow one pizza. The first throw brings it from the oven to the cutting
    // table, a slow drag leaves it there, and the same quick throw from the table then boxes it.
    // Their order therefore matters.
    for (const Case& each :
         {Case{"thrown from the oven", 5, State::onCuttingTable},
          Case{"carried on past the box", 30, State::onCuttingTable}, Case{"thrown into the box", 5, State::boxed}}) {
        look(pizza->position());
        const Vec2 from = kitchen->toWorld(pizza->position()), edge(stage.visibleSize().width - 5, from.y);
        pilot->press(from);
        // The target shifts by one point in every other move, so the finger never reports the same
        // place twice running.
        for (int i = 0; i < each.frames; ++i) pilot->move(edge - Vec2(float(i % 2), 0));
        pilot->release(edge);
        EXPECT_EQ(pizza->getState(), each.where) << each.what;
        wait(1);
    }
}

TEST_F(BoxesTest, RawPizzaGoesBackInSight) {
    open();
    order("[sa, ch]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position();
    look(home);
    pilot->press(kitchen->toWorld(home));
    pilot->move(kitchen->toWorld(home + Vec2(60, 0)));
    pilot->step();
    // The view moves to the boxes while the finger holds the pizza, which takes the pizza's home
    // out of the middle of the picture.
    look(boxes());
    pilot->move(kitchen->toWorld(boxes()));
    pilot->step(2);
    pilot->release(kitchen->toWorld(boxes()));
    wait(2);
    EXPECT_EQ(pizza->getState(), State::onTable);
    EXPECT_EQ(pizza->position(), home);
    // The position alone would also be right off screen, so the home's place in the picture is
    // checked as well.
    const float seen = kitchen->toWorld(home).x;
    EXPECT_TRUE(seen > 0 && seen < stage.visibleSize().width) << "at " << seen;
}

TEST_F(BoxesTest, WhoLeavesWhileAPizzaFliesLeavesItToThePlayer) {
    open();
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = onCuttingTable();
    look(boxes());
    // Followed by two frames only, so that the pizza is still on its way when the customer leaves.
    pilot->drag(kitchen->toWorld(pizza->position()), kitchen->toWorld(boxes()), 8);
    pilot->step(2);
    // The state is already "boxed" during the flight. Were it not, the rest of the test would
    // check nothing.
    ASSERT_EQ(pizza->getState(), State::boxed);
    kitchen->clearOrder();
    EXPECT_TRUE(kitchen->state().isTaken(State::onCuttingTable)) << "its place is kept";
    // The new order wants pepperoni, which the flying pizza lacks, and still the pizza must return
    // to the table instead of going into the new customer's box.
    order("[sa, ch, pe]");
    wait(1);
    EXPECT_EQ(pizza->getState(), State::onCuttingTable) << "it isn't the next customer's";
    EXPECT_NEAR(pizza->position().distance(kitchen->cuttingTable().cuttingArea().centre()), 0, 1);

    drag(pizza->position(), boxes());
    wait(4);
    EXPECT_EQ(counter.handOvers.size(), 1u) << "but he may have it";
}

TEST_F(BoxesTest, WhoLeavesWhileBoxesCloseOrGoTakesNothingFromTheNext) {
    open();
    // The customer leaves while the box is closing over his pizza, or while the box is sliding away.
    for (const double seconds : {0.6, 1.5}) {
        SCOPED_TRACE(seconds);
        order("[sa, ch]");
        drag(onCuttingTable()->position(), boxes());
        // Half a second is taken off, which leaves waits of 0.1 and 1 second.
        wait(seconds - 0.5);
        kitchen->clearOrder();
        wait(3);
        EXPECT_TRUE(counter.handOvers.empty());
        EXPECT_TRUE(kitchen->state().pizzas.empty());
    }
    // A complete order afterwards shows that neither departure has left a box or a lock behind.
    order("[sa, ch]");
    drag(onCuttingTable()->position(), boxes());
    wait(4);
    EXPECT_EQ(counter.handOvers.size(), 1u);
}

TEST_F(BoxesTest, TheWarmerKeepsPizzasAndServesThem) {
    openWithWarmer();
    store(3);
    ASSERT_EQ(stored(), 3);
    EXPECT_FALSE(kitchen->warmer().isBusy());
    order("[sa, ch], [sa, ch]");

    WarmerInventoryView* view = openWarmer();
    ASSERT_TRUE(view);
    choose(view, 0);
    choose(view, 2);
    // The third choice goes beyond the two pizzas ordered, and the count has to stay at 2.
    choose(view, 1);
    EXPECT_TRUE(pilot->findText("2", view)) << "he has ordered two";
    tap("Serve");
    wait(1);
    EXPECT_EQ(stored(), 2) << "one flies, the other waits for its box";
    EXPECT_FALSE(openWarmer()) << "busy";
    // Waits for the first box to be filled instead of a fixed time, so the lock is checked between
    // the two pizzas.
    pilot->runUntil([&] { return kitchen->boxes().getFilledCount() == 1; });
    EXPECT_TRUE(kitchen->isCustomerLocked()) << "he waits for the second one";
    wait(8);
    ASSERT_EQ(counter.handOvers.size(), 1u);
    EXPECT_EQ(stored(), 1);
}

TEST_F(BoxesTest, WhatIsLeftOfAnOrderStaysInTheWarmer) {
    openWithWarmer();
    store(3);
    order("[sa, ch], [sa, ch], [sa, ch]");
    WarmerInventoryView* view = openWarmer();
    ASSERT_TRUE(view);
    for (int i = 0; i < 3; ++i) choose(view, i);
    tap("Serve");
    // As soon as one of three has left the warmer, the customer goes. That one has to fly back,
    // and the others must not follow it.
    pilot->runUntil([&] { return stored() == 2; });
    kitchen->clearOrder();
    wait(4);
    EXPECT_EQ(stored(), 3) << "the first one was still flying";
    EXPECT_FALSE(kitchen->warmer().isBusy());
    EXPECT_TRUE(kitchen->state().pizzas.empty());

    // When a stored pizza is thrown away, the others move up to fill the gap.
    order("[sa, ch]");
    view = openWarmer();
    ASSERT_TRUE(view);
    // Held by RefPtr so that they can still be compared after one has been handed over.
    const RefPtr<Pizza> first = kitchen->warmer().warmer()->getStoredPizzas()[0];
    const RefPtr<Pizza> last = kitchen->warmer().warmer()->getStoredPizzas()[2];
    choose(view, 1);
    tap("trash");
    pilot->step(2);
    EXPECT_EQ(pilot->findAll<Pizza>(view->getWindow()), (std::vector<Pizza*>{first, last}));
    // Slot 1 now means the former third pizza, as the second is gone. If the gap weren't closed,
    // the wrong one would be served.
    choose(view, 1);
    tap("Serve");
    wait(4);
    EXPECT_EQ(counter.handOvers.size(), 1u);
    EXPECT_EQ(kitchen->warmer().warmer()->getStoredPizzas(), std::vector{first}) << "he got the one that was chosen";
}

TEST_F(BoxesTest, TheCourierWaitsUntilHeIsServed) {
    openWithWarmer();
    // Even with an empty warmer and no order the courier waits for "Serve".
    counter.timeRunning = false;
    kitchen->onDorereDeliveryTime();
    pilot->step(12);
    ASSERT_TRUE(pilot->find<WarmerInventoryView>());
    pilot->key(KeyCode::back);
    // Neither the back key nor the closing of the kitchen may get rid of the courier: a second
    // later the popup has to be there, whether it stayed or came back.
    events.send(gameEvents::kitchenClosed);
    wait(1);
    ASSERT_TRUE(pilot->find<WarmerInventoryView>()) << "he would stand there for ever";
    EXPECT_FALSE(counter.timeRunning);
    tap("Serve");
    wait(1);
    EXPECT_FALSE(pilot->find<WarmerInventoryView>());
    EXPECT_EQ(counter.handOvers.size(), 1u);
    // The clock runs again only once he has been served, even though he got nothing.
    EXPECT_TRUE(counter.timeRunning);
}

TEST_F(BoxesTest, TheCourierAlsoGetsWhatLiesBakedOnTheTable) {
    openWithWarmer();
    Pizza* cheese = onCuttingTable();
    // Sauce and cheese are placed on both sides of the middle, at -50 and 50, to make a cheese
    // pizza.
    for (const Topping topping : {Topping::SAUCE, Topping::CHEESE})
        for (const float side : {-50.0f, 50.0f}) cheese->placeTopping({side, 0}, topping, true);
    DeliveryManager* deliveries = DeliveryManager::getInstance();
    // The same pizza serves both rounds. The first courier doesn't want it, so it stays on the
    // table; the second does, and it moves into the warmer when he comes.
    for (const bool wanted : {false, true}) {
        const auto isWanted = [&] {
            return std::ranges::count(deliveries->getCurrentDelivery()->pizzas, "Cheese") > 0;
        };
        // Picks a delivery at random: with a cheese pizza if `wanted`, else without one.
        do {
            deliveries->setupSystem(300, 1);
            deliveries->setOrderActive(0);
        } while (isWanted() != wanted);
        deliveries->update(1);
        kitchen->onDorereDeliveryTime();
        pilot->step(12);
        auto* view = pilot->find<WarmerInventoryView>();
        ASSERT_TRUE(view);
        // False and true compare as 0 and 1 stored pizzas.
        EXPECT_EQ(stored(), wanted);
        EXPECT_EQ(kitchen->state().contains(cheese), !wanted);
        if (wanted) {
            tap("Serve");
            pilot->step(12);
            // Still the one hand-over from the first round: "Serve" without a choice gives the
            // second courier nothing as long as there is something for him.
            EXPECT_EQ(counter.handOvers.size(), 1u) << "nothing has been chosen for him";
            choose(view, 0);
        }
        tap("Serve");
        wait(1);
    }
    ASSERT_EQ(counter.handOvers.size(), 2u);
    // The first courier left with none of the first kind of pizza he wanted, the second with all
    // of it.
    EXPECT_EQ(counter.handOvers[0][0].missingCount, counter.handOvers[0][0].orderedCount);
    EXPECT_EQ(counter.handOvers[1][0].missingCount, 0);
}
