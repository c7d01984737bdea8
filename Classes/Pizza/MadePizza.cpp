#include "Pizza/MadePizza.h"

#include <cmath>

using engine::Vec2;

std::vector<Vec2> standardToppingPositions(Vec2 direction, float radius) {
    const bool whole = direction == Vec2();
    const float base = whole ? 90 : engine::toDegrees(std::atan2(direction.y, direction.x));
    const int divisor = whole ? 1 : 2;
    std::vector<Vec2> positions;
    const auto addRing = [&](int count, float distance) {
        for (int i = 0; i < count / divisor; ++i) {
            const float angle = engine::toRadians(base + 360 / float(count) * (float(i) + 0.5f));
            positions.push_back(Vec2(std::cos(angle), std::sin(angle)) * distance);
        }
    };
    addRing(6, radius / 3);
    addRing(12, radius * 2 / 3);
    return positions;
}
