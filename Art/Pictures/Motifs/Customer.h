// The people at the counter, 360 x 520: a body without a face, and the faces and mouths that the game lays over it.
// Everybody is made of the same parts; what only one person has is drawn by the functions at the end of `Customer`.
#pragma once

#include <functional>

#include "Workshop/Painter.h"

namespace art {

constexpr Ink skinLight = ink(0xF9D2AE), skinRosy = ink(0xF7C0A0), skinTan = ink(0xE0A878), skinBrown = ink(0xB5774C),
              skinDark = ink(0x8A5636);

struct Customer {
    enum class Build { Usual, Thin, Stout, Broad, Child };
    enum class Face { Round, Long, Square, Heart };
    enum class Nose { Button, Broad, Long, Pointed };
    enum class Hair { Bald, Ring, Short, Messy, Slick, Quiff, Bob, Long, Waves, Tail, Curls, Cloud, Bun, Plaits };
    enum class Wear { Shirt, Tee, Jumper, Hood, Vest, Dress, Suit, Jacket, Robe, Overalls, Apron, Cape, Fur };
    enum class Print { Plain, Stripes, Dots, Checks, Flowers };
    enum class Arms { Down, Hip, Hips, Folded, Strap, Wave };
    enum class Kind { Human, Dog, Cat, Wolf, Skull };
    using Draw = std::function<void(Canvas&)>;

    Build build = Build::Usual;
    bool woman = false;
    Face face = Face::Round;
    Nose nose = Nose::Button;
    Ink skin = skinLight;
    Hair hair = Hair::Short;
    Ink hairInk = ink(0x6A3A24);
    Wear wear = Wear::Shirt;
    Ink top = palette::tomato, second = palette::cream;  // `second`: collar, print, apron, shirt under a jacket
    Print print = Print::Plain;
    Arms arms = Arms::Down;
    double tilt = 0;  // of the head, degrees
    bool moustache = false, beard = false, glasses = false, freckles = false, old = false;
    bool gloves = false, bowTie = false;
    bool roomForHat = false;  // hides the hair above the hat's brim; `onHead` draws the hat itself
    Kind kind = Kind::Human;
    // For the functions below, x is 0 in the middle of the canvas and y is 0 near its upper edge. The middle of the
    // head is 0, 110; `onHead` and `overFace` tilt with it. Only `holds` has its own space, with the hand at 2, 18.
    Draw pattern = nullptr;  // on the clothes, cut off at their outline
    Draw behind = nullptr, onChest = nullptr, holds = nullptr, onHead = nullptr, overFace = nullptr;
};

Painter::Paint customer(const Customer& looks);

}  // namespace art
