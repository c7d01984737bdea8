// The game's chance. With a seed every run draws the same numbers. Usable with the standard library's
// shuffles.
#pragma once

#include <cstdint>
#include <optional>

namespace engine {

class Random {
public:
    static std::uint32_t next32();
    // From 0 to 1, 1 excluded.
    static float unit() { return float(next32() >> 8) / 16777216.0f; }
    // Nothing: the system's own source again.
    static void seed(std::optional<std::uint64_t> seed);

    using result_type = std::uint32_t;
    static constexpr result_type min() { return 0; }
    static constexpr result_type max() { return UINT32_MAX; }
    result_type operator()() const { return next32(); }
};

// From 0 to below the bound, all equally likely; 0 from a bound of 0.
std::uint32_t randomBelow(std::uint32_t bound);

}  // namespace engine
