// Reads tables as people write them: one record per line, fields between separators, nothing trimmed and nothing
// quoted. Also has the few things that the whole game does with texts.
#pragma once

#include <cstdint>
#include <istream>
#include <string>
#include <string_view>
#include <vector>

using TableRow = std::vector<std::string>;

// Lines may end in LF, CR LF or CR; a header that is skipped mustn't end in CR alone. A missing file has no rows; a
// blank line is a row without fields.
std::vector<TableRow> loadCSVFile(const std::string& fileName, const std::string& separator, bool skipHeader);
std::istream& safeGetline(std::istream& stream, std::string& line);
// Adds the fields to `out`. A separator at the end makes two empty ones: "a," has three fields.
TableRow& split(const std::string& text, const std::string& separator, TableRow& out);
std::vector<int> splitToInt(const std::string& text, const std::string& separator);
// The number at the start of the text; 0 without one.
int stringToInt(const std::string& text);

bool replace(std::string& text, const std::string& from, const std::string& to);  // the first occurrence
void replaceAll(std::string& text, const std::string& from, const std::string& to);
// For translations: "%d" stands for the number and "%%" for a percent sign; everything else stays.
std::string withNumber(std::string text, int number);

// The file that holds a table in the player's language; the English one where nobody has translated it yet.
std::string translatedTable(const std::string& fileName);

// Reads the rows of a table one after another and logs those that it has to leave out.
class TableReader {
public:
    TableReader(const std::string& fileName, std::size_t fields, const std::string& separator = "#");

    // False at the end. Rows with too few fields are skipped.
    bool next();
    // Counted from 1, without the header.
    int rowNumber() const { return int(row_); }
    bool hasColumn(std::size_t column) const;
    const std::string& text(std::size_t column) const;  // empty beyond the row's end
    int number(std::size_t column) const { return stringToInt(text(column)); }
    // As number(), but logs anything other than a whole number and returns false. An empty field counts as 0.
    bool readNumber(std::size_t column, int& value) const;
    void complain(const std::string& reason) const;

private:
    std::string fileName_;
    std::size_t fields_;
    std::vector<TableRow> rows_;
    std::size_t row_ = 0;
};
