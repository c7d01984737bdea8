// The road to the game's statistics server: one message there, one answer back. Keeps nothing and tries nothing twice.
#pragma once

#include <functional>

#include "Engine/Base/Ref.h"
#include "Engine/System/Http.h"
#include "Server/ServerMessage.h"

class ServerConnection {
public:
    // The message is valid only during the call.
    using ReplyCallback = std::function<bool(ServerMessage*)>;
    using ErrorCallback = std::function<bool(engine::HttpRequest*)>;

    static constexpr int usualTimeout = 120;  // seconds

    static ServerConnection* getInstance();

    // Calls either `reply` or `error`, but later. Without `error`, failures go to `reply` as an ErrorMessage. `target`
    // is kept alive until then. If `target` is null, nothing is sent and neither is called.
    void sendMessage(const ServerMessage& message, engine::Ref* target, ReplyCallback reply, ErrorCallback error,
                     int connectTimeout);

private:
    static void handleResponse(const engine::HttpResponse& response, const ReplyCallback& reply,
                               const ErrorCallback& error);
};
