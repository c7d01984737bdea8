// What happens in the shop, played without a CounterLayer around it.
#include "Content/Decoration.h"
#include "Customers/Character.h"
#include "Engine/Input/Events.h"
#include "PlayedGame.h"
#include "Quests/QuestManager.h"
#include "Shell/GameEvents.h"
#include "Shop/ConventionCrowd.h"
#include "Shop/CounterDeliveryBox.h"
#include "Shop/CounterPlant.h"
#include "Shop/CounterQuestTablet.h"
#include "Shop/CounterScreen.h"
#include "Shop/ShopInteriorController.h"
#include "Shop/Unboxing.h"
#include "Widgets/PointingHand.h"

namespace {

using engine::Node;
using engine::Vec2;

// Plays the shop's interior by itself: the line of customers, the boxes, decoration, deliveries,
// the plant, the tablet and the castle. The fixture also acts as the CounterScreen around the
// shop, so a request to open the tablet ends up in opened. open() builds the shop from the look
// stored in the profile; later changes there show after another open() or an interiorReload event,
// whereas addDecor() changes the standing shop directly. Animations need frames to run, so tests
// let time pass between an action and its check.
class Shop : public PlayedGame, public CounterScreen {
protected:
    void SetUp() override {
        launch();
        game->loadSpritesheet("UI Sprites");
        open();
    }
    // The old shop leaves the scene before the new one comes, so two never stand there together.
    // Nodes fetched from the old shop have to be fetched again afterwards.
    void open(bool props = true) {
        if (shop) shop->removeFromParent();
        const decoration::ShopLook look = decoration::currentLook();
        shop = ShopInteriorController::create(look.boxSheet, look.boxColor, look.floorFile, look.wallsFile, look.items,
                                              BackgroundType::street, props, props);
        shop->setCounterScreen(this);
        const engine::Size window = engine::stage.windowSize();
        shop->setPosition({0, window.height});
        shop->setScale(window.width / shop->size().width);
        engine::stage.runningScene()->add(shop);
        pilot->step(2);
    }
    // The day is changed before the shop is built, so the new shop starts with the new date.
    // Raising the day once more beforehand skips a whole day, which is how the plant is made to
    // wither.
    void nextMorning() {
        profile->setCurrentDay(profile->getCurrentDay() + 1);
        open();
    }
    // Counts 30 frames to the second and adds one, so that cutting off the fraction does not end
    // the wait too early: 0.5 gives 16 frames, 1 gives 31.
    void seconds(float time) { pilot->step(int(time * 30) + 1); }

    Character* enter(const std::string& skin = "m010") {
        CustomerDetails details;
        details.skin = skin;
        details.dialogueId = "delivery_guy_come3";
        Character* customer = Character::create(details, nullptr);
        shop->attachCustomer(customer, false, false);
        return customer;
    }
    InteriorItem item(const std::string& type, unsigned id) { return game->getInteriorItemByID(type, id); }
    // Touches the point where the node's own origin lies, which suits nodes laid out around their
    // origin. Tests that need the middle of a node's area work it out from half its size instead.
    void tapMiddle(Node* node) {
        pilot->touch(node->toWorld({}));
        pilot->step(2);
    }

    // Only notes the request, so a test can compare both what was asked for and how often.
    void openTablet(const std::string& app) override { opened.push_back(app); }
    Node* takeScreenShot() override { return nullptr; }

