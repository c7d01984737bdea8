// Points, sizes, rectangles and transforms. Lengths are in points and y grows upwards. The engine's angles are in
// degrees, those of Vec2 in radians.
#pragma once

#include <cmath>

namespace engine {

constexpr float pi = 3.14159265358979f;
constexpr float toRadians(float degrees) {
    return degrees * pi / 180.0f;
}
constexpr float toDegrees(float radians) {
    return radians * 180.0f / pi;
}

struct Vec2 {
    float x = 0;
    float y = 0;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}

    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    Vec2& operator*=(float factor) { return *this = *this * factor; }
    constexpr bool operator==(const Vec2&) const = default;

    float length() const { return std::sqrt(x * x + y * y); }
    float distance(Vec2 other) const { return (*this - other).length(); }
    constexpr float dot(Vec2 other) const { return x * other.x + y * other.y; }
    constexpr float cross(Vec2 other) const { return x * other.y - y * other.x; }
    // The same direction with length 1. A vector of length 0 stays as it is.
    Vec2 normalized() const;
    // Radians, counter-clockwise from the x axis.
    float angle() const { return std::atan2(y, x); }
    // Radians from this vector to the other, counter-clockwise positive, 0 for angles too small to matter.
    float angleTo(Vec2 other) const;
    // Turned counter-clockwise about a centre; radians.
    Vec2 rotatedAround(Vec2 centre, float radians) const;
    constexpr Vec2 lerp(Vec2 target, float t) const { return *this * (1 - t) + target * t; }
};

constexpr Vec2 operator*(float factor, Vec2 v) {
    return v * factor;
}

struct Size {
    float width = 0;
    float height = 0;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}

    constexpr Size operator*(float factor) const { return {width * factor, height * factor}; }
    constexpr Size operator/(float divisor) const { return {width / divisor, height / divisor}; }
    constexpr Size operator+(Size other) const { return {width + other.width, height + other.height}; }
    constexpr Size operator-(Size other) const { return {width - other.width, height - other.height}; }
    constexpr bool operator==(const Size&) const = default;
    constexpr operator Vec2() const { return {width, height}; }
};

struct Rect {
    Vec2 origin;  // bottom left corner
    Size size;

    constexpr Rect() = default;
    constexpr Rect(Vec2 origin, Size size) : origin(origin), size(size) {}
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}

    constexpr float minX() const { return origin.x; }
    constexpr float midX() const { return origin.x + size.width / 2; }
    constexpr float maxX() const { return origin.x + size.width; }
    constexpr float minY() const { return origin.y; }
    constexpr float midY() const { return origin.y + size.height / 2; }
    constexpr float maxY() const { return origin.y + size.height; }
    constexpr Vec2 centre() const { return {midX(), midY()}; }
    constexpr bool operator==(const Rect&) const = default;

    // A point on the edge is inside, and rectangles that only touch intersect.
    constexpr bool contains(Vec2 point) const {
        return point.x >= minX() && point.x <= maxX() && point.y >= minY() && point.y <= maxY();
    }
    constexpr bool intersects(const Rect& other) const {
        return minX() <= other.maxX() && other.minX() <= maxX() && minY() <= other.maxY() && other.minY() <= maxY();
    }
    // The smallest rectangle around both.
    Rect merged(const Rect& other) const;
};

// Scales, turns and moves points from one space to another.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // First this one, then `outer`.
    constexpr Transform then(const Transform& outer) const {
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                outer.a * tx + outer.c * ty + outer.tx,
                outer.b * tx + outer.d * ty + outer.ty};
    }
    // A flattened transform (scale 0) has no inverse: returns one that maps everything to the origin.
    Transform inverse() const;
    // The upright rectangle around the transformed one.
    Rect apply(const Rect& rect) const;
};

}  // namespace engine
