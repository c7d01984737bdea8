// The renderer puts quads on the screen: successive ones with the same texture and clip go in one draw call. Nodes use
// it to draw themselves.
#pragma once

#include <vector>

#include "Engine/Base/Colour.h"
#include "Engine/Base/Geometry.h"
#include "Engine/Graphics/Texture.h"

namespace engine {

class Image;
class Node;

class Renderer {
public:
    struct Vertex {
        Vec2 point, coordinates;
        Colour4 tint;  // premultiplied
    };

    void open();   // needs a current GL context
    void close();  // call it before the GL context is destroyed
    bool isOpen() const { return inside_ != nullptr; }

    void beginFrame(Size target, Colour4 clear);
    void endFrame();

    // Adds a quad and returns its corners, to be filled in before the next call: bottom left, bottom right, top left,
    // top right. Null texture: plain colour.
    Vertex* quad(const Texture* texture) {
        if (texture != texture_ || quads_ == maxQuads) startBatch(texture);
        return &vertices_[4 * quads_++];
    }
    // `count`: of vertices, three a triangle.
    void triangles(const Texture* texture, const Vertex* vertices, int count);
    // `rect`: in the node's own space; `coordinates`: its part of the texture, 0 to 1 from the top left.
    void rectangle(const Texture* texture, const Transform& transform, const Rect& rect, const Rect& coordinates,
                   Colour colour, float opacity);
    void rectangle(const Transform& transform, const Rect& rect, Colour colour, float opacity) {
        rectangle(nullptr, transform, rect, {0, 0, 1, 1}, colour, opacity);
    }
    static Colour4 tint(Colour colour, float opacity) {
        if (opacity >= 1) return colour;
        const auto faded = [opacity](int channel) { return std::uint8_t(float(channel) * opacity + 0.5f); };
        return {faded(colour.r), faded(colour.g), faded(colour.b), faded(255)};
    }

    // Clips. For each pixel, the stencil counts the nested shapes that the pixel lies in.
    void beginStencil(float alphaThreshold, bool inverted);  // what is drawn from now on is the shape
    void useStencil();                                       // ... and from now on what the shape clips
    void endStencil();
    // True between beginStencil and useStencil. Clips within the shape itself are ignored.
    bool isDrawingShape() const { return shape_; }
    void pushScissor(const Transform& transform, const Rect& rect);
    void popScissor();

    // What is drawn between these two is a mask, which isn't seen itself: it fades everything drawn before to the
    // mask's own opacity.
    void beginMask();
    void endMask();

    // For nodes with a global z: their pictures are drawn after everything else, unclipped.
    void defer(Node* node, const Transform& transform, float opacity, Colour colour);
    void drawDeferred();

    // What is drawn between pushTarget and popTarget lands in the texture, top row first. Such pairs nest.
    void pushTarget(const Texture* texture, Colour4 clear);
    void popTarget();
    // The texture's pixels, with straight alpha.
    Image read(const Texture* texture);

    void flush();
    // Of the last frame.
    int drawCalls() const { return drawCalls_; }

private:
    static constexpr int maxQuads = 16384;  // as many as 16-bit indices reach

    struct Inside;
    void useBuffers();
    void startBatch(const Texture* texture);
    void useTarget();
    void clearTarget(Colour4 colour);
    void applyClips();
    void fill(int level, int change, Vec2 from, Vec2 to);

    Inside* inside_ = nullptr;
    const Texture* texture_ = nullptr;
    std::vector<Vertex> vertices_;
    int quads_ = 0;
    bool shape_ = false;
    int calls_ = 0, drawCalls_ = 0;
};

}  // namespace engine
