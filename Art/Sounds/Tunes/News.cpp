// The evening news on television.
#include "Band/Band.h"
#include "Recipe.h"

namespace sounds {

namespace {

// There is no melody, just harmony and pulse, sixteen bars long. The music box joins at bar 8 for
// the second half, and the timpani mark the first beat of each group of four bars.
const Recipe bed("Audio/newsflash", [](const Order& order) {
    Band band({.seconds = order.seconds, .bars = 16});
    band.chords(0, "Cm | Cm | Abmaj7 | Bb | Cm | Cm | Fm7 | Gm7 | Cm | Cm | Abmaj7 | Bb | Fm7 | Gm7 | Abmaj7 | Bb");
    band.arpeggio({pulse, 0.2, -0.25, 0.25, 0.6}, 0, 16, "1 2 3 2 1 2 3 2 1 2 3 2 1 2 3 2", 60);
    band.arpeggio({musicBox, 0.16, 0.35, 0.4}, 8, 16, "4 . . 3 . . 2 .", 72);
    band.comp({strings, 0.16, 0.1, 0.4, 1}, 0, 16, "x-------", 55);
    band.bass({pulse, 0.32, 0, 0.08, 0.7}, 0, 16, "1.111.11", 36);
    band.drums({kick, 0.4, 0, 0.05}, 0, 16, "x . x .");
    band.drums({hat, 0.14, 0.3, 0.1}, 0, 16, "oxoxoxox");
    band.drums({timpani, 0.3, -0.1, 0.3}, 0, 16, "x . . . | . . . . | . . . . | . . . .");
    return band.finish(1.2);
});

const Recipe intro("Audio/news_intro", [](const Order& order) {
    Band band({.seconds = order.seconds, .bars = 2, .loops = false});
    band.chords(0, "Cm Ab | Bb C");
    band.melody({trumpet, 0.4, -0.1, 0.3, 0.8}, 0, "C5:.25 C5 C5:.5 G5:1 Eb5:.5 F5 G5:1 | F5:.5 D5 Bb4 F5 G5:1.5 r:.5");
    band.melody({trombone, 0.4, 0.1, 0.3, 0.8}, 0,
                "C4:.25 C4 C4:.5 Eb4:1 C4:.5 C4 Eb4:1 | D4:.5 Bb3 F3 D4 E4:1.5 r:.5");
    // Two strokes to a bar, one for each of the two chords in it.
    band.comp({strings, 0.14, 0.2, 0.4, 1}, 0, 2, "x---x---", 60);
    band.bass({timpani, 0.5, 0, 0.25}, 0, 2, "1.111..1 | 1.1.1...", 41);
    band.drums({snare, 0.24, 0.1, 0.25}, 0, 1, "x.oox.ooxxoox.oo");
    // Sixteen marks fill this bar, four to a beat. Eight strokes run through two beats and the
    // ninth lands on the long G5 of the trumpet, along with the crash and the last timpani stroke.
    band.drums({snare, 0.24, 0.1, 0.25}, 1, 2, "xxxxxxxxx.......");
    band.drums({crash, 0.3, 0.2, 0.3}, 1, 2, ". . x .");
    return band.finish(1.2);
});

}  // namespace

}  // namespace sounds
