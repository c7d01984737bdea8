/*
 * Builds a march of forty bars in four sections: an opening, an answer, a trio twice as long as
 * either, and the answer again. The note strings hold the melodies, and the recipe sets them over
 * chords at matching bar numbers, so a melody, its chords and its start bar have to be changed
 * together. Tuba, trombone and drums run through the whole piece, while the leading instruments
 * change with the section.
 */
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

// Lengths carry on across bar lines: "C5" at the start of the third bar takes its one beat from
// the "G5:1 F5" before it. The last two beats, F4 F4 G4 A4, lead up to the Bb4 that begins the
// answer.
constexpr auto opening =
    "Bb4:1 D5:.5 D5 F5:1 D5 | Bb5:1.5 A5:.5 G5:1 F5 | C5 Eb5:.5 Eb5 A5:1 F5 | G5:1.5 F5:.5 Eb5:1 C5 |"
    "A4 C5:.5 C5 Eb5:1 C5 | G5:1.5 F5:.5 Eb5:1 A4 | Bb4:.5 C5 D5 Eb5 F5:1 D5 | Bb4 r F4:.5 F4 G4 A4";
constexpr auto answer =
    "Bb4:1 D5:.5 D5 F5:1 D5 | Ab5:1.5 G5:.5 F5:1 D5 | G5 Eb5:.5 Eb5 Bb4:1 Eb5 | Gb5:1.5 F5:.5 Eb5:1 C5 |"
    "D5 F5:.5 F5 Bb5:1 F5 | G5 F5:.5 D5 B4:1 D5 | C5:.5 E5 G5 E5 Eb5:1 A4 | Bb4 F4 Bb4 r";
// Has the same rhythm as answer note for note and stays below it throughout. Change a length in
// one and the two trumpets drift apart.
constexpr auto answerBelow =
    "F4:1 Bb4:.5 Bb4 D5:1 Bb4 | F5:1.5 Eb5:.5 D5:1 Ab4 | Eb5 Bb4:.5 Bb4 G4:1 Bb4 | C5:1.5 C5:.5 Bb4:1 Gb4 |"
    "Bb4 D5:.5 D5 F5:1 D5 | D5 B4:.5 B4 G4:1 B4 | G4:.5 C5 E5 C5 A4:1 Eb4 | D4 D4 D4 r";
// Ends with the same four lead-in notes as the opening, since the answer follows here too.
constexpr auto trio =
    "G4:2 F4:1 Eb4 | Bb3:3 r:1 | F4:2 Eb4:1 D4 | Ab3:3 r:1 | D4 F4 Ab4 F4 | D4:2 C4:1 Bb3 | Eb4:2 G4 | Bb4:3 r:1 |"
    "G4:2 F4:1 Eb4 | Db4:3 r:1 | C4 Eb4 Ab4 Eb4 | B3:2 F4 | Eb4:1 G4 Bb4 G4 | E4:2 G4:1 Bb4 |"
    "A4:1.5 G4:.5 F4:1 Eb4 | F4 r F4:.5 F4 G4 A4";

const Recipe festival("Audio/Festival Theme", [](const Order& order) {
    constexpr auto answerChords = "Bb | Bb7 | Eb | Ebm6 | Bb/F | G7 | C7 F7 | Bb";
    Band band({.seconds = order.seconds, .bars = 40});
    band.chords(0, "Bb | Bb | F7 | F7 | F7 | F7 | Bb | Bb F7");
    band.chords(8, answerChords);
    band.chords(16, "Eb | Eb | Bb7 | Bb7 | Bb7 | Bb7 | Eb | Eb | Eb | Eb7 | Ab | Abm6 | Eb/Bb | C7 | F7 | F7");
    band.chords(32, answerChords);

    const Part lead{trumpet, 0.36, -0.1, 0.25, 0.8}, follower{trumpet, 0.22, 0.1, 0.25, 0.8};
    band.melody(lead, 0, opening);
    band.melody({clarinet, 0.2, -0.3, 0.25, 0.8}, 0, opening);
    band.melody(lead, 8, answer);
    band.melody(follower, 8, answerBelow);
    band.melody({trombone, 0.45, 0.2, 0.25}, 16, trio);
    // Stops before bar 31, the last of the trio, and leaves the lead-in to the trombone.
    band.arpeggio({flute, 0.2, -0.35, 0.3, 0.7}, 24, 31, "1 2 3 4 5 4 3 2", 75);
    band.melody(lead, 32, answer);
    band.melody(follower, 32, answerBelow);
    band.melody({flute, 0.25, -0.35, 0.3, 0.7}, 32, answer, 12);

    band.bass({tuba, 0.55, 0, 0.12, 0.7}, 0, 40, "1 . 5 .", 34);
    band.comp({trombone, 0.1, 0.25, 0.2, 0.4}, 0, 40, ". x . x", 53);
    band.drums({kick, 0.4, 0, 0.1}, 0, 40, "x . o .");
    band.drums({snare, 0.2, 0.05, 0.2}, 0, 40, "..x..ox. | ..x.oox. | ..x..ox. | ..xooxxx");
    band.drums({crash, 0.18, 0.15, 0.2}, 0, 40, "x . . . | . . . . | . . . . | . . . .");
    return band.finish(1.2);
});

}  // namespace

}  // namespace sounds
