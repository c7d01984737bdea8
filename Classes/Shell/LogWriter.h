// Would write the log lines of a desktop build. Phones keep none, so writeLine() does nothing.
#pragma once

#include <string>

class LogWriter {
public:
    void writeLine(const std::string& line) {}
};
