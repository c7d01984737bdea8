/*
 * Sets a text in a finished bitmap font and saves it as a PNG, dark ink on light paper. writeLine
 * loads the .fnt file with its pages, decodes the text and goes through it twice: first to find
 * the size of the sheet, then to blend the glyphs onto it. Both passes use the same walk function,
 * so the drawn places agree with the measured ones.
 */
#include "Line.h"

#include <png.h>

#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <vector>

#include "Alphabet.h"

namespace letters {

namespace {

struct Pixels {
    int width = 0, height = 0;
    std::vector<unsigned char> rgba;
};

// A picture that can't be opened comes back with size 0 and no bytes.
Pixels readPicture(const std::string& file) {
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    Pixels pixels;
    if (!png_image_begin_read_from_file(&image, file.c_str())) return pixels;
    // Asks libpng to convert whatever the file holds to four bytes a pixel. It must stand before
    // PNG_IMAGE_SIZE, which depends on the format.
    image.format = PNG_FORMAT_RGBA;
    pixels.width = static_cast<int>(image.width);
    pixels.height = static_cast<int>(image.height);
    pixels.rgba.resize(PNG_IMAGE_SIZE(image));
    png_image_finish_read(&image, nullptr, pixels.rgba.data(), 0, nullptr);
    return pixels;
}

// One char line of the font: x, y, width and height cut the picture from its page; left and top
// shift it from the pen and the line's top.
struct Glyph {
    int x, y, width, height, left, top, advance, page;
};

}  // namespace

// False when no glyph could be read, as with a font that can't be opened, or when the picture
// can't be written. Letters that the font lacks are skipped.
bool writeLine(const std::string& font, const std::string& text, const std::string& picture) {
    std::map<char32_t, Glyph> glyphs;
    std::map<std::pair<unsigned, unsigned>, int> kernings;
    std::vector<Pixels> pages;
    int lineHeight = 0;
    std::ifstream in(font);
    for (std::string line; std::getline(in, line);) {
        unsigned code, second;
        int amount;
        Glyph glyph;
        char name[200];
        // Reads at most 199 characters, which leaves room for the closing zero. The id isn't
        // stored: a page's index is its place in the file, so page lines must run from 0 upwards,
        // as writeFont puts them.
        if (std::sscanf(line.c_str(), "page id=%*d file=\"%199[^\"]", name) == 1) {
            pages.push_back(readPicture(std::filesystem::path(font).parent_path() / name));
        } else if (std::sscanf(line.c_str(), "common lineHeight=%d", &amount) == 1) {
            lineHeight = amount;
        } else if (std::sscanf(line.c_str(),
                               "char id=%u x=%d y=%d width=%d height=%d xoffset=%d yoffset=%d xadvance=%d page=%d",
                               &code, &glyph.x, &glyph.y, &glyph.width, &glyph.height, &glyph.left, &glyph.top,
                               &glyph.advance, &glyph.page) == 9) {
            glyphs[code] = glyph;
        } else if (std::sscanf(line.c_str(), "kerning first=%u second=%u amount=%d", &code, &second, &amount) == 3) {
            kernings[{code, second}] = amount;
        }
    }
    if (glyphs.empty()) return false;

    const std::u32string letters = decode(text);
    constexpr int margin = 10;
    int width = 0, height = lineHeight + 2 * margin, pen = margin;
    // Hands place each glyph with the upper left corner of its picture, and widens width and
    // height to fit what it passes.
    auto walk = [&](auto&& place) {
        int line = margin;
        pen = margin;
        char32_t before = 0;
        for (char32_t letter : letters) {
            if (letter == '\n') {
                // With before at 0, no kerning reaches across the line break.
                pen = margin, line += lineHeight, before = 0;
                continue;
            }
            auto glyph = glyphs.find(letter);
            if (glyph == glyphs.end()) continue;
            if (auto kerning = kernings.find({before, letter}); kerning != kernings.end()) pen += kerning->second;
            place(glyph->second, pen + glyph->second.left, line + glyph->second.top);
            pen += glyph->second.advance;
            before = letter;
            width = std::max(width, pen + margin);
            // On the third line of a font with line height 48, line is 106, and the height becomes
            // 106 + 48 + 10 = 164.
            height = std::max(height, line + lineHeight + margin);
        }
    };
    // Only measures; the sheet can't be allocated until width and height are known.
    walk([](const Glyph&, int, int) {});
    std::vector<unsigned char> sheet(static_cast<std::size_t>(width * height) * 3, 0);
    const unsigned char paper[] = {250, 238, 214}, ink[] = {79, 23, 29};
    for (std::size_t i = 0; i < sheet.size(); ++i) sheet[i] = paper[i % 3];
    walk([&](const Glyph& glyph, int left, int top) {
        const Pixels& page = pages.at(static_cast<std::size_t>(glyph.page));
        for (int y = 0; y < glyph.height; ++y) {
            for (int x = 0; x < glyph.width; ++x) {
                // Offsets can push part of a picture over the sheet's edge, and that part is cut
                // off.
                if (left + x < 0 || left + x >= width || top + y < 0 || top + y >= height) continue;
                int cover = page.rgba[static_cast<std::size_t>((glyph.y + y) * page.width + glyph.x + x) * 4 + 3];
                unsigned char* pixel = &sheet[static_cast<std::size_t>((top + y) * width + left + x) * 3];
                for (int i = 0; i < 3; ++i) {
                    // Mixes paper and ink by the page's alpha: 0 keeps the paper, 255 gives pure
                    // ink, and 128 turns the red value 250 into 164.
                    pixel[i] = static_cast<unsigned char>((pixel[i] * (255 - cover) + ink[i] * cover) / 255);
                }
            }
        }
    });
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = static_cast<png_uint_32>(width);
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGB;
    return png_image_write_to_file(&image, picture.c_str(), 0, sheet.data(), 0, nullptr);
}

}  // namespace letters
