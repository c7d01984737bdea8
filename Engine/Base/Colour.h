/*
 * Colours as bytes, with and without opacity. A Colour turns into an opaque Colour4 by itself, but
 * the way back must be written out because it drops the opacity.
 */
#pragma once

#include <cstdint>

namespace engine {

struct Colour {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;

    constexpr bool operator==(const Colour&) const = default;
    // One colour seen through the other.
    constexpr Colour operator*(Colour other) const {
        // The products are worked out as int, so they don't overflow a byte. Dividing by 255 makes
        // white neutral, and 128 seen through 128 gives 64.
        return {std::uint8_t(r * other.r / 255), std::uint8_t(g * other.g / 255), std::uint8_t(b * other.b / 255)};
    }
    static const Colour white, black;
};

// Defined out here because a struct can't hold a constexpr value of its own type while it is still
// incomplete.
inline constexpr Colour Colour::white{255, 255, 255};
inline constexpr Colour Colour::black{0, 0, 0};

// A colour with opacity, 0 (clear) to 255.
struct Colour4 {
    std::uint8_t r = 255;
    std::uint8_t g = 255;
    std::uint8_t b = 255;
    std::uint8_t a = 255;

    constexpr Colour4() = default;
    constexpr Colour4(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    constexpr Colour4(Colour colour, std::uint8_t a = 255) : Colour4(colour.r, colour.g, colour.b, a) {}

    constexpr bool operator==(const Colour4&) const = default;
    constexpr explicit operator Colour() const { return {r, g, b}; }
    static const Colour4 white, black, clear;
};

inline constexpr Colour4 Colour4::white{255, 255, 255, 255};
inline constexpr Colour4 Colour4::black{0, 0, 0, 255};
inline constexpr Colour4 Colour4::clear{0, 0, 0, 0};

}  // namespace engine
