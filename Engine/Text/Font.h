// Letters by code point, from a .fnt file or a vector font.
#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "Engine/Graphics/Texture.h"

namespace engine {

struct Glyph {
    RefPtr<Texture> texture;
    Rect pixels;  // in the texture, y from the top
    Vec2 offset;  // from the pen, at the line's top, to the glyph's top left corner; y grows downwards
    float advance = 0;

    bool hasPicture() const { return pixels.size.width > 0 && pixels.size.height > 0; }
};

class Font : public Ref {
public:
    // Cached. Null when there is no such font. A .fnt file has one size of its own, while a vector font is cut for
    // `pixels`. A vector font may be named without its ending.
    static Font* load(const std::string& file, float pixels = 0);
    // A font without letters, for labels that haven't been given another.
    static Font* blank();
    // Empties the cache. Labels keep their fonts.
    static void unloadAll();

    // Null for letters that the font lacks. The pointer stays valid as long as the font lives.
    virtual const Glyph* glyph(char32_t letter) = 0;
    virtual float kerning(char32_t left, char32_t right) const { return 0; }
    // These measures are in pixels of the pictures that hold the font's letters.
    float ownSize() const { return ownSize_; }
    float lineHeight() const { return lineHeight_; }
    float baseline() const { return baseline_; }

    // Letters that a text needed but its font lacks, for tests.
    static std::vector<char32_t>& missingGlyphs();

protected:
    float ownSize_ = 0, lineHeight_ = 0, baseline_ = 0;
};

}  // namespace engine
