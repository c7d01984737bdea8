// What is left of a day: its costs, its rent, and who hears of it. Money in cents.
#pragma once

#include "Content/DayResultsType.h"

// Fills in expenses, profit and fine.
void calculateProfit(DayResultsType& results, int day);
// Pays the rent; everything else was booked during the day. Reports the day, and makes the next ones easier after a
// poor one.
void settleDay(const DayResultsType& results, int day);
// Counts the day for the achievements. What they reach is unlocked later: unlockDaysAchievements.
void countDay(const DayResultsType& results, int day);
// With their notices. False: there was none.
bool unlockDaysAchievements();
