/*
 * Keeps the ticket count and the start of the running hour in the player's profile and compares
 * that start with the clock, so hours also count while the game is closed. refill() turns full
 * hours into tickets; spend() takes one.
 */
#include "Castle/CastleTickets.h"

#include <algorithm>

#include "Profile/PlayerProfile.h"
#include "Shell/Clock.h"

namespace castleTickets {

namespace {

constexpr std::int64_t hour = 3600;

PlayerProfile& profile() {
    return *PlayerProfile::getInstance();
}

}  // namespace

int count() {
    return profile().getDraculaCastleTickets();
}

std::string text(const std::string& between) {
    return std::to_string(count()) + between + std::to_string(most);
}

void refill() {
    const std::int64_t start = profile().getDraculaCastleTicketCoolDownStartedTime();
    std::int64_t begun = std::min(start, unixTime());  // the phone's date may have been ahead
    int tickets = count();
    // Uses up full hours only: with no tickets and a start 7500 seconds ago, two are added and 300
    // seconds already count towards the third.
    for (; tickets < most && unixTime() >= begun + hour; ++tickets) begun += hour;
    if (begun == start) return;
    profile().setDraculaCastleTicketCoolDownStartedTime(begun);
    profile().setDraculaCastleTickets(tickets);
    profile().Save(true);
}

std::uint32_t secondsToNext() {
    const std::int64_t due = profile().getDraculaCastleTicketCoolDownStartedTime() + hour;
    return std::uint32_t(std::max<std::int64_t>(0, due - unixTime()));
}

bool spend() {
    if (count() < 1) return false;
    profile().setDraculaCastleTickets(count() - 1);
    // The hour begins with the first missing ticket. Further ones don't start it again.
    if (count() == most - 1) profile().setDraculaCastleTicketCoolDownStartedTime(unixTime());
    profile().Save(true);
    return true;
}

}  // namespace castleTickets
