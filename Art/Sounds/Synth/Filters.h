// Filters, which take high or deep tones out of a sound, and the echo of a room. A filter's pitch may move while the
// sound runs.
#pragma once

#include "Synth/Wave.h"

namespace sounds {

// Narrowness 0.7 is neutral; from about 2 on the filter sings at its own pitch.
Wave lowPass(Wave wave, const Curve& hz, double narrowness = 0.7);
Wave highPass(Wave wave, const Curve& hz, double narrowness = 0.7);
// Tones at the pitch `hz` stay as loud as they were.
Wave bandPass(Wave wave, const Curve& hz, double narrowness = 1);

struct Stereo {
    Wave left, right;
};

// The echo without the sound itself. `seconds`: until it is a thousandth as loud. `loops`: the echo of the end rings on
// into the beginning.
Stereo room(const Wave& dry, double seconds, bool loops);

}  // namespace sounds
