// Reads the lists of the pictures, fonts and sounds that have to be built.
#pragma once

#include <fstream>
#include <sstream>
#include <string>
#include <vector>

// Rows and their columns, without the heading.
inline std::vector<std::vector<std::string>> readList(const std::string& name) {
    std::vector<std::vector<std::string>> rows;
    std::ifstream in(TEST_FILES_DIR "/../../Art/Lists/" + name);
    std::string line;
    std::getline(in, line);
    while (std::getline(in, line)) {
        std::istringstream columns(line);
        rows.emplace_back();
        for (std::string column; std::getline(columns, column, '\t');) rows.back().push_back(column);
    }
    return rows;
}
