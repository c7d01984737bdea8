// Sauce or cheese in the hand, and the finger begins beside a pizza: does it spread, carry the pizza or move the view?
#include "Engine/Input/Input.h"
#include "OpenKitchen.h"
#include "Widgets/PointingHand.h"

using namespace engine;

namespace {
// Adds to the open kitchen a finger that follows a path measured in pizza radii. A test presses
// and moves with go(), may check while the finger is still down, and then ends the touch with
// letGo(). The two share `finger`, so letGo() releases where go() last moved to.
class LadleTest : public OpenKitchen {
protected:
    // Relies on the newest pizza standing last in the kitchen's list. The pointer owns nothing, so
    // a test that follows a pizza off the table keeps a RefPtr instead.
    Pizza* raw() {
        takeDough();
        return kitchen->state().pizzas.back();
    }
    // `way`: in radii from the pizza's middle. The finger stays down.
    void go(const Pizza* pizza, const std::vector<Vec2>& way) {
        // Middle and radius are read once, before the press. The path therefore stays fixed in the
        // kitchen even while the pizza itself is carried along it.
        const Vec2 home = pizza->position();
        const float radius = reach(pizza);
        const auto place = [&](Vec2 radii) { return kitchen->toWorld(home + radii * radius); };
        const float view = kitchen->position().x;
        // `way` needs at least one point. With just one, the loop below does nothing and `finger`
        // keeps its old value, so a plain tap is written as the same point twice.
        pilot->press(place(way.front()));
        for (std::size_t i = 1; i < way.size(); ++i)
            for (int step = 1; step <= 6; ++step) {
                // Worked out again for each step, as the view may have moved.
                finger = place(way[i - 1].lerp(way[i], float(step) / 6));
                pilot->move(finger);
            }
        // Taken before the release, so whatever the view does after letGo() isn't counted.
        slid = kitchen->position().x - view;
    }
    void letGo() {
        pilot->release(finger);
        // States and dabs are checked after this second, when the release has had time to take
        // effect.
        wait(1);
    }
    // Back and forth over a pizza, from the corner of its board and on to `end`.
    static std::vector<Vec2> rubbing(const std::vector<Vec2>& end) {
        std::vector<Vec2> way = {{-1, 1}};
        float side = 1.1f;
        // Nine points with y from 0.85 down to -0.75, alternating between 1.1 and -1.1 in x. Each
        // stroke thus runs out over the pizza's edge, and the last point is {1.1, -0.75}, on the
        // oven's side, where `end` takes over.
        for (float y = 0.85f; y > -0.9f; y -= 0.2f, side = -side) way.push_back({side, y});
        way.insert(way.end(), end.begin(), end.end());
        return way;
    }
    // In world coordinates, so it is stale as soon as the view moves. Tests that move the pilot
    // themselves set it too if they want letGo() to release there.
    Vec2 finger;
    // How far the kitchen moved in x during the last go(); zero means that the finger did
    // something else than move the view.
    float slid = 0;
};
}  // namespace

