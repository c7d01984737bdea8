/*
 * Sizes a layer to the stage's visible area, passes keys to its virtual handlers and fills a layer
 * with one colour. The node keeps that colour and its opacity; draw() uses the values it is
 * handed.
 */
#include "Engine/Nodes/Layer.h"

#include "Engine/Graphics/Renderer.h"
#include "Engine/Stage/Stage.h"

namespace engine {

Layer* Layer::create() {
    return make<Layer>();
}

bool Layer::init() {
    if (!Node::init()) return false;
    setIgnoresAnchorForPosition(true);
    setAnchor({0.5f, 0.5f});
    setSize(stage.visibleSize());
    return true;
}

// Both functions hold a bare pointer to this layer, so the listener must not outlive it.
ListenerHandle Layer::listenForKeys() {
    KeyListener listener;
    listener.pressed = [this](KeyCode code, KeyEvent& event) { onKeyPressed(code, event); };
    listener.released = [this](KeyCode code, KeyEvent& event) { onKeyReleased(code, event); };
    return listen(std::move(listener));
}

ColourLayer* ColourLayer::create(Colour4 colour) {
    const Size size = stage.visibleSize();
    return create(colour, size.width, size.height);
}

ColourLayer* ColourLayer::create(Colour4 colour, float width, float height) {
    return make<ColourLayer>(colour, width, height);
}

bool ColourLayer::init(Colour4 colour, float width, float height) {
    if (!Layer::init()) return false;
    setColour(Colour(colour));
    setOpacity(colour.a);
    // Must follow Layer::init(), which has just set the size to the visible area.
    setSize({width, height});
    return true;
}

void ColourLayer::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    renderer.rectangle(transform, {{}, size()}, colour, opacity);
}

}  // namespace engine
