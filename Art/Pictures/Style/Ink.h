// Colours. The game's palette stands here: take from it before you mix a new colour.
#pragma once

namespace art {

struct Ink {
    double r = 0, g = 0, b = 0, a = 1;
};

constexpr Ink ink(unsigned rgb, double a = 1) {
    return {((rgb >> 16) & 255) / 255.0, ((rgb >> 8) & 255) / 255.0, (rgb & 255) / 255.0, a};
}

constexpr Ink mixed(Ink from, Ink to, double share) {
    return {from.r + (to.r - from.r) * share, from.g + (to.g - from.g) * share, from.b + (to.b - from.b) * share,
            from.a + (to.a - from.a) * share};
}

constexpr Ink faded(Ink ink, double opacity) {
    return {ink.r, ink.g, ink.b, ink.a * opacity};
}

// Light is warm, shade leans to wine red: that holds all pictures together.
constexpr Ink lighter(Ink ink, double share) {
    return mixed(ink, {1, 0.97, 0.86, ink.a}, share);
}
constexpr Ink darker(Ink ink, double share) {
    return mixed(ink, {0.30, 0.06, 0.14, ink.a}, share);
}

namespace palette {
constexpr Ink outline = ink(0x4F171D);  // also the colour of the game's brown texts
constexpr Ink white = ink(0xFFFFFF), black = ink(0x1E1218), cream = ink(0xFFF3DC), paper = ink(0xFBEBD0);
constexpr Ink tomato = ink(0xD8382B), red = ink(0xBD284F), alert = ink(0xFF3B3D), wine = ink(0x5C1838);
constexpr Ink orange = ink(0xF08A2C), gold = ink(0xF6B93B), cheese = ink(0xFBD268), lemon = ink(0xFFE58A);
constexpr Ink dough = ink(0xF7E2B8), crust = ink(0xE0A04E);
constexpr Ink wood = ink(0xC98A4B), woodDark = ink(0x96592F), woodLight = ink(0xE7B877), cardboard = ink(0xC9975B);
constexpr Ink basil = ink(0x54814A), leaf = ink(0x7DAF52), sage = ink(0xAAB482), mint = ink(0xA9DBC0);
constexpr Ink sky = ink(0x9AD4EC), blue = ink(0x4F8FD0), blueLight = ink(0x7478B0);
constexpr Ink pink = ink(0xF2A7B5), pinkLight = ink(0xF0E5EE);
constexpr Ink purple = ink(0x71467C), purpleDark = ink(0x431C42), purpleLight = ink(0xA078B2), lilac = ink(0xC6A3D7);
constexpr Ink steel = ink(0xBFC6CF), steelDark = ink(0x7F8896), steelLight = ink(0xE6EAEE), grey = ink(0x898584);
constexpr Ink brick = ink(0xB9573F);
}  // namespace palette

}  // namespace art
