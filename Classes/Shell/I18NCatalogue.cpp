/*
 * Reads gettext MO catalogues and answers lookups in them. parseMoFile() walks the tables of
 * source texts and translations side by side and files each pair under a key made from context and
 * singular; the lookups build the same key with Entry::createKey(), so both sides must keep using
 * it. Parsing fills local variables and moves them into the MO only at the end, so a damaged
 * catalogue leaves it unloaded. Once loaded, an MO accepts no second catalogue.
 */
#include <algorithm>

#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Shell/I18N.h"

namespace I18N {

namespace {

constexpr std::uint32_t magicNumber = 0x950412de;
constexpr std::size_t headerSize = 28;

// Reads numbers in the file's own byte order. text() checks that it stays within the data, number() doesn't.
class Reader {
public:
    Reader(const std::uint8_t* bytes, std::size_t size) : bytes_(bytes), size_(size) {}

    // In the wrong byte order the magic number reads as 0xde120495, so a second try with the bytes
    // reversed settles the order. The size is checked first because number() doesn't check it.
    bool findByteOrder() {
        if (size_ < headerSize) return false;
        if (number(0) == magicNumber) return true;
        bigEndian_ = true;
        return number(0) == magicNumber;
    }

    std::uint32_t number(std::size_t offset) const {
        std::uint32_t value = 0;
        // In big-endian order the first byte is the highest: 00 00 00 05 gives 5.
        for (int i = 0; i < 4; ++i) value |= std::uint32_t(bytes_[offset + i]) << 8 * (bigEndian_ ? 3 - i : i);
        return value;
    }

