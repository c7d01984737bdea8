// The game's random numbers: with the same seed every run gets the same ones. A `Random` can also be passed to
// std::shuffle.
#pragma once

#include <cstdint>
#include <optional>

namespace engine {

class Random {
public:
    static std::uint32_t next32();
    // From 0 to 1, 1 excluded.
    static float unit() { return float(next32() >> 8) / 16777216.0f; }
    // Without a seed the numbers come from the system again.
    static void seed(std::optional<std::uint64_t> seed);

    using result_type = std::uint32_t;
    static constexpr result_type min() { return 0; }
    static constexpr result_type max() { return UINT32_MAX; }
    result_type operator()() const { return next32(); }
};

// A number below `bound`, all equally likely. A bound of 0 gives 0.
std::uint32_t randomBelow(std::uint32_t bound);

}  // namespace engine
