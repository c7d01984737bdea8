// The texts of one language, out of a compiled gettext catalogue (.mo). What its translator has left out or marked as
// fuzzy isn't in there.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

struct TranslatedText {
    std::string note, english, text;  // `note` tells two uses of the same English text apart
};

// Empty when the file is missing or isn't a catalogue.
std::vector<TranslatedText> readCatalogue(const std::filesystem::path& file);
