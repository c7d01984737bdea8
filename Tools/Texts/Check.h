// Checks that a translation keeps what the game needs to show it. Whether the jokes work is left to people who can read
// them.
#pragma once

#include <string>
#include <vector>

#include "Texts/Catalogue.h"

// What is wrong with the translation, in words; empty when it is good. `language`: its code, such as "zh-TW".
std::vector<std::string> faultsOf(const TranslatedText& text, const std::string& language);
