// The tables of Resources/Dialog that hold texts for the player.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

using Row = std::vector<std::string>;

struct TextTable {
    const char* name;
    std::vector<std::size_t> columns;  // those that are translated
};
extern const std::vector<TextTable> textTables;

// True for a name by which the game looks something up: it stays the same in every language.
bool isName(const std::string& text);

// All rows, also the first, which names the columns.
std::vector<Row> readTable(const std::filesystem::path& file);

// Translations by their English text. A text without one stays English.
using Dictionary = std::map<std::string, std::string>;
std::string translateTable(const TextTable& table, const std::vector<Row>& rows, const Dictionary& translations);
