// In which sequence the things of a delivery come out of their box.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Content/Records.h"

// "D" for decoration or "U" for an upgrade, and the id.
using Purchase = std::pair<std::string, int>;

// What stands on tables comes at the end, the newest purchase first. Of several things for one place only the newest
// comes; what isn't in the catalogue is left out.
std::vector<Purchase> unboxingOrder(const std::vector<Purchase>& purchases, const std::vector<InteriorItem>& catalogue);