    // Reads the text that record `index` of `table` points to. Returns false if the record or the text lies outside the
    // data.
    bool text(std::uint32_t table, std::uint32_t index, std::string& result) const {
        // A record is a 4-byte length and a 4-byte offset, so record 3 of a table at 28 starts at
        // 52. The sums use 64 bits, because in 32 bits those of a damaged file could wrap around
        // and pass the size checks.
        const std::uint64_t record = table + std::uint64_t(index) * 8;
        if (record + 8 > size_) return false;
        const std::uint64_t length = number(record), offset = number(record + 4);
        if (offset + length > size_) return false;
        // Copies by length, not up to a NUL, because NULs separate the singular from the plural
        // forms.
        result.assign(reinterpret_cast<const char*>(bytes_ + offset), length);
        return true;
    }

private:
    const std::uint8_t* bytes_;
    std::size_t size_;
    bool bigEndian_ = false;
};

std::string untilNul(const std::string& text) {
    return text.substr(0, text.find('\0'));
}

// Returns at least one piece, an empty one for an empty text; translate() relies on that when it
// takes the first. A NUL at the very end adds no further piece.
std::vector<std::string> splitAtNul(const std::string& text) {
    std::vector<std::string> pieces;
    std::size_t start = 0;
    do {
        const std::size_t end = std::min(text.find('\0', start), text.size());
        pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    } while (start < text.size());
    return pieces;
}

// In quotes, as in a gettext source.
std::string quoted(const std::string& text) {
    std::string result = "\"";
    for (const char letter : text) {
        if (letter == '"' || letter == '\\') result += '\\';
        letter == '\n' ? result += "\\n" : result += letter;
    }
    return result + '"';
}

}  // namespace

// "Day" with the context "Calendar" becomes "Calendar", the separator, "Day". Without a context
// the key is the singular alone. The plural isn't part of it.
std::string Entry::createKey(std::string_view singular, std::string_view context) {
    std::string key;
    key.reserve(context.size() + 1 + singular.size());
    if (!context.empty()) key.append(context).push_back(MO::CONTEXT_SEPARATOR);
    return key.append(singular);
}

std::string Entry::toString() const {
    std::string text = "[" + kind_ + "]";
    if (!singular_.empty()) text += "\n\t Singular:\t\t " + singular_;
    if (isPlural_ && !plural_.empty()) text += "\n\t Plural:\t\t " + plural_;
    if (!context_.empty()) text += "\n\t Context:\t\t " + context_;
    return text;
}

std::string NoopEntry::toString() const {
    return Entry::toString() + (domain_.empty() ? "" : "\n\t Domain:\t\t " + domain_);
}

std::string TranslateEntry::toString() const {
    std::string text = Entry::toString();
    const bool several = translations_.size() > 1;
    for (std::size_t i = 0; i < translations_.size(); ++i)
        text += "\n\t Translation" + (several ? "[" + std::to_string(i) + "]:" : std::string(":\t")) + " " +
                translations_[i];
    return text;
}

// A failed load isn't reported here; isLoaded() tells.
MO::MO(const std::string& path, PluralSelector selector, std::uint32_t pluralCount)
    : pluralCount_(pluralCount), selector_(std::move(selector)) {
    if (!path.empty()) loadMoFile(path);
}

MO::MO(const std::uint8_t* bytes, std::size_t size, PluralSelector selector, std::uint32_t pluralCount)
    : pluralCount_(pluralCount), selector_(std::move(selector)) {
    parseMoFile(bytes, size);
}

bool MO::loadMoFile(const std::string& path) {
    if (loaded_ || path.empty()) return false;
    const auto bytes = engine::files.read(path);
    if (!bytes) return false;
    parseMoFile(bytes->data(), bytes->size());
    return loaded_;
}

void MO::parseMoFile(const std::uint8_t* bytes, std::size_t size) {
    if (!bytes || loaded_) return;
    Reader reader(bytes, size);
    // findByteOrder() has to run first: it makes sure that the header is there and sets the order
    // for the numbers that follow. A format revision other than 0 is refused.
    if (!reader.findByteOrder() || reader.number(4) != 0) return;
    const std::uint32_t count = reader.number(8), sources = reader.number(12), translations = reader.number(16);

    std::string header;
    std::unordered_map<std::string, TranslateEntry> entries;
    entries.max_load_factor(1.0f);
    for (std::uint32_t i = 0; i < count; ++i) {
        std::string source, translation;
        // One unreadable entry rejects the whole catalogue; the members haven't been touched yet.
        if (!reader.text(sources, i, source) || !reader.text(translations, i, translation)) {
            engine::Log::warning("I18N", "A translation catalogue is damaged at entry %u of %u and isn't used", i,
                                 count);
            return;
        }
        // In an MO file the translation of the empty text holds the catalogue's metadata, so it is
        // kept apart from the entries.
        if (source.empty() && header.empty()) {
            header = untilNul(translation);
            continue;
        }
        TranslateEntry entry;
        const auto separator = source.find(CONTEXT_SEPARATOR);
        if (separator != std::string::npos) {
            entry.context_ = untilNul(source.substr(0, separator));
            source.erase(0, separator + 1);
        }
        entry.singular_ = untilNul(source);
        // For a source of "Day", NUL, "Days" the singular has 3 of 8 bytes, so the plural starts
        // at byte 4. Equal sizes mean that there is no plural.
        if (entry.singular_.size() < source.size()) entry.plural_ = untilNul(source.substr(entry.singular_.size() + 1));
        entry.translations_ = splitAtNul(translation);
        const std::string key = entry.getKey();
        // If a key occurs twice, the later entry wins.
        entries.insert_or_assign(key, std::move(entry));
    }
    header_ = std::move(header);
    entries_ = std::move(entries);
    loaded_ = true;
}

std::string MO::translate(const std::string& text, const std::string& context) const {
    const std::string key = Entry::createKey(text, context);
    const auto found = entries_.find(key);
    if (found != entries_.end()) return found->second.getTranslations()[0];
    // insert() reports true only for a new key, so each missing text is logged once per catalogue
    // object.
    if (!text.empty() && missing_.insert(key).second) {
        const std::string note = context.empty() ? "" : "msgctxt " + quoted(context) + " ";
        engine::Log::info("Untranslated", "%smsgid %s msgstr \"\"", note.c_str(), quoted(text).c_str());
    }
    return text;
}

std::int32_t MO::selectPluralForm(std::int32_t n) const {
    const std::int64_t form = selector_ ? selector_(n) : DEFAULT_PLURAL_EXPRESSION(n);
    // Limits the form to 0 up to pluralCount_ - 1: with 2 forms, 5 becomes 1 and -3 becomes 0. The
    // lower limit is applied last, so a count of 0 also gives form 0.
    return std::int32_t(std::max<std::int64_t>(0, std::min<std::int64_t>(form, std::int64_t(pluralCount_) - 1)));
}

std::string MO::translatePlural(const std::string& singular, const std::string& plural, std::int32_t n,
                                const std::string& context) const {
    const auto found = entries_.find(Entry::createKey(singular, context));
    const std::size_t form = std::size_t(selectPluralForm(n));
    // An entry may have fewer forms than the rule selects. With a single translation and n = 5,
    // the default rule gives form 1, which doesn't exist, so the source's plural is returned.
    if (found != entries_.end() && form < found->second.getTranslations().size())
        return found->second.getTranslations()[form];
    return n == 1 ? singular : plural;
}

}  // namespace I18N