    ShopInteriorController* shop = nullptr;
    std::vector<std::string> opened;
};

// ======== The line

TEST_F(Shop, PeopleMoveUpAndChangeSides) {
    std::vector<Character*> people{enter(), enter("f012"), enter("m002")};
    // Places are measured as a share of the shop's width, so they hold for any window. The first
    // customer stands at 0.162, and the next two stand 0.1 to the right and 0.1 to the left of
    // him.
    const auto share = [&](int i) { return people[std::size_t(i)]->position().x / shop->size().width; };
    EXPECT_NEAR(share(0), 0.162, 0.001);
    EXPECT_NEAR(share(1), 0.262, 0.001);
    EXPECT_NEAR(share(2), 0.062, 0.001);
    EXPECT_GT(people[0]->z(), people[1]->z());
    EXPECT_FLOAT_EQ(people[2]->scaleX(), 0.94f);

    // The next in line counts as the customer at once, without a frame in between, but it is
    // showNextCustomer() that brings him forward: from 0.262 to 0.162 within three seconds.
    shop->removeCustomer();
    EXPECT_EQ(shop->getCustomer(), people[1]);
    shop->showNextCustomer();
    seconds(3);
    EXPECT_NEAR(share(1), 0.162, 0.001);
    EXPECT_NEAR(share(2), 0.062, 0.001) << "now he stands on the other side of the first one";
    EXPECT_FLOAT_EQ(people[1]->scaleX(), 1);
    EXPECT_TRUE(people[1]->getBubble()) << "it is his turn to speak";
    EXPECT_FALSE(people[2]->getBubble());

    shop->removeOtherCustomers();
    EXPECT_EQ(shop->getCustomers().size(), 1u);
    // Nothing is compared after this. The others' way out is simply played on, to show that the
    // shop gets through it.
    seconds(4);
}

TEST_F(Shop, BoxesAreHandedOverByDraggingThemOntoTheCustomer) {
    int handedOver = 0;
    shop->whenBoxesReachCustomer([&] { ++handedOver; });
    shop->showPizzaBoxes(2, false);
    seconds(1);
    engine::Sprite* box = shop->getPizzaBoxes().front();
    const auto middle = [](Node* node) { return node->toWorld(Vec2(node->size()) / 2); };
    const Vec2 rest = middle(box);

    Character* customer = enter();
    // The customer is there this time, but the boxes are dropped 500 to the right and 100 above
    // their rest, away from him.
    pilot->drag(rest, rest + Vec2(500, 100));
    EXPECT_EQ(handedOver, 0) << "nobody stands there";
    // The boxes have to be back before the next touch, because rest is used again as the point
    // where the finger takes hold.
    seconds(1);
    EXPECT_NEAR(middle(box).x, rest.x, 1) << "they slide back";

    pilot->touch(rest);
    EXPECT_TRUE(pilot->find<PointingHand>()) << "shows the way";
    pilot->drag(rest, middle(customer));
    EXPECT_EQ(handedOver, 1);
    // The callback of this test only counts, so the boxes are still there after the hand-over and
    // have to be hidden by hand.
    shop->hidePizzaBoxes();
    seconds(1);
    EXPECT_FALSE(box->isVisible());
}

TEST_F(Shop, ACourierGetsOutWhenHisCarHasCome) {
    CustomerDetails details;
    details.skin = "dorere_m1";
    details.dialogueId = "dorere_intro";
    for (const bool scooter : {false, true}) {
        Character* courier = Character::create(details, nullptr);
        shop->addDorereCharacter(courier, scooter);
        // The courier himself is not what moves here: the check follows the first sprite inside
        // him, which rises from below -100 to about 0, where he stands upright.
        Node* body = pilot->find<engine::Sprite>(courier);
        seconds(0.5f);
        EXPECT_LT(body->position().y, -100) << "he is still on his way";
        seconds(3);
        EXPECT_NEAR(body->position().y, 0, 10);
        // Clears the counter so that the second round, with the scooter, starts without a
        // customer.
        shop->removeCustomer();
    }
    // If a courier is sent away while his scooter is still coming, nobody appears at the counter.
    shop->addDorereCharacter(Character::create(details, nullptr), true);
    shop->removeCustomer();
    seconds(3);
    EXPECT_EQ(shop->getCustomer(), nullptr);
}

// ======== Decoration

TEST_F(Shop, OneItemAPlace) {
    const InteriorItem poster = item("POSTER", 6), portrait = item("DECOR", 131);
    profile->activateDecorItem(6, StoreMode::current);
    // Both items claim the same place, so the second pushes the first out. With true as the last
    // argument the loser is also switched off in the profile; with false, as further below, the
    // profile stays as it is.
    shop->addDecor(poster, true);
    shop->addDecor(portrait, true);
    EXPECT_FALSE(shop->getDecorItemById(6));
    EXPECT_TRUE(shop->getDecorItemById(131));
    EXPECT_FALSE(profile->isDecorItemActivated(6)) << "tomorrow the shop looks as it does now";

    profile->activateDecorItem(6, StoreMode::current);
    open(false);
    shop->addDecor(poster, false);
    shop->addDecor(portrait, false);
    EXPECT_TRUE(profile->isDecorItemActivated(6)) << "a preview changes nothing";
}

TEST_F(Shop, WhatIsTouchedHopsAndStandsWhereItStood) {
    shop->addDecor(item("POSTER", 6), true);
    auto* poster = static_cast<engine::Sprite*>(shop->getDecorItemById(6));
    // Aims at the middle of the part of the frame that can be seen. The point is worked out once,
    // before the poster moves, and serves for both taps.
    const Vec2 before = poster->position(), place = poster->toWorld(poster->frame()->visibleRect().centre());
    // The second tap comes two frames after the first, while the poster is still up. It must
    // return to its original position, not to the one it had when it was touched again.
    for (int taps = 0; taps < 2; ++taps) {
        pilot->touch(place);
        pilot->step(2);
        EXPECT_GT(poster->position().y, before.y);
    }
    seconds(1);
    EXPECT_EQ(poster->position(), before);
}

TEST_F(Shop, CustomersAndThePlantGiveWayUnderAFinger) {
    profile->setPlantHasReceived("eggplant", true);
    open();
    Character* customer = enter();
    // The bobbing starts when popping up is over, so the customer is already moving by himself
    // when the finger comes.
    customer->popUp(
        0, [customer] { customer->startBobbing(); }, 0.75f);
    seconds(3);
    Node* pot = pilot->find([](Node* node) {
        const auto* sprite = dynamic_cast<engine::Sprite*>(node);
        return sprite && sprite->frame() == engine::frames.get("Eggplant/pot");
    });
    for (Node* thing : {customer->children().front().get(), pot}) {
        // The customer and the pot may have different scales, so the growth is measured against
        // each one's own: more than 3 percent after three frames. Two seconds later it may differ
        // by 0.02 at most.
        const float before = thing->scaleY();
        pilot->touch(thing->toWorld(thing->size() * 0.5f));
        pilot->step(3);
        EXPECT_GT(thing->scaleY(), 1.03f * before);
        seconds(2);
        EXPECT_NEAR(thing->scaleY(), before, 0.02f);
    }
}

TEST_F(Shop, VasesWaitForATable) {
    const InteriorItem vases = item("TABLE_ITEMS", 5);
    // Without a table the vases are not shown, but the shop remembers them: they appear as soon as
    // table 10 comes, with no second call for them.
    shop->addDecor(vases, true);
    EXPECT_FALSE(shop->getDecorItemById(5));
    shop->addDecor(item("TABLE", 10), true);
    Node* onRound = shop->getDecorItemById(5);
    ASSERT_TRUE(onRound);
    // The position is copied because the change of tables may replace the whole node; after it the
    // vases are fetched anew. It is the children that are compared, since the vases are placed
    // inside their common node.
    const Vec2 before = onRound->children().front()->position();
    shop->addDecor(item("TABLE", 1), true);
    ASSERT_TRUE(shop->getDecorItemById(5));
    EXPECT_NE(shop->getDecorItemById(5)->children().front()->position(), before) << "they stand on the new tables";
}

TEST_F(Shop, AReloadShowsWhatIsInUseNow) {
    engine::events.record(true);
    // This changes the profile alone. The standing shop learns of it through the reload event,
    // which must then announce each change exactly once.
    for (const auto& each : {item("FLOOR", 2), item("PIZZABOX", 18), item("POSTER", 7)}) {
        decoration::own(each);
        decoration::putUp(each);
    }
    engine::events.send(gameEvents::interiorReload);
    EXPECT_TRUE(shop->getDecorItemById(7));
    EXPECT_EQ(shop->getCurrentBoxColor(), PizzaBoxBaseColor::BLUE);
    for (const std::string event : {"FLOOR_TEXTURE_CHANGED", "PIZZABOX_TEXTURE_CHANGED", "BGM_CHECK"})
        EXPECT_EQ(std::count(engine::events.recorded().begin(), engine::events.recorded().end(), event), 1) << event;
    // The event recorder is shared by the whole program, so it is switched off again for whatever
    // runs next.
    engine::events.record(false);
}

TEST_F(Shop, AReloadLeavesNothingBehind) {
    for (const InteriorItem& each : game->getInteriorItemsOfSet("HALLOWEEN", "")) {
        decoration::own(each);
        decoration::putUp(each);
    }
    ASSERT_TRUE(game->isDraculaSetActivated()) << "its candles burn";
    const auto nodesAfterReload = [&] {
        engine::events.send(gameEvents::interiorReload);
        pilot->step(2);
        return engine::Pilot::liveNodes();
    };
    // The first reload brings in the set and may well change the number of nodes, so the count
    // after it is the measure. A second reload, with nothing new to show, must end at the same
    // number.
    const auto once = nodesAfterReload();
    EXPECT_EQ(nodesAfterReload(), once);
}

TEST_F(Shop, TheCastlesPrizesPushNothingOut) {
    const InteriorItem cat = item("COUNTER_ITEM", 22);
    decoration::own(cat);
    decoration::putUp(cat);
    open();
    shop->putChaliceAsTipsJar();
    // The first round checks what putChaliceAsTipsJar() did, the second whether a reload comes to
    // the same result.
    for (int reloads = 0; reloads < 2; ++reloads) {
        EXPECT_TRUE(shop->getDecorItemById(22));
        EXPECT_TRUE(profile->isDecorItemActivated(22)) << "the cat is the player's own";
        EXPECT_FALSE(shop->getDecorItemById(125));
        EXPECT_TRUE(shop->getDecorItemById(126)) << "its place was free";
        engine::events.send(gameEvents::interiorReload);
    }
}

TEST_F(Shop, TheSignIsForgottenWithItsPlace) {
    EXPECT_TRUE(shop->createOpenSignSprite());
    // This is a copy, so giving it the sign's place does not touch the game's catalogue. Once the
    // poster has taken that place, createOpenSignSprite() has nothing to return.
    InteriorItem other = item("POSTER", 7);
    other.place = item("OPENSIGN", 3).place;
    shop->addDecor(other, true);
    EXPECT_FALSE(shop->createOpenSignSprite());
}

// ======== Deliveries

TEST(Unboxing, TablesFirstThenWhatStandsOnThem) {
    const auto thing = [](int id, const char* type, const char* place) {
        InteriorItem item;
        item.id = id;
        item.type = type;
        item.place = place;
        return item;
    };
    const std::vector<InteriorItem> catalogue{thing(10, "TABLE", "T"), thing(11, "TABLE", "T"),
                                              thing(20, "TABLE_ITEMS", "A"), thing(21, "TABLE_ITEMS", "B")};
    // Table 10 drops out because table 11 was bought later for the same place T, and 99 because
    // the catalogue does not know it. Vases 20 and 21 have places of their own, so both stay; they
    // come after the table, the later purchase first.
    const std::vector<Purchase> purchases{{"D", 10}, {"D", 20}, {"U", 24}, {"D", 11}, {"D", 21}, {"D", 99}};
    EXPECT_EQ(unboxingOrder(purchases, catalogue), (std::vector<Purchase>{{"U", 24}, {"D", 11}, {"D", 21}, {"D", 20}}));
}

TEST_F(Shop, ADeliveryIsUnboxedOnce) {
    profile->addPurchasedDecorItem(4);
    profile->addPurchasedUpgradeItem(0);
    profile->addPurchasedUpgradeItem(24);
    float time = 0;
    shop->showBigBox();
    // The callback receives the length of the unboxing. Its parameter hides the fixture's
    // seconds() inside the lambda only.
    shop->showDeliveryBox(true, false, [&](float seconds) { time = seconds; });
    seconds(1);
    // Three purchases at 1.19 seconds each and 0.05 at the start make 3.62 seconds.
    EXPECT_NEAR(time, 0.05 + 3 * 1.19, 0.01);
    // After one second the unboxing is still running, yet the purchases are already settled in the
    // profile. What is seen in the shop is checked only after the reported time.
    EXPECT_TRUE(profile->getPurchasedItems().empty());
    EXPECT_TRUE(profile->isDecorItemActivated(4));
    seconds(time);
    EXPECT_TRUE(shop->getTipsJarNode()->isShown());
    EXPECT_TRUE(shop->getDecorItemById(4)->isShown());
    tapMiddle(shop->getCounterQuestTablet());
    EXPECT_EQ(opened, std::vector<std::string>{""});
}

TEST_F(Shop, TheGiftBoxOpensOnce) {
    profile->addPurchasedDecorItem(4);
    // Counts the callbacks; inside this test it hides the fixture's list of the same name.
    int opened = 0;
    shop->showDeliveryBox(false, false, [&](float) { ++opened; });
    seconds(1);
    auto* box = pilot->find<CounterDeliveryBox>(shop);
    for (int taps = 0; taps < 2; ++taps) pilot->tap(box);
    EXPECT_EQ(opened, 1);
}

// ======== Plant and tablet

TEST_F(Shop, ThePlantIsWateredOnceADayAndHarvestedWhenItIsRipe) {
    const auto stage = [&] { return profile->getPlantState("eggplant"); };
    // Does the same on any day: what the tap achieves depends on the plant, which may be absent,
    // thirsty, already watered, withered or ripe. The five seconds let the animation finish.
    const auto water = [&] {
        tapMiddle(shop->getCounterPlant());
        seconds(5);
    };
    water();
    EXPECT_EQ(stage(), 0) << "nobody has given it to the player yet";
    shop->getCounterPlant()->showWithAnimation();
    profile->setPlantHasSeenTutorial("eggplant", true);
    for (int day = 1; day <= 5; ++day) {
        nextMorning();
        water();
        // A second watering on the same day must not count. It is left out on the fifth day, when
        // the plant is ripe and another tap would harvest it.
        if (day < 5) water();
        ASSERT_EQ(stage(), day);
        if (day != 3) continue;
        // Together with nextMorning() this moves two days on, so one day passes without water. The
        // watering after that only heals the plant: the stage stays at 3, and day 4 goes on from
        // there.
        profile->setCurrentDay(profile->getCurrentDay() + 1);
        nextMorning();
        EXPECT_TRUE(profile->getPlantWithered("eggplant")) << "it had no water for a day";
        water();
        EXPECT_FALSE(profile->getPlantWithered("eggplant"));
        ASSERT_EQ(stage(), 3) << "it only recovers";
    }
    const int before = game->getToppingAmount(Topping::EGGPLANT);
    bool harvested = false;
    // The plant is at stage 5 now, so the next tap harvests it: 90 pieces are added to the stock,
    // and the plant starts again at 0.
    shop->getCounterPlant()->waitingForHarvest([&] { harvested = true; });
    water();
    EXPECT_TRUE(harvested);
    EXPECT_EQ(game->getToppingAmount(Topping::EGGPLANT), before + 90);
    EXPECT_EQ(stage(), 0);
    shop->getCounterPlant()->hideWithAnimation();
    EXPECT_EQ(game->getToppingAmount(Topping::EGGPLANT), 0) << "the plant man takes the fruit, too";
    nextMorning();
    water();
    EXPECT_EQ(stage(), 0) << "it is gone";
}

TEST_F(Shop, ThePlantManIsNotCalledWhenHeHasGone) {
    profile->setPlantHasReceived("eggplant", true);
    nextMorning();
    enter();
    bool called = false;
    shop->getCounterPlant()->waitingForWater([&] { called = true; });
    // The callback was set while the customer stood there, and his leaving must cancel it. The
    // watering itself still counts, so the stage goes up to 1.
    shop->removeCustomer();
    tapMiddle(shop->getCounterPlant());
    seconds(5);
    EXPECT_EQ(profile->getPlantState("eggplant"), 1);
    EXPECT_FALSE(called);
}

TEST_F(Shop, TheTabletShowsTheQuestOrTheNews) {
    CounterQuestTablet* tablet = shop->getCounterQuestTablet();
    tablet->show(true);
    profile->setQuestType(0, QuestType::EARN_TIP);
    profile->setQuestAccepted(0, true);
    profile->setQuestFinishDate(0, 0);
    profile->setQuestTotalAmount(0, 5000);
    // Amounts are shown in hundredths and without the rest: 2550 of 5000 becomes "25/50".
    profile->setQuestCurrentAmount(0, 2550);
    // Anything new would take the place of the quest, so all these hints are marked as seen first.
    // Setting the review flag later then shows that one piece of news is enough to hide the
    // progress.
    game->deliveriesAppSeen = game->questAppSeen = game->achievementsAppSeen = true;
    profile->setPieChartHasNewReview(false);
    tablet->updateTabletInfo();
    Node* progress = pilot->findText("25/50", tablet);
    ASSERT_TRUE(progress);
    EXPECT_TRUE(progress->isShown());
    profile->setPieChartHasNewReview(true);
    tablet->updateTabletInfo();
    EXPECT_FALSE(progress->isShown()) << "news comes first";
}

// ======== Street and castle

TEST(Convention, TheCrowdGrowsUntilThreeAndGoesHome) {
    using Groups = std::vector<std::string>;
    Groups left, right;
    // The groups of one hour are handed to the next call, which adds to them or takes some away.
    // The hours therefore have to come in the order of the day, with 12 before 1.
    const auto at = [&](int hour) {
        left = ConventionCrowd::crowdAt(hour, true, left);
        right = ConventionCrowd::crowdAt(hour, false, right);
    };
    at(12);
    EXPECT_EQ(left, Groups{"crowd3"});
    EXPECT_EQ(right, Groups{"crowd1"});
    // Hours may be skipped: going from 12 straight to 3 brings all groups due by then. From 4 on
    // they leave in the order they came, crowd3 first.
    at(3);
    EXPECT_EQ(left, (Groups{"crowd3", "crowd4", "crowd5"}));
    EXPECT_EQ(right, (Groups{"crowd1", "crowd2"}));
    at(4);
    EXPECT_EQ(left, (Groups{"crowd4", "crowd5"}));
    at(5);
    EXPECT_EQ(right, Groups{"crowd2"});
    at(8);
    EXPECT_TRUE(left.empty() && right.empty());
}

TEST_F(Shop, EveryPumpkinAnswers) {
    shop->removeFromParent();
    shop = ShopInteriorController::createDraculaCastle("pizzabox_dracula", PizzaBoxBaseColor::PURPLE, {});
    engine::stage.runningScene()->add(shop);
    int lit = 0;
    // The callback must come for each number, even for -1, so that whoever waits for a pumpkin can
    // go on.
    for (const int number : {0, 12, 13, -1}) shop->lightPumpkin(number, [&] { ++lit; });
    seconds(1);
    EXPECT_EQ(lit, 4);
}

}  // namespace
