// Sprite sheets that several screens share.
#include "Engine/Graphics/Frames.h"
#include "OwnTables.h"

namespace {

// Loads and returns one sheet in various sequences and checks when its pictures really leave
// memory. Every load, in the background or not, adds a user, and only the return of the last one
// frees the sheet.
class Sheets : public OwnTables {
protected:
    bool isLoaded() const { return engine::frames.isLoaded("Kitchen Sprites#3.plist"); }
};

}  // namespace

TEST_F(Sheets, StayUntilTheLastUserHasLeft) {
    const std::string sheet = "Kitchen Sprites";
    ASSERT_FALSE(isLoaded());
    game->loadSpritesheet(sheet);
    game->loadSpritesheet(sheet);
    // Two users have loaded it, so the first return must leave it in place for the other.
    game->unloadSpritesheet(sheet);
    EXPECT_TRUE(isLoaded());
    game->unloadSpritesheet(sheet);
    EXPECT_FALSE(isLoaded());
    logged("");
    // Nobody holds the sheet any more. The return is logged and must not push the count below
    // zero, or the next user's sheet would be counted wrongly.
    game->unloadSpritesheet(sheet);
    EXPECT_EQ(logged("Spritesheet doesn't loaded"), 1);
    game->loadSpritesheet(sheet);
    EXPECT_TRUE(isLoaded()) << "one return too many doesn't count against the next user";
    game->unloadSpritesheet(sheet);
    EXPECT_FALSE(isLoaded());
}

TEST_F(Sheets, ArriveInTheBackgroundForOneUserToo) {
    int arrived = 0;
    const int onTheirWay = game->loadSpritesheetAsync("Kitchen Sprites", [&arrived](engine::Texture*) { ++arrived; });
    EXPECT_GE(onTheirWay, 4);
    EXPECT_TRUE(pilot->runUntil([&] { return arrived == onTheirWay; }));
    // Nothing is on its way for a sheet that is already there, but the second user counts: two
    // returns pass quietly and the third is logged.
    EXPECT_EQ(game->loadSpritesheetAsync("Kitchen Sprites", nullptr), 0);
    game->unloadSpritesheet("Kitchen Sprites");
    game->unloadSpritesheet("Kitchen Sprites");
    logged("");
    game->unloadSpritesheet("Kitchen Sprites");
    EXPECT_EQ(logged("Spritesheet doesn't loaded"), 1);
}

TEST_F(Sheets, HaveAsManyPartsAsTheIndexSays) {
    // The last field is the number of parts, and the first line for a name wins, so Two has 2 and
    // not 5. A missing count means none, and an absurd one is capped.
    write(GameManager::kSpritesheetCountFilename, "Two,ignored,2\n\nNone,0\nTwo,5\nAlone\nWild,2000000000\n");
    game->loadSpritesheetNames();
    EXPECT_EQ(game->getSpritesheetFilenames("Two"), (std::vector<std::string>{"Two#0", "Two#1"}));
    for (const std::string name : {"None", "Alone", "", "Unknown"})
        EXPECT_TRUE(game->getSpritesheetFilenames(name).empty()) << name;
    EXPECT_LT(game->getSpritesheetFilenames("Wild").size(), 1000u);
}
