// Filters that remove high or deep tones from a sound, and `room`, which makes a sound's echo. A filter's pitch may
// change during the sound.
#pragma once

#include "Synth/Wave.h"

namespace sounds {

// A narrowness of 0.7 is neutral. From about 2 upwards, the filter resonates at its own pitch.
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
