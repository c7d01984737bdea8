// What the night's screens know about this evening. Filled in when the evening begins, then never changed.
#pragma once

#include "Content/DayResultsType.h"

// What the night is opened with: a sum of these.
enum NightMenuFlags {
    decorationMenu = 1,  // only the night shop: no receipt, and nothing is settled
    openedFromTitle = 2,
    openedFromCounter = 4  // only the tabs of decoration
};

struct Night {
    int day = 1;  // the one just played; from the counter: today
    bool decorationOnly = false, fromTitle = false, fromCounter = false;
    DayResultsType results;
};
