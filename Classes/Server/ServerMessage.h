// What the game and its statistics server tell each other. The first byte says which message it is.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "Profile/DataBuffer.h"

class ServerMessage {
public:
    explicit ServerMessage(std::uint8_t messageID, std::uint32_t playerID = 0)
        : messageID(messageID), playerID(playerID) {}
    virtual ~ServerMessage() = default;

    virtual std::unique_ptr<DataBuffer> pack() const;
    virtual void setPlayerID(std::uint32_t id) { playerID = id; }
    std::uint8_t getMessageID() const { return messageID; }

    // The copy has only the fields that are sent.
    std::unique_ptr<ServerMessage> copy() const;
    // Null for a message that we don't know.
    static std::unique_ptr<ServerMessage> parse(DataBuffer* data, std::uint8_t version);

protected:
    std::uint8_t messageID;
    std::uint32_t playerID;  // the user's number at the statistics server; 0 until it has given him one
};

using MessageList = std::vector<std::unique_ptr<ServerMessage>>;
