/*
 * Builds outlines as lists of steps, and changes, measures and replays them. The free functions
 * further down put figures together from moveTo, lineTo, curveTo and close. The methods that move,
 * turn, scale or wobble a shape leave it as it is and return a copy whose points went through
 * changed. The steps reach cairo through trace, and the four sides are measured that way too. Each
 * outline has to open with an 'm' step, because reversing and wobbling take its beginning from
 * there.
 */
#include "Style/Shape.h"

#include <algorithm>
#include <cmath>

#include "Style/Dice.h"

namespace art {

namespace {
constexpr double kRound = 0.5522847;  // how far a quarter circle's control points lie from its ends, in radii

Point between(Point a, Point b, double share) {
    return {a.x + (b.x - a.x) * share, a.y + (b.y - a.y) * share};
}

double distance(Point a, Point b) {
    return std::hypot(a.x - b.x, a.y - b.y);
}

// A smooth line through the points. At each point, it runs parallel to the line between the two neighbours.
Shape through(const std::vector<Point>& points, bool closed) {
    Shape shape;
    int count = static_cast<int>(points.size());
    if (count < 2) return shape;
    // The curve at a point also needs the points before and after it. A closed line wraps round,
    // and count is added first because -1 % count would be negative in C++. An open line repeats
    // its end point instead.
    auto at = [&](int i) {
        return closed ? points[static_cast<size_t>((i + count) % count)]
                      : points[static_cast<size_t>(std::clamp(i, 0, count - 1))];
    };
    shape.moveTo(points[0]);
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        Point before = at(i - 1), from = at(i), to = at(i + 1), after = at(i + 2);
        // The direction at a point is half the way from one neighbour to the other, and a Bézier
        // control point lies a third of that along, hence 6. With neighbours 60 pixels apart, the
        // control point is 10 pixels away. Both curves that meet in a point use the same two
        // neighbours, so there is no kink.
        shape.curveTo({from.x + (to.x - before.x) / 6, from.y + (to.y - before.y) / 6},
                      {to.x - (after.x - from.x) / 6, to.y - (after.y - from.y) / 6}, to);
    }
    if (closed) shape.close();
    return shape;
}
}  // namespace

Shape& Shape::moveTo(Point to) {
    // For 'm' and 'l' the target is in points[0], for 'c' in points[2] behind the two control
    // points. Code that looks for the end of a step has to tell these apart.
    steps_.push_back({'m', {to, {}, {}}});
    return *this;
}

Shape& Shape::lineTo(Point to) {
    steps_.push_back({'l', {to, {}, {}}});
    return *this;
}

Shape& Shape::curveTo(Point first, Point second, Point to) {
    steps_.push_back({'c', {first, second, to}});
    return *this;
}

Shape& Shape::close() {
    steps_.push_back({'z', {}});
    return *this;
}

Shape& Shape::add(const Shape& other) {
    steps_.insert(steps_.end(), other.steps_.begin(), other.steps_.end());
    return *this;
}

// Filling counts how often an outline runs round a place, so a hole's outline must run the other way.
Shape Shape::without(const Shape& hole) const {
    Shape result = *this;
    // A product above 0 means that both run the same way round, so the hole is turned about. If
    // they already run against each other, it is added as it is.
    return result.add(turning() * hole.turning() > 0 ? hole.reversed() : hole);
}

// Adds up the cross products of successive end points, where a curve counts as the straight line
// between its ends. As y points down, clockwise comes out positive: (0,0), (10,0), (10,10), (0,10)
// gives 0 + 100 + 100 = 200.
double Shape::turning() const {
    double area = 0;
    Point last;
    for (const Step& step : steps_) {
        if (step.kind == 'z') continue;
        Point to = step.points[step.kind == 'c' ? 2 : 0];
        if (step.kind != 'm') area += last.x * to.y - to.x * last.y;
        last = to;
    }
    return area;
}

