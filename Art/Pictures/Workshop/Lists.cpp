/*
 * Reads the tab-separated lists that name the pictures to paint and groups these into sheets.
 * readList splits a file into rows, and readSheets turns each row into one picture, or into one
 * for each matching design if it contains a pattern in angle brackets. The result is built once,
 * on the first call of allSheets, and findPicture searches it.
 */
#include "Workshop/Lists.h"

#include <charconv>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <map>
#include <sstream>

namespace art {

namespace {
std::string filled(std::string text, const std::string& pattern, const std::string& design) {
    // Goes on behind the inserted text, so a design that contains the pattern itself isn't filled
    // in again without end.
    for (size_t at = 0; (at = text.find(pattern, at)) != std::string::npos; at += design.size()) {
        text.replace(at, pattern.size(), design);
    }
    return text;
}

// True when the row is meant for this design. `designs`: "f001 Dog" only these; "-Jingles" all but this one; "" all.
bool wanted(const std::string& designs, const std::string& design) {
    std::istringstream words(designs);
    bool only = false;
    for (std::string word; words >> word;) {
        if (word == "-" + design) return false;
        if (word == design) return true;
        // One plain name is enough to shut out designs that aren't listed: "f001 Dog" refuses Cat,
        // while "-Jingles" lets it through. Words are split at spaces, so a design's name can't
        // contain one.
        only = only || word[0] != '-';
    }
    return !only;
}

struct Row {
    std::string place;  // "Art/Lists/frames.tsv:12"
    std::vector<std::string> columns;

    const std::string& operator[](size_t column) const { return columns[column]; }
    // Ends the program when the column holds no size, and says which row is wrong.
    int pixels(size_t column, const char* field) const {
        const std::string& text = columns[column];
        int size = 0;
        const auto [end, failure] = std::from_chars(text.data(), text.data() + text.size(), size);
        // The number has to take up the whole column: "12px", "0" and an empty column all end the
        // program.
        if (failure == std::errc() && end == text.data() + text.size() && size > 0) return size;
        std::fprintf(stderr, "%s: the %s is \"%s\", not a number of pixels\n", place.c_str(), field, text.c_str());
        std::exit(1);
    }
};

// The rows of a tab-separated list without its heading.
std::vector<Row> readList(const std::string& name) {
    const std::string file = ART_DIR "/Lists/" + name;
    std::ifstream in(file);
    std::vector<Row> rows;
    std::string line;
    // A file that is missing or empty only causes this message; the list then counts as having no
    // rows.
    if (!std::getline(in, line)) std::fprintf(stderr, "%s: nothing to read\n", file.c_str());
    for (int number = 2; std::getline(in, line); ++number) {
        if (line.empty()) continue;
        std::vector<std::string> columns(1);
        for (char letter : line) {
            if (letter == '\t') {
                columns.emplace_back();
            } else {
                columns.back() += letter;
            }
        }
        // Rows may leave out their last columns. Filling up to 7 lets readSheets read up to row[6]
        // without checking.
        columns.resize(std::max<size_t>(columns.size(), 7));
        rows.push_back({"Art/Lists/" + name + ":" + std::to_string(number), std::move(columns)});
    }
    return rows;
}

std::vector<Sheet> readSheets() {
    struct Design {
        std::string name, looks;
    };
    std::map<std::string, std::vector<Design>> designs;
    for (const auto& row : readList("designs.tsv")) designs[row[0]].push_back({row[1], row[2]});

    std::map<std::string, Sheet> sheets;
    auto add = [&](Picture picture) {
        Sheet& sheet = sheets[picture.sheet];
        sheet.name = picture.sheet;
        sheet.pictures.push_back(std::move(picture));
    };
    for (const auto& row : readList("frames.tsv")) {
        Picture picture{row[0], row[0], row[1], "", row[5], row.pixels(2, "width"), row.pixels(3, "height")};
        const bool manySheets = row[0][0] == '<';
        const size_t open = row[1].find('<');
        if (!manySheets && open == std::string::npos) {
            add(picture);
            continue;
        }
        // Takes the pattern with its brackets, as designs.tsv has it in its first column:
        // "pets/<animal>/1" gives "<animal>". If the sheet is the pattern, each design gets a
        // sheet of its own, and the pattern is filled in within the picture's name as well.
        const std::string pattern = manySheets ? row[0] : row[1].substr(open, row[1].find('>') + 1 - open);
        // For a pattern without designs, the map supplies an empty list, and the row adds no
        // picture and no message.
        for (const Design& design : designs[pattern]) {
            if (!wanted(row[6], design.name)) continue;
            Picture own = picture;
            own.design = design.name;
            if (manySheets) own.sheet = design.name;
            own.name = filled(row[1], pattern, design.name);
            own.shows = row[5] + ": " + design.looks;
            add(own);
        }
    }
    for (const auto& row : readList("pictures.tsv")) {
        add({"", "", row[0], "", row[3], row.pixels(1, "width"), row.pixels(2, "height")});
    }
    std::vector<Sheet> result;
    for (auto& [name, sheet] : sheets) result.push_back(std::move(sheet));
    return result;
}
}  // namespace

// The number at the end of the name, ahead of any ".png": "walk12.png" gives 12, "walk007" gives 7
// and a name without final digits 0. std::stoi throws if the digits don't fit an int.
int Picture::step() const {
    size_t end = name.size() > 4 && name.ends_with(".png") ? name.size() - 4 : name.size();
    size_t start = end;
    while (start > 0 && name[start - 1] >= '0' && name[start - 1] <= '9') --start;
    return start == end ? 0 : std::stoi(name.substr(start, end - start));
}

const std::vector<Sheet>& allSheets() {
    // Since the list is kept and constant, the pointers from findPicture hold until the program
    // ends. Changes to the files show only after a new start.
    static const std::vector<Sheet> sheets = readSheets();
    return sheets;
}

// If a sheet has the same name twice, the first one listed is found. The caller has to expect
// nullptr.
const Picture* findPicture(const std::string& sheet, const std::string& name) {
    for (const Sheet& each : allSheets()) {
        if (each.name != sheet) continue;
        for (const Picture& picture : each.pictures) {
            if (picture.name == name) return &picture;
        }
    }
    std::fprintf(stderr, "No picture \"%s\" in \"%s\"\n", name.c_str(), sheet.c_str());
    return nullptr;
}

}  // namespace art
