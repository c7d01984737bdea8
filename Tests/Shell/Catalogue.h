// Makes a catalogue like those of the translators' tool. \4 separates the note from the text, \0 the singular from the
// plural.
#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

using Translations = std::vector<std::pair<std::string, std::string>>;

inline std::vector<std::uint8_t> catalogue(const Translations& texts, bool bigEndian = false) {
    std::vector<std::uint8_t> bytes;
    const auto write = [&](std::uint32_t number) {
        for (int i = 0; i < 4; ++i) bytes.push_back(std::uint8_t(number >> 8 * (bigEndian ? 3 - i : i)));
    };
    const auto count = std::uint32_t(texts.size());
    // Seven numbers of 4 bytes make 28, where the table of originals begins. Each entry takes 8
    // bytes, a length and an offset, so with 4 texts the table of translations begins at 60 and
    // the texts themselves at 92.
    for (const std::uint32_t number : {0x950412deu, 0u, count, 28u, 28 + 8 * count, 0u, 0u}) write(number);
    std::uint32_t offset = 28 + 16 * count;
    std::string all;
    for (const auto part : {&Translations::value_type::first, &Translations::value_type::second})
        for (const auto& pair : texts) {
            // The length leaves out the closing zero, and the offset must be taken before the text
            // is appended.
            write(std::uint32_t((pair.*part).size()));
            write(offset + std::uint32_t(all.size()));
            all += pair.*part + '\0';
        }
    bytes.insert(bytes.end(), all.begin(), all.end());
    return bytes;
}
