// What a translation must keep, or the game can't show it. Jokes are left to those who can read them.
#pragma once

#include <string>
#include <vector>

#include "Texts/Catalogue.h"

// In words; empty for a sound translation. The language's code is that of its catalogue.
std::vector<std::string> faultsOf(const TranslatedText& text, const std::string& language);
