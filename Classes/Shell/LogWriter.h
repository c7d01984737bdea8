// Writes the log lines of a desktop build; phones keep none.
#pragma once

#include <string>

class LogWriter {
public:
    void writeLine(const std::string& line) {}
};
