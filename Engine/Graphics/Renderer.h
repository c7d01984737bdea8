// Puts quads on the screen and joins those of one texture and one clip into one call. Knows no nodes.
#pragma once

#include <vector>

#include "Engine/Base/Colour.h"
#include "Engine/Base/Geometry.h"
#include "Engine/Graphics/Texture.h"

namespace engine {

class Node;

class Renderer {
public:
    struct Vertex {
        float x, y, u, v;
        std::uint8_t r, g, b, a;  // premultiplied
    };

    void open();   // with a current context
    void close();  // before the context goes

    void beginFrame(Size target, Colour4 clear);
    void endFrame();

    // Four corners: bottom left, bottom right, top left, top right. Null texture: plain colour.
    void quad(const Texture* texture, const Vertex (&corners)[4]);
    // Three vertices a triangle.
    void triangles(const Texture* texture, const Vertex* vertices, int count);
    // A rectangle of the own space, texture coordinates 0 to 1 from the top left.
    void rectangle(const Texture* texture, const Transform& transform, const Rect& rect, const Rect& coordinates,
                   Colour colour, float opacity);
    static Vertex vertex(Vec2 point, Vec2 coordinates, Colour colour, float opacity);

    // Clips. Each level of the stencil counts how many shapes a pixel lies in.
    void beginStencil(float alphaThreshold, bool inverted);  // what is drawn now is the shape
    void useStencil();                                       // ... and now what it cuts
    void endStencil();
    void pushScissor(const Transform& transform, const Rect& rect);
    void popScissor();

    // Pictures of nodes with a global z: drawn after everything else, unclipped.
    void defer(Node* node, const Transform& transform, float opacity, Colour colour);
    void drawDeferred();

    // Render textures nest.
    void pushTarget(unsigned frameBuffer, int width, int height, Colour4 clear);
    void popTarget();

    void flush();
    // Of the last frame.
    int drawCalls() const { return drawCalls_; }
    bool isOpen() const { return inside_ != nullptr; }

private:
    struct Inside;
    Inside* inside_ = nullptr;
    int drawCalls_ = 0;
};

}  // namespace engine
