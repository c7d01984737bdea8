// The shop's own tune, and what becomes of it in rain and in snow.
#include <cmath>

#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

// A bar line closes a bar, and two chords inside one bar share it. These sixteen bars are two runs
// of eight, and the second run is the same as lastChords, so a melody written over one also fits
// the other.
constexpr auto verseChords =
    "Fmaj7 | Am7 D7 | Gm7 | C7 | Fmaj7 F7 | Bbmaj7 Bbm6 | Am7 D7 | Gm7 C7 |"
    "Fmaj7 | Am7 D7 | Gm7 | C7 | Fmaj7 F7 | Bbmaj7 Bbm6 | Gm7 C7 | F6";
constexpr auto bridgeChords = "Bbmaj7 | Bbm7 Eb7 | Am7 | D7 | Gm7 | G7 | Gm7 C7 | C7";
constexpr auto lastChords = "Fmaj7 | Am7 D7 | Gm7 | C7 | Fmaj7 F7 | Bbmaj7 Bbm6 | Gm7 C7 | F6";
constexpr auto restChords = "F6 | D7b9 | Gm7 | C7 | F6 | D7 | Gm7 C7 | F6 C7";

// The number after a colon is a length in beats, and it holds for the notes that follow until the
// next colon: "r:.5 C5 A4 C5 D5:1 C5" is 4 x 0.5 + 1 + 1 = 4 beats. An edited bar must still add
// up to four.
constexpr auto first =
    "r:.5 C5 A4 C5 D5:1 C5 | A4:1.5 C5:.5 A4:1 F#4 | r:.5 Bb4 G4 Bb4 C5:1 Bb4 | G4:1.5 Bb4:.5 G4:1 E4 |"
    "F4:.5 A4 E5:1 Eb5 C5 | D5:1.5 F5:.5 Db5:1.5 F5:.5 | C5:1 E5:.5 C5 A4:1 F#4 | G4:.5 A4 Bb4 D5 C5:1 r";
// Fits the second half of verseChords as well as lastChords, so it can be played both at bar 8 and
// at bar 24 of a round.
constexpr auto second =
    "r:.5 C5 A4 C5 D5:1 C5 | E5:1.5 C5:.5 A4:1 F#4 | r:.5 Bb4 G4 Bb4 C5:1 D5 | E5:1.5 D5:.5 C5:1 Bb4 |"
    "F4:.5 A4 E5:1 Eb5 C5 | D5:1.5 F5:.5 Db5:1.5 Bb4:.5 | Bb4:1 D5:.5 Bb4 G4:1 E4 | F4:2 r";
constexpr auto bridge =
    "D5:2 F5:1 D5 | Db5:2 F5:1 Db5 | C5:2 E5:1 C5 | A4:.5 C5 D5 F#5 A5:1 r |"
    "G5:1.5 F5:.5 D5:1 Bb4 | B4:1.5 D5:.5 F5:1 D5 | r:.5 Bb4 D5 F5 E5:1 C5 | Bb4:.5 G4 E4 G4 C5:1 r";
constexpr auto rest =
    "r:.5 F5 D5 C5 A4:1 r | r:.5 F#4 A4 C5 Eb5:1 D5 | Bb4:1 r r:.5 G4 A4 Bb4 | C5:.5 Bb4 G4 E4 r:2 |"
    "r:.5 A4 C5 D5 F5:1 D5 | C5:1.5 A4:.5 F#4:1 r | G4:.5 Bb4 D5 F5 E5 D5 C5 Bb4 | A4:2 r";

