// The way from one main scene to the next: through black, where the old scene's textures are dropped before the new
// scene is built, so both never need their memory at once.
#pragma once

#include <functional>

#include "Engine/Nodes/Layer.h"
#include "Engine/Stage/Scene.h"

class FadeTransitionScene : public engine::Layer {
public:
    using Factory = std::function<engine::Scene*()>;

    // For Stage::replace. Half of the duration fades out, half fades in.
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
