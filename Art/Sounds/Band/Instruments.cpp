/*
 * Renders single notes and drum strokes as waves. Plucked and hammered sounds go through
 * playString or playBar, which work out a list of modes, let struck sound them and then damp the
 * result; blown and bowed ones go through playReed, which reads two precomputed tables of one
 * period and blends them by loudness. The drums mix filtered noise from hiss with struck modes or
 * a falling tone. The public functions mostly supply numbers, which fill String, Reed or Mode by
 * position, so reordering those fields would change the instruments without an error.
 */
#include "Band/Instruments.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

#include "Synth/Filters.h"
#include "Synth/Sources.h"

namespace sounds {

namespace {

// The musician damps the note within `release` seconds after its end.
void damp(Wave& wave, const Note& note, double release) {
    // The length is bounded by what the wave already holds, so resize can only shorten it. The cut
    // has to come before the fade, which should end where the note now ends.
    const double length = std::min(wave.seconds(), note.seconds + release);
    wave.samples.resize(static_cast<std::size_t>(length * rate));
    wave.fade(0, release);
}

// --- Things struck or plucked, then left alone

struct String {
    double tilt;       // how much softer the higher overtones are; 1 is bright, 2 dull
    double place;      // where along its length it is struck
    double ring;       // seconds at 220 Hz; lower notes ring longer
    double stiffness;  // how far the overtones lie above true multiples
    double release;    // seconds
    double thump;      // how loud the finger or hammer itself is
    int twins;         // strings for each note, very slightly apart in pitch
};

Wave playString(const Note& note, const String& string) {
    std::vector<Mode> modes;
    // Four times the pitch halves the ring: a string that rings 3.2 seconds at 220 Hz rings 1.6 at
    // 880. A soft stroke adds up to 0.4 to the tilt and so sounds duller.
    const double ring = string.ring * std::sqrt(220 / note.hz), tilt = string.tilt + 0.4 * (1 - note.strength);
    // A note at 1000 Hz gets 8 overtones, one at 440 Hz all 16.
    for (int n = 1; n <= 16 && n * note.hz < 9000; ++n) {
        // An overtone that stands still at the struck place isn't heard. With the guitar's place
        // of 0.2 the sine is about zero for the 5th, 10th and 15th.
        const double gain = std::pow(n, -tilt) * std::abs(std::sin(std::numbers::pi * n * string.place));
        // With the piano's stiffness of 0.0004 the 10th overtone lies about 2% above its true
        // multiple.
        const double hz = n * note.hz * std::sqrt(1 + string.stiffness * n * n);
        for (int twin = 0; twin < string.twins; ++twin) {
            // Dividing by `twins` shares one overtone's gain among its strings. At 440 Hz the
            // second string is 0.3 Hz higher, a slow beat of about three seconds. Higher overtones
            // die sooner: the 5th rings for 1/2.2 of the first one's time.
            modes.push_back({hz * (1 + 0.0007 * twin), gain / string.twins, ring / (1 + 0.3 * (n - 1))});
        }
    }
    Wave wave = struck(std::min(note.seconds + string.release, ring * 1.2), modes);
    damp(wave, note, string.release);
    // Added after damp, so that the release of a short note doesn't fade the thump as well.
    wave.add(lowPass(noise(0.04, note.seed), 900).times({{0, string.thump}, {0.04, 0}}));
    return wave.times(note.strength).fade(0.002, 0);
}

// The modes give their pitch as a multiple of the note's, so one list serves the whole keyboard.
Wave playBar(const Note& note, const std::vector<Mode>& modes, double release) {
    std::vector<Mode> ringing;
    double longest = 0;
    for (const Mode& mode : modes) {
        const double ring = mode.ring * std::pow(440 / note.hz, 0.4);
        // A soft stroke weakens only the modes above the note itself: at strength 0.5 they keep
        // 0.7 of their gain.
        ringing.push_back({mode.hz * note.hz, mode.gain * (mode.hz > 1 ? 0.4 + 0.6 * note.strength : 1), ring});
        longest = std::max(longest, ring);
    }
    Wave wave = struck(std::min(note.seconds + release, longest), ringing);
    damp(wave, note, release);
    return wave.times(note.strength).fade(0.0015, 0);
}

// --- Things that sound while somebody blows or bows

struct Reed {
    double tilt, even;                    // how much softer the higher overtones are; how strong the even ones are
    double cut;                           // Hz above which the overtones get weak; half as high when played softly
    double attack, release;               // seconds
    double vibrato, vibratoHz, settling;  // depth in cents, speed, and after how many seconds it comes
    double beating;                       // cents between two reeds, 0 for a single one
    // Loudness of the noise mixed into the tone. It is scaled by the note's level too, so it
    // swells and fades along with it.
    double breath;
};

// The extra point at the end repeats the first one, so that read can interpolate past the last
// step without wrapping.
constexpr std::size_t tableSize = 2048;
using Table = std::array<float, tableSize + 1>;

// Adds up the overtones of one period. `cut` is a parameter of its own because playReed needs a
// soft and a loud table from the same reed.
Table oneTurn(const Reed& reed, double hz, double cut) {
    static const Table sine = [] {
        Table table;
        for (std::size_t i = 0; i <= tableSize; ++i) {
            table[i] = static_cast<float>(std::sin(2 * std::numbers::pi * static_cast<double>(i) / tableSize));
        }
        return table;
    }();
    Table table{};
    double power = 0;
    for (std::size_t n = 1; n <= 40 && static_cast<double>(n) * hz < 14000; ++n) {
        const double high = static_cast<double>(n) * hz / cut;
        // An overtone at `cut` keeps half its gain, one at twice `cut` a fifth.
        const double gain = std::pow(n, -reed.tilt) * (n % 2 == 0 ? reed.even : 1) / (1 + high * high);
        power += gain * gain;
        for (std::size_t i = 0; i <= tableSize; ++i) {
            // Taking each n-th point of the sine fits exactly n turns into the table, so its end
            // meets its beginning.
            table[i] += static_cast<float>(gain) * sine[(i * n) % tableSize];
        }
    }
    // Evens out the tables to the same effective loudness, so that blending soft into loud changes
    // the colour and leaves the volume to `level`.
    for (float& value : table) value /= static_cast<float>(std::sqrt(power) * 2);
    return table;
}

float read(const Table& table, double phase) {
    // `phase` must be at least 0 and below 1, or the index leaves the table. A phase of 0.25 reads
    // at 512.
    const double place = phase * tableSize;
    const auto i = static_cast<std::size_t>(place);
    const auto part = static_cast<float>(place - static_cast<double>(i));
    return table[i] + (table[i + 1] - table[i]) * part;
}

Wave playReed(const Note& note, const Reed& reed) {
    const Table soft = oneTurn(reed, note.hz, reed.cut * 0.5), loud = oneTurn(reed, note.hz, reed.cut);
    // A note shorter than its attack is stretched to it, so that it reaches full level before the
    // release starts.
    const double seconds = std::max(note.seconds, reed.attack);
    Wave wave(seconds + reed.release);
    Chance chance(note.seed);
    // A random start keeps notes with different seeds from lining up. The accordion's 9 cents make
    // a ratio of about 1.0052.
    const double start = chance.between(0, 1), apart = std::exp2(reed.beating / 1200);
    double phase = start, second = chance.between(0, 1), step = 0, level = 0;
    for (std::size_t i = 0; i < wave.size(); ++i) {
        // The pitch moves slowly, so it is worked out only once in 32 samples; the first pass sets
        // `step` before it is used.
        if (i % 32 == 0) {
            const double time = static_cast<double>(i) / rate;
            const double settled = std::clamp((time - reed.settling) / 0.25, 0.0, 1.0);
            // The vibrato grows in over a quarter of a second once `settling` has passed. The last
            // term starts a strong note 25 cents flat, of which about 9 are left after 0.02
            // seconds.
            const double cents = settled * reed.vibrato * std::sin(2 * std::numbers::pi * reed.vibratoHz * time) -
                                 25 * std::exp(-time / 0.02) * note.strength;
            step = note.hz * std::exp2(cents / 1200) / rate;
        }
        const double time = static_cast<double>(i) / rate;
        const double rise = std::min(1.0, time / reed.attack);
        // Stays at 1 until `seconds`, then runs down to 0 over the release.
        const double fall = std::clamp((seconds + reed.release - time) / reed.release, 0.0, 1.0);
        // A smooth rise, then a sag towards 0.82 of the peak while the note is held.
        level = rise * rise * (3 - 2 * rise) * (0.82 + 0.18 * std::exp(-time / 0.15)) * fall * fall;
        // Loudness decides the colour: a note of full strength begins near the loud table, settles
        // at about two thirds of it, and darkens as it fades.
        const auto bright = static_cast<float>(level * level * (0.3 + 0.7 * note.strength));
        float sample = read(soft, phase) * (1 - bright) + read(loud, phase) * bright;
        if (reed.beating > 0) {
            sample = 0.6f * (sample + read(soft, second) * (1 - bright) + read(loud, second) * bright);
            second += step * apart;
            // Dropping the whole turns keeps the phase within the range that read needs.
            second -= std::floor(second);
        }
        phase += step;
        phase -= std::floor(phase);
        sample += static_cast<float>(reed.breath * chance.between(-1, 1));
        wave[i] = sample * static_cast<float>(level * note.strength);
    }
    return wave;
}

// Noise between the pitches `low` and `high` that dies away.
Wave hiss(const Note& note, double low, double high, double ring) {
    Wave wave = lowPass(highPass(noise(ring, note.seed), low), high);
    for (std::size_t i = 0; i < wave.size(); ++i) {
        // Falls to e^-5, under 1%, at the end, whatever the length.
        wave[i] *= static_cast<float>(std::exp(-5.0 * static_cast<double>(i) / static_cast<double>(wave.size())));
    }
    return wave.times(note.strength).fade(0.001, ring / 10);
}

// Thin metal, which rings at more pitches than anyone can tell apart.
Wave metal(const Note& note, double low, double high, int count, double ring) {
    // A fixed seed gives the same metal at each stroke; only the hiss that the callers add varies
    // with the note.
    Chance chance(7);
    std::vector<Mode> modes;
    for (int i = 0; i < count; ++i) {
        // The power spreads the modes evenly by pitch rather than by Hz: halfway between 3000 and
        // 11000 is about 5745. The braces guarantee that the pitch is drawn before the ring.
        modes.push_back({low * std::pow(high / low, chance.between(0, 1)), 1.0 / count, ring * chance.between(0.4, 1)});
    }
    return struck(ring, modes).times(note.strength);
}

}  // namespace

Wave piano(const Note& note) {
    return playString(note, {1.15, 0.12, 3.2, 0.0004, 0.12, 0.05, 2});
}
Wave uprightBass(const Note& note) {
    // Bright enough to be heard on a phone, which can't play deep tones.
    return playString(note, {0.7, 0.22, 0.9, 0.0001, 0.07, 0.25, 1}).times(1.3);
}
Wave guitar(const Note& note) {
    return playString(note, {1.1, 0.2, 1.6, 0.0001, 0.06, 0.06, 1});
}
Wave mandolin(const Note& note) {
    return playString(note, {0.9, 0.13, 0.9, 0.0002, 0.05, 0.05, 2});
}
Wave pizzicato(const Note& note) {
    return playString(note, {1.2, 0.3, 0.32, 0, 0.15, 0.2, 1}).times(1.2);
}

Wave electricPiano(const Note& note) {
    Wave wave = playBar(note, {{1, 0.8, 2.4}, {2, 0.16, 1.2}, {3, 0.05, 0.8}, {7.1, 0.07, 0.12}}, 0.12);
    // Adding a quarter of the square makes the halves uneven: 0.8 becomes 0.96, but -0.8 becomes
    // -0.64.
    for (std::size_t i = 0; i < wave.size(); ++i) {
        // The tine swings too near to its pickup, which squeezes one half of the wave.
        wave[i] = wave[i] + 0.25f * wave[i] * wave[i];
    }
    return wave;
}
Wave vibraphone(const Note& note) {
    Wave wave = playBar(note, {{1, 0.8, 4.5}, {3.98, 0.12, 0.7}, {10.2, 0.03, 0.15}}, 0.35);
    for (std::size_t i = 0; i < wave.size(); ++i) {
        const double time = static_cast<double>(i) / rate;
        // The loudness swings between 1 and 0.72, 4.6 times a second, and starts at its loudest.
        wave[i] *= static_cast<float>(0.86 + 0.14 * std::cos(2 * std::numbers::pi * 4.6 * time));
    }
    return wave;
}
Wave glockenspiel(const Note& note) {
    return playBar(note, {{1, 0.7, 2}, {2.76, 0.12, 0.7}, {5.4, 0.05, 0.2}}, 0.6);
}
Wave musicBox(const Note& note) {
    return playBar(note, {{1, 0.7, 1.6}, {3.01, 0.15, 0.6}, {6.2, 0.07, 0.15}}, 0.5);
}
Wave tubularBell(const Note& note) {
    return playBar(
        note, {{0.5, 0.2, 4}, {1, 0.5, 3.5}, {1.19, 0.12, 2}, {1.5, 0.2, 2}, {2, 0.3, 1.6}, {2.67, 0.12, 0.8}}, 0.8);
}

Wave clarinet(const Note& note) {
    // The second number, 0.15, nearly silences the even overtones, which gives the hollow tone.
    return playReed(note, {0.65, 0.15, 2300, 0.035, 0.07, 7, 4.8, 0.3, 0, 0.008});
}
Wave flute(const Note& note) {
    return playReed(note, {1.9, 0.7, 2500, 0.05, 0.08, 14, 5, 0.2, 0, 0.025});
}
Wave trumpet(const Note& note) {
    return playReed(note, {0.4, 1, 2800, 0.028, 0.06, 9, 5.2, 0.3, 0, 0.004});
}
Wave mutedTrumpet(const Note& note) {
    const Wave open = playReed(note, {0.2, 1, 3500, 0.03, 0.07, 14, 5.2, 0.25, 0, 0.004});
    // The narrow band is the nasal sound of the mute; a little of the open tone underneath keeps
    // its body.
    return bandPass(open, 1700, 1.1).times(1.6).add(open, 0, 0.12);
}
Wave trombone(const Note& note) {
    return playReed(note, {0.5, 1, 1300, 0.04, 0.07, 8, 4.8, 0.35, 0, 0.004});
}
Wave tuba(const Note& note) {
    return playReed(note, {0.8, 1, 600, 0.03, 0.06, 0, 5, 1, 0, 0.004});
}
Wave accordion(const Note& note) {
    return playReed(note, {0.7, 0.9, 4000, 0.035, 0.06, 0, 5, 1, 9, 0.002});
}
Wave organ(const Note& note) {
    // A copy, so that a second voice can sound an octave below the note.
    Note low = note;
    low.hz /= 2;
    return playReed(note, {1.1, 1.3, 3200, 0.03, 0.1, 12, 6.2, 0, 0, 0})
        .add(playReed(low, {2.2, 0.3, 900, 0.03, 0.1, 12, 6.2, 0, 0, 0}), 0, 0.6);
}
Wave violin(const Note& note) {
    return playReed(note, {0.9, 1, 4200, 0.06, 0.09, 20, 5.6, 0.12, 0, 0.01});
}
Wave strings(const Note& note) {
    return playReed(note, {0.95, 1, 3200, 0.14, 0.25, 10, 4.7, 0, 11, 0.006});
}
Wave pulse(const Note& note) {
    return playReed(note, {0.9, 0.5, 2200, 0.006, 0.05, 0, 5, 1, 6, 0});
}

Wave brush(const Note& note) {
    return hiss(note, 900, 7000, 0.16).add(hiss(note, 250, 1200, 0.06), 0, 0.5).times(2).fade(0.004, 0.02);
}
Wave brushSweep(const Note& note) {
    // At least 0.1 seconds, so that a very short note still has room to swell and fall.
    const double length = std::max(0.1, note.seconds);
    return lowPass(highPass(noise(length, note.seed), 1500), 6000)
        .times({{0, 0}, {length * 0.4, note.strength * 0.9}, {length, 0}});
}
Wave ride(const Note& note) {
    return metal(note, 3000, 11000, 26, 1.1).add(hiss(note, 5000, 12000, 0.08), 0, 0.25).times(2).fade(0.001, 0.2);
}
Wave hat(const Note& note) {
    return hiss(note, 6500, 15000, 0.07).times(2);
}
Wave crash(const Note& note) {
    return metal(note, 1200, 12000, 60, 2.2).times(1.5).add(hiss(note, 3000, 13000, 1.2), 0, 0.5).fade(0.002, 0.3);
}
Wave kick(const Note& note) {
    Wave wave = tone(0.22, {{0, 130}, {0.04, 62}, {0.22, 48}}).times({{0, 1}, {0.06, 0.7}, {0.22, 0}});
    // The hiss is already scaled by the strength, and here it is scaled again with the rest. At
    // half strength the body keeps a half, the click a quarter.
    return wave.add(hiss(note, 200, 2500, 0.015), 0, 0.3).times(note.strength).fade(0.002, 0.02);
}
Wave snare(const Note& note) {
    // Scaled before the hiss is added, since that brings its own strength.
    Wave wave = struck(0.15, {{185, 0.5, 0.12}, {330, 0.3, 0.09}}).times(note.strength);
    return wave.add(hiss(note, 1200, 9000, 0.17), 0, 0.9).times(1.5).fade(0.001, 0.02);
}
Wave rim(const Note& note) {
    return struck(0.08, {{820, 0.5, 0.05}, {1710, 0.4, 0.04}, {2600, 0.2, 0.02}}).times(2 * note.strength);
}
Wave tambourine(const Note& note) {
    return metal(note, 5500, 13000, 18, 0.22)
        .times(1.6)
        .add(hiss(note, 6000, 14000, 0.09), 0, 0.4)
        .times(1.5)
        .fade(0.002, 0.03);
}
Wave sleighBells(const Note& note) {
    Wave wave(0.3);
    Chance chance(note.seed);
    for (int i = 0; i < 9; ++i) {
        const double hz = chance.between(3800, 7600);
        // The last bell starts by 0.05 and lasts 0.22 seconds, so it fits into the 0.3 above.
        wave.add(struck(0.22, {{hz, 0.16, 0.2}, {hz * 1.51, 0.08, 0.1}}), chance.between(0, 0.05));
    }
    return wave.times(note.strength).fade(0.002, 0.02);
}
Wave timpani(const Note& note) {
    Wave wave = playBar(note, {{1, 0.8, 1.1}, {1.5, 0.35, 0.8}, {1.99, 0.25, 0.6}, {2.44, 0.15, 0.4}}, 0.8);
    return wave.add(hiss(note, 100, 700, 0.05), 0, 0.5);
}

}  // namespace sounds
