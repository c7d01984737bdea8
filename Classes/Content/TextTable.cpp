/*
 * Reads text tables into rows of fields and offers small helpers for text and numbers. loadCSVFile
 * takes lines from safeGetline and cuts them with split; TableReader loads its rows that way,
 * without the header, and then walks through them. Call next() first and go on only while it
 * returns true, since the other readers look at the row it has reached.
 */
#include "Content/TextTable.h"

#include <algorithm>
#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <sstream>

#include "Engine/System/Files.h"
#include "Engine/System/Log.h"
#include "Shell/DeviceInfo.h"
#include "Shell/I18N.h"
#include "Shell/Translation.h"

std::vector<TableRow> loadCSVFile(const std::string& fileName, const std::string& separator, bool skipHeader) {
    std::vector<TableRow> rows;
    // A file that can't be read gives an empty table, not an error.
    std::istringstream stream(engine::files.readText(fileName).value_or(""));
    std::string line;
    if (skipHeader) std::getline(stream, line);
    while (safeGetline(stream, line)) {
        // Added before splitting, so a blank line still takes up a row, one without fields.
        rows.emplace_back();
        split(line, separator, rows.back());
    }
    return rows;
}

std::string translatedTable(const std::string& fileName) {
    const std::string translated = Translation::csvFilenameForLanguage(fileName, getSystemLanguage(false));
    return engine::files.exists(translated) ? translated : fileName;
}

std::istream& safeGetline(std::istream& stream, std::string& line) {
    line.clear();
    // With true, the sentry doesn't skip blanks at the start of the line.
    const std::istream::sentry ready(stream, true);
    if (!ready) return stream;
    std::streambuf& buffer = *stream.rdbuf();
    while (true) {
        const int letter = buffer.sbumpc();
        if (letter == '\n') return stream;
        if (letter == '\r') {
            if (buffer.sgetc() == '\n') buffer.sbumpc();
            return stream;
        }
        if (letter == std::streambuf::traits_type::eof()) {
            // A last line without a line break is still delivered; only the next call, which finds
            // nothing, fails and ends the caller's loop.
            if (line.empty()) stream.setstate(std::ios::eofbit | std::ios::failbit);
            return stream;
        }
        line += char(letter);
    }
}

// Appends to `out` without clearing it. An empty text adds no field.
TableRow& split(const std::string& text, const std::string& separator, TableRow& out) {
    if (text.empty()) return out;
    if (separator.empty()) {
        out.push_back(text);
        return out;
    }
    std::size_t start = 0;
    for (std::size_t end; (end = text.find(separator, start)) != std::string::npos; start = end + separator.size())
        out.push_back(text.substr(start, end - start));
    out.push_back(text.substr(start));
    // A separator at the end thus gives two empty fields: "a,b," split at "," becomes "a", "b", ""
    // and "".
    if (out.back().empty()) out.emplace_back();
    return out;
}

int stringToInt(const std::string& text) {
    const long number = std::strtol(text.c_str(), nullptr, 10);
    // Where long is wider than int, a plain cast could change the number, so it is held at the
    // limits. Text without a number gives 0.
    return number > INT32_MAX ? INT32_MAX : number < INT32_MIN ? INT32_MIN : int(number);
}

std::vector<int> splitToInt(const std::string& text, const std::string& separator) {
    TableRow fields;
    std::vector<int> numbers;
    for (const std::string& field : split(text, separator, fields)) numbers.push_back(stringToInt(field));
    return numbers;
}

bool replace(std::string& text, const std::string& from, const std::string& to) {
    const auto place = text.find(from);
    if (place == std::string::npos) return false;
    text.replace(place, from.size(), to);
    return true;
}

void replaceAll(std::string& text, const std::string& from, const std::string& to) {
    // An empty text is found at every place, so the loop would not end.
    if (from.empty()) return;
    // Going on behind the inserted text keeps it from being searched again when it contains
    // `from`.
    for (std::size_t place = 0; (place = text.find(from, place)) != std::string::npos; place += to.size())
        text.replace(place, from.size(), to);
}

std::string withNumber(std::string text, int number) {
    // Only the first "%d" is filled in. With 50, "%d%%" becomes "50%%" and then "50%".
    replace(text, "%d", std::to_string(number));
    replaceAll(text, "%%", "%");
    return text;
}

// --- Tables with a header

TableReader::TableReader(const std::string& fileName, std::size_t fields, const std::string& separator)
    : fileName_(fileName), fields_(fields), rows_(loadCSVFile(fileName, separator, true)) {}

bool TableReader::next() {
    while (row_ < rows_.size()) {
        // Moves on before the check, so row_ is one past the current row; that is why the methods
        // below read row_ - 1.
        ++row_;
        if (rows_[row_ - 1].size() >= fields_) return true;
        complain("too few fields");
    }
    return false;
}

bool TableReader::hasColumn(std::size_t column) const {
    return column < rows_[row_ - 1].size();
}

const std::string& TableReader::text(std::size_t column) const {
    // Static, because a reference to it is returned when the row has no such column.
    static const std::string nothing;
    const TableRow& row = rows_[row_ - 1];
    return column < row.size() ? row[column] : nothing;
}

bool TableReader::readNumber(std::size_t column, int& value) const {
    const std::string& field = text(column);
    value = 0;
    // An empty field counts as 0, not as a mistake.
    if (field.empty()) return true;
    const char* start = field.c_str() + std::min(field.find_first_not_of(" +"), field.size());
    const char* end = field.c_str() + field.size();
    const auto result = std::from_chars(start, end, value);
    // Only blanks may follow the number. "12 " is accepted; "12x" returns false, though `value` is
    // 12 by then.
    if (result.ec == std::errc() && std::string_view(result.ptr, end).find_first_not_of(' ') == std::string_view::npos)
        return true;
    complain("\"" + field + "\" is no number");
    return false;
}

void TableReader::complain(const std::string& reason) const {
    engine::Log::warning("Tables", "%s, row %d is left out: %s", fileName_.c_str(), rowNumber(), reason.c_str());
}
