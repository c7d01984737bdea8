// A sheet's pictures side by side with their names, to look at.
#pragma once

#include <string>

#include "Workshop/Lists.h"

namespace art {

// Shows the pictures that match `names` (* and ? are wildcards), enlarged by `scale`.
bool writeContactSheet(const Sheet& sheet, const std::string& names, double scale, const std::string& file);

}  // namespace art
