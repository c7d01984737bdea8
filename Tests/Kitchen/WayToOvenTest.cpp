// Pizzas are pulled into the oven, also with a topping in the hand, or when the oven is out of sight.
#include <cmath>

#include "OpenKitchen.h"

using namespace engine;

namespace {
// Checks when a finger that moves across a pizza carries it to the oven and when it spreads the
// topping in the hand. The tests put dough on the table, top it directly up to the wanted stage,
// and then press, move and release through the pilot. The outcome is read from the pizza's state,
// its count of pieces and the topping that is still in the hand. What decides is how far the
// finger goes, whether the pizza still lacks something, and whether the stroke filled a gap.
class WayToOvenTest : public OpenKitchen {};
}  // namespace

TEST_F(WayToOvenTest, WhoPullsAtThePizzaMovesItsBoard) {
    open();
    order("[sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    const Vec2 home = pizza->position();
    take(Topping::PEPPERONI);
    // A way of 20 is so short that it still counts as a tap and lays one piece.
    drag(home, home + Vec2(20, 0));
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1) << "a hasty tap";
    // A long pull that doesn't end at the oven: the pizza goes back home, no second piece falls,
    // and the pepperoni stays in the hand.
    drag(home, home + Vec2(0, -200));
    EXPECT_EQ(pizza->position(), home);
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::PEPPERONI) << "he wasn't through";
    drag(home, kitchen->oven().entryArea().centre());
    EXPECT_EQ(pizza->getState(), State::enteringOven);
    EXPECT_EQ(kitchen->shelf().getSelectedTopping(), Topping::NONE);
}

TEST_F(WayToOvenTest, WhoThrowsAPizzaBeyondTheTableMeansTheOven) {
    launch();
    // Their containers stand between the table and the oven.
    for (const ToppingEntry& each : toppingTable) game->unlockTopping(each.topping);
    // Rows to compare: the last two have the same pizza without pepperoni, and only the distance
    // decides, 2.5 radii against 1.7. With 18 pieces and 2.5 radii, pepperoni in the hand doesn't
    // stop the throw, but cheese does, as it is spread by stroking.
    const struct {
        const char* who;
        int pieces;
        Topping inHand;
        float way;  // in radii
        State end;
    } cases[] = {
        {"throws it", 18, Topping::NONE, 2.5f, State::enteringOven},
        {"throws it with a piece still in his hand", 18, Topping::PEPPERONI, 2.5f, State::enteringOven},
        {"rubs on the next piece", 2, Topping::PEPPERONI, 1.7f, State::onTable},
        {"spreads more cheese", 18, Topping::CHEESE, 2.5f, State::onTable},
        {"bakes one ahead, without its pepperoni", 0, Topping::NONE, 2.5f, State::enteringOven},
        {"moves it, and has still to top it", 0, Topping::NONE, 1.7f, State::onTable},
    };
    for (const auto& each : cases) {
        open();
        order("[sa, ch, pe]");
        // Dough is taken until the last spot has its pizza, so the throw starts from there and the
        // spots before it are filled.
        const auto& spots = kitchen->table().spots();
        while (!spots.back()->getPizza()) takeDough();
        const RefPtr<Pizza> pizza = spots.back()->getPizza();
        for (const bool sauce : {true, false}) pizza->autoSauceOrCheese(sauce, Pizza::wholePizza, false);
        // Lays the pieces in a row through the middle: 18 of them go from x = -45 to x = 40.
        for (int i = 0; i < each.pieces; ++i) pizza->placeTopping({float(i) * 5 - 45, 0}, Topping::PEPPERONI, false);
        if (each.inHand != Topping::NONE) take(each.inHand);
        // reach() gives the length of one radius here, so `way` means the same whatever the size
        // of the pizza.
        const Vec2 from = pizza->position(), to = from + Vec2(each.way * reach(pizza), 0);
        look((from + to) * 0.5f);
        pilot->drag(kitchen->toWorld(from), kitchen->toWorld(to), 5);
        EXPECT_EQ(pizza->getState(), each.end) << "who " << each.who;
        stage.runningScene()->removeAllChildren();
    }
}

