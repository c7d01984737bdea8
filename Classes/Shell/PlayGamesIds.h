// The identifiers by which Play Games knows our achievements and leaderboards. They belong to the store's listing, so
// they are build settings, such as "playgames.ACH_PIZZA". Without a setting, the key itself is used.
#pragma once

#include <string>
#include <string_view>

#include "Shell/BuildSettings.h"

inline constexpr std::string_view gameCenterAchievementKeys[] = {
    "ACH_PIZZA",
    "ACH_MORE_PIZZA",
    "ACH_GOSH_DANG_LOOK_AT_ALL_THOSE_PIZZAS",
    "ACH_YOURE_A_BUSINESS",
    "ACH_YOURE_A_SUCCESSFUL_BUSINESS",
    "ACH_FINE_MONEY_GRAND_MONEY",
    "ACH_TIP_TOP_SHOP",
    "ACH_TOPPINGS_FOR_DAYS",
    "ACH_YOU_TRIED",
    "ACH_BEAR_BUDDY",
    "ACH_CONSISTENT_YET_INTENSE",
    "ACH_SMELLS_OF_SKUNK",
    "ACH_HAVE_A_HEART_BUDDY",
    "ACH_BARK_BARK",
    "ACH_GOOD_SERVICE",
    "ACH_GREAT_SERVICE",
    "ACH_CHEESE_PLEASE",
    "ACH_THE_SPICE_CREW",
    "ACH_PICKY_PEOPLE",
    "ACH_SAUS",
    "ACH_SUPER_MUSHROOM_BROS",
    "ACH_I_LIVE_FOR_OLIVE",
    "ACH_DING_DONG",
    "ACH_TURNIP_PIZZA",
    "ACH_SUPER_DUPER_SUPREME_EXTREME",
    "ACH_ZA",
    "ACH_PIZZA_GENIUS",
    "ACH_LAZY_DAY",
    "ACH_TOO_MANY_PIZZAS",
    "ACH_STUDENT_OF_SAUCE",
    "ACH_THE_SAUCEMAKER",
    "ACH_PIZZA_OF_PEACE",
    "ACH_ALL_THE_FRUIT_HOLD_THE_MEAT",
    "ACH_",
    "ACH_SOMETHING_FISHY",
    "ACH_SADDLE_UP_BUCKAROO",
    "ACH_TRANSCENDENT_ZA",
    "ACH_TWO_SIDES_BALANCED",
    "ACH_SONGS_SUNG_AND_PIES_FLUNG",
    "ACH_DRIPWELL_PIESPLASH",
    "ACH_PIZZA_POET",
    "ACH_DEEP_DISH_INTIMIDATION",
    "ACH_PIZZA_PINEAPPLE_APPLE_PIZZA",
    "ACH_EAT_WHEAT",
    "ACH_OINK",
    "ACH_BREAKFAST_PIZZA",
    "ACH_UNDER_THE_SEA",
    "ACH_GREEN_DREAM",
    "ACH_SEA_FRUIT",
    "ACH_GRAIN_VEGGIE_FRUIT",
    "ACH_WINNER_DINNER",
    "ACH_DELIVERY_MASTER",
    "ACH_SOCIAL_NETWORK_STAR",
    "ACH_SHOW_ME_THE_FACE",
    "ACH_TRAVEL_BUDDY",
    "ACH_RESPECT",
    "ACH_NIGHT_ENCOUNTER",
    "ACH_NO_PIZZERIA_ABOVE",
};

inline std::string playGamesId(std::string_view key) {
    return buildSetting("playgames." + std::string(key), std::string(key));
}

// Cents that the player has spent in the night shop, and by day in its decoration tabs.
inline constexpr std::string_view moneySpentEvent = "EVENT_MONEY_SPENT";
// Great pizzas in all, great pizzas of one day, and the day reached.
inline constexpr std::string_view customersLeaderboard = "LEADERBOARD_CUSTOMERS";
inline constexpr std::string_view dayEndLeaderboard = "LEADERBOARD_DAY_END";
inline constexpr std::string_view daysLeaderboard = "LEADERBOARD_DAYS";

// What a day has earned or lost, in cents.
inline constexpr std::string_view dayProfitEvent = "EVENT_DAY_PROFIT";
inline constexpr std::string_view dayLossEvent = "EVENT_DAY_LOSS";
