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

    // Exactly one of the two is called, later. Without an error callback failures come as an ErrorMessage to the other
    // one. The target lives until then; without a target nothing is sent.
    void sendMessage(const ServerMessage& message, engine::Ref* target, ReplyCallback reply, ErrorCallback error,
                     int connectTimeout);

private:
    static void handleResponse(const engine::HttpResponse& response, const ReplyCallback& reply,
                               const ErrorCallback& error);
};
