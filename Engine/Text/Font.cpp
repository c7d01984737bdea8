/*
 * Hands out fonts by file name from one cache that the whole program shares, making each on its
 * first request.
 */
#include "Engine/Text/Font.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "Engine/System/Files.h"
#include "Engine/Text/BitmapFont.h"
#include "Engine/Text/VectorFont.h"

namespace engine {

namespace {

std::map<std::string, RefPtr<Font>>& cache() {
    // The map is never destroyed, so no font is released by static destruction at exit.
    static auto& fonts = *new std::map<std::string, RefPtr<Font>>;
    return fonts;
}

class BlankFont : public Font {
public:
    BlankFont() { ownSize_ = lineHeight_ = baseline_ = 32; }
    const Glyph* glyph(char32_t) override { return nullptr; }
};

}  // namespace

Font* Font::blank() {
    static Font* font = new BlankFont;
    return font;
}

Font* Font::load(const std::string& file, float pixels) {
    const bool bitmap = Files::extension(file) == ".fnt";
    // Whole sizes only: a text that keeps changing its size must not cut a font for every fraction of a pixel.
    const int size = bitmap ? 0 : int(std::ceil(std::clamp(pixels, 4.0f, 400.0f)));
    // 19.2 pixels of "a.ttf" give the key "a.ttf 20", while the key of a .fnt file ends in 0
    // whatever size is asked for.
    const std::string key = file + " " + std::to_string(size);
    if (const auto known = cache().find(key); known != cache().end()) return known->second;
    Font* font = bitmap ? static_cast<Font*>(make<BitmapFont>(file)) : make<VectorFont>(file, size);
    // A failed load isn't stored, so the next call tries the file again.
    if (font) cache().emplace(key, font);
    return font;
}

void Font::unloadAll() {
    cache().clear();
}

std::vector<char32_t>& Font::missingGlyphs() {
    static auto& letters = *new std::vector<char32_t>;
    return letters;
}

}  // namespace engine