// Rain on a window: a soft rush and single drops. Its end runs into its beginning.
Stereo rain(double seconds) {
    // The rush is made two seconds longer than the result, and this surplus is later laid over the
    // beginning. The result has to be longer than the overlap, or the rising and the falling
    // stretch would no longer pair up.
    constexpr double overlap = 2;
    Stereo falling;
    std::uint32_t seed = 5;
    // The left side uses seeds 5 and 6, the right side 7 and 8, so the two ears get different
    // rain.
    for (Wave* side : {&falling.left, &falling.right}) {
        Wave rush = lowPass(highPass(noise(seconds + overlap, seed++), 500), 3500, 0.5).times(0.05);
        Chance chance(seed++);
        // No drop starts within the last 0.2 s or in the surplus. A drop must also die out before
        // the surplus ends: a longer one would make rush grow, and the falling gain below would
        // take the root of a negative number.
        for (double at = 0.1; at < seconds - 0.2; at += chance.between(0.02, 0.22)) {
            const double hz = chance.between(1400, 3600);
            rush.add(struck(0.03, {{hz, chance.between(0.005, 0.04), 0.025}}), at);
        }
        *side = Wave(seconds);
        // Folds the surplus back with the modulo: in a result of 60 s, the sample at 61 s lands on
        // 1 s. There both gains are sqrt(1 / 2), about 0.71, and their squares add up to 1.
        // Unrelated noise adds by power, so the seam is as loud as the rest.
        for (std::size_t i = 0; i < rush.size(); ++i) {
            const double time = static_cast<double>(i) / rate;
            const double gain = time < overlap   ? std::sqrt(time / overlap)
                                : time > seconds ? std::sqrt((seconds + overlap - time) / overlap)
                                                 : 1;
            (*side)[i % side->size()] += static_cast<float>(gain) * rush[i];
        }
    }
    return falling;
}

// A quiet second voice for the last verse: long notes that lead from chord to chord.
constexpr auto longNotes = "E5:4 | G5:2 F#5 | F5:4 | E5:4 | E5:2 Eb5 | D5:2 Db5 | D5:2 E5 | F5:3 r:1";

const Recipe day("Audio/Day Theme", [](const Order& order) {
    constexpr int round = 40;  // bars
    Band band({.seconds = order.seconds, .bars = 2 * round, .swing = 0.62});
    const Part keys{piano, 0.17, -0.3, 0.2};
    // The tune goes round twice with the same harmony, keys, ride and piano melody. What differs
    // between the rounds, the instruments of the other melodies, is written out further down.
    for (const int start : {0, round}) {
        // In the second round these are bars 56, 64 and 72. An end bar is the start of the next
        // section, so neighbouring calls meet without a gap.
        const int bridgeStart = start + 16, lastStart = start + 24, restStart = start + 32;
        band.chords(start, verseChords);
        band.chords(bridgeStart, bridgeChords);
        band.chords(lastStart, lastChords);
        band.chords(restStart, restChords);

        band.comp(keys, start, bridgeStart, "o..x.... | ..x...o.", 53);
        band.comp(keys, bridgeStart, lastStart, "x-----.. | x---o-..", 53);
        band.comp(keys, lastStart, restStart, "o..x.... | ..x...o.", 53);
        band.drums({ride, 0.18, 0.35, 0.1}, bridgeStart, restStart, "x.x.x.x. | x.xox.xo");
        // The keys stop their chords at restStart, because the piano has the melody from there.
        band.melody({piano, 0.9, -0.3, 0.2}, restStart, rest);
    }
    band.walk({uprightBass, 0.6, 0, 0.06}, 0, 2 * round);
    // The last eight bars belong to piano and bass.
    constexpr int quiet = 2 * round - 8;
    // Bar 72 is the restStart of the second round. In the first round the guitar and brushes play
    // on through those eight bars.
    band.comp({guitar, 0.1, 0.4, 0.1, 0.4}, 0, quiet, "o x o x", 52);
    band.drums({brushSweep, 0.18, 0.2, 0.1}, 0, quiet, "x x x x");
    band.drums({brush, 0.3, 0.2, 0.15}, 0, quiet, "..x...x. | ..x..ox.");

    band.melody({clarinet, 0.5, -0.15, 0.25}, 0, first);
    band.melody({clarinet, 0.5, -0.15, 0.25}, 8, second);
    band.melody({vibraphone, 0.48, 0.25, 0.3}, 16, bridge);
    band.melody({mutedTrumpet, 0.45, 0.1, 0.3}, 24, second);

    band.melody({flute, 0.52, 0.15, 0.3}, 40, first);
    band.melody({mandolin, 0.9, -0.15, 0.25}, 48, second);
    band.melody({flute, 0.52, 0.15, 0.3}, 56, bridge);
    band.melody({mandolin, 0.9, -0.15, 0.25}, 64, second);
    // Sounds together with the mandolin's melody in the same eight bars, hence the much smaller
    // second value than in the flute's own solos.
    band.melody({flute, 0.2, 0.3, 0.35}, 64, longNotes);
    return band.finish();
});

