// A player who does anything in any order: whatever comes of it, the next customer can be served. ROUNDS=n plays n
// rounds instead of 3.
#include <cstdlib>

#include "Engine/Engine.h"
#include "Engine/System/Random.h"
#include "Kitchen/WarmerInventoryView.h"
#include "OpenKitchen.h"

using namespace engine;

namespace {

class AnyOrder : public OpenKitchen, public testing::WithParamInterface<std::uint64_t> {
protected:
    // Gives 0 to count - 1. The count must not be 0, so callers look for empty lists first.
    static int pick(int count) { return int(Random::next32() % unsigned(count)); }

    // Picks from all stations of the kitchen, whether or not a pizza is there or may go there.
    // Senseless drags are wanted here.
    Vec2 somewhere() const {
        const auto& spots = kitchen->table().spots();
        const Vec2 places[] = {kitchen->table().doughHome(pick(PrepareTable::doughBalls)),
                               kitchen->table().getPizzaSpotRect(spots[std::size_t(pick(int(spots.size())))]).centre(),
                               kitchen->oven().entryArea().centre(),
                               kitchen->oven().exitArea().centre(),
                               kitchen->cuttingTable().cuttingArea().centre(),
                               kitchen->boxes().place(),
                               kitchen->warmer().place(),
                               kitchen->shelf().containerArea(Topping(pick(3))).centre()};
        return places[pick(int(std::size(places)))];
    }
    // Where a pizza is wanted next.
    Vec2 next(const Pizza* pizza) const {
        // In any other state the pizza's own position is returned, which turns the carrying into a
        // drag on the spot.
        switch (pizza->getState()) {
            case State::onTable:
                return kitchen->oven().entryArea().centre();
            case State::outOfOven:
                return kitchen->cuttingTable().cuttingArea().centre();
            case State::onCuttingTable:
                return kitchen->boxes().place();
            default:
                return pizza->position();
        }
    }
    // Describes the kitchen for the failure message, so that a dead end can be understood from the
    // log.
    std::string whatLies() const {
        std::string text;
        for (const auto& pizza : kitchen->state().pizzas)
            text += "; a pizza in state " + std::to_string(int(pizza->getState())) + " at " +
                    std::to_string(int(pizza->position().x));
        return text + "; boxes: " + std::to_string(kitchen->boxes().getBoxCount()) +
               ", missing: " + std::to_string(kitchen->boxes().getMissingCount());
    }
    void carry(Vec2 from, Vec2 to) {
        // The view has to be turned before the points are converted, because toWorld depends on
        // where the kitchen lies at that moment. The drag then takes 3 to 8 frames.
        look((from + to) * 0.5f);
        pilot->drag(kitchen->toWorld(from), kitchen->toWorld(to), 3 + pick(6));
    }
    // Does one sensible step: fetches dough if there is no pizza, else brings some pizza to its
    // next station. Repeated often enough, it should complete an order.
    void carryOn() {
        // A copy, because the kitchen may change its own list during the drag while the reference
        // below is still in use.
        const auto pizzas = kitchen->state().pizzas;
        if (pizzas.empty()) {
            takeDough();
        } else {
            const RefPtr<Pizza>& pizza = pizzas[std::size_t(pick(int(pizzas.size())))];
            carry(pizza->position(), next(pizza));
        }
    }
    void useWarmer() {
        tapAt(kitchen->warmer().place());
        pilot->step(12);
        for (int i = 0; i < 4; ++i) {
            // Looked up anew each time, as the button touched last may have closed the view.
            auto* view = pilot->find<WarmerInventoryView>();
            if (!view) return;
            const auto buttons = pilot->findAll<Button>(view->getWindow());
            pilot->touch(buttons[std::size_t(pick(int(buttons.size())))]->worldBox().centre());
            pilot->step(2);
        }
        pilot->key(KeyCode::back);
        wait(0.7);
    }
    void closeAndOpen() {
        drawer->close({});
        // The pause may be 0 frames, so the drawer can be opened again right after it was told to
        // close.
        pilot->step(pick(40));
        drawer->open({});
        pilot->step(pick(70));
    }
    // Without an order a new one comes first, whatever was drawn. Otherwise, of 24 draws one
    // clears the order, one closes the drawer, two use the warmer, eight drag at random and twelve
    // do something sensible.
    void doAnything() {
        const int what = pick(24);
        if (kitchen->state().order.pizzas.empty())
            kitchen->addNewOrder(parseOrderText(pick(2) == 0 ? "[sa,ch]" : "[sa,ch],[sa,ch]"));
        else if (what == 0)
            kitchen->clearOrder();
        else if (what == 1)
            closeAndOpen();
        else if (what < 4)
            useWarmer();
        else if (what < 12)
            carry(somewhere(), somewhere());
        else
            carryOn();
        pilot->step(pick(30));
    }
};

}  // namespace

TEST_P(AnyOrder, TheNextCustomerCanBeServed) {
    Pilot::Settings settings;
    // The seed is all that distinguishes one player from another.
    settings.seed = GetParam();
    launch(settings);
    for (const char* upgrade : {"PizzaWarmer", "BigCounter"}) {
        game->unlockUpgrade(upgrade);
        profile->activateUpgradeItem(upgrade);
    }
    open(settings);
    const char* rounds = std::getenv("ROUNDS");
    // Text that isn't a number counts as 0, and then no round is played.
    for (int round = rounds ? std::atoi(rounds) : 3; round > 0; --round) {
        for (int i = 0; i < 150; ++i) doAnything();
        // From here the kitchen is brought to rest: no customer, no popup, and a long wait for
        // whatever is still flying or closing.
        kitchen->clearOrder();
        pilot->key(KeyCode::back);  // closes the warmer's popup if it is open
        kitchen->onTap({0, 0});
        wait(60);
        EXPECT_FALSE(kitchen->state().boxing);
        EXPECT_FALSE(kitchen->warmer().isBusy());
        for (const auto& pizza : kitchen->state().pizzas) {
            // A pizza that hangs elsewhere or still has an action running would be stuck between
            // two stations.
            EXPECT_EQ(pizza->parent(), kitchen);
            EXPECT_EQ(pizza->actionCount(), 0);
        }

        order("[sa, ch], [sa, ch], [sa, ch]");
        const std::size_t before = counter.handOvers.size();
        // The loop ends with the first hand-over. 400 steps are only the limit after which the
        // kitchen counts as stuck.
        for (int i = 0; i < 400 && counter.handOvers.size() == before; ++i) {
            carryOn();
            wait(0.5);
        }
        ASSERT_EQ(counter.handOvers.size(), before + 1) << "a dead end" << whatLies();
    }
}

INSTANTIATE_TEST_SUITE_P(Players, AnyOrder, testing::Values(1, 2, 3));