// Where the finger begins decides what it does. From the board's corner or the counter it may
// spread; beginning at the corner and going on to the oven carries the pizza; going off without
// meeting the pizza moves the view.
TEST_F(LadleTest, SpreadsAcrossThePizzaAndCarriesItPastIt) {
    open();
    order("[sa, ch][sa, ch]");
    const Pizza* pizza = raw();
    // Each later pizza is held to the scale of the first one, so no stroke may leave a pizza
    // enlarged or shrunk.
    const float scale = pizza->scale();
    struct Case {
        const char* what;
        std::vector<Vec2> way;
        // A range, as the number of dabs depends on how the moves fall; 0 and 0 demand a clean
        // pizza.
        std::size_t least, most;  // dabs
        bool baked, keepsLadle;
        bool slides = false;  // the view moves
    };
    // The last row must stay last: its pizza goes into the oven and isn't replaced in the loop. It
    // shares its way over the middle and on to 2.4 radii with the row before, but begins on the
    // board at {-1, -1} instead of on the counter. So it ends with no dabs and in the oven, where
    // the other keeps its sauce and its place.
    for (const Case& each : {
             Case{"across it, from its board", {{-1, -1}, {0.5f, 0}}, 4, 10, false, true},
             Case{"... and from the counter below it", {{0, -1.5f}, {0, 0.5f}}, 4, 10, false, true},
             Case{"he stops before it", {{-1, -1}, {-0.8f, -0.8f}}, 0, 0, false, true},
             Case{"... from below", {{0, -1.5f}, {0, -1.1f}}, 0, 0, false, true},
             Case{"away from it", {{0, -1.5f}, {-1.5f, -1.6f}}, 0, 0, false, true, true},
             Case{"a tap on its board", {{-1, -1}, {-1, -1}}, 0, 0, false, true},
             Case{"a tap on the counter", {{0, -1.5f}, {0, -1.5f}}, 0, 0, false, false},
             Case{"one of many strokes is too long", rubbing({{1.75f, -0.8f}, {0, 0}}), 50, 80, false, true},
             Case{"he swings out widely", {{-1.05f, 0.8f}, {2.2f, 0.5f}, {-1, 0}, {2.2f, -0.5f}}, 20, 50, false, true},
             Case{"he rubs and goes on to the oven", rubbing({{2.4f, 0}}), 50, 80, false, true},
             Case{"from below, and on to the oven", {{0, -1.5f}, {0, 0}, {2.4f, 0}}, 4, 10, false, true},
             Case{"its board, across it to the oven", {{-1, -1}, {0, 0}, {2.4f, 0}}, 0, 0, true, false},
         }) {
        SCOPED_TRACE(each.what);
        // In most rows the ladle stays in the hand for the next one. It is fetched again only
        // where a row has put it down, as the tap on the counter does.
        if (kitchen->shelf().getSelectedTopping() != Topping::SAUCE) take(Topping::SAUCE);
        // One radius to the right of the middle, because several ways run on to 2.2 or 2.4 radii
        // on that side.
        look(pizza->position() + Vec2(reach(pizza), 0));
        counter.spent.clear();
        go(pizza, each.way);
        letGo();
        const std::size_t dabs = pizza->facts().of(Topping::SAUCE).size();
        EXPECT_GE(dabs, each.least);
        EXPECT_LE(dabs, each.most);
        // A pizza's expenses include its dough, which the sauce counter doesn't. With no dabs left
        // both sides are zero, so sauce that is taken back must be paid back as well.
        EXPECT_EQ(counter.spent[Topping::SAUCE], pizza->getExpenses() - game->getDoughCost());
        EXPECT_EQ(pizza->getState(), each.baked ? State::enteringOven : State::onTable);
        EXPECT_EQ(kitchen->shelf().getSelectedTopping(), each.keepsLadle ? Topping::SAUCE : Topping::NONE);
        EXPECT_EQ(slid != 0, each.slides);
        EXPECT_FLOAT_EQ(pizza->scale(), scale);
        if (each.baked) continue;
        kitchen->removePizzasFromPrepareTable();
        pizza = raw();
    }

    Pizza* ready = raw();
    // Sauce first, then cheese, over the whole pizza. Even a pizza with nothing left to spread
    // must stay when the finger begins on the counter, though the same way ends at the oven.
    for (const bool sauce : {true, false}) ready->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    take(Topping::SAUCE);
    look(ready->position() + Vec2(reach(ready), 0));
    go(ready, {{0, -1.5f}, {0, 0}, {2.4f, 0}});
    letGo();
    EXPECT_EQ(ready->getState(), State::onTable) << "nobody pulls a pizza who has begun beside its board";
}

