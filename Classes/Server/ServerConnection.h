// The road to the game's statistics server: one message there, one answer back. Keeps nothing and tries nothing twice.
#pragma once

#include <functional>

#include "Engine/Base/Ref.h"
#include "Engine/System/Http.h"
#include "Server/ServerMessage.h"

class ServerConnection {
public:
    // The answer is gone after the call.
    using ReplyCallback = std::function<bool(ServerMessage*)>;
    using ErrorCallback = std::function<bool(engine::HttpRequest*)>;

    static constexpr int usualTimeout = 120;  // seconds

    static ServerConnection* getInstance();

    // Exactly one of `reply` and `error` is called, later. Without `error`, failures come to `reply` as an
    // ErrorMessage. `target` is kept alive until then; without it nothing is sent.
    void sendMessage(const ServerMessage& message, engine::Ref* target, ReplyCallback reply, ErrorCallback error,
                     int connectTimeout);

private:
    static void handleResponse(const engine::HttpResponse& response, const ReplyCallback& reply,
                               const ErrorCallback& error);
};
