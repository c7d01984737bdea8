// Money and time as the player reads them.
#pragma once

#include <cstdint>
#include <string>

// "12.50"; from ten thousand on "10.00K", then "1.50M".
std::string getMoneyString(int cents, bool omitZeroCents);
// "1d:2h:3m", below a day as the next, below an hour as the last.
std::string getTimeString(std::uint32_t seconds);
std::string getLongTimeString(std::uint32_t seconds);       // "0d:2h:3m"
std::string getShortTimeString(std::uint32_t seconds);      // "2h:3m"
std::string getCountDownTimeString(std::uint32_t seconds);  // "03:59"
