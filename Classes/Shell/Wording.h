// How the player's language joins words that the program puts together.
#pragma once

#include <string>

// "ja", "zh-TW" ...; empty for English.
std::string gameLanguage();
// Japanese, Korean, Chinese: letters that fill their square.
bool hasSquareLetters(const std::string& language);

// What stands between two words: nothing in Chinese and Japanese.
std::string wordGap();
// Appends one sentence more, if there is one.
void addSentence(std::string& text, const std::string& next);
// At the start of a sentence or a card: "грибы" becomes "Грибы", Turkish "istiridye" "İstiridye".
std::string withCapital(const std::string& text);
// In the middle of a sentence: "Pilze" keeps its capital only in German.
std::string withSmallLetters(const std::string& text);
