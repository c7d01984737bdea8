// Pizzas on the table, in the oven and in the warmer.
#include <cmath>

#include "Content/OrderText.h"
#include "Engine/System/Sound.h"
#include "Pizza/PizzaRatingLayer.h"
#include "Pizza/PizzaSpot.h"
#include "Pizza/PizzaWarmer.h"
#include "Shell/GameEvents.h"
#include "Shop.h"

using engine::Vec2;

namespace {

class PizzaTest : public Shop {
protected:
    static std::vector<Vec2> piecesOf(const Pizza* pizza, Topping topping) { return pizza->facts().of(topping); }

    // How far the pieces are shifted from their usual places. Nothing if they aren't all shifted alike.
    static std::optional<Vec2> shiftOf(const Pizza* pizza, Topping topping, Vec2 half) {
        // Pieces and places are compared index by index, so this relies on the pieces being kept
        // in the order in which getToppingPositions() lists their places.
        const std::vector<Vec2> pieces = piecesOf(pizza, topping), places = pizza->getToppingPositions(half);
        if (pieces.size() != places.size()) return std::nullopt;
        // The first piece sets the shift, and the others must agree with it to a hundredth of a
        // unit.
        const Vec2 shift = pieces.front() - places.front();
        for (std::size_t i = 0; i < pieces.size(); ++i)
            if (pieces[i].distance(places[i] + shift) > 0.01f) return std::nullopt;
        return shift;
    }
};

// The zero vector stands for the whole pizza. The other two point to where a half begins, and the
// half runs counter-clockwise from there: from (0, -1) by way of (1, 0) to (0, 1) is the right
// one.
const Vec2 whole, right(0, -1), left(0, 1);

}  // namespace

TEST_F(PizzaTest, DoughLandsAndSaysSo) {
    Pizza* landed = nullptr;
    engine::stage.runningScene()->listen(gameEvents::newPizza, [&landed](Pizza& pizza) { landed = &pizza; });
    // The state asked for is the one after landing. Until then the pizza reports that it is flung.
    Pizza* pizza = put(Pizza::create(Pizza::State::onTable, false, false));
    wait(0.5);
    EXPECT_EQ(pizza->getState(), Pizza::State::flung);
    wait(0.5);
    EXPECT_EQ(pizza->getState(), Pizza::State::onTable);
    // The event must hand over this very pizza, not merely have been sent.
    EXPECT_EQ(landed, pizza);
    // The dough is paid for before any topping is on it.
    EXPECT_EQ(pizza->getExpenses(), game->getDoughCost());
}

TEST_F(PizzaTest, FastStrokesDontRattle) {
    Pizza* pizza = dough();
    // Making the dough may have played sounds of its own, and they mustn't be counted.
    engine::sound.played().clear();
    // Sauce that was spread while the dough was still flying lands all in one frame.
    for (int i = 0; i < 15; ++i) pizza->placeTopping({}, Topping::SAUCE, true);
    EXPECT_EQ(engine::sound.played().size(), 1u);
    // One stroke per frame, like a finger that keeps moving. The sound of the first burst is still
    // in the list, so 6 to 11 sounds in all may come from 31 frames with strokes.
    for (int i = 0; i < 30; ++i) {
        pilot->step();
        pizza->placeTopping({}, Topping::SAUCE, true);
    }
    EXPECT_GT(engine::sound.played().size(), 5u) << "but he is heard";
    EXPECT_LT(engine::sound.played().size(), 12u);
}

// The price of a stroke depends on what has been spent on that topping so far: full below 150,
// half below 250, then nothing. If a stroke cost 10, that would be 15 strokes at full price and 20
// at half price.
TEST_F(PizzaTest, MuchSauceGetsCheaper) {
    Pizza* pizza = dough();
    const float full = float(game->getToppingCost(Topping::SAUCE));
    float spent = 0;
    while (spent < 150) {
        ASSERT_EQ(pizza->placeTopping({}, Topping::SAUCE, false), full) << "after " << spent;
        spent += full;
    }
    while (spent < 250) {
        ASSERT_EQ(pizza->placeTopping({}, Topping::SAUCE, false), full / 2) << "after " << spent;
        // What was really paid is added, not the full price. Otherwise the second limit would be
        // reached too early.
        spent += full / 2;
    }
    EXPECT_EQ(pizza->placeTopping({}, Topping::SAUCE, false), 0);
    // The discount is kept for each topping by itself, so the first cheese costs its full price.
    EXPECT_EQ(pizza->placeTopping({}, Topping::CHEESE, false), float(game->getToppingCost(Topping::CHEESE)));
    EXPECT_EQ(pizza->getExpenses(), game->getDoughCost() + int(spent) + game->getToppingCost(Topping::CHEESE));
}

