/*
 * Gathers the code points that a font has to hold, from two sources: the texts and code of a
 * project, and fixed ranges chosen by language. readTexts loads each matching file whole, turns it
 * into code points with decode, drops the invisible ones and files the rest under the language
 * found in the file's name. basicLetters works from ranges alone. Both return ordered sets, so
 * duplicates vanish and letters come out in ascending order.
 */
#include "Alphabet.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace letters {

namespace {

void add(Alphabet& alphabet, char32_t first, char32_t last) {
    // Both ends belong to the range.
    for (char32_t letter = first; letter <= last; ++letter) alphabet.insert(letter);
}

// False for line breaks, soft hyphens and other invisible marks, which need no picture.
bool isDrawn(char32_t letter) {
    // 0xa0, the no-break space, falls into the gap after 0x7e; 0xfeff is the byte order mark that
    // may open a file.
    return letter >= 0x20 && (letter < 0x7f || letter > 0xa0) && letter != 0xad &&
           (letter < 0x200b || letter > 0x200f) && letter != 0xfeff;
}

// The language of a file: "zh-TW" for "items_zh-TW.csv" and "zh-TW.po", "" for a file that all languages share.
std::string languageOf(const std::filesystem::path& file, const std::vector<std::string>& languages) {
    std::string name = file.stem().string();
    for (const std::string& language : languages) {
        // The underscore is part of the match: "items_ja" gives "ja", but "ninja" gives "".
        if (name == language || name.ends_with("_" + language)) return language;
    }
    return "";
}

}  // namespace

std::u32string decode(const std::string& utf8) {
    std::u32string letters;
    for (std::size_t i = 0; i < utf8.size();) {
        unsigned char lead = static_cast<unsigned char>(utf8[i++]);
        // The lead byte tells how many bytes follow; -1 marks a following byte without a lead,
        // which is skipped.
        int more = lead < 0x80 ? 0 : lead < 0xc0 ? -1 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3;
        if (more < 0) continue;
        // The mask keeps the lead's share of the number. For the bytes e3 81 82, more is 2 and the
        // mask 0x0f leaves 3; the loop then makes 0xc1 and at last 0x3042.
        char32_t letter = more == 0 ? lead : lead & (0x3f >> more);
        for (; more > 0 && i < utf8.size() && (utf8[i] & 0xc0) == 0x80; --more) {
            letter = letter << 6 | (utf8[i++] & 0x3f);
        }
        // The loop stops before a byte that doesn't continue the letter, so that byte is read as
        // the next lead, and the broken letter is dropped here.
        if (more == 0) letters.push_back(letter);
    }
    return letters;
}

std::map<std::string, Alphabet> readTexts(const std::string& projectFolder, const std::vector<std::string>& languages) {
    std::map<std::string, Alphabet> alphabets;
    for (const char* folder : {"/Resources", "/Classes"}) {
        // The iterator throws on a folder that doesn't exist.
        if (!std::filesystem::is_directory(projectFolder + folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(projectFolder + folder)) {
            const std::string ending = entry.path().extension().string();
            if (ending != ".csv" && ending != ".po" && ending != ".cpp" && ending != ".h") continue;
            std::stringstream text;
            text << std::ifstream(entry.path()).rdbuf();
            Alphabet& alphabet = alphabets[languageOf(entry.path(), languages)];
            for (char32_t letter : decode(text.str())) {
                if (isDrawn(letter)) alphabet.insert(letter);
            }
        }
    }
    return alphabets;
}

Alphabet basicLetters(const std::vector<std::string>& languages) {
    Alphabet alphabet;
    add(alphabet, 0x20, 0x7e);
    add(alphabet, 0xa1, 0x17f);  // accented letters of all the game's languages in Latin script
    // The range above includes the soft hyphen, which isDrawn rejects as well.
    alphabet.erase(0xad);
    for (char32_t letter :
         std::u32string(U"‐–—‘’‚“”„†•…‰‹›€₺₽№™−≈≤≥←→"))
        alphabet.insert(letter);
    for (const std::string& language : languages) {
        if (language == "ru") add(alphabet, 0x400, 0x45f);
        if (language == "ja") add(alphabet, 0x3041, 0x3096);  // hiragana
        if (language == "ja") add(alphabet, 0x309b, 0x30ff);  // katakana
        if (language == "ja" || language == "ko" || language.starts_with("zh")) {
            add(alphabet, 0x3000, 0x3002);
            add(alphabet, 0x3008, 0x3011);  // brackets
            add(alphabet, 0xff01, 0xff5e);  // full-width letters and punctuation
        }
    }
    return alphabet;
}

}  // namespace letters
