#include "Mastering.h"

#include <algorithm>
#include <cmath>

namespace sounds {

namespace {

// In decibels. The music stays well below the voices, so that people can be heard.
constexpr double effectLoudness = -21, voiceLoudness = -24, musicLoudness = -30;
constexpr double ceiling = 0.8;  // leaves room for several sounds at once

double peakOf(const Wave& wave) {
    double peak = 0;
    for (float sample : wave.samples) peak = std::max(peak, std::abs(static_cast<double>(sample)));
    return peak;
}

// Rounds off loud peaks, so that none rises above the ceiling.
void limit(Wave& wave) {
    constexpr double knee = 0.6 * ceiling;
    for (float& sample : wave.samples) {
        const double size = std::abs(static_cast<double>(sample));
        if (size <= knee) continue;
        const double room = ceiling - knee;
        sample = std::copysign(static_cast<float>(knee + room * std::tanh((size - knee) / room)), sample);
    }
}

}  // namespace

double loudnessOf(const Recording& recording, bool whole) {
    std::vector<double> power(recording.left.size());
    for (const Wave* channel : {&recording.left, &recording.right}) {
        if (channel->size() == 0) continue;
        // Weighs the pitches like the ear, which hears little below 150 Hz and most around 3 kHz.
        const Wave heard = highPass(*channel, 150, 0.6);
        const Wave bright = highPass(heard, 1800, 0.6);
        for (std::size_t i = 0; i < heard.size(); ++i) {
            const double sample = heard[i] + 0.5 * bright[i];
            power[i] += sample * sample / (recording.right.size() > 0 ? 2 : 1);
        }
    }
    // Averages over at least a tenth of a second, because a shorter sound seems softer to the ear.
    const std::size_t window =
        whole ? power.size() : std::min<std::size_t>(rate / 10, std::max<std::size_t>(1, power.size()));
    double sum = 0, most = 0;
    for (std::size_t i = 0; i < power.size(); ++i) {
        sum += power[i];
        if (i >= window) sum -= power[i - window];
        most = std::max(most, sum);
    }
    const double least = whole ? 0 : rate / 10.0;
    return 10 * std::log10(most / std::max<double>(static_cast<double>(window), least) + 1e-12);
}

void master(Recording& recording, const Order& order, double loudness) {
    const auto length = static_cast<std::size_t>(std::lround(order.seconds * rate));
    for (Wave* channel : {&recording.left, &recording.right}) {
        if (channel->size() == 0) continue;
        channel->samples.resize(length);
        if (order.loops()) continue;
        *channel = highPass(std::move(*channel), 40);
        channel->fade(0.001, std::min(0.03, order.seconds / 5));
    }
    const double target = order.kind == "music"   ? musicLoudness
                          : order.kind == "voice" ? voiceLoudness
                                                  : effectLoudness;
    const double gain = std::pow(10, (target + loudness - loudnessOf(recording, order.kind != "effect")) / 20);
    for (Wave* channel : {&recording.left, &recording.right}) {
        channel->times(gain);
        if (peakOf(*channel) > 0.6 * ceiling) limit(*channel);
    }
}

}  // namespace sounds
