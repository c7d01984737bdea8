#include "Server/RemoteConfig.h"

RemoteConfig* RemoteConfig::getInstance() {
    static RemoteConfig* config = new RemoteConfig;
    return config;
}

const engine::Value& RemoteConfig::value(const std::string& name) const {
    static const engine::Value missing;
    const auto found = variables_.find(name);
    return found == variables_.end() ? missing : found->second;
}
