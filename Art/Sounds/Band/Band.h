// Plays a tune from its score. Everything is written as text, a bar between two "|":
//
//   Band band({.seconds = 8, .bars = 4, .beats = 4, .swing = 0.62});
//   band.chords(0, "F6 | D7 | Gm7 C7 | F6");
//   band.melody({clarinet, 0.5}, 0, "C5:.5 A4 C5:1 D5 r | A4:3 r:1 | ...");
//   band.bass({uprightBass}, 0, 4, "1 5 3 a");
//   band.drums({brush}, 0, 4, ". x . x");
//   return band.finish();
#pragma once

#include <string>
#include <vector>

#include "Band/Harmony.h"
#include "Band/Instruments.h"
#include "Synth/Filters.h"
#include "Synth/Sources.h"

namespace sounds {

struct Part {
    Instrument instrument;
    double gain = 1;
    double side = 0;     // -1 left to 1 right
    double room = 0.2;   // how much of the part the room echoes
    double held = 0.92;  // how long each note sounds; 1 is its full length
};

class Band {
public:
    struct Tune {
        double seconds;
        int bars;
        int beats = 4;       // in a bar
        double swing = 0.5;  // where in its beat the second quaver comes; 0.5 is straight
        bool loops = true;
    };
    explicit Band(const Tune& tune);

    // Bars count from 0. Chords of one bar share it evenly.
    void chords(int bar, const std::string& chart);

    // Plays notes with their lengths in beats; a length holds until the next one is given: "C5:1 D5 E5:.5". "r" is a
    // rest, "C4+E4" are two notes at once. `shift` moves all notes, in semitones. Throws when the notes don't fill a
    // bar exactly.
    void melody(const Part& part, int bar, const std::string& notes, int shift = 0);

    // Repeats `rhythm` from bar `from` to the bar before `to`. Its signs share a bar evenly; "|" separates bars, and
    // blanks are only for the eye. X, x and o are loud, normal and soft strokes, "." is silence, and "-" holds the
    // stroke before it.
    void drums(const Part& part, int from, int to, const std::string& rhythm);
    // Plays the bar's chords in this rhythm, with the same signs. No key lies below `low`.
    void comp(const Part& part, int from, int to, const std::string& rhythm, int low = 55);
    // 1, 3, 5, 7 in `rhythm`: that note of the chord; 8: the root an octave higher; a: a step that leads to the next
    // chord.
    void bass(const Part& part, int from, int to, const std::string& rhythm, int low = 33);
    // A jazz bass: a note on every beat, up and down the chord, with a step into the next one.
    void walk(const Part& part, int from, int to, int low = 28);
    // 1 to 9 in `rhythm` climb through the chord's notes from `low` upwards.
    void arpeggio(const Part& part, int from, int to, const std::string& rhythm, int low = 60);

    // One note; the beat counts from the tune's start.
    void play(const Part& part, double beat, double beats, int key, double strength);

    Stereo finish(double roomSeconds = 1.3);

private:
    struct Stroke {
        double beat, beats;
        char sign;
    };
    std::vector<Stroke> strokes(int from, int to, const std::string& rhythm) const;
    const Chord& chordAt(double beat) const;
    double secondsAt(double beat) const;

    Tune tune_;
    std::vector<std::vector<Chord>> chart_;  // by bar
    Wave left_, right_, echoed_;
    Chance chance_{11};
};

}  // namespace sounds
