// Settles a day: its costs, its rent, and the reports about it. Money in cents.
#pragma once

#include "Content/DayResultsType.h"

// Fills in the expenses, the profit and the pest fine.
void calculateProfit(DayResultsType& results, int day);
// Pays the rent; everything else was booked during the day. Reports the day. After the first week, a poor day makes the
// next days easier, and a good day makes them harder.
void settleDay(const DayResultsType& results, int day);
// Counts the day for the achievements.
void countDay(const DayResultsType& results, int day);
// Unlocks the achievements that have been reached, and shows their notices. False: there are no new ones.
bool unlockDaysAchievements();
