// Painted letters: a .fnt file in its usual text form and the pictures that it names.
#pragma once

#include <cstdint>

#include "Engine/Text/Font.h"

namespace engine {

class BitmapFont : public Font {
public:
    bool init(const std::string& file);
    const Glyph* glyph(char32_t letter) override;
    float kerning(char32_t left, char32_t right) const override;

private:
    std::unordered_map<char32_t, Glyph> glyphs_;
    std::unordered_map<std::uint64_t, float> kernings_;
};

}  // namespace engine
