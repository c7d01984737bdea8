/*
 * Reads a stored value as whatever type the caller asks for, without failing: asDouble() does the
 * numeric work, asBool() and asInt() build on it, and what can't be read becomes false, 0 or an
 * empty text.
 */
#include "Engine/Base/Value.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace engine {

bool Value::asBool() const {
    if (const auto* text = std::get_if<std::string>(&value_)) return *text == "true" || asDouble() != 0;
    return asDouble() != 0;
}

int Value::asInt() const {
    if (const auto* number = std::get_if<int>(&value_)) return *number;
    const double number = asDouble();
    // NaN is the one number unequal to itself and becomes 0. The clamp comes before the cast,
    // which is undefined outside of int's range: the text "3000000000" gives 2147483647.
    return number == number ? int(std::clamp(number, -2147483648.0, 2147483647.0)) : 0;
}

double Value::asDouble() const {
    if (const auto* number = std::get_if<double>(&value_)) return *number;
    if (const auto* number = std::get_if<int>(&value_)) return *number;
    if (const auto* flag = std::get_if<bool>(&value_)) return *flag;
    if (const auto* text = std::get_if<std::string>(&value_)) {
        const double number = std::strtod(text->c_str(), nullptr);
        return number == number ? number : 0;  // strtod also reads "nan", which would spoil every sum
    }
    return 0;
}

std::string Value::asText() const {
    if (const auto* text = std::get_if<std::string>(&value_)) return *text;
    if (const auto* number = std::get_if<int>(&value_)) return std::to_string(*number);
    if (const auto* flag = std::get_if<bool>(&value_)) return *flag ? "true" : "false";
    if (const auto* number = std::get_if<double>(&value_)) {
        char text[32];
        // Nine digits are enough to tell any two floats apart, so 0.1f, stored as a double, reads
        // "0.100000001".
        std::snprintf(text, sizeof text, "%.9g", *number);
        return text;
    }
    return "";
}

}  // namespace engine
