#include "Motifs/ShopRoom.h"

namespace art {

// All lines that run into the room meet here.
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
    cairo_matrix_init(&slant, 0.92, (y - kFar.y) / (x - kFar.x) * 0.92, 0, 1, x, y);
    cairo_transform(c.pen(), &slant);
    call();
    cairo_restore(c.pen());
}

Shape windowHole() {
    return box(250, 36, 524, 236, 6);
}

}  // namespace art