TEST_F(WayToOvenTest, HiredHandsWaitUntilTheFingerIsLiftedAndHurryWhenItPulls) {
    launch(smallTablet());
    own("PepeponiBuddy");
    open();
    order("[sa, ch, pe][sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    // The radius is in the pizza's own measure; its scale turns it into the kitchen's. `aside` is
    // thus the middle of one half.
    const Vec2 home = pizza->position(), aside(0.5f * pizza->getRadius() * pizza->scale(), 0);
    const Vec2 oven = kitchen->oven().entryArea().centre();
    take(Topping::PEPPERONI);
    look(home);
    // The finger comes down on the left half and is lifted on the right one. The helper covers the
    // left half, as the checks below show: the place of the press counts.
    pilot->press(kitchen->toWorld(home - aside));
    pilot->move(kitchen->toWorld(home + aside));
    pilot->step();
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 0) << "he may still pull";
    pilot->release(kitchen->toWorld(home + aside));
    pilot->step(2);

    // The helper is still covering the left half when the player pulls the pizza by its right half.
    const auto sounds = sound.played().size();
    look((home + oven) * 0.5f);
    pilot->press(kitchen->toWorld(home + aside));
    pilot->move(kitchen->toWorld(oven));
    pilot->step(2);
    // The pizza is held after only two steps, so the helper's remaining pieces must have been laid
    // at once.
    EXPECT_EQ(kitchen->state().held.get(), pizza.get()) << "he needn't wait";
    EXPECT_LE(sound.played().size(), sounds + 1) << "nine at once would rattle";
    pilot->release(kitchen->toWorld(kitchen->oven().entryArea().centre()));
    wait(1);
    EXPECT_EQ(pizza->getState(), State::enteringOven);
    // Half of a full topping of 18. The pull by the right half adds nothing, and the portions used
    // are 9 as well.
    const std::vector<Vec2>& pieces = pizza->facts().of(Topping::PEPPERONI);
    EXPECT_EQ(pieces.size(), 9u) << "only where he has tapped";
    EXPECT_TRUE(std::ranges::all_of(pieces, [](Vec2 piece) { return piece.x < 0; }));
    EXPECT_EQ(counter.portions[Topping::PEPPERONI], 9);

    // Pepperoni dragged out of its container covers the half where the finger lets go.
    takeDough();
    // The first pizza is already entering the oven, so the only one on the table is the new one.
    const Pizza* second = pizzaIn(State::onTable);
    drag(kitchen->shelf().containerArea(Topping::PEPPERONI).centre(), second->position() + aside);
    wait(2);
    ASSERT_EQ(second->getPieceCount(Topping::PEPPERONI), 9);
    EXPECT_GT(second->facts().of(Topping::PEPPERONI).front().x, 0);
}

