// Catalogues, placeholders and everything else that changes with the language.
#include <gtest/gtest.h>

#include "Engine/System/Log.h"
#include "Shell/Catalogue.h"
#include "Shell/I18N.h"
#include "Shell/Translation.h"

namespace {

// Texts that hold a zero are given with a length, since a string made from a bare literal ends at
// the first zero. "apple", the zero and "apples" are 5 + 1 + 6 = 12 bytes.
const Translations menu = {{"", "Language: de"},
                           {std::string("menu\4Open"), "Öffnen"},
                           {std::string("apple\0apples", 12), std::string("Apfel\0Äpfel", 13)},
                           {"Nothing", ""}};

I18N::MO read(const std::vector<std::uint8_t>& bytes) {
    return {bytes.data(), bytes.size(), I18N::MO::DEFAULT_PLURAL_EXPRESSION, 2};
}

}  // namespace

// A text asked for without its note isn't found and comes back as it is, whereas an empty
// translation counts as one and stays empty. A missing plural falls back on the original forms, of
// which 0 takes the second.
TEST(Catalogues, AnswerByTextAndNote) {
    for (const bool bigEndian : {false, true}) {
        const I18N::MO texts = read(catalogue(menu, bigEndian));
        EXPECT_EQ(texts.header(), "Language: de");
        EXPECT_EQ(texts.translate("Open", "menu"), "Öffnen");
        EXPECT_EQ(texts.translate("Open", ""), "Open");
        EXPECT_EQ(texts.translate("Nothing", ""), "");
        EXPECT_EQ(texts.translatePlural("apple", "apples", 1, ""), "Apfel");
        EXPECT_EQ(texts.translatePlural("apple", "apples", 5, ""), "Äpfel");
        EXPECT_EQ(texts.translatePlural("pear", "pears", 0, ""), "pears");
    }
}

TEST(Catalogues, ThatAreDamagedAreRefusedWhole) {
    const auto whole = catalogue(menu);
    // The last byte is only the zero that closes the last text. Cutting it off takes away no
    // letter, so that length is left out.
    for (std::size_t length = 0; length + 1 < whole.size(); ++length)
        EXPECT_FALSE(read({whole.begin(), whole.begin() + std::ptrdiff_t(length)}).isLoaded()) << length;
    auto endless = whole;
    // Bytes 8 to 11 hold the count with the lowest byte first, so this one is its highest.
    endless[11] = 0x7f;  // claims two thousand million texts
    EXPECT_FALSE(read(endless).isLoaded());
}

TEST(Catalogues, TellOnceWhatTheyLack) {
    std::string lines;
    engine::Log::setListener([&lines](engine::LogLevel, const std::string& tag, const std::string& line) {
        if (tag == "Untranslated") lines += line + "|";
    });
    const I18N::MO texts = read(catalogue(menu));
    // The second round must add no line. "Open" has a translation and gives none at all.
    for (int i = 0; i < 2; ++i) {
        texts.translate("Open", "menu");
        texts.translate("Say \"hi\"\nor go", "door");
        texts.translate("Okay", "");
    }
    // The listener holds a reference to `lines`, so it must be gone before `lines` is.
    engine::Log::setListener(nullptr);
    EXPECT_EQ(lines, R"(msgctxt "door" msgid "Say \"hi\"\nor go" msgstr ""|msgid "Okay" msgstr ""|)");
}

// The number after the letter picks the argument, counted from 1. It is read whole, so %d12 isn't
// %d1 with a 2 behind it, and a placeholder without an argument stays as it stands. A value that
// has been put in isn't searched again, so it may itself read "%s1".
TEST(Placeholders, TakeTheirValuesInAnyOrder) {
    using Texts = I18N::I18nUtils;
    EXPECT_EQ(Texts::formatMatch("half %s2 and half %s1", "olives", "corn"), "half corn and half olives");
    EXPECT_EQ(Texts::formatMatch("in %d1 [amount:%d1:1:day:2+:days]", 3), "in 3 [amount:3:1:day:2+:days]");
    EXPECT_EQ(Texts::formatMatch("Tips: +%d1%.", 5), "Tips: +5%.");
    EXPECT_EQ(Texts::formatMatch("%5.1f1|%d2|%x2", 2.25, 255), "  2.2|255|255");
    EXPECT_EQ(Texts::formatMatch("%s1", "%s1"), "%s1");
    EXPECT_EQ(Texts::formatMatch("%d0 %d1 %d12", 7), "%d0 7 %d12");
    // Slips of translators: text where a number was expected, the other way round, and a placeholder too many.
    EXPECT_EQ(Texts::formatMatch("%d1 %s2 %s3", "corn", 4), "corn 4 %s3");
    // An absurd width is dropped rather than filled with spaces.
    EXPECT_EQ(Texts::formatMatch("%999999999d1", 4), "4");
}

TEST(Languages, AreFoundByTheirCodes) {
    // Where there is no catalogue the name is empty, and the ordinary font and table are used.
    // Portuguese has a catalogue and a table of its own but keeps the ordinary font.
    const struct {
        const char *code, *catalogue, *font, *table;
    } cases[] = {
        {"en-GB", "", "ChalkboardSE-Regular.fnt", "Dialog/news.csv"},
        {"nl", "", "ChalkboardSE-Regular.fnt", "Dialog/news.csv"},
        {"", "", "ChalkboardSE-Regular.fnt", "Dialog/news.csv"},
        {"pt-PT", "pt-BR", "ChalkboardSE-Regular.fnt", "Dialog/news_pt-BR.csv"},
        {"zh-Hant", "zh-TW", "ChalkboardSE-Regular-zh-TW.fnt", "Dialog/news_zh-TW.csv"},
        {"zh-Hans", "zh-CN", "ChalkboardSE-Regular-zh-CN.fnt", "Dialog/news_zh-CN.csv"},
        {"KO-kr", "ko", "ChalkboardSE-Regular-ko.fnt", "Dialog/news_ko.csv"},
    };
    for (const auto& language : cases) {
        EXPECT_EQ(Translation::getUnifiedLanguageName(language.code), language.catalogue) << language.code;
        EXPECT_EQ(Translation::bmFontForLanguage(language.code, false), language.font) << language.code;
        EXPECT_EQ(Translation::csvFilenameForLanguage("Dialog/news.csv", language.code), language.table);
    }
    // Break marks go into Japanese and Korean but not into German, and text that isn't valid UTF-8
    // comes back untouched.
    EXPECT_EQ(Translation::forceLineBreaks("ピザは、うまい", "ja"), "ピザは\u0085、\u0085うまい");
    EXPECT_EQ(Translation::forceLineBreaks("a b", "ko"), "a \u0085b");
    EXPECT_EQ(Translation::forceLineBreaks("a b", "de"), "a b");
    EXPECT_EQ(Translation::forceLineBreaks("broken \xff", "ja"), "broken \xff");
}
