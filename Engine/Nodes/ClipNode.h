// Nodes that show their children only inside a shape or a rectangle.
#pragma once

#include <optional>

#include "Engine/Nodes/Node.h"

namespace engine {

// Shows its children where the stencil's pixels are more opaque than the threshold; inverted: everywhere else. The
// stencil may be any node tree that isn't a child of this one. It may run actions and change at any time. Clips nest.
class ClipNode : public Node {
public:
    static ClipNode* create(Node* stencil = nullptr);
    bool init(Node* stencil);
    using Node::init;

    Node* stencil() const { return stencil_; }
    void setStencil(Node* stencil);
    float alphaThreshold() const { return alphaThreshold_; }
    void setAlphaThreshold(float threshold) { alphaThreshold_ = threshold; }
    bool isInverted() const { return inverted_; }
    void setInverted(bool inverted) { inverted_ = inverted; }

    void onEnter() override;
    void onEntered() override;
    void onExit() override;
    void visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    RefPtr<Node> stencil_;
    float alphaThreshold_ = 0;
    bool inverted_ = false;
};

// Shows its children only inside a rectangle in its own space; default: its own box.
class ClipRect : public Node {
public:
    static ClipRect* create();
    static ClipRect* create(const Rect& rect);

    Rect clip() const { return clip_.value_or(Rect({}, size())); }
    void setClip(const Rect& rect) { clip_ = rect; }
    bool isClipping() const { return clipping_; }
    void setClipping(bool clipping) { clipping_ = clipping; }

    bool clipsTouch(Vec2 worldPoint) const override;
    void visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    std::optional<Rect> clip_;
    bool clipping_ = true;
};

}  // namespace engine
