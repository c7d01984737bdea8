// The texts of one language, out of a compiled gettext catalogue (.mo). What its translator has left out or marked as
// fuzzy isn't in there.
#pragma once

#include <filesystem>
#include <string>
#include <vector>

struct TranslatedText {
    std::string note, english, text;
};

// Empty when there is no sound catalogue.
std::vector<TranslatedText> readCatalogue(const std::filesystem::path& file);
