// What a translation must keep, or the game can't show it. Jokes are left to those who can read them.
#pragma once

#include <string>
#include <vector>

#include "Texts/Catalogue.h"

// What is wrong with the translation, in words; empty when it is good. `language`: its code, such as "zh-TW".
std::vector<std::string> faultsOf(const TranslatedText& text, const std::string& language);