const Recipe rainyDay("Audio/Rainy Day Theme", [](const Order& order) {
    Band band({.seconds = order.seconds, .bars = 24, .swing = 0.6});
    band.chords(0, lastChords);
    band.chords(8, bridgeChords);
    band.chords(16, lastChords);

    const Part hand{piano, 0.9, -0.1, 0.4, 1.2};
    band.melody(hand, 0, second);
    band.melody(hand, 8, bridge);
    band.melody(hand, 16, second);
    band.melody({clarinet, 0.2, 0.3, 0.5}, 8, "F4:4 | F4:2 G4 | G4:4 | F#4:4 | F4:4 | F4:4 | F4:2 E4 | E4:3 r:1");
    band.comp({piano, 0.2, -0.2, 0.4, 1.1}, 0, 24, "o---o---", 52);
    band.bass({uprightBass, 0.55, 0, 0.1}, 0, 24, "1 - 5 -", 29);
    band.drums({brushSweep, 0.15, 0.2, 0.2}, 0, 24, "x x x x");
    // The rain is made for the full order.seconds and added side by side after the band is
    // finished, so the band's closing step does not touch it.
    Stereo tune = band.finish(2.2);
    const Stereo falling = rain(order.seconds);
    tune.left.add(falling.left);
    tune.right.add(falling.right);
    return tune;
});

// One round of the day tune's plan: 16 + 8 + 8 + 8 = 40 bars, with the same chords in the same
// places, so its melodies can be reused at the same bar numbers.
const Recipe winter("Audio/Winter Theme", [](const Order& order) {
    Band band({.seconds = order.seconds, .bars = 40, .swing = 0.6});
    band.chords(0, verseChords);
    band.chords(16, bridgeChords);
    band.chords(24, lastChords);
    band.chords(32, restChords);

    band.melody({glockenspiel, 0.35, 0.15, 0.4}, 0, first, 12);
    band.melody({glockenspiel, 0.35, 0.15, 0.4}, 8, second, 12);
    band.melody({flute, 0.3, -0.2, 0.4}, 8, second);
    band.melody({strings, 0.32, -0.2, 0.4}, 16, bridge);
    band.melody({musicBox, 0.35, 0.2, 0.4}, 24, second, 12);
    band.melody({clarinet, 0.35, -0.1, 0.3}, 24, second);
    band.melody({musicBox, 0.4, 0.2, 0.4}, 32, rest, 12);

    band.comp({strings, 0.08, -0.3, 0.4, 1}, 0, 40, "o-------", 55);
    band.comp({piano, 0.17, -0.3, 0.2}, 0, 40, "..x...x. | ..x..x..", 53);
    band.bass({uprightBass, 0.6, 0, 0.06}, 0, 40, "1-5- | 1-5a", 29);
    band.drums({sleighBells, 0.24, 0.35, 0.2}, 0, 40, "x.o.x.o.");
    band.drums({brush, 0.24, 0.2, 0.15}, 0, 40, "..x...x.");
    return band.finish(1.8);
});

}  // namespace

}  // namespace sounds
