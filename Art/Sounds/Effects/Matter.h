// Things that many effects are made of.
#pragma once

#include "Synth/Filters.h"
#include "Synth/Sources.h"
#include "Synth/Wave.h"

namespace sounds {

// A dull push of air: a body that lands somewhere soft. The higher `hz`, the harder it lands.
inline Wave thud(double hz, double ring, unsigned seed = 1) {
    return lowPass(noise(ring, seed), {{0, hz * 2}, {ring, hz * 0.5}}).dieAway(ring);
}

// The part of a soft blow that even a phone can play, without the deep tones.
inline Wave pat(double hz, unsigned seed = 1) {
    return bandPass(noise(0.05, seed), hz, 1.5).fade(0.002, 0.045);
}

// A drop or a bubble: a tone that runs upwards and is gone.
inline Wave bubble(double hz, double seconds) {
    return tone(seconds, {{0, hz}, {seconds, hz * 1.7}}).dieAway(seconds).fade(0.002, seconds / 5);
}

inline Wave coin(double hz, double ring = 0.4) {
    return struck(ring, {{hz, 0.5, ring},
                         {hz * 1.47, 0.35, ring * 0.8},
                         {hz * 2.09, 0.3, ring * 0.6},
                         {hz * 2.56, 0.15, ring * 0.4}})
        .fade(0.0005, ring / 10);
}

// Grains, crumbs, drops: many small sounds at uneven times. `grain` makes each one, with random numbers to vary it.
template <class Grain>
Wave scattered(double seconds, double perSecond, unsigned seed, Grain grain) {
    Wave wave(seconds);
    Chance chance(seed);
    for (double at = 0; at < seconds; at += chance.between(0.3, 1.7) / perSecond) {
        wave.add(grain(chance), at, chance.between(0.3, 1));
    }
    return wave;
}

}  // namespace sounds
