// Writes lines where a desktop build keeps them; phones keep none.
#pragma once

#include <string>

class LogWriter {
public:
    void writeLine(const std::string& line) {}
};
