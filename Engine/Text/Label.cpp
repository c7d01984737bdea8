/*
 * Turns a text into placed letters in three steps, then draws them. splitText() cuts the text into
 * pieces and gives each a kind, measureLetters() fetches glyphs and widths from the font, and
 * layOut() breaks the lines and places the pieces. A setter that affects the layout starts again
 * at the first step concerned: a new text at the first, a new font at the second, a new box or
 * alignment at the third. Widths stay in pixels of the font until place() scales them. Colours,
 * shadow and underline are read only while drawing, so they need no new layout.
 */
#include "Engine/Text/Label.h"

#include <utf8.h>

#include <algorithm>
#include <string_view>
#include <utility>

#include "Engine/Graphics/Renderer.h"
#include "Engine/Stage/Stage.h"
#include "Engine/System/Files.h"
#include "Engine/System/Log.h"

namespace engine {

namespace {

constexpr char32_t pauseMark = 0x07, nextLine = 0x85, wideBlank = 0x3000, wordJoiner = 0x2060;
constexpr char32_t noBreakSpace = 0xa0, narrowNoBreakSpace = 0x202f;
constexpr float sameWidth = 0.01f;  // what rounding may add to a line that just fits
constexpr float defaultVectorSize = 20;

// False for no-break spaces: they are letters without a picture, and no line ends there.
bool isBlank(char32_t letter) {
    // U+0085 counts as a blank so that breakLines() may end a line there as at a space;
    // measureLetters() gives it no width.
    return letter == ' ' || letter == '\t' || letter == nextLine || letter == wideBlank ||
           (letter >= 0x2000 && letter <= 0x200b && letter != 0x2007);
}

constexpr std::u32string_view openingMarks = U"([{“‘「『《〈【〔（［｛￥";
// No line begins with these. Small kana are among them: they belong to the letter before them.
constexpr std::u32string_view closingMarks =
    U")]}!?.,:;%”’、。，．！？：；·・…—～％」』》〉】〕）］｝ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ";

bool isIn(std::u32string_view marks, char32_t letter) {
    return marks.find(letter) != marks.npos;
}

// True for the characters of words and numbers in alphabetic writing: "100%", "PizzaCon’s".
bool isWordLetter(char32_t letter) {
    // The range takes in U+00A0 too, so two Latin words with that no-break space between them
    // aren't parted.
    return (letter > ' ' && letter < 0x2000) || letter == U'’' || letter == U'–';
}

// Whether one line may end with `left` and the next one begin with `right`.
bool mayPart(char32_t left, char32_t right) {
    return !isIn(openingMarks, left) && !isIn(closingMarks, right) && !(isWordLetter(left) && isWordLetter(right));
}

bool isHiragana(char32_t letter) {
    return letter >= 0x3041 && letter <= 0x309f;
}

// True where a marked break may lie inside a word: が ends a phrase in "猫が", but not in "ありがとう". Between two
// hiragana only を is sure to end a phrase.
bool isInsideWord(char32_t left, char32_t right) {
    return isHiragana(left) && left != U'を' && isHiragana(right);
}

// Whether a phrase ends after `left`, although no break is marked there. Many words contain the letters below, but
// where no hiragana follows, they end a phrase.
bool endsPhrase(char32_t left, char32_t right) {
    // In "東京へ行く" a phrase ends after へ, because 行 is no hiragana. In "でも" none ends after で.
    return isIn(U"もとでへてらど", left) && !isHiragana(right) && mayPart(left, right);
}

}  // namespace

Label::Label() : font_(Font::blank()) {
    Node::setAnchor({0.5f, 0.5f});
}

Label* Label::bitmap(const std::string& font, const std::string& text, Align align, float maxWidth) {
    Label* label = create(font, text);
    if (!label) return nullptr;
    label->setAlign(align);
    label->setMaxWidth(maxWidth);
    return label;
}

Label* Label::vector(const std::string& font, const std::string& text, float size, Size box, Align align,
                     VerticalAlign verticalAlign) {
    Label* label = create(font, text, size);
    if (!label) return nullptr;
    label->setAlign(align, verticalAlign);
    label->setTextBox(box);
    return label;
}

Label* Label::create(const std::string& font, const std::string& text, float size) {
    return make<Label>(font, text, size);
}

bool Label::init(const std::string& font, const std::string& text, float size) {
    if (!Node::init()) return false;
    // The size has to be known before setFont(), which cuts a vector font for it. If the text is
    // empty, setText() returns at once and the empty layout made by setFont() stands.
    size_ = size;
    if (!setFont(font)) return false;
    setText(text);
    return true;
}

void Label::setText(const std::string& text) {
    // Returning here also keeps the opacity and colour given to single letters, which splitText()
    // would reset.
    if (text == text_) return;
    text_ = text;
    splitText();
}

void Label::setLineBreaks(LineBreaks breaks) {
    if (breaks == lineBreaks_) return;
    lineBreaks_ = breaks;
    splitText();
}

void Label::splitText() {
    pieces_.clear();
    // utf8::next() throws on malformed text, so bad bytes are replaced first. `lineBreaks_` must
    // return valid UTF-8 as well, since its result isn't checked again.
    std::string valid = utf8::is_valid(text_) ? text_ : utf8::replace_invalid(text_);
    if (lineBreaks_) valid = lineBreaks_(valid);
    bool joined = false;
    for (auto at = valid.begin(); at != valid.end();) {
        const char32_t letter = utf8::next(at, valid.end());
        // A word joiner gets no piece of its own, so length() and letter() don't count it. It only
        // marks the piece that follows as joined.
        if (letter == wordJoiner) {
            joined = true;
            continue;
        }
        Piece& piece = pieces_.emplace_back();
        piece.letter = letter;
        piece.joined = std::exchange(joined, false);
        if (letter == '\n') piece.kind = Piece::Kind::newline;
        if (letter == pauseMark || letter == '\r') piece.kind = Piece::Kind::mark;
        if (isBlank(letter)) piece.kind = Piece::Kind::blank;
    }
    // `lineBreaks_` marks a break after certain letters, whatever comes next: so marks within "は、" and "12.50" are
    // ignored.
    for (std::size_t i = 1; i + 1 < pieces_.size(); ++i) {
        // The first and last pieces are never changed here, as they lack a neighbour on one side.
        // A mark between "." and "5" in "12.50" loses its power to end a line, and so does one
        // between は and 、, but one between が and 来 keeps it. A blank that is replaced by a
        // no-break space becomes a piece of kind letter, which breakLines() doesn't take for a
        // blank.
        const char32_t left = pieces_[i - 1].letter, right = pieces_[i + 1].letter;
        // French puts a blank before or after these signs: "Merci !", "« Oui »". No line may end at that blank.
        if (pieces_[i].letter == ' ' && (left == U'«' || isIn(U"!?:;.%»", right)))
            pieces_[i] = {.letter = noBreakSpace};
        if (pieces_[i].letter == nextLine &&
            (isIn(closingMarks, right) || isInsideWord(left, right) || (left == '.' && isWordLetter(right))))
            pieces_[i].kind = Piece::Kind::mark;
    }
    measureLetters();
    layOut();
}

bool Label::setFont(const std::string& file) {
    const bool bitmap = Files::extension(file) == ".fnt";
    // Nothing in the label has changed yet, so a font that can't be loaded leaves the old one and
    // its layout in place.
    Font* font = Font::load(file, size_ > 0 ? size_ : defaultVectorSize);
    if (!font) return false;
    bitmap_ = bitmap;
    font_ = font;
    fontFile_ = file;
    // The pieces still point to glyphs of the previous font, which may be gone with it. They must
    // be measured again before anything lays them out or draws them.
    measureLetters();
    layOut();
    return true;
}

float Label::defaultFontSize() const {
    // A .fnt file whose own size is 48 pixels gives 24 points at a content scale of 2.
    return bitmap_ ? font_->ownSize() / stage.contentScale() : defaultVectorSize;
}

float Label::fontSize() const {
    return size_ > 0 ? size_ : defaultFontSize();
}

float Label::shrinkage() const {
    // At full size the scale is fontSize() / ownSize(), and this divides scale_ by it. With an own
    // size of 40 and a font size of 20 the full scale is 0.5, so a scale_ of 0.25 gives 0.5.
    return scale_ * font_->ownSize() / fontSize();
}

void Label::setFontSize(float size) {
    if (size == size_) return;
    size_ = std::max(size, 0.0f);
    // The pictures of a bitmap font stay the same and are only scaled differently. A vector font
    // is fetched again, cut for the new size.
    if (bitmap_)
        layOut();
    else
        setFont(fontFile_);
}

void Label::setTextBox(Size box) {
    if (box == textBox_) return;
    textBox_ = box;
    layOut();
}

// This width counts only while the text box has none, because limit() prefers the box.
void Label::setMaxWidth(float width) {
    if (width == maxWidth_) return;
    maxWidth_ = width;
    layOut();
}

void Label::setWrapping(bool wrapping) {
    if (wrapping == wrapping_) return;
    wrapping_ = wrapping;
    layOut();
}

void Label::setLetterBreaks(LetterBreaks breaks) {
    if (breaks == letterBreaks_) return;
    letterBreaks_ = breaks;
    layOut();
}

void Label::setAlign(Align align, VerticalAlign verticalAlign) {
    if (align == align_ && verticalAlign == verticalAlign_) return;
    align_ = align;
    verticalAlign_ = verticalAlign;
    layOut();
}

void Label::setOverflow(Overflow overflow) {
    if (overflow == overflow_) return;
    overflow_ = overflow;
    layOut();
}

void Label::setLineSpacing(float points) {
    if (points == lineSpacing_) return;
    lineSpacing_ = points;
    layOut();
}

float Label::lineHeight() const {
    return font_->lineHeight() * fontSize() / font_->ownSize();
}

void Label::setTextColour(Colour4 colour) {
    if (bitmap_)
        setColour(Colour(colour));
    else
        textColour_ = colour;
}

Colour4 Label::textColour() const {
    return bitmap_ ? Colour4(colour()) : textColour_;
}

void Label::setShadow(Colour4 colour, Vec2 offset, int) {
    shadow_ = {colour, offset};
}

// The result points into pieces_. A new layout updates its position and keeps its opacity and
// colour, but splitText() rebuilds the pieces and so ends its life.
Label::Letter* Label::letter(int index) {
    if (index < 0 || index >= length() || !pieces_[index].hasPicture()) return nullptr;
    return &pieces_[index].look;
}

void Label::measureLetters() {
    const Glyph* space = font_->glyph(' ');
    // A font without a space glyph gets blanks a quarter of its own size wide.
    const float blank = space ? space->advance : font_->ownSize() / 4;
    // The letter that kerning is measured against. Pause marks and U+0085 don't change it, so two
    // letters with such a mark between them are kerned as neighbours. A newline clears it.
    char32_t before = 0;
    for (Piece& piece : pieces_) {
        piece.glyph = nullptr;
        piece.advance = piece.kerning = 0;
        if (piece.kind == Piece::Kind::mark) continue;
        if (piece.kind == Piece::Kind::newline) {
            before = 0;
            continue;
        }
        if (piece.kind == Piece::Kind::blank) {
            if (piece.letter == nextLine) continue;
            piece.advance = piece.letter == wideBlank ? font_->ownSize() : blank;
        } else if (piece.letter == noBreakSpace || piece.letter == narrowNoBreakSpace) {
            // These are of kind letter, so no line ends at them as at a blank, but without a glyph
            // hasPicture() is false and nothing is drawn.
            piece.advance = blank;
        } else {
            piece.glyph = font_->glyph(piece.letter);
            if (!piece.glyph) {
                auto& missing = Font::missingGlyphs();
                // A text is measured many times, so each missing letter is noted and logged only
                // once. Its piece keeps a width of 0.
                if (std::find(missing.begin(), missing.end(), piece.letter) == missing.end()) {
                    missing.push_back(piece.letter);
                    Log::warning("font", "no font has the letter U+%04X", unsigned(piece.letter));
                }
                continue;
            }
            piece.advance = piece.glyph->advance;
        }
        if (before) piece.kerning = font_->kerning(before, piece.letter);
        before = piece.letter;
    }
}

void Label::layOut() {
    const float scale = fontSize() / font_->ownSize();
    // shrunk() breaks the lines anew for each scale that it tries, so place() has to break them
    // once more for the scale that is chosen.
    place(overflow_ == Overflow::shrink ? shrunk(scale) : scale);
}

// Fills lines_: finds where each line of the text begins and ends.
void Label::breakLines(float limit) {
    lines_.clear();
    // An empty text has no lines at all, whereas "a\n" has two, the second of them empty.
    if (pieces_.empty()) return;
    const int count = length();
    int first = 0;
    float pen = 0;
    bool anyLetter = false;
    // The last place so far where this line may end: `width` is how long the line is then, and `next` begins the
    // following one.
    int next = -1;
    float width = 0;
    // The same for a place between two letters, used when there is no better one.
    int spareNext = -1;
    float spareWidth = 0;
    char32_t before = 0;
    const auto close = [&](int end, float lineWidth, int start) {
        // `before` isn't reset with the rest. No break is looked for until the new line has a
        // letter, and that letter sets it.
        lines_.push_back({first, end, lineWidth, {}});
        first = start;
        pen = 0;
        anyLetter = false;
        next = spareNext = -1;
    };
    // Blanks at the end count towards a line's width only if they fit.
    const auto wholeLine = [&](int end) {
        // With a limit of 100, letters up to 95 and a blank of 10, the pen stands at 105 and the
        // line counts as 95 wide. With a limit of 120 it counts as 105. `width` can be used only
        // after a letter, since no blank sets it earlier.
        const bool blanks = end > first && pieces_[end - 1].kind == Piece::Kind::blank;
        return blanks && anyLetter && limit > 0 && pen > limit ? width : pen;
    };
    for (int i = 0; i < count; ++i) {
        const Piece& piece = pieces_[i];
        if (piece.kind == Piece::Kind::newline) {
            close(i, wholeLine(i), i + 1);
            continue;
        }
        const bool blank = piece.kind == Piece::Kind::blank;
        const bool afterBlank = i > first && pieces_[i - 1].kind == Piece::Kind::blank;
        // Blanks at a break add to the width of neither line.
        if (anyLetter && blank) {
            // Only the first blank of a run sets the width, while `next` moves past each of them,
            // so the following line begins with what comes after the run.
            if (!afterBlank) width = pen;
            next = i + 1;
        }
        // `before` is the last letter, not the last piece, so ignored marks in between don't hide
        // a forbidden break. After a blank there is no need for a spare place, as `next` already
        // points here.
        if (anyLetter && !afterBlank && piece.kind == Piece::Kind::letter && letterBreaks_ != LetterBreaks::never &&
            mayPart(before, piece.letter) && !piece.joined) {
            spareWidth = pen;
            spareNext = i;
            if (letterBreaks_ == LetterBreaks::needed && endsPhrase(before, piece.letter)) {
                width = pen;
                next = i;
            }
        }
        const float end = pen + piece.advance + (i > first ? piece.kerning : 0);
        // A place between letters wins over a later-found blank only if it lies further on, and
        // then only if the line has no better place or the mode is `always`. In the mode `never`,
        // spareNext stays -1 and this is false.
        const bool inside = spareNext > next && (next <= first || letterBreaks_ == LetterBreaks::always);
        const int start = inside ? spareNext : next;
        // A blank never starts a new line by being too wide; it hangs over the end. The test
        // `start > first` makes sure that every break moves forward: a word longer than the limit,
        // with no place to break before it, sticks out instead of looping for ever.
        if (!blank && limit > 0 && end > limit && start > first) {
            close(start, inside ? spareWidth : width, start);
            // Goes back to the start of the new line, so the pieces since the break are measured
            // again from a pen of 0.
            i = start - 1;
            continue;
        }
        pen = end;
        anyLetter = anyLetter || piece.kind == Piece::Kind::letter;
        if (piece.kind == Piece::Kind::letter) before = piece.letter;
    }
    close(count, wholeLine(count), count);
    if (letterBreaks_ == LetterBreaks::always) keepLettersTogether();
}

// When the last line of a Chinese paragraph holds a single letter, moves another one down from the line above.
void Label::keepLettersTogether() {
    for (std::size_t i = 1; i < lines_.size(); ++i) {
        Line &before = lines_[i - 1], &last = lines_[i];
        const bool isLast = i + 1 == lines_.size() || pieces_[last.end].kind == Piece::Kind::newline;
        // Closing marks don't count, so a last line of "字。" holds a single letter too.
        const auto letters = std::count_if(
            pieces_.begin() + last.first, pieces_.begin() + last.end,
            [](const Piece& piece) { return piece.kind == Piece::Kind::letter && !isIn(closingMarks, piece.letter); });
        // If `before` doesn't end where `last` begins, a newline lies between them and they belong
        // to different paragraphs.
        if (!isLast || letters != 1 || before.end != last.first) continue;
        // Looks backwards for a permitted break. If the line above ends in "二三、", 、 can't begin a
        // line, so "三、" moves down as a whole.
        int start = last.first - 1;
        while (start > before.first &&
               (pieces_[start].joined || !mayPart(pieces_[start - 1].letter, pieces_[start].letter)))
            --start;
        // Moving the entire line above would leave it empty, so then both stay as they are.
        if (start <= before.first) continue;
        // Both borders move together, so the lines stay adjacent and no piece is lost or shown
        // twice.
        for (; last.first > start; --last.first, --before.end) {
            before.width -= pieces_[before.end - 1].advance;
            last.width += pieces_[before.end - 1].advance;
        }
    }
}

float Label::longestLine() const {
    float longest = 0;
    // These are pixels of the font only until place() scales the widths, so it has to be called
    // before that.
    for (const Line& line : lines_) longest = std::max(longest, line.width);
    return longest;
}

float Label::textHeight(float scale) const {
    if (lines_.empty()) return 0;
    // The spacing was given for the full font size, and shrinks with the text.
    const float spacing = lineSpacing_ * scale * font_->ownSize() / fontSize();
    // There is one spacing fewer than there are lines. Three lines of 40 pixels at a scale of 0.5,
    // with a spacing of 4 at full size, take 3 * (20 + 4) - 4 = 68. At half that scale the spacing
    // is 2 and the height 34.
    return float(lines_.size()) * (font_->lineHeight() * scale + spacing) - spacing;
}

// The largest scale up to the given one at which the text fits.
float Label::shrunk(float scale) {
    const float width = limit(), height = textBox_.height;
    const auto fits = [&](float tried) {
        // The limit is turned into pixels of the font: 100 points at a scale of 0.5 leave room for
        // 200 pixels, so smaller letters may wrap into fewer lines. The result stays in lines_,
        // where the two measures below read it.
        breakLines(wrapping_ ? (width + sameWidth) / tried : 0);
        return (width <= 0 || longestLine() * tried <= width + sameWidth) &&
               (height <= 0 || textHeight(tried) <= height + sameWidth);
    };
    if (fits(scale)) return scale;
    if (!wrapping_ || width <= 0) {
        // Without wrapping, or without a width to wrap at, the lines stay as they are and only get smaller.
        float smaller = scale;
        if (width > 0) smaller = std::min(smaller, width / std::max(longestLine(), sameWidth));
        if (height > 0) smaller = std::min(smaller, scale * height / std::max(textHeight(scale), sameWidth));
        return smaller;
    }
    // Halves the range ten times. `small` is either 0 or a scale at which the text did fit, and
    // `large` is one at which it didn't.
    float small = 0, large = scale;
    for (int i = 0; i < 10; ++i) {
        const float middle = (small + large) / 2;
        (fits(middle) ? small : large) = middle;
    }
    // If no tried scale fitted, `large` is left at 1/1024 of the full scale. Returning 0 would
    // make place() divide by zero.
    return small > 0 ? small : large;
}

void Label::place(float scale) {
    scale_ = scale;
    // The limit is worked out as in shrunk(), so the lines come out as they did when this scale
    // was tried.
    breakLines(wrapping_ && limit() > 0 ? (limit() + sameWidth) / scale : 0);
    const float height = textHeight(scale);
    Size box = textBox_;
    if (box.width <= 0) box.width = longestLine() * scale;
    if (box.height <= 0 || overflow_ == Overflow::grow) box.height = height;
    // The label's own setSize() would store this result as the text box and lay the text out
    // again, so the node's is called directly.
    Node::setSize(box);

    // In the label's space y grows upwards. For a box 100 high and a text of 60, the first line's
    // top is at 100, 80 or 60 for top, centre and bottom.
    float top = box.height;
    if (verticalAlign_ == VerticalAlign::centre) top -= (box.height - height) / 2;
    if (verticalAlign_ == VerticalAlign::bottom) top = height;
    // The distance between the tops of two lines, with the spacing included. For a height of 68
    // and three lines of 20 it is (68 - 20) / 2 = 24.
    const float pitch = lines_.size() > 1 ? (height - font_->lineHeight() * scale) / float(lines_.size() - 1) : 0;
    for (Line& line : lines_) {
        line.width *= scale;
        // Negative when the line is wider than the box: centred text then sticks out on both
        // sides, and right-aligned text on the left.
        const float room = box.width - line.width;
        line.start = {align_ == Align::left ? 0 : align_ == Align::centre ? room / 2 : room, top};
        float pen = line.start.x;
        for (int i = line.first; i < line.end; ++i) {
            Piece& piece = pieces_[i];
            // The first piece of a line ignores its kerning, as in breakLines(), because the
            // letter it refers to isn't on this line.
            if (i > line.first) pen += piece.kerning * scale;
            if (piece.hasPicture()) {
                const Size glyph = piece.glyph->pixels.size * scale;
                // The glyph's offset grows downwards and the label's y upwards, hence the minus.
                piece.corner = {pen + piece.glyph->offset.x * scale, top - piece.glyph->offset.y * scale};
                piece.look.position = piece.corner + Vec2(glyph.width / 2, -glyph.height / 2);
            }
            pen += piece.advance * scale;
        }
        top -= pitch;
    }
}

void Label::drawLetters(Renderer& renderer, const Transform& transform, float opacity, Colour colour, bool ownColours) {
    for (const Piece& piece : pieces_) {
        if (!piece.hasPicture() || piece.look.opacity <= 0) continue;
        const Texture* texture = piece.glyph->texture;
        const Rect& pixels = piece.glyph->pixels;
        const Size size = pixels.size * scale_;
        // The renderer is given the glyph's part of the texture as fractions of the texture's
        // width and height.
        const Rect coordinates(pixels.minX() / float(texture->width()), pixels.minY() / float(texture->height()),
                               pixels.size.width / float(texture->width()),
                               pixels.size.height / float(texture->height()));
        renderer.rectangle(texture, transform, {piece.corner - Vec2(0, size.height), size}, coordinates,
                           ownColours ? piece.look.colour.value_or(colour) : colour,
                           opacity * float(piece.look.opacity) / 255);
    }
}

void Label::draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) {
    if (!bitmap_) {
        // A vector label has a colour of its own besides the node's, and the two are multiplied.
        // For a bitmap label the node's colour is all there is.
        colour = colour * Colour(textColour_);
        opacity *= float(textColour_.a) / 255;
    }
    if (shadow_) {
        const auto [shade, offset] = *shadow_;
        // The shadow is drawn first so that it lies below the letters. Its offset is applied
        // before the label's transform, so it turns and scales with the label. Colours of single
        // letters don't reach it, but their opacity does.
        drawLetters(renderer, Transform{1, 0, 0, 1, offset.x, offset.y}.then(transform), opacity * float(shade.a) / 255,
                    Colour(shade), false);
    }
    drawLetters(renderer, transform, opacity, colour, true);
    if (!underlined_) return;
    const float thickness = std::max(1.0f, font_->ownSize() * scale_ / 16);
    for (const Line& line : lines_) {
        // The underline is drawn one thickness below the baseline: at a thickness of 2 it covers
        // the space from 4 to 2 below.
        const float baseline = line.start.y - font_->baseline() * scale_;
        renderer.rectangle(transform, {line.start.x, baseline - 2 * thickness, line.width, thickness}, colour, opacity);
    }
}

}  // namespace engine
