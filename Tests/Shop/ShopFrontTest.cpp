// The shop's front and the menu that decorates it.
#include "Content/Decoration.h"
#include "PlayedGame.h"
#include "Popups/ShareLayer.h"
#include "Title/ExteriorMenu.h"
#include "Title/ExteriorViewItem.h"

namespace {

// Plays the menu that decorates the shop's front by tapping through it, then reads the results
// from the profile and from decoration. SetUp() replaces the running scene with the menu and opens
// its decorating part, where each test begins. choose() only selects a card, while buy() also
// presses "use" and waits; whether anything was really bought is left to the test to check.
class ShopFront : public PlayedGame {
protected:
    void SetUp() override {
        launch();
        engine::stage.replace(ExteriorMenu::createScene());
        pilot->step(2);
        tap("decorate");
        pilot->step(20);
    }
    InteriorItem item(unsigned id) { return game->getInteriorItemByID("EXTERIOR", id); }
    // Looks for the card among the nodes that exist now, so the right group has to be open: the
    // awnings are chosen after a tap on "EXA".
    void choose(unsigned id) {
        engine::Node* card = pilot->find([id](engine::Node* node) {
            auto* each = dynamic_cast<ExteriorViewItem*>(node);
            return each && each->item().id == int(id);
        });
        ASSERT_TRUE(card);
        pilot->tap(card);
    }
    void buy(unsigned id) {
        choose(id);
        tap("use");
        pilot->step(40);
    }
};

TEST_F(ShopFront, HasOneAwningAtATime) {
    profile->setFunds(item(3).price + item(4).price + item(1).price);
    buy(1);
    tap("EXA");
    buy(3);
    buy(4);
    EXPECT_EQ(profile->getFunds(), 0) << "exactly the price is enough";
    EXPECT_TRUE(decoration::isInUse(item(1))) << "the wall is no awning";
    EXPECT_FALSE(decoration::isInUse(item(3)));
    EXPECT_TRUE(decoration::isInUse(item(4)));
    // Item 4 is still the chosen one, so the button that bought it now takes it down, and it stays
    // owned.
    tap("use");
    pilot->step(40);
    EXPECT_FALSE(decoration::isInUse(item(4))) << "the green button also takes it down";
    EXPECT_TRUE(decoration::isOwned(item(4)));
    tap("back");
    pilot->step(40);
}

TEST_F(ShopFront, IsPhotographedOnceAndAsItIs) {
    profile->setFunds(item(1).price);
    choose(1);
    engine::Node* camera = pilot->findName("camera");
    // Two taps may open one ShareLayer at most: after a single pop() none may be left.
    for (int taps = 0; taps < 2; ++taps) pilot->tap(camera);
    pilot->step(40);
    ASSERT_TRUE(pilot->find<ShareLayer>());
    engine::stage.pop();
    pilot->step(40);
    EXPECT_FALSE(pilot->find<ShareLayer>());
    tap("use");
    EXPECT_FALSE(decoration::isOwned(item(1))) << "what was only tried on is not chosen any more";
}

TEST_F(ShopFront, SellsNothingWithoutMoney) {
    profile->setFunds(item(1).price - 1);
    buy(1);
    EXPECT_FALSE(decoration::isOwned(item(1)));
    EXPECT_EQ(profile->getFunds(), item(1).price - 1);
    EXPECT_TRUE(pilot->findText("No thanks"));
}

}  // namespace
