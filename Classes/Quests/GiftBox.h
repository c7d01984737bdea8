// What the winter gift box gives and takes; GiftBoxView shows it.
#pragma once

#include "Content/Records.h"

namespace giftBox {

bool isAnythingLeft();
// Answers the present, which is the player's from now on. The first box brings something that can be put up at once.
InteriorItem open();
// False, and nothing happens, with too few coins.
bool buy(int price);
// False for a table when the player lacks the upgrade for tables.
bool canStandInShop(const InteriorItem& item);
// Takes away what stood in its place.
void putIntoShop(const InteriorItem& item);

}  // namespace giftBox
