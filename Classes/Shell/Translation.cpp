/*
 * Turns a language code into the name of a catalogue, and derives from that name the translations,
 * font, table file and line breaks to use. getUnifiedLanguageName() is the common first step, and
 * an empty result means the English texts and files. Two made-up test languages alter the English
 * text instead of loading a catalogue. Line breaks are steered by invisible characters: marks that
 * invite a break in Japanese and Korean, joiners that forbid one in Chinese.
 */
#include "Shell/Translation.h"

#include <utf8.h>

#include <algorithm>
#include <array>
#include <span>
#include <string_view>

#include "Engine/System/Files.h"
#include "Shell/I18N.h"

namespace {

// Written in small letters, because they are compared with a code that lowerCased() has already
// changed.
constexpr std::string_view traditionalChinese[] = {"zh-tw", "zh-hk", "zh-hant"};
// Compared with the unified names, so the capitals matter. The same spelling ends up in the font's
// file name.
constexpr std::string_view ownFonts[] = {"zh-TW", "zh-CN", "ja", "ko"};

// Made-up languages to test screens with: "--language long" has long words, "--language dense" looks and breaks like
// Chinese.
constexpr std::string_view longWorded = "long", dense = "dense";

// Put into the text by markBreaks() after each letter where a line may end.
constexpr char32_t breakHere = 0x85;
constexpr std::u32string_view japaneseBreaks = U"はをがにの。？、.！";
constexpr std::u32string_view koreanBreaks = U" ";

// Changes A to Z only, whatever the locale; digits, hyphens and other bytes stay.
std::string lowerCased(std::string code) {
    for (char& letter : code)
        if (letter >= 'A' && letter <= 'Z') letter = char(letter - 'A' + 'a');
    return code;
}

// Copies the text letter by letter and adds a mark behind each one found in "after"; the letter
// itself stays. Invalid UTF-8 is returned unchanged, because utf8::next() would throw on it.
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

// Chinese lines may break after any character, and a reader stumbles where that splits a word. These, the game's most
// frequent words, are kept whole.
constexpr std::string_view simplifiedWords[] = {
    "全家福", "夏威夷", "凤尾鱼", "保温箱", "德罗杯", "哆来来", "笔记本", "回头见", "披萨", "芝士", "辣肠", "香肠",
    "酱料",   "蘑菇",   "橄榄",   "洋葱",   "青椒",   "培根",   "菠萝",   "火腿",   "罗勒", "玉米", "虾仁", "鸡肉",
    "茄子",   "面团",   "烤箱",   "配料",   "原味",   "盒子",   "客人",   "朋友",   "邻居", "小费", "评委", "装饰",
    "帮手",   "自动",   "挑战",   "免费",   "继续",   "开始",   "喜欢",   "知道",   "告诉", "谢谢", "我们", "你们",
    "他们",   "它们",   "自己",   "大家",   "什么",   "怎么",   "这个",   "那个",   "一个", "两个", "一半", "一点",
    "一次",   "今天",   "明天",   "今晚",   "现在",   "星期",   "没有",   "还有",   "只有", "就是", "可以", "东西"};
constexpr std::string_view traditionalWords[] = {
    "夏威夷", "保溫箱", "德羅盃", "哆來來", "筆記本", "外送員", "披薩", "起司", "臘腸", "香腸", "醬料", "蘑菇", "橄欖",
    "洋蔥",   "青椒",   "培根",   "鳳梨",   "火腿",   "羅勒",   "玉米", "蝦仁", "鯷魚", "雞肉", "茄子", "麵團", "總匯",
    "烤箱",   "配料",   "原味",   "盒子",   "客人",   "朋友",   "鄰居", "小費", "評審", "裝飾", "幫手", "自動", "挑戰",
    "免費",   "繼續",   "開始",   "喜歡",   "知道",   "告訴",   "謝謝", "我們", "你們", "他們", "它們", "自己", "大家",
    "什麼",   "怎麼",   "這個",   "那個",   "一個",   "兩個",   "一半", "一點", "一次", "今天", "明天", "今晚", "現在",
    "星期",   "沒有",   "還有",   "只有",   "就是",   "可以",   "東西", "別的"};

// Puts a word joiner, which forbids a line break, between the letters of each listed word: 披萨 is 6
// bytes, so 2 letters, and gets one joiner after byte 3. The words must consist of three-byte
// characters. Once joined, a word no longer matches later entries, so a long word has to stand
// before a shorter one that it contains.
std::string keepWordsTogether(std::string text, std::span<const std::string_view> words) {
    constexpr std::string_view joiner = "\u2060";
    constexpr std::size_t letterSize = 3;  // bytes of a Chinese character in UTF-8
    for (const std::string_view word : words) {
        for (std::size_t at = 0; (at = text.find(word, at)) != text.npos;) {
            // "at" moves past a letter, then past the new joiner, and so ends on the word's last
            // letter. The step after the loop passes that one, too, and the search goes on behind
            // the word.
            for (std::size_t letter = 1; letter < word.size() / letterSize; ++letter)
                text.insert(at += letterSize, joiner), at += joiner.size();
            at += letterSize;
        }
    }
    return text;
}

}  // namespace

