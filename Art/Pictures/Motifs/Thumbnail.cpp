/*
 * Paints the named pictures of a sheet again on a canvas of their own, measures where they are
 * clearly opaque, and draws that part centred in the space asked for. The shared helper does the
 * measuring and scaling and then hands the painted surface to a callback, which either copies it
 * or uses it as a mask for one colour. When no name is found, or nothing opaque lies in the chosen
 * part, nothing is drawn.
 */
#include "Motifs/Thumbnail.h"

#include <algorithm>
#include <cmath>
#include <memory>

#include "Workshop/Painter.h"

namespace art {

namespace {
// In picture pixels. Right and bottom lie one past the last pixel, so a difference is a size.
struct Bounds {
    double left, top, right, bottom;
};

// Paints the original, or only `part` of it when one is given.
std::unique_ptr<Canvas> paintAll(const Original& original, double detail, const Bounds* part = nullptr) {
    std::unique_ptr<Canvas> canvas;
    // Unknown names are skipped, and the result is null when none is found. The first picture
    // found sets the canvas size for those laid over it.
    for (const std::string& name : original.names) {
        const Picture* picture = findPicture(original.sheet, name);
        if (!picture) continue;
        if (!canvas) canvas = std::make_unique<Canvas>(picture->width, picture->height, detail);
        Shape needed = part ? box(part->left, part->top, part->right - part->left, part->bottom - part->top)
                            : box(0, 0, picture->width, picture->height);
        canvas->inside(needed, [&] { paintPicture(*canvas, *picture); });
    }
    return canvas;
}

// Reads pixels at picture coordinates, so the canvas must have been painted at detail 1. If
// nothing counts as painted, the bounds stay inside out, which the caller recognises by a size of
// zero or less.
Bounds paintedPart(Canvas& canvas, const Original& original) {
    int width = static_cast<int>(canvas.width()), height = static_cast<int>(canvas.height());
    int fromX = static_cast<int>(original.left), fromY = static_cast<int>(original.top);
    int toX = original.width > 0 ? std::min(width, fromX + static_cast<int>(original.width)) : width;
    int toY = original.width > 0 ? std::min(height, fromY + static_cast<int>(original.height)) : height;
    // Cairo must finish pending drawing before its pixels are read directly.
    cairo_surface_flush(canvas.surface());
    const unsigned char* data = cairo_image_surface_get_data(canvas.surface());
    int stride = cairo_image_surface_get_stride(canvas.surface());
    // Soft shadows don't count as painted: they would push the thing itself off centre.
    Bounds found{double(toX), double(toY), double(fromX), double(fromY)};
    for (int y = fromY; y < toY; ++y) {
        for (int x = fromX; x < toX; ++x) {
            // Byte 3 of a pixel is its opacity: 119 is passed over, 120 counts.
            if (data[y * stride + x * 4 + 3] < 120) continue;
            found = {std::min<double>(found.left, x), std::min<double>(found.top, y),
                     std::max<double>(found.right, x + 1), std::max<double>(found.bottom, y + 1)};
        }
    }
    return found;
}
}  // namespace

// Calls `paint` with the picture, at a scale and a place at which its visible part fills the space.
static void fitted(Canvas& c, const Original& original, double x, double y, double width, double height,
                   const std::function<void(cairo_surface_t* picture, double left, double top)>& paint) {
    std::unique_ptr<Canvas> canvas = paintAll(original, 1);
    if (!canvas) return;
    Bounds part = paintedPart(*canvas, original);
    double partWidth = part.right - part.left, partHeight = part.bottom - part.top;
    if (partWidth <= 0 || partHeight <= 0) return;
    // The smaller ratio keeps the proportions: a part of 100 x 50 in a space of 200 x 200 gets
    // scale 2.
    double scale = std::min(width / partWidth, height / partHeight);
    // Enlarging the first painting would blur it, so a scale of 2.3 paints again at detail 3, with
    // 4 as the limit. The bounds stay valid because they are in picture units.
    if (scale > 1.05) canvas = paintAll(original, std::min(4.0, std::ceil(scale)), &part);
    c.at(x - partWidth * scale / 2, y - partHeight * scale / 2, scale, 0,
         [&] { c.inside(box(0, 0, partWidth, partHeight), [&] { paint(canvas->surface(), -part.left, -part.top); }); });
}

void thumbnail(Canvas& c, const Original& original, double x, double y, double width, double height) {
    fitted(c, original, x, y, width, height, [&](cairo_surface_t* picture, double left, double top) {
        cairo_set_source_surface(c.pen(), picture, left, top);
        // The filter belongs to the current source, so it has to be set after the source.
        cairo_pattern_set_filter(cairo_get_source(c.pen()), CAIRO_FILTER_GOOD);
        cairo_paint(c.pen());
    });
}

void thumbnail(Canvas& c, const std::string& sheet, const std::string& name, double x, double y, double width,
               double height) {
    thumbnail(c, Original{sheet, {name}}, x, y, width, height);
}

void silhouette(Canvas& c, const std::string& sheet, const std::string& name, double x, double y, double width,
                double height, Ink ink) {
    fitted(c, {sheet, {name}}, x, y, width, height, [&](cairo_surface_t* picture, double left, double top) {
        cairo_set_source_rgba(c.pen(), ink.r, ink.g, ink.b, ink.a);
        // Takes just the opacity from the picture; the colour comes from the ink.
        cairo_mask_surface(c.pen(), picture, left, top);
    });
}

}  // namespace art
