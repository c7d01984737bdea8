/*
 * The longer calculations behind the vectors, rectangles and transforms. They change nothing in
 * place and return new values.
 */
#include "Engine/Base/Geometry.h"

#include <algorithm>
#include <cfloat>

namespace engine {

Vec2 Vec2::normalized() const {
    const float size = length();
    return size > 0 ? *this / size : *this;
}

float Vec2::angleTo(Vec2 other) const {
    const Vec2 a = normalized(), b = other.normalized();
    // Cross and dot product give the sine and cosine of the turn, so the sign shows its direction:
    // from (1, 0) to (0, 1) is atan2(1, 0), a quarter turn to the left.
    const float angle = std::atan2(a.cross(b), a.dot(b));
    return std::abs(angle) < FLT_EPSILON ? 0 : angle;
}

Vec2 Vec2::rotatedAround(Vec2 centre, float radians) const {
    const Vec2 way = *this - centre;
    const float cosine = std::cos(radians), sine = std::sin(radians);
    return centre + Vec2(way.x * cosine - way.y * sine, way.x * sine + way.y * cosine);
}

Rect Rect::merged(const Rect& other) const {
    // An empty rectangle still counts as a point at its origin.
    const Vec2 low(std::min(minX(), other.minX()), std::min(minY(), other.minY()));
    const Vec2 high(std::max(maxX(), other.maxX()), std::max(maxY(), other.maxY()));
    return {low, Size(high.x - low.x, high.y - low.y)};
}

Transform Transform::inverse() const {
    const float determinant = a * d - b * c;
    if (determinant == 0) return {0, 0, 0, 0, 0, 0};
    const float factor = 1 / determinant;
    // The move is undone in the scaled space: scale 2 with tx = 10 becomes scale 0.5 with tx = -5,
    // so 3 goes to 16 and back to 3.
    return {d * factor, -b * factor, -c * factor, a * factor, (c * ty - d * tx) * factor, (b * tx - a * ty) * factor};
}

Rect Transform::apply(const Rect& rect) const {
    const Vec2 corners[] = {apply(Vec2(rect.minX(), rect.minY())), apply(Vec2(rect.maxX(), rect.minY())),
                            apply(Vec2(rect.minX(), rect.maxY())), apply(Vec2(rect.maxX(), rect.maxY()))};
    // Starts from a real corner, since starting from 0 would stretch the result to the origin.
    // After a turn, any of the four corners can be the outermost.
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2 corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low, Size(high.x - low.x, high.y - low.y)};
}

}  // namespace engine