TEST_F(PizzaTest, HelpersFindTheirPlaces) {
    Pizza* pizza = dough();
    // What the kitchen is told to charge for, in the order in which the helpers worked.
    std::vector<std::pair<Topping, int>> charged;
    engine::stage.runningScene()->listen(gameEvents::autoToppingPlaced, [&charged](ToppingPortions portions) {
        charged.emplace_back(portions.topping, portions.count);
    });
    // On the half that is still bare the next topping gets its usual places.
    pizza->autoPlaceHalfTopping(Topping::PEPPERONI, {50, 10});
    // The helper takes its time, so the pieces can be looked at only after a wait.
    wait(2);
    EXPECT_EQ(shiftOf(pizza, Topping::PEPPERONI, right), Vec2());
    pizza->autoPlaceHalfTopping(Topping::MUSHROOM, {-50, 10});
    wait(2);
    EXPECT_EQ(shiftOf(pizza, Topping::MUSHROOM, left), Vec2());
    // On a full pizza the next topping is shifted a little from its usual places.
    pizza->autoPlaceTopping(Topping::OLIVE, Pizza::wholePizza, true);
    wait(3);
    // shiftOf() gives nothing if the pieces were scattered one by one, so this also checks that
    // they were moved as a group.
    const auto shift = shiftOf(pizza, Topping::OLIVE, whole);
    ASSERT_TRUE(shift);
    // The limit holds for x and y separately: a tenth of the radius each way, with a little room
    // for rounding.
    EXPECT_LE(std::max(std::abs(shift->x), std::abs(shift->y)), 0.1f * pizza->getRadius() + 0.01f);
    // A half that has the topping already gets no more of it.
    pizza->autoPlaceHalfTopping(Topping::PEPPERONI, {1, 0});
    pizza->autoPlaceHalfTopping(Topping::OLIVE, {1, 0});
    wait(2);
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 9);
    EXPECT_EQ(pizza->getPieceCount(Topping::OLIVE), 18);
    using Charged = std::vector<std::pair<Topping, int>>;
    // A half counts 9 pieces and a whole pizza 18. The two refused helpings must not appear here,
    // or the player would pay for pieces that were not laid.
    EXPECT_EQ(charged, (Charged{{Topping::PEPPERONI, 9}, {Topping::MUSHROOM, 9}, {Topping::OLIVE, 18}}));
    // Both halves make a whole pizza, which gets no more.
    for (const float x : {-1.0f, 1.0f, -1.0f}) pizza->autoPlaceHalfTopping(Topping::PEPPERONI, {x, 0});
    wait(2);
    EXPECT_EQ(pizza->getPieceCount(Topping::PEPPERONI), 18);
}

TEST_F(PizzaTest, SauceInHalvesLeavesNoGapBetweenThem) {
    Pizza* pizza = dough();
    for (const float x : {-1.0f, 1.0f}) pizza->autoPlaceHalfTopping(Topping::SAUCE, {x, 0});
    wait(2);
    std::vector<float> angles;  // of the outermost strokes
    for (const engine::Vec2 stroke : pizza->facts().of(Topping::SAUCE))
        if (stroke.length() > 0.6f * pizza->getRadius()) angles.push_back(engine::toDegrees(stroke.angle()));
    std::ranges::sort(angles);
    // The first angle is added again one turn later, which closes the circle. With strokes from
    // -170 to 175 degrees the last gap is 190 - 175 = 15.
    angles.push_back(angles.front() + 360);
    for (std::size_t i = 1; i < angles.size(); ++i) EXPECT_LT(angles[i] - angles[i - 1], 16) << "at " << angles[i];
}

// Ties three things together: the text is parsed, a pizza is built from it, and the pizza is rated
// against the same text. A mismatch between builder and rating shows up as lost stars.
TEST_F(PizzaTest, HelpersMakeAPizzaWorthFiveStars) {
    for (const char* order : {"[sa, ch, pe]", "[sa, ch, pe, mu, 8, wt]", "[sa, ch, pe|sa, ch, mu]",
                              "[sa, ch|sa, pe, 4]", "[sa, ch, pe, @smile]", "[sa, ch, mu, @cancer]", "[none, 0]"}) {
        Pizza* pizza = Pizza::createWithOrder(order);
        ASSERT_TRUE(pizza) << order;
        const PizzaRating rating = pizza->rate(parseOrderText(order).front(), true);
        std::string lines;
        for (const PizzaDemeritEntry& entry : rating.entries)
            lines += "\n  " + entry.name + " " + std::to_string(entry.value);
        EXPECT_EQ(rating.stars(), 5) << order << lines;
    }
    // Text without brackets holds no pizza, so callers must be ready for a null pointer.
    EXPECT_EQ(Pizza::createWithOrder("pepperoni, please"), nullptr);
}

