// What this evening is about. Made once, when it begins; nobody changes it.
#pragma once

#include "Content/DayResultsType.h"

// What the night is opened with: a sum of these.
enum NightMenuFlags {
    decorationMenu = 1,  // only the menu: no receipt, and no money is settled
    openedFromTitle = 2,
    openedFromCounter = 4  // only the tabs of decoration
};

struct Night {
    int day = 1;  // the one just played
    bool decorationOnly = false, fromTitle = false, fromCounter = false;
    DayResultsType results;
};