// Case doesn't matter: "zh-Hant-HK" gives "zh-TW". English and unknown languages give an empty
// name.
std::string Translation::getUnifiedLanguageName(std::string code) {
    code = lowerCased(std::move(code));
    if (isEnglish(code)) return "";
    if (code == dense) return "zh-CN";  // "dense" uses the Chinese font, tables and breaks
    // Has to come before the loop below, which compares two letters only and can't tell one kind
    // of Chinese from the other.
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
    // Two fifths longer: "Pizza" has 5 letters, so 7 are wanted, and it becomes "Pizzaoi". An
    // empty text wants 0, so the loop, with its division by the length, doesn't run.
    const std::size_t wanted = english.size() + english.size() * 2 / 5;
    // Repeats the start of the text, with an "o" for every capital and sign: no placeholder may occur twice.
    for (std::size_t i = 0; text.size() < wanted; ++i) {
        const char letter = english[i % english.size()];
        const bool plain = (letter >= 'a' && letter <= 'z') || letter == ' ';
        text += plain ? letter : 'o';
    }
    return text;
}
// Drops spaces and every second small letter, and makes the rest twice as wide. Placeholders and tags stay as they are.
std::string denseLetters(const std::string& english) {
    // "Big Pizza %d" becomes "ＢｉＰｉｚ%d". The count of small letters runs on across words, and
    // capitals don't count.
    std::string text;
    bool inTag = false, isPlaceholder = false;
    int letters = 0;
    for (const char letter : english) {
        const bool small = letter >= 'a' && letter <= 'z', digit = letter >= '0' && letter <= '9';
        // The closing bracket already ends the tag here, so the test below names it separately to
        // keep it.
        inTag = (inTag || letter == '[') && letter != ']';
        // A placeholder lasts as long as small letters, digits or dots follow the percent sign, as
        // in "%.2f". Letters directly behind it, such as the "th" in "%dth", are therefore kept as
        // well.
        isPlaceholder = letter == '%' || (isPlaceholder && (small || digit || letter == '.'));
        // Control characters such as newlines are kept, too. The others move to the full-width
        // forms: "A" is 0x41 and becomes 0xff21.
        if (inTag || isPlaceholder || letter == ']' || letter < ' ')
            text += letter;
        else if (letter != ' ' && (!small || letters++ % 2 == 0))
            utf8::append(char32_t(letter - ' ' + 0xff00), std::back_inserter(text));
    }
    return text;
}

}  // namespace

