/*
 * Keeps the register of painters and picks one for each picture. A Painter enters itself into a
 * shared list when it is constructed; paintPicture() then asks Painter::find() for the best match
 * and runs it on the canvas. Without a match, or when the painter's table lacks the picture, a
 * placeholder is drawn instead. The list has no lock, so registration has to be over before
 * several threads paint.
 */
#include "Workshop/Painter.h"

#include <fnmatch.h>

#include <algorithm>
#include <cstdio>
#include <set>
#include <stdexcept>
#include <vector>

namespace art {

// A static inside a function is built on first use, so painters in other source files can register
// before main(), in whatever order those files are initialised.
static std::vector<const Painter*>& painters() {
    static std::vector<const Painter*> all;
    return all;
}

Painter::Painter(const char* sheet, const char* names, Paint paint, const char* source)
    : sheet_(sheet), names_(names), source_(source), paint_(std::move(paint)) {
    // Removes the path up to Pictures/, which compilers and their caches write differently.
    source_.erase(0, source_.rfind("Pictures/") + std::string("Pictures/").size());
    painters().push_back(this);
}

const Painter* Painter::find(const Picture& picture) {
    const Painter* best = nullptr;
    for (const Painter* painter : painters()) {
        if (painter->sheet_ != picture.listedSheet && painter->sheet_ != picture.sheet) continue;
        // Only a longer name can replace the match so far; of two equally long ones the first
        // registered stays. "Oven_Top" with 8 characters beats "Oven_*" with 6.
        if (best && best->names_.size() >= painter->names_.size()) continue;
        if (fnmatch(painter->names_.c_str(), picture.name.c_str(), 0) == 0) best = painter;
    }
    return best;
}

void Painter::reportIdle() {
    std::set<const Painter*> busy;
    for (const Sheet& sheet : allSheets()) {
        for (const Picture& picture : sheet.pictures) busy.insert(find(picture));
    }
    for (const Painter* painter : painters()) {
        if (busy.contains(painter)) continue;
        std::fprintf(stderr, "%s: \"%s\" of \"%s\" is in no list or painted elsewhere\n", painter->source_.c_str(),
                     painter->names_.c_str(), painter->sheet_.c_str());
    }
}

static void paintPlaceholder(Canvas& canvas, const Picture& picture) {
    double width = canvas.width(), height = canvas.height(), small = std::min(width, height);
    unsigned hue = 0;
    for (char letter : picture.name) {
        // Digits don't count towards the colour, so the frames of a series, such as dough_fling_01
        // and dough_fling_02, look alike.
        if (letter < '0' || letter > '9') hue = hue * 31 + static_cast<unsigned char>(letter);
    }
    constexpr Ink kInks[] = {palette::cheese, palette::mint, palette::pink,
                             palette::sky,    palette::sage, palette::lilac};
    double line = std::clamp(small / 20, 1.0, 4.0);
    canvas.body(box(line, line, width - 2 * line, height - 2 * line, small * 0.2), faded(kInks[hue % 6], 0.9),
                {.line = line});
    if (small < 24) return;
    // Without a slash, rfind() gives npos, and npos + 1 wraps to 0, which keeps the whole name.
    // "Toppings/pe1" becomes "pe1".
    std::string label = picture.name.substr(picture.name.rfind('/') + 1);
    canvas.write(label, width / 2, height / 2, {.size = std::min(26.0, small * 0.4), .maxWidth = width - 6 * line});
}

void paintPicture(Canvas& canvas, const Picture& picture) {
    const Painter* painter = Painter::find(picture);
    if (!painter) return paintPlaceholder(canvas, picture);
    try {
        painter->paint(canvas, picture);
    } catch (const std::out_of_range&) {
        // The painter paints several pictures from a table, and this one isn't in it.
        std::fprintf(stderr, "%s has no drawing for \"%s\" of \"%s\" yet\n", painter->source().c_str(),
                     picture.name.c_str(), picture.sheet.c_str());
        // This goes on the same canvas, over whatever the painter drew before it threw.
        paintPlaceholder(canvas, picture);
    }
}

}  // namespace art
