/*
 * Turns messages into bytes and back. pack() writes the message's number first, and parse() takes
 * that byte off the buffer and uses it as an index into a table of read functions, which is built
 * at compile time. copy() is simply one trip through both.
 */
#include "Server/ServerMessage.h"

#include <array>

#include "Server/AccountMessages.h"
#include "Server/BatchMessages.h"
#include "Server/EventMessages.h"
#include "Server/OlderMessages.h"
#include "Server/SaveMessages.h"

namespace {

using Reader = std::unique_ptr<ServerMessage> (*)(DataBuffer&, std::uint8_t);

// Numbers that no listed class has stay null, which parse() takes as unknown. If two classes had
// the same number, the later one in the list would win without a warning.
template <class... Messages>
constexpr std::array<Reader, 256> readersOf() {
    std::array<Reader, 256> readers{};
    ((readers[Messages::messageId] = &Messages::read), ...);
    return readers;
}

constexpr auto readers =
    readersOf<StatisticsActivate, StatisticsActivateResult, ErrorMessage, DayStatistics, StatisticsResult,
              DayAdditionalStatistics, ItemPurchasedEvent, ConsolidatedAnalyticsMessage, ConsolidatedAnalyticsResult,
              GetServerCommands, ServerCommandsList, AgeGateStats, StatisticsReActivate, GenericEvent,
              FunnelPointsEvent, RegisterPlayfab, StatisticsSetTestGroup, AdvConsolidatedAnalyticsMessage,
              Ch3ProgressEvent, CrossPromotionRKGirl, PizzaScoreStats, SYNC_SAVE, SYNC_LOAD, SYNC_LOAD_RESULT,
              TutorialCutResponseTime, EventStats, PizzaScoreEvent, ItemBoughtEvent, DayStatsEvent, SendDebugFile,
              PizzaScoreBreakdown, GetRemoteConfig, RemoteConfigData, EventValentineStats, RemoveAllUserDataRequest,
              RemoveAllUserDataResult>();

}  // namespace

// Writes only the number, not `playerID`; a message with fields to send has to override this.
std::unique_ptr<DataBuffer> ServerMessage::pack() const {
    auto buffer = std::make_unique<DataBuffer>();
    buffer->writeByte(messageID);
    return buffer;
}

std::unique_ptr<ServerMessage> ServerMessage::copy() const {
    const auto packed = pack();
    packed->reset();
    return parse(packed.get(), MessageContainer::currentVersion);
}

std::unique_ptr<ServerMessage> ServerMessage::parse(DataBuffer* data, std::uint8_t version) {
    // A batch holds days, and a day holds its pizzas. Anything nested deeper was made to crash the game.
    constexpr int deepest = 4;
    // Static because a reader that calls parse() for an inner message can't hand a depth on. The
    // outermost message is read at depth 0, so four levels pass and the fifth gives null.
    static int depth = 0;
    const Reader read = readers[data->readByte()];
    if (!read || depth == deepest) return nullptr;
    ++depth;
    auto message = read(*data, version);
    --depth;
    return message;
}
