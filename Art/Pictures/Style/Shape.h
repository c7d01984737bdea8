// Outlines to fill, to draw or to clip with. Pixels, x to the right, y DOWN from the picture's upper left corner.
#pragma once

#include <cairo.h>

#include <vector>

namespace art {

struct Point {
    double x = 0, y = 0;
};

class Shape {
public:
    Shape& moveTo(Point to);
    Shape& lineTo(Point to);
    Shape& curveTo(Point first, Point second, Point to);
    Shape& close();
    // Adds the other shape. Both must run the same way round, or a hole is left where they overlap.
    Shape& add(const Shape& other);
    // This shape with a hole, which must lie wholly inside: rings, frames.
    Shape without(const Shape& hole) const;

    Shape moved(double dx, double dy) const;
    // Clockwise, about the middle of the shape or a given point.
    Shape turned(double degrees) const;
    Shape turned(double degrees, Point about) const;
    Shape scaled(double factor) const { return scaled(factor, factor); }
    Shape scaled(double x, double y) const;
    Shape scaled(double x, double y, Point about) const;
    Shape mirrored(double x) const { return scaled(-1, 1, {x, 0}); }
    // As if drawn by hand: pushed about by up to `amount` pixels. Shapes that touch stay together if they get the same
    // seed.
    Shape wobbly(double amount, unsigned seed = 1, double waves = 45) const;

    double left() const, top() const, right() const, bottom() const;
    double width() const { return right() - left(); }
    double height() const { return bottom() - top(); }
    Point middle() const { return {(left() + right()) / 2, (top() + bottom()) / 2}; }

    void trace(cairo_t* pen) const;

private:
    struct Step {
        char kind;  // m: moveTo, l: lineTo, c: curveTo, z: close
        Point points[3];
    };
    template <class Change>
    Shape changed(Change change) const;
    Shape reversed() const;
    double turning() const;  // above 0 when drawn clockwise
    std::vector<Step> steps_;
};

Shape circle(double x, double y, double radius);
Shape ellipse(double x, double y, double radiusX, double radiusY);
Shape box(double x, double y, double width, double height, double corner = 0);
// Straight sides, corners rounded by `corner` pixels.
Shape polygon(const std::vector<Point>& points, double corner = 0);
// A smooth closed line through all points.
Shape blob(const std::vector<Point>& points);
// Open lines, for drawing only: with corners, or smooth.
Shape line(const std::vector<Point>& points);
Shape curve(const std::vector<Point>& points);
// `from` and `to`: degrees clockwise from 12 o'clock.
Shape arc(double x, double y, double radius, double from, double to);
Shape pie(double x, double y, double radius, double from, double to);
Shape star(double x, double y, double outer, double inner, int tips = 5, double turn = 0);
Shape heart(double x, double y, double width, double height);
// Its tip points up.
Shape drop(double x, double y, double width, double height);

// The point on a circle, degrees clockwise from 12 o'clock.
Point around(double x, double y, double radius, double degrees);

}  // namespace art
