/*
 * Turns the command line into Options and then plays the game by them. read() goes through the
 * arguments and hands each name that takes a value to readOption(). play() then chooses between
 * two ways: ordinary play goes to playInWindow() and the stage's own loop, while a limited number
 * of frames, --pilot or a look at a screen runs through a Pilot that is stepped from here. The
 * order there is fixed: start the game, open the screen, tap the buttons, play the frames, take
 * the screenshot.
 */
#include "Engine/Program/Options.h"

#include <charconv>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <iostream>
#include <thread>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Clock.h"
#include "Engine/System/Device.h"
#include "Engine/System/Files.h"
#include "Engine/System/Random.h"
#include "Engine/Testing/Console.h"
#include "Engine/Testing/Pilot.h"

namespace engine {

namespace {

constexpr char help[] =
    "  --offscreen         play without a display\n"
    "  --screen NAME       open this screen; \"list\" names them all\n"
    "  --day N             ... on this day of a new game\n"
    "  --tap TEXT          then press the button that says so; may be given several times\n"
    "  --frames N          stop after N frames (30 are a second), counted from the last tap\n"
    "  --screenshot FILE   write the last of these frames as PNG\n"
    "  --pilot             play by commands from standard input\n"
    "  --size WxH          size of the window; unless given, as large as the screen allows\n"
    "  --language CODE     \"de\", \"pt-BR\", \"ja\"\n"
    "  --data DIR          where the game's pictures, texts and sounds are\n"
    "  --save DIR          where saved games are; whoever only looks at screens plays a copy of it\n"
    "  --seed N            the same chance every time\n"
    "  --clock SECONDS     start at this time (seconds since 1970)\n";

constexpr int framesOfALook = 30;
constexpr int longestWait = 900;  // how many frames to wait for a button that is to be tapped

// The whole text must be a number that fits the type: "12x", " 12", "+12" and an empty text are
// refused, and `number` then keeps its value.
template <class Number>
bool readNumber(const std::string& text, Number& number) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size();
}

// For "1280x720" the cross is at 4; "1x2x3" fails, because "2x3" is no number.
bool readSize(const std::string& text, int& width, int& height) {
    const auto cross = text.find('x');
    return cross != std::string::npos && readNumber(text.substr(0, cross), width) &&
           readNumber(text.substr(cross + 1), height) && width > 0 && height > 0 && width <= 16384 && height <= 16384;
}

// False when there is no such option or its value makes no sense.
bool readOption(Options& options, const std::string& name, const std::string& value) {
    // 0 is refused, since it stands for playing without a limit.
    if (name == "--frames") return readNumber(value, options.frames) && options.frames > 0;
    if (name == "--size") {
        options.fitsScreen = false;
        return readSize(value, options.width, options.height);
    }
    // emplace() makes a number for readNumber() to fill in; if that fails, read() drops all the
    // options.
    if (name == "--seed") return readNumber(value, options.seed.emplace());
    if (name == "--clock") return readNumber(value, options.clock.emplace());
    if (name == "--day") return readNumber(value, options.day) && options.day > 0;
    if (name == "--tap" && !value.empty()) {
        options.taps.push_back(value);
        return true;
    }
    std::string* text = name == "--screenshot" ? &options.screenshot
                        : name == "--screen"   ? &options.screen
                        : name == "--language" ? &options.language
                        : name == "--data"     ? &options.dataFolder
                        : name == "--save"     ? &options.writableFolder
                                               : nullptr;
    if (text) *text = value;
    return text && !value.empty();
}

// Says nothing when the game couldn't start because it is open already: the log has said so.
void sayThatThereIsNoDisplay() {
    // The lock serves as a test: Stage::launch() needs the same one and gives up without it.
    if (!files.lockWritableFolder()) return;
    std::fputs("There is no display to open the game on. Without one it plays with --offscreen.\n", stderr);
}

}  // namespace

