#include "Engine/System/Http.h"

#include <curl/curl.h>

#include <map>
#include <utility>
#include <vector>

#include "Engine/Stage/Stage.h"
#include "Engine/System/Log.h"

namespace engine {

Http& http = *new Http;

namespace {

constexpr std::size_t longestAnswer = 32 << 20;
constexpr int patience = 3;  // milliseconds that a frame without a window waits for answers

// A request on its way: from send() until its answer was handed over.
struct Transfer {
    RefPtr<HttpRequest> request;
    HttpResponse response;
    CURL* handle = nullptr;  // null when a test answers, and after the transfer
    char error[CURL_ERROR_SIZE] = "";
};

struct Network {
    CURLM* multi = nullptr;
    std::map<HttpRequest*, Transfer> transfers;
    std::vector<HttpRequest*> answered;  // their completions are called in this order
};

Network& network = *new Network;

std::size_t receive(char* data, std::size_t size, std::size_t count, void* transfer) {
    Bytes& body = static_cast<Transfer*>(transfer)->response.body;
    if (size * count > longestAnswer - body.size()) return 0;  // ends the transfer as failed
    body.insert(body.end(), data, data + size * count);
    return size * count;
}

void letGo(Transfer& transfer) {
    if (!transfer.handle) return;
    curl_multi_remove_handle(network.multi, transfer.handle);
    curl_easy_cleanup(transfer.handle);
    transfer.handle = nullptr;
}

void finish(CURL* handle, CURLcode result) {
    HttpRequest* request = nullptr;
    curl_easy_getinfo(handle, CURLINFO_PRIVATE, &request);
    Transfer& transfer = network.transfers.at(request);
    long status = 0;
    if (result == CURLE_OK)
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    else
        transfer.response.error = transfer.error[0] ? transfer.error : curl_easy_strerror(result);
    transfer.response.status = int(status);
    transfer.response.succeeded = status >= 200 && status < 300;
    letGo(transfer);
    network.answered.push_back(request);
}

}  // namespace

HttpRequest* HttpRequest::create(const std::string& url, Bytes body, Completion completion) {
    return make<HttpRequest>(url, std::move(body), std::move(completion));
}

bool HttpRequest::init(const std::string& url, Bytes body, Completion completion) {
    url_ = url;
    body_ = std::move(body);
    completion_ = std::move(completion);
    return true;
}

void Http::send(HttpRequest* request) {
    if (!request || network.transfers.contains(request)) return;
    Transfer& transfer = network.transfers[request];
    transfer.request = request;
    if (responder_) {
        if (auto response = responder_(*request)) answer(request, std::move(*response));
        return;
    }

    if (!network.multi) {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        network.multi = curl_multi_init();
    }
    CURL* handle = transfer.handle = curl_easy_init();
    curl_easy_setopt(handle, CURLOPT_URL, request->url().c_str());
    curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYPEER, 1L);
    curl_easy_setopt(handle, CURLOPT_SSL_VERIFYHOST, 2L);
    curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, long(connectTimeout_));
    curl_easy_setopt(handle, CURLOPT_TIMEOUT, long(connectTimeout_ + readTimeout_));
    curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
    // Skips any proxy for a server on this machine.
    if (request->url().starts_with("http://127.0.0.1")) curl_easy_setopt(handle, CURLOPT_PROXY, "");
    if (!request->body().empty()) {
        // curl doesn't copy the body: the transfer keeps the request alive, and with it the body.
        curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request->body().size()));
        curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request->body().data());
    }
    curl_easy_setopt(handle, CURLOPT_ERRORBUFFER, transfer.error);
    curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, receive);
    curl_easy_setopt(handle, CURLOPT_WRITEDATA, &transfer);
    curl_easy_setopt(handle, CURLOPT_PRIVATE, request);
    curl_multi_add_handle(network.multi, handle);
}

void Http::answer(HttpRequest* request, HttpResponse response) {
    const auto found = network.transfers.find(request);
    if (found == network.transfers.end()) {
        Log::warning("http", "an answer that nobody waits for");
        return;
    }
    letGo(found->second);
    found->second.response = std::move(response);
    network.answered.push_back(request);
}

int Http::pending() const {
    return int(network.transfers.size());
}

void Http::poll() {
    if (network.multi) {
        // Waits a moment for answers when there is no window: frames then follow each other without a pause, and a
        // hundred would pass before an answer came.
        if (stage.mode() != Stage::Mode::window && !network.transfers.empty())
            curl_multi_poll(network.multi, nullptr, 0, patience, nullptr);
        int running = 0;
        curl_multi_perform(network.multi, &running);
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(network.multi, &left))
            if (message->msg == CURLMSG_DONE) finish(message->easy_handle, message->data.result);
    }
    for (HttpRequest* request : std::exchange(network.answered, {})) {
        auto transfer = network.transfers.extract(request);
        if (transfer.empty()) continue;  // answered twice, or an earlier completion has led to close()
        HttpResponse& response = transfer.mapped().response;
        response.request = request;
        if (!response.succeeded) Log::info("http", "no answer: status %d %s", response.status, response.error.c_str());
        if (request->completion_) request->completion_(response);
    }
}

void Http::close() {
    // Destroying a request's completion may send another request: then the network stays open for that one.
    for (auto transfers = std::exchange(network.transfers, {}); auto& [request, transfer] : transfers) letGo(transfer);
    network.answered.clear();
    if (!network.transfers.empty() || !network.multi) return;
    curl_multi_cleanup(network.multi);
    curl_global_cleanup();
    network.multi = nullptr;
}

}  // namespace engine
