// The letters of an outline font at one size, each rendered when it is first asked for.
#pragma once

#include <SDL_ttf.h>

#include "Engine/System/Files.h"
#include "Engine/Text/Font.h"

namespace engine {

class VectorFont : public Font {
public:
    ~VectorFont() override;
    bool init(const std::string& file, int pixels);
    const Glyph* glyph(char32_t letter) override;
    float kerning(char32_t left, char32_t right) const override;

private:
    void cut(char32_t letter, Glyph& glyph);

    Bytes file_;  // font_ reads from these bytes as long as it is open
    TTF_Font* font_ = nullptr;
    std::unordered_map<char32_t, Glyph> glyphs_;
    // The texture being filled with letters, row by row.
    RefPtr<Texture> page_;
    int x_ = 0, y_ = 0, rowHeight_ = 0;
};

}  // namespace engine
