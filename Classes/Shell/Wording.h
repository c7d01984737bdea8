// How the player's language joins words that the program puts together.
#pragma once

#include <string>

// "ja", "zh-TW" ...; empty for English.
std::string gameLanguage();
// Japanese, Korean, Chinese: letters that fill their square.
bool hasSquareLetters(const std::string& language);

// What stands between two words: nothing in Chinese and Japanese.
std::string wordGap();
// Appends the sentence `next`, which may be empty, with the right gap before it.
void addSentence(std::string& text, const std::string& next);
// At the start of a sentence or a card: "грибы" becomes "Грибы", Turkish "istiridye" "İstiridye".
std::string withCapital(const std::string& text);
// For the middle of a sentence: "Mushrooms" becomes "mushrooms", but German "Pilze" keeps its capital.
std::string withSmallLetters(const std::string& text);
