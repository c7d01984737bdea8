/*
 * Builds a fixed look for each of several townspeople, so that one face can be recognised in
 * different clothes. Every function returns a fresh Customer by value and sets only what marks the
 * person; the other members keep their defaults. with() from the header then changes a copy. The
 * initialisers must follow the order in which Customer declares its members, or they don't
 * compile.
 */
#include "Motifs/Neighbours.h"
#include "Motifs/Wardrobe.h"

namespace art {

using namespace wardrobe;

Customer collarLady() {
    return {.woman = true, .face = Face::Heart, .skin = skinRosy, .hair = Hair::Bun, .hairInk = ink(0x8A4A34)};
}

// The folded arms are part of the look, so a costume that needs the hands free has to change them
// through with().
Customer silverLady() {
    return {.woman = true,
            .skin = skinRosy,
            .hair = Hair::Bun,
            .hairInk = ink(0xC8C4D0),
            .arms = Arms::Folded,
            .glasses = true,
            .old = true};
}

Customer strawHatWoman() {
    return {.woman = true,
            .nose = Nose::Pointed,
            .skin = skinTan,
            .hair = Hair::Waves,
            .hairInk = ink(0x8A4A2C),
            .freckles = true};
}

Customer longHairedMan() {
    return {.build = Build::Thin,
            .face = Face::Long,
            .nose = Nose::Long,
            .skin = skinLight,
            .hair = Hair::Long,
            .hairInk = ink(0x3A2E40)};
}

Customer brownBeard() {
    return {.face = Face::Square,
            .nose = Nose::Broad,
            .skin = skinRosy,
            .hair = Hair::Short,
            .hairInk = ink(0x8A5634),
            .beard = true};
}

// Shares build, face, nose and skin with longHairedMan(); only the hair tells them apart.
Customer tallMan() {
    return {.build = Build::Thin,
            .face = Face::Long,
            .nose = Nose::Long,
            .skin = skinLight,
            .hair = Hair::Slick,
            .hairInk = ink(0xB88A50)};
}

Customer workman() {
    return {
        .face = Face::Square, .nose = Nose::Broad, .skin = skinBrown, .hair = Hair::Short, .hairInk = ink(0x3A2826)};
}

Customer moustachedMan() {
    return {.build = Build::Broad,
            .face = Face::Square,
            .nose = Nose::Broad,
            .skin = skinRosy,
            .hair = Hair::Slick,
            .hairInk = ink(0x5A3A2C),
            .moustache = true};
}

Customer parcelMan() {
    return {.nose = Nose::Pointed, .skin = skinTan, .hair = Hair::Messy, .hairInk = ink(0x5A3A2C)};
}

}  // namespace art
