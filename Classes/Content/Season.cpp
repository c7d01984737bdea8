/*
 * Looks up the season's switch and dates by name on each call, and keeps no copy of them here.
 */
#include "Content/Season.h"

#include "Server/RemoteConfig.h"
#include "Shell/Clock.h"

bool Season::isOpen() const {
    return RemoteConfig::getBoolVar(isOn) && isInDates();
}

bool Season::isInDates() const {
    return isCurrentDayBetweenDates(RemoteConfig::getStringVar(start), RemoteConfig::getStringVar(end));
}

std::uint32_t Season::endTime() const {
    return std::uint32_t(timeStampInFuture(RemoteConfig::getStringVar(end)));
}
