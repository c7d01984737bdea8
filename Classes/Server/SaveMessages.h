// Saved games and other files, the server's commands and its switches.
#pragma once

#include <string>
#include <unordered_map>

#include "Engine/Base/Value.h"
#include "Server/Wire.h"
#include "Shell/Clock.h"

// The user's ID has a field of its own here: fields() doesn't send the playerID that some other
// messages carry.
class GetServerCommands : public MessageOf<GetServerCommands, 13> {
public:
    GetServerCommands() = default;
    explicit GetServerCommands(std::uint32_t userID) : userID(userID) {}

    std::uint32_t userID = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.userID);
    }
};

// Not a message by itself: it has no number and travels as an element of ServerCommandsList.
struct ServerCommand {
    std::string name;
    std::int32_t value = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.name, self.value);
    }
};

class ServerCommandsList : public MessageOf<ServerCommandsList, 14> {
public:
    const std::vector<ServerCommand>& getCommandsList() const { return commands; }

    std::vector<ServerCommand> commands;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.commands);
    }
};

// Sends no fields: the kind of message is the whole question, and RemoteConfigData is the answer.
class GetRemoteConfig : public MessageOf<GetRemoteConfig, 38> {
public:
    template <class Self, class Wire>
    static void fields(Self&, Wire&) {}
};

class RemoteConfigData : public MessageOf<RemoteConfigData, 39> {
public:
    struct Variable {
        // The value is a text whatever its type: the int 5 comes as "5", and getData() converts
        // it.
        std::string key, value;
        std::string valueType;  // "int", "float", "bool" or "string"

        template <class Self, class Wire>
        static void fields(Self& self, Wire& wire) {
            wire(self.key, self.value, self.valueType);
        }
    };

    // The variables by their keys, without those whose type we don't know.
    std::unordered_map<std::string, engine::Value> getData() const;
    std::uint32_t getTimestamp() const { return serverTime; }

    std::vector<Variable> variables;
    std::uint32_t serverTime = std::uint32_t(unixTime());  // this device's time, unless the server sends its own

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.variables);
        // An answer may end after the variables. Then serverTime keeps the time at which this
        // object was made, and RemoteConfig works out a difference of about 0 seconds.
        if (wire.hasMore()) wire(self.serverTime);
    }
};

// A saved game as the server keeps it, packed into texts.
struct ServerSave {
    std::uint32_t day = 0;
    // A float holds every whole number of cents only up to 16,777,216, which is 167,772.16 in full
    // units.
    float funds = 0;  // cents
    std::string progress, reviews;
    std::string achievements;  // only older servers send them
    std::uint32_t savedCounter = 0;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.day, self.funds, self.progress, self.reviews);
        // Up to version 7 the achievements stand between the reviews and the counter. Without this
        // check, the counter would be read from the wrong place in either the older or the newer
        // messages.
        if (wire.version < 8) wire(self.achievements);
        wire(self.savedCounter);
    }
};

class SYNC_SAVE : public MessageOf<SYNC_SAVE, 25> {
public:
    SYNC_SAVE() = default;
    SYNC_SAVE(std::uint32_t userID, std::string platform, std::string syncPlayerID, ServerSave save)
        : userID(userID), platform(std::move(platform)), syncPlayerID(std::move(syncPlayerID)), save(std::move(save)) {}

    std::uint32_t userID = 0;
    std::string platform, syncPlayerID;
    ServerSave save;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.userID, self.platform, self.syncPlayerID);
        // Lays the save's fields out directly in this message, with the same wire, so the version
        // check in ServerSave goes by this message's version.
        ServerSave::fields(self.save, wire);
    }
};

// Names the player by platform and sync ID alone: the user ID comes back in SYNC_LOAD_RESULT.
class SYNC_LOAD : public MessageOf<SYNC_LOAD, 26> {
public:
    SYNC_LOAD() = default;
    SYNC_LOAD(std::string platform, std::string syncPlayerID)
        : platform(std::move(platform)), syncPlayerID(std::move(syncPlayerID)) {}

    std::string platform, syncPlayerID;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.platform, self.syncPlayerID);
    }
};

class SYNC_LOAD_RESULT : public MessageOf<SYNC_LOAD_RESULT, 27> {
public:
    // Ask this before using the save: with another status, such as the initial 0, it may hold
    // nothing but defaults.
    bool hasSave() const { return status == 1; }

    std::int32_t status = 0;
    std::uint32_t userID = 0;
    ServerSave save;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.status, self.userID);
        // Doesn't depend on the status: an answer without a save has these fields, too.
        ServerSave::fields(self.save, wire);
    }
};

// A file of the game for us to look at, when a player has written that something is wrong.
class SendDebugFile : public MessageOf<SendDebugFile, 36> {
public:
    SendDebugFile() = default;
    // Hands userID to the base class, as fields() sends playerID. The content is moved, so a
    // caller can give up a big file without copying it.
    SendDebugFile(std::uint32_t userID, std::string fileName, std::vector<std::uint8_t> content)
        : MessageOf(userID), fileName(std::move(fileName)), content(std::move(content)) {}

    std::string fileName;
    std::vector<std::uint8_t> content;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.fileName, self.content);
    }
};
