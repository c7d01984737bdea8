/*
 * Joins and recases words by the rules of the player's language. The functions ask gameLanguage()
 * on each call, so nothing is kept here between calls. The two case functions decode UTF-8 and
 * pass letters through written(), which shifts them along the runs in the alphabets table; text
 * that isn't valid UTF-8 comes back unchanged.
 */
#include "Shell/Wording.h"

#include <utf8.h>

#include <string_view>

#include "Shell/DeviceInfo.h"
#include "Shell/Translation.h"

namespace {

constexpr std::u32string_view openingMarks = U"¿¡«„";

// The letters of our languages. The system's own table depends on the phone's settings.
constexpr struct {
    // First letters of two runs of `count` letters, `step` code points apart. Runs stop before
    // gaps such as × (U+00D7), which has no small form.
    char32_t capital, small;
    int count;
    int step;  // 2: capitals and small letters take turns
} alphabets[] = {{U'A', U'a', 26, 1}, {U'À', U'à', 23, 1}, {U'Ø', U'ø', 7, 1},  {U'Ā', U'ā', 28, 2}, {U'Ĺ', U'ĺ', 8, 2},
                 {U'Ŋ', U'ŋ', 23, 2}, {U'Ź', U'ź', 3, 2},  {U'А', U'а', 32, 1}, {U'Ѐ', U'ѐ', 16, 1}};

// The letter as a capital or a small one, as asked for.
char32_t written(char32_t letter, bool capital, bool turkish) {
    // Must come before the table, whose first run would turn i into I.
    if (turkish && (letter == U'i' || letter == U'İ')) return capital ? U'İ' : U'i';
    if (turkish && (letter == U'ı' || letter == U'I')) return capital ? U'I' : U'ı';
    for (const auto& alphabet : alphabets) {
        // Asked for a capital, ă (U+0103) lies 2 after ā and becomes Ā + 2 = Ă. Ă itself lies 1
        // after ā, which step 2 refuses, so it stays as it is.
        const int place = int(letter) - int(capital ? alphabet.small : alphabet.capital);
        if (place >= 0 && place % alphabet.step == 0 && place / alphabet.step < alphabet.count)
            return char32_t(int(capital ? alphabet.capital : alphabet.small) + place);
    }
    return letter;
}

}  // namespace

std::string gameLanguage() {
    return Translation::getUnifiedLanguageName(getSystemLanguage(false));
}

bool hasSquareLetters(const std::string& language) {
    return language == "ja" || language == "ko" || language == "zh-CN" || language == "zh-TW";
}

std::string wordGap() {
    const std::string code = gameLanguage();
    return code == "ja" || code.starts_with("zh") ? "" : " ";
}

void addSentence(std::string& text, const std::string& next) {
    if (text.empty() || next.empty()) {
        text += next;
        return;
    }
    // After these two marks the Japanese leave a blank.
    const bool calls = gameLanguage() == "ja" && (text.ends_with("！") || text.ends_with("？"));
    text += (calls ? " " : wordGap()) + next;
}

std::string withCapital(const std::string& text) {
    // utf8::next() throws on broken input.
    if (!utf8::is_valid(text)) return text;
    const bool turkish = gameLanguage() == "tr";
    for (auto rest = text.begin(); rest != text.end();) {
        const auto start = rest;
        const char32_t letter = utf8::next(rest, text.end());
        // "«грибы»" becomes "«Грибы»". The first other character ends the search, even a digit.
        if (openingMarks.find(letter) != openingMarks.npos) continue;
        std::string result(text.begin(), start);
        utf8::append(written(letter, true, turkish), std::back_inserter(result));
        return result.append(rest, text.end());
    }
    return text;
}

std::string withSmallLetters(const std::string& text) {
    const std::string code = gameLanguage();
    if (code == "de" || !utf8::is_valid(text)) return text;
    std::string result;
    for (auto rest = text.begin(); rest != text.end();)
        utf8::append(written(utf8::next(rest, text.end()), false, code == "tr"), std::back_inserter(result));
    return result;
}
