// Settles a day: its costs, its rent, and the reports about it. Money in cents.
#pragma once

#include "Content/DayResultsType.h"

// Fills in expenses, profit and fine.
void calculateProfit(DayResultsType& results, int day);
// Pays the rent; everything else was booked during the day. Reports the day. After the first week a poor one makes
// the next days easier, a good one harder.
void settleDay(const DayResultsType& results, int day);
// Counts the day for the achievements.
void countDay(const DayResultsType& results, int day);
// Unlocks those that are reached, with their notices. False: there are none.
bool unlockDaysAchievements();
