// The picture wall of the town's famous people.
#include "Customers/CharacterCollectionView.h"
#include "Engine/Input/Events.h"
#include "KeptPictures.h"
#include "PlayedGame.h"
#include "Shell/GameEvents.h"

using namespace engine;

// Only Bramo has been here, so Felmar's page must hide his name. The mark "New!" must outlast a
// look at Felmar and vanish once Bramo himself has been viewed.
TEST_F(PlayedGame, PortraitsTellWhoHasBeenHere) {
    launch(forGallery());
    game->loadSpritesheet("UI Sprites");
    profile->setSpecialCharacterCounter("Bramo", 1);
    profile->increaseCollectibleCharacterCounter();
    profile->setCollectibleNewMark("Bramo");
    int viewed = 0;
    const ListenerHandle listener = events.listen(gameEvents::newSpecialCharacterViewed, [&] { ++viewed; });
    const auto look = [&](const char* name) {
        pilot->step(5);
        keepPicture(*pilot, std::string("wall_") + name);
    };

    stage.push(CharacterCollectionView::createScene(false, nullptr));
    look("day");
    EXPECT_TRUE(pilot->findText("New!"));
    tap("Felmar");
    look("unknown");
    EXPECT_TRUE(pilot->findText("???"));
    tap("back");
    pilot->step();
    EXPECT_TRUE(pilot->findText("New!")) << "it is Bramo who is new";
    tap("Bramo");
    look("known");
    EXPECT_TRUE(pilot->findText("Bramo, Ears of Gold"));
    // The event comes once for Bramo and not for Felmar, and the last counter catches up with the
    // 1 that was set above.
    EXPECT_EQ(viewed, 1);
    EXPECT_EQ(profile->getLastCollectibleCharacterCounter(), 1);
    tap("back");
    pilot->step();
    EXPECT_FALSE(pilot->findText("New!"));
    // Closes the first wall before the night's wall is pushed.
    pilot->key(KeyCode::back);
    pilot->step(2);

    stage.push(CharacterCollectionView::createScene(true, nullptr));
    look("night");
    tap("Bramo");
    look("night_known");
    pilot->key(KeyCode::back);
    pilot->step(2);
    // The listener writes to a local variable, so it must be gone before the test ends.
    events.remove(listener);
    game->unloadSpritesheet("UI Sprites");
    EXPECT_TRUE(pilot->errors().empty()) << pilot->errors().front();
    EXPECT_TRUE(frames.missing().empty()) << frames.missing().front();
}
