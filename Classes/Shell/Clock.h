// The game's time and calendar. Days and seasons follow the player's own time zone.
#pragma once

#include <cstdint>
#include <cstdlib>
#include <string>

// Seconds since 1970 by the server's clock, or by the phone's until the server has sent its time.
std::int64_t unixTime();
// Adds these seconds to the correction of unixTime(), and returns the sum of all corrections in this run.
std::int64_t setTimeDelta(std::int64_t seconds);
int getCurrentYear();
// For measuring short times, such as how long a screen takes to load.
std::int64_t timeMillisecs();

// True from the start date until the day before the end date, also when New Year lies between them. Texts are
// "month/day", such as "12/15". Always false with a month 13 or a day 32.
bool isCurrentDayBetweenDates(int startDay, int startMonth, int endDay, int endMonth);
bool isCurrentDayBetweenDates(const std::string& start, const std::string& end);

// The midnight at which a date begins: timeStampInFuture() returns the next one to come, timeStampThisYear() this
// year's, even if it is past. 0 for a month 13 or a day 32.
std::int64_t timeStampInFuture(int month, int day);
std::int64_t timeStampInFuture(const std::string& monthAndDay);
std::int64_t timeStampThisYear(int month, int day);
std::int64_t timeStampThisYear(const std::string& monthAndDay);
