/*
 * Reads tables whose fields are separated by #, and joins them again with the chosen columns
 * translated. Rows and fields keep their number and order, so a translated table can be read like
 * the English one. The list of tables also steers which texts the template collects, so a column
 * added there is both offered to translators and replaced in the output.
 */
#include "Texts/Tables.h"

#include <algorithm>
#include <fstream>

// Columns count from 0.
const std::vector<TextTable> textTables = {
    {"items", {10}},
    {"achievement", {2, 3}},
    {"sliceOptions", {0, 1, 2}},
    {"cookOptions", {0, 1, 2}},
    {"dialog", {0, 1}},
    {"stories", {1, 6, 7}},
    {"news", {2}},
    {"reviews", {1}},
};

bool isName(const std::string& text) {
    return text == "anubis";
}

std::vector<Row> readTable(const std::filesystem::path& file) {
    std::vector<Row> rows;
    std::ifstream stream(file);
    for (std::string line; std::getline(stream, line);) {
        // A row starts with one empty field, so even an empty line has a field, and "a##b" gives
        // "a", "" and "b".
        Row& row = rows.emplace_back(1);
        for (const char letter : line)
            if (letter == '#')
                row.emplace_back();
            else
                row.back() += letter;
    }
    return rows;
}

std::string translateTable(const TextTable& table, const std::vector<Row>& rows, const Dictionary& translations) {
    std::string lines;
    for (std::size_t row = 0; row < rows.size(); ++row) {
        for (std::size_t column = 0; column < rows[row].size(); ++column) {
            const std::string& english = rows[row][column];
            // Row 0 holds the names of the columns, which have to stay as they are.
            const bool isText =
                row > 0 && !isName(english) && std::count(table.columns.begin(), table.columns.end(), column);
            const auto found = isText ? translations.find(english) : translations.end();
            // A # or a line break in a translation would end the field: such a text stays English.
            const bool fits = found != translations.end() && found->second.find_first_of("#\n") == std::string::npos;
            lines += (column ? "#" : "") + (fits ? found->second : english);
        }
        lines += '\n';
    }
    return lines;
}
