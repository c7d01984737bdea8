/*
 * Keeps the server's variables in a map, which a good answer replaces as a whole; the same answer
 * may also set the clock. Success and failure both end in one lambda, which empties or fills
 * failed_ before it tells the caller.
 */
#include "Server/RemoteConfig.h"

#include <utility>

#include "Engine/Input/Events.h"
#include "Engine/System/Log.h"
#include "Server/SaveMessages.h"
#include "Server/ServerConnection.h"
#include "Shell/Clock.h"
#include "Shell/GameEvents.h"

// In seconds. Short, as the answer may open a season: better no answer than a season opening in the middle of a day.
constexpr int connectTimeout = 3;

RemoteConfig* RemoteConfig::getInstance() {
    static RemoteConfig* config = new RemoteConfig;
    return config;
}

RemoteConfig::RemoteConfig() {
    engine::events.listen(gameEvents::dayClosed, [this] {
        // Empties failed_ first, so a day that closes while the request is under way doesn't start
        // a second one.
        if (failed_) updateFromServer(*std::exchange(failed_, std::nullopt));
    });
}

void RemoteConfig::reset() {
    variables_.clear();
    failed_.reset();
}

const engine::Value& RemoteConfig::value(const std::string& name) const {
    static const engine::Value missing;
    const auto found = variables_.find(name);
    return found == variables_.end() ? missing : found->second;
}

void RemoteConfig::updateFromServer(std::function<void(bool)> callback) {
    const auto tell = [this, callback](bool updated) {
        // An empty callback is kept, too: the request is repeated even if nobody waits for its
        // result.
        failed_ = updated ? std::nullopt : std::optional(callback);
        if (callback) callback(updated);
        return updated;
    };
    ServerConnection::getInstance()->sendMessage(
        GetRemoteConfig(), this,
        [this, tell](ServerMessage* answer) {
            // Another kind of message gives null here and counts as a failure, so the old
            // variables stay.
            const auto* config = dynamic_cast<RemoteConfigData*>(answer);
            if (!config) return tell(false);
            variables_ = config->getData();
            engine::Log::info("Server", "Config updated!");
            // A server without a clock doesn't send us back to 1970.
            if (config->getTimestamp() != 0) setTimeDelta(std::int64_t(config->getTimestamp()) - unixTime());
            return tell(true);
        },
        [tell](engine::HttpRequest*) { return tell(false); }, connectTimeout);
}
