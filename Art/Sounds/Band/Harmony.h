// Names of notes and chords.
#pragma once

#include <string>
#include <vector>

namespace sounds {

// Keys count in semitones; C4, the middle of a piano, is 60.
double pitchOf(int key);

struct Chord {
    int root = 0, bass = 0;  // 0 for C to 11 for B
    std::vector<int> steps;  // above the root, itself included

    // The chord's notes for a hand at `low` or above it. Neighbouring chords so lie under the same fingers. The root is
    // left to the bass when there are enough others.
    std::vector<int> under(int low) const;
};

// "Bbm7", "F/C". Throws when it knows no such chord.
Chord chordNamed(const std::string& name);

// "Bb4". Throws when there is no such note.
int keyNamed(const std::string& name);

}  // namespace sounds
