// The player's decoration, and which of it is on show: floor, walls, pizza boxes, shop front, the tablet's case and
// everything that stands or hangs in the shop. Each place has room for one item.
#pragma once

#include <string>
#include <vector>

#include "Content/Records.h"

namespace decoration {

bool isOwned(const InteriorItem& item);
void own(const InteriorItem& item);

bool isInUse(const InteriorItem& item);
// Also takes down what was in the item's place.
void putUp(const InteriorItem& item);
// A shop is never without floor, walls, boxes, window, counter and register: these can only be replaced.
bool canBeTakenDown(const InteriorItem& item);
void takeDown(const InteriorItem& item);

// How many items of a set such as "CATS" are on show inside the shop.
int countInUse(const std::string& set);
// The sprite sheet of the tablet's case; empty for the plain case.
std::string tabletCase();

// Everything that a view of the shop is built from.
struct ShopLook {
    std::string floorFile, wallsFile;
    std::string boxSheet;  // empty when the saved box is unknown
    PizzaBoxBaseColor boxColor = PizzaBoxBaseColor::BROWN;
    std::vector<InteriorItem> items;
};
ShopLook currentLook();

}  // namespace decoration
