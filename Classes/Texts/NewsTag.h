// Special kinds of news; the values are their keys in the news table.
#pragma once

enum class NewsTag : int {
    SIGNOFF = -5,
    AVERAGE_REVIEW = -6,
    CRITIC_REVIEW = -7,
    TEST_PANEL = -8,  // for the game's developers: see NewsTestPanel
    INFESTED = -11,
    BASIL_FEST = -12,
    PORK_FEST = -13,
    ANCHOVY_FEST = -14,
    WHEAT_FEST = -15,
    PINEAPPLE_FEST = -16,
    HAWAIIAN_FEST = -17,
    // How often these were told isn't counted.
    RARE = -18,
    RARE_CHAPTER2_FIRST = -22,
    RARE_CHAPTER2_LAST = -26,
};
