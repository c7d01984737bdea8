#include "Engine/Nodes/Sprite.h"

#include "Engine/Graphics/Renderer.h"
#include "Engine/System/Log.h"

namespace engine {

Sprite::Sprite() {
    Node::setAnchor({0.5f, 0.5f});
}

Sprite* Sprite::create() {
    return make<Sprite>();
}

bool Sprite::init() {
    return Node::init();
}

Sprite* Sprite::fromFrame(const std::string& name) {
    return fromFrame(frames.get(name));
}

Sprite* Sprite::fromFrame(Frame* frame) {
    Sprite* sprite = create();
    sprite->setFrame(frame ? frame : frames.placeholder());
    return sprite;
}

Sprite* Sprite::fromFile(const std::string& file) {
    Texture* texture = textures.load(file);
    if (!texture) Log::warning("sprite", "no picture %s", file.c_str());
    return texture ? fromTexture(texture) : nullptr;
}

Sprite* Sprite::fromTexture(Texture* texture) {
    Sprite* sprite = create();
    sprite->setTexture(texture);
    return sprite;
}

bool Sprite::initWithFrame(const std::string& name) {
    return initWithFrame(frames.findOrLog(name));
}

bool Sprite::initWithFrame(Frame* frame) {
    if (!frame || !init()) return false;
    setFrame(frame);
    return true;
}

void Sprite::setFrame(const std::string& name) {
    if (Frame* frame = frames.findOrLog(name)) setFrame(frame);
}

void Sprite::setFrame(Frame* frame) {
    if (!frame) return;
    frame_ = frame;
    setSize(frame->size());
}

void Sprite::setTexture(Texture* texture) {
    if (texture) setFrame(Frame::create(texture));
}

void Sprite::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!frame_) return;
    const Size full = frame_->size();
    const Rect& visible = frame_->visibleRect();
    const float stretchX = size().width / full.width, stretchY = size().height / full.height;
    float left = visible.minX() * stretchX, right = visible.maxX() * stretchX;
    float bottom = visible.minY() * stretchY, top = visible.maxY() * stretchY;
    if (flipX_) {
        left = size().width - left;
        right = size().width - right;
    }
    if (flipY_) {
        bottom = size().height - bottom;
        top = size().height - top;
    }
    renderer.quad(frame_->texture(),
                  {Renderer::vertex(transform.apply({left, bottom}), frame_->coordinates({0, 0}), colour, opacity),
                   Renderer::vertex(transform.apply({right, bottom}), frame_->coordinates({1, 0}), colour, opacity),
                   Renderer::vertex(transform.apply({left, top}), frame_->coordinates({0, 1}), colour, opacity),
                   Renderer::vertex(transform.apply({right, top}), frame_->coordinates({1, 1}), colour, opacity)});
}

}  // namespace engine
