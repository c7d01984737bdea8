#include "Engine/Text/Label.h"

#include <gtest/gtest.h>

#include "Engine/Input/Input.h"
#include "Engine/Stage/Scene.h"
#include "Engine/TestData.h"
#include "Engine/Widgets/TextField.h"

using namespace engine;

namespace {

constexpr float letterWidth = 20, lineHeight = 50;

class Labels : public testing::Test {
protected:
    Labels() : pilot_(data_.settings()) { pilot_.start(); }
    static Label* label(const std::string& text) { return Label::bitmap("letters.fnt", text); }

    TestData data_;
    Pilot pilot_;
};

}  // namespace

TEST_F(Labels, BreakLinesWhereTheyMay) {
    using enum Label::LetterBreaks;
    struct Case {
        const char* text;
        int letters;  // how many fit on a line; 0: no limit
        Label::LetterBreaks breaks;
        int lines;
        float width;  // of the longest line, in letters
    };
    const Case cases[] = {
        {"A\u0085B", 1, never, 2, 1},
        {"A\u0085B", 9, never, 1, 2},  // U+0085 marks a possible break and has no width
        {"AB CD", 9, never, 1, 5},
        {"AB CD", 3, never, 2, 2},  // the blank at the break belongs to neither line
        {"AB   CD", 4, never, 2, 2},
        {"AB\nCD", 0, never, 2, 2},
        {"AB\n CD", 0, never, 2, 3},  // a blank after a forced break stays
        {"ABCDEF", 3, never, 1, 6},   // a word is never cut
        {"ABCDEF", 3, always, 1, 6},
        {"AB CD", 3, always, 2, 2},
        {"A\aB\aC", 3, never, 1, 3},  // \a marks a pause in speech and has no width
        {"AB ", 2, never, 1, 2},
        {"A B !", 3, never, 2, 3},  // as the French write: no line begins with "!"
        {"AB\n", 0, never, 2, 2},
        {"", 0, never, 0, 0},
        // Chinese and Japanese.
        {"中文中文中文", 4, never, 1, 6},
        {"中文中文中文", 4, always, 2, 4},
        {"中文中文中。", 5, always, 2, 3},        // no letter stands alone on the last line
        {"中文100%", 4, always, 2, 4},            // numbers stay whole
        {"中文中文。中", 4, always, 2, 3},        // no line begins with a full stop
        {"中文中「中」", 4, always, 2, 3},        // no line ends with an opening quotation mark
        {"中文中\u2060文中文", 3, always, 3, 2},  // the word joiner keeps the letters beside it together
        {"中文\u0085中文中", 4, needed, 2, 3},    // the line breaks at the mark rather than anywhere else
        {"中文中文中文\u0085中", 4, needed, 2, 4},
        {"中文が\u0085っ中", 3, needed, 2, 3},
        {"中が\u0085とが中", 4, needed, 2, 4},  // a mark inside a word is ignored
        {"中中と中中", 4, needed, 2, 3},        // without a mark the line breaks after a particle
        {"12.\u008550", 3, needed, 1, 5},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(test.text);
        Label* label = this->label(test.text);
        label->setLetterBreaks(test.breaks);
        label->setMaxWidth(float(test.letters) * letterWidth);
        EXPECT_EQ(label->lineCount(), test.lines);
        EXPECT_FLOAT_EQ(label->size().width, test.width * letterWidth);
        EXPECT_FLOAT_EQ(label->size().height, float(test.lines) * lineHeight);
    }
}

TEST_F(Labels, WithoutAFontShowNothing) {
    Label* label = make<Label>();
    label->setText("Hello");
    label->setFontSize(20);
    EXPECT_EQ(label->text(), "Hello");
    EXPECT_FALSE(label->setFont("nobody has it.fnt"));
    EXPECT_EQ(label->size().width, 0);
}

TEST_F(Labels, KnowTheirSizeAtOnce) {
    Label* label = this->label("ABCDE");
    EXPECT_EQ(label->size(), Size(100, 50));
    label->setTextBox({50, 0});
    EXPECT_EQ(label->size(), Size(50, 100 / 2));  // the text sticks out
    EXPECT_GT(label->letter(4)->position.x, 50);

    label->setWrapping(false);
    label->setOverflow(Label::Overflow::shrink);
    EXPECT_EQ(label->size(), Size(50, 25));
    EXPECT_LT(label->letter(4)->position.x, 50);
    EXPECT_FLOAT_EQ(label->fontSize(), 40);
    label->setText("A");
    EXPECT_EQ(label->size(), Size(50, 50)) << "never enlarged";

    // Wrapped text that shrinks is wrapped again at each size. At full size, four words of two letters fit a box of
    // five letters by two lines.
    label->setText("AB CD EF GH");
    label->setWrapping(true);
    label->setTextBox({5 * letterWidth, 2 * lineHeight});
    EXPECT_EQ(label->lineCount(), 2);
    EXPECT_NEAR(label->letter(1)->position.x, 1.5f * letterWidth, 0.1f) << "it fits as it is";
    label->setTextBox({5 * letterWidth, lineHeight});
    EXPECT_LE(float(label->lineCount()) * lineHeight * label->letter(0)->position.x / (letterWidth / 2),
              lineHeight + 0.1f);

    label->setOverflow(Label::Overflow::grow);
    EXPECT_EQ(label->size(), Size(5 * letterWidth, 2 * lineHeight));
    label->setLineSpacing(-10);
    EXPECT_EQ(label->size(), Size(5 * letterWidth, 2 * lineHeight - 10));
    label->setFontSize(16);
    EXPECT_EQ(label->lineCount(), 1);
    EXPECT_FLOAT_EQ(label->lineHeight(), 20);
}

