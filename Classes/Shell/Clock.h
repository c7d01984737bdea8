// The game's time and calendar. Days and seasons follow the player's own time zone.
#pragma once

#include <cstdint>
#include <cstdlib>
#include <string>

// Seconds since 1970 by the server's clock, as far as we know it.
std::int64_t unixTime();
// Corrects unixTime() by this many more seconds. Answers the sum of all corrections in this run.
std::int64_t setTimeDelta(std::int64_t seconds);
int getCurrentYear();
// For telling how long a screen took to load.
std::int64_t timeMillisecs();

// Whether a season is open, which may reach over the new year. The first day belongs to it, the last doesn't. Texts are
// "month/day": "12/15". Always false with a date like "13/1".
bool isCurrentDayBetweenDates(int startDay, int startMonth, int endDay, int endMonth);
bool isCurrentDayBetweenDates(const std::string& start, const std::string& end);

// The midnight with which a date begins: the next one to come, or this year's, even if it is past. 0: no such date.
std::int64_t timeStampInFuture(int month, int day);
std::int64_t timeStampInFuture(const std::string& monthAndDay);
std::int64_t timeStampThisYear(int month, int day);
std::int64_t timeStampThisYear(const std::string& monthAndDay);
