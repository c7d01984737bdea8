// What is on show in the shop.
#include "Content/Decoration.h"

#include "PlayedGame.h"

namespace {

// Puts items up and takes them down in a launched game, then asks the decoration functions what is
// in use. They are tied together through the profile, which some tests also write directly to give
// it a value that no item stands for.
class DecorationTest : public PlayedGame {
protected:
    void SetUp() override { launch(); }
    InteriorItem item(const std::string& type, unsigned id) { return game->getInteriorItemByID(type, id); }
};

TEST_F(DecorationTest, EveryPlaceHasRoomForOne) {
    // The portrait and poster 6 share a place although their types differ, while poster 7 hangs
    // elsewhere. The portrait goes up last and so replaces the poster.
    const InteriorItem portrait = item("DECOR", 131), poster = item("POSTER", 6), other = item("POSTER", 7);
    for (const InteriorItem& each : {poster, other, portrait}) decoration::putUp(each);
    EXPECT_FALSE(decoration::isInUse(poster)) << "the portrait hangs there now";
    EXPECT_TRUE(decoration::isInUse(portrait));
    EXPECT_TRUE(decoration::isInUse(other));
    decoration::takeDown(other);
    EXPECT_FALSE(decoration::isInUse(other));
}

TEST_F(DecorationTest, AShopIsNeverWithoutWhatItNeeds) {
    // These are the pieces a shop falls back on, so taking one down leaves it in use.
    for (const auto& [type, id] : std::vector<std::pair<std::string, unsigned>>{
             {"FLOOR", 2}, {"WALL", 2}, {"PIZZABOX", 18}, {"WINDOW", 9}, {"COUNTER", 8}, {"COUNTER_ITEM", 2}}) {
        decoration::putUp(item(type, id));
        decoration::takeDown(item(type, id));
        EXPECT_TRUE(decoration::isInUse(item(type, id))) << type;
    }
    EXPECT_FALSE(decoration::isInUse(item("WINDOW", 136))) << "there is one window";
}

TEST_F(DecorationTest, ALookIsWhatIsInUse) {
    for (const auto& [type, id] : std::vector<std::pair<std::string, unsigned>>{{"FLOOR", 2}, {"PIZZABOX", 18}}) {
        decoration::own(item(type, id));
        decoration::putUp(item(type, id));
    }
    const decoration::ShopLook look = decoration::currentLook();
    EXPECT_EQ(look.floorFile, "floor_wood.png");
    // No wall was put up, so this is the one a new profile starts with.
    EXPECT_EQ(look.wallsFile, "wall_cream.png");
    EXPECT_EQ(look.boxSheet, "pizzabox_blue");
    EXPECT_EQ(look.boxColor, PizzaBoxBaseColor::BLUE);
    for (const InteriorItem& each : look.items) EXPECT_TRUE(decoration::isInUse(each)) << each.sprite;

    // A box that no item matches falls back to brown.
    profile->setCurrentPizzaboxID(999);
    EXPECT_EQ(decoration::currentLook().boxColor, PizzaBoxBaseColor::BROWN);
}

TEST_F(DecorationTest, OnlyKnownCasesDressTheTablet) {
    decoration::putUp(item("ZAVID_CASE", 134));
    EXPECT_EQ(decoration::tabletCase(), "Bat Case");
    decoration::takeDown(item("ZAVID_CASE", 134));
    EXPECT_EQ(decoration::tabletCase(), "");
    // The stored name is compared with the known cases, so an odd one gives no case at all.
    profile->setCurrentZavidCase("../profile");
    EXPECT_EQ(decoration::tabletCase(), "");
}

}  // namespace
