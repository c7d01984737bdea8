// The castle's store: shows the castle's coins and the tickets. A scene of its own, always pushed over the screen that
// leads here.
#pragma once

#include <functional>

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class DraculaCastleStoreLayer : public engine::Layer {
public:
    // `closed`: once, when the player has left the store.
    static engine::Scene* createScene(int mode, std::function<void()> closed);
    bool init(std::function<void()> closed);
    using Layer::init;
};
