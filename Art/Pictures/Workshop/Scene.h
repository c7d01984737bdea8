// Pictures laid over each other as the game does it, only to be looked at: paint --scene NAME FILE.
//
//   static const Scene oven("oven", 1440, 720, [](Canvas& c) { show(c, "Kitchen Sprites", "Oven_Top", 0, 720); });
#pragma once

#include <functional>
#include <string>

#include "Style/Canvas.h"

namespace art {

class Scene {
public:
    Scene(const char* name, int width, int height, std::function<void(Canvas&)> arrange);
    // Writes the scene to `file`, from `left` on and `width` pixels wide (0: to its end). False if that fails; for an
    // unknown name, all names are printed.
    static bool write(const std::string& name, const std::string& file, int left = 0, int width = 0);

private:
    std::string name_;
    int width_, height_;
    std::function<void(Canvas&)> arrange_;
};

struct Placing {
    double anchorX = 0, anchorY = 0;  // as in the game: 0, 0 is the lower left corner
    double scale = 1, turned = 0;
    bool mirrored = false;
    double opacity = 1;
};

// Draws a picture with its anchor at x, y (y grows downwards). The sheet "" has the loose pictures.
void show(Canvas& canvas, const std::string& sheet, const std::string& name, double x, double y,
          const Placing& placing = {});
// The painted picture. It stays in a cache: don't destroy it.
cairo_surface_t* painted(const std::string& sheet, const std::string& name);

}  // namespace art
