// The stream cipher of the saved game and the server's messages. Enciphering twice gives the plain bytes again.
#pragma once

#include <array>
#include <cstdint>
#include <string>

class RC4 {
public:
    // With an empty key, the bytes stay as they are.
    explicit RC4(const std::string& key) : key_(key.c_str()) {}

    // Enciphers the bytes in place. Every call starts at the beginning of the key stream.
    void Encode(std::uint8_t* bytes, std::int64_t length);

private:
    void scheduleKey();

    std::array<std::uint8_t, 256> state_{};
    std::string key_;
    std::uint8_t i_ = 0;
    std::uint8_t j_ = 0;
};
