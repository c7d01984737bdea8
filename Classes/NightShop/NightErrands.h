// What the player is sent into the shop for tonight, and what is worth a look. The next morning waits for an errand
// only while the player can do it.
//
// `day` is always the one just played.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "NightShop/PanelTabType.h"

// The cactus that the player gets on the second day and learns to decorate with.
constexpr int firstCactus = 64;

struct Errand {
    PanelTabType tab;
    std::string card;     // its name on that tab
    bool done, possible;  // possible: owned, or for sale and payable
};
// What to buy or put up tonight. On the first night one errand is enough, besides the free pepperoni.
std::vector<Errand> errandsOfNight(int day);
// The errand to do next. Nothing: the player may go on to the next day.
std::optional<Errand> nextErrand(int day);
inline bool hasToShopFirst(int day) {
    return nextErrand(day).has_value();
}

// True: the tab gets a badge, the upgrade's card a sign.
bool hasNews(PanelTabType tab, int day);
bool isRecommended(const std::string& upgrade);
