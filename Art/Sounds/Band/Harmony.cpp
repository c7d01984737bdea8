/*
 * Turns written names of notes and chords into key numbers, and key numbers into Hz. toneAt reads
 * a letter with its sharps and flats and leaves `place` behind them; chordNamed and keyNamed both
 * start there and then interpret the rest. A Chord holds only tones and intervals until keysFrom
 * places them on the keyboard.
 */
#include "Band/Harmony.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <stdexcept>

namespace sounds {

namespace {

// Reads the tone at `place`, such as "Bb", and moves `place` past it. Returns 0 for C to 11 for B.
int toneAt(const std::string& name, std::size_t& place) {
    // A letter's index is its tone, F at 5 and B at 11, and the spaces hold the places of the
    // black keys. So a space in the name must be refused before the search.
    static const std::string letters = "C D EF G A B";
    const std::size_t step = place < name.size() && name[place] != ' ' ? letters.find(name[place]) : std::string::npos;
    if (step == std::string::npos) throw std::runtime_error("no such note or chord: " + name);
    ++place;
    int tone = static_cast<int>(step);
    for (; place < name.size() && (name[place] == '#' || name[place] == 'b'); ++place)
        tone += name[place] == '#' ? 1 : -1;
    // Cb comes to -1 and wraps to 11.
    return (tone + 12) % 12;
}

}  // namespace

double pitchOf(int key) {
    return 440 * std::exp2((key - 69) / 12.0);
}

std::vector<int> Chord::keysFrom(int low) const {
    std::vector<int> keys;
    for (int step : steps) {
        if (step == 0 && steps.size() > 3) continue;
        // The inner remainder can be negative, hence the added 12. For C7 from 55, step 10 gives
        // -45, then -9, then 3: key 58.
        keys.push_back(low + ((root + step - low) % 12 + 12) % 12);
    }
    std::ranges::sort(keys);
    return keys;
}

Chord chordNamed(const std::string& name) {
    static const std::map<std::string, std::vector<int>> kinds = {
        {"", {0, 4, 7}},          {"m", {0, 3, 7}},       {"dim", {0, 3, 6}},       {"+", {0, 4, 8}},
        {"sus4", {0, 5, 7}},      {"6", {0, 4, 7, 9}},    {"m6", {0, 3, 7, 9}},     {"7", {0, 4, 7, 10}},
        {"maj7", {0, 4, 7, 11}},  {"m7", {0, 3, 7, 10}},  {"m7b5", {0, 3, 6, 10}},  {"dim7", {0, 3, 6, 9}},
        {"7sus4", {0, 5, 7, 10}}, {"9", {0, 4, 10, 14}},  {"maj9", {0, 4, 11, 14}}, {"m9", {0, 3, 10, 14}},
        {"7b9", {0, 4, 10, 13}},  {"13", {0, 4, 10, 21}}, {"mmaj7", {0, 3, 7, 11}}, {"5", {0, 7}},
    };
    std::size_t place = 0;
    Chord chord;
    chord.root = chord.bass = toneAt(name, place);
    const std::size_t slash = name.find('/');
    // "F/C" leaves an empty kind, the major chord.
    const auto kind = kinds.find(name.substr(place, slash == std::string::npos ? slash : slash - place));
    if (kind == kinds.end()) throw std::runtime_error("no such chord: " + name);
    chord.steps = kind->second;
    if (slash != std::string::npos) chord.bass = toneAt(name, place = slash + 1);
    return chord;
}

int keyNamed(const std::string& name) {
    std::size_t place = 0;
    const int tone = toneAt(name, place);
    if (place + 1 != name.size() || name[place] < '0' || name[place] > '9')
        throw std::runtime_error("no such note: " + name);
    // Cb4 is the same key as B3, and B#4 the same as C5.
    const int octave = name[place] - '0' + (name.starts_with("Cb") ? -1 : name.starts_with("B#") ? 1 : 0);
    // Cb4 has tone 11 in octave 3, which makes 59.
    return 12 * (octave + 1) + tone;
}

}  // namespace sounds
