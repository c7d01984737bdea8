// The castle's store, which sells nothing so far: coins come from guests, and tickets with time. It offers no video
// either, but pays for one that the phone reports as watched while the store is open.
#pragma once

#include "Content/LoadedSheet.h"
#include "Store/StoreScreen.h"

namespace engine {
class Scene;
}

class DraculaCastleStoreLayer : public StoreScreen {
public:
    // A scene to push. `closed` is called when the screen below is back.
    static engine::Scene* createScene(int mode, std::function<void()> closed);
    bool init(std::function<void()> closed);
    using StoreScreen::init;

private:
    static void reward();

    const LoadedSheet sheet_{"Store Sprites"};
};
