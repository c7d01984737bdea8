/*
 * Keeps a fixed table of topping pictures and turns them into grids of 0 and 1. Both lookups go
 * through find(), which needs name and code to match exactly. getPattern() translates the drawn
 * rows, and withoutMargins() crops such a grid to its pieces.
 */
#include "Pizza/PatternStorage.h"

#include <algorithm>
#include <string_view>

namespace {

struct Pattern {
    std::string_view name;
    std::string_view code;
    std::vector<std::string_view> rows;
};

// Built on the first call and kept until the program ends, so the pointers that find() hands out
// stay valid.
const std::vector<Pattern>& patterns() {
    // The rows stay below each other, so that the pictures can be seen.
    // clang-format off
    static const std::vector<Pattern> all = {
        {"smile",
         "pe",
         {"..........",
          "..........",
          "..........",
          "...o..o...",
          "..........",
          "..........",
          "..o....o..",
          "...oooo...",
          "..........",
          ".........."}},
        {"leo",
         "pe",
         {"...oo..",
          "..o..o.",
          "..o..o.",
          ".oo..o.",
          "o..ooo.",
          "o..oo..",
          ".oo.o..",
          "....ooo"}},
        {"scorpio",
         "any",
         {"ooooo..",
          "o.o.o..",
          "o.o.o..",
          "o.o.o..",
          "o.o.o.o",
          "....ooo"}},
        {"cancer",
         "any",
         {".oooooo.",
          "ooo.....",
          "o.o..ooo",
          "ooo..o.o",
          ".....ooo",
          ".oooooo."}},
    };
    // clang-format on
    return all;
}

// "any" is no wildcard here: a picture stored under it is found only if the caller passes "any"
// itself.
const Pattern* find(const std::string& name, const std::string& code) {
    for (const Pattern& pattern : patterns())
        if (pattern.name == name && pattern.code == code) return &pattern;
    return nullptr;
}

}  // namespace

bool PatternStorage::hasPattern(const std::string& pattern, const std::string& code) {
    return find(pattern, code) != nullptr;
}

PatternStorage::Grid PatternStorage::getPattern(const std::string& name, const std::string& code) {
    Grid grid;
    const Pattern* pattern = find(name, code);
    // An unknown picture gives a grid without rows.
    if (!pattern) return grid;
    for (const std::string_view row : pattern->rows) {
        grid.emplace_back();
        for (const char cell : row) grid.back().push_back(cell == 'o');
    }
    return grid;
}

PatternStorage::Grid PatternStorage::withoutMargins(const Grid& grid) {
    // The limits start inverted, so that the first piece sets all four. The smile has pieces in
    // rows 3 to 7 and columns 2 to 7, which leaves 5 rows of 6 cells.
    std::size_t top = grid.size(), bottom = 0, left = SIZE_MAX, right = 0;
    for (std::size_t row = 0; row < grid.size(); ++row)
        for (std::size_t column = 0; column < grid[row].size(); ++column) {
            if (grid[row][column] == 0) continue;
            top = std::min(top, row);
            bottom = std::max(bottom, row);
            left = std::min(left, column);
            right = std::max(right, column);
        }
    Grid cut;
    // Without a single piece, top is still grid.size(): nothing is copied and the huge left isn't
    // used.
    for (std::size_t row = top; row <= bottom && row < grid.size(); ++row)
        cut.emplace_back(grid[row].begin() + std::ptrdiff_t(left), grid[row].begin() + std::ptrdiff_t(right) + 1);
    return cut;
}
