/*
 * Computes the counter's width, pizza spots and container positions from the number of toppings
 * and the kind of counter, with the distances between containers scaled to the usual table's
 * height.
 */
#include "Kitchen/CounterLayout.h"

#include <algorithm>

using engine::Vec2;

CounterLayout layOutCounter(int shownToppings, bool bigCounter, engine::Size table, float doughRight) {
    const float column = 0.295f * table.height, row = 0.279f * table.height;
    const int few = bigCounter ? 5 : 3;
    const int firstRow = bigCounter ? 7 : 5;
    const bool narrow = shownToppings <= few;
    // Three toppings fill a column, and a started one counts in full: with a firstRow of 5, eight
    // toppings need (8 - 5 - 1) / 3 + 1 = 1 column and nine need 2. A narrow counter loses two
    // columns instead, as few is two less than firstRow.
    const int extraColumns = narrow ? -2 : shownToppings <= firstRow ? 0 : (shownToppings - firstRow - 1) / 3 + 1;

    CounterLayout layout;
    layout.width = table.width + float(extraColumns + (bigCounter ? 2 : 0)) * column;
    layout.spots = (bigCounter ? 3 : 2) - (narrow ? 1 : 0);

    const int containers = narrow ? few : std::max(shownToppings, firstRow);
    layout.containers.push_back({doughRight, 0.713f * table.height});
    for (int i = 1; i < containers; ++i) {
        // One long row; what doesn't fit there stands in columns of three to its right.
        const int beyond = i - firstRow;
        const int x = beyond < 0 ? i - 1 : firstRow - 1 + beyond / 3;
        const int y = beyond < 0 ? 0 : beyond % 3;
        layout.containers.push_back(
            {0.696f * table.height + column * float(x), 0.713f * table.height - row * float(y)});
    }
    return layout;
}
