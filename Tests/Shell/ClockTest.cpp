/*
 * Checks the corrected clock, dates written as month/day and the random numbers, each against a
 * clock or seed that the test sets itself. Clock, correction and seed outlive a test, so the
 * fixture resets them after each one. The calendar tests work out their times with localTime()
 * instead of fixed numbers, because days begin at local midnight.
 */
#include "Shell/Clock.h"

#include <gtest/gtest.h>

#include <ctime>
#include <set>

#include "Engine/System/Clock.h"
#include "Engine/System/Random.h"

namespace {

std::int64_t localTime(int year, int month, int day, int hour = 0) {
    std::tm fields{};
    fields.tm_year = year - 1900;
    fields.tm_mon = month - 1;
    fields.tm_mday = day;
    fields.tm_hour = hour;
    // -1 lets mktime() work out whether summer time applies on that day.
    fields.tm_isdst = -1;
    return std::mktime(&fields);
}

class ClockTest : public testing::Test {
protected:
    ~ClockTest() override {
        // setTimeDelta() adds to the correction and returns the sum, so adding 0 reads it and
        // adding its negative brings it to 0.
        setTimeDelta(-setTimeDelta(0));
        engine::Clock::set({});
        engine::Random::seed({});
    }
};

TEST_F(ClockTest, FollowsTheServersClock) {
    engine::Clock::set(1'000'000);
    EXPECT_EQ(setTimeDelta(3600), 3600);
    EXPECT_EQ(unixTime(), 1'003'600);
    EXPECT_EQ(setTimeDelta(-4600), -1000);
    EXPECT_EQ(unixTime(), 999'000);
    engine::Clock::set(500);
    EXPECT_EQ(unixTime(), 500) << "a correction to before 1970 is none";
}

TEST_F(ClockTest, SeasonsMayReachOverTheNewYear) {
    // The first day belongs to the season and the last doesn't, so 3/1 to 3/1 is empty. An end
    // before the start reaches over the new year: 3/20 lies in 3/15 to 3/10, but 3/12 doesn't.
    // Months outside 1 to 12 and days outside 1 to 31 give false, while 2/30 passes as a start.
    const struct {
        int month, day;
        const char *start, *end;
        bool inside;
    } cases[] = {
        {12, 14, "12/15", "1/5", false}, {12, 15, "12/15", "1/5", true}, {12, 31, "12/15", "01/05", true},
        {1, 4, "12/15", "1/5", true},    {1, 5, "12/15", "1/5", false},  {2, 9, "2/10", "2/15", false},
        {2, 10, "02/10", "2/15", true},  {2, 14, "2/10", "2/15", true},  {2, 15, "2/10", "2/15", false},
        {3, 1, "3/1", "3/1", false},     {3, 1, "13/1", "4/1", false},   {3, 1, "0/5", "4/1", false},
        {3, 1, "1/1", "5/0", false},     {3, 1, "1/1", "5/32", false},   {3, 1, "", "4/1", false},
        {3, 1, "1/1", "5-1", false},     {3, 1, "x/14", "4/1", false},   {3, 1, "2/30", "4/1", true},
        {3, 20, "3/15", "3/10", true},   {3, 12, "3/15", "3/10", false},
    };
    for (const auto& [month, day, start, end, inside] : cases) {
        engine::Clock::set(localTime(2026, month, day, 12));
        EXPECT_EQ(isCurrentDayBetweenDates(start, end), inside)
            << month << "/" << day << " in " << start << " to " << end;
    }
}

TEST_F(ClockTest, FindsTheNextDayOfThatDate) {
    engine::Clock::set(localTime(2026, 1, 1, 9));
    EXPECT_EQ(getCurrentYear(), 2026);
    // Midnight of 1/1 was nine hours ago, so the next one is a year away, while
    // timeStampThisYear() may lie in the past.
    EXPECT_EQ(timeStampInFuture("1/1"), localTime(2027, 1, 1));
    EXPECT_EQ(timeStampThisYear("1/1"), localTime(2026, 1, 1));
    EXPECT_EQ(timeStampInFuture(2, 14), localTime(2026, 2, 14));
    engine::Clock::set(localTime(2026, 12, 31, 23));
    EXPECT_EQ(timeStampInFuture(1, 1), localTime(2027, 1, 1));
    // November has 30 days, so the 31st runs on into 12/1.
    EXPECT_EQ(timeStampThisYear(11, 31), localTime(2026, 12, 1));
    for (const char* nonsense : {"13/1", "1/32", "", "5-1"}) {
        EXPECT_EQ(timeStampInFuture(nonsense), 0) << nonsense;
        EXPECT_EQ(timeStampThisYear(nonsense), 0) << nonsense;
    }
}

TEST_F(ClockTest, EveryNumberBelowTheBoundIsDrawn) {
    engine::Random::seed(7);
    EXPECT_EQ(engine::randomBelow(0), 0u);
    EXPECT_EQ(engine::randomBelow(1), 0u);
    std::set<std::uint32_t> drawn;
    // The seed fixes the draws, so a run can't miss a number by bad luck.
    for (int i = 0; i < 200; ++i) drawn.insert(engine::randomBelow(6));
    EXPECT_EQ(drawn, (std::set<std::uint32_t>{0, 1, 2, 3, 4, 5}));

    engine::Random::seed(7);
    const std::uint32_t first = engine::randomBelow(1'000'000);
    engine::Random::seed(7);
    EXPECT_EQ(engine::randomBelow(1'000'000), first) << "the system's own dice were thrown";
}

}  // namespace
