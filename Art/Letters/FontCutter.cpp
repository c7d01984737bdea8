/*
 * Turns outline fonts into a bitmap font: a .fnt text file with PNG pages beside it. cutFont goes
 * through the faces in order; for each, a Pen renders the letters still wanted and measures the
 * kerning between letters of that same face. writeFont then has pack assign every letter a page
 * and a place, and afterwards writes the pages and the lines that quote these places. A page is
 * white throughout and carries the shapes in its alpha channel.
 */
#include "FontCutter.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb-ft.h>
#include <hb.h>
#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <stdexcept>

namespace letters {

namespace {

constexpr int pageWidth = 1024;
// The game loads a page when it first shows one of the page's letters. With larger pages, plain Latin text would have
// to wait until thousands of ideographs are loaded.
constexpr std::size_t lettersOfAPage = 500;

// One face at its size, with the round pen that thickens its strokes.
class Pen {
public:
    explicit Pen(const Face& face) : spread_(face.spread) {
        if (FT_Init_FreeType(&library_) || FT_New_Face(library_, face.file, 0, &face_)) {
            throw std::runtime_error(std::string("can't open the font ") + face.file);
        }
        // FreeType takes sizes in 1/64 point, and at 72 dpi a point is a pixel: a size of 38
        // becomes 2432.
        FT_Set_Char_Size(face_, 0, std::lround(face.size * 64), 72, 72);
        FT_Stroker_New(library_, &stroker_);
        // The radius is in 1/64 pixel too: a spread of 0.3 becomes 19.
        FT_Stroker_Set(stroker_, std::lround(spread_ * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        // The shaper takes its scale from the face as it is now, so the size must be set before.
        // It also holds its own reference to the face.
        shaper_ = hb_ft_font_create_referenced(face_);
        // Unhinted like the pictures in draw, so that the kerning fits their advances.
        hb_ft_font_set_load_flags(shaper_, FT_LOAD_NO_HINTING);
        pair_ = hb_buffer_create();
    }
    // Releases users before what they use: the shaper refers to the face, and the stroker and the
    // face belong to the library, which goes last.
    ~Pen() {
        hb_buffer_destroy(pair_);
        hb_font_destroy(shaper_);
        FT_Stroker_Done(stroker_);
        FT_Done_Face(face_);
        FT_Done_FreeType(library_);
    }
    // The pen owns its handles, and a copy would release them a second time.
    Pen(const Pen&) = delete;

    // Index 0 is the glyph that a face shows for codes it lacks.
    bool has(char32_t code) const { return FT_Get_Char_Index(face_, code) != 0; }

    // Renders one letter in grey levels. A blank such as the space, or a glyph that can't be
    // rendered, comes back with its advance but an empty picture.
    Letter draw(char32_t code) {
        Letter letter;
        letter.code = code;
        // Embedded bitmaps are refused because the stroker needs an outline.
        FT_Load_Char(face_, code, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP);
        // linearHoriAdvance counts 1/65536 pixels. The spread is added before rounding: 20.4 and
        // 0.3 give 21, not 20.
        letter.advance = static_cast<int>(std::lround(face_->glyph->linearHoriAdvance / 65536.0 + spread_));
        FT_Glyph glyph;
        if (FT_Get_Glyph(face_->glyph, &glyph)) return letter;
        // Puts the outer border of the stroked outline in the glyph's place and frees the old
        // glyph; the inner border would make the letter thinner.
        if (spread_ > 0) FT_Glyph_StrokeBorder(&glyph, stroker_, false, true);
        // On success the bitmap replaces the outline glyph, which is freed. On failure the outline
        // is still held and has to be released here.
        if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true)) {
            FT_Done_Glyph(glyph);
            return letter;
        }
        const auto* image = reinterpret_cast<FT_BitmapGlyph>(glyph);
        const FT_Bitmap& bitmap = image->bitmap;
        if (bitmap.width > 0 && bitmap.rows > 0) {
            // An empty pixel all around, so a letter's edge stays soft at other sizes.
            Picture& picture = letter.picture;
            picture.width = static_cast<int>(bitmap.width) + 2;
            picture.height = static_cast<int>(bitmap.rows) + 2;
            // The new bytes are 0, which leaves the frame around the letter transparent.
            picture.cover.resize(static_cast<std::size_t>(picture.width * picture.height));
            for (int y = 0; y < picture.height - 2; ++y) {
                // Copies row by row, because the source's rows may be padded to pitch bytes. In a
                // picture 12 pixels wide, the first row lands at index 13: one row down, one pixel
                // in.
                std::memcpy(&picture.cover[static_cast<std::size_t>((y + 1) * picture.width + 1)],
                            bitmap.buffer + y * bitmap.pitch, bitmap.width);
            }
            letter.left = image->left - 1;
            // image->top counts upwards from the baseline, letter.top downwards from the line's
            // top. A letter that rises 28 pixels gets 37 - 28 - 1 = 8, the last 1 being the empty
            // frame.
            letter.top = baseline - image->top - 1;
        }
        FT_Done_Glyph(glyph);
        return letter;
    }