TEST_F(WayToOvenTest, WhoPullsTooEarlyPastAnotherPizzaGetsHisOwn) {
    launch();
    own("PepeponiBuddy");
    own("BigCounter");
    open();
    order("[sa, ch, pe][sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> first = pizzaIn(State::onTable);
    takeDough();
    // Looks for a pizza on the table other than `first`.
    const Pizza* second = kitchen->state().pizzaIn(State::onTable, first);
    ASSERT_TRUE(second);
    take(Topping::PEPPERONI);
    tapAt(first->position() - Vec2(60, 0));
    // While a helper is still at work on the first pizza, the player pulls it by its board across the other one.
    const Rect board = first->toParentTransform().apply(boardOf(first)->box());
    // The board's edges are at 0.5 of its size from the centre, so 0.42 both ways is just inside a
    // corner, where the round pizza doesn't reach.
    const Vec2 corner = board.centre() + Vec2(0.42f * board.size.width, -0.42f * board.size.height);
    look((first->position() + second->position()) * 0.5f);
    pilot->press(kitchen->toWorld(corner));
    // Twenty moves without a step between them, the last one right on the middle of the second
    // pizza.
    for (int i = 1; i <= 20; ++i) pilot->move(kitchen->toWorld(corner.lerp(second->position(), float(i) / 20)));
    EXPECT_EQ(kitchen->state().held.get(), first.get()) << "they hurry";
    look(kitchen->oven().entryArea().centre());
    // Converted only after look(), as the view has moved under the finger.
    const Vec2 oven = kitchen->toWorld(kitchen->oven().entryArea().centre());
    pilot->move(oven);
    pilot->step();
    pilot->release(oven);
    wait(2);
    EXPECT_EQ(first->getState(), State::enteringOven);
    // The helper's half is complete although the pizza was pulled away, and the pepperoni in the
    // hand left nothing on the pizza that was crossed.
    EXPECT_EQ(first->getPieceCount(Topping::PEPPERONI), 9);
    EXPECT_EQ(second->getPieceCount(Topping::PEPPERONI), 0);
}

TEST_F(WayToOvenTest, WhoPullsAPizzaThatIsReadySpreadsNothingOnIt) {
    launch(smallTablet());
    profile->repairOven(40);
    open();
    order("[sa, ch][sa, ch][sa, ch][sa, ch]");
    // The near end of the oven's entry: fingers go no further than they must.
    const auto oven = [&] {
        const Rect entry = kitchen->oven().entryArea();
        return Vec2(entry.minX() + 5, entry.midY());
    };
    // `carried` means that the stroke was taken for a pull, so nothing may be spread or paid for.
    // It doesn't mean that the pizza ends in the oven: with `home` it is carried and put back.
    struct Case {
        const char* what;
        int missing;      // of 65 dabs of cheese
        float from;       // where the finger begins, in radii from the pizza's middle
        bool slow, home;  // the finger goes in 20 steps; it ends where it began
        bool carried;
    };
    // The limit lies between the last two rows: with 16 of 65 dabs missing, 49 are left and the
    // pizza passes as ready; with 40 missing, 25 are left and the stroke spreads sauce.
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
        // Noted before the stroke: if it lays some sauce before it turns into a pull, both the
        // sauce and its cost must be back at these values in the end.
        const int sauce = pizza->getPieceCount(Topping::SAUCE), worth = pizza->getExpenses();
        // Emptied for each case, so that the sauce spent on earlier pizzas doesn't count.
        counter.spent.clear();
        take(Topping::SAUCE);
        const Vec2 home = pizza->position();
        const Vec2 from = home + Vec2(each.from * pizza->getRadius() * pizza->scale(), 0);
        look((home + oven()) * 0.5f);
        pilot->press(kitchen->toWorld(from));
        // A slow finger makes 20 moves with a step after each, a fast one a single move; both
        // reach the oven when i equals steps.
        for (int i = 1, steps = each.slow ? 20 : 1; i <= steps; ++i) {
            pilot->move(kitchen->toWorld(from.lerp(oven(), float(i) / float(steps))));
            pilot->step();
        }
        const Vec2 end = each.home ? from : oven();
        // With `home` the finger now goes all the way back, otherwise it stays at the oven.
        pilot->move(kitchen->toWorld(end));
        pilot->step();
        pilot->release(kitchen->toWorld(end));
        wait(1);
        EXPECT_EQ(pizza->getState(), each.carried && !each.home ? State::enteringOven : State::onTable);
        // Compares two truths, so it checks both ways: a carried pizza has its old amount of
        // sauce, and one that isn't carried must have got more or less.
        EXPECT_EQ(pizza->getPieceCount(Topping::SAUCE) == sauce, each.carried);
        EXPECT_EQ(pizza->getExpenses() == worth, each.carried);
        EXPECT_EQ(counter.spent[Topping::SAUCE] == 0, each.carried);
        EXPECT_EQ(kitchen->shelf().getSelectedTopping(),
                  pizza->getState() == State::onTable ? Topping::SAUCE : Topping::NONE);
        // Clears the table, since the next case takes the first pizza that it finds there for its
        // own.
        if (pizza->getState() == State::onTable) kitchen->removePizzasFromPrepareTable();
        wait(6);
    }
}

