#include "Shell/Translation.h"

#include <utf8.h>

#include <algorithm>
#include <array>
#include <string_view>

#include "Engine/System/Files.h"
#include "Shell/I18N.h"

namespace {

constexpr std::string_view traditionalChinese[] = {"zh-tw", "zh-hk", "zh-hant"};
constexpr std::string_view ownFonts[] = {"zh-TW", "zh-CN", "ja", "ko"};

// Made up, to see screens in: "--language long" has long words, "--language dense" looks and breaks like Chinese.
constexpr std::string_view longWorded = "long", dense = "dense";

constexpr char32_t breakHere = 0x85;
constexpr std::u32string_view japaneseBreaks = U"はをがにの。？、.！";
constexpr std::u32string_view koreanBreaks = U" ";

std::string lowerCased(std::string code) {
    for (char& letter : code)
        if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
    return code;
}

std::string markBreaks(const std::string& text, std::u32string_view after) {
    if (!utf8::is_valid(text)) return text;
    std::string marked;
    for (auto letter = text.begin(); letter != text.end();) {
        const char32_t code = utf8::next(letter, text.end());
        utf8::append(code, std::back_inserter(marked));
        if (after.find(code) != after.npos) utf8::append(breakHere, std::back_inserter(marked));
    }
    return marked;
}

}  // namespace

std::string Translation::getUnifiedLanguageName(std::string code) {
    code = lowerCased(std::move(code));
    if (isEnglish(code)) return "";
    if (code == dense) return "zh-CN";  // its letters, tables and breaks
    for (const std::string_view start : traditionalChinese)
        if (code.starts_with(start)) return "zh-TW";
    for (const Language& language : languages)
        if (code.starts_with(std::string_view(language.code, 2))) return language.code;
    return "";
}

bool Translation::isEnglish(std::string code) {
    return lowerCased(std::move(code)).starts_with("en");
}

namespace {

std::string longWords(const std::string& english) {
    std::string text = english;
    const std::size_t wanted = english.size() + english.size() * 2 / 5;
    // Words from the beginning once more; placeholders must not come twice.
    for (std::size_t i = 0; text.size() < wanted; ++i) {
        const char letter = english[i % english.size()];
        const bool plain = (letter >= 'a' && letter <= 'z') || letter == ' ';
        text += plain ? letter : 'o';
    }
    return text;
}
// Every second letter, twice as wide. Placeholders and tags stay.
std::string denseLetters(const std::string& english) {
    std::string text;
    bool inTag = false, isPlaceholder = false;
    int letters = 0;
    for (const char letter : english) {
        const bool small = letter >= 'a' && letter <= 'z', digit = letter >= '0' && letter <= '9';
        inTag = (inTag || letter == '[') && letter != ']';
        isPlaceholder = letter == '%' || (isPlaceholder && (small || digit || letter == '.'));
        if (inTag || isPlaceholder || letter == ']' || letter < ' ')
            text += letter;
        else if (letter != ' ' && (!small || letters++ % 2 == 0))
            utf8::append(char32_t(letter - ' ' + 0xff00), std::back_inserter(text));
    }
    return text;
}

}  // namespace

void Translation::loadLanguage(std::string code) {
    I18N::I18nUtils::getInstance()->setAccent(code == longWorded ? longWords : code == dense ? denseLetters : nullptr);
    if (code == dense) return;
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    if (catalogue.empty()) return;
    const auto bytes = engine::files.read("Translations/" + catalogue + ".mo");
    if (!bytes) return;
    // None of our texts has plural forms: they are bracket tags in the text itself.
    I18N::I18nUtils::getInstance()->addMO(
        bytes->data(), bytes->size(), [](std::int32_t) { return 0; }, 1);
}

void Translation::unloadLanguage() {
    I18N::I18nUtils::getInstance()->removeAllMO();
}

bool Translation::languageNeedsForcedNewlines(std::string code) {
    return getUnifiedLanguageName(std::move(code)).starts_with("zh");
}

float Translation::languageNeedsBaselineShift(std::string code) {
    return getUnifiedLanguageName(std::move(code)) == "ja" ? -0.4f : 0.0f;
}

std::string Translation::bmFontForLanguage(std::string code, bool subtitle) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    const std::string cut = subtitle ? "ChalkboardSE-Subtitle" : "ChalkboardSE-Regular";
    const bool own = std::find(std::begin(ownFonts), std::end(ownFonts), catalogue) != std::end(ownFonts);
    return cut + (own ? "-" + catalogue : "") + ".fnt";
}

std::string Translation::csvFilenameForLanguage(std::string fileName, std::string code) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    const auto dot = fileName.rfind('.');
    if (catalogue.empty() || dot == std::string::npos) return fileName;
    return fileName.insert(dot, "_" + catalogue);
}

std::string Translation::forceLineBreaks(std::string text, std::string code) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    if (catalogue == "ja") return breakLinesJapanese(std::move(text));
    if (catalogue == "ko") return breakLinesKorean(std::move(text));
    return text;
}

std::string Translation::breakLinesJapanese(std::string text) {
    return markBreaks(text, japaneseBreaks);
}
std::string Translation::breakLinesKorean(std::string text) {
    return markBreaks(text, koreanBreaks);
}

void Translation::tmpPotentialTranslations() {
    I18N::_x("cheese", "PIZZA_SKILL, .. improve your (cheese) skills ..");
    I18N::_x("sauce", "PIZZA_SKILL, .. improve your (sauce) skills ..");
    I18N::_x("topping", "PIZZA_SKILL, .. improve your (topping) skills ..");
    I18N::_x("cutting", "PIZZA_SKILL, .. improve your (cutting) skills ..");
}
