// The people at the counter, 360 x 520: a body without a face, and the faces and mouths that the game lays over it.
// Everybody is made of the same parts; what is his alone is drawn by `behind`, `onTop` and `inFront`.
#pragma once

#include <functional>

#include "Workshop/Painter.h"

namespace art {

constexpr Ink skinLight = ink(0xF9D2AE), skinRosy = ink(0xF7C0A0), skinTan = ink(0xE0A878), skinBrown = ink(0xB5774C),
              skinDark = ink(0x8A5636);

struct Customer {
    enum class Build { Thin, Usual, Stout, Child };
    enum class Hair { Bald, Short, Messy, Slick, Bob, Long, Curls, Bun, Plaits };
    enum class Wear { Shirt, Jumper, Dress, Suit, Jacket, Robe, Overalls, Apron, Cape, Fur };
    enum class Kind { Human, Dog, Cat, Wolf, Skull };
    using Draw = std::function<void(Canvas&)>;

    Build build = Build::Usual;
    Ink skin = skinLight;
    Hair hair = Hair::Short;
    Ink hairInk = ink(0x6A3A24);
    Wear wear = Wear::Shirt;
    Ink top = palette::tomato, second = palette::cream;  // the second: collar, shirt below, stripes
    bool stripes = false, moustache = false, beard = false, glasses = false, lashes = false;
    Kind kind = Kind::Human;
    // The middle of the canvas is 0 for x; y is 0 at its upper edge. The head's middle is at 0, 110.
    Draw pattern = nullptr;  // on the clothes, cut by their outline
    Draw behind = nullptr, onTop = nullptr, inFront = nullptr, overFace = nullptr;
};

Painter::Paint customer(const Customer& looks);

}  // namespace art
