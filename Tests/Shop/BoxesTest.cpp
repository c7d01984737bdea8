// How boxes get from the kitchen to the customer, played in a complete shop.
#include "Counter/BusinessDay.h"
#include "Widgets/PointingHand.h"

namespace {

using engine::Sprite;
using engine::Vec2;

TEST_F(BusinessDay, BoxesAreTakenAsSoonAsTheyAreSeen) {
    launch(smallTablet());
    const Character* guest = openShopTo("landlord_come_day3");
    counterLayer->onOrderAccepted(false);
    wait(2);
    PizzaRating made;
    made.orderedCount = 1;
    counterLayer->transferPizzasFromKitchen({made});
    const std::vector<Sprite*> boxes = shop->getPizzaBoxes();
    const auto place = [&] { return boxes.front()->worldBox().centre(); };

    // Waits until the kitchen has slid far enough to uncover the boxes, which are still rising.
    ASSERT_TRUE(pilot->runUntil([&] { return drawer->toWorld({}).x > boxes.front()->worldBox().maxX(); }, 15));
    const Vec2 caught = place();
    pilot->press(caught);
    pilot->step(3);
    EXPECT_EQ(place(), caught) << "they lie under the finger";
    pilot->release(caught);
    pilot->step(10);
    EXPECT_GT(place().y, caught.y + 5) << "who only taps them lets them go on";

    // The finger catches the boxes once more on their way.
    pilot->press(place());
    pilot->move(guest->worldBox().centre());
    for (const Sprite* box : boxes) EXPECT_EQ(box->position(), boxes.front()->position()) << "the stack fell apart";
    EXPECT_TRUE(kitchen->isCustomerLocked());
    pilot->release(guest->worldBox().centre());
    EXPECT_FALSE(kitchen->isCustomerLocked()) << "he has his pizza";
    const Vec2 given = place();
    pilot->drag(given, given + Vec2(300, 0), 3);
    EXPECT_EQ(place(), given) << "and keeps it";

    // The next boxes come while the old ones are still fading. Then the hired cashier hands the new ones over, although
    // a finger is holding them.
    shop->showPizzaBoxes(2, false);
    pilot->press(place());
    EXPECT_EQ(boxes.front()->opacity(), 255);
    shop->hidePizzaBoxes();
    pilot->release(place());
    wait(1);
    EXPECT_FALSE(boxes.front()->isVisible());
    EXPECT_FALSE(pilot->find<PointingHand>()) << "there is nothing to drag any more";
}

}  // namespace
