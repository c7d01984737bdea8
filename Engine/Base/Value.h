// A number, a bool or a text, for settings and event parameters. Each can be read as any of the three.
#pragma once

#include <map>
#include <string>
#include <variant>

namespace engine {

class Value {
public:
    Value() = default;
    Value(bool value) : value_(value) {}
    Value(int value) : value_(value) {}
    Value(float value) : value_(double(value)) {}
    Value(double value) : value_(value) {}
    Value(const char* value) : value_(std::string(value)) {}
    Value(std::string value) : value_(std::move(value)) {}

    bool isText() const { return std::holds_alternative<std::string>(value_); }

    // A missing value is false, 0 and "". A text counts as the number that it begins with, or as 0 without one; "true"
    // and any number other than 0 are true.
    bool asBool() const;
    int asInt() const;
    float asFloat() const { return float(asDouble()); }
    double asDouble() const;
    std::string asText() const;

    bool operator==(const Value&) const = default;

private:
    std::variant<std::monostate, bool, int, double, std::string> value_;
};

using ValueMap = std::map<std::string, Value>;

}  // namespace engine
