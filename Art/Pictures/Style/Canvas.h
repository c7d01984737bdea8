// What a painter draws on. Every picture of the game is built from these strokes, so that all look as if one person had
// drawn them. Outlines are dark brown, even and round; colours are flat with one soft shade (lower right) and one
// highlight (upper left). Pixels, x to the right, y DOWN from the upper left corner. up(y) turns a height above the
// lower edge into y.
#pragma once

#include <cairo.h>

#include <functional>
#include <string>
#include <vector>

#include "Style/Dice.h"
#include "Style/Ink.h"
#include "Style/Shape.h"

namespace art {

// One colour, or a gradient of several.
class Fill {
public:
    Fill(Ink ink) : stops_{ink} {}
    static Fill along(Point from, Point to, const std::vector<Ink>& inks);
    static Fill downwards(const Shape& shape, Ink top, Ink bottom);
    // From the middle outwards.
    static Fill round(Point middle, double radius, const std::vector<Ink>& inks);

    void use(cairo_t* pen) const;

private:
    Fill(std::vector<Ink> inks, Point from, Point to, double radius)
        : stops_(std::move(inks)), from_(from), to_(to), radius_(radius) {}
    std::vector<Ink> stops_;
    Point from_, to_;
    double radius_ = 0;
};

// How body() treats a shape. Shade and light go from 0 (none) to 1.
struct Look {
    double line = 3;      // width of the outline, 0 for none
    double shade = 0.22;  // how dark the lower right edge is
    double light = 0.45;  // how bright the upper left edge is
    double depth = 0;     // how wide shade and light are, in pixels; 0: about a tenth of the shape's shorter side
    Ink outline = palette::outline;
};

struct Lettering {
    double size = 30;
    Ink ink = palette::outline;
    double line = 0;  // width of the letters' outline
    Ink outline = palette::white;
    double maxWidth = 0;  // a text that would be wider gets smaller letters; 0: no limit
    const char* face = "Comic Neue";
    bool bold = true;
};

class Canvas {
public:
    // With `detail` 2, the picture gets twice as many pixels in width and in height.
    Canvas(int width, int height, double detail = 1);
    ~Canvas();
    Canvas(const Canvas&) = delete;
    Canvas& operator=(const Canvas&) = delete;

    double width() const { return width_; }
    double height() const { return height_; }
    double up(double fromBelow) const { return height_ - fromBelow; }
    Point middle() const { return {width_ / 2.0, height_ / 2.0}; }

    // Draws a thing: flat colour, shade, highlight, outline.
    void body(const Shape& shape, const Fill& fill, const Look& look = {});
    void fill(const Shape& shape, const Fill& fill);
    // Fills what lies in one of the shapes but not in both: rings, frames.
    void fillBetween(const Shape& outer, const Shape& inner, const Fill& fill);
    // Lines have round ends. `dashes`: pixels drawn and pixels left out, in turn.
    void draw(const Shape& shape, const Fill& ink, double width = 3, const std::vector<double>& dashes = {});
    // A small white highlight, tilted to suit light from the upper left.
    void gloss(double x, double y, double width, double height, double degrees = -35, double strength = 0.75);
    // The shadow that the shape casts on what lies below. Draw it before the shape itself.
    void shadow(const Shape& shape, double dx = 3, double dy = 5, double blur = 4, double strength = 0.3);
    void glow(const Shape& shape, Ink ink, double reach);
    // Centred at x, y.
    void write(const std::string& text, double x, double y, const Lettering& lettering = {});

    // What the call draws shows only inside (outside) the shape.
    void inside(const Shape& shape, const std::function<void()>& call);
    void outside(const Shape& shape, const std::function<void()>& call);
    // What the call draws is put together first, then faded as one picture.
    void together(double opacity, const std::function<void()>& call);
    void blurred(double blur, const std::function<void()>& call);
    // Moves the point 0, 0 to x, y during the call; all that it draws is scaled and turned about this point.
    void at(double x, double y, double scale, double degrees, const std::function<void()>& call);
    void at(double x, double y, double scaleX, double scaleY, double degrees, const std::function<void()>& call);
    void clear(const Shape& shape);
    // Fills the shape with the colour that `ink` gives for each pixel: for stuff that has no flat colour, such as dough
    // and cheese.
    void texture(const Shape& shape, const std::function<Ink(double x, double y)>& ink);

    // For what the strokes above don't offer.
    cairo_t* pen() { return pen_; }
    cairo_surface_t* surface() { return surface_; }

private:
    int width_, height_;
    cairo_surface_t* surface_;
    cairo_t* pen_;
};

}  // namespace art
