// Money and time as the player reads them.
#pragma once

#include <cstdint>
#include <string>

// "12.50"; from ten thousand on "10.00K", then "1.50M". Most languages write "12,50".
std::string getMoneyString(int cents, bool omitZeroCents);
// "2:45" and "pm" make "2:45pm", and "14:45" in all languages but English.
std::string getHourString(const std::string& time, const std::string& half);
// "1d:2h:3m"; below a day "2h:3m", below an hour "03:59".
std::string getTimeString(std::uint32_t seconds);
std::string getLongTimeString(std::uint32_t seconds);       // "0d:2h:3m"
std::string getShortTimeString(std::uint32_t seconds);      // "2h:3m"; below an hour "03:59"
std::string getCountDownTimeString(std::uint32_t seconds);  // "03:59"
