// A widget that clips its children to its rectangle, with a plain background if wanted.
#pragma once

#include <optional>

#include "Engine/Widgets/Widget.h"

namespace engine {

class Panel : public Widget {
public:
    enum class ClipKind { stencil = 0, scissor = 1 };

    static Panel* create(Size size = {});
    bool init(Size size);
    using Widget::init;

    void setClipping(bool clipping) { clipping_ = clipping; }
    bool isClipping() const { return clipping_; }
    // Does nothing: the renderer itself takes the stencil where the rectangle is turned.
    void setClipKind(ClipKind) {}
    void setBackground(std::optional<Colour4> colour) { background_ = colour; }

    void visit(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;
    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;
    bool clipsTouch(Vec2 worldPoint) const override;

private:
    bool clipping_ = false;
    std::optional<Colour4> background_;
};

}  // namespace engine
