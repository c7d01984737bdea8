/*
 * Sizes a scene to the visible part of the stage, and draws the fade between two scenes. FadeScene
 * passes onEnter and onExit on to its target itself, since the target isn't added as a child, and
 * visit() shows one of the two scenes with a black rectangle over it.
 */
#include "Engine/Stage/Scene.h"

#include "Engine/Graphics/Renderer.h"
#include "Engine/Stage/Stage.h"

namespace engine {

Scene* Scene::create() {
    return make<Scene>();
}

bool Scene::init() {
    if (!Node::init()) return false;
    setIgnoresAnchorForPosition(true);
    setAnchor({0.5f, 0.5f});
    setSize(stage.visibleSize());
    return true;
}

Scene* Scene::with(Node* layer) {
    Scene* scene = create();
    scene->add(layer);
    return scene;
}

FadeScene* FadeScene::create(float seconds, Scene* target) {
    return make<FadeScene>(seconds, target);
}

bool FadeScene::init(float seconds, Scene* target) {
    seconds_ = seconds;
    target_ = target;
    return target && Scene::init();
}

void FadeScene::onEnter() {
    Scene::onEnter();
    target_->onEnter();
}

void FadeScene::onExit() {
    Scene::onExit();
    if (target_->isRunning()) target_->onExit();
}

void FadeScene::visit(Renderer& renderer, const Transform& transform, float, Colour) {
    // A fade of 0 seconds counts as finished, which also avoids dividing by 0.
    const float share = seconds_ > 0 ? elapsed_ / seconds_ : 1;
    const RefPtr<Scene>& shown = share < 0.5f ? from_ : target_;
    if (shown) shown->visit(renderer, transform, 1, Colour::white);
    renderer.drawDeferred();
    // Share 0.25 gives darkness 0.5, 0.5 gives 1 and 0.75 gives 0.5 again: the switch happens in
    // full black.
    const float darkness = share < 0.5f ? share * 2 : 2 - share * 2;
    if (darkness > 0) renderer.rectangle(transform, {{}, size()}, Colour::black, darkness);
}

}  // namespace engine
