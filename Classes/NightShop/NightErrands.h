// What the player is sent into the shop for tonight, and what is worth a look. The next morning waits for an errand
// only as long as the player can do it.
//
// `day` is always the one that has just been played.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "NightShop/PanelTabType.h"

// The cactus that he gets on the second day and learns to decorate with.
constexpr int firstCactus = 64;

struct Errand {
    PanelTabType tab;
    std::string card;     // its name on that tab
    bool done, possible;  // possible: owned, or for sale and payable
};
// On the first night one of them is enough.
std::vector<Errand> errandsOfNight(int day);
// The one to do next. Nothing: the way to the next day is free.
std::optional<Errand> nextErrand(int day);
inline bool hasToShopFirst(int day) {
    return nextErrand(day).has_value();
}

// A tab with a badge, and an upgrade with a sign on its card.
bool hasNews(PanelTabType tab, int day);
bool isRecommended(const std::string& upgrade);
