/*
 * Turns a written score into sound. The methods for melody, drums and accompaniment translate
 * their text into single notes and hand them to play(), which adds each note to a left, a right
 * and an echo track; finish() sends the echo track through the room and adds the other two.
 * comp(), bass(), walk() and arpeggio() look up chords, so chords() has to fill those bars first.
 * Time is counted in beats from the tune's start, and only secondsAt() turns it into seconds, with
 * the swing.
 */
#include "Band/Band.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>
#include <stdexcept>

namespace sounds {

namespace {

double strengthOf(char sign) {
    return sign == 'X' ? 1 : sign == 'o' ? 0.45 : 0.72;
}

// Blank pieces are dropped, so a "|" at the start or end makes no extra bar. A silent bar
// therefore needs a sign of its own, such as "r:4" or ".".
std::vector<std::string> barsOf(const std::string& text) {
    std::vector<std::string> bars;
    std::istringstream in(text);
    for (std::string bar; std::getline(in, bar, '|');) {
        if (bar.find_first_not_of(" \n") != std::string::npos) bars.push_back(bar);
    }
    return bars;
}

}  // namespace

Band::Band(const Tune& tune)
    : tune_(tune),
      chart_(static_cast<std::size_t>(tune.bars)),
      left_(tune.seconds),
      right_(tune.seconds),
      echoed_(tune.seconds) {}

void Band::chords(int bar, const std::string& chart) {
    for (const std::string& text : barsOf(chart)) {
        // at() throws for a bar beyond the tune's end. Chords set earlier for the same bar are
        // replaced.
        auto& chords = chart_.at(static_cast<std::size_t>(bar++));
        chords.clear();
        std::istringstream names(text);
        for (std::string name; names >> name;) chords.push_back(chordNamed(name));
    }
}

void Band::melody(const Part& part, int bar, const std::string& notes, int shift) {
    // Stands outside the loop over the bars, so a length also carries over into the next bar.
    double length = 1;
    for (const std::string& text : barsOf(notes)) {
        double beat = bar * tune_.beats;
        std::istringstream words(text);
        for (std::string word; words >> word;) {
            const std::size_t colon = word.find(':');
            if (colon != std::string::npos) length = std::stod(word.substr(colon + 1));
            std::istringstream keys(word.substr(0, colon));
            for (std::string name; std::getline(keys, name, '+');) {
                // A rest plays nothing, but its length still moves the beat on below.
                if (name == "r") continue;
                // Notes on a beat are louder than those between, the first of a bar most of all.
                const double weight = beat == bar * tune_.beats ? 0.85 : beat == std::floor(beat) ? 0.75 : 0.66;
                play(part, beat, length, keyNamed(name) + shift, weight);
            }
            beat += length;
        }
        // The tolerance lets rounded lengths pass: three notes of .333 are only 0.001 short of a
        // beat. The bar's notes are already in the tracks when this throws.
        if (std::abs(beat - (bar + 1) * tune_.beats) > 0.01) {
            throw std::runtime_error("bar " + std::to_string(bar) + " isn't as long as the others:" + text);
        }
        ++bar;
    }
}

void Band::drums(const Part& part, int from, int to, const std::string& rhythm) {
    for (const Stroke& stroke : strokes(from, to, rhythm)) {
        play(part, stroke.beat, stroke.beats, 60, strengthOf(stroke.sign));
    }
}

void Band::comp(const Part& part, int from, int to, const std::string& rhythm, int low) {
    for (const Stroke& stroke : strokes(from, to, rhythm)) {
        for (int key : chordAt(stroke.beat).keysFrom(low)) {
            play(part, stroke.beat, stroke.beats, key, strengthOf(stroke.sign));
        }
    }
}

void Band::bass(const Part& part, int from, int to, const std::string& rhythm, int low) {
    for (const Stroke& stroke : strokes(from, to, rhythm)) {
        const Chord& chord = chordAt(stroke.beat);
        // Moves a tone by octaves into the twelve keys from `low` up. With `low` 33, both 60 and
        // 24 become 36; the second % is there for tones below `low`, where the first one gives a
        // negative rest.
        const auto above = [&](int tone) { return low + ((tone - low) % 12 + 12) % 12; };
        const int root = above(chord.bass);
        // The root is also what "1" and any sign not handled below play.
        int key = root;
        if (stroke.sign == '8') key = root + 12;
        if (stroke.sign == '3') key = above(chord.root + chord.steps[1]);
        // A chord with fewer than three notes gives its last one instead.
        if (stroke.sign == '5') key = above(chord.root + chord.steps[std::min<std::size_t>(2, chord.steps.size() - 1)]);
        if (stroke.sign == '7') key = above(chord.root + chord.steps.back());
        // Steps to the semitone beside the next bass note, on the side it comes from: from 36 to
        // 41 it plays 40, from 36 to 34 it plays 35. If the bass note stays the same, it plays the
        // tone seven semitones above the chord's root.
        if (stroke.sign == 'a') {
            const int next = above(chordAt(stroke.beat + stroke.beats).bass);
            key = next == root ? above(chord.root + 7) : next + (next > root ? -1 : 1);
        }
        play(part, stroke.beat, stroke.beats, key, stroke.beat == std::floor(stroke.beat) ? 0.8 : 0.65);
    }
}

// Each beat falls into one of three cases: a new chord starts on its bass note, the last beat
// before a change leads to the next bass note, and the beats between climb or descend through the
// chord. `key` carries the previous note from beat to beat.
void Band::walk(const Part& part, int from, int to, int low) {
    const int high = low + 17;
    int key = low + 7, direction = 1;
    // The key for `tone` nearest to the previous note.
    const auto nearest = [&](int tone) {
        int best = low + ((tone - low) % 12 + 12) % 12;
        if (best + 12 <= high && std::abs(best + 12 - key) < std::abs(best - key)) best += 12;
        return best;
    };
    for (int beat = from * tune_.beats; beat < to * tune_.beats; ++beat) {
        const Chord &chord = chordAt(beat), &next = chordAt(beat + 1);
        // Chords are compared by their place in the chart, so the same chord written again in the
        // next bar counts as new. The test for the first beat comes first, because chordAt() must
        // not get a beat below 0.
        const bool arrives = beat == from * tune_.beats || &chordAt(beat - 1) != &chord;
        if (arrives) {
            key = nearest(chord.bass);
        } else if (&next != &chord) {
            const int target = nearest(next.bass);
            const int step = key > target ? 1 : -1;
            // Lands a semitone from the target on the side of the current key, or two if the
            // current key is already there: towards 40, 45 leads to 41, but 41 leads to 42.
            key = target + (target + step == key ? 2 * step : step);
        } else {
            int best = key;
            for (int candidate = key + direction; candidate >= low && candidate <= high; candidate += direction) {
                const int above = ((candidate - chord.root) % 12 + 12) % 12;
                if (std::ranges::find(chord.steps, above) == chord.steps.end()) continue;
                best = candidate;
                break;
            }
            // No chord note is left in this direction within the range, so the line jumps to the
            // tone seven semitones above the root and turns round.
            if (best == key) best = nearest(chord.root + 7), direction = -direction;
            key = best;
        }
        play(part, beat, 1, key, beat % 2 == 0 ? 0.8 : 0.7);
    }
}

void Band::arpeggio(const Part& part, int from, int to, const std::string& rhythm, int low) {
    for (const Stroke& stroke : strokes(from, to, rhythm)) {
        const std::vector<int> keys = chordAt(stroke.beat).keysFrom(low);
        const auto step = static_cast<std::size_t>(stroke.sign - '1');
        // Signs beyond the chord's notes go on an octave higher: with four keys, "5" is step 4,
        // which is the first key plus 12.
        play(part, stroke.beat, stroke.beats, keys[step % keys.size()] + 12 * static_cast<int>(step / keys.size()),
             0.7);
    }
}

void Band::play(const Part& part, double beat, double beats, int key, double strength) {
    // No musician is ever quite on time, or always equally loud.
    const double late = chance_.between(0, 0.008), force = strength * chance_.between(0.92, 1.06);
    // Both ends go through secondsAt(), so the swing also shapes the length: at 0.62, the first
    // quaver of a beat gets 62 % of it and the second 38 %.
    const double start = secondsAt(beat) + late, length = secondsAt(beat + beats) - secondsAt(beat);
    const auto seed = static_cast<std::uint32_t>(chance_.below(1 << 30));
    const Wave note = part.instrument({pitchOf(key), length * part.held, std::min(1.0, force), seed});

    // Maps -1 to 1 onto a quarter circle, which keeps the summed power equal wherever the part
    // sits. In the middle both sides get about 0.71 of the gain.
    const double angle = (part.side + 1) * std::numbers::pi / 4;
    const auto left = static_cast<float>(part.gain * std::cos(angle)),
               right = static_cast<float>(part.gain * std::sin(angle));
    const auto echo = static_cast<float>(part.gain * part.room);
    std::size_t place = static_cast<std::size_t>(start * rate);
    for (float sample : note.samples) {
        if (place >= left_.size()) {
            if (!tune_.loops) break;
            // In a loop, what sounds past the end goes on at the start, so the seam doesn't cut
            // notes off. Otherwise the rest is dropped.
            place %= left_.size();
        }
        left_[place] += left * sample;
        right_[place] += right * sample;
        echoed_[place] += echo * sample;
        ++place;
    }
}

Stereo Band::finish(double roomSeconds) {
    Stereo all = room(echoed_, roomSeconds, tune_.loops);
    all.left.add(left_);
    all.right.add(right_);
    return all;
}

std::vector<Band::Stroke> Band::strokes(int from, int to, const std::string& rhythm) const {
    const std::vector<std::string> bars = barsOf(rhythm);
    std::vector<Stroke> strokes;
    for (int bar = from; bar < to; ++bar) {
        std::string signs;
        // A rhythm shorter than the range starts over. The index is taken modulo the number of
        // bars, so the rhythm needs at least one that isn't blank.
        std::ranges::copy_if(bars[static_cast<std::size_t>(bar - from) % bars.size()], std::back_inserter(signs),
                             [](char sign) { return sign != ' '; });
        const double step = static_cast<double>(tune_.beats) / static_cast<double>(signs.size());
        for (std::size_t i = 0; i < signs.size(); ++i) {
            if (signs[i] == '.' || signs[i] == '-') continue;
            // Each "-" lengthens the stroke by one step, up to the bar's end at most. In four
            // beats, "x - . x" gives a stroke of two beats at 0 and one of one beat at 3.
            std::size_t end = i + 1;
            while (end < signs.size() && signs[end] == '-') ++end;
            strokes.push_back(
                {bar * tune_.beats + static_cast<double>(i) * step, static_cast<double>(end - i) * step, signs[i]});
        }
    }
    return strokes;
}

const Chord& Band::chordAt(double beat) const {
    const int all = tune_.bars * tune_.beats;
    // The small addition keeps a beat that rounding left just below a chord change from getting
    // the chord before. The remainder wraps past the end, so the last bar leads to the first
    // chord.
    const double within = std::fmod(beat + 0.001, all);
    const auto& bar = chart_.at(static_cast<std::size_t>(within / tune_.beats));
    if (bar.empty()) throw std::runtime_error("a bar has no chord");
    const double part = std::fmod(within, tune_.beats) / tune_.beats;
    // With two chords in a bar of four beats, beats 0 and 1 get the first, 2 and 3 the second.
    return bar[std::min(bar.size() - 1, static_cast<std::size_t>(part * static_cast<double>(bar.size())))];
}

double Band::secondsAt(double beat) const {
    const double whole = std::floor(beat + 1e-9), part = std::max(0.0, beat - whole);
    // Stretches the first half of a beat to `swing` and squeezes the second into the rest. With 8
    // seconds for 16 beats and a swing of 0.62, beat 1.5 becomes 1.62 and so 0.81 seconds.
    const double swung = part < 0.5 ? part * 2 * tune_.swing : tune_.swing + (part - 0.5) * 2 * (1 - tune_.swing);
    return (whole + swung) * tune_.seconds / (tune_.bars * tune_.beats);
}

}  // namespace sounds
