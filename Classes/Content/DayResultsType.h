// The money of one business day, in cents. The counter hands it to the night, which works out the last three values.
#pragma once

#include <map>

#include "Content/Topping.h"

struct DayResultsType {
    int income = 0;  // everything that came in, tips included
    int refunds = 0;
    int tips = 0;
    int theft = 0;
    int invested = 0;
    int hireCost = 0;  // of upgrades only hired for the day
    bool infested = false;
    std::map<Topping, int> suppliesByTopping;  // NONE is the dough

    int expenses = 0;
    int profit = 0;
    int pestFine = 0;
};
