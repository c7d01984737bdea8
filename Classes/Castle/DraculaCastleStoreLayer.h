// The castle's store. It sells nothing so far: coins come from guests and for a video watched here, tickets with time.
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
