// Tonight's errands: what the player has to buy or put up before the next day begins. Also tells which tabs and
// upgrades are worth a look. An errand that he can't do doesn't hold him up.
//
// `day` is always `Night::day`.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "NightShop/PanelTabType.h"

// The cactus that the player gets on the second day and learns to decorate with.
constexpr int firstCactus = 64;

struct Errand {
    PanelTabType tab;
    std::string card;     // the card's name on that tab
    bool done, possible;  // possible: owned, or for sale and payable
};
// What to buy or put up tonight. On the first night one errand is enough, besides the free pepperoni.
std::vector<Errand> errandsOfNight(int day);
// The errand to do next. Nothing: the player may go on to the next day.
std::optional<Errand> nextErrand(int day);
inline bool hasToShopFirst(int day) {
    return nextErrand(day).has_value();
}

// hasNews(): the tab gets a badge. isRecommended(): the upgrade's card gets a sign.
bool hasNews(PanelTabType tab, int day);
bool isRecommended(const std::string& upgrade);
