#include "Motifs/Thumbnail.h"

#include <algorithm>

#include "Workshop/Scene.h"

namespace art {

namespace {

struct Visible {
    int left, top, right, bottom;
};

Visible visiblePart(cairo_surface_t* picture) {
    cairo_surface_flush(picture);
    const int width = cairo_image_surface_get_width(picture), height = cairo_image_surface_get_height(picture);
    const int stride = cairo_image_surface_get_stride(picture) / 4;
    const auto* pixels = reinterpret_cast<const unsigned*>(cairo_image_surface_get_data(picture));
    Visible part{width, height, 0, 0};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            if (pixels[y * stride + x] >> 24 < 24) continue;
            part = {std::min(part.left, x), std::min(part.top, y), std::max(part.right, x + 1),
                    std::max(part.bottom, y + 1)};
        }
    return part.right > part.left ? part : Visible{0, 0, width, height};
}

void fitted(Canvas& c, cairo_surface_t* picture, double x, double y, double width, double height,
            const std::function<void(double left, double top)>& paint) {
    const Visible part = visiblePart(picture);
    const double partWidth = part.right - part.left, partHeight = part.bottom - part.top;
    const double scale = std::min(width / partWidth, height / partHeight);
    c.at(x, y, scale, 0, [&] { paint(-part.left - partWidth / 2, -part.top - partHeight / 2); });
}

}  // namespace

void thumbnail(Canvas& c, const std::string& sheet, const std::string& name, double x, double y, double width,
               double height) {
    cairo_surface_t* picture = painted(sheet, name);
    fitted(c, picture, x, y, width, height, [&](double left, double top) {
        cairo_set_source_surface(c.pen(), picture, left, top);
        cairo_pattern_set_filter(cairo_get_source(c.pen()), CAIRO_FILTER_GOOD);
        cairo_paint(c.pen());
    });
}

void silhouette(Canvas& c, const std::string& sheet, const std::string& name, double x, double y, double width,
                double height, Ink ink) {
    cairo_surface_t* picture = painted(sheet, name);
    fitted(c, picture, x, y, width, height, [&](double left, double top) {
        cairo_set_source_rgba(c.pen(), ink.r, ink.g, ink.b, ink.a);
        cairo_mask_surface(c.pen(), picture, left, top);
    });
}

}  // namespace art
