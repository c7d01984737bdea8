/*
 * Checks the table of saved values: its keys are unique, find() leads from a full key to the right
 * entry, and subscripting a value with many instances fills in the star of its key.
 */
#include "Profile/SavedValues.h"

#include <gtest/gtest.h>

#include <set>

TEST(SavedValuesTest, NoTwoValuesShareAKey) {
    std::set<std::string_view> keys;
    for (const SavedValues::Value& value : SavedValues::list())
        EXPECT_TRUE(keys.insert(value.key).second) << value.key << " is used twice";
}

TEST(SavedValuesTest, AKeyBelongsToTheValueThatSpellsMostOfIt) {
    // PIZZA_TOPPING_AMOUNT_CORN fits both topping patterns, and the longer fixed part wins.
    // Without a star the whole key must match: "today" isn't found through "day".
    for (const auto& [key, value] : {std::pair("PIZZA_TOPPING_CORN", "PIZZA_TOPPING_*"),
                                     std::pair("PIZZA_TOPPING_AMOUNT_CORN", "PIZZA_TOPPING_AMOUNT_*"),
                                     std::pair("PIZZA_MY_HEART_started", "*_started"),
                                     std::pair("hobo_2_invest_story_started", "hobo_2_invest_story_started"),
                                     std::pair("day", "day"), std::pair("today", "")})
        EXPECT_EQ(SavedValues::find(key).key, value) << key;
}

TEST(SavedValuesTest, EachOfManyValuesKeepsItsOwnKey) {
    const SavedValues saved;
    const auto &corn = saved.toppingAmount["CORN"], &wall = saved.wallUnlocked[3];
    EXPECT_EQ(corn.key, "PIZZA_TOPPING_AMOUNT_CORN");
    EXPECT_EQ(wall.key, "PIZZA_UNLOCKED_WALL_3");
}
