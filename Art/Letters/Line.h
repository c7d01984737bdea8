// Shows what a finished font looks like: writes a text into a picture.
#pragma once

#include <string>

namespace letters {

bool writeLine(const std::string& font, const std::string& text, const std::string& picture);

}  // namespace letters
