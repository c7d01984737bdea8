/*
 * Places things in the shop room by one-point perspective: floor and wall points are offsets from
 * kFar, scaled by nearness. hungOnWall slants its drawing towards the same point, unless a
 * SeenFromFront on the same thread has set the flag that switches the slant off.
 */
#include "Motifs/ShopRoom.h"

#include "Motifs/Materials.h"

namespace art {

// The room's vanishing point.
constexpr Point kFar{512, -75};
// Pictures are painted by several threads at once.
static thread_local bool seenFromFront = false;

SeenFromFront::SeenFromFront() {
    seenFromFront = true;
}
SeenFromFront::~SeenFromFront() {
    seenFromFront = false;
}

double nearness(double near) {
    return 1 / (1 - 0.08 * near);
}

Point onFloor(double across, double near) {
    double size = nearness(near);
    return {kFar.x + across * 72 * size, kFar.y + 357 * size};
}

Point onWall(double near, double up) {
    double size = nearness(near);
    return {kFar.x - 4 * 72 * size, kFar.y + (357 - up * 72) * size};
}

void hungOnWall(Canvas& c, double x, double y, const std::function<void()>& call) {
    if (seenFromFront) return c.at(x, y, 1, 0, call);
    cairo_save(c.pen());
    cairo_matrix_t slant;
    // Uprights stay upright, and level lines follow the slope from x, y to kFar, so x must not be
    // 512.
    cairo_matrix_init(&slant, 0.92, (y - kFar.y) / (x - kFar.x) * 0.92, 0, 1, x, y);
    cairo_transform(c.pen(), &slant);
    call();
    cairo_restore(c.pen());
}

void onWindowsill(Canvas& c, const std::function<void()>& call) {
    c.at(40, 232, 0.85, 0, [&] {
        planks(c, box(372, 40, 280, 8, 2), 1, false, palette::wood, 2, {.line = 3, .depth = 2});
        call();
    });
}

Shape windowHole() {
    return box(250, 36, 524, 236, 6);
}

}  // namespace art
