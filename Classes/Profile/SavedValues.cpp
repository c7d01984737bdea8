#include "Profile/SavedValues.h"

#include <array>
#include <bit>

SavedValues::NamedValue::NamedValue(const Value& all, std::string_view name) : Value(all) {
    const std::size_t star = all.key.find('*');
    ownKey_.reserve(all.key.size() + name.size());  // takes memory only once: the game reads such values all the time
    ownKey_.append(all.key, 0, star).append(name).append(all.key, star + 1);
    key = ownKey_;
}

SavedValues::NamedValue SavedValues::Values::operator[](std::string_view name) const {
    return {all, name};
}

SavedValues::NamedValue SavedValues::Values::operator[](std::int64_t number) const {
    return (*this)[std::to_string(number)];
}

std::span<const SavedValues::Value> SavedValues::list() {
    // SavedValues consists of nothing but Value objects.
    using List = std::array<Value, sizeof(SavedValues) / sizeof(Value)>;
    static const auto values = std::bit_cast<List>(SavedValues());
    return values;
}

SavedValues::Value SavedValues::find(std::string_view key) {
    Value found;
    for (const Value& value : list()) {
        const std::size_t star = value.key.find('*');
        const bool fits = star == std::string_view::npos
                              ? key == value.key
                              : key.starts_with(value.key.substr(0, star)) && key.ends_with(value.key.substr(star + 1));
        // The longest key wins: "PIZZA_TOPPING_AMOUNT_CORN" is no topping of the name "AMOUNT_CORN".
        if (fits && value.key.size() > found.key.size()) found = value;
    }
    return found;
}
