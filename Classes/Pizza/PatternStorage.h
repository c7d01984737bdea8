// Pictures that a customer may want laid with toppings: a smile, a star sign.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

class PatternStorage {
public:
    using Row = std::vector<std::uint8_t>;  // 1 where a piece goes
    using Grid = std::vector<Row>;          // from the top

    // `pattern`: the order's label, such as "smile"; `code`: the topping's, or "any".
    static bool hasPattern(const std::string& pattern, const std::string& code);
    static Grid getPattern(const std::string& pattern, const std::string& code);
    // Only the rows and columns from the first to the last piece.
    static Grid withoutMargins(const Grid& grid);
};
