// A text. After every change size() is right at once.
//
// U+0085 marks a place where a line may break, U+0007 a pause in speech. Neither has a width or a picture.
#pragma once

#include <optional>

#include "Engine/Nodes/Node.h"
#include "Engine/Text/Font.h"

namespace engine {

class Label : public Node {
public:
    enum class Align { left, centre, right };
    enum class VerticalAlign { top, centre, bottom };
    // What happens to text that doesn't fit its box: it sticks out, shrinks, or the box's height follows it.
    enum class Overflow { none, shrink, grow };

    // Null when the font can't be loaded. Width 0: no limit.
    static Label* bitmap(const std::string& font, const std::string& text, Align align = Align::left,
                         float maxWidth = 0);
    static Label* vector(const std::string& font, const std::string& text, float size, Size box = {},
                         Align align = Align::left, VerticalAlign verticalAlign = VerticalAlign::top);
    // Makes a bitmap label from a .fnt file, and a vector label from any other font. Size 0: defaultFontSize().
    static Label* create(const std::string& font, const std::string& text, float size = 0);
    Label();
    bool init(const std::string& font, const std::string& text, float size);
    using Node::init;

    const std::string& text() const { return text_; }
    void setText(const std::string& text);  // setting the same text again costs nothing
    // `breaks` marks with U+0085 where lines may break, in this and every later text. text() doesn't show the marks,
    // but letter() counts them.
    using LineBreaks = std::string (*)(const std::string& text);
    void setLineBreaks(LineBreaks breaks);
    const std::string& font() const { return fontFile_; }
    bool setFont(const std::string& font);
    bool isBitmap() const { return bitmap_; }

    // Points; 0: defaultFontSize().
    float fontSize() const;
    void setFontSize(float size);
    float defaultFontSize() const;  // the size in a .fnt file, divided by the content scale; for vector fonts a default
    float shrinkage() const;        // 1 while the text fits its box at full size, less where it had to be made smaller

    // In the label's own units, before scaling. A side of 0 sets no limit.
    Size textBox() const { return textBox_; }
    void setTextBox(Size box);
    float maxWidth() const { return maxWidth_; }
    void setMaxWidth(float width);
    void setWrapping(bool wrapping);
    // Whether a line may end between two letters: `always`, as in Chinese, or, as in Japanese, only when `needed`: when
    // a stretch without any other break is longer than the line. Numbers and Latin words stay whole, and closing marks
    // stay with the letter before them.
    enum class LetterBreaks { never, needed, always };
    void setLetterBreaks(LetterBreaks breaks);
    void setAlign(Align align, VerticalAlign verticalAlign);
    void setAlign(Align align) { setAlign(align, verticalAlign_); }
    Align align() const { return align_; }
    VerticalAlign verticalAlign() const { return verticalAlign_; }
    Overflow overflow() const { return overflow_; }
    void setOverflow(Overflow overflow);
    float lineSpacing() const { return lineSpacing_; }
    void setLineSpacing(float points);  // added between two lines; may be negative
    float lineHeight() const;
    int lineCount() const { return int(lines_.size()); }
    // Code points, marks included.
    int length() const { return int(pieces_.size()); }
    // Lays the text out again. Every change does that by itself.
    void refresh() { layOut(); }

    // Colours a bitmap label through its node colour and a vector label through its text colour.
    void setTextColour(Colour4 colour);
    Colour4 textColour() const;
    void setShadow(Colour4 colour, Vec2 offset, int blur = 0);
    void setUnderlined(bool underlined) { underlined_ = underlined; }

    // The look of one letter, valid until the text changes. Its colour takes the place of the label's.
    struct Letter {
        int opacity = 255;
        std::optional<Colour> colour;
        Vec2 position;  // centre, in the label's space
        void setOpacity(int value) { opacity = value; }
        void setColour(Colour value) { colour = value; }
    };
    // `index` counts code points. Null where no letter is drawn, as for blanks, breaks and marks.
    Letter* letter(int index);

    void setSize(Size size) override { setTextBox(size); }
    void draw(Renderer& renderer, const Transform& transform, float opacity, Colour colour) override;

private:
    // A letter of the text with its measures and its place.
    struct Piece {
        enum class Kind { letter, blank, newline, mark };
        char32_t letter = 0;
        Kind kind = Kind::letter;
        bool joined = false;  // no line ends before it
        const Glyph* glyph = nullptr;
        float advance = 0, kerning = 0;  // pixels of the font; kerning with the letter before
        Vec2 corner;                     // top left, in the label's space
        Letter look;
        bool hasPicture() const { return kind == Kind::letter && glyph && glyph->hasPicture(); }
    };
    struct Line {
        int first, end;
        float width;  // pixels of the font, until place() turns them into points
        Vec2 start;   // top left
    };
    void splitText();
    void measureLetters();
    void layOut();
    // `limit`: in pixels of the font; 0: none.
    void breakLines(float limit);
    void keepLettersTogether();
    float longestLine() const;
    float textHeight(float scale) const;
    float limit() const { return textBox_.width > 0 ? textBox_.width : maxWidth_; }
    float shrunk(float scale);
    void place(float scale);
    void drawLetters(Renderer& renderer, const Transform& transform, float opacity, Colour colour, bool ownColours);

    std::string text_, fontFile_;
    LineBreaks lineBreaks_ = nullptr;
    RefPtr<Font> font_;
    std::vector<Piece> pieces_;
    std::vector<Line> lines_;
    bool bitmap_ = true, wrapping_ = true, underlined_ = false;
    LetterBreaks letterBreaks_ = LetterBreaks::never;
    float size_ = 0, scale_ = 1, maxWidth_ = 0, lineSpacing_ = 0;  // the scale maps the font's pixels to points
    Size textBox_;
    Align align_ = Align::left;
    VerticalAlign verticalAlign_ = VerticalAlign::top;
    Overflow overflow_ = Overflow::none;
    Colour4 textColour_;
    std::optional<std::pair<Colour4, Vec2>> shadow_;
};

}  // namespace engine
