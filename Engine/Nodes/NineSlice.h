// A picture whose corners keep their size while its middle stretches.
#pragma once

#include <optional>

#include "Engine/Nodes/Sprite.h"

namespace engine {

// What doesn't stretch, in points from each edge of the full picture.
struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Insets&) const = default;
};

class NineSlice : public Node {
public:
    // Never null, like Sprite::fromFrame. By default each inset is a third of the picture.
    static NineSlice* fromFrame(const std::string& name);
    static NineSlice* fromFrame(const std::string& name, Insets insets);
    // The rectangle is the middle that stretches, its y counted from the TOP of the full picture.
    static NineSlice* fromFrame(const std::string& name, const Rect& middle);

    NineSlice();
    virtual bool initWithFrame(const std::string& name);
    void setFrame(const std::string& name);
    void setFrame(Frame* frame);
    Frame* frame() const { return frame_; }

    Insets insets() const;
    void setInsets(Insets insets) { insets_ = insets; }
    void setMiddle(const Rect& middle);

    Size originalSize() const;
    // May be smaller than the corners: then they shrink.
    void setPreferredSize(Size size) { setSize(size); }

    bool flipX() const { return flipX_; }
    void setFlipX(bool flip) { flipX_ = flip; }
    bool flipY() const { return flipY_; }
    void setFlipY(bool flip) { flipY_ = flip; }

    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    RefPtr<Frame> frame_;
    std::optional<Insets> insets_;
    bool flipX_ = false, flipY_ = false;
};

}  // namespace engine
