// Sends requests to servers. Each request is answered exactly once, on the main thread between two frames, unless the
// game ends first.
#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Engine/Base/Ref.h"
#include "Engine/System/Files.h"

namespace engine {

class HttpRequest;

struct HttpResponse {
    HttpRequest* request = nullptr;
    bool succeeded = false;  // an answer came and its status was 2xx
    int status = 0;          // 0 when no answer came
    Bytes body;
    std::string error;
};

class HttpRequest : public Ref {
public:
    using Completion = std::function<void(const HttpResponse&)>;

    // With a body the request is a POST, otherwise a GET. The headers are curl's defaults.
    static HttpRequest* create(const std::string& url, Bytes body, Completion completion);
    bool init(const std::string& url, Bytes body, Completion completion);

    const std::string& url() const { return url_; }
    const Bytes& body() const { return body_; }

private:
    friend class Http;
    std::string url_;
    Bytes body_;
    Completion completion_;
};

class Http {
public:
    void send(HttpRequest* request);

    // Whole seconds, for all requests sent from now on.
    void setConnectTimeout(int seconds) { connectTimeout_ = seconds; }
    void setReadTimeout(int seconds) { readTimeout_ = seconds; }

    // Tests answer in place of the network: at once, if the function returns a response, or later through answer().
    using Responder = std::function<std::optional<HttpResponse>(HttpRequest&)>;
    void setResponder(Responder responder) { responder_ = std::move(responder); }
    void answer(HttpRequest* request, HttpResponse response);

    int pending() const;

private:
    friend class Stage;
    void poll();   // called once a frame
    void close();  // drops the requests that are under way; their completions are never called

    int connectTimeout_ = 30;
    int readTimeout_ = 60;
    Responder responder_;
};

extern Http& http;

}  // namespace engine
