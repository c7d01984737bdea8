// Sauce or cheese: a whole layer that shows only where it has been spread.
//
// It is cut out anew after each change and kept as one picture: a pizza painted for a minute costs no more than a fresh
// one.
#pragma once

#include <string>

#include "Engine/Nodes/ClipNode.h"
#include "Engine/Nodes/RenderTexture.h"

class SpreadLayer : public engine::Node {
public:
    // As large as the crust, and turned like it.
    static SpreadLayer* create(const std::string& frame, const engine::Sprite* crust);
    bool init(const std::string& frame, const engine::Sprite* crust);
    using Node::init;

    // The stroke's position is counted from the pizza's middle.
    void addStroke(engine::Sprite* stroke);
    // Removes those added last.
    void removeStrokes(int count);

    // The next look of the layer comes up over the present one, and takes its place when it is fully there.
    void startFade(const std::string& frame);
    void fade(int opacity);
    void endFade();

    void visit(engine::Renderer& renderer, const engine::Transform& transform, float opacity,
               engine::Colour colour) override;

private:
    engine::Sprite* addLook(const std::string& frame);

    engine::RefPtr<engine::ClipNode> cutOut_;  // in no scene: only its picture is
    engine::RefPtr<engine::Sprite> look_, nextLook_;
    engine::RenderTexture* picture_ = nullptr;
    float rotation_ = 0;
    bool flipped_ = false;
    bool changed_ = true;
};
