// What this evening is about. Made once, when it begins; nobody changes it.
#pragma once

#include "Content/DayResultsType.h"

// How the night is asked for, as a sum of these.
enum NightMenuFlags {
    decorationMenu = 1,  // only the menu: no receipt, and no money is settled
    openedFromTitle = 2,
    openedFromCounter = 4  // shows decoration alone
};

struct Night {
    int day = 1;  // the one just played
    bool decorationOnly = false, fromTitle = false, fromCounter = false;
    DayResultsType results;
};
