/*
 * Looks up curves and changes waves in place. Each method of `Wave` here returns the wave itself,
 * so calls can be chained, and their order matters: what is added after `times` or `fade` isn't
 * shaped by them.
 */
#include "Synth/Wave.h"

#include <algorithm>
#include <cmath>

namespace sounds {

double Curve::at(double seconds) const {
    if (seconds <= points_.front().first) return points_.front().second;
    for (std::size_t i = 1; i < points_.size(); ++i) {
        const auto& [from, start] = points_[i - 1];
        const auto& [to, end] = points_[i];
        // From {0, 500} to {0.16, 1400}, the value at 0.04 is 500 + 900 / 4 = 725. Two points at
        // the same time make a jump and no division by zero.
        if (seconds < to) return start + (end - start) * (seconds - from) / (to - from);
    }
    return points_.back().second;
}

Wave& Wave::add(const Wave& other, double at, double gain) {
    const auto first = static_cast<std::size_t>(std::max(0.0, at) * rate);
    // Grows the wave when the other reaches past its end, but never shortens it.
    if (samples.size() < first + other.size()) samples.resize(first + other.size());
    for (std::size_t i = 0; i < other.size(); ++i) samples[first + i] += static_cast<float>(gain) * other[i];
    return *this;
}

Wave& Wave::times(const Curve& gain) {
    for (std::size_t i = 0; i < size(); ++i) samples[i] *= static_cast<float>(gain.at(static_cast<double>(i) / rate));
    return *this;
}

Wave& Wave::dieAway(double seconds) {
    const auto shrink = static_cast<float>(std::pow(0.001, 1 / (seconds * rate)));
    float gain = 1;
    for (float& sample : samples) sample *= gain, gain *= shrink;
    return *this;
}

Wave& Wave::fade(double in, double out) {
    const auto ramp = [this](double seconds) { return std::min(size(), static_cast<std::size_t>(seconds * rate)); };
    // A ramp is at most as long as the wave, so very short sounds work, too.
    const std::size_t rise = ramp(in), fall = ramp(out);
    for (std::size_t i = 0; i < rise; ++i) samples[i] *= static_cast<float>(i) / static_cast<float>(rise);
    for (std::size_t i = 0; i < fall; ++i) samples[size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(fall);
    return *this;
}

}  // namespace sounds
