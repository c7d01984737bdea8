// Plain rectangles.
#pragma once

#include "Engine/Nodes/Node.h"

namespace engine {

class Shape : public Node {
public:
    struct Tint {
        float r = 1, g = 1, b = 1, a = 1;
    };

    static Shape* create();

    // The corners are in the node's own space. Line width 0 fills the rectangle; any other draws only its outline,
    // along the inside.
    void addRectangle(Vec2 from, Vec2 to, Tint tint, float lineWidth = 0);
    void clear() { rectangles_.clear(); }

    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    struct Rectangle {
        Rect rect;
        Tint tint;
        float lineWidth;
    };
    std::vector<Rectangle> rectangles_;
};

}  // namespace engine