    // Shapes the two letters as a text of their own and returns how many pixels the first one's
    // advance differs from its advance alone.
    int kerning(char32_t left, char32_t right) {
        // Ligatures and contextual forms would replace the glyphs, while a bitmap font places each
        // letter by itself.
        static const hb_feature_t noLigatures[] = {{HB_TAG('l', 'i', 'g', 'a'), 0, 0, HB_FEATURE_GLOBAL_END},
                                                   {HB_TAG('c', 'l', 'i', 'g'), 0, 0, HB_FEATURE_GLOBAL_END},
                                                   {HB_TAG('c', 'a', 'l', 't'), 0, 0, HB_FEATURE_GLOBAL_END}};
        const hb_codepoint_t codes[] = {left, right};
        hb_buffer_reset(pair_);
        hb_buffer_add_codepoints(pair_, codes, 2, 0, 2);
        hb_buffer_guess_segment_properties(pair_);
        hb_shape(shaper_, pair_, noLigatures, 3);
        unsigned count;
        const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(pair_, &count);
        // Should the pair still not come out as two glyphs, there is no distance to measure.
        if (count != 2) return 0;
        const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(pair_, nullptr);
        int alone = hb_font_get_glyph_h_advance(shaper_, glyphs[0].codepoint);
        // Positions are in 1/64 pixel: 1152 in the pair against 1216 alone gives -1. Differences
        // under half a pixel become 0.
        return static_cast<int>(std::lround((places[0].x_advance - alone) / 64.0));
    }

private:
    FT_Library library_ = nullptr;
    FT_Face face_ = nullptr;
    FT_Stroker stroker_ = nullptr;
    hb_font_t* shaper_ = nullptr;
    hb_buffer_t* pair_ = nullptr;
    double spread_;
};

// True for letters of an alphabet, whose spacing depends on their neighbours. Ideographs stand in squares.
bool isKerned(char32_t code) {
    // The space is left out. cutFont tries every ordered pair of these letters, so each added
    // range makes its work grow with the square.
    return code > 0x20 && (code < 0x180 || (code >= 0x400 && code < 0x460) || (code >= 0x2018 && code <= 0x201e));
}

// Lays the letters onto pages in rows, on each page the tallest first. Returns each page's height.
std::vector<int> pack(std::vector<Letter>& letters) {
    std::vector<int> heights;
    // A page takes a consecutive run of the vector, so the order in which cutFont adds letters
    // decides which of them load together. 1200 letters make pages of 500, 500 and 200.
    for (std::size_t first = 0; first < letters.size(); first += lettersOfAPage) {
        std::vector<Letter*> order;
        for (std::size_t i = first; i < std::min(first + lettersOfAPage, letters.size()); ++i)
            order.push_back(&letters[i]);
        // Sorts pointers, so the vector keeps its order. Rows of similar heights waste little
        // space, and the stable sort gives equal heights the same places on each run.
        std::stable_sort(order.begin(), order.end(),
                         [](const Letter* a, const Letter* b) { return a->picture.height > b->picture.height; });
        // The height starts at 1, so that a page of blanks still makes a valid picture.
        int x = 0, y = 0, height = 1;
        for (Letter* letter : order) {
            // Set before blanks are skipped, since their line in the .fnt file names a page too.
            letter->page = static_cast<int>(heights.size());
            if (letter->picture.width == 0) continue;
            // height already lies one pixel below the lowest picture, so the next row starts
            // there. At x 1000 a picture 30 wide would end at 1030, beyond 1024, and opens a new
            // row.
            if (x + letter->picture.width > pageWidth) x = 0, y = height;
            letter->x = x;
            letter->y = y;
            x += letter->picture.width + 1;
            height = std::max(height, y + letter->picture.height + 1);
        }
        heights.push_back(height);
    }
    return heights;
}

// The pixels around the letters are white as well, just with alpha 0, so smoothing at an edge
// blends in no dark colour.
bool writePage(const std::vector<Letter>& letters, int page, int height, const std::string& file) {
    std::vector<unsigned char> pixels(static_cast<std::size_t>(pageWidth * height) * 4, 255);
    for (std::size_t i = 3; i < pixels.size(); i += 4) pixels[i] = 0;
    for (const Letter& letter : letters) {
        if (letter.page != page) continue;
        for (int y = 0; y < letter.picture.height; ++y) {
            for (int x = 0; x < letter.picture.width; ++x) {
                pixels[static_cast<std::size_t>((letter.y + y) * pageWidth + letter.x + x) * 4 + 3] =
                    letter.picture.cover[static_cast<std::size_t>(y * letter.picture.width + x)];
            }
        }
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = pageWidth;
    image.height = static_cast<png_uint_32>(height);
    image.format = PNG_FORMAT_RGBA;
    image.flags = PNG_IMAGE_FLAG_FAST;
    // The 0 before the colour map means rows without padding between them. On failure libpng
    // leaves its reason in image.message.
    if (png_image_write_to_file(&image, file.c_str(), 0, pixels.data(), 0, nullptr)) return true;
    std::fprintf(stderr, "%s: %s\n", file.c_str(), image.message);
    return false;
}

}  // namespace

Cut cutFont(const std::vector<Face>& hand, const Alphabet& alphabet) {
    Cut cut;
    // What the faces leave over in this set becomes the list of missing letters.
    Alphabet left = alphabet;
    for (const Face& face : hand) {
        Pen pen(face);
        std::u32string kerned;
        for (auto code = left.begin(); code != left.end();) {
            if (!pen.has(*code)) {
                ++code;
                continue;
            }
            cut.letters.push_back(pen.draw(*code));
            if (isKerned(*code)) kerned.push_back(*code);
            // erase returns the next letter, so the loop goes on without touching the removed one.
            code = left.erase(code);
        }
        // Pairs are ordered and include a letter beside itself: 200 letters need 40000 calls.
        // Pairs of 0 aren't stored, and letters from different faces get no kerning.
        for (char32_t first : kerned) {
            for (char32_t second : kerned) {
                if (int pixels = pen.kerning(first, second)) cut.kernings.push_back({first, second, pixels});
            }
        }
    }
    cut.missing.assign(left.begin(), left.end());
    return cut;
}

bool writeFont(Cut& cut, const std::string& file) {
    const std::filesystem::path path(file);
    const std::string name = path.stem().string();
    // Must come before any output: it fills in x, y and page of the letters, which is why the cut
    // isn't const.
    const std::vector<int> heights = pack(cut.letters);
    // The common line has room for one height, so it names the tallest page's. At least one page
    // is needed here, hence at least one letter in the cut.
    const int pageHeight = *std::max_element(heights.begin(), heights.end());
    std::ofstream out(file);
    out << "info face=\"" << name << "\" size=" << fontSize
        << " bold=0 italic=0 charset=\"\" unicode=1 stretchH=100 smooth=1 aa=1 padding=1,1,1,1 spacing=1,1\n"
        << "common lineHeight=" << lineHeight << " base=" << baseline << " scaleW=" << pageWidth
        << " scaleH=" << pageHeight << " pages=" << heights.size() << " packed=0\n";
    for (std::size_t page = 0; page < heights.size(); ++page) {
        const std::string picture = name + "_" + std::to_string(page) + ".png";
        if (!writePage(cut.letters, static_cast<int>(page), heights[page], path.parent_path() / picture)) return false;
        out << "page id=" << page << " file=\"" << picture << "\"\n";
    }
    out << "chars count=" << cut.letters.size() << "\n";
    for (const Letter& letter : cut.letters) {
        out << "char id=" << static_cast<unsigned>(letter.code) << " x=" << letter.x << " y=" << letter.y
            << " width=" << letter.picture.width << " height=" << letter.picture.height << " xoffset=" << letter.left
            << " yoffset=" << letter.top << " xadvance=" << letter.advance << " page=" << letter.page << " chnl=15\n";
    }
    out << "kernings count=" << cut.kernings.size() << "\n";
    for (const Kerning& kerning : cut.kernings) {
        out << "kerning first=" << static_cast<unsigned>(kerning.left)
            << " second=" << static_cast<unsigned>(kerning.right) << " amount=" << kerning.pixels << "\n";
    }
    // Closing flushes the buffer, so an error that shows up only then, such as a full disk, still
    // counts in the result.
    out.close();
    if (!out) std::fprintf(stderr, "%s can't be written\n", file.c_str());
    return static_cast<bool>(out);
}

}  // namespace letters
