// What time it is. Tests set it, stop it or move it with the frames.
#pragma once

#include <cstdint>
#include <optional>

namespace engine {

class Clock {
public:
    static std::int64_t seconds() { return milliseconds() / 1000; }  // since 1970, UTC
    static std::int64_t milliseconds();
    // Never jumps: for measuring how long something takes.
    static double monotonicSeconds();

    // From now on the clock stands at this second and moves only through advance(). Nothing: the real time
    // again.
    static void set(std::optional<std::int64_t> unixSeconds);
    static void advance(double seconds);
    // From now on the time runs as always, but starts at this second.
    static void startAt(std::int64_t unixSeconds);
};

}  // namespace engine
