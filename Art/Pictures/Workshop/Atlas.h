// Cuts the painted pictures to what is visible, packs them onto as few textures as possible and writes these for the
// game: NAME#0.plist and NAME#0.png, NAME#1.plist and so on. Engine/Graphics/Frames.h tells what a .plist file holds.
#pragma once

#include <cairo.h>

#include <string>
#include <vector>

namespace art {

class Cutting {
public:
    // Keeps a copy of what is visible on the surface.
    Cutting(std::string name, cairo_surface_t* surface);

    std::string name;
    int fullWidth = 0, fullHeight = 0;
    int left = 0, top = 0, width = 1, height = 1;
    std::vector<unsigned> pixels;  // premultiplied, row by row
};

// The number of textures needed; 0 when something couldn't be written.
int writeAtlas(const std::string& folder, const std::string& name, std::vector<Cutting>& cuttings);

bool writePng(const std::string& file, const std::vector<unsigned>& pixels, int width, int height);
bool writePng(const std::string& file, cairo_surface_t* surface);
// Writes a new file, then gives it the old one's name: the game never finds half a file.
bool writeText(const std::string& file, const std::string& text);

}  // namespace art
