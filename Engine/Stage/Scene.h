// The root of a screen.
#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {

class Scene : public Node {
public:
    static Scene* create();
    bool init() override;
    // A scene around one layer.
    static Scene* with(Node* layer);

    // True once the transition to this scene is over.
    bool isEntered() const { return seen_; }

private:
    friend class Stage;
    bool seen_ = false;
};

// Fades from one scene to the next through black: give it to Stage::replace instead of the new scene. The old scene has
// already left and is only a still picture. The new one runs from the start, is visible from the middle on and gets
// onEntered at the end. Until then no touches or keys get through.
class FadeScene : public Scene {
public:
    static FadeScene* create(float seconds, Scene* target);
    bool init(float seconds, Scene* target);

    Scene* target() const { return target_; }

    void onEnter() override;
    void onExit() override;
    void visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    friend class Stage;
    RefPtr<Scene> from_;
    RefPtr<Scene> target_;
    float seconds_ = 0;
    float elapsed_ = 0;
};

}  // namespace engine
