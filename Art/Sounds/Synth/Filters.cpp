/*
 * Changes the colour of a sound sample by sample and computes the echo of a room. The three public
 * filters share one loop, which works out low, middle and high tones at once and differs only in
 * which of them it keeps. The echo has its own state: eight ring buffers, each with a damped value
 * and a place, which feed each other.
 */
#include "Synth/Filters.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace sounds {

namespace {

enum class Band { low, middle, high };

// A state-variable filter in its trapezoidal form, which stays stable while its pitch moves.
Wave filter(Wave wave, const Curve& hz, double narrowness, Band band) {
    constexpr std::size_t step = 16;
    const double damping = 1 / narrowness;
    double g = 0, first = 0, second = 0;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        // The pitch is looked up only every 16 samples, which saves a tangent for each. It is kept
        // below half the rate, where the tangent would grow without limit.
        if (i % step == 0) {
            const double pitch = std::clamp(hz.at(static_cast<double>(i) / rate), 10.0, rate * 0.45);
            g = std::tan(std::numbers::pi * pitch / rate);
        }
        const double high = (wave[i] - (damping + g) * first - second) / (1 + g * (g + damping));
        const double middle = g * high + first;
        const double low = g * middle + second;
        first = g * high + middle;
        second = g * middle + low;
        // Without the damping, the middle band would be louder the narrower it is.
        wave[i] = static_cast<float>(band == Band::low ? low : band == Band::high ? high : middle * damping);
    }
    return wave;
}

}  // namespace

Wave lowPass(Wave wave, const Curve& hz, double narrowness) {
    return filter(std::move(wave), hz, narrowness, Band::low);
}

Wave highPass(Wave wave, const Curve& hz, double narrowness) {
    return filter(std::move(wave), hz, narrowness, Band::high);
}

Wave bandPass(Wave wave, const Curve& hz, double narrowness) {
    return filter(std::move(wave), hz, narrowness, Band::middle);
}

Stereo room(const Wave& dry, double seconds, bool loops) {
    // Eight echoes of unrelated lengths that feed each other; with every round the high tones fade first.
    constexpr std::array<std::size_t, 8> lengths{1423, 1699, 1949, 2239, 2539, 2833, 3181, 3571};
    std::array<std::vector<double>, 8> lines;
    std::array<double, 8> keep{}, dull{};
    std::array<std::size_t, 8> place{};
    for (std::size_t i = 0; i < lines.size(); ++i) {
        lines[i].resize(lengths[i]);
        // Each line loses as much per round as its length demands, so all fade equally fast: if
        // `seconds` is ten rounds, it keeps 0.001 to the power of 0.1, about half.
        keep[i] = std::pow(0.001, static_cast<double>(lengths[i]) / (seconds * rate));
    }
    Stereo wet{dry, dry};
    // A loop runs twice: the first time only fills the room with the echo of its end.
    for (int run = loops ? 0 : 1; run < 2; ++run) {
        for (std::size_t i = 0; i < dry.size(); ++i) {
            std::array<double, 8> heard{};
            double sum = 0;
            for (std::size_t n = 0; n < 8; ++n) {
                // Moves only 45 percent towards the new value, which smooths away the high tones.
                dull[n] += 0.45 * (lines[n][place[n]] - dull[n]);
                heard[n] = dull[n] * keep[n];
                sum += heard[n];
            }
            for (std::size_t n = 0; n < 8; ++n) {
                // Taking off a quarter of the sum mixes the eight lines without adding or losing
                // energy. So only `keep` and `dull` make the echo fade.
                lines[n][place[n]] = dry[i] + heard[n] - sum / 4;
                if (++place[n] == lengths[n]) place[n] = 0;
            }
            wet.left[i] = static_cast<float>((heard[0] + heard[2] - heard[4] + heard[6]) / 2);
            wet.right[i] = static_cast<float>((heard[1] - heard[3] + heard[5] + heard[7]) / 2);
        }
    }
    return wet;
}

}  // namespace sounds
