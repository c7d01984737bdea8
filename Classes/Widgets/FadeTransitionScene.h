// Fades from one main scene to the next through black. In the dark, the old scene's textures are dropped before the new
// scene is built: memory never has to hold both.
#pragma once

#include <functional>

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class FadeTransitionScene : public engine::Layer {
public:
    using Factory = std::function<engine::Scene*()>;

    // For Stage::replace. A quarter of the duration fades out, half is black, a quarter fades in.
    static engine::Scene* createScene(Factory factory, float duration);
    static FadeTransitionScene* create(Factory factory, float duration);
    virtual bool init(Factory factory, float duration);
    using Layer::init;

    void update(float seconds) override;

private:
    Factory sceneFactory_;
    float duration_ = 0;
    bool isDone_ = false;
};