// Takes the outlines from the last to the first and walks each one backwards. "m A, l B, c p q C,
// z" becomes "m C, c q p B, l A, z": a step's kind stays with its stretch of line, but its target
// is now the end of the step before it.
Shape Shape::reversed() const {
    Shape result;
    size_t end = steps_.size();
    while (end > 0) {
        size_t start = end - 1;
        while (start > 0 && steps_[start].kind != 'm') --start;
        bool closed = steps_[end - 1].kind == 'z';
        // The 'z' has no point of its own, so the walk begins at the step before it.
        size_t last = closed ? end - 2 : end - 1;
        for (size_t i = last;; --i) {
            const Step& step = steps_[i];
            Point to = step.points[step.kind == 'c' ? 2 : 0];
            if (i == last) result.moveTo(to);
            if (i == start) break;
            const Step& before = steps_[i - 1];
            Point target = before.points[before.kind == 'c' ? 2 : 0];
            // Run backwards, a curve meets its second control point first, so the two change
            // places.
            step.kind == 'c' ? result.curveTo(step.points[1], step.points[0], target) : result.lineTo(target);
        }
        if (closed) result.close();
        end = start;
    }
    return result;
}

// Maps the control points like the end points. For moving, turning and scaling this gives exactly
// the changed curve; for the uneven push in wobbly it is only close, which is why long lines are
// divided there first.
template <class Change>
Shape Shape::changed(Change change) const {
    Shape result = *this;
    for (Step& step : result.steps_) {
        int points = step.kind == 'c' ? 3 : step.kind == 'z' ? 0 : 1;
        for (int i = 0; i < points; ++i) step.points[i] = change(step.points[i]);
    }
    return result;
}

Shape Shape::moved(double dx, double dy) const {
    return changed([=](Point p) { return Point{p.x + dx, p.y + dy}; });
}

Shape Shape::turned(double degrees) const {
    return turned(degrees, middle());
}

// With y pointing down, this usual rotation runs clockwise: at 90 degrees, a point 10 pixels to
// the right of the centre ends up 10 pixels below it.
Shape Shape::turned(double degrees, Point about) const {
    double c = std::cos(degrees * M_PI / 180), s = std::sin(degrees * M_PI / 180);
    return changed([=](Point p) {
        double x = p.x - about.x, y = p.y - about.y;
        return Point{about.x + x * c - y * s, about.y + x * s + y * c};
    });
}

Shape Shape::scaled(double x, double y) const {
    return scaled(x, y, middle());
}

// A negative factor for just one axis, as mirrored uses it, also reverses the way the outline
// runs. That matters before the result goes into add.
Shape Shape::scaled(double x, double y, Point about) const {
    return changed([=](Point p) { return Point{about.x + (p.x - about.x) * x, about.y + (p.y - about.y) * y}; });
}

Shape Shape::wobbly(double amount, unsigned seed, double waves) const {
    // Long straight lines get a few joints so that they can bend.
    Shape bendable;
    Point last, start;
    auto straight = [&](Point to) {
        // With waves at 45, a joint comes about every 31.5 pixels: a line of 100 pixels gets 3
        // parts. Short lines, even those without length, keep one part.
        int parts = std::max(1, static_cast<int>(distance(last, to) / (waves * 0.7)));
        for (int i = 0; i < parts; ++i) {
            Point a = between(last, to, double(i) / parts), b = between(last, to, double(i + 1) / parts);
            // Control points at the thirds draw the same straight line, but as a curve, so that it
            // can bend once the points are pushed.
            bendable.curveTo(between(a, b, 1 / 3.0), between(a, b, 2 / 3.0), b);
        }
        last = to;
    };
    for (const Step& step : steps_) {
        if (step.kind == 'm') {
            last = start = step.points[0];
            bendable.steps_.push_back(step);
        } else if (step.kind == 'l') {
            straight(step.points[0]);
        } else if (step.kind == 'c') {
            bendable.steps_.push_back(step);
            last = step.points[2];
        } else {
            // The line that closing would draw has to become a step of its own, or it would stay
            // straight. Gaps of up to half a pixel are left to close.
            if (distance(last, start) > 0.5) straight(start);
            bendable.close();
        }
    }
    // The push depends only on a point's position and the seed, so equal points in two shapes move
    // alike. The other seed for y keeps the two directions from moving in step.
    return bendable.changed([=](Point p) {
        return Point{p.x + amount * hills(p.x / waves, p.y / waves, seed),
                     p.y + amount * hills(p.x / waves, p.y / waves, seed + 77)};
    });
}

