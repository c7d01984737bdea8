/*
 * Looks texts up in one catalogue per domain and fills values into numbered placeholders. The
 * lookup methods, including the shortcuts _x() and __(), all end in translate() or
 * translatePlural(), which fall back to the source text if the domain has no catalogue.
 * formatValues() doesn't touch the catalogues: it collects the placeholders of a format, prints
 * the values with snprintf after matching each to its conversion, and then joins the pieces.
 */
#include "Shell/I18N.h"

#include <algorithm>
#include <cstdio>
#include <map>

namespace I18N {

namespace {

// After destroyInstance() the next getInstance() creates a new object, without catalogues or
// accent. Pointers fetched earlier are then invalid.
I18nUtils* instance = nullptr;
constexpr std::size_t longestValue = 102396;

bool isDigit(char letter) {
    return letter >= '0' && letter <= '9';
}

// "%-5.2f1": a printf conversion and the number of its value.
struct Placeholder {
    std::size_t start, end;
    std::string flags;   // everything between the percent sign and the length modifier
    std::string length;  // h, hh, l, ll ...
    char conversion;
    std::string digits;
    unsigned long number;
};

// Reads one placeholder from the percent sign at `start`. "%-5.2f1" gives the flags "-5.2", no
// length, the conversion f and the number 1. Without a number after the conversion it returns
// false, so "100%" and a bare "%d" stay ordinary text; `result` may then be half filled and must
// not be used.
bool readPlaceholder(const std::string& format, std::size_t start, Placeholder& result) {
    std::size_t i = start + 1;
    const auto skip = [&format, &i](auto matches) {
        while (i < format.size() && matches(format[i])) ++i;
    };
    skip([](char c) { return c == '-'; });
    skip([](char c) { return c == '+' || c == '#' || c == ' ' || c == '0'; });
    skip(isDigit);
    if (i < format.size() && format[i] == '.') ++i;
    skip(isDigit);
    result.flags = format.substr(start + 1, i - start - 1);
    const std::size_t length = i;
    if (i < format.size() && std::string("jztL").find(format[i]) != std::string::npos)
        ++i;
    else
        while (i < format.size() && i < length + 2 && (format[i] == 'h' || format[i] == 'l')) ++i;
    result.length = format.substr(length, i - length);
    // The conversion n isn't accepted, because printf would write to memory for it instead of
    // printing.
    if (i >= format.size() || std::string("csdioxXufFeEaAgGp").find(format[i]) == std::string::npos) return false;
    result.conversion = format[i++];
    const std::size_t digits = i;
    skip(isDigit);
    if (i == digits) return false;
    result.digits = format.substr(digits, i - digits);
    // More than nine digits give 0, which formatValues() never fills, so std::stoul can't throw
    // for a number out of range.
    result.number = result.digits.size() > 9 ? 0 : std::stoul(result.digits);
    result.start = start;
    result.end = i;
    return true;
}

template <class T>
std::string print(const std::string& conversion, T value) {
    // The first call only measures. The buffer has one byte more for the closing NUL that snprintf
    // writes, and the resize below removes it again.
    const int length = std::snprintf(nullptr, 0, conversion.c_str(), value);
    if (length <= 0) return "";
    std::string text(std::size_t(length) + 1, '\0');
    std::snprintf(text.data(), text.size(), conversion.c_str(), value);
    text.resize(std::min(std::size_t(length), longestValue));
    return text;
}

std::string plainText(const FormatValue& value) {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<std::int64_t>(&value)) return std::to_string(*number);
    return print("%g", std::get<double>(value));
}

// Formats the value as printf would. If it doesn't fit its placeholder, it isn't misread but appears as plain text.
std::string formatted(const Placeholder& placeholder, const FormatValue& value) {
    const std::string start = "%" + placeholder.flags;
    const char conversion = placeholder.conversion;
    // A width or precision of six digits or more is a translator's slip: the value then appears as plain text.
    std::size_t digits = 0;
    // Each run of digits is counted by itself, because any other character resets the count:
    // "12345.12345" passes, "123456" doesn't. A leading 0 flag counts as a digit too.
    for (const char letter : placeholder.flags) {
        digits = isDigit(letter) ? digits + 1 : 0;
        if (digits > 5) return plainText(value);
    }
    // The length modifier is dropped, since "%ls" would expect wide characters. A precision cuts
    // the text: "%.3s1" turns "pizza" into "piz".
    if (conversion == 's') {
        const auto* text = std::get_if<std::string>(&value);
        return text ? print(start + "s", text->c_str()) : plainText(value);
    }
    // With a number conversion snprintf would misread a text argument, so the text appears as it
    // is.
    if (std::holds_alternative<std::string>(value)) return plainText(value);
    // Whole numbers are converted because snprintf expects a double here: 3 in "%.1f1" becomes
    // "3.0". The modifier L is dropped, as it would ask for a long double.
    if (std::string("aAeEfFgG").find(conversion) != std::string::npos) {
        const auto* number = std::get_if<std::int64_t>(&value);
        return print(start + conversion, number ? double(*number) : std::get<double>(value));
    }
    const auto* whole = std::get_if<std::int64_t>(&value);
    // A fraction isn't cut to fit a whole-number conversion: 2.5 in "%d1" appears as "2.5".
    if (!whole || conversion == 'p') return plainText(value);
    if (conversion == 'c') return print(start + "c", int(std::uint8_t(*whole)));
    if (placeholder.length == "ll") return print(start + "ll" + conversion, static_cast<long long>(*whole));
    // The value is passed as an int below, so only h and hh may stay. With l, j, z or t snprintf
    // would expect an argument of another type.
    const std::string small = placeholder.length == "h" || placeholder.length == "hh" ? placeholder.length : "";
    return print(start + small + conversion, int(*whole));
}

}  // namespace

