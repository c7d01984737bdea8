/*
 * Formats a line, writes it to the standard error stream and passes it to a listener. The four
 * public functions differ only in their level and meet in write(); check() gets there through
 * error(). The lowest level and the listener are shared by the whole program.
 */
#include "Engine/System/Log.h"

#include <cstdarg>
#include <cstdio>

namespace engine {

namespace {

LogLevel lowest = LogLevel::info;

Log::Listener& listener() {
    static Log::Listener& function = *new Log::Listener;
    return function;
}

void write(LogLevel level, const char* tag, const char* format, va_list arguments) {
    // Comes before any formatting, and keeps the line from the listener, too.
    if (level < lowest) return;
    va_list again;
    // The text is formatted twice, once to measure it and once to fill the string, and each pass
    // uses up its list.
    va_copy(again, arguments);
    const int length = std::vsnprintf(nullptr, 0, format, again);
    va_end(again);
    // When the format fails, the length is negative and the line stays empty.
    std::string line(length > 0 ? std::size_t(length) : 0, '\0');
    std::vsnprintf(line.data(), line.size() + 1, format, arguments);

    // Indexed by LogLevel, so both must keep the same order.
    static constexpr const char* names[] = {"debug", "info", "warning", "error"};
    std::fprintf(stderr, "%s %s: %s\n", names[int(level)], tag, line.c_str());
    // A copy: a listener may put another in its place.
    if (const auto told = listener()) told(level, tag, line);
}

}  // namespace

void Log::debug(const char* tag, const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    write(LogLevel::debug, tag, format, arguments);
    va_end(arguments);
}

void Log::info(const char* tag, const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    write(LogLevel::info, tag, format, arguments);
    va_end(arguments);
}

void Log::warning(const char* tag, const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    write(LogLevel::warning, tag, format, arguments);
    va_end(arguments);
}

void Log::error(const char* tag, const char* format, ...) {
    va_list arguments;
    va_start(arguments, format);
    write(LogLevel::error, tag, format, arguments);
    va_end(arguments);
}

void Log::setLevel(LogLevel level) {
    lowest = level;
}

void Log::setListener(Listener function) {
    listener() = std::move(function);
}

bool check(bool condition, const char* text, const char* function, const char* file, int line) {
    // Only reports: the caller goes on and has to act on the result itself.
    if (!condition) Log::error("check", "%s failed in %s (%s:%d)", text, function, file, line);
    return condition;
}

}  // namespace engine
