/*
 * Turns lines of text into touches, keys and frames of a Pilot. listen hands each line to obey,
 * which splits it into a command word and then either numbers or a remaining text. A branch runs
 * only if both the command and its arguments fit; whatever fits none ends at the help text. A hold
 * outlasts its line: holding_ and finger_ carry it on until a release.
 */
#include "Engine/Testing/Console.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <vector>

#include "Engine/Stage/Stage.h"

namespace engine {

namespace {

// Must agree with the default frame length of Pilot::step, since wait and drag turn seconds into
// frames with it.
constexpr double framesPerSecond = 30;
constexpr double longestWait = 3600;  // seconds; otherwise a mistyped number could take for ever
constexpr int settlingFrames = 3;     // frames to play after a tap, so that the button has reacted

// Turns a place in the picture, where y counts from the top, into a point in world space.
Vec2 inGame(double x, double y) {
    // In a window 720 high, y 100 becomes 620.
    return {float(x), stage.windowSize().height - float(y)};
}

}  // namespace

const char* Console::help() {
    return "tap X Y | drag X Y X Y ... SECONDS | hold X Y | release | key back | type TEXT | wait SECONDS | "
           "shot FILE | quit";
}

void Console::listen(std::istream& commands) {
    std::string line;
    while (!over_ && !stage.isEnding() && std::getline(commands, line)) answers_ << obey(line) << std::endl;
}

std::string Console::obey(const std::string& line) {
    std::istringstream words(line);
    std::string command;
    words >> command;
    std::vector<double> numbers;
    // The loop ends with a failed read, which leaves the stream failed, so `text` below stays
    // empty for commands that take numbers.
    if (command != "type" && command != "shot" && command != "key")
        for (double number; words >> number;) numbers.push_back(number);
    // Also true for an empty list, so the branches check the count as well.
    const bool sane = std::all_of(numbers.begin(), numbers.end(), [](double number) { return std::isfinite(number); });
    std::string text;
    std::getline(words >> std::ws, text);

    if (command == "quit") {
        over_ = true;
        return "bye";
    }
    if (command == "shot" && !text.empty()) return pilot_.screenshot(text) ? "saved " + text : "can't write " + text;
    if (command == "type") {
        pilot_.type(text);
        return "typed";
    }
    if (command == "key" && text == "back") {
        pilot_.key(KeyCode::back);
        return "pressed";
    }
    if (command == "release" && holding_) {
        holding_ = false;
        pilot_.release(finger_);
        return "released";
    }
    if (command == "wait" && sane && numbers.size() == 1 && numbers[0] >= 0) {
        // Part frames are dropped: 0.05 seconds are 1.5 frames, and one is played.
        pilot_.step(int(std::min(numbers[0], longestWait) * framesPerSecond));
        return "waited";
    }
    if (command == "tap" && sane && numbers.size() == 2 && !holding_) {
        pilot_.touch(inGame(numbers[0], numbers[1]));
        pilot_.step(settlingFrames);
        return "tapped";
    }
    if (command == "hold" && sane && numbers.size() == 2) {
        finger_ = inGame(numbers[0], numbers[1]);
        // A second hold moves the finger instead of pressing again, so several holds and a release
        // make a slow drag.
        holding_ ? pilot_.move(finger_) : pilot_.press(finger_);
        holding_ = true;
        return "holding";
    }
    if (command == "drag" && sane && numbers.size() >= 5 && numbers.size() % 2 == 1 && numbers.back() >= 0 &&
        !holding_) {
        const double seconds = std::min(numbers.back(), longestWait);
        // Seven numbers are three points and the seconds, so 7 / 2 - 1 = 2 ways. With 2 seconds
        // each way gets 60 / 2 = 30 frames. At least one frame keeps the division below from being
        // by zero.
        const int ways = int(numbers.size()) / 2 - 1;
        const int frames = std::max(1, int(seconds * framesPerSecond / ways));
        pilot_.press(inGame(numbers[0], numbers[1]));
        for (int way = 0; way < ways; ++way) {
            const Vec2 from = inGame(numbers[2 * way], numbers[2 * way + 1]);
            const Vec2 to = inGame(numbers[2 * way + 2], numbers[2 * way + 3]);
            for (int i = 1; i <= frames; ++i) pilot_.move(from.lerp(to, float(i) / float(frames)));
        }
        pilot_.release(inGame(numbers[2 * ways], numbers[2 * ways + 1]));
        return "dragged";
    }
    return std::string("not understood; commands are: ") + help();
}

}  // namespace engine
