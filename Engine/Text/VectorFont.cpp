/*
 * Renders the letters of an outline font on demand and packs them into square textures. glyph()
 * looks a letter up in a map and, on the first request, has cut() draw it, copy it into the
 * current page and note where it lies. The page, the writing position and the row height carry
 * over from one letter to the next. init() must succeed before letters or kerning are asked for,
 * since both hand font_ on unchecked.
 */
#include "Engine/Text/VectorFont.h"

#include <algorithm>
#include <cstring>
#include <memory>

#include "Engine/Graphics/Image.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {
constexpr int pageSide = 512;
constexpr int gap = 1;  // pixels between two letters, which would otherwise bleed into each other
}  // namespace

bool VectorFont::init(const std::string& file, int pixels) {
    // The library is never closed: fonts may outlive the stage.
    if (!TTF_WasInit() && TTF_Init() != 0) return false;
    // Without an ending, "Arial" means the file "Arial.ttf".
    auto bytes = files.read(Files::extension(file).empty() ? file + ".ttf" : file);
    if (bytes) {
        file_ = std::move(*bytes);
        // The 1 hands the stream over to SDL_ttf, which closes it together with the font.
        font_ = TTF_OpenFontRW(SDL_RWFromConstMem(file_.data(), int(file_.size())), 1, pixels);
    }
    if (!font_) {
        Log::warning("font", "no font %s", file.c_str());
        return false;
    }
    ownSize_ = float(pixels);
    lineHeight_ = float(TTF_FontLineSkip(font_));
    baseline_ = float(TTF_FontAscent(font_));
    return true;
}

VectorFont::~VectorFont() {
    // Runs before the members are destroyed, so file_ outlives the font that reads from it.
    if (font_) TTF_CloseFont(font_);
}

const Glyph* VectorFont::glyph(char32_t letter) {
    // A letter that the font lacks gets an empty entry and a null result. Pointers handed out
    // earlier stay valid, because an unordered_map doesn't move its elements when it grows.
    const auto [entry, isNew] = glyphs_.try_emplace(letter);
    if (isNew && TTF_GlyphIsProvided32(font_, letter)) cut(letter, entry->second);
    return TTF_GlyphIsProvided32(font_, letter) ? &entry->second : nullptr;
}

void VectorFont::cut(char32_t letter, Glyph& glyph) {
    int minX = 0, maxX = 0, minY = 0, maxY = 0, advance = 0;
    TTF_GlyphMetrics32(font_, letter, &minX, &maxX, &minY, &maxY, &advance);
    glyph.advance = float(advance);
    // A letter without ink, such as a space, keeps its advance but gets no texture.
    if (maxX <= minX || maxY <= minY) return;

    // `drawn` is as high as the line, and begins at the pen, or at the letter's left edge if that lies further left.
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> drawn(
        TTF_RenderGlyph32_Blended(font_, letter, {255, 255, 255, 255}), SDL_FreeSurface);
    if (!drawn) return;
    Image picture(drawn->w, drawn->h);
    for (int y = 0; y < drawn->h; ++y)
        for (int x = 0; x < drawn->w; ++x) {
            std::uint32_t pixel;
            // Rows lie `pitch` bytes apart, which may be more than four times the width.
            std::memcpy(&pixel, static_cast<const char*>(drawn->pixels) + y * drawn->pitch + x * 4, 4);
            std::uint8_t* target = picture.pixel(x, y);
            SDL_GetRGBA(pixel, drawn->format, target, target + 1, target + 2, target + 3);
        }
    // With x_ at 500, a letter 20 wide would end at 520, past 512, so it begins a new row.
    if (x_ + picture.width() > pageSide) {
        x_ = 0;
        y_ += rowHeight_ + gap;
        rowHeight_ = 0;
    }
    if (!page_ || y_ + picture.height() > page_->height()) {
        // A letter larger than pageSide gets a page of its own size, so a fresh page has room for
        // it.
        const int side = std::max({pageSide, picture.width(), picture.height()});
        page_ = Texture::fromImage(Image(side, side));
        x_ = y_ = rowHeight_ = 0;
    }
    page_->write(x_, y_, picture);
    glyph.texture = page_;
    glyph.pixels = Rect(float(x_), float(y_), float(picture.width()), float(picture.height()));
    // A minX of -3 shifts the picture 3 to the left. A minX of 2 gives 0, because the picture then
    // already begins at the pen.
    glyph.offset = {float(std::min(minX, 0)), 0};
    x_ += picture.width() + gap;
    rowHeight_ = std::max(rowHeight_, picture.height());
}

float VectorFont::kerning(char32_t left, char32_t right) const {
    return float(TTF_GetFontKerningSizeGlyphs32(font_, left, right));
}

}  // namespace engine
