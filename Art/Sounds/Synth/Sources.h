// Where sounds begin: things that ring when struck, steady tones, and noise.
#pragma once

#include <cstdint>
#include <vector>

#include "Synth/Wave.h"

namespace sounds {

// Random numbers that are the same in every build, so that the sounds are the same, too.
class Chance {
public:
    explicit Chance(std::uint32_t seed) : state_(seed * 2654435769u + 1) {}
    double between(double low, double high) { return low + (high - low) * (next() / 4294967296.0); }
    int below(int count) { return static_cast<int>(between(0, count)); }

private:
    std::uint32_t next() {
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        return state_ ^= state_ << 5;
    }
    std::uint32_t state_;
};

// One of the pitches at which a struck thing rings. `ring`: seconds until it is a thousandth as loud.
struct Mode {
    double hz, gain, ring;
};
Wave struck(double seconds, const std::vector<Mode>& modes);

// White noise: all pitches are equally loud.
Wave noise(double seconds, std::uint32_t seed);

// A tone whose pitch follows the curve. `harmonics`: how strong the fundamental and its multiples are.
Wave tone(double seconds, const Curve& hz, const std::vector<double>& harmonics = {1});

}  // namespace sounds
