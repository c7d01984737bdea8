// The instruments of our tunes. Each plays one note and lets it ring out.
#pragma once

#include <cstdint>

#include "Synth/Wave.h"

namespace sounds {

struct Note {
    double hz;
    double seconds;      // until the musician lets go
    double strength;     // 0 to 1
    std::uint32_t seed;  // so no two strokes of a drum are the same
};

using Instrument = Wave (*)(const Note& note);

Wave piano(const Note& note);
Wave electricPiano(const Note& note);
Wave vibraphone(const Note& note);
Wave glockenspiel(const Note& note);
Wave musicBox(const Note& note);
Wave tubularBell(const Note& note);

Wave uprightBass(const Note& note);
Wave guitar(const Note& note);
Wave mandolin(const Note& note);
Wave pizzicato(const Note& note);

Wave clarinet(const Note& note);
Wave flute(const Note& note);
Wave trumpet(const Note& note);
Wave mutedTrumpet(const Note& note);
Wave trombone(const Note& note);
Wave tuba(const Note& note);
Wave accordion(const Note& note);
Wave organ(const Note& note);
Wave violin(const Note& note);
Wave strings(const Note& note);
Wave pulse(const Note& note);

// Drums. Only the timpani take notice of the pitch.
Wave brush(const Note& note);
Wave brushSweep(const Note& note);
Wave ride(const Note& note);
Wave hat(const Note& note);
Wave crash(const Note& note);
Wave kick(const Note& note);
Wave snare(const Note& note);
Wave rim(const Note& note);
Wave tambourine(const Note& note);
Wave sleighBells(const Note& note);
Wave timpani(const Note& note);

}  // namespace sounds
