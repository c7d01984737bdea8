// A node as large as the window. It scales and turns about its middle, but its position is that of its bottom left
// corner.
#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {

class Layer : public Node {
public:
    static Layer* create();
    bool init() override;

    // Called only after listenForKeys().
    virtual void onKeyPressed(KeyCode code, KeyEvent& event) {}
    virtual void onKeyReleased(KeyCode code, KeyEvent& event) {}

protected:
    // From now on calls onKeyPressed and onKeyReleased.
    ListenerHandle listenForKeys();
};

// A layer of one colour; any size and place. Default: window-sized and opaque.
class ColourLayer : public Layer {
public:
    static ColourLayer* create(Colour4 colour = Colour4::black);
    static ColourLayer* create(Colour4 colour, float width, float height);
    bool init(Colour4 colour, float width, float height);
    using Layer::init;
    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;
};

}  // namespace engine
