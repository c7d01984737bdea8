// Somebody who touches everything in any order: the kitchen must never get stuck. KITCHEN_MINUTES sets how long he
// plays, KITCHEN_SEED what he does.
#include <cstdlib>

#include "Engine/Input/Input.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"
#include "OpenKitchen.h"

using namespace engine;

namespace {

// Plays the kitchen at random until the time is up, then checks that it can still be used. Each
// turn doAnything() draws one of 24 actions, and most of those that touch the kitchen take their
// places from somewhere() and their drags from carry(). After the last turn the order and the
// tutorial are ended, cleanUp() throws away the pizzas that are left, and a fresh piece of dough
// proves that play can go on.
int setting(const char* name, int usual) {
    const char* text = std::getenv(name);
    // Text that isn't a number counts as 0, not as `usual`: such a KITCHEN_MINUTES leaves the main
    // loop no time to play.
    return text ? std::atoi(text) : usual;
}

// Gives 0 to sides - 1. `sides` must be above 0, so callers look whether a list is empty before
// they roll for one of its entries.
int roll(int sides) {
    return int(Random::next32() % std::uint32_t(sides));
}

class RandomTest : public OpenKitchen {
protected:
    // A random place, mostly with something to touch.
    Vec2 somewhere() const {
        const auto& pizzas = kitchen->state().pizzas;
        // Repeated labels are weights: of 13 rolls, 4 go to a pizza, 2 to the dough, and only a 9
        // reaches the default, which is any point at all.
        switch (roll(13)) {
            case 0:
            case 10:
                return kitchen->table().doughHome(roll(PrepareTable::doughBalls));
            case 1:
            case 2:
            case 11:
            case 12:
                if (!pizzas.empty()) return pizzas[std::size_t(roll(int(pizzas.size())))]->position();
                return kitchen->oven().entryArea().centre();
            case 3:
                return kitchen->shelf().containerArea(toppingTable[roll(std::size(toppingTable))].topping).centre();
            case 4:
                return kitchen->oven().entryArea().centre();
            case 5:
                return kitchen->cuttingTable().cuttingArea().centre();
            case 6:
                return kitchen->cuttingTable().cutter()->box().centre();
            case 7:
                return kitchen->boxes().area().centre();
            case 8:
                return kitchen->warmer().place();
            default:
                return {float(roll(int(kitchen->size().width))), float(roll(int(kitchen->size().height)))};
        }
    }
    // The view goes along, as when a finger waits at the screen's edge.
    void carry(Vec2 from, Vec2 to) {
        look(from);
        pilot->press(kitchen->toWorld(from));
        pilot->move(kitchen->toWorld(from) + Vec2(60, 0));
        // The view moves while the finger is down, so the points after this are converted again:
        // the same place in the kitchen now lies elsewhere on the screen.
        look(to);
        // One to six moves that close in on the goal: a roll of 5 gives the offsets 15, 12, 9, 6,
        // 3 and 0.
        for (int i = roll(6); i >= 0; --i) pilot->move(kitchen->toWorld(to) + Vec2(3.0f * float(i), 0));
        pilot->release(kitchen->toWorld(to));
    }
    // Carries a pizza on to its next station.
    void bringOn(const Pizza* pizza) {
        // The state picks the goal: from the table to the oven, from the oven to the cutting
        // table, and in any other state to the boxes, even if the pizza can't be taken yet.
        const bool baked = pizza->getState() == State::outOfOven;
        carry(pizza->position(), pizza->getState() == State::onTable ? kitchen->oven().entryArea().centre()
                                 : baked                             ? kitchen->cuttingTable().cuttingArea().centre()
                                                                     : kitchen->boxes().area().centre());
    }
    void doAnything() {
        // The rolls 15 to 23 fall to the default, so 9 turns of 24 are drags between two random
        // places.
        switch (roll(24)) {
            case 0:
                kitchen->clearOrder();
                kitchen->unlockCustomer();
                break;
            case 1:
            case 2:
                if (kitchen->state().order.pizzas.empty())
                    kitchen->addNewOrder(parseOrderText(roll(2) ? "[sa, ch]" : "[sa, ch, pe][sa, ch][sa]"),
                                         {.tutorial = roll(4) == 0, .helpers = roll(2) == 0, .autoCut = roll(2) == 0});
                break;
            case 3:
                drawer->close({});
                pilot->step(roll(40));
                drawer->open({});
                break;
            case 4:
                pilot->key(KeyCode(int(KeyCode::digit0) + roll(9)));
                break;
            case 5:
                pilot->press(kitchen->toWorld(somewhere()));
                pilot->step(roll(10));
                // The touch is cancelled, not released: whatever the finger held must cope without
                // a regular end.
                input.cancelTouch();
                break;
            case 6:
                pilot->step(roll(300));
                break;
            case 7:
                pilot->key(KeyCode::back);
                break;
            case 8:
            case 9:
            case 10:
                tapAt(somewhere());
                break;
            case 11:
            case 12:
            case 13:
            case 14:
                if (const auto& pizzas = kitchen->state().pizzas; !pizzas.empty())
                    bringOn(pizzas[std::size_t(roll(int(pizzas.size())))]);
                break;
            default:
                carry(somewhere(), somewhere());
        }
        pilot->step(1 + roll(10));
    }
    // Throws away all pizzas that are left: none may be stuck.
    void cleanUp() {
        for (int turn = 0; turn < 40 && !kitchen->state().pizzas.empty(); ++turn) {
            wait(12);
            // A topping still in the hand could turn the drags below into strokes, so it is put
            // away first.
            if (kitchen->shelf().getSelectedTopping() != Topping::NONE) tapAt({50, kitchen->size().height * 0.99f});
            // A copy, because throwing a pizza away changes the kitchen's own list during the
            // loop.
            const auto pizzas = kitchen->state().pizzas;
            for (const auto& pizza : pizzas) {
                carry(pizza->position(), {0.3f * kitchen->table().counter()->position().x, 50});
            }
            wait(3);
        }
    }
};

}  // namespace

