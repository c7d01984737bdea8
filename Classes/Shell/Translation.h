// Everything that depends on the player's language: its catalogue, fonts, tables and line breaks. The functions take
// codes as the phone gives them ("pt-PT", "zh-Hant"). English has no catalogue, no font and no tables of its own.
#pragma once

#include <string>

struct Language {
    const char* code;  // of its catalogue and tables
    const char* name;  // as its speakers call it
};
// In the order in which the settings list them. A new language gets a row here.
inline constexpr Language languages[] = {
    {"pt-BR", "Brasileiro"}, {"zh-CN", "简体中文"}, {"zh-TW", "繁體中文"}, {"de", "Deutsch"},  {"en", "English"},
    {"es-ES", "Español"},    {"fr", "Français"},    {"id", "Indonesia"},   {"it", "Italiano"}, {"ja", "日本語"},
    {"ko", "한국어"},        {"pl", "Polski"},      {"ru", "Русский"},     {"tr", "Türkçe"},
};

class Translation {
public:
    // "pt-BR", "zh-TW" ... Empty for English and everything that we don't speak.
    static std::string getUnifiedLanguageName(std::string code);
    static bool isEnglish(std::string code);

    // Call unloadLanguage() first when the language changes: loading English leaves the old catalogue in place.
    static void loadLanguage(std::string code);
    static void unloadLanguage();

    // True for Chinese, whose lines may break between any two characters.
    static bool languageNeedsForcedNewlines(std::string code);
    // How far a button's text is moved up, in font sizes. AdvButton has its own value for Japanese, Korean and Chinese.
    static float languageNeedsBaselineShift(std::string code);
    static std::string bmFontForLanguage(std::string code, bool subtitle);
    // "Dialog/news.csv" becomes "Dialog/news_ko.csv".
    static std::string csvFilenameForLanguage(std::string fileName, std::string code);

    // Marks where Japanese and Korean lines may break, and where Chinese ones may not.
    static std::string forceLineBreaks(std::string text, std::string code);
    static std::string breakLinesJapanese(std::string text);
    static std::string breakLinesKorean(std::string text);

    // Never called: only keeps its texts in the template for translators.
    static void tmpPotentialTranslations();
};