void Translation::loadLanguage(std::string code) {
    // Set before the early returns below, so that changing to English or a real language also
    // replaces the test accent with null.
    I18N::I18nUtils::getInstance()->setAccent(code == longWorded ? longWords : code == dense ? denseLetters : nullptr);
    // The unified name of "dense" is "zh-CN"; without this return, the Chinese catalogue would be
    // loaded.
    if (code == dense) return;
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    // No catalogue is needed for English. If the file can't be read, nothing is added either, and
    // no error is raised.
    if (catalogue.empty()) return;
    const auto bytes = engine::files.read("Translations/" + catalogue + ".mo");
    if (!bytes) return;
    // The catalogues hold one form of each text: bracket tags in it choose singular or plural.
    I18N::I18nUtils::getInstance()->addMO(
        bytes->data(), bytes->size(), [](std::int32_t) { return 0; }, 1);
}

// loadLanguage() doesn't remove what was loaded before, so call this first when changing from one
// catalogue to another.
void Translation::unloadLanguage() {
    I18N::I18nUtils::getInstance()->removeAllMO();
}

// True for both kinds of Chinese and for "dense".
bool Translation::languageNeedsForcedNewlines(std::string code) {
    return getUnifiedLanguageName(std::move(code)).starts_with("zh");
}

float Translation::languageNeedsBaselineShift(std::string code) {
    return getUnifiedLanguageName(std::move(code)) == "ja" ? -0.4f : 0.0f;
}

// "zh-HK" gives "ChalkboardSE-Regular-zh-TW.fnt". A language without its own font shares the plain
// "ChalkboardSE-Regular.fnt" with English.
std::string Translation::bmFontForLanguage(std::string code, bool subtitle) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    const std::string cut = subtitle ? "ChalkboardSE-Subtitle" : "ChalkboardSE-Regular";
    const bool own = std::find(std::begin(ownFonts), std::end(ownFonts), catalogue) != std::end(ownFonts);
    return cut + (own ? "-" + catalogue : "") + ".fnt";
}

// "days.csv" becomes "days_zh-TW.csv" for "zh-HK". For English, or a name without a dot, the name
// is returned unchanged. Whether the file exists isn't checked.
std::string Translation::csvFilenameForLanguage(std::string fileName, std::string code) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    const auto dot = fileName.rfind('.');
    if (catalogue.empty() || dot == std::string::npos) return fileName;
    return fileName.insert(dot, "_" + catalogue);
}

// Japanese and Korean get marks where a line may end; Chinese gets joiners where it may not. Other
// languages keep their text as it is.
std::string Translation::forceLineBreaks(std::string text, std::string code) {
    const std::string catalogue = getUnifiedLanguageName(std::move(code));
    if (catalogue == "ja") return breakLinesJapanese(std::move(text));
    if (catalogue == "ko") return breakLinesKorean(std::move(text));
    if (catalogue == "zh-CN") return keepWordsTogether(std::move(text), simplifiedWords);
    if (catalogue == "zh-TW") return keepWordsTogether(std::move(text), traditionalWords);
    return text;
}

std::string Translation::breakLinesJapanese(std::string text) {
    return markBreaks(text, japaneseBreaks);
}
// The mark follows the space, so the space stays at the end of the line and the next one starts
// with a letter.
std::string Translation::breakLinesKorean(std::string text) {
    return markBreaks(text, koreanBreaks);
}

// The results are dropped, so running this changes no text. Each call holds a word and its note as
// literals, where a tool that scans the source can find them.
void Translation::tmpPotentialTranslations() {
    I18N::_x("cheese", "PIZZA_SKILL, .. improve your (cheese) skills ..");
    I18N::_x("sauce", "PIZZA_SKILL, .. improve your (sauce) skills ..");
    I18N::_x("topping", "PIZZA_SKILL, .. improve your (topping) skills ..");
    I18N::_x("cutting", "PIZZA_SKILL, .. improve your (cutting) skills ..");
}
