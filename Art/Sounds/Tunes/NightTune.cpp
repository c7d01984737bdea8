/*
 * Builds a slow piece of 24 bars in which one vibraphone melody runs from start to end over
 * electric piano, bass, brushes and rim. The melody and the chord text are written bar against
 * bar, and the accompaniment repeats two-bar patterns over those chords.
 */
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

constexpr auto tune =
    "G4:1.5 Bb4:.5 D5:2 | C5:1.5 Bb4:.5 G4:2 | Ab4:1.5 C5:.5 Eb5:2 | F5:1 Eb5 D5:2 |"
    "D5:1.5 Bb4:.5 F5:2 | E5:1.5 Db5:.5 Bb4:2 | Ab4:1 C5 Eb5:1.5 C5:.5 | D5:3 r:1 |"
    "r C5 Eb5 G5 | F5:2 Eb5:1 B4 | r Bb4 D5 F5 | E5:2 D5:1 Bb4 |"
    "Ab4:1.5 C5:.5 Eb5:1 C5 | B4:1.5 Eb5:.5 F5:2 | G5:2 E5:1 Bb4 | Ab4 C5 D5:2 |"
    "G4:1.5 Bb4:.5 D5:2 | C5:1.5 Bb4:.5 G4:2 | Ab4:1.5 C5:.5 Eb5:2 | F5:1 D5 Bb4:2 |"
    "D5:1.5 Bb4:.5 F5:2 | E5:1.5 Db5:.5 Bb4:2 | Ab4:1 C5 D5 F5 | Eb5:3 r:1";

const Recipe night("Audio/Night Theme", [](const Order& order) {
    Band band({.seconds = order.seconds, .bars = 24, .swing = 0.55});
    // The last eight bars return to the first eight, but squeeze Fm7 and Bb7 into one bar to make
    // room for the closing Eb6. The melody does the same and ends on Eb5 where it had paused on
    // D5.
    band.chords(0,
                "Ebmaj7 | Cm7 | Fm7 | Bb7sus4 Bb7 | Gm7 | C7b9 | Fm7 | Bb7 |"
                "Abmaj7 | Abm6 | Gm7 | C7 | Fm7 | Abm6 | Ebmaj7 C7 | Fm7 Bb7 |"
                "Ebmaj7 | Cm7 | Fm7 | Bb7 | Gm7 | C7b9 | Fm7 Bb7 | Eb6");
    band.melody({vibraphone, 0.7, 0.1, 0.45, 1.3}, 0, tune);
    band.comp({electricPiano, 0.2, -0.3, 0.35, 1}, 0, 24, "o----.o- | o---o---", 53);
    band.bass({uprightBass, 0.6, 0, 0.08}, 0, 24, "1--5--1- | 1--5---a", 29);
    band.drums({brushSweep, 0.12, 0.3, 0.2}, 0, 24, "x x x x");
    band.drums({rim, 0.08, 0.3, 0.4}, 0, 24, "...x..x. | ..x..x..");
    return band.finish(2.2);
});

}  // namespace

}  // namespace sounds
