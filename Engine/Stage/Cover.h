// A page that lies over the running scene, as a phone lays its own pages over a game. The scene stays visible below it
// and gets no onExit. Until the page has gone, the scene stands still and gets no touches or keys, and what was given
// to Stage::post waits.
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

    // True: time passes for this node, and it hears touches.
    bool leavesAwake(const Node* node) const { return !page_ || node->scene() == page_; }
    // Draws what is seen: the running scene and the page.
    void drawAll(Renderer& renderer) const;

private:
    RefPtr<Scene> page_;
};

extern Cover& cover;

}  // namespace engine