TEST_F(Labels, AlignTheirLinesInTheBox) {
    Label* label = this->label("ABCD\nE");
    label->setAlign(Label::Align::right);
    EXPECT_FLOAT_EQ(label->letter(5)->position.x, 3.5f * letterWidth);
    label->setTextBox({200, 300});
    label->setAlign(Label::Align::centre, Label::VerticalAlign::centre);
    EXPECT_FLOAT_EQ(label->letter(5)->position.x, 100);
    // The top of the second line is the box's middle. Its letters begin 10 lower and are 30 high.
    EXPECT_FLOAT_EQ(label->letter(5)->position.y, 150 - 10 - 15);
    label->setAlign(Label::Align::left, Label::VerticalAlign::bottom);
    EXPECT_FLOAT_EQ(label->letter(5)->position.y, 50 - 10 - 15);
    label->setText("AVA");
    EXPECT_FLOAT_EQ(label->letter(1)->position.x, 1.5f * letterWidth - 4);
}

TEST_F(Labels, HaveLettersWithLooksOfTheirOwn) {
    Label* label = this->label("A \a\u0085\nB\u00e9C");
    EXPECT_EQ(label->length(), 8);
    for (const int empty : {-1, 1, 2, 3, 4, 6, 8}) EXPECT_EQ(label->letter(empty), nullptr) << empty;
    EXPECT_EQ(Font::missingGlyphs().back(), U'\u00e9');
    Label::Letter* last = label->letter(7);
    ASSERT_NE(last, nullptr);
    last->setOpacity(0);
    label->setFontSize(20);
    label->setMaxWidth(30);
    EXPECT_EQ(label->letter(7), last) << "only a new text makes new letters";
    EXPECT_EQ(last->opacity, 0);
    label->setText("ABCDEFGH");
    EXPECT_EQ(label->letter(7)->opacity, 255);
}

TEST_F(Labels, MeasurePointsAtEveryWindowSize) {
    EXPECT_EQ(Label::bitmap("nowhere.fnt", "A"), nullptr);
    EXPECT_EQ(Label::vector("nowhere.ttf", "A", 10), nullptr);
    for (const auto& [height, own] : {std::pair(720, 37.5f), std::pair(1080, 56.25f)}) {
        Pilot other(data_.settings(height * 16 / 9, height));
        other.start();
        Label* label = this->label("AB");
        EXPECT_FLOAT_EQ(label->defaultFontSize(), own);
        EXPECT_FLOAT_EQ(label->size().width, own);
        label->setFontSize(0.6f * own);
        EXPECT_FLOAT_EQ(label->size().width, 0.6f * own);
    }
}

TEST_F(Labels, ThatPlayersWriteEndWithTheirField) {
    std::string heard;
    Scene* scene = stage.runningScene();
    scene->listen(KeyListener{.pressed = [&](KeyCode, KeyEvent&) { heard += "key, "; }});
    TextField* field = TextField::create("Your name", "letters.fnt", 40);
    field->setPosition({300, 300});
    field->onEvent([&](TextField*, TextField::Event event) {
        constexpr const char* names[] = {"opened, ", "closed, ", "", ""};
        heard += names[int(event)];
    });
    scene->add(field);
    pilot_.type("nobody listens");
    EXPECT_EQ(field->text(), "");

    pilot_.tap(field);
    pilot_.type("Zo\u00eb");
    field->setMaxLength(4);
    pilot_.type("abc");
    pilot_.key(KeyCode::a);  // only the field hears this key
    EXPECT_EQ(field->text(), "Zo\u00eba");
    EXPECT_FLOAT_EQ(field->size().width, 4 * letterWidth - letterWidth) << "the font has no \u00eb";
    input.erased();
    input.erased();
    pilot_.step();
    EXPECT_EQ(field->text(), "Zo");
    pilot_.key(KeyCode::enter);
    pilot_.key(KeyCode::a);
    EXPECT_EQ(heard, "opened, closed, key, ");

    heard.clear();
    field->open();
    pilot_.touch({900, 600});
    EXPECT_EQ(heard, "opened, closed, ");
    field->open();
    heard.clear();
    stage.replace(Scene::create());
    pilot_.step();
    pilot_.type("nobody listens");
    EXPECT_EQ(heard, "") << "whoever would hear of its end is going, too";
}

TEST_F(Labels, ShadeBitmapAndVectorLettersAlike) {
    const Colour4 brown{99, 26, 46};
    Label* painted = label("A");
    painted->setTextColour(brown);
    EXPECT_EQ(painted->colour(), Colour(brown));
    Label* cut = Label::vector(GAME_DATA_DIR "/HD/Fonts/Arial", "Fine crust", 24);
    ASSERT_NE(cut, nullptr);
    cut->setTextColour(brown);
    EXPECT_EQ(cut->colour(), Colour::white);
    EXPECT_EQ(cut->textColour(), brown);
    EXPECT_GT(cut->size().width, 24 * 3);
    EXPECT_LT(cut->size().width, 24 * 8);
}
