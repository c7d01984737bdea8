// What the winter gift box gives and takes; GiftBoxView shows it.
#pragma once

#include "Content/Records.h"

namespace giftBox {

bool isAnythingLeft();
// The present is the player's from now on. The first box brings something that can be put up at once.
InteriorItem open();
// False, and nothing happens, with too few coins.
bool buy(int price);
// A table needs its upgrade.
bool canStandInShop(const InteriorItem& item);
// Instead of whatever stands in its place.
void putIntoShop(const InteriorItem& item);

}  // namespace giftBox
