// Which letters the game shows in a language.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace letters {

using Alphabet = std::set<char32_t>;

// The text letter by letter. Damaged bytes are left out.
std::u32string decode(const std::string& utf8);

// The letters of all texts written for the game, by language ("ja"). "" stands for texts that every language shows,
// such as those in the code.
std::map<std::string, Alphabet> readTexts(const std::string& projectFolder, const std::vector<std::string>& languages);

// The letters that these languages always need, whether or not a text shows them: alphabets, accents, kana,
// punctuation.
Alphabet basicLetters(const std::vector<std::string>& languages);

}  // namespace letters
