// What customers say at the counter. Nobody understands it, everybody gets the tone.
#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

#include "Recipe.h"
#include "Synth/Sources.h"
#include "Voices/Throat.h"

namespace sounds {

namespace {

// How the mouth makes each vowel and consonant, in the values of `Mouth`.
const std::map<char, std::vector<Mouth>> speechSounds = {
    {'a', {{0.13, 740, 1250, 2500, 1}}},
    {'e', {{0.12, 500, 1800, 2500, 1}}},
    {'i', {{0.11, 300, 2200, 2950, 0.9}}},
    {'o', {{0.13, 500, 900, 2450, 1}}},
    {'u', {{0.12, 330, 820, 2300, 0.9}}},
    {'m', {{0.06, 260, 1000, 2200, 0.4}}},
    {'n', {{0.055, 260, 1500, 2500, 0.4}}},
    {'l', {{0.05, 360, 1150, 2700, 0.6}}},
    {'r', {{0.05, 420, 1250, 1700, 0.6}}},
    {'w', {{0.055, 310, 680, 2200, 0.6}}},
    {'y', {{0.05, 280, 2200, 2950, 0.6}}},
    {'v', {{0.05, 300, 1100, 2300, 0.4, 0, 0.04, 3500}}},
    {'z', {{0.06, 300, 1600, 2500, 0.35, 0, 0.12, 5500}}},
    {'s', {{0.075, 320, 1600, 2500, 0, 0, 0.22, 6000}}},
    {'h', {{0.05, 500, 1500, 2500, 0.1, 0.6}}},
    {'b', {{0.045, 250, 850, 2250, 0.15}, {0.008, 350, 900, 2250, 0.5, 0, 0.15, 900}}},
    {'d', {{0.04, 250, 1700, 2600, 0.15}, {0.008, 350, 1700, 2600, 0.5, 0, 0.15, 3500}}},
    {'g', {{0.045, 250, 1950, 2350, 0.15}, {0.01, 350, 1950, 2350, 0.5, 0, 0.15, 2000}}},
    {'p', {{0.055, 300, 850, 2250}, {0.02, 400, 900, 2250, 0, 0.4, 0.2, 900}}},
    {'t', {{0.05, 300, 1700, 2600}, {0.022, 400, 1700, 2600, 0, 0.4, 0.25, 4000}}},
    {'k', {{0.05, 300, 1950, 2350}, {0.025, 400, 1950, 2350, 0, 0.4, 0.25, 2000}}},
};

// Each word is stressed on its first syllable; the punctuation at the end says whether the voice rises or falls.
const std::map<std::string, std::string> phrases = {
    {"Female 01", "bolo mani teru?"},    {"Female 02", "wado lemi sona."},    {"Female 03", "yapi tiku lali!"},
    {"Female 04", "heno maru dipa?"},    {"Female 05", "gora newu mila."},    {"Female 06", "piku mina beto?"},
    {"Female 07", "lavi donu rema."},    {"Female 08", "moza wela gudi?"},    {"Female 09", "titi wami noke!"},
    {"Female 10", "sari peto mulu."},    {"Female 11", "nola bada vemi?"},    {"Female 12", "kiki sulo mepa!"},
    {"Female 13", "rami yoga dene?"},    {"Female 14", "duwa malo hire."},    {"Female 15", "beli nopu tayi?"},
    {"Female 16", "zemi laro wabu."},    {"Female 17", "hola mugi dore?"},    {"Female 18", "wiwi pata lunu!"},
    {"Male talk 01", "boru dama gelo."}, {"Male talk 02", "hado meli kuna?"}, {"Male talk 03", "muwo rada bemu."},
    {"Male talk 04", "tero vani goba!"}, {"Male talk 05", "wora numi dola?"}, {"Male talk 06", "pako lemu zida."},
    {"Male talk 07", "gomo hara newo."}, {"Male talk 08", "dapi rono mela?"},
};

// The middle pitch of the voice, and a factor on the throat's resonances: above 1 they all move
// up, as in a smaller head.
struct Speaker {
    double hz, resonance;
};

// Makes all syllables about equally loud. Otherwise some would shout, where a high voice meets a resonance of the
// throat.
Wave levelled(Wave voice) {
    // 44100 * 7 / 100 = 3087 samples, or 70 ms.
    constexpr std::size_t window = rate * 7 / 100;
    // Running sums of the squares, so that the energy of a window is one subtraction. They are
    // complete before the first sample is changed, so the scaling below never feeds back into its
    // own measurements.
    std::vector<double> sums(voice.size() + 1);
    for (std::size_t i = 0; i < voice.size(); ++i)
        sums[i + 1] = sums[i] + static_cast<double>(voice[i]) * static_cast<double>(voice[i]);
    // The voice needs at least one sample that is not zero, since the mean is a divisor.
    const double mean = sums.back() / static_cast<double>(voice.size());
    for (std::size_t i = 0; i < voice.size(); ++i) {
        // Both ends are clamped to the wave. The min comes before the subtraction because i is
        // unsigned and would wrap around below zero.
        const std::size_t from = i - std::min(i, window / 2), to = std::min(voice.size(), i + window / 2);
        // Power relative to the whole phrase. A stretch with 4 times the mean power, twice the
        // amplitude, is scaled by about 0.66 and ends up 1.3 times as high. The added 0.02 limits
        // the boost to about 3.2.
        const double power = (sums[to] - sums[from]) / static_cast<double>(to - from) / mean;
        // What is nearly silent stays so.
        voice[i] *= static_cast<float>(std::pow(power + 0.02, -0.3));
    }
    return voice;
}

// sounds.tsv describes the speaker, for example "... pitch low".
Speaker speakerOf(const Order& order) {
    const auto says = [&](const char* word) { return order.soundsLike.find(word) != std::string::npos; };
    // The order of these tests matters. A deep voice is picked first, and a man then gets 132 Hz
    // whatever else is said of him. "Female" does not match "Male", because the search minds
    // capitals.
    if (says("pitch deep")) return {102, 0.96};
    if (order.name.find("Male") != std::string::npos) return {132, 1.03};
    if (says("pitch low")) return {178, 1.12};
    if (says("pitch high")) return {285, 1.3};
    return {218, 1.18};
}

// Turns the letters of a phrase into mouth positions and its syllables into a pitch curve, both
// fitted to the ordered length, and has the throat utter them. The random draws come from one
// generator in sequence, so an added draw changes the ones after it.
Wave say(const Order& order) {
    const std::string name = order.name.substr(order.name.find('/') + 1);
    // Throws for a name that has no phrase. The number is read afterwards, when the name is known
    // to end in two digits.
    const std::string& phrase = phrases.at(name);
    const unsigned number = static_cast<unsigned>(std::stoi(name.substr(name.size() - 2)));
    // The 100 keeps "Male talk 01" from drawing the same numbers as "Female 01".
    Chance chance(number + (name.starts_with("Male") ? 100 : 0));
    const Speaker speaker = speakerOf(order);
    const double hz = speaker.hz * chance.between(0.94, 1.06);

    std::vector<Mouth> moments;
    std::vector<std::pair<double, bool>> syllables;  // when its vowel sounds, and whether it is stressed
    double time = 0;
    bool stressed = true;
    for (char letter : phrase) {
        // A phrase must not begin with a space, as there would be no moment to lengthen.
        if (letter == ' ') {
            stressed = true;
            // The last vowel rings a little into the gap between two words.
            moments.back().seconds += 0.03;
            time += 0.03;
            continue;
        }
        const auto sound = speechSounds.find(letter);
        // Skips the punctuation, which is read at the end instead.
        if (sound == speechSounds.end()) continue;
        const bool vowel = std::string("aeiou").find(letter) != std::string::npos;
        // Works on a copy, so the table keeps its values.
        for (Mouth moment : sound->second) {
            if (vowel) {
                moment.seconds *= (stressed ? 1.25 : 0.9) * chance.between(0.9, 1.1);
                moment.voice *= stressed ? 1 : 0.8;
                // Taken before time moves on, so this is the middle of the vowel. The first vowel
                // of a word uses up the stress: in "bolo" the first o lasts 0.13 * 1.25 = 0.16 s,
                // the second 0.12 s, give or take a tenth.
                syllables.emplace_back(time + moment.seconds / 2, stressed);
                stressed = false;
            }
            time += moment.seconds;
            moments.push_back(moment);
        }
    }
    moments.back().seconds *= 1.4;
    // Keeps the shape of the last vowel while the voice fades, so the mouth does not move on the
    // way out.
    moments.push_back({0.08, moments.back().first, moments.back().second, moments.back().third});
    double length = 0;
    for (const Mouth& moment : moments) length += moment.seconds;
    // Fills 95 percent of the order: 1.25 s of speech for an order of 1 s gives 0.76. Syllable
    // times were noted before this, so they are multiplied by stretch when used.
    const double stretch = order.seconds * 0.95 / length;
    for (Mouth& moment : moments) moment.seconds *= stretch;

    // The pitch falls along the phrase and jumps up at each stressed syllable.
    const char ending = phrase.back();
    std::vector<std::pair<double, double>> tune{{0, hz * 1.05}};
    for (const auto& [at, strong] : syllables) {
        // Sinks from 1.06 at the start to 0.9 at the end of the phrase.
        const double sunk = 1.06 - 0.16 * at / length;
        tune.emplace_back(at * stretch, hz * sunk * (strong ? chance.between(1.12, 1.24) : chance.between(0.94, 1.02)));
    }
    const double last = ending == '?' ? 1.42 : ending == '!' ? 1.1 : 0.76;
    // Lowers the last syllable, so that a question has room to rise, from 0.98 to 1.42.
    if (ending == '?') tune.back().second = hz * 0.98;
    // Comes after the last syllable's point, as the curve needs: even the shortest vowel, 0.089 s
    // before its 1.4-fold lengthening, has its middle well before this moment.
    tune.emplace_back((length - 0.1) * stretch, hz * last);

    const Throat throat{speaker.resonance * chance.between(0.97, 1.03), chance.between(0.02, 0.08), 0.012, number};
    // The deep rumble is removed first, so that it does not count when loudness is measured.
    return levelled(highPass(utter(throat, moments, Curve(tune)), 90));
}

const Recipe women("Audio/Female *", [](const Order& order) { return say(order); });
const Recipe men("Audio/Male talk *", [](const Order& order) { return say(order); });

}  // namespace

}  // namespace sounds
