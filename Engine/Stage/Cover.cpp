#include "Engine/Stage/Cover.h"

#include "Engine/Graphics/Renderer.h"
#include "Engine/Input/Input.h"
#include "Engine/Stage/Stage.h"

namespace engine {

Cover& cover = *new Cover;

bool Cover::lay(Scene* page) {
    if (page_ || !page) return false;
    input.cancelTouch();
    input.releaseKeys();
    page_ = page;
    page->onEnter();
    page->onEntered();
    return true;
}

void Cover::lift() {
    if (!page_) return;
    input.cancelTouch();
    input.releaseKeys();
    const RefPtr<Scene> page = std::exchange(page_, nullptr);
    page->onExit();
    // The page must live until the frame is over: the call may come from a button on it.
    page->retain();
    Pool::add(page);
}

void Cover::drawAll(Renderer& renderer) const {
    for (Scene* scene : {stage.runningScene(), page()}) {
        if (scene) scene->visit(renderer, {}, 1, Colour::white);
        renderer.drawDeferred();
    }
}

}  // namespace engine
