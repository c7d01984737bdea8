// How the player's language joins words that the program puts together.
#pragma once

#include <string>

// What stands between two words or sentences: nothing in Chinese and Japanese.
std::string wordGap();
// With a capital where a sentence or a card begins with it: "грибы" becomes "Грибы", Turkish "istiridye" "İstiridye".
std::string withCapital(const std::string& text);
