// Invitations to the castle. Each night there costs one; while fewer than three are left, a new one comes every hour.
//
// Their number and the hour's beginning are saved even while a day or a night is played: quitting it gives no ticket
// back, and no hour counts twice.
#pragma once

#include <cstdint>
#include <string>

namespace castleTickets {

constexpr int most = 3;  // with so many, no new one comes by itself

int count();
std::string text(const std::string& between = "/");  // "2/3"

// Adds the tickets that are due, and saves then. Call it now and then.
void refill();
std::uint32_t secondsToNext();
// Saves at once. False: there is none.
bool spend();

}  // namespace castleTickets
