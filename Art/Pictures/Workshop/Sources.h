// Tells which sheets have to be painted again: a sheet's key changes with everything that its look depends on.
#pragma once

#include <string>

#include "Workshop/Lists.h"

namespace art {

// Changes with the sheet's rows and with the source of its painters, including what they #include.
std::string keyOf(const Sheet& sheet);

}  // namespace art
