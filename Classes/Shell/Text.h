// English texts in tables of constants, each with a note for its translators. Write them as Text("...", note) or
// textList({"...", "..."}, note): the template for translators misses any other form (Resources/README.md). I18N::_x()
// translates them.
#pragma once

#include <array>
#include <cstddef>
#include <utility>

struct Text {
    const char* english;
    const char* note;

    constexpr explicit Text(const char* english, const char* note = "") : english(english), note(note) {}
};

// Several texts with the same note.
template <std::size_t size>
constexpr std::array<Text, size> textList(const char* const (&english)[size], const char* note = "") {
    return [&]<std::size_t... i>(std::index_sequence<i...>) {
        return std::array<Text, size>{Text(english[i], note)...};
    }
    (std::make_index_sequence<size>());
}
