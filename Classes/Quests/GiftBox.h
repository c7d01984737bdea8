// What the winter gift box gives and takes; GiftBoxView shows it.
#pragma once

#include "Content/Records.h"

namespace giftBox {

bool isAnythingLeft();
// Gives the player his present, and returns it. The first box holds something that can be put up at once.
InteriorItem open();
// False, and nothing happens, with too few coins.
bool buy(int price);
// False for tables and what stands on them, until the player has bought the upgrade for tables.
bool canStandInShop(const InteriorItem& item);
// Also takes away what stood in the item's place.
void putIntoShop(const InteriorItem& item);

}  // namespace giftBox
