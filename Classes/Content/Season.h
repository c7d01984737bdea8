// The times of the year that bring customers, decoration and weather of their own. Whether and when they come is up to
// the game's server.
#pragma once

#include <cstdint>

struct Season {
    // Names of the server's variables.
    const char* isOn;
    const char* start;
    const char* end;

    bool isOpen() const;
    // True between its dates, even if it is switched off.
    bool isInDates() const;
    // The midnight at which the season next ends, this year or next; 0 until the server has told the date.
    std::uint32_t endTime() const;
};

namespace seasons {

inline constexpr Season valentine{"VALENTINES_CONTENT_ENABLED", "VALENTINES_CONTENT_START_DATE",
                                  "VALENTINES_CONTENT_END_DATE"};
inline constexpr Season halloween{"HALLOWEEN_EVENT_ENABLED", "HALLOWEEN_CONTENT_START_DATE",
                                  "HALLOWEEN_CONTENT_END_DATE"};
inline constexpr Season lunarNewYear{"LUNA_NEW_YEAR_ENABLED", "LUNA_NEW_YEAR_CONTENT_START_DATE",
                                     "LUNA_NEW_YEAR_CONTENT_END_DATE"};
inline constexpr Season christmas{"XMAS_EVENT_ENABLED", "XMAS_CONTENT_START_DATE", "XMAS_CONTENT_END_DATE"};

// The weeks in which the castle is open, and the days before the Christmas season.
inline constexpr Season castleEvent{"HALLOWEEN_EVENT_ENABLED", "HALLOWEEN_EVENT_START_DATE",
                                    "HALLOWEEN_EVENT_END_DATE"};
inline constexpr Season beforeChristmas{"XMAS_EVENT_ENABLED", "XMAS_CONTENT_PREVIEW_DATE", "XMAS_CONTENT_START_DATE"};

}  // namespace seasons
