#include "Engine/System/Clock.h"

#include <chrono>
#include <cmath>

namespace engine {

namespace {

std::optional<std::int64_t> fixedSecond;
double advanced = 0;       // seconds that advance() has added to fixedSecond
std::int64_t shifted = 0;  // milliseconds by which our time is ahead of the system's

}  // namespace

std::int64_t Clock::milliseconds() {
    using namespace std::chrono;
    if (fixedSecond) return *fixedSecond * 1000 + std::llround(advanced * 1000);
    return duration_cast<std::chrono::milliseconds>(system_clock::now().time_since_epoch()).count() + shifted;
}

double Clock::monotonicSeconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void Clock::set(std::optional<std::int64_t> unixSeconds) {
    fixedSecond = unixSeconds;
    advanced = 0;
    shifted = 0;
}

void Clock::startAt(std::int64_t unixSeconds) {
    set(std::nullopt);
    shifted = unixSeconds * 1000 - milliseconds();
}

void Clock::advance(double seconds) {
    advanced += seconds;
}

}  // namespace engine
