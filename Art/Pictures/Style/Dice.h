// Random numbers that are the same every time, so that a picture looks the same after each build.
#pragma once

#include <cmath>
#include <cstdint>

namespace art {

class Dice {
public:
    explicit Dice(unsigned seed = 1) : state_(seed * 2654435761u + 12345u) {}

    double next() {  // 0 to 1
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        state_ ^= state_ << 5;
        return (state_ & 0xFFFFFF) / double(0x1000000);
    }
    double between(double low, double high) { return low + next() * (high - low); }
    // From -spread to spread, mostly near 0.
    double about(double spread) { return (next() + next() - 1) * spread; }
    int below(int count) { return static_cast<int>(next() * count); }
    bool chance(double share) { return next() < share; }

private:
    std::uint32_t state_;
};

// The height at x, y in a smooth landscape from -1 to 1, with about one hill or valley a unit.
inline double hills(double x, double y, unsigned seed = 1) {
    auto corner = [seed](int ix, int iy) {
        std::uint32_t h = static_cast<std::uint32_t>(ix) * 374761393u + static_cast<std::uint32_t>(iy) * 668265263u +
                          seed * 2246822519u;
        h = (h ^ (h >> 13)) * 1274126177u;
        return ((h ^ (h >> 16)) & 0xFFFF) / 32767.5 - 1;
    };
    double fx = std::floor(x), fy = std::floor(y);
    int ix = static_cast<int>(fx), iy = static_cast<int>(fy);
    double u = x - fx, v = y - fy;
    u = u * u * (3 - 2 * u);
    v = v * v * (3 - 2 * v);
    double top = corner(ix, iy) * (1 - u) + corner(ix + 1, iy) * u;
    double bottom = corner(ix, iy + 1) * (1 - u) + corner(ix + 1, iy + 1) * u;
    return top * (1 - v) + bottom * v;
}

}  // namespace art
