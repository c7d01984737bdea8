/*
 * Reads the text description of a painted font and then answers questions about its letters. init
 * goes through the file line by line and fills the pages, glyphs, kernings and measures; it loads
 * no picture yet. glyph loads a page's picture when a letter on it is first asked for, and takes
 * letters that the font lacks from a spare font. Those join the same table, so they are fetched
 * once.
 */
#include "Engine/Text/BitmapFont.h"

#include <charconv>
#include <cmath>
#include <string_view>

#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {

// One line of the file: a word, then key=value pairs; values with blanks stand in quotes.
class Line {
public:
    // Keeps only a view, as do the results of text(), so the text of the file must outlive them.
    explicit Line(std::string_view text) : text_(text) {}

    // The blank after the word matters: without it, "chars count=95" would pass for a "char" line.
    bool is(std::string_view word) const {
        return text_.starts_with(word) && text_.size() > word.size() && text_[word.size()] == ' ';
    }
    std::string_view text(std::string_view key) const {
        for (std::size_t at = text_.find(key); at != text_.npos; at = text_.find(key, at + 1)) {
            const std::size_t equals = at + key.size();
            // Accepts the key only as a whole word: a search for "x" passes over the one in
            // "xoffset=3", because no = follows it.
            if (at == 0 || text_[at - 1] != ' ' || equals >= text_.size() || text_[equals] != '=') continue;
            const bool quoted = equals + 1 < text_.size() && text_[equals + 1] == '"';
            const std::size_t first = equals + (quoted ? 2 : 1);
            // A quoted value ends at the next quote, another at the next blank; without either it
            // reaches to the end of the line.
            const std::size_t last = text_.find(quoted ? '"' : ' ', first);
            return text_.substr(first, last == text_.npos ? last : last - first);
        }
        return {};
    }
    float number(std::string_view key) const {
        const std::string_view value = text(key);
        float number = 0;
        std::from_chars(value.data(), value.data() + value.size(), number);
        // A missing key or a value that is no number gives 0. from_chars also reads "inf" and
        // "nan", which become 0 here.
        return std::isfinite(number) ? number : 0;
    }

private:
    std::string_view text_;
};

std::uint64_t pair(char32_t left, char32_t right) {
    // The left letter fills the upper half, so A before V and V before A are different keys.
    return std::uint64_t(left) << 32 | right;
}

}  // namespace

bool BitmapFont::init(const std::string& file) {
    const auto text = files.readText(file);
    if (!text) {
        Log::warning("font", "no font %s", file.c_str());
        return false;
    }
    std::string_view rest = *text;
    while (!rest.empty()) {
        // The last line may lack its line break; then the row is all that is left.
        const std::size_t end = rest.find('\n');
        std::string_view row = rest.substr(0, end);
        rest.remove_prefix(end == rest.npos ? rest.size() : end + 1);
        if (row.ends_with('\r')) row.remove_suffix(1);
        const Line line(row);
        if (line.is("char")) {
            const auto page = std::size_t(line.number("page"));
            // A page must be listed before its letters, or they are dropped. This also keeps the
            // index into pages_ in glyph() valid.
            if (page >= pages_.size()) continue;
            Glyph glyph;
            glyph.pixels = {line.number("x"), line.number("y"), line.number("width"), line.number("height")};
            glyph.offset = {line.number("xoffset"), line.number("yoffset")};
            glyph.advance = line.number("xadvance");
            // If an id comes twice, the first glyph stays, whereas a repeated kerning pair takes
            // the last amount.
            glyphs_.emplace(char32_t(line.number("id")), Painted{glyph, page});
        } else if (line.is("kerning")) {
            kernings_[pair(char32_t(line.number("first")), char32_t(line.number("second")))] = line.number("amount");
        } else if (line.is("info")) {
            // The size may be written as a negative number; only its amount counts.
            ownSize_ = std::abs(line.number("size"));
        } else if (line.is("common")) {
            lineHeight_ = line.number("lineHeight");
            baseline_ = line.number("base");
        } else if (line.is("page")) {
            const std::string picture(line.text("file"));
            if (!files.exists(picture)) {
                Log::warning("font", "%s has no picture %s", file.c_str(), picture.c_str());
                return false;
            }
            // Pages are numbered by their order in the file; the id on the line isn't read.
            pages_.push_back(picture);
        }
    }
    // Missing measures have been read as 0 or never set, so a file of another kind ends here.
    if (ownSize_ <= 0 || lineHeight_ <= 0 || glyphs_.empty()) {
        Log::warning("font", "%s is no font", file.c_str());
        return false;
    }
    return true;
}

const Glyph* BitmapFont::glyph(char32_t letter) {
    const auto found = glyphs_.find(letter);
    if (found != glyphs_.end()) {
        auto& [painted, page] = found->second;
        if (!painted.texture) painted.texture = textures.load(pages_[page]);
        // Without a picture the letter shows nothing but keeps its advance, so the text around it
        // stays in place.
        if (!painted.texture) painted.pixels = {};
        return &painted;
    }
    constexpr char spareLetters[] = "Fonts/Arial.ttf";
    // Loaded only when a letter is first missing, and in this font's own size, so that both fit
    // together.
    if (!spare_ && files.exists(spareLetters)) spare_ = Font::load(spareLetters, ownSize_);
    const Glyph* spare = spare_ ? spare_->glyph(letter) : nullptr;
    if (!spare) return nullptr;
    Glyph glyph = *spare;
    // Puts both fonts on one baseline: with 40 here and 36 in the spare font, the letter moves by
    // 4. The change is made to a copy, so the spare font's glyph stays as it is.
    glyph.offset.y += baseline_ - spare_->baseline();
    return &glyphs_.emplace(letter, Painted{glyph}).first->second.glyph;
}

float BitmapFont::kerning(char32_t left, char32_t right) const {
    if (kernings_.empty()) return 0;
    // The order counts, and a pair that isn't listed needs no correction.
    const auto found = kernings_.find(pair(left, right));
    return found == kernings_.end() ? 0 : found->second;
}

}  // namespace engine
