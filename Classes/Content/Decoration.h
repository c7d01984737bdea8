// What the player owns of decoration, and what of it is on show: floor, walls, pizza boxes, shop front, the tablet's
// case and everything that stands or hangs in the shop. There is room for one item a place.
#pragma once

#include <string>
#include <vector>

#include "Content/Records.h"

namespace decoration {

bool isOwned(const InteriorItem& item);
void own(const InteriorItem& item);

bool isInUse(const InteriorItem& item);
// Takes down what was at its place.
void putUp(const InteriorItem& item);
// A shop is never without floor, walls, boxes, window, counter and register: these can only be replaced.
bool canBeTakenDown(const InteriorItem& item);
void takeDown(const InteriorItem& item);

// How much of a set, e.g. "CATS", is on show inside the shop.
int countInUse(const std::string& set);
// The sprite sheet of the tablet's case; empty: the plain one.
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
