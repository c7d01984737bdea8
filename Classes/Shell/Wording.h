// How the player's language joins words that the program puts together.
#pragma once

#include <string>

// What stands between two words or sentences: nothing in Chinese and Japanese.
std::string wordGap();
// At the start of a sentence or a card: "грибы" becomes "Грибы", Turkish "istiridye" "İstiridye".
std::string withCapital(const std::string& text);
// In the middle of a sentence, where only Germans write Pilze.
std::string withSmallLetters(const std::string& text);
