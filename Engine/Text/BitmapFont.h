// Painted letters: a .fnt file in its usual text form and the pictures that it names. Letters that the file lacks, such
// as some that a player types, are cut from "Fonts/Arial.ttf" when they are first asked for.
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
    struct Painted {
        Glyph glyph;
        std::size_t page = 0;
    };
    std::vector<std::string> pages_;  // each is read when one of its letters is first needed: Chinese has many pages
    std::unordered_map<char32_t, Painted> glyphs_;
    std::unordered_map<std::uint64_t, float> kernings_;
    RefPtr<Font> spare_;
};

}  // namespace engine