// With two pizzas on the counter, the way to the oven leads over the second. A short way must
// leave sauce on both, a long one must leave both bare and take the first along.
TEST_F(LadleTest, SpreadsOverTwoAndCarriesOnePastTheOther) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    // Counted references, since the first pizza is still looked at after it has left the table.
    RefPtr<Pizza> first = raw();
    const RefPtr<Pizza> second = raw();
    // The distance between both middles in radii of the first pizza, so that {next, 0} is the
    // middle of the second. It isn't worked out again, so each new first pizza has to lie where
    // the old one lay.
    const float next = (second->position().x - first->position().x) / reach(first);
    struct Case {
        const char* what;
        Vec2 from;  // radii from the first pizza's middle
        float end;
        bool baked;
    };
    // The first two rows differ only in their end, 1.8 or 2.4 radii beyond the second pizza's
    // middle. The third begins at 1.08, just outside the dough's edge, on the side of the other
    // pizza.
    for (const Case& each : {Case{"his stroke ends on the belt", {-1, -1}, next + 1.8f, false},
                             Case{"he carries the first one", {-1, -1}, next + 2.4f, true},
                             Case{"... by its edge beside the other", {1.08f, 0}, next + 2.4f, true}}) {
        SCOPED_TRACE(each.what);
        take(Topping::SAUCE);
        look(second->position());
        go(first, {each.from, {next, 0}, {each.end, 0}});
        letGo();
        EXPECT_EQ(first->getState(), each.baked ? State::enteringOven : State::onTable);
        for (const auto& pizza : {first, second}) EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE) > 0, !each.baked);
        // Sauce from the first row would otherwise still lie there in the second, which expects
        // none on either pizza.
        for (const auto& pizza : {first, second}) pizza->takeStrokesBack(Topping::SAUCE, 100, 0);
        if (!each.baked) continue;
        pilot->runUntil([&] { return first->getState() == State::inOven; });  // there is room on the belt again
        first = raw();
    }
}

// The stroke is made while the dough is still in the air, and the finger stays down until it has
// landed. Only then are the dabs counted.
TEST_F(LadleTest, FindsDoughThatStillLands) {
    open();
    order("[sa, ch]");
    take(Topping::SAUCE);
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    ASSERT_TRUE(pilot->runUntil([&] { return pizzaIn(State::flung); }));
    take(Topping::SAUCE);
    const Pizza* pizza = pizzaIn(State::flung);
    look(pizza->position());
    go(pizza, {{0, -1.5f}, {0, 0.5f}});
    // Makes sure that the whole stroke came before the landing; otherwise the test would prove
    // nothing about flying dough.
    ASSERT_EQ(pizza->getState(), State::flung);
    wait(1);
    letGo();
    EXPECT_GT(pizza->getPieceCount(Topping::SAUCE), 3);
}

// Here the finger has been lifted before the dough lands. What it spread must wait for the
// landing, reach the right pizza and be paid once.
TEST_F(LadleTest, LeavesOnLandingDoughWhatItHasSpreadBeforeItIsLifted) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    const auto& spots = kitchen->table().spots();
    // No pizza lies there yet when the finger moves, so the places come from the spots and not
    // from pizzas.
    const Vec2 first = kitchen->table().getPizzaSpotRect(spots[0]).centre();
    const Vec2 second = kitchen->table().getPizzaSpotRect(spots[1]).centre();
    const auto throwDough = [&] { tapAt(kitchen->table().doughHome(kitchen->table().getDough(false))); };
    struct Case {
        const char* what;
        Topping topping;
        std::vector<Vec2> way;
        std::vector<std::pair<int, int>> dabs;  // at least and at most, on each pizza
    };
    // Three tenths of the way between the spots, to either side of the first one: the stroke stays
    // clear of the second pizza.
    const Vec2 edge = (second - first) * 0.3f, pot = kitchen->shelf().containerArea(Topping::SAUCE).centre();
    for (const Case& each : {
             Case{"a tap", Topping::SAUCE, {first, first}, {{1, 1}, {0, 0}}},
             Case{"a stroke", Topping::CHEESE, {first - edge, first + edge}, {{4, 12}, {0, 0}}},
             Case{"over two", Topping::SAUCE, {first, second}, {{3, 9}, {3, 9}}},
             Case{"out of its pot", Topping::SAUCE, {pot, first}, {{3, 9}, {0, 0}}},
             Case{"a piece falls nowhere", Topping::PEPPERONI, {first, first}, {{0, 0}, {0, 0}}},
         }) {
        SCOPED_TRACE(each.what);
        counter.spent.clear();
        throwDough();
        throwDough();
        take(each.topping);
        look((first + second) * 0.5f);
        pilot->drag(kitchen->toWorld(each.way.front()), kitchen->toWorld(each.way.back()), 4);
        // Both doughs must still be flying when the drag is over.
        ASSERT_FALSE(pizzaIn(State::onTable));
        pilot->key(KeyCode::digit2);  // takes cheese before the dough has landed
        wait(2);
        // Begins at minus two doughs, because each pizza's expenses contain one. With one dab of
        // price c and dough of price d: -2d + (d + c) + d = c, which is what the counter must have
        // taken.
        int spent = -2 * game->getDoughCost();
        ASSERT_EQ(kitchen->state().pizzas.size(), 2u);
        for (const auto& pizza : kitchen->state().pizzas) {
            // Chosen by spot, as the order in the list needn't be the order on the table.
            const auto [least, most] = each.dabs[pizza->getPizzaSpot() == spots[0] ? 0 : 1];
            EXPECT_GE(pizza->getPieceCount(each.topping), least);
            EXPECT_LE(pizza->getPieceCount(each.topping), most);
            spent += pizza->getExpenses();
        }
        EXPECT_EQ(counter.spent[each.topping], spent) << "he pays it once";
        kitchen->removePizzasFromPrepareTable();
        wait(1);
    }
}