std::optional<Options> Options::read(int count, const char* const* arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string name = arguments[i];
        if (name == "--offscreen" || name == "--pilot") {
            (name == "--pilot" ? options.pilot : options.offscreen) = true;
            continue;
        }
        // A missing value becomes an empty text, which readOption() refuses. --help goes this way
        // too: readOption() doesn't know it, so the list is printed without a complaint.
        const std::string value = i + 1 < count ? arguments[++i] : "";
        if (readOption(options, name, value)) continue;
        if (name != "--help") std::fprintf(stderr, "Not understood: %s %s\n", name.c_str(), value.c_str());
        std::fputs(help, stderr);
        return std::nullopt;
    }
    // Offscreen no player could end the game, and a screenshot needs a last frame, so these get a
    // number of frames.
    if (options.frames == 0 && !options.pilot && (options.offscreen || !options.screenshot.empty()))
        options.frames = framesOfALook;
    return options;
}

int Options::playInWindow() const {
    // All of this must be set before runLoop(), during which the window is opened: setWindowSize()
    // does nothing after that.
    stage.setMode(Stage::Mode::window);
    stage.setWindowSize(width, height);
    if (!dataFolder.empty()) files.setDataRoot(dataFolder);
    if (!writableFolder.empty()) files.setWritableFolder(writableFolder);
    Device::setLanguage(language);
    if (seed) Random::seed(seed);
    if (clock) Clock::startAt(*clock);
    const int status = stage.runLoop();
    if (status != 0) sayThatThereIsNoDisplay();
    return status;
}

int Options::play() const {
    if (screen == "list") return openScreen && openScreen(screen, 0) ? 0 : 1;
    // The commands of --pilot name places in pixels: so its window has the same size everywhere.
    stage.setFitsScreen(fitsScreen && !pilot);
    if (frames == 0 && !pilot && !isLook()) return playInWindow();

    Pilot::Settings settings;
    settings.mode = offscreen ? Stage::Mode::offscreen : Stage::Mode::window;
    settings.width = width;
    settings.height = height;
    settings.dataFolder = dataFolder;
    settings.language = language.empty() ? Device::language() : language;
    settings.seed = seed.value_or(settings.seed);
    settings.clock = clock.value_or(settings.clock);
    // Declared before `game`, so that it is destroyed after it: the folder must last as long as
    // the game uses it.
    std::optional<TemporaryFolder> copy;
    settings.writableFolder = writableFolder;
    if (!writableFolder.empty() && isLook()) {
        // With an error code the copy doesn't throw when the folder isn't there; the game then
        // starts with whatever was copied.
        std::error_code missing;
        std::filesystem::copy(writableFolder, copy.emplace().path(), std::filesystem::copy_options::recursive, missing);
        settings.writableFolder = copy->path();
    }
    Pilot game(settings);
    game.start();
    if (!stage.hasWindow()) {
        if (!offscreen) sayThatThereIsNoDisplay();
        return 1;
    }
    if ((!screen.empty() || day > 0) && !(openScreen && openScreen(screen, day))) {
        std::fprintf(stderr, "There is no screen \"%s\". --screen list names them.\n", screen.c_str());
        return 1;
    }
    for (const std::string& button : taps) {
        Node* found = nullptr;
        // Plays on until the button turns up, by text first and then by name, for at most 900
        // frames, which are 30 seconds at 30 a second.
        game.runUntil([&] { return (found = game.findText(button)) || (found = game.findName(button)); }, longestWait);
        if (!found) {
            std::fprintf(stderr, "There is nothing to tap that says \"%s\".\n", button.c_str());
            return 1;
        }
        game.tap(found);
    }
    if (pilot) {
        if (offscreen) stage.setDrawing(false);
        Console(game, std::cout).listen(std::cin);
        stage.setDrawing(true);
    }
    // Each wake-up time is counted from the one before it, not from now, so a slow frame is made
    // up for by shorter sleeps after it.
    auto next = std::chrono::steady_clock::now();
    for (int i = 0; !pilot && (i < frames || frames == 0) && !stage.isEnding(); ++i) {
        game.step();
        // Somebody is watching the window: a second of the game must take a real second.
        if (!offscreen) std::this_thread::sleep_until(next += std::chrono::microseconds(33333));
    }
    if (!screenshot.empty() && !game.screenshot(screenshot)) return 1;
    // Errors collected during play make the program fail even if everything asked for was done.
    return game.errors().empty() ? 0 : 1;
}

}  // namespace engine
