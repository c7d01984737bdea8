/*
 * Draws a node's children through a mask: a stencil tree for ClipNode, a scissor rectangle for
 * ClipRect. The stencil isn't a child, so ClipNode itself passes entering and leaving on to it and
 * draws it before the children. When they clip, both classes put Node::visit() between an opening
 * and a closing call to the renderer, which must stay paired.
 */
#include "Engine/Nodes/ClipNode.h"

#include "Engine/Graphics/Renderer.h"

namespace engine {

ClipNode* ClipNode::create(Node* stencil) {
    return make<ClipNode>(stencil);
}

bool ClipNode::init(Node* stencil) {
    setStencil(stencil);
    return Node::init();
}

void ClipNode::setStencil(Node* stencil) {
    if (stencil == stencil_) return;
    if (stencil_) {
        if (stencil_->isRunning()) stencil_->onExit();
        // Keeps the old stencil until the frame is over: this call may come from one of its actions.
        stencil_->retain();
        Pool::add(stencil_);
    }
    stencil_ = stencil;
    // A running node has already had its own onEnter(), so the new stencil is entered here.
    // Otherwise onEnter() does it later.
    if (!stencil_ || !isRunning()) return;
    stencil_->onEnter();
    stencil_->onEntered();
}

void ClipNode::onEnter() {
    Node::onEnter();
    if (stencil_) stencil_->onEnter();
}

void ClipNode::onEntered() {
    Node::onEntered();
    if (stencil_) stencil_->onEntered();
}

void ClipNode::onExit() {
    if (stencil_) stencil_->onExit();
    Node::onExit();
}

void ClipNode::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!isVisible()) return;
    if (renderer.isDrawingShape()) return Node::visit(renderer, transform, opacity, colour);
    renderer.beginStencil(alphaThreshold_, inverted_);
    // Full opacity and white: fading or tinting this node must not change which stencil pixels
    // pass the threshold.
    if (stencil_) stencil_->visit(renderer, toParentTransform().then(transform), 1, Colour::white);
    renderer.useStencil();
    Node::visit(renderer, transform, opacity, colour);
    renderer.endStencil();
}

ClipRect* ClipRect::create() {
    return make<ClipRect>();
}

ClipRect* ClipRect::create(const Rect& rect) {
    ClipRect* clip = create();
    clip->setClip(rect);
    return clip;
}

bool ClipRect::clipsTouch(Vec2 worldPoint) const {
    return clipping_ && !clip().contains(fromWorld(worldPoint));
}

void ClipRect::visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!isVisible()) return;
    if (!clipping_) return Node::visit(renderer, transform, opacity, colour);
    // Node::visit() takes the parent's transform, but the rectangle lies in this node's own space,
    // so the node's transform is added here.
    renderer.pushScissor(toParentTransform().then(transform), clip());
    Node::visit(renderer, transform, opacity, colour);
    renderer.popScissor();
}

}  // namespace engine
