// What the game's command line may ask for.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace engine {

struct Options {
    bool offscreen = false;
    int frames = 0;          // stop after so many, each of the same length; 0: play until the player leaves
    std::string screenshot;  // the last of the frames as PNG
    int width = 1280;
    int height = 720;
    std::string dataFolder;
    std::string writableFolder;
    std::optional<std::uint64_t> seed;
    std::optional<std::int64_t> clock;

    // Nothing when the command line asks for help or makes no sense: what to write instead has been printed.
    static std::optional<Options> read(int count, const char* const* arguments);

    // Plays the current App this way. Answers the program's exit status.
    int play() const;
};

}  // namespace engine
