// Stands in for the game's statistics server, on this machine alone: activates installs, collects statistics, keeps
// saved games, and hands out commands and the seasons' settings. The game talks to it over HTTP, as it does to the real
// server.
#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Engine/System/Files.h"

namespace platform {

class StatisticsServer {
public:
    // Starts to listen on a free port; stops when destroyed.
    StatisticsServer();
    ~StatisticsServer();
    StatisticsServer(const StatisticsServer&) = delete;
    StatisticsServer& operator=(const StatisticsServer&) = delete;

    // Where to send messages; empty when no port could be had.
    std::string url() const;

    // The command goes out once, to the game that asks next.
    void addCommand(const std::string& name, std::int32_t value);

    // A setting that the game asks for. `kind`: "int", "float", "bool" or "string". Until setVariables() is called, the
    // settings enable the seasons.
    struct Variable {
        std::string value, kind;
    };
    void setVariables(std::map<std::string, Variable> variables);
    // The time to send along with the variables. If there is none, the game keeps its own time.
    void setTime(std::optional<std::uint32_t> unixSeconds);

    enum class Mood {
        friendly,
        broken,    // status 500
        garbled,   // its answers arrive damaged
        silent,    // takes the message and never answers
        forgetful  // no longer knows any user: the game has to ask for a new user number
    };
    void setMood(Mood mood);

    // What has arrived and could be read: the id and the fields after it.
    struct Message {
        int id;
        engine::Bytes fields;
    };
    std::vector<Message> received() const;

private:
    struct Inside;
    std::unique_ptr<Inside> inside_;
};

}  // namespace platform
