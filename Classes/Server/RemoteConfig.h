// The seasons' switches and dates, as the game's server sends them. Until the server has answered, every season is
// closed. A failed request is repeated each time a day closes.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>

#include "Engine/Base/Ref.h"
#include "Engine/Base/Value.h"

class RemoteConfig : public engine::Ref {
public:
    static RemoteConfig* getInstance();

    // A missing variable is false, 0 or "".
    static bool getBoolVar(const std::string& name) { return getInstance()->getBoolVariable(name); }
    static std::string getStringVar(const std::string& name) { return getInstance()->getStringVariable(name); }
    static int getIntVar(const std::string& name) { return getInstance()->getIntVariable(name); }
    static float getFloatVar(const std::string& name) { return getInstance()->getFloatVariable(name); }

    bool getBoolVariable(const std::string& name) const { return value(name).asBool(); }
    std::string getStringVariable(const std::string& name) const { return value(name).asText(); }
    int getIntVariable(const std::string& name) const { return value(name).asInt(); }
    float getFloatVariable(const std::string& name) const { return value(name).asFloat(); }

    void reset();
    void setVariables(std::unordered_map<std::string, engine::Value> variables) { variables_ = std::move(variables); }
    // Asks the server for all variables and for the time. `callback` gets false when the request has failed.
    void updateFromServer(std::function<void(bool)> callback);

private:
    RemoteConfig();
    const engine::Value& value(const std::string& name) const;

    std::unordered_map<std::string, engine::Value> variables_;
    std::optional<std::function<void(bool)>> failed_;  // the callback of a failed request, which will be repeated
};
