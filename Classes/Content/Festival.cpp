/*
 * Answers questions about festivals from one constant table. Lookups by festival use the enum
 * value as the row index, while the search by day walks the rows with fixed days.
 */
#include "Content/Festival.h"

namespace {

struct Entry {
    std::string_view id;
    std::vector<Topping> toppings;
    int day;  // 0: the day is in the saved game
};

const Entry& entryOf(Festival festival) {
    // Rows must stand in the order of the enum, as nothing else ties them to it.
    static const std::vector<Entry> festivals = {
        {"HALFHALF", {}, 7},
        {"SAUSAGE", {Topping::SAUSAGE}, 14},
        {"MUSHROOM", {Topping::MUSHROOM}, 21},
        {"O", {Topping::OLIVE, Topping::ONION}, 28},
        {"SUPREME",
         {Topping::PEPPERONI, Topping::SAUSAGE, Topping::MUSHROOM, Topping::OLIVE, Topping::ONION,
          Topping::BELL_PEPPER},
         30},
        {"BASIL", {Topping::BASIL}, 0},
        {"ANCHOVY", {Topping::ANCHOVY}, 0},
        {"PORK", {Topping::BACON, Topping::HAM}, 0},
        {"WHEAT", {Topping::WHEAT_DOUGH}, 0},
        {"PINEAPPLE", {Topping::PINEAPPLE}, 0},
        {"HAWAIIAN", {Topping::HAM, Topping::BACON, Topping::PINEAPPLE}, 0},
        {"", {}, 0},
    };
    // A negative value turns into a huge index here, so it ends at the NONE row too.
    const std::size_t index = std::size_t(festival);
    return festivals[index < festivals.size() ? index : std::size_t(Festival::NONE)];
}

}  // namespace

std::string_view festivalId(Festival festival) {
    return entryOf(festival).id;
}
std::vector<Topping> toppingsOfFestival(Festival festival) {
    return entryOf(festival).toppings;
}

Festival fixedFestival(int day) {
    // Stopping at SUPREME keeps the rows with day 0 out, so day 0 gives NONE.
    for (int i = 0; i <= int(Festival::SUPREME); ++i)
        if (entryOf(Festival(i)).day == day) return Festival(i);
    return Festival::NONE;
}
