#include "Engine/System/Random.h"

#include <random>

namespace engine {

namespace {

std::optional<std::mt19937>& seeded() {
    static std::optional<std::mt19937> generator;
    return generator;
}

}  // namespace

std::uint32_t Random::next32() {
    if (seeded()) return std::uint32_t((*seeded())());
    static std::random_device& device = *new std::random_device;
    return device();
}

void Random::seed(std::optional<std::uint64_t> seed) {
    if (!seed) {
        seeded().reset();
        return;
    }
    std::seed_seq words{std::uint32_t(*seed), std::uint32_t(*seed >> 32)};
    seeded().emplace(words);
}

std::uint32_t randomBelow(std::uint32_t bound) {
    if (bound < 2) return 0;
    // Throws away numbers below `limit`, which is 2^32 mod `bound`: they would make some results likelier than others.
    const std::uint32_t limit = (0 - bound) % bound;
    std::uint32_t drawn;
    do drawn = Random::next32();
    while (drawn < limit);
    return drawn % bound;
}

}  // namespace engine
