// Tickets are invitations to the castle. Each night there costs one. While fewer than three are left, a new one comes
// every hour.
//
// The number of tickets and the start of the hour are saved even while a day or a night is being played: quitting gives
// no ticket back, and no hour counts twice.
#pragma once

#include <cstdint>
#include <string>

namespace castleTickets {

constexpr int most = 3;  // with this many, no new one comes by itself

int count();
std::string text(const std::string& between = "/");  // "2/3"

// Adds the tickets that are due, and saves if there are any. Call it regularly.
void refill();
std::uint32_t secondsToNext();
// Takes one ticket and saves at once. False: there is none left.
bool spend();

}  // namespace castleTickets
