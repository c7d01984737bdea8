// Which letters the game shows in a language.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace letters {

using Alphabet = std::set<char32_t>;

// Damaged bytes are passed over.
std::u32string decode(const std::string& utf8);

// The letters of every text that people have written for the game, by language ("ja"). Those of texts that have no
// language of their own, the code's among them, stand under "" and are shown in all languages.
std::map<std::string, Alphabet> readTexts(const std::string& projectFolder, const std::vector<std::string>& languages);

// What the scripts of these languages need even without a text: alphabets, accents, kana, punctuation.
Alphabet basicLetters(const std::vector<std::string>& languages);

}  // namespace letters
