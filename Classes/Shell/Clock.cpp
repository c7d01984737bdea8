/*
 * Keeps one correction to the phone's clock and bases the calendar on the corrected time.
 * localNow() turns unixTime() into local date fields, from which the year, the date ranges and the
 * midnights are worked out. Dates come as numbers or as text, which parseDate() splits, and
 * isDate() turns away impossible ones before they are used.
 */
#include "Shell/Clock.h"

#include <ctime>
#include <utility>

#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"

namespace {

std::int64_t timeDelta = 0;

std::tm localNow() {
    const std::time_t now = unixTime();
    std::tm fields{};
    localtime_r(&now, &fields);
    return fields;
}

bool isDate(int month, int day) {
    return month >= 1 && month <= 12 && day >= 1 && day <= 31;
}

// Month and day. What isn't a number reads as 0, which is no date.
std::pair<int, int> parseDate(const std::string& text) {
    const auto slash = text.find('/');
    if (slash == std::string::npos) return {};
    // strtol() stops at the first character that is no digit: "12/15" gives 12 when read from 0,
    // and 15 when read from 3.
    const auto number = [&text](std::size_t from) { return int(std::strtol(text.c_str() + from, nullptr, 10)); };
    return {number(0), number(slash + 1)};
}

// For mktime, which turns a 31st of November into the 1st of December. If the clocks change between today and that day,
// the midnight is an hour off.
std::tm midnightThisYear(int month, int day) {
    std::tm fields = localNow();
    fields.tm_hour = fields.tm_min = fields.tm_sec = 0;
    fields.tm_mday = day;
    fields.tm_mon = month - 1;
    return fields;
}

}  // namespace

std::int64_t unixTime() {
    const std::int64_t now = engine::Clock::seconds();
    // A correction that would lead to 1970 or earlier is ignored.
    return now + timeDelta > 0 ? now + timeDelta : now;
}

std::int64_t setTimeDelta(std::int64_t seconds) {
    // Corrections add up, so a new one has to be measured against unixTime(), not against the
    // phone's clock: +30 and then +5 make 35.
    return timeDelta += seconds;
}

std::int64_t timeMillisecs() {
    // Leaves timeDelta out, so a correction that arrives during a measurement doesn't distort it.
    return engine::Clock::milliseconds();
}

int getCurrentYear() {
    return localNow().tm_year + 1900;
}

bool isCurrentDayBetweenDates(int startDay, int startMonth, int endDay, int endMonth) {
    if (!isDate(startMonth, startDay) || !isDate(endMonth, endDay)) return false;
    const std::tm now = localNow();
    // Month first, because pairs compare their first members before their second.
    const std::pair today{now.tm_mon + 1, now.tm_mday};
    const std::pair start{startMonth, startDay}, end{endMonth, endDay};
    // From 12/15 to 1/10, the 20th of December passes the first test below and the 5th of January
    // the second, but the 10th passes neither. If both dates are equal, no day passes.
    const bool overNewYear = end < start;
    return overNewYear ? today >= start || today < end : today >= start && today < end;
}

bool isCurrentDayBetweenDates(const std::string& start, const std::string& end) {
    const auto [startMonth, startDay] = parseDate(start);
    const auto [endMonth, endDay] = parseDate(end);
    // Texts have the month first, but this overload takes the day first.
    return isCurrentDayBetweenDates(startDay, startMonth, endDay, endMonth);
}

std::int64_t timeStampInFuture(int month, int day) {
    if (!isDate(month, day)) return 0;
    std::tm fields = midnightThisYear(month, day);
    const std::int64_t thisYear = std::mktime(&fields);
    // On the day itself its midnight is already past, so the answer is next year's.
    if (thisYear > unixTime()) return thisYear;
    ++fields.tm_year;
    return std::mktime(&fields);
}

std::int64_t timeStampInFuture(const std::string& monthAndDay) {
    const auto [month, day] = parseDate(monthAndDay);
    return timeStampInFuture(month, day);
}

std::int64_t timeStampThisYear(int month, int day) {
    if (!isDate(month, day)) return 0;
    std::tm fields = midnightThisYear(month, day);
    return std::mktime(&fields);
}

std::int64_t timeStampThisYear(const std::string& monthAndDay) {
    const auto [month, day] = parseDate(monthAndDay);
    return timeStampThisYear(month, day);
}
