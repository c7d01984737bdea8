/*
 * Packs a message, wraps it in an envelope and posts it, then turns whatever comes back into one
 * call of the caller's `reply` or `error`. sendMessage() moves both functions into the request,
 * and handleResponse() runs them later, checking the transport first, then the envelope, then the
 * message inside.
 */
#include "Server/ServerConnection.h"

#include "Server/AccountMessages.h"
#include "Shell/BuildSettings.h"

ServerConnection* ServerConnection::getInstance() {
    static ServerConnection connection;
    return &connection;
}

void ServerConnection::sendMessage(const ServerMessage& message, engine::Ref* target, ReplyCallback reply,
                                   ErrorCallback error, int connectTimeout) {
    if (!target) return;
    const auto payload = message.pack();
    const auto envelope = MessageContainer().pack(*payload);
    // The callback outlives this call, so it owns all that it needs; a captured reference would
    // dangle by the time the answer comes.
    auto* request = engine::HttpRequest::create(
        buildSetting("statistics.url"), engine::Bytes(envelope->getData(), envelope->getData() + envelope->getSize()),
        [target = engine::RefPtr<engine::Ref>(target), reply = std::move(reply),
         error = std::move(error)](const engine::HttpResponse& response) { handleResponse(response, reply, error); });
    engine::http.setConnectTimeout(connectTimeout);
    engine::http.send(request);
}

void ServerConnection::handleResponse(const engine::HttpResponse& response, const ReplyCallback& reply,
                                      const ErrorCallback& error) {
    const auto fail = [&](ErrorMessageType type, const char* text) {
        if (error) {
            error(response.request);
        } else {
            ErrorMessage message(type, text);
            reply(&message);
        }
    };
    if (!response.succeeded) return fail(ErrorMessageType::noConnection, "Server or internet error.");

    DataBuffer body(response.body.data(), std::uint32_t(response.body.size()));
    const MessageContainer envelope(&body);
    if (envelope.isError()) return fail(ErrorMessageType::badFormat, "Wrong message format or checksum");

    // An answer that can't be parsed goes to `reply` as an ErrorMessage, even if there is an
    // `error`: that one hears only of failed transport and bad envelopes.
    const auto answer = ServerMessage::parse(envelope.getData(), envelope.getVersionAPI());
    ErrorMessage unknown(ErrorMessageType::badFormat, "Invalid buffer received");
    reply(answer ? answer.get() : &unknown);
}
