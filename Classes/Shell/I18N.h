// Translated texts. English is built in; every other language is a catalogue in the gettext MO format.
//
// A text is looked up together with the note for its translators: I18N::_x("Day", "Calendar, .. (Day) 12 ..").
#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <unordered_set>
#include <utility>
#include <variant>
#include <vector>

#include "Shell/Text.h"

namespace I18N {

class Entry {
public:
    Entry() : Entry("Entry") {}
    virtual bool getIsPural() const { return isPlural_; }
    virtual std::string getSingular() const { return singular_; }
    virtual std::string getPlural() const { return plural_; }
    virtual std::string getContext() const { return context_; }
    virtual ~Entry() = default;
    virtual std::string getKey() const { return createKey(singular_, context_); }
    virtual std::string toString() const;

    static std::string createKey(std::string_view singular, std::string_view context);

protected:
    explicit Entry(std::string kind) : kind_(std::move(kind)) {}
    friend class MO;
    friend class I18nUtils;

    bool isPlural_ = false;
    std::string singular_, plural_, context_;
    std::string kind_;
};

// Marked for translation, but translated only later.
class NoopEntry : public Entry {
public:
    NoopEntry() : Entry("NoopEntry") {}
    std::string toString() const override;
    virtual std::string getDomain() const { return domain_; }

private:
    friend class I18nUtils;
    std::string domain_;
};

class TranslateEntry : public Entry {
public:
    TranslateEntry() : Entry("TranslateEntry") {}
    std::string toString() const override;
    // First the singular, then the plural forms.
    virtual const std::vector<std::string>& getTranslations() const { return translations_; }

private:
    friend class MO;
    std::vector<std::string> translations_;
};

// One catalogue.
class MO {
public:
    using PluralSelector = std::function<std::int32_t(std::int32_t)>;

    static constexpr char CONTEXT_SEPARATOR = '\x04';
    static constexpr std::uint32_t DEFAULT_NPLURALS = 2;
    static std::int32_t DEFAULT_PLURAL_EXPRESSION(std::int32_t n) { return n != 1 ? 1 : 0; }

    MO() : MO(std::string()) {}
    explicit MO(const std::string& path, PluralSelector selector = DEFAULT_PLURAL_EXPRESSION,
                std::uint32_t pluralCount = DEFAULT_NPLURALS);
    MO(const std::uint8_t* bytes, std::size_t size, PluralSelector selector, std::uint32_t pluralCount);
    virtual ~MO() = default;

    // Returns false if the file is missing, damaged or not a catalogue, or if a catalogue is already loaded, which then
    // stays.
    bool loadMoFile(const std::string& path);
    void parseMoFile(const std::uint8_t* bytes, std::size_t size);
    bool isLoaded() const { return loaded_; }
    const std::string& header() const { return header_; }

    // Without a translation, both return the text itself. translate() then also logs the missing entry, once.
    std::string translate(const std::string& text, const std::string& context) const;
    std::string translatePlural(const std::string& singular, const std::string& plural, std::int32_t n,
                                const std::string& context) const;
    std::int32_t selectPluralForm(std::int32_t n) const;

private:
    std::uint32_t pluralCount_;
    PluralSelector selector_;
    bool loaded_ = false;
    std::string header_;
    std::unordered_map<std::string, TranslateEntry> entries_;
    mutable std::unordered_set<std::string> missing_;  // texts already logged as untranslated
};

// A value for a numbered placeholder.
using FormatValue = std::variant<std::int64_t, double, std::string>;

class I18nUtils {
public:
    static constexpr const char* DEFAULT_DOMAIN = "default";

    static I18nUtils* getInstance();
    static void destroyInstance();
    virtual ~I18nUtils() = default;

    void addMO(const MO& catalogue, const std::string& domain = DEFAULT_DOMAIN);
    void addMO(const std::string& path, MO::PluralSelector selector, std::uint32_t pluralCount,
               const std::string& domain = DEFAULT_DOMAIN);
    void addMO(const std::uint8_t* bytes, std::size_t size, MO::PluralSelector selector, std::uint32_t pluralCount,
               const std::string& domain = DEFAULT_DOMAIN);
    void removeMO(const std::string& domain);
    void removeAllMO() { catalogues_.clear(); }
    // For the made-up languages that screens are tested with: `accent` rewrites the English texts while no catalogue is
    // loaded.
    using Accent = std::string (*)(const std::string& english);
    void setAccent(Accent accent) { accent_ = accent; }
    bool hasMO(const std::string& domain) const { return catalogues_.count(domain) != 0; }
    MO& getMO(const std::string& domain);

    std::string translate(const std::string& text, const std::string& context, const std::string& domain) const;
    std::string translatePlural(const std::string& singular, const std::string& plural, std::int32_t n,
                                const std::string& context, const std::string& domain) const;
    std::string gettext(const std::string& text, const std::string& domain) const;
    std::string xgettext(const std::string& text, const std::string& context, const std::string& domain) const;
    std::string ngettext(const std::string& singular, const std::string& plural, std::int32_t n,
                         const std::string& domain) const;
    std::string nxgettext(const std::string& singular, const std::string& plural, std::int32_t n,
                          const std::string& context, const std::string& domain) const;
    NoopEntry ngettextNoop(const std::string& singular, const std::string& plural, const std::string& domain) const;
    NoopEntry nxgettextNoop(const std::string& singular, const std::string& plural, const std::string& context,
                            const std::string& domain) const;
    std::string translateNooped(const NoopEntry& entry, std::int32_t n, const std::string& domain) const;

    // Puts values into numbered placeholders: "half %s1 and half %s2", "%.2f1". A translation may use them in any
    // order. Each value is formatted as its placeholder says, as far as the two fit together.
    template <class... Values>
    static std::string formatMatch(const std::string& format, const Values&... values) {
        return formatValues(format, {asValue(values)...});
    }
    static std::string formatValues(const std::string& format, const std::vector<FormatValue>& values);

private:
    template <class T>
    static FormatValue asValue(const T& value) {
        if constexpr (std::is_floating_point_v<T>)
            return double(value);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return std::int64_t(value);
        else
            return std::string(value);
    }

    std::unordered_map<std::string, MO> catalogues_;
    Accent accent_ = nullptr;
};

// Translates a text that has a note for translators.
std::string _x(const std::string& text, const std::string& context,
               const std::string& domain = I18nUtils::DEFAULT_DOMAIN);
std::string _x(const Text& text);
// Without a note.
std::string __(const std::string& text, const std::string& domain = I18nUtils::DEFAULT_DOMAIN);

}  // namespace I18N
