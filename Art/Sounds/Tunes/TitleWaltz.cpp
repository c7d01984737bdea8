/*
 * Builds a waltz of 48 bars with three beats each: a verse, a middle part and the verse again,
 * sixteen bars apiece. The accordion leads the verses and the mandolin the middle, with a quiet
 * accordion doubling it. The second verse is fuller, with a second voice and an arpeggio, and the
 * patterns below have three or six marks to suit the three beats.
 */
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

constexpr auto verse =
    "D5:1 B4 D5 | G5:2 F#5:1 | C5 A4 C5 | F#5:2 E5:1 | D5 F#5 A5 | C6:2 A5:1 | B5 G5 D5 | B4:2 r:1 |"
    "D5 B4 D5 | G5:2 F5:1 | E5 G5 E5 | C5:2 E5:1 | D5 G5 B5 | A5 F#5 D5 | G5:3 | r:1 A4:.5 B4 C5 C#5";
// The second voice, mostly a third below the verse.
constexpr auto second =
    "B4:1 G4 B4 | D5:2 D5:1 | A4 F#4 A4 | C5:2 C5:1 | A4 D5 F#5 | A5:2 F#5:1 | G5 D5 B4 | G4:2 r:1 |"
    "B4 G4 B4 | D5:2 B4:1 | C5 E5 C5 | G4:2 C5:1 | B4 D5 G5 | F#5 D5 C5 | B4:3 | r:3";
// The last bar runs down to A4 in half beats to lead back into the verse, which starts on D5 at
// bar 32.
constexpr auto middle =
    "G5:1 F#5 E5 | B5:2 G5:1 | F#5 D#5 B4 | A5:2 F#5:1 | A5 G5 F#5 | D#5 F#5 A5 | G5:2 F#5:1 | E5:2 r:1 |"
    "C6 B5 A5 | E5:2 A5:1 | B5 A5 G5 | E5:2 G5:1 | A5 G5 E5 | C#5 E5 G5 | F#5:2 E5:1 | D5 E5:.5 D5 C5 A4";

const Recipe title("Audio/Title Screen", [](const Order& order) {
    constexpr auto verseChords = "G | G | D7 | D7 | D7 | D7 | G | G | G | G7 | C | C | G | D7 | G | D7";
    Band band({.seconds = order.seconds, .bars = 48, .beats = 3});
    band.chords(0, verseChords);
    band.chords(16, "Em | Em | B7 | B7 | B7 | B7 | Em | Em | Am | Am | Em | Em | A7 | A7 | D7 | D7");
    band.chords(32, verseChords);

    const Part lead{accordion, 0.42, -0.15, 0.2};
    band.melody(lead, 0, verse);
    band.melody({mandolin, 0.6, 0.3, 0.25}, 16, middle);
    band.melody({accordion, 0.16, -0.3, 0.2}, 16, middle, -12);
    band.melody(lead, 32, verse);
    band.melody({accordion, 0.26, 0.2, 0.2}, 32, second);
    // Ends before bar 47, where the verse climbs alone through A4 B4 C5 C#5; the second voice
    // rests there as well.
    band.arpeggio({mandolin, 0.22, 0.45, 0.25}, 32, 47, "1 2 3 4 3 2", 67);

    band.bass({uprightBass, 0.65, 0, 0.06}, 0, 48, "1 . . | 5 . .", 31);
    band.comp({guitar, 0.2, 0.3, 0.15, 0.5}, 0, 48, ". x o", 55);
    band.comp({accordion, 0.09, -0.3, 0.15, 0.45}, 0, 48, ". x x", 55);
    band.drums({tambourine, 0.15, 0.35, 0.15}, 16, 48, ". . x . o .");
    band.drums({brush, 0.18, 0.2, 0.15}, 0, 48, ". x x");
    return band.finish(1.1);
});

}  // namespace

}  // namespace sounds
