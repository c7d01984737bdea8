// The game's time, calendar and dice. Days and windows follow the player's own time zone.
#pragma once

#include <cstdint>
#include <cstdlib>
#include <string>

// Seconds since 1970 by the server's clock, as far as we know it.
std::int64_t unixTime();
// The server's clock is ahead by this many more seconds. Answers the whole correction; it starts at 0 in every run.
std::int64_t setTimeDelta(std::int64_t seconds);
int getCurrentYear();
// For telling how long a screen took to load.
std::int64_t timeMillisecs();

// Seasonal windows, which may reach over the new year. The first day belongs to them, the last doesn't. Texts are
// "month/day": "12/15". A date that doesn't exist makes an empty window.
bool isCurrentDayBetweenDates(int startDay, int startMonth, int endDay, int endMonth);
bool isCurrentDayBetweenDates(const std::string& start, const std::string& end);

// The next midnight that starts this day, or the one of this year, be it past or to come. 0: no such date.
std::int64_t timeStampInFuture(int month, int day);
std::int64_t timeStampInFuture(const std::string& monthAndDay);
std::int64_t timeStampThisYear(int month, int day);
std::int64_t timeStampThisYear(const std::string& monthAndDay);