TEST_F(PizzaTest, IsDescribedAsItIsOrdered) {
    // Six slices are the usual number and are left out, while eight are written. The halves may
    // come out in another order than they were ordered in, as mushroom and pepperoni do here.
    const std::pair<const char*, const char*> orders[] = {
        {"[sa, ch, pe]", "[sa,ch,pe]"},
        {"[sa, ch, pe, 8, wt]", "[sa,ch,pe,wt,8]"},
        {"[sa, ch, mu|sa, ch, pe]", "[sa,ch,pe|sa,ch,mu]"},
        {"[sa, ch, 0]", "[sa,ch,2]"},  // an uncut pizza is written with two slices
    };
    for (const auto& [order, text] : orders) EXPECT_EQ(Pizza::createWithOrder(order)->getOrderString(), text) << order;
}

TEST_F(PizzaTest, IsDrawnAgainFromItsProfile) {
    Pizza* pizza = Pizza::createWithOrder("[sa, ch, 0, wt]");
    const float radius = pizza->getRadius();
    pizza->placeTopping({0.5f * radius, 0}, Topping::HAM, false);
    pizza->placeCut(30, false, false);
    // The profile is a snapshot: the ham laid further down isn't in it, so a new one is taken
    // there.
    const Pizza::PizzaProfile profile = pizza->getProfile();
    // Angles are kept in bytes. The 165 fits steps of two degrees: 2 * 165 = 330, which is -30
    // after a full turn, the rotation expected below.
    EXPECT_EQ(profile.cutAngles, std::vector<std::uint8_t>{165});
    Pizza* again = Pizza::create(profile);
    EXPECT_TRUE(again->isWheat());
    EXPECT_EQ(again->facts().cuts.front().rotation, -30);
    // Positions are rounded when they are stored, so a piece may come back up to 1/127 of the
    // radius away.
    EXPECT_NEAR(piecesOf(again, Topping::HAM).front().x, 0.5f * radius, radius / 127);

    // A piece that hung over the edge is moved inside, and all others with it.
    pizza->placeTopping({1.2f * radius, -1.3f * radius}, Topping::HAM, false);
    again = Pizza::create(pizza->getProfile());
    EXPECT_NEAR(piecesOf(again, Topping::HAM).back().x, 0.95f * radius, 0.01f);
    // The outer piece ends at 0.95 of the radius, as if it had first been brought back to 1. The
    // inner one shrinks by the same factor, from 0.5 to 0.475, and not by the 1.2 that the other
    // hung over.
    EXPECT_NEAR(piecesOf(again, Topping::HAM).front().x, 0.95f * 0.5f * radius, radius / 127);
}

TEST_F(PizzaTest, KnowsItsKind) {
    // The numbers pin the values of PizzaKind, so renumbering it fails here. The toppings must fit
    // a kind exactly: with ham added, the long list falls from 18 to 29, the kind that pepperoni
    // with mushrooms has too.
    const std::pair<const char*, int> kinds[] = {{"[sa, ch]", 1},      {"[sa]", 17},
                                                 {"[sa, ch, co]", 14}, {"[sa, ch, pe, sg, mu, ol, on, bp]", 18},
                                                 {"[pe, mu]", 29},     {"[sa, ch, pe, sg, mu, ol, on, bp, hm]", 29}};
    for (const auto& [order, kind] : kinds)
        EXPECT_EQ(Pizza::createWithOrder(order)->getPizzaType(), PizzaKind(kind)) << order;
}

TEST_F(PizzaTest, HelperCutsWholeSlices) {
    Pizza* pizza = dough();
    // One slice needs no cut, so this call must leave the pizza whole. The cuts expected below all
    // come from the next one.
    pizza->autoCut(1);
    pizza->autoCut(7);
    wait(1.5);
    std::vector<float> rotations;
    for (const MadePizza::Cut& cut : pizza->facts().cuts) rotations.push_back(cut.rotation);
    // A seventh of a turn is 51.43 degrees, and the helper steps by 51: -90, -141, -192. Three
    // cuts are half of seven, rounded down.
    EXPECT_EQ(rotations, (std::vector<float>{-90, -141, -192}));
}

