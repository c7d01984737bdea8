// One channel of sound: the clay that everything here is made of.
#pragma once

#include <initializer_list>
#include <utility>
#include <vector>

namespace sounds {

constexpr int rate = 44100;

// A value that moves in straight lines between points in time: {{0, 300}, {0.1, 900}} climbs for a tenth of a second
// and stays. A plain number never moves.
class Curve {
public:
    Curve(double value) : points_{{0, value}} {}
    Curve(std::initializer_list<std::pair<double, double>> points) : points_(points) {}
    explicit Curve(std::vector<std::pair<double, double>> points) : points_(std::move(points)) {}
    double at(double seconds) const;

private:
    std::vector<std::pair<double, double>> points_;
};

class Wave {
public:
    Wave() = default;
    explicit Wave(double seconds) : samples(static_cast<std::size_t>(seconds * rate)) {}

    double seconds() const { return static_cast<double>(samples.size()) / rate; }
    std::size_t size() const { return samples.size(); }
    float& operator[](std::size_t i) { return samples[i]; }
    float operator[](std::size_t i) const { return samples[i]; }

    // Lays another wave over this one, which grows to hold it.
    Wave& add(const Wave& other, double at = 0, double gain = 1);
    Wave& times(const Curve& gain);
    // Makes the sound die away as struck things do: after `seconds` it is a thousandth as loud.
    Wave& dieAway(double seconds);
    // Fades the sound in over `in` seconds and out over `out`, so that neither end clicks.
    Wave& fade(double in, double out);

    std::vector<float> samples;
};

}  // namespace sounds
