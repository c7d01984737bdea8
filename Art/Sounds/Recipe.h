// How a sound of sounds.tsv is made. A recipe registers itself:
//
//   static const Recipe tick("Audio/WoodTick", [](const Order&) { return struck(0.05, {{1800, 1, 0.03}}); });
//
// Length, loudness and soft ends are seen to afterwards, see Mastering.h.
#pragma once

#include <functional>
#include <string>

#include "Synth/Filters.h"
#include "Synth/Wave.h"

namespace sounds {

// A row of Lists/sounds.tsv.
struct Order {
    std::string name;  // "Audio/Button"
    std::string kind;  // "effect", "voice" or "music"
    double seconds = 0;
    std::string soundsLike;
    bool loops() const { return kind == "music"; }
};

// One channel, or two when the right one isn't empty.
struct Recording {
    Recording(Wave mono) : left(std::move(mono)) {}
    Recording(Stereo stereo) : left(std::move(stereo.left)), right(std::move(stereo.right)) {}
    Wave left, right;
};

class Recipe {
public:
    using Maker = std::function<Recording(const Order&)>;
    // A name ending in "*" fits many sounds. `loudness`: in decibels above or below others of the same kind.
    Recipe(const std::string& name, Maker maker, double loudness = 0);

    static const Recipe* find(const std::string& name);
    Recording make(const Order& order) const { return maker_(order); }
    double loudness() const { return loudness_; }

private:
    std::string name_;
    Maker maker_;
    double loudness_;
};

}  // namespace sounds
