// Cuts, by hand and by a helper.
#include <cmath>
#include <functional>

#include "Content/DeliveryManager.h"
#include "OpenKitchen.h"

using namespace engine;

namespace {
class CutsTest : public OpenKitchen {};
}  // namespace

TEST_F(CutsTest, ASwipeFromTheBareWoodCutsAlongItsWayOrShowsMoreOfTheKitchen) {
    open();
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    const Size wood = kitchen->cuttingTable().cuttingArea().size;
    // The points are shares of half the wood's size, so the cases hold for any size of table.
    struct Case {
        const char* what;
        Vec2 from, to;  // 0: the cutting table's middle, 1: its edge
        int cuts;
        float angle;
        bool scrolls;
    };
    // All cases cut the same pizza, so the counts add up: 0, 0, 0, 1, 2, 2, 3, 3. Where a swipe
    // adds nothing, the angle is still that of the last cut made. Moving a case changes what the
    // later ones must expect.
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
        // On wood of 200 x 200 the share (0.3, -0.96) lies 30 to the right of the middle and 96
        // below it.
        const auto place = [&](Vec2 share) {
            return cuttingTable() + Vec2(share.x * wood.width, share.y * wood.height) * 0.5f;
        };
        look(cuttingTable());
        const float view = kitchen->position().x;
        // The view is noted before and after, since a swipe that neither cuts nor starts a cut has
        // to move the kitchen.
        pilot->drag(kitchen->toWorld(place(each.from)), kitchen->toWorld(place(each.to)), 8);
        const float shown = kitchen->position().x;
        EXPECT_EQ(shown != view, each.scrolls);
        wait(0.5);
        EXPECT_EQ(kitchen->position().x, shown) << "it stops with the finger";
        EXPECT_EQ(pizza->getCutCount(), each.cuts);
        if (each.cuts > 0) {
            // A cut's rotation runs against the angle, hence the sum, and a line turned by 180
            // degrees is the same line. For an angle of 45, rotations of -45 and 135 give 0 and
            // 180, and both leave a remainder of 0.
            EXPECT_NEAR(std::remainder(pizza->facts().cuts.back().rotation + each.angle, 180), 0, 1);
        }
        EXPECT_TRUE(kitchen->cuttingTable().cutter()->isVisible());
    }
    EXPECT_EQ(counter.reminders, 1) << "six slices were ordered";

    // A pizza that has been cut may go back into the oven.
    drag(pizza->position(), kitchen->oven().insideArea().centre());
    ASSERT_EQ(pizza->getState(), State::enteringOven);
    EXPECT_FALSE(kitchen->isCustomerLocked()) << "he has nothing yet, and needn't wait for ever";
    look(pizza->position());
    const float view = kitchen->position().x;
    const Vec2 finger = kitchen->toWorld(pizza->position());
    // While the pizza is in the oven a swipe that starts on it scrolls the view and doesn't pick
    // it up.
    pilot->drag(finger, finger - Vec2(80, 0), 8);
    EXPECT_NE(kitchen->position().x, view) << "he wants to see it come out";
}

