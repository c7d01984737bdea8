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

    // Stops the clock at this second: from then on only advance() moves it. An empty value brings back the real time.
    static void set(std::optional<std::int64_t> unixSeconds);
    static void advance(double seconds);
    // From now on the time runs as always, but starts at this second.
    static void startAt(std::int64_t unixSeconds);
};

}  // namespace engine
