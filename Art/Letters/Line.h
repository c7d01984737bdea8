// Writes lines of text into a picture with a finished font, to look at it.
#pragma once

#include <string>

namespace letters {

bool writeLine(const std::string& font, const std::string& text, const std::string& picture);

}  // namespace letters
