/*
 * Computes raw waves one sample at a time: decaying pitches, seeded noise and tones with
 * harmonics. None of them softens a sudden end; callers shape the result with the methods of
 * `Wave`. Pitches above 0.45 of the sample rate are left out, because beyond half of it they would
 * come back as wrong, lower ones.
 */
#include "Synth/Sources.h"

#include <algorithm>
#include <cmath>
#include <complex>
#include <numbers>

namespace sounds {

Wave struck(double seconds, const std::vector<Mode>& modes) {
    Wave wave(seconds);
    for (const Mode& mode : modes) {
        if (mode.hz > rate * 0.45) continue;
        // The point x, y spirals towards 0, one step for each sample: its y is the wave.
        const double shrink = std::pow(0.001, 1 / (mode.ring * rate)), angle = 2 * std::numbers::pi * mode.hz / rate;
        const double turnX = shrink * std::cos(angle), turnY = shrink * std::sin(angle);
        // After 1.5 rings a pitch is down to about 1/30000, so the rest can stay silent.
        const std::size_t end = std::min(wave.size(), static_cast<std::size_t>(mode.ring * 1.5 * rate));
        // y starts at 0, so the stroke begins without a jump.
        double x = mode.gain, y = 0;
        for (std::size_t i = 0; i < end; ++i) {
            wave[i] += static_cast<float>(y);
            const double turned = x * turnX - y * turnY;
            y = x * turnY + y * turnX;
            x = turned;
        }
    }
    return wave;
}

Wave noise(double seconds, std::uint32_t seed) {
    Wave wave(seconds);
    Chance chance(seed);
    for (float& sample : wave.samples) sample = static_cast<float>(chance.between(-1, 1));
    return wave;
}

Wave tone(double seconds, const Curve& hz, const std::vector<double>& harmonics) {
    Wave wave(seconds);
    double phase = 0;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const double pitch = hz.at(static_cast<double>(i) / rate);
        // Adding up small steps keeps the wave unbroken while the pitch glides. Whole turns can be
        // dropped, because every harmonic is a whole multiple.
        phase += pitch / rate;
        phase -= std::floor(phase);
        double sum = 0;
        for (std::size_t n = 0; n < harmonics.size(); ++n) {
            const double multiple = static_cast<double>(n + 1);
            if (pitch * multiple < rate * 0.45) sum += harmonics[n] * std::sin(2 * std::numbers::pi * phase * multiple);
        }
        wave[i] = static_cast<float>(sum);
    }
    return wave;
}

}  // namespace sounds
