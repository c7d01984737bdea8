// Sauce or cheese: a whole layer that shows only where it has been spread.
//
// The layer is cut out again after each change and kept as one picture: a pizza painted for a minute is drawn as fast
// as a fresh one.
#pragma once

#include <string>

#include "Engine/Nodes/RenderTexture.h"

class SpreadLayer : public engine::Node {
public:
    // Creates a layer as large as the crust, and turned like it.
    static SpreadLayer* create(const std::string& frame, const engine::Sprite* crust);
    bool init(const std::string& frame, const engine::Sprite* crust);
    using Node::init;

    // The stroke's position is measured from the pizza's middle.
    void addStroke(engine::Sprite* stroke);
    // Removes those added last.
    void removeStrokes(int count);

    // The layer's next look fades in over the current one, which endFade() removes.
    void startFade(const std::string& frame);
    void fade(int opacity);
    void endFade();

    void visit(engine::Renderer& renderer, const engine::Transform& transform, float opacity,
               engine::Colour colour) override;

private:
    engine::Sprite* addLook(const std::string& frame);

    // Not in the scene: `picture_` shows the looks where strokes cover them.
    engine::RefPtr<engine::Node> looks_, strokes_;
    engine::RefPtr<engine::Sprite> look_, nextLook_;
    engine::RenderTexture* picture_ = nullptr;
    float rotation_ = 0;
    bool flipped_ = false;
    bool changed_ = true;
};
