/*
 * Keeps a list of rectangles and draws them in the order they were added, each filled or as four
 * strips, tinted by its own colour times the one passed down.
 */
#include "Engine/Nodes/Shape.h"

#include <algorithm>

#include "Engine/Graphics/Renderer.h"

namespace engine {

Shape* Shape::create() {
    return make<Shape>();
}

void Shape::addRectangle(Vec2 from, Vec2 to, Tint tint, float lineWidth) {
    const Rect rect(std::min(from.x, to.x), std::min(from.y, to.y), std::abs(to.x - from.x), std::abs(to.y - from.y));
    rectangles_.push_back({rect, tint, lineWidth});
}

void Shape::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    for (const auto& [rect, tint, lineWidth] : rectangles_) {
        const auto channel = [](float share, int own) {
            return std::uint8_t(std::clamp(share, 0.0f, 1.0f) * float(own) + 0.5f);
        };
        const Colour shade{channel(tint.r, colour.r), channel(tint.g, colour.g), channel(tint.b, colour.b)};
        const float alpha = opacity * std::clamp(tint.a, 0.0f, 1.0f);
        const auto fill = [&](float x, float y, float width, float height) {
            renderer.rectangle(transform, {x, y, width, height}, shade, alpha);
        };
        // At most half the shorter side, so that opposite strips don't overlap: a 10 x 4 rectangle
        // with line width 3 gets strips of 2.
        const float line = std::min({lineWidth, rect.size.width / 2, rect.size.height / 2});
        if (line <= 0) {
            fill(rect.minX(), rect.minY(), rect.size.width, rect.size.height);
            continue;
        }
        // The side strips fill just the gap between the bottom and top ones, or translucent
        // corners would be drawn twice.
        const float inner = rect.size.height - 2 * line;
        fill(rect.minX(), rect.minY(), rect.size.width, line);
        fill(rect.minX(), rect.maxY() - line, rect.size.width, line);
        fill(rect.minX(), rect.minY() + line, line, inner);
        fill(rect.maxX() - line, rect.minY() + line, line, inner);
    }
}

}  // namespace engine
