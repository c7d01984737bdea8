/*
 * Builds a tango of 24 bars: a strutting tune on the accordion, a smoother one on the violin, and
 * the first again with both instruments together. The accompaniment is placed in three stretches,
 * because piano and bass change their pattern with the tune, while the brush keeps one pattern
 * throughout.
 */
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

constexpr auto strut =
    "E5:.5 r E5 D#5 E5:1 C5 | B4:1.5 G#4:.5 E4:2 | D5:.5 r D5 C#5 D5:1 B4 | C5:1.5 A4:.5 E4:2 |"
    "A4:.5 B4 C5 D5 E5:1 A5 | F5:1.5 E5:.5 D5:1 A4 | G#4:.5 B4 D5 F5 E5:1 D5 | C5 A4 A4 r";
// The last bar steps down through E5 D5 B4 G#4, the notes of its E7 chord, which pulls back to the
// Am that starts the strut.
constexpr auto flattery =
    "A5:2 G5:.5 F5 E5 D5 | E5:3 C5:1 | G#5:2 F5:.5 E5 D5 B4 | C5:2 C#5:1 E5 |"
    "F5:2 E5:.5 D5 C5 A4 | E5:2 C5:1 A4 | D#5:1.5 F#5:.5 A5:1 F#5 | E5:.5 r D5 r B4 r G#4 r";

const Recipe rival("Audio/Rival Theme", [](const Order& order) {
    constexpr auto strutChords = "Am | E7 | E7 | Am | Am | Dm | E7 | Am";
    Band band({.seconds = order.seconds, .bars = 24});
    band.chords(0, strutChords);
    band.chords(8, "Dm | Am | E7 | Am A7 | Dm | Am | B7 | E7");
    band.chords(16, strutChords);

    band.melody({accordion, 0.4, -0.15, 0.25, 0.8}, 0, strut);
    band.melody({violin, 0.33, 0.2, 0.35}, 8, flattery);
    band.melody({accordion, 0.36, -0.15, 0.25, 0.8}, 16, strut);
    band.melody({violin, 0.26, 0.2, 0.35, 0.8}, 16, strut);

    // Strokes on the first, fourth and seventh of eight marks split the bar into 3 + 3 + 2. Bass
    // and brush share this grouping, so change the three together.
    band.comp({piano, 0.22, -0.3, 0.2, 0.5}, 0, 8, "X..x..x.", 55);
    band.comp({piano, 0.22, -0.3, 0.2, 0.5}, 8, 16, "x x x x", 55);
    band.comp({piano, 0.22, -0.3, 0.2, 0.5}, 16, 24, "X..x..x.", 55);
    band.bass({uprightBass, 0.55, 0, 0.08, 0.7}, 0, 8, "1..5..1. | 1..5..1a", 28);
    band.bass({uprightBass, 0.55, 0, 0.08, 0.7}, 8, 16, "1 5 1 a", 28);
    band.bass({uprightBass, 0.55, 0, 0.08, 0.7}, 16, 24, "1..5..1. | 1..5..1a", 28);
    band.drums({brush, 0.21, 0.25, 0.2}, 0, 24, "o..x..x.");
    return band.finish(1.4);
});

}  // namespace

}  // namespace sounds
