// In which sequence the things of a delivery come out of their box.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Content/Records.h"

// "D" for decoration or "U" for an upgrade, and the id.
using Purchase = std::pair<std::string, int>;

// Things come out in the order of purchase, but those for tables last, the newest of them first. Of several things for
// one place only the newest comes. Decoration that isn't in the catalogue is left out.
std::vector<Purchase> unboxingOrder(const std::vector<Purchase>& purchases, const std::vector<InteriorItem>& catalogue);
