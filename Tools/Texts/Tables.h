// The tables of Resources/Dialog that hold texts for the player.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

using Row = std::vector<std::string>;

struct TextTable {
    const char* name;
    std::vector<std::size_t> columns;  // that are translated
};
extern const std::vector<TextTable> textTables;

// The game finds these by their names.
bool isName(const std::string& text);

// With the first line, which names the columns.
std::vector<Row> readTable(const std::filesystem::path& file);

// A text without translation stays English.
using Dictionary = std::map<std::string, std::string>;
std::string translateTable(const TextTable& table, const std::vector<Row>& rows, const Dictionary& translations);
