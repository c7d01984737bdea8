// FNV-1a: a short hash, the same on every machine, that changes with any single byte. No protection against deliberate
// forgery.
#pragma once

#include <cstdint>
#include <cstdio>
#include <span>
#include <string>
#include <string_view>

namespace engine {

inline std::uint64_t hash(std::span<const std::uint8_t> bytes) {
    std::uint64_t sum = 0xcbf29ce484222325;
    for (const std::uint8_t byte : bytes) sum = (sum ^ byte) * 0x100000001b3;
    return sum;
}

// 16 digits that stand for a text, in a file's name for example.
inline std::string hashText(std::string_view text) {
    char digits[17];
    const auto* start = reinterpret_cast<const std::uint8_t*>(text.data());
    std::snprintf(digits, sizeof digits, "%016llX", static_cast<unsigned long long>(hash({start, text.size()})));
    return digits;
}

}  // namespace engine
