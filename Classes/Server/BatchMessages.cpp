/*
 * Works on the waiting batch as a whole: stamps a changed player on it and on each message inside,
 * and takes unfinished days out of it.
 */
#include "Server/BatchMessages.h"

void AdvConsolidatedAnalyticsMessage::updatePlayerDetails(std::uint32_t user, const std::string& platformCode,
                                                          const std::string& version) {
    userID = user;
    platform = platformCode;
    appVersion = version;
    for (const auto& message : messages) message->setPlayerID(user);
}

std::unique_ptr<DayStatsEvent> AdvConsolidatedAnalyticsMessage::getIncompleteDayStats() {
    std::unique_ptr<DayStatsEvent> last;
    std::erase_if(messages, [&](std::unique_ptr<ServerMessage>& message) {
        auto* day = dynamic_cast<DayStatsEvent*>(message.get());
        if (!day || day->completed) return false;
        // Let go first, or erasing the entry would delete the day that `last` now owns.
        message.release();
        last.reset(day);
        return true;
    });
    return last;
}
