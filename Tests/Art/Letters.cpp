// The built fonts have every letter that the game writes with them.
#include <gtest/gtest.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

#include "Lists.h"

namespace {

// What the tests need from one .fnt file. `pages` counts just those page pictures that exist on
// disk. A file that can't be opened leaves everything at 0, which the tests then report.
struct Font {
    int size = 0, lineHeight = 0, pageWidth = 0, pageHeight = 0, pages = 0;
    std::set<unsigned> letters;
    int outside = 0;  // letters that reach over their page's edge
};

Font readFont(const std::string& file) {
    Font font;
    std::ifstream in(file);
    // Each line is tried against every pattern. A pattern that doesn't fit writes nothing, so
    // values found earlier stay.
    for (std::string line; std::getline(in, line);) {
        unsigned code;
        int x, y, width, height;
        char name[200];
        std::sscanf(line.c_str(), "info face=\"%*[^\"]\" size=%d", &font.size);
        std::sscanf(line.c_str(), "common lineHeight=%d base=%*d scaleW=%d scaleH=%d", &font.lineHeight,
                    &font.pageWidth, &font.pageHeight);
        // At most 199 characters are taken, which leaves room for the closing zero in `name`. The
        // picture is looked for beside the font file.
        if (std::sscanf(line.c_str(), "page id=%*d file=\"%199[^\"]", name) == 1) {
            font.pages += std::filesystem::exists(std::filesystem::path(file).parent_path() / name);
        }
        if (std::sscanf(line.c_str(), "char id=%u x=%d y=%d width=%d height=%d", &code, &x, &y, &width, &height) == 5) {
            font.letters.insert(code);
            // Needs the page's size, so the "common" line has to come before the letters. On a
            // page 2048 wide, a letter at x = 2040 with a width of 10 ends at 2050 and is counted.
            font.outside += x < 0 || y < 0 || x + width > font.pageWidth || y + height > font.pageHeight;
        }
    }
    return font;
}

// The text's letters, but for line ends and control characters, which have no picture.
std::set<unsigned> lettersOf(const std::string& utf8) {
    std::set<unsigned> letters;
    for (std::size_t i = 0; i < utf8.size();) {
        const auto lead = static_cast<unsigned char>(utf8[i++]);
        // The first byte tells how many of its low bits belong to the letter, and each following
        // byte adds six. For ß, the bytes C3 9F give 3 and 1F, and 3 << 6 | 1F is DF.
        unsigned letter = lead < 0x80 ? lead : lead < 0xe0 ? lead & 0x1f : lead < 0xf0 ? lead & 0x0f : lead & 0x07;
        while (i < utf8.size() && (utf8[i] & 0xc0) == 0x80) letter = letter << 6 | (utf8[i++] & 0x3f);
        // Leaves out everything below the space and the range from 7F to A0, which ends with the
        // no-break space.
        if (letter >= 0x20 && (letter < 0x7f || letter > 0xa0)) letters.insert(letter);
    }
    return letters;
}

// Returns the missing letters as text, such as " U+df", so that a failed comparison with "" names
// them all at once.
std::string missingIn(const Font& font, const std::set<unsigned>& letters) {
    std::ostringstream missing;
    for (unsigned letter : letters) {
        if (!font.letters.contains(letter)) missing << std::hex << " U+" << letter;
    }
    return missing.str();
}

TEST(Letters, EveryFontOfTheListCanBeReadAndKnowsItsLanguages) {
    const std::map<std::string, std::string> samples = {
        {"en", "“It’s $12.50…”, he said – 100% of it!"},
        {"de", "Zwölf Käsefüße, größer als Übermut"},
        {"fr", "Où est la pâte, garçon ? Un œuf à l’île, ça brûle"},
        {"it", "Perché la città è più bella"},
        {"es-ES", "¿Señor? ¡Mañana comerás piñón, pingüino!"},
        {"pt-BR", "Não há pão na mão do avô às três"},
        {"pl", "Zażółć gęślą jaźń"},
        {"tr", "Pijamalı hasta yağız şoföre çabucak İç dedi"},
        {"id", "Tolong satu piza"},
        {"ru", "Съешь же ещё этих мягких французских булок, да выпей чаю! ЁЙЪЫЭЮЯ"},
        {"ja", "ピザをひとつ、ください。ー１！？"},
        {"ko", "1, 2! Pizza？"},
        {"zh-CN", "Pizza，１００！？"},
        {"zh-TW", "Pizza，１００！？"},
    };
    const auto fonts = readList("fonts.tsv");
    // Stops the test here if the list is short; with an empty list the loop below would check
    // nothing and pass.
    ASSERT_EQ(fonts.size(), 10u);
    for (const auto& row : fonts) {
        SCOPED_TRACE(row[0]);
        const Font font = readFont(GAME_DATA_DIR "/" + row[0]);
        EXPECT_EQ(font.size, 40);
        EXPECT_EQ(font.lineHeight, 48);
        EXPECT_GT(font.pages, 0);
        EXPECT_LE(font.pageWidth, 2048);
        EXPECT_LE(font.pageHeight, 2048);
        EXPECT_EQ(font.outside, 0);
        std::istringstream languages(row[1]);
        for (std::string language; languages >> language;) {
            // at() throws for a language without a sample, so a new language in the list fails
            // until a sample is added above.
            EXPECT_EQ(missingIn(font, lettersOf(samples.at(language))), "") << "in " << language;
        }
    }
}

TEST(Letters, EveryLetterOfTheTablesIsInTheFontOfItsLanguage) {
    const auto fonts = readList("fonts.tsv");
    for (const auto& entry : std::filesystem::recursive_directory_iterator(TEST_FILES_DIR "/../../Resources")) {
        if (entry.path().extension() != ".csv" && entry.path().extension() != ".po") continue;
        std::stringstream text;
        text << std::ifstream(entry.path()).rdbuf();
        const std::string name = entry.path().stem();
        // The language is what follows the last underscore: "texts_de" gives "de". Without an
        // underscore rfind() gives npos, adding 1 makes it 0, and the whole name is used.
        const std::string ending = name.substr(name.rfind('_') + 1);
        std::string file = "HD/Fonts/ChalkboardSE-Regular.fnt";
        for (const auto& row : fonts) {
            // Fits only a row whose languages are exactly this one. A file whose language shares
            // its row with others, or isn't listed, is checked against the default font above.
            if (row[1] == ending && row[0].find("Regular") != std::string::npos) file = row[0];
        }
        // All letters of the file count, keys and remarks included, not just the translated words.
        EXPECT_EQ(missingIn(readFont(GAME_DATA_DIR "/" + file), lettersOf(text.str())), "")
            << entry.path() << " " << file;
    }
}

TEST(Letters, TextFieldsHaveAVectorFont) {
    // file_size() throws when the file is missing, so the test fails then too, and not only when
    // the file is too small.
    EXPECT_GT(std::filesystem::file_size(GAME_DATA_DIR "/HD/Fonts/Arial.ttf"), 10000u);
}

}  // namespace
