// What the game's command line may ask for.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine {

struct Options {
    bool offscreen = false;
    int frames = 0;          // how many frames to play, all equally long; 0: play until the player leaves
    std::string screenshot;  // the file for a PNG of the last frame; empty: none
    bool pilot = false;      // plays by commands from standard input
    std::string screen;      // the screen to open instead of the first one
    int day = 0;
    std::vector<std::string> taps;  // buttons, by their texts or names, one after the other
    int width = 1280;
    int height = 720;
    bool fitsScreen = true;  // true: the window is as large as the screen allows; the size above is only its shape
    std::string dataFolder;
    std::string writableFolder;
    std::optional<std::uint64_t> seed;
    std::optional<std::int64_t> clock;
    std::string language;

    // Set by the game: opens one of its screens on a day; false when it knows no such screen.
    std::function<bool(const std::string& screen, int day)> openScreen;

    // Nothing when the command line asks for help or makes no sense: the list of options has then been printed.
    static std::optional<Options> read(int count, const char* const* arguments);

    // Plays the current App as these options say. Returns the program's exit status.
    int play() const;

private:
    // True: somebody only looks at a screen, and the saved game stays as it is.
    bool isLook() const { return !screen.empty() || day > 0 || !taps.empty() || !screenshot.empty(); }
    int playInWindow() const;
};

}  // namespace engine