// Sauce is drawn from its pot across a finished pizza to a spot where dough is about to land. The
// finished one gets nothing more, the new one gets its sauce.
TEST_F(LadleTest, PassesAReadyPizzaOnItsWayToLandingDough) {
    launch();
    own("BigCounter");
    open();
    order("[sa, ch][sa, ch]");
    Pizza* ready = raw();
    for (const bool sauce : {true, false}) ready->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
    const int before = ready->getPieceCount(Topping::SAUCE);
    const Vec2 pot = kitchen->shelf().containerArea(Topping::SAUCE).centre();
    const Vec2 next = kitchen->table().getPizzaSpotRect(kitchen->table().spots()[1]).centre();
    tapAt(kitchen->table().doughHome(kitchen->table().getDough(false)));
    look((ready->position() + next) * 0.5f);
    pilot->press(kitchen->toWorld(pot));
    // Both rounds start from the ready pizza. The first therefore puts the finger four times on
    // its middle, straight from the pot, and the second goes on to the next spot in quarters.
    for (const Vec2 place : {ready->position(), next})
        for (int i = 1; i <= 4; ++i) pilot->move(finger = kitchen->toWorld(ready->position().lerp(place, i / 4.0f)));
    letGo();
    wait(1);
    EXPECT_EQ(ready->getPieceCount(Topping::SAUCE), before);
    EXPECT_GT(kitchen->state().pizzas.back()->getPieceCount(Topping::SAUCE), 2);
}

// The player has pulled at his pizza in vain: a hand shows how to take it by its board's corner. If he only touches the
// corner, the hand stays.
TEST_F(LadleTest, TheLessonsHandStaysUntilThePizzaIsLifted) {
    launch();
    own("BigCounter");
    open({}, 2);
    const Pizza* pizza = raw();
    take(Topping::SAUCE);
    for (int pulls = 0; pulls < 2; ++pulls) drag(pizza->position(), kitchen->oven().entryArea().centre());
    ASSERT_TRUE(pilot->find<PointingHand>());
    look(pizza->position());
    // Twice the same point: the finger touches the corner and stays down without travelling.
    go(pizza, {{1, -1}, {1, -1}});
    EXPECT_TRUE(pilot->find<PointingHand>());
    // Each move is measured from the corner, as `finger` isn't updated: 20, 40 and so on up to 100
    // in all. That is far enough to lift the pizza.
    for (int i = 1; i <= 5; ++i) pilot->move(finger + Vec2(20.0f * float(i), 0));
    EXPECT_TRUE(kitchen->state().held);
    EXPECT_FALSE(pilot->find<PointingHand>());
    // The finger is still down and holds the pizza; the touch is cancelled rather than released,
    // so nothing is dropped anywhere.
    input.cancelTouch();
}
