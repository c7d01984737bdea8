// Draws nodes into a picture. As a node it shows that picture upright, centred on its position.
#pragma once

#include "Engine/Graphics/Image.h"
#include "Engine/Nodes/Sprite.h"

namespace engine {

class RenderTexture : public Node {
public:
    // One texel per point. Has its own stencil, so clips work inside, too.
    static RenderTexture* create(int width, int height);
    bool init(int width, int height);
    using Node::init;

    // Everything drawn between begin() and end() lands in the picture, which is finished when end() returns.
    void begin(Colour4 clear = Colour4::clear);
    // Draws a node with its children as they are now: also the running scene, or a node that was never in one.
    void draw(Node* node);
    // Fades what has been drawn so far to the opacity that `mask` has there: to nothing outside it.
    void keepOnly(Node* mask);
    void end();

    // Shows the picture; may be tinted.
    Sprite* sprite() const { return sprite_; }
    Texture* texture() const { return texture_; }
    // Upright. Empty without graphics.
    Image toImage() const;

    void setAnchor(Vec2 anchor) override;
    void setSize(Size size) override;
    using Node::draw;

protected:
    Rect ownBox() const override;

private:
    RefPtr<Texture> texture_;
    RefPtr<Sprite> sprite_;
};

}  // namespace engine
