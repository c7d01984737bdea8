/*
 * Makes sprites from frames, files or textures and draws them as one textured quad. A picture
 * given by name, file or texture ends up in setFrame(Frame*), which keeps the frame and takes over
 * its size. draw() gets the corners from picture(), which scales the frame's visible part to the
 * node's present size and mirrors it.
 */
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
    // Not the subclass's init: that may have called this function, and they would call each other for ever.
    if (!frame || !Sprite::init()) return false;
    setFrame(frame);
    return true;
}

void Sprite::setFrame(const std::string& name) {
    if (Frame* frame = frames.findOrLog(name)) setFrame(frame);
}

void Sprite::setFrame(Frame* frame) {
    if (!frame) return;
    frame_ = frame;
    // Undoes any stretching by an earlier setSize().
    setSize(frame->size());
}

void Sprite::setTexture(Texture* texture) {
    if (texture) setFrame(Frame::create(texture));
}

Sprite::Picture Sprite::picture() const {
    const Size full = frame_->size();
    const Rect& visible = frame_->visibleRect();
    const Size shown = size();
    // With a full width of 100, a visible part from 20 to 80 and a node 200 wide, the stretch is 2
    // and the part runs from 40 to 160.
    const float stretchX = shown.width / full.width, stretchY = shown.height / full.height;
    Picture picture{{visible.minX() * stretchX, visible.minY() * stretchY},
                    {visible.maxX() * stretchX, visible.maxY() * stretchY}};
    if (flipX_) {
        // Mirrored about the full width, not the visible part: 40 and 160 in a width of 200 become
        // 160 and 40, so `from` is then on the right.
        picture.from.x = shown.width - picture.from.x;
        picture.to.x = shown.width - picture.to.x;
    }
    if (flipY_) {
        picture.from.y = shown.height - picture.from.y;
        picture.to.y = shown.height - picture.to.y;
    }
    return picture;
}

void Sprite::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!frame_) return;
    const auto [from, to] = picture();
    const Colour4 tint = Renderer::tint(colour, opacity);
    // The texture coordinates stay the same in a mirrored sprite; the corners swap places instead.
    Renderer::Vertex* corners = renderer.quad(frame_->texture());
    corners[0] = {transform.apply(from), frame_->coordinates({0, 0}), tint};
    corners[1] = {transform.apply({to.x, from.y}), frame_->coordinates({1, 0}), tint};
    corners[2] = {transform.apply({from.x, to.y}), frame_->coordinates({0, 1}), tint};
    corners[3] = {transform.apply(to), frame_->coordinates({1, 1}), tint};
}

}  // namespace engine
