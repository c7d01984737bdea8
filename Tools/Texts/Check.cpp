#include "Texts/Check.h"

#include <algorithm>
#include <regex>
#include <set>

namespace {

// A numbered placeholder (%s1) counts once, however often a translation repeats it. Without a number (%s) each one
// counts, as each stands for a value of its own.
std::multiset<std::string> placeholdersOf(const std::string& text) {
    static const std::regex placeholder("%%|%[-+0 ]*[0-9]*(\\.[0-9]+)?[a-z]([0-9]*)");
    std::multiset<std::string> found;
    for (std::sregex_iterator match(text.begin(), text.end(), placeholder), end; match != end; ++match)
        if (match->str() != "%%" && ((*match)[2].length() == 0 || !found.contains(match->str())))
            found.insert(match->str());
    return found;
}

// The tag without its grammar: "Toppings" and "with topping" are forms of "topping".
const std::string& formOf(const std::string& tag) {
    static const std::string topping = "topping", order = "order";
    static const std::set<std::string> toppings = {"Topping", "toppings", "Toppings", "with topping"};
    return toppings.contains(tag) ? topping : tag == "with order" ? order : tag;
}

// The tags that a translation must keep. Pauses are up to the translator, and so are wordings that depend on gender or
// amount, such as [m:...:f:...].
std::multiset<std::string> tagsOf(const std::string& text) {
    std::multiset<std::string> found;
    for (std::size_t open = text.find('['); open != std::string::npos; open = text.find('[', open + 1)) {
        const std::string tag = text.substr(open + 1, text.find(']', open) - open - 1), &form = formOf(tag);
        const bool isFree =
            tag == "pause" || tag.starts_with("m:") || tag.starts_with("f:") || tag.starts_with("amount:");
        // Each [order] stands for the next pizza, so a translation needs just as many. Other tags may come more than
        // once.
        if (!isFree && (form == "order" || !found.contains(form))) found.insert(form);
    }
    return found;
}

std::string listed(const std::multiset<std::string>& words) {
    std::string list;
    for (const std::string& word : words) list += (list.empty() ? "" : ", ") + word;
    return list.empty() ? "none" : list;
}

// Counts the letters outside tags: a translator can't shorten the words that a tag stands for.
std::size_t lettersOf(const std::string& text) {
    std::size_t letters = 0;
    bool inTag = false;
    for (const char byte : text) {
        inTag |= byte == '[';
        letters += !inTag && (byte & 0xC0) != 0x80;
        inTag &= byte != ']';
    }
    return letters;
}

std::size_t greatestLength(std::size_t english, const std::string& language) {
    static const std::set<std::string> dense = {"zh-CN", "zh-TW", "ja", "ko"};
    return dense.contains(language) ? english / 2 + 12 : english * 11 / 10 + 30;
}

}  // namespace

std::vector<std::string> faultsOf(const TranslatedText& text, const std::string& language) {
    std::vector<std::string> faults;
    const auto placeholders = placeholdersOf(text.text), wantedPlaceholders = placeholdersOf(text.english);
    if (placeholders != wantedPlaceholders)
        faults.push_back("has the placeholders " + listed(placeholders) + " instead of " + listed(wantedPlaceholders));
    const auto tags = tagsOf(text.text), wantedTags = tagsOf(text.english);
    if (tags != wantedTags) faults.push_back("has the tags " + listed(tags) + " instead of " + listed(wantedTags));
    if (std::count(text.text.begin(), text.text.end(), '[') != std::count(text.text.begin(), text.text.end(), ']'))
        faults.push_back("opens or closes a bracket too many");
    for (const auto& [letter, name] :
         {std::pair('#', "a #"), std::pair('\n', "a line break"), std::pair('\'', "a typewriter’s apostrophe"),
          std::pair('"', "a typewriter’s quote")})
        if (text.text.find(letter) != std::string::npos && text.english.find(letter) == std::string::npos)
            faults.push_back(std::string("contains ") + name);
    const std::size_t length = lettersOf(text.text), greatest = greatestLength(lettersOf(text.english), language);
    if (length > greatest)
        faults.push_back("has " + std::to_string(length) + " letters, more than " + std::to_string(greatest));
    return faults;
}
