// A node that shows one picture. Its size is that of the full picture, even if the sheet holds only the visible part.
#pragma once

#include "Engine/Graphics/Frames.h"
#include "Engine/Nodes/Node.h"

namespace engine {

class Sprite : public Node {
public:
    // A sprite without a picture: its size is 0, so children at (0, 0) sit right on its position.
    static Sprite* create();
    // Never null: a frame that isn't loaded is logged and shown as a placeholder, whose size layouts can divide by.
    static Sprite* fromFrame(const std::string& name);
    static Sprite* fromFrame(Frame* frame);
    // Null and a log line when the file is missing.
    static Sprite* fromFile(const std::string& file);
    static Sprite* fromTexture(Texture* texture);

    Sprite();
    bool init() override;
    // False when the frame isn't loaded, for subclasses that give up without their picture.
    virtual bool initWithFrame(const std::string& name);
    virtual bool initWithFrame(Frame* frame);

    // An unknown name is logged, and the old picture stays. Position, anchor, scale and actions never change.
    virtual void setFrame(const std::string& name);
    virtual void setFrame(Frame* frame);
    void setTexture(Texture* texture);
    Frame* frame() const { return frame_; }

    // Mirrors the picture about the middle of its full size; children, anchor, scale and rotation stay.
    bool flipX() const { return flipX_; }
    void setFlipX(bool flip) { flipX_ = flip; }
    bool flipY() const { return flipY_; }
    void setFlipY(bool flip) { flipY_ = flip; }

    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

    // The visible part in the sprite's own space. `from`: the picture's bottom left corner, `to`: its top right one. In
    // a mirrored sprite the two change sides.
    struct Picture {
        Vec2 from, to;
        Vec2 share(Vec2 point) const {
            return {(point.x - from.x) / (to.x - from.x), (point.y - from.y) / (to.y - from.y)};
        }
    };
    Picture picture() const;

private:
    RefPtr<Frame> frame_;
    bool flipX_ = false, flipY_ = false;
};

}  // namespace engine
