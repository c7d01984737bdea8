/*
 * Reads the command line into Options and plays the game accordingly. read takes the arguments in
 * turn, lets readOption check and store each value, and gives up at the first one that doesn't
 * fit. play then goes one of two ways: without a number of frames the stage runs its own loop,
 * otherwise a Pilot steps the frames one by one. The result is the exit status of the program.
 */
#include "Engine/Testing/Options.h"

#include <charconv>
#include <chrono>
#include <cstdio>
#include <thread>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Engine/Testing/Pilot.h"

namespace engine {

namespace {

constexpr char help[] =
    "  --offscreen         play without a display\n"
    "  --frames N          stop after N frames (30 are a second); plays a fresh game unless --save is given\n"
    "  --screenshot FILE   write the last of these frames as PNG\n"
    "  --size WxH          size of the window, 1280x720 unless given\n"
    "  --data DIR          where the game's pictures, texts and sounds are\n"
    "  --save DIR          where saved games are\n"
    "  --seed N            the same chance every time\n"
    "  --clock SECONDS     start at this time (seconds since 1970)\n";

template <class Number>
bool readNumber(const std::string& text, Number& number) {
    // The whole text has to be the number: "30x" stops before its end and is refused, as are an
    // empty text, a number too large for the type and a minus before an unsigned one.
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

bool readSize(const std::string& text, int& width, int& height) {
    // Splits at the first x. In "1280x720x2" the second part is "720x2", which readNumber refuses.
    const auto cross = text.find('x');
    return cross != std::string::npos && readNumber(text.substr(0, cross), width) &&
           readNumber(text.substr(cross + 1), height) && width > 0 && height > 0 && width <= 16384 && height <= 16384;
}

// False when there is no such option or its value makes no sense.
bool readOption(Options& options, const std::string& name, const std::string& value) {
    if (name == "--frames") return readNumber(value, options.frames) && options.frames > 0;
    if (name == "--size") return readSize(value, options.width, options.height);
    // emplace() puts in a 0 for readNumber to overwrite. If that fails, the 0 does no harm,
    // because read then returns no options at all.
    if (name == "--seed") return readNumber(value, options.seed.emplace());
    if (name == "--clock") return readNumber(value, options.clock.emplace());
    // An unknown name leaves the pointer null and so is refused here, like an empty value.
    std::string* text = name == "--screenshot" ? &options.screenshot
                        : name == "--data"     ? &options.dataFolder
                        : name == "--save"     ? &options.writableFolder
                                               : nullptr;
    if (text) *text = value;
    return text && !value.empty();
}

void sayThatThereIsNoDisplay() {
    std::fputs("There is no display to open the game on. Without one it plays with --offscreen.\n", stderr);
}

}  // namespace

std::optional<Options> Options::read(int count, const char* const* arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        if (name == "--offscreen") {
            options.offscreen = true;
            continue;
        }
        // Takes the value along, so the loop goes on behind it. An option at the very end gets an
        // empty value, which readOption refuses.
        const std::string value = i + 1 < count ? arguments[++i] : "";
        if (readOption(options, name, value)) continue;
        // --help comes here as an option that readOption doesn't know; it only goes without the
        // complaint.
        if (name != "--help") std::fprintf(stderr, "Not understood: %s %s\n", name.c_str(), value.c_str());
        std::fputs(help, stderr);
        return std::nullopt;
    }
    // 0 can only mean that --frames is absent, since readOption refuses it as a value.
    if (!options.screenshot.empty() && options.frames == 0) {
        std::fputs("--screenshot needs --frames: which frame shall it be?\n", stderr);
        return std::nullopt;
    }
    return options;
}

int Options::play() const {
    const Stage::Mode mode = offscreen ? Stage::Mode::offscreen : Stage::Mode::window;
    // Only what was given is set here, and before the loop starts the game.
    if (frames == 0) {
        stage.setMode(mode);
        stage.setWindowSize(width, height);
        if (!dataFolder.empty()) files.setDataRoot(dataFolder);
        if (!writableFolder.empty()) files.setWritableFolder(writableFolder);
        if (seed) Random::seed(seed);
        if (clock) Clock::startAt(*clock);
        const int status = stage.runLoop();
        if (status != 0 && !offscreen) sayThatThereIsNoDisplay();
        return status;
    }

    // An empty writableFolder makes the pilot use a temporary folder, hence the fresh game.
    Pilot::Settings settings;
    settings.mode = mode;
    settings.width = width;
    settings.height = height;
    settings.dataFolder = dataFolder;
    settings.writableFolder = writableFolder;
    // Without --seed and --clock the pilot's fixed defaults hold, so chance and time start the
    // same in every such run.
    settings.seed = seed.value_or(settings.seed);
    settings.clock = clock.value_or(settings.clock);
    Pilot pilot(settings);
    pilot.start();
    if (!stage.hasWindow()) {
        if (!offscreen) sayThatThereIsNoDisplay();
        return 1;
    }
    // The deadline moves on by a fixed amount from the start, not from the end of each frame.
    // After a slow frame the next waits are shorter, and the speed evens out.
    auto next = std::chrono::steady_clock::now();
    for (int i = 0; i < frames && !stage.isEnding(); ++i) {
        pilot.step();
        // Whoever looks on sees it at its own speed.
        if (!offscreen) std::this_thread::sleep_until(next += std::chrono::microseconds(33333));
    }
    // Has to happen while the pilot lives, as its destructor shuts the stage down.
    if (!screenshot.empty() && !pilot.screenshot(screenshot)) return 1;
    // A single log line of level error is enough to make the run fail.
    return pilot.errors().empty() ? 0 : 1;
}

}  // namespace engine
