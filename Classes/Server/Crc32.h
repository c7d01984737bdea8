// The checksum of the server's messages, the same as everybody's CRC-32.
#pragma once

#include <array>
#include <cstdint>

class crc32 {
public:
    // Inverting before and after lets calls follow one another: "ab" and then "c" give the value
    // of "abc". A length of 0 changes nothing.
    void ProcessCRC(const std::uint8_t* bytes, int length) {
        value = ~value;
        for (int i = 0; i < length; ++i) value = table[(value ^ bytes[i]) & 0xFF] ^ (value >> 8);
        value = ~value;
    }

    std::uint32_t value = 0;

private:
    static constexpr std::array<std::uint32_t, 256> table = [] {
        std::array<std::uint32_t, 256> entries{};
        for (std::uint32_t n = 0; n < entries.size(); ++n) {
            std::uint32_t entry = n;
            // A set low bit mixes in the polynomial: 128 reaches 1 after seven shifts, so entry
            // 128 is 0xEDB88320 itself.
            for (int bit = 0; bit < 8; ++bit) entry = entry >> 1 ^ (entry & 1 ? 0xEDB88320 : 0);
            entries[n] = entry;
        }
        return entries;
    }();
};
