// Tagged lines for whoever looks into what the game does. A line may have any length.
#pragma once

#include <functional>
#include <string>

namespace engine {

enum class LogLevel { debug, info, warning, error };

class Log {
public:
    [[gnu::format(printf, 2, 3)]] static void debug(const char* tag, const char* format, ...);
    [[gnu::format(printf, 2, 3)]] static void info(const char* tag, const char* format, ...);
    [[gnu::format(printf, 2, 3)]] static void warning(const char* tag, const char* format, ...);
    // For what should never happen. The game goes on; tests that play it fail.
    [[gnu::format(printf, 2, 3)]] static void error(const char* tag, const char* format, ...);

    // Lines below this level aren't written, and cost only one comparison. Default: info.
    static void setLevel(LogLevel level);

    // `listener` is called with every line that goes to the standard error stream. Tests use it.
    using Listener = std::function<void(LogLevel, const std::string& tag, const std::string& line)>;
    static void setListener(Listener listener);
};

// Returns the condition. When it is false, logs an error with its place in the code.
bool check(bool condition, const char* text, const char* function, const char* file, int line);

}  // namespace engine

#define ENGINE_CHECK(condition) ::engine::check(bool(condition), #condition, __func__, __FILE__, __LINE__)