I18nUtils* I18nUtils::getInstance() {
    if (!instance) instance = new I18nUtils;
    return instance;
}

void I18nUtils::destroyInstance() {
    delete instance;
    instance = nullptr;
}

// A second catalogue for the same domain replaces the first.
void I18nUtils::addMO(const MO& catalogue, const std::string& domain) {
    catalogues_.insert_or_assign(domain.empty() ? DEFAULT_DOMAIN : domain, catalogue);
}

void I18nUtils::addMO(const std::string& path, MO::PluralSelector selector, std::uint32_t pluralCount,
                      const std::string& domain) {
    // If the file can't be loaded, an empty catalogue is still stored: hasMO() is then true and
    // texts come back untranslated.
    if (!path.empty()) addMO(MO(path, std::move(selector), pluralCount), domain);
}

void I18nUtils::addMO(const std::uint8_t* bytes, std::size_t size, MO::PluralSelector selector,
                      std::uint32_t pluralCount, const std::string& domain) {
    if (bytes) addMO(MO(bytes, size, std::move(selector), pluralCount), domain);
}

void I18nUtils::removeMO(const std::string& domain) {
    catalogues_.erase(domain);
}

MO& I18nUtils::getMO(const std::string& domain) {
    // Creates an empty catalogue if the domain has none, after which translate() no longer uses
    // the accent for this domain.
    return catalogues_[domain.empty() ? DEFAULT_DOMAIN : domain];
}

std::string I18nUtils::translate(const std::string& text, const std::string& context, const std::string& domain) const {
    const auto found = catalogues_.find(domain);
    // Texts of a single byte are left without an accent.
    if (found == catalogues_.end()) return accent_ && text.size() > 1 ? accent_(text) : text;
    return found->second.translate(text, context);
}

std::string I18nUtils::translatePlural(const std::string& singular, const std::string& plural, std::int32_t n,
                                       const std::string& context, const std::string& domain) const {
    const auto found = catalogues_.find(domain);
    // English rule: 1 takes the singular, 0 and 2 the plural.
    if (found == catalogues_.end()) return n == 1 ? singular : plural;
    return found->second.translatePlural(singular, plural, n, context);
}

std::string I18nUtils::gettext(const std::string& text, const std::string& domain) const {
    return translate(text, "", domain);
}

