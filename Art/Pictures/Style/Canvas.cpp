/*
 * Draws shapes, text and effects with cairo on an image surface that the canvas owns along with
 * its pen. Simple strokes trace a shape into the pen's path, set a colour or gradient, then fill
 * or stroke; body(), shadow() and glow() combine these with clips and groups. Functions passed in
 * run at once on the same pen, between a save and a restore or a push and a pop, so they can nest
 * but must leave the pen's own saves and groups balanced. Fill rule and dashes are shared pen
 * state, which the strokes that change them put back.
 */
#include "Style/Canvas.h"

#include <algorithm>
#include <cmath>

namespace art {

namespace {
void setInk(cairo_t* pen, Ink ink) {
    cairo_set_source_rgba(pen, ink.r, ink.g, ink.b, ink.a);
}

// Blurs one row or column with a box filter. Three runs look like a soft brush.
void blurRun(std::vector<unsigned>& out, const unsigned char* in, int count, int step, int radius) {
    // The sum covers a window that slides along: each step adds the byte that enters and takes off
    // the one that leaves, so a wide radius costs no more per pixel. Results go to a separate
    // buffer because the leaving byte must still be the old one. Bytes beyond the ends count as 0:
    // with radius 1, the run 0, 90, 0 becomes 30, 30, 30.
    int sum = 0, window = radius * 2 + 1;
    auto at = [&](int i) { return i < 0 || i >= count ? 0 : in[i * step]; };
    for (int i = -radius; i <= radius; ++i) sum += at(i);
    for (int i = 0; i < count; ++i) {
        out[static_cast<size_t>(i)] = static_cast<unsigned>(sum / window);
        sum += at(i + radius + 1) - at(i - radius);
    }
}

// Blurs in place, rows first and then columns, which together spread in both directions. The
// radius is half the blur but at least 1, so even a blur of 0 softens a little; a blur of 4 gives
// radius 2 and a window of 5 pixels.
void blurSurface(cairo_surface_t* surface, double blur) {
    int radius = std::max(1, static_cast<int>(std::lround(blur / 2)));
    cairo_surface_flush(surface);
    unsigned char* data = cairo_image_surface_get_data(surface);
    int width = cairo_image_surface_get_width(surface), height = cairo_image_surface_get_height(surface);
    int stride = cairo_image_surface_get_stride(surface);
    // Long enough for a row or a column, since both kinds of pass share it.
    std::vector<unsigned> run(static_cast<size_t>(std::max(width, height)));
    auto pass = [&](unsigned char* start, int count, int step) {
        for (int again = 0; again < 3; ++again) {
            blurRun(run, start, count, step, radius);
            for (int i = 0; i < count; ++i) start[i * step] = static_cast<unsigned char>(run[static_cast<size_t>(i)]);
        }
    };
    // The four bytes of a pixel are blurred apart, alpha like the colours. That works because
    // cairo stores colours already multiplied by alpha, so transparent pixels add no tint.
    for (int channel = 0; channel < 4; ++channel) {
        for (int y = 0; y < height; ++y) pass(data + y * stride + channel, width, 4);
        for (int x = 0; x < width; ++x) pass(data + x * 4 + channel, height, stride);
    }
    // Tells cairo that the pixels were changed behind its back; the flush above is its counterpart
    // before reading.
    cairo_surface_mark_dirty(surface);
}
}  // namespace

Fill Fill::along(Point from, Point to, const std::vector<Ink>& inks) {
    return Fill(inks, from, to, 0);
}

// Only y differs between the two ends, so the gradient looks the same at any x and 0 will do.
Fill Fill::downwards(const Shape& shape, Ink top, Ink bottom) {
    return Fill({top, bottom}, {0, shape.top()}, {0, shape.bottom()}, 0);
}

Fill Fill::round(Point middle, double radius, const std::vector<Ink>& inks) {
    return Fill(inks, middle, middle, radius);
}

void Fill::use(cairo_t* pen) const {
    // A single colour has to leave here, as the spacing below divides by the number of stops less
    // one. Three inks land at 0, 0.5 and 1.
    if (stops_.size() == 1) return setInk(pen, stops_[0]);
    cairo_pattern_t* pattern = radius_ > 0 ? cairo_pattern_create_radial(from_.x, from_.y, 0, to_.x, to_.y, radius_)
                                           : cairo_pattern_create_linear(from_.x, from_.y, to_.x, to_.y);
    for (size_t i = 0; i < stops_.size(); ++i) {
        Ink ink = stops_[i];
        cairo_pattern_add_color_stop_rgba(pattern, double(i) / double(stops_.size() - 1), ink.r, ink.g, ink.b, ink.a);
    }
    cairo_set_source(pen, pattern);
    // The pen keeps its own reference to the pattern, so this gives up just ours.
    cairo_pattern_destroy(pattern);
}

// The device scale lets callers go on using the undetailed measures: a width of 100 with detail 2
// has 200 pixels, yet x still runs to 100.
static cairo_surface_t* surfaceOf(int width, int height, double detail) {
    cairo_surface_t* surface =
        cairo_image_surface_create(CAIRO_FORMAT_ARGB32, static_cast<int>(std::lround(width * detail)),
                                   static_cast<int>(std::lround(height * detail)));
    cairo_surface_set_device_scale(surface, detail, detail);
    return surface;
}

// The pen is made from the surface, so surface_ has to stay declared before pen_ in the class.
Canvas::Canvas(int width, int height, double detail)
    : width_(width), height_(height), surface_(surfaceOf(width, height, detail)), pen_(cairo_create(surface_)) {
    cairo_set_line_cap(pen_, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(pen_, CAIRO_LINE_JOIN_ROUND);
}

Canvas::~Canvas() {
    cairo_destroy(pen_);
    cairo_surface_destroy(surface_);
}

void Canvas::body(const Shape& shape, const Fill& colour, const Look& look) {
    fill(shape, colour);
    if (look.shade > 0 || look.light > 0) {
        // Without a given depth, a shape of 200 by 80 gets 8. Half the outline is added because
        // that much of it lies inside the shape and would hide the shade.
        double depth =
            look.depth > 0 ? look.depth : std::clamp(std::min(shape.width(), shape.height()) * 0.1, 1.5, 14.0);
        depth += look.line / 2;
        Shape all = box(shape.left() - 50, shape.top() - 50, shape.width() + 100, shape.height() + 100);
        inside(shape, [&] {
            if (look.shade > 0) {
                // Fills what the shape leaves bare when moved up and left. The clip cuts this down
                // to a rim at the lower right; the light below moves the other way.
                fillBetween(all, shape.moved(-depth * 0.7, -depth), faded(darker(ink(0xB0604A), 0.5), look.shade));
            }
            if (look.light > 0) {
                double reach = depth * 0.62;
                fillBetween(all, shape.moved(reach * 0.7, reach), faded(ink(0xFFF8E4), look.light));
            }
        });
    }
    if (look.line > 0) draw(shape, look.outline, look.line);
}

void Canvas::fill(const Shape& shape, const Fill& colour) {
    cairo_new_path(pen_);
    shape.trace(pen_);
    colour.use(pen_);
    cairo_fill(pen_);
}

void Canvas::fillBetween(const Shape& outer, const Shape& inner, const Fill& colour) {
    cairo_new_path(pen_);
    outer.trace(pen_);
    inner.trace(pen_);
    colour.use(pen_);
    cairo_set_fill_rule(pen_, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_fill(pen_);
    // fill() relies on the winding rule; left at even-odd, it would punch holes where parts of a
    // shape overlap.
    cairo_set_fill_rule(pen_, CAIRO_FILL_RULE_WINDING);
}

void Canvas::draw(const Shape& shape, const Fill& colour, double width, const std::vector<double>& dashes) {
    cairo_new_path(pen_);
    shape.trace(pen_);
    colour.use(pen_);
    cairo_set_line_width(pen_, width);
    cairo_set_dash(pen_, dashes.data(), static_cast<int>(dashes.size()), 0);
    cairo_stroke(pen_);
    // write() strokes without setting dashes, so they must not outlast this call.
    cairo_set_dash(pen_, nullptr, 0, 0);
}

void Canvas::gloss(double x, double y, double width, double height, double degrees, double strength) {
    fill(ellipse(x, y, width / 2, height / 2).turned(degrees, {x, y}), faded(ink(0xFFFDF4), strength));
}

// The area in which a shape is blurred. A larger one would only take longer.
static Shape surroundings(const Shape& shape, double reach) {
    return box(shape.left() - reach, shape.top() - reach, shape.width() + 2 * reach, shape.height() + 2 * reach);
}

void Canvas::shadow(const Shape& shape, double dx, double dy, double blur, double strength) {
    Shape fallen = shape.moved(dx, dy);
    // The clip comes first because a group is only as large as the clip, which keeps the blur to a
    // small surface. The margin leaves room for the soft edge: 20 for a blur of 4.
    inside(surroundings(fallen, blur * 4 + 4),
           [&] { blurred(blur, [&] { fill(fallen, faded(ink(0x3A1020), strength)); }); });
}

void Canvas::glow(const Shape& shape, Ink colour, double reach) {
    inside(surroundings(shape, reach * 3 + 8), [&] {
        blurred(reach * 0.6, [&] {
            fill(shape, colour);
            // The stroke widens the shape by half the reach on each side before the blur softens
            // it.
            draw(shape, colour, reach);
        });
    });
}

void Canvas::write(const std::string& text, double x, double y, const Lettering& lettering) {
    cairo_select_font_face(pen_, lettering.face, CAIRO_FONT_SLANT_NORMAL,
                           lettering.bold ? CAIRO_FONT_WEIGHT_BOLD : CAIRO_FONT_WEIGHT_NORMAL);
    double size = lettering.size;
    cairo_set_font_size(pen_, size);
    cairo_text_extents_t extents;
    cairo_text_extents(pen_, text.c_str(), &extents);
    if (lettering.maxWidth > 0 && extents.width > lettering.maxWidth) {
        // Shrinks in proportion: size 30 at a width of 250 becomes 24 for a limit of 200. The text
        // is measured again since centring needs the new extents.
        size *= lettering.maxWidth / extents.width;
        cairo_set_font_size(pen_, size);
        cairo_text_extents(pen_, text.c_str(), &extents);
    }
    cairo_new_path(pen_);
    // The baseline depends on the size and not on the letters, so words with and without
    // descenders line up.
    cairo_move_to(pen_, x - extents.width / 2 - extents.x_bearing, y + size * 0.34);
    cairo_text_path(pen_, text.c_str());
    if (lettering.line > 0) {
        setInk(pen_, lettering.outline);
        // Twice the width, because the fill that follows covers the inner half. The stroke
        // preserves the path for that fill.
        cairo_set_line_width(pen_, lettering.line * 2);
        cairo_stroke_preserve(pen_);
    }
    setInk(pen_, lettering.ink);
    cairo_fill(pen_);
}

// A clip can only get narrower, so restoring the saved state is the way to lift it. Nested calls
// show just what lies in both shapes.
void Canvas::inside(const Shape& shape, const std::function<void()>& call) {
    cairo_save(pen_);
    cairo_new_path(pen_);
    shape.trace(pen_);
    cairo_clip(pen_);
    call();
    cairo_restore(pen_);
}

void Canvas::outside(const Shape& shape, const std::function<void()>& call) {
    cairo_save(pen_);
    cairo_new_path(pen_);
    // The big box with the shape cut out by the even-odd rule becomes the clip. The rule is set
    // back before the call so that fills in it behave as usual.
    box(shape.left() - 3000, shape.top() - 3000, 8000, 8000).trace(pen_);
    shape.trace(pen_);
    cairo_set_fill_rule(pen_, CAIRO_FILL_RULE_EVEN_ODD);
    cairo_clip(pen_);
    cairo_set_fill_rule(pen_, CAIRO_FILL_RULE_WINDING);
    call();
    cairo_restore(pen_);
}

void Canvas::together(double opacity, const std::function<void()>& call) {
    cairo_push_group(pen_);
    call();
    cairo_pop_group_to_source(pen_);
    cairo_paint_with_alpha(pen_, opacity);
}

void Canvas::blurred(double blur, const std::function<void()>& call) {
    cairo_push_group(pen_);
    call();
    cairo_pattern_t* group = cairo_pop_group(pen_);
    cairo_surface_t* surface = nullptr;
    // The surface still belongs to the group, so it isn't destroyed here and must be blurred
    // before the group is released.
    cairo_pattern_get_surface(group, &surface);
    blurSurface(surface, blur);
    cairo_set_source(pen_, group);
    cairo_paint(pen_);
    cairo_pattern_destroy(group);
}

void Canvas::at(double x, double y, double scale, double degrees, const std::function<void()>& call) {
    at(x, y, scale, scale, degrees, call);
}

void Canvas::at(double x, double y, double scaleX, double scaleY, double degrees, const std::function<void()>& call) {
    cairo_save(pen_);
    // Points are scaled first, then turned, then moved: with x 100, y 50, scale 2 and 90 degrees,
    // the point 10, 0 ends up at 100, 70.
    cairo_translate(pen_, x, y);
    cairo_rotate(pen_, degrees * M_PI / 180);
    cairo_scale(pen_, scaleX, scaleY);
    call();
    cairo_restore(pen_);
}

void Canvas::clear(const Shape& shape) {
    cairo_save(pen_);
    cairo_set_operator(pen_, CAIRO_OPERATOR_CLEAR);
    // The clear operator ignores the colour and leaves transparency, so any ink would do.
    fill(shape, palette::black);
    cairo_restore(pen_);
}

void Canvas::texture(const Shape& shape, const std::function<Ink(double x, double y)>& inkAt) {
    double left = shape.left(), top = shape.top();
    // Takes a sample for each pixel, even where at() has scaled the canvas. A greater `detail` adds pixels, but no
    // samples.
    double scale = 1, skew = 0;
    cairo_user_to_device_distance(pen_, &scale, &skew);
    // The length of a transformed unit step gives the scale even when the canvas is turned. The
    // lower limit keeps the divisions below from failing at a scale of 0.
    scale = std::max(0.01, std::hypot(scale, skew));
    int width = static_cast<int>(std::ceil(shape.width() * scale)) + 1;
    int height = static_cast<int>(std::ceil(shape.height() * scale)) + 1;
    cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height);
    unsigned char* data = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    auto byte = [](double value) { return static_cast<unsigned>(std::clamp(value, 0.0, 1.0) * 255 + 0.5); };
    for (int y = 0; y < height; ++y) {
        auto* row = reinterpret_cast<unsigned*>(data + y * stride);
        for (int x = 0; x < width; ++x) {
            // Asks for the colour at the middle of each sample, converted back to the coordinates
            // the shape uses.
            Ink c = inkAt(left + (x + 0.5) / scale, top + (y + 0.5) / scale);
            // cairo expects colours multiplied by alpha: full red at alpha 0.5 is stored as 128 in
            // both bytes.
            row[x] = byte(c.a) << 24 | byte(c.r * c.a) << 16 | byte(c.g * c.a) << 8 | byte(c.b * c.a);
        }
    }
    cairo_surface_mark_dirty(surface);
    inside(shape, [&] {
        cairo_translate(pen_, left, top);
        cairo_scale(pen_, 1 / scale, 1 / scale);
        cairo_set_source_surface(pen_, surface, 0, 0);
        cairo_paint(pen_);
    });
    cairo_surface_destroy(surface);
}

}  // namespace art
