/*
 * Builds a piece of 32 bars in D minor from four sections of eight: a sneaking tune, a haunting
 * one, a clockwork one, and the sneaking tune again over its first chords. Chords are laid for the
 * whole length, then melodies, accompaniment and drums are placed by bar number. Brush and kick
 * wait until bar 8, so the first section stays thin.
 */
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

// On tiptoe past the pantry.
constexpr auto sneaking =
    "D4:.5 r F4 r A4 G#4 A4 r | F4 r D4 r C#4 D4 r r | G4 r Bb4 r D5 C#5 D5 r | C#5 r A4 r G4 E4 r r |"
    "D4 r F4 r A4 G#4 A4 r | D5 r Ab4 r F4 Ab4 r r | G4 Bb4 E4 G4 C#5 A4 G4 E4 | D4:1 r A3:.5 r D4 r";
constexpr auto haunting =
    "A4:1.5 Bb4:.5 A4:2 | G4:1.5 A4:.5 Bb4:2 | A4:1 F4 D4 F4 | E4:3 r:1 |"
    "A4:1.5 Bb4:.5 A4:1 D5 | D5:1.5 C5:.5 Bb4:1 G4 | Ab4 Bb4 A4 C#5 | D5:3 r:1";
// The first notes of the first five bars step down by semitones, D5 C#5 C5 B4 Bb4. The chords at
// bar 16 follow them: Dm, Dmmaj7, Dm7, Dm6, Bb. Changing one side alone breaks the descent.
constexpr auto clockwork =
    "D5:1 F5 A5 F5 | C#5 F5 A5 F5 | C5 F5 A5 F5 | B4 F5 A5 F5 |"
    "Bb4 D5 F5 D5 | E5 D5 Bb4 G4 | C#5:2 E5:1 G5 | A5 r r r";

const Recipe halloween("Audio/Halloween Theme", [](const Order& order) {
    constexpr auto sneakingChords = "Dm | Dm | Gm6 | A7 | Dm | Bb7 | Em7b5 A7 | Dm";
    Band band({.seconds = order.seconds, .bars = 32, .swing = 0.6});
    band.chords(0, sneakingChords);
    band.chords(8, "Dm | Gm | Dm | A7 | Dm | Gm | Bb7 A7 | Dm");
    band.chords(16, "Dm | Dmmaj7 | Dm7 | Dm6 | Bb | Gm6 | A7 | A7");
    band.chords(24, sneakingChords);

    band.melody({pizzicato, 0.9, 0.2, 0.35}, 0, sneaking);
    band.melody({organ, 0.34, -0.15, 0.4}, 8, haunting);
    band.melody({musicBox, 0.4, 0.25, 0.5}, 16, clockwork);
    band.melody({pizzicato, 0.9, 0.2, 0.35}, 24, sneaking);
    band.melody({clarinet, 0.25, -0.2, 0.35, 0.6}, 24, sneaking);

    band.comp({organ, 0.05, -0.3, 0.4, 1}, 0, 8, "o-------", 57);
    // The organ has the melody in bars 8 to 15, so the plucked strings take the chords there and
    // hand them back at bar 16.
    band.comp({pizzicato, 0.2, 0.3, 0.3}, 8, 16, ". x . x", 57);
    band.comp({organ, 0.07, -0.3, 0.4, 1}, 16, 32, "o-------", 57);
    band.bass({pizzicato, 0.8, -0.05, 0.2}, 0, 32, "1 . 5 . | 1 . 5 a", 38);
    band.drums({rim, 0.15, 0.4, 0.4}, 0, 32, "..x...x. | ..x..xx.");
    band.drums({brush, 0.15, 0.2, 0.3}, 8, 32, ". x . x");
    band.drums({kick, 0.25, 0, 0.1}, 8, 32, "x . o .");
    return band.finish(2);
});

}  // namespace

}  // namespace sounds
