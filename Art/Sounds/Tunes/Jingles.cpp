// Short tunes that tell the player what has just happened. Each is a single bar, as long as sounds.tsv says.
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

// Takes the whole tune as one bar, so beats must equal the sum of lengths in each melody string.
// No chords are set, as the jingles use just melodies and drums, which bring their own notes and
// strokes.
Band oneBar(const Order& order, int beats) {
    return Band({.seconds = order.seconds, .bars = 1, .beats = beats, .loops = false});
}

const Recipe startOfDay("Audio/Start Of The Day", [](const Order& order) {
    Band band = oneBar(order, 8);
    band.melody({tubularBell, 0.35, -0.1, 0.3, 3}, 0, "C6:8");
    // Vibraphone and music box climb together an octave apart, and both reach their top C on beat
    // 4, counted from 0, together with the piano's last chord. A plus sign joins notes that sound
    // at once.
    band.melody({vibraphone, 0.5, 0.1, 0.3, 2}, 0, "r:1 C5 E5 G5 C6:4");
    band.melody({musicBox, 0.3, 0.2, 0.3, 2}, 0, "r:1 C6 E6 G6 C7:4");
    band.melody({piano, 0.35, 0, 0.3}, 0, "r:1 C4+E4 r C4+F4 C4+E4+G4:4");
    return band.finish();
});

const Recipe endOfDay("Audio/End Of The Day", [](const Order& order) {
    Band band = oneBar(order, 10);
    // 1 + 1 + 1 + 2 + 1 + 4 = 10 beats, matched by the piano's 3 + 3 + 4.
    band.melody({vibraphone, 0.6, 0.1, 0.35, 2}, 0, "G5:1 E5 D5 C5:2 A4:1 C5:4");
    band.melody({piano, 0.4, -0.1, 0.35, 1.1}, 0, "C4+E4:3 F3+A3 C3+G3+E4:4");
    return band.finish(1.6);
});

const Recipe goodOrder("Audio/Finishing the order positive", [](const Order& order) {
    Band band = oneBar(order, 8);
    band.melody({musicBox, 0.45, 0, 0.2, 2}, 0, "C6:1 E6 G6:6");
    band.melody({vibraphone, 0.5, 0, 0.2, 2}, 0, "C5:1 E5 G5:6");
    return band.finish(0.8);
});

const Recipe badOrder("Audio/Finishing the order negative", [](const Order& order) {
    Band band = oneBar(order, 8);
    band.melody({clarinet, 0.4, 0, 0.15, 0.8}, 0, "E4:1.5 Eb4 C4:3 r:2");
    band.melody({pizzicato, 0.7, 0, 0.15}, 0, "E3:1.5 Eb3 C3:3 r:2");
    return band.finish(0.8);
});

const Recipe fanfare("Audio/fanfare banner", [](const Order& order) {
    Band band = oneBar(order, 8);
    const Part brass{trumpet, 0.35, 0, 0.3, 0.85};
    // The three quick notes take 0.66 + 0.66 + 0.68 = 2 beats exactly. With two more beats before
    // it, the long E5 falls on beat 4, and the fifth of the eight crash marks falls there too.
    band.melody(brass, 0, "G4:.66 G4 G4:.68 C5:1 G4 E5:3 r:1");
    band.melody({trombone, 0.35, 0.1, 0.3, 0.85}, 0, "E4:.66 E4 E4:.68 G4:1 E4 C4+G4:3 r:1");
    band.drums({crash, 0.22, 0.1, 0.2}, 0, 1, "....x...");
    return band.finish(0.9);
});

const Recipe creepy("Audio/rival creepy music", [](const Order& order) {
    Band band = oneBar(order, 8);
    const Part pipes{organ, 0.25, 0, 0.5, 1};
    band.melody(pipes, 0, "D4+F4+A4:2 D4+F4+G#4:2 C#4+E4+Bb4:1.5 D4+F4+A4:1.5 r:1");
    band.melody({organ, 0.35, -0.1, 0.5, 1}, 0, "D3:2 B2:2 A2:1.5 D2:1.5 r:1");
    // Each little run starts half a beat after a chord, at 0.5, 2.5 and 4.5, and the last one ends
    // at 5.5, just as the final chord enters.
    band.melody({musicBox, 0.14, 0.3, 0.6, 1}, 0, "r:.5 A5 F5 D5 r G#5 F5 D5 r Bb5 G5 r:2.5");
    return band.finish(2.6);
});

}  // namespace

}  // namespace sounds