// Lets cairo measure the path, so bulging curves count with their real extent and not with their
// control points. Surface and pen exist once per thread and are kept, so the old path must be
// cleared first. An empty shape measures 0 on all sides. Each call traces the whole shape again:
// middle costs four passes.
static double edge(const Shape& shape, int side) {
    thread_local cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_A8, 1, 1);
    thread_local cairo_t* pen = cairo_create(surface);
    cairo_new_path(pen);
    shape.trace(pen);
    double sides[4];
    cairo_path_extents(pen, &sides[0], &sides[1], &sides[2], &sides[3]);
    return sides[side];
}

double Shape::left() const {
    return edge(*this, 0);
}
double Shape::top() const {
    return edge(*this, 1);
}
double Shape::right() const {
    return edge(*this, 2);
}
double Shape::bottom() const {
    return edge(*this, 3);
}

// Adds to the path that the pen already holds, without clearing or painting it; that is up to the
// caller.
void Shape::trace(cairo_t* pen) const {
    for (const Step& step : steps_) {
        const Point* p = step.points;
        switch (step.kind) {
            case 'm':
                cairo_move_to(pen, p[0].x, p[0].y);
                break;
            case 'l':
                cairo_line_to(pen, p[0].x, p[0].y);
                break;
            case 'c':
                cairo_curve_to(pen, p[0].x, p[0].y, p[1].x, p[1].y, p[2].x, p[2].y);
                break;
            default:
                cairo_close_path(pen);
        }
    }
}

Shape circle(double x, double y, double radius) {
    return ellipse(x, y, radius, radius);
}

Shape ellipse(double x, double y, double rx, double ry) {
    double kx = rx * kRound, ky = ry * kRound;
    // Starts at the top and runs clockwise in four quarters. With a radius of 100, the control
    // points lie about 55 pixels from the ends of each quarter.
    return Shape()
        .moveTo({x, y - ry})
        .curveTo({x + kx, y - ry}, {x + rx, y - ky}, {x + rx, y})
        .curveTo({x + rx, y + ky}, {x + kx, y + ry}, {x, y + ry})
        .curveTo({x - kx, y + ry}, {x - rx, y + ky}, {x - rx, y})
        .curveTo({x - rx, y - ky}, {x - kx, y - ry}, {x, y - ry})
        .close();
}

Shape box(double x, double y, double width, double height, double corner) {
    return polygon({{x, y}, {x + width, y}, {x + width, y + height}, {x, y + height}}, corner);
}

Shape polygon(const std::vector<Point>& points, double corner) {
    Shape shape;
    size_t count = points.size();
    for (size_t i = 0; i < count; ++i) {
        Point before = points[(i + count - 1) % count], here = points[i], after = points[(i + 1) % count];
        if (corner <= 0) {
            i ? shape.lineTo(here) : shape.moveTo(here);
            continue;
        }
        // A corner takes at most half of each side, so that the roundings at both ends of a side
        // can't overlap: on a side of 20 pixels, a corner of 15 takes 10. The 0.01 prevents a
        // division by zero when two neighbouring points are equal.
        double in = std::min(0.5, corner / std::max(0.01, distance(here, before)));
        double out = std::min(0.5, corner / std::max(0.01, distance(here, after)));
        Point from = between(here, before, in), to = between(here, after, out);
        // The outline begins where the first corner's rounding begins, and close draws the last
        // side back to there.
        i ? shape.lineTo(from) : shape.moveTo(from);
        shape.curveTo(between(from, here, kRound), between(to, here, kRound), to);
    }
    return shape.close();
}

