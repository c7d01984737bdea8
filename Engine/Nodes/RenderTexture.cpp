/*
 * Redirects drawing into a texture and shows that texture through a child sprite. The order is
 * begin(), then draw() and keepOnly() as needed, then end(); while the renderer isn't open they do
 * nothing. The sprite moves to the anchor point whenever anchor or size is set, which keeps the
 * picture centred.
 */
#include "Engine/Nodes/RenderTexture.h"

#include <algorithm>

#include "Engine/Graphics/Renderer.h"
#include "Engine/Stage/Stage.h"

namespace engine {

RenderTexture* RenderTexture::create(int width, int height) {
    return make<RenderTexture>(width, height);
}

bool RenderTexture::init(int width, int height) {
    if (!Node::init()) return false;
    texture_ = Texture::empty(std::max(width, 1), std::max(height, 1));
    sprite_ = Sprite::fromTexture(texture_);
    add(sprite_);
    // Comes after the sprite is made, because setSize() also puts the sprite in its place.
    setSize(texture_->size());
    return true;
}

void RenderTexture::setAnchor(Vec2 anchor) {
    Node::setAnchor(anchor);
    if (sprite_) sprite_->setPosition(anchorInPoints());
}

void RenderTexture::setSize(Size size) {
    Node::setSize(size);
    if (sprite_) sprite_->setPosition(anchorInPoints());
}

Rect RenderTexture::ownBox() const {
    // Follows the texture, not the size set: 100 x 60 texels around the anchor point (0, 0) reach
    // from (-50, -30) to (50, 30).
    return {anchorInPoints() - texture_->size() * 0.5f, texture_->size()};
}

void RenderTexture::begin(Colour4 clear) {
    if (stage.renderer().isOpen()) stage.renderer().pushTarget(texture_, clear);
}

void RenderTexture::draw(Node* node) {
    if (!node || !stage.renderer().isOpen()) return;
    node->visit(stage.renderer(), {}, 1, Colour::white);
    stage.renderer().drawDeferred();
}

void RenderTexture::keepOnly(Node* mask) {
    if (!stage.renderer().isOpen()) return;
    stage.renderer().beginMask();
    draw(mask);
    stage.renderer().endMask();
}

void RenderTexture::end() {
    if (stage.renderer().isOpen()) stage.renderer().popTarget();
}

Image RenderTexture::toImage() const {
    return stage.renderer().isOpen() ? stage.renderer().read(texture_) : Image();
}

}  // namespace engine