// A stroke from the crust may be a cut or the start of carrying, and only the rest of the way
// tells which. So each case leads the finger through several points before letting go.
TEST_F(CutsTest, ACutMayBeginOnTheCrustAndWhoCarriesThePizzaAwayByItGetsIt) {
    open();
    order("[sa, ch, 4]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    struct Case {
        const char* what;
        std::vector<Vec2> way;  // the finger's path, in radii from the pizza's middle
        int cuts;
        State state;
    };
    // The way to the box is also given in radii: with a radius of 50 and the box 400 away it is 8.
    const float radius = reach(pizza), toBox = (kitchen->boxes().place().x - cuttingTable().x) / radius;
    for (const Case& each : {
             // The pizza is the same in all cases, so the one cut in the last case is that of the
             // case before. Passing over the pizza on the way to the box adds none.
             Case{"and back again", {{-0.9f, 0}, {1, 0}, {-1.2f, 0}}, 0, State::onCuttingTable},
             Case{"back again from the wood", {{-1.2f, 0}, {1, 0}, {-1.4f, 0}}, 0, State::onCuttingTable},
             Case{"moved about by its middle", {{-0.3f, 0}, {0.7f, 0}}, 0, State::onCuttingTable},
             Case{"across it", {{0, 0.9f}, {0.1f, -1}}, 1, State::onCuttingTable},
             Case{"to the box", {{-0.9f, 0}, {0.9f, 0}, {toBox, 0}}, 1, State::boxed},
         }) {
        SCOPED_TRACE(each.what);
        // Converted anew for every step, so the finger keeps to its place in the kitchen even if
        // the view scrolls meanwhile.
        const auto finger = [&](Vec2 place) { return kitchen->toWorld(cuttingTable() + place * radius); };
        look(cuttingTable());
        pilot->press(finger(each.way.front()));
        for (std::size_t i = 1; i < each.way.size(); ++i)
            for (int step = 1; step <= 8; ++step) {
                // Each leg is split into eight steps with a frame after each, so the kitchen sees
                // the turns and not just the end points.
                pilot->move(finger(each.way[i - 1].lerp(each.way[i], float(step) / 8)));
                pilot->step();
            }
        pilot->release(finger(each.way.back()));
        wait(0.5);
        EXPECT_EQ(pizza->getCutCount(), each.cuts);
        EXPECT_EQ(pizza->getState(), each.state);
        // The customer is bound once his pizza is in the box, and not earlier.
        EXPECT_EQ(kitchen->isCustomerLocked(), each.state == State::boxed);
        // Whatever was done to it, the pizza must not be left larger or smaller than before.
        EXPECT_NEAR(reach(pizza), radius, 0.1f);
    }
}

TEST_F(CutsTest, WhoCarriesAPizzaByItsRimRestsWhereThePictureEndsOnTheWood) {
    open(smallTablet());
    order("[sa, ch]");
    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    const float width = stage.visibleSize().width;
    // Puts the pizza's right rim on the picture's right edge. With a width of 1000, a scale of
    // 0.5, the middle at 600 and a reach of 100, x becomes 650, and the rim is at 650 + 350 =
    // 1000. So there is no room to carry on to the right.
    kitchen->setX(width - (cuttingTable().x + reach(pizza)) * kitchen->scale());
    const Vec2 rim = kitchen->toWorld(cuttingTable() - Vec2(0.9f * reach(pizza), 0)), edge(0.97f * width, rim.y);
    pilot->press(rim);
    pilot->move(edge);
    pilot->step();
    EXPECT_NE(kitchen->state().held, pizza) << "he may cut it";
    // Nothing but time passes here: the finger rests at the edge, and that alone turns the
    // possible cut into carrying.
    wait(0.5);
    EXPECT_EQ(kitchen->state().held, pizza);
    pilot->release(edge);
}

