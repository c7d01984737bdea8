// What a view of the shop is made of.
#pragma once

#include "Shop/ShopInteriorController.h"

struct ShopInteriorController::Look {
    std::string pizzaBoxSheet;
    PizzaBoxBaseColor boxColor;
    std::string floorFile, wallsFile;
    std::vector<InteriorItem> items;
    BackgroundType background = BackgroundType::street;
    bool animated = true, props = false;
};
