// Names of notes and chords.
#pragma once

#include <string>
#include <vector>

namespace sounds {

// In Hz. Keys count in semitones; C4, the middle of a piano, is 60.
double pitchOf(int key);

struct Chord {
    int root = 0, bass = 0;  // 0 for C to 11 for B
    std::vector<int> steps;  // its notes in semitones above the root, beginning with the root's own 0

    // The chord's keys within the octave from `low` upwards, so that successive chords lie under the same fingers. A
    // chord of more than three notes leaves its root to the bass.
    std::vector<int> keysFrom(int low) const;
};

// "Bbm7", "F/C". Throws when it knows no such chord.
Chord chordNamed(const std::string& name);

// "Bb4". Throws when there is no such note.
int keyNamed(const std::string& name);

}  // namespace sounds