Shape blob(const std::vector<Point>& points) {
    return through(points, true);
}

Shape line(const std::vector<Point>& points) {
    Shape shape;
    for (size_t i = 0; i < points.size(); ++i) i ? shape.lineTo(points[i]) : shape.moveTo(points[i]);
    return shape;
}

Shape curve(const std::vector<Point>& points) {
    return through(points, false);
}

Point around(double x, double y, double radius, double degrees) {
    return {x + radius * std::sin(degrees * M_PI / 180), y - radius * std::cos(degrees * M_PI / 180)};
}

Shape arc(double x, double y, double radius, double from, double to) {
    // Pieces of at most 45 degrees keep the curves close to a true circle. From 0 to 90 makes two
    // pieces, and equal angles still make one.
    int parts = std::max(1, static_cast<int>(std::ceil(std::abs(to - from) / 45)));
    // The control points lie 4/3 * tan(a quarter of the piece's angle) radii along the tangent;
    // dividing by 720 takes that quarter and turns degrees into radians. At 45 degrees this is
    // about 0.265 radii. If `to` is less than `from`, step and reach are both negative and the arc
    // runs anticlockwise.
    double step = (to - from) / parts, reach = radius * 4 / 3 * std::tan(step * M_PI / 720);
    Shape shape;
    shape.moveTo(around(x, y, radius, from));
    for (int i = 0; i < parts; ++i) {
        double a = from + step * i, b = a + step;
        Point p = around(x, y, radius, a), q = around(x, y, radius, b);
        Point alongA = around(0, 0, reach, a + 90), alongB = around(0, 0, reach, b + 90);
        shape.curveTo({p.x + alongA.x, p.y + alongA.y}, {q.x - alongB.x, q.y - alongB.y}, q);
    }
    return shape;
}

Shape pie(double x, double y, double radius, double from, double to) {
    return arc(x, y, radius, from, to).lineTo({x, y}).close();
}

Shape star(double x, double y, double outer, double inner, int tips, double turn) {
    std::vector<Point> points;
    // Tips and inner corners take turns, 180 / tips degrees apart: 36 with five tips. The first
    // tip points up when turn is 0.
    for (int i = 0; i < tips * 2; ++i) points.push_back(around(x, y, i % 2 ? inner : outer, turn + i * 180.0 / tips));
    return polygon(points, outer * 0.08);
}

Shape heart(double x, double y, double width, double height) {
    double w = width / 2, h = height / 2;
    // The upper control points lie outside the given size because a curve doesn't reach them: the
    // two humps end about 0.97 h above the centre.
    return Shape()
        .moveTo({x, y - h * 0.55})
        .curveTo({x + w * 0.25, y - h * 1.15}, {x + w * 1.05, y - h * 1.15}, {x + w, y - h * 0.3})
        .curveTo({x + w * 0.95, y + h * 0.25}, {x + w * 0.4, y + h * 0.6}, {x, y + h})
        .curveTo({x - w * 0.4, y + h * 0.6}, {x - w * 0.95, y + h * 0.25}, {x - w, y - h * 0.3})
        .curveTo({x - w * 1.05, y - h * 1.15}, {x - w * 0.25, y - h * 1.15}, {x, y - h * 0.55})
        .close();
}

Shape drop(double x, double y, double width, double height) {
    double w = width / 2, h = height / 2;
    // At the sides and at the bottom, the control points before and after lie on one line, so the
    // outline is smooth there. At the top they don't, which makes the tip.
    return Shape()
        .moveTo({x, y - h})
        .curveTo({x + w * 0.2, y - h * 0.3}, {x + w, y}, {x + w, y + h * 0.4})
        .curveTo({x + w, y + h * 0.8}, {x + w * 0.5, y + h}, {x, y + h})
        .curveTo({x - w * 0.5, y + h}, {x - w, y + h * 0.8}, {x - w, y + h * 0.4})
        .curveTo({x - w, y}, {x - w * 0.2, y - h * 0.3}, {x, y - h})
        .close();
}

}  // namespace art
