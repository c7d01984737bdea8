// What the night's screens know about this evening. Filled in when the evening begins, then never changed.
#pragma once

#include "Content/DayResultsType.h"

struct Night {
    int day = 1;  // the one just played; from the counter: today
    bool decorationOnly = false, fromTitle = false, fromCounter = false;
    DayResultsType results;
};
