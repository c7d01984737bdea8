// What the player is sent into the shop for tonight, and what is worth a look. The next morning waits for an errand
// only as long as the player can do it.
#pragma once

#include <string>
#include <vector>

#include "NightShop/NightShop.h"

struct Errand {
    PanelTabType tab;
    std::string card;     // its name on that tab; empty: any
    bool done, possible;  // possible: owned, or for sale and payable
};

// `day`: the one that has just been played. So for all below.
std::vector<Errand> errandsOfNight(int day);
// The first of them that the player can still do; false when the way to the next day is free.
bool hasToShopFirst(int day);
// In the first night nothing goes on without pepperoni.
bool waitsForPepperoni(int day);

// A tab with a badge, and an upgrade with a sign on its card.
bool hasNews(PanelTabType tab, int day);
bool isRecommended(const std::string& upgrade);
