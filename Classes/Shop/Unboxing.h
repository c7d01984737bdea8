// In which order the things of a delivery come out of their box.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Content/Records.h"

// "D" for decoration or "U" for an upgrade, and the id.
using Purchase = std::pair<std::string, int>;

// What stands on tables comes last, the last bought first. Of several things for one place only the last bought is
// left; what isn't in the catalogue is left out.
std::vector<Purchase> unboxingOrder(const std::vector<Purchase>& purchases, const std::vector<InteriorItem>& catalogue);
