// Messages about an install and its user, and the server's simplest answers: success or failure.
#pragma once

#include <string>

#include "Server/Wire.h"

class StatisticsActivate : public MessageOf<StatisticsActivate, 1> {
public:
    StatisticsActivate() = default;
    StatisticsActivate(std::string platform, std::string appVersion, std::string previousVersion,
                       std::uint32_t installDate, std::string country)
        : platform(std::move(platform)),
          appVersion(std::move(appVersion)),
          previousVersion(std::move(previousVersion)),
          installDate(installDate),
          country(std::move(country)) {}

    std::string platform, appVersion;
    std::string previousVersion;  // "N/A" on the first start
    std::uint32_t installDate = 0;
    std::string country;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.platform, self.appVersion, self.previousVersion, self.installDate);
        if (wire.version >= 6) wire(self.country);
    }
};

class StatisticsActivateResult : public MessageOf<StatisticsActivateResult, 2> {
public:
    std::uint32_t getPlayerID() const { return playerID; }

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID);
    }
};

enum class ErrorMessageType : std::uint8_t {
    badFormat = 3,    // also made by the game itself, when it can't read an answer
    unknownUser = 6,  // the game then asks for a new user number
    noConnection = 8  // made by the game itself, when no answer comes
};

class ErrorMessage : public MessageOf<ErrorMessage, 3> {
public:
    ErrorMessage() = default;
    ErrorMessage(ErrorMessageType type, std::string message) : type_(type), message_(std::move(message)) {}

    ErrorMessageType getType() const { return type_; }
    void setType(ErrorMessageType type) { type_ = type; }
    std::string getMessage() const { return message_; }
    void setMessage(std::string message) { message_ = std::move(message); }

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        auto type = std::uint8_t(self.type_);
        wire(type, self.message_);
        if constexpr (!std::is_const_v<Self>) self.type_ = ErrorMessageType(type);
    }

private:
    ErrorMessageType type_ = ErrorMessageType(0);
    std::string message_;
};

// The server's answer to statistics: getResult() tells whether the server has accepted them.
template <class Message, std::uint8_t id>
class ResultMessage : public MessageOf<Message, id> {
public:
    bool getResult() const { return result_ == 1; }

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.result_);
    }

private:
    std::uint8_t result_ = 0;
};
class StatisticsResult : public ResultMessage<StatisticsResult, 5> {};
class ConsolidatedAnalyticsResult : public ResultMessage<ConsolidatedAnalyticsResult, 10> {};

// Tells the server that a known install has been updated to a new version of the game.
class StatisticsReActivate : public MessageOf<StatisticsReActivate, 16> {
public:
    StatisticsReActivate() = default;
    StatisticsReActivate(std::uint32_t userID, std::string platform, std::string appVersion)
        : MessageOf(userID), platform(std::move(platform)), appVersion(std::move(appVersion)) {}

    std::string platform, appVersion;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.platform, self.appVersion);
    }
};

// Tells the server which account the player has at the cloud that keeps his saved game.
class RegisterPlayfab : public MessageOf<RegisterPlayfab, 19> {
public:
    RegisterPlayfab() = default;
    RegisterPlayfab(std::uint32_t userID, std::string playfabID) : MessageOf(userID), playfabID(std::move(playfabID)) {}

    std::string playfabID;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.playfabID);
    }
};

class StatisticsSetTestGroup : public MessageOf<StatisticsSetTestGroup, 20> {
public:
    StatisticsSetTestGroup() = default;
    StatisticsSetTestGroup(std::uint32_t userID, std::string group) : MessageOf(userID), testGroup(std::move(group)) {}

    std::string testGroup;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID, self.testGroup);
    }
};

class RemoveAllUserDataRequest : public MessageOf<RemoveAllUserDataRequest, 41> {
public:
    using MessageOf::MessageOf;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.playerID);
    }
};

class RemoveAllUserDataResult : public MessageOf<RemoveAllUserDataResult, 42> {
public:
    std::string first, second;

    template <class Self, class Wire>
    static void fields(Self& self, Wire& wire) {
        wire(self.first, self.second);
    }
};
