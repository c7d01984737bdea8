// Pizzas made by touches, from the dough to the customer's hands.
#include "Engine/Graphics/Frames.h"
#include "OpenKitchen.h"

using namespace engine;

namespace {

// Plays orders from the dough to the hand-over and reads from the counter what arrived and how it
// was rated. makePizza() runs the stages in order, each needing the state that the one before left
// behind. A failed ASSERT leaves only the helper it stands in, so makePizza() checks the state
// again after baking and after cutting.
class OrderTest : public OpenKitchen {
protected:
    // Back and forth over the whole pizza, as a player spreads sauce.
    void spread(Topping topping, const Pizza* pizza) {
        take(topping);
        // take() has moved the view to the shelf, and press() and move() do not bring it back as
        // tapAt() would.
        look(pizza->position());
        const float radius = 0.8f * pizza->getRadius() * pizza->scale();
        pilot->press(kitchen->toWorld(pizza->position() + Vec2(0, radius)));
        bool right = true;
        for (float y = 0.85f; y >= -0.85f; y -= 0.17f, right = !right) {
            // Half the width of a unit circle at this height: about 0.53 at y = 0.85 and nearly 1
            // around the middle. The rows so stay within 0.8 of the pizza's radius, and as each
            // starts on the side where the last one ended, the finger need not be lifted.
            const float half = std::sqrt(1 - y * y);
            for (float x = -1; x <= 1; x += 0.25f)
                pilot->move(kitchen->toWorld(pizza->position() + Vec2((right ? x : -x) * half, y) * radius));
        }
        pilot->release(kitchen->toWorld(pizza->position()));
        pilot->step(2);
    }
    void layPieces(Topping topping, const Pizza* pizza, Vec2 half) {
        // Taken once for all the pieces: the topping stays in the hand between taps, which is why
        // bake() has to empty it before dragging.
        take(topping);
        for (const Vec2 place : pizza->getToppingPositions(half)) tapAt(pizza->position() + place * pizza->scale());
    }
    void bake(const Pizza* pizza) {
        // A tap where there is nothing empties the hand.
        tapAt({pizza->position().x, kitchen->size().height * 0.99f});
        drag(pizza->position(), kitchen->oven().entryArea().centre());
        ASSERT_TRUE(pilot->runUntil([&] { return pizza->getState() == State::outOfOven; }, 1000));
        pilot->step(3);
    }
    void cut(int cuts) {
        const Vec2 middle = kitchen->cuttingTable().cuttingArea().centre();
        for (int i = 0; i < cuts; ++i) {
            // Half a turn is enough, since a cut through the middle marks both sides. Three cuts
            // lie at 15, 75 and 135 degrees.
            const float angle = pi * (float(i) + 0.25f) / float(cuts);
            const Node* cutter = kitchen->cuttingTable().cutter();
            const float reach = 0.4f * kitchen->cuttingTable().cuttingArea().size.width;
            drag(cutter->box().centre(), middle + Vec2(std::cos(angle), std::sin(angle)) * reach);
        }
    }
    // `half`: {0, 1}: toppings on the left half only; {0, -1}: on the right one.
    void makePizza(std::vector<Topping> toppings, Vec2 half = {}) {
        takeDough();
        Pizza* pizza = pizzaIn(State::onTable);
        ASSERT_TRUE(pizza);
        spread(Topping::SAUCE, pizza);
        spread(Topping::CHEESE, pizza);
        for (const Topping topping : toppings) layPieces(topping, pizza, half);
        bake(pizza);
        drag(pizza->position(), kitchen->cuttingTable().cuttingArea().centre());
        ASSERT_EQ(pizza->getState(), State::onCuttingTable);
        cut(3);
        ASSERT_EQ(pizza->getCutCount(), 3);
        drag(pizza->position(), kitchen->boxes().area().centre());
        wait(3);
    }
};

}  // namespace

TEST_F(OrderTest, TwoPizzasFromDoughToCustomer) {
    open();
    order("[sa, ch, pe][sa, ch]");
    makePizza({Topping::PEPPERONI});
    // One pizza of two is done, and the order is handed over only as a whole.
    EXPECT_TRUE(counter.handOvers.empty());
    makePizza({});
    ASSERT_EQ(counter.handOvers.size(), 1u);
    ASSERT_EQ(counter.handOvers[0].size(), 2u);
    for (const PizzaRating& rating : counter.handOvers[0]) {
        EXPECT_EQ(rating.missingCount, 0);
        EXPECT_GE(rating.stars(), 4) << rating.orderedText << " became " << rating.madeText;
    }
    EXPECT_EQ(counter.portions[Topping::NONE], 2);
    EXPECT_EQ(counter.spent[Topping::PEPPERONI], 18 * game->getToppingCost(Topping::PEPPERONI));
    EXPECT_EQ(kitchen->getPizzasMadeTodayAmount(), 2);
    EXPECT_TRUE(kitchen->state().pizzas.empty());
}

TEST_F(OrderTest, NoGuideLeadsAwayFromAFace) {
    // Launched by hand, so that the upgrade is owned before open() builds the kitchen.
    launch();
    own("ToppingGuide");
    open();
    for (const bool face : {false, true}) {
        order(face ? "[sa, ch, pe, @smile]" : "[sa, ch, pe]");
        takeDough();
        take(Topping::PEPPERONI);
        const Node* places = pilot->find([](Node* node) {
            const auto* picture = dynamic_cast<Sprite*>(node);
            return picture && picture->frame() && picture->frame()->name() == "topping_place";
        });
        // The round without a face must find a guide; without it, finding none for the face would
        // prove little.
        EXPECT_EQ(places == nullptr, face);
        // Clears the table for the next round, and the tap on an empty place drops the pepperoni
        // still in the hand.
        kitchen->removePizzasFromPrepareTable();
        tapAt({0, kitchen->size().height * 0.99f});
    }
}

TEST_F(OrderTest, EitherHalfMayHoldThePepperoni) {
    open({}, 4);
    // The order stays the same while the pepperoni goes on the right half first and then on the
    // left; both must earn five stars.
    for (const float side : {-1.0f, 1.0f}) {
        order("[sa, ch|sa, ch, pe]");
        makePizza({Topping::PEPPERONI}, {0, side});
        ASSERT_FALSE(counter.handOvers.empty());
        const PizzaRating& rating = counter.handOvers.back().front();
        EXPECT_EQ(rating.stars(), 5) << rating.madeText;
    }
    EXPECT_EQ(counter.handOvers.size(), 2u);
}
