// Invitations to the castle. Each night there costs one; while fewer than three are left, a new one comes every hour.
//
// The count and the hour's begin stand in the saved game also while a day or a night is open: dropping it gives none
// back, and no hour counts twice.
#pragma once

#include <cstdint>
#include <string>

namespace castleTickets {

constexpr int most = 3;  // that come by themselves

int count();
std::string text(const std::string& between = "/");  // "2/3"

// Hands out what has become due, and saves then. Call it now and then.
void refill();
// Until the next one.
std::uint32_t secondsToNext();
// Saved at once. False: there is none.
bool spend();

}  // namespace castleTickets
