// The store: money for a video. A scene of its own, always pushed over the screen that leads here.
#pragma once

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class StoreLayer : public engine::Layer {
public:
    // Where one comes from: 3 title or counter, 4 the night, 5 the decoration menu.
    static engine::Scene* createScene(int mode);
    bool init(int mode);
    using Layer::init;
};
