/*
 * Puts an empty scene between two others and, once it runs, frees unused textures and asks the
 * factory for the next scene.
 */
#include "Widgets/FadeTransitionScene.h"

#include "Engine/Graphics/Texture.h"
#include "Engine/Stage/Stage.h"

engine::Scene* FadeTransitionScene::createScene(Factory factory, float duration) {
    // For a duration of 2, both fades take 1 second.
    return engine::FadeScene::create(duration / 2, engine::Scene::with(create(std::move(factory), duration)));
}

FadeTransitionScene* FadeTransitionScene::create(Factory factory, float duration) {
    return engine::make<FadeTransitionScene>(std::move(factory), duration);
}

bool FadeTransitionScene::init(Factory factory, float duration) {
    if (!Layer::init()) return false;
    sceneFactory_ = std::move(factory);
    duration_ = duration;
    setUpdating(true);
    return true;
}

void FadeTransitionScene::update(float) {
    // During the fade in, the running scene is still the fade's, so this waits; isDone_ keeps the
    // factory from being called twice.
    if (isDone_ || engine::stage.runningScene() != scene()) return;
    isDone_ = true;
    engine::textures.removeUnused();
    engine::stage.replace(engine::FadeScene::create(duration_ / 2, sceneFactory_()));
}
