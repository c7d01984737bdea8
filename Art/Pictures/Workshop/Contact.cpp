/*
 * Arranges the pictures whose names match in rows, paints each one and writes the whole page as a
 * PNG. The places are worked out in a first pass because the page's canvas can only be made once
 * its size is known. In the second pass, each picture is painted at its own size and then drawn
 * enlarged onto the page.
 */
#include "Workshop/Contact.h"

#include <fnmatch.h>

#include <algorithm>
#include <cstdio>

#include "Workshop/Atlas.h"
#include "Workshop/Painter.h"

namespace art {

bool writeContactSheet(const Sheet& sheet, const std::string& names, double scale, const std::string& file) {
    constexpr double kWidth = 1500, kMargin = 10, kLabel = 16;
    struct Cell {
        const Picture* picture;
        double x, y;
    };
    std::vector<Cell> cells;
    double x = kMargin, y = kMargin, row = 0, right = 0;
    for (const Picture& picture : sheet.pictures) {
        if (fnmatch(names.c_str(), picture.name.c_str(), 0) != 0) continue;
        // Small pictures still get 70 pixels, so that their names have some room.
        double width = std::max(picture.width * scale, 70.0), height = picture.height * scale + kLabel;
        // The first picture in a row stays there even if it is wider than the page; otherwise an
        // empty row would come before it.
        if (x > kMargin && x + width > kWidth) {
            x = kMargin;
            y += row + kMargin;
            row = 0;
        }
        cells.push_back({&picture, x, y});
        x += width + kMargin;
        // x already includes the margin behind the picture, so the page needs no further one on
        // the right.
        right = std::max(right, x);
        row = std::max(row, height);
    }
    if (cells.empty()) {
        std::fprintf(stderr, "No picture \"%s\" in \"%s\"\n", names.c_str(), sheet.name.c_str());
        return false;
    }
    Canvas page(static_cast<int>(right), static_cast<int>(y + row + kMargin));
    page.fill(box(0, 0, page.width(), page.height()), ink(0x8FA39A));
    for (const Cell& cell : cells) {
        const Picture& picture = *cell.picture;
        Canvas canvas(picture.width, picture.height);
        paintPicture(canvas, picture);
        double width = picture.width * scale, height = picture.height * scale;
        page.fill(box(cell.x, cell.y, width, height), ink(0x9DB0A7));
        page.at(cell.x, cell.y, scale, 0, [&] {
            cairo_set_source_surface(page.pen(), canvas.surface(), 0, 0);
            cairo_paint(page.pen());
        });
        // Shows only what follows the last slash. Without a slash, rfind gives npos, and adding 1
        // wraps to 0: the whole name.
        page.write(picture.name.substr(picture.name.rfind('/') + 1), cell.x + std::max(width, 70.0) / 2,
                   cell.y + height + kLabel / 2, {.size = 12, .maxWidth = std::max(width, 70.0)});
    }
    return writePng(file, page.surface());
}

}  // namespace art
