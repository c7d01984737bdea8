// A sheet's pictures side by side with their names, to look at.
#pragma once

#include <string>

#include "Workshop/Lists.h"

namespace art {

// `names` may hold * and ?. `scale` enlarges the pictures.
bool writeContactSheet(const Sheet& sheet, const std::string& names, double scale, const std::string& file);

}  // namespace art
