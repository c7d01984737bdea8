// The six tabs of decoration: things, posters, walls, floors, pizza boxes and tables.
#pragma once

#include "NightShop/NightShop.h"

class CardShelf;

void stockDecoration(CardShelf* shelf, NightShop* shop, PanelTabType tab);
