// One picture. Its size is the picture's full size, also when its sheet holds only the visible part.
#pragma once

#include "Engine/Graphics/Frames.h"
#include "Engine/Nodes/Node.h"

namespace engine {

class Sprite : public Node {
public:
    // Without a picture: size 0, children at (0, 0) sit on its centre.
    static Sprite* create();
    // Never null: a frame that isn't loaded gives a visible placeholder and a log line, since layouts divide
    // by sizes.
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

    // A missing name is logged and leaves the old picture. Position, anchor, scale and actions stay.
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

    // The visible part in the sprite's own space. `from`: the picture's bottom left corner, `to`: its top right one.
    // Mirrored, they change sides.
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
