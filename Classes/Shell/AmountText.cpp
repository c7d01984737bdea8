/*
 * Turns cents and seconds into short texts in the player's language. Money is scaled to K or M
 * when large, and cut rather than rounded. The time functions hand over to one another by size:
 * getTimeString() takes the long form from a day on, and the short form falls back to minutes and
 * seconds below an hour. The longer patterns are translated texts, whose bracketed units put()
 * fills in.
 */
#include "Shell/AmountText.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

#include "Shell/I18N.h"
#include "Shell/Wording.h"

// After scaling, the value still counts hundredths of the unit shown: 123'456'789 cents become
// 123, shown as "1.23M", and 1'250'000 become 1250, shown as "12.50K".
std::string getMoneyString(int cents, bool omitZeroCents) {
    const std::string language = gameLanguage();
    std::string text;
    // 64 bits wide, because the smallest int has no positive counterpart and couldn't be negated
    // below.
    std::int64_t value = cents;
    if (value < 0) {
        text = language == "ja" ? "ー" : "-";
        value = -value;
    }
    const char* suffix = "";
    if (value >= 100'000'000) {
        value /= 1'000'000;
        suffix = "M";
    } else if (value >= 1'000'000) {
        value /= 1'000;
        suffix = "K";
    }
    text += std::to_string(value / 100);
    // With omitZeroCents 1200 gives "12", but 1250 still gives "12.50".
    if (!omitZeroCents || value % 100 != 0) {
        const char point = language.empty() || hasSquareLetters(language) ? '.' : ',';
        char small[8];
        std::snprintf(small, sizeof small, "%c%02d", point, int(value % 100));
        text += small;
    }
    return text + suffix;
}

std::string getHourString(const std::string& time, const std::string& half) {
    if (gameLanguage().empty()) return time + half;
    // 12 counts as 0 within its half: "12:30" with "AM" gives "0:30", with "PM" "12:30".
    const int hour = std::atoi(time.c_str()) % 12 + (half == "AM" ? 0 : 12);
    // If there is no colon, min() lets substr() start at the end and add nothing, where npos would
    // throw.
    return std::to_string(hour) + time.substr(std::min(time.find(':'), time.size()));
}

namespace {

constexpr std::uint32_t minute = 60, hour = 3600, day = 86400;

std::string twoDigits(std::uint32_t number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

void put(std::string& pattern, const char* unit, std::uint32_t number) {
    // A translation may leave a unit out; its number is then dropped.
    if (const auto place = pattern.find(unit); place != std::string::npos)
        pattern.replace(place, std::char_traits<char>::length(unit), std::to_string(number));
}

}  // namespace

std::string getCountDownTimeString(std::uint32_t seconds) {
    // Minutes aren't capped: 3600 seconds give "60:00".
    return twoDigits(seconds / minute) + ":" + twoDigits(seconds % minute);
}

std::string getShortTimeString(std::uint32_t seconds) {
    if (seconds < hour) return getCountDownTimeString(seconds);
    std::string text =
        I18N::_x("[hours]h:[minutes]m",
                 "Countdown timer short time format, you could change order of components. Each time component "
                 "including brackets will replaced with number. Do not translate text in brackets.");
    const std::uint32_t rest = seconds % hour;
    put(text, "[hours]", seconds / hour);
    put(text, "[minutes]", rest > 0 && rest < minute ? 1 : rest / minute);  // less than a minute shows as 1, not as 0
    return text;
}

std::string getTimeString(std::uint32_t seconds) {
    return seconds < day ? getShortTimeString(seconds) : getLongTimeString(seconds);
}

std::string getLongTimeString(std::uint32_t seconds) {
    std::string text =
        I18N::_x("[days]d:[hours]h:[minutes]m",
                 "Countdown timer time format, you could change order of components. Each time component "
                 "including brackets will replaced with number. Do not translate text in brackets.");
    put(text, "[days]", seconds / day);
    put(text, "[hours]", seconds % day / hour);
    // Unlike in the short form, leftover seconds don't count as a minute: 86'430 gives "1d:0h:0m".
    put(text, "[minutes]", seconds % hour / minute);
    put(text, "[seconds]", seconds % minute);
    return text;
}
