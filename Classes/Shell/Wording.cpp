#include "Shell/Wording.h"

#include <utf8.h>

#include <string_view>

#include "Shell/DeviceInfo.h"
#include "Shell/Translation.h"

namespace {

constexpr std::u32string_view openingMarks = U"¿¡«„";

// Latin and Cyrillic, as far as our languages go. The system's own table depends on the phone's settings.
char32_t capitalOf(char32_t letter, bool turkish) {
    if (turkish && letter == U'i') return U'İ';
    if (letter == U'ı') return U'I';
    const auto isIn = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
    if (isIn(U'a', U'z') || (isIn(U'à', U'þ') && letter != U'÷') || isIn(U'а', U'я')) return letter - 0x20;
    if (isIn(U'ѐ', U'џ')) return letter - 0x50;
    // From here on capitals and small letters take turns.
    if (isIn(U'ā', U'ķ') || isIn(U'ŋ', U'ŷ')) return letter & ~char32_t(1);
    if (isIn(U'ĺ', U'ň') || isIn(U'ź', U'ž')) return letter % 2 ? letter : letter - 1;
    return letter;
}

}  // namespace

std::string wordGap() {
    const std::string language = Translation::getUnifiedLanguageName(getSystemLanguage(false));
    return language == "ja" || language.starts_with("zh") ? "" : " ";
}

std::string withCapital(const std::string& text) {
    if (!utf8::is_valid(text)) return text;
    const bool turkish = Translation::getUnifiedLanguageName(getSystemLanguage(false)) == "tr";
    auto rest = text.begin();
    while (rest != text.end()) {
        const auto start = rest;
        const char32_t letter = utf8::next(rest, text.end());
        if (openingMarks.find(letter) != openingMarks.npos) continue;
        std::string result(text.begin(), start);
        utf8::append(capitalOf(letter, turkish), std::back_inserter(result));
        return result.append(rest, text.end());
    }
    return text;
}
