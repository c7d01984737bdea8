// Who paints what. The files in Painters/ register their drawings:
//
//   static const Painter oven("Kitchen Sprites", "Oven_Top", [](Canvas& canvas, const Picture& picture) { ... });
//
// The first name is a sheet of frames.tsv, a pattern such as "<box>", or "" for the loose pictures of pictures.tsv. The
// second is the picture's name and may hold the wildcards * and ?. Where several painters fit a picture, the longest
// name wins, so that one picture of a series can be drawn differently.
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
    // Null when the picture has no painter yet.
    static const Painter* find(const Picture& picture);
    // Prints to stderr which painters have nothing to paint, because no list has such a picture or another painter
    // paints it.
    static void reportIdle();

    void paint(Canvas& canvas, const Picture& picture) const { paint_(canvas, picture); }
    // The painter's source file, as seen from the folder Pictures: "Painters/Pizza.cpp".
    const std::string& source() const { return source_; }

private:
    std::string sheet_, names_, source_;
    Paint paint_;
};

// Calls the picture's painter. A picture without one becomes a box of the same size with the name on it.
void paintPicture(Canvas& canvas, const Picture& picture);

}  // namespace art