TEST_F(WayToOvenTest, WhoPullsAPizzaToTheEdgeOfThePictureFindsTheOvenBeyondIt) {
    launch(smallTablet());
    open({}, 3);
    struct Case {
        const char* what;
        const char* order;
        bool cheese;  // the pizza has its cheese
        Topping inHand;
        float from, to;  // `from`: radii from the pizza's middle; `to`: fraction of the screen's width, 0: only a tap
        double rest;
        State state;
    };
    // Near enough to the right border to count as its edge; the row with 0.9 stops short of it.
    constexpr float edge = 0.97f;
    using enum Topping;
    // Pizzas that go into the oven come last, as they fill it.
    for (const Case& each : {
             // The rows differ in few things. A ready pizza goes in if the finger rests at the
             // edge. If he lets go at once, it must match an order as it is: sauce and cheese
             // aren't enough for "[sa, ch, pe]", but they are when "[sa, ch]" is ordered too.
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
        // The stroke is level, so it keeps the height of its start; with `to` at 0 it doesn't move
        // at all.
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
        // The view moves only for a pizza that goes into the oven; otherwise it must be exactly
        // where it was set.
        EXPECT_EQ(kitchen->position().x == 0, each.state == State::onTable);
        // Only the tap lays a piece. A stroke to the edge leaves none behind, even with pepperoni
        // in the hand.
        EXPECT_EQ(pizza->getPieceCount(PEPPERONI), each.to > 0 ? 0 : 1);
        kitchen->removePizzasFromPrepareTable();
        wait(12);
    }
}

TEST_F(WayToOvenTest, AStrokeOfCheeseThatWasNeededIsNoPull) {
    open(smallTablet());
    order("[sa, ch]");
    const float width = stage.visibleSize().width;
    struct Case {
        float start;  // radii from the pizza's middle: on the pizza, or (1.1) on its board
        // True if a stripe across the pizza has no cheese, so that the stroke fills a gap.
        bool isNeeded;
        Topping first = Topping::CHEESE;  // in the hand when the finger comes down; a key then changes it to cheese
    };
    for (const auto& [start, isNeeded, first] :
         {Case{0.8f, true}, Case{1.1f, true}, Case{0.8f, false}, Case{0.8f, true, Topping::SAUCE}}) {
        takeDough();
        const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
        const float radius = pizza->getRadius();
        pizza->autoSauceOrCheese(true, Pizza::wholePizza, false);
        // Goes over a grid of 10 by 10 points, from -0.9 to 0.9 of the radius. If the stroke is to
        // be needed, the rows at y = -0.1 and 0.1 are left out, and 80 points remain. The stroke
        // runs along y = 0, right through this stripe.
        for (float y = -0.9f; y < 1; y += 0.2f)
            for (float x = -0.9f; x < 1; x += 0.2f)
                if (!isNeeded || std::abs(y) > 0.2f) pizza->placeTopping(Vec2(x, y) * radius, Topping::CHEESE, false);
        // Even with the gap the pizza counts as having enough cheese. Without this the test would
        // prove nothing, as a pizza that lacks cheese isn't pulled anyway.
        ASSERT_FALSE(lacksCheese(pizza->facts()));
        take(first);
        // The screen's right edge is just beside the pizza.
        kitchen->setX(width - (pizza->position().x + 1.4f * reach(pizza)) * kitchen->scale());
        const Vec2 from = kitchen->toWorld(pizza->position() - Vec2(start * reach(pizza), 0)),
                   to(0.98f * width, from.y);
        pilot->press(from);
        // A first short move with the topping that he took up, before the key changes it in the
        // middle of the stroke.
        pilot->move(from + Vec2(0.2f * reach(pizza), 0));
        if (first != Topping::CHEESE) pilot->key(KeyCode::digit2);
        for (int step = 1; step <= 8; ++step) pilot->move(from.lerp(to, float(step) / 8));
        pilot->release(to);
        wait(0.5);
        EXPECT_EQ(pizza->getState(), isNeeded ? State::onTable : State::enteringOven);
        kitchen->removePizzasFromPrepareTable();
    }
}

TEST_F(WayToOvenTest, WhereThePictureEndsOnAPizzaAStrokeIsAStroke) {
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
        float middle, from, to;  // x on the screen: the pizza's middle, then the finger's start and end
        double rest;
    };
    for (const Case& each : {Case{0, 5, 60, 0.5}, Case{width - 100, width - 90, width - 10, 0}}) {
        SCOPED_TRACE(each.middle);
        // Solves for the view's place: a kitchen x appears on the screen at view + x * scale, and
        // this must come out as `middle`.
        const float view = each.middle - pizza->position().x * kitchen->scale();
        kitchen->setX(view);
        // Read after the view is set, so that the finger is at the height of the pizza's middle.
        const float y = kitchen->toWorld(pizza->position()).y;
        const int before = pizza->getPieceCount(Topping::CHEESE);
        pilot->press({each.from, y});
        pilot->move({each.to, y});
        wait(each.rest);
        pilot->release({each.to, y});
        wait(0.5);
        // The pizza had all its cheese already, yet the stroke must add some: it was no pull,
        // though the second one ends 10 from the screen's edge.
        EXPECT_GT(pizza->getPieceCount(Topping::CHEESE), before);
        EXPECT_EQ(kitchen->position().x, view);
    }
}

TEST_F(WayToOvenTest, WhoRubsAToppingOnLikeSauceBakesNothing) {
    open(smallTablet());
    order("[sa, ch, pe]");
    takeDough();
    const RefPtr<Pizza> pizza = pizzaIn(State::onTable);
    // First with pepperoni, then with an empty hand: circling mustn't bake the pizza either way.
    for (const Topping inHand : {Topping::PEPPERONI, Topping::NONE}) {
        if (inHand != Topping::NONE) take(inHand);
        look(pizza->position());
        const Vec2 middle = kitchen->toWorld(pizza->position());
        pilot->press(middle);
        // About 40 moves on a circle, 12 radians or nearly two turns. The way is long, but it ends
        // where it began.
        for (float turn = 0; turn < 12; turn += 0.3f) pilot->move(middle + Vec2(std::cos(turn), std::sin(turn)) * 100);
        pilot->release(middle);
        wait(1);
        EXPECT_EQ(pizza->getState(), State::onTable);
        EXPECT_EQ(kitchen->shelf().getSelectedTopping(), inHand);
        // Puts the pepperoni away, so that the second round begins with an empty hand.
        if (inHand != Topping::NONE) tapAt({pizza->position().x, 0.99f * kitchen->size().height});
    }
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 1) << "it falls where he lets go";
}
