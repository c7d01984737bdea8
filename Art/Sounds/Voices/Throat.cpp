/*
 * Models speech as a source and a filter: a pulse from the vocal cords, mixed with breath, passes
 * through five resonances in a row, while hissing is made apart and added at the end. The caller
 * gives a sequence of mouth positions and a pitch curve, and the current position glides from one
 * to the next. Filters, phase and position live on across the whole utterance, which keeps the
 * joints between sounds smooth.
 */
#include "Voices/Throat.h"

#include <array>
#include <cmath>
#include <numbers>

#include "Synth/Filters.h"
#include "Synth/Sources.h"

namespace sounds {

namespace {

// An echo of its own last two outputs that rings at one pitch. Retuning leaves those outputs
// alone, so it can happen in mid-sound.
class Resonance {
public:
    void tune(double hz, double width) {
        // A wider resonance dies away faster. The width must be above zero to keep this below 1,
        // or the ringing would not fade.
        const double shrink = std::exp(-std::numbers::pi * width / rate);
        back_ = -shrink * shrink;
        turn_ = 2 * shrink * std::cos(2 * std::numbers::pi * hz / rate);
        // Makes a constant input come out at its own level, so five of these in a row do not pile
        // up gain in the deep tones.
        gain_ = 1 - turn_ - back_;
    }
    double pass(double in) {
        const double out = gain_ * in + turn_ * last_ + back_ * before_;
        before_ = last_;
        return last_ = out;
    }

private:
    double gain_ = 1, turn_ = 0, back_ = 0, last_ = 0, before_ = 0;
};

// The change of the air's flow through the cords: they open slowly and clap shut.
double cords(double phase) {
    // Shares of one cycle. The hump reaches 0.45 at phase 0.21, and the dip ends at -1.2 before
    // the sudden stop. Their areas, 0.120 and 0.122, nearly cancel, so little constant offset is
    // left.
    constexpr double open = 0.42, shut = 0.58;
    if (phase < open) return 0.45 * std::sin(std::numbers::pi * phase / open);
    if (phase < shut) return -1.2 * std::sin(std::numbers::pi / 2 * (phase - open) / (shut - open));
    return 0;
}

}  // namespace

// Needs at least one moment. The result is as long as the moments together, whatever the pitch
// curve covers.
Wave utter(const Throat& throat, const std::vector<Mouth>& moments, const Curve& pitch) {
    double length = 0;
    for (const Mouth& moment : moments) length += moment.seconds;
    Wave buzz(length), hissing(length);
    Chance chance(throat.seed);
    Mouth now = moments.front();
    // Starts in the first mouth position but silent, so the sound glides in without a click.
    now.voice = now.breath = now.hiss = 0;
    std::array<Resonance, 5> resonances;
    double phase = 0, uneven = 1, hum = 0, squeeze = 0, squeezed = 0;
    std::size_t i = 0;
    double end = 0;
    for (const Mouth& next : moments) {
        end += next.seconds;
        // The index runs on from moment to moment, and the size check guards against rounding in
        // the summed lengths.
        for (; i < buzz.size() && static_cast<double>(i) / rate < end; ++i) {
            // Every 0.7 ms is often enough for the slow glides and spares the exponentials and
            // cosines at each sample. With 12 ms, one step covers about 6 percent of the way left.
            if (i % 32 == 0) {
                // The tongue takes about 12 ms to reach its next place, vocal cords and lips about 5.
                const auto glide = [](double& value, double target, double seconds) {
                    value += (target - value) * (1 - std::exp(-32 / (seconds * rate)));
                };
                glide(now.first, next.first, 0.012);
                glide(now.second, next.second, 0.014);
                glide(now.third, next.third, 0.014);
                glide(now.voice, next.voice, 0.006);
                glide(now.breath, next.breath, 0.006);
                glide(now.hiss, next.hiss, 0.004);
                // Jumps instead of gliding, and stays when the next sound has no hiss, so a fading
                // s keeps its colour.
                if (next.hissHz > 0) now.hissHz = next.hissHz;
                resonances[0].tune(now.first * throat.resonance, 80);
                resonances[1].tune(now.second * throat.resonance, 110);
                resonances[2].tune(now.third * throat.resonance, 170);
                resonances[3].tune(3500 * throat.resonance, 250);
                resonances[4].tune(4500 * throat.resonance, 350);
            }
            phase += pitch.at(static_cast<double>(i) / rate) * uneven / rate;
            if (phase >= 1) {
                phase -= 1;
                // Drawn once per cycle: a rough of 0.012 shifts the pitch by up to 1.2 percent
                // either way.
                uneven = 1 + throat.rough * chance.between(-1, 1);
            }
            const double air = chance.between(-1, 1);
            // Breath comes in gusts, one each time the cords open.
            double sound =
                now.voice * (cords(phase) + throat.breathy * air * (phase < 0.6 ? 1 : 0.3)) + now.breath * air * 0.25;
            for (Resonance& resonance : resonances) sound = resonance.pass(sound);
            hum += 0.7 * (sound - hum);
            buzz[i] = static_cast<float>(hum);
            // Noise around the pitch of the hiss.
            const double reach = 2 * std::sin(std::numbers::pi * std::min(now.hissHz, 9000.0) / rate);
            squeeze += reach * squeezed;
            squeezed += reach * (air - squeeze - 0.9 * squeezed);
            hissing[i] = static_cast<float>(now.hiss * squeezed);
        }
    }
    // Strengthens the high tones, which leave the lips more easily than deep ones.
    return buzz.add(highPass(buzz, 1400), 0, 1.6).add(hissing, 0, 5);
}

}  // namespace sounds
