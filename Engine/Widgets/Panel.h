// A widget that can clip its children to its rectangle and have a plain background.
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
    // Does nothing: the renderer chooses by itself, and uses the stencil only for a tilted rectangle.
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
