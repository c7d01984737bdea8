// Reads the text tables as they stand in the source, to find a slip before the game trips over it.
#pragma once

#include <fstream>
#include <string>
#include <vector>

using Row = std::vector<std::string>;

inline Row split(const std::string& text, const std::string& separator) {
    Row parts;
    std::size_t from = 0;
    for (std::size_t at; (at = text.find(separator, from)) != std::string::npos; from = at + separator.size())
        parts.push_back(text.substr(from, at - from));
    parts.push_back(text.substr(from));
    return parts;
}

// The rows below the heading.
inline std::vector<Row> readTable(const std::string& name, const std::string& separator = "#") {
    std::ifstream in(TEST_FILES_DIR "/../../Resources/Dialog/" + name);
    std::vector<Row> rows;
    std::string line;
    std::getline(in, line);
    while (std::getline(in, line)) rows.push_back(split(line, separator));
    return rows;
}

// The names that Art/Lists/designs.tsv lists for a pattern such as "<skin>".
inline std::vector<std::string> designs(const std::string& pattern) {
    std::ifstream in(TEST_FILES_DIR "/../../Art/Lists/designs.tsv");
    std::vector<std::string> names;
    for (std::string line; std::getline(in, line);)
        if (const Row columns = split(line, "\t"); columns[0] == pattern) names.push_back(columns[1]);
    return names;
}
