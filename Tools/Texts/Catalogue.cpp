/*
 * Loads the whole file into memory and walks its two parallel tables of strings: entry i of the
 * first is a key, entry i of the second its translation.
 */
#include "Texts/Catalogue.h"

#include <cstdint>
#include <cstring>
#include <fstream>
#include <iterator>

std::vector<TranslatedText> readCatalogue(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    const std::string bytes{std::istreambuf_iterator<char>(stream), {}};
    // Past the end of the file this gives 0, so a missing or empty file fails the comparison with
    // the magic number below and yields no translations.
    const auto number = [&bytes](std::size_t at) {
        std::uint32_t value = 0;
        if (at + sizeof value <= bytes.size()) std::memcpy(&value, bytes.data() + at, sizeof value);
        return std::size_t(value);
    };
    // An entry is 8 bytes: the length of the string, then its offset in the file.
    const auto text = [&](std::size_t entry) {
        const std::size_t start = number(entry + 4);
        return start < bytes.size() ? bytes.substr(start, number(entry)) : "";
    };
    std::vector<TranslatedText> translations;
    if (number(0) != 0x950412de) return translations;
    // The second condition ends the loop when a damaged file claims a huge number of entries.
    for (std::size_t i = 0; i < number(8) && i < bytes.size(); ++i) {
        const std::string key = text(number(12) + 8 * i);
        const std::size_t note = key.find('\4');
        if (key.empty()) continue;  // the header
        if (note == std::string::npos)
            translations.push_back({"", key, text(number(16) + 8 * i)});
        else
            translations.push_back({key.substr(0, note), key.substr(note + 1), text(number(16) + 8 * i)});
    }
    return translations;
}
