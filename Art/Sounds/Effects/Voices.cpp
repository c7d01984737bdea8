// How the town talks: syllables without meaning, each voice with its own pitch and melody. And a dog.
#include <algorithm>
#include <array>
#include <cmath>

#include "Recipe.h"
#include "Synth/Sources.h"

namespace sounds {

namespace {

// Where the mouth resonates for a, e, i, o and u.
constexpr std::array<std::array<double, 3>, 5> vowels = {
    {{800, 1250, 2700}, {480, 1950, 2600}, {300, 2250, 3000}, {480, 880, 2600}, {340, 750, 2500}}};

// One buzzing tone goes through three narrow filters side by side, and their sum is the vowel.
// `kind` is a row of `vowels` and must be 0 to 4. `mouth` moves all three resonances together:
// 1.14 turns 800 Hz into 912.
Wave vowel(double seconds, const Curve& pitch, int kind, double mouth) {
    // The folds of the throat: all harmonics, the higher the softer.
    std::vector<double> harmonics(24);
    for (std::size_t i = 0; i < harmonics.size(); ++i) harmonics[i] = std::pow(double(i + 1), -1.1);
    const Wave throat = tone(seconds, pitch, harmonics);
    Wave voice(seconds);
    constexpr std::array<double, 3> strengths = {1, 0.55, 0.22};
    for (std::size_t i = 0; i < 3; ++i)
        voice.add(bandPass(throat, vowels[std::size_t(kind)][i] * mouth, 5), 0, strengths[i]);
    return voice;
}

// A soft beginning, as of m, b, t or s.
Wave consonant(int kind, double pitch, std::uint32_t seed) {
    // Kind 0 is a hum at the pitch of the voice and ignores the seed; the others are short breaths
    // of noise.
    if (kind == 0) return lowPass(tone(0.05, pitch), 500).fade(0.01, 0.01);
    Wave breath = noise(kind == 3 ? 0.06 : 0.02, seed);
    return bandPass(std::move(breath), kind == 1 ? 500 : kind == 2 ? 2600 : 5200, 1.5).times(0.35).fade(0.004, 0.008);
}

Recording talk(const Order& order) {
    // Takes the last two characters, so "07" and " 7" both give 7. If they don't begin with a
    // number, `stoi` throws, and `make` in Main.cpp reports the sound as failed.
    const int number = std::stoi(order.name.substr(order.name.size() - 2));
    // The capital M matters: "Female" contains only "male" and so isn't found.
    const bool man = order.name.find("Male") != std::string::npos;
    const auto pitched = [&](const char* word) { return order.soundsLike.ends_with(word); };
    double pitch = man ? (pitched("deep") ? 98 : 124) : pitched("low") ? 190 : pitched("high") ? 285 : 232;
    // Shifts the pitch by -6 to +6 percent: number 9 gives 9 % 5 - 2 = 2, so 98 becomes about 104.
    pitch *= 1 + 0.03 * (number % 5 - 2);
    const double mouth = (man ? 0.94 : 1.14) + 0.02 * (number % 3);

    // The same name gives the same speech in every run, while a man and a woman of the same number
    // still differ.
    Chance chance{std::uint32_t(number * 31 + man)};
    Wave speech(order.seconds);
    double at = 0.02;
    const double end = order.seconds - 0.16;
    while (at < end) {
        const double length = chance.between(0.09, 0.19);
        // The last one falls: he has said what he wanted.
        const double from = pitch * chance.between(0.94, 1.24);
        // The 0.1 covers the longest consonant, 0.06 s, and the longest pause, 0.035 s. So the
        // last syllable is sure to fall, though the one before it may fall, too.
        const double to = at + length + 0.1 > end ? pitch * 0.8 : pitch * chance.between(0.9, 1.2);
        const Wave start = consonant(chance.below(4), from, std::uint32_t(number * 97 + int(at * 100)));
        speech.add(start, at);
        speech.add(vowel(length, {{0, from}, {length, to}}, chance.below(5), mouth).fade(0.018, 0.04),
                   at + start.seconds() * 0.8);
        at += length + start.seconds() + chance.between(0, 0.035);
    }
    return lowPass(std::move(speech), 5200);
}

const Recipe women("Audio/Female *", talk);
const Recipe men("Audio/Male talk *", talk);

// ======== The dog

Wave bark(double pitch) {
    // The pitch leaps up within 40 ms and then drops: 270 goes from 216 to 405 to 189.
    Wave voice = vowel(0.16, {{0, pitch * 0.8}, {0.04, pitch * 1.5}, {0.16, pitch * 0.7}}, 0, 0.85);
    voice.add(bandPass(noise(0.14, 9), 1100, 1).times(0.35));
    return voice.times({{0, 0}, {0.012, 1}, {0.08, 0.7}, {0.16, 0}});
}

Wave barks(double seconds, std::initializer_list<double> times) {
    Wave dog(seconds);
    for (const double at : times) dog.add(bark(at > 0.3 ? 250 : 270), at);
    return dog;
}

const Recipe twoBarks("Audio/dog01", [](const Order& order) { return barks(order.seconds, {0.02, 0.36}); });
const Recipe fastBarks("Audio/dog04", [](const Order& order) { return barks(order.seconds, {0.02, 0.24, 0.46}); });
const Recipe whine("Audio/dog02", [](const Order& order) {
    Wave dog = barks(order.seconds, {0.02});
    // The whine begins at 0.3 s, after the bark has ended at 0.18.
    const Wave crying = vowel(0.44, {{0, 620}, {0.15, 900}, {0.44, 560}}, 2, 1);
    return dog.add(Wave(crying).times({{0, 0}, {0.08, 0.5}, {0.3, 0.4}, {0.44, 0}}), 0.3);
});
const Recipe growl("Audio/dog03", [](const Order& order) {
    Wave dog = vowel(order.seconds, {{0, 78}, {0.4, 96}, {0.8, 74}}, 4, 0.9);
    const Wave rattle = tone(order.seconds, 27);
    // The rattle swings between -1 and 1, so the loudness swings between 0.2 and 1, 27 times a
    // second.
    for (std::size_t i = 0; i < dog.size(); ++i) dog[i] *= 0.6f + 0.4f * rattle[i];
    return dog.times({{0, 0}, {0.1, 1}, {0.6, 1}, {0.8, 0}});
});

}  // namespace

}  // namespace sounds