TEST_F(PizzaTest, GuideLinesGoWithTheirCuts) {
    game->setCurrentDay(1);
    Pizza* pizza = dough();
    pizza->setState(Pizza::State::onCuttingTable);
    wait(1);
    // Looks the guide up anew on each call and relies on its being the last child. Something drawn
    // above it would make this count the wrong node's children.
    const auto shownLines = [pizza] {
        const auto& guide = pizza->children().back();  // above everything else
        return std::count_if(guide->children().begin(), guide->children().end(),
                             [](const auto& line) { return line->isVisible(); });
    };
    EXPECT_EQ(shownLines(), 3);
    // A cut needn't hit its line exactly: this one takes a line away, while the next, at 48, is
    // too far from those that are left.
    pizza->placeCut(78, false, false);
    wait(0.3);
    EXPECT_EQ(shownLines(), 2);
    pizza->placeCut(48, false, false);
    wait(0.3);
    EXPECT_EQ(shownLines(), 2) << "beside the lines";
    // A cut runs right across the pizza, so 330 degrees lies on the same line as 150.
    pizza->placeCut(330, false, false);
    wait(0.3);
    EXPECT_EQ(shownLines(), 1);
    // Entering the state a second time must not bring back lines that have been cut already.
    pizza->setState(Pizza::State::onCuttingTable);
    wait(1);
    EXPECT_EQ(shownLines(), 1) << "back on the table";
}

TEST_F(PizzaTest, BakesTwiceAndTakesNoGuideAlong) {
    Pizza* pizza = dough();
    // Both helps are put on the raw pizza so that baking has something to hide. One left over
    // would raise the count of two below.
    pizza->addPepperoniGuide(true);
    pizza->setHalvesLineVisible(true, false);
    wait(0.5);
    // Counts direct children only, whatever they are, so a new visible layer on the baked pizza
    // changes the numbers expected here.
    const auto visible = [pizza] {
        return std::count_if(pizza->children().begin(), pizza->children().end(),
                             [](const auto& child) { return child->isVisible(); });
    };
    for (const int stage : {1, 2}) {
        pizza->switchLayeredPizzaToFlatten(false);
        EXPECT_EQ(pizza->getBakeStage(), stage);
        EXPECT_EQ(visible(), 2) << "a picture of now and one of the next stage";
    }
    // A cut is a child of its own above the two pictures.
    pizza->placeCut(90, false, false);
    EXPECT_EQ(visible(), 3);
}

TEST_F(PizzaTest, LiesOnOnePlaceOnly) {
    PizzaSpot *first = put(PizzaSpot::create()), *second = put(PizzaSpot::create());
    // A reserved spot counts as taken while it still has no pizza.
    first->setReserved(true);
    EXPECT_FALSE(first->isEmpty());
    first->setPizza(Pizza::createWithOrder("[none, 0]"));
    pilot->step();  // from now on only the spot keeps the pizza alive
    Pizza* pizza = first->getPizza();
    // Setting the pizza on the second spot also takes it off the first. It has to stay alive while
    // it changes hands, since no one else holds it.
    second->setPizza(pizza);
    EXPECT_TRUE(first->isEmpty());
    EXPECT_EQ(first->getPizza(), nullptr);
    EXPECT_EQ(second->getPizza(), pizza);
    EXPECT_EQ(pizza->getPizzaSpot(), second);
    // Nothing may hold the pizza after this, so the pointer mustn't be used any more.
    second->removePizza();
    EXPECT_TRUE(second->isEmpty());
}