TEST_F(CutsTest, WhoFollowsTheDashedLinesHasSixSlicesEvenIfHeCutAskew) {
    open({}, 1);
    order("[sa, ch]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    wait(1);
    // Just under half the wood's width, so each stroke begins and ends on the wood, close to its
    // edge.
    const float reach = 0.49f * kitchen->cuttingTable().cuttingArea().size.width;
    // Only the first cut is 12 degrees off. The other two follow the lines exactly as they are
    // shown after it.
    for (const float askew : {12, 0, 0}) {
        const auto& lines = pizza->children().back()->children();  // the dashed lines are on top
        // The first line still visible is the next one to cut. It is looked up in each round,
        // because a cut changes which lines are shown.
        const auto next = std::ranges::find_if(lines, [](const RefPtr<Node>& line) { return line->isVisible(); });
        ASSERT_NE(next, lines.end());
        // The rotation is subtracted because it runs against the angle that rotatedAround takes.
        const Vec2 way = Vec2(reach, 0).rotatedAround({}, toRadians(askew - (*next)->rotation()));
        drag(cuttingTable() - way, cuttingTable() + way);
    }
    EXPECT_EQ(pizza->getCutCount(), 3);
}

// In the lesson many players miss the cutter by a little, so a finger beside it cuts, too. After the lesson such a
// finger drags the view.
TEST_F(CutsTest, OnlyBeginnersTakeTheCutterFromBesideIt) {
    open();
    order("[sa, ch]");
    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    for (const bool isBeginner : {false, true}) {
        // The pizza stays on the table, and only the order changes, so the lesson is the only
        // difference between the rounds.
        order("[sa, ch]", {.tutorial = isBeginner});
        const Rect cutter = kitchen->cuttingTable().cutter()->box();
        // Beside the cutter by 0.4 of its height: outside its box, yet near enough for a
        // beginner's miss.
        const Vec2 beside(cutter.maxX() + 0.4f * cutter.size.height, cutter.midY());
        look(cuttingTable());
        const float view = kitchen->position().x;
        // The stroke ends at the mirror image of its start: with the middle at 100 and a start at
        // 160 it ends at 40, and so leads across the pizza's middle.
        pilot->drag(kitchen->toWorld(beside), kitchen->toWorld(cuttingTable() * 2 - beside), 12);
        EXPECT_EQ(pizza->getCutCount(), isBeginner ? 1 : 0);
        // The finger either cuts or drags the view, never both.
        EXPECT_EQ(kitchen->position().x == view, isBeginner);
        wait(2);
    }
}

// The view has stayed where he was cutting, so a newcomer may not know where the box is.
TEST_F(CutsTest, WhoRestsAfterTheLastCutIsShownTheBox) {
    launch(smallTablet());
    struct Case {
        const char* what;
        int cuts;
        std::function<void()> act;
        bool sees;
    };
    const Vec2 floor(stage.visibleSize().width / 2, 5);
    // Drags from just above the wood's lower edge by 150 to the right, which moves the view. The
    // place is worked out when the case runs, because the kitchen is built anew for each.
    const auto lookAround = [&] {
        const Rect wood = kitchen->cuttingTable().cuttingArea();
        const Vec2 below = kitchen->toWorld({wood.midX(), wood.minY() + 5});
        pilot->drag(below, below + Vec2(150, 0), 12);
    };
    // Six slices take three cuts. The view may move to the box only if the last cut is done and
    // the player then does nothing at all.
    for (const Case& each : {Case{"he rests", 3, [] {}, true}, Case{"he has to cut again", 2, [] {}, false},
                             Case{"he goes on at once", 3, [&] { pilot->touch(floor); }, false},
                             Case{"he wants to see something else", 3, lookAround, false}}) {
        SCOPED_TRACE(each.what);
        stage.runningScene()->removeAllChildren();
        profile->repairOven(40);
        open();
        order("[sa, ch, 6]");
        const RefPtr<Pizza> pizza = baked();
        const float end = kitchen->cuttingTable().cuttingArea().maxX(), radius = pizza->getRadius() * pizza->scale();
        // The wood's right end is put on the picture's right edge, so that what lies beyond it is
        // out of sight when the cutting starts.
        kitchen->setX(stage.visibleSize().width - end * kitchen->scale());
        pilot->drag(kitchen->toWorld(pizza->position()), kitchen->toWorld(cuttingTable()), 12);
        for (int i = 0; i < each.cuts; ++i) {
            // Strokes at 0, 60 and 120 degrees make six even slices. Each begins 1.1 radii from
            // the middle, outside the crust, so that it isn't taken for carrying.
            const Vec2 half = Vec2(0, 1.1f * radius).rotatedAround({}, toRadians(float(60 * i)));
            pilot->drag(kitchen->toWorld(cuttingTable() + half), kitchen->toWorld(cuttingTable() - half), 5);
        }
        EXPECT_EQ(pizza->getCutCount(), each.cuts);
        each.act();
        // Noted after the player has acted, since his own drag may have moved the view.
        const float view = kitchen->position().x;
        wait(0.8);
        EXPECT_EQ(kitchen->position().x, view) << "he may cut again";
        // 2.3 seconds after the last action the view has either moved to the box or stays where it
        // is.
        wait(1.5);
        EXPECT_EQ(sees(kitchen->boxes().area()), each.sees);
    }
}

TEST_F(CutsTest, ASlowCutThatLeadsBeyondTheTableBoxesNoPizza) {
    open();
    order("[sa, ch, 6]");
    const RefPtr<Pizza> pizza = baked();
    drag(pizza->position(), cuttingTable());
    look(cuttingTable());
    const Vec2 crust = cuttingTable() - Vec2(0.9f * reach(pizza), 0);
    // The end lies only a tenth of the pizza's reach past the wood, and 15 frames make the stroke
    // a slow one.
    const Vec2 beyond(kitchen->cuttingTable().cuttingArea().maxX() + 0.1f * reach(pizza), crust.y);
    pilot->drag(kitchen->toWorld(crust), kitchen->toWorld(beyond), 15);
    EXPECT_EQ(pizza->getState(), State::onCuttingTable);
}

// The box can't be opened again.
TEST_F(CutsTest, AQuickStrokeBoxesNoPizzaThatStillHasToBeCut) {
    open();
    struct Case {
        const char* what;
        const char* ordered;
        int cuts, frames;
        State where;
    };
    // The first two cases differ only in their speed: 5 frames look like a cut that went too far,
    // 12 like carrying. For "anycuts" the quick stroke boxes the pizza as soon as it has one cut.
    for (const Case& each : {Case{"he may have missed a cut", "[sa, ch, 6]", 0, 5, State::onCuttingTable},
                             Case{"he takes his time", "[sa, ch, 6]", 0, 12, State::boxed},
                             Case{"any cuts: there must be one", "[sa, ch, anycuts]", 0, 5, State::onCuttingTable},
                             Case{"any cuts: one is enough", "[sa, ch, anycuts]", 1, 5, State::boxed}}) {
        order(each.ordered);
        // A pizza that a case has left on the table is used by the next; a new one is baked only
        // after the last was boxed. So the second and the fourth case go on with the pizza of the
        // case before.
        if (!pizzaIn(State::onCuttingTable)) drag(baked()->position(), cuttingTable());
        const RefPtr<Pizza> pizza = pizzaIn(State::onCuttingTable);
        for (int i = 0; i < each.cuts; ++i) pizza->placeCut(90, false, false);
        look(kitchen->boxes().place());
        pilot->drag(kitchen->toWorld(cuttingTable()), kitchen->toWorld(kitchen->boxes().place()), each.frames);
        EXPECT_EQ(pizza->getState(), each.where) << each.what;
        wait(3);
    }
}

TEST_F(CutsTest, TheHiredCutterAlsoCutsWhatAnotherCustomerHasLeft) {
    launch();
    own("AutoCutter");
    open();
    // With autoCut off the helper must leave the pizza alone, although he has been hired.
    order("[sa, ch]", {.autoCut = false});
    const Pizza* pizza = baked();
    drag(pizza->position(), cuttingTable());
    wait(2);
    EXPECT_EQ(pizza->getCutCount(), 0) << "this one wants it by hand";
    kitchen->clearOrder();
    // The pizza is already on the wood when this order comes, so the helper has to start because
    // of the order and not because a pizza is put down.
    kitchen->addNewOrder(parseOrderText("[sa, ch, 8]"), {});
    pilot->step(15);
    // The helper is at work, so this swipe mustn't add a cut.
    const Vec2 corner = Vec2(kitchen->cuttingTable().cuttingArea().size) * 0.47f;
    drag(cuttingTable() - corner, cuttingTable() + corner);
    wait(2);
    EXPECT_FALSE(kitchen->cuttingTable().cutter()->isVisible());
    // Eight slices take four cuts; a fifth would be the player's swipe.
    EXPECT_EQ(pizza->getCutCount(), 4);
}

TEST_F(CutsTest, TheHiredCutterMissesNoBoxAndLeavesTheCouriersPizzaWhole) {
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
    // The toppings turn the pizza into one that the courier wants and the guest hasn't ordered.
    whole->autoSauceOrCheese(true, Pizza::wholePizza, false);
    whole->autoSauceOrCheese(false, Pizza::wholePizza, false);
    top(Topping::PEPPERONI);
    drag(whole->position(), cuttingTable());
    wait(2);
    // The pizza has lain there for two seconds without being cut, though the guest wants eight
    // slices. The message names the courier's first pizza, in case the delivery is another one
    // than expected.
    EXPECT_EQ(whole->getCutCount(), 0) << DeliveryManager::getInstance()->getCurrentDelivery()->pizzas.front();
    // Carrying it to the box decides that it is the guest's. The helper then makes up for the four
    // cuts before it is handed over.
    drag(whole->position(), kitchen->boxes().place());
    wait(1);
    EXPECT_EQ(whole->getCutCount(), 4) << "but the guest may have it";
    wait(3);
    EXPECT_EQ(counter.handOvers.size(), 1u);
}
