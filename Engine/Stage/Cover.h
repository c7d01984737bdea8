// A page that lies over the running scene, as a phone lays its own over a game: the scene is seen below it and never
// told. It stands still and hears nothing, and nothing posted happens, until the page has gone.
#pragma once

#include "Engine/Base/Ref.h"
#include "Engine/Stage/Scene.h"

namespace engine {

class Renderer;

class Cover {
public:
    // One at a time: a second one is refused.
    bool lay(Scene* page);
    void lift();
    // Null when nothing covers the game.
    Scene* page() const { return page_; }

    // Time passes for this node, and it hears touches.
    bool leavesAwake(const Node* node) const { return !page_ || node->scene() == page_; }
    // What is seen: the running scene and the page.
    void drawAll(Renderer& renderer) const;

private:
    RefPtr<Scene> page_;
};

extern Cover& cover;

}  // namespace engine