TEST_F(PizzaTest, WarmerKeepsFinishedPizzas) {
    PizzaWarmer* warmer = put(PizzaWarmer::create());
    // Tells whether the warmer took a new pizza in the given state. The capacity goes along with
    // each call and isn't a property of the warmer.
    const auto store = [warmer](Pizza::State state, int capacity) {
        Pizza* pizza = Pizza::createWithOrder("[sa, ch]");
        pizza->setState(state);
        return warmer->storePizza(pizza, capacity, 0);
    };
    EXPECT_FALSE(store(Pizza::State::boxed, 5));
    EXPECT_TRUE(store(Pizza::State::outOfOven, 5));
    // Together with the one above, these fill a capacity of 3, so the next pizza is refused.
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(store(Pizza::State::onCuttingTable, 3));
    EXPECT_FALSE(store(Pizza::State::outOfOven, 3));
    for (int i = 0; i < 2; ++i) EXPECT_TRUE(store(Pizza::State::outOfOven, 8));
    // Five are stored by now, and a sixth is refused although the capacity given is 8: five is the
    // limit whatever the caller says.
    EXPECT_FALSE(store(Pizza::State::outOfOven, 8));

    // A copy, so that it still lists all five after some have been taken out, and can be compared
    // with what is left.
    const auto stored = warmer->getStoredPizzas();
    EXPECT_EQ(stored.front()->getState(), Pizza::State::inWarmer);
    // The numbers mean places before anything is removed. If removing the first moved the others
    // up at once, 2 would hit the fourth pizza instead of the third. An entry with false keeps its
    // pizza.
    warmer->clearSelectedPizzas({{0, true}, {1, false}, {2, true}});
    EXPECT_EQ(warmer->getStoredPizzas(), (std::vector<engine::RefPtr<Pizza>>{stored[1], stored[3], stored[4]}));
    const auto glows = [&] { return pilot->find<engine::Shape>(warmer)->isVisible(); };
    EXPECT_TRUE(glows());
    warmer->setHealth(0);
    // Two pizzas are still inside, so it is the lost health and not an empty warmer that puts out
    // the light.
    warmer->clearSelectedPizzas({{0, true}});
    EXPECT_FALSE(glows()) << "it is broken";
    warmer->clearStoredPizzas();
    EXPECT_TRUE(warmer->isEmpty());
}

TEST_F(PizzaTest, ShowsItsRatingToThoseWhoTune) {
    PizzaRating rating;
    // The layer shows what is left of 100: a demerit of 12.5 reads 87.50%. A penalty above 100
    // goes below zero and isn't cut off there.
    rating.entries = {{.value = 12.5f, .name = "Ham amount"}, {.value = 110, .name = "Slicing penalty", .level = 3}};
    put(PizzaRatingLayer::create({PizzaRating(), rating}));
    for (const char* line :
         {"Rating for pizza #1:", "Rating for pizza #2:", "Ham amount: 87.50%", "Slicing penalty: -10.00%"})
        EXPECT_TRUE(pilot->findText(line)) << line;

    Pizza* pizza = dough();
    // Bare, uncut dough is just what the first order asks for, so the 100% comes from there and
    // not from the second. Ham spoils it.
    pizza->debugRateSystem(true, parseOrderText("[none, 0][sa, ch, pe]"));
    pizza->setState(Pizza::State::onTable);
    EXPECT_TRUE(pilot->findText("Rating: 100.00%", pizza));
    pizza->autoPlaceTopping(Topping::HAM, Pizza::wholePizza, false);
    EXPECT_FALSE(pilot->findText("Rating: 100.00%", pizza));
}

class PaintedPizza : public Shop {
protected:
    // The test reads real pixels, so the stage has to draw, though without a window.
    PaintedPizza() : Shop(engine::Stage::Mode::offscreen) {}
};

// The dabs lie as far apart as those that the kitchen lays below a moving finger.
TEST_F(PaintedPizza, HasNoHolesAlongTheFinger) {
    Pizza* pizza = dough();
    const float radius = pizza->getRadius();
    constexpr float first = -0.7f;
    // The step seldom ends exactly on 0.7. The last dab is remembered so that the search below
    // doesn't look for sauce where none was laid.
    float last = first;
    for (float x = first; x <= 0.7f; x += pizza->scale() / 4.5f) {
        last = x;
        pizza->placeTopping({x * radius, 0.2f * radius}, Topping::SAUCE, false);
        pizza->placeTopping({x * radius, -0.3f * radius}, Topping::CHEESE, false);
    }
    pilot->step();
    const engine::Image picture = pilot->picture();
    const auto blueOf = [&](float x, float y) {
        const Vec2 point = pizza->toWorld({x * radius, y * radius});
        // The rows of the picture count from the top, but the y of the world grows upwards, hence
        // the difference. Index 2 is blue, which is low in sauce and high in dough.
        return int(picture.pixel(int(point.x), picture.height() - int(point.y))[2]);
    };
    // Looks every hundredth of the radius along the middle of the stroke and to both sides of it,
    // far closer together than the dabs.
    for (float x = first; x <= last; x += 0.01f)
        for (const float aside : {-0.12f, 0.0f, 0.12f}) ASSERT_LT(blueOf(x, 0.2f + aside), 110) << "no sauce at " << x;
    // Bare dough has to be bright, or a picture that is dark all over would pass the search above.
    EXPECT_GT(blueOf(0, 0.6f), 150) << "dough";
}
