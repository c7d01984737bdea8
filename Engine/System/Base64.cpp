/*
 * Turns bytes into Base64 text and back. Both directions collect bits in an unsigned group,
 * highest first: the encoder cuts three bytes into four letters of six bits, while the decoder
 * pushes letters in and takes a byte out as soon as eight new bits are there. Neither keeps
 * anything between calls.
 */
#include "Engine/System/Base64.h"

namespace engine {

namespace {

constexpr char alphabet[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// 0 to 63, or -1 for a letter that isn't in the alphabet.
int valueOf(char letter) {
    if (letter >= 'A' && letter <= 'Z') return letter - 'A';
    if (letter >= 'a' && letter <= 'z') return letter - 'a' + 26;
    if (letter >= '0' && letter <= '9') return letter - '0' + 52;
    return letter == '+' ? 62 : letter == '/' ? 63 : -1;
}

}  // namespace

std::string encodeBase64(const Bytes& bytes) {
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(3, bytes.size() - i);
        std::uint32_t group = 0;
        for (std::size_t k = 0; k < 3; ++k) group = group << 8 | (k < count ? bytes[i + k] : 0u);
        // A rest of `count` bytes needs count + 1 letters. The single byte 77 makes the group
        // 0x4D0000, whose top sixes are 19 and 16, so the text is "TQ==".
        for (std::size_t k = 0; k < 4; ++k) text += k <= count ? alphabet[group >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::optional<Bytes> decodeBase64(const std::string& text) {
    if (text.size() % 4 != 0) return std::nullopt;
    std::size_t letters = text.size();
    while (letters > 0 && text.size() - letters < 2 && text[letters - 1] == '=') --letters;

    Bytes bytes;
    bytes.reserve(text.size() / 4 * 3);
    std::uint32_t group = 0;
    for (std::size_t i = 0; i < letters; ++i) {
        const int value = valueOf(text[i]);
        // A '=' that wasn't stripped from the end also fails here.
        if (value < 0) return std::nullopt;
        // Old bits fall off the top of the unsigned group, so it never needs clearing.
        group = group << 6 | std::uint32_t(value);
        // Four letters hold three bytes: the second, third and fourth complete one each.
        if (i % 4 != 0) bytes.push_back(std::uint8_t(group >> (6 - 2 * (i % 4))));
    }
    return bytes;
}

}  // namespace engine
