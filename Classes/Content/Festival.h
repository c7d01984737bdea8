// Days on which the whole town wants one kind of pizza. The first five festivals have fixed days. Those of chapter 2
// get a day once their toppings have been bought.
#pragma once

#include <string_view>
#include <vector>

#include "Content/Topping.h"

enum class Festival : int {
    HALFHALF,
    SAUSAGE,
    MUSHROOM,
    O,
    SUPREME,
    BASIL,
    ANCHOVY,
    PORK,
    WHEAT,
    PINEAPPLE,
    HAWAIIAN,
    NONE
};

// The name under which the saved game keeps the festival's day; empty for NONE.
std::string_view festivalId(Festival festival);
std::vector<Topping> toppingsOfFestival(Festival festival);
// The chapter-1 festival on this day; NONE if there isn't one.
Festival fixedFestival(int day);

// Chapter-2 festivals fall on slots, which lie seven days apart.
constexpr int firstFestivalSlot = 43;
constexpr int daysBetweenFestivals = 7;
constexpr bool isFestivalSlot(int day) {
    return day >= firstFestivalSlot && (day - firstFestivalSlot) % daysBetweenFestivals == 0;
}
// The first slot that leaves the town three days to get ready.
constexpr int nextFestivalSlot(int today) {
    int slot = today < firstFestivalSlot ? firstFestivalSlot
               : isFestivalSlot(today)
                   ? today
                   : today + daysBetweenFestivals - (today - firstFestivalSlot) % daysBetweenFestivals;
    if (slot - today < 3) slot += daysBetweenFestivals;
    return slot;
}