TEST_F(RandomTest, ThereIsAlwaysAWayOn) {
    Pilot::Settings settings;
    settings.seed = std::uint64_t(setting("KITCHEN_SEED", 7));
    launch(settings);
    for (const char* upgrade : {"PizzaWarmer", "BigCounter", "OvenBooster"}) own(upgrade);
    for (const auto& [topping, item] : game->getToppingItems()) game->unlockTopping(topping);
    open(settings);
    const double end = double(engine::Clock::seconds()) + 60.0 * setting("KITCHEN_MINUTES", 10);
    // Any other scene that runs later counts as a popup over the kitchen.
    Scene* scene = stage.runningScene();
    while (double(engine::Clock::seconds()) < end) {
        doAnything();
        // The popup that sells oil for the oven is a scene of its own: the back key closes it.
        for (int i = 0; i < 20 && stage.runningScene() != scene; ++i) {
            pilot->key(KeyCode::back);
            wait(1);
        }
        // After 20 tries the test stops here, since further actions would miss the kitchen.
        ASSERT_EQ(stage.runningScene(), scene) << "a popup that can't be closed";
    }
    kitchen->clearOrder();
    kitchen->setTutorial(false);
    for (int i = 0; i < 5; ++i) {
        pilot->key(KeyCode::back);
        wait(3);
    }
    if (!drawer->isOpen()) drawer->open({});
    cleanUp();
    // Reports every pizza that is left instead of stopping at the first one.
    for (const auto& pizza : kitchen->state().pizzas)
        ADD_FAILURE() << "a pizza in state " << int(pizza->getState()) << " can't be taken, at " << pizza->position().x
                      << ", " << pizza->position().y;
    EXPECT_EQ(pilot->errors(), std::vector<std::string>());
    takeDough();
    EXPECT_TRUE(pizzaIn(State::onTable)) << "no dough can be had any more";
}
