// Keys of which there are many: a fixed part and a name or a number.
#pragma once

#include <charconv>
#include <cstdint>
#include <string>
#include <string_view>

namespace profile {

// Good until the next key is joined. One place serves them all: the game reads such keys all the time, and this way it
// needs no memory for them.
inline std::string_view joined(std::string_view first, std::string_view second) {
    static thread_local std::string key;
    key.assign(first).append(second);
    return key;
}

inline std::string_view joined(std::string_view first, std::int64_t number) {
    char digits[24];
    const auto end = std::to_chars(digits, digits + sizeof digits, number).ptr;
    return joined(first, std::string_view(digits, std::size_t(end - digits)));
}

}  // namespace profile
