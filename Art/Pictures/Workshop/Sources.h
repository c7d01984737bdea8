// Which sheets have to be painted again: a key over everything that a sheet's look depends on.
#pragma once

#include <string>

#include "Workshop/Lists.h"

namespace art {

// Changes with the sheet's rows and with the source of its painters, including what they #include.
std::string keyOf(const Sheet& sheet);

}  // namespace art