std::string I18nUtils::xgettext(const std::string& text, const std::string& context, const std::string& domain) const {
    return translate(text, context, domain);
}

std::string I18nUtils::ngettext(const std::string& singular, const std::string& plural, std::int32_t n,
                                const std::string& domain) const {
    return translatePlural(singular, plural, n, "", domain);
}

std::string I18nUtils::nxgettext(const std::string& singular, const std::string& plural, std::int32_t n,
                                 const std::string& context, const std::string& domain) const {
    return translatePlural(singular, plural, n, context, domain);
}

NoopEntry I18nUtils::ngettextNoop(const std::string& singular, const std::string& plural,
                                  const std::string& domain) const {
    return nxgettextNoop(singular, plural, "", domain);
}

// Only packs the texts. The lookup happens in translateNooped(), with the catalogue that is loaded
// by then.
NoopEntry I18nUtils::nxgettextNoop(const std::string& singular, const std::string& plural, const std::string& context,
                                   const std::string& domain) const {
    NoopEntry entry;
    entry.isPlural_ = true;
    entry.singular_ = singular;
    entry.plural_ = plural;
    entry.context_ = context;
    entry.domain_ = domain;
    return entry;
}

// The entry's own domain wins; `domain` counts only if the entry has none.
std::string I18nUtils::translateNooped(const NoopEntry& entry, std::int32_t n, const std::string& domain) const {
    return translatePlural(entry.singular_, entry.plural_, n, entry.context_,
                           entry.domain_.empty() ? domain : entry.domain_);
}

std::string I18nUtils::formatValues(const std::string& format, const std::vector<FormatValue>& values) {
    std::vector<Placeholder> placeholders;
    std::map<unsigned long, std::size_t> first;  // for each number, the index of its first placeholder
    for (std::size_t i = 0; i < format.size();) {
        Placeholder placeholder;
        if (format[i] != '%' || !readPlaceholder(format, i, placeholder)) {
            ++i;
            continue;
        }
        i = placeholder.end;
        // emplace() keeps an existing entry, so a repeated number still points to its first
        // placeholder.
        if (placeholder.number >= 1) first.emplace(placeholder.number, placeholders.size());
        placeholders.push_back(std::move(placeholder));
    }

    // The lowest number gets the first value, and so on. A number that is too high, such as the 12 in "%d1 %d12" with
    // its two placeholders, stays as it is.
    std::map<unsigned long, std::string> texts;
    // In "%s2 of %s1" with the values "a" and "b", number 1 gets "a" and number 2 gets "b", so the
    // result is "b of a". Surplus values are ignored, and placeholders left without a value stay
    // as written.
    std::size_t next = 0;
    for (const auto& [number, index] : first)
        if (number <= first.size() && next < values.size())
            texts[number] = formatted(placeholders[index], values[next++]);

    std::string result;
    std::size_t copied = 0;
    for (const Placeholder& placeholder : placeholders) {
        const auto text = texts.find(placeholder.number);
        // A repeated number reuses the text formatted for its first placeholder, whatever its own
        // flags say. If it is spelled differently, as in "%d01" after "%d1", it stays as it is.
        if (text == texts.end() || placeholder.digits != placeholders[first[placeholder.number]].digits) continue;
        // Copies the format since the last replacement, then the value. Inserted values aren't
        // searched again, so a percent sign in one does no harm to the rest.
        result.append(format, copied, placeholder.start - copied).append(text->second);
        copied = placeholder.end;
    }
    return result.append(format, copied, std::string::npos);
}

std::string _x(const std::string& text, const std::string& context, const std::string& domain) {
    return I18nUtils::getInstance()->xgettext(text, context, domain);
}

// The translator's note is the context and thus part of the lookup key: another note is another
// entry.
std::string _x(const Text& text) {
    return _x(text.english, text.note);
}

// Looks up with an empty context, so it doesn't find entries that were stored with a note.
std::string __(const std::string& text, const std::string& domain) {
    return I18nUtils::getInstance()->gettext(text, domain);
}

}  // namespace I18N
