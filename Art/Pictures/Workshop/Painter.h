// Who paints what. A file in Painters/ says it beside the drawing itself:
//
//   static const Painter oven("Kitchen Sprites", "Oven_Top", [](Canvas& canvas, const Picture& picture) { ... });
//
// The sheet is one of frames.tsv, also a pattern such as "<box>", or "" for the loose pictures. The names may hold
// * and ?. Where several fit, the longest wins, so that one picture of a row can be drawn differently.
#pragma once

#include <functional>
#include <string>

#include "Style/Canvas.h"
#include "Workshop/Lists.h"

namespace art {

class Painter {
public:
    using Paint = std::function<void(Canvas& canvas, const Picture& picture)>;

    Painter(const char* sheet, const char* names, Paint paint, const char* source = __builtin_FILE());
    // Null when nobody has painted it yet.
    static const Painter* find(const Picture& picture);
    // Names on the error output the painters that have nothing to paint: no list has such a picture, or another
    // painter paints it.
    static void reportIdle();

    void paint(Canvas& canvas, const Picture& picture) const { paint_(canvas, picture); }
    // The file that it stands in, from the folder Pictures on: "Painters/Pizza.cpp".
    const std::string& source() const { return source_; }

private:
    std::string sheet_, names_, source_;
    Paint paint_;
};

// Calls the picture's painter. As long as it has none it becomes a box of its size with its name.
void paintPicture(Canvas& canvas, const Picture& picture);

}  // namespace art
