// Draws the letters of one bitmap font, packs them in white onto PNG pages, and lists them in a .fnt file.
#pragma once

#include <string>
#include <vector>

#include "Alphabet.h"
#include "Hands.h"

namespace letters {

struct Picture {
    int width = 0, height = 0;
    std::vector<unsigned char> cover;  // one byte a pixel, 255 where the letter is solid
};

struct Letter {
    char32_t code = 0;
    Picture picture;
    int left = 0, top = 0;  // the picture's upper left corner: pixels right of the pen, pixels below the line's top
    int advance = 0;
    int x = 0, y = 0, page = 0;
};

struct Kerning {
    char32_t left, right;
    int pixels;
};

struct Cut {
    std::vector<Letter> letters;
    std::vector<Kerning> kernings;
    std::u32string missing;  // letters that no face has
};

// Draws each letter with the first face of `hand` that has it. Throws when a face can't be opened.
Cut cutFont(const std::vector<Face>& hand, const Alphabet& alphabet);

// `file` ends in ".fnt"; the pages lie beside it. False, with a line on the error output, when a file can't be written.
bool writeFont(Cut& cut, const std::string& file);

}  // namespace letters
