// What takes away from a sound or puts it into a room. The pitches may move while it runs.
#pragma once

#include "Synth/Wave.h"

namespace sounds {

// Narrowness 0.7 is neutral; from about 2 on the filter sings at its own pitch.
Wave lowPass(Wave wave, const Curve& hz, double narrowness = 0.7);
Wave highPass(Wave wave, const Curve& hz, double narrowness = 0.7);
// As loud at its middle as it was.
Wave bandPass(Wave wave, const Curve& hz, double narrowness = 1);

struct Stereo {
    Wave left, right;
};

// The echo alone. Seconds: until it is a thousandth as loud. Of a loop the end rings on into the beginning.
Stereo room(const Wave& dry, double seconds, bool loops);

}  // namespace sounds
